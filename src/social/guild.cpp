/*
 * Registers Guild's lists of pictures, skills and expeditions as its members.
 */
#include "social/guild.h"

#include "social/expedition.h"
#include "social/guild_skill_tree.h"

MEMBERS(Guild, Guild_emblem, Guild_flag_type1, Guild_flag_type2, Guild_flag_type3, array_GSkillTree, arrayExpedition)
