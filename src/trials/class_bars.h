// A trial bars some classes: their filters over the lists of heroes and leaders are dead as long as its formation is
// open, which keeps their cards out of the lists.
#pragma once

#include "engine/text.h"

void show_barred_classes(const Fields& marks);  // of the selected trial: "1" bars Warrior, Animal, Defender, ...
void bar_classes_of_trial();
void admit_all_classes();
bool is_barred(std::string_view hero_class);  // from the selected trial
