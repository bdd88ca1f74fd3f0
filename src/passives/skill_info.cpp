/*
 * Hides whichever of two frames is shown, together with the one background that they share.
 */
#include "passives/skill_info.h"

#include "state/game_control.h"

void Skill_Info::SelectEvolutionInfo() {}
void Skill_Info::SelectEnemyPreviewInfo() {}
void Skill_Info::SelectEnemyPreviewInfoLab() {}
void Skill_Info::SelectCollectionPreviewInfo() {}

MEMBERS(Skill_Info, skill_number)
OPERATIONS(Skill_Info, SelectEvolutionInfo, SelectEnemyPreviewInfo, SelectEnemyPreviewInfoLab,
           SelectCollectionPreviewInfo)

void Game_Control::UnSelectBackPanel() {
    // Ends at the first frame that is shown. If neither is, the background stays as it is.
    for (auto& frame : {Ramka_passive_info, Ramka_passive_info_leader}) {
        if (!frame->shown()) continue;
        frame->hide();
        Back_Black_skill_info->hide();
        return;
    }
}

OPERATIONS(Game_Control, UnSelectBackPanel)
