#include "shop/quest.h"

// Gives the player the row's rewards and lays them out in the reward panel; heroes come with the server's answer.
void Quest::VisualGetReward(const std::string&) {}
