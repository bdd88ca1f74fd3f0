#include "guild/guild.h"

#include "guild/expedition.h"
#include "guild/guild_skill_tree.h"

MEMBERS(Guild, Guild_emblem, Guild_flag_type1, Guild_flag_type2, Guild_flag_type3, array_GSkillTree, arrayExpedition)
