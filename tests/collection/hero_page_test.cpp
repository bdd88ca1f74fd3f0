/*
 * Plays through the book's page of heroes by tapping named nodes, from the first look at a class
 * to giving a hero away. Heroes are put into the roster, the book compares them with its own
 * counts, and the tests read the red points and cards that result. A card stands for a form, not
 * for a hero, and is shared by the common and the gold row. Giving a hero goes through the server,
 * and roster, bonuses and windows may change only when its answer fits.
 */
#include <gtest/gtest.h>

#include "collection/collection.h"
#include "engine/touch.h"
#include "engine/words.h"
#include "formations/formations.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_records.h"
#include "heroes/mastery_control.h"
#include "heroes/roster.h"
#include "items/worn_artefacts.h"
#include "mode_screens.h"

namespace {

// The player looks at the book's heroes.
struct HeroBook : testing::Test {
    ModeScreens game;
    Collection& book = *Collection::CO;

    void open() { game.tap("Way_collection"), game.tap("Tab_collected_heroes"); }
    // Of the highest level, so that the book takes him.
    Unit& hero(int id, int type, int grade, bool gold = false) {
        const HeroRecord& basic = hero_record(type);
        return *add_to_roster({.id = id,
                               .type = type,
                               .grade = grade,
                               .level = level_cap(grade),
                               .gold = gold,
                               .hp = basic.health,
                               .damage = basic.damage,
                               .defense = basic.defence,
                               .speed = basic.speed});
    }
    // A form's place is (type - 1) * 12 + grade: type 45 with grade 3 is 44 * 12 + 3 = 531. The
    // entry is empty until the form's class has been looked at.
    Unit& card(int place) { return *book.AllUnits.at(place); }
    bool any_point() {
        // This works from the roster and the counts, so it can be asked before there are cards.
        book.CheckRedButtonUnits();
        return book.Red_Point_Collection_Unit_1->shown() || book.Red_Point_Collection_Unit_2->shown() ||
               book.Red_Points_to_heroes.at(0)->shown();
    }
};

TEST_F(HeroBook, OffersWhoHasReachedHisHighestLevel) {
    hero(7, 45, 3), hero(8, 45, 3), hero(9, 45, 4, true);
    open();
    EXPECT_TRUE(book.Red_Point_ClassUnit[2]->shown());
    game.tap("Sort_class_Defender");
    EXPECT_EQ(card(531).Unit_ID, 8) << "the last of two";
    EXPECT_TRUE(card(531).Red_Point->shown());
    EXPECT_FALSE(card(532).Red_Point->shown()) << "gold heroes have a row of their own";
    EXPECT_TRUE(book.Red_Point_Collection_Unit_1->shown() && book.Red_Point_Collection_Unit_2->shown());

    game.tap("Row_gold_heroes");
    // The same two cards are drawn again for the other row, so their points change places.
    EXPECT_TRUE(!card(531).Red_Point->shown() && card(532).Red_Point->shown());
    EXPECT_EQ(card(532).Unit_ID, 9);
    EXPECT_TRUE(card(532).GoldRamka->shown());
}

TEST_F(HeroBook, LeavesHeroesAloneWhoAreNeeded) {
    // Each reason is tried alone and undone before the next, so that a missing point has one
    // cause.
    Unit& one = hero(7, 45, 3);
    EXPECT_TRUE(any_point());
    one.isBlock = true;
    EXPECT_FALSE(any_point()) << "locked";
    one.isBlock = false, --one.Level;
    EXPECT_FALSE(any_point()) << "he can still grow";
    ++one.Level, one.SelectedArenaSlot = game.menu.Slots_Defense_Arena[0];
    EXPECT_FALSE(any_point()) << "he defends the arena";
    // The first index 0 is the common row, where ten heroes fill a place. As a gold hero he counts
    // in row 1, which is still empty, so he is wanted again.
    one.SelectedArenaSlot = {}, book.collect_array_unit[0][531] = 10;
    EXPECT_FALSE(any_point()) << "ten are enough";
    one.isGold = true;
    EXPECT_TRUE(any_point());
    // By the usual sum, grade 12 would fall on 44 * 12 + 12 = 540, which is grade 0 of type 46, so
    // the grade itself has to rule him out. The first hero is locked to leave only this one in
    // question.
    hero(8, 45, 12), one.isBlock = true;
    EXPECT_FALSE(any_point()) << "forms of six stars have no place";
}

TEST_F(HeroBook, MakesCardsWhenAClassIsFirstLookedAt) {
    const auto cards = [&] { return std::ranges::count_if(book.AllUnits, [](auto& card) { return bool(card); }); };
    EXPECT_EQ(cards(), 0);
    open();
    EXPECT_EQ(cards(), 94);
    // Animal comes twice: a class seen again must not make its cards anew, so the sum stays 533.
    for (auto name : {"Animal", "Defender", "Priest", "Slayer", "Mage", "Warrior", "Animal"})
        game.tap(std::string("Sort_class_") + name);
    EXPECT_EQ(cards(), 66 + 85 + 104 + 139 + 139) << "one for each form, by stars";
    EXPECT_TRUE(book.Canvas_CollectionUnit_Class[1]->canvas_on && !book.Canvas_CollectionUnit_Class[0]->canvas_on);
}

TEST_F(HeroBook, CardsGrowBrighterWithEachHero) {
    struct Look {
        int level;
        float card, back;  // opacities; 0 is hidden
        float frame;
        bool glows, moves;
        const char* count;
    };
    // The looks build on each other: the card is full from one hero on, the back grows from 0.2 at
    // two to 1 at six, the frame follows at seven and eight, the light at nine. Ten fill the
    // place, so the light moves and the count goes.
    const Look looks[] = {{0, 0.33f, 0, 0, false, false, "0/10"}, {1, 1, 0, 0, false, false, "1/10"},
                          {2, 1, 0.2f, 0, false, false, "2/10"},  {6, 1, 1, 0, false, false, "6/10"},
                          {7, 1, 1, 0.33f, false, false, "7/10"}, {8, 1, 1, 1, false, false, "8/10"},
                          {9, 1, 1, 1, true, false, "9/10"},      {10, 1, 1, 1, true, true, ""}};
    open();
    // ShowUnits redraws the card without replacing it, so one reference serves all rounds.
    const Unit& shown = card(660);
    for (const Look& look : looks) {
        book.collect_array_unit[0][660] = look.level;
        book.ShowUnits();
        SCOPED_TRACE(look.level);
        // A hidden part counts as 0, whatever opacity it still has.
        const auto visible = [](const Ref<Node>& part, float opacity) { return part->shown() ? opacity : 0; };
        EXPECT_EQ(shown.Level, look.level);
        EXPECT_FLOAT_EQ(shown.CV->opacity, look.card);
        EXPECT_FLOAT_EQ(visible(shown.back1_col_unit, shown.back1_col_unit->opacity), look.back);
        EXPECT_FLOAT_EQ(visible(shown.ramka_col_unit, shown.ramka_col_unit->colour.a), look.frame);
        EXPECT_EQ(shown.light_col_unit->shown(), look.glows);
        EXPECT_EQ(shown.light_col_unit->playing(), look.moves);
        EXPECT_EQ(shown.Text_col_unit->text, look.count);
    }
}

TEST_F(HeroBook, TellsWhatAFormIsLikeAtItsHighestLevel) {
    Unit& selected = hero(7, 45, 3);
    open();
    game.tap("Sort_class_Defender");
    card(531).node()->tap();
    const HeroRecord& type = hero_record(45);
    // The stats are ordered health, damage, defence, speed, so best[1] is damage and best[3]
    // speed. 60 is the highest level of grade 3, and fractions are cut off for the text.
    const MainStats best =
        grown({float(type.health), float(type.damage), float(type.defence), float(type.speed)}, 3, 60);
    EXPECT_EQ(book.Text_Max_collect_Damage->text, std::to_string(int(best[1])));
    EXPECT_EQ(book.Text_Max_collect_Speed->text, std::to_string(int(best[3])));
    EXPECT_TRUE(book.ramka_skill_Preview[2]->shown() && !book.ramka_skill_Preview[3]->shown());
    EXPECT_NE(book.Text_Skill_Info_collection->text, "");
    EXPECT_EQ(Unit::SelectedUnit, &selected) << "the card is no hero of his own";
    // Skill "0" stands for none: no frame is shown for it, and both texts become empty.
    book.GetPassivePreview("0");
    EXPECT_FALSE(book.ramka_skill_Preview[0]->shown());
    EXPECT_EQ(book.Text_Skill_Info_collection->text + book.Text_Skill_Info_collect_name->text, "");
}

struct GivenHero : HeroBook {
    Unit &given = hero(7, 56, 9, true), &stays = hero(8, 57, 0);

