// Skills of an attacker that go on hurting his victim, take his turns, or provoke him.
#include "skills/damage_taken/wound.h"

const Reactions<Wound> tormenting_reactions = {};
