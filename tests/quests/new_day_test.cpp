/*
 * Lets a new day begin and checks what it resets: quests, month cards, arena, boss, labyrinth,
 * store, sales and avatar frames. The fixture first adds the objects that are reached through
 * static pointers; each test then sets up an old state, and mostly answer() queues a text, starts
 * CheckNewDay's Check and runs the stage. The day list holds the seconds left, the day and the
 * days passed; behind the ┬ stand the changes. Texts without a ┬ show what happens when a check
 * does not announce the new day itself.
 */
#include "quests/new_day.h"

#include <gtest/gtest.h>

#include "arena/arena_reward.h"
#include "boss/bosses.h"
#include "dungeon/dungeon_control.h"
#include "guild/guild.h"
#include "heroes/skin_control.h"
#include "labyrinth/labyrinth.h"
#include "net/check_session.h"
#include "player/energy_control.h"
#include "player/player_look.h"
#include "player/select_avatar.h"
#include "program/game_files.h"
#include "quests/check_new_day.h"
#include "quests/every_day.h"
#include "quests/quest.h"
#include "settings/music.h"
#include "shop/iap_control.h"
#include "shop/rewarded_ads.h"
#include "shop/store.h"
#include "stage.h"
#include "story/tutorial.h"
#include "trials/trial.h"

namespace {

struct NewDayTest : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;

    template <class... T>
    void add() {
        (stage.add<T>(), ...);
    }
    NewDayTest() {
        add<Arena_reward, Bosses, CheckNewDay, DungeonControl, EnergyControl, EveryDay, Guild, IAP_Control, Labyrinth,
            Music, RewardedAds, Skin_Control, Store, Trial, Tutorial>();
        // Closed at first; the tests of the boss and the store open what they need.
        for (Ref<Node> panel : {menu.Panel_Store, menu.Panel_StoreRefresh, menu.Panel_Boss, menu.Scroll_View_Friends})
            panel->hide();
        // Empty unless a test fills them, so zone values matter only in the test of the zones.
        Labyrinth::Lab->ZoneLab.clear();
        Labyrinth::Lab->Array_Map_Lab.clear();
        menu.All_quest_Daily = {quest()};
        menu.All_quest_Weekly = {quest()};
    }
    Quest* quest() {
        auto* quest = stage.add<Quest>();
        // A progress that differs from 0, so that a reset can be told from a quest left alone.
        quest->CurrentValue = 4;
        return quest;
    }

    // Day list, then the arena's reward, two values, the owner of the frame, and from there on the zones.
    void answer(const std::string& day, const std::string& changes) {
        // With empty changes the ┬ is still sent, and that is enough for the new day to take
        // effect.
        stage.network.queue("‖" + day + "┬" + changes);
        CheckNewDay::CND->start(CheckNewDay::CND->Check());
        stage.run(0.2f);
    }
};

TEST_F(NewDayTest, UntilTheDayChangesOnlyItsNumberIsRead) {
    menu.timer_showTextStoreTime = 100;
    // No ┬ follows. The day becomes 4, but the timer goes on from 100 instead of taking the 3600,
    // and the quest keeps its progress.
    stage.network.queue("7—8‖3600—4—1");
    CheckNewDay::CND->start(CheckNewDay::CND->Check());
    stage.run(0.2f);
    EXPECT_EQ(CheckNewDay::TodayDay, 4);
    EXPECT_GT(menu.timer_showTextStoreTime, 99);
    EXPECT_LT(menu.timer_showTextStoreTime, 101);
    EXPECT_EQ(menu.All_quest_Daily[0]->CurrentValue, 4);
    EXPECT_EQ(stage.network.sent[0].form["MethodType"], "");
}

TEST_F(NewDayTest, WhoMissedTheAnnouncementEntersAnew) {
    CheckNewDay::TodayDay = 4;
    stage.add<CheckSession>();
    // The first text repeats day 4 and nothing happens. The second names day 5 without a ┬ and
    // with 0 days passed, and that leads to the login.
    for (const char* day : {"3600—4—0", "3600—5—0"}) {
        stage.network.queue(std::string("‖") + day);
        CheckNewDay::CND->start(CheckNewDay::CND->Check());
        stage.run(3);
        EXPECT_EQ(find_scene("Login") != nullptr, CheckNewDay::TodayDay == 5) << day;
    }
}

TEST_F(NewDayTest, ADayThatBeginsWhileTheGameLoadsIsLoadedAnew) {
    // Both texts tell of day 5, but only the second has a ┬. The check at the top of the second
    // round proves that the first text did not lead to the login.
    for (const char* day : {"‖3600—5—1", "‖3600—5—1—┬500"}) {
        stage.network.queue(std::string(day));
        EXPECT_FALSE(find_scene("Login"));
        LoadData::LD->start(LoadData::LD->LoadNewDayState());
        stage.run(0.2f);
    }
    EXPECT_TRUE(find_scene("Login"));
}

