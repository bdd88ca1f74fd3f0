// The windows in which artefacts are forged and taken apart.
#include "items/blacksmith.h"
#include "items/mass_dismantle.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"

ENGINE_AT_START({
    panel_preparations()["Panel_MassDismantle"] = [](Control_Panel&) {
        return MassDismantle::MD->ClearMassDismantle(), true;
    };
    panel_preparations()["Panel_Blacksmith"] = [](Control_Panel&) {
        Blacksmith::Blck->SelectRare(Blacksmith::SelectedRare);
        Game_Control::GC->PlayDialogueBlacksmith();
        return true;
    };
})
