/*
 * Feeds texts as the server would send them to the loading of a battle and checks the fighters
 * that come out. Most cases choose the kind of battle through static fields, write the text with
 * hero, enemy and campaign_text, and let SetUpStage load it; stats_of then turns a fighter into
 * one line to compare. Around this stand cases for leaders, guild and artefacts, for a battle
 * fought to its end, and for answers that are damaged or never come. A load that fails must leave
 * no fighters, no readiness to fight and the pause panel as the way out.
 */
#include <gtest/gtest.h>

#include "battle/results/battle_stats_slot.h"
#include "battle/special_stats.h"
#include "campaign/campaing_level.h"
#include "campaign/map_levels.h"
#include "dungeon/dungeon_control.h"
#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/random.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/experience_table.h"
#include "heroes/hero_records.h"
#include "heroes/skin_control.h"
#include "heroes/unit.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/tile_map_grid.h"
#include "set_up_stage.h"
#include "settings/music.h"
#include "shop/iap_control.h"
#include "skills/passive_text.h"
#include "trials/trial.h"

namespace {

// Three numbers for the leader of each side, beginning with his type and grade. A type of 0 means
// that nobody leads.
const std::string no_leaders = "‖0—0—0—0—0—0";
// The heroes stand before the ⌓, the number that places the bosses between ⌓ and ⌽, the enemies
// after it. Other kinds of battle have no such number and no ⌽.
std::string campaign_text(const std::string& left, const std::string& right, const std::string& boss = "0") {
    return left + "⌓" + boss + "⌽" + right + no_leaders;
}

// Health, damage, defence, speed; then the rates in the order of the text; then the level of his artefacts.
std::string stats_of(const Unit_Battle& unit) {
    // These checks hold just after loading, so stats_of is not for a fighter who has been hit or
    // strengthened in battle.
    EXPECT_EQ(unit.Cur_HP, unit.Max_HP);
    EXPECT_EQ(unit.Basic_HP, unit.Max_HP);
    EXPECT_EQ(std::tuple(unit.Basic_Damage, unit.Basic_Defense, unit.Basic_Speed, unit.Basic_Accuracy),
              std::tuple(unit.Damage, unit.Defense, unit.Speed, unit.Accuracy));
    return formatted("{0} {1} {2} {3}", unit.Max_HP, unit.Damage, unit.Defense, unit.Speed) +
           formatted(" | {0} {1} {2} {3} {4} {5}", unit.Accuracy, unit.Evasion, unit.Crit_Chance, unit.Crit_Damage,
                     unit.Damage_Reduction, unit.Ignore_Armor) +
           formatted(" | {0}", unit.basic_special[5]);
}

struct SetUpTest : testing::Test {
    SetUpStage stage;
    // The place must be taken: an empty one is a null pointer, so cases ask the slot itself when
    // they expect nobody.
    Unit_Battle& player(int place = 0) { return *stage.battle.All_Player_Slots[place]; }
    Unit_Battle& foe(int place = 0) { return *stage.battle.All_Enemy_Slots[place]; }