TEST_F(NewDayTest, ThePlacesInTheArenaPayAgain) {
    const Ref<Node> button = Arena_reward::AR->Button_GetRewardArena;
    menu.BlockLoadingPanel->hide();
    for (const auto& [reward, waits] : {std::pair("0", false), {"500", true}}) {
        // Switched off in each round, so the 500 has to switch it on, while a reward of 0 leaves
        // it off.
        enable(button, false);
        answer("3600—2—1", reward);
        EXPECT_EQ(button->takes_touches, waits) << reward;
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    }
}

TEST_F(NewDayTest, MonthCardsLoseTheDaysThatHavePassed) {
    auto& shop = *IAP_Control::IAPC;
    shop._daysCardMonthDays_Basic = 2;
    shop._daysCardMonthDays_Premium = 5;
    shop.Button_MonthBasic->hide();
    shop.Button_MonthPremium->hide();
    // Three days have passed: the basic card had 2 and stops at 0 instead of -1, so it is on sale
    // again. The premium card goes from 5 to 2 and its button stays hidden.
    answer("3600—4—3", "500");
    EXPECT_EQ(shop._daysCardMonthDays_Basic, 0);
    EXPECT_TRUE(shop.Button_MonthBasic->shown());
    EXPECT_EQ(shop.Text_daysLeftCardBasic->text, "");
    EXPECT_EQ(shop._daysCardMonthDays_Premium, 2);
    EXPECT_TRUE(std::ranges::any_of(stage.network.sent, [](auto& one) {
        return one.form["MethodType"] == "m_checkNewMail";
    })) << "a letter brings the day's crystals";
    EXPECT_FALSE(shop.Button_MonthPremium->shown());
    EXPECT_GT(menu.timer_showTextStoreTime, 3590);
}

TEST_F(NewDayTest, AClaimedQuestComesBackToBeSeen) {
    Quest& quest = *menu.All_quest_Daily[0];
    // The quest is hidden in two ways, by its node and by its opacity. Both have to be undone, or
    // it would be there without being seen.
    quest.node()->hide();
    quest.CV->opacity = 0;
    answer("3600—6—1", "");
    EXPECT_TRUE(quest.node()->shown());
    EXPECT_EQ(quest.CV->opacity, 1);
}

TEST_F(NewDayTest, WeeklyQuestsBeginAnewOnDaySeven) {
    // Day 6 resets the daily quest only; the weekly one keeps its 4.
    answer("3600—6—1", "");
    EXPECT_EQ(menu.All_quest_Daily[0]->CurrentValue, 0);
    EXPECT_EQ(menu.All_quest_Daily[0]->Slider_questProgress->slider->value(), 0);
    EXPECT_EQ(menu.All_quest_Weekly[0]->CurrentValue, 4);
    // On day 2 with three days passed, the days 7, 1 and 2 have begun, so the weekly reset is due
    // although day 7 itself was missed.
    for (const char* day : {"3600—7—1", "3600—2—3"}) {  // it has come, or it has passed
        // Put back each time, since the round before has set it to 0.
        menu.All_quest_Weekly[0]->CurrentValue = 4;
        answer(day, "");
        EXPECT_EQ(menu.All_quest_Weekly[0]->CurrentValue, 0) << day;
    }
}

TEST_F(NewDayTest, ZonesChangeTheLocationsAroundThemWithinLimits) {
    auto& labyrinth = *Labyrinth::Lab;
    labyrinth.lab_is_loaded = true;
    labyrinth.Array_Map_Lab = {stage.add<Map_Labyrinth>(), stage.add<Map_Labyrinth>()};
    labyrinth.ZoneLab = {stage.add<Zone_Labyrinth>(), stage.add<Zone_Labyrinth>(), stage.add<Zone_Labyrinth>()};
    // Two zones touch the first location and one touches the second, so the first shows how
    // changes add up.
    labyrinth.ZoneLab[0]->Near_map = {labyrinth.Array_Map_Lab[0]};
    labyrinth.ZoneLab[1]->Near_map = {labyrinth.Array_Map_Lab[0]};
    labyrinth.ZoneLab[2]->Near_map = {labyrinth.Array_Map_Lab[1]};
    // The four zeros fill the places before the zones. 8 and 7 make 15 for the first location,
    // which is cut to 10; -15 is cut to -10 and shown as "10" beside the icon for a loss.
    answer("3600—2—1", "0—0—0—0—8—7—-15");
    EXPECT_EQ(labyrinth.Array_Map_Lab[0]->changes, 10);
    EXPECT_EQ(labyrinth.ZoneLab[2]->changes, -10);
    EXPECT_EQ(labyrinth.Array_Map_Lab[1]->Text_count_Buff->text, "10");
    EXPECT_TRUE(labyrinth.Array_Map_Lab[1]->Icon_Debuff->shown());
    EXPECT_FALSE(labyrinth.Array_Map_Lab[1]->Icon_Buff->shown());
}

