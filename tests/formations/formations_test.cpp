/*
 * Checks the rules that the formations of the different modes share: where a tapped hero goes, who
 * is barred, how power is counted and when the buttons wake. The open mode is held in
 * selected_position_setup_army, and current_formation() finds its row in the table of formations,
 * through which the helpers reach slots and heroes. Tests of saving queue an answer, send the
 * request and let time run until the answer has taken effect. Leaving a formation keeps its heroes
 * but takes their marks off the list.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "formation_stage.h"
#include "net/error_list.h"
#include "story/story.h"

namespace {

struct FormationsTest : testing::Test, FormationStage {
    // Where the hero stands in the open formation, or -1.
    int place(const Unit& hero) {
        // A formation must be open, since the result is used without a check.
        const Formation& formation = *current_formation();
        const auto& slots = menu.*formation.slots;
        const auto found = std::ranges::find(slots, hero.*formation.slot_of_hero);
        // Hero and slot must name each other. A hero whose slot is held by somebody else counts as
        // not placed.
        if (found == slots.end() || (*found)->slotUnit != &hero) return -1;
        return static_cast<int>(found - slots.begin());
    }
    static bool covered(const Unit& hero) {
        return hero.Block_double->shown() && hero.Image_sprite->material == "Grayscale";
    }
    // The picture must agree with whether the button can be pressed, so both are checked together.
    void expect_awake(Ref<Node> button, bool awake) {
        EXPECT_EQ(button->interactable, awake);
        EXPECT_EQ(button->picture, awake ? menu.Button_blue : menu.Button_gray);
    }
};

TEST_F(FormationsTest, TapsFillTheCampaignFormationUntilItIsStrongEnough) {
    // An enemy of 1000 asks for 300. The mage's 200 are too few, and with the warrior's 120 the
    // sum of 320 is enough.
    Game_Control::PowerCampaingEnemy = 1000;
    Unit& mage = hero({.type = 12, .class_number = 6, .power = 200});
    Unit& twin = hero({.type = 12, .class_number = 6, .power = 500});
    Unit& warrior = hero({.type = 56, .class_number = 1, .power = 120});
    menu.FromMapToSelectUnit();
    expect_awake(menu.Button_StartBattle, false);

    mage.OpenPanelUnit();
    EXPECT_EQ(place(mage), 3);
    EXPECT_TRUE(mage.Galka->shown());
    EXPECT_TRUE(covered(twin));
    EXPECT_EQ(menu.Text_power_campaing_formation->text, "200");
    // The text names the whole power needed, 300, and not the 100 still missing.
    EXPECT_EQ(menu.Text_Need_Power_Campaing->text, localized("CampaingNeedPower", "FF4B4B", "300"));
    expect_awake(menu.Button_StartBattle, false);

    warrior.OpenPanelUnit();
    EXPECT_EQ(place(warrior), 0);
    EXPECT_EQ(menu.Text_Need_Power_Campaing->text, "");
    expect_awake(menu.Button_StartBattle, true);

    // A hero of a type that already stands here is refused: the mark goes to slot 3, where the
    // mage is, and the power stays 320.
    twin.OpenPanelUnit();
    EXPECT_EQ(place(twin), -1);
    EXPECT_TRUE(menu.Select_Block_Parent->parent() == menu.Slots_Battle[3]->node());
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_same_type"));
    EXPECT_EQ(Game_Control::PowerCampaingUnits, 320);

    // Leaving clears ticks and covers from the list, while the mage keeps his slot. Opening the
    // formation again has to draw the marks anew.
    menu.BackFromSelectUnitBattle(false);
    EXPECT_EQ(Game_Control::selected_position_setup_army, "Heroes");
    EXPECT_FALSE(mage.Galka->shown());
    EXPECT_FALSE(covered(twin));
    EXPECT_TRUE(menu.Slots_Battle[3]->slotUnit == &mage);

    menu.FromMapToSelectUnit();
    EXPECT_TRUE(mage.Galka->shown());
    EXPECT_TRUE(covered(twin));

    // A second tap takes the hero out, and the 200 that remain are below 300 again.
    warrior.OpenPanelUnit();
    EXPECT_EQ(place(warrior), -1);
    expect_awake(menu.Button_StartBattle, false);
}

TEST_F(FormationsTest, NobodyFightsAloneWithoutHeroes) {
    Game_Control::PowerCampaingEnemy = 3;
    menu.FromMapToSelectUnit();
    // Against so weak an enemy no power is asked for, so it is the lack of heroes alone that keeps
    // the button asleep.
    EXPECT_EQ(menu.Text_Need_Power_Campaing->text, "");
    expect_awake(menu.Button_StartBattle, false);
}

TEST_F(FormationsTest, AHeroTakesTheFirstFreeSlotOfHisRow) {
    // In a squad the first three slots are the front row and the last three the back row. Classes
    // 1 to 3 look in front first and 4 to 6 at the back, then in the other row. Wave 2 starts at
    // slot 6, so with 9, 10 and 11 taken a hero of class 4 goes to 6. A full wave gives -1, even
    // if other waves have room.
    const struct {
        const char* mode;
        int wave, class_number;
        std::vector<int> taken;
        int slot;
    } cases[] = {
        {"Campaing", 1, 5, {}, 3},
        {"Campaing", 1, 3, {}, 0},
        {"Campaing", 1, 4, {0, 3, 4, 5}, 1},
        {"Campaing", 1, 2, {0, 1, 2}, 3},
        {"CampaingElite", 2, 4, {9}, 10},
        {"CampaingElite", 2, 4, {9, 10, 11}, 6},
        {"CampaingElite", 1, 1, {0, 1, 2, 3, 4, 5}, -1},
    };
    for (auto& [mode, wave, class_number, taken, slot] : cases) {
        Game_Control::selected_position_setup_army = mode;
        menu.selectedWave = wave;
        const auto& slots = menu.*current_formation()->slots;
        // Each case starts from empty slots. The taken ones are filled directly and not by taps,
        // so the rule against two heroes of one type does not get in the way.
        for (auto& other : slots) other->slotUnit = {};
        for (int other : taken) slots[other]->slotUnit = &hero({.type = 50});
        Unit& placed = hero({.class_number = class_number});
        placed.OpenPanelUnit();
        EXPECT_EQ(place(placed), slot) << mode << " class " << class_number;
        EXPECT_EQ(placed.Galka->shown(), slot >= 0);
    }
}

TEST_F(FormationsTest, AnEvolvedHeroLeavesNoMarksInTheList) {
    Unit& twin = hero({.type = 7});
    Unit& evolved = hero({.type = 7});
    // The hero enters the dungeon without a tap and while no formation is open, so the list must
    // stay unmarked although his slot is already in use.
    evolved.AddUnitInDungeon({}, true);
    EXPECT_TRUE(evolved.SelectedDungeonSlot->root_slot->takes_touches);
    EXPECT_FALSE(evolved.Galka->shown());
    EXPECT_FALSE(covered(twin));
}

TEST_F(FormationsTest, AHeroCanBeTouchedWhenHeHasArrived) {
    Unit& placed = hero({});
    menu.FromMapToSelectUnit();
    // The figure sets out from where the hero's picture is in the list and travels to its resting
    // place. Until it arrives the slot takes no touches.
    placed.Image_sprite->position = {400, 100};
    placed.OpenPanelUnit();
    const Slot& slot = *placed.SelectedCampaingSlot;
    EXPECT_EQ(slot.Unit_Prefab->position, Vec3(400, 100));
    EXPECT_FALSE(slot.root_slot->takes_touches);
    run(1);
    EXPECT_EQ(slot.Unit_Prefab->position, slot.rest_position);
    EXPECT_TRUE(slot.root_slot->takes_touches);

    // Out, in and out again, with no time between. The flight begun by the second tap must not
    // wake the slot or show the figure after the third has emptied it.
    placed.OpenPanelUnit();
    placed.OpenPanelUnit();
    placed.OpenPanelUnit();
    run(1);
    EXPECT_FALSE(slot.root_slot->takes_touches);
    EXPECT_FALSE(slot.Unit_Prefab->shown());
}

TEST_F(FormationsTest, ATapOnASlotGivesItsHeroBackInEveryMode) {
    for (auto& formation : formations) {
        Game_Control::selected_position_setup_army = formation.mode;
        Unit& placed = hero({.power = 70});
        placed.OpenPanelUnit();
        EXPECT_EQ(*formation.squads[0].power, 70) << formation.mode;
        // The slot is fetched before the hero is removed, because the checks below still need it.
        const Ref<Slot> slot = placed.*formation.slot_of_hero;
        slot->RemoveUnit();
        EXPECT_EQ(place(placed), -1) << formation.mode;
        EXPECT_FALSE(slot->slotUnit);
        EXPECT_EQ(*formation.squads[0].power, 0) << formation.mode;
        expect_awake(menu.*formation.start_button, false);
    }
}

TEST_F(FormationsTest, PowersAreCountedAnew) {
    Unit& placed = hero({.power = 500});
    for (const char* mode : {"Campaing", "ArenaDefense"}) {
        Game_Control::selected_position_setup_army = mode;
        // Takes off the tick of the mode before, as leaving that formation would, so that the tap
        // starts from an unmarked hero.
        placed.Galka->hide();
        placed.OpenPanelUnit();
    }
    placed.power = 11000;
    placed.Level = 6;
    // Counting twice must give the same sum. If the powers were added to the old ones, the second
    // round would show 22000.
    for (int i = 0; i < 2; ++i) menu.PowerFormation();
    EXPECT_EQ(Game_Control::PowerCampaingUnits, 11000);
    EXPECT_EQ(menu.Text_power_campaing_formation->text, "11.0k");
    EXPECT_EQ(menu.Text_Arena_Power_place->text, "11.0k");
    // Power and level were changed after the hero was placed, so the count also has to refresh
    // what his slots show, in modes that are not open too.
    EXPECT_EQ(placed.SelectedArenaSlot->Text_Level->text, "6");
    EXPECT_EQ(menu.Text_power_labyrinth_formation->text, "0");
}

TEST_F(FormationsTest, ATrialBarsClassesAndAsksForPower) {
    const Trial& trial = *Trial::TR;
    // Hiding these four leaves the warriors and mages barred, which is what the list of buttons
    // below expects.
    for (auto& bar : {trial.Block_Animal, trial.Block_Defender, trial.Block_Priest, trial.Block_Slayer}) bar->hide();
    const Ref<Node> barred[] = {menu.Sort_class_Warrior, menu.Sort_class_Mage, menu.Sort_class_Warrior_leader,
                                menu.Sort_class_Mage_leader};
    Game_Control::PowerTrialDefender = 1000;
    Unit& fighter = hero({.class_number = 3, .power = 300});
    // Placed without a tap, so both directions of the link are set by hand.
    fighter.SelectedTrialSlot = menu.Slots_Trial[1];
    menu.Slots_Trial[1]->hold(&fighter);

    menu.TrialSetupAttack();
    for (auto& button : barred) {
        EXPECT_FALSE(button->takes_touches);
        EXPECT_EQ(button->material, "Grayscale");
    }
    EXPECT_TRUE(menu.Block_Mage_sort->shown());
    EXPECT_TRUE(menu.Sort_class_Priest->takes_touches);
    expect_awake(menu.Button_Start_Trial, true);

    // Leaving must give the sort buttons back their touches and colours, or the classes would stay
    // barred outside the trial.
    menu.BackFromSelectUnitBattle(false);
    for (auto& button : barred) {
        EXPECT_TRUE(button->takes_touches);
        EXPECT_EQ(button->material, "");
    }
    EXPECT_FALSE(menu.Block_Mage_sort->shown());

    // The hero's 300 were just enough against 1000. A tenth less is refused, so the power is not
    // rounded up before it is compared.
    fighter.power = *Decimal::from("299.9");
    menu.TrialSetupAttack();
    expect_awake(menu.Button_Start_Trial, false);
    EXPECT_EQ(menu.Text_Need_Power_Trial->text, localized("CampaingNeedPower", "FF4B4B", "300"));
}

TEST_F(FormationsTest, AChangedArenaDefenceIsSavedBeforeItIsLeft) {
    Unit& defender = hero({.class_number = 4});
    menu.ArenaSetupDefense();
    expect_awake(menu.Button_Save_Arena, false);

    defender.OpenPanelUnit();
    // In and out again leaves a changed but empty defence. It can be neither left nor saved, and
    // no request goes out.
    defender.OpenPanelUnit();
    menu.BackFromSelectUnitBattle(false);
    SendData::SD->M_SaveArenaDefenders();
    EXPECT_TRUE(network.sent.empty()) << "nobody defends";
    EXPECT_EQ(Game_Control::selected_position_setup_army, "ArenaDefense");

    defender.OpenPanelUnit();
    menu.Slot_Leader_Arena_Defense->OpenPanelSelectLeader();
    // From the list of leaders, going back leads to the formation and does not count as leaving
    // it.
    menu.BackFromSelectUnitBattle(false);
    EXPECT_TRUE(menu.Canvas_Army->canvas_on) << "from the leaders there is a way back";
    expect_awake(menu.Button_Save_Arena, true);
    SendData::SD->afterUpgradeUnitSaveArena = true;
    // The number before the dash is the new power of the defence, shown as 12.3k.
    network.queue("12345—4");
    SendData::SD->M_SaveArenaDefenders();
    EXPECT_EQ(network.sent[0].form["MethodType"], "m_SaveArenaDefenders");
    EXPECT_EQ(network.sent[0].form["Leader_type"], "0");
    EXPECT_EQ(network.sent[0].form["Unit_id_2"], "0");
    // A hero of class 4 goes to the back row, whose first slot is 3, and the first hero made has
    // ID 100.
    EXPECT_EQ(network.sent[0].form["Unit_id_3"], "100");
    run(0.2f);
    EXPECT_EQ(menu.Text_Arena_Power_place->text, "12.3k");
    // A successful save closes the formation by itself and opens the arena.
    EXPECT_EQ(Game_Control::selected_position_setup_army, "Heroes");
    EXPECT_TRUE(menu.Panel_Arena->shown());
    EXPECT_FALSE(SendData::SD->afterUpgradeUnitSaveArena);
}

TEST_F(FormationsTest, AnotherLeaderOfTheDefenceIsAChangeToo) {
    Leader& general = leader(8, 1);
    // The hero is there before the formation is opened, so he is no change and the leader alone
    // has to wake the button.
    menu.Slots_Defense_Arena[0]->hold(&hero({}));
    menu.ArenaSetupDefense();
    menu.Slot_Leader_Arena_Defense->OpenPanelSelectLeader();
    general.OpenPanelUnit();
    expect_awake(menu.Button_Save_Arena, true);
    menu.BackFromSelectUnitBattle(false);
    EXPECT_EQ(Game_Control::selected_position_setup_army, "ArenaDefense");
}

TEST_F(FormationsTest, AFailedSaveLetsThePlayerGo) {
    hero({});
    for (const char* answer : {"Error: 009", "", "not a number—"}) {
        menu.ArenaSetupDefense();
        menu.All_Player_Units[0]->Galka->hide();
        menu.All_Player_Units[0]->OpenPanelUnit();
        network.queue(answer);
        SendData::SD->M_SaveArenaDefenders();
        run(0.3f);
        // Whatever the answer, the block on leaving and the loading panel must go, or the player
        // would be stuck in the formation.
        EXPECT_FALSE(SendData::SD->block_arenasave_exit);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    }
}

TEST_F(FormationsTest, AnUnsavedDefenceCanBeSavedLater) {
    menu.ArenaSetupDefense();
    hero({}).OpenPanelUnit();
    // After the failed save the change is still unsaved, so the button is awake when the formation
    // is opened again. After the good one it sleeps.
    for (auto [answer, awake] : {std::pair("Error: 009", true), {"500—7", false}}) {
        network.queue(answer);
        SendData::SD->M_SaveArenaDefenders();
        run(0.2f);
        // A successful save has already closed the formation, so going back is needed only after
        // the failure.
        if (current_formation()) menu.BackFromSelectUnitBattle(false);
        menu.ArenaSetupDefense();
        expect_awake(menu.Button_Save_Arena, awake);
    }
}

TEST_F(FormationsTest, BackTakesTheTutorialToTheStepBeforeTheFormation) {
    add<Story>();
    // Steps 8 and 9 both return to 7, and step 12 stays as it is, because going back must not
    // touch steps that do not belong to a formation.
    for (auto [step, before] : std::map<int, int>{{4, 1}, {8, 7}, {9, 7}, {31, 30}, {12, 12}}) {
        Story::TutorialStep = step;
        menu.FromMapToSelectUnit();
        menu.BackFromSelectUnitBattle(false);
        EXPECT_EQ(Story::TutorialStep, before);
    }
}

}  // namespace
