// What scene files may put on a node.
#include "guild/expedition.h"
#include "guild/guild.h"
#include "guild/guild_search.h"
#include "guild/guild_skill_tree.h"
#include "menu/switch_button.h"

COMPONENTS(Expedition, Guild, Guild_Leader, GuildSearch, GuildSkillTree)
