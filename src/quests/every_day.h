// Rewards for coming back: the track of thirty days and the gifts of the first seven.
#pragma once

#include "engine/engine.h"

class RewardStars;

class EveryDay : public Component {
public:
    static inline Ref<EveryDay> ED;
    // By day of the long track: reward code and count
    static inline std::array<int, 30> TypeReward{}, CountReward{};

    void LoadDataReward();      // shows what each of the thirty days gives
    void LoadDataReward7Day();  // ticks the gifts already taken and lights the one of today

    // The player's day on each track, from 1; the gifts end after day 7
    int Player_Day = 0, Player_Day7Gift = 0;
    bool _alreadyGet = false, _alreadyGet7Day = false;  // today's was taken

    std::vector<Ref<RewardStars>> RewardEveryDay;

    SCENE_NODES(Button_Get, Button_Get7Day, Text_button_Get7DayReward,
                Button_7DayGift,  // on the main screen
                Red_Point_7Day, Red_Point_7DayGetGift)

protected:
    void wake() override { ED = this; }
};
