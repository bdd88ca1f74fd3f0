#include "heroes/hero_stat_calculator.h"

#include "engine/words.h"
#include "heroes/evolution_info_tree.h"
#include "heroes/evolution_links.h"
#include "heroes/hero_growth.h"
#include "heroes/mastery_control.h"
#include "items/collection.h"
#include "state/game_control.h"
#include "state/int_to_text.h"

namespace {

using Calculator = HeroStatCalculator;

constexpr MainStats no_change{1, 1, 1, 1};

void multiply(MainStats& stats, const MainStats& factors) {
    for (std::size_t i = 0; i < stats.size(); ++i) stats[i] *= factors[i];
}
void multiply(MainStats& stats, float factor) { multiply(stats, {factor, factor, factor, factor}); }

// Bonuses 1 to 4 raise health, damage, defence and speed, in passives as in mastery.
float* raised_by(int bonus, MainStats& factors) { return bonus >= 1 && bonus <= 4 ? &factors[bonus - 1] : nullptr; }

// Of two like passives the later one counts.
MainStats passive_factors(const auto& holder) {
    MainStats factors = no_change;
    for (std::size_t i = 0; i < holder.Pas_type.size(); ++i)
        if (float* factor = raised_by(holder.Pas_type[i], factors))
            *factor = 1 + static_cast<float>(holder.Pas_value_1[i]) / 100;
    return factors;
}

MainStats mastery_factors(const Mastery_Unit& type) {
    const std::pair<int, float> places[] = {
        {type.bonus_mastery_1, type.value_bonus_1}, {type.bonus_mastery_2, type.value_bonus_2},
        {type.bonus_mastery_3, type.value_bonus_3}, {type.bonus_mastery_4, type.value_bonus_4},
        {type.bonus_mastery_5, type.value_bonus_5}, {type.bonus_mastery_6, type.value_bonus_6}};
    MainStats factors = no_change;
    for (auto [bonus, percent] : places)
        if (float* factor = raised_by(bonus, factors)) *factor += percent / 100;
    return factors;
}

MainStats class_factors(const Collection& book, int hero_class) {
    const MainStats percents[] = {
        {},
        {book.Warrior_hp, book.Warrior_damage, book.Warrior_defense, book.Warrior_speed},
        {book.Animal_hp, book.Animal_damage, book.Animal_defense, book.Animal_speed},
        {book.Defender_hp, book.Defender_damage, book.Defender_defense, book.Defender_speed},
        {book.Priest_hp, book.Priest_damage, book.Priest_defense, book.Priest_speed},
        {book.Slayer_hp, book.Slayer_damage, book.Slayer_defense, book.Slayer_speed},
        {book.Mage_hp, book.Mage_damage, book.Mage_defense, book.Mage_speed},
    };
    MainStats factors = no_change;
    const MainStats percent = at(percents, hero_class);
    for (std::size_t i = 0; i < factors.size(); ++i) factors[i] += percent[i] / 100;
    return factors;
}

// Each skin that the player owns of the hero's final form counts, whichever he wears.
float skin_factor(const EvolutionInfoTree& type, int grade) {
    constexpr int last_grade = 29;
    const std::array<bool, 3> owned[] = {{type.skin_6_0, type.skin_6_1, type.skin_6_2},
                                         {type.skin_7_0, type.skin_7_1, type.skin_7_2},
                                         {type.skin_8_0, type.skin_8_1, type.skin_8_2}};
    if (grade > last_grade) return 1;
    float factor = 1;
    for (bool skin : at(owned, form_index(grade) - 6))
        if (skin) factor += 0.05f;
    return factor;
}

void multiply_by_account(MainStats& stats, const Unit& hero) {
    multiply(stats, {Calculator::Arena_Mult_HP, Calculator::Arena_Mult_Damage, Calculator::Arena_Mult_Defense,
                     Calculator::Arena_Mult_Speed});
    multiply(stats, {Calculator::ArtCollection_Mult_HP, Calculator::ArtCollection_Mult_Damage,
                     Calculator::ArtCollection_Mult_Defense, Calculator::ArtCollection_Mult_Speed});
    multiply(stats, class_factors(*Collection::CO, hero.Class_int));
    multiply(stats, {Calculator::GemCollection_Mult_HP, Calculator::GemCollection_Mult_Damage,
                     Calculator::GemCollection_Mult_Defense, Calculator::GemCollection_Mult_Speed});
    if (auto type = at(Mastery_Control::MC->All_Mastery_Units, hero.Type - 1)) multiply(stats, mastery_factors(*type));
    if (auto type = at(Game_Control::GC->AllUnits_Evol, hero.Type)) multiply(stats, skin_factor(*type, hero.Grade));
}

MainStats basic_stats(const Unit& hero) {
    return {float(hero.HP_Basic), float(hero.Damage_Basic), float(hero.Defense_Basic), float(hero.Speed_Basic)};
}

// What the chosen form can become, whoever shows it: only its own passives count.
void show_best_of_form(const Unit& hero, int stars) {
    MainStats stats = grown(basic_stats(hero), stars, last_level(stars));
    multiply(stats, passive_factors(*EvolutionLinks::SelectedSlotEvolution));

    const Game_Control& menu = *Game_Control::GC;
    menu.Text_level_evol_info_1->text = localized("MaxStatEvol", stars * 20);
    const Ref<Node> texts[] = {menu.Text_Max_Evol_HP, menu.Text_Max_Evol_Damage, menu.Text_Max_Evol_Defense,
                               menu.Text_Max_Evol_Speed};
    for (std::size_t i = 0; i < stats.size(); ++i) texts[i]->text = IntToText::CheckNumber(to_int(down(stats[i])));
}

}  // namespace

void HeroStatCalculator::Calculate_Max_Stats(int stars, bool evol_info, bool campaing_info, int PreLevelUpgrade,
                                             bool is_player, int levelUnit) {
    Unit& hero = *Unit::SelectedUnit;
    const bool known = stars >= 1 && stars <= most_stars;
    if (known && evol_info) {
        show_best_of_form(hero, stars);
    } else if (known) {
        MainStats stats = grown(basic_stats(hero), stars, levelUnit + PreLevelUpgrade);
        if (!campaing_info) multiply(stats, passive_factors(hero));
        multiply(stats, hero.isGold ? 1.2f : 1);
        if (is_player) multiply_by_account(stats, hero);

        int* const current[] = {&hero.HP, &hero.Damage, &hero.Defense, &hero.Speed};
        int* const preview[] = {&Unit::Temp_Upgrade_HP, &Unit::Temp_Upgrade_Damage, &Unit::Temp_Upgrade_Defense,
                                &Unit::Temp_Upgrade_Speed};
        for (std::size_t i = 0; i < stats.size(); ++i)
            *(PreLevelUpgrade ? preview : current)[i] = to_int(down(stats[i]));
    }
    if (Game_Control::GC) hero.power = Game_Control::GC->PowerUnitCalculation(Unit::SelectedUnit);
}

void HeroStatCalculator::reset_account_bonuses() {
    for (float* factor :
         {&Arena_Mult_HP, &Arena_Mult_Damage, &Arena_Mult_Defense, &Arena_Mult_Speed, &ArtCollection_Mult_HP,
          &ArtCollection_Mult_Damage, &ArtCollection_Mult_Defense, &ArtCollection_Mult_Speed, &GemCollection_Mult_HP,
          &GemCollection_Mult_Damage, &GemCollection_Mult_Defense, &GemCollection_Mult_Speed})
        *factor = 1;
}
