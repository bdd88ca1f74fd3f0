// What a death gives to who brought it about.
#include "skills/death/death.h"

const Reactions<Death, Effect> killers_blessings = {};
const Reactions<Death> killers_reactions = {};
Task<> leader_rewards_kill(Death&) { co_return; }
Task<> lasting_damage_is_rewarded(Death&) { co_return; }
