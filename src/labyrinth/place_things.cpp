// What stands in the maze. No draw for a free cell goes on for ever: a maze without room gets fewer things.
#include "engine/random.h"
#include "engine/scene_files.h"
#include "labyrinth/enemy.h"
#include "labyrinth/level_builder.h"
#include "labyrinth/traps.h"

Vec2 LevelBuilder::place_in(Cell cell, Vec2 moved) const {
    return Vec2{float(cell.x - cell.y) * 2.5f, float(cell.x + cell.y) * 1.25f + 2} + moved;
}

// Fills occupied_, which the draws for traps and trees consult, so it has to run before
// place_traps() and plant_trees().
void LevelBuilder::place_enemies() {
    // Both loops stop before the last column and row, which are no real cells.
    for (int x = 0; x < maze_.width - 1; ++x)
        for (int y = 0; y < maze_.height - 1; ++y) {
            const Cell cell{x, y};
            const bool is_boss = cell == maze_.finish;
            // The boss gets the finish even if that is no dead end. Everybody else waits in dead
            // ends, and the cell 0 0 stays free.
            if (!is_boss && (cell == Cell{} || !maze_.is_dead_end(cell))) continue;
            occupied_.insert(cell);
            Node& made = add("Maze_enemy", place_in(cell));
            if (is_boss) made.name = "Boss";
            Enemy& enemy = *made.get_in_children<Enemy>();
            enemy.is_boss = is_boss;
            enemy.Boss_light->show(is_boss);
            run_.All_Enemy.push_back(&enemy);
        }
}

template <class Fits>
std::optional<Cell> LevelBuilder::find_cell(int lowest, Fits fits) const {
    // Draws at random until a cell fits, and gives none after 1000 misses or at once when the maze
    // is empty. The upper bound of random_int is left out of the draw, so the closing column and
    // row never come up.
    constexpr int most_draws = 1000;
    for (int draw = 0; draw < most_draws && !maze_.cells.empty(); ++draw)
        if (const Cell at{random_int(lowest, maze_.width - 1), random_int(lowest, maze_.height - 1)}; fits(at))
            return at;
    return {};
}

// The order counts: saws need two joined cells and go first, launchers then keep off the saws, and
// spikes keep off both. A thing that finds no cell is left out, and the loop goes on to the next.
void LevelBuilder::place_traps() {
    // Drawing from 1 keeps saws, like the launchers below, out of the whole first column and row.
    for (int i = 0; i < run_.saw_count; ++i)
        if (const auto at = find_cell(1, [&](Cell at) { return has_room_for_saw(at); })) add_saw(*at);
    for (int i = 0; i < run_.arrow_count; ++i) {
        const auto is_free = [&](Cell at) {
            return !occupied_.contains(at) && !launchers_.contains(at) && !saws_.contains(at);
        };
        if (const auto at = find_cell(1, is_free)) add_launcher(*at);
    }
    for (int i = 0; i < run_.spikes_count; ++i) {
        // Spikes are drawn from 0, so the cell 0 0 has to be refused by name.
        const auto is_free = [&](Cell at) {
            return at != Cell{} && !occupied_.contains(at) && !spikes_.contains(at) && !saws_.contains(at) &&
                   !launchers_.contains(at) && leaves_rest_between_spikes(at);
        };
        if (const auto at = find_cell(0, is_free)) add_spikes(*at);
    }
}

// --- Saws: each runs through two cells ---

bool LevelBuilder::has_room_for_saw(Cell at) const {
    // A saw needs a way out of its cell to the right or upwards, since add_saw() stretches it into
    // that neighbour.
    const Cell right{at.x + 1, at.y}, above{at.x, at.y + 1};
    const bool closed_right = maze_.right(at), closed_above = maze_.top(at);
    if ((closed_right && closed_above) || saws_.contains(at) || occupied_.contains(at)) return false;
    // A saw in the cell to the right is borne only behind a wall, and only if this cell is open on
    // its left. The next line asks the same of the cell above and the bottom wall. Together they
    // also keep the second cell of a new saw clear of older ones.
    if (saws_.contains(right) && (maze_.left(at) || !closed_right)) return false;
    if (saws_.contains(above) && (maze_.bottom(at) || !closed_above)) return false;
    // Enemies matter only in neighbours that one can walk into; behind a wall they don't hinder
    // the saw.
    return (closed_right || !occupied_.contains(right)) && (closed_above || !occupied_.contains(above));
}

