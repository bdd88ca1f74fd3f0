// The world boss: its screen, the board of who hurt it most, and what a place on it earns.
#pragma once

#include "engine/decimal.h"
#include "engine/engine.h"

class Control_Panel;
class Player_Leaders;

// The creature that all players fight on a day of the week, 1 to 7; 0 for any other day.
constexpr int boss_of(int day) {
    constexpr std::array bosses = {240, 214, 241, 242, 243, 244, 245};
    return day >= 1 && day <= 7 ? bosses[day - 1] : 0;
}

class Bosses : public Component {
public:
    static inline Ref<Bosses> BO;
    static inline bool show_current_leader = false;  // the board shows this boss, not the one before

    int try_number = 0, try_purchase = 0;  // tries left and tries bought today
    int current_place = 0;
    int place_reward = 0;  // the place whose reward waits, 0 for none
    bool _get_reward = false;
    static constexpr int damage_untold = -1;
    Decimal best_damage, prev_damage;  // the player's to this boss, once it was told, and to the one before

    // The boss's passives.
    std::array<int, 5> Pas_type{}, Pas_value_1{}, Pas_value_2{}, Pas_value_3{}, Pas_value_4{}, Pas_value_5{};

    SCENE_MEMBERS(Ref<Player_Leaders>, Player_LeaderBossGlobal_root)  // the player's own row

    SCENE_NODES(Boss_Sprite, Text_Name_BossGlobal, Button_Select_Hero_BossGlobal, Text_try_enter_bossGlobal,
                Button_PurchaseBossRoot, Image_PurchaseBossRoot, Text_refreshBoss_newDay)

    // Its passives, and what one of them does.
    SCENE_MEMBERS(Nodes, Boss_Passive_Sprite)
    SCENE_NODES(Ramka_passive_info_boss, icon_skill_info_boss, Text_passive_name_boss, Text_passive_info_boss)

    // The player's place, and the board.
    SCENE_NODES(Text_NoRating, Boss_place_Current, Smoke_boss_place_current, Text_PlaceCurrent, Text_DamageBossRoot)
    SCENE_NODES(Panel_Boss_leader, Text_boss_champ_today, Text_boss_champ_before, button_switch_boss_leader,
                light_leader_bossGlobal, LeaderBossGuild_root_player, Text_PlaceBossGlobal_root,
                Top_1_icon_placeBoss_Global, Top_2_icon_placeBoss_Global, Top_3_icon_placeBoss_Global,
                Text_leader_bossesGlobal_value, Text_Name_root_bossesGlobal, Text_Level_LeaderBossGlobal_root,
                Reputation_back_BossesGlobal_level, Player_AvatarBossGlobal_root, Ramka_avatar_bossGlobal_root)

    // What the places earn, a row for each group of them, and what the player's own earned him.
    SCENE_MEMBERS(Nodes, Boss_Reward)
    SCENE_NODES(Panel_Boss_reward, HighlightCurrentPlaceBossGlobalReward, Button_GetRewardBoss,
                Text_RewardCrystaBossGlobal, Text_RewardBossGlobal_2, Reward_Boss_Global_2, Reward_Boss_Global_3,
                Reward_Boss_Global_4, Red_Point_Boss_Reward, Red_Point_Boss_Reward_Root)
    SCENE_MEMBERS(Ref<Control_Panel>, Button_CloseBossReward, Button_Close_purchaseBossGlobalTry)
    SCENE_NODES(Text_BossTryCost, Button_PurchaseTryBoss)

    // Of the player, on the boss screen. Without a place he has no rating yet.
    void show_standing(std::string_view place, std::string_view damage, std::string_view other_damage);
    void show_tries() const;     // and which buttons answer by them
    bool reward_waits() const;   // for the player's place on the board before
    int price_of_a_try() const;  // crystals; each of a day costs more

    void Boss_Skill_info(int value);  // from 0
    void UnSelect();

    void SwitchBossLeaderGlobal();  // turns the board between this boss and the one before
    Task<> PreviousBossLeadersRoutine();

    void m_getReward();
    Task<> ClaimBossRewardRoutine();
    void m_purchaseTry();
    Task<> PurchaseBossTryRoutine();

protected:
    void wake() override { BO = this; }
};
