// Reminders for a player who is away while the game runs: which he wants, and when each is due.
#pragma once

#include "engine/engine.h"

class Notification : public Component {
public:
    static inline Ref<Notification> Notif;
    static inline bool Enabled_1 = false, Enabled_2 = false, Enabled_3 = false, Enabled_4 = false;

    Colour enable_galka, disable_galka;

    SCENE_NODES(Galka_Notification_1, Galka_Notification_2, Galka_Notification_3, Galka_Notification_4)

    // Turn a switch over; with `load` they only show how it was left.
    void SwitchNotification_1(bool load) { turn(Enabled_1, "enable_notification_1", Galka_Notification_1, load); }
    void SwitchNotification_2(bool load) { turn(Enabled_2, "enable_notification_2", Galka_Notification_2, load); }
    void SwitchNotification_3(bool load) { turn(Enabled_3, "enable_notification_3", Galka_Notification_3, load); }
    void SwitchNotification_4(bool load) { turn(Enabled_4, "enable_notification_4", Galka_Notification_4, load); }

protected:
    void wake() override;
    void focus(bool here) override;

private:
    void turn(bool& enabled, const std::string& setting, Ref<Node> check_mark, bool load);
};