// Counts on has_room_for_saw() having agreed: when the right is closed, the way up is taken to be
// open without another look.
void LevelBuilder::add_saw(Cell at) {
    const bool goes_right = !maze_.right(at);
    const Cell next = goes_right ? Cell{at.x + 1, at.y} : Cell{at.x, at.y + 1};
    // Both cells are noted, so that neither a launcher nor spikes land on any part of the saw's
    // way.
    saws_.insert({at, next});

    // Its slit gives way to the walls beside it.
    const auto is_walled = [&](Cell cell) { return goes_right ? maze_.bottom(cell) : maze_.left(cell); };
    // The walls along the way are bottom and top for a saw that goes right, left and right for one
    // that goes up.
    const auto is_walled_beyond = [&](Cell cell) { return goes_right ? maze_.top(cell) : maze_.right(cell); };
    // Walls on both sides of either cell make the saw short, with a half way of 1 in place of 1.5.
    const bool next_is_passage = is_walled(next) && is_walled_beyond(next);
    const bool is_short = next_is_passage || (is_walled(at) && is_walled_beyond(at));
    const bool is_open = !is_walled(at) && !is_walled(next);
    // How far the middle lies from the first cell towards the second. A long saw from cell 1 1 to
    // 2 1 with a wall below just one of them starts from 0, 4.5 and gets its middle at 1.2712,
    // 5.064885.
    const Vec2 moved = is_short  ? Vec2{0.926753f, 0.73388f}
                       : is_open ? Vec2{1.585753f, 0.4189f}
                                 : Vec2{1.2712f, 0.564885f};
    // Going up mirrors x only, as both ways climb on the screen. A short saw that goes up swings
    // by -1, 0.5 to each side of its middle.
    const float side = goes_right ? 1 : -1, half = is_short ? 1 : 1.5f;

    Saw& saw = *add("Maze_saw", {}).get<Saw>();
    saw.middle = place_in(at, {moved.x * side, moved.y});
    saw.way = {half * side, half / 2};
    // Slightly different speeds keep the saws from swinging in step.
    saw.speed = random_float(0.9f, 1.1f);
    saw.node()->position = saw.middle;
    run_.All_Saws.push_back(&saw);

    constexpr float slope = 26.565f, whole_slit = 4;  // degrees, widths of a tile
    // The slit is drawn in the ground tile under the saw's middle, then moved from that tile's
    // middle to the saw's own. Its width follows the way: 0.575 of the whole slit for a short saw,
    // 0.8625 for a long one.
    const Cell tile = ground_.cell_at(saw.middle);
    run_.Slits->tiles->set(tile, {.picture = Picture("Saw_slit"),
                                  .moved = saw.middle - ground_.middle(tile),
                                  .turn = slope * side,
                                  .scale = {2.3f * half / whole_slit, 1}});
}

// --- Launchers and spikes ---

void LevelBuilder::add_launcher(Cell at) {
    launchers_.insert(at);
    Trap_arrow& launcher = *add("Maze_launcher", place_in(at, {0, 0.93f - random_float(0.3f, 1)})).get<Trap_arrow>();
    // Each launcher gets its own pause, which Trap_arrow::first_step() takes as its first
    // countdown, so that they don't all shoot at once.
    launcher.default_time_attack = random_float(2.5f, 3.5f);
    run_.All_Arrow.push_back(&launcher);
}

namespace {

// The first three leave the rim whole or drop two opposite sides of it; the last three leave one
// piece to be settled by the walls of neighbouring cells.
enum Rim { whole, without_sides, without_ends, far_left, far_right, near_right };

// How a cell's spikes lie between its walls, and what of their rim may be in the way of the next cells' walls.
struct SpikePlace {
    // Added to the cell's middle, to shift the spikes away from its walls.
    Vec2 moved;
    Rim rim = whole;
    // False for a cell with a bottom wall alone, which gets no spikes.
    bool fits = true;
};

// Left 1, right 2, bottom 4, top 8.
constexpr std::array<SpikePlace, 16> spike_places = {{
    {{-0.3f, -0.1f}, far_left},
    {{0, 0}, far_right},
    {{-0.3f, -0.1f}, far_left},
    {{-0.25f, 0}, without_sides},
    {{}, whole, false},
    {{0, 0.05f}, far_right},
    {{-0.43f, -0.1f}, far_left},
    {{-0.25f, 0}, without_sides},
    {{0.3f, -0.1f}, near_right},
    {{0.43f, -0.1f}, near_right},
    {{0, -0.25f}, whole},
    {{-0.25f, 0}, without_sides},
    {{0, -0.1f}, without_ends},
    {{0, -0.1f}, without_ends},
    {{0, -0.1f}, without_ends},
    {{-0.25f, 0}, without_sides},
}};

// Looks at cells one further right and up. For a cell in the last real column or row these are the
// closing ones, which is why they must be there: at() checks no bounds.
void fit_rim(Trap_root& trap, Rim rim, const MazeLayout& maze, Cell cell) {
    const Cell right{cell.x + 1, cell.y}, above{cell.x, cell.y + 1}, beyond{cell.x + 1, cell.y + 1};
    const auto hide = [](const Nodes& pieces) {
        for (auto& piece : pieces) piece->hide();
    };
    switch (rim) {
        case whole:
            break;
        case without_sides:
            return hide(trap.left_spikes), hide(trap.right_spikes);
        case without_ends:
            return hide(trap.bottom_spikes), hide(trap.upper_spikes);
        case far_left:
            return trap.left_spikes[3]->show(!maze.left(above));
        case far_right:
            return trap.right_spikes[0]->show(!maze.bottom(beyond) && !maze.left(beyond));
        case near_right:
            return trap.right_spikes[7]->show(!maze.bottom(right));
    }
}

}  // namespace

