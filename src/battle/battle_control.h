// Runs the battle and its screen.
#pragma once

#include "engine/engine.h"

class Music;
class Unit_Battle;

class Battle_Control : public Component {
public:
    static inline Ref<Battle_Control> BC;  // none while no battle is loaded
    static inline bool can3xSpeed = false, can4xSpeed = false;
    static inline bool block_sound_hit = false;
    static inline int QuestBattleCampaignWin = 0;  // campaign wins that the quests haven't counted yet

    float speedGame = 1;  // the speed that the player chose
    bool EndBattle = false;
    SCENE_MEMBERS(Ref<Music>, Mus)

    // By place, 0 to 2 in front.
    std::array<Ref<Unit_Battle>, 6> All_Player_Slots, All_Enemy_Slots;
    std::array<Ref<Unit_Battle>, 6> Player_Slot_Anim;  // in the order in which they enter the field
    std::array<Ref<Node>, 12> Units_anim;              // enemies 0 to 5, player's units 6 to 11

    std::vector<Ref<Unit_Battle>> All_Units_Battle;  // in turn order
    std::vector<Ref<Unit_Battle>> All_Player, All_Enemy;
    std::vector<Ref<Unit_Battle>> Sort_Unit_Battle;  // as the turn bar shows them
    // Of the unit whose turn it is.
    std::vector<Ref<Unit_Battle>> Targets_for_AI, RemoveTarget_for_AI, Other_Targets_phys, Other_Targets_mage;

    SCENE_MEMBERS(Picture, Button_blue, Button_gray)        // of a button that answers and of one that doesn't
    SCENE_MEMBERS(std::vector<Picture>, Icon_Class)         // Animal, Slayer, Mage, Priest, Defender, Warrior
    SCENE_MEMBERS(std::vector<Picture>, Star_unit_outline)  // entry k: k + 1 red stars

    // A grade's ring and its back: 1 to 4 stars, then the red forms.
    SCENE_MEMBERS(Colour, color_1grade, color_2grade, color_3grade, color_4grade, color_5grade)
    SCENE_MEMBERS(Colour, color_1grade_back, color_2grade_back, color_3grade_back, color_4grade_back, color_5grade_back)

    SCENE_NODES(Canvas_UI, Canvas_AnotherDeviceEnter, Canvas_BlockGame, Text_Round_Campaign)

    void ResumeGame();
    void ExitBattle();

    // The battle stands still for good: the account plays elsewhere, or the game is closed to it.
    void AnotherDeviceEnter();
    void BlockGame();

protected:
    void wake() override { BC = this; }

private:
    void freeze_units();
};
