#include "items/hero_equipment.h"

#include "heroes/unit.h"
#include "items/artefact_slot.h"
#include "items/artefact_texts.h"
#include "items/artefacts.h"
#include "items/inventory.h"
#include "items/merge.h"
#include "load/send_data.h"
#include "state/game_control.h"
#include "state/int_to_text.h"

namespace {

using Slots = std::vector<Ref<ArtefactSlot>>;
using Artefacts = std::array<Ref<Item>, 6>;

void show_level(ArtefactSlot& slot, int level) {
    slot.dark_text_back->show(level != 0);
    slot.Text_RootLevel_equip->text = std::to_string(level);
}

void fill_slot(ArtefactSlot& slot, Ref<Item> artefact, Picture picture, int rarity) {
    slot.art = artefact;
    slot.icon_Empty->hide();
    slot.icon_plus_emptyArt->hide();
    slot.Icon_Artefact->show();
    slot.Icon_Artefact->picture = picture;
    show_rarity(rarity, slot.Rarity_Effect, slot.Mythic_Effect);
}

// A plus tells that the bag holds something that fits.
void empty_slot(ArtefactSlot& slot, int type, const std::vector<Ref<Item>>& bag) {
    slot.art = {};
    slot.icon_Empty->show();
    slot.icon_plus_emptyArt->show(std::ranges::any_of(bag, [&](auto& card) { return card && card->art_type == type; }));
    for (const auto& part : {slot.Icon_Artefact, slot.Rarity_Effect, slot.Mythic_Effect, slot.Artefact_set_back,
                             slot.Artefact_class, slot.Effect_art_class, slot.dark_text_back, slot.Red_Point_slot_art})
        part->hide();
    slot.Text_Upgrade->text.clear();
}

bool wears_any(const Artefacts& worn) {
    return std::ranges::any_of(worn, [](auto& artefact) { return bool(artefact); });
}

void mark_better(const Slots& slots, const Artefacts& better, Ref<Node> tab_point, Ref<Node> equip_all) {
    const Game_Control& menu = *Game_Control::GC;
    bool something_fits = wears_any(better);
    tab_point->show(something_fits);
    for (std::size_t i = 0; i < std::min(slots.size(), better.size()); ++i) {
        const bool empty = slots[i]->icon_Empty->shown();
        slots[i]->Red_Point_slot_art->show(better[i] && !empty);
        something_fits |= empty && slots[i]->icon_plus_emptyArt->shown();
    }
    enable(equip_all, something_fits, menu.Button_green, menu.Button_gray);
}

}  // namespace

void mark_better_artefacts(const Unit& hero) {
    const Game_Control& menu = *Game_Control::GC;
    const Inventory& bag = *Inventory::Inv;
    const Merge& special = *Merge::MRG;
    mark_better(bag.UnitArtifacts, hero.PotencialArtefacts, menu.Red_Point_Hero_art, menu.Button_Artefact_EquipAll);
    mark_better(bag.UnitArtifactsSpecial, hero.PotencialArtefactsSpecial, special.Red_Point_Hero_artSpec,
                special.Button_ArtefactSpec_EquipAll);
}

void show_equipment(Unit& hero, bool tell_changes) {
    Game_Control& menu = *Game_Control::GC;
    hero.ShowArtefact();
    hero.StatCheckMax(tell_changes);
    hero.power = menu.PowerUnitCalculation(&hero);
    menu.Text_Info_Unit_Power->text = IntToText::CheckNumber(hero.power);
    menu.PowerFormation();
    SendData::SD->afterUpgradeUnitSaveArena = true;
}

void Unit::ShowArtefact() {
    const Game_Control& menu = *Game_Control::GC;
    const Inventory& bag = *Inventory::Inv;
    for (int type = 1; type <= std::min(6, int(bag.UnitArtifacts.size())); ++type) {
        ArtefactSlot& slot = *bag.UnitArtifacts[type - 1];
        const Ref<Item> worn = Artefacts[type - 1];
        if (!worn) {
            empty_slot(slot, type, bag.All_Inventory_Art);
            continue;
        }
        fill_slot(slot, worn, bag.artefact_picture(type, worn->art_set), worn->art_rarity);
        slot.Artefact_set_back->show();
        slot.Artefact_set_sprite->picture = menu.icon_art_set[worn->art_set - 1];
        slot.Artefact_class->show(worn->art_class_bonus != 0);
        slot.Artefact_class->picture = menu.Class_Units_Image_small[worn->art_class_bonus - 1];
        slot.Effect_art_class->show(worn->art_class_bonus != 0 && worn->art_class_bonus == Class_int);
        slot.Text_Upgrade->text = upgrade_text(*worn);
        show_level(slot, Game_Control::_show_lvl_equip ? worn->root_level : 0);
    }
    enable(menu.Button_Artefact_UnEquipAll, wears_any(Artefacts), menu.Button_red, menu.Button_gray);
}

void Unit::ShowArtefactSpecial() {
    const Game_Control& menu = *Game_Control::GC;
    const Inventory& bag = *Inventory::Inv;
    for (int type = 1; type <= std::min(6, int(bag.UnitArtifactsSpecial.size())); ++type) {
        ArtefactSlot& slot = *bag.UnitArtifactsSpecial[type - 1];
        const Ref<Item> worn = ArtefactsSpecial[type - 1];
        if (!worn) {
            empty_slot(slot, type, bag.All_Inventory_SpecialArt);
            continue;
        }
        const int level = worn->art_rarity;
        fill_slot(slot, worn, bag.special_artefact_picture(type, level), rarity_of_level(level));
        show_level(slot, level);
    }
    const Merge& special = *Merge::MRG;
    const bool wears = wears_any(ArtefactsSpecial);
    enable(special.Button_ArtefactSpec_UnEquipAll, wears, menu.Button_red, menu.Button_gray);
    special.Button_show_all_info_special->show(wears);
    special.Text_all_char->show(wears);
}