// Counts only neighbours that one can walk to from here. A cell outside the maze does no harm, as
// it is merely sought in spikes_ and never read from the maze.
std::vector<Cell> LevelBuilder::spiked_beside(Cell at) const {
    std::vector<Cell> found;
    const auto look = [&](Cell next, bool wall) {
        if (!wall && spikes_.contains(next)) found.push_back(next);
    };
    look({at.x - 1, at.y}, maze_.left(at)), look({at.x + 1, at.y}, maze_.right(at));
    look({at.x, at.y - 1}, maze_.bottom(at)), look({at.x, at.y + 1}, maze_.top(at));
    return found;
}

// Before they rise again one gets over two such cells, but not over three.
bool LevelBuilder::leaves_rest_between_spikes(Cell at) const {
    // With A and B spiked in a row, C beside B is refused because B already has A; a cell between
    // two spiked ones is refused for having two. The cell asked about must not be in spikes_ yet,
    // or its neighbour would find it there.
    const std::vector<Cell> beside = spiked_beside(at);
    return beside.empty() || (beside.size() == 1 && spiked_beside(beside[0]).empty());
}

void LevelBuilder::add_spikes(Cell at) {
    // Noted before the walls are looked at, so a cell where spikes don't fit isn't drawn again.
    spikes_.insert(at);
    // Each set of walls has its own number, which is the place in spike_places. A passage with
    // walls left and right gives 1 + 2 = 3: moved by -0.25, rim without its sides.
    const int walls = maze_.left(at) + 2 * maze_.right(at) + 4 * maze_.bottom(at) + 8 * maze_.top(at);
    const auto& [moved, rim, fits] = spike_places[std::size_t(walls)];
    if (!fits) return;
    const Vec2 middle = place_in(at, moved);
    // What lies flat on the ground has its feet at its far end: everybody walks over it.
    fit_rim(*add("Maze_spike_plate", middle + Vec2{0, 1.3f}).get<Trap_root>(), rim, maze_, at);
    // Four sets of spikes form a diamond twice as wide as it is high, like the cell itself.
    for (const Vec2 plate : {Vec2{0, 0.5f}, {-1, 0}, {1, 0}, {0, -0.5f}})
        run_.All_Spikes.push_back(add("Maze_spikes", middle + plate).get<Traps>());
}

// Trees may share a cell with saws or spikes, which aren't asked about here, but not with an
// enemy, a launcher or another tree.
void LevelBuilder::plant_trees() {
    static constexpr std::array<Vec2, 5> beside_the_way{
        {{-1.45f, 0}, {1.45f, 0}, {0, 0.72f}, {-0.9f, 0.4f}, {0.9f, 0.4f}}};
    for (int i = 0; i < run_.tree_count; ++i) {
        const Vec2 moved = beside_the_way[std::size_t(random_int(0, int(beside_the_way.size())))];
        const auto is_free = [&](Cell at) {
            return at != Cell{} && !trees_.contains(at) && !occupied_.contains(at) && !launchers_.contains(at);
        };
        const auto at = find_cell(0, is_free);
        // A thousand draws have failed, so the trees still to come are given up too.
        if (!at) return;
        trees_.insert(*at);
        const Picture tree = any("Tree_", 1, 3);
        // The cell stays taken although no tree stands there.
        if (!tree) continue;
        constexpr float points = 48;  // a tile's width
        Node& image = *add("Maze_tree", place_in(*at, moved)).child(0);
        image.picture = tree;
        image.resize(tile_size(tree) * points);
        // Raised by half its height, so that the foot of the picture and not its middle stands on
        // the spot.
        image.position.y = image.size().y / 2;
    }
}
