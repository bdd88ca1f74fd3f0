/*
 * Hands the slot's ArtefactType to the engine's MEMBERS macro by name.
 */
#include "items/artefact_slot.h"

MEMBERS(ArtefactSlot, ArtefactType)
