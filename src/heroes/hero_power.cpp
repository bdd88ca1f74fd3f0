/*
 * Raises a hero's stats by his artefacts and sums them up as his power. Each of the four stats
 * passes through raised, and power_of then weighs the results; with_artefacts takes the bare stats
 * separately, so others can be tried on the same wearer.
 */
#include "engine/numbers.h"
#include "heroes/shown_stats.h"
#include "menu/game_control.h"

// Percentages are added up before the set bonus multiplies them: 101 with 20 from artefacts, 5
// from upgrades and a bonus of 1 becomes 126.25, thus 126.
static int raised(int stat, float artefacts, int upgrades, float set_bonus) {
    const float factor = (artefacts + static_cast<float>(upgrades)) * set_bonus / 100 + 1;
    return to_int(down(factor * static_cast<float>(stat)));
}

ShownStats with_artefacts(const Unit& wearer, const ShownStats& bare) {
    return {.HP = raised(bare.HP, wearer.Art_HP, wearer.upgArtHP, wearer.ArtSet_Bonus),
            .Damage = raised(bare.Damage, wearer.Art_Damage, wearer.upgArtDamage, wearer.ArtSet_Bonus),
            .Defense = raised(bare.Defense, wearer.Art_Defense, wearer.upgArtDefense, wearer.ArtSet_Bonus),
            .Speed = raised(bare.Speed, wearer.Art_Speed, wearer.upgArtSpeed, wearer.ArtSet_Bonus)};
}

ShownStats shown_stats(const Unit& hero) {
    return with_artefacts(hero, {hero.HP, hero.Damage, hero.Defense, hero.Speed});
}

// Health counts for a fifth and speed not at all: 300 defence, 500 damage and 1001 health give
// 1000. Adding as doubles keeps large stats from overflowing an int.
Decimal power_of(const ShownStats& stats) {
    return Decimal(down((double(stats.Defense) + double(stats.Damage)) + double(stats.HP) / 5));
}

Decimal Game_Control::PowerUnitCalculation(Ref<Unit> unit) { return power_of(shown_stats(*unit)); }
