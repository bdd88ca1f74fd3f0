#include "heroes/evolution_links.h"

MEMBERS(EvolutionLinks, Grade, Star, NumberSlot, evol_line_green, evol_line_gray, evol_unit_blackwhite,
        evol_unit_ramka_black)
OPERATIONS(EvolutionLinks, OpenFusionPanel)

// Shows what the selected hero needs to become this form, and the form's passives.
void EvolutionLinks::OpenFusionPanel() { SelectedSlotEvolution = this; }
