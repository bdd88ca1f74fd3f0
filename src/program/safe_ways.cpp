/*
 * Searches the maze by letting a set of spots grow. The constructor notes walls, spikes, launchers
 * and flying arrows as they are now, and look_further() runs these notes on by a step, without
 * touching the game's own traps. It then spreads the last set to the neighbouring spots and
 * strikes out those where he'd be hurt or stuck. All sets stay in reached_, so that way_to() can
 * trace a way back from the goal.
 */
#include "program/safe_ways.h"

#include <numbers>

#include "labyrinth/character_movement.h"
#include "labyrinth/tile_map_grid.h"

constexpr int spots_a_tile = 4;
constexpr Vec2 care{0.05f, 0.05f};  // how far a player keeps away from traps

// So far from its middle, across and up.
static Vec2 reach_of(const Node& node) {
    // Takes the greatest x and y of the corners, which lie in the polygon as pairs, so it measures
    // to the right and up.
    const Shape& shape = *node.get<Shape>();
    Vec2 far{shape.circle, shape.circle};
    for (std::size_t i = 0; i + 1 < shape.polygon.size(); i += 2)
        far = {std::max(far.x, shape.polygon[i]), std::max(far.y, shape.polygon[i + 1])};
    return far * node.scale.x;
}

SafeWays::SafeWays(float frame_length)
    : ground_(*TileMapGrid::TMG->Scene_Lab->ground),
      walls_(*TileMapGrid::TMG->grid_wall->tiles),
      frame_length_(frame_length) {
    const TileMapGrid& run = *TileMapGrid::TMG;
    const Node& hero = *CharacterMovement::CharMov->node();
    hero_ = reach_of(hero);
    // Obstacles are widened by the hero's own reach, so that testing the one spot under his middle
    // is enough.
    const float beside_wall = 0.5f + tiles_across(hero_), beside_spikes = tiles_across(hero_ + care);
    for (int x = 0; x < side / spots_a_tile; ++x)
        for (int y = 0; y < side / spots_a_tile; ++y)
            if (walls_.at({x, y})) add_tiles(blocked_, {float(x) + 0.5f, float(y) + 0.5f}, beside_wall);
    for (auto& trap : run.All_Spikes) {
        const float half = reach_of(*trap->node()).x / ground_.cell.x;
        add_tiles(spikes_, on_tiles(trap->node()->position.flat()), half + beside_spikes);
    }
    if (!run.All_Spikes.empty()) {  // all rise together
        until_change_ = run.All_Spikes[0]->current_time_idle;
        up_ = run.All_Spikes[0]->_activated;
    }
    for (auto& trap : run.All_Arrow) launchers_.push_back({trap.get(), trap->time_attack, trap->change_direction});
    for (const Node* child : run.Scene_Lab->children())
        if (const Arrow* arrow = child->shown() ? child->get<Arrow>() : nullptr)
            shoot(child->position.flat(), arrow->Shaft->rotation.z);
    // The search starts from one set with one spot, so reached_.back() is there from now on and
    // seconds() begins at 0.
    reached_.emplace_back().set(spot_at(hero.position.flat()));
}

// --- Spots ---

// From the lowest corner of the ground.
Vec2 SafeWays::on_tiles(Vec2 place) const {
    // Tiles lie as diamonds on the screen. With cells of 1 by 0.5, the place (1, 1) is at (3, 1)
    // in tiles, spot 4 * 256 + 12 = 1036, and place_of(1036) gives (1, 1) again.
    const float x = place.x / ground_.cell.x, y = place.y / ground_.cell.y;
    return {y + x, y - x};
}

float SafeWays::tiles_across(Vec2 reach) const {
    // The furthest that an ellipse gets along a tile's axis: with cells of 1 by 0.5, a reach of
    // (0.3, 0.2) is hypot(0.3, 0.4) = 0.5 tiles.
    return std::hypot(reach.x / ground_.cell.x, reach.y / ground_.cell.y);
}

std::size_t SafeWays::spot_at(Vec2 place) const {
    // Places beyond the edge count as the nearest spot on it, which keeps the index within the
    // bitset.
    const auto nearest = [](float tiles) { return std::clamp(int(std::lround(tiles * spots_a_tile)), 0, side - 1); };
    const Vec2 tiles = on_tiles(place);
    return std::size_t(nearest(tiles.y) * side + nearest(tiles.x));
}

Vec2 SafeWays::place_of(std::size_t spot) const {
    const float x = float(spot % side) / spots_a_tile, y = float(spot / side) / spots_a_tile;
    return {(x - y) / 2 * ground_.cell.x, (x + y) / 2 * ground_.cell.y};
}

