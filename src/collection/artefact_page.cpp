// The collection book's page of artefacts: six of each set, of one rarity and upgrade at a time.
#include "collection/collection_sums.h"
#include "items/inventory.h"
#include "menu/game_control.h"

OPERATIONS(Collection, SelectRare, SelectEnchant)

namespace {

using C = Collection;

void draw_places(const C& book) {
    constexpr float faint = 0.33f;
    for (const auto& place : book.Artifacts) {
        if (!place) continue;
        place->Galka->hide();
        // Indexed by rarity, upgrade, set and type. Upgrades count from 0 and the others from 1.
        // What the book lacks is drawn faint.
        place->CV->opacity =
            book.collect_array[book.SelectedRare][book.SelectedEnchant][place->art_set][place->art_type] ? 1 : faint;
        place->Rarity_Effect->show(book.SelectedRare > 1);
        place->Rarity_Effect->colour = Game_Control::GC->rarity_colour(book.SelectedRare);
        place->Text_Count->text = book.SelectedEnchant > 0 ? "+" + std::to_string(book.SelectedEnchant) : "";
    }
}

void tell_of_sets(const C& book) {
    for (int i = 0; const auto& text : book.Text_Collect_BonusSet) {
        // The texts run through the stats again and again, whereas set_bonus starts at 0 for
        // rarity 1.
        text->text = bonus_of_all(i % stat_count, set_bonus[book.SelectedRare - 1]);
        // Text 0 belongs to set 1, as sets are counted from 1.
        text->colour =
            book.has_set(book.SelectedRare, book.SelectedEnchant, i + 1) ? book.active_color : book.inactive_color;
        ++i;
    }
}

// Of several that fit, the bag's last.
void offer(const C& book, const Item& artefact) {
    // The red points lead the player step by step to the place. An artefact of rarity 3 and
    // upgrade 2, while rarity 3 and upgrade 0 are selected, marks the book, the rarity and the
    // upgrade, but no place on this page.
    for (const auto& point : book.Red_Points_to_artefacts) point->show();
    at(book.Red_Point_Collection_rare, artefact.art_rarity - 1)->show();
    if (artefact.art_rarity != book.SelectedRare) return;
    at(book.Red_Point_Collection_Enchant, artefact.art_upgrade)->show();
    if (artefact.art_upgrade != book.SelectedEnchant) return;
    // The places lie set after set: set 2, type 3 is (2 - 1) * 6 + 3 - 1 = place 8.
    const Ref<Item> place = at(book.Artifacts, (artefact.art_set - 1) * types_of_artefacts + artefact.art_type - 1);
    if (!place) return;
    place->Galka->show();
    // The place takes over the identifier of the real artefact in the bag. A later one that fits
    // overwrites it.
    place->Id = artefact.Id;
}

}  // namespace

void Collection::SelectRare(int rarity, Ref<Node> button) {
    // Keeps the index SelectedRare - 1 within set_bonus, whatever number the button passes.
    SelectedRare = std::clamp(rarity, 1, int(std::size(set_bonus)));
    lay_behind(Selected_Collection_Rare, button);
    CheckReadyToCollectArt();
}

void Collection::SelectEnchant(int upgrade, Ref<Node> button) {
    SelectedEnchant = std::clamp(upgrade, 0, highest_collected_upgrade);
    lay_behind(Selected_Collection_Enchant, button);
    CheckReadyToCollectArt();
}

void Collection::CheckReadyToCollectArt() {
    // Clears the ticks of the last selection, so it must run before offer sets new ones.
    draw_places(*this);
    tell_of_sets(*this);
    for (auto* points : {&Red_Points_to_artefacts, &Red_Point_Collection_rare, &Red_Point_Collection_Enchant})
        for (const auto& point : *points) point->hide();
    // Goes through the whole bag and not just the selected rarity, because the points on the other
    // buttons depend on it too.
    for (const auto& artefact : Inventory::Inv->All_Inventory_Art)
        if (artefact && lacks(*artefact, artefact->art_upgrade)) offer(*this, *artefact);
}

bool Collection::has_place_for(const Item& artefact) {
    // Slot 0 of these dimensions is unused, so a number must be at least 1 and below the size of
    // the array.
    const auto fits = [](int number, int end) { return number >= 1 && number < end; };
    return fits(artefact.art_rarity, std::extent_v<decltype(collect_array), 0>) &&
           fits(artefact.art_set, std::extent_v<decltype(collect_array), 2>) &&
           fits(artefact.art_type, std::extent_v<decltype(collect_array), 3>);
}

bool Collection::lacks(const Item& artefact, int upgrade) const {
    // The checks stand before the array is read, and the order matters: an artefact that has no
    // place in the book would be looked up outside it. Such an artefact counts as not lacking.
    return has_place_for(artefact) && upgrade >= 0 && upgrade <= highest_collected_upgrade &&
           !collect_array[artefact.art_rarity][upgrade][artefact.art_set][artefact.art_type];
}

bool Collection::has_set(int rarity, int upgrade, int set) const {
    const auto& types = collect_array[rarity][upgrade][set];
    // Starts at type 1, since the unused slot 0 would keep a set from being complete. The indices
    // aren't checked here, so callers must pass valid ones.
    return std::all_of(types + 1, std::end(types), std::identity{});
}
