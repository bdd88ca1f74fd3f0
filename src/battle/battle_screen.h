// What the battlefield shows while the sides fight.
#pragma once

#include "engine/engine.h"

struct BattleScreen {
    SCENE_NODES(Canvas_Units, Canvas_UI, Left_Army, Right_Army, MainCamera, Background_battle)
    SCENE_NODES(Select_CurrentTurn_Unit)  // marks who is in turn
    SCENE_NODES(_EventSystem, BlockLoadClick, BlockLoadingPanel)
    SCENE_NODES(BlackPanel)  // lifts from what comes after the battle

    SCENE_NODES(Text_Round_Campaign, Text_Timer_Arena, Text_Boss_Up, Text_Boss_Damage)
    SCENE_NODES(Button_Auto, Image_Auto_activated, anim_visual_auto)  // lit while the heroes choose by themselves
    SCENE_NODES(Button_Speed, Image_Speed_activated, anim_visual_speed)
    SCENE_MEMBERS(Nodes, Icon_Speed)  // from single speed on
    SCENE_NODES(Image_Gen_activated)  // lit while the generator's battles follow one another
    SCENE_NODES(Tutorial_Show_Click_AutoBattle, Tutorial_Show_Click_Speed)

    SCENE_NODES(BossShowAudio1, BossShowAudio2, Miss_Sound, Hit_Sound, Hit_Sound2, Hit_Crit, Dead_Sound)

    SCENE_MEMBERS(Colour, Orange_Color)                     // of a target whose class isn't weak
    SCENE_MEMBERS(Picture, Button_blue, Button_gray)        // of a button that answers and of one that doesn't
    SCENE_MEMBERS(std::vector<Picture>, Icon_Class)         // Animal, Slayer, Mage, Priest, Defender, Warrior
    SCENE_MEMBERS(std::vector<Picture>, Star_unit_outline)  // entry k: k + 1 red stars

    // A grade's ring and its back: 1 to 4 stars, the red forms, and eleven stars, which only enemies have.
    SCENE_MEMBERS(Colour, color_1grade, color_2grade, color_3grade, color_4grade, color_5grade, color_10grade)
    SCENE_MEMBERS(Colour, color_1grade_back, color_2grade_back, color_3grade_back, color_4grade_back, color_5grade_back,
                  color_10grade_back)
    SCENE_MEMBERS(Colour, Unit_Dead_Gold, Unit_Dead_notGold)  // what a fallen fighter bursts into

    SCENE_NODES(Canvas_AnotherDeviceEnter, Canvas_BlockGame)

    static constexpr Vec2 pos_CurrentTurn_Unit{-3, -1};  // the mark's place on who is in turn
    static constexpr Vec2 vector5000{0, -5000};          // out of sight
    static constexpr Vec2 scale1x{1, 1};
};
