// What only some nodes have: sliders, text fields, lists, layouts, sounds, cameras, animators.
#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <string>

#include "engine/action.h"
#include "engine/clock.h"
#include "engine/geometry.h"

// Made when first used, copied with its node.
template <class T>
class Part {
public:
    Part() = default;
    Part(const Part& other) : part_(other.part_ ? std::make_unique<T>(*other.part_) : nullptr) {}
    Part& operator=(const Part& other) {
        part_ = other.part_ ? std::make_unique<T>(*other.part_) : nullptr;
        return *this;
    }
    explicit operator bool() const { return part_ != nullptr; }
    T* operator->() {
        if (!part_) part_ = std::make_unique<T>();
        return part_.get();
    }
    const T* operator->() const { return const_cast<Part*>(this)->operator->(); }
    T& operator*() { return *operator->(); }

private:
    std::unique_ptr<T> part_;
};

// Kept within 0 and 1.
class Fraction {
public:
    Fraction(float value = 0) : value_(value > 0 ? std::min(value, 1.f) : 0) {}
    operator float() const { return value_; }

private:
    float value_;
};

// A write is clamped; the change handler runs inside the write, and only when the value really changed.
class Slider {
public:
    bool on = true;
    Action on_change;

    float value() const { return value_; }
    float minimum() const { return minimum_; }
    float maximum() const { return std::max(minimum_, maximum_); }  // one below the minimum counts as the minimum
    float fraction() const { return maximum_ > minimum_ ? (value_ - minimum_) / (maximum_ - minimum_) : 0; }

    void set(float value);
    void set_without_event(float value) { value_ = fitted(value); }
    void set_minimum(float minimum);
    void set_maximum(float maximum);
    void set_whole_numbers(bool whole);

private:
    float fitted(float value) const;
    float value_ = 0, minimum_ = 0, maximum_ = 1;
    bool whole_ = false;
};

// The text itself is the node's.
struct TextField {
    int most = 0;  // characters, in 16-bit units; 0 is any number
    bool secret = false, lines = false, numbers = false;
    std::string hint;
    Action on_change;

    std::string fitted(const std::string& text) const;  // what remains of it here
};

// The first child is moved inside the node. Vertical 1 is the top, horizontal 0 the left.
struct Scroll {
    bool vertical = true, horizontal = false;
    Vec2 position{0, 1};
    Vec2 speed;
    Action on_move;   // after the step that changed the position
    Vec2 told{0, 1};  // the position that on_move was last called for
    void stop() { speed = {}; }
};

struct Layout {
    enum Kind { row, column, grid } kind = column;
    int columns = 0;  // of a grid; 0 fills the width
    Vec2 cell;        // of a grid; of rows and columns 0 keeps each child's size
    Vec2 gap{8, 8};
    float left = 0, top = 0, right = 0, bottom = 0;  // padding
    Vec2 align{0.5f, 0};                             // of the children as a whole: 0 is left or top, 1 right or bottom
    bool fit = false;                                // the node takes its size from its children
};

// Fractions of the parent that the corners hang on, and their distance from there.
struct Stretch {
    Vec2 low{0, 0}, high{1, 1};
    Vec2 lower_left, upper_right;
};

// Of its parent, from which a node keeps its distance while that grows. Between two opposite ones it grows, too.
struct Edges {
    bool left = false, right = false, top = false, bottom = false;
};

struct Sound {
    std::string clip;  // "" is none
    bool on = true, loop = false, playing = false, paused = false;
    double position = 0;
    float pitch = 1;
    float reach = 0;  // how far off it can be heard, in points on the screen; 0: it is as loud everywhere
    float volume() const { return volume_; }
    void set_volume(float volume) { volume_ = std::max(volume, 0.f); }
    void play() { playing = !clip.empty(), paused = false, position = 0, ++plays; }
    void stop() { playing = paused = false, position = 0; }
    static inline long plays = 0;  // by which the speaker knows that it has to look for a new one

private:
    float volume_ = 1;
};

struct Camera {
    float half_height = 5;
};

// Its states are clips, which it plays at its own speed. Shown only; nothing waits for it.
struct Animator {
    bool on = true;  // otherwise its clip stands still
    bool unscaled = false;
    std::string controller, state;
    float speed = 1;
    void play(const std::string& name) { state = name, begins = true, ++plays; }
    bool begins = false;
    static inline long plays = 0;  // by which the clips know that a state begins
};

// Sparks that burst from the node, where its depth axis points, and fade, also while the game rests. Its width is how
// far they fly.
struct Particles {
    bool playing = false;
    double began = 0;
    Colour colour;
    void play() { playing = true, began = game_clock.real; }
    void stop() { playing = false; }  // and nothing of them stays in the air
};
