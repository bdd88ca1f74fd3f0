/*
 * Plays the server's part for the requests that give up, reset or change a hero, and checks what
 * the game then does with the reply. A test opens a hero's panel, queues a reply text and calls
 * one method of SendData; the stage then runs a little time so that the reply is handled. Most
 * effects are read back from shared state: the crystals, the bag, the menu's texts and panels, and
 * the form fields that were sent. The replies are fields parted by a long dash, and a refused or
 * unreadable one must leave the hero and the crystals alone.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "heroes/panel_stage.h"
#include "items/artefacts.h"
#include "items/worn_artefacts.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"
#include "skills/passive_text.h"

namespace {

// The stage is declared first because members are initialised in order of declaration, and the
// menu reference is taken from it.
struct HeroRefundRequests : testing::Test {
    PanelStage stage;
    Game_Control& menu = stage.menu;
    Inventory& bag = *Inventory::Inv;
    SendData& requests = *SendData::SD;

    HeroRefundRequests() {
        Story::TutorialStep = 0;
        menu.All_quest_Achievement = stage.several<Quest>(20);
        menu.reward_slot = stage.several<Win_Battle_Reward>(52);
        for (int souls : {46, 47}) menu.reward_slot[souls]->Button = stage.add<Item>();
        menu.Panel_Info_Hero->add<Control_Panel>();
    }
    Unit& open(const PanelStage::Hero& wanted, int crystals) {
        Unit& hero = stage.hero(wanted);
        Game_Control::Crystals = crystals;
        hero.OpenPanelUnit();
        return hero;
    }
    // The reply is queued before the request is made, so it is there when the request asks for it.
    // A null optional stands for no reply at all, which is not the same as an empty text: an empty
    // one still dismisses the hero, a null one leaves him.
    void answer(void (SendData::*request)(), std::optional<std::string> text) {
        stage.network.queue(std::move(text));
        (requests.*request)();
        stage.run(0.2f);
    }
    int crystals_spent() const { return menu.All_quest_Achievement[achievement::crystals_spent]->CurrentValue; }
};

TEST_F(HeroRefundRequests, ResetGivesHisLevelsBack) {
    Unit& hero = open({.grade = 3, .level = 30, .exp = 5000}, 120);
    menu.levelled_hero = &hero;
    menu.HowManyLvlUp = 2;
    // The reply is a pair of reward number and amount, and the slot shown is the number less one:
    // 7 lights slot 6, and 5000 goes into the bottles. The price is not in the reply: three stars
    // cost 50, so 120 crystals become 70.
    answer(&SendData::M_ResetUnit, "7—5000");
    EXPECT_EQ(stage.network.sent[0].form["MethodType"], "m_resetUnit");
    EXPECT_EQ(stage.network.sent[0].form["targetId"], "1234");
    EXPECT_EQ(hero.Level, 1);
    EXPECT_EQ(hero.Exp, 0);
    EXPECT_EQ(Game_Control::Crystals, 70);
    EXPECT_EQ(bag.Exp_heroes_bottle, 5000);
    EXPECT_EQ(crystals_spent(), 50);
    EXPECT_EQ(menu.Text_Info_level_unit->text, "1/60");
    EXPECT_TRUE(menu.Button_LvlUp_Unit->takes_touches);
    EXPECT_EQ(menu.HowManyLvlUp, 0) << "levels that were bought before are gone too";
    // The flag records that a hero's strength has changed, so resetting him raises it just as
    // buying levels does.
    EXPECT_TRUE(requests.afterUpgradeUnitSaveArena);
    EXPECT_TRUE(menu.reward_slot[6]->node()->shown());
}

TEST_F(HeroRefundRequests, WhoIsDismissedLeavesHisArtefacts) {
    Unit& stays = stage.hero({});
    // Held as a Ref and not as a reference, since the hero is destroyed by the reply and the Ref
    // then tests false.
    Ref<Unit> hero = &open({.grade = 1}, 0);
    hero->isGold = true;
    const auto helmet = add_artefact({.id = "h", .set = 1, .type = 2, .rarity = 1});
    put_on(*hero, helmet);
    // Two pairs this time: 9 with 50 souls and 2 with 20 crystals, hence slots 8 and 1 below.
    answer(&SendData::M_DismissUnit, "9—50—2—20");
    EXPECT_EQ(bag.Souls, 50);
    EXPECT_EQ(Game_Control::Crystals, 20);
    EXPECT_FALSE(hero);
    EXPECT_EQ(menu.All_Player_Units, std::vector<Ref<Unit>>{&stays});
    // What the hero wore must come back to the bag and not vanish with him.
    EXPECT_EQ(bag.All_Inventory_Art, std::vector<Ref<Item>>{helmet});
    EXPECT_FALSE(menu.Panel_Info_Hero->shown());
    EXPECT_TRUE(LoadData::LD->Canvas_Army->canvas_on);
    EXPECT_TRUE(menu.reward_slot[8]->node()->shown() && menu.reward_slot[1]->node()->shown());
}

TEST_F(HeroRefundRequests, RedStarsBecomeSouls) {
    Ref<Unit> hero = &open({.grade = 12}, 1000);
    // The rollback takes all 1000 crystals, yet the achievement for spent crystals stays at 0,
    // unlike after a reset.
    answer(&SendData::M_OtkatUnit, "46—2—45—2");
    EXPECT_FALSE(hero);
    EXPECT_EQ(Game_Control::Crystals, 0);
    EXPECT_EQ(crystals_spent(), 0);
    EXPECT_EQ(bag.lostsoul_warrior_g, 2);
    EXPECT_EQ(bag.lostsoul_g, 2);
}

TEST_F(HeroRefundRequests, AnEmptyRefundOpensNoPanel) {
    // Hidden beforehand, so that the check at the end tells whether the reply opened it.
    menu.Panel_reward->hide();
    Ref<Unit> hero = &open({}, 0);
    answer(&SendData::M_DismissUnit, "");
    EXPECT_FALSE(hero || menu.Panel_reward->shown());
}

TEST_F(HeroRefundRequests, WithoutARightAnswerNothingChanges) {
    // Grade 12 with 5000 crystals is enough for the 1000 that a rollback takes, so it is the reply
    // and not the price that holds the requests back.
    Ref<Unit> hero = &open({.grade = 12, .level = 30, .exp = 700}, 5000);
    // Three requests meet four replies each: none, an error, a text without fields, and a pair
    // whose amount is no number. All twelve rounds use the same hero, so one wrong change would
    // show in the later rounds too.
    for (auto request : {&SendData::M_DismissUnit, &SendData::M_OtkatUnit, &SendData::M_ResetUnit})
        for (std::optional<std::string> text : {std::optional<std::string>(), {"Error: 009"}, {"fine"}, {"7—many"}}) {
            answer(request, text);
            EXPECT_EQ(Game_Control::Crystals, 5000);
            // An ASSERT, because the next line reads through the Ref and could not go on without
            // the hero.
            ASSERT_TRUE(hero);
            EXPECT_EQ(hero->Level, 30);
            EXPECT_FALSE(menu.BlockLoadingPanel->shown());
            EXPECT_TRUE(menu.Panel_Info_Hero->shown());
        }
}

TEST_F(HeroRefundRequests, TheTutorialKeepsItsHeroes) {
    open({}, 0);
    // The counts are running totals: steps 1 and 42 send nothing, while 0, 43 and -1 add one
    // request each. No reply is given, so the hero is still there to be dismissed in the next
    // round.
    for (auto [step, requests_sent] : {std::pair(1, 0u), {42, 0u}, {0, 1u}, {43, 2u}, {-1, 3u}}) {
        Story::TutorialStep = step;
        answer(&SendData::M_DismissUnit, {});
        EXPECT_EQ(stage.network.sent.size(), requests_sent) << step;
    }
}

TEST_F(HeroRefundRequests, MorePlacesCostWhatTheServerSays) {
    stage.hero({});
    Game_Control::Crystals = 500;
    // The fields are the new number of places, the crystals left and the price. With an unreadable
    // price the other two are not taken over either, so the crystals stay at 500 and not 400.
    answer(&SendData::M_Expansion_Heroes_Slots, "65—400—no");
    EXPECT_EQ(Game_Control::Crystals, 500);
    answer(&SendData::M_Expansion_Heroes_Slots, "65—400—100");
    EXPECT_EQ(menu.Text_Have_Unit->text, "1/65");
    EXPECT_EQ(menu.Text_Crystal_root->text, "400");
    EXPECT_EQ(crystals_spent(), 100);
    EXPECT_EQ(menu.Button_Upgrade_Inventory->colour, white);
}

struct FormChange : HeroRefundRequests {
    FormChange() { stage.add_form_cards(); }
};

TEST_F(FormChange, BringsTheLooksAndSkillsOfTheNewForm) {
    Unit& hero = open({.type = 58, .grade = 4, .level = 60}, 1250);
    hero.AddUnitInBattleSlot({}, false);
    hero.Skin = 1;
    hero.Image_sprite->picture = Picture("in his skin");
    panel_preparations()["Panel_SwitchEvol"](*stage.add<Control_Panel>());
    EXPECT_EQ(menu.Unit_EvolChange_0->Full_Image_Unit_Evolution->picture, hero.Image_sprite->picture);
    EXPECT_EQ(menu.Unit_EvolChange_up->Grade, 3);
    EXPECT_EQ(menu.Unit_EvolChange_down->Grade, 5);
    EXPECT_EQ(menu.Text_Need_Crystal_Switch_Evol->text, "1000");
    EXPECT_FALSE(menu.Button_ChangeEvolution->takes_touches);

    // Two choices in a row show that the last one counts and that the light leaves the first card.
    menu.SelectChangeEvolutionUnit(menu.Unit_EvolChange_up);
    menu.SelectChangeEvolutionUnit(menu.Unit_EvolChange_down);
    EXPECT_TRUE(menu.Light_Effect_evolchange_down->shown() && !menu.Light_Effect_evolchange_up->shown());
    EXPECT_TRUE(menu.Button_ChangeEvolution->takes_touches);
    Collection::CO->Red_Point_Collection_Unit_1->hide();
    // The reply gives the new grade and the crystals left: 1250 less the price of 1000 is 250.
    answer(&SendData::M_ChangeEvolution, "5—250");
    EXPECT_EQ(stage.network.sent[0].form["TargetEvol"], "5");
    EXPECT_EQ(hero.Grade, 5);
    EXPECT_EQ(hero.Skin, 0);
    // A fresh unit is given the passives of the new form, so the test compares with the game's own
    // table and repeats no numbers from it.
    Unit expected;
    take_passives(expected, passives_of(58, 5, 3));
    EXPECT_EQ(hero.Pas_type, expected.Pas_type);
    EXPECT_EQ(hero.Image_sprite->picture, Picture("b_" + hero.Full_link[5]));
    EXPECT_EQ(hero.SelectedCampaingSlot->Image_sprite->picture, hero.Image_sprite->picture);
    EXPECT_EQ(menu.Text_Name_Unit->text, localized("name_" + hero.Full_link[5])) << "his panel tells it";
    EXPECT_TRUE(Collection::CO->Red_Point_Collection_Unit_1->shown()) << "the book has a place for each form";
    EXPECT_EQ(Game_Control::Crystals, 250);
    EXPECT_EQ(crystals_spent(), 1000);
    // The loading panel is still up 0.2 seconds after a successful change and goes within the next
    // 0.3, whereas after a failed request it is already gone by then.
    EXPECT_TRUE(menu.BlockLoadingPanel->shown());
    stage.run(0.3f);
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());
}

TEST_F(FormChange, OnlyToAFormThatHeCanHave) {
    // One crystal short of the 1000, so choosing a card does not wake the button.
    Unit& hero = open({.type = 58, .grade = 4}, 999);
    menu.SelectChangeEvolutionUnit(menu.Unit_EvolChange_up);
    EXPECT_FALSE(menu.Button_ChangeEvolution->takes_touches);
    // From grade 4 he can become 3 or 5, so 7, -1 and 300 are refused even though the server names
    // them. The lone 5 is a permitted form but lacks the crystals left.
    for (auto text : {"7—250", "-1—250", "300—250", "5", "Error: 003"}) {
        answer(&SendData::M_ChangeEvolution, text);
        EXPECT_EQ(hero.Grade, 4) << text;
        EXPECT_EQ(Game_Control::Crystals, 999) << text;
    }
}

}  // namespace
