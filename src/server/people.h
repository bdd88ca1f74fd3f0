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
int rank_of(int id);  // 0 for everybody else
int id_of(int rank);
Account game_of(int rank);              // his own, with heroes who defend him in the arena
Account game_of(const Person& person);  // the same for somebody who is only known by a list

// Each of these avatar frames is worn by a single player of the server: by the first in the arena, and by who did
// yesterday's boss the most damage. Both are told by identifier.
int first_in_arena(const Account& account);
int first_against_boss(const Account& account);
struct FrameOfTheFirst {
    int number;
    int (*owner)(const Account& account);
};
constexpr FrameOfTheFirst frames_of_the_first[] = {{5, first_in_arena}, {13, first_against_boss}};

// How far somebody is in each of the seven rankings (arena/champion_order.h). The made-up ones climb day by day.
using Progress = std::array<int, 7>;
Progress progress_of(const Person& person, int days);
Progress progress_of(const Account& account);

}  // namespace practice
