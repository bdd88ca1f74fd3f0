#include "heroes/leader.h"

#include "formations/formations.h"
#include "menu/control_panel.h"
#include "net/error_list.h"

OPERATIONS(Leader, OpenPanelUnit, ClearLeaderInBattlePreview)

// Shows the leader's panel, or puts the leader into the formation that is being set up.
void Leader::OpenPanelUnit() {
    if (Control_Panel::ignores_presses()) return;
    Game_Control::GC->Sound_Click->sound->play();
    if (current_formation()) return choose_leader(this);
    SelectedLeader = this;
    SelectedLeaderType = Type;
    ErrorList::CheckError("Error: to_come");
}

// Draws the forms that the leader can take.
void Leader::LoadEvolutionTree() {}

// Takes the leader out of the formation that is being set up.
void Leader::ClearLeaderInBattlePreview() { choose_leader({}); }
