// What a grade makes of a hero: 0 to 8 are the forms of his type, from 9 on a final form gains red stars.
#include "heroes/hero_growth.h"
#include "heroes/unit.h"

int form_index(int grade) { return grade < 9 ? grade : 6 + grade % 3; }

int star_count(int grade) { return grade > 0 ? std::min(grade / 3 + 2, most_stars) : 1; }

int level_cap(int grade) { return grade < 9 ? 20 * star_count(grade) : 100; }

int passive_entry(int grade, int stars) { return stars < 5 ? grade : grade - 3 * (stars - 4); }
