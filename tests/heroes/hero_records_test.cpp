/*
 * Checks that the written hero data is complete and agrees with what has to present it: words,
 * signs, paintings, battle effects and the bundle. hero_records() is the source; its passives are
 * strings in which each passive is a number with its values, joined by underscores and ended by a
 * slash, and a lone 0 stands for a form that has none. The helpers take such strings apart and
 * look each passive up in the data files. The last tests check the evolution trees made from the
 * records, some of which share their places on the stage.
 */
#include "heroes/hero_records.h"

#include <gtest/gtest.h>

#include <map>
#include <nlohmann/json.hpp>

#include "battle/battle_effect.h"
#include "engine/files.h"
#include "engine/json.h"
#include "engine/numbers.h"
#include "engine/signs.h"
#include "engine/stand_ins.h"
#include "engine/text.h"
#include "engine/words.h"
#include "heroes/data_table.h"
#include "heroes/evolution/evolution_forms.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/hero_stat_calculator.h"
#include "known_bundle.h"
#include "skills/passive_text.h"
#include "stage.h"

TEST(HeroRecords, AFormHasThePassivesOfThoseBeforeItWithItsOwnFirst) {
    const auto& angel = hero_records().at(2);
    EXPECT_EQ(angel.passives[0], "1_8/");
    EXPECT_EQ(angel.passives[2], "0");
    // Form 6 follows 0, 1 and 3. Its own two come first and the first form's passive 1 last, with
    // 18 in place of 8.
    EXPECT_EQ(angel.passives[6], "37_10/233_1_8_30_12/133_25_2/55_12/1_18/");
    EXPECT_EQ(angel.led_passives_5[6], "37_14/233_2_11_30_16/133_34_2/55_18/1_27/");
    EXPECT_EQ(angel.led_passives_4[3], "0");
}

// A text names all the values that its skill has, and no others; what a rule doesn't look at is 0.
static void check_words(std::string_view written) {
    const Fields numbers = split(written, "_");
    const std::string passive(numbers[0]);
    EXPECT_TRUE(has_words("PassiveName_" + passive) && has_words("PassiveInfo_" + passive))
        << passive << " has no texts in data/words";
    // The placeholders stand in for themselves, so the text reveals which values it names.
    const std::string text = localized("PassiveInfo_" + passive, "<1>", "<2>", "<3>", "<4>", "<5>");
    for (std::size_t value = 1; value <= 5; ++value) {
        const bool named = text.find(formatted("<{0}>", int(value))) != text.npos, given = value < numbers.size();
        // For 55_12 the text has to name value 1 and none of 2 to 5; a given value that isn't
        // named has to be 0.
        EXPECT_TRUE(named ? given : !given || numbers[value] == "0")
            << passive << " has other values than its text: " << text;
    }
}

// In lists and panels, and on the battlefield.
static void check_looks(std::string_view written) {
    static const std::string signs = read_file(game_folder() / "data/signs.json").value();
    // These are only reckoned with.
    static const std::set<int> unseen = {1,  2,  3,  4,  5,  6,   7,   8,   9,   22,  27,  47,  51,  52,  54,  55,
                                         64, 65, 66, 81, 82, 193, 194, 202, 206, 207, 115, 116, 208, 231, 2200};
    const int passive = read_int(split(written, "_")[0]).value();
    // The closing quote matters: without it passive_5 would be found in passive_55.
    EXPECT_NE(signs.find(formatted("\"passive_{0}\"", passive)), signs.npos) << passive << " isn't in data/signs.json";
    EXPECT_TRUE(battle_effect(passive) || unseen.contains(passive)) << passive << " isn't in data/battle/effects.json";
    EXPECT_TRUE(bundle_picture(formatted("passive_{0}", passive))) << passive << " isn't in data/server/bundle.txt";
}

TEST(Skills, EachHasASignAndInEveryLanguageANameOfItsOwn) {
    read_signs(game_folder() / "data/signs.json");
    const nlohmann::json skills = read_json(game_folder() / "data/skills/passives.json");
    std::map<std::string, std::string> owner_of;  // of a sign, or of a name behind its language
    const auto check = [&](const std::string& skill, const std::string& look) {
        // emplace keeps the first owner, so a second skill with the same look gets that owner back
        // and fails.
        EXPECT_EQ(owner_of.emplace(look, skill).first->second, skill) << look;
    };
    for (auto& [skill, values] : skills.items()) {
        const std::string sign = stand_in_for("passive_" + skill).sign;
        EXPECT_EQ(each_sign(sign).size(), 1u) << skill << sign;
        check(skill, sign);
    }
    for (auto& language : std::filesystem::directory_iterator(game_folder() / "data/words")) {
        const nlohmann::json words = read_json(language.path() / "skills.json");
        for (auto& [skill, values] : skills.items()) {
            const std::string name = words.value("PassiveName_" + skill, "");
            EXPECT_NE(name, "") << language << " has no name for " << skill;
            // The language in the key lets two languages share a name, but not two skills within
            // one.
            check(skill, language.path().filename().string() + ": " + name);
        }
    }
}

