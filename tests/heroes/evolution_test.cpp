/*
 * Plays the evolution of a hero from choosing the form to the view that follows it. A test opens a
 * form, fills the slots with heroes or lost souls, sends the request and runs the stage so that
 * the queued answer takes effect. Slot 0 holds the evolving hero and slots 1 to 3 what is spent on
 * him. The slots and targets live in Game_Control and in static fields, so opening, filling and
 * starting have to come in this order.
 */
#include <gtest/gtest.h>

#include "engine/touch.h"
#include "engine/words.h"
#include "formations/formations.h"
#include "heroes/evolution/fusion_slots.h"
#include "items/artefacts.h"
#include "items/worn_artefacts.h"
#include "panel_stage.h"
#include "quests/quest.h"

namespace {

using Links = EvolutionLinks;

// Sets up a menu in which heroes can be opened and evolved; the tests add the heroes, souls and
// answers they need.
struct Evolution : testing::Test {
    PanelStage stage;
    Game_Control& menu = stage.menu;
    Control_Panel& close = *stage.add<Control_Panel>();

    Evolution() {
        close.Target = stage.root->add_child("Panel_Evolution_Info");
        menu.Button_Close_Evolution_Info = &close;
        // The tests read achievements up to index 19, so twenty must exist.
        menu.All_quest_Achievement = stage.several<Quest>(20);
        // Gives each known type a passive for all nine forms, so that opening any form finds one.
        for (auto& type : menu.AllUnits_Evol)
            if (type) type->Passive.assign(9, "0");
        Game_Control::Heroes_Info_tab = 0;
    }

    // The number is set by hand because requests, answers and the offered heroes are told apart by
    // it.
    Unit& hero(int id, const PanelStage::Hero& wanted) {
        Unit& hero = stage.hero(wanted);
        hero.Unit_ID = id;
        return hero;
    }
    Links& slot(int number) { return *menu.Icon_Unit_Evol_info[number]; }

    // The tab on which the hero becomes that form; 9 is any with red stars.
    void open_fusion(Unit& hero, int form) {
        hero.OpenPanelUnit();
        menu.SwitchInfoHeroes(3);
        // Form 9 has no place of its own in the list and falls back to the one for red stars.
        const Ref<Node> place = at(menu.AllUnits_Evol[hero.Type]->Need_Evol_Unit, form);
        (place ? *place->get<Links>() : *menu.Evolution_Unit_5).OpenFusionPanel();
        // A form out of reach leaves the button blocked, and the fusion window then stays closed.
        if (menu.Button_Show_evol->takes_touches) menu.Show_window_evolution();
    }
    void fill(int number, Unit& material) {
        // Chooses the slot first; opening a hero after that puts him into it. The same order holds
        // for a lost soul.
        slot(number).FusionSort();
        material.OpenPanelUnit();
    }
    void fill(int number, Item& soul) {
        slot(number).FusionSort();
        soul.AddItemInEvolutionSlot();
    }
    void start() {
        SendData::SD->M_Evolution();
        stage.run(0.2f);
    }
    std::set<int> offered_for(int number) {
        slot(number).FusionSort();
        std::set<int> offered;
        // Sorting hides the heroes that don't fit, so those still shown are the ones on offer.
        for (auto& hero : menu.All_Player_Units)
            if (hero->node()->shown()) offered.insert(hero->Unit_ID);
        return offered;
    }
    Item& souls(const std::string& name, int count) {
        LoadData::LD->GetInventory(name + "—" + std::to_string(count), false);
        return **std::ranges::find(Inventory::Inv->All_Inventory_cons, name, [](auto& card) { return card->Id; });
    }
};

// A hero of grade 0 at level 20, ready to start: he stands in the campaign, his three materials
// are in their slots and the souls suffice.
struct SlayerEvolves : Evolution {
    Unit& slayer = hero(500, {.type = 12, .grade = 0, .level = 20});
    std::array<Unit*, 3> materials{&hero(501, {.type = 14, .grade = 0}), &hero(502, {.type = 2, .grade = 0}),
                                   &hero(503, {.type = 30, .grade = 0})};
    // The third value is the new hero's number, the fourth makes him golden and the last is his
    // accuracy. The stats between are worked out further, so 1000 ends as 2274 HP.
    const std::string answer = "0—0—777—1—1000—100—50—100—95";

