/*
 * Counts victories towards the free skin of a hero's form and records newly owned skins. Reaching
 * the goal leads from count_skin_wins into own_skin, which stores the ownership before the avatar
 * is added and the type's heroes are reckoned again.
 */
#include "heroes/skin_progress.h"

#include "heroes/evolution/form_skins.h"
#include "heroes/mastery_control.h"
#include "heroes/roster.h"
#include "menu/game_control.h"
#include "player/select_avatar.h"

void count_skin_wins(const std::vector<std::array<int, 2>>& heroes) {
    for (auto& [type, grade] : heroes) {
        const Ref<EvolutionInfoTree> tree =
            type && Game_Control::GC ? at(Game_Control::GC->AllUnits_Evol, type) : nullptr;
        const FormSkins* skins = form_skins(grade);
        if (!tree || !skins) continue;
        const bool earned = ++(*tree.*skins->progress) >= free_skin_progress;
        // The count goes on past the goal, so the ownership flag is what keeps the skin from being
        // given again.
        if (earned && !(*tree.*skins->is_owned[0])) own_skin(type, *skins, 0);
    }
}

void own_skin(int type, const FormSkins& skins, int skin) {
    *at(Game_Control::GC->AllUnits_Evol, type).*skins.is_owned[skin] = true;
    // Owned skins count from 0 and looks from 1 here: skin 0 is the avatar of look 1.
    add_skin_avatar(type, skins.form, skin + 1);
    renew_stats(at(Mastery_Control::MC->All_Mastery_Units, type - 1)->Units);
}
