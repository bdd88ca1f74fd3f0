// Operations of features that are still to come. Their callers stand ready; until then nothing happens.
#include "load/load_data.h"
#include "load/send_data.h"

Task<> LoadData::LoadData_Trial() { co_return; }
Task<> LoadData::LoadFriends() { co_return; }
void LoadData::M_GetArenaTop(bool) {}
void LoadData::M_GetLeaders() {}
Task<> SendData::CheckPrivate(bool) { co_return; }
void SendData::AutoBattle_Part2() {}
void SendData::AutoBattle_Part2_Elite() {}
void SendData::M_AutoBattle() {}
void SendData::M_AutoBattleElite() {}
void SendData::M_PurchaseEnergy() {}
void SendData::M_RefreshEnemy() {}
