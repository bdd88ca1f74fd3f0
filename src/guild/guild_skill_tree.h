// One of the 24 guild skills, with a level in the guild's tree and one in the player's own.
#pragma once

#include "engine/engine.h"
#include "guild/guild_rules.h"

class GuildSkillTree : public Component {
public:
    int level_guild = 0, level_pers = 0;

    SCENE_NODES(guild, personal)  // its two faces
    SCENE_NODES(text_level_guild, text_level_personal)
    SCENE_NODES(skill_sprite_guild, skill_sprite_pers)  // grey by their material until learned
};

// Levels of a skill, 0 to 23: the player's own, and the guild's.
int own_guild_skill(int skill);
int common_guild_skill(int skill);
