// The world boss: its screen and the board of who hurt it most.
#pragma once

#include "engine/decimal.h"
#include "engine/engine.h"

class Player_Leaders;

class Bosses : public Component {
public:
    static inline Ref<Bosses> BO;
    static inline bool show_current_leader = false;  // the board shows this boss, not the one before

    int try_number = 0, try_purchase = 0;  // tries left and tries bought today
    int current_place = 0;
    int place_reward = 0;  // the place whose reward waits, 0 for none
    bool _get_reward = false;
    Decimal prev_damage;  // the player's damage to the boss before

    SCENE_MEMBERS(Ref<Player_Leaders>, Player_LeaderBossGlobal_root)  // the player's own row

    SCENE_NODES(Background_boss, Panel_Boss_leader, Panel_Boss_reward, Button_Select_Hero_BossGlobal,
                Text_try_enter_bossGlobal, Button_PurchaseBossRoot, Image_PurchaseBossRoot, Text_refreshBoss_newDay,
                Text_boss_champ_today, Text_boss_champ_before, light_leader_bossGlobal, Text_PlaceBossGlobal_root,
                Top_1_icon_placeBoss_Global, Top_2_icon_placeBoss_Global, Top_3_icon_placeBoss_Global, Text_NoRating,
                Boss_place_Current, Smoke_boss_place_current, Text_PlaceCurrent, Text_leader_bossesGlobal_value,
                Text_DamageBossRoot, Text_Name_root_bossesGlobal, Text_Level_LeaderBossGlobal_root,
                LeaderBossGuild_root_player, Reputation_back_BossesGlobal_level, Player_AvatarBossGlobal_root,
                Ramka_avatar_bossGlobal_root, button_switch_boss_leader, Red_Point_Boss_Reward,
                Red_Point_Boss_Reward_Root)

    void SwitchBossLeaderGlobal();

protected:
    void wake() override { BO = this; }
};
