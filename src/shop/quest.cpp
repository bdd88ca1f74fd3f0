/*
 * Shows a quest's progress as text and bar; without a positive NeedValue the bar is full.
 */
#include "shop/quest.h"

void Quest::show_progress(int value) {
    CurrentValue = value;
    Text_slider->text = std::to_string(value) + "/" + std::to_string(NeedValue);
    Slider_questProgress->slider->set(NeedValue > 0 ? float(value) / NeedValue : 1);
}
