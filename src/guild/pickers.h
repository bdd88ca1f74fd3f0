// Choosing the emblem, flag, language and entry level of a guild that is being founded. And what else of guilds belongs
// to the main menu.
#pragma once

#include "engine/engine.h"

class GuildSearch;

struct Pickers {
    SCENE_NODES(SelectGuildCreateLogo, SelectGuildCreateFlag)              // of the new guild
    SCENE_NODES(SelectGuildCreateLogoChange, SelectGuildCreateFlagChange)  // in the picker
    SCENE_NODES(Text_LanguageCreateGuild, Text_NeedLvlCreateGuild)
    SCENE_NODES(Input_GuildNameCreate, Input_GuildInfoCreate, Button_Accept_Create_Guild, Text_cost_createGuild)

    SCENE_NODES(Panel_Guild, light_guild_player)  // the guild's window, and what marks the player among its members
    SCENE_MEMBERS(std::vector<Ref<GuildSearch>>, GuildSearchArray)
};
