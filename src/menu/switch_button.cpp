/*
 * Keeps one shown tab for each window in a static member, which wake fills with the first tab and
 * take_place_of replaces.
 */
#include "menu/switch_button.h"

#include "menu/control_panel.h"
#include "menu/game_control.h"

MEMBERS(SwitchButton, ValueSwitch)
OPERATIONS(SwitchButton, SwitchRef, OpenQuestFromRoot, OpenStoreFromRoot)

// The tabs that the windows open with at first.
void SwitchButton::wake() {
    static const std::map<std::string_view, Ref<SwitchButton>*> first_tabs = {
        {"Button_Friend_Current", &CurrentFriendSwitchButton},
        {"Button_guild_switch_info", &PrevSelectedGuild},
        {"Button_purchase_crystal", &SelectedStore},
        {"Button_left_ref_1", &PrevSelectedRef}};
    const auto window = first_tabs.find(node()->name);
    // Tabs with other names leave the static members alone.
    if (window != first_tabs.end()) *window->second = this;
}

void SwitchButton::take_place_of(Ref<SwitchButton>& shown, Ref<Node> marker) {
    // Hidden before the new page is shown, so choosing the same tab again leaves its page visible.
    if (shown) shown->Target->hide();
    shown = this;
    Target->show();
    lay_behind(marker, node());
}

void SwitchButton::OpenStoreFromRoot() { Target->tap(); }

// The time that is left for quests runs while they are on screen.
void SwitchButton::OpenQuestFromRoot() {
    auto& menu = *Game_Control::GC;
    menu.showTimerQuest = menu.showTimerNewDay = true;
    menu.start(menu.SmoothShowQuest(Game_Control::SelectedQuestType));
}
// Closing the panel clears both flags, or the quest texts would still be written each step.
ENGINE_AT_START(panel_endings()["Panel_Quests"] = [] {
    Game_Control::GC->showTimerQuest = Game_Control::GC->showTimerNewDay = false;
};)
