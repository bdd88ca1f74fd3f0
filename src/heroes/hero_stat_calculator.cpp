/*
 * Works out health, damage, defence and speed of a hero. His basic values are first grown by stars
 * and level, then multiplied by one group of bonuses after another: passives, gold, and for the
 * player's heroes those of the whole account. Calculate_Max_Stats writes the results to the hero,
 * to the preview of a level-up or to the evolution panel, and then renews the hero's power. It
 * works on Unit::SelectedUnit, so another hero has to be put there first, as calculate_own does.
 * The account's factors are static and hold until somebody sets them again.
 */
#include "heroes/hero_stat_calculator.h"

#include "collection/collection.h"
#include "engine/words.h"
#include "heroes/evolution/evolution_forms.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/evolution/form_skins.h"
#include "heroes/hero_growth.h"
#include "heroes/mastery_control.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"

namespace {

using Calculator = HeroStatCalculator;

// All sets of four keep the order health, damage, defence, speed, since stats and factors are
// matched by index alone.
constexpr MainStats no_change{1, 1, 1, 1};

void multiply(MainStats& stats, const MainStats& factors) {
    for (std::size_t i = 0; i < stats.size(); ++i) stats[i] *= factors[i];
}
void multiply(MainStats& stats, float factor) { multiply(stats, {factor, factor, factor, factor}); }

// Bonuses 1 to 4 raise health, damage, defence and speed, in passives as in mastery.
float* raised_by(int bonus, MainStats& factors) { return bonus >= 1 && bonus <= 4 ? &factors[bonus - 1] : nullptr; }

// Of two like passives the later one counts.
MainStats passive_factors(const auto& holder) {
    // Values are percentages and replace each other: passives of 10 and then 15 for the same stat
    // give 1.15, not 1.25. Passives of other types change nothing here.
    MainStats factors = no_change;
    for (std::size_t i = 0; i < holder.Pas_type.size(); ++i)
        if (float* factor = raised_by(holder.Pas_type[i], factors))
            *factor = 1 + static_cast<float>(holder.Pas_value_1[i]) / 100;
    return factors;
}

// Unlike passives, places of mastery add up: 10 and 5 percent for the same stat make 1.15.
MainStats mastery_factors(const Mastery_Unit& type) {
    MainStats factors = no_change;
    for (const MasteryPlace& place : mastery_places)
        if (float* factor = raised_by(type.*place.bonus, factors)) *factor += type.*place.value / 100;
    return factors;
}

MainStats class_factors(const Collection& book, int hero_class) {
    MainStats factors = no_change;
    // Any other class gets no bonus; without this check hero_class - 1 would reach outside
    // class_bonuses.
    if (hero_class < 1 || hero_class > 6) return factors;
    for (std::size_t i = 0; i < factors.size(); ++i)
        factors[i] += book.*Collection::class_bonuses[hero_class - 1][i] / 100;
    return factors;
}

// Each skin that the player owns of the hero's final form counts, whichever he wears.
float skin_factor(const EvolutionInfoTree& type, int grade) {
    // Two owned skins give 1.1. A grade that has no skins leaves the factor at 1.
    float factor = 1;
    if (const FormSkins* skins = form_skins(grade))
        for (auto is_owned : skins->is_owned)
            if (type.*is_owned) factor += 0.05f;
    return factor;
}

// The groups multiply one another: 1.1 from the arena and 1.2 from artefacts make 1.32, not 1.3.
// Mastery and skins are left out when there is no record for the hero. Collection::CO and
// Game_Control::GC must exist by now.
void multiply_by_account(MainStats& stats, const Unit& hero) {
    multiply(stats, {Calculator::Arena_Mult_HP, Calculator::Arena_Mult_Damage, Calculator::Arena_Mult_Defense,
                     Calculator::Arena_Mult_Speed});
    multiply(stats, {Calculator::ArtCollection_Mult_HP, Calculator::ArtCollection_Mult_Damage,
                     Calculator::ArtCollection_Mult_Defense, Calculator::ArtCollection_Mult_Speed});
    multiply(stats, class_factors(*Collection::CO, hero.Class_int));
    multiply(stats, {Calculator::GemCollection_Mult_HP, Calculator::GemCollection_Mult_Damage,
                     Calculator::GemCollection_Mult_Defense, Calculator::GemCollection_Mult_Speed});
    if (auto type = mastery_of(hero)) multiply(stats, mastery_factors(*type));
    if (auto type = at(Game_Control::GC->AllUnits_Evol, hero.Type)) multiply(stats, skin_factor(*type, hero.Grade));
}

MainStats basic_stats(const Unit& hero) {
    return {float(hero.HP_Basic), float(hero.Damage_Basic), float(hero.Defense_Basic), float(hero.Speed_Basic)};
}

// What the chosen form can become, whoever shows it: only its own passives count.
void show_best_of_form(const Unit& hero, int stars) {
    // Reckons with the last level that these stars allow, not with the hero's own. Gold and the
    // account's bonuses are left out.
    MainStats stats = grown(basic_stats(hero), stars, last_level(stars));
    multiply(stats, passive_factors(*EvolutionLinks::SelectedSlotEvolution));

    const Game_Control& menu = *Game_Control::GC;
    // The level told is 20 for each star, so three stars show 60.
    menu.Text_level_evol_info_1->text = localized("MaxStatEvol", stars * 20);
    const Ref<Node> texts[] = {menu.Text_Max_Evol_HP, menu.Text_Max_Evol_Damage, menu.Text_Max_Evol_Defense,
                               menu.Text_Max_Evol_Speed};
    for (std::size_t i = 0; i < stats.size(); ++i) texts[i]->text = IntToText::CheckNumber(to_int(down(stats[i])));
}

}  // namespace

