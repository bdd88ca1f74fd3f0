// Operations of features that are still to come. Their callers stand ready; until then nothing happens, or the player
// is told so.
#include "guild/guild.h"
#include "net/load_data.h"
#include "story/tutorial.h"

Task<> LoadData::LoadMembersGuild() { co_return; }

Task<> Guild::GetLeader_Guild() { co_return; }
Task<> Guild::GetHistoryGuild() { co_return; }
void Tutorial::CheckOpenButtons() {}
