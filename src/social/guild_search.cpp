/*
 * Remembers the chosen row and its button in statics that all rows share.
 */
#include "social/guild_search.h"

OPERATIONS(GuildSearch, SelectGuild)

void GuildSearch::SelectGuild() {
    SelectedJoinGuild = this;
    Selected_Button_Join_Guild_Image = Button_Join_Guild;
}
