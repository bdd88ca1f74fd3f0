// Opens the game's features one by one as the player moves through the campaign.
#pragma once

#include "engine/engine.h"

class MenuLock;

class Tutorial : public Component {
public:
    static inline Ref<Tutorial> TUT;

    // Campaign levels that the player has to win for a feature.
    static constexpr int LevelFor_Quest = 1, LevelFor_Army = 1, LevelFor_EveryDay = 6, LevelFor_Friends = 6,
                         LevelFor_Chat = 6, LevelFor_Mail = 6, LevelFor_Summon = 6, LevelFor_Store = 8,
                         LevelFor_Shop = 8, LevelFor_Undeground = 10, LevelFor_Referral = 10, LevelFor_Leaders = 13,
                         LevelFor_Arena = 16, LevelFor_Trials = 20, LevelFor_RedCode = 20, LevelFor_Guild = 24,
                         LevelFor_Collection = 28, LevelFor_Tower = 100, LevelFor_EliteCamp = 152,
                         LevelFor_Boss_Global = 185, LevelFor_Blacksmith = 268;
    static bool is_open(int level);

    void CheckOpenButtons();                   // locks what the player hasn't reached yet and opens the rest
    void PressLockMenuButton(int number);      // tells what opens a feature
    void write_levels();                       // on large locks, in the language that was chosen
    static constexpr int elite_campaign = 16;  // one of these numbers

    SCENE_MEMBERS(std::vector<Ref<MenuLock>>, locks)
    SCENE_NODES(Sound_of_locks)
    // Without a lock: they aren't there before.
    SCENE_NODES(Vip_bar, Button_Referals, Button_StoreBlacksmith, Button_ADS_ShowPanel, Block_unit_evol_coll_1)

    SCENE_NODES(Button_Army, Button_Bag, Button_Summon, Button_Open_Labyrinth, Button_FirstGift)
    SCENE_NODES(Panel_BossGlobal, Panel_Trials, Panel_Labyrinth, Panel_Undeground_image, Panel_Tower)  // pictures

protected:
    void wake() override { TUT = this; }
    void first_step() override { write_levels(); }
    void step() override;
};
