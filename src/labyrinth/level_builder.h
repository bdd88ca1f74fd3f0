// Builds what a run's maze is made of: its ground and walls, who waits in it, traps and trees.
#pragma once

#include <unordered_set>

#include "labyrinth/tile_map_grid.h"

class LevelBuilder {
public:
    explicit LevelBuilder(TileMapGrid& run);

    void lay_ground();
    void build_walls();
    void place_enemies();  // in every dead end, and the boss at the finish
    void place_traps();
    void plant_trees();

private:
    using Cells = std::unordered_set<Cell>;

    Picture any(const char* row, int first, int last) const;  // a picture of this weather
    Vec2 place_in(Cell cell, Vec2 moved = {}) const;          // from the middle of its way
    Vec2 corner(int x, int y) const;                          // the lowest one of a tile
    Node& add(const char* piece, Vec2 place);

    void decorate(Cell tile);
    void build_wall(Cell from, Cell to);

    template <class Fits>
    std::optional<Cell> find_cell(int lowest, Fits fits) const;
    bool has_room_for_saw(Cell at) const;
    void add_saw(Cell at);
    void add_launcher(Cell at);
    std::vector<Cell> spiked_beside(Cell at) const;  // where no wall parts them
    bool leaves_rest_between_spikes(Cell at) const;
    void add_spikes(Cell at);

    TileMapGrid& run_;
    const MazeLayout& maze_;
    const Ground& ground_;
    std::string weather_;  // none: the ground stays bare
    Cells occupied_, saws_, launchers_, spikes_, trees_;
};
