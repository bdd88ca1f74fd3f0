// Choosing the emblem, flag, language and entry level of a guild that is being founded.
#pragma once

#include "engine/engine.h"

struct Pickers {
    SCENE_NODES(SelectGuildCreateLogo, SelectGuildCreateFlag)              // of the new guild
    SCENE_NODES(SelectGuildCreateLogoChange, SelectGuildCreateFlagChange)  // in the picker
    SCENE_NODES(Text_LanguageCreateGuild, Text_NeedLvlCreateGuild)
    SCENE_NODES(Input_GuildNameCreate, Input_GuildInfoCreate, Button_Accept_Create_Guild, Text_cost_createGuild)
};
