// Choosing the emblem, flag, language and entry level of a guild that is being founded.
#pragma once

#include "engine/engine.h"

struct Pickers {
    SCENE_NODES(SelectGuildCreateLogo, SelectGuildCreateFlag)              // of the new guild
    SCENE_NODES(SelectGuildCreateLogoChange, SelectGuildCreateFlagChange)  // in the picker
    SCENE_NODES(Text_LanguageCreateGuild, Text_NeedLvlCreateGuild)
};
