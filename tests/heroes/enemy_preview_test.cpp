/*
 * Opens the preview of an enemy and reads what it shows. The enemy, its slot and the panel opener
 * sit on one node: the numbers come from the unit, the hero's form from the slot's picture, and
 * the panel to show from the opener's target. The usual preview writes to the fields of
 * Game_Control, the one for the labyrinth to those of TileMapGrid, so the stage needs both.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/control_panel.h"
#include "panel_stage.h"
#include "skills/passive_text.h"

namespace {

struct EnemyPreview : testing::Test {
    PanelStage stage;
    Game_Control& menu = stage.menu;
    Slot& slot = *stage.add<Slot>();
    Unit& enemy = *slot.node()->add<Unit>();
    Control_Panel& opener = *slot.node()->add<Control_Panel>();
    Ref<Node> panel = stage.root->add_child("Panel_EnemyPreview");

    EnemyPreview() {
        stage.add<TileMapGrid>();
        panel->hide();
        opener.Target = panel;
        slot.Boss_info->hide();
        enemy.Type = 2, enemy.Grade = 15, enemy.Star = 7, enemy.Class_int = 4;
        enemy.HP = 2000, enemy.Speed = 90;
        // The full image drops the leading "b_" and keeps the skin; the name drops both and is
        // looked up as name_Angel_4a.
        slot.Image_sprite->picture = Picture("b_Angel_4a_skin_2");
    }
};

TEST_F(EnemyPreview, ShowsAHeroWithTheBonusesOfHisPassives) {
    // A bonus of 15 percent on 2000 is 300, hence 2300. The labyrinth's preview shows the plain
    // 2000 for the same enemy.
    enemy.bonus_hp = 15;
    enemy.OpenEnemyPreview();
    EXPECT_TRUE(panel->shown());
    EXPECT_EQ(menu.Text_Max_EnemyPreview_HP->text, "2300");
    EXPECT_EQ(menu.Text_Max_EnemyPreview_Speed->text, "90");
    EXPECT_EQ(menu.Text_Name_Unit_EnemyPreview->text, localized("name_Angel_4a"));
    EXPECT_EQ(menu.Full_Image_Unit_EnemyPreview->picture, Picture("Angel_4a_skin_2"));
    EXPECT_EQ(menu.Star_UnitEnemyPreview->picture, menu.Star_unit[1]);

    enemy.OpenEnemyLabPreview();
    EXPECT_EQ(TileMapGrid::TMG->Text_Max_EnemyPreview_HP->text, "2000");
    EXPECT_EQ(TileMapGrid::TMG->Text_Name_Unit_EnemyPreview->text, localized("name_Angel_4a"));
}

TEST_F(EnemyPreview, KnowsCreaturesAndBosses) {
    // The slot still holds the Angel picture, so name and image have to come from the type for
    // such a creature.
    enemy.Type = 130, enemy.Star = 11;
    slot.Boss_info->show();
    menu.color_10grade_back = {0, 1, 1};
    enemy.OpenEnemyPreview();
    EXPECT_EQ(menu.Text_Name_Unit_EnemyPreview->text, localized("name_Neutral_130"));
    EXPECT_EQ(menu.Full_Image_Unit_EnemyPreview->picture, Picture("Neutral_130"));
    EXPECT_EQ(menu.grade_back_EnemyPreview->colour, menu.color_10grade_back);
    EXPECT_FALSE(menu.Star_UnitEnemyPreview->shown());
    EXPECT_FALSE(menu.Ramka_class_EnemyPreview->shown());
    // With the boss sign gone the same creature gets its class frame back, so it is the sign that
    // hides it.
    slot.Boss_info->hide();
    enemy.OpenEnemyPreview();
    EXPECT_TRUE(menu.Ramka_class_EnemyPreview->shown());
}

TEST_F(EnemyPreview, TellsThePassivesOfTheForm) {
    // A hero's passives are listed by form, and place 6 belongs to form 4a in the slot's picture.
    // Type 130 takes the first entry of its own record instead.
    for (auto [type, passives] :
         {std::pair(2, menu.AllUnits_Evol[2]->Passive[6]), {130, hero_record(130).passives[0]}}) {
        enemy.Type = type;
        enemy.OpenEnemyPreview();
        EXPECT_EQ(enemy.Pas_type[0], read_passives(passives)[0].type);
    }
}

}  // namespace
