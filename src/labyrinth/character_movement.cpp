/*
 * Moves the hero by the stick on each step, lifts the fog around him, sounds his steps and turns
 * what he touches into a fight or a wound. Touching an enemy pauses the run and leads to
 * Enemy::AttackEnemy; saws and spikes go through GetDamage. Wounds and battles end in the same
 * check of the heroes' health sliders, and when all are at 0 the run is lost. The state of the run
 * itself, its pause, heroes and enemy count, lies in TileMapGrid::TMG, which has to exist before
 * he touches anything.
 */
#include "labyrinth/character_movement.h"

#include "engine/contacts.h"
#include "engine/ground.h"
#include "engine/random.h"
#include "engine/words.h"
#include "labyrinth/enemy.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/tile_map_grid.h"
#include "labyrinth/traps.h"
#include "menu/control_panel.h"
#include "settings/music.h"

void CharacterMovement::wake() {
    CharMov = this;
    // walk(false) overwrites movementSpeed with 0, so the scene's value is kept here for
    // walk(true) to restore.
    default_movementSpeed = movementSpeed;
}

void CharacterMovement::step() {
    const Vec2 way = joystick->way();
    node()->get<Shape>()->walk(way * (movementSpeed * game_clock.delta));
    UpdateFog();
    sound_steps(!(way == Vec2{}));
}

void CharacterMovement::UpdateFog() {
    const Cell here = node()->parent()->ground->cell_at(node()->position.flat());
    // Clears a square with him in the middle: a vision of 2 lifts 5 by 5 cells. Nothing here puts
    // fog back, so the way behind him stays clear.
    for (int x = -vision; x <= vision; ++x)
        for (int y = -vision; y <= vision; ++y) Fog->tiles->clear({here.x + x, here.y + y});
}

// Soon after he has set out, and then only when he has really come on.
void CharacterMovement::sound_steps(bool walks) {
    constexpr float first_look = 0.1f, next_look = 0.5f, first_way = 0.05f, next_way = 0.33f;
    const Vec2 place = node()->position.flat();
    // True only on the step in which he sets out. The first look then comes after 0.1 seconds and
    // measures from where he started.
    if (walks && !std::exchange(pointerHeld, walks)) {
        firstStepPending = true;
        lastStepPosition = place;
        timer_steps = first_look;
    }
    pointerHeld = walks;
    if (!walks || (timer_steps -= game_clock.delta) > 0) return;
    // The place is renewed at each look, even a silent one, so only the way since the last look
    // counts. Pushing against a wall makes no sound.
    const Vec2 come = place - std::exchange(lastStepPosition, place);
    timer_steps = next_look;
    if (std::hypot(come.x, come.y) <= (std::exchange(firstStepPending, false) ? first_way : next_way)) return;
    static constexpr std::array<const char*, 3> grounds{"grass", "snow", "fire"};
    // Weather 1 to 3 becomes entry 0 to 2; for any other value there is no ground and no sound.
    // Winter gives Step_snow_1 to Step_snow_3, as random_int leaves out its upper bound.
    const char* ground = at(grounds, Labyrinth::SelectedWeather - 1);
    if (!ground) return;
    Step_sound->sound->clip = std::string("Step_") + ground + "_" + std::to_string(random_int(1, 4));
    Music::play_sound(Step_sound);
}

// An enemy pauses the run at once, since its window may have to wait. Spikes hurt only while
// TargetSpikes is empty, so those that already hold him can't wound him twice.
void CharacterMovement::met(Node& other) {
    if (other.tag == "Enemy") {
        TileMapGrid::TMG->pause(true);
        start(meet_enemy(&other));
    } else if (other.tag == "Saw") {
        Music::play_sound(SawGetDamage);
        GetDamage();
    } else if (other.tag == "Spikes" && !TargetSpikes) {
        GetDamage();
        TargetSpikes = other.get<Traps>();
        switch_off();
    }
}

// Windows don't open while several fingers touch the screen.
Task<> CharacterMovement::meet_enemy(Ref<Node> enemy) {
    while (Control_Panel::ignores_presses()) co_await next_frame();
    // The run may have been lost during the wait, and then no fight may open over the window that
    // says so.
    if (!Panel_LoseLab->shown()) enemy->get_in_children<Enemy>()->AttackEnemy();
}

void CharacterMovement::GetDamage() {
    const TileMapGrid& run = *TileMapGrid::TMG;
    // damageTrap is a share of full health: level 5 without blessings or curses takes (5 + 4) *
    // 0.01 = 0.09 from each hero.
    for (auto& hero : run.units_preview) hero->set_health(hero->Slider_Hp->slider->value() - run.damageTrap);
    Hurt->play();
    CheckUnitsAfterBattle();
}

void CharacterMovement::walk(bool walks) {
    movementSpeed = walks ? default_movementSpeed : 0;
    joystick->switch_on(walks);
    if (!walks) Joystick_circle->play();
}

// Compares with exactly 0, so a slider has to stop there. An empty team would count as dead too:
// units_preview must be filled before this runs.
void CharacterMovement::CheckUnitsAfterBattle() {
    const auto is_dead = [](const Ref<Units_lab_hp>& hero) { return hero->Slider_Hp->slider->value() == 0; };
    if (std::ranges::all_of(TileMapGrid::TMG->units_preview, is_dead)) LoseLab(false);
}

void CharacterMovement::LoseLab(bool is_timer) {
    TileMapGrid& run = *TileMapGrid::TMG;
    run.timer_lab = false;
    // Time can run out while one of these windows is open, so they make way for the one that tells
    // of the loss.
    if (is_timer)
        for (auto& window : {run.Panel_Select_EnemyLab, run.Panel_ExitLab, run.Panel_reward}) window->hide();
    // Tells how many were beaten out of how many: 8 at the start and 3 left gives 5 of 8.
    end_run(localized(is_timer ? "Text_lose_lab_info_timer" : "Text_lose_lab_info",
                      run.enemy_count_start - run.enemy_count_left, run.enemy_count_start));
    Music::play_sound(Panel_LoseLab);
}

void CharacterMovement::end_run(const std::string& why) {
    TileMapGrid::TMG->pause(true);
    node()->get<Shape>()->switch_off();
    Text_lose_info->text = why;
    Panel_LoseLab->show();
}

void CharacterMovement::ShowInfoComplete() {
    TileMapGrid& run = *TileMapGrid::TMG;
    run.Anim_lab_complete->play();
    run._alreadyShowWinLab = true;
}
