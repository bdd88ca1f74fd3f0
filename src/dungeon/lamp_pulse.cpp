#include "dungeon/lamp_pulse.h"

#include "dungeon/dungeon_camera_controller.h"
#include "engine/random.h"

COMPONENTS(LightPulseOptimized)

constexpr int pulse_length = 2;  // seconds

float LightPulseOptimized::scale_at(double seconds) {
    constexpr float sizes[] = {0.9f, 1, 0.8f, 0.95f, 0.9f};  // each half second
    const float time = float(std::fmod(seconds, pulse_length)) * 2;
    const int part = std::min(int(time), 3);
    return std::lerp(sizes[part], sizes[part + 1], time - float(part));
}

void LightPulseOptimized::enabled() { phaseOffset = random_float(0, pulse_length); }

void LightPulseOptimized::step() {
    if (!view_moves()) return;  // beneath a window each change would have to be softened anew
    phaseOffset += game_clock.delta;
    const float scale = scale_at(phaseOffset);
    node()->scale = {scale, scale, 1};
}
