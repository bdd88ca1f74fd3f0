#include "passives/skill_info.h"

void Skill_Info::SelectEvolutionInfo() {}
void Skill_Info::SelectEnemyPreviewInfo() {}
void Skill_Info::SelectEnemyPreviewInfoLab() {}
void Skill_Info::SelectCollectionPreviewInfo() {}

MEMBERS(Skill_Info, skill_number)
OPERATIONS(Skill_Info, SelectEvolutionInfo, SelectEnemyPreviewInfo, SelectEnemyPreviewInfoLab,
           SelectCollectionPreviewInfo)
