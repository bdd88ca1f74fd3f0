// The made-up players whom everybody meets: in the arena and on other boards, among friends, in guilds and in the chat.
// Nobody keeps them: they are always the same.
#pragma once

#include "server/account.h"

namespace practice {

constexpr int people = 200;
constexpr int foreigners = 100;  // their like on another server, by the ranks behind them

Person person_of(const Account& account);

// By rank, from 1 on; the first is the strongest.
Person rival(int rank);
int rival_strength(int rank);
int rank_of(int id);                    // 0 for everybody else
Account game_of(int rank);              // his own, with heroes who defend him in the arena
Account game_of(const Person& person);  // the same for somebody who is only known by a list

// How far somebody is in each of the seven rankings (arena/champion_order.h). The made-up ones climb day by day.
using Progress = std::array<int, 7>;
Progress progress_of(const Person& person, int days);
Progress progress_of(const Account& account);

}  // namespace practice
