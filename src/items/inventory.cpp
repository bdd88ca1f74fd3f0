/*
 * Finds the picture of an artefact by its type, which picks the table, and its set or level, which
 * picks the entry.
 */
#include "items/inventory.h"

#include "engine/numbers.h"

// By type from 1, then by set or level from 1.
static Picture picture(std::initializer_list<const PictureTable*> tables, int type, int number) {
    // Types outside the list give an empty picture instead of reading past it.
    if (type < 1 || type > int(tables.size())) return {};
    return (*tables.begin()[type - 1])[difference(number, 1)];
}

// The order of the tables is the numbering of types: 1 is a weapon, 6 a belt.
Picture Inventory::artefact_picture(int type, int set) const {
    return picture({&AllWeaponSprites_clear, &AllHelmetSprites_clear, &AllArmorSprites_clear, &AllBootstSprites_clear,
                    &AllGlovesSprites_clear, &AllBeltSprites_clear},
                   type, set);
}

Picture Inventory::special_artefact_picture(int type, int level) const {
    return picture({&AllSpecialEquip_Shoulder_Pad, &AllSpecialEquip_Shields, &AllSpecialEquip_Necklaces,
                    &AllSpecialEquip_Bracer, &AllSpecialEquip_Shin_Pad, &AllSpecialEquip_Rings},
                   type, level);
}
