// The main screen itself: its resources, canvases, cameras and ways into the features.
#pragma once

#include "engine/engine.h"

class Control_Panel;

// `gained` is heard where a collection or a sun grows.
enum class MenuSound {
    put_on,
    put_on_weapon,
    take_off,
    upgrade_failed,
    upgraded,
    gained,
    reward,
    player_level,
    evolution,
    map_level
};

struct MainScreen {
    SCENE_NODES(BlockLoadingPanel, BlockLoadingPanelFocus)  // swallow every touch while a request runs
    SCENE_NODES(Canvas_AnotherDeviceEnter, Canvas_BlockGame, BlackPanel)

    SCENE_NODES(Text_Gold_root, Text_market_haveGold, Text_GoldUpgradeWindow)
    SCENE_NODES(Text_Crystal_root, Text_market_haveCrystal, Text_Crystal_key)
    // After the player's gold or crystals have changed.
    void show_gold() const;
    void show_crystals() const;
    // Counted for the quests. Some answers tell what is left.
    void spend_crystals(int price) const;
    void spend_crystals(int price, int left) const;
    SCENE_NODES(Text_market_haveIngot, Text_market_haveRune_e, Text_market_haveRune_i, Text_market_haveRune_f)

    SCENE_NODES(Canvas_Interface, Canvas_Army, Canvas_Leader, Canvas_Map, Canvas_Map_Elite, Canvas_Boss,
                Canvas_Labyrinth)
    SCENE_NODES(Background_menu, Background_battle)
    // Cover the menus while they are brought up to date after a battle, and after a run through the labyrinth.
    SCENE_NODES(Background_ReturnBattle, Background_ReturnLab)

    SCENE_NODES(Panel_Heroes, Panel_Leaders, Panel_Arena, Panel_Boss, Panel_Trial, Panel_Undeground, Panel_Map,
                Panel_Map_Elite, Panel_Store, Panel_Mail, Panel_Info_Bag, Panel_reward)

    SCENE_MEMBERS(Ref<Control_Panel>, Button_BackStore, Button_CloseStoreRefresh, Button_CloseInfoBag)
    SCENE_NODES(Panel_StoreRefresh, Scroll_View_Friends, Text_silver_chestSummon, Info_Guild_iap)

    SCENE_NODES(Sound_Click, SoundList)
    SCENE_MEMBERS(std::vector<std::string>, Sounds)  // clip names, by MenuSound
    void play_sound(MenuSound sound) const;

    SCENE_NODES(Red_Point_Heroes, Red_Point_Mail, Red_Point_Quest, Red_Point_Quest_daily, Red_Point_Quest_weekly,
                Red_Point_Quest_achiev, Red_Point_EveryDay, Red_Point_EveryDayButton, Red_Point_Mine, Red_Point_Lab,
                Red_Point_LabChange, Red_Point_BossGlobal)
    SCENE_NODES(Button_PurchaseLamp, Button_CloseInfoMineRes)  // of the dungeon's lamps and mine items
};
