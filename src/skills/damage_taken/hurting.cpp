// Skills of an attacker that go on hurting his victim, take his turns, or spread to his neighbours.
#include "skills/damage_taken/wound.h"

const Reactions<Wound> hurting_reactions = {};
