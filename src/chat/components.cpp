// What scene files may put on a node.
#include "chat/chat.h"

COMPONENTS(Chat)
