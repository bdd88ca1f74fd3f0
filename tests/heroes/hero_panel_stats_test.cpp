/*
 * Checks the numbers and texts on the hero panel: power, artefact set bonus, percentages, accuracy
 * and the pop-up about changed stats. The fixture makes one hero with round base values and six
 * artefact slots; a test sets bonuses on the hero, calls the menu or StatCheckMax, and reads the
 * menu's labels. StatCheckMax(true) compares with the values of the call before it, so a baseline
 * call has to come first.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "guild/guild.h"
#include "guild/guild_skill_tree.h"
#include "heroes/shown_stats.h"
#include "items/artefact_slot.h"
#include "stage.h"

struct HeroPanelStats : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    Unit& hero = *stage.add<Unit>();

    HeroPanelStats() {
        set_language("English");
        hero.Class = "Mage";
        hero.Accuracy = 90;
        hero.HP = 1000, hero.Damage = 200, hero.Defense = 100;
        Inventory::Inv->UnitArtifacts = stage.several<ArtefactSlot>(6);
    }

    // A 0 leaves the place empty. Hero and inventory slot get the same pointer, which keeps the
    // two views of the equipment in step.
    void wear(std::vector<int> sets) {
        for (std::size_t i = 0; i < sets.size(); ++i) {
            Item* artefact = sets[i] ? stage.add<Item>() : nullptr;
            if (artefact) artefact->art_set = sets[i];
            hero.Artefacts[i] = Inventory::Inv->UnitArtifacts[i]->art = artefact;
        }
    }
};

TEST_F(HeroPanelStats, PowerCountsWithArtefacts) {
    hero.ArtSet_Bonus = 1;
    // The totals fit a fifth of the HP plus damage plus defense: 200 + 200 + 100. The fraction
    // from 1003 HP is dropped.
    EXPECT_EQ(menu.PowerUnitCalculation(&hero), 500);
    hero.HP = 1003;
    EXPECT_EQ(menu.PowerUnitCalculation(&hero), 500);
    hero.HP = 1000;
    // The set bonus multiplies the artefact percentages: 10 * 1.05 raises HP to 1105, 5 * 1.05
    // raises damage to 210.5, and 221 + 210.5 + 100 is cut to 531.
    hero.Art_HP = 10, hero.upgArtDamage = 5, hero.ArtSet_Bonus = 1.05f;
    EXPECT_EQ(menu.PowerUnitCalculation(&hero), 531);
    // 20 + 3 percent, times 1.15, adds 26.45 percent to 1000.
    hero.Art_HP = 20, hero.upgArtHP = 3, hero.ArtSet_Bonus = 1.15f;
    EXPECT_EQ(shown_stats(hero).HP, 1264);
}

// Two to six pieces add 0.05, 0.1, 0.15, 0.2 and 0.3, summed over the sets: four and two give 1.2.
// The larger set stands first.
TEST_F(HeroPanelStats, SetsOfTwoAndMorePiecesStrengthenTheArtefacts) {
    struct Case {
        std::vector<int> sets;
        float bonus;
        std::string counts;  // as the icons show them, from the left
    } cases[] = {
        {{3, 5, 0, 3, 5, 1}, 1.1f, "2/6 2/6 "},
        {{4, 4, 4, 4, 4, 4}, 1.3f, "6/6 "},
        {{1, 1, 2, 2, 2, 2}, 1.2f, "4/6 2/6 "},
        {{7, 1, 2, 3, 4, 7}, 1.05f, "2/6 "},
        {{1, 2, 3, 4, 5, 6}, 1, ""},
        {{1, 2, 2, 2, 3, 4}, 1.1f, "3/6 "},
        {{6, 6, 6, 6, 6, 1}, 1.2f, "5/6 "},
        {{1, 1, 2, 2, 25, 25}, 1.15f, "2/6 2/6 2/6 "},
    };
    for (auto& [sets, bonus, counts] : cases) {
        wear(sets);
        menu.CheckArtSet(&hero);
        EXPECT_FLOAT_EQ(hero.ArtSet_Bonus, bonus);
        // Sorted by x, since the icon index needn't follow the place on screen.
        std::map<float, std::string> by_place;
        for (int i = 0; i < 3; ++i)
            if (menu.Artefact_set_equip[i]->shown())
                by_place[menu.Artefact_set_equip[i]->position.x] = menu.Text_artSet_count[i]->text + " ";
        std::string shown;
        for (auto& [place, count] : by_place) shown += count;
        EXPECT_EQ(shown, counts);
        EXPECT_EQ(menu.ArtSetGameobject->shown(), !counts.empty());
    }
    EXPECT_TRUE(Inventory::Inv->UnitArtifacts[5]->set_check);
}

TEST_F(HeroPanelStats, PercentagesAreCappedOnlyWithAPassive) {
    hero.Mastery_Evasion = 50, hero.upgArtEvasion = 35, hero.upgArtIgnoreArmor = 7, hero.upgArtLessDamage = 4;
    hero.StatCheckMax(false);
    EXPECT_EQ(menu.Text_value_evasion->text, "85%");
    EXPECT_EQ(menu.Text_value_chance_crit->text, "10%");
    EXPECT_EQ(menu.Text_value_crit_damage->text, "50%");
    EXPECT_EQ(menu.Text_value_ignore_armor->text, "7%");
    EXPECT_EQ(menu.Text_value_less_damage->text, "4%");
    // Evasion would now be 50 + 35 + 1 = 86 and is held at 80.
    hero.Pas_type = {5, 6}, hero.Pas_value_1 = {1, 90};
    hero.StatCheckMax(false);
    EXPECT_EQ(menu.Text_value_evasion->text, "80%");
    EXPECT_EQ(menu.Text_value_chance_crit->text, "100%");
}

TEST_F(HeroPanelStats, AccuracyIsTrainedByTheGuild) {
    Guild& guild = *stage.add<Guild>();
    // The 24 entries share one object, so entry 18 gets its own; otherwise its level would apply
    // to all.
    guild.array_GSkillTree.assign(24, stage.add<GuildSkillTree>());
    guild.array_GSkillTree[18] = stage.add<GuildSkillTree>();
    guild.array_GSkillTree[18]->level_pers = 10;
    hero.Mastery_Accuracy = 0.25f;
    hero.StatCheckMax(false);
    EXPECT_EQ(menu.Text_Info_Unit_Accuracy->text, "90.85%");
    hero.Pas_type = {253}, hero.Pas_value_1 = {12};
    hero.StatCheckMax(false);
    EXPECT_EQ(menu.Text_Info_Unit_Accuracy->text, "100% (102.85%)");
    hero.Class = "";
    hero.Accuracy = 10;
    hero.StatCheckMax(false);
    EXPECT_EQ(menu.Text_Info_Unit_Accuracy->text, "100% (102.85%)");
}

TEST_F(HeroPanelStats, ThePopUpTellsWhatChanged) {
    hero.Mastery_Accuracy = 1.25f;
    hero.Pas_type = {5, 0, 55}, hero.Pas_value_1 = {10, 0, 3};
    hero.StatCheckMax(false);
    hero.StatCheckMax(true);
    // Still 10 after two calls: passives are set anew and not piled up.
    EXPECT_EQ(hero.pas_evasion, 10);
    EXPECT_EQ(menu.Text_StatChange_Effect->text, "");
    EXPECT_EQ(menu.Effect_StatChange_DarkBack->size().y, 0);

    // Against the last call, 10 percent of 200 damage is lost, 1.26 defense shows as 1, and
    // accuracy falls by 5.
    hero.Art_Defense = 1.26f, hero.upgArtCritChance = 4, hero.Accuracy = 85, hero.Art_Damage = -10;
    hero.StatCheckMax(true);
    EXPECT_EQ(menu.Text_StatChange_Effect->text, localized("art_change_stat_info_damage_minus", 20) +
                                                     localized("art_change_stat_info_defense_plus", 1) +
                                                     localized("art_change_stat_info_accuracy_minus", 5) +
                                                     localized("art_change_stat_info_critChance_plus", 4));
    EXPECT_EQ(menu.Effect_StatChange_DarkBack->size().y, 280);
}
