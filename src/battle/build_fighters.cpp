// From records to fighters who stand in their places.
#include "battle/battle_control.h"
#include "battle/battle_look.h"
#include "battle/battle_modes.h"
#include "battle/enemy_strength.h"
#include "battle/fighter_stats.h"
#include "battle/load_data_battle.h"
#include "battle/special_stats.h"
#include "engine/numbers.h"
#include "guild/guild_skill_tree.h"
#include "heroes/evolution/form_skins.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_records.h"
#include "heroes/skin_control.h"
#include "heroes/unit.h"
#include "menu/game_control.h"

namespace {

// A hero's class comes from his hero record and the record's own Class is ignored; only other
// creatures use that text. The result is an index into hero_classes, which the damage tables use
// as well. A name not on the list gives 0, the index of the first class.
int class_of(const FighterRecord& record) {
    const std::string_view name = is_hero(record.type) ? hero_record(record.type).hero_class.name : record.Class;
    const auto found = std::ranges::find(hero_classes, name, &HeroClass::name);
    return found == std::end(hero_classes) ? 0 : static_cast<int>(found - hero_classes);
}

// Levels that count besides his own against damage. Hostile creatures grow on with their red stars; at eleven they have
// no level at all, and little hurts them.
Decimal level_for_armour(const Unit_Battle& unit) {
    constexpr std::array by_stars = {0, 20, 60, 120, 200};
    const bool creature = !is_hero(unit.Type) && unit.is_enemy;
    // With level 0 the divisor in base_damage falls to 200, so a defence of 150 already brings the
    // armour factor to its floor of 0.25.
    if (creature && unit.Star >= most_stars) return 0;
    // The higher this level, the less the same defence helps. A hero of level 50 with 3 stars
    // counts 50 + 60 = 110; a hostile creature of level 50 with 7 stars counts 50 + 200 + 200 =
    // 450.
    return unit.Level + by_stars[std::clamp(unit.Star, 1, 5) - 1] + (creature ? 100 * std::max(unit.Star - 5, 0) : 0);
}

void take_record(Unit_Battle& unit, const FighterRecord& record) {
    unit.Unit_ID = record.id;
    unit.Type = record.type, unit.Grade = record.grade, unit.Level = record.level;
    unit.Exp = record.exp, unit.Skin = record.skin;
    unit.isGold = record.gold, unit.is_boss = record.is_boss;
    // A hero's stars follow from his grade and record.stars is not read. Other creatures are
    // capped at most_stars, the value level_for_armour tests for.
    unit.Star = is_hero(record.type) ? star_count(record.grade) : std::min(record.stars, most_stars);
    unit.Class = class_of(record);
    // Reads Type, Star and Level, so it has to come after them.
    unit.LevelForArmorCalculate = level_for_armour(unit);
    // The record's arrays are matched to main_stats and rates by position alone, so their order
    // must agree. Only the current values are written; the basic ones wait for settle.
    for (std::size_t i = 0; i < record.main.size(); ++i) unit.*main_stats[i].now = record.main[i];
    for (std::size_t i = 0; i < record.rates.size(); ++i) unit.*rates[i].now = record.rates[i];
}

// Dresses the card on the field and the one in the statistics alike, so StatSlot must be set and
// the record taken before.
void dress(const Unit_Battle& unit) {
    const BattleLook look{unit.Type, unit.Grade, unit.Star, unit.Class, unit.isGold, unit.Skin};
    dress_for_battle(card_of(unit), look);
    dress_for_battle(card_of(*unit.StatSlot), look);
    unit.Text_Level->text = std::to_string(unit.Level);
}

// What his skills add for the whole battle. Of two that raise the same main stat the later one counts.
void grow_by_passives(Unit_Battle& unit, float strength) {
    struct Raise {
        int passive;
        float Unit_Battle::*rate;
    };
    // Rates grow by plain addition, so two skills for Accuracy, 55 and 253, both count, unlike
    // skills for the same main stat.
    static constexpr Raise raises[] = {{5, &Unit_Battle::Evasion},          {6, &Unit_Battle::Crit_Chance},
                                       {7, &Unit_Battle::Crit_Damage},      {8, &Unit_Battle::Ignore_Armor},
                                       {9, &Unit_Battle::Damage_Reduction}, {55, &Unit_Battle::Accuracy},
                                       {253, &Unit_Battle::Accuracy}};
    std::array<float, 4> factors = {1, 1, 1, 1};  // on the main stats
    for (const Passive& skill : unit.Pas) {
        const float value = static_cast<float>(skill.value[1]);
        if (skill.type >= 1 && skill.type <= 4) factors[skill.type - 1] = value / 100 + 1;
        for (auto& raise : raises)
            if (raise.passive == skill.type) unit.*raise.rate += value;
    }
    // Strength multiplies each of these stats, even one no skill raises. With a skill value of 50
    // and a strength of 1.25, a stat of 1000 becomes 1000 * 1.5 * 1.25 = 1875.
    for (std::size_t i = 0; i < factors.size(); ++i)
        unit.*main_stats[i].now = floor(unit.*main_stats[i].now * Decimal(factors[i]) * Decimal(strength));
}

// All skins of the account make a hero stronger, and those of his own form once more.
float skin_strength(const Unit_Battle& unit) {
    float strength = 1 + float(bonus_of_any_skin) / 100 * float(Skin_Control::Skin_global_power);
    if (LoadData_Battle::battle_type == generated_battle) return strength;
    const auto tree = at(Game_Control::GC->AllUnits_Evol, unit.Type);
    const FormSkins* skins = form_skins(unit.Grade);
    if (!tree || !skins) return strength;
    // Percentages are summed, not multiplied: two owned skins worth 5 and 10 add 0.15 together.
    for (std::size_t skin = 0; skin < skins->is_owned.size(); ++skin)
        if ((*tree).*skins->is_owned[skin]) strength += float(bonus_of_own_skin[skin]) / 100;
    return strength;
}

// What he has now is what later changes are counted from.
void settle(Unit_Battle& unit) {
    for (auto& stat : main_stats) unit.*stat.basic = unit.*stat.now;
    for (auto& rate : rates) unit.*rate.basic = unit.*rate.now;
    // Health is filled only after skills and skins have changed Max_HP, so that everybody begins
    // with a full bar.
    unit.Cur_HP = unit.Max_HP;
}

}  // namespace

