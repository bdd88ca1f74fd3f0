#include "ui/switch_button.h"

#include "state/game_control.h"

MEMBERS(SwitchButton, ValueSwitch)
OPERATIONS(SwitchButton, ButtonClick_FriendList, ButtonClick_ChatList, SwitchGuildFolder, SwitchRef,
           OpenInventoryFromBlacksmith, OpenQuestFromRoot)

void mark_tab(Ref<Node> marker, Ref<Node> tab) {
    marker->set_parent(tab);
    marker->position = {};
    marker->scale = {1, 1, 1};
    marker->set_sibling_index(0);
}

// The tabs that their windows open with.
void SwitchButton::wake() {
    if (node()->name == "Button_guild_switch_info") PrevSelectedGuild = this;
    if (node()->name == "Button_left_ref_1") PrevSelectedRef = this;
}

void SwitchButton::take_over_from(Ref<SwitchButton>& selected) {
    if (selected == this) return;
    if (selected) selected->Target->hide();
    selected = this;
    Target->show();
}

void SwitchButton::SwitchGuildFolder() { take_over_from(PrevSelectedGuild); }

// Friends, or friendships offered to the player or by the player.
void SwitchButton::ButtonClick_FriendList(int) { CurrentFriendSwitchButton = this; }

void SwitchButton::ButtonClick_ChatList(int) {
    RedPointChat->hide();
    PrevSelectedChat = this;
}

// The bag, with the artefacts that the blacksmith can use.
void SwitchButton::OpenInventoryFromBlacksmith(int) {}

// The quests, with the time that is left for them.
void SwitchButton::OpenQuestFromRoot() {
    auto& menu = *Game_Control::GC;
    menu.showTimerQuest = menu.showTimerNewDay = true;
    menu.start(menu.SmoothShowQuest(Game_Control::SelectedQuestType));
}
