/*
 * Plays the labyrinth's map against scripted server answers: opening it, upgrading zones, moving,
 * the choice of the day, reputation, runes and the choice of a level. The usual path is to queue
 * an answer, start the menu's action, let some frames pass and then read the widgets together with
 * the counters they stand for. Refused or garbled answers are sent as well, to see that nothing is
 * paid or opened for them. One test puts the practice account in the place of the script and
 * compares its zones with those of the scene. Much of the state is static, so the tests set what
 * they depend on before they act.
 */
#include "labyrinth/labyrinth.h"

#include "engine/words.h"
#include "items/inventory.h"
#include "items/item.h"
#include "labyrinth/levels.h"
#include "main_scene.h"
#include "net/error_list.h"
#include "player/energy_control.h"
#include "player/select_avatar.h"
#include "server/practice_account.h"

namespace {

struct LabyrinthMapTest : testing::Test, MainScene {
    Game_Control& menu = *Game_Control::GC;
    Labyrinth& labyrinth = *Labyrinth::Lab;
    Inventory& bag = *Inventory::Inv;

    // The answer is queued before the request starts, and the 0.4 seconds give the request time to
    // finish and the panels time to change.
    void open(const std::string& answer) {
        network.queue(answer);
        labyrinth.start(labyrinth.OpenLabMap());
        run(0.4f);
    }
    // One request, with what it answers.
    void ask(const std::function<void()>& press, std::optional<std::string> answer) {
        network.queue(std::move(answer));
        press();
        run(0.4f);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
        // Puts the map back on the screen, so that a test can make several requests in a row from
        // the same state.
        labyrinth.Panel_Labyrinth->show();
    }
    // Locations are numbered from 1 and the array from 0; at() throws for a number that has no
    // place.
    Node& location(int number) { return *labyrinth.Array_Map_Lab.at(number - 1)->node(); }
    std::string error() const { return ErrorList::ErList->Text_error->text; }
};

// Two zones, of which the second place lies between, and prices for two upgrades.
struct SmallLabyrinth : LabyrinthMapTest {
    // Before ‗ stand the tries, then gold, ingots and experience for each of two upgrades. After
    // it come whether today's choice is made (0 here) and the changes of the two zones, 7 and 5.
    // The locations follow as number, level and whether they are open; ⌽2 names the one that can
    // be entered. Behind ⁐ each zone has its number and level, 4 and 1.
    const std::string small_map = "3—600—10—20—900—15—30—‗0—7—5—┬1—5—1—2—0—1—3—0—0—⌽2—⁐┬1—4—2—1—";

