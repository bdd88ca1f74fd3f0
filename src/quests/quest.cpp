/*
 * Shows a quest's progress in its row, as text and as the slider's share of the goal.
 */
#include "quests/quest.h"

void Quest::show_progress(int value) {
    CurrentValue = value;
    Text_slider->text = std::to_string(value) + "/" + std::to_string(NeedValue);
    Slider_questProgress->slider->set(float(value) / std::max(NeedValue, 1));
}
