/*
 * Checks what the player's start values do to the main screen. Values holds a full answer in
 * pieces; a test changes some of them, and load joins them and hands the text to LoadStartValues
 * in a prepared scene. The tests then look at the texts, pictures, heroes and slots that came of
 * it. Several load more than once into the same scene, so what an earlier load left behind matters
 * to them.
 */
#include <gtest/gtest.h>

#include "battle/battle_control.h"
#include "loading.h"
#include "settings/language.h"

namespace {

// The answer of the player's own values; a test changes single fields.
struct Values {
    // Fields are told apart by their place alone, counted from 0: 2 is the level, 4 the gold, 5
    // the crystals, 6 the energy. Adding or removing one in the middle shifts the rest, along with
    // the indices that the tests use.
    std::vector<std::string> profile{"1001", "Ann", "2",   "150", "100000", "42", "50", "120", "30", "Angel_4a", "1",
                                     "12.5", "7",   "hi!", "0",   "0",      "3",  "1",  "2",   "3",  "",         "9",
                                     "4",    "1",   "0",   "a@b", "15",     "1",  "1",  "",    "0",  "",         "",
                                     "",     "",    "",    "",    "",       "",   "",   "",    "",   "",         "",
                                     "",     "",    "",    "",    "",       "0",  "-5", "4"};
    // Thirteen fields for one hero, among them his identifier 5, his grade 9 and his level 35.
    // Further heroes follow without any other separator, so a missing field would shift everyone
    // behind him.
    std::string heroes = "5—2—9—35—0—1—0—1000—100—50—100—5—0";
    std::string campaign = "3—0—0—0—0—0—0—0—0—0";
    std::string formation = "5—0—0—0—0—0";

    // Each block is closed by a separator of its own: profile, heroes, campaign, keys, then the
    // battle, defence and attack formations. The first profile field must not be empty, for as
    // long as joined is empty no separator is put before the next field.
    std::string text() const {
        std::string joined;
        for (auto& field : profile) joined += (joined.empty() ? "" : "—") + field;
        return joined + "‗" + heroes + "┬!" + campaign + "‖Key1—5⌓" + formation + "⁐0—5—0—0—0—0⊡0—0—5—0—0—0";
    }
};

struct StartValues : testing::Test {
    Loading scene;
    Game_Control& menu = scene.menu;
    Values values;

