// Has new advertisements loaded every minute.
#pragma once

#include "engine/engine.h"

class CheckEvery : public Component {
public:
    static inline Ref<CheckEvery> CEvery;
    static inline float timerCheck = 0;  // seconds until the next loading

protected:
    void wake() override { CEvery = this; }
    void first_step() override { timerCheck = 60; }
    void step() override;
};
