#include "items/worn_artefacts.h"

#include "engine/numbers.h"
#include "heroes/unit.h"
#include "items/artefact_slot.h"
#include "items/collection.h"
#include "items/inventory.h"
#include "load/load_data.h"
#include "state/game_control.h"

namespace {

constexpr int places = 6;

// By artefact type from 1: weapon, helmet, armour, boots, gloves, belt.
const std::vector<float Unit::*> main_stats[places] = {{&Unit::Art_Damage},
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

bool has_place(const Item& artefact) { return artefact.art_type >= 1 && artefact.art_type <= places; }

void dress(Unit& hero, Ref<Item> artefact) {
    artefact->UnitArtEquip = &hero;
    hero.Artefacts[artefact->art_type - 1] = artefact;
    artefact->node()->hide();
    add_artefact_stats(hero, *artefact);
}

void move(Ref<Item> artefact, std::vector<Ref<Item>>& from, std::vector<Ref<Item>>& to) {
    std::erase(from, artefact);
    to.push_back(artefact);
}

}  // namespace

void put_on(Unit& hero, Ref<Item> artefact) {
    if (!has_place(*artefact)) return;
    if (const Ref<Item> worn = hero.Artefacts[artefact->art_type - 1]) take_off(hero, worn);
    dress(hero, artefact);
    move(artefact, Inventory::Inv->All_Inventory_Art, Inventory::Inv->All_Inventory_ArtEquip);
}

void take_off(Unit& hero, Ref<Item> artefact) {
    hero.Artefacts[artefact->art_type - 1] = {};
    artefact->UnitArtEquip = {};
    artefact->node()->show();
    add_artefact_stats(hero, *artefact, -1);
    move(artefact, Inventory::Inv->All_Inventory_ArtEquip, Inventory::Inv->All_Inventory_Art);
}

void add_artefact_stats(Unit& wearer, const Item& artefact, int times) {
    if (!has_place(artefact)) return;
    const float factor = artefact.art_class_bonus == wearer.Class_int ? 1.3f : 1;
    const float value = two_decimals(factor * artefact.current_art_value);
    for (auto stat : main_stats[artefact.art_type - 1]) wearer.*stat += static_cast<float>(times) * value;
    for (int i = 0; i < 5; ++i) {
        const int type = artefact.*type_upgrade[i];
        if (type == 0) return;
        if (auto stat = at(bonus_stats, type - 1)) wearer.*stat += times * artefact.*value_upgrade[i];
    }
}

// Once at the start: the bag holds all artefacts then, and each tells its wearer.
void LoadData::UnitGetArtefact() {
    auto& menu = *Game_Control::GC;
    auto& bag = *Inventory::Inv;
    std::unordered_map<int, std::vector<Ref<Item>>> worn;  // by wearer
    for (auto& artefact : bag.All_Inventory_Art)
        if (artefact->load_id_player != 0 && has_place(*artefact)) worn[artefact->load_id_player].push_back(artefact);

    bool linked = false;
    for (auto& hero : menu.All_Player_Units) {
        auto& his = worn[hero->Unit_ID];
        if (his.size() > places) his.resize(places);
        for (auto& artefact : his) {
            dress(*hero, artefact);
            linked = true;
            // The set bonus is counted from the hero panel's slots.
            if (auto slot = at(bag.UnitArtifacts, artefact->art_type - 1)) slot->art = artefact;
        }
        menu.CheckArtSet(hero);
        hero->power = menu.PowerUnitCalculation(hero);
        for (auto& slot : bag.UnitArtifacts) slot->art = nullptr;
    }

    auto equipped =
        std::ranges::stable_partition(bag.All_Inventory_Art, [](auto& card) { return !card->UnitArtEquip; });
    bag.All_Inventory_ArtEquip.insert(bag.All_Inventory_ArtEquip.end(), equipped.begin(), equipped.end());
    bag.All_Inventory_Art.erase(equipped.begin(), equipped.end());
    if (Collection::CO) Collection::CO->CheckReadyToCollectArt();
    if (linked) menu.CheckBestArtefact(false);
}
