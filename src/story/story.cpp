#include "story/story.h"

#include "campaign/campaing_level.h"
#include "engine/platform.h"
#include "player/player_state.h"
#include "story/tutorial.h"

// How many levels the player had won when he was last told the story.
static std::string told_key() { return "Story_level_" + std::to_string(PlayerState::Player_ID); }

void Story::move_on(const std::map<int, int>& steps) {
    if (auto next = steps.find(TutorialStep); ST && next != steps.end()) ST->TutorialStepChange(next->second);
}

void Story::resume_tutorial() {
    constexpr int trials_open = 48;
    const int won = Campaing_Level::CL->total_lastLevel - 1;
    platform.settings.set(told_key(), won);
    if (TutorialStep < 1 || TutorialStep > 99) return;
    if (won == Tutorial::LevelFor_Trials) TutorialStepChange(trials_open);
    if (won < Tutorial::LevelFor_Undeground) TutorialStepChange(TutorialStep);
}

// Who has won more levels since then was told their chapters on another device.
void Story::catch_up() {
    const int won = Campaing_Level::CL->total_lastLevel - 1;
    if (won == platform.settings.get(told_key(), 0) + 1) return void(start(ShowPanelDialogue(won, 1)));
    platform.settings.set(told_key(), won);
}
