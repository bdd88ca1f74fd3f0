/*
 * Turns the record of an enemy into a filled Unit on a visible card and measures how strong he is.
 * An EnemyRecord is written into the Unit first, since the pictures, class icon and level text are
 * then taken from the Unit. The final stats come last, after he has become the selected unit.
 * Modes that want a stronger enemy change those final stats afterwards, and power has to be
 * measured after that change to include it.
 */
#include "heroes/enemy_card.h"

#include "engine/numbers.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "heroes/hero_stat_calculator.h"
#include "menu/game_control.h"

EnemyRecord enemy_hero(int type, int grade, int level) {
    const HeroRecord& basic = hero_record(type);
    return {.type = type,
            .grade = grade,
            .level = level,
            .stars = star_count(grade),
            .hero_class = basic.hero_class,
            .basic = {basic.health, basic.damage, basic.defence, basic.speed}};
}

// A class number of 0 means that the record names no class, so the class of his type is used.
// Stars in the record count only for creatures; a hero's are worked out again from his grade.
static void take_values(Unit& unit, const EnemyRecord& enemy) {
    const HeroClass& hero_class = enemy.hero_class.number ? enemy.hero_class : hero_record(enemy.type).hero_class;
    unit.Type = enemy.type, unit.Grade = enemy.grade, unit.Level = enemy.level;
    unit.Star = is_hero(enemy.type) ? star_count(enemy.grade) : enemy.stars;
    unit.Class = hero_class.name, unit.Class_int = hero_class.number;
    unit.HP_Basic = enemy.basic[0], unit.Damage_Basic = enemy.basic[1];
    unit.Defense_Basic = enemy.basic[2], unit.Speed_Basic = enemy.basic[3];
    unit.bonus_hp = enemy.bonus[0], unit.bonus_damage = enemy.bonus[1], unit.bonus_defense = enemy.bonus[2];
}

Unit& show_enemy(const Slot& card, const EnemyRecord& enemy) {
    Unit& unit = *card.node()->get<Unit>();
    take_values(unit, enemy);
    if (is_hero(unit.Type)) {
        dress(card_of(card), unit.Type, unit.Grade, false);
    } else {
        dress_creature(card_of(card), unit.Type, unit.Star);
    }
    card.Image_sprite->scale.x = -1;  // he looks to the left, as he will in the battle
    // Class numbers begin at 1 and the list of icons at 0, so an enemy without a class number must
    // not get here.
    card.Class_icon->picture = Game_Control::GC->Class_Units_Image_small[unit.Class_int - 1];
    card.Text_Level->text = std::to_string(unit.Level);

    // The calculation is not told which unit it is for, so he has to be selected before it runs.
    Unit::SelectedUnit = &unit;
    HeroStatCalculator::Calculate_Max_Stats(unit.Star, false, true, 0, false, unit.Level);
    return unit;
}

// Works on the final stats, so it must follow show_enemy, which calculates them anew. The basic
// values and the bonus percentages stay as they were.
void strengthen(Unit& enemy, float factor) {
    for (int* stat : {&enemy.HP, &enemy.Damage, &enemy.Defense, &enemy.Speed})
        *stat = to_int(cut(factor * static_cast<float>(*stat)));
}

// Health counts a fifth and speed nothing. With defence 100 and a bonus of 50, damage 200 without
// one, and health 1000 with 50, it is 150 + 200 + 1500 / 5 = 650.
int enemy_power(const Unit& enemy) {
    const auto raised = [](int stat, int bonus) {
        return (1 + static_cast<float>(bonus) / 100) * static_cast<float>(stat);
    };
    return to_int(cut(raised(enemy.Defense, enemy.bonus_defense) + raised(enemy.Damage, enemy.bonus_damage) +
                      raised(enemy.HP, enemy.bonus_hp) / 5));
}
