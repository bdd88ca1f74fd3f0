// The player's guild: its sign and settings, and who he is in it. Its skills and its expeditions have headers of their
// own.
#pragma once

#include "engine/engine.h"
#include "guild/expeditions.h"
#include "guild/skill_trees.h"

class Friend_info;
class SwitchButton;

// A guild on the leader board.
class Guild_Leader : public Component {
public:
    SCENE_NODES(Guild_Flag, Guild_Logo, Text_Name, Text_leader_value, CV, alpha_anim)
};

class Guild : public Component, public Features<Expeditions, SkillTrees> {
public:
    static inline Ref<Guild> GLD;

    int guild_id = 0, level = 0, exp = 0;
    int current_player = 0, max_player = 0;
    std::string guild_name;
    void show_progress() const;  // all of these and the coins, wherever they stand

    void forget();  // the player is in no guild any more
    void close();   // its page, with what lies over it

    int player_rights = 0, haveAdmin = 0;  // the player's rank, and how many officers there are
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
    void show_sign(Ref<Node> flag, Ref<Node> emblem, int code, int logo) const;  // the code is shape and colour: 27
    void show_description(std::string_view text) const;                          // and the language
    static std::string language_text(int language);
    static std::string requirement_text(int level);

    // The same while the settings are being changed, and in the picker of flags until its choice is accepted.
    int guild_flag_type_change = 0, guild_flag_color_change = 0, guild_flag_logo_change = 0, guild_language_change = 0,
        guild_requirement_change = 0;
    int temp_guild_flag_type_change = 0, temp_guild_flag_color_change = 0, temp_guild_flag_logo_change = 0;
    bool changesInGuild = false;  // such a choice waits to be saved
    void ChangeGuildLanguage(bool forward);
    void ChangeGuildNeedLevel(bool forward);
    void ChangeGuildFlagColor(bool forward);
    void ChangeGuildFlagType(bool forward);
    void ChangeGuildFlagEmblem(bool forward);
    void AcceptSwitchChangeEmblem();

    void CheckCanChangeNameGuild();  // while the new name is being written
    void m_ChangeGuildName();
    void CheckGuildDismiss();  // while its name is being written, so that nobody dissolves it by mistake

    // The guild's page, or in its place the guilds that the player can join.
    SCENE_NODES(Panel_Root_Guild, Panel_Find_Guild)
    SCENE_MEMBERS(Ref<SwitchButton>, Button_guild_switch_info)  // the tab that the guild opens with
    SCENE_NODES(GuildFlagRoot, GuildLogoRoot, Text_RootGuildInfo, Guild_rootInfoEmpty, Text_RootNameGuild,
                Text_RootLvlGuild, Text_RootLanguageGuild, Text_RootLeaderGuild, Text_RootMembersGuild, Text_Guild_Exp,
                Slider_ExpGuild_Bar)
    SCENE_NODES(Scroll_View_Find_Guild, Input_GuildSearch, Button_RefreshGuilds, Button_CloseSearchGuild)
    bool needSmothSearch = false;  // the next list of guilds fades in
    void m_SearchGuild();

    // The members. Leaders and admins have a frame each in a member's window.
    std::vector<Ref<Friend_info>> array_MembersGuild;
    Picture Leader_sprite{"Rank_leader"}, Admin_sprite{"Rank_admin"}, soldier_sprite{"Rank_member"};
    void m_KickMember();
    void m_UpMember();
    void m_DownMember();
    void m_NewLeader();
    SCENE_NODES(Panel_ControlPlayer, Panel_Confirm_kick, Panel_Confirm_leader)
    SCENE_NODES(Ramka_control_leader, Ramka_control_admin, Button_up_member, Button_down_member, Button_newLeader,
                Online_image_GuildC, member_avatar_imageGuildC, Text_online_timeGuildC, Text_member_levelGuildC,
                Text_member_nameGuildC)

    // The leader board of all guilds, and what has happened in this one.
    Task<> GetLeader_Guild();
    Task<> GetHistoryGuild();
    SCENE_MEMBERS(std::vector<Ref<Guild_Leader>>, Array_Guild_Leader)
    SCENE_NODES(Scroll_Leader_Guild, Own_guild, Text_leader_guild_name_my, Text_leader_guild_value_my, Guild_Flag_my,
                Guild_Logo_my, Top_1_Icon_myplace_leader_guild_my, Top_2_Icon_myplace_leader_guild_my,
                Top_3_Icon_myplace_leader_guild_my, Text_PlaceInLeader_Guild_my)
    SCENE_NODES(Scroll_History_Guild)
    SCENE_MEMBERS(Nodes, Text_History_Guild, Text_History_Guild_text)

    // The settings, which plain members can't change.
    SCENE_NODES(Panel_ChangeGuildInfo, Button_Accept_Guild_Change_Info, Ramka_guild_admin, Ramka_guild_member,
                Button_DismissGuild, Button_ExitGuild, Input_GuildInfoChange, GuildChangeFlag, GuildChangeLogo,
                SelectGuildFlagChange, SelectGuildLogoChange, Text_LanguageChangeGuild, Text_NeedLvlChangeGuild,
                Text_Guild_Change_name)
    SCENE_NODES(Input_Change_NameGuild, Button_Change_NameGuild, Text_cost_change_GuildName)
    SCENE_NODES(Panel_Accept_DissmisGuild, Input_GuildInfoAcceptDismiss, Button_AcceptDismissGuild,
                Button_AcceptExitGuild)

protected:
    void wake() override { GLD = this; }
    void step() override { TimerCheck(); }
};