    GivenHero() {
        // He also stands in the dungeon, so that giving him away has a slot to clear.
        given.AddUnitInDungeon({}, false);
        open();
        game.tap("Row_gold_heroes");
        card(669).node()->tap();
        game.run(0.4f);
        game.tap("Give_hero");
    }
    bool is_free() { return !game.menu.BlockLoadingPanel->shown() && book.Button_AddCollection->colour == white; }
};

TEST_F(GivenHero, StrengthensHisClassAndIsGone) {
    // The server confirms with the place of the form: 55 * 12 + 9 = 669.
    game.answers["m_addCollectionUnit"] = "669";
    const int health = stays.HP;
    game.node("Button_AddCollection").tap();
    fingers.press(0, {1, 1}), fingers.press(1, {9, 9});  // doesn't keep the windows open
    game.run(1);
    fingers.release(0), fingers.release(1);

    EXPECT_EQ(game.network.sent.front().form["IdUnit"], "7");
    // One gold hero of five stars brings warriors 7.5 health, and the one who stays must have it
    // in his own stats at once.
    EXPECT_EQ(book.Warrior_hp, 7.5f);
    EXPECT_GT(stays.HP, health);
    EXPECT_EQ(card(669).Text_col_unit->text, "1/10");
    EXPECT_FALSE(card(669).Red_Point->shown());
    EXPECT_EQ(book.unit_star_gold_5, 1);
    EXPECT_EQ(game.menu.All_Player_Units, std::vector<Ref<Unit>>{&stays});
    // Masteries count types from 0, so type 56 has index 55.
    EXPECT_TRUE(Mastery_Control::MC->All_Mastery_Units[55]->Units.empty());
    EXPECT_FALSE(has_hero(game.menu.Slots_Dungeon));
    EXPECT_FALSE(game.node("Panel_Collection_Info").shown() || game.node("Panel_Collection_Unit_Info").shown());
    EXPECT_TRUE(is_free());

    book.ShowUnits();
    EXPECT_FALSE(card(669).Red_Point->shown()) << "he can't be given twice";
}

TEST_F(GivenHero, StaysWhenTheServerDoesNotTakeHim) {
    // The empty entry leaves the first round without a prepared answer. Then come an error, the
    // number just past the last place 791, a negative one, the right place with something after
    // it, and no number at all. An answer has to be this form's place and nothing else before
    // anything changes.
    for (auto answer : {"", "Error: 009", "792", "-1", "669—1", "<html>"}) {
        SCOPED_TRACE(answer);
        if (*answer) game.answers["m_addCollectionUnit"] = answer;
        game.tap("Button_AddCollection");
        EXPECT_EQ(game.menu.All_Player_Units.size(), 2u);
        EXPECT_TRUE(book.TotalUnitGoldCollected == 0 && card(669).Red_Point->shown());
        EXPECT_TRUE(game.node("Panel_Collection_Info").shown());
        EXPECT_TRUE(is_free());
    }
    // Each round got its request out, so the button was usable again after every refusal.
    EXPECT_EQ(game.asked("m_addCollectionUnit"), 6);
}

}  // namespace
