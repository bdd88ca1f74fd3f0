/*
 * Keeps heroes and bag in step about who wears what, for normal and special artefacts alike; an
 * Equipment names the members, lists and requests of each kind. At the start dress_heroes gives
 * the loaded artefacts to their wearers, and later put_on and take_off move single ones. A worn
 * artefact stands in its hero's slot, points back to the hero and lies in the list of those in
 * use, and these must change together. Stats are then counted again from the slots.
 */
#include "items/worn_artefacts.h"

#include "collection/collection.h"
#include "engine/numbers.h"
#include "heroes/unit.h"
#include "items/merge.h"
#include "menu/game_control.h"
#include "net/load_data.h"

namespace {

// By artefact type from 1: weapon, helmet, armour, boots, gloves, belt.
const std::vector<float Unit::*> main_stats[] = {{&Unit::Art_Damage},
                                                 {&Unit::Art_HP},
                                                 {&Unit::Art_Defense},
                                                 {&Unit::Art_Speed},
                                                 {&Unit::Art_Damage, &Unit::Art_Speed},
                                                 {&Unit::Art_HP, &Unit::Art_Defense}};

// By bonus type from 1.
constexpr int Unit::*bonus_stats[] = {&Unit::upgArtDamage,     &Unit::upgArtDefense,    &Unit::upgArtHP,
                                      &Unit::upgArtSpeed,      &Unit::upgArtAccuracy,   &Unit::upgArtEvasion,
                                      &Unit::upgArtCritChance, &Unit::upgArtCritDamage, &Unit::upgArtLessDamage,
                                      &Unit::upgArtIgnoreArmor};

// Slots and main_stats are indexed by type - 1, so other types must be kept out before that.
bool has_place(const Item& artefact) { return artefact.art_type >= 1 && artefact.art_type <= 6; }

// An artefact of his own class gives a hero more.
float value_for(const Unit& hero, const Item& artefact) {
    const bool matches = artefact.art_class_bonus == hero.Class_int;
    // A value of 100 counts as 130 for a hero of the matching class.
    return matches ? two_decimals(artefact.current_art_value * 1.3f) : artefact.current_art_value;
}

void add_stats(Unit& wearer, const Item& artefact) {
    const float value = two_decimals(value_for(wearer, artefact));
    for (auto stat : main_stats[artefact.art_type - 1]) wearer.*stat += value;
    for (int i = 0; i < 5; ++i) {
        const int type = artefact.*type_upgrade[i];
        // The first type of 0 ends the bonuses; later ones aren't looked at.
        if (type == 0) return;
        // Where the table gives no stat for a type, that bonus is passed over and the next still
        // count.
        if (auto stat = at(bonus_stats, type - 1)) wearer.*stat += artefact.*value_upgrade[i];
    }
}

// Leaves the bag's lists to the caller: dress_heroes calls this while it walks through the bag,
// which mustn't change under it.
void fasten(Unit& hero, Ref<Item> artefact) {
    (hero.*equipment_of(*artefact).worn)[artefact->art_type - 1] = artefact;
    artefact->UnitArtEquip = &hero;
    artefact->load_id_player = hero.Unit_ID;
    artefact->node()->hide();
}

// The artefact comes by value, since a reference into the list would tell of another entry once
// erase shifts them.
void move(Ref<Item> artefact, std::vector<Ref<Item>>& from, std::vector<Ref<Item>>& to) {
    std::erase(from, artefact);
    to.push_back(artefact);
}

// Once at the start: the bag holds all artefacts then, and each tells its wearer. False when nobody wears any.
bool dress_heroes(const Equipment& kind) {
    std::unordered_map<int, Ref<Unit>> heroes;
    for (auto& hero : Game_Control::GC->All_Player_Units) heroes[hero->Unit_ID] = hero;

    auto &bag = (*Inventory::Inv).*kind.bag, &in_use = (*Inventory::Inv).*kind.in_use;
    for (auto& artefact : bag) {
        const auto wearer = heroes.find(artefact->load_id_player);
        // Artefacts without a known wearer, or of a type that has no slot, stay in the bag.
        if (wearer == heroes.end() || !has_place(*artefact)) continue;
        Unit& hero = *wearer->second;
        // If two claim the same slot, the first in the bag gets it and the other stays in the bag.
        if (!(hero.*kind.worn)[artefact->art_type - 1]) fasten(hero, artefact);
    }
    // Puts those without a wearer first and returns the range of the others; both keep their
    // order.
    const auto worn = std::ranges::stable_partition(bag, [](auto& artefact) { return !artefact->UnitArtEquip; });
    const bool any = !worn.empty();
    // The range still lies in the bag, so it must be copied before it is erased there.
    in_use.insert(in_use.end(), worn.begin(), worn.end());
    bag.erase(worn.begin(), worn.end());
    for (auto& hero : Game_Control::GC->All_Player_Units) count_artefact_stats(*hero);
    return any;
}

}  // namespace

