// Text fields of the account: names, passwords, codes.
#pragma once

#include "engine/engine.h"

struct AccountInputs {
    SCENE_NODES(Text_game_version, Text_game_version_logo, Text_CurrentServer)
};
