// Expeditions come in lists, and one after the other is sent out.
#include "guild_scene.h"

namespace {

// Plays the life of an expedition: a list is dealt, one is sent out, its time runs down, its coins
// are fetched and new ones are asked for. The constructor gives each of the three operations an
// answer that succeeds, and a test overwrites one to make that step fail. deal() asks for a list
// as a tap would, and list() joins the times of the rows that are shown. Instead of waiting, the
// tests set the guild's timers and run a moment so that the screen follows.
struct GuildExpeditions : GuildScene {
    GuildExpeditions() {
        answers["m_refreshTimerExpedition"] = "60—25—30—15—5—10—20";
        answers["m_selectExpedition"] = "1";
        answers["m_rewardExpedition"] = "4—100—1125—16—24";
    }
    void deal() {
        guild.M_RefreshTimerExpedition();
        run(0.3f);
    }
    std::string list() {
        std::string shown;
        for (auto& row : guild.arrayExpedition)
            if (row->node()->shown()) shown += row->Text_timer_exp->text + " ";
        return shown;
    }
};

TEST_F(GuildExpeditions, AListIsAsLongAsTheVipLevelAllows) {
    // The answer holds seven times in each pass, so the number of rows depends on the VIP level
    // alone.
    for (auto& [level, rows] : {std::pair{3, 5}, {4, 6}, {11, 7}}) {
        shop.CurrentVipLevel = level;
        deal();
        // list() puts one space after each time and the times contain none, so counting spaces
        // counts rows.
        EXPECT_EQ(std::ranges::count(list(), ' '), rows);
    }
    EXPECT_EQ(list(), "1:00:00 25:00 30:00 15:00 5:00 10:00 20:00 ");
    // The timer has already been running during deal(), which is why a second of difference is
    // allowed.
    EXPECT_NEAR(guild.timer_refreshExpedition, 21600, 1);
    EXPECT_TRUE(guild.Red_Point_Expedition->shown() && guild.Red_Point_Guild->shown());
}

TEST_F(GuildExpeditions, OneAtATimeIsUnderWayAndBringsCoins) {
    shop.CurrentVipLevel = 0;
    deal();
    // Expeditions are numbered from one here, while the array starts at zero: number 2 is
    // arrayExpedition[1].
    guild.M_SelectExpedition(2);
    run(0.3f);
    const Expedition& first = *guild.arrayExpedition[0];
    Expedition& running = *guild.arrayExpedition[1];
    EXPECT_FALSE(first.Button_Expedition_Start->takes_touches || guild.Red_Point_Guild->shown());
    EXPECT_EQ(running.Text_timer_exp->text, "24:59");
    // Half of the 25 minutes, 750 seconds, is left, so the slider has to stand at 0.5.
    guild.timer_progress_expedition = 25 * 60 / 2.0;
    run(0.1f);
    EXPECT_NEAR(running.Slider_Progress_exped->slider->value(), 0.5f, 0.01f);
    guild.timer_progress_expedition = 0;
    run(0.1f);
    EXPECT_TRUE(running.Button_Expedition_End->shown() && guild.Red_Point_Guild->shown());

    answers["m_rewardExpedition"] = "4—100";  // can't be read
    guild.M_RewardExpedition(2);
    run(0.3f);
    // An answer that breaks off leaves the row in place, so the same reward can be asked for
    // again.
    EXPECT_TRUE(running.node()->shown());
    answers["m_rewardExpedition"] = "4—100—1125—16—24";
    guild.M_RewardExpedition(2);
    run(0.3f);
    EXPECT_FALSE(running.node()->shown());
    EXPECT_TRUE(first.Button_Expedition_Start->takes_touches);
    EXPECT_EQ(guild.Text_have_guild_coin_root->text + " " + guild.Text_Guild_Exp->text, "1125 100/7800");
    EXPECT_EQ(menu.reward_slot[19]->Text_count_reward->text + menu.reward_slot[20]->Text_count_reward->text, "2516");
}

TEST_F(GuildExpeditions, NewOnesWaitUntilTheyAreAskedFor) {
    deal();
    guild.timer_refreshExpedition = 0;
    run(0.1f);
    EXPECT_TRUE(guild.Panel_refresh_expredition->shown());
    // The one request is that of deal() above: the end of the timer only brings up the panel.
    EXPECT_EQ(sent("m_refreshTimerExpedition"), 1);
    deal();
    EXPECT_FALSE(guild.Panel_refresh_expredition->shown());
}

TEST_F(GuildExpeditions, WhoIsBackBringsHisCoinsBeforeNewOnesCome) {
    deal();
    guild.M_SelectExpedition(2);
    run(0.3f);
    guild.timer_progress_expedition = 0;
    run(0.1f);
    // With no answer the transfer fails. deal() tries to fetch the finished expedition's coins
    // first and goes no further without them, so no new list is requested.
    answers["m_rewardExpedition"] = {};
    deal();
    EXPECT_EQ(sent("m_refreshTimerExpedition"), 1) << "the coins are still there";
    answers["m_rewardExpedition"] = "4—100—1125—16—24";
    deal();
    EXPECT_EQ(guild.Text_have_guild_coin_root->text, "1125");
    EXPECT_EQ(sent("m_refreshTimerExpedition"), 2);
}

TEST_F(GuildExpeditions, ANewMembersFirstListComesByItselfWhateverFails) {
    guild.wait_for_expeditions(1);
    answers["m_refreshTimerExpedition"] = {};
    // The first two seconds hold one attempt and the next five another. Both a failed transfer and
    // an error from the server lead to a new attempt, until a list arrives.
    run(2);
    EXPECT_EQ(sent("m_refreshTimerExpedition"), 1);
    EXPECT_EQ(error(), "") << "nobody has asked for it";
    answers["m_refreshTimerExpedition"] = "Error: 009";
    run(5);
    EXPECT_EQ(sent("m_refreshTimerExpedition"), 2);
    answers["m_refreshTimerExpedition"] = "60—25—30—15—5—10—20";
    run(5);
    EXPECT_TRUE(guild.Content_expedition->shown() && !guild.Text_guild_exp_warning->shown());
}

TEST_F(GuildExpeditions, WhoWasPutOutIsToldOnce) {
    guild.wait_for_expeditions(1);
    answers["m_refreshTimerExpedition"] = "Error 127";
    // Twelve seconds would be enough for further attempts after other errors, but this one ends
    // them.
    run(12);
    EXPECT_EQ(sent("m_refreshTimerExpedition"), 1);
}

TEST_F(GuildExpeditions, WhoWasPutOutLeavesThePageWhateverHeTaps) {
    deal();
    // The plus turns each lambda into a plain function pointer, which gives the three pairs one
    // common type. Such lambdas can't capture anything, so they reach the guild through
    // Guild::GLD.
    for (auto& [operation, tap] :
         {std::pair{"m_refreshTimerExpedition", +[] { Guild::GLD->M_RefreshTimerExpedition(); }},
          {"m_selectExpedition", +[] { Guild::GLD->M_SelectExpedition(2); }},
          {"m_rewardExpedition", +[] { Guild::GLD->M_RewardExpedition(2); }}}) {
        // The pass before has hidden both, so they are shown again; otherwise the check below
        // would hold without the tap doing anything.
        menu.Panel_Guild->show();
        guild.Red_Point_Guild->show();
        answers[operation] = "Error 127";
        tap();
        run(1);
        EXPECT_FALSE(menu.Panel_Guild->shown() || guild.Red_Point_Guild->shown()) << operation;
        EXPECT_EQ(error(), "You are in no guild any more.");
    }
}

}  // namespace
