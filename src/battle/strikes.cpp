/*
 * Scales the clip "strike" into one clip for each filled slot on the other side, and brings a
 * fighter's place back into his army's row order. The clips are stored under the name that
 * strike_clip makes from side and slots, so whoever plays one must ask for the same name.
 */
#include "battle/strikes.h"

#include "battle/battle_control.h"
#include "engine/clips.h"

void find_ways_to_strike(const Unit_Battle& unit) {
    const auto strike = clips().find("strike");
    if (strike == clips().end()) return;
    const Node& own_place = *unit.node()->parent();
    for (const Fighter& other : Battle_Control::BC->enemy_slots(unit)) {
        if (!other) continue;
        const Node& place = *other->node()->parent();
        // He stops before the other's card. A large fighter's steps are large.
        const float gap = (own_place.size().x * own_place.scale.x + place.size().x * place.scale.x) / 2;
        // With places 600 apart and a gap of 150, a player's fighter goes 450 and an enemy -450.
        // At an own scale of 1.5 that becomes 300, as his scale enlarges each step again.
        const Vec2 way{(place.position.x - own_place.position.x - (unit.is_player ? gap : -gap)) / own_place.scale.x,
                       (place.position.y - own_place.position.y) / own_place.scale.y};
        Clip& clip = clips()[strike_clip(unit, *other)] = strike->second;
        for (float& x : clip.x) x *= way.x;
        for (float& y : clip.y) y *= way.y;
    }
}

void return_to_row(const Unit_Battle& unit) {
    const Battle_Control& battle = *Battle_Control::BC;
    const Ref<Node>& army = unit.is_player ? battle.Left_Army : battle.Right_Army;
    unit.node()->parent()->set_parent(army, true);
    std::vector<Node*> slots = army->children();  // in the order in which they have entered and struck
    std::ranges::sort(slots, {}, &Node::name);
    put_first(slots);
}

std::string strike_clip(const Unit_Battle& unit, const Unit_Battle& target) {
    return (unit.is_player ? "Player_Attack_" : "Enemy_Attack_") + std::to_string(unit.slot_position) + "_" +
           std::to_string(target.slot_position);
}
