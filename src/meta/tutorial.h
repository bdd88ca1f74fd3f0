// Opens the game's features one by one as the player moves through the campaign.
#pragma once

#include "engine/engine.h"

class Tutorial : public Component {
public:
    static inline Ref<Tutorial> TUT;

    // The campaign level that opens each feature.
    static constexpr int LevelFor_Quest = 1, LevelFor_Army = 1, LevelFor_EveryDay = 6, LevelFor_Friends = 6,
                         LevelFor_Chat = 6, LevelFor_Mail = 6, LevelFor_Summon = 6, LevelFor_Store = 8,
                         LevelFor_Shop = 8, LevelFor_Undeground = 10, LevelFor_Referral = 10, LevelFor_Leaders = 13,
                         LevelFor_Arena = 16, LevelFor_Trials = 20, LevelFor_RedCode = 20, LevelFor_Guild = 24,
                         LevelFor_Collection = 28, LevelFor_Tower = 100, LevelFor_EliteCamp = 152,
                         LevelFor_Boss_Global = 185, LevelFor_Blacksmith = 268;

    // The pictures of the adventure chooser, and icons of the main menu that are shown once their feature is open.
    SCENE_NODES(Panel_BossGlobal, Panel_Trials, Panel_Labyrinth, Panel_Undeground_image, Panel_Tower, icon_summon,
                icon_collection, Button_Open_Labyrinth, Button_FirstGift)

    void CheckOpenButtons();

protected:
    void wake() override { TUT = this; }
};
