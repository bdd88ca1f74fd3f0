/*
 * Holds the rules of fusion and changes neither heroes nor the screen. fusion_of looks up the
 * requirements by the hero's present stars, and the other rules build on it: which grades come
 * next, who can be used up and what is gained. Stars are always worked out from a grade, so
 * callers pass types and grades.
 */
#include "heroes/evolution/fusion.h"

#include "heroes/data_table.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"

// A row without one of the required fields, or with an unknown kin, throws; only lost_souls may be
// left out.
static Fusion read_fusion(const nlohmann::json& row) {
    static const std::map<std::string, Fusion::Kin> kins{
        {"class", Fusion::own_class}, {"form", Fusion::own_form}, {"type", Fusion::own_type}};
    return {.level = row.at("level"),
            .souls = row.at("souls"),
            .material = row.at("material"),
            .kin = kins.at(row.at("first")),
            .lost_souls = row.value("lost_souls", false),
            .points = row.at("points")};
}

// The table is read on the first call and kept. Stars that it doesn't list give the empty fusion,
// whose level of 0 next_grades takes as the end of the way.
const Fusion& fusion_of(int stars) {
    static const std::map<int, Fusion> fusions = read_table("fusions.json", read_fusion);
    static const Fusion none;
    const auto found = fusions.find(stars);
    return found == fusions.end() ? none : found->second;
}

std::vector<int> next_grades(int type, int grade) {
    if (!is_hero(type) || !fusion_of(star_count(grade)).level) return {};
    // Grade 7 leads to 10 only, then to 13, and so on while there is a fusion for the stars.
    if (grade >= first_final_form) return {grade + 3};  // the same form with another star
    std::vector<int> grades;
    const EvolutionTree& tree = evolution_trees().at(hero_record(type).tree);
    // Below the last forms a grade equals its form's index, so it can be compared with the parent
    // directly.
    for (int form = 0; form < form_count; ++form)
        if (!tree[form].ending.empty() && tree[form].from == grade) grades.push_back(form);
    return grades;
}

static int class_of(int type) { return hero_record(type).hero_class.number; }

bool can_be_fused(const HeroForm& hero, const HeroForm& material, bool bound) {
    const Fusion& fusion = fusion_of(star_count(hero.grade));
    // The stars must fit in any slot; kinship counts only in the bound one. There own_class
    // compares classes, own_type the type, and own_form the type and the exact grade.
    if (star_count(material.grade) != fusion.material) return false;
    if (!bound) return true;
    if (fusion.kin == Fusion::own_class) return class_of(material.type) == class_of(hero.type);
    return material.type == hero.type && (fusion.kin == Fusion::own_type || material.grade == hero.grade);
}

bool can_be_fused(const HeroForm& hero, int soul_class, bool bound) {
    return fusion_of(star_count(hero.grade)).lost_souls && (!bound || soul_class == class_of(hero.type));
}

int gold_chance(int materials, int gold_cards, int bonus) {
    if (materials == 2 && gold_cards == 3) return 100;
    // With three materials a card is worth 100 / 4 = 25, so two gold cards and a bonus of 10 give
    // 60. With two it is 33, and three cards would make 99, hence the case above.
    const int from_a_card = materials == 2 ? 33 : 100 / (materials + 1);
    return std::min(100, bonus + from_a_card * gold_cards);
}

std::vector<std::pair<achievement::Number, int>> evolution_achievements(int type, int grade, bool gold) {
    using namespace achievement;
    // Ordered by class number, which counts from 1.
    constexpr std::array by_class{warrior_stars, animal_stars, defender_stars, priest_stars, slayer_stars, mage_stars};
    const int stars = star_count(grade);
    // The grade is the one reached, while the points belong to the fusion that led there, which is
    // listed under one star less.
    std::vector<std::pair<Number, int>> gained{{evolutions, fusion_of(stars - 1).points},
                                               {by_class.at(class_of(type) - 1), stars}};
    if (gold) gained.push_back({gold_evolutions, 1});
    return gained;
}
