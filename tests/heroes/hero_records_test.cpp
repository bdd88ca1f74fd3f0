#include "heroes/hero_records.h"

#include <gtest/gtest.h>

#include <map>
#include <nlohmann/json.hpp>

#include "battle/battle_effect.h"
#include "engine/files.h"
#include "engine/json.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "engine/words.h"
#include "heroes/evolution/evolution_forms.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/hero_stat_calculator.h"
#include "stage.h"

TEST(HeroRecords, AFormHasThePassivesOfThoseBeforeItWithItsOwnFirst) {
    const auto& angel = hero_records().at(2);
    EXPECT_EQ(angel.passives[0], "1_8/");
    EXPECT_EQ(angel.passives[2], "0");
    EXPECT_EQ(angel.passives[6], "34_1_2/219_32_22/33_6/55_12/1_18/");
    EXPECT_EQ(angel.led_passives_5[6], "34_2_4/219_38_30/33_8/55_18/1_27/");
    EXPECT_EQ(angel.led_passives_4[3], "0");
}

// A text names all the values that its skill has, and no others; what a rule doesn't look at is 0.
static void check_words(std::string_view written) {
    const Fields numbers = split(written, "_");
    const std::string passive(numbers[0]);
    EXPECT_TRUE(has_words("PassiveName_" + passive) && has_words("PassiveInfo_" + passive)) << passive;
    const std::string text = localized("PassiveInfo_" + passive, "<1>", "<2>", "<3>", "<4>", "<5>");
    for (std::size_t value = 1; value <= 5; ++value) {
        const bool named = text.find(formatted("<{0}>", int(value))) != text.npos, given = value < numbers.size();
        EXPECT_TRUE(named ? given : !given || numbers[value] == "0") << passive << text;
    }
}

// In lists and panels, and on the battlefield.
static void check_looks(std::string_view written) {
    static const std::string signs = read_file(game_folder() / "data/signs.json").value();
    // These are only reckoned with.
    static const std::set<int> unseen = {1,  2,  3,  4,  5,  6,   7,   8,   9,   22,  27,  47,  51,  52,  54,  55,
                                         64, 65, 66, 81, 82, 193, 194, 202, 206, 207, 115, 116, 117, 208, 231, 2200};
    const int passive = read_int(split(written, "_")[0]).value();
    EXPECT_NE(signs.find(formatted("\"passive_{0}\"", passive)), signs.npos) << passive;
    EXPECT_TRUE(battle_effect(passive) || unseen.contains(passive)) << passive;
}

// So no hero or creature ever has two that look alike, whichever it gets.
TEST(Skills, EachHasAPaintingOfItsOwn) {
    const nlohmann::json table = read_json(game_folder() / "data/server/paintings.json");
    const nlohmann::json skills = read_json(game_folder() / "data/skills/passives.json");
    std::map<std::string, std::string> painting_of, shows;
    for (auto& [pictures, look] : table.at("things").items())
        for (std::string_view picture : split(pictures, " "))
            if (look.is_string()) {
                const std::string words = look;
                painting_of[std::string(picture)] = words.substr(0, words.find(' '));
            }
    for (auto& [skill, values] : skills.items()) {
        const std::string& painting = painting_of["passive_" + skill];
        EXPECT_NE(painting, "") << skill;
        EXPECT_EQ(shows.emplace(painting, skill).first->second, skill) << painting;
    }
}