    SlayerEvolves() {
        Inventory::Inv->Souls = 100;
        slayer.AddUnitInBattleSlot({}, false);
        open_fusion(slayer, 1);
        for (int i = 0; i < 3; ++i) fill(i + 1, *materials[i]);
    }
};

TEST_F(SlayerEvolves, AndKeepsHisPlaceAndWhatHeWears) {
    // Worn by the slayer himself, so it has to pass to the hero who replaces him.
    const Ref<Item> weapon = add_artefact({.id = "w", .set = 1, .type = 1, .rarity = 1, .class_bonus = 5, .value = 10});
    weapon->type_upgrade_1 = 2, weapon->value_upgrade_1 = 10;
    put_on(slayer, weapon);
    slayer.AddUnitInDefenseArena({}, false);
    // Of the places he holds, this is the one he loses; the campaign and the arena defence take
    // over the new hero.
    slayer.AddUnitInBossGlobal({}, false);
    // Worn by a material, so it must return to the bag when that hero is spent. The bag then holds
    // the helmet but not the weapon.
    const Ref<Item> helmet = add_artefact({.id = "h", .set = 1, .type = 2, .rarity = 1, .value = 1});
    put_on(*materials[0], helmet);
    menu.SwitchBlockUnit();
    ASSERT_TRUE(menu.Button_Start_Evolution->takes_touches);
    stage.network.queue(answer);
    start();

    const Form& form = stage.network.sent.back().form;
    EXPECT_EQ(form["TargetEvolutionType"] + " " + form["TargetEvolutionGrade"], "12 1");
    // The evolving hero goes first, then the materials in the order of their slots.
    EXPECT_EQ(form["Unit_id_0"] + form["Unit_id_1"] + form["Unit_id_2"] + form["Unit_id_3"], "500501502503");

    ASSERT_EQ(menu.All_Player_Units.size(), 1u);
    const Ref<Unit> now = menu.All_Player_Units[0];
    EXPECT_EQ(now->Unit_ID, 777);
    EXPECT_TRUE(now->isGold);
    EXPECT_EQ(now->Star, 2);
    EXPECT_EQ((std::array{now->HP, now->Damage, now->Defense, now->Speed}), (std::array{2274, 201, 100, 170}));
    EXPECT_EQ(now->Accuracy, 95);
    // Hero and slot must point at each other, or the slot would still refer to the one who was
    // spent.
    EXPECT_TRUE(now->SelectedCampaingSlot && now->SelectedCampaingSlot->slotUnit == now);
    EXPECT_TRUE(now->SelectedArenaSlot);
    EXPECT_FALSE(SendData::SD->block_arenasave_exit);
    EXPECT_FALSE(has_hero(menu.Slots_BossGlobal));
    EXPECT_EQ(Inventory::Inv->All_Inventory_Art, std::vector<Ref<Item>>{helmet});
    // Index 11 grows by 100, as many as the souls he had for it, while index 12 must not move.
    for (auto [achievement, gained] : {std::pair(11, 100), {17, 2}, {19, 1}, {12, 0}})
        EXPECT_EQ(menu.All_quest_Achievement[achievement]->CurrentValue, gained) << achievement;

    EXPECT_TRUE(menu.Panel_Animation_Evolution->shown());
    EXPECT_FALSE(menu.Panel_Info_left->shown());
    // Skipping acts on the panel's target, so the animation gets a panel of its own. The hero's
    // page appears only after it.
    Control_Panel& animation = *stage.add<Control_Panel>();
    animation.Target = menu.Panel_Animation_Evolution;
    animation.EvolutionAnimSkip();
    EXPECT_FALSE(menu.Panel_Animation_Evolution->shown());
    EXPECT_TRUE(menu.Panel_Info_left->shown() && menu.GoldCircle->shown());
    EXPECT_EQ(menu.Text_Info_level_unit->text, "1/40");
    EXPECT_TRUE(now->isBlock) << "he stays locked";
    const auto shown = [&] { return menu.Text_Info_Unit_Damage->text + " " + menu.Text_Info_Unit_Defense->text; };
    // The weapon adds 26 to the damage of 201 and 10 to the defence of 100; taking it off below
    // leads back to the bare values.
    EXPECT_EQ(shown(), "227 110");
    EXPECT_EQ(menu.Text_Info_Unit_Power->text, "791");
    take_off(*now, weapon);
    now->StatCheckMax(false);
    EXPECT_EQ(shown(), "201 100");
}

TEST_F(SlayerEvolves, AndStaysInHisWaveWhicheverIsArranged) {
    // Waves are chosen from 1 but stored from 0, so wave 2 is slots_of(formation, 1). Another wave
    // is selected before the answer arrives, and the new hero must still go to the one where the
    // old hero stood.
    menu.selectedWave = 2;
    slayer.AddUnitInBattleSlotElite({}, false);
    menu.selectedWave = 1;
    stage.network.queue(answer);
    start();
    const Formation& formation = *find_formation("CampaingElite");
    EXPECT_FALSE(has_hero(slots_of(formation, 0)));
    EXPECT_TRUE(has_hero(slots_of(formation, 1)));
    EXPECT_TRUE(menu.All_Player_Units[0]->SelectedCampaingSlotElite);
}

TEST_F(SlayerEvolves, NothingHappensWithoutAReadableAnswer) {
    // Three kinds of failure: no answer, a refusal, and one that breaks off in the middle of the
    // stats.
    stage.network.queue(std::nullopt);
    stage.network.queue("Error: 009");
    stage.network.queue("0—0—777—1—1000—a");
    for (int i = 0; i < 3; ++i) {
        start();
        EXPECT_EQ(menu.All_Player_Units.size(), 4u);
        // Heroes and slots stay as they were, so the player can simply start again.
        EXPECT_TRUE(slot(0).TargetUnit == &slayer && slot(3).TargetUnit == materials[2]);
        EXPECT_TRUE(menu.Button_Start_Evolution->takes_touches);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    }
    // One request for each start; a failed one isn't repeated unasked.
    EXPECT_EQ(stage.network.sent.size(), 3u);
}

// A tap with two fingers is none, but the answer doesn't wait for them to leave.
TEST_F(SlayerEvolves, TheViewClosesUnderTwoFingers) {
    stage.network.queue(answer);
    // Holds the answer back until both fingers are down, so that it is handled while they rest on
    // the screen.
    stage.network.held = true;
    start();
    fingers.several = true;
    for (int finger : {0, 1}) fingers.press(finger, {5000, 5000});
    stage.network.held = false;
    stage.run(0.2f);
    // Makes sure that the fingers were still there when the view had closed.
    EXPECT_EQ(fingers.count(), 2);
    EXPECT_EQ(Game_Control::selected_position_setup_army, "Heroes");
    EXPECT_FALSE(slot(0).TargetUnit || slot(1).TargetUnit);
    EXPECT_FALSE(menu.Button_Start_Evolution->takes_touches);
    close.Target = menu.Panel_Animation_Evolution;
    close.CloseEvolutionAnim();
    EXPECT_EQ(menu.Text_Info_level_unit->text, "1/40");
    // The fingers don't belong to this fixture, so they are lifted before it ends.
    for (int finger : {0, 1}) fingers.release(finger);
    stage.run(0.1f);
}

TEST_F(Evolution, EachSlotOffersWhoFitsIt) {
    Unit& angel = hero(1, {.type = 2, .grade = 7, .level = 80});
    // Each hero differs from the angel in one way: a lower grade, another type, a lock or a place
    // in the arena defence.
    hero(2, {.type = 2, .grade = 7}), hero(3, {.type = 2, .grade = 6}), hero(4, {.type = 12, .grade = 7});
    hero(5, {.type = 12, .grade = 7}).isBlock = true;
    hero(6, {.type = 2, .grade = 4});
    Unit& defender = hero(7, {.type = 2, .grade = 7});
    defender.AddUnitInDefenseArena({}, false);
    open_fusion(angel, 9);
    EXPECT_EQ(Links::TargetEvolGrade, 10);
    EXPECT_EQ(slot(1).Full_Image_Unit_Evolution->material, menu.Grayscale);
    // The first slot wants the angel's own type and grade, which leaves 2 and 7.
    EXPECT_EQ(offered_for(1), (std::set{2, 7}));
    // He is on offer, but tapping him gives an error and the slot stays empty, because he defends
    // the arena.
    defender.OpenPanelUnit();
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_040"));
    EXPECT_FALSE(slot(1).TargetUnit);
    // This slot takes other types and also grade 6; grade 4 is too low and number 5 is locked.
    EXPECT_EQ(offered_for(2), (std::set{2, 3, 4, 7}));
}

TEST_F(Evolution, LostSoulsComeBackUnlessTheyAreSpent) {
    Unit& knight = hero(1, {.type = 56, .grade = 9, .level = 100});
    Item &warriors = souls("ls_w", 1), &any = souls("ls", 2), &mages = souls("ls_m_g", 1);
    Inventory::Inv->Souls = 6000;
    const auto fill_all = [&] {
        open_fusion(knight, 9);
        warriors.alpha_anim->opacity = 0;  // the bag was left while it faded in
        slot(1).FusionSort();
        EXPECT_EQ(warriors.alpha_anim->opacity, 1);
        // The first slot asks for a warrior, so neither the general soul nor the mage's may be
        // seen.
        EXPECT_TRUE(warriors.node()->shown() && !any.node()->shown() && !mages.node()->shown());
        fill(1, warriors), fill(2, any), fill(3, any);
        EXPECT_TRUE(menu.Button_Start_Evolution->takes_touches);
        // One warrior's soul and two general ones fill the three slots, so a soul leaves the count
        // as soon as it is placed.
        EXPECT_EQ(warriors.Count + any.Count, 0);
    };
    fill_all();
    close.JustClose();
    // The factor of ten keeps the two counts apart: 12 means one warrior's soul and two general
    // ones are back.
    EXPECT_EQ(warriors.Count * 10 + any.Count, 12);
    EXPECT_FALSE(menu.Button_Start_Evolution->takes_touches) << "the next hero would be sent with nothing";

    fill_all();
    // The mage's soul pushes a general one out of slot 3, and that one returns to the bag at once.
    fill(3, mages);
    EXPECT_EQ(any.Count, 1);
    stage.network.queue("⌽5—0—2—0—1—1—1—1—1");
    start();
    EXPECT_EQ(stage.network.sent.back().form["Soul_id_3"], "ls_m_g");
    const Inventory& bag = *Inventory::Inv;
    // The souls in the slots and all 6000 ordinary ones are spent; the one general soul that was
    // pushed out remains.
    EXPECT_EQ((std::array{bag.lostsoul_warrior, bag.lostsoul, bag.lostSoul_mage_g, bag.Souls, bag.Exp_heroes_bottle}),
              (std::array{0, 1, 0, 0, 5}));
    EXPECT_EQ(any.Count, 1);
    EXPECT_EQ(menu.All_Player_Units[0]->Grade, 12);
}

TEST_F(Evolution, OnlyTheNextFormsCanBeReached) {
    Unit& angel = hero(1, {.type = 2, .grade = 1, .level = 39});
    Inventory::Inv->Souls = 499;
    // From grade 1 the next forms are 3 and 4. Form 1 is the hero himself, 6 lies two steps ahead
    // and 0 behind him.
    for (auto [form, within_reach] : {std::pair(3, true), {4, true}, {1, false}, {6, false}, {0, false}}) {
        open_fusion(angel, form);
        // open_fusion presses the button when it can, so an open fusion window counts as within
        // reach too.
        EXPECT_EQ(menu.Button_Show_evol->takes_touches || menu.Panel_Fuse->shown(), within_reach) << form;
        close.JustClose();
    }
    open_fusion(angel, 3);
    EXPECT_EQ(slot(0).Text_Level->text, "39/40");
    EXPECT_TRUE(menu.Text_evol_notEnoughtLevel->shown());
    EXPECT_EQ(menu.Text_cost_souls->colour, menu.color_red);
    // All three slots are filled, yet level 39 of 40 and 499 souls still keep the fusion from
    // starting.
    for (int i = 1; i <= 3; ++i) fill(i, hero(i + 1, {.type = 2, .grade = 1}));
    EXPECT_EQ(Links::fusion_have_unit, 3);
    EXPECT_FALSE(menu.Button_Start_Evolution->takes_touches);
}

}  // namespace