TEST_F(NewDayTest, TheLabyrinthCallsOnceItIsOpen) {
    for (bool open : {false, true}) {
        menu.Red_Point_Lab->hide();
        // The red point has to follow this button: the same answer is given with it closed and
        // with it open.
        Tutorial::TUT->Button_Open_Labyrinth->interactable = open;
        answer("3600—2—1", "");
        EXPECT_EQ(menu.Red_Point_Lab->shown(), open);
    }
}

TEST_F(NewDayTest, YesterdaysBossIsLeft) {
    menu.Red_Point_BossGlobal->hide();
    menu.Panel_Boss->show();
    // Gives the open panel a control that has it as its target, so that the new day has something
    // to close it with.
    menu.Panel_Boss->add<Control_Panel>()->Target = menu.Panel_Boss;
    Bosses::BO->show_standing("3", "5000", "9000");
    answer("3600—2—1", "");
    stage.run(0.3f);
    // Set after the new day has come, so reward_waits() is asked about the state that day left
    // behind.
    Bosses::BO->place_reward = 3;
    EXPECT_TRUE(Bosses::BO->reward_waits());
    EXPECT_FALSE(menu.Panel_Boss->shown());
    EXPECT_EQ(Bosses::BO->try_number, 3);
    EXPECT_TRUE(menu.Red_Point_BossGlobal->shown());
}

TEST_F(NewDayTest, TheStoreClosesWithAllThatLiesOnIt) {
    // Pointers to the menu's buttons, not copies, because the loop below first puts the controls
    // into them. The store stands last, behind the two windows that lie on it.
    const std::pair<Ref<Node>, Ref<Control_Panel>*> windows[] = {
        {menu.Panel_StoreRefresh, &menu.Button_CloseStoreRefresh},
        {menu.Panel_Info_Bag, &menu.Button_CloseInfoBag},
        {menu.Panel_Store, &menu.Button_BackStore}};
    for (auto& [window, button] : windows) {
        *button = stage.add<Control_Panel>();
        (*button)->Target = window;
        window->show();
    }
    answer("3600—2—1", "");
    // Longer than the run in answer(), to give the windows time to close.
    stage.run(1);
    for (auto& [window, button] : windows) EXPECT_FALSE(window->shown());
}

TEST_F(NewDayTest, WhatIsGivenOnceADayCanBeTakenAgain) {
    Quest& quest = *menu.All_quest_Daily[0];
    quest._already_getreward = EveryDay::ED->_alreadyGet = true;
    menu.Button_GetRewardRank->takes_touches = false;
    Game_Control::ArenaTry = 10;
    menu.CheckCostArena();
    // Proves that ten tries really block the button; otherwise finding it usable after the new day
    // would show nothing.
    ASSERT_FALSE(menu.Button_Select_Enemy_Arena_1->interactable);
    Game_Control::Rank_Arena = 3;
    Arena_reward::PositionTop = 12;
    // The first of the changes is the arena's reward, which ends up as the text "250".
    answer("3600—2—1", "250");
    EXPECT_FALSE(quest._already_getreward || EveryDay::ED->_alreadyGet);
    EXPECT_TRUE(menu.Button_GetRewardRank->takes_touches);
    EXPECT_EQ(Game_Control::ArenaTry, 0);
    EXPECT_TRUE(menu.Button_Select_Enemy_Arena_1->interactable);
    EXPECT_FALSE(menu.Text_Cost_Battle_Limit->shown());
    EXPECT_EQ(Arena_reward::AR->Text_RewardCrystalArena->text, "250");
}

TEST_F(NewDayTest, AMissedDayBeginsTheStreakAnew) {
    // The streak is the last of the 25, at index 24.
    menu.All_quest_Achievement = stage.several<Quest>(25);
    Quest& streak = *menu.All_quest_Achievement[24];
    streak.CurrentValue = 6;
    answer("3600—2—1", "");
    EXPECT_EQ(streak.CurrentValue, 7);
    // Two days have passed at once, so one was missed and the count restarts at 1, today's,
    // instead of going on to 8.
    answer("3600—4—2", "");
    EXPECT_EQ(streak.CurrentValue, 1);
}

