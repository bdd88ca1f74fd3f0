// Opens the game's features one by one as the player moves through the campaign.
#pragma once

#include "engine/engine.h"

class Tutorial : public Component {
public:
    static inline Ref<Tutorial> TUT;

    // The campaign level that opens a feature.
    static constexpr int LevelFor_Shop = 8, LevelFor_EliteCamp = 152;

    // The pictures of the adventure chooser, and icons of the main menu that are shown once their feature is open.
    SCENE_NODES(Panel_BossGlobal, Panel_Trials, Panel_Labyrinth, Panel_Undeground_image, Panel_Tower, icon_summon,
                Button_Open_Labyrinth, Button_FirstGift)

    void CheckOpenButtons();  // locks what the player hasn't reached yet and opens the rest

protected:
    void wake() override { TUT = this; }
};
