// Shows over every scene what has gone wrong, if the player wants to know.
#pragma once

#include "engine/engine.h"

class LogConsole : public Component {
public:
    static inline Ref<LogConsole> Console;

protected:
    void wake() override;
    void step() override;
};
