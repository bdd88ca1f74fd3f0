// Animation clips are rows of a table: how long they take, where they lead and what they call on the way. They run
// the same with nothing drawn. A clip needs no mention in the code that plays it to be missing: it is skipped then.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/geometry.h"

struct Clip {
    struct Event {
        double at = 0;
        std::string operation, argument;  // of the nearest component that has it, from the node upwards
    };
    double length = 0;
    bool loop = false;  // goes on when its node was hidden and is shown again
    // Values at even times, from the start to the end. One alone is where the clip leads from what it finds.
    using Way = std::vector<float>;
    Way opacity, scale, x, y, turn;
    Way width;                  // the scale sideways: at 0 a card stands on edge
    std::optional<bool> shown;  // at its end
    std::vector<Event> events;  // by time; one with "times" and "every" counts its calls from 1
};

std::map<std::string, Clip>& clips();
// Adds the clips of a JSON file, by their names; several can share a row. A mistake in it throws with its place.
void read_clips(const std::string& file);
