// The player's values. One copy for the whole program: a battle on top of the main scene reads and writes them too.
#pragma once

#include "engine/decimal.h"
#include "engine/engine.h"

enum SceneKind : int { login_scene, main_scene, battle_scene, labyrinth_scene };
inline int CurrentScene = login_scene;

struct PlayerState {
    static inline std::string Key;  // the account token, sent with every request
    static inline int Player_ID = 0, Player_Level = 0;
    static inline std::string Country;  // "RU" or "NONRU"
    static inline std::string Selected_Avatar, Selected_Frame;
    static inline bool is_registered = false;      // has an e-mail login
    static inline bool AlreadyChangeName = false;  // the free change has been used

    static inline int Gold = 0, Crystals = 0;
    static inline int Hearths = 0, DayHearths = 0;  // from friends; today
    static inline int Max_Unit = 0, CostUpgradeMaxUnits = 0;
    static inline int ArenaTry = 0, ArenaRankExp = 0, AnotherPlayerArenaRankExp = 0, Rank_Arena = 0,
                      pointsToNextRank = 0;
    static inline int CurrentStarsCampaing = 0, CurrentStarsCampaingElite = 0;

    // What taking an artefact apart returns, by rarity, and the bonus in percent from an upgrade level on.
    static inline int Dis_art1 = 0, Dis_art2 = 0, Dis_art3 = 0, Dis_art4 = 0, Dis_art5 = 0, Dis_art6 = 0;
    static inline int Dis_bonus_art_4 = 0, Dis_bonus_art_8 = 0, Dis_bonus_art_12 = 0, Dis_bonus_art_16 = 0;

    // Power of the formations and of those they meet.
    static inline Decimal PowerCampaingUnits, PowerCampaingUnitsElite_1, PowerCampaingUnitsElite_2,
        PowerCampaingUnitsElite_3, PowerCampaingUnitsElite_total, PowerCampaingEnemy, PowerCampaingEnemy_Elite,
        PowerArenaUnits, PowerArenaAttackUnits, PowerTrialAttackUnits, PowerTrialDefender, PowerDungeonAttackUnits,
        PowerDungeonDefender, PowerLabyrinth, PowerBossGlobal;

    // Which screen the hero list serves: "Heroes", "Campaing", "CampaingElite", "Dungeon", "Trial", "ArenaDefense",
    // "ArenaAttack", "Labyrinth", "BossGlobal" or "Fusion".
    static inline std::string selected_position_setup_army;
    static inline int Heroes_Info_tab = 0, Leaders_Info_tab = 0;
    static inline int CurrentSiblingUnit = 0, CurrentSiblingLeader = 0;
    static inline int SelectedQuestType = 0;  // 0 daily, 1 weekly, 2 achievements

    static inline int Type_purchase_keys = 0;  // 0 bronze, 1 silver, 2 gold
    static inline int Quantity_purchase_keys = 0, OneChestCost = 0, TotalChestCost = 0;

    static inline bool _ShowError = false, _ShowFPS = false, ShowGoldUnitAnim = false, _show_lvl_equip = false;
    static inline int FPS = 0;

    // Set by whoever changes a list: its cards, that still fade in one by one, stop doing so.
    static inline bool stopCorountineSmoothUnits = false, stopCorountineSmoothChampions = false,
                       stopCorountineSmoothLeaders = false, stopCorountineSmoothAvatar = false,
                       stopCorountineSmoothChatRamka = false, stopCorountineSmoothAvatarFrame = false,
                       stopCorountineSmoothAvatarSkin = false, stopCorountineSmoothInv = false,
                       stopCorountineSmoothArena = false, stopCorountineSmoothBossGlobal = false,
                       stopCorountineSmoothQuest = false, stopCorountineSmoothFriend = false;
    // A sort leaves the cards' opacity alone.
    static inline bool block_alpha_unit = false, block_alpha_leader = false, block_alpha_champions = false,
                       block_alpha_friend = false, block_alpha_avatar = false, block_alpha_quest = false;

    static inline const Vec2 size_08x{0.8f, 0.8f}, pos_selected_rang{-4.4f, -28.54f};
};
