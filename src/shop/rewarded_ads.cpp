/*
 * Shows advertisements for rewards and pays a reward only once the server has replied. ShowAd
 * keeps the chosen type, the callbacks of the shown advertisement set flags, and step() turns
 * those flags into coroutines that report the reward or load the next advertisement. The counts
 * taken today decide which of the four reward buttons answer. The energy reward stands apart: it
 * runs on a timer and switches EnergyControl's Time1Energy between two values.
 */
#include "shop/rewarded_ads.h"

#include "campaign/campaing_level.h"
#include "engine/log.h"
#include "items/goods.h"
#include "menu/clock_text.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/energy_control.h"
#include "program/addresses.h"
#include "quests/quest_numbers.h"
#include "shop/advertising.h"
#include "shop/interstitial_controller.h"
#include "story/tutorial.h"

OPERATIONS(RewardedAds, ShowAd, M_GetAllRewardForAds)

namespace {

using Ads = RewardedAds;

// Types below this one are rows of ad_rewards; energy has no row and no daily count here.
constexpr int for_energy = 5;

// By their numbers from 1 on.
struct AdReward {
    // Not the type that ShowAd gets: type 2 is the second row, whose code is 7.
    int code;  // of the good
    // The first is what one advertisement brings, the second how many were taken today.
    int Ads::*count, Ads::*taken;
    Ref<Node> Ads::*button, Ads::*taken_text;
};
// The order is fixed by two users: take_reward picks row type - 1, and take_all matches the
// server's amounts to the rows by position.
constexpr AdReward ad_rewards[] = {
    {1, &Ads::Reward_gold, &Ads::RewardCount_gold, &Ads::Button_ShowAds_Gold, &Ads::Text_Count_ads_Gold},
    {7, &Ads::Reward_exp_h, &Ads::RewardCount_exp, &Ads::Button_ShowAds_Exp, &Ads::Text_Count_ads_Exp},
    {9, &Ads::Reward_soul, &Ads::RewardCount_soul, &Ads::Button_ShowAds_Soul, &Ads::Text_Count_ads_Soul},
    {2, &Ads::Reward_crystal, &Ads::RewardCount_crystal, &Ads::Button_ShowAds_Crystal, &Ads::Text_Count_ads_Crystal},
};

void let_watch(Ref<Node> button, bool answers) {
    enable(button, answers);
    button->interactable = answers;
}

bool can_watch() { return Campaing_Level::CL && Tutorial::is_open(Tutorial::LevelFor_Shop); }

void count_for_quests(int watched) {
    Game_Control& menu = *Game_Control::GC;
    menu.QuestCheckAchievement(achievement::advertisements, watched);
    menu.QuestCheckDaily(quest::advertisements, watched);
    menu.QuestCheckWeekly(quest::advertisements, watched);
    menu.QuestCheckAchievementSort();
}

}  // namespace

void RewardedAds::LoadAd() {
    if (!rewardedAd) LoadRewardedAd();
    const Ref<InterstitialController> others = InterstitialController::IC;
    if (others && !others->IsLoaded()) others->RequestInterstitial();
}

void RewardedAds::LoadRewardedAd() {
    // Cleared at once, so that ShowRewardedAd refuses until the new one has arrived. If loading
    // fails it stays false, and the next LoadAd tries again.
    rewardedAd = false;
    advertising->load({AdKind::for_a_reward, addresses.rewarded_ad}, [me = Ref(this)](bool loaded) {
        if (me && loaded) me->HandleAdLoaded();
    });
}

void RewardedAds::HandleAdLoaded() {
    // Set before the check below, so the advertisement counts as ready even while the buttons may
    // not be unlocked yet.
    rewardedAd = true;
    if (!can_watch()) return;
    enable(Button_ADS_EnergyRestore, true);
    for (auto& reward : ad_rewards)
        if (this->*reward.taken < most_a_day) let_watch(this->*reward.button, true);
}

void RewardedAds::ShowAd(int type) {
    if (Control_Panel::ignores_presses()) return;
    // Kept for later, because SendAdWatchedRoutine sends it and take_reward pays by it after the
    // advertisement has ended.
    typeAds = type;
    if (type < for_energy) {
        // All four are locked, whichever was pressed, since they share the one loaded
        // advertisement.
        for (auto& reward : ad_rewards) let_watch(this->*reward.button, false);
    } else {
        enable(Button_ADS_EnergyRestore, false);
    }
    ShowRewardedAd();
}

// What is reported is only noted: the next step acts on it.
void RewardedAds::ShowRewardedAd() {
    if (!rewardedAd) return report("[RewardedAds] ShowRewardedAd called but rewardedAd == null");
    advertising->show(AdKind::for_a_reward, [me = Ref(this)](AdEvent event) {
        if (!me) return;
        // Or-ing keeps what was told before: a reward followed by a dismissal in the same frame
        // leaves both flags set.
        me->rewardEarned |= event == AdEvent::rewarded;
        me->adDismissed |= event == AdEvent::dismissed;
    });
}

