#include "heroes/skin_progress.h"

#include "heroes/evolution/form_skins.h"
#include "menu/game_control.h"
#include "player/select_avatar.h"

void count_skin_wins(const std::vector<std::array<int, 2>>& heroes) {
    for (auto& [type, grade] : heroes) {
        const Ref<EvolutionInfoTree> tree =
            type && Game_Control::GC ? at(Game_Control::GC->AllUnits_Evol, type) : nullptr;
        const FormSkins* skins = form_skins(grade);
        if (!tree || !skins) continue;
        bool& owned = *tree.*skins->is_owned[0];
        if (++(*tree.*skins->progress) < free_skin_progress || owned) continue;
        owned = true;
        add_skin_avatar(type, skins->form);
    }
}
