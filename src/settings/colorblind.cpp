/*
 * Lets the player choose a colour filter and its strength, and keeps both in the platform's
 * settings. wake restores the chosen row, first_step fills the sliders, and every change ends in
 * apply, which sets the engine's colour_filter. The choice is stored at once, the strengths only
 * when the panel closes.
 */
#include "settings/colorblind.h"

#include "engine/colour_filter.h"
#include "engine/data_file.h"
#include "engine/numbers.h"
#include "engine/platform.h"
#include "menu/control_panel.h"

MEMBERS(Colorblind, PostProcessProfile, enable_galka, disable_galka, enable_fill, disable_fill)
OPERATIONS(Colorblind, SwitchColor, SwitchValue)
ENGINE_AT_START(panel_endings()["Panel_AnotherSettings"] = [] { Colorblind::CB->store_strengths(); };)

static const auto& colour_filters() {
    using Rows = decltype(ColourMatrix::rows);
    static const auto read = read_data<std::map<std::string, Rows>>("colour_filters.json");
    return read;
}
// Fills the static above, so a faulty file shows itself here and not first in apply.
void read_colour_filters() { colour_filters(); }

static std::string strength_key(std::size_t row) { return "valueFilter_" + std::to_string(row); }

void Colorblind::wake() {
    CB = this;
    SelectedColorblind = platform.settings.get("typeFilter", 0);
}

void Colorblind::first_step() {
    for (std::size_t row = 0; row < Slider_Colorblind.size(); ++row) {
        Slider& strength = *Slider_Colorblind[row]->slider;
        // Sliders hold tenths: a stored 7 is shown as 0.7. Setting them without an event keeps
        // SwitchValue from running while the rows are still being filled.
        strength.set_without_event(float(platform.settings.get(strength_key(row), row == 0 ? 0 : 10)));
        at(Text_value_colorblind, row)->text = formatted("{0}", strength.value() / 10);
    }
    SwitchColor(SelectedColorblind);
}

void Colorblind::SwitchColor(int value) {
    // The inner max keeps the upper limit from falling below 0 when there are no sliders.
    SelectedColorblind = std::clamp(value, 0, std::max(int(Slider_Colorblind.size()) - 1, 0));
    for (int row = 0; auto& slider : Slider_Colorblind) {
        const bool chosen = row == SelectedColorblind;
        at(Galka_Colorblind, row++)->colour = chosen ? enable_galka : disable_galka;
        slider->slider->on = chosen;
        slider->colour = chosen ? enable_fill : disable_fill;
    }
    platform.settings.set("typeFilter", SelectedColorblind);
    apply(SelectedColorblind);
}

void Colorblind::SwitchValue(int value) {
    const Ref<Node> slider = at(Slider_Colorblind, value);
    at(Text_value_colorblind, value)->text = formatted("{0}", slider->slider->value() / 10);
    apply(value);
}

void Colorblind::apply(int row_of_strength) {
    SelectedValueColorBlind = at(Slider_Colorblind, row_of_strength)->slider->value() / 10;
    const auto filter = colour_filters().find(at(PostProcessProfile, SelectedColorblind));
    // A name without a filter in the file gets the default matrix.
    const ColourMatrix matrix = filter == colour_filters().end() ? ColourMatrix() : ColourMatrix{filter->second};
    colour_filter = matrix.blended(SelectedValueColorBlind);
}

void Colorblind::store_strengths() const {
    for (std::size_t row = 0; row < Slider_Colorblind.size(); ++row)
        platform.settings.set(strength_key(row), int(Slider_Colorblind[row]->slider->value()));
}
