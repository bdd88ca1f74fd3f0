// Finds the artefacts in the bag that are better than what heroes wear, and lights the red points that tell of them.
#include "engine/numbers.h"
#include "items/inventory.h"
#include "state/game_control.h"

namespace {

float value_for(const Unit& hero, const Item& artefact) {
    if (artefact.art_class_bonus != hero.Class_int) return artefact.current_art_value;
    return two_decimals(artefact.current_art_value * 1.3f);
}

// True if there is one for any of his slots.
bool find_better_artefacts(Unit& hero) {
    std::array<float, 6> best{};
    for (std::size_t slot = 0; slot < best.size(); ++slot)
        if (hero.Artefacts[slot]) best[slot] = value_for(hero, *hero.Artefacts[slot]);

    hero.PotencialArtefacts.fill({});
    bool found = false;
    for (const auto& artefact : Inventory::Inv->All_Inventory_Art) {
        const int slot = artefact->art_type - 1;
        if (slot < 0 || slot > 5) continue;
        const float value = value_for(hero, *artefact);
        if (value <= best[slot]) continue;
        best[slot] = value;
        hero.PotencialArtefacts[slot] = artefact;
        found = true;
    }
    return found;
}

bool wears_any(const Unit& hero) {
    return std::ranges::any_of(hero.Artefacts, [](const auto& artefact) { return bool(artefact); });
}

}  // namespace

void Game_Control::CheckBestArtefact(bool heroIsEmpty) {
    Red_Point_Heroes->hide();
    if (heroIsEmpty) {
        if (!find_better_artefacts(*Unit::SelectedUnit)) return;
        Unit::SelectedUnit->Red_Point->show();
        Red_Point_Heroes->show();
        return;
    }
    for (const auto& hero : All_Player_Units) {
        const bool better = wears_any(*hero) && find_better_artefacts(*hero);
        hero->Red_Point->show(better);
        if (better) Red_Point_Heroes->show();
    }
}