    bool load() { return scene.load(&LoadData::LoadStartValues, values.text()); }
};

TEST_F(StartValues, ThePlayerFindsHisOwnOnTheMainScreen) {
    auto* tree = scene.add<EvolutionInfoTree>();
    // The hero's second field, 2, finds this tree in AllUnits_Evol, and his grade 9 finds the
    // entry at index 6. Parts are divided by slashes, and the empty part between the two slashes
    // keeps its place: types become 12, 0, 5 and values 30, 0, 10.
    tree->Passive = {"", "", "", "", "", "", "12_30_2//5_10", "", ""};
    menu.AllUnits_Evol = {nullptr, nullptr, tree};
    // Level 2 reaches from 100 to 300, so 150 points are (150 - 100) / (300 - 100) = 0.25 of the
    // bar, or 25 percent.
    ExperienceTable::ET->_Exp_Player = {0, 100, 300};
    // The lock is stored on the device under the hero's identifier, here 5, and is not part of the
    // answer.
    platform.settings.set("Unit_block_5", true);
    ASSERT_TRUE(load());

    EXPECT_EQ(menu.Text_Name_avatar_panel->text, "Ann");
    EXPECT_EQ(menu.Text_Gold_root->text, "100.0k");
    EXPECT_EQ(menu.Text_Crystal_root->text, "42");
    EXPECT_EQ(EnergyControl::EC->Text_Energy_root->text, "50/120");
    EXPECT_EQ(menu.Slider_Exp_Bar->slider->value(), 0.25f);
    EXPECT_EQ(Language::percentExpPlayer, 25);
    EXPECT_EQ(menu.Avatar_Menu->picture, Picture("a_Angel_4a"));
    EXPECT_EQ(menu.Leader_Ramka->picture, Picture("ramka_avatar_3"));
    EXPECT_TRUE(menu.Panel_Change_Password->shown());
    EXPECT_FALSE(Game_Control::AlreadyChangeName);
    EXPECT_TRUE(Chat::CH->noGuild);
    EXPECT_EQ(menu.reputation, -5);
    EXPECT_EQ(menu.Text_Have_Unit->text, "1/30");
    EXPECT_EQ(Inventory::Inv->Keys[0], 5);

    ASSERT_EQ(menu.All_Player_Units.size(), 1u);
    Unit& hero = *menu.All_Player_Units[0];
    EXPECT_EQ(hero.Class, "Animal");
    EXPECT_TRUE(hero.isGold && hero.GoldRamka->shown());
    EXPECT_EQ(hero.Star, 5);
    EXPECT_EQ(hero.MaxLevel, 100);
    EXPECT_TRUE(hero.isBlock);
    EXPECT_EQ(hero.Image_sprite->picture, Picture("b_Angel_4a"));
    EXPECT_EQ(hero.Pas_type, (std::array{12, 0, 5, 0, 0}));
    EXPECT_EQ(hero.Pas_value_1, (std::array{30, 0, 10, 0, 0}));
    EXPECT_EQ(Mastery_Control::MC->All_Mastery_Units[1]->Units.size(), 1u);

    // Formations name heroes by identifier and place. The 5 stands first in the battle formation,
    // second in the defence and third in the attack, hence slots 0, 1 and 2.
    ASSERT_TRUE(menu.Slots_Battle[0]->slotUnit == &hero);
    EXPECT_TRUE(hero.SelectedCampaingSlot == menu.Slots_Battle[0]);
    EXPECT_EQ(menu.Slots_Battle[0]->Image_sprite->picture, Picture("b_Angel_4a"));
    EXPECT_EQ(menu.Slots_Battle[0]->Text_Level->text, "35");
    EXPECT_TRUE(menu.Slots_Defense_Arena[1]->slotUnit == &hero);
    EXPECT_TRUE(menu.Slots_Attack_Arena[2]->slotUnit == &hero);
}

TEST_F(StartValues, LevelAndEnergyAreBroughtIntoTheirRange) {
    // The smallest int still counts as a number, so the load succeeds and the level is raised to
    // 1. An energy of -7 is shown as 0.
    values.profile[2] = "-2147483648", values.profile[6] = "-7";
    ASSERT_TRUE(load());
    EXPECT_EQ(Game_Control::Player_Level, 1);
    EXPECT_EQ(EnergyControl::EC->Text_Energy_root->text, "0/120");
}

TEST_F(StartValues, TheGiftOfTheFirstPurchaseIsTakenOnce) {
    struct Case {
        const char* state;
        bool offered, ready;
    };
    // State 1 can be taken, 0 is offered but can't be taken yet, and 2 is no longer offered. The
    // three are loaded into the same scene, so the button has to be shown and hidden again as the
    // state asks.
    for (auto& [state, offered, ready] : {Case{"1", true, true}, {"0", true, false}, {"2", false, false}}) {
        values.profile[28] = state;
        load();
        EXPECT_EQ(Tutorial::TUT->Button_FirstGift->shown(), offered) << state;
        EXPECT_EQ(menu.Button_GetRewardFirstGift->takes_touches, ready) << state;
    }
}

TEST_F(StartValues, ABadNumberChangesNothingAndARepeatDoesNotDoubleHeroes) {
    // The first hero is in order and the second has "nine" for a level. Neither may appear, so the
    // heroes have to be read to the end before any is added.
    values.heroes = "5—2—9—35—0—1—0—1000—100—50—100—5—0—6—2—nine—35—0—1—0—1000—100—50—100—5—0";
    EXPECT_FALSE(load());
    EXPECT_TRUE(menu.All_Player_Units.empty());
    values.heroes = "5—2—9—35—0—1—0—1000—100—50—100—5—0—6—2—9—35—0—1—0—1000—100—50—100—5—0";
    EXPECT_TRUE(load());
    EXPECT_EQ(menu.All_Player_Units.size(), 2u);

    values.profile[4] = "much";
    // Crystals come right after the unreadable gold. They must stay at the 42 of the load before,
    // which shows that a failed answer isn't taken over in part.
    values.profile[5] = "43";
    EXPECT_FALSE(load());
    EXPECT_EQ(Game_Control::Crystals, 42);
    EXPECT_EQ(menu.All_Player_Units.size(), 2u);
}

// Only the start values and one formation are still to be loaded, and the former fail once.
TEST_F(StartValues, WhatCameBeforeTheHeroesAndTheCampaignIsAskedForAgain) {
    // The counter is touched only by requests for the start values, because || stops at any other
    // method. The first such request finds 1 > 0 and gets no answer; the second finds 0 > 0 false
    // and gets the values.
    int failures = 1, invitations = 0;
    scene.network.reply = [&](auto&, auto& form) -> std::optional<std::string> {
        if (form["MethodType"] == "formation_labyrinth") return "5—0—0—0—0—0";
        if (form["MethodType"] == "m_checkRef") return ++invitations, "";
        if (form["MethodType"] != "m_get_start_value_0437" || failures-- > 0) return {};
        return values.text();
    };
    LoadData& loads = *scene.loads;
    loads.complete_load.fill(true);
    loads.ready_check_load.fill(true);
    // With everything else marked as loaded, the passes have just these two to ask for. The
    // formation names hero 5, who doesn't exist until the start values have been read.
    loads.complete_load[1] = loads.complete_load[30] = false;
    loads.start(loads.LoadAllOnStart());
    scene.run(1.5f);
    ASSERT_EQ(menu.All_Player_Units.size(), 1u);
    // The slot can be filled only when the formation is applied after the heroes are there,
    // however early its first answer came.
    EXPECT_EQ(menu.Slots_Labyrinth[0]->slotUnit, menu.All_Player_Units[0]);
    EXPECT_EQ(invitations, 1);

    // His grade has skins: they stay on sale however many passes follow.
    loads.start(loads.LoadAllOnStart());
    EXPECT_TRUE(Skin_Control::SC->Button_Skin_Sale->shown());
}

TEST_F(StartValues, AHeroIsDressedByHisGrade) {
    struct Case {
        int grade, skin, stars, highest_level, ring;
        const char *picture, *stars_shown;
    };
    // The roster has the best heroes first.
    const Case cases[] = {{26, 0, 10, 100, 5, "", "Star_unit_outline_5"},
                          {25, 1, 10, 100, 5, "b_Angel_4b_skin_1", "Star_unit_outline_5"},
                          {12, 2, 6, 100, 5, "b_Angel_4a_skin_2", "Star_unit_outline_1"},
                          {11, 0, 5, 100, 5, "", "Star_big_5"},
                          {8, 0, 4, 80, 4, "", "Star_big_4"},
                          {4, 2, 3, 60, 3, "b_Angel_3b", "Star_big_3"},
                          {0, 0, 1, 20, 1, "b_Angel_1", "Star_big_1"}};
    // The colours differ in their red part alone, as ring / 10, so the test can tell from red
    // which colour was chosen: ring 3 must give 0.3.
    menu.color_1grade = {0.1f, 0, 0}, menu.color_3grade = {0.3f, 0, 0}, menu.color_4grade = {0.4f, 0, 0},
    menu.color_5grade = {0.5f, 0, 0};
    values.heroes.clear();
    for (auto& hero : cases)
        values.heroes +=
            "1—2—" + std::to_string(hero.grade) + "—2147483647—0—0—" + std::to_string(hero.skin) + "—9—9—9—9—5—0—";
    // The text so far ends with a separator and this one begins with another, which leaves an
    // empty identifier between them. This hero is passed over, so seven are expected and not
    // eight.
    values.heroes += "—2—0—1—0—0—0—9—9—9—9—5—0";  // without an identifier
    ASSERT_TRUE(load());
    ASSERT_EQ(menu.All_Player_Units.size(), std::size(cases));
    for (std::size_t i = 0; auto& expected : cases) {
        SCOPED_TRACE(expected.grade);
        const Unit& hero = *menu.All_Player_Units[i++];
        // Up to five stars, a star is worth 20 levels: 4 stars give 80, and from 5 on it stays at
        // 100. Above five stars the outline pictures count anew, so 6 stars show outline 1 and 10
        // show outline 5.
        EXPECT_EQ(hero.Star, expected.stars);
        EXPECT_EQ(hero.MaxLevel, expected.highest_level);
        // Every hero is sent with the largest int as his level, which has to be cut down to the
        // highest level of his grade.
        EXPECT_EQ(hero.Level, expected.highest_level) << "whatever the server says";
        EXPECT_FLOAT_EQ(hero.GradeEllipse->colour.r, static_cast<float>(expected.ring) / 10);
        EXPECT_EQ(hero.Image_sprite->picture.name(), expected.picture);
        EXPECT_EQ(hero.Stars_icon->picture, Picture(expected.stars_shown));
        EXPECT_FALSE(hero.GoldRamka->shown());
    }
}

TEST_F(StartValues, TheCampaignOpensOnTheHighestDifficulty) {
    struct Case {
        const char* stars;
        int difficulty, vip;
        bool triple_speed;
    };
    for (auto& [stars, difficulty, vip, triple_speed] : {Case{"0—0—0—0—0", 1, 2, false},
                                                         {"0—0—0—0—0", 1, 3, true},
                                                         {"3—2—0—0—0", 3, 0, true},
                                                         {"3—3—3—1—1", 5, 0, true}}) {
        SCOPED_TRACE(stars);
        IAP_Control::IAPC->CurrentVipLevel = vip;
        // Groups have five fields. The first is empty, 3, 3, 3, 3; the second, 3, 0, 0, 0, 0, is
        // level 0 and explains its dif_1 of "3"; the third holds the stars of the case and is the
        // last level.
        values.campaign = std::string("—3—3—3—3—3—0—0—0—0—") + stars;  // the first group belongs to no level
        load();
        EXPECT_EQ(Campaing_Level::CL->AllCampaing_Levels[0]->dif_1, "3");
        // No stars open difficulty 1, stars in the first two open 3, and stars in all five stay at
        // 5, as there is no sixth.
        EXPECT_EQ(Campaing_Level::CurrentDifficult, difficulty);
        // Triple speed comes with VIP level 3 even on the first difficulty, and without any VIP
        // level on the third.
        EXPECT_EQ(Battle_Control::can3xSpeed, triple_speed);
    }
}

TEST_F(StartValues, WonLevelsUnlockAvatarFrames) {
    menu.All_AvatarFrame_list = scene.several<SelectAvatar>(11);
    const auto unlocked = [&](const char* levels) {
        // The frames are locked again before each load; otherwise one that was freed by an earlier
        // answer would be counted for this one.
        for (auto& frame : menu.All_AvatarFrame_list) frame->Block_image->show();
        values.profile[27] = levels;
        load();
        std::vector<int> places;
        for (int i = 0; i < 11; ++i)
            if (!menu.All_AvatarFrame_list[i]->Block_image->shown()) places.push_back(i);
        return places;
    };
    EXPECT_EQ(unlocked("268"), std::vector<int>());
    EXPECT_EQ(unlocked("1071"), (std::vector{1, 2, 3}));
    EXPECT_EQ(unlocked("1072"), (std::vector{1, 2, 3, 10}));
}

TEST_F(StartValues, ExpeditionsPayByVipLevel) {
    Guild& guild = *Guild::GLD;
    guild.arrayExpedition = scene.several<Expedition>(7);
    const std::vector<std::string> state = {"0", "600", "90", "15", "25", "60", "0",  "30", "0",
                                            "0", "0",   "0",  "1",  "2",  "15", "15", "0",  "0"};
    const auto load_expeditions = [&](int vip) {
        IAP_Control::IAPC->CurrentVipLevel = vip;
        values.profile[29] = "5000";
        // The 18 values fill the profile fields 31 to 48, which the profile already has, since
        // copy doesn't make room.
        std::ranges::copy(state, values.profile.begin() + 31);
        load();
        std::string shown;
        for (auto& row : guild.arrayExpedition)
            if (row->node()->shown())
                shown += row->Text_gift_exped_guild->text + "+" + row->Text_gift_exped_person->text + " ";
        return shown;
    };
    EXPECT_EQ(load_expeditions(3), "15+9 25+16 60+36 ");
    // VIP level 4 shows a fourth row and 13 a fifth. The guild's share grows by a quarter at 9 and
    // by half at 13, rounded up: 25 becomes 31.25, shown as 32, and then 37.5, shown as 38.
    EXPECT_EQ(load_expeditions(4), "15+9 25+16 60+36 15+9 ");
    EXPECT_EQ(load_expeditions(9), "19+12 32+19 75+45 19+12 ");
    EXPECT_EQ(load_expeditions(13), "23+14 38+23 90+54 23+14 23+14 ");
    EXPECT_EQ(guild.arrayExpedition[2]->Text_timer_exp->text, "1:00:00");
    EXPECT_TRUE(guild.Selected_Expedition == guild.arrayExpedition[1]);
    EXPECT_FALSE(guild.arrayExpedition[0]->Button_Expedition_Start->takes_touches);
    EXPECT_NEAR(guild.timer_progress_expedition, 90, 1);

    values.profile[31] = "";  // in a guild that has none
    values.profile[32] = "";
    values.profile[29] = "70";
    load();
    EXPECT_EQ(guild.coin_personal, 70);
    // The 600 seconds came with field 32 of the loads before. This answer leaves that field empty,
    // and the timer has to go on; the tolerance covers the time that the loads themselves take.
    EXPECT_NEAR(guild.timer_refreshExpedition, 600, 2);

    guild.Text_guild_exp_warning->hide();
    std::ranges::copy(state, values.profile.begin() + 31);
    values.profile[31] = "1";  // a new member waits
    load();
    EXPECT_TRUE(guild.Text_guild_exp_warning->shown());
    EXPECT_FALSE(guild.Content_expedition->shown());
}

}  // namespace
