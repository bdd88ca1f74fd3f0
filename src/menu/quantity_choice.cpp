/*
 * Reads and moves the slider, and greys out the buttons that could not move it further.
 */
#include "menu/quantity_choice.h"

#include "menu/shared_look.h"

int QuantityChoice::value() const { return int(slider->slider->value()); }

void QuantityChoice::step(int by) const { slider->slider->set(slider->slider->value() + by); }

void QuantityChoice::show_steps() const {
    static const Picture blue("Button_blue_2"), grey("Button_gray_2");
    enable(minus, value() > 1, blue, grey);
    enable(plus, value() < slider->slider->maximum(), blue, grey);
}

void QuantityChoice::offer(int most, Picture face) const {
    slider->slider->set(1);
    // Never below one, so with most = 0 the slider stays at 1 and only the use button is disabled.
    slider->slider->set_maximum(std::max(most, 1));
    enable(use, most >= 1, face);
}
