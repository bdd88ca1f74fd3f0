// The whole game as a new player has it who reads that language, with the practice server in the same process.
#pragma once

#include "engine/random.h"
#include "engine/screen.h"
#include "practice_answers.h"
#include "program/driven_play.h"
#include "program/game_files.h"

struct NewGame {
    const TemporaryFolder data;
    PracticeAnswers server;
    Screen screen{false};

    explicit NewGame(const std::string& language) {
        seed_random(1);
        new_device().reply = [this](auto& url, auto& form) { return server.answer(url, form); };
        platform.data = data.path;
        platform.settings.set("Language", language);
        platform.settings.set("Language_Selected", true);
        read_game_files();
        load_scene("Login");
        advance(0);
    }
    void play(const char* file) { ::play(read_script(game_folder() / "tests/plays" / file), screen); }
};
