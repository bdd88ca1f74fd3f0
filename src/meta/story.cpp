/*
 * Sets the tutorial step, but leaves -1 as it is.
 */
#include "meta/story.h"

void Story::TutorialStepChange(int value) {
    if (TutorialStep != -1) TutorialStep = value;
}

Task<> Story::ShowPanelDialogue(int, int) { co_return; }