// The battle and the panels rely on these shapes.
TEST(HeroRecords, AreCompleteAndHaveWordsAndLooks) {
    const auto check_passives = [](const std::string& text, std::size_t count) {
        if (text == "0") return count == 0;
        EXPECT_TRUE(text.ends_with("/")) << text;
        for (std::string_view passive : split(text, "/")) {
            if (passive.empty()) continue;
            check_words(passive);
            check_looks(passive);
        }
        return std::size_t(std::ranges::count(text, '/')) == count;
    };
    for (int type = 1; type <= 245; type = type == 66 ? 100 : type + 1) {
        SCOPED_TRACE(type);
        ASSERT_TRUE(hero_records().contains(type));
        const HeroRecord& record = hero_records().at(type);
        EXPECT_GT(std::min({record.health, record.damage, record.defence, record.speed, record.accuracy}), 0);
        if (type >= 100) {
            EXPECT_TRUE(has_words("name_Neutral_" + std::to_string(type)));
            EXPECT_TRUE(check_passives(record.passives[0], 1) || check_passives(record.passives[0], 2));
            continue;
        }
        EXPECT_TRUE(has_words("class_name_evol_" + std::to_string(type)));
        HeroStatCalculator::Unit_Control(type);
        for (std::size_t form = 0; form < 9; ++form) {
            const std::string& name = HeroStatCalculator::Unit_Forms[form];
            EXPECT_TRUE(name.empty() || has_words("name_" + name)) << name;
            const std::size_t stars = form == 0 ? 1 : form < 3 ? 2 : form < 6 ? 3 : 5;
            EXPECT_TRUE(check_passives(record.passives[form], name.empty() ? 0 : stars)) << record.passives[form];
        }
    }
    EXPECT_EQ(hero_records().size(), 66u + 146u);
}

TEST(EvolutionRecords, AreByTypeForHeroesAndCreatures) {
    Stage stage;
    const auto& records = Game_Control::GC->AllUnits_Evol;
    EXPECT_FALSE(records[0] || records[67]);
    EXPECT_EQ(records[2]->basic_hp, hero_records().at(2).health);
    EXPECT_EQ(records[58]->type_evol, 6);
    EXPECT_TRUE(records[58]->skin_ready);
    EXPECT_EQ(records[245]->Passive[0], hero_records().at(245).passives[0]);
    EXPECT_FALSE(records[245]->skin_ready);
}

TEST(EvolutionTrees, AChosenFormLightsItsPathAndGreysWhatItCannotReach) {
    Stage stage;
    const Ref<Node> place = stage.root->add_child(), line = stage.root->add_child();
    line->resize({100, 10});
    auto* parts = place->add<EvolutionLinks>();
    parts->Full_Image_Unit_Evolution = place->add_child();
    const auto& records = Game_Control::GC->AllUnits_Evol;
    draw_evolution_trees(records, place, line);

    const EvolutionInfoTree& angel = *records[2];  // 0 - 1 - 3 - 6 and 1 - 4 - 7
    EXPECT_FALSE(angel.Need_Evol_Unit[2] || angel.Need_Evol_Unit[8]);
    EXPECT_EQ(angel.Need_Evol_Line.size(), 5u);
    EXPECT_EQ(angel.Need_Evol_Unit, records[8]->Need_Evol_Unit);
    EXPECT_TRUE(std::ranges::count(records[1]->Remove_Evol_Unit, angel.Need_Evol_Unit[0]));
    EXPECT_FALSE(std::ranges::count(angel.Remove_Evol_Unit, angel.Need_Evol_Unit[0]));

    const auto place_of = [&](int form) -> auto& { return *angel.Need_Evol_Unit[form]->get<EvolutionLinks>(); };
    EXPECT_EQ(place_of(4).Star, 3);
    EXPECT_EQ(place_of(4).evol_line_green.size(), 2u);
    EXPECT_EQ(place_of(4).evol_line_gray.size(), 2u);
    EXPECT_EQ(place_of(4).evol_unit_blackwhite,
              (Nodes{place_of(3).Full_Image_Unit_Evolution, place_of(6).Full_Image_Unit_Evolution}));
    EXPECT_TRUE(place_of(1).evol_line_gray.empty());

    const Node& to_last = *place_of(7).evol_line_green.back();
    EXPECT_EQ(to_last.position.flat(), (Vec2{100, -110}));
    EXPECT_FLOAT_EQ(to_last.scale.x, 2);
}
