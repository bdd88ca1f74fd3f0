#include "items/collection.h"

MEMBERS(CollectionGemInfo, collected_number)
OPERATIONS(CollectionGemInfo, OpenInfoGem)
MEMBERS(Collection, Gems, Text_Equip_collect_inv, text_collect_unit_class_1, text_collect_unit_class_2,
        text_collect_unit_class_3, text_collect_unit_class_4, text_collect_unit_class_5, text_collect_unit_class_6,
        icon_collect_unit_class_1, icon_collect_unit_class_2, icon_collect_unit_class_3, icon_collect_unit_class_4,
        icon_collect_unit_class_5, icon_collect_unit_class_6, Color_preview_inv_have, Color_preview_inv_not_have)

// Shows the four depths of the gem and which of them the player has reached.
void CollectionGemInfo::OpenInfoGem() {}

// Fills the page that the player looked at last.
void Collection::OpenPanel() {}

// Marks the heroes that can be entered, and the pages that hold one.
void Collection::CheckRedButtonUnits() {}

// Marks the artefacts that can be entered, and the pages that hold one.
void Collection::CheckReadyToCollectArt() {}

// Celebrates the hero that was just entered.
void Collection::EffectUnitCollect() {}

// Shows the passives of the hero that the player looks at.
void Collection::GetPassivePreview(const std::string&) {}
