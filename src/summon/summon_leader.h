// Contracts that summon leaders, and symbols that are joined into leaders.
#pragma once

#include "engine/engine.h"

class Summon_Leader : public Component {
public:
    static inline Ref<Summon_Leader> SL;
    static inline int type_contract = 0;   // 1 normal, 2 gold
    static inline int type_synthesis = 0;  // 1 to 10: the symbols of 1 to 5 stars, each normal and gold

    // The window that joins the symbols tapped last.
    SCENE_NODES(icon_selectedSynth, Text_Have_SelectedSymbol, Text_AvailableSynth, Text_Synth_Info_root,
                Text_Synth_Info, Button_SynthesisUse_x1, Button_SynthesisUse_x10)

protected:
    void wake() override { SL = this; }
};
