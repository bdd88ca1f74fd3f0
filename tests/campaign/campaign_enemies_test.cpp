/*
 * Feeds the texts of campaign levels to their parsers and checks the enemies, cards, power and
 * reward icons that come of them, on the normal and the elite map. Most of the texts are put
 * together here field by field from Told and nobody; the last tests go through the game's own
 * levels instead and check their growth, names and pictures. The parsers read difficulty and level
 * from static members, so these must be set before a text is parsed. The cards keep their state
 * between two texts of a test, which some tests rely on.
 */
#include "campaign/campaign_enemies.h"

#include <gtest/gtest.h>

#include "boss/bosses.h"
#include "campaign/campaign_map.h"
#include "engine/words.h"
#include "formations/slot.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "items/goods.h"
#include "items/item.h"
#include "known_bundle.h"
#include "main_scene.h"
#include "server/practice_account.h"

namespace {

// One enemy as a level's text tells of him. The elite map's texts lack the mark for bosses.
struct Told {
    int type = 100, grade = 0, level = 1, stars = 1, bosses = 0;
    std::string basic = "1000—100—50—90", hero_class = "Warrior", bonus = "0—0—0";

    // The fields make 5 + 4 + 1 + 3 = 13, or 12 without the mark for bosses, and nobody has to be
    // given the same number to fill a place.
    std::string text(bool elite = false) const {
        std::string text;
        for (int number : {type, grade, level, stars}) text += std::to_string(number) + "—";
        if (!elite) text += std::to_string(bosses) + "—";
        return text + basic + "—" + hero_class + "—" + bonus + "—";
    }
};
// A record without an enemy: "0" for an empty place, nothing for one that stays.
std::string nobody(std::string type, int fields = 13) {
    while (fields--) type += "—";
    return type;
}

struct CampaignEnemies : testing::Test {
    MainScene main;
    Game_Control& menu = *Game_Control::GC;
    Campaing_Level& campaign = *Campaing_Level::CL;

    // Being static, these would otherwise carry over into the tests that follow.
    ~CampaignEnemies() override { Campaing_Level::CurrentDifficult = Campaing_Level::CurrentDifficultElite = 0; }

