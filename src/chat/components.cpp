// What scene files may put on a node.
#include "chat/chat.h"
#include "chat/chat_text_info.h"

COMPONENTS(Chat, Chat_text_info)
