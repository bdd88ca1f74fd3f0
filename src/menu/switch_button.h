// A tab: shows its page in place of the one before.
#pragma once

#include "engine/engine.h"

class SwitchButton : public Component {
public:
    // The tab shown now, by window.
    static inline Ref<SwitchButton> CurrentFriendSwitchButton, PrevSelectedChat, SelectedInventory, PrevSelectedGuild,
        PrevSelectedRef, SelectedStore;

    int ValueSwitch = 0;  // its number in the window, from 1

    SCENE_NODES(Target)

    // Of the chat. A private chat has a tab of its own, with the mark of what wasn't read.
    int PlayerChatId = 0, chatLastID = 0;  // with whom, and the newest message that is here
    std::string half_written;              // what the player was writing there when he closed the chat
    SCENE_NODES(TargetCanvas, RedPointChat, Text_namePlayer)

    void ButtonClick_FriendList(bool load);  // friends, who asks and who was asked; true loads those that are shown
    void ButtonClick_ChatList(int value);    // 1 everybody, 2 the guild, 3 the private chats, 4 one of them
    void SwitchInventory(int value);         // 0 all, 1 consumables, 2 heroes, 3 artefacts, 5 special artefacts
    void OpenInventoryFromRoot();
    void OpenInventoryFromBlacksmith(int value);  // to fill that slot of his
    void OpenQuestFromRoot();
    void SwitchGuildFolder();
    void SwitchRef();
    void SwitchStore(int value);  // of the paid shop
    void OpenStoreFromRoot();     // at the page of the tab that is the Target

protected:
    void wake() override;

private:
    void take_place_of(Ref<SwitchButton>& shown, Ref<Node> marker);
};
