// What scene files may put on a node.
#include "collection/collection.h"
#include "collection/collection_gem_info.h"
#include "items/item.h"

COMPONENTS(Collection, CollectionGemInfo, DisableGemMaterial)
MEMBERS(Item, art_set, art_type)  // of the places of the artefact page
