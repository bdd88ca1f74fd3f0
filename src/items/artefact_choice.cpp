// Artefact cards wander: into the list that offers them to a hero, to the blacksmith, and back into the bag.
#include "heroes/unit.h"
#include "items/artefact_look.h"
#include "items/artefact_slot.h"
#include "items/blacksmith.h"
#include "items/worn_artefacts.h"
#include "menu/card_lists.h"
#include "menu/game_control.h"

namespace {

// False: it is there already.
bool move_to(Ref<Node> list, Item& card) {
    // Callers use this result to do the work of a move just once, and to leave cards that stay
    // alone.
    if (card.node()->parent() == list) return false;
    card.node()->set_parent(list);
    card.node()->position = {};
    return true;
}

// Undoes what offer() showed. The name's text is kept, so the next offer needn't build it again.
void take_out_of_choice(Item& card) {
    for (const auto& description : {card.Text_Name_Artefact, card.stat_art_icon_1, card.stat_art_icon_2})
        description->hide();
}

// Cards of other types move into the list too, but hidden. The class bonus is worked out anew on
// each call, since the hero may be of another class than the last one.
void offer(Item& card, Ref<Node> list, int type, int hero_class) {
    if (!card.is_special_art) {
        card.bonus_class_art_value = class_bonus_for(card, hero_class);
        card.Text_stat_art_1->text = stat_text(card.current_art_value, card.bonus_class_art_value);
        show_stat_icons(type, card.stat_art_icon_1, card.stat_art_icon_2);
    }
    if (move_to(list, card)) {
        card.Text_Name_Artefact->show();
        if (card.Text_Name_Artefact->text.empty()) card.Text_Name_Artefact->text = artefact_name(card);
    }
    card.node()->show(card.art_type == type);
    card.node()->scale = {1, 1};
    card.CV->opacity = 1;
}

// A normal artefact of 10 with a class bonus of 3 is worth 13, more than one of 12 without. The
// bonus is the one that offer() stored for the current hero.
float worth(const Item& card) {
    return card.is_special_art ? float(card.art_rarity) : card.current_art_value + card.bonus_class_art_value;
}

}  // namespace

void Game_Control::ArtFromInvToSelect() {
    Inventory& bag = *Inventory::Inv;
    // Tells by address which of the two equipments is open; the lists, the scroll and the cards
    // below all follow from it.
    const bool special = &open_equipment() == &special_equipment;
    const Ref<Node> scroll = special ? Scroll_ArtefactsSelectSpecial : Scroll_ArtefactsSelect;
    const Ref<Node> list = special ? Content_ArtefactsSelectSpecial : Content_ArtefactsSelect;
    const int type = ArtefactSlot::SelectedArtSlot->ArtefactType;
    auto& cards = bag.*open_equipment().bag;
    // All cards must be offered before the sorting, because worth() reads the class bonus that is
    // set here.
    for (auto& card : cards) offer(*card, list, type, Unit::SelectedUnit->Class_int);
    sort_cards(cards, worth);
    put_cards_first(cards);

    // Counts only the cards left visible, so the hint also appears when the bag is full of other
    // types.
    const bool nothing_fits = shown_cards(cards).empty();
    Scroll_ArtefactsSelect->show(!special);
    Scroll_ArtefactsSelectSpecial->show(special);
    bag.Text_NoHaveNeedArtefacts->show(nothing_fits && !special);
    bag.Text_NoHaveNeedArtefactsSpecial->show(nothing_fits && special);
    start(RefreshScroll(scroll));
}

void Game_Control::ArtFromSelectToInv() {
    const Inventory& bag = *Inventory::Inv;
    for (auto* cards : {&bag.All_Inventory_Art, &bag.All_Inventory_SpecialArt}) {
        for (auto& card : *cards) {
            // Cards that lie in the bag's list already keep their visibility and scale.
            if (!move_to(Content_inventory, *card)) continue;
            take_out_of_choice(*card);
            card->node()->show();
            card->node()->scale = {1, 1};
        }
    }
}

// Ten artefacts of a rarity make one of the next.
void Game_Control::ArtFromSelectToInvBlacksmith() {
    Blacksmith& smith = *Blacksmith::Blck;
    const auto lies_in_a_slot = [&](auto& card) {
        return std::ranges::any_of(smith.Blacksmith_Slot, [&](auto& slot) { return slot->art == card; });
    };
    // Built afresh on each call, or cards from the last visit would be listed twice.
    smith.ListSelectItem.clear();
    for (auto& card : Inventory::Inv->All_Inventory_Art) {
        const bool fits = Blacksmith::takes(*card);
        if (move_to(fits ? Content_inventoryBlacksmith : Content_inventory, *card)) {
            take_out_of_choice(*card);
            card->node()->show(fits);
        }
        // A card in one of the smith's slots still belongs to his list on screen, but isn't among
        // those left to select.
        if (fits && !lies_in_a_slot(card)) smith.ListSelectItem.push_back(card);
    }
}
