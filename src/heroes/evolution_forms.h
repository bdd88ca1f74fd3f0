// How the forms of a hero type grow out of each other. Forms count from 0 to 8.
#pragma once

#include <vector>

// 1 to 6: types of the same shape have the same tree. 0 for who is no hero.
int tree_shape(int type);

// From that form back to the first; empty when the type lacks the form.
std::vector<int> path_to_form(int type, int form);
