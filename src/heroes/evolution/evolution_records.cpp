/*
 * Builds one component for each hero type and creature from the tables, so that other code can
 * look up a type by its number. The basic record is filled in first, and the types that can lead
 * get their skill in a second pass.
 */
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/hero_records.h"
#include "heroes/leader_values.h"

static void fill(EvolutionInfoTree& type, const HeroRecord& record) {
    type.basic_hp = record.health, type.basic_damage = record.damage, type.basic_defense = record.defence;
    type.basic_speed = record.speed, type.basic_accuracy = record.accuracy;
    type.Passive = record.passives;
    type.Passive_Leader_4 = record.led_passives_4;
    type.Passive_Leader_5 = record.led_passives_5;
    type.type_evol = record.tree;
    type.skin_ready = record.tree != 0;  // all heroes have skins, creatures none
}

// Called only for types in the leader table; for all others skill_ready stays false and the three
// exceptions 0.
static void fill(EvolutionInfoTree& type, const LeaderValues& leader) {
    type.skill_ready = true;
    type.leader_number_skill = leader.passive;
    type.skill_leader_value.assign(leader.by_grade.begin(), leader.by_grade.end());
    type.exception_1 = at(leader.left_out, 0);
    type.exception_2 = at(leader.left_out, 1);
    type.exception_3 = at(leader.left_out, 2);
}

std::vector<Ref<EvolutionInfoTree>> make_evolution_records(Node& holder) {
    // The map is sorted, so its last key is the highest type. Numbers without a record stay empty
    // in the list, and readers have to expect that.
    std::vector<Ref<EvolutionInfoTree>> records(hero_records().rbegin()->first + 1);
    for (const auto& [number, record] : hero_records()) {
        auto* type = holder.add<EvolutionInfoTree>();
        fill(*type, record);
        records[number] = type;
    }
    // A leader needs a hero record of the same number, as his values are added to the component
    // made above.
    for (const auto& [number, leader] : leader_values()) fill(*records.at(number), leader);
    return records;
}