// So no hero or creature ever has two that look alike, whichever it gets.
TEST(Skills, EachHasAPaintingOfItsOwn) {
    const nlohmann::json table = read_json(game_folder() / "data/server/paintings.json");
    const nlohmann::json skills = read_json(game_folder() / "data/skills/passives.json");
    std::map<std::string, std::string> painting_of, shows;
    const auto folder_of = [](const std::string& painting) { return painting.substr(0, painting.find('/')); };
    std::set<std::string> beings;  // folders whose paintings are found by their faces
    for (auto& [painting, face] : table.at("faces").items()) beings.insert(folder_of(painting));
    // One key may list several pictures; the first word of its text is the painting.
    for (auto& [pictures, look] : table.at("things").items())
        for (std::string_view picture : split(pictures, " "))
            if (look.is_string()) {
                const std::string words = look;
                painting_of[std::string(picture)] = words.substr(0, words.find(' '));
            }
    for (auto& [skill, values] : skills.items()) {
        const std::string& painting = painting_of["passive_" + skill];
        EXPECT_NE(painting, "") << skill << " isn't in data/server/paintings.json";
        EXPECT_EQ(shows.emplace(painting, skill).first->second, skill) << painting;
        // A painting from a folder of beings needs an entry among the faces; one from another
        // folder needs none.
        EXPECT_TRUE(table.at("faces").contains(painting) || !beings.contains(folder_of(painting))) << painting;
    }
}

TEST(HeroRecords, EverySkillHasAHeroWhoseOtherSkillsSuitIt) {
    // A hero has one of these at most: they count each other's values, or what has come about once.
    const std::vector<std::set<int>> alike = {
        {94, 103, 104, 162, 171, 172, 173}, {48, 49, 50, 121, 1210}, {137, 138}, {224, 225, 226}};
    // A skill on the left must come with the one on the right: 193 and 194 both call for 192.
    const std::map<int, int> needs = {{193, 192}, {194, 192}, {216, 63}, {217, 63}};
    const std::set<int> one_in_an_army = {185, 218, 223, 232, 233, 248, 250, 251};

    std::map<int, int> owners;  // final forms
    for (const auto& [type, record] : hero_records())
        for (int form = 0; is_hero(type) && form < form_count; ++form) {
            SCOPED_TRACE(formatted("{0}, form {1}", type, form));
            std::set<int> skills;
            for (const WrittenPassive& skill : read_passives(record.passives[form])) {
                EXPECT_TRUE(skills.insert(skill.type).second) << skill.type << " twice";
                EXPECT_TRUE(skill.type != 30 || skill.values.at(0) == 2) << "the shield counts two allies only";
            }
            for (const int skill : skills) {
                // Adds 0 for an earlier form, which still creates the entry: the check that
                // somebody has the skill counts all forms, the check for exactly one owner just
                // the final ones.
                owners[skill] += form >= first_final_form;
                EXPECT_TRUE(!needs.contains(skill) || skills.contains(needs.at(skill))) << skill;
            }
            for (const auto& group : alike)
                EXPECT_LE(std::ranges::count_if(group, [&](int skill) { return skills.contains(skill); }), 1)
                    << *group.begin();
        }
    const nlohmann::json all = read_json(game_folder() / "data/skills/passives.json");
    for (const auto& [skill, _] : all.items()) EXPECT_TRUE(owners.contains(std::stoi(skill))) << "nobody has " << skill;
    for (const int skill : one_in_an_army) EXPECT_EQ(owners[skill], 1) << skill;
}

// The battle and the panels rely on these shapes.
TEST(HeroRecords, AreCompleteAndHaveWordsAndLooks) {
    load_known_bundle();
    // Since a slash ends every passive, the slashes give the count; the empty piece behind the
    // last one is skipped.
    const auto count_passives = [](const std::string& text) -> std::size_t {
        if (text == "0") return 0;
        EXPECT_TRUE(text.ends_with("/")) << text;
        for (std::string_view passive : split(text, "/")) {
            if (passive.empty()) continue;
            check_words(passive);
            check_looks(passive);
        }
        return std::ranges::count(text, '/');
    };
    // Heroes are 1 to 65 and creatures 100 to 245, with nothing looked up in between.
    for (int type = 1; type <= 245; type = type == 66 ? 100 : type + 1) {
        SCOPED_TRACE(type);
        // Ends the test at a gap, as at() would throw on the next line.
        ASSERT_TRUE(hero_records().contains(type));
        const HeroRecord& record = hero_records().at(type);
        EXPECT_GT(std::min({record.health, record.damage, record.defence, record.speed, record.accuracy}), 0);
        if (type >= 100) {
            EXPECT_TRUE(has_words("name_Neutral_" + std::to_string(type)));
            const std::size_t passives = count_passives(record.passives[0]);
            EXPECT_TRUE(passives == 1 || passives == 2) << record.passives[0];
            continue;
        }
        EXPECT_TRUE(has_words("class_name_evol_" + std::to_string(type)));
        // Fills the shared Unit_Forms for this type, so it must come before the loop reads them; a
        // form with an empty name doesn't exist and has no passives.
        HeroStatCalculator::Unit_Control(type);
        for (std::size_t form = 0; form < 9; ++form) {
            const std::string& name = HeroStatCalculator::Unit_Forms[form];
            EXPECT_TRUE(name.empty() || has_words("name_" + name)) << name;
            // Form 0 has one passive, 1 and 2 have two, 3 to 5 three, and the final forms five.
            const std::size_t stars = form == 0 ? 1 : form < 3 ? 2 : form < 6 ? 3 : 5;
            EXPECT_EQ(count_passives(record.passives[form]), name.empty() ? 0 : stars)
                << "a skill for each star: " << record.passives[form];
        }
    }
    // 212 in all, one more than the 65 + 146 that the loop visits.
    EXPECT_EQ(hero_records().size(), 66u + 146u);
}

