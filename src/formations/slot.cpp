/*
 * Shows a hero in his slot and animates his arrival. hold sets him at rest, and fly_in_from then
 * moves his card away and blocks touches; it has to come after hold, which resets both flags and
 * the position. step runs rise until the timer ends, then settle, which allows touches again.
 */
#include "engine/numbers.h"
#include "engine/touch.h"
#include "formations/formations.h"
#include "heroes/hero_look.h"

void Slot::hold(Ref<Unit> hero) {
    slotUnit = hero;
    root_slot->takes_touches = bool(hero);
    move_in_army = move_in_army2 = false;
    Unit_Prefab->position = rest_position;
    Unit_Prefab->show(bool(hero));
    if (hero) {
        dress(card_of(*this), hero->Type, hero->Grade, hero->isGold, hero->Skin);
        Text_Level->text = std::to_string(hero->Level);
        return;
    }
    Image_sprite->picture = Game_Control::GC->Sprite_Empty;
    Text_Level->text.clear();
    GoldRamka->hide();
    Stars_icon->hide();
}

// He can't be touched before he has arrived.
void Slot::fly_in_from(Ref<Node> place) {
    constexpr float rising_time = 0.3f;
    root_slot->takes_touches = false;
    Unit_Prefab->set_world_position(place->world_position());
    move_in_army = true;
    timerLerp = rising_time;
}

void Slot::step() {
    if (move_in_army) {
        rise();
    } else if (move_in_army2) {
        settle();
    }
}

void Slot::rise() {
    constexpr float share_a_second = 10;
    if (timerLerp <= 0) {
        move_in_army = false;
        move_in_army2 = true;
        return;
    }
    timerLerp -= game_clock.delta;
    const Vec2 place = Unit_Prefab->position.flat();
    // At 0.02 seconds a step covers a fifth of the way that is left. The cap at 1 keeps a slow
    // frame from overshooting.
    const float share = std::min(game_clock.delta * share_a_second, 1.f);
    Unit_Prefab->position = place + (rise_position.flat() - place) * share;
}

void Slot::settle() {
    constexpr float speed = 500;
    if (Unit_Prefab->position != rest_position) {
        Unit_Prefab->position =
            move_toward(Unit_Prefab->position.flat(), rest_position.flat(), game_clock.delta * speed);
        return;
    }
    // Reached one step after the card has arrived, so the effects play once, at rest.
    move_in_army2 = false;
    root_slot->takes_touches = true;
    Blink_color_Select_Unit->play();
    Particle_effect->play();
}

void Slot::RemoveUnit() {
    if (!slotUnit || fingers.count() > 1) return;
    // The slot's flags decide the mode, so the removal fits this slot even if another formation is
    // open.
    if (const Formation* formation = formation_of(*this)) ((*slotUnit).*formation->remove)();
    Game_Control::GC->CheckConnectLeaderHeroFormation();
}
