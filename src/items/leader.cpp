#include "items/leader.h"

MEMBERS(Leader, skill_have)
OPERATIONS(Leader, OpenPanelUnit, ClearLeaderInBattlePreview)

// Shows the leader's panel, or puts the leader into the formation that is being set up.
void Leader::OpenPanelUnit() {
    SelectedLeader = this;
    SelectedLeaderType = Type;
}

// Draws the forms that the leader can take.
void Leader::LoadEvolutionTree() {}

// Takes the leader out of the formation that is being set up.
void Leader::ClearLeaderInBattlePreview() {}
