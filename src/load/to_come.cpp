// Operations of features that are still to come. Their callers stand ready; until then nothing happens, or the player
// is told so.
#include "battle/reward_stars.h"
#include "load/load_data.h"
#include "load/send_data.h"
#include "net/error_list.h"

Task<> LoadData::LoadData_Trial() { co_return; }
Task<> LoadData::LoadFriends() { co_return; }
void LoadData::M_GetArenaTop(bool) {}
void LoadData::M_GetLeaders() {}
Task<> SendData::CheckPrivate(bool) { co_return; }
void SendData::AutoBattle_Part2() {}
void SendData::AutoBattle_Part2_Elite() {}
void SendData::M_AutoBattle() { ErrorList::CheckError("Error: no_battle_yet"); }
void SendData::M_AutoBattleElite() { ErrorList::CheckError("Error: no_battle_yet"); }
void SendData::M_PurchaseEnergy() { ErrorList::CheckError("Error: to_come"); }
void SendData::M_RefreshEnemy() {}
void RewardStars::OpenInfo() {
    if (Light_CanGet->shown() || Light_CanGet2->shown()) ErrorList::CheckError("Error: to_come");
}
