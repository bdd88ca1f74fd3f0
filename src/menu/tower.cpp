/*
 * Answers a knock with one of two messages, depending on whether campaign level 100 is reached.
 */
#include "menu/tower.h"

#include "campaign/campaing_level.h"
#include "engine/words.h"
#include "net/error_list.h"

OPERATIONS(Tower, Knock)

void Tower::Knock() {
    constexpr int needed_level = 100;
    const bool open = Campaing_Level::CL->total_lastLevel >= needed_level;
    ErrorList::CheckError(open ? "Error: tower_closed" : "Error: 10000");
    // Comes after CheckError, to put the level into the text.
    if (!open) ErrorList::ErList->Text_error->text = localized("text_error_10000", needed_level);
}
