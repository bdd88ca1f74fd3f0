// Colour filters for players who tell some colours apart badly.
#pragma once

#include "engine/engine.h"

class Colorblind : public Component {
public:
    static inline Ref<Colorblind> CB;
    static inline int SelectedColorblind = 0;         // the filter in force
    static inline float SelectedValueColorBlind = 0;  // its strength, 0 to 1

    std::vector<Ref<Node>> Slider_Colorblind, Galka_Colorblind;  // strength and check mark of each filter

protected:
    void wake() override { CB = this; }
};
