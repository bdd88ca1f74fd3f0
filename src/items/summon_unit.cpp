#include "items/summon_unit.h"

// Adds the summoned heroes to the player's and puts them on the cards of the chest.
void Summon_Unit::GetDataValue(const std::string&, bool, int) {}

// Adds the avatars that came with the heroes.
void Summon_Unit::GetAvatars(const std::string&) {}

// Shows how many of the hundred summons are done, and which rewards can be taken.
void Summon_Unit::ChangeTotalSummonValue() {}

// Lets the player leave the opened chest or open another one, as far as the keys reach.
void Summon_Unit::ShowButtonCloseAnim() {}
