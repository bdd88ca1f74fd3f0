// Strikes of those whose curses lie on who has acted.
#include "skills/linked_strikes/linked_strikes.h"
#include "skills/skill_names.h"

namespace {

// Serves both curses that use link 45; the type passed in just picks the effect that is shown.
Task<> take_revenge(Reckoning& reckoning, int curse) {
    const Fighter acting = reckoning.acting;
    Passive_Control::PC->ShakeCamTime();
    show_effect(curse, acting);
    // vow_revenge lays 10046 beside costly_mistake, but it is looked up for either curse, so an
    // answer to eye_for_an_eye counts it on too.
    if (Effect* lost_turn = reckoning.links().Negative.find(10046)) count_on(EffectIcon::Skip, *acting, *lost_turn);
    co_await PassiveStrike(true, acting, reckoning.links().Passive_Unit_45);
    co_await seconds(0.45f);
}

Task<> strike_from_afar(Reckoning& reckoning) {
    // A copy, so the same striker is used after the animation, whatever becomes of the link
    // meanwhile.
    const Fighter striker = reckoning.links().Passive_Unit_69;
    show_effect(the_hunt, reckoning.acting);
    co_await Passive_Control::PC->AnimEffect(the_hunt, {}, striker);
    co_await PassiveStrike(true, reckoning.acting, striker);
    co_await seconds(0.55f);
}

Task<> punish(Reckoning& reckoning, int curse) {
    const Fighter guard = reckoning.links().Passive_Unit_157;
    show_effect(curse, reckoning.acting);
    // Has to be set before the strike to count for it, and isn't taken back here.
    if (curse == dark_reprisal) guard->ignore_damage_reduction = true;
    co_await PassiveStrike(false, reckoning.acting, guard);
    co_await seconds(0.55f);
}

// True when he was struck.
Task<bool> answer_curse(Reckoning& reckoning, Effect& curse) {
    Unit_Battle_Passive& links = reckoning.links();
    // Copied, because the curse itself may be gone after a strike or after drop_curse. Nothing
    // reads the curse after the drop: 630 is a different type.
    const int type = curse.type;
    // When the striker is dead or the acting one can't be hit, this curse stays, and the walk goes
    // on to the next.
    if ((type == eye_for_an_eye || type == costly_mistake) && reckoning.can_be_struck_by(links.Passive_Unit_45)) {
        co_await take_revenge(reckoning, type);
        co_return true;
    }
    if (type == the_hunt && reckoning.can_be_struck_by(links.Passive_Unit_69)) {
        co_await strike_from_afar(reckoning);
        co_return true;
    }
    // While avoid is set the curse is neither answered nor dropped, and so waits for a later turn.
    if ((type == gatekeepers_toll || type == dark_reprisal) && !Battle_Control::BC->avoid) {
        if (reckoning.can_be_struck_by(links.Passive_Unit_157)) {
            co_await punish(reckoning, type);
            co_return true;
        }
        // The guard can't strike, or can't reach him now: unlike the curses above, this one is
        // removed, and the link with it.
        drop_curse(*reckoning.acting, type);
        links.Passive_Unit_157 = {};
    }
    if (type == 630) {  // the thorns of whoever he struck put him to sleep
        count_on(EffectIcon::Skip, *reckoning.acting, curse);
        co_await Passive_Control::PC->AnimEffect(63, reckoning.acting);
    }
    co_return false;
}

}  // namespace

// A blow uses up the mark that it answers, and the next one stands in its place.
Task<> cursers_strike(Reckoning& reckoning) {
    constexpr int most_blows = 12;
    Effects& curses = reckoning.links().Negative;
    int blows = 0, place = 0;
    // The place moves on just when no blow fell. With eye_for_an_eye, 630 and the_hunt, the first
    // blow leaves 630 at place 0; that one is passed over, and the_hunt is answered at place 1.
    // The limit of twelve ends the walk even if a mark isn't used up, and his death ends it at
    // once.
    while (place < curses.walked() && blows < most_blows && reckoning.acting->alive()) {
        const bool struck = co_await answer_curse(reckoning, curses[place]);
        ++(struck ? blows : place);
    }
}
