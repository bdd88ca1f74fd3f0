// How players see each other.
#pragma once

#include "server/people.h"

namespace practice {

// Somebody made up, who lives on the player's server if he isn't a foreigner.
Person neighbour(const Account& account, int rank);

// 0 for none, 1 for somebody who was asked to be a friend, 2 for a friend. Saved lists name some who can't become one.
constexpr int not_a_possible_friend = 3;
int relation_to(const Account& account, int id);

// Somebody whom only the player's own lists know; refuses when none of them does.
const Person& listed_person(const Account& account, int id);

void begin_day_of_friends(Account& account, int days_passed);

}  // namespace practice
