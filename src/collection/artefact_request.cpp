// The player gives something up for the collection book. The server only agrees or refuses.
#include "collection/collection.h"
#include "items/artefacts.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "shop/store.h"

OPERATIONS(SendData, M_AddCollection)

namespace {

struct BookPlace {
    std::string id;  // of the artefact that is given up
    int rarity = 0, upgrade = 0, set = 0, type = 0;
};

// Gives null when the artefact is no longer in the bag.
Ref<Item> find_in_bag(const std::string& id) {
    for (const auto& artefact : Inventory::Inv->All_Inventory_Art)
        if (artefact && artefact->Id == id) return artefact;
    return {};
}

void celebrate(const Collection& book, int rarity) {
    at(book.collection_effect, rarity - 1)->play();
    Game_Control::GC->play_sound(MenuSound::gained);
    Control_Panel::close_around(book.Button_CloseAddCollection);
}

Task<> enter(BookPlace place) {
    Collection& book = *Collection::CO;
    // Entered first, because the count, the check for a full set and the shop's marks below all
    // read this array.
    book.collect_array[place.rarity][place.upgrade][place.set][place.type] = true;
    book.count_artefacts();
    if (book.has_set(place.rarity, place.upgrade, place.set)) co_await strengthen_heroes(0);
    // Looked up by identifier at this point, so no reference to the artefact has to last through
    // the waits before it.
    remove_artefacts({find_in_bag(place.id)});
    Game_Control::GC->CheckBestArtefact(false);
    // Offers in the shop are judged as upgrade 0. Those of the kind just entered at that upgrade
    // lose their mark here.
    for (const auto& offer : Store::ST->ListStoreArt) offer->Artefact_collection->show(book.lacks(*offer, 0));
    celebrate(book, place.rarity);
}

}  // namespace

void SendData::M_AddCollection() {
    if (Control_Panel::ignores_presses()) return;
    const Collection& book = *Collection::CO;
    // The page that is open decides what is given up; with neither open the press does nothing.
    if (book.Canvas_Collection->canvas_on) {
        start(AddCollectionRequest());
    } else if (book.Canvas_CollectionUnit->canvas_on) {
        start(AddCollectionUnitRequest());
    }
}

Task<> SendData::AddCollectionRequest() {
    const Blocked blocked;
    const Collection& book = *Collection::CO;
    const Pressed pressed(book.Button_AddCollection);
    const Item& card = *book.SelectedItem;
    // A copy, so the entry made later is the one that was asked for, even if the selection changes
    // during the wait. Rarity and upgrade come from the page, set and type from the card.
    const BookPlace place{card.Id, book.SelectedRare, book.SelectedEnchant, card.art_set, card.art_type};
    const Reply reply =
        co_await post(ServerUrls::StatSetUrl, session_form("m_addCollection").add("IdArtifact", place.id));
    // After a refusal, book and bag stay as they are.
    if (reply) co_await enter(place);
    // Reached after a refusal too; the button and the block are held until this pause is over.
    co_await seconds(0.3);
}
