// The button that records a voice message for the chat while it is held.
#pragma once

#include "engine/engine.h"

class HoldToRecord : public Component {
public:
    static inline Ref<HoldToRecord> HTR;

protected:
    void wake() override { HTR = this; }
};