void LoadData_Battle::build(const BattleMode& mode, const Sides& sides) {
    show_leaders(sides.leaders);
    team = {};
    for (int place = 0; place < 6; ++place) {
        // A record without a type leaves its place empty, and its entry in team stays as it was
        // reset.
        if (!sides.players[place].type) continue;
        team[place] = to_int(sides.players[place].id);
        add_player(sides.players[place], place);
    }
    for (int place = 0; place < 6; ++place)
        if (sides.enemies[place].type) add_enemy(sides.enemies[place], place, mode);
    // Comes last, because it counts the bosses among the enemies already placed and moves
    // positions that add_fighter has set.
    make_room_for_bosses();
}

void LoadData_Battle::make_room_for_bosses() {
    const auto bosses = std::ranges::count_if(BC->All_Enemy_Slots, [](auto& enemy) { return enemy && enemy->is_boss; });
    if (bosses == 0) return;
    // Only places 3 to 5, the back row, move aside. Empty slots are skipped.
    const Nodes& back = bosses == 1 ? beside_one_boss : beside_two_bosses;
    for (int row = 0; row < 3; ++row)
        if (const Fighter enemy = BC->All_Enemy_Slots[3 + row])
            enemy->node()->parent()->position = at(back, row)->position;
    if (bosses == 2) BC->All_Enemy_Slots[3]->Rising_texts->position.y = -48;  // the window ends above him
}

Unit_Battle& LoadData_Battle::add_fighter(const FighterRecord& record, int place, bool is_player) {
    const Ref<Node> slot = copy(NewUnit, is_player ? BC->Left_Army : BC->Right_Army);
    const Fighter unit = slot->get_in_children<Unit_Battle>();
    slot->name = "Slot_" + std::to_string(place + 1);
    slot->position = at(is_player ? playerSlotPosition : enemySlotPosition, place)->position;
    // The side must be known before take_record, since level_for_armour reads is_enemy.
    unit->is_player = is_player, unit->is_enemy = !is_player;
    unit->slot_position = place;
    BC->ally_slots(*unit)[place] = unit;
    // Here enemies hold 0 to 5 and players 6 to 11. In All_Stats_Slot below it is the other way
    // round.
    BC->Units_anim[is_player ? place + 6 : place] = unit->node();

    take_record(*unit, record);
    unit->StatSlot = at(All_Stats_Slot, is_player ? place : place + 6);
    unit->StatSlot->Type = unit->Type, unit->StatSlot->Grade = unit->Grade, unit->StatSlot->Stars = unit->Star;
    unit->StatSlot->node()->show();
    dress(*unit);
    ApplyEvolutionLine(*unit, record.passives);
    // Artefacts lie in the record as six pairs: the third call, i = 2, takes entries 4 and 5.
    for (int i = 0; i < 6; ++i) LoadSpecialStats(*unit, record.artefacts[2 * i], record.artefacts[2 * i + 1]);
    return *unit;
}

void LoadData_Battle::add_player(const FighterRecord& record, int place) {
    Unit_Battle& unit = add_fighter(record, place, true);
    // Place 3 goes to 0 and place 0 to 3.
    BC->Player_Slot_Anim[(place + 3) % 6] = &unit;  // those behind enter first
    grow_by_passives(unit, skin_strength(unit));
    // Added before settle, so it belongs to the basic accuracy. A guild skill value of 10 gives
    // 0.6.
    if (battle_type != generated_battle)
        unit.Accuracy += 0.06f * float(own_guild_skill(own_skill::accuracy + guild_skill_of(unit)));
    settle(unit);
}

static void make_large(const Unit_Battle& boss) {
    boss.node()->parent()->scale = {1.4f, 1.4f, 1};
    boss.Class_Image->picture = Picture("Boss_mark");  // no class is strong or weak against him
    boss.Target_Light->animator->controller = "UnitTurn2";
}

void LoadData_Battle::add_enemy(const FighterRecord& record, int place, const BattleMode& mode) {
    Unit_Battle& unit = add_fighter(record, place, false);
    unit.Unit_Image->scale.x = -1;  // he faces the heroes
    if (unit.is_boss) make_large(unit);
    // Strength 1 means that enemies gain from their skills but not from skins.
    grow_by_passives(unit, 1);
    // The guild weakens an enemy at most once, either before or after the mode strengthens him.
    // Without guild_first a generated battle skips it altogether.
    if (mode.guild_first) weaken_by_guild(unit);
    if (mode.strengthen) mode.strengthen(unit);
    if (!mode.guild_first && battle_type != generated_battle) weaken_by_guild(unit);
    settle(unit);
}
