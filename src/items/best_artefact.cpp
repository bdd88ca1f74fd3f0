/*
 * Compares the artefacts in the bag with what heroes wear, keeps the strongest improvement for
 * each of six places, and marks the heroes who have one. Normal and special artefacts share one
 * search: the Equipment passed in names the bag, the worn set, the list of improvements and the
 * way to value an artefact. The red points are drawn afterwards from both lists, whichever kind
 * was just searched.
 */
#include "items/merge.h"
#include "items/worn_artefacts.h"
#include "menu/game_control.h"

static void find_better(Unit& hero, const Equipment& kind) {
    // An empty place starts from 0, so only an artefact worth more than 0 is offered for it.
    std::array<float, 6> best{};
    for (std::size_t place = 0; place < best.size(); ++place)
        if (const auto& worn = (hero.*kind.worn)[place]) best[place] = kind.value(hero, *worn);

    Artefacts& better = hero.*kind.better;
    better = {};
    for (const auto& artefact : (*Inventory::Inv).*kind.bag) {
        // Types 1 to 6 become places 0 to 5; an artefact of another type is passed over.
        const int place = artefact->art_type - 1;
        if (place < 0 || place > 5) continue;
        const float value = kind.value(hero, *artefact);
        // The bar rises with each find, and a tie changes nothing. With 10 worn and 12, 15 and 15
        // in the bag, the first 15 is kept.
        if (value <= best[place]) continue;
        best[place] = value;
        better[place] = artefact;
    }
}

// One point on a hero's card tells of both kinds.
static void show_red_points() {
    const Game_Control& menu = *Game_Control::GC;
    // Hidden first, then shown again as soon as one hero has something better.
    menu.Red_Point_Heroes->hide();
    for (const auto& hero : menu.All_Player_Units) {
        const bool better = wears_any(hero->PotencialArtefacts) || wears_any(hero->PotencialArtefactsSpecial);
        hero->Red_Point->show(better);
        if (better) menu.Red_Point_Heroes->show();
    }
}

// With heroIsEmpty only the selected hero is searched, even if he wears nothing. Without it all
// heroes are, but those who wear nothing of this kind end with an empty list.
void check_best_artefact(const Equipment& kind, bool heroIsEmpty) {
    if (heroIsEmpty) {
        find_better(*Unit::SelectedUnit, kind);
    } else {
        for (const auto& hero : Game_Control::GC->All_Player_Units) {
            (*hero).*kind.better = {};
            if (wears_any((*hero).*kind.worn)) find_better(*hero, kind);
        }
    }
    show_red_points();
}

void Game_Control::CheckBestArtefact(bool heroIsEmpty) { check_best_artefact(normal_equipment, heroIsEmpty); }
void Merge::CheckBestArtefactSpecial(bool heroIsEmpty) { check_best_artefact(special_equipment, heroIsEmpty); }
