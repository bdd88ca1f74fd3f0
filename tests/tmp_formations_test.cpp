/*
 * Builds the main scene from the known bundle, fills the roster with 24 heroes of varied grade,
 * level and power, and plays the script named by the PLAY environment variable on a screen,
 * without any assertions of its own.
 */
#include <gtest/gtest.h>
#include "../../menu/tests/main_scene.h"
#include "program/driven_play.h"
#include "engine/screen.h"
#include "heroes/roster.h"
#include "heroes/formations.h"
#include "known_bundle.h"
#include <fstream>

TEST(TmpFormations, Look) {
    Screen screen(false);
    load_known_bundle();
    MainScene scene;
    auto& menu = *Game_Control::GC;
    menu.BlackPanel->hide();
    LoadData::LD->Logo_back->hide();
    menu.Canvas_Leader->canvas_on = false;
    for (int i = 1; i < 25; ++i) {
        auto hero = add_to_roster({.id = i, .type = i, .grade = i % 22, .level = 3 * i, .gold = i % 4 == 0});
        hero->power = 100 * i;
    }
    play(read_script(getenv("PLAY")), screen);
}
