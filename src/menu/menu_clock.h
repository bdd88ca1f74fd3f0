// Countdowns to the next day, and what else runs by the menu's clock.
#pragma once

#include "engine/engine.h"

// Seconds left until a moment of real time, which no rounding and no stall moves.
class Countdown {
public:
    Countdown(double seconds) : end(game_clock.real + seconds) {}
    operator double() const { return end - game_clock.real; }

private:
    double end;
};

struct MenuClock {
    bool Music_Down = false;  // the music fades out

    Countdown timer_showTextStoreTime = 0;  // seconds to the server's next day
    bool showTimerNewDay = false;           // master switch of the countdown texts; the first of those below is served
    bool showTimerRefreshStore = false, showTimerSkins = false, showTimerLabRune = false, showTimerRefreshBoss = false,
         showTimerVipFreePoints = false, showTimerQuest = false, showTimerEveryDayReward = false,
         showTimer7DayReward = false, showTimerGuildFreeTree = false, showTimerLabChanges = false;

    Countdown timer_newbiePack = 0;  // seconds left of the beginner offer
    bool _checkTimerNewbie = false, showTimerNewbiePack = false;

    SCENE_NODES(Text_refreshStore_newDay, Text_timer_lab_rune, Text_refreshDaily, Text_refreshWeekly,
                Text_button_GetEveryDay, Text_GetFreeTreeSkill)
};
