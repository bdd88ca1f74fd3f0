#include "guild/guild_skill_tree.h"

#include "guild/guild.h"

int own_guild_skill(int skill) {
    if (!Guild::GLD) return 0;
    const auto place = at(Guild::GLD->array_GSkillTree, skill);
    return place ? place->level_pers : 0;
}
