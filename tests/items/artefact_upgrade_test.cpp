/*
 * Covers the artefact upgrade window, from the price and chance it shows to the chain of requests
 * that M_UpgradeArtifact starts. An answer holds the gold left, the new level and, where a bonus
 * opens, its type and value. After each answer the upgrade goes on until the aimed level is
 * reached, the gold no longer pays for an attempt, the player cancels, the server refuses or the
 * artefact is gone. In all of these cases BlockUpgradeItem has to be hidden again, or the window
 * would stay covered.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "guild/guild_skill_tree.h"
#include "heroes/panel_stage.h"
#include "items/artefacts.h"
#include "items/worn_artefacts.h"
#include "quests/quest.h"

namespace {

struct ArtefactUpgrade : testing::Test {
    PanelStage stage;
    Game_Control& menu = stage.menu;
    Unit& hero = stage.hero({});
    Item& artefact = *stage.add<Item>();

    ArtefactUpgrade() {
        Guild::GLD->array_GSkillTree = stage.several<GuildSkillTree>(24);
        ExperienceTable::ET->CostUpgradeArtefact.assign(20, 1000);
        ExperienceTable::ET->ChanceUpgradeArtefact.assign(20, 80);
        // Both tables are indexed by the present level, so only the attempt from level 0 is
        // certain.
        ExperienceTable::ET->ChanceUpgradeArtefact[0] = 100;
        menu.Text_auto_art.clear();
        for (int level = 1; level <= 20; ++level) {
            // Each label gets a frame of its own, since the light that marks the choice is moved
            // to the parent of the chosen label.
            menu.Text_auto_art.push_back(stage.root->add_child("Frame")->add_child());
            menu.Text_auto_art.back()->text = "+" + std::to_string(level);
        }
        menu.Text_auto_art_1 = menu.Text_auto_art[0];
        menu.Text_auto_art_plus20 = menu.Text_auto_art[19];
        artefact.Id = "55";
        artefact.art_type = 1, artefact.art_set = 1, artefact.art_rarity = 3;
        artefact.basic_art_value = artefact.current_art_value = 10;
        menu.SelectedArtDisassemble = &artefact;
        menu.Panel_Info_Bag->show();
        menu.Panel_Artefacts_Info->hide();
        menu.BlockUpgradeItem->hide();
        // These lie on a shade that is hidden with them.
        for (const auto& level : {menu.Text_RootLevel_equip_UpgradeWindow, menu.Text_RootLevel_equip_info})
            level->set_parent(stage.root->add_child());
    }
    // Sets the level directly and has the window worked out again, without any request.
    void show(int upgrade) {
        artefact.art_upgrade = upgrade;
        menu.CheckCostUpgradeArtefact(true);
    }
};

TEST_F(ArtefactUpgrade, TheGuildHelpsWithChanceAndPrice) {
    Guild::GLD->array_GSkillTree[9]->level_pers = 10;
    Guild::GLD->array_GSkillTree[8]->level_pers = 25;
    // The guild skill of 25 takes 25 thousandths off the price of 1000, which leaves 975. One gold
    // less must put the button to sleep.
    for (int gold : {974, 975}) {
        Game_Control::Gold = gold;
        show(0);
        EXPECT_EQ(menu.Text_chanceArt_upgrade->text, localized("upgradeArtChance", 100));
        EXPECT_EQ(menu.Text_costArt_upgrade->text, localized("upgradeArtCost", 975));
        EXPECT_EQ(menu.Button_Artefact_StartUpgrade->takes_touches, gold == 975);
    }
    show(1);
    // The other skill adds 0.12 to the table's 80. At level 0 it adds nothing, as the chance is
    // already 100.
    EXPECT_EQ(menu.Text_chanceArt_upgrade->text, localized("upgradeArtChance", "80.12"));
    // Each level adds 3.3% of the basic value: 10 becomes 10.33 at level 1 and 10.66 at level 2.
    EXPECT_EQ(menu.Text_stat_art_before->text, "+10.33%");
    EXPECT_EQ(menu.Text_stat_art_after->text, "+10.66%");
}

TEST_F(ArtefactUpgrade, TellsTheNextBonusThatTheRarityAllows) {
    struct Case {
        int rarity, upgrade, next;  // 0: none
    };
    // Bonuses come at every fourth level, and the rarity sets the last one: 4 for rarity 1, 8 for
    // 2, 12 for 3, 16 for 5 and 20 for 6. At +7 with rarity 2 the next is 8, and at +8 there is
    // none.
    for (auto [rarity, upgrade, next] : {Case{1, 0, 4},
                                         {1, 4, 0},
                                         {2, 7, 8},
                                         {2, 8, 0},
                                         {3, 11, 12},
                                         {3, 12, 0},
                                         {5, 15, 16},
                                         {5, 16, 0},
                                         {6, 19, 20}}) {
        artefact.art_rarity = rarity;
        show(upgrade);
        EXPECT_EQ(menu.Text_Info_BonusArt_UpgradeNeedlvl->shown(), next != 0) << rarity << " +" << upgrade;
        EXPECT_EQ(menu.Text_CantGetMoreBonusesArt->shown(), next == 0);
        if (next) {
            EXPECT_EQ(menu.Text_Info_BonusArt_UpgradeNeedlvl->text, localized("info_bonusArt_upgradeNeedlvl", next));
        }
    }
}

TEST_F(ArtefactUpgrade, OnlyHigherLevelsCanBeAimedAt) {
    // The label at index 6 reads +7, the level already reached, so the first that can be chosen is
    // the one at index 7.
    show(7);
    EXPECT_FALSE(menu.Text_auto_art[6]->interactable);
    EXPECT_TRUE(menu.Text_auto_art[7]->interactable);
    menu.SelectArtUpgradeCount(menu.Text_auto_art[8]);
    EXPECT_EQ(menu.typeArtefactUpgrade, 9);
    EXPECT_EQ(menu.Selected_artUpgradeCountLight->parent(), menu.Text_auto_art[8]->parent());
    show(20);
    EXPECT_EQ(menu.Text_costArt_upgrade->text + menu.Text_chanceArt_upgrade->text, "");
    EXPECT_FALSE(menu.Text_auto_art[19]->interactable || menu.Button_Artefact_StartUpgrade->takes_touches);
}

TEST_F(ArtefactUpgrade, GoesOnUntilTheLevelOrTheGoldIsReached) {
    put_on(hero, &artefact);
    artefact.art_upgrade = 2;
    menu.SelectArtUpgradeCount(menu.Text_auto_art[3]);
    // From +2 to +4 in three attempts: the first fails and leaves the level at 2, the second gives
    // 3, and the third gives 4 with bonus 7 worth 6.
    for (const char* answer : {"9000—2", "8000—3", "7000—4—7—6"}) stage.network.queue(answer);
    SendData::SD->M_UpgradeArtifact();
    for (const float time : {0.1f, 3.f}) {
        stage.run(time);
        EXPECT_FALSE(menu.Text_auto_art[19]->interactable) << "no other level can be chosen";
    }
    stage.run(4);
    EXPECT_TRUE(menu.Text_auto_art[19]->interactable);
    EXPECT_EQ(stage.network.sent.size(), 3u);
    EXPECT_EQ(artefact.art_upgrade, 4);
    EXPECT_EQ(hero.upgArtCritChance, 6);
    // Four levels of 3.3% on a value of 10 make 11.32, and the wearer has it without putting the
    // artefact on again.
    EXPECT_FLOAT_EQ(hero.Art_Damage, 11.32f);
    EXPECT_EQ(Game_Control::Gold, 7000);
    EXPECT_FALSE(menu.BlockUpgradeItem->shown());
    // Once the aim is reached, the next level is proposed.
    EXPECT_EQ(menu.typeArtefactUpgrade, 5);

    menu.SelectArtUpgradeCount(menu.Text_auto_art[19]);
    // The aim is +20, but 900 gold do not pay for another attempt at 1000, so the fourth request
    // is the last.
    stage.network.queue("900—5");
    SendData::SD->M_UpgradeArtifact();
    stage.run(2);
    EXPECT_EQ(stage.network.sent.size(), 4u);
}

TEST_F(ArtefactUpgrade, TheLastLevelPutsTheBagsButtonToSleep) {
    artefact.art_upgrade = 19;
    stage.network.queue("9000—20");
    SendData::SD->M_UpgradeArtifact();
    stage.run(2);
    // Level 20 is the highest, so the button in the bag must not lead to the window any more.
    EXPECT_FALSE(menu.Button_Inv_upgradeArt->takes_touches);
}

TEST_F(ArtefactUpgrade, AFailedAttemptCostsOnlyItsGold) {
    // The quest that counts attempts is the ninth, at index 8.
    menu.All_quest_Daily = stage.several<Quest>(9);
    artefact.art_upgrade = 2;
    // The level comes back unchanged, which is how a failure is told. With 900 gold left no second
    // attempt follows.
    stage.network.queue("900—2");
    SendData::SD->M_UpgradeArtifact();
    stage.run(0.5f);
    EXPECT_EQ(Game_Control::Gold, 900);
    EXPECT_EQ(menu.Text_Info_UpgradeWindow->text, "") << "the player waits a moment";
    stage.run(1.5f);
    EXPECT_EQ(artefact.art_upgrade, 2);
    EXPECT_EQ(menu.Text_Info_UpgradeWindow->text, localized("upgrade_failed"));
    EXPECT_EQ(menu.All_quest_Daily[8]->CurrentValue, 1) << "the quest asks for attempts";
}

TEST_F(ArtefactUpgrade, EndsWhenThePlayerOrTheServerSaysSo) {
    for (bool stopped : {true, false}) {
        artefact.art_upgrade = 0;
        menu.SelectArtUpgradeCount(menu.Text_auto_art[19]);
        int attempts = 0;
        // The second reply differs by case: 8000—2 would show up in level and gold if an attempt
        // still went out after the cancel, while the error ends the chain from the server's side.
        stage.network.reply = [&](auto&, auto&) {
            return ++attempts == 1 ? "9000—1" : stopped ? "8000—2" : "Error: 003";
        };
        SendData::SD->M_UpgradeArtifact();
        // Half a second is past the first answer but before the second attempt, so the cancel
        // falls between the two.
        stage.run(0.5f);
        if (stopped) SendData::SD->CancelUpgrade();
        stage.run(4);
        EXPECT_EQ(attempts, stopped ? 1 : 2);
        EXPECT_EQ(artefact.art_upgrade, 1);
        EXPECT_EQ(Game_Control::Gold, 9000);
        EXPECT_FALSE(menu.BlockUpgradeItem->shown());
    }
}

TEST_F(ArtefactUpgrade, TheWearerGrowsWithTheAnswerAndABonusIsTold) {
    hero.Class_int = artefact.art_class_bonus = 2;
    artefact.art_upgrade = 3;
    // The value has to match the level before the artefact is put on, because put_on hands the
    // current value to the hero.
    artefact.current_art_value = upgraded_value(10, 3);
    put_on(hero, &artefact);
    // Three levels make 10.99 of 10. The artefact's class bonus matches the hero's class and
    // multiplies this by 1.3, which is 14.287 and is rounded to 14.29.
    EXPECT_FLOAT_EQ(hero.Art_Damage, 14.29f);
    stage.network.queue("900—4—1—5");
    SendData::SD->M_UpgradeArtifact();
    // The wearer's stats and the effect are there with the answer; the effect goes away by itself
    // later.
    stage.run(0.3f);
    EXPECT_FLOAT_EQ(hero.Art_Damage, 14.72f);
    EXPECT_EQ(hero.upgArtDamage, 5);
    EXPECT_TRUE(menu.Effect_BonusArtUpgrade->shown());
    EXPECT_EQ(menu.Text_Info_BonusArtUpgrade->text, localized("Bonus_art_1", 5));
    stage.run(3);
    EXPECT_FALSE(menu.Effect_BonusArtUpgrade->shown());
}

TEST_F(ArtefactUpgrade, EndsWithTheArtefact) {
    menu.SelectArtUpgradeCount(menu.Text_auto_art[19]);
    // This answer would keep the chain going, as there is gold enough and the aim of +20 is far
    // away.
    stage.network.reply = [](auto&, auto&) { return "90000—1"; };
    SendData::SD->M_UpgradeArtifact();
    stage.run(0.3f);
    // Destroyed between two attempts: the waiting chain must notice it, send nothing more and
    // still clear its cover and its flag.
    artefact.node()->destroy();
    stage.run(4);
    EXPECT_EQ(stage.network.sent.size(), 1u);
    EXPECT_FALSE(menu.BlockUpgradeItem->shown() || menu._autoUpgradeArt);
}

TEST_F(ArtefactUpgrade, AnAnswerThatCantBeReadChangesNothing) {
    Game_Control::Gold = 9000;
    artefact.art_upgrade = 3;
    // In turn: no level, level 4 without the bonus that is due there, a bonus value that is no
    // number, a negative bonus type and a level far out of range. The gold in front is readable
    // each time and must not be taken either.
    for (const char* answer : {"8000", "8000—4", "8000—4—7—much", "8000—4—-1—5", "8000—2147483647"}) {
        stage.network.queue(answer);
        SendData::SD->M_UpgradeArtifact();
        stage.run(0.5f);
        EXPECT_EQ(Game_Control::Gold, 9000) << answer;
        EXPECT_EQ(artefact.art_upgrade, 3) << answer;
        EXPECT_FALSE(menu.BlockUpgradeItem->shown()) << answer;
    }
}

TEST_F(ArtefactUpgrade, ALevelLostTakesNoBonus) {
    artefact.art_upgrade = 1;
    // Level 0 divides by four as well, yet it opens no bonus, so the pair 7—6 behind it is
    // ignored.
    stage.network.queue("0—0—7—6");
    SendData::SD->M_UpgradeArtifact();
    stage.run(2);
    EXPECT_EQ(artefact.art_upgrade, 0);
    EXPECT_EQ(artefact.type_upgrade_1, 0);
}

}  // namespace