    ~SetUpTest() override {
        // These fields are static and scale the enemies or heroes of the following cases too.
        Skin_Control::Skin_global_power = 0;
        Campaing_Level::CurrentDifficult = Campaing_Level::CurrentDifficultElite = 0;
        Map_Levels::SelectedLevel = Map_Levels::SelectedLevelElite = 0;
        Battle_Control::selected_wave = 1;
    }
};

TEST_F(SetUpTest, ACampaignAnswerBecomesTwoSides) {
    // An empty place has as many fields as a hero: one empty and 29 zeros make 30. With fewer the
    // third hero would be read from the wrong field.
    std::string nobody = "—";
    for (int i = 0; i < 29; ++i) nobody += "0—";
    stage.begin(campaign_battle,
                campaign_text(hero({.main = "1000—1000—0—120"}) + nobody + hero({}), enemy({}) + enemy({})));
    const auto& request = stage.network.sent.back();
    EXPECT_EQ(request.url, ServerUrls::StatGetUrl);
    EXPECT_EQ(request.form["MethodType"], "m_load_units_campaing_0433");
    EXPECT_EQ(stage.fighters(), 4);
    EXPECT_FALSE(stage.battle.All_Player_Slots[1]);
    EXPECT_EQ(stats_of(player()), "1000 1000 0 120 | 100 0 15.5 50 0 0 | 0");
    EXPECT_EQ(stats_of(foe(1)), "1000 100 500 120 | 100 0 10 50 0 0 | 0");
    // The word Defender in the text becomes the number 4.
    EXPECT_EQ(foe().Class, 4);
    // The statistics of both sides share one list, six places each, so the first enemy is at index
    // 6.
    EXPECT_EQ(foe().StatSlot, stage.set_up.All_Stats_Slot[6]);
    EXPECT_EQ(stage.battle.Player_Slot_Anim[5], &player(2));
    EXPECT_EQ(stage.battle.Text_Round_Campaign->text, "Round 1");
    EXPECT_TRUE(stage.battle.Ready_for_Battle_units);
}

TEST_F(SetUpTest, AnAnswerIsFoughtOutToItsVictory) {
    // Level 4 of the first difficulty leaves the enemy his full health of 1000; on level 2 he
    // would have 750.
    Campaing_Level::CurrentDifficult = 1, Map_Levels::SelectedLevel = 4;
    stage.add<Campaing_Level>();
    stage.add<ExperienceTable>();
    fix_random(50);
    // The stage has switched the battle off, and without this nobody would fight.
    stage.battle.switch_on();
    stage.begin(campaign_battle, campaign_text(hero({.main = "1000—1000—0—120"}),
                                               enemy({.main = "1000—100—500—100", .Class = "Animal"})));
    ASSERT_EQ(stage.fighters(), 2);
    stage.battle.auto_battle = true;
    Node &on_hero = *player().Text_Damage, &on_foe = *foe().Text_Damage;
    std::string shown;
    // Twenty seconds in small steps. Both texts are emptied before each step, so a number is noted
    // in the step that writes it and not again while it stays on the screen.
    for (int i = 0; i < 1000; ++i) {
        on_hero.text.clear();
        on_foe.text.clear();
        stage.run(0.02f);
        for (const Node* number : {&on_hero, &on_foe})
            if (!number->text.empty()) shown += number->text + " ";
    }
    fix_random({});
    // The hero is faster and strikes first for 583, takes 100, and then takes the 417 that are
    // left: 583 + 417 = 1000. His statistics count these 1000 and not the full force of the last
    // blow.
    EXPECT_EQ(shown, "583 100 417 ");
    EXPECT_EQ(player().Cur_HP, 900);
    EXPECT_EQ(std::tuple(player().StatSlot->damage, player().StatSlot->getdamage), std::tuple(1000, 100));
    EXPECT_EQ(std::ranges::count(stage.network.sent, "m_BattleWin", [](auto& sent) { return sent.form["MethodType"]; }),
              1);
}

TEST_F(SetUpTest, ABattleBegunAnewFromThePauseHasItsMusic) {
    Sound& music = *Music::Mus->Menu_Music_source->sound;
    stage.battle.PauseGame();
    EXPECT_TRUE(music.paused);
    stage.begin(campaign_battle, campaign_text(hero({}), enemy({})));
    EXPECT_FALSE(music.paused || Music::Mus->pause);
}

TEST_F(SetUpTest, SkillsSkinsAndTheGuildMakeAHeroStronger) {
    Skin_Control::Skin_global_power = 10;
    stage.begin(campaign_battle, campaign_text(hero({.passives = "1_50/1_20/5_7/55_3/9_2/1_90"}), ""));
    // Health is 1000 × 1.2 × 1.2 = 1440: one fifth from 1_20 and one from the skins, which lift
    // the other three values by a fifth as well. The earlier 1_50 leaves no trace. Evasion 7,
    // accuracy 103 and reduction 2 come from the pieces 5_7, 55_3 and 9_2.
    EXPECT_EQ(stats_of(player()), "1440 120 600 144 | 103 7 15.5 50 2 0 | 0") << "the line's last piece doesn't count";

    const int angel = 2;
    auto& tree = *Game_Control::GC->AllUnits_Evol[angel];
    tree.skin_7_0 = tree.skin_7_2 = tree.skin_6_1 = true;
    Guild::GLD->array_GSkillTree[19]->level_pers = 50;  // accuracy of animals
    stage.begin(campaign_battle, campaign_text(hero({.type = angel, .grade = 10}), ""));
    EXPECT_EQ(player().Class, 0);
    EXPECT_EQ(player().Star, 5);
    // Level 50 with five stars counts as 250 here, just as the world boss of level 30 with five
    // stars counts as 230.
    EXPECT_EQ(player().LevelForArmorCalculate, 250);
    EXPECT_EQ(player().Speed % 1, 0);
    // Speed and accuracy are checked from below, so more from the angel's other skills doesn't
    // break the case; the line before asks that the speed be a whole number.
    EXPECT_GE(player().Speed, floor(Decimal(120) * Decimal(1.28f)));
    EXPECT_GE(player().Accuracy, 103);
}

// What each kind of battle makes of the same enemy.
TEST_F(SetUpTest, EnemiesGrowWithTheBattle) {
    // Returns the choice instead of making it, because the cases share the same static fields and
    // each may set them only when its turn comes. The values are captured by copy, as the
    // parameters are gone by then.
    const auto campaign_at = [](int difficulty, int level) {
        return [=] { Campaing_Level::CurrentDifficult = difficulty, Map_Levels::SelectedLevel = level; };
    };
    const auto elite_at = [](int difficulty, int level, int wave) {
        return [=] {
            Campaing_Level::CurrentDifficultElite = difficulty, Map_Levels::SelectedLevelElite = level;
            Battle_Control::selected_wave = wave;
        };
    };
    const auto depth = [](int y) { return [=] { DungeonControl::Selected_Dungeon_Slot_Y = y; }; };
    // The enemy is told with 1000 100 500 120 each time, so the factor can be read off: difficulty
    // 3 gives 2.5 times all four values, the elite battle 1.5 times. On level 2 of the first
    // difficulty only the health is lowered. The last number is the artefact level: 0 at depth 60,
    // 1 from 61, and 40 at 801.
    struct Case {
        int battle_type;
        std::function<void()> choose;
        const char* expected;
    } cases[] = {{campaign_battle, campaign_at(1, 2), "750 100 500 120 | 100 0 10 50 0 0 | 0"},
                 {campaign_battle, campaign_at(1, 4), "1000 100 500 120 | 100 0 10 50 0 0 | 0"},
                 {campaign_battle, campaign_at(3, 1), "2500 250 1250 300 | 120 14 30 150 20 20 | 11"},
                 {campaign_battle, campaign_at(5, 268), "4500 450 2250 540 | 130 21 40 200 30 30 | 40"},
                 {elite_battle, elite_at(2, 268, 1), "1500 150 750 180 | 110 7 20 100 10 10 | 10"},
                 {elite_battle, elite_at(2, 268, 2), "1500 150 750 180 | 110 7 20 100 10 10 | 0"},
                 {dungeon_battle, depth(60), "1000 100 500 120 | 100 0 10 50 0 0 | 0"},
                 {dungeon_battle, depth(61), "1000 100 500 120 | 100 0 10 50 0 0 | 1"},
                 {dungeon_battle, depth(801), "1000 100 500 120 | 100 0 10 50 0 0 | 40"},
                 {trial_battle, [] { Trial::SelectedTrialLevel = "7"; }, "1000 100 500 120 | 100 0 10 50 0 0 | 7"}};
    for (auto& [battle_type, choose, expected] : cases) {
        choose();
        // Dungeon and trial texts go without the number for the bosses, and with it they would be
        // read wrongly.
        const bool plain = battle_type == dungeon_battle || battle_type == trial_battle;
        stage.begin(battle_type, plain ? "⌓" + enemy({}) + no_leaders : campaign_text("", enemy({})));
        ASSERT_TRUE(stage.battle.All_Enemy_Slots[0]) << battle_type;
        EXPECT_EQ(stats_of(foe()), expected) << battle_type;
    }
    // Each case sends one request, so index 4 belongs to the fifth, the first wave of the elite
    // battle.
    EXPECT_EQ(stage.network.sent[4].form["Wave"], "1");
}

TEST_F(SetUpTest, BossesStandWhereTheCampaignPutsThem) {
    Campaing_Level::CurrentDifficult = 3, Map_Levels::SelectedLevel = 1;
    std::string all;
    for (int i = 0; i < 6; ++i) all += enemy({});
    // The digit at each position tells whether a boss stands at that place: 1 and 3 put one at
    // place 4, while 2 puts two at places 3 and 5.
    for (auto [value, bosses] : {std::pair("0", "000000"), {"1", "000010"}, {"2", "000101"}, {"3", "000010"}}) {
        stage.begin(campaign_battle, campaign_text("", all, value));
        std::string found;
        for (int place = 0; place < 6; ++place) {
            found += foe(place).is_boss ? '1' : '0';
            EXPECT_EQ(foe(place).basic_special[0], foe(place).is_boss ? 5 : 11);
        }
        EXPECT_EQ(found, bosses);
        for (int place : {3, 4}) {
            const Node &upper = *foe(place).node()->parent(), &lower = *foe(place + 1).node()->parent();
            // Two pictures don't overlap when their centres are at least half of both scaled
            // heights apart. Places 3, 4 and 5 stand below each other, so the two neighbouring
            // pairs are enough.
            const float room = (upper.size().y * upper.scale.y + lower.size().y * lower.scale.y) / 2;
            EXPECT_GE(upper.position.y - lower.position.y, room) << "one covers the other, with bosses at " << bosses;
        }
    }
}

TEST_F(SetUpTest, AnArenaEnemyIsToldAsFullyAsAHero) {
    stage.begin(arena_battle, "⌓130—0—50—1—0—1000—100—500—120—100—1—0—0—4—5—8_9/—1—36" +
                                  std::string("—0—0—0—0—0—0—0—0—6—40") + no_leaders);
    // Of the 14, 5 are told directly and 9 come from the skill 8_9. The slash after that skill
    // matters, since the last piece of the line is left out and here it is the empty one.
    EXPECT_EQ(stats_of(foe()), "1000 100 500 120 | 100 1 10 50 4 14 | 40");
    EXPECT_TRUE(foe().isGold && foe()._haveSpecial);
    EXPECT_TRUE(stage.battle.Text_Timer_Arena->shown());
    stage.begin(campaign_battle, campaign_text("", enemy({})));
    EXPECT_FALSE(stage.battle.Text_Timer_Arena->shown()) << "the next battle has no time limit";
}

TEST_F(SetUpTest, TheWorldBossStandsAloneInTheMiddleOfTheBack) {
    stage.begin(boss_battle,
                hero({}) + "⌓" + enemy({.level = 30, .stars = 5, .passives = "1_50/5_10/5_15/"}) + no_leaders);
    EXPECT_EQ(stage.fighters(), 2);
    EXPECT_TRUE(foe(4).is_boss);
    EXPECT_EQ(foe(4).LevelForArmorCalculate, 230);
    // Both evasion skills count for him: 10 + 15 = 25. His health is 1 in spite of the 1000 in the
    // text and the skill 1_50.
    EXPECT_EQ(stats_of(foe(4)), "1 100 500 120 | 100 25 10 50 0 0 | 0");
}

TEST_F(SetUpTest, TheGuildWeakensEnemiesButNoBoss) {
    for (auto [skill, level] : {std::pair(9, 50), {15, 100}, {21, 50}})  // of defenders
        Guild::GLD->array_GSkillTree[skill]->level_guild = level;
    // Places 1 and 4 are taken. An empty place needs the eleven fields of an enemy, and its first
    // may be empty or 0; the sixth place is left out altogether.
    stage.begin(campaign_battle, campaign_text("",
                                               "—" + std::string("0—0—0—0—0—0—0—0—0—0—") + enemy({}) +
                                                   "0—0—0—0—0—0—0—0—0—0—0—" + "0—0—0—0—0—0—0—0—0—0—0—" + enemy({}),
                                               "1"));
    // The ordinary enemy loses 50 of 1000 health, 50 of 500 defence and 3 of accuracy. The boss at
    // place 4 keeps everything.
    EXPECT_EQ(stats_of(foe(1)), "950 100 450 120 | 97 0 10 50 0 0 | 0");
    EXPECT_EQ(stats_of(foe(4)), "1000 100 500 120 | 100 0 10 50 0 0 | 0");
}

TEST_F(SetUpTest, TheLabyrinthRunBringsItsOwnEnemies) {
    Node& node = *stage.battle.node();
    auto& run = *node.add_child()->add<TileMapGrid>();
    auto* card = node.add_child()->add<Unit>();
    card->Type = 999, card->Level = 50, card->Star = 6, card->Class = "Mage";
    card->HP = 1000, card->Damage = 100, card->Defense = 500, card->Speed = 120, card->Accuracy = 100;
    // The list gives the places: nobody at the first, this card at the second, hence foe(1) below.
    run.Lab_enemy_slot = {nullptr, card};
    // The health left from the run decides who comes: the hero at half fights, the one at 0 stays
    // out, though both are in the text.
    for (float health : {0.5f, 0.f}) {
        auto* hero = node.add_child()->add<Units_lab_hp>();
        hero->Slider_Hp = node.add_child();
        hero->Slider_Hp->slider->set(health);
        run.units_preview.push_back(hero);
    }
    stage.add<Labyrinth>()->Array_Map_Lab = {stage.add<Map_Labyrinth>()};
    Labyrinth::SelectedLevel = 3, Labyrinth::SelectedMap = 1;
    // The heroes are taken from here, so nothing is queued for the loads below.
    LoadData_Battle::data_player_lab = hero({}) + hero({}) + "⌓‖";
    // The card's values grow by a tenth with 2 changes, not at all with 5 and by three tenths with
    // -1.
    struct Case {
        int changes;
        const char* expected;
    } cases[] = {{2, "1100 110 550 132"}, {5, "1000 100 500 120"}, {-1, "1300 130 650 156"}};
    for (auto& [changes, expected] : cases) {
        Labyrinth::Lab->Array_Map_Lab[0]->changes = changes;
        stage.again(labyrinth_battle);
        ASSERT_EQ(stage.fighters(), 2) << "who has fallen in the run doesn't fight";
        EXPECT_TRUE(stats_of(foe(1)).starts_with(expected)) << stats_of(foe(1)) << " " << changes;
    }
    EXPECT_EQ(foe(1).Class, 2);
    EXPECT_EQ(foe(1).basic_special[0], 6);

    // Maps count from 1 and the list holds a single one, so map 2 can't be found and the load
    // gives up.
    Labyrinth::SelectedMap = 2;
    stage.again(labyrinth_battle);
    EXPECT_EQ(stage.fighters(), 0);
    EXPECT_TRUE(stage.battle.Panel_Pause->shown());
}

TEST_F(SetUpTest, ALeaderOfHisTypeTeachesAHeroInPlaceOfHisLastSkills) {
    const int angel = 2;
    const HeroRecord& type = hero_record(angel);
    struct Case {
        int leader_grade, grade, replaced;
    } cases[] = {{0, 6, 1}, {6, 6, 4}, {9, 9, 5}, {9, 3, 0}};
    for (auto& [leader_grade, grade, replaced] : cases) {
        stage.begin(campaign_battle,
                    hero({.type = angel, .grade = grade}) + "⌓0⌽" + formatted("‖{0}—{1}—1—0—0—0", angel, leader_grade));
        // The hero's own grade and stars choose both lists, also the one that the leader teaches
        // from; the leader's grade has its say in how many skills are replaced.
        const int stars = star_count(grade);
        const auto own = read_passives(passives_of(angel, grade, stars));
        const auto led =
            read_passives(at(stars == 4 ? type.led_passives_4 : type.led_passives_5, passive_entry(grade, stars)));
        EXPECT_EQ(player().leader_remove_skill_count, replaced);
        // The last entry is passed over, as the last piece of a line of skills doesn't count.
        for (int place = 0; place < std::ssize(own) - 1; ++place) {
            // The first skills stay his own and the last ones come from the same places of the
            // other list. With six skills and four replaced, places 0 and 1 are his and 2 to 5 are
            // taught.
            const auto& expected = place < std::ssize(own) - 1 - replaced ? own[place] : led[place];
            // A fighter keeps the first value of a skill at index 1, while the list that was read
            // has it at 0.
            EXPECT_EQ(player().Pas[place].type, expected.type) << grade << " " << place;
            EXPECT_EQ(player().Pas[place].value[1], at(expected.values, 0));
        }
    }
    const Battle_Leader& leader = *stage.set_up.Leader_Left;
    EXPECT_TRUE(leader.GoldRamka->shown());
    EXPECT_EQ(std::tuple(leader.Type, leader.Grade, leader.Stars), std::tuple(angel, 9, 5));
    EXPECT_FALSE(stage.set_up.Leader_stat_r->node()->shown());
    stage.begin(campaign_battle, campaign_text(hero({}), ""));
    EXPECT_FALSE(leader.GoldRamka->shown()) << "nobody leads the next battle";
}

TEST_F(SetUpTest, LeadersBringTheValuesOfTheirSkill) {
    auto& tree = *Game_Control::GC->AllUnits_Evol[2];
    tree.skill_ready = true;
    tree.skill_leader_value = {"1", "5/10/15"};
    LoadData_Battle::battle_type = dungeon_battle;
    // The first answer is lost, so the second is reached only if the leaders are asked for again.
    stage.network.queue({});
    stage.network.queue("0—0—0—2—1—0");
    stage.set_up.start(stage.set_up.m_loadLeadersBattle());
    stage.run(0.5f);
    EXPECT_EQ(stage.network.sent.back().form["BattleType"], "3");
    // The right leader has type 2 and grade 1 and gets the second entry, 5/10/15. It is split at
    // the slashes, and the four remaining places stay 0.
    EXPECT_EQ(stage.set_up.Leader_Right->passive_value, (std::array{5, 10, 15, 0, 0, 0, 0}));
}

TEST_F(SetUpTest, ALostBattleIsFoughtAgainWithoutAskingForIt) {
    stage.begin(campaign_battle, campaign_text(hero({}), enemy({})));
    stage.begin(campaign_battle, "Error: 009");
    EXPECT_EQ(stage.fighters(), 0);
    EXPECT_FALSE(stage.battle.Ready_for_Battle_units);
    // Emptied here so that the last check sees only what the restarts send.
    stage.network.sent.clear();
    LoadData_Battle::restart_campaign = true;
    // Twice, because the kept text must outlast both the refused load before it and its own use in
    // the first restart.
    for (int times = 0; times < 2; ++times) {
        stage.again(campaign_battle);
        EXPECT_EQ(stage.fighters(), 2);
        EXPECT_TRUE(stage.battle.Ready_for_Battle_units);
    }
    EXPECT_TRUE(stage.network.sent.empty());
}

TEST_F(SetUpTest, WithoutAServerTheLoadEndsAfterFiftyTries) {
    stage.network.sent.clear();
    stage.again(arena_battle);
    EXPECT_FALSE(stage.battle.Panel_Pause->shown());
    // No answer was queued at all. All fifty tries have to fit into these 20 seconds and the 0.2
    // before them, and an exact count shows that they stop there. The failure is reported once and
    // not for each try.
    stage.run(20);
    EXPECT_EQ(stage.network.sent.size(), 50u);
    EXPECT_EQ(std::ranges::count(latest_reports(), "error login"), 1);
    EXPECT_TRUE(stage.battle.Panel_Pause->shown() && stage.battle.Canvas_UI->canvas_on);
    EXPECT_FALSE(stage.battle.BlockLoadClick->shown() || stage.battle.Ready_for_Battle_units);
}

TEST_F(SetUpTest, ADamagedAnswerLeavesAnEmptyFieldAndAWayOut) {
    const std::string sound = campaign_text(hero({}), enemy({}));
    // Changes the first occurrence in a copy of the sound text. The part must occur in it,
    // otherwise replace throws std::out_of_range.
    const auto with = [&](const std::string& part, const std::string& other) {
        std::string text = sound;
        return text.replace(text.find(part), part.size(), other);
    };
    // Each row spoils one thing: a separator is gone, a number is missing, is no number or is
    // negative, a type is too large for an int, the enemy lacks his last field, or the leaders are
    // cut short or impossible.
    const std::string answers[] = {"",
                                   "1",
                                   with("⌓", ""),
                                   with("⌽", ""),
                                   with("⌓0", "⌓x"),
                                   with("7—130", "7—"),
                                   with("7—130", "7—67"),
                                   with("7—130—0", "7—130—-1"),
                                   with("5.5", "five"),
                                   with("⌽130", "⌽99999999999"),
                                   with("⌽130—0", "⌽-1—0"),
                                   with("Defender—1000", "Defender—"),
                                   with("—0—" + no_leaders, no_leaders),
                                   with(no_leaders, "‖2"),
                                   with(no_leaders, "‖130—0—0—0—0—0"),
                                   with(no_leaders, "‖0—0—0—2—-1—0")};
    for (auto& answer : answers) {
        // The row before has shown the panel, and without hiding it the check below would pass by
        // itself.
        stage.battle.Panel_Pause->hide();
        stage.begin(campaign_battle, answer);
        EXPECT_EQ(stage.fighters(), 0) << answer;
        EXPECT_FALSE(stage.battle.Ready_for_Battle_units) << answer;
        EXPECT_TRUE(stage.battle.Panel_Pause->shown()) << answer;
    }
    // The last damaged answer has left the panel open, and nothing hides it here, so the sound
    // load has to do that itself.
    stage.begin(campaign_battle, sound);
    EXPECT_EQ(stage.fighters(), 2);
    EXPECT_FALSE(stage.battle.Panel_Pause->shown());
}

TEST_F(SetUpTest, OldCustomersFightLonger) {
    auto& shop = *stage.add<IAP_Control>();
    // 21 rounds are the rule. Levels 10 and 11 add one, 12 adds two and 15 five; level 16 gets the
    // plain 21 again.
    for (auto [level, rounds] : {std::pair(0, 21), {9, 21}, {10, 22}, {11, 22}, {12, 23}, {15, 26}, {16, 21}}) {
        shop.CurrentVipLevel = level;
        stage.again(0);
        EXPECT_EQ(stage.battle.MaxRound, rounds) << level;
    }
}

TEST_F(SetUpTest, EachBandOfLevelsOpensABonusOfASpecialArtefact) {
    // Counts the six bonuses above zero. This works because a new fighter starts without them, so
    // the loop below makes a new one for each level.
    const auto bonuses = [](const Unit_Battle& unit) {
        const float all[] = {unit.absolut_evasion,    unit.damage_animal, unit.defense_animal,
                             unit.resist_crit_damage, unit.damage_slot_5, unit.defense_slot_5};
        return std::ranges::count_if(all, [](float bonus) { return bonus > 0; });
    };
    // The pairs stand at the edges of the bands: at 10 one bonus is open and at 11 the second,
    // which is still so at 20; the fourth comes at 26 and the sixth at 36.
    for (auto [level, open] : {std::pair(0, 0), {10, 1}, {11, 2}, {20, 2}, {25, 3}, {26, 4}, {35, 5}, {36, 6}}) {
        Unit_Battle unit;
        LoadSpecialStats(unit, 5, level);
        EXPECT_EQ(bonuses(unit), open) << level;
        // Artefact places count from 1 and the list from 0, so place 5 is kept at index 4.
        EXPECT_EQ(unit.basic_special[4], level);
        EXPECT_EQ(unit._haveSpecial, level > 0);
    }
    // Level 40 is the top: 90 gives the same evasion as 40 does.
    Unit_Battle highest, beyond;
    LoadSpecialStats(highest, 5, 40);
    LoadSpecialStats(beyond, 5, 90);
    EXPECT_EQ(beyond.absolut_evasion, highest.absolut_evasion);
}

}  // namespace
