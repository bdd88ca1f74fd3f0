#include "social/guild.h"

#include "social/expedition.h"
#include "social/friend_info.h"
#include "social/guild_skill_tree.h"

MEMBERS(Guild, Guild_emblem, Guild_flag_type1, Guild_flag_type2, Guild_flag_type3, Leader_sprite, Admin_sprite,
        soldier_sprite, array_MembersGuild, array_GSkillTree, arrayExpedition)
OPERATIONS(Guild, OpenTree, CheckGuildDismiss)

// Shows the player one of the two skill trees.
void Guild::OpenTree(int) {}

// Lists the guilds whose names fit what the player typed.
Task<> Guild::SearchGuild() { co_return; }

// Only who types the guild's name can dissolve it.
void Guild::CheckGuildDismiss() {
    Button_AcceptDismissGuild->takes_touches = Input_GuildInfoAcceptDismiss->text == guild_name;
}
