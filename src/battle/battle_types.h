// The kinds of battle, as the server counts them too.
#pragma once

enum BattleType : int {
    campaign_battle = 1,
    arena_battle,
    dungeon_battle,
    trial_battle,
    elite_battle,  // of the elite campaign, in waves
    labyrinth_battle,
    boss_battle,  // against the world boss
    generated_battle = 99
};
