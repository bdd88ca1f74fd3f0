// Extra stats in per cent, which special artefacts give to who wears them, and a battle to its enemies.
#pragma once

struct SpecialStats {
    float resist_negative = 0, resist_control = 0;
    float damage_warrior = 0, defense_warrior = 0, damage_priest = 0, defense_priest = 0, damage_defender = 0,
          defense_defender = 0, damage_slayer = 0, defense_slayer = 0, damage_mage = 0, defense_mage = 0,
          damage_animal = 0, defense_animal = 0;
    float damage_slot_1 = 0, damage_slot_2 = 0, damage_slot_3 = 0, damage_slot_4 = 0, damage_slot_5 = 0,
          damage_slot_6 = 0;
    float defense_slot_1 = 0, defense_slot_2 = 0, defense_slot_3 = 0, defense_slot_4 = 0, defense_slot_5 = 0,
          defense_slot_6 = 0;
    float double_damage = 0, triple_damage = 0;  // chances
    float resist_crit_change = 0, resist_crit_damage = 0;
    float absolut_accuracy = 0, absolut_evasion = 0;    // chances that no other stat changes
    float block_damage_phys = 0, block_damage_mag = 0;  // chance and size of a block
    float bonus_boss_damage = 0, bonus_heal = 0;

    SpecialStats& special_stats() { return *this; }
};

// Of an artefact of that type, 1 to 6, at that level. Comes on top of what he has.
void add_special_bonuses(SpecialStats& wearer, int type, int level);
