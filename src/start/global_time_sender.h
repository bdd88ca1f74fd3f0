// Hands the visual effects their time, which no pause stops. Any number of them sets it once a frame.
#pragma once

#include "engine/engine.h"

class GlobalTimeSender : public Component {
public:
    static inline double _RealTime = 0;

protected:
    void step() override {
        if (std::exchange(last_frame, game_clock.frame) != game_clock.frame) _RealTime = game_clock.real;
    }

private:
    static inline long last_frame = -1;
};
