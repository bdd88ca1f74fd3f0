// The way to the book's page of heroes, until the book has tabs.
#include "collection/collection.h"
#include "menu/control_panel.h"
#include "net/send_data.h"

[[maybe_unused]] static const auto& way_to_heroes = panel_preparations()["Heroes_to_come"] = [](Control_Panel&) {
    Collection::CO->CheckRedButtonUnits();
    Collection::CO->ShowUnits();
    return true;
};

void SendData::M_AddCollection() {
    if (!Control_Panel::ignores_presses()) start(AddCollectionUnitRequest());
}
OPERATIONS(SendData, M_AddCollection)