void RewardedAds::step() {
    // The exchange reads and clears the flag together, so one event starts one coroutine and not
    // another in each frame.
    if (std::exchange(rewardEarned, false)) start(SendAdWatchedRoutine());
    if (std::exchange(adDismissed, false)) start(ReloadAfterDismissRoutine());

    if (timer_EnergyAds > 0) {
        Text_time_rootTimeEnergy->text = Text_time_infoTimeEnergy->text = clock_text(timer_EnergyAds);
    } else if (!Text_time_rootTimeEnergy->text.empty()) {
        // This clears the text that was just tested, so it runs once when the time is up and not
        // in every frame after.
        end_boost();
    }
}

Task<> RewardedAds::ReloadAfterDismissRoutine() {
    co_await seconds(1);
    // Called directly, because LoadAd would do nothing: rewardedAd is still true for the
    // advertisement that was just watched.
    LoadRewardedAd();
}

Task<> RewardedAds::SendAdWatchedRoutine() {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_ShowNewAds").add("TypeAd", typeAds));
    if (reply) take_reward();
    // Also runs after a failed request, so that the buttons locked by ShowAd answer again where
    // today's limit allows it.
    CheckCanCollectBonusAds();
}

void RewardedAds::take_reward() {
    if (typeAds == for_energy) {
        constexpr double six_hours = 21600, most = 86400;
        hasten_energy();
        // Adds to the time that is left, up to a day: 1000 seconds become 22600, but 70000 become
        // 86400 and not 91600. A negative rest counts as 0.
        timer_EnergyAds = std::min(std::max<double>(timer_EnergyAds, 0) + six_hours, most);
    } else if (typeAds >= 1 && typeAds < for_energy) {
        const AdReward& reward = ad_rewards[typeAds - 1];
        ++(this->*reward.taken);
        give({{good_of_code(reward.code), this->*reward.count}});
    }
    count_for_quests(1);
    LoadAd();
}

void RewardedAds::CheckCanCollectBonusAds() {
    // One kind below its limit is enough to keep advertisements loading and the collect button
    // enabled.
    const bool any_left =
        std::ranges::any_of(ad_rewards, [this](auto& reward) { return this->*reward.taken < most_a_day; });
    if (any_left) LoadAd();
    if (have_skip_ads) {
        Button_Purchase_Ads->hide();
        Button_Collect_Ads->show();
        enable(Button_Collect_Ads, any_left);
        Red_Point_Button_CollectAds->show(any_left);
        Red_Point_Button_CollectAds_root->show(any_left);
    }
    for (auto& reward : ad_rewards) {
        (this->*reward.taken_text)->text = std::to_string(this->*reward.taken) + "/" + std::to_string(most_a_day);
        let_watch(this->*reward.button, this->*reward.taken < most_a_day);
    }
}

void RewardedAds::M_GetAllRewardForAds() { start(CollectAllAdRewardsRoutine()); }

Task<> RewardedAds::CollectAllAdRewardsRoutine() {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatGetUrl, session_form("m_getAllRewardAds"), {.changes = true});
    if (reply) take_all(reply.text);
}

// What each kind brings, in their order, and how many advertisements that is.
void RewardedAds::take_all(const std::string& answer) {
    std::array<int, 4> counts{};
    int watched = 0;
    // The first four fields are amounts and the fifth is the number of advertisements. If they
    // can't be read, it ends here, before any count or good has changed.
    if (!take_fields(split(answer, mark::dash), {{0, counts}, {4, watched}})) return ErrorList::CheckError("Error: ");
    GivenGoods goods;
    // The index moves on for a kind with amount 0 too, though that kind is left out of the goods.
    // Amounts 3000, 0, 20 and 10 give three goods: gold, souls and crystals.
    for (int i = 0; auto& reward : ad_rewards) {
        // All kinds go to the limit, so the redraw below disables their buttons and the collect
        // button.
        this->*reward.taken = most_a_day;
        if (const int count = counts[i++]) goods.push_back({good_of_code(reward.code), count});
    }
    CheckCanCollectBonusAds();
    count_for_quests(watched);
    LoadAd();
    give(goods);
}

void RewardedAds::hasten_energy() {
    // The lower of the two values; end_boost puts back 300.
    EnergyControl::EC->Time1Energy = 240;
    root_iconTimeEnergy->colour = {0.509f, 0.886f, 0.105f, 1};
}

void RewardedAds::end_boost() {
    EnergyControl::EC->Time1Energy = 300;
    root_iconTimeEnergy->colour = {1, 1, 1, 0.607f};
    Text_time_rootTimeEnergy->text.clear();
    Text_time_infoTimeEnergy->text = "0:00:00";
}

void RewardedAds::show_energy_timer(int seconds) {
    timer_EnergyAds = std::max(seconds, 0);
    // Those who bought themselves free keep the faster energy even with no seconds left.
    if (seconds > 0 || have_skip_ads) return hasten_energy();
    end_boost();
}

// Their energy comes without a countdown.
void RewardedAds::skip_advertisements() {
    hasten_energy();
    timer_EnergyAds = 0;
    Text_ads_active->show();
    Button_ADS_EnergyRestore->hide();
    Text_time_rootTimeEnergy->hide();
    // With the timer at 0 and this text empty, step() never gets to end_boost, which would set the
    // slower value again.
    Text_time_rootTimeEnergy->text.clear();
    Text_time_infoTimeEnergy->text.clear();
}
