// Operations of features that are still to come. Their callers stand ready; until then nothing happens, or the player
// is told so.
#include "chat/chat.h"
#include "labyrinth/labyrinth.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "quests/every_day.h"
#include "settings/music.h"
#include "shop/iap_control.h"
#include "shop/rewarded_ads.h"
#include "story/tutorial.h"

Task<> LoadData::LoadFriends() { co_return; }
Task<> LoadData::LoadFriends_Income() { co_return; }
Task<> LoadData::LoadFriends_Outcome() { co_return; }
Task<> LoadData::M_GetStore(bool) { co_return; }
Task<> LoadData::CheckAnotherPlayer(int, std::string) {
    ErrorList::CheckError("Error: to_come");
    co_return;
}
void LoadData::M_GetLeaders() {}

Task<> SendData::CheckPrivate(bool) { co_return; }

void EveryDay::LoadDataReward() {}
void EveryDay::LoadDataReward7Day() {}
void IAP_Control::ShowVIP_privilege(bool) {}
void IAP_Control::CheckCanPurchaseGold() {}
void IAP_Control::CheckCamp1() {}
void IAP_Control::CheckCamp2() {}
void IAP_Control::CheckDung1() {}
void IAP_Control::CheckDung2() {}
void RewardedAds::LoadAd() {}
void RewardedAds::CheckCanCollectBonusAds() {}

Task<> Chat::getOpenChats() { co_return; }
void Chat::OpenChat() {}
Task<> Chat::CheckChat(bool) { co_return; }
void Music::StopAnyPlayingVoice(bool) {}
void Labyrinth::CheckReputation() {}
void Labyrinth::CheckRewardForReput() {}
void Tutorial::CheckOpenButtons() {}
