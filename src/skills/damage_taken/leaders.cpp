// Leaders who protect the places that they name.
#include <span>

#include "skills/damage_taken/wound.h"
#include "skills/leaders/leader_of.h"

namespace {

using Amounts = std::span<const int>;  // the leader's values behind the places

// Once in a battle, when little health is left.
void sharpen_the_hurt(Wound& wound, Amounts amounts) {
    Unit_Battle& unit = *wound.target;
    if (unit.trigger_529 || unit.Cur_HP * 100 > unit.Basic_HP * amounts[0]) return;
    unit.trigger_529 = true;
    if (!bless(unit, {.type = 529, .time = amounts[3], .value = {amounts[1], amounts[2]}})) return;
    wound.silent();
    wound.play(529);
}

// Slows the attacker, and strengthens whom he hit.
void turn_the_tide(Wound& wound, Amounts amounts, bool shown_on_attacker) {
    const auto& [target, attacker] = std::tie(wound.target, wound.attacker);
    if (wound.mag_damage || Battle_Control::BC->get_damage_from_passive || Battle_Control::NowUnitTurn == target)
        return;
    curse(*attacker, {.type = 531, .time = 2, .value = {amounts[2]}, .source = target});
    bless(*target, {.type = 530, .time = 1, .value = {amounts[0], amounts[1]}}, again::changes_nothing);
    shown_on_attacker ? show_effect(530, attacker, target) : show_effect(530, target, attacker);
}

}  // namespace

void leader_answers(Wound& wound) {
    const Ref<Battle_Leader> leader = leader_of(*wound.target);
    if (!leader || (leader->Type != 61 && leader->Type != 22)) return;
    const bool is_high = leader->Grade >= 9;
    const int places = is_high ? 3 : 2;
    if (!names_place_of(*leader, places, *wound.target) || leaves_out(*leader, *wound.target)) return;
    const Amounts amounts = Amounts(leader->passive_value).subspan(places);
    leader->Type == 61 ? sharpen_the_hurt(wound, amounts) : turn_the_tide(wound, amounts, !is_high);
}
