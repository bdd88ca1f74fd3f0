/*
 * Runs one frame in a fixed order and keeps the latest reports of what went wrong. Clocks are set
 * first, so all later stages see the same time.
 */
#include "engine/engine.h"

#include <cstdio>

#include "engine/inner.h"
#include "engine/notices.h"
#include "engine/platform.h"
#include "engine/speaker.h"
#include "engine/touch.h"

Clock game_clock;
std::function<void()> draw_frame;

void advance(float seconds, double stall) {
    game_clock.unscaled_delta = seconds;
    game_clock.delta = seconds * game_clock.scale;
    game_clock.now += game_clock.delta;
    // The stall counts as real time only; now and both deltas leave it out.
    game_clock.passed = seconds + stall;
    game_clock.real += game_clock.passed;
    ++game_clock.frame;
    // Taken before the frame's work begins, for the two waits ended below.
    const auto earlier = Wait::begun();

    guarded("an answer", [] { platform.network->poll(); });
    guarded("a finger", [] { fingers.step(); });
    guarded("a sound", [] { speaker.step(); });
    guarded("a notice", [] { notices.step(); });
    Wait::end(Wait::for_call);
    Steps::first();
    Steps::each();
    Wait::end(Wait::for_frame, earlier);
    Wait::end(Wait::for_time, earlier);
    run_delayed_calls();
    Clips::run();
    Steps::late();
    MapCameras::move_maps();
    Layouts::run();
    Layouts::move_scrolls();
    if (draw_frame) guarded("the drawing", draw_frame);
    run_destroying();
    Wait::end(Wait::for_frame_end);
    Clips::drop_hidden();
    run_scene_changes();
}

// After 3 seconds the game advances by 0.1 and the other 2.9 are passed on as a stall.
void advance_after(double seconds) {
    constexpr double longest_step = 0.1;
    const double step = std::min(seconds, longest_step);
    advance(static_cast<float>(step), seconds - step);
}

static std::deque<std::string> reports;

const std::deque<std::string>& latest_reports() { return reports; }

void report(const std::string& what) {
    std::fprintf(stderr, "%s\n", what.c_str());
    reports.push_back(what);
    // Keeps the latest 12; stderr has had them all.
    if (reports.size() > 12) reports.pop_front();
}

// Throws the failure again to learn its type, so it must hold an exception.
void report_failure(std::exception_ptr failure, const std::string& where) {
    try {
        std::rethrow_exception(failure);
    } catch (const MissingComponent& missing) {
        report(where + ": there is no " + missing.what());
    } catch (const std::exception& error) { report(where + ": " + error.what()); }
}
