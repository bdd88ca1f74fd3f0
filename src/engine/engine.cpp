#include "engine/engine.h"

#include <cstdio>

#include "engine/inner.h"
#include "engine/log.h"
#include "engine/speaker.h"

Clock game_clock;

FrameWork& frame_work() {
    static FrameWork work;
    return work;
}

static void run_all(const std::vector<std::function<void()>>& works) {
    for (auto& work : works) guarded("the frame", work);
}

void advance(float seconds) {
    game_clock.unscaled_delta = seconds;
    game_clock.delta = seconds * game_clock.scale;
    game_clock.now += game_clock.delta;
    game_clock.real += seconds;
    ++game_clock.frame;

    run_all(frame_work().arrivals);
    speaker.step();
    Wait::end(Wait::for_call);
    Steps::first();
    Steps::each();
    Wait::end(Wait::for_frame);
    Wait::end(Wait::for_time);
    run_delayed_calls();
    Clips::run();
    Steps::late();
    Layouts::run();
    Layouts::move_scrolls();
    run_all(frame_work().drawing);
    run_destroying();
    Wait::end(Wait::for_frame_end);
    run_scene_changes();
}

void change_focus(bool has_focus) { Steps::focus(has_focus); }

static std::deque<std::string> reports;

const std::deque<std::string>& latest_reports() { return reports; }

void report(const std::string& what) {
    std::fprintf(stderr, "%s\n", what.c_str());
    reports.push_back(what);
    if (reports.size() > 12) reports.pop_front();
}

void report_failure(std::exception_ptr failure, const std::string& where) {
    try {
        std::rethrow_exception(failure);
    } catch (const MissingComponent& missing) {
        report(where + ": there is no " + missing.what());
    } catch (const std::exception& error) { report(where + ": " + error.what()); }
}
