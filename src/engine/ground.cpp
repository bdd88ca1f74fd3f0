/*
 * Turns cells into points and back, and keeps one layer's tiles with a numbered log of the cells
 * that changed. Setting and clearing write to the log through note(). A reader keeps his own
 * number and hands it to changes_since(), which moves it on and returns what is new to him, or
 * nothing if the log no longer reaches back that far.
 */
#include "engine/ground.h"

#include "engine/clock.h"

// An isometric cell has its lowest corner where a square one has its lower left.
Vec2 Ground::middle(Cell at) const {
    if (!isometric) return {(at.x + 0.5f) * cell.x, (at.y + 0.5f) * cell.y};
    return {(at.x - at.y) * cell.x / 2, (at.x + at.y + 1) * cell.y / 2};
}

Cell Ground::cell_at(Vec2 place) const {
    const float x = place.x / cell.x, y = place.y / cell.y;
    const auto whole = [](float part) { return int(std::floor(part)); };
    // Undoes middle(): with cells of 1 by 0.5, isometric {0, 2} has its middle at {-1, 0.75}. Here
    // that gives x = -1 and y = 1.5, so floor(0.5) = 0 and floor(2.5) = 2.
    return isometric ? Cell{whole(y + x), whole(y - x)} : Cell{whole(x), whole(y)};
}

void Tiles::set(Cell at, const Tile& tile) {
    if (!tile.picture) return clear(at);
    Tile& there = tiles_[at];
    if (there == tile) return;
    there = tile;
    note(at);
}

void Tiles::clear(Cell at) {
    if (tiles_.erase(at)) note(at);
}

void Tiles::clear() {
    for (auto& [at, _] : std::exchange(tiles_, {})) note(at);
}

const Tile* Tiles::at(Cell cell) const {
    const auto found = tiles_.find(cell);
    return found == tiles_.end() ? nullptr : &found->second;
}

void Tiles::note(Cell changed) {
    constexpr std::size_t most = 20'000;
    if (changes_.size() == most) {
        // Numbers go on when the log is emptied: after the first 20000 changes the next one is
        // number 20001.
        first_change_ += long(most);
        changes_.clear();
    }
    changes_.push_back({changed, game_clock.now});
}

std::optional<std::span<const Tiles::Change>> Tiles::changes_since(long& asked) const {
    // A new reader asks with 0. As numbers start at 1, from is -1 and he is told to look at
    // everything. The span points into changes_, so it must be used before the next set or clear.
    const long from = std::exchange(asked, first_change_ + long(changes_.size())) - first_change_;
    if (from < 0) return {};
    return std::span(changes_).subspan(from);
}
