// Cards that tell of a reward: a good, a given hero, or any hero of so many stars. Who shows a good writes its count,
// and chooses frame and size.
#pragma once

#include "items/item.h"

struct Good;

void show_good(Item& card, const Good& good);
void show_given_hero(Item& card, int type, int grade, bool gold);
void show_random_hero(Item& card, int stars, bool gold);
