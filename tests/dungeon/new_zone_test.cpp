/*
 * Sets a lamp in a selected, beaten cell and checks what the server's answer changes. The fixture
 * gives the dungeon one lamp and selects column 2 at depth 5; set_lamp then queues an answer,
 * sends the request and lets it finish. A good answer uses up the lamp, reveals cells and may
 * bring part of a gem. A failed one must leave lamp and cell alone.
 */
#include <gtest/gtest.h>

#include "collection/collection.h"
#include "dungeon/dungeon_control.h"
#include "engine/words.h"
#include "stage.h"

namespace {

struct NewZone : testing::Test, Stage {
    DungeonControl& dungeon = *add<DungeonControl>();
    Collection& book = *add<Collection>();

    NewZone() {
        dungeon.Dungeon_Try = 1;
        dungeon.Panel_rewardDungeonGem->hide();
        select(2, 5);
    }

    void select(int column, int depth) {
        // Column and array index are equal here because the tests use no negative columns.
        DungeonControl::Selected_Dungeon_Slot_X = DungeonControl::Selected_Dungeon_Slot_X_Array = column;
        DungeonControl::Selected_Dungeon_Slot_Y = depth;
        dungeon.Array_Clear[column][depth] = true;
    }

    // An empty optional stands for no answer at all. In every case the loading panel must be gone
    // afterwards.
    void set_lamp(std::optional<std::string> answer) {
        network.queue(std::move(answer));
        SendData::SD->M_NewZoneDungeon();
        run(0.6f);
        EXPECT_FALSE(Game_Control::GC->BlockLoadingPanel->shown());
    }
};

TEST_F(NewZone, TheCellsAroundALampAreSeen) {
    dungeon.Array_Clear[0][1] = dungeon.Array_afkSetup[0][1] = true;
    dungeon.value_gold_afk = dungeon.value_step_gold_afk = 100;
    // The head holds the longest idle time second and the gem mark third; cells of nine fields
    // follow. The first cell comes without a lamp, yet the one already set there must stay.
    set_lamp("5—28800—0⌽0—1—1—1—0—0—0—0—0—3—5—2—0—0—57—2—0—1—");
    EXPECT_EQ(network.sent.back().form["width"] + network.sent.back().form["height"], "25");
    EXPECT_TRUE(dungeon.Array_afkSetup[2][5]);
    EXPECT_TRUE(dungeon.Array_afkSetup[0][1]) << "lamps stay where they are";
    EXPECT_EQ(dungeon.Array_EnemyType[3][5], 57);
    EXPECT_EQ(dungeon.max_height, 5);
    // Four depths below the first at 100 percent each: 100 + 4 * 100 = 500.
    EXPECT_EQ(dungeon.total_afk_income_gold, 500) << "deeper rock earns more at once";
    EXPECT_EQ(dungeon.time_dungeon_afk_max, 28800);
    EXPECT_EQ(dungeon.ButtonGetAuto->material, "Grayscale");
    EXPECT_EQ(dungeon.Text_count_lamp_preview->text, "0/1");
    EXPECT_FALSE(dungeon.Button_AfkEnable->takes_touches);
    EXPECT_FALSE(dungeon.Panel_rewardDungeonGem->shown());
}

TEST_F(NewZone, APartOfAGemStrengthensAllHeroes) {
    set_lamp("50—28800—1⌽");
    EXPECT_TRUE(dungeon.Panel_rewardDungeonGem->shown());
    EXPECT_TRUE(book.collect_gem_height[5]);
    EXPECT_EQ(book.total_gem_hp, 1);
    // A gem has four parts, so after the first one three are still needed.
    EXPECT_EQ(dungeon.Text_Gem_Congratulation_Bonus->text, localized("Collection_gem_info_needMore_1", 3));

    // Depths 245 to 248 belong to one gem, so the part at 248 completes it.
    for (int depth : {245, 246, 247}) book.collect_gem_height[depth] = true;
    select(1, 248);
    set_lamp("50—28800—1⌽");
    EXPECT_EQ(book.full_gem_damage, 1);
    EXPECT_EQ(dungeon.Text_Gem_Congratulation_Bonus->text, localized("Collection_gem_info_2"));
}

TEST_F(NewZone, WithoutAGoodAnswerNoLampIsUsed) {
    for (const std::optional<std::string>& answer : {std::optional<std::string>(), {"Error: 009—40"}, {"Error: 009"}}) {
        set_lamp(answer);
        EXPECT_EQ(dungeon.Dungeon_Try, 1);
        EXPECT_FALSE(dungeon.Array_afkSetup[2][5]);
        EXPECT_EQ(dungeon.Button_AfkEnable->colour, white);
    }
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_009"));
    // The second answer carried 40 seconds, which the later error without a number must not reset.
    EXPECT_GE(dungeon.TimeRestore, 40);
}

}  // namespace
