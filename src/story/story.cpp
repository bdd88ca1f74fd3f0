#include "story/story.h"

#include "campaign/campaing_level.h"

void Story::move_on(const std::map<int, int>& steps) {
    if (auto next = steps.find(TutorialStep); ST && next != steps.end()) ST->TutorialStepChange(next->second);
}

void Story::resume_tutorial() {
    constexpr int before_dungeon = 9, before_trials = 20, trials_open = 48;
    const int won = Campaing_Level::CL->total_lastLevel - 1;
    if (TutorialStep < 1 || TutorialStep > 99) return;
    if (won == before_trials) TutorialStepChange(trials_open);
    if (won <= before_dungeon) TutorialStepChange(TutorialStep);
}
