// How much stronger each kind of battle makes its enemies, and how much weaker the player's guild.
#pragma once

class Unit_Battle;

void strengthen_in_campaign(Unit_Battle& enemy);
void strengthen_in_elite_campaign(Unit_Battle& enemy);
void give_campaign_artefacts(Unit_Battle& enemy);
void strengthen_in_dungeon(Unit_Battle& enemy);
void strengthen_in_trial(Unit_Battle& enemy);
void strengthen_in_labyrinth(Unit_Battle& enemy);
bool labyrinth_is_known();  // the location of the run, whose blessings count

void weaken_by_guild(Unit_Battle& enemy);
