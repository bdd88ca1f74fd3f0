// Ground made of tiles: a map of cells, square or isometric, that are set, tinted and cleared one by one.
//
//   <ground name="Maze" cell="1 0.5" isometric="yes" picture="Sea_grass">
//       <floor name="Floor"/>    lies flat
//       <walls name="Walls"/>    stand, and cover what is behind them
//       <fog name="Fog"/>        lies over everything
//       <node name="Hero"/>      and whatever else is in it stands on it, with its feet at its position
//   </ground>
//
//   Floor->tiles->set({3, -1}, {Picture("Floor_grass_2")});
//   Hero->position = Maze->ground->middle({0, 2});
//   Fog->tiles->clear(Maze->ground->cell_at(Hero->position.flat()));
//
// It is drawn as a few large pictures, and only what changed is painted anew: a still one costs nothing.
#pragma once

#include <optional>
#include <span>
#include <unordered_map>
#include <vector>

#include "engine/geometry.h"
#include "engine/picture.h"

struct Cell {
    int x = 0, y = 0;  // y goes up; of an isometric ground x goes up to the right and y up to the left
    friend bool operator==(const Cell&, const Cell&) = default;
};

template <>
struct std::hash<Cell> {
    std::size_t operator()(const Cell& at) const { return std::size_t(at.x) * 0x9E3779B1u ^ std::size_t(at.y); }
};

struct Ground {
    Vec2 cell{1, 1};  // its width and height in the node's own points
    bool isometric = false;

    Vec2 middle(Cell at) const;
    Cell cell_at(Vec2 place) const;
};

struct Tile {
    Picture picture;
    Colour colour{};  // tints the picture
    Vec2 moved{};     // from the cell's middle, in the ground's points
    float turn = 0;   // degrees
    Vec2 scale{1, 1};
    friend bool operator==(const Tile&, const Tile&) = default;
};

// One layer. To set what is there already, or to clear what is empty, costs nothing.
class Tiles {
public:
    enum Kind { lie, stand, cover } kind = lie;

    void set(Cell at, const Tile& tile);
    void clear(Cell at);
    void clear();

    const Tile* at(Cell cell) const;  // none where nothing lies

    // For who paints them: what changed since his last question. None: too much to tell.
    struct Change {
        Cell at;
        double when;  // by the game's clock
    };
    std::optional<std::span<const Change>> changes_since(long& asked) const;

private:
    void note(Cell changed);

    std::unordered_map<Cell, Tile> tiles_;
    std::vector<Change> changes_;
    long first_change_ = 1;  // its number
};

// How large a tile's picture is, in widths of a cell. It may reach 1.8 of them from its cell's middle.
Vec2 tile_size(Picture picture);
