// Leaders who protect the places that they name.
#include "skills/damage_taken/wound.h"

Task<> leader_answers(Wound&) { co_return; }
