/*
 * Writes leaders and fighters as the dashed text fields of a battle report. An empty place is sent
 * as zeros and not left out, so the number in a field's name is the place on the field.
 */
#include "battle/results/report_fields.h"

#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "battle/results/battle_stats_slot.h"
#include "engine/numbers.h"

static std::string told(const Ref<Battle_Leader>& leader) {
    if (!leader || leader->Type == 0) return "0—0—0—0";
    return formatted("{0}—{1}—{2}—{3}", leader->Type, leader->Grade, leader->Stars, int(leader->GoldRamka->shown()));
}

// Who has died still stands in his place.
static std::string told(const Fighter& fighter) {
    if (!fighter) return "0—0—0—0—0—0—0";
    const BattleStatsSlot& deeds = *fighter->StatSlot;
    // The order of the values is the format itself, and the empty form above must keep the same
    // count of seven.
    return formatted("{0}—{1}—{2}—{3}—{4}—{5}—{6}", fighter->Type, fighter->Grade, fighter->Star, int(fighter->isGold),
                     deeds.damage, deeds.getdamage, deeds.heal);
}

void add_fighters(Form& form) {
    const LoadData_Battle& field = *LoadData_Battle::LB;
    const Battle_Control& battle = *Battle_Control::BC;
    form.add("Leader_stat_l", told(field.Leader_stat_l)).add("Leader_stat_r", told(field.Leader_stat_r));
    // Counting starts at 1 on each side: index 2 of the player's slots becomes LeftUnit_3.
    for (auto& [name, side] :
         {std::pair("LeftUnit_", &battle.All_Player_Slots), {"RightUnit_", &battle.All_Enemy_Slots}})
        for (int place = 1; const Fighter& fighter : *side) form.add(name + std::to_string(place++), told(fighter));
}

SentHeroes heroes_on_field() {
    SentHeroes heroes;
    for (const Fighter& hero : Battle_Control::BC->All_Player_Slots)
        heroes.push_back(hero ? std::array{hero->Type, hero->Grade} : std::array{0, 0});
    return heroes;
}

void add_heroes(Form& form, const SentHeroes& heroes) {
    // Type 7 with grade 2 becomes 7—2—, with a dash at its end. For type 0 the grade is sent as 0,
    // whatever the list holds.
    for (int place = 1; auto& [type, grade] : heroes)
        form.add("LeftUnit_" + std::to_string(place++), formatted("{0}—{1}—", type, type ? grade : 0));
}
