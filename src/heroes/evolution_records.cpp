/*
 * Turns the hero records into components on the holder node and lists them by record number, so
 * that a type's number finds its evolution record directly.
 */
#include "heroes/evolution_info_tree.h"
#include "heroes/hero_records.h"

static void fill(EvolutionInfoTree& type, const HeroRecord& record) {
    type.basic_hp = record.health, type.basic_damage = record.damage, type.basic_defense = record.defence;
    type.basic_speed = record.speed, type.basic_accuracy = record.accuracy;
    type.Passive = record.passives;
    type.Passive_Leader_4 = record.led_passives_4;
    type.Passive_Leader_5 = record.led_passives_5;
    type.type_evol = record.tree;
    type.skin_ready = record.tree != 0;  // all heroes have skins, creatures none
}

std::vector<Ref<EvolutionInfoTree>> make_evolution_records(Node& holder) {
    // Sized by the highest number, so there must be at least one record. Numbers without a record
    // keep an empty entry, which readers of the list have to skip.
    std::vector<Ref<EvolutionInfoTree>> records(hero_records().rbegin()->first + 1);
    for (const auto& [number, record] : hero_records()) {
        auto* type = holder.add<EvolutionInfoTree>();
        fill(*type, record);
        records[number] = type;
    }
    return records;
}
