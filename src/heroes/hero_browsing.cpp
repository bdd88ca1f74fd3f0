// From one hero or leader to the next without leaving the panel.
#include "heroes/leader.h"
#include "heroes/level_up.h"
#include "heroes/unit.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "story/story.h"

OPERATIONS(Game_Control, NextUnitInfo, PrevUnitInfo, NextLeaderInfo, PrevLeaderInfo)

namespace {

// The values are the steps in the list.
enum Way { back = -1, forward = 1 };

// The last is followed by the first. A card that a filter has hidden lies beyond the shown ones.
int neighbour(int place, Way way, int count) {
    if (way == forward) return place + 1 < count ? place + 1 : 0;
    return place < 1 ? count - 1 : std::min(place, count) - 1;
}

// The old picture makes room for the one that comes now.
void turn_page(Ref<Node> pictures, Ref<Node> old, Ref<Node> current, Way way) {
    old->picture = current->picture;
    old->play();
    pictures->play(way == forward ? "Switch_heroes_menu_right" : "Switch_heroes_menu_left");
}

bool tutorial_waits_for_this_hero() {
    static const std::set<int> steps{18, 19, 34, 35};
    return steps.contains(Story::TutorialStep);
}

// Does nothing while a page is still turning, while level-ups wait to be sent or at tutorial steps
// tied to this hero.
void browse_heroes(Game_Control& menu, Way way) {
    if (Control_Panel::ignores_presses()) return;
    if (tutorial_waits_for_this_hero() || levels_are_to_be_sent() || menu.Full_Image_Unit_anim->playing()) return;
    // The old hero's level-up effects would otherwise play on over the next one. They stop even if
    // there is nobody to turn to.
    for (auto& burst : menu.Particles_Lvl_Up_Hero) {
        burst->particles->stop();
        burst->stop_clip();
    }
    const auto& heroes = menu.List_Units_ForFastSwitch;
    if (heroes.size() < 2) return;
    turn_page(menu.Full_Image_Unit_anim, menu.Full_Image_Unit_switch, menu.Full_Image_Unit, way);
    // The card's place among its siblings serves as the index into the list, so the cards must lie
    // in the same order as the list.
    Game_Control::CurrentSiblingUnit = Unit::SelectedUnit->node()->sibling_index();
    heroes[neighbour(Game_Control::CurrentSiblingUnit, way, int(heroes.size()))]->OpenPanelUnit();
    menu.Sound_Click->sound->play();
}

// Works as for heroes, but without the checks for the tutorial and unsent levels, and with no
// effects to stop.
void browse_leaders(Game_Control& menu, Way way) {
    const auto& leaders = menu.List_Leader_ForFastSwitch;
    if (Control_Panel::ignores_presses() || menu.Full_Image_Leader_anim->playing() || leaders.size() < 2) return;
    turn_page(menu.Full_Image_Leader_anim, menu.Full_Image_Leader_switch, menu.Full_Image_Leader, way);
    Game_Control::CurrentSiblingLeader = Leader::SelectedLeader->node()->sibling_index();
    leaders[neighbour(Game_Control::CurrentSiblingLeader, way, int(leaders.size()))]->OpenPanelUnit();
    menu.Sound_Click->sound->play();
}

}  // namespace

void Game_Control::NextUnitInfo() { browse_heroes(*this, forward); }
void Game_Control::PrevUnitInfo() { browse_heroes(*this, back); }
void Game_Control::NextLeaderInfo() { browse_leaders(*this, forward); }
void Game_Control::PrevLeaderInfo() { browse_leaders(*this, back); }
