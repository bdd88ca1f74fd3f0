// The start buttons of the formations. No battle can be fought yet, and they say so.
#include "load/send_data.h"
#include "net/error_list.h"

OPERATIONS(SendData, M_LaunchBattleCampaing, M_LaunchBattleCampaingElite, M_LaunchBattleArena, M_LaunchBattleDungeon,
           M_LaunchBattleTrial, M_LaunchBattleBossGlobal, M_LaunchLab)

static void no_battle_yet() { ErrorList::CheckError("Error: no_battle_yet"); }

void SendData::M_LaunchBattleCampaing() { no_battle_yet(); }
void SendData::M_LaunchBattleCampaingElite() { no_battle_yet(); }
void SendData::M_LaunchBattleArena() { no_battle_yet(); }
void SendData::M_LaunchBattleDungeon() { no_battle_yet(); }
void SendData::M_LaunchBattleTrial() { no_battle_yet(); }
void SendData::M_LaunchBattleBossGlobal() { no_battle_yet(); }
void SendData::M_LaunchLab() { no_battle_yet(); }