// With evol_info only the texts of the evolution panel change, and the remaining flags and levels
// are ignored. With stars outside 1 to most_stars no stats are written at all, but the power is
// still renewed.
void HeroStatCalculator::Calculate_Max_Stats(int stars, bool evol_info, bool campaing_info, int PreLevelUpgrade,
                                             bool is_player, int levelUnit) {
    Unit& hero = *Unit::SelectedUnit;
    const bool known = stars >= 1 && stars <= most_stars;
    if (known && evol_info) {
        show_best_of_form(hero, stars);
    } else if (known) {
        // Level 10 with 2 levels bought in advance is reckoned as level 12.
        MainStats stats = grown(basic_stats(hero), stars, levelUnit + PreLevelUpgrade);
        // For campaing_info the passives don't count, while gold still does.
        if (!campaing_info) multiply(stats, passive_factors(hero));
        multiply(stats, hero.isGold ? 1.2f : 1);
        if (is_player) multiply_by_account(stats, hero);

        int* const current[] = {&hero.HP, &hero.Damage, &hero.Defense, &hero.Speed};
        int* const preview[] = {&Unit::Temp_Upgrade_HP, &Unit::Temp_Upgrade_Damage, &Unit::Temp_Upgrade_Defense,
                                &Unit::Temp_Upgrade_Speed};
        // Any PreLevelUpgrade but 0 sends the results to the preview, so the hero's own stats stay
        // until the levels are really his.
        for (std::size_t i = 0; i < stats.size(); ++i)
            *(PreLevelUpgrade ? preview : current)[i] = to_int(down(stats[i]));
    }
    // Comes last because the power should follow from the stats just written. Before there is a
    // Game_Control it stays as it was.
    if (Game_Control::GC) hero.power = Game_Control::GC->PowerUnitCalculation(Unit::SelectedUnit);
}

void HeroStatCalculator::calculate_own(Ref<Unit> hero) {
    // The selection is lent to the hero for the time of the calculation and given back below;
    // otherwise open panels would go on with the wrong hero.
    const Ref<Unit> selected = std::exchange(Unit::SelectedUnit, hero);
    Calculate_Max_Stats(hero->Star, false, false, 0, true, hero->Level);
    Unit::SelectedUnit = selected;
}

void HeroStatCalculator::reset_account_bonuses() {
    // These are factors, so no bonus is 1; a 0 would wipe out the stats. A bonus added to the
    // account needs its place in this list too.
    for (float* factor :
         {&Arena_Mult_HP, &Arena_Mult_Damage, &Arena_Mult_Defense, &Arena_Mult_Speed, &ArtCollection_Mult_HP,
          &ArtCollection_Mult_Damage, &ArtCollection_Mult_Defense, &ArtCollection_Mult_Speed, &GemCollection_Mult_HP,
          &GemCollection_Mult_Damage, &GemCollection_Mult_Defense, &GemCollection_Mult_Speed})
        *factor = 1;
}
