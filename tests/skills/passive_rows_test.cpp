/*
 * Checks how a text of passives becomes numbers on a unit and icons in the rows of a panel. The
 * fixture makes one enemy the previewed unit and gives the rows of two panels their icons. Two
 * tests hand the text straight to GetPassivePreview, while the last lets it arrive as a queued
 * network reply to LoadPassive.
 */
#include <gtest/gtest.h>

#include "heroes/evolution/evolution_links.h"
#include "heroes/unit.h"
#include "loading.h"
#include "skills/skill_info.h"

namespace {

struct PassiveRows : testing::Test {
    Loading scene;
    Game_Control& menu = scene.menu;
    Unit& enemy = *scene.add<Unit>();

    PassiveRows() {
        // This static must point at the enemy before a text is read, as the parsed numbers are
        // looked up on him.
        Unit::selected_unit_preview = &enemy;
        for (auto* rows : {&menu.ramka_skill_EnemyPreview, &menu.ramka_skill_evolution})
            for (auto& row : *rows) Stage::fill(*row->add<Skill_Info>(), *row);
    }
    Picture icon(int row) const {
        return menu.ramka_skill_EnemyPreview[row]->get<Skill_Info>()->selectedImage->picture;
    }
    bool shown(int row) const { return menu.ramka_skill_EnemyPreview[row]->shown(); }
};

TEST_F(PassiveRows, AnIconForEachPassive) {
    // A slash parts the passives and underscores part the values: 12 is the type, 30 the first
    // value and 2 the second.
    scene.loads->GetPassivePreview("12_30_2/5_10");
    EXPECT_EQ(enemy.Pas_type[0], 12);
    EXPECT_EQ(enemy.Pas_value_2[0], 2);
    EXPECT_EQ(icon(0), Picture("passive_12"));
    EXPECT_EQ(icon(1), Picture("passive_5"));
    EXPECT_TRUE(shown(0) && shown(1));
    EXPECT_FALSE(shown(2));
}

TEST_F(PassiveRows, WithoutAFirstPassiveNothingIsExplained) {
    // Both texts lack a first passive, but the second has another after the slash, so row 1
    // appears for it alone. The old words are put back each time to prove that they are cleared.
    for (auto* text : {"0", "/5_10"}) {
        menu.Text_Skill_Info_EnemyPreview->text = menu.Text_Skill_Info_Name_EnemyPreview->text = "old";
        scene.loads->GetPassivePreview(text);
        EXPECT_FALSE(shown(0));
        EXPECT_EQ(shown(1), *text == '/');
        EXPECT_EQ(menu.Text_Skill_Info_EnemyPreview->text + menu.Text_Skill_Info_Name_EnemyPreview->text, "");
        EXPECT_EQ(menu.Ramka_Selected_Skill_enemyPreview->position.y, -5000);
    }
}

TEST_F(PassiveRows, AreLoadedForATypeAndGrade) {
    EvolutionLinks& form = *scene.add<EvolutionLinks>();
    EvolutionLinks::SelectedSlotEvolution = &form;
    Unit::SelectedUnit = &enemy;
    // The same reply goes to the selected evolution form when the flag is true and to the selected
    // unit when it is false.
    for (bool evolution : {true, false}) {
        scene.network.queue("7_15/");
        SendData::SD->start(scene.loads->LoadPassive(56, 3, evolution, true));
        scene.run(0.1f);
        EXPECT_EQ(evolution ? form.Pas_type[0] : enemy.Pas_type[0], 7);
        // Type 56 and grade 3 are joined into one text, so a single comparison covers both fields.
        EXPECT_EQ(scene.network.sent.back().form["TypeUnit"] + scene.network.sent.back().form["GradeUnit"], "563");
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    }
}

}  // namespace
