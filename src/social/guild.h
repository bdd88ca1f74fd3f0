// The player's guild: its sign and settings, members, skill trees and expeditions.
#pragma once

#include "engine/engine.h"

class Control_Panel;
class Expedition;
class Friend_info;
class GuildSkillTree;
class SwitchButton;

class Guild : public Component {
public:
    static inline Ref<Guild> GLD;

    void OpenTree(int value);  // 1 the guild's tree, 2 the player's own
    Task<> SearchGuild();
    void CheckGuildDismiss();

    int guild_id = 0;
    std::string guild_name;
    int level = 0, exp = 0;
    int current_player = 0, max_player = 0;
    int coin_guild = 0, coin_personal = 0;  // pay for the guild's tree and for the player's own
    int player_rights = 0;                  // the player's rank: 9 leader, 6 officer, 3 member
    int haveAdmin = 0;                      // number of officers

    // The sign and the rules of entry, and what they are changed to while the settings are open
    int guild_flag_type = 0, guild_flag_type_change = 0;  // shape 0 to 2
    int guild_flag_color = 0, guild_flag_color_change = 0;
    int guild_flag_logo = 0, guild_flag_logo_change = 0;
    int guild_language = 0, guild_language_change = 0;
    int guild_requirement = 0, guild_requirement_change = 0;  // lowest level of a new member; 0 takes nobody

    std::vector<Picture> Guild_emblem;
    std::vector<Picture> Guild_flag_type1, Guild_flag_type2, Guild_flag_type3;  // a shape each, by colour
    Picture Leader_sprite, Admin_sprite, soldier_sprite;                        // marks of the ranks

    std::vector<Ref<Friend_info>> array_MembersGuild;
    bool needSmothSearch = false;  // the guilds found next fade in

    std::vector<Ref<GuildSkillTree>> array_GSkillTree;  // the 24 skills
    bool _VipTreeUpgrade = false;                       // today's free level was taken

    std::vector<Ref<Expedition>> arrayExpedition;
    Ref<Expedition> Selected_Expedition;  // the running one
    float timer_refreshExpedition = 0;    // seconds until new ones come, or until a new member may go
    float timer_progress_expedition = 0;  // seconds left of the running one
    bool work_timer_exped = false, work_timer_progress_expedition = false;        // these timers run
    bool showTimerExpedition_root = false, showTimerExpedition_progress = false;  // and are on screen

    Ref<SwitchButton> Button_guild_switch_info;
    Ref<Control_Panel> Button_CloseRootGuild, Button_Close_ChangeGuildInfo, Back_Black_ControlPlayer;

    SCENE_NODES(
        // The guild's page
        Panel_Root_Guild, Text_RootNameGuild, Text_RootLvlGuild, Text_Guild_Exp, Slider_ExpGuild_Bar,
        Text_RootGuildInfo, Guild_rootInfoEmpty, Text_RootLanguageGuild, Text_RootLeaderGuild, Text_RootMembersGuild,
        GuildFlagRoot, GuildLogoRoot, Text_have_guild_coin_root, Text_have_pers_coin_root,
        // Finding and founding one
        Panel_Find_Guild, Panel_CreateGuild, Input_GuildSearch, Scroll_View_Find_Guild, Button_RefreshGuilds,
        Button_CloseSearchGuild,
        // Settings
        Panel_ChangeGuildInfo, Text_Guild_Change_name, Input_GuildInfoChange, GuildChangeFlag, GuildChangeLogo,
        Button_Accept_Guild_Change_Info,
        // Leaving and dissolving
        Panel_Accept_DissmisGuild, Input_GuildInfoAcceptDismiss, Button_AcceptDismissGuild, Button_AcceptExitGuild,
        // Members
        Panel_ControlPlayer, Panel_Confirm_kick, Panel_Confirm_leader,
        // Skill trees
        Panel_Guild_Tree, Text_tree_have_coin_guild, Text_tree_have_coin_personal,
        // Expeditions; the warning stands in place of the list while a new member waits
        Content_expedition, Sliding_Area_expedition, Text_guild_exp_warning, Panel_refresh_expredition)

protected:
    void wake() override { GLD = this; }
};
