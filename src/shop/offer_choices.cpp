// Offers of which the player chooses something before he buys them: the set and the class of equipment, the colour of
// eyes.
#include "engine/touch.h"
#include "engine/words.h"
#include "items/artefact_look.h"
#include "items/artefact_slot.h"
#include "items/artefacts.h"
#include "items/inventory.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "shop/iap_control.h"
#include "shop/offer.h"
#include "shop/products.h"

OPERATIONS(IAP_Control, OpenPanelIAPEquipment, ChangeClassEquipIAP, SwitchSetEquip, OpenPanelIAP_Essence,
           Select_Essence)

// Three offers for each rarity: nothing can be chosen, or the set, or the class too.
static void show_equipment(const IAP_Control& shop, int rarity, int choices) {
    const Game_Control& menu = *Game_Control::GC;
    for (auto& slot : shop.PreviewArtefacts) {
        const int type = slot->ArtefactType;
        show_rarity(rarity, view_of(*slot));
        slot->icon_Empty->hide();
        slot->Icon_Artefact->show();
        // Without a choice the picture comes from menu.Rand_ArtImage, otherwise from the chosen
        // set. Types, sets and classes count from 1, the picture lists from 0.
        slot->Icon_Artefact->picture =
            choices == 0 ? menu.Rand_ArtImage[type - 1] : Inventory::Inv->artefact_picture(type, shop.selectedSetEquip);
        slot->Artefact_set_back->show(choices > 0);
        slot->Artefact_set_sprite->picture = menu.icon_art_set[shop.selectedSetEquip - 1];
        for (auto& sign : {slot->Effect_art_class, slot->Artefact_class}) sign->show(choices == 2);
        slot->Artefact_class->picture = menu.Class_Units_Image_small[shop.selectedClassEquip - 1];
    }
}

void IAP_Control::OpenPanelIAPEquipment(int value) {
    selected_equipment = value;
    // Offers count from 1, three to a rarity: 5 gives rarity 4 / 3 + 1 = 2 and choices 4 % 3 = 1,
    // so only the set can be chosen, and the name is "2_2".
    const int rarity = (value - 1) / 3 + 1, choices = (value - 1) % 3;
    const std::string name = formatted("{0}_{1}", rarity, choices + 1);
    class_select->show(choices == 2);
    ChangeSetEquip->show(choices > 0);
    show_equipment(*this, rarity, choices);
    Text_InfoEquipPurchase->text = localized("InfoEquipPurchase_" + name);
    Text_InfoEquipLevel->text = localized("EquipmentlevelSettings") + " " + std::to_string(level_of_finds());
    Equipment_offer->show_product("equip_" + name);
}

void IAP_Control::ChangeClassEquipIAP(int hero_class, Ref<Node> button) {
    if (fingers.count() > 1) return;
    selectedClassEquip = hero_class;
    lay_behind(Selected_Ramka_iapClass, button);
    // Opening the same offer again redraws the preview with the new class.
    OpenPanelIAPEquipment(selected_equipment);
}

void IAP_Control::SwitchSetEquip(bool right) {
    constexpr int sets = 25;
    // Sets run from 1 to 25 in a ring. To the right, 25 becomes (24 + 1) % 25 + 1 = 1. To the
    // left, 1 becomes (0 + 24) % 25 + 1 = 25; adding 24 instead of taking 1 away keeps the
    // remainder from going negative.
    selectedSetEquip = (selectedSetEquip - 1 + (right ? 1 : sets - 1)) % sets + 1;
    OpenPanelIAPEquipment(selected_equipment);
}

void IAP_Control::OpenPanelIAP_Essence(int value) {
    selected_essence_pack = value;
    const Product* pack = find_product("mastery_" + std::to_string(value));
    // The preview counts the second good of the pack, so each mastery product needs at least two
    // entries in gives; at() throws otherwise.
    if (pack) Text_SlotEssense_preview->text = std::to_string(pack->gives.at(1)[1]);
}

void IAP_Control::Select_Essence(int value) {
    if (Control_Panel::ignores_presses()) return;
    constexpr int before_first_eye = 19;
    // Packs count from 1, the arrays from 0. OpenPanelIAP_Essence() must have set the pack before,
    // from 1 to 3, or at() throws below.
    const int pack = selected_essence_pack - 1;
    Selected_Essence.at(pack) = value;
    at(SlotEssence, pack)->picture = Game_Control::GC->icon_items[before_first_eye + value];
    at(SlotEssence, pack)->colour = white;
    // The pack's purchase button is enabled once a kind is chosen for it.
    enable(at(Button_Purchase_Essence, pack), true);
    Control_Panel::close_around(Panel_IAP_select_Essence);
}
