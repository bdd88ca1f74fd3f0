// The guild sends its members on expeditions, out of a list that is new every six hours.
#pragma once

#include "engine/engine.h"
#include "menu/menu_clock.h"

class Expedition;

struct Expeditions {
    std::vector<Ref<Expedition>> arrayExpedition;
    Ref<Expedition> Selected_Expedition;      // the running one
    Countdown timer_refreshExpedition = 0;    // seconds until new ones come, or until a new member may go
    Countdown timer_progress_expedition = 0;  // seconds left of the running one
    bool work_timer_exped = false, work_timer_progress_expedition = false;        // these timers run
    bool showTimerExpedition_root = false, showTimerExpedition_progress = false;  // and are on screen
    void TimerCheck();                                                            // in every frame

    void wait_for_expeditions(int seconds);  // as new members do
    void forget_expeditions();

    // Taps. The last two tell the place in the list, from 1.
    void M_RefreshTimerExpedition();
    void M_SelectExpedition(int value);
    void M_RewardExpedition(int value);

    SCENE_NODES(Content_expedition, Text_guild_exp_warning)         // the warning stands in place of the list meanwhile
    SCENE_NODES(Panel_refresh_expredition, Text_refreshExpedition)  // asks for new ones, once they are there
    SCENE_NODES(Red_Point_Expedition, Red_Point_Guild)
};