const Equipment normal_equipment = {
    .worn = &Unit::Artefacts,
    .better = &Unit::PotencialArtefacts,
    .bag = &Inventory::All_Inventory_Art,
    .in_use = &Inventory::All_Inventory_ArtEquip,
    .slots = &Inventory::UnitArtifacts,
    .value = value_for,
    .equip = "m_equipArtifact",
    .equip_best = "m_equipBestArtifact",
    .unequip = "m_unequipArtifact",
    .unequip_all = "m_unequipArtifactAll",
    .best_field = "ArtId_",
};

const Equipment special_equipment = {
    .worn = &Unit::ArtefactsSpecial,
    .better = &Unit::PotencialArtefactsSpecial,
    .bag = &Inventory::All_Inventory_SpecialArt,
    .in_use = &Inventory::All_Inventory_SpecialArtEquip,
    .slots = &Inventory::UnitArtifactsSpecial,
    .value = [](auto&, auto& artefact) { return float(artefact.art_rarity); },
    .equip = "m_equipArtifactSpecial",
    .equip_best = "m_equipBestSpecial",
    .unequip = "m_unequipArtifactSpecial",
    .unequip_all = "m_unequipBestSpecial",
    .best_field = "ArtIdSpec_",
};

const Equipment& equipment_of(const Item& artefact) {
    return artefact.is_special_art ? special_equipment : normal_equipment;
}

const Equipment& open_equipment() {
    return Game_Control::GC->Panel_Artefact_left->shown() ? normal_equipment : special_equipment;
}

bool wears_any(const Artefacts& worn) {
    return std::ranges::any_of(worn, [](auto& artefact) { return bool(artefact); });
}

// Expects an artefact from the bag, as it is moved from there. One without a slot changes nothing.
void put_on(Unit& hero, Ref<Item> artefact) {
    if (!has_place(*artefact)) return;
    const Equipment& kind = equipment_of(*artefact);
    // What is worn goes back to the bag first; fasten would overwrite the slot and leave the old
    // one among those in use, still pointing to the hero.
    if (const Ref<Item> worn = (hero.*kind.worn)[artefact->art_type - 1]) take_off(hero, worn);
    fasten(hero, artefact);
    move(artefact, (*Inventory::Inv).*kind.bag, (*Inventory::Inv).*kind.in_use);
    count_artefact_stats(hero);
}

// The artefact comes by value, so it stays at hand even if the caller passed the very slot that is
// emptied here.
void take_off(Unit& hero, Ref<Item> artefact) {
    const Equipment& kind = equipment_of(*artefact);
    (hero.*kind.worn)[artefact->art_type - 1] = {};
    artefact->UnitArtEquip = {};
    artefact->load_id_player = 0;
    artefact->node()->show();
    move(artefact, (*Inventory::Inv).*kind.in_use, (*Inventory::Inv).*kind.bag);
    count_artefact_stats(hero);
}

// All anew: sums that only go up and down would drift from the truth.
void count_artefact_stats(Unit& wearer) {
    // All are cleared before anything is added, because types share stats: gloves add to damage,
    // as weapons do, and to speed, as boots do.
    for (auto& stats : main_stats)
        for (auto stat : stats) wearer.*stat = 0;
    for (auto stat : bonus_stats) wearer.*stat = 0;
    // Sets every extra stat to 0, also what was added from elsewhere than artefacts.
    wearer.special_stats() = {};
    for (auto& artefact : wearer.Artefacts)
        if (artefact) add_stats(wearer, *artefact);
    for (auto& artefact : wearer.ArtefactsSpecial)
        if (artefact) add_special_bonuses(wearer, artefact->art_type, artefact->art_rarity);
}

// The heroes must be loaded by now, as wearers are looked up among them. Power comes after
// dress_heroes has counted the stats and the hero's set has been checked.
void LoadData::UnitGetArtefact() {
    auto& menu = *Game_Control::GC;
    const bool any = dress_heroes(normal_equipment);
    for (auto& hero : menu.All_Player_Units) {
        menu.CheckArtSet(hero);
        hero->power = menu.PowerUnitCalculation(hero);
    }
    // There may be no Collection yet.
    if (Collection::CO) Collection::CO->CheckReadyToCollectArt();
    if (any) menu.CheckBestArtefact(false);
}

void Merge::UnitGetArtefactSpecial() {
    if (dress_heroes(special_equipment)) CheckBestArtefactSpecial(false);
}