TEST_F(NewDayTest, OtherSkinsAreOnSale) {
    auto& sale = *Skin_Control::SC;
    // Two offers are marked as bought, and the new day has to clear these marks.
    sale.Sale_Sold = {1, 0, 1};
    std::string changes;
    // Fills the 4 values before the zones and 52 places for zones. The sales are read only behind
    // them, in threes: the first value is the type and the third the number, so 12—6—1 gives 12
    // and 1.
    for (int i = 0; i < 4 + 52; ++i) changes += "0—";
    answer("3600—2—1", changes + "12—6—1—30—7—2—0—0—0");
    EXPECT_EQ(sale.Sale_type, (std::array{12, 30, 0}));
    EXPECT_EQ(sale.Sale_Number, (std::array{1, 2, 0}));
    EXPECT_EQ(sale.Sale_Sold, (std::array{0, 0, 0}));
}

TEST_F(NewDayTest, KeysOfAPermanentOfferCanBeTakenAgain) {
    auto& shop = *IAP_Control::IAPC;
    // The offer is owned and its keys are taken. Only the second is reset, and the button comes
    // back with it.
    shop.forever_open_key_2 = shop.forever_get_key_2 = 1;
    shop.Button_getReward_key_2->button_on = shop.Button_getReward_key_2->takes_touches = false;
    answer("3600—2—1", "");
    EXPECT_EQ(shop.forever_get_key_2, 0);
    EXPECT_TRUE(shop.Button_getReward_key_2->button_on && shop.Button_getReward_key_2->takes_touches);
}

TEST_F(NewDayTest, LampsAreOnlySoldToWhomCanPay) {
    // Just below and just at the price: 49 crystals leave the button without touches, 50 give it
    // them.
    for (int crystals : {49, 50}) {
        Game_Control::Crystals = crystals;
        answer("3600—2—1", "");
        EXPECT_EQ(menu.Button_PurchaseLamp->takes_touches, crystals == 50);
    }
}

TEST_F(NewDayTest, TheChampionsFrameIsTakenFromWhoLostIt) {
    menu.All_AvatarFrame_list = stage.several<SelectAvatar>(6);
    // Types count from 1 and the list from 0, so frame 5 is found at index 4. They start unlocked,
    // so a lock seen later comes from the new day.
    for (int number = 1; auto& frame : menu.All_AvatarFrame_list) {
        frame->type = number++;
        frame->lock(false);
    }
    Game_Control::Player_ID = 42;
    struct Case {
        const char *worn, *owner, *kept;
        bool locked;
    };
    // The player is 42. Whoever wears frame 5 and no longer owns it falls back to frame 1. With
    // frame 2 on he keeps it, but frame 5 is locked for him all the same.
    for (auto& [worn, owner, kept, locked] :
         {Case{"5", "42", "5", false}, {"5", "43", "1", true}, {"2", "43", "2", true}}) {
        Game_Control::Selected_Frame = worn;
        menu.show_frame();
        // The owner is the fourth value, behind the arena's reward and two others.
        answer("3600—2—1", std::string("0—0—0—") + owner);
        EXPECT_EQ(Game_Control::Selected_Frame, kept);
        EXPECT_EQ(menu.Avatar_Ramka_menu->picture, avatar_frame(kept));
        EXPECT_EQ(menu.All_AvatarFrame_list[4]->Block_image->shown(), locked);
        // The lock must stay with frame 5 and not reach its neighbour.
        EXPECT_FALSE(menu.All_AvatarFrame_list[5]->Block_image->shown());
    }
}

TEST_F(NewDayTest, SoIsThatOfTheFirstAgainstTheBoss) {
    menu.All_AvatarFrame_list = stage.several<SelectAvatar>(13);
    SelectAvatar& frame = *menu.All_AvatarFrame_list[12];
    frame.type = 13;
    Game_Control::Player_ID = 42;
    for (const char* first : {"42", "43"}) {
        Game_Control::Selected_Frame = "13";
        stage.network.queue("‖3600—2—1┬");
        // A second answer, used after the one to the check, so the order of the two matters. Its
        // last value is the player in first place: with 42 frame 13 stays on, with 43 it is locked
        // and frame 1 takes its place.
        stage.network.queue(std::string("‗0—42—") + first);
        CheckNewDay::CND->start(CheckNewDay::CND->Check());
        stage.run(0.2f);
        EXPECT_EQ(Game_Control::Selected_Frame, first == std::string("42") ? "13" : "1");
        EXPECT_EQ(frame.Block_image->shown(), first != std::string("42"));
    }
}

}  // namespace
