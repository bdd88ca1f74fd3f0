#include "engine/platform.h"

#include "engine/engine.h"

Platform& platform = *new Platform;

static const bool polled_each_frame = [] {
    frame_work().arrivals.push_back([] { platform.network->poll(); });
    return true;
}();
