/*
 * Goes through the game's data in a fixed order, clips first and scene files last. A reader that
 * throws ends the run, and those after it aren't called.
 */
#include "program/game_files.h"

#include "battle/battle_effect.h"
#include "campaign/campaign_enemies.h"
#include "engine/clips.h"
#include "engine/files.h"
#include "engine/scene_files.h"
#include "engine/stand_ins.h"
#include "engine/terrain/terrain.h"
#include "engine/words.h"
#include "heroes/experience_table.h"
#include "heroes/hero_prices.h"
#include "heroes/hero_records.h"
#include "heroes/hero_signs.h"
#include "heroes/leader_values.h"
#include "settings/colorblind.h"

void read_game_files() {
    const std::filesystem::path data = game_folder() / "data";
    for (auto& [_, file] : files_by_name(data / "clips", ".json")) read_clips(file);
    read_signs(data / "signs.json");
    read_landscapes(data / "landscapes.json");
    read_terrain(data / "terrain.json");
    // Kept because the loop makes each folder's name the language in turn. Without setting it
    // again, the game would be left in whichever came last.
    const std::string chosen = language();
    for (auto& folder : std::filesystem::directory_iterator(data / "words")) set_language(folder.path().filename());
    set_language(chosen);
    hero_records();
    leader_values();
    experience();
    hero_prices();
    add_hero_signs();
    read_campaign_enemies();
    battle_effect(0);
    read_colour_filters();
    read_scene_files();
}
