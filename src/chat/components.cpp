// What scene files may put on a node.
#include "chat/chat.h"
#include "chat/chat_text_info.h"
#include "heroes/unit.h"
#include "menu/control_panel.h"

COMPONENTS(Chat, ChatClickItem, Chat_text_info)
