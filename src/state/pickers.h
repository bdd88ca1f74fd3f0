// Choosing the emblem, flag, language and entry level of a guild that is being founded.
#pragma once

#include "engine/engine.h"

struct Pickers {
    SCENE_NODES(SelectGuildCreateLogoChange, SelectGuildCreateFlagChange, Text_LanguageCreateGuild,
                Text_NeedLvlCreateGuild)
};
