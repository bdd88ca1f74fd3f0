// The game's time. Waits, clips and delayed calls run on scaled time.
#pragma once

struct Clock {
    float scale = 1;           // 0 pauses; a battle runs at up to 4
    float delta = 0;           // of this frame, scaled
    float unscaled_delta = 0;  // of this frame
    double passed = 0;         // real seconds since the last frame, those of a stall or the computer's sleep too
    double now = 0;            // scaled seconds since the start
    double real = 0;           // seconds since the start
    long frame = 0;
    int target_rate = 60;  // frames a second
};

extern Clock game_clock;
