/*
 * Turns three rows of choices into a list of the bag's artefacts that match in all three, and
 * takes those apart. A tap changes its row and then rebuilds the list through FindEquipment, which
 * also sets the count and the start button. Starting sends the listed ids to the server; only an
 * answer of 0 or more ingots clears the choices, closes the window and hands the artefacts to
 * take_apart. Taps reach the rows through MD, so the window must have woken before them.
 */
#include "items/mass_dismantle.h"

#include "engine/numbers.h"
#include "engine/words.h"
#include "items/disassembly.h"
#include "items/inventory.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/server_urls.h"

OPERATIONS(MassDismantleObject, ChangeRare, ChangeType, ChangeSet)
OPERATIONS(MassDismantle, StartDismantle)

namespace {

using Row = MassDismantle::Row;

// "All" is chosen as long as all others are.
void change(MassDismantleObject& tapped, const Row& row) {
    if (Control_Panel::ignores_presses()) return;
    const bool chosen = !tapped.is_active;
    tapped.choose(chosen);
    if (tapped.number == 0) {
        for (const auto& choice : row) choice->choose(chosen);
    } else {
        // Counting starts after "all" itself: it is still off when the last of the others is
        // tapped on, and would keep itself off.
        row[0]->choose(std::all_of(row.begin() + 1, row.end(), [](auto& choice) { return choice->is_active; }));
    }
    MassDismantle::MD->FindEquipment();
}

// Number 0 is passed over, so "all" matches nothing by itself, not even an artefact whose value is
// 0.
bool is_chosen(const Row& row, int number) {
    return std::ranges::any_of(
        row, [&](auto& choice) { return choice->is_active && choice->number != 0 && choice->number == number; });
}

}  // namespace

void MassDismantleObject::choose(bool chosen) {
    is_active = chosen;
    Galka->colour = chosen ? MassDismantle::MD->color_enable_sprite : MassDismantle::MD->color_disable_sprite;
}

void MassDismantleObject::ChangeRare() { change(*this, MassDismantle::MD->Array_All_Rare); }
void MassDismantleObject::ChangeType() { change(*this, MassDismantle::MD->Array_All_Type); }
void MassDismantleObject::ChangeSet() { change(*this, MassDismantle::MD->Array_All_Set); }

// A row without a choice matches nothing, so the list stays empty until every row has one.
void MassDismantle::FindEquipment() {
    List_selected_equipment.clear();
    for (const auto& card : Inventory::Inv->All_Inventory_Art)
        if (is_chosen(Array_All_Rare, card->art_rarity) && is_chosen(Array_All_Type, card->art_type) &&
            is_chosen(Array_All_Set, card->art_set))
            List_selected_equipment.push_back(card);
    Text_dismantle_count->text = localized("difmantle_fast_preview", int(List_selected_equipment.size()));
    enable(Button_StartMassDismantle, !List_selected_equipment.empty());
}

void MassDismantle::ClearMassDismantle() {
    for (const Row* row : {&Array_All_Rare, &Array_All_Type, &Array_All_Set})
        for (const auto& choice : *row) choice->choose(false);
    FindEquipment();
}

void MassDismantle::StartDismantle() {
    if (!Control_Panel::ignores_presses()) start(StartMassDismantleRequest());
}

Task<> MassDismantle::StartMassDismantleRequest() {
    Blocked blocked;
    // A copy, since ClearMassDismantle empties the list before take_apart needs the artefacts.
    const std::vector<Ref<Item>> chosen = List_selected_equipment;
    std::string ids;
    for (const auto& artefact : chosen) ids += artefact->Id + "—";
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_StartMassDismantle").add("Value", ids));
    // No reply, text that isn't a number and a negative number all leave the choices as they are.
    const auto ingots = reply ? read_int(reply.text) : std::nullopt;
    if (ingots && *ingots >= 0) {
        ClearMassDismantle();
        Button_CloseMassDismantle->close();
        take_apart(chosen, *ingots);
    }
    co_await seconds(0.2);
}
