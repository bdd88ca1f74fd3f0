// The player's guild: its sign and settings, skill trees and expeditions.
#pragma once

#include "engine/engine.h"

class Expedition;
class GuildSkillTree;

class Guild : public Component {
public:
    static inline Ref<Guild> GLD;

    int coin_personal = 0;  // pays for the player's own skill tree

    // The sign and the rules of entry
    int guild_flag_type = 0;  // shape 0 to 2
    int guild_flag_color = 0, guild_flag_logo = 0;
    int guild_language = 0;
    int guild_requirement = 0;  // lowest level of a new member; 0 takes nobody

    std::vector<Picture> Guild_emblem;
    std::vector<Picture> Guild_flag_type1, Guild_flag_type2, Guild_flag_type3;  // a shape each, by colour

    std::vector<Ref<GuildSkillTree>> array_GSkillTree;  // the 24 skills
    bool _VipTreeUpgrade = false;                       // today's free level was taken

    std::vector<Ref<Expedition>> arrayExpedition;
    Ref<Expedition> Selected_Expedition;  // the running one
    float timer_refreshExpedition = 0;    // seconds until new ones come, or until a new member may go
    float timer_progress_expedition = 0;  // seconds left of the running one
    bool work_timer_exped = false, work_timer_progress_expedition = false;  // these timers run

    SCENE_NODES(Panel_Guild_Tree, Text_have_pers_coin_root, Text_tree_have_coin_personal)
    // The warning stands in place of the expeditions while a new member waits.
    SCENE_NODES(Content_expedition, Sliding_Area_expedition, Text_guild_exp_warning)

protected:
    void wake() override { GLD = this; }
};
