/*
 * Divides the frames drawn during each wait by the real time that passed, so a wait that runs
 * longer than its interval doesn't falsify the rate.
 */
#include "settings/mobile_utils_script.h"

#include "engine/numbers.h"

Task<> MobileUtilsScript::MeasureFps() {
    for (;;) {
        const double frames = double(game_clock.frame), began = game_clock.real;
        co_await seconds(updateInterval);
        Text_FPS->text =
            formatted("FPS: {0}", half_even((double(game_clock.frame) - frames) / (game_clock.real - began)));
    }
}
