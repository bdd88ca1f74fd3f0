// The stats that players see: with worn artefacts, mastery and the guild's skills. A hero's power comes from them.
#pragma once

#include "heroes/hero_panel.h"
#include "heroes/unit.h"

struct ShownStats {
    int HP = 0, Damage = 0, Defense = 0, Speed = 0;
};

ShownStats shown_stats(const Unit& hero);
// The same for other stats of his, such as those after a level-up.
ShownStats with_artefacts(const Unit& wearer, const ShownStats& bare);

Decimal power_of(const ShownStats& stats);

// Where the hero panel shows each of them.
struct ShownStat {
    int ShownStats::*value;
    int HeroPanel::*last_shown;
    int HeroPanel::*before_level_up;
    Ref<Node> HeroPanel::*text;
    const char* name;  // in the keys of texts
};
extern const std::array<ShownStat, 4> shown_stat_rows;
void show_stats(const ShownStats& stats);
void end_stat_changes();  // of the pop-up that tells them