    // An easy level, far enough for enemies to be as strong as they are.
    bool show(const std::string& text, int difficulty = 1, int level = 4) {
        // Both are set before parsing and stay set even if the text is refused.
        Campaing_Level::CurrentDifficult = difficulty;
        Map_Levels::SelectedLevel = level;
        return LoadData::LD->ParseCampaignLevelInfo(text);
    }
    const Slot& card(int place) { return *campaign.Campaing_enemy_slot[place]; }
    // The unit sits on the same node as its card, so both are reached by the place.
    const Unit& enemy(int place) { return *card(place).node()->get<Unit>(); }
    std::set<int> shown(const Nodes& nodes) {
        std::set<int> places;
        for (int place = 0; auto& node : nodes) {
            if (node->shown()) places.insert(place);
            ++place;
        }
        return places;
    }
};

TEST_F(CampaignEnemies, AreStrongerOnHigherDifficultiesAndWeakerOnTheFirstLevels) {
    // The odd 1001 and 101 bring out the rounding. On the easiest difficulty the first three
    // levels leave 0.6, 0.75 and 0.9 of the health, 600.6 becoming 601, and don't touch the
    // damage. Higher difficulties multiply both by 1.5, 2.5, 3.5 and 4.5, 1501.5 becoming 1501,
    // and spare nobody on level 1.
    struct Case {
        int difficulty, level, health, damage;
    } cases[] = {{1, 1, 601, 101},  {1, 2, 751, 101},  {1, 3, 901, 101},  {1, 4, 1001, 101},
                 {2, 1, 1501, 151}, {3, 4, 2502, 252}, {4, 4, 3503, 353}, {5, 268, 4504, 454}};
    for (auto& [difficulty, level, health, damage] : cases) {
        ASSERT_TRUE(show(Told{.basic = "1001—101—50—90"}.text() + "⁐", difficulty, level));
        EXPECT_EQ(enemy(0).HP, health) << difficulty << ", " << level;
        EXPECT_EQ(enemy(0).Damage, damage) << difficulty << ", " << level;
    }
}

TEST_F(CampaignEnemies, AreWorthMoreWithTheirBonuses) {
    const std::string one = Told{.basic = "2000—200—100—90", .bonus = "10—20—30"}.text();
    ASSERT_TRUE(show(one + one + "⁐g"));
    // The sum fits a fifth of the health plus the next two basics, each raised by its own bonus in
    // percent: 2200 / 5 + 240 + 130 = 810. It is counted once for each of the two enemies.
    EXPECT_EQ(Game_Control::PowerCampaingEnemy, 2 * 810);
    EXPECT_EQ(campaign.Text_Power_Enemy_campaing->text, "1620");
}

TEST_F(CampaignEnemies, LookLikeTheirStars) {
    load_known_bundle();
    struct Case {
        Told told;
        int stars;
        Colour ring;
        const char* star_picture;
        std::string picture;
    } cases[] = {
        {{.type = 9, .grade = 0}, 1, menu.color_1grade, "Star_big_1", "b_" + form_name(9, 0)},
        {{.type = 9, .grade = 8}, 4, menu.color_4grade, "Star_big_4", "b_" + form_name(9, 8)},
        {{.type = 9, .grade = 11}, 5, menu.color_5grade, "Star_big_5", "b_" + form_name(9, 8)},
        {{.type = 9, .grade = 13}, 6, menu.color_5grade, "Star_unit_outline_1", "b_" + form_name(9, 7)},
        {{.type = 9, .grade = 27}, 11, menu.color_10grade, "", "b_" + form_name(9, 6)},
        {{.stars = 3}, 3, menu.color_3grade, "Star_big_3", "Neutral_p_100"},
        {{.stars = 5}, 5, menu.color_5grade, "Star_big_5", "Neutral_p_100"},
        {{.stars = 10}, 10, menu.color_5grade, "Star_unit_outline_5", "Neutral_p_100"},
        {{.stars = 11}, 11, menu.color_10grade, "", "Neutral_p_100"},
    };
    // A hero's stars follow from his grade, 13 giving 6, though his text says 1; a creature has
    // the stars it is told to have. The ring keeps the colour of 5 stars up to 10 and changes at
    // 11.
    for (auto& [told, stars, ring, star_picture, picture] : cases) {
        ASSERT_TRUE(show(told.text() + "⁐"));
        EXPECT_EQ(enemy(0).Star, stars) << picture;
        EXPECT_EQ(card(0).GradeRamka->colour, ring) << picture << stars;
        const Ref<Node> shown = card(0).Stars_icon;
        // A hidden icon counts as no picture, which is what 11 stars are expected to have.
        EXPECT_EQ(shown->shown() ? shown->picture : Picture(), Picture(star_picture)) << picture << stars;
        EXPECT_EQ(card(0).Image_sprite->picture, Picture(picture));
    }
}

TEST_F(CampaignEnemies, BossesStandInTheBackRow) {
    // Marks 1 and 3 put one boss in the middle of the back row, mark 2 puts two at its ends.
    const std::pair<int, std::set<int>> cases[] = {{0, {}}, {1, {4}}, {2, {3, 5}}, {3, {4}}};
    for (auto& [mark, bosses] : cases) {
        std::string text;
        // All six enemies carry the mark, so it is the place that decides who is shown as a boss.
        for (int place = 0; place < 6; ++place) text += Told{.bosses = mark}.text();
        ASSERT_TRUE(show(text + "⁐"));
        for (int place = 0; place < 6; ++place)
            EXPECT_EQ(card(place).Boss_info->shown(), bosses.contains(place)) << mark << ", " << place;
    }
}

TEST_F(CampaignEnemies, APlaceCanBeEmptyOrStayAsItWas) {
    ASSERT_TRUE(show(Told{.level = 7}.text() + Told{.level = 8}.text() + "⁐"));
    // The second record has no type, so the enemy of level 8 stays on his card, but he adds
    // nothing to the power of the new text.
    ASSERT_TRUE(show(nobody("0") + nobody("") + "⁐"));
    EXPECT_FALSE(card(0).node()->shown());
    EXPECT_TRUE(campaign.Empty_Slot_Campaing[0]->shown());
    EXPECT_TRUE(card(1).node()->shown());
    EXPECT_EQ(card(1).Text_Level->text, "8");
    EXPECT_EQ(Game_Control::PowerCampaingEnemy, 0);
}

TEST_F(CampaignEnemies, AnUnreadableTextChangesNothing) {
    ASSERT_TRUE(show(Told().text() + "⁐"));
    const Decimal power = Game_Control::PowerCampaingEnemy;
    std::string seven;
    for (int i = 0; i < 7; ++i) seven += Told().text();
    // In turn: no closing mark, a second record cut short, a letter in a number, an unknown type,
    // and seven enemies for six places. The first three open with a good enemy of level 9, who
    // would show on the card if records were applied one by one.
    for (const std::string& text : {Told{.level = 9}.text(), Told{.level = 9}.text() + "100—0⁐",
                                    Told{.level = 9}.text() + "x" + Told().text() + "⁐",
                                    Told{.type = 99, .level = 9}.text() + "⁐", seven + "⁐"}) {
        EXPECT_FALSE(show(text)) << text;
        EXPECT_EQ(card(0).Text_Level->text, "1") << text;
        EXPECT_EQ(Game_Control::PowerCampaingEnemy, power) << text;
    }
}

TEST_F(CampaignEnemies, TheLevelTellsWhatItGives) {
    // Hidden first, so that the icons found afterwards are those this text has brought.
    for (auto& icon : menu.Reward_array) icon->hide();
    LoadData::LD->ParseCampaignLevelExtra("⁐g—0—k2—gold—");
    EXPECT_EQ(shown(menu.Reward_array), (std::set{0, 3, 5, 7}));

    struct Case {
        int difficulty, level, kind;
    } cases[] = {{1, 1, 1}, {1, 6, 6}, {2, 1, 5}, {5, 268, 2}};
    // The kinds fit a count in sixes through all levels, 268 to a difficulty. Level 1 of
    // difficulty 2 is number 269, and 268 % 6 + 1 = 5; level 268 of difficulty 5 is number 1340,
    // and 1339 % 6 + 1 = 2.
    for (auto& [difficulty, level, kind] : cases) {
        // The empty text isn't meant to be read; the call is here for the difficulty and level it
        // sets, on which the artefact depends.
        show("", difficulty, level);
        LoadData::LD->ParseCampaignLevelExtra("⁐");
        const Item& artefact = *Ref<Item>(menu.Reward_array[5]->get<Item>());
        EXPECT_EQ(artefact.Id, "randArt_" + std::to_string(kind));
        EXPECT_EQ(artefact.Sprite_Item->picture, menu.Rand_ArtImage[kind - 1]);
    }
}

TEST_F(CampaignEnemies, AnEliteLevelShowsThemInWaves) {
    menu.Canvas_Map_Elite->parent()->show();
    campaign.current_campaign_type = 1;
    // The first difficulty has two waves, the third has three.
    for (auto [difficulty, waves] : {std::pair(1, 2), {3, 3}}) {
        Campaing_Level::CurrentDifficultElite = difficulty;
        campaign.AllCampaing_Levels_Elite[0]->SelectLevel();
        EXPECT_EQ(menu.Reward_array_Elite[6]->shown(), difficulty == 1);
        EXPECT_EQ(menu.Reward_array_Elite[7]->shown(), difficulty > 1);
        for (int wave = 1; wave <= waves; ++wave) {
            EXPECT_EQ(menu.Text_EnemyWavePreview->text, localized("waveNumberPreview", wave));
            // Each wave has six of the eighteen places, so place 7 belongs to the second: 7 / 6 =
            // 1.
            for (int place = 0; place < 18; ++place)
                EXPECT_EQ(campaign.Campaing_enemy_slot_elite[place]->node()->shown(), place / 6 == wave - 1);
            EXPECT_EQ(campaign.Next_EliteCamp_Enemy->shown(), wave < waves);
            menu.SwitchArrowPreviewEliteWave(true);
        }
    }
}

TEST_F(CampaignEnemies, AnEliteVictoryCanBringAllThatItsWindowShows) {
    PracticeAccount game;
    game.account.elite_campaign = {std::string(levels_of_a_map, '3'), "3"};
    menu.Canvas_Map_Elite->parent()->show();
    campaign.current_campaign_type = 1;
    for (const int difficulty : {1, 2}) {
        Campaing_Level::CurrentDifficultElite = difficulty;
        campaign.AllCampaing_Levels_Elite[0]->SelectLevel();
        std::set<std::string> shown, brought;
        for (auto& icon : menu.Reward_array_Elite)
            if (icon->shown()) shown.insert(icon->get<Item>()->Id);
        // The goods are drawn by chance, so it takes many victories for the rare ones to turn up
        // as well.
        for (int victory = 0; victory < 400; ++victory) {
            // An elite battle uses up 10 energy and 2 passes, so both are filled up before each
            // one.
            game.account.energy = 10;
            game.account.items["Auto"] = 2;
            const std::string answer = game.ask(
                "m_AutoBattleElite",
                {{"SelectedLevel", "1"}, {"SelectedDifficult", std::to_string(difficulty)}, {"Auto_try", "1"}});
            // The mark takes more than one byte in UTF-8, so its full size is skipped, not a
            // single character.
            const auto goods = fields_of(answer.substr(answer.find("⌓") + mark::segment.size()));
            for (std::size_t i = 0; i + 1 < goods.size(); i += 2) {
                EXPECT_NE(goods[i + 1], "0") << goods[i];
                // The window has one icon for eyes of any colour, so the colours are counted as
                // one.
                brought.insert(goods[i].starts_with("eye_") ? "Eye_random"
                                                            : std::string(good_of_battle(goods[i])->item));
            }
        }
        // Equality works both ways: nothing is promised that never comes, and nothing comes that
        // wasn't shown.
        EXPECT_EQ(brought, shown);
    }
}

TEST_F(CampaignEnemies, AnEliteTextHasRulesOfItsOwn) {
    Campaing_Level::CurrentDifficultElite = 1;
    Map_Levels::SelectedLevel = Map_Levels::SelectedLevelElite = 1;
    // The empty place has 12 fields here, as elite records do. With 11 stars the ring keeps the
    // colour of 5, where the normal map would change it.
    ASSERT_TRUE(LoadData::LD->ParseCampaignLevelInfoElite(Told{.stars = 11}.text(true) + nobody("0", 12) + "⁐g"));
    const Slot& strongest = *campaign.Campaing_enemy_slot_elite[0];
    EXPECT_EQ(strongest.GradeRamka->colour, menu.color_5grade);
    EXPECT_FALSE(strongest.Stars_icon->shown());
    // Level 0 is how an empty place can be told from an enemy; the test of names and pictures
    // skips such units by it.
    EXPECT_EQ(campaign.Campaing_enemy_slot_elite[1]->node()->get<Unit>()->Level, 0);

    ASSERT_TRUE(LoadData::LD->ParseCampaignLevelInfoElite(Told().text(true) + "⁐"));
    // The normal map would leave him 600 on this level.
    EXPECT_EQ(strongest.node()->get<Unit>()->HP, 1000) << "also on the first level";
    // Again a fifth of the health and the next two basics: 1000 / 5 + 100 + 50.
    EXPECT_EQ(Game_Control::PowerCampaingEnemy, 350);
}

TEST_F(CampaignEnemies, EachCreatureIsMetSomewhere) {
    // Starts with all creatures and strikes off those met as boss of a weekday or on the easiest
    // normal levels. Comparing sets makes a failure print the types left over.
    std::set<int> never;
    for (auto& [type, record] : hero_records())
        if (type >= first_creature) never.insert(type);
    for (int day = 1; day <= 7; ++day) never.erase(boss_of(day));
    for (int level = 1; level <= levels_of_a_map; ++level)
        for (const EnemyRecord& enemy : campaign_enemies(level, 1, false).places) never.erase(enemy.type);
    EXPECT_EQ(never, std::set<int>());
}

// What the designers' table makes of every level.
TEST_F(CampaignEnemies, GrowEvenlyFromLevelToLevelUpToABoss) {
    // The power of the last level without a boss. It is carried from one difficulty into the next,
    // so the change between them has to be smooth too, while bosses are left out so that the level
    // after one isn't measured against him.
    double before = 0;
    for (int difficulty = 1; difficulty <= 5; ++difficulty)
        for (auto& level : campaign.AllCampaing_Levels) {
            const int number = level->Number_Level;
            ASSERT_TRUE(show(level->preview(difficulty), difficulty, number)) << difficulty << ", " << number;
            const double power = static_cast<double>(Game_Control::PowerCampaingEnemy);
            // Up to difficulty 2 a single boss stands in the middle, later two stand at the ends,
            // of whom one is enough to look at.
            const bool bosses = card(difficulty < 3 ? 4 : 3).Boss_info->shown();
            // Levels are numbered from 1 and the list from 0, so this number finds the level that
            // follows. A boss is due where that one belongs to another location or there is none.
            const auto next = at(campaign.AllCampaing_Levels, number);
            EXPECT_EQ(bosses, !next || next->Location != level->Location) << number;
            if (bosses) {
                EXPECT_GT(power, before) << difficulty << ", " << number;
                continue;
            }
            // The first eleven levels of the easiest difficulty are let off, as power may grow
            // faster there. After that, 1000 may be followed by anything between 900 and 1200.
            if (number > 11 || difficulty > 1) {
                EXPECT_GT(power, before * 0.9) << difficulty << ", " << number;
                EXPECT_LT(power, before * 1.2) << difficulty << ", " << number;
            }
            before = power;
        }
}

TEST_F(CampaignEnemies, HaveNamesAndPictures) {
    load_known_bundle();
    for (const CampaignMap& map : {normal_map(), elite_map()})
        for (auto& level : map.levels)
            for (int difficulty = 1; difficulty <= 5; ++difficulty) {
                // Both are set because each map's parser has its own.
                Campaing_Level::CurrentDifficult = Campaing_Level::CurrentDifficultElite = difficulty;
                // Told apart by address, which works as long as a CampaignMap refers to the
                // campaign's own list and doesn't copy it.
                const bool elite = &map.levels == &campaign.AllCampaing_Levels_Elite;
                const std::string& text = level->preview(difficulty);
                ASSERT_TRUE(elite ? LoadData::LD->ParseCampaignLevelInfoElite(text) : show(text, difficulty));
                const auto check = [&](const Ref<Slot>& slot) {
                    const Unit& unit = *slot->node()->get<Unit>();
                    if (unit.Level == 0) return;
                    // Heroes are named after the form that belongs to their grade, creatures after
                    // their type alone.
                    const std::string name =
                        is_hero(unit.Type) ? form_name(unit.Type, unit.Grade) : "Neutral_" + std::to_string(unit.Type);
                    EXPECT_TRUE(has_words("name_" + name)) << name;
                    EXPECT_TRUE(slot->Image_sprite->picture) << name;
                };
                if (elite) std::ranges::for_each(campaign.Campaing_enemy_slot_elite, check);
                if (!elite) std::ranges::for_each(campaign.Campaing_enemy_slot, check);
            }
}

}  // namespace
