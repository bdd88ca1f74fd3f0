// Hides the log console on phones that lack the services which write to it.
#pragma once

#include "engine/engine.h"

class GoogleServicesChecker : public Component {
public:
    SCENE_NODES(Log_console)

protected:
    void wake() override;
};
