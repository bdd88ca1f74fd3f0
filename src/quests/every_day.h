// Rewards for coming back: the track of thirty days and the gifts of the first seven.
#pragma once

#include "engine/engine.h"

class Control_Panel;
class RewardStars;

class EveryDay : public Component {
public:
    static inline Ref<EveryDay> ED;
    // By day of the long track: reward code and count
    static inline std::array<int, 30> TypeReward{}, CountReward{};

    void LoadDataReward();      // shows what each of the thirty days gives
    void LoadDataReward7Day();  // ticks the gifts already taken and lights the one of today
    void name_days();           // in the language that was chosen

    // Take today's.
    void M_GetReward() { start(GetEveryDayRewardRoutine()); }
    void M_GetReward7Day() { start(Get7DayRewardRoutine()); }

    // Whose gift comes next on each track, from 1; the second ends after day 7
    int Player_Day = 0, Player_Day7Gift = 0;
    bool _alreadyGet = false, _alreadyGet7Day = false;  // today's was taken

    SCENE_MEMBERS(std::vector<Ref<RewardStars>>, RewardEveryDay, Reward7Day)
    SCENE_MEMBERS(Ref<Control_Panel>, Button_Back7Day)
    SCENE_NODES(Button_Get, Button_Get7Day, Text_button_Get7DayReward,
                Button_7DayGift,  // leads to them
                Red_Point_7Day, Red_Point_7DayGetGift)

protected:
    void wake() override { ED = this; }
    void first_step() override;

private:
    Task<> claim(Ref<Node> button, const char* method, void (EveryDay::*take)(const std::string&));
    Task<> GetEveryDayRewardRoutine();
    Task<> Get7DayRewardRoutine();
    void take_gift(const std::string& answer);
    void take_first_week_gift(const std::string& answer);
};
