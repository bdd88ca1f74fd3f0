/*
 * Runs rewarded advertisements, and the ones that come between battles, against a scripted
 * platform, then checks the player's gold and crystals, the timers, the buttons and what was sent.
 * The fixture puts its platform into the global advertising. A test starts an advertisement,
 * passes events to the callback that show() has kept, and lets the stage run on for the steps that
 * come later. A second fixture adds the controller for advertisements between battles and the
 * slider that sets how often they come.
 */
#include "campaign/campaing_level.h"
#include "menu/win_battle_reward.h"
#include "player/energy_control.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"
#include "shop/ads_initializer.h"
#include "shop/advertising.h"
#include "shop/interstitial_controller.h"
#include "shop/rewarded_ads.h"
#include "stage.h"

namespace {

// Has an advertisement when the test says so, and shows nothing.
struct ScriptedAdvertising : Advertising {
    bool has_any = true;
    int loads = 0;
    // Set by show() and replaced by the next one. Calling it before anything was shown would
    // throw, as the function is still empty.
    std::function<void(AdEvent)> tell;

    // Reports before it returns, so a test needn't wait for a load. Failed loads are counted too.
    void load(const AdRequest&, std::function<void(bool)> report) override { ++loads, report(has_any); }
    void show(AdKind, std::function<void(AdEvent)> report) override { tell = std::move(report); }
};

struct Advertisements : testing::Test {
    // The constructor hands this object to advertising, which owns it from then on. It mustn't be
    // deleted here.
    ScriptedAdvertising& platform_for_ads = *new ScriptedAdvertising;
    // Has to stand before the members below: they are initialised in this order and are added to
    // the stage.
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    EnergyControl& energy = *stage.add<EnergyControl>();
    RewardedAds& ads = *stage.add<RewardedAds>();

    Advertisements() {
        advertising.reset(&platform_for_ads);
        stage.add<Campaing_Level>()->total_lastLevel = 9;
        menu.reward_slot = stage.several<Win_Battle_Reward>(52);
        // Both lists hold the same eleven quests, so progress made through one is seen in the
        // other.
        menu.All_quest_Daily = menu.Sort_quest_Daily = stage.several<Quest>(11);
        // Static, so they would keep what an earlier test has left.
        Game_Control::Gold = Game_Control::Crystals = 0;
        ads.Text_time_rootTimeEnergy->text.clear();
        stage.network.reply = [](auto&, auto&) { return ""; };
        ads.CheckCanCollectBonusAds();
    }
    // Runs before the members are destroyed: the scripted platform and its callback go while the
    // stage still stands.
    ~Advertisements() override { advertising = std::make_unique<Advertising>(); }

    void watch(int type,
               std::initializer_list<AdEvent> events = {AdEvent::shown, AdEvent::rewarded, AdEvent::dismissed}) {
        ads.ShowAd(type);
        for (const AdEvent event : events) platform_for_ads.tell(event);
        stage.run(1.5f);
    }
};

// Nine of the ten for gold are already counted, so this one pays 1100, reaches 10/10 and closes
// its button. The button for souls stays open, because the kinds are counted apart.
TEST_F(Advertisements, EachKindPaysTenTimesADay) {
    ads.RewardCount_gold = 9;
    ads.Reward_gold = 1100;
    watch(1);
    EXPECT_EQ(stage.network.sent.size(), 1u);
    EXPECT_EQ(stage.network.sent[0].form["TypeAd"], "1");
    EXPECT_EQ(Game_Control::Gold, 1100);
    EXPECT_EQ(ads.Text_Count_ads_Gold->text, "10/10");
    EXPECT_FALSE(ads.Button_ShowAds_Gold->takes_touches);
    EXPECT_TRUE(ads.Button_ShowAds_Soul->takes_touches);
    EXPECT_EQ(menu.All_quest_Daily[quest::advertisements]->CurrentValue, 1);
}

// Without a rewarded event before the dismissal no request is sent.
TEST_F(Advertisements, WhoLeavesEarlyGetsNothing) {
    watch(1, {AdEvent::shown, AdEvent::dismissed});
    EXPECT_TRUE(stage.network.sent.empty());
    EXPECT_TRUE(ads.Button_ShowAds_Gold->takes_touches) << "the next one is ready";
}

TEST_F(Advertisements, FasterEnergyLastsADayAtMost) {
    // 72000 s are left. What the advertisement adds would lead past a day, so the sum stops at
    // 86400 s.
    ads.timer_EnergyAds = 20 * 3600;
    ads.ShowAd(5);
    // Time then goes on in small steps just until the faster pace sets in, so the timer has lost
    // hardly anything when it is compared.
    platform_for_ads.tell(AdEvent::rewarded);
    while (energy.Time1Energy == 300) advance(0.01f);
    EXPECT_NEAR(ads.timer_EnergyAds, 86400, 0.1);
    EXPECT_EQ(energy.Time1Energy, 240);
    ads.timer_EnergyAds = 0.1f;
    stage.run(0.3f);
    EXPECT_EQ(energy.Time1Energy, 300);
    EXPECT_EQ(ads.Text_time_rootTimeEnergy->text, "");
}

TEST_F(Advertisements, AllThatIsLeftComesAtOnceOrNotAtAll) {
    ads.have_skip_ads = true;
    // The second answer has two fields where five are expected. Its 1000 mustn't be credited in
    // part.
    for (const char* unreadable : {"", "1000—800"}) {
        stage.network.queue(unreadable);
        ads.M_GetAllRewardForAds();
        stage.run(0.2f);
        EXPECT_EQ(ads.RewardCount_gold, 0) << unreadable;
    }
    // The first field is paid as gold, the fourth as crystals.
    stage.network.queue("3000—0—0—20—5");
    ads.M_GetAllRewardForAds();
    stage.run(0.2f);
    EXPECT_EQ(Game_Control::Gold, 3000);
    EXPECT_EQ(Game_Control::Crystals, 20);
    EXPECT_EQ(ads.Text_Count_ads_Exp->text, "10/10");
    EXPECT_FALSE(ads.Button_Collect_Ads->takes_touches);
    EXPECT_EQ(menu.All_quest_Daily[quest::advertisements]->CurrentValue, 5);
}

struct AdvertisementsAfterVictories : Advertisements {
    InterstitialController& between = *stage.add<InterstitialController>();
    AdsInitializer& choice = *stage.add<AdsInitializer>();

