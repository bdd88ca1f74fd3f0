/*
 * Checks the squads that wait in the maze: how strong their six heroes are at a given level, whom
 * the boss names as leader, and what the preview window shows when a squad is met. The fixture
 * enters one run, and the tests work on the enemies that this run has placed. gather_team() is
 * called after Labyrinth::SelectedLevel is set, since the team is expected to match that level;
 * meet() then brings that team into the window and into LoadData_Battle.
 */
#include <gtest/gtest.h>

#include "battle/set_up_stage.h"
#include "heroes/hero_records.h"
#include "run_stage.h"

namespace {

struct LabyrinthEnemies : testing::Test {
    RunStage stage;
    LabyrinthEnemies() { stage.enter_run(hero({})); }

    // The run has to hold an enemy of that kind, because the result of the search is dereferenced
    // as it is.
    static Enemy& find(bool is_boss) {
        return **std::ranges::find(TileMapGrid::TMG->All_Enemy, is_boss, [](auto& enemy) { return enemy->is_boss; });
    }
    static Enemy& boss() { return find(true); }
    void meet(Enemy& enemy) {
        enemy.AttackEnemy();
        stage.run(0.3f);
    }
};

TEST_F(LabyrinthEnemies, AreAsStrongAsTheLevel) {
    struct {
        int level, stars, hero_level;
    } cases[] = {{1, 3, 1}, {3, 4, 46}, {4, 5, 19}, {9, 7, 83}, {14, 10, 48}, {15, 10, 100}};
    for (auto& [level, stars, hero_level] : cases) {
        Labyrinth::SelectedLevel = level;
        boss().gather_team();
        std::set<int> types;
        for (int place = 0; place < 6; ++place) {
            const EnemyRecord& enemy = boss().team[place];
            types.insert(enemy.type);
            // Types 12 to 44 belong in places 3 to 5 and the other types in places 0 to 2, so each
            // half of the team is checked from both sides.
            EXPECT_EQ(enemy.type >= 12 && enemy.type <= 44, place >= 3) << enemy.type;
            EXPECT_EQ(std::pair(enemy.stars, enemy.level), std::pair(stars, hero_level));
            EXPECT_FALSE(hero_record(enemy.type).forms[form_index(enemy.grade)].empty());
        }
        EXPECT_EQ(types.size(), 6);
    }
}

TEST_F(LabyrinthEnemies, TheBossKeepsTheLeaderThatHeHasChosen) {
    const TileMapGrid& run = *TileMapGrid::TMG;
    struct {
        int level, lowest, highest;
    } cases[] = {{3, 0, 0}, {6, 1, 2}, {9, 3, 5}, {12, 6, 8}, {13, 9, 11}};
    for (auto& [level, lowest, highest] : cases) {
        Labyrinth::SelectedLevel = level;
        // Clears the leader of the case before, so that the pair read after the first meeting
        // comes from this team. The five meetings that follow must leave that pair alone.
        LoadData_Battle::Leader_right_type = 0;
        boss().gather_team();
        meet(boss());
        const std::pair chosen(LoadData_Battle::Leader_right_type, LoadData_Battle::Leader_right_grade);
        EXPECT_TRUE(std::ranges::count(boss().team, chosen.first, &EnemyRecord::type));
        EXPECT_TRUE(chosen.second >= lowest && chosen.second <= highest) << level << ": " << chosen.second;
        for (int again = 0; again < 5; ++again) meet(boss());
        EXPECT_EQ(std::pair(LoadData_Battle::Leader_right_type, LoadData_Battle::Leader_right_grade), chosen);
    }
    EXPECT_TRUE(LoadData_Battle::lab_boss);
    EXPECT_EQ(run.preview_reward_symbol_2->Id, "Sym_2_g");
    EXPECT_TRUE(run.preview_reward_symbol_2->node()->shown());
    meet(find(false));
    EXPECT_FALSE(LoadData_Battle::lab_boss || run.preview_reward_symbol_1->node()->shown());
}

TEST_F(LabyrinthEnemies, AreMetWhenTheyHaveATeam) {
    const Ref<Node> window = TileMapGrid::TMG->Panel_Select_EnemyLab;
    boss().team = {};
    meet(boss());
    EXPECT_FALSE(window->shown());
    boss().gather_team();
    meet(boss());
    EXPECT_TRUE(window->shown());
}

TEST_F(LabyrinthEnemies, ShowWhatTheirSkillsAdd) {
    constexpr int angel = 2;  // the first skill of these raises their health
    const EnemyRecord enemy = enemy_hero(angel, 0, 20);
    boss().team.fill(enemy);
    meet(boss());
    const Unit& card = *TileMapGrid::TMG->Lab_enemy_slot[0];
    ASSERT_EQ(card.Pas_type[0], 1);
    const int health = card.HP, damage = card.Damage;
    // Fills the same card again from the bare record, which is why health and damage were copied
    // first. A first value of 25 would turn a bare 1000 into 1250, while the damage stays equal.
    show_enemy(*card.node()->get<Slot>(), enemy);
    EXPECT_EQ(health, int((float(card.Pas_value_1[0]) / 100 + 1) * float(card.HP)));
    EXPECT_EQ(damage, card.Damage);
}

}  // namespace
