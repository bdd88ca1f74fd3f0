// The real main scene with a scripted network, as it stands before anything has been loaded.
#pragma once

#include "engine/engine.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "program/game_files.h"
#include "scripted_network.h"

struct MainScene {
    ScriptedNetwork& network = new_device();

    MainScene() {
        read_game_files();
        load_scene("Main");
        advance(0);
        LoadData::LD->stop_tasks();
        network.sent.clear();
        Control_Panel::is_anim = false;  // a panel of the last test may still have been on its way
    }

    void run(float seconds) {
        for (float time = 0; time < seconds; time += 0.05f) advance(0.05f);
    }
};
