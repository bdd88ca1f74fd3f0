// Leaders who come for contracts, or out of symbols, and the screen on which they appear.
#pragma once

#include "engine/engine.h"

class Leader_Summon_Link;
struct LeaderRecord;

class Summon_Leader : public Component {
public:
    static inline Ref<Summon_Leader> SL;
    static inline int type_contract = 0;   // 1 normal, 2 gold
    static inline int type_synthesis = 0;  // 1 to 10: the symbols of 1 to 5 stars, each normal and gold

    // The window that joins the symbols tapped last.
    SCENE_NODES(icon_selectedSynth, Text_Have_SelectedSymbol, Text_AvailableSynth, Text_Synth_Info_root,
                Text_Synth_Info, Button_SynthesisUse_x1, Button_SynthesisUse_x10)

    // One leader or ten.
    void Summon(int Value);
    void Synthesis(int Value);

    // The cards, and the light behind each. Once none lies face down any more, the player can leave or have others.
    SCENE_MEMBERS(std::vector<Ref<Leader_Summon_Link>>, Array_leader)
    SCENE_MEMBERS(Nodes, Array_Effect_Leader_Summon)
    SCENE_MEMBERS(Colour, Color_starBluePurple)
    std::vector<Ref<Leader_Summon_Link>> Array_color_unit;  // face down
    SCENE_NODES(Button_Again_Summon_leader_x1, Button_Again_Summon_leader_x10, Button_Again_Synth_leader_x1,
                Button_Again_Synth_leader_x10, Button_Close_leader_summon_anim)

    Task<> CheckCanExit(Ref<Leader_Summon_Link> target);  // it has been turned over
    void ReturnToInventory();

protected:
    void wake() override { SL = this; }

private:
    Task<> summon(bool by_contract, int count);
    void deal(const std::vector<LeaderRecord>& leaders);
    Task<> CheckCanExitNoColor(double time);
    void finish();

    bool summon_by_contract = false;
};
