// Other threads paint what would hold up a frame, first come, first served.
#pragma once

#include <future>

#include "engine/surface.h"

std::future<Surface> paint_elsewhere(std::function<Surface()> paint);
Surface take_painted(std::future<Surface>& coming);  // none until it is there; a failure is reported

bool all_is_painted();
void wait_for_paintings();
