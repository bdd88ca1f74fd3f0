// The world boss has no health to lose: each round he only grows stronger, until he can't be withstood.
#include "battle/battle_control.h"
#include "battle/special_stats.h"
#include "engine/words.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/unit.h"

static void grow_level(Unit_Battle& boss, int round) {
    constexpr int last_round = 25;
    if (round > last_round) return;
    const bool last = round == last_round;
    // Levels run 1, 25, 50, 75 within each four rounds, and then a star is added: round 6 gives
    // level 25 and star 6. Without its own case round 25 would fall back to level 1 with star 11.
    boss.Level = last ? 100 : std::max(1, (round - 1) % 4 * 25);
    boss.Star = last ? 10 : 5 + (round - 1) / 4;
    if (round < 5) return;
    for (int type = 1; type <= 6; ++type) LoadSpecialStats(boss, type, std::max(1, 2 * (round - 5)));
}

static void count_main_stats(Unit_Battle& boss, Ref<Unit> record) {
    record->Damage_Basic = record->Defense_Basic = 99;
    record->Speed_Basic = 150;
    record->Level = boss.Level;
    record->Star = boss.Star;
    // Calculate_Max_Stats is handed no unit, so the record must be the selected one before the
    // call; its results are read back from the record below.
    Unit::SelectedUnit = record;
    HeroStatCalculator::Calculate_Max_Stats(boss.Star, false, true, 0, false, boss.Level);

    const auto raised = [](int stat, double power) { return truncate(Decimal(std::pow(stat, power))); };
    boss.Max_HP = boss.Cur_HP = 1;
    boss.Damage = boss.Basic_Damage = raised(record->Damage, 1.21);
    boss.Defense = boss.Basic_Defense = raised(record->Defense, 1.22);
    boss.Speed = boss.Basic_Speed = raised(record->Speed, 1.23);
}

void Battle_Control::grow_world_boss(Unit_Battle& boss) {
    // Each of these lines raises the basic rate first and then copies it, so changes made to the
    // current rate during the last round are dropped.
    boss.Evasion = boss.Basic_Evasion += 2;
    boss.Damage_Reduction = boss.Basic_Damage_Reduction += 3;
    boss.Ignore_Armor = boss.Basic_Ignore_Armor += 3;
    boss.Crit_Chance = boss.Basic_Crit_Chance += 3;
    boss.Crit_Damage = boss.Basic_Crit_Damage += 8;
    boss.special_stats() = {};
    grow_level(boss, Round);
    // Needs the level and star that grow_level has just set.
    count_main_stats(boss, TempBossUnit);
    Text_Boss_Up->text = localized("BossUp", Round - 1);
}
