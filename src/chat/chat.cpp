#include "chat/chat.h"

MEMBERS(Chat, Reput_red, Reput_blue)
