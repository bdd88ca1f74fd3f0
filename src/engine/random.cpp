/*
 * Gives out random numbers, or those that a test has set: a draw takes the next scripted number,
 * else the fixed one, and only then asks the generator.
 */
#include "engine/random.h"

#include <deque>
#include <random>

namespace {

std::mt19937_64 generator{std::random_device{}()};
std::deque<double> scripted;
std::optional<double> fixed;

std::optional<double> next_scripted() {
    if (scripted.empty()) return fixed;
    const double draw = scripted.front();
    scripted.pop_front();
    return draw;
}

}  // namespace

int random_int(int from, int below) {
    // The distribution includes its upper end, and an empty range shrinks to from alone.
    const int last = below > from ? below - 1 : from;
    if (const auto draw = next_scripted()) return static_cast<int>(std::clamp<double>(*draw, from, last));
    return std::uniform_int_distribution(from, last)(generator);
}

float random_float(float from, float to) {
    const auto [low, high] = std::minmax(from, to);
    if (const auto draw = next_scripted()) return std::clamp(static_cast<float>(*draw), low, high);
    // A float holds 24 bits exactly, so the share reaches both 0 and 1.
    constexpr std::uint32_t steps = (1 << 24) - 1;
    return std::lerp(from, to, static_cast<float>(generator() & steps) / steps);
}

void script_random(std::vector<double> draws) { scripted.assign(draws.begin(), draws.end()); }

void fix_random(std::optional<double> draw) { fixed = draw; }

std::size_t scripted_draws_left() { return scripted.size(); }

void seed_random(std::uint64_t seed) { generator.seed(seed); }