TEST(EvolutionRecords, AreByTypeForHeroesAndCreatures) {
    Stage stage;
    const auto& records = Game_Control::GC->AllUnits_Evol;
    // The list is indexed by type and holds nothing where no type exists, as at 0 and 67.
    EXPECT_FALSE(records[0] || records[67]);
    EXPECT_EQ(records[2]->basic_hp, hero_records().at(2).health);
    EXPECT_EQ(records[58]->type_evol, 6);
    EXPECT_TRUE(records[58]->skin_ready);
    EXPECT_EQ(records[245]->Passive[0], hero_records().at(245).passives[0]);
    EXPECT_FALSE(records[245]->skin_ready);
}

TEST(EvolutionTrees, AChosenFormLightsItsPathAndGreysWhatItCannotReach) {
    Stage stage;
    // Models that draw_evolution_trees works from: one place and one line, 100 wide.
    const Ref<Node> place = stage.root->add_child(), line = stage.root->add_child();
    line->resize({100, 10});
    auto* parts = place->add<EvolutionLinks>();
    parts->Full_Image_Unit_Evolution = place->add_child();
    const auto& records = Game_Control::GC->AllUnits_Evol;
    draw_evolution_trees(records, place, line, stage.root->add_child());

    const EvolutionInfoTree& angel = *records[2];  // 0 - 1 - 3 - 6 and 1 - 4 - 7
    EXPECT_FALSE(angel.Need_Evol_Unit[2] || angel.Need_Evol_Unit[8]);
    EXPECT_EQ(angel.Need_Evol_Line.size(), 5u);
    // Types 2 and 8 share one set of places, while type 1 uses another and lists this one for
    // removal.
    EXPECT_EQ(angel.Need_Evol_Unit, records[8]->Need_Evol_Unit);
    EXPECT_TRUE(std::ranges::count(records[1]->Remove_Evol_Unit, angel.Need_Evol_Unit[0]));
    EXPECT_FALSE(std::ranges::count(angel.Remove_Evol_Unit, angel.Need_Evol_Unit[0]));

    const auto place_of = [&](int form) -> auto& { return *angel.Need_Evol_Unit[form]->get<EvolutionLinks>(); };
    EXPECT_EQ(place_of(4).Star, 3);
    // Green is the way 0-1-4; grey is 1-3 and 3-6, which that choice rules out, and so are the
    // pictures of 3 and 6.
    EXPECT_EQ(place_of(4).evol_line_green.size(), 2u);
    EXPECT_EQ(place_of(4).evol_line_gray.size(), 2u);
    EXPECT_EQ(place_of(4).evol_unit_blackwhite,
              (Nodes{place_of(3).Full_Image_Unit_Evolution, place_of(6).Full_Image_Unit_Evolution}));
    EXPECT_TRUE(place_of(1).evol_line_gray.empty());

    // Who became form 4 gave up form 3.
    const auto shown = [&](const auto& lines, int form) { return at(lines, form) && at(lines, form)->shown(); };
    // At form 7 the line from 1 to 3 gives way to its broken version.
    break_lines(angel, 7);
    EXPECT_TRUE(shown(angel.Razriv_1, 7));
    EXPECT_FALSE(angel.Razriv_2[7]);
    EXPECT_FALSE(shown(angel.Disable_Line, 7));
    EXPECT_EQ(angel.Disable_Line[7], place_of(3).evol_line_green.back());
    // Going back to an earlier form has to undo the break made by the call before.
    break_lines(angel, 1);
    EXPECT_FALSE(shown(angel.Razriv_1, 7)) << "nothing is given up yet";
    EXPECT_TRUE(records[58]->Razriv_2[7]) << "the other second form, and the other third one";

    const Node& to_last = *place_of(7).evol_line_green.back();
    EXPECT_EQ(to_last.position.flat(), (Vec2{100, -110}));
    // The model line is 100 wide, so this one spans 200.
    EXPECT_FLOAT_EQ(to_last.scale.x, 2);
}
