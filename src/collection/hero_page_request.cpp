// A hero of the highest level goes into the collection book for good. He strengthens all heroes of his class.
#include "collection/hero_places.h"
#include "engine/numbers.h"
#include "heroes/retire_hero.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"

namespace {

// The server tells where in the book he stands now.
std::optional<int> read_place(const Reply& reply) {
    const auto place = reply ? read_int(reply.text) : std::nullopt;
    // The place becomes an array index, so a number outside the book counts as no answer, like a
    // failed reply.
    return place && *place >= 0 && *place < Collection::hero_count ? place : std::nullopt;
}

void take_out_of_roster(int id) {
    const auto& roster = Game_Control::GC->All_Player_Units;
    const auto hero = std::ranges::find(roster, id, [](const Ref<Unit>& one) { return one->Unit_ID; });
    if (hero != roster.end()) retire(*hero);
}

void enter(Ref<Unit> card, int row, int place) {
    Collection& book = *Collection::CO;
    // Read before show_offer() withdraws the hero from the card. Level is the card's count in the
    // book, as EffectUnitCollect() left it, so 3 becomes 4.
    const int hero = card->Unit_ID, level = card->Level + 1;
    show_offer(*card, 0);
    book.collect_array_unit[row][place] = level;
    book.EffectUnitCollect(card, level);
    book.count_heroes();
    at(book.collection_effectUnit, card->Star - 1)->play();
    // The card is the book's own, so the hero in the roster is found by his id.
    take_out_of_roster(hero);
}

void close_windows(const Collection& book) {
    for (auto& button : {book.Button_CloseAddCollection, book.Button_Close_Collection_Unit_Info})
        Control_Panel::close_around(button);
}

}  // namespace

Task<> SendData::AddCollectionUnitRequest() {
    const Collection& book = *Collection::CO;
    // Card and row are kept from before the wait, so the hero is entered where it was asked for.
    const Ref<Unit> card = book.SelectedUnit;
    const int row = book.SelectedGoldUnit;
    if (!card || !card->Unit_ID) co_return;

    // Both locals last until the coroutine ends, so they span the request and the pause after it.
    const Blocked blocked;
    const Pressed pressed(book.Button_AddCollection);
    const Reply reply =
        co_await post(ServerUrls::StatSetUrl, session_form("m_addCollectionUnit").add("IdUnit", card->Unit_ID));
    // Without a valid place neither the book nor the roster changes here, and the windows stay
    // open.
    if (const auto place = read_place(reply)) {
        enter(card, row, *place);
        co_await strengthen_heroes(book.SelectedTypeUnit);
        Game_Control::GC->play_sound(MenuSound::gained);
        close_windows(book);
    }
    co_await seconds(0.3);
}
