// The collection asks before a hero or an artefact is entered for good.
#include "collection/collection.h"
#include "engine/words.h"
#include "heroes/unit.h"
#include "items/item.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"

// Both callers set the selection first, so it is in place when the panel opens. Which panel that
// is depends on where the card lies, as it is sought among the card's parents.
static void ask(const Node& card, const char* question) {
    Game_Control::GC->Sound_Click->sound->play();
    Collection::CO->Text_InfoCollection->text = localized(question);
    Ref<Control_Panel>(card.get_in_parents<Control_Panel>())->OpenPanel();
}

void Unit::OpenCollectionAdd() {
    Collection::CO->SelectedUnit = this;
    ask(*node(), "AddCollectUnitInfo");
}

void Item::OpenCollectionAdd() {
    // A refused press leaves the earlier SelectedItem in place.
    if (!Galka->shown() || Control_Panel::ignores_presses()) return;
    Collection::CO->SelectedItem = this;
    ask(*node(), "AddCollectArtInfo");
}
