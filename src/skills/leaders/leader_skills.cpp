/*
 * Lets the leader of one side act when a wave or a round begins. The two entry points at the end
 * take him from the battle's set-up and send him either to a function of his own or to give_gifts.
 * That one looks up his type and then his grade in a table, plays the cast, and blesses those who
 * stand in the row's places.
 */
#include "skills/leaders/leader_skills.h"

#include "battle/load_data_battle.h"
#include "settings/music.h"
#include "skills/blessings.h"
#include "skills/passive_control_leader.h"

bool Places::hold(const Unit_Battle& unit, const Battle_Leader& leader) const {
    // places(0, 2) is 5: shifted by slot 2 it gives 1, which fits, and by slot 1 it gives 2, whose
    // lowest bit is 0.
    return (fixed >> unit.slot_position & 1) || names_place_of(leader, named, unit);
}

std::vector<Fighter>& LeaderCall::own_side() const {
    return is_player ? Battle_Control::BC->All_Player : Battle_Control::BC->All_Enemy;
}
std::vector<Fighter>& LeaderCall::other_side() const {
    return is_player ? Battle_Control::BC->All_Enemy : Battle_Control::BC->All_Player;
}

// The call is taken by value, so the coroutine keeps its own copy through the waits.
Task<> cast(LeaderCall call) {
    call.leader->node()->play("leader_battle_cast");
    co_await seconds(0.05f);
    Music::play_sound(Passive_Control_Leader::PCL->LeaderSound);
    co_await seconds(0.2f);
}

namespace {

constexpr float after_cast = 0.5f;

// value_1 is a number of units for one choice and a chance for another. The chance is rolled for
// each unit on its own, so anything from nobody to all may remain.
std::vector<Fighter> choose(std::vector<Fighter> units, Chosen chosen, int value_1) {
    switch (chosen) {
        case Chosen::all:
            return units;
        case Chosen::one:
            return random_units(units, 1);
        case Chosen::as_many_as_value_1:
            return random_units(units, value_1);
        case Chosen::each_by_chance_of_value_1:
            std::erase_if(units, [&](const Fighter&) { return !chance(value_1); });
            return units;
    }
    return {};
}

// Works on a copy: erasing from own_side() itself would remove fighters from the battle.
std::vector<Fighter> standing_in(const Places& places, LeaderCall call) {
    std::vector<Fighter> units = call.own_side();
    std::erase_if(units, [&](const Fighter& unit) { return !places.hold(*unit, *call.leader); });
    return units;
}

void give(const LeaderSkill& skill, const LeaderGift& gift, LeaderCall call, int time) {
    Effect blessing{.type = gift.blessing, .time = time};
    int number = 0;
    // Places in gift.values count from 1, and the blessing's values are filled from index 1 as
    // well. {3, 4} puts passive_value[2] into value[1] and passive_value[3] into value[2].
    for (int value : gift.values) blessing.value[++number] = call.leader->passive_value[value - 1];
    // The choice is made before the left-out types are passed over, so a chosen one may get
    // nothing and nobody takes his place.
    for (const Fighter& unit : choose(standing_in(gift.places, call), gift.chosen, call.leader->passive_value[0]))
        if (skill.for_every_type || !leaves_out(*call.leader, *unit)) bless(*unit, blessing, again::stands_beside);
}

// The leader is seen to act when somebody stands where he gives, even if that one is left out.
Task<> give_gifts(const std::unordered_map<int, LeaderSkill>& skills, LeaderCall call, int time) {
    const auto skill = skills.find(call.leader->Type);
    if (skill == skills.end()) co_return;
    const auto& gifts = skill->second.gifts;
    const int grade = call.leader->Grade;
    // The first row that fits wins, so a row for one grade must stand before a wider one that
    // covers it too.
    const auto gift = std::ranges::find_if(
        gifts, [&](const LeaderGift& row) { return grade >= row.least_grade && grade <= row.most_grade; });
    if (gift == gifts.end() || standing_in(gift->places, call).empty()) co_return;
    co_await cast(call);
    give(skill->second, *gift, call, time);
    co_await seconds(after_cast);
}

// The set-up and the leader of this side must exist, since both callers read his type at once.
LeaderCall call_to(LeaderPosition side) {
    const auto& set_up = *LoadData_Battle::LB;
    const bool is_player = side == LeaderPosition::left;
    return {is_player ? set_up.Leader_Left : set_up.Leader_Right, is_player};
}

}  // namespace

Task<> Passive_Control_Leader::Passive_Start_Battle(LeaderPosition side) {
    const LeaderCall call = call_to(side);
    // Type 52 has no row in wave_gifts. give_gifts waits after its own cast, so the wait is added
    // here for this branch.
    if (call.leader->Type == 52) {
        co_await lower_special_stats(call);
        co_await seconds(after_cast);
    } else {
        co_await give_gifts(wave_gifts, call, 0);
    }
}

Task<> Passive_Control_Leader::Passive_New_Round(LeaderPosition side) {
    const LeaderCall call = call_to(side);
    if (call.leader->Type == 21) {
        co_await wound_enemies(call);
        co_await seconds(after_cast);
    } else {
        // Gifts of a round get a time of 1, those of a wave 0.
        co_await give_gifts(round_gifts, call, 1);
    }
}
