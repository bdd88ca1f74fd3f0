#include "heroes/skin_progress.h"

#include "heroes/form_skins.h"
#include "menu/game_control.h"
#include "player/select_avatar.h"

void count_skin_wins(const std::vector<std::array<int, 2>>& heroes) {
    constexpr int first_grade = 6, needed = 5000;
    for (auto& [type, grade] : heroes) {
        const Ref<EvolutionInfoTree> tree =
            type && Game_Control::GC ? at(Game_Control::GC->AllUnits_Evol, type) : nullptr;
        if (!tree || grade < first_grade) continue;
        const FormSkins& skins = skins_by_form[(grade - first_grade) % 3];
        bool& owned = *tree.*skins.is_owned[0];
        if (++(*tree.*skins.progress) < needed || owned) continue;
        owned = true;
        add_skin_avatar(type, skins.form);
    }
}
