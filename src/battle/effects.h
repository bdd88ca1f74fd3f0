// What lies on a fighter for a while: buffs, debuffs, lost turns, damage over time, and marks. Positive and negative
// effects have number spaces of their own.
#pragma once

#include <vector>

#include "engine/object.h"
#include "skills/passive.h"

class Unit_Battle;
using Fighter = Ref<Unit_Battle>;

// The icons beside a fighter's health bar, each with the number of effects that it stands for.
enum class EffectIcon { Buff, Debuff, Damage, Skip };

struct Effect {
    int type = 0;
    int count = 1;  // of stacks; a few types keep another number here
    int time = 0;   // steps until it runs out; for some types 0 is for ever
    FiveValues value = {};
    Fighter source = {};               // who laid a negative one; none for a leader's
    std::array<bool, 4> counted = {};  // by icon: it is counted there until it goes
};

// What walks over a fighter's effects look at: those further down wait until others are gone.
constexpr int walked_effects = 12;

// In the order in which they were laid. Several entries of a type can stand side by side; the first one is meant.
class Effects {
public:
    Effect* find(int type);
    const Effect* find(int type) const { return const_cast<Effects*>(this)->find(type); }
    bool has(int type) const { return find(type) != nullptr; }
    bool has_any(std::initializer_list<int> types) const;
    int index_of(int type) const;  // -1 for none

    Effect& add(Effect effect) { return list_.emplace_back(std::move(effect)); }
    void remove(int type);  // the first of that type, if there is one
    void remove_at(int index) { list_.erase(list_.begin() + index); }
    void clear() { list_.clear(); }

    int size() const { return static_cast<int>(list_.size()); }
    bool empty() const { return list_.empty(); }
    int walked() const { return std::min(size(), walked_effects); }
    Effect& operator[](int index) { return list_[index]; }
    const Effect& operator[](int index) const { return list_[index]; }
    auto begin() { return list_.begin(); }
    auto end() { return list_.end(); }
    auto begin() const { return list_.begin(); }
    auto end() const { return list_.end(); }

private:
    std::vector<Effect> list_;
};
