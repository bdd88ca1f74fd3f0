// A trial bars some classes: their filters over the lists of heroes and leaders are dead as long as its formation is
// open, which keeps their cards out of the lists.
#pragma once

#include <string_view>

void bar_classes_of_trial();
void admit_all_classes();
bool is_barred(std::string_view hero_class);
