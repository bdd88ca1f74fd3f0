/*
 * Defines battle requests with empty bodies: a call sends nothing, and an awaited one ends at
 * once.
 */
#include "net/send_data.h"

void SendData::M_Battle_Lose() {}
Task<> SendData::Battle_Win_Elite() { co_return; }
Task<> SendData::LaunchBattleCampaing(bool) { co_return; }
Task<> SendData::LaunchBattleCampaingElite(bool) { co_return; }
Task<> SendData::LaunchBattleDungeon(bool) { co_return; }
Task<> SendData::LaunchBattleTrial(bool) { co_return; }
Task<> SendData::LaunchBattleLabyrinth() { co_return; }
