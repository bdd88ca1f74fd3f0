/*
 * Checks the table of terrain pictures and the painting that depends on it. The game's own table
 * is read and each picture it names is painted, broken tables have to fail with the name of the
 * entry, and the height of roads is sampled for sharp bends.
 */
#include "engine/terrain/terrain.h"

#include <gmock/gmock.h>

#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/ground.h"
#include "engine/json.h"
#include "engine/pixels.h"
#include "engine/temporary_folder.h"
#include "engine/type.h"

namespace {

TEST(Terrain, EveryPictureShowsSomething) {
    const std::string file = game_folder() / "data/terrain.json";
    read_terrain(file);
    const nlohmann::json table = read_json(file);
    for (auto& [names, _] : table.items())
        for (std::string name : types::words(names)) {
            // The star can't be painted itself, so the name with 1 in its place is tried.
            if (name.ends_with('*')) name.back() = '1';
            const Surface painted = paint_terrain(name, tile_size(Picture(name)) * 20, 1);
            EXPECT_TRUE(cut_to_ink(painted ? Surface(SDL_DuplicateSurface(painted.get())) : nullptr)) << name;
        }
}

TEST(Terrain, AMistakeIsToldWithItsName) {
    TemporaryFolder folder;
    const std::string file = folder / "terrain.json";
    for (const char* look : {"\"lawn 1 1 #fff\"", "\"turf 1\"", "\"turf 1 wide #fff\"", "\"turf 1 0 #fff\"",
                             "\"turf 1 1 green\"", "\"turf 1 1 #fff #fff #fff #fff #fff\"", "7", "\"\""}) {
        // The stream is a temporary and closes at the end of this statement, so the text is
        // complete in the file before it is read.
        std::ofstream(file) << "{\"Floor\": " << look << "}";
        EXPECT_THAT([&] { read_terrain(file); },
                    testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr("Floor: ")))
            << look;
    }
}

TEST(Terrain, ARoadHasNoCorners) {
    constexpr float step = 0.001f;
    for (int number = 1; number <= 20; ++number)
        for (float along = step; along < 1 - step; along += step) {
            // On a straight line the middle equals the mean of its neighbours. At a corner it is
            // off by half the change in slope times the step, so this limit is broken where the
            // slope changes by more than 2. The loop leaves out both ends to keep the neighbours
            // between 0 and 1.
            const float before = road_height(number, along - step), after = road_height(number, along + step);
            EXPECT_NEAR(road_height(number, along), (before + after) / 2, step) << number << " at " << along;
        }
}

}  // namespace