template <class Call>
static void for_each_spot(Vec2 middle, float half, int side, Call call) {
    // Both edges belong to the square: around 2.5 with half 0.6 it takes spots 8 to 12.
    const auto first = [&](float at) { return std::max(int(std::ceil((at - half) * spots_a_tile)), 0); };
    const auto last = [&](float at) { return std::min(int(std::floor((at + half) * spots_a_tile)), side - 1); };
    for (int y = first(middle.y); y <= last(middle.y); ++y)
        for (int x = first(middle.x); x <= last(middle.x); ++x) call(std::size_t(y * side + x));
}

void SafeWays::add_tiles(Spots& spots, Vec2 middle, float half) {
    for_each_spot(middle, half, side, [&](std::size_t spot) { spots.set(spot); });
}

void SafeWays::add_round(Spots& spots, Vec2 middle, Vec2 reach) const {
    reach = reach + hero_ + care;
    for_each_spot(on_tiles(middle), tiles_across(reach), side, [&](std::size_t spot) {
        // The square of spots only narrows the search; this keeps those inside the ellipse,
        // measured on the screen.
        const Vec2 away = place_of(spot) - middle;
        const float x = away.x / reach.x, y = away.y / reach.y;
        if (x * x + y * y < 1) spots.set(spot);
    });
}

// --- Traps ---

void SafeWays::shoot(Vec2 from, float angle) {
    const float turn = angle * std::numbers::pi_v<float> / 180;
    arrows_.push_back({from, {std::cos(turn), std::sin(turn)}});
}

void SafeWays::pass_frame() {
    const auto& spikes = TileMapGrid::TMG->All_Spikes;
    // The time is set anew at a change, not added to, so a phase lasts whole frames, rounded up.
    if ((until_change_ -= frame_length_) <= 0 && !spikes.empty()) {
        up_ = !up_;
        until_change_ = up_ ? spikes[0]->time_idle_on : spikes[0]->time_idle_off;
    }
    for (auto& [place, way] : arrows_) place = place + way * (Arrow::full_speed * frame_length_);
    std::erase_if(arrows_, [this](const Shot& arrow) { return walls_.at(ground_.cell_at(arrow.place)); });
    for (auto& [trap, left, along] : launchers_) {
        // Shoots only below zero, not at it: 0.5 s in frames of 0.25 s takes three frames. New
        // arrows come after the others have moved, so they first fly in the next frame.
        if ((left -= frame_length_) >= 0) continue;
        for (const float angle : Trap_arrow::angles(along)) {
            shoot(trap->node()->position.flat(), angle);
            arrows_.back().place = arrows_.back().place + arrows_.back().way * Arrow::ahead;
        }
        left = trap->default_time_attack;
        along = !along;
    }
}

SafeWays::Spots SafeWays::dangerous() const {
    constexpr float early = 0.15f;  // seconds: he doesn't wait until the last moment
    Spots spots;
    // Without spikes the clock runs on below zero, but then spikes_ is empty and adds nothing.
    if (up_ || until_change_ < early) spots = spikes_;
    // The new set isn't in reached_ yet, so seconds() is still a step behind the arrows and
    // spikes, which have moved on already.
    for (auto& saw : TileMapGrid::TMG->All_Saws)
        add_round(spots, saw->place_in(seconds() + step), reach_of(*saw->node()));
    constexpr Vec2 arrow{0.21f, 0.21f};  // it also hits who walks away from where it begins to fly
    for (auto& [place, way] : arrows_)
        for (const float frames : {0.f, 1.f})  // some begin a frame earlier
            add_round(spots, place + way * (frames * Arrow::full_speed * frame_length_), arrow);
    return spots;
}

// --- Ways ---

// He gets from spot to spot in less than a step.
void SafeWays::look_further() {
    for (long frame = 0; frame < frames_a_step_; ++frame) pass_frame();
    const Spots& now = reached_.back();
    // A shift by 1 goes along a row and one by side to the next row. The set itself stays in, so
    // he may also wait.
    const Spots next = now | now << 1 | now >> 1 | now << side | now >> side;
    reached_.push_back(next & ~blocked_ & ~dangerous());
}

void SafeWays::meet(Vec2 place) {
    constexpr float near = 0.3f;
    Spots around;
    add_round(around, place, {near, near});
    // Drops all spots too far from the place, so every later way passes by it at this step. If
    // none is left, end() becomes true.
    reached_.back() &= around;
}

std::vector<Vec2> SafeWays::way_to(Vec2 place) const {
    std::size_t spot = spot_at(place);
    std::vector<Vec2> way;
    // Needs lead_to(place). Each spot was reached from itself or a neighbour in the set before, so
    // one of the five is found there. The spot itself is tried first, which lets him stand still
    // where he can.
    for (auto spots = reached_.rbegin(); spots != reached_.rend(); ++spots) {
        for (const std::size_t before : {spot, spot - 1, spot + 1, spot - side, spot + side})
            if (spots->test(before)) {
                spot = before;
                break;
            }
        way.push_back(place_of(spot));
    }
    std::ranges::reverse(way);
    return way;
}
