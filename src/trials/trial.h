// The trials: seven rows of fights, each open on some days and barred to some classes.
#pragma once

#include "engine/engine.h"

class Slot;

// A trial in the list, or one of its stages.
class TrialComponent : public Component {
public:
    SCENE_NODES(icon_back_day,  // covers a trial that is closed today
                TrialCircleSelect, TrialPanelInfo, Text_day_active, Text_TrialNeedLvl, Text_Trial_try, Button_NextTrial,
                Trial_select_back1, Trial_select_back2, SprigeBadget)
};

class Trial : public Component {
public:
    static inline Ref<Trial> TR;
    static inline int SelectedTrial = -1;          // from 1
    static inline std::string SelectedTrialLevel;  // its stage, a number
    // Tries left today.
    static inline int TrialTry1 = 0, TrialTry2 = 0, TrialTry3 = 0, TrialTry4 = 0, TrialTry5 = 0, TrialTry6 = 0,
                      TrialTry7 = 0;
    static int* tries(int trial);  // one of these; none for an unknown trial

    std::array<int, 6> TrialHeroIds{};  // who stood in the selected trial's formation last, by place
    int EnemyLevel = 0;

    SCENE_MEMBERS(std::vector<Ref<TrialComponent>>, TrialComp)     // the seven trials
    SCENE_MEMBERS(std::vector<Ref<TrialComponent>>, Trial_Select)  // the stages of the selected one
    SCENE_MEMBERS(std::vector<int>, NeedLevel)                     // campaign progress that opens each stage

    // The window of a stage: who waits there, and the kinds of reward.
    SCENE_MEMBERS(std::vector<Ref<Slot>>, Trial_enemy_slot)
    SCENE_MEMBERS(Nodes, Reward_array)
    SCENE_NODES(Button_Select_Hero_Trial, Text_Have_TrialTry)

    SCENE_MEMBERS(Picture, circle_active, circle_inactive)
    SCENE_MEMBERS(Colour, color_enableCircle)

    SCENE_NODES(Scroll_Trial_left, Scroll_Trial_right, Panel_TrialBattlePreview, Class_root, Block_Warrior,
                Block_Animal, Block_Defender, Block_Priest, Block_Slayer, Block_Mage, Warrior, Animal, Defender, Priest,
                Slayer, Mage, Icon_Warrior, Icon_Animal, Icon_Defender, Icon_Priest, Icon_Slayer, Icon_Mage)

    void TrialBattlePreview(const std::string& selectedLevel);
    Task<> GetBattlePreview(std::string selectedLevel);
    bool BuildTrialPreview(const std::string& answer);  // false: the enemies can't be read, and nothing has changed
    void ShowTrialRewards(const std::string& answer);

protected:
    void wake() override { TR = this; }

private:
    bool show_preview(const std::string& answer);
};
