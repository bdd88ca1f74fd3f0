/*
 * Counts its own steps and, once a second of real time has passed, writes the count to its node
 * and starts over.
 */
#include "settings/frame_counter.h"

void FrameCounter::enabled() {
    counted_since_ = game_clock.real;
    frames_ = 0;
}

void FrameCounter::step() {
    ++frames_;
    if (game_clock.real < counted_since_ + 1) return;
    node()->text = std::to_string(frames_) + " fps";
    enabled();
}
