// Between the engine's own source files: the turns of a frame.
#pragma once

#include <exception>
#include <string>

#include "engine/clips.h"
#include "engine/log.h"
#include "engine/node.h"

void report_failure(std::exception_ptr failure, const std::string& where);

// A handler that fails is reported and ends; the game goes on.
template <class Call>
void guarded(const std::string& where, Call&& call) {
    try {
        call();
    } catch (...) { report_failure(std::current_exception(), where); }
}

struct Steps {
    static void first();
    static void each();
    static void late();
    static void list(Component& component);
};

struct Layouts {
    static void need(Node& node);
    static void lay_out(Node& node);
    static void stretch(Node& child, Vec2 room);
    static void run();
    static void watch_scroll(Node& node);
    static void move_scrolls();
};

struct ClipPlay {
    const Clip* clip;
    float opacity, scale, x, y, turn;  // where it began
    double time = 0;
    std::size_t next_event = 0;
};

struct Clips {
    static void run();
    static void drop_hidden();
};

struct MapCameras {
    static void move_maps();
};

// Sounds and animators only count their plays and don't know their nodes. Nearly all lie in what is shown, so that the
// hidden nodes, which are many, are searched only for what is missing there. `begin` tells whether a play was found.
void find_played(long& known, long plays, const std::function<bool(Node&)>& begin);

void run_delayed_calls();
void destroy_at_frame_end(Node& node);
void run_destroying();
void run_scene_changes();
