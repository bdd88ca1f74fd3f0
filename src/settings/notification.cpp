#include "settings/notification.h"

#include "engine/platform.h"

void Notification::wake() {
    Notif = this;
    Enabled_1 = platform.settings.get("enable_notification_1", false);
    Enabled_2 = platform.settings.get("enable_notification_2", false);
    Enabled_3 = platform.settings.get("enable_notification_3", false);
    Enabled_4 = platform.settings.get("enable_notification_4", false);
    SwitchNotification_1(true);
    SwitchNotification_2(true);
    SwitchNotification_3(true);
    SwitchNotification_4(true);
}

void Notification::turn(bool& enabled, const std::string& setting, Ref<Node> check_mark, bool load) {
    if (!load) platform.settings.set(setting, enabled = !enabled);
    check_mark->colour = enabled ? enable_galka : disable_galka;
}

MEMBERS(Notification, enable_galka, disable_galka)
