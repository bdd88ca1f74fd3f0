// What a fighter gave to others, or laid on them, goes with him.
#include "skills/death/death.h"
#include "skills/stats.h"

static std::vector<Fighter>& side_of(const Death& death) { return Battle_Control::BC->allies(*death.dead); }

void withdraw_shared_defense(Unit_Battle& holder, const Decimal& percent) {
    auto& side = Battle_Control::BC->allies(holder);
    auto& left = holder.shared_defense;
    if (!left) {  // nobody has left the side since it was given
        left = 0;
        for (const Passive& skill : holder.Pas)
            if (skill.type == 11) *left += skill.value[1] * (side.size() - 1);
    }
    const Decimal ended = std::min(percent, *left);
    *left -= ended;
    for (const Fighter& unit : side) add_bonus(*unit, defense_stat, -ended);
}

// One of those who gave it is gone.
static void leave_blessing(Death& death, const Passive& p) {
    for (const Fighter& unit : side_of(death))
        if (Effect* blessing = unit->Unit_passive.Positive.find(p.type); blessing && --blessing->count < 1)
            drop_blessing(*unit, p.type);
}

static void withdraw_guard(Death& death, const Passive& p) {
    leave_blessing(death, p);
    withdraw_shared_defense(*death.dead, p.value[1] * (side_of(death).size() - 1));
}

static void withdraw_blessing(Death& death, const Passive& p) {
    for (const Fighter& unit : side_of(death)) {
        Effect* blessing = unit->Unit_passive.Positive.find(p.type);
        if (!blessing) continue;
        blessing->value = p.value;  // his amounts end, whoever laid the first one
        lift_blessing(*unit, p.type);
    }
}

static void release_from_gaze(Death& death, const Passive& p) {
    for (const Fighter& enemy : Battle_Control::BC->enemies(*death.dead)) lift_curse(*enemy, p.type);
}

const Reactions<Death> withdrawing_reactions = {
    {11, withdraw_guard},    {37, withdraw_blessing}, {85, withdraw_blessing}, {86, withdraw_blessing},
    {87, withdraw_blessing}, {95, release_from_gaze}, {97, leave_blessing},
};