    SmallLabyrinth() {
        for (auto* prices : {&labyrinth.Cost_Upgrade_Gold, &labyrinth.Cost_Upgrade_Ingote, &labyrinth.Cost_Upgrade_Exp})
            prices->assign(2, 0);
        // The scene has thirty locations and nine zones. They are cut down to those that small_map
        // tells of, because an answer whose counts don't match the scene is refused.
        labyrinth.Array_Map_Lab.resize(3);
        labyrinth.ZoneLab.resize(2);
        labyrinth.ZoneLab[0]->Near_map = {labyrinth.Array_Map_Lab[0], labyrinth.Array_Map_Lab[1]};
        labyrinth.ZoneLab[1]->Near_map = {labyrinth.Array_Map_Lab[1], labyrinth.Array_Map_Lab[2]};
    }
};

TEST_F(SmallLabyrinth, IsShownAsTheServerTellsIt) {
    open(small_map);
    EXPECT_TRUE(labyrinth.lab_is_loaded && labyrinth.Panel_Labyrinth->shown());
    EXPECT_FALSE(menu.BlockLoadingPanel->shown() || menu.Background_ReturnLab->shown());
    EXPECT_EQ(labyrinth.Try_Enter, 3);
    EXPECT_EQ(labyrinth.Cost_Upgrade_Ingote, (std::vector{10, 15}));
    const auto& places = labyrinth.Array_Map_Lab;
    // Location 2 lies in both zones, so it gets 7 + 5 = 12, which is held at 10.
    EXPECT_EQ(places[1]->changes, 10);
    EXPECT_EQ(places[1]->Text_count_Buff->text, "10");
    EXPECT_TRUE(places[1]->Icon_Buff->shown() && !places[1]->Icon_Debuff->shown());
    // Location 1 shows its level 5, while the level 0 of location 2 is shown as an empty text.
    EXPECT_EQ(places[0]->Text_level_location->text + "/" + places[1]->Text_level_location->text, "5/");
    EXPECT_TRUE(location(1).shown() && location(2).shown() && !location(3).shown());
    EXPECT_TRUE(places[1]->CircleCanEnter->shown() && location(2).button_on);
    EXPECT_FALSE(places[0]->CircleCanEnter->shown() || location(1).button_on);
    EXPECT_EQ(labyrinth.ZoneLab[0]->Text_level_zone->text, localized("Lvl_unit", 4));
    // Zone 1 has level 4 and brings 3 a day, one less than its level.
    EXPECT_EQ(labyrinth.Text_Stone_Blue->text, "+3/" + localized("time_d"));
    EXPECT_FALSE(labyrinth.Button_RefreshLabLevel->shown());
    EXPECT_TRUE(labyrinth.Button_BlessZone->takes_touches);

    // The changes of the day can also come by themselves while the map is open. Here -9 and -4
    // make -13, which is held at -10, and the icon changes over.
    network.queue("-9—-4");
    labyrinth.start(labyrinth.OpenChangeLab());
    run(0.2f);
    EXPECT_TRUE(places[1]->Icon_Debuff->shown() && !places[1]->Icon_Buff->shown());
    EXPECT_EQ(places[1]->changes, -10);
}

TEST_F(SmallLabyrinth, BeginsWithItsFirstLocation) {
    // There is no list of locations here, only ^1, and the first location must be opened from
    // that. The 1 after ‗ says that today's choice is made, where small_map has 0.
    open("3—600—10—20—900—15—30—‗1—0—0—┬^1—⁐");
    EXPECT_TRUE(location(1).shown() && labyrinth.Array_Map_Lab[0]->is_open && !location(2).shown());
    EXPECT_EQ(std::pair(labyrinth.openedMap, labyrinth.HaveMap), std::pair(1, 1));
    EXPECT_FALSE(labyrinth.Button_CurseZone->takes_touches) << "today's choice is made";
}

TEST_F(SmallLabyrinth, StaysClosedWhenTheAnswerCantBeRead) {
    // Replaces the first occurrence of the part. The part has to occur in small_map, since
    // replace() throws when find() gives npos.
    const auto with = [&](const std::string& part, const std::string& other) {
        std::string answer = small_map;
        return answer.replace(answer.find(part), part.size(), other);
    };
    // After the empty answer and the error, each one spoils small_map in a single way: a price
    // that is no number, a missing separator, one zone change too few, a current location 4 or 0
    // where there are three, a zone 3 where there are two, and a fourth location.
    for (const std::string& answer :
         {std::string(), std::string("Error: 009"), with("900", "x"), with("‗", ""), with("—7—5—", "—7—"),
          with("⌽2", "⌽4"), with("⌽2", "⌽0"), with("┬1—4", "┬3—4"), with("3—0—0—⌽", "3—0—0—4—0—0—⌽")}) {
        open(answer);
        EXPECT_FALSE(labyrinth.lab_is_loaded || labyrinth.Panel_Labyrinth->shown()) << answer;
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
        // The spoilt maps still begin with 3 tries, so the 0 shows that nothing is taken over from
        // an answer that fails further on.
        EXPECT_EQ(labyrinth.Try_Enter, 0);
    }
}

TEST_F(LabyrinthMapTest, AllWaysLeadBackAndToTheNextLocation) {
    const auto& places = labyrinth.Array_Map_Lab;
    ASSERT_EQ(std::pair(places.size(), labyrinth.ZoneLab.size()), std::pair(30ul, 9ul));
    for (std::size_t i = 0; i < places.size(); ++i) {
        const Map_Labyrinth& here = *places[i];
        EXPECT_EQ(here.numberLocation, i + 1);
        ASSERT_EQ(here.Near_location.size(), here.Near_line.size());
        // Near_location and Near_line run in parallel, and both ends of a way share one line. The
        // line is looked up at the other end, and the location at the same index there must be the
        // one we came from.
        for (std::size_t way = 0; way < here.Near_line.size(); ++way) {
            const Map_Labyrinth& there = *here.Near_location[way];
            const auto back = std::ranges::find(there.Near_line, here.Near_line[way]) - there.Near_line.begin();
            EXPECT_EQ(at(there.Near_location, back), places[i]) << i + 1;
        }
        // Each location but the first borders on the one numbered before it, so a path through the
        // numbers is never broken.
        EXPECT_TRUE(i == 0 || std::ranges::count(here.Near_location, places[i - 1])) << i + 1;
        // Membership is stored twice, in the zone and in the location, and the two lists must
        // agree in both directions.
        for (auto& zone : labyrinth.ZoneLab)
            EXPECT_EQ(std::ranges::count(zone->Near_map, places[i]), std::ranges::count(here.Near_Zone, zone));
    }
}

// The server has a map of its own.
TEST_F(LabyrinthMapTest, GameAndServerKnowTheSameZones) {
    PracticeAccount game;
    open(game.ask("m_openLabMap"));
    ASSERT_TRUE(labyrinth.lab_is_loaded);
    EXPECT_EQ(game.ask("m_GetRewardRune"), formatted("Rune_e—{0}—Rune_f—{1}—Rune_i—{2}", labyrinth.income_rune_earth,
                                                     labyrinth.income_rune_fire, labyrinth.income_rune_ice));
    // The runes of the day were handed out by the request before, so a second one is refused.
    EXPECT_EQ(game.ask("m_GetRewardRune"), "Error: 009");

    // Each round leaves one location at level 0, with the other locations and all zones at level
    // 1. A zone that the server lets grow must have its button shown in the game, and the other
    // way round, so a location that only one side counts to a zone comes out as a mismatch.
    for (int missing = 1; missing <= 30; ++missing) {
        practice::Labyrinth& told = game.account.labyrinth;
        told.zones.assign(9, 1);
        told.levels.assign(30, 1);
        told.levels[missing - 1] = 0;
        open(game.ask("m_openLabMap"));
        for (auto& zone : labyrinth.ZoneLab) {
            // Filled up before each request, because an upgrade that succeeds takes its price; a
            // refusal is then not for want of means.
            game.account.gold = game.account.items["Ingot"] = game.account.items["Exp_h"] = 100000;
            const bool grows = game.ask("m_upgradeLab", {{"Zone", std::to_string(zone->number_zone)}}) == "1";
            EXPECT_EQ(grows, zone->UpZoneButton->shown()) << missing << " " << zone->number_zone;
        }
    }
}

TEST_F(LabyrinthMapTest, AZoneGrowsForItsPriceUpToTheLastLevel) {
    Zone_Labyrinth& zone = *labyrinth.ZoneLab[4];
    Labyrinth::SelectedZone = &zone;
    // The locations of the zone get the highest level, so that they don't stand in the way of its
    // growth.
    for (auto& place : zone.Near_map) place->levelLocation = 15;
    labyrinth.Cost_Upgrade_Gold[0] = 600, labyrinth.Cost_Upgrade_Ingote[0] = 10, labyrinth.Cost_Upgrade_Exp[0] = 20;
    Game_Control::Gold = 1000;
    LoadData::LD->GetInventory("Ingot—12—Exp_h—20", false);
    // A refused upgrade must leave both the level and the gold as they were.
    ask([&] { labyrinth.M_UpgradeZone(); }, "Error: 003");
    EXPECT_EQ(std::pair(zone.level_zone, Game_Control::Gold), std::pair(1, 1000));
    ask([&] { labyrinth.M_UpgradeZone(); }, "1");
    EXPECT_EQ(network.sent.back().form["Zone"], "5");
    // The first upgrade takes the prices at index 0: 1000 - 600 = 400 gold, 12 - 10 = 2 ingots and
    // 20 - 20 = 0 experience.
    EXPECT_EQ(std::tuple(zone.level_zone, Game_Control::Gold, bag.Ingot, bag.Exp_heroes_bottle),
              std::tuple(2, 400, 2, 0));
    EXPECT_EQ(labyrinth.Text_Stone_Green->text, "+1/" + localized("time_d"));
    EXPECT_TRUE(zone.UpZoneButton->shown() && zone.node()->shown());

    zone.level_zone = 15;
    zone.CheckShowZone();
    EXPECT_FALSE(zone.UpZoneButton->shown());
    // Emptied, so that anything found afterwards would be a request for a sixteenth level.
    network.sent.clear();
    labyrinth.M_UpgradeZone();
    EXPECT_TRUE(network.sent.empty());
}

TEST_F(LabyrinthMapTest, EachMoveOfADayIsDearer) {
    Game_Control::Crystals = 1000;
    labyrinth.changedMap = 2;
    for (auto& place : labyrinth.Array_Map_Lab) place->is_open = true;
    // There are thirty locations, so 31 and 0 name none of them, and x is no number. None of these
    // answers may cost crystals or move him.
    for (const char* answer : {"31", "0", "x", "Error: 003"}) {
        ask([&] { labyrinth.M_ChangeLocation(); }, answer);
        EXPECT_EQ(std::pair(Game_Control::Crystals, labyrinth.HaveMap), std::pair(1000, 0)) << answer;
    }
    ask([&] { labyrinth.M_ChangeLocation(); }, "7");
    // With two moves already made, the third costs 300: 1000 - 300 = 700. The count of moves goes
    // up to 3, and location 7 is at index 6.
    EXPECT_EQ(std::tuple(Game_Control::Crystals, labyrinth.HaveMap, labyrinth.changedMap), std::tuple(700, 7, 3));
    EXPECT_TRUE(labyrinth.Array_Map_Lab[6]->CircleCanEnter->shown());
}

TEST_F(LabyrinthMapTest, TheChoiceOfADayPaysAndMakesAName) {
    // Choice 1 raises the reputation by one and choice 2 lowers it, within -255 and 255. Going
    // further the way it already leans pays Contr, and going against it pays Contr_G: from 5,
    // choice 1 gives Contr and choice 2 gives Contr_G. Zero counts with the negative side, so
    // there choice 1 pays Contr_G.
    struct {
        int reputation;
        const char *choice, *paid;
        int then;
    } cases[] = {{0, "1", "Contr_G", 1}, {0, "2", "Contr", -1},    {5, "1", "Contr", 6},
                 {5, "2", "Contr_G", 4}, {255, "1", "Contr", 255}, {-255, "2", "Contr", -255}};
    const std::string changes = "7—5—0—0—0—0—0—0—0";
    for (auto& [reputation, choice, paid, then] : cases) {
        // Both counters go back to 0, so that each case can expect exactly one contract.
        LoadData::LD->GetInventory("Contr—0—Contr_G—0", false);
        menu.reputation = reputation;
        labyrinth.CheckReputation();
        // The picture for choice 1 is in Sprite_changeLab_2 and that for choice 2 in
        // Sprite_changeLab_1. What is promised there before the choice must be what is paid after
        // it.
        const Item& promised =
            std::string(choice) == "1" ? *labyrinth.Sprite_changeLab_2 : *labyrinth.Sprite_changeLab_1;
        EXPECT_EQ(promised.Id, paid);
        ask([&] { labyrinth.M_ChangeReputation(choice); }, changes);
        EXPECT_EQ(menu.reputation, then);
        EXPECT_EQ(std::pair(bag.Contract, bag.Contract_Gold),
                  std::string(paid) == "Contr" ? std::pair(1, 0) : std::pair(0, 1));
        EXPECT_TRUE(menu.Panel_reward->shown() && labyrinth._lab_changes_map);
        EXPECT_FALSE(labyrinth.Button_BlessZone->takes_touches || labyrinth.Button_CurseZone->takes_touches);
    }
    EXPECT_EQ(labyrinth.Array_Map_Lab[25]->changes, 10) << "between the first two zones";
    const auto marked = [&] { return std::pair(labyrinth.Blessing_chosen->shown(), labyrinth.Curse_chosen->shown()); };
    // The last case has chosen 2, yet its answer holds the positive changes 7 and 5, and the
    // blessing is marked. The negative changes of the next request turn the mark round.
    EXPECT_EQ(marked(), std::pair(true, false));
    ask([&] { labyrinth.start(labyrinth.OpenChangeLab()); }, "-7—0—0—0—0—0—0—0—0");
    EXPECT_EQ(marked(), std::pair(false, true));
    labyrinth.show_choice_of_day(false);
    // Without changes there is no sign to go by, so neither mark may stay.
    labyrinth.change_zones({});
    EXPECT_EQ(marked(), std::pair(false, false));
}

TEST_F(LabyrinthMapTest, ANameIsSeenAndEarnsAFrame) {
    const Ref<SelectAvatar> good = menu.All_AvatarFrame_list[8], bad = menu.All_AvatarFrame_list[9];
    const auto show = [&](int reputation) {
        menu.reputation = reputation;
        labyrinth.CheckReputation();
    };
    show(-1);
    EXPECT_EQ(labyrinth.Reputation_backs.front()->picture.name(), "Reput_red");
    // The strength of the colour is the size of the reputation out of 255, and the text shows it
    // without the sign.
    EXPECT_FLOAT_EQ(labyrinth.Reputation_backs.front()->colour.a, 1 / 255.f);
    EXPECT_EQ(labyrinth.Text_reputation_slider->text, "1");
    EXPECT_TRUE(labyrinth.ParticleForReput_Red->shown() && !labyrinth.ParticleForReput_Blue->shown());
    show(100);
    EXPECT_TRUE(!good->Block_image->shown() && bad->Block_image->shown());
    // Frame 9 is the one at index 8, which a reputation of 100 has just unlocked. At 99 it is
    // locked again, and a player who wears it has to fall back to frame 1.
    Game_Control::Selected_Frame = "9";
    show(99);
    EXPECT_TRUE(good->Block_image->shown());
    EXPECT_EQ(Game_Control::Selected_Frame, "1");
    show(-100);
    EXPECT_FALSE(bad->Block_image->shown());
}

TEST_F(LabyrinthMapTest, RunesAreTakenOnce) {
    labyrinth.Red_Point_LabRune->show();
    menu.Red_Point_Lab->show();
    // Hidden, so that the runes alone can be the reason for the menu's red point, which then has
    // to go out with them.
    menu.Red_Point_LabChange->hide();
    // The zero count of Rune_i makes no reward slot, and neither do the pairs 0—3 and Gold—9. Two
    // slots are left, for the 5 and the 2.
    ask([&] { labyrinth.M_GetRune(); }, "Rune_e—5—Rune_i—0—Rune_f—2—0—3—Gold—9");
    EXPECT_EQ(std::tuple(bag.rune_earth, bag.rune_ice, bag.rune_fire), std::tuple(5, 0, 2));
    EXPECT_EQ(menu.selected_reward_slot_list.size(), 2);
    EXPECT_FALSE(labyrinth.Red_Point_LabRune->shown() || menu.Red_Point_Lab->shown());
    network.sent.clear();
    // With the red point gone there is nothing to take, so no request may be sent.
    labyrinth.M_GetRune();
    EXPECT_TRUE(network.sent.empty());
}

// Starts at a location won up to level 4, with one try, 24 energy and 4 of Auto, and its window
// already open. The tests change one of these at a time to see which limit answers.
struct LabyrinthLevelChoice : LabyrinthMapTest {
    Map_Labyrinth& here = *labyrinth.Array_Map_Lab[0];

