#include "program/explorer.h"

#include <queue>

#include "engine/clock.h"
#include "engine/touch.h"
#include "engine/view.h"
#include "labyrinth/character_movement.h"
#include "labyrinth/tile_map_grid.h"
#include "labyrinth/traps.h"

// Past a corner, too: what is two tiles on the ground is less than one on the screen.
constexpr std::array<Cell, 8> ways{{{1, 0}, {0, 1}, {-1, 0}, {0, -1}, {1, 1}, {-1, -1}, {1, -1}, {-1, 1}}};

static Node& hero_node() { return *CharacterMovement::CharMov->node(); }

// Tiles to the right and up, from the lowest corner of the ground.
static Vec2 on_tiles(Vec2 place, const Ground& ground) {
    const float x = place.x / ground.cell.x, y = place.y / ground.cell.y;
    return {y + x, y - x};
}

// Seconds that he takes to the next tile.
static float time_for(Cell way) {
    constexpr float a_bit_more = 1.07f;
    return std::hypot(float(way.x - way.y) / 2, float(way.x + way.y) / 4) /
           CharacterMovement::CharMov->default_movementSpeed * a_bit_more;
}

static Cell beside(Cell tile, Cell way) { return {tile.x + way.x, tile.y + way.y}; }

Explorer::Explorer(Node& goal) : goal_(&goal), ground_(*TileMapGrid::TMG->Scene_Lab->ground) { measure(); }

static Vec2 middle_of(Cell tile) { return {float(tile.x) + 0.5f, float(tile.y) + 0.5f}; }

static bool hits(Vec2 saw, Cell tile) {
    constexpr float reach = 1.3f;  // tiles, with the hero's own size
    const Vec2 away = saw - middle_of(tile);
    return std::hypot(away.x, away.y) < reach;
}

bool Explorer::near_saw(Cell tile) const {
    for (auto& saw : TileMapGrid::TMG->All_Saws)
        for (float share = -1; share <= 1; share += 0.25f)
            if (hits(on_tiles(saw->middle + saw->way * share, ground_), tile)) return true;
    return false;
}

void Explorer::measure() {
    constexpr float detour = 30;  // times as long as the way through a saw's slit
    const Tiles& walls = *TileMapGrid::TMG->grid_wall->tiles;
    const Tiles& floor = *TileMapGrid::TMG->grid->tiles;
    const auto is_free = [&](Cell tile) { return floor.at(tile) && !walls.at(tile); };
    using Place = std::pair<float, std::pair<int, int>>;
    std::priority_queue<Place, std::vector<Place>, std::greater<>> next;
    const Cell end = ground_.cell_at(goal_->position.flat());
    next.push({0, {end.x, end.y}});
    while (!next.empty()) {
        const auto [left, place] = next.top();
        next.pop();
        const Cell tile{place.first, place.second};
        if (!left_.try_emplace(tile, left).second) continue;
        for (const Cell way : ways) {
            const Cell on = beside(tile, way);
            if (left_.contains(on) || !is_free(on) || !is_free({on.x, tile.y}) || !is_free({tile.x, on.y})) continue;
            next.push({left + time_for(way) * (near_saw(on) ? detour : 1), {on.x, on.y}});
        }
    }
}

bool Explorer::can_walk() { return CharacterMovement::CharMov->movementSpeed > 0; }

bool Explorer::arrived() const {
    if (!goal_ || !can_walk()) return true;
    const Vec2 way = goal_->position.flat() - hero_node().position.flat();
    return std::hypot(way.x, way.y) < 0.2f;
}

Cell Explorer::next_after(Cell tile) const {
    Cell best = tile;
    float least = INFINITY;
    for (const Cell way : ways) {
        const auto found = left_.find(beside(tile, way));
        if (found == left_.end() || !left_.contains({found->first.x, tile.y}) ||
            !left_.contains({tile.x, found->first.y}))
            continue;
        if (const float left = found->second + time_for(way); left < least) best = found->first, least = left;
    }
    return best;
}

bool Explorer::on_spikes(Cell tile) const {
    constexpr float reach = 1.5f;  // tiles, with the hero's own size
    return std::ranges::any_of(TileMapGrid::TMG->All_Spikes, [&](auto& trap) {
        const Vec2 away = on_tiles(trap->node()->position.flat(), ground_) - middle_of(tile);
        return std::abs(away.x) < reach && std::abs(away.y) < reach;
    });
}

// He waits until he can get over all that is dangerous ahead.
template <class IsDangerous, class Call>
void Explorer::look_ahead(Cell here, IsDangerous is_dangerous, Call call) const {
    constexpr int farthest = 30;  // tiles
    float seconds = 0;
    for (int i = 0; i < farthest; ++i) {
        const Cell next = next_after(here);
        seconds += time_for({next.x - here.x, next.y - here.y});
        here = next;
        call(here, seconds);
        if (!is_dangerous(here)) return;
    }
}

bool Explorer::spikes_rise(Cell here) const {
    const auto& spikes = TileMapGrid::TMG->All_Spikes;
    if (spikes.empty() || !on_spikes(next_after(here))) return false;
    float needed = 0;
    look_ahead(
        here, [this](Cell tile) { return on_spikes(tile); }, [&](Cell, float seconds) { needed = seconds; });
    const Traps& trap = *spikes.front();  // all rise together
    return trap._activated || trap.current_time_idle < std::min(needed, trap.time_idle_off - 0.1f);
}

bool Explorer::saw_comes(Cell here) const {
    constexpr float early = 0.2f, late = 0.2f, step = 0.1f;  // seconds
    const auto is_near = [this](Cell tile) { return near_saw(tile); };
    if (is_near(here) || !is_near(next_after(here))) return false;
    bool comes = false;
    look_ahead(here, is_near, [&](Cell tile, float seconds) {
        for (auto& saw : TileMapGrid::TMG->All_Saws)
            for (float time = seconds - early; time <= seconds + late; time += step)
                comes = comes || hits(on_tiles(saw->place_in(time), ground_), tile);
    });
    return comes;
}

void Explorer::push_stick() {
    const Node& stick = *CharacterMovement::CharMov->joystick->node();
    const View view = view_of(stick);
    const Vec2 place = hero_node().position.flat();
    const Cell here = ground_.cell_at(place);
    const bool is_there = here == ground_.cell_at(goal_->position.flat());
    constexpr float patience = 8;  // seconds: then he takes the blow
    if (!(here == std::exchange(last_, here))) waited_ = 0;
    const bool waits = !on_spikes(here) && waited_ < patience && (spikes_rise(here) || saw_comes(here));
    if (waits) waited_ += game_clock.delta;
    const Vec2 next = is_there ? goal_->position.flat() : ground_.middle(waits ? here : next_after(here));
    const Vec2 way = next - place;
    const float length = std::hypot(way.x, way.y), reach = stick.size().x / 2, near = 0.3f;
    if (!std::exchange(holds_, true)) fingers.press(0, view.middle);
    fingers.move(0, view.out(way * (reach / std::max(length, near))));
}

void Explorer::let_go() {
    if (std::exchange(holds_, false)) fingers.release(0);
}
