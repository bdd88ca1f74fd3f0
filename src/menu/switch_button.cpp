#include "menu/switch_button.h"

#include "menu/control_panel.h"
#include "menu/game_control.h"

MEMBERS(SwitchButton, ValueSwitch)
OPERATIONS(SwitchButton, SwitchRef, OpenQuestFromRoot)

void mark_tab(Ref<Node> marker, Ref<Node> tab) {
    marker->set_parent(tab);
    marker->position = {};
    marker->scale = {1, 1, 1};
    marker->set_sibling_index(0);
}

// The tab that the window of invited players opens with.
void SwitchButton::wake() {
    if (node()->name == "Button_left_ref_1") PrevSelectedRef = this;
}

// The time that is left for quests runs while they are on screen.
void SwitchButton::OpenQuestFromRoot() {
    auto& menu = *Game_Control::GC;
    menu.showTimerQuest = menu.showTimerNewDay = true;
    menu.start(menu.SmoothShowQuest(Game_Control::SelectedQuestType));
}
[[maybe_unused]] static const auto& quests_closed = panel_endings()["Panel_Quests"] = [] {
    Game_Control::GC->showTimerQuest = Game_Control::GC->showTimerNewDay = false;
};