    LabyrinthLevelChoice() {
        here.levelLocation = 4;
        for (auto& zone : here.Near_Zone) zone->level_zone = 5;
        labyrinth.Try_Enter = 1;
        EnergyControl::Cur_Energy = 24;
        LoadData::LD->GetInventory("Auto—4", false);
        labyrinth.PreviewLevel(here);
    }
    // Both are static and outlive the scene, so without this the next test would begin with a
    // location and a level chosen.
    ~LabyrinthLevelChoice() override { Labyrinth::SelectedMap = Labyrinth::SelectedLevel = 0; }

    std::string faces() const {
        return labyrinth.Button_Select_Hero_Labyrinth->picture.name() + " " +
               labyrinth.Button_WinLab_auto->picture.name();
    }
};

TEST_F(LabyrinthLevelChoice, TellsWhatEachLevelTakesAndGives) {
    network.sent.clear();
    labyrinth.Win();
    EXPECT_TRUE(network.sent.empty()) << "no level is chosen";
    EXPECT_FALSE(labyrinth.Button_Select_Hero_Labyrinth->takes_touches || labyrinth.Objects_reward->shown());

    labyrinth.SelectDiffucult(4);
    // The first number is what the level takes: 23 at level 4 and 24 at level 5, which is just
    // what he has.
    EXPECT_EQ(labyrinth.Text_Have_Energy_Lab->text, "23/24");
    EXPECT_EQ(faces(), "Button_blue Button_blue");
    labyrinth.SelectDiffucult(5);
    EXPECT_EQ(labyrinth.Text_Have_Energy_Lab->text, "24/24");
    // At level 5 there is energy for a battle, but winning without one is out of reach, so only
    // that button turns gray.
    EXPECT_EQ(faces(), "Button_blue Button_gray");
    labyrinth.Win();
    EXPECT_EQ(error(), localized("text_error_10005", 6));
    // The level after the highest one won is the last that can be chosen. With 4 won that is 5, so
    // 6 brings an error and the choice stays at 5.
    labyrinth.SelectDiffucult(6);
    EXPECT_EQ(error(), localized("text_error_10006"));
    EXPECT_EQ(Labyrinth::SelectedLevel, 5);
    EXPECT_EQ(labyrinth.Text_Level->text + " " + labyrinth.Text_Count_rew_1->text + " " + labyrinth.Reward_lab_2->Id,
              "72 3 Sym_1_g");

    // One energy less than level 5 takes, which bars both ways of playing it.
    EnergyControl::Cur_Energy = 23;
    labyrinth.SelectDiffucult(5);
    EXPECT_EQ(faces(), "Button_gray Button_gray");
    labyrinth.Try_Enter = 0;
    // Level 4 takes 23, so the energy is enough again and the missing try is what stops him.
    labyrinth.SelectDiffucult(4);
    labyrinth.Win();
    EXPECT_EQ(error(), localized("text_error_10007"));
    EXPECT_EQ(labyrinth.Text_count_try->text, localized("Try_lab", "<#FF4B4B>", 0));
}

TEST_F(LabyrinthLevelChoice, TellsHowStrongTheEnemiesAreInBattle) {
    // With the highest level won, all levels can be chosen, up to the 15 that the last case needs.
    here.levelLocation = labyrinth_levels;
    labyrinth.PreviewLevel(here);
    for (auto [level, stronger] : std::map<int, int>{{1, 5}, {3, 20}, {4, 30}, {5, 150}, {15, 1350}}) {
        labyrinth.SelectDiffucult(level);
        // The leading space and the percent sign make the match exact: \" +5%\" isn't found in \"
        // +15%\" or \" +50%\".
        const std::string told = " +" + std::to_string(stronger) + "%";
        EXPECT_NE(labyrinth.Text_modificator->text.find(told), std::string::npos) << labyrinth.Text_modificator->text;
    }
}

TEST_F(LabyrinthLevelChoice, TellsWhatTheDayMakesOfIt) {
    const auto told = [&](int changes) {
        here.changes = changes;
        labyrinth.SelectDiffucult(1);
        return labyrinth.Text_modificator->text;
    };
    // The text without changes is taken first, since the lines of the day must be added behind it
    // and leave it as it is.
    const std::string plain = told(0);
    EXPECT_EQ(told(-3),
              plain + localized("Weakening_lab_mod") + localized("Weakening_lab_mod_info", 3, 3, 6, 2, 0, 3, 30));
    EXPECT_EQ(told(3), plain + localized("Blessing_lab_mod") + localized("Blessing_lab_mod_info", 3, 3, 3, 15));
}

TEST_F(LabyrinthLevelChoice, CanBeWonWithoutABattle) {
    labyrinth.SelectDiffucult(2);
    const int gold = Game_Control::Gold, crystals = Game_Control::Crystals;
    // No answer at all, an error, and an answer that breaks off before ⊡ must each leave the try
    // and the 4 of Auto unspent.
    for (const std::optional<std::string>& answer : {std::optional<std::string>(), {"Error: 10007"}, {"12—2"}}) {
        ask([&] { labyrinth.Win(); }, answer);
        EXPECT_EQ(std::pair(labyrinth.Try_Enter, bag.Auto_Battle), std::pair(1, 4));
    }
    ask([&] { labyrinth.Win(); }, "3—2⊡Sym_1—1");
    const Form& form = network.sent.back().form;
    EXPECT_EQ(form.url_encoded(), "tokenPost=&MethodType=m_winLabAuto&SelectedMap=1&SelectedDiff=2&Session=");
    // The try and all 4 of Auto are spent. The energy falls from 24 to 3, the first number of the
    // answer, and the second number, 2, is the location that is now open.
    EXPECT_EQ(std::tuple(labyrinth.Try_Enter, bag.Auto_Battle, EnergyControl::Cur_Energy), std::tuple(0, 0, 3));
    EXPECT_EQ(std::pair(Game_Control::Gold, Game_Control::Crystals), std::pair(gold + 875, crystals + 10));
    EXPECT_EQ(std::tuple(bag.Sym_1, bag.Sym_1_g, bag.Exp_heroes_bottle, bag.Souls, bag.Ingot),
              std::tuple(1, 1, 1464, 10, 10));
    // One slot each for gold, crystals and the five things counted above.
    EXPECT_EQ(menu.selected_reward_slot_list.size(), 7);
    EXPECT_TRUE(location(2).shown() && labyrinth.HaveMap == 2 && !menu.Panel_MapLabInfo->shown());
    EXPECT_EQ(here.levelLocation, 4) << "more was won here before";
}

}  // namespace
