// The window of one place on the hero: what he wears there, beside what he could wear instead.
#include "engine/words.h"
#include "heroes/unit.h"
#include "items/artefact_slot.h"
#include "items/artefact_texts.h"
#include "items/artefacts.h"
#include "items/inventory.h"
#include "state/game_control.h"

OPERATIONS(ArtefactSlot, SelectType)

static void show_worn(const Item& artefact, const Game_Control& menu, const Inventory& bag) {
    bag.Icon_Artefact_art_RootInfo->picture = artefact.Sprite_Item->picture;
    show_rarity(artefact.art_rarity, bag.Rarity_Effect, bag.Mythic_Effect_art_RootInfo);
    bag.Text_Name_Artefact_RootInfo->text = artefact_name(artefact);
    bag.Text_Upgrade_Artefact_RootInfo->text = upgrade_text(artefact);
    show_stat_icons(artefact.art_type, menu.stat_art_icon_1, menu.stat_art_icon_2);
    menu.Text_stat_art_1->text =
        stat_text(artefact.current_art_value, class_bonus_for(artefact, Unit::SelectedUnit->Class_int));
}

void ArtefactSlot::SelectType() {
    SelectedArtSlot = this;
    Game_Control& menu = *Game_Control::GC;
    const Inventory& bag = *Inventory::Inv;
    const Ref<Item> worn = at(Unit::SelectedUnit->Artefacts, ArtefactType - 1);
    bag.Icon_Empty_art_RootInfo->show(!worn);
    bag.Icon_Artefact_art_RootInfo->show(bool(worn));
    if (worn) {
        show_worn(*worn, menu, bag);
    } else {
        bag.Text_Name_Artefact_RootInfo->text = localized("art_empty");
        bag.Text_Upgrade_Artefact_RootInfo->text.clear();
        for (const auto& part :
             {bag.Rarity_Effect, bag.Mythic_Effect_art_RootInfo, menu.stat_art_icon_1, menu.stat_art_icon_2})
            part->hide();
        menu.Text_stat_art_1->text.clear();
    }
    enable(menu.Button_Artefact_UnEquip, bool(worn), menu.Button_blue, menu.Button_gray);
    enable(menu.Button_Artefact_Upgrade, worn && worn->art_upgrade < 20, menu.Button_blue, menu.Button_gray);
    menu.ArtFromInvToSelect();
}
