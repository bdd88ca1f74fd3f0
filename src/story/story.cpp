#include "story/story.h"

#include "menu/game_control.h"

void Story::move_on(const std::map<int, int>& steps) {
    if (auto next = steps.find(TutorialStep); ST && next != steps.end()) ST->TutorialStepChange(next->second);
}

bool Story::has_chapter(int number) const { return bool(at(Array_Story, number)); }

// Nothing is told yet: the introduction ends at once and gives the menu back.
Task<> Story::ShowPanelDialogue(int step, int) {
    if (step == 0) Game_Control::GC->Canvas_Interface->canvas_on = true;
    co_return;
}
