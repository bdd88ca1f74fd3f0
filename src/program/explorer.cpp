/*
 * Steers the hero to a goal with a finger on the game's stick. plan() has SafeWays search ahead
 * from where he stands, and push_stick() aims each frame at where the way has him by then. It must
 * be called once a frame, because every push moves the plan's clock on by one.
 */
#include "program/explorer.h"

#include <stdexcept>

#include "engine/touch.h"
#include "engine/view.h"
#include "labyrinth/character_movement.h"
#include "program/safe_ways.h"

static Vec2 hero_place() { return CharacterMovement::CharMov->node()->position.flat(); }

static float distance(Vec2 from, Vec2 to) { return std::hypot(to.x - from.x, to.y - from.y); }

Explorer::Explorer(Node& goal, float frame_length) : goal_(&goal), frame_length_(frame_length) { plan(); }

// Where he can't get away from a trap, he takes the blow and looks again.
void Explorer::plan() {
    constexpr float longest = 200;  // seconds
    const Vec2 goal = goal_->position.flat();
    SafeWays ways(frame_length_);
    while (!ways.lead_to(goal) && !ways.end()) {
        if (ways.seconds() > longest) throw std::runtime_error("there is no safe way");
        ways.look_further();
    }
    // A way of a single point makes push_stick() plan again at the next frame.
    way_ = ways.end() ? std::vector{hero_place()} : ways.way_to(goal);
    time_ = 0;
}

bool Explorer::can_walk() { return CharacterMovement::CharMov->movementSpeed > 0; }

bool Explorer::arrived() const {
    return !goal_ || !can_walk() || distance(hero_place(), goal_->position.flat()) < 0.2f;
}

// Goes evenly from point to point: 0.125 s are 2.5 steps, halfway from way_[2] to way_[3]. Past
// the end he stays at the last.
Vec2 Explorer::planned(float time) const {
    const float steps = time / SafeWays::step;
    const std::size_t last = way_.size() - 1, step = std::min(std::size_t(steps), last);
    const Vec2 from = way_[step], to = way_[std::min(step + 1, last)];
    return from + (to - from) * (steps - std::floor(steps));
}

void Explorer::push_stick() {
    constexpr float astray = 0.25f;
    const CharacterMovement& hero = *CharacterMovement::CharMov;
    if (!hero.on()) return;  // spikes hold him
    if (way_.size() == 1 || distance(hero_place(), planned(time_)) > astray) plan();
    time_ += frame_length_;
    // Length 1 is what he walks in a frame at full speed, so a lag is made up too.
    const Vec2 push = (planned(time_) - hero_place()) * (1 / (hero.movementSpeed * frame_length_));
    const View stick = view_of(*hero.joystick->node());
    if (!std::exchange(holds_, true)) fingers.press(0, stick.middle);
    fingers.move(0, stick.out(push * hero.joystick->reach()));
}

void Explorer::let_go() {
    if (std::exchange(holds_, false)) fingers.release(0);
}
