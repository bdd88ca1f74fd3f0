// Sliders that choose how much of something is used: energy for battles without watching, bottles, mine items.
#pragma once

#include "engine/engine.h"

class Item;

struct ModeSliders {
    SCENE_NODES(Panel_Select_Difficult, Panel_Select_Difficult_Elite)

    // A level's box shows either the level or the choice of automatic battles.
    SCENE_NODES(Ramka_Level_Info, Ramka_AutoBattle, Slider_Autobattle, Button_Minus_Auto, Button_Plus_Auto,
                Button_StartAutoBattle, Text_Have_Energy_auto, Text_Have_Auto_auto, Text_Info_center_auto)
    SCENE_NODES(Ramka_Level_Info_Elite, Ramka_AutoBattle_Elite, Slider_Autobattle_Elite, Button_Minus_Auto_Elite,
                Button_Plus_Auto_Elite, Button_StartAutoBattle_Elite, Text_Have_Energy_auto_Elite,
                Text_Have_Auto_auto_Elite, Text_Info_center_auto_Elite)
    SCENE_MEMBERS(Nodes, Reward_Win, Reward_Win_Elite)
    SCENE_NODES(Content_Reward_Auto)
    Nodes Auto_reward_artifact;  // artefacts that the last automatic battles brought
    RunningTask auto_rewards_appear;
    // Levels that the player gained in them are told in place of the map.
    SCENE_NODES(Canvas_MapPopup, Canvas_NewLevelPlayer, Anim_New_Level_Player, Text_New_Level, Text_New_Max_energy,
                Text_NewLvl_Crystals, Avatar_New_Level, Ramka_New_Level)

    SCENE_NODES(Slider_Purchase_Energy, Button_Minus_Purchase_Energy, Button_Plus_Purchase_Energy,
                Button_Purchase_Energy, Text_add_energy, Text_Have_Bottle_Energy)

    Ref<Item> SelectedMineResource;
    SCENE_NODES(Slider_MineRes, Button_Minus_MineRes, Button_Plus_MineRes, Button_MineResUse, Text_add_mine,
                Text_Have_MineRes, Text_MineResInfo, icon_mineresIcon, icon_mineresIcon_small)
};
