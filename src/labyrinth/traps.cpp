/*
 * Moves the traps of the maze: spikes that rise and fall in turn, saws that swing about a middle,
 * and launchers whose arrows fly until they meet something. Each counts its own time by the game
 * clock. Spikes and arrows reach the hero through CharacterMovement::CharMov, whose TargetSpikes
 * tells which spikes hold him.
 */
#include "labyrinth/traps.h"

#include <numbers>

#include "engine/scene_files.h"
#include "labyrinth/character_movement.h"
#include "settings/music.h"

void Traps::step() {
    current_time_idle -= game_clock.delta;
    if (current_time_idle > 0) return;
    _activated ? fall() : rise();
}

void Traps::fall() {
    _activated = false;
    current_time_idle = time_idle_off;
    _anim->play("an_Lab_Spikes_off");
    poligon->switch_off();
    poligon->solid = false;
    CharacterMovement& hero = *CharacterMovement::CharMov;
    // Only the spikes that hold the hero let him go; others that fall meanwhile leave him caught.
    if (hero.TargetSpikes != this) return;
    hero.TargetSpikes = nullptr;
    hero.switch_on();
}

void Traps::rise() {
    constexpr float until_felt = 0.02f;
    _activated = true;
    current_time_idle = time_idle_on;
    _anim->play("an_Lab_Spikes_on");
    poligon->switch_on();
    // The shape is switched on first and Check() follows a moment later, when it can be known
    // whether these spikes have caught the hero.
    call_later<&Traps::Check>(until_felt);
    if (Sound_Trap) Music::play_sound(Sound_Trap);
}

// Solid spikes bar the way, but those that hold the hero must not push him out.
void Traps::Check() { poligon->solid = CharacterMovement::CharMov->TargetSpikes != this; }

void Saw::first_step() {
    Blade->parent()->scale = {1, 0.5f};  // it lies on the ground
    node()->sound->loop = true;
    // A faster saw also sounds higher.
    node()->sound->pitch = speed;
    Music::play_sound(node());
}

Vec2 Saw::place_in(double seconds) const {
    constexpr double there_and_back = 3.2;
    return middle + way * float(std::sin((time_ + seconds * speed) * 2 * std::numbers::pi / there_and_back));
}

void Saw::step() {
    constexpr double turns = 500;  // degrees a second
    time_ += game_clock.delta * speed;
    node()->position = place_in(0);
    // The remainder keeps the angle within one turn, however long the run lasts.
    Blade->rotation.z = float(std::fmod(-turns * time_, 360));
}

void Arrow::fly(Vec2 from, float angle) {
    const float turn = angle * std::numbers::pi_v<float> / 180;
    way_ = {std::cos(turn), std::sin(turn)};
    Shaft->rotation.z = angle;
    node()->hide();  // it doesn't fly from where it was
    // Begins half a unit ahead of the launcher, in the direction of flight.
    node()->position = from + way_ * ahead;
    node()->show();
}

void Arrow::step() { node()->position = node()->position + way_ * (speed * game_clock.delta); }

void Arrow::met(Node& other) {
    const bool hits = other.tag == "Player";
    // Anything else is flown through. An arrow that has met something is only hidden, as fly()
    // uses it again.
    if (!hits && other.tag != "wall" && other.tag != "Spikes") return;
    node()->hide();
    if (!hits) return;
    CharacterMovement& hero = *CharacterMovement::CharMov;
    Music::play_sound(hero.ArrowGetDamage);
    hero.GetDamage();
}

// All twelve arrows are made once, hidden, beside the launcher and not under it.
void Trap_arrow::first_step() {
    time_attack = default_time_attack;
    for (Trap_ammo& volley : All_Trap_Ammo)
        for (auto& arrow : volley) {
            Node* made = add_piece("Maze_arrow", node()->parent());
            made->hide();
            arrow = made->get<Arrow>();
        }
}

const std::array<float, 4>& Trap_arrow::angles(bool along) {
    // Slanted angles follow the maze's passages, which climb by half their width; straight ones go
    // along the axes of the screen.
    static constexpr std::array<float, 4> slanted{26.5f, 206.5f, 153.5f, -26.7f}, straight{0, 180, 90, -90};
    return along ? slanted : straight;
}

void Trap_arrow::step() {
    time_attack -= game_clock.delta;
    if (time_attack >= 0) return;
    const auto& turns = angles(change_direction);
    // Three volleys take turns, so an arrow is called back on the third shot after its own. At 3
    // seconds between shots it has 9 seconds to fly.
    for (std::size_t i = 0; i < turns.size(); ++i) All_Trap_Ammo[count][i]->fly(node()->position.flat(), turns[i]);
    count = (count + 1) % All_Trap_Ammo.size();
    time_attack = default_time_attack;
    change_direction = !change_direction;
    Music::play_sound(node());
}
