// What scene files may put on a node.
#include "collection/collection.h"
#include "collection/collection_gem_info.h"

COMPONENTS(Collection, CollectionGemInfo)
