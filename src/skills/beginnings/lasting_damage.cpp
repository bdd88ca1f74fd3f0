// Curses that hurt at each turn.
#include "skills/beginnings/beginnings.h"

const Reactions<Moment, Effect> lasting_damage_reactions = {};
