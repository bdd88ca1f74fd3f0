// Filters for eyes that see some colours alike. The player picks one, and how strong it is.
#pragma once

#include "engine/engine.h"

class Colorblind : public Component {
public:
    static inline Ref<Colorblind> CB;
    static inline int SelectedColorblind = 0;         // a row of the panel
    static inline float SelectedValueColorBlind = 0;  // its strength, from 0 to 1

    // By row
    std::vector<std::string> PostProcessProfile;  // names in data/colour_filters.json
    SCENE_MEMBERS(Nodes, Slider_Colorblind, Text_value_colorblind, Galka_Colorblind)
    Colour enable_galka, disable_galka, enable_fill, disable_fill;

    void SwitchColor(int value);   // picks a row
    void SwitchValue(int value);   // the row's slider was moved
    void store_strengths() const;  // when the panel closes

protected:
    void wake() override;
    void first_step() override;

private:
    void apply(int row_of_strength);
};

void read_colour_filters();  // throws what is wrong with their file
