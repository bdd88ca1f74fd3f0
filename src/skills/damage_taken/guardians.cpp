// Fighters who watch over their side, and help who is hurt.
#include "skills/damage_taken/wound.h"

void guardian_185_quickens(Wound&) {}
void guardian_218_shields(Wound&) {}
Task<> guardian_223_heals(Wound&) { co_return; }
