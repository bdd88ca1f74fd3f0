/*
 * Leads components through waking, enabling, stepping and their end. update_life compares the
 * state of node and switch with what the component was last told, and enters it in the list when
 * it becomes enabled. Steps then walks that list, and its late pass also clears out what has no
 * more steps to wait for.
 */
#include "engine/component.h"

#include "engine/inner.h"
#include "engine/scene.h"

// All that are active and switched on, in the order in which they became so.
static auto& listed = *new std::vector<Ref<Component>>;

// Reached only when a type has no step of its own, or calls this one: from then on the whole type
// is skipped.
void Component::step() { type_->steps = false; }
void Component::late_step() { type_->steps_late = false; }

void Component::switch_on(bool on) {
    if (on_ == on) return;
    on_ = on;
    if (woken_) update_life();
}

void Component::update_life() {
    Ref<Component> self = this;
    bool active = node_->active();
    if (active && !woken_) {
        woken_ = true;
        guarded(type_->name, [&] { wake(); });
    }
    if (!self) return;
    // Asked again, since wake may have hidden the node or turned the switch.
    bool enable = node_->active() && on_;
    if (enable != enabled_) {
        enabled_ = enable;
        if (enable) Steps::list(*this);
        guarded(type_->name, [&] { enable ? enabled() : disabled(); });
    }
    if (self && !node_->active()) stop_tasks();
}

void Component::end_life() {
    stop_tasks();
    if (woken_) guarded(type_->name, [&] { destroyed(); });
}

void Steps::list(Component& component) {
    if (!std::exchange(component.listed_, true)) listed.push_back(&component);
}

// Calls what is enabled now; what is enabled meanwhile has its turn too, at the end. Drops the others.
template <class Call>
static void for_each_listed(Call call) {
    // By index, because a call can enable components and so lengthen the list.
    for (std::size_t i = 0; i < listed.size(); ++i)
        if (auto component = listed[i]) guarded(component->type().name, [&] { call(*component); });
}

void Steps::first() {
    for_each_listed([](Component& c) {
        if (c.enabled_ && !std::exchange(c.started_, true)) c.first_step();
    });
}

void Steps::each() {
    for_each_listed([](Component& c) {
        if (c.enabled_ && c.started_ && c.type_->steps) c.step();
    });
}

void Steps::late() {
    for_each_listed([](Component& c) {
        if (c.enabled_ && c.started_ && c.type_->steps_late) c.late_step();
    });
    std::erase_if(listed, [](Ref<Component>& c) {
        // One that hasn't started stays, even without steps, for its first_step is still to come.
        bool idle = !c || !c->enabled_ || (c->started_ && !c->type_->steps && !c->type_->steps_late);
        if (idle && c) c->listed_ = false;
        return idle;
    });
}

void change_focus(bool has_focus) {
    // Collected first, so that a focus call can change the tree without disturbing the walk.
    std::vector<Ref<Component>> all;
    for_each_node([&](Node& node) {
        for (auto& component : node.components()) all.push_back(component.get());
    });
    for (auto& component : all)
        if (component && component->enabled_) guarded(component->type().name, [&] { component->focus(has_focus); });
}
