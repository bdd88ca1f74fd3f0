// Texts that code puts together don't follow a change of language by themselves: whoever writes them adds here how, and
// they are written again.
//     ENGINE_AT_START(composed_texts().push_back(name_tasks);)
#pragma once

#include <vector>

std::vector<void (*)()>& composed_texts();
