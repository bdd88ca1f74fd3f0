// A tab: shows its page in place of the one before.
#pragma once

#include "engine/engine.h"

// Frames a tab as the chosen one, behind what is on it.
void mark_tab(Ref<Node> marker, Ref<Node> tab);

class SwitchButton : public Component {
public:
    // The tab shown now, by window.
    static inline Ref<SwitchButton> CurrentFriendSwitchButton, PrevSelectedChat, PrevSelectedGuild, PrevSelectedRef,
        SelectedInventory;

    int ValueSwitch = 0;   // its number in the window, from 1
    int PlayerChatId = 0;  // whom a private chat is with
    int chatLastID = 0;    // the last message received there

    SCENE_NODES(Target, TargetCanvas, RedPointChat, Text_namePlayer)

    void ButtonClick_FriendList(int load);  // 1: read the list again though it is shown
    void ButtonClick_ChatList(int value);   // 1 everybody, 2 guild, 3 private chats, 4 one of them
    void SwitchGuildFolder();
    void SwitchRef();
    void SwitchInventory(int value);  // 0 all, 1 consumables, 2 heroes, 3 artefacts, 5 special artefacts
    void OpenInventoryFromRoot();
    void OpenInventoryFromBlacksmith(int value);  // the blacksmith's slot to fill, from 0
    void OpenQuestFromRoot();

protected:
    void wake() override;

private:
    void take_over_from(Ref<SwitchButton>& selected);
};
