// The made-up players whom everybody meets: in the arena and on other boards, among friends, in guilds and in the chat.
// Nobody keeps them: they are always the same.
#pragma once

#include "server/account.h"

namespace practice {

constexpr int people = 200;

// By rank, from 1 on; the first is the strongest.
Person rival(int rank);
int rival_strength(int rank);
int rank_of(int id);        // 0 for everybody else
Account game_of(int rank);  // his own, with heroes who defend him in the arena

}  // namespace practice
