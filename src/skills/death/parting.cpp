// What a fighter leaves behind: curses on his killer, gifts to his side, or a last strike.
#include "skills/death/death.h"
#include "skills/hits_and_kills.h"

// Should he come back to life, he strikes the killer.
static void curse_killer(Death& death, const Passive& p) {
    if (!death.mag_damage) vow_revenge(death.dead, death.killer, p);
}

// Once in a battle, however often he comes back.
static Task<> rouse_survivors(Death& death, Passive p) {
    const Fighter dead = death.dead;
    if (dead->trigger_pirate || dead->Cur_HP / dead->Max_HP > p.value[1] / 100) co_return;
    auto& battle = *Battle_Control::BC;
    for (const Fighter unit : std::vector(battle.allies(*dead)))
        if (battle.fights(*unit) && rouse(*unit, p))
            co_await Passive_Control::PC->AnimEffect(p.type, dead, {}, true, {}, over_side_of(*dead));
    dead->trigger_pirate = true;
}

// His last strike falls when the turn has ended. Whom it hits, the mark tells.
template <bool SkillMemory::*mark>
static void vow_last_strike(Death& death, const Passive& p) {
    const bool killed_by_curse = std::exchange(Battle_Control::BC->durable_damage, false);
    if (p.type == 198 && killed_by_curse) return;  // it would hit a killer
    Unit_Battle& dead = *death.dead;
    Unit_Battle::Unit_passive_199.of(dead) = death.dead;
    dead.Unit_passive.Passive_Unit_198 = death.killer;
    dead.*mark = true;
}

const Reactions<Death> parting_reactions = {
    {45, curse_killer},
    {46, curse_killer},
    {125, rouse_survivors},
    {126, rouse_survivors},
    {197, vow_last_strike<&SkillMemory::trigger_197>},
    {198, vow_last_strike<&SkillMemory::trigger_198>},
    {199, vow_last_strike<&SkillMemory::trigger_199>},
};
