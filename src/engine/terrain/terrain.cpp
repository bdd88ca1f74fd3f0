/*
 * Reads a table of looks from JSON and paints pictures after them. read_terrain fills `terrains`,
 * and is_terrain, tile_size and paint_terrain search it through find_terrain, so the table has to
 * be read first. paint_terrain takes a name for which is_terrain holds, and works on a copy of its
 * entry, in which it sets the width, number and grain of that one picture.
 */
#include "engine/terrain/terrain.h"

#include <nlohmann/json.hpp>

#include "engine/ground.h"
#include "engine/json.h"
#include "engine/terrain/shapes.h"
#include "engine/type.h"

static const std::map<std::string, TerrainShape*> terrain_shapes = {
    {"turf", paint_turf},
    {"crust", paint_crust},
    {"sea", paint_sea},
    {"shallows", paint_shallows},
    {"shade", paint_shade},
    {"fog", paint_fog},
    {"wall", paint_wall},
    {"tuft", paint_tuft},
    {"flowers", paint_flowers},
    {"stones", paint_stones},
    {"mushrooms", paint_mushrooms},
    {"log", paint_log},
    {"crystals", paint_crystals},
    {"bones", paint_bones},
    {"embers", paint_embers},
    {"flame", paint_flame},
    {"pine", paint_pine},
    {"leafy", paint_leafy_tree},
    {"dead", paint_dead_tree},
    {"spike-holes", paint_spike_holes},
    {"spikes", paint_spikes},
    {"saw", paint_saw},
    {"slit", paint_saw_slit},
    {"launcher", paint_launcher},
    {"arrow", paint_arrow},
    {"land", paint_land},
    {"road", paint_road},
    {"rock", paint_rock},
    {"cave-floor", paint_cave_floor},
    {"cave-wall", paint_cave_wall},
    {"edge", paint_edge},
    {"entrance", paint_entrance},
    {"lamp", paint_lamp},
    {"cable", paint_cable},
    {"dashes", paint_dashes},
    {"gem", paint_gem},
};

// Never deleted, so it can still be searched while other statics are destroyed at exit.
static auto& terrains = *new std::map<std::string, Terrain>;

void read_terrain(const std::string& json_file) {
    const nlohmann::json table = read_json(json_file);
    for (auto& [names, look] : table.items()) {
        const auto words = types::words(look.is_string() ? look.get<std::string>() : "");
        Terrain terrain;
        terrain.colours.fill(nothing);
        const auto shape = words.empty() ? terrain_shapes.end() : terrain_shapes.find(words[0]);
        // The words are counted before any is read: three and up to four colours, so `i - 3` below
        // stays within the array.
        bool fits = shape != terrain_shapes.end() && words.size() >= 3 && words.size() <= 3 + terrain.colours.size() &&
                    types::read(words[1], terrain.size.x) && types::read(words[2], terrain.size.y) &&
                    terrain.size.x > 0 && terrain.size.y > 0;
        for (std::size_t i = 3; fits && i < words.size(); ++i) fits = types::read(words[i], terrain.colours[i - 3]);
        if (!fits) throw json_mistake(json_file, names, "needs a shape, its width and height, and up to four colours");
        terrain.paint = shape->second;
        for (auto& name : types::words(names)) terrains[name] = terrain;
    }
}

static const Terrain* find_terrain(const std::string& name) {
    const auto found = terrains.find(name);
    if (found != terrains.end()) return &found->second;
    // "Floor_grass_12" falls back on "Floor_grass_*". A name without "_" falls back on "*" alone.
    const auto family = terrains.find(name.substr(0, name.rfind('_') + 1) + "*");
    return family == terrains.end() ? nullptr : &family->second;
}

bool is_terrain(const std::string& name) { return find_terrain(name); }

Vec2 tile_size(Picture picture) {
    const Terrain* terrain = find_terrain(picture.name());
    return terrain ? terrain->size : Vec2{1, 1};
}

Surface paint_terrain(const std::string& name, Vec2 size, float detail) {
    Terrain terrain = *find_terrain(name);
    Surface painted =
        make_surface(std::max(int(std::ceil(size.x * detail)), 1), std::max(int(std::ceil(size.y * detail)), 1));
    if (!painted) return painted;
    // The height in cells stays and the width follows the asked proportions: 1.6 by 0.8, painted
    // in 200 by 50, becomes 0.8 * 200 / 50 = 3.2 wide.
    terrain.size.x = terrain.size.y * size.x / size.y;
    // "Floor_grass_12" gives 12, and a name that doesn't end in digits gives 0.
    const auto digits = name.find_last_not_of("0123456789") + 1;
    terrain.number = std::atoi(name.c_str() + digits);
    // From 0 to 1, and the same for the same name throughout a run, so a picture painted again
    // keeps its grain.
    const auto chance = float(std::hash<std::string>()(name) & 0xFFFF) / 0xFFFF;
    terrain.corner = {chance, chance * 7.3f};
    Easel easel(*painted, terrain.size);
    terrain.paint(easel, terrain);
    return painted;
}
