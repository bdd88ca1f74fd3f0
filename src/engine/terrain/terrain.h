// What grounds, and the things on them, are made of until there is art: turf, snow, rock, walls, trees, traps, lamps.
#pragma once

#include <string>

#include "engine/surface.h"

// By picture names: "Floor_grass_*": "turf 1.6 0.8 #6fb05a #3f7c3a": a shape, its size in widths of a cell and up to
// four colours. Each picture of a row ("_1", "_2") has a grain of its own.
void read_terrain(const std::string& json_file);

bool is_terrain(const std::string& picture_name);
// In that size, in points: one that is longer than others of its height is painted longer.
Surface paint_terrain(const std::string& picture_name, Vec2 size, float detail);

// From -1 to 1: a road winds from its picture's left side to the right one, by its number in another way. It crosses
// both halfway up.
float road_height(int number, float along);
