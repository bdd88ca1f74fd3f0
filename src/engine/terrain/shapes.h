// The shapes that terrain is painted in: open land, caves, and traps.
#pragma once

#include "engine/terrain/easel.h"

inline constexpr Colour ink{0.02f, 0.03f, 0.06f, 1};  // where no light falls

struct Terrain {
    void (*paint)(Easel&, const Terrain&) = nullptr;
    Vec2 size{1, 1};                // in widths of a cell
    std::array<Colour, 4> colours;  // nothing is seen of those that aren't given
    int number = 0;                 // behind the picture's name
    Vec2 corner;                    // of its own piece of the grain

    float grain_at(Vec2 p, float scale) const { return grain({p.x * scale + corner.x, p.y * scale + corner.y}); }
    // From 0 to 1, another for each number.
    float chance(int which) const { return grain({corner.x + which * 0.37f, corner.y + which * 0.61f}); }
};

using TerrainShape = void(Easel&, const Terrain&);

// Open land, seen at a slant: a cell is half as high as it is wide.
TerrainShape paint_turf, paint_crust, paint_sea, paint_shallows, paint_shade, paint_fog;
TerrainShape paint_wall;
TerrainShape paint_tuft, paint_flowers, paint_stones, paint_mushrooms, paint_log, paint_crystals, paint_bones,
    paint_embers, paint_flame;
TerrainShape paint_pine, paint_leafy_tree, paint_dead_tree;
TerrainShape paint_spike_holes, paint_spikes, paint_saw, paint_saw_slit, paint_launcher, paint_arrow;

TerrainShape paint_land, paint_road;  // a whole country, and a road through one, seen from afar

// Caves, seen from above.
TerrainShape paint_rock, paint_cave_floor, paint_cave_wall, paint_edge, paint_entrance;
TerrainShape paint_lamp, paint_cable, paint_dashes, paint_gem;
