#include "social/chat.h"

#include "social/chat_text_info.h"
#include "social/friend_info.h"

MEMBERS(Chat, array_Chat_guild, Reput_red, Reput_blue)
OPERATIONS(Chat, NewChat)

void Chat::wake() {
    CH = this;
    CurrentChat = 1;
}

// Brings back the tabs of the private chats that the player has open.
Task<> Chat::getOpenChats() { co_return; }

// Opens a private chat with the player whose card or message was chosen last.
Task<> Chat::NewChat() { co_return; }

// Leaves the private chat for the global channel.
void Chat::DeleteChat() {
    Input_Text_Chat->text.clear();
    CurrentChat = 1;
    SelectedPrivateId = 0;
}

// Lists the players whom the player has blocked and hides their messages.
Task<> Chat::LoadBlockPlayers() { co_return; }
