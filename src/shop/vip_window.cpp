// The window of the VIP level: while today's free points are taken, it counts down to the next ones.
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "shop/iap_control.h"

static void count_down_free_points(bool on) {
    Game_Control& menu = *Game_Control::GC;
    menu.showTimerNewDay = menu.showTimerVipFreePoints = on;
}

ENGINE_AT_START({
    panel_preparations()["Panel_VIP"] = [](Control_Panel&) {
        if (!IAP_Control::IAPC->Button_GetFreeVipPoints->takes_touches) count_down_free_points(true);
        return true;
    };
    panel_endings()["Panel_VIP"] = [] {
        IAP_Control::IAPC->ShowVIP_privilege(false);
        count_down_free_points(false);
    };
})
