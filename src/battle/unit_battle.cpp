/*
 * Finds a fighter's skills and the holder of a side-wide skill on his own or the opposite side,
 * shows his rising texts one at a time, and empties the links that all fighters share.
 */
#include "battle/unit_battle.h"

Fighter& SideHolders::of(const Unit_Battle& unit) { return unit.is_player ? Left : Right; }
Fighter& SideHolders::against(const Unit_Battle& unit) { return unit.is_player ? Right : Left; }

const Passive* Unit_Battle::passive(int type) const {
    const auto found = std::ranges::find(Pas, type, &Passive::type);
    return found == Pas.end() ? nullptr : &*found;
}

void Unit_Battle::raise(const Ref<Node>& text) {
    for (Node* other : Rising_texts->children()) other->show(text == other);
    text->play();
}

// These links are static and outlive a battle, so they would otherwise still name its fighters in
// the next.
void Unit_Battle::forget_battle() {
    for (Fighter* link :
         {&SelectedUnitInfo, &PotencialTarget, &AnotherPotencialTarget, &Unit_LastDamageGet, &Unit_passive_248_Select})
        *link = {};
    for (SideHolders* holders :
         {&Unit_passive_97, &Unit_passive_185, &Unit_passive_199, &Unit_passive_218, &Unit_passive_223,
          &Unit_passive_232, &Unit_passive_233, &Unit_passive_248, &Unit_passive_250})
        *holders = {};
    _lock_click_effect = false;
}
