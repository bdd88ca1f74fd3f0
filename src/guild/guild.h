// The player's guild: its sign and settings, skill trees and expeditions.
#pragma once

#include "engine/engine.h"

class Expedition;
class Friend_info;
class GuildSkillTree;
class SwitchButton;

// A guild on the leader board.
class Guild_Leader : public Component {
public:
    SCENE_NODES(CV)
};

class Guild : public Component {
public:
    static inline Ref<Guild> GLD;

    enum Rank : int { member = 3, admin = 6, leader = 9 };
    int player_rights = 0, haveAdmin = 0;  // the player's rank, and how many admins there are
    Ref<Friend_info> SelectedMember;       // whose window is open

    int coin_guild = 0, coin_personal = 0;  // pay for the guild's skill tree and the player's own
    void show_coins() const;

    // The sign and the rules of entry
    int guild_flag_type = 0;  // shape 0 to 2
    int guild_flag_color = 0, guild_flag_logo = 0;
    int guild_language = 0;
    int guild_requirement = 0;  // lowest level of a new member; 0 takes nobody

    std::vector<Picture> Guild_emblem;
    std::vector<Picture> Guild_flag_type1, Guild_flag_type2, Guild_flag_type3;  // a shape each, by colour
    Picture flag(int type, int color) const;
    static std::string language_text(int language);
    static std::string requirement_text(int level);

    // The same while the settings are being changed, and in the picker of flags until its choice is accepted.
    int guild_flag_type_change = 0, guild_flag_color_change = 0, guild_flag_logo_change = 0, guild_language_change = 0,
        guild_requirement_change = 0;
    int temp_guild_flag_type_change = 0, temp_guild_flag_color_change = 0, temp_guild_flag_logo_change = 0;
    bool changesInGuild = false;  // such a choice waits to be saved

    std::vector<Ref<GuildSkillTree>> array_GSkillTree;  // the 24 skills
    bool _VipTreeUpgrade = false;                       // today's free level was taken

    std::vector<Ref<Expedition>> arrayExpedition;
    Ref<Expedition> Selected_Expedition;  // the running one
    float timer_refreshExpedition = 0;    // seconds until new ones come, or until a new member may go
    float timer_progress_expedition = 0;  // seconds left of the running one
    bool work_timer_exped = false, work_timer_progress_expedition = false;        // these timers run
    bool showTimerExpedition_root = false, showTimerExpedition_progress = false;  // and are on screen

    // The leader board of all guilds, and what has happened in this one.
    Task<> GetLeader_Guild();
    Task<> GetHistoryGuild();
    SCENE_MEMBERS(std::vector<Ref<Guild_Leader>>, Array_Guild_Leader)
    SCENE_MEMBERS(Nodes, Text_History_Guild)

    SCENE_MEMBERS(Ref<SwitchButton>, Button_guild_switch_info)  // the tab that the guild opens with
    SCENE_NODES(GuildFlagRoot, GuildLogoRoot, Text_RootGuildInfo)

    // A member's window. Leaders and admins have a frame each.
    SCENE_NODES(Ramka_control_leader, Ramka_control_admin, Button_up_member, Button_down_member, Button_newLeader,
                Online_image_GuildC, member_avatar_imageGuildC, Text_online_timeGuildC, Text_member_levelGuildC,
                Text_member_nameGuildC)
    // The settings, which plain members can't change.
    SCENE_NODES(Ramka_guild_admin, Ramka_guild_member, Button_DismissGuild, Button_ExitGuild, Input_GuildInfoChange,
                GuildChangeFlag, GuildChangeLogo, SelectGuildFlagChange, SelectGuildLogoChange,
                Text_LanguageChangeGuild, Text_NeedLvlChangeGuild)
    SCENE_NODES(Input_Change_NameGuild, Button_Change_NameGuild, Text_cost_change_GuildName)
    SCENE_NODES(Input_GuildInfoAcceptDismiss, Button_AcceptDismissGuild)

    SCENE_NODES(Panel_Guild_Tree, Text_have_guild_coin_root, Text_tree_have_coin_guild, Text_have_pers_coin_root,
                Text_tree_have_coin_personal)
    // The warning stands in place of the expeditions while a new member waits.
    SCENE_NODES(Content_expedition, Sliding_Area_expedition, Text_guild_exp_warning)

protected:
    void wake() override { GLD = this; }
};