    AdvertisementsAfterVictories() {
        choice.Slider_ADS->slider->set_maximum(15);
        choice.Slider_ADS->slider->set_minimum(3);
        choice.ShowAdPlus();
    }
    void choose(float value) {
        choice.Slider_ADS->slider->set(value);
        choice.CheckSliderAds();
    }
};

TEST_F(AdvertisementsAfterVictories, ThePlayerChoosesHowOftenTheyCome) {
    EXPECT_EQ(choice.Text_ads_status->text, "Off");
    EXPECT_FALSE(between.ad_on || choice.Button_Minus_ads->takes_touches);
    // A higher value means a shorter wait: 4 gives 15 minutes and 15 gives 4. As 20 is above the
    // slider's maximum, it ends as 15, which is also what the settings keep.
    for (auto [value, minutes] : {std::pair{4, 15}, {15, 4}, {20, 4}}) {
        choose(value);
        EXPECT_TRUE(between.ad_on);
        EXPECT_NEAR(between.timer_ad, minutes * 60, 1);
    }
    EXPECT_FALSE(choice.Button_Plus_ads->takes_touches);
    EXPECT_EQ(platform.settings.get("show_ads_plus", 0), 15);
}

TEST_F(AdvertisementsAfterVictories, EachOneBringsCrystals) {
    choose(15);
    between.RequestInterstitial();
    // Far above the 240 s that belong to the choice of 15, so the last check can tell that the
    // timer was set anew.
    between.timer_ad = 50000;
    between.ShowInterstitial();
    platform_for_ads.tell(AdEvent::shown);
    platform_for_ads.tell(AdEvent::dismissed);
    stage.run(1.5f);
    EXPECT_EQ(between.Text_Count_Crystal_Ad->text, "3");
    EXPECT_TRUE(between.IsLoaded());
    EXPECT_LE(between.timer_ad, 240);

    between.M_GetRewardAds();
    stage.run(0.5f);
    EXPECT_EQ(Game_Control::Crystals, 3);
    EXPECT_EQ(between.countCrystal, 0);
    EXPECT_FALSE(between.Button_GetRewardCrystalAds->takes_touches);
}

TEST_F(AdvertisementsAfterVictories, AMissingOneIsAskedForAgain) {
    platform_for_ads.has_any = false;
    between.RequestInterstitial();
    // Taken after the first failed request. Two more loads within 2.5 s mean a pause of about one
    // second between attempts, so 1.5 s are enough for the next one to succeed.
    const int loads = platform_for_ads.loads;
    stage.run(2.5f);
    EXPECT_EQ(platform_for_ads.loads, loads + 2);
    platform_for_ads.has_any = true;
    stage.run(1.5f);
    EXPECT_TRUE(between.IsLoaded());
}

}  // namespace
