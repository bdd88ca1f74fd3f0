/*
 * Gives a sound its echo, sample by sample. hear takes off the deep tones, sends the rest through
 * four short delays in turn and then into eight long ones that feed each other, whose output makes
 * left and right.
 */
#include "sounds/room.h"

#include <cmath>
#include <numeric>

#include "engine/speaker.h"

// In samples, without common factors, so that no echo meets another.
constexpr std::size_t ways[] = {997, 1153, 1327, 1559, 1801, 2053, 2311, 2617}, first_ways[] = {113, 173, 271, 409};

Room::Room(float seconds) {
    for (std::size_t i = 0; i < ways_.size(); ++i) {
        ways_[i].air.resize(ways[i]);
        // Each pass keeps so much that a thousandth is left after `seconds`: a way that takes a
        // tenth of them keeps about half.
        ways_[i].loss = float(std::pow(0.001, double(ways[i]) / sound_rate / seconds));
    }
    for (std::size_t i = 0; i < first_.size(); ++i) first_[i].air.resize(first_ways[i]);
}

std::pair<float, float> Room::hear(float sample) {
    constexpr float scattered = 0.6f, softness = 0.35f, rumble = 0.03f;
    low_ += rumble * (sample - low_);  // deep tones would only boom
    sample -= low_;
    for (Way& way : first_) {
        float& air = way.air[way.place];
        const float out = air - scattered * sample;
        air = sample + scattered * out;
        sample = out;
        if (++way.place == way.air.size()) way.place = 0;
    }
    std::array<float, std::size(ways)> heard;
    for (std::size_t i = 0; i < heard.size(); ++i) {
        Way& way = ways_[i];
        way.dull += (1 - softness) * (way.air[way.place] - way.dull);
        heard[i] = way.loss * way.dull;
    }
    // Taking this off each way mixes them all without adding or losing energy; only loss and dull
    // make the echo fade.
    const float shared = std::accumulate(heard.begin(), heard.end(), 0.f) * 2 / heard.size();
    std::pair<float, float> out;
    for (std::size_t i = 0; i < heard.size(); ++i) {
        Way& way = ways_[i];
        way.air[way.place] = sample + heard[i] - shared;
        if (++way.place == way.air.size()) way.place = 0;
        (i % 2 ? out.second : out.first) += heard[i] * (i % 4 < 2 ? 0.5f : -0.5f);
    }
    return out;
}
