#include "story/story.h"

#include "campaign/campaing_level.h"
#include "story/tutorial.h"

void Story::move_on(const std::map<int, int>& steps) {
    if (auto next = steps.find(TutorialStep); ST && next != steps.end()) ST->TutorialStepChange(next->second);
}

void Story::resume_tutorial() {
    constexpr int trials_open = 48;
    const int won = Campaing_Level::CL->total_lastLevel - 1;
    if (TutorialStep < 1 || TutorialStep > 99) return;
    if (won == Tutorial::LevelFor_Trials) TutorialStepChange(trials_open);
    if (won < Tutorial::LevelFor_Undeground) TutorialStepChange(TutorialStep);
}
