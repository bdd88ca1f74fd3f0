// Where the hero can get to in the labyrinth's maze, unhurt, while its traps keep to their rhythm. Looks ahead in short
// steps of time, at spots a quarter of a tile apart.
#pragma once

#include <bitset>

#include "engine/ground.h"
#include "labyrinth/traps.h"

class SafeWays {
public:
    static constexpr float step = 0.05f;  // seconds

    // From where he stands now. Traps count in frames, which all last as long: one or several fill a step.
    explicit SafeWays(float frame_length);

    void look_further();  // by a step
    float seconds() const { return float(reached_.size() - 1) * step; }

    bool lead_to(Vec2 place) const { return reached_.back()[spot_at(place)]; }
    bool end() const { return reached_.back().none(); }
    void meet(Vec2 place);                       // whoever waits there: from him he goes on
    std::vector<Vec2> way_to(Vec2 place) const;  // where he is after each step

private:
    static constexpr int side = 256;  // spots: room for the walls of 12 x 12 cells
    using Spots = std::bitset<std::size_t(side) * side>;
    struct Shot {
        Vec2 place, way;
    };
    struct Launcher {
        const Trap_arrow* trap;
        float left;  // seconds to the next shot
        bool along;
    };

    Vec2 on_tiles(Vec2 place) const;
    std::size_t spot_at(Vec2 place) const;
    Vec2 place_of(std::size_t spot) const;
    float tiles_across(Vec2 reach) const;  // of what is round on the screen
    static void add_tiles(Spots& spots, Vec2 middle, float half);
    void add_round(Spots& spots, Vec2 middle, Vec2 reach) const;  // where he'd touch it

    void shoot(Vec2 from, float angle);
    void pass_frame();
    Spots dangerous() const;

    const Ground& ground_;
    const Tiles& walls_;
    const float frame_length_;
    const long frames_a_step_ = std::max(std::lround(step / frame_length_), 1l);
    Vec2 hero_;  // reaches so far
    Spots blocked_, spikes_;
    float until_change_ = 0;  // seconds that the spikes stay up or down
    bool up_ = false;
    std::vector<Launcher> launchers_;
    std::vector<Shot> arrows_;
    std::vector<Spots> reached_;  // after each step
};
