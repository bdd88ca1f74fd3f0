// Plays the game from a text file, one step a line, as a player would. README.md lists the steps.
#pragma once

#include <filesystem>

#include "engine/node.h"
#include "engine/screen.h"
#include "server/practice_server.h"

struct Script {
    struct Step {
        std::string place, text;  // "start.play:3", "tap Login"
        std::string kind;
        std::vector<std::string> words;
    };

    PracticeOptions server;
    std::string scene;  // to begin with; empty: the game's first
    std::vector<Step> steps;
};

// A mistake throws with file and line.
Script read_script(const std::filesystem::path& file);

// Where a finger reaches an active node. Throws why none can.
Vec2 touchable_spot(const Node& node);

// All that a finger can press now.
struct Touchable {
    Ref<Node> node;
    Vec2 spot;
};
std::vector<Touchable> what_answers();

// In frames of 1/60 s that don't wait for the clock. A step that can't be done throws with its place.
void play(const Script& script, Screen& screen);
