// What scene files may put on a node.
#include "guild/expedition.h"
#include "guild/guild.h"
#include "guild/guild_skill_tree.h"

COMPONENTS(Expedition, Guild, GuildSkillTree)
