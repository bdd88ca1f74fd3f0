// Skills that strengthen the own army at a turn.
#include "skills/beginnings/beginnings.h"

namespace {

// Lays timed blessings on a fighter's own side when his turn comes, through a table keyed by skill
// type. Each skill picks its allies, gives them the blessing with bless and then shows a picture
// or waits. Some roll a chance through acts_now, while others just check that the turn isn't lost.
// What an ally already carries can decide whether he is chosen or blessed, and a leader's
// blessings can keep these out.
constexpr int shield = 29, leaders_shield = 525;

// To some allies who have no such skill themselves.
Task<> hand_out_shields(Moment& turn, Passive p) {
    if (Battle_Control::BC->_skip_turn) co_return;
    const Fighter unit = turn.unit;
    std::vector<Fighter> open = comrades(*unit);
    std::erase_if(open, [](const Fighter& ally) { return ally->has(shield); });
    // Enemies reach two with exactly 2 and one with any other value.
    const int most = unit->is_player ? std::clamp(whole(p.value[1]), 1, 3) : p.value[1] == 2 ? 2 : 1;
    // For a player the number is held between 1 and 3, so a value of 0 still gives one shield and
    // 5 gives three.
    const std::vector<Fighter> chosen = random_units(open, most);
    for (const Fighter& ally : chosen) {
        const Effects& blessings = ally->Unit_passive.Positive;
        const bool has_leaders_shield = unit->is_player && blessings.has(leaders_shield);
        // A leader's shield keeps a new one away from a player's ally, but one who already carries
        // this shield is blessed again. For enemies has_leaders_shield is false, so they are
        // blessed in both cases.
        if (blessings.has(shield) || !has_leaders_shield)
            bless(*ally, {.type = shield, .time = whole(p.value[3]), .value = {p.value[4], p.value[5]}});
        // Played even for an ally who was refused the shield. The last argument is true just for
        // the last one chosen.
        co_await Passive_Control::PC->AnimEffect(p.type, ally, {}, ally == chosen.back());
    }
}

// One who isn't furious yet: maybe himself.
Task<> infuriate(Moment& turn, Passive p) {
    auto& battle = *Battle_Control::BC;
    std::vector<Fighter> calm = battle.allies(*turn.unit);
    std::erase_if(calm, [&](const Fighter& ally) { return ally->Unit_passive.Positive.has(p.type); });
    // The empty list has to be caught before one is drawn from it below. It is empty when
    // everybody on his side already carries this blessing.
    if (battle._skip_turn || calm.empty()) co_return;
    const Fighter chosen = random_unit(calm);
    bless(*chosen, {.type = p.type, .time = 2, .value = {random_amount(p.value[1], p.value[2])}});
    co_await Passive_Control::PC->AnimEffect(p.type, chosen);
}

Task<> feast(Moment& turn, Passive p) {
    auto& battle = *Battle_Control::BC;
    const Fighter unit = turn.unit;
    if (battle._skip_turn) co_return;
    // Rolls no chance: in a turn that isn't lost, he and his allies are healed and blessed.
    for (const Fighter& ally : battle.allies(*unit)) {
        PercentHeal(*unit, *ally, p.value[1]);
        bless(*ally, {.type = p.type, .time = 1, .value = {p.value[2]}}, again::stacks_in_its_time());
    }
    co_await Passive_Control::PC->AnimEffect(p.type, unit, {}, true, {}, over_side_of(*unit));
}

Task<> encourage(Moment& turn, Passive p) {
    if (!acts_now(p)) co_return;
    // The picture appears where bless reports true, but the pause below comes even if nobody got
    // one.
    for (const Fighter& ally : Battle_Control::BC->allies(*turn.unit))
        if (bless(*ally, {.type = p.type, .time = 1, .value = {p.value[2]}}, again::changes_nothing))
            show_effect(p.type, ally);
    co_await seconds(0.55f);
}

// A leader's hardening leaves no room for a second one.
Task<> close_ranks(Moment& turn, Passive p) {
    if (!acts_now(p)) co_return;
    const Fighter unit = turn.unit;
    const bool hardens = p.type != 129;
    for (const Fighter& ally : Battle_Control::BC->allies(*unit)) {
        const Effects& blessings = ally->Unit_passive.Positive;
        // 129 passes for everybody. The other three are refused to an ally with blessing 520,
        // unless he already carries the same type, which may then be given again.
        if (!hardens || !blessings.has(520) || blessings.has(p.type))
            bless(*ally, {.type = p.type, .time = whole(p.value[3]), .value = {p.value[2], p.value[4]}});
    }
    co_await Passive_Control::PC->AnimEffect(p.type, unit, {}, true, {}, over_side_of(*unit));
}

}  // namespace

const Reactions<Moment> army_boost_reactions = {
    {30, hand_out_shields}, {31, infuriate},    {34, feast},        {90, encourage},
    {122, close_ranks},     {123, close_ranks}, {124, close_ranks}, {129, close_ranks},
};
