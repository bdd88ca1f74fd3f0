/*
 * Both lookups share level_of, which is told by a member pointer which tree to read and answers 0
 * while there is no Guild or no skill at that place.
 */
#include "guild/guild_skill_tree.h"

#include "guild/guild.h"

static int level_of(int skill, int GuildSkillTree::*tree) {
    if (!Guild::GLD) return 0;
    const auto place = at(Guild::GLD->array_GSkillTree, skill);
    return place ? (*place).*tree : 0;
}

int own_guild_skill(int skill) { return level_of(skill, &GuildSkillTree::level_pers); }
int common_guild_skill(int skill) { return level_of(skill, &GuildSkillTree::level_guild); }
