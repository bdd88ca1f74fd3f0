// What players and made-up people say in the chat.
#pragma once

#include "server/operations.h"

namespace practice {

// Whoever looks into it sees it: everybody, a guild, or two players.
void say(World& world, Message message);

// News of what the player has achieved, if he wants it told: their kind and what belongs to it.
void tell_everybody(const Account& account, const Fields& fields, const std::vector<std::string>& about);

// Keeps the voice that came with a message, if it is a spoken one: its path and its length.
void keep_voice(Message& message, const Fields& fields);

}  // namespace practice
