// Which skills a fighter brings. A leader of his own type teaches him some in place of his last ones.
#include "battle/battle_leader.h"
#include "battle/load_data_battle.h"
#include "battle/unit_battle.h"
#include "heroes/hero_records.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/unit.h"
#include "skills/passive_text.h"

// More the higher the leader stands, and the more their ways through the evolution tree have in common.
static int count_replaced(int type, int leader_grade, int grade) {
    const std::string leads = HeroStatCalculator::CheckEvolutionLine(type, leader_grade);
    const std::string own = HeroStatCalculator::CheckEvolutionLine(type, grade);
    const int stars = std::min(star_count(leader_grade), 5), tree = hero_record(type).tree;
    const bool neither_a = leads != "a" && own != "a";
    const bool wide = leads == "ab" || (leads == "b1b2" && own != "a");

    if (stars == 1) return 1;
    if (stars == 2) return leads == own || wide || leads == "ab1b1" || tree == 4 ? 2 : 1;
    if (leads == own) return stars;
    if (wide) return 3;
    if (stars > 3 && (tree == 1 || ((tree == 4 || tree == 5) && neither_a))) return 3;
    return leads == "ab1b1" || tree == 2 || tree == 4 || (tree == 6 && neither_a) ? 2 : 1;
}

static std::string led_passives(const Unit_Battle& unit) {
    const HeroRecord& type = hero_record(unit.Type);
    if (unit.Star < 4 || unit.Star > 10) return "";
    return at(unit.Star == 4 ? type.led_passives_4 : type.led_passives_5, passive_entry(unit.Grade, unit.Star));
}

void LoadData_Battle::ApplyEvolutionLine(Unit_Battle& unit, const std::string& line) {
    const bool as_told = battle_type == generated_battle || !is_hero(unit.Type);
    auto own = read_passives(as_told ? line : passives_of(unit.Type, unit.Grade, unit.Star));
    own.pop_back();  // a line ends with "/"

    const Ref<Battle_Leader> leader = unit.is_player ? Leader_Left : Leader_Right;
    if (leader && leader->Type == unit.Type)
        if (const std::string led = led_passives(unit); !led.empty()) {
            lay_passives(unit.Pas, read_passives(led));
            unit.leader_remove_skill_count = count_replaced(unit.Type, leader->Grade, unit.Grade);
            own.resize(std::max<int>(std::ssize(own) - unit.leader_remove_skill_count, 0));
        }
    lay_passives(unit.Pas, own);
}
