/*
 * Opens the book's window about a hero through its registered preparation, then reads the texts it
 * wrote and whether the hero can be given.
 */
#include <gtest/gtest.h>

#include "collection/collection.h"
#include "engine/words.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "stage.h"

TEST(CollectedHero, IsToldWithHisFormAndHighestLevel) {
    Stage stage;
    Collection& book = *stage.add<Collection>();
    Unit& hero = *stage.add<Unit>();
    book.SelectedUnit = &hero;
    book.SelectedTypeUnit = hero.Class_int = 2;
    hero.Type = 12;
    hero.Grade = 11;  // the third of the last forms
    hero.Star = 5;
    const auto open = [&] {
        return panel_preparations().at("Panel_Collection_Unit_Info")(*stage.add<Control_Panel>());
    };

    // With the heroes' canvas off the preparation still succeeds but writes no name.
    book.Canvas_CollectionUnit->canvas_on = false;
    EXPECT_TRUE(open());
    EXPECT_EQ(book.Text_Name_Unit_Collection->text, "");
    book.Canvas_CollectionUnit->canvas_on = true;
    EXPECT_TRUE(open());
    // Grade 11 takes its name from index 8 of the record's forms, and its highest level is 100.
    EXPECT_EQ(book.Text_Name_Unit_Collection->text, localized("name_" + hero_record(12).forms[8]));
    EXPECT_EQ(book.Text_level_unit_level_max_collection->text, localized("MaxStatEvol", 100));
    EXPECT_TRUE(book.Button_AddCollection_Unit_Preview->takes_touches);
    // The button follows the hero's own red point: with that hidden, it takes no touches.
    hero.Red_Point->hide();
    open();
    EXPECT_FALSE(book.Button_AddCollection_Unit_Preview->takes_touches || book.Red_Point_UnitToCollection->shown());
}
