// What a slot of the battle generator has besides its hero's own stats.
#pragma once

#include "generator/control_heroes.h"
#include "heroes/unit.h"

struct ExtraStat {
    int Unit::*value;
    const char* stored;  // ends its key in the settings
    Ref<Node> Control_Heroes::*slider, Control_Heroes::*total;
};
inline constexpr ExtraStat extra_stats[] = {
    {&Unit::pas_evasion, "_pas_evasion", &Control_Heroes::Slider_Evasion, &Control_Heroes::Total_Stat_Evasion},
    {&Unit::pas_crit_chance, "_pas_crit_chance", &Control_Heroes::Slider_CritChange,
     &Control_Heroes::Total_Stat_CritChange},
    {&Unit::pas_crit_damage, "_pas_crit_damage", &Control_Heroes::Slider_CritDamage,
     &Control_Heroes::Total_Stat_CritDamage},
    {&Unit::pas_ignorDefense, "_pas_ignorDefense", &Control_Heroes::Slider_IgnoreDefense,
     &Control_Heroes::Total_Stat_IgnoreDefense},
    {&Unit::pas_damageReduction, "_pas_damageReduction", &Control_Heroes::Slider_DamageReduction,
     &Control_Heroes::Total_Stat_DamageReduction},
};

std::string slot_key(std::size_t slot);  // begins the keys of all that is stored of it
