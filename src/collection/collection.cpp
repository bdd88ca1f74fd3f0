#include "collection/collection.h"

#include "menu/control_panel.h"

OPERATIONS(CollectionGemInfo, OpenInfoGem)

// Shows the four depths of the gem and which of them the player has reached.
void CollectionGemInfo::OpenInfoGem() {}

// Fills the page that the player looked at last.
void Collection::OpenPanel() {}
[[maybe_unused]] static const auto& book_preparation = panel_preparations()["Panel_Collection"] = [](Control_Panel&) {
    Collection::CO->OpenPanel();
    return true;
};

// Marks the artefacts that can be entered, and the pages that hold one.
void Collection::CheckReadyToCollectArt() {}
