// What a fighter leaves behind: curses on his killer, gifts to his side, or a last strike.
#include "skills/death/death.h"

const Reactions<Death> parting_reactions = {};
