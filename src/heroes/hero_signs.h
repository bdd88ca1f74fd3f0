// Heroes and creatures that nobody has painted show their signs, in the colour of their class.
#pragma once

void add_hero_signs();
