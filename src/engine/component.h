// A component gives a node behaviour. The engine calls it; scene files fill its members and bind its operations.
#pragma once

#include <memory>
#include <string>

#include "engine/object.h"
#include "engine/task.h"

class Node;
struct Type;
struct Touch;

class Component : public Object {
public:
    Component() = default;
    Component(const Component& other) : Object(other), on_(other.on_) {}

    Node* node() const { return node_; }
    const Type& type() const { return *type_; }

    // Switched off, a component has woken and its tasks run, but start, step, late_step and focus wait.
    bool on() const { return on_; }
    void switch_on(bool on = true);
    void switch_off() { switch_on(false); }

    // Runs a task at once, up to its first wait. It ends with this component or when its node is no longer active;
    // on an inactive node nothing starts.
    RunningTask start(Task<> task);
    void stop_tasks();

    // Calls an operation once, after seconds of scaled time, whatever is hidden or switched off until then.
    //   call_later<&Control_Panel::ClearAnim>(0.2f);
    template <auto operation>
    void call_later(double seconds) {
        call_later(&operation_key<operation>, seconds,
                   [this] { (static_cast<OwnerOf<operation>*>(this)->*operation)(); });
    }
    template <auto operation>
    void cancel_calls() {
        cancel_calls(&operation_key<operation>);
    }

protected:
    // Life, in this order. Steps that a type doesn't override cost nothing.
    virtual void wake() {}        // once, when the node first becomes active
    virtual void enabled() {}     // each time it becomes active and switched on
    virtual void first_step() {}  // once, before the first step; every wake of the scene came before
    virtual void step();          // each frame while active and switched on
    virtual void late_step();     // after all steps of the frame
    virtual void disabled() {}
    virtual void destroyed() {}
    virtual void focus(bool) {}  // the program lost or gained the player's attention
    virtual void met(Node&) {}   // its shape began to touch this node's (contacts.h); told when switched off too

    // Fingers on this node or on what lies in it. Who answers true has taken it; otherwise the parents are asked.
    // Nobody asks a component that is switched off.
    virtual bool pressed(const Touch&) { return false; }
    virtual bool tapped(const Touch&) { return false; }      // pressed and released here, without a drag
    virtual bool drag_began(const Touch&) { return false; }  // false: the list that it lies in is moved
    virtual bool dropped(const Touch&) { return false; }     // something was let go over this node
    // Told to whoever took the press or the drag.
    virtual void released(const Touch&) {}
    virtual void left(const Touch&) {}  // the finger slid off
    virtual void dragged(const Touch&) {}
    virtual void drag_ended(const Touch&) {}

private:
    friend class Node;
    friend struct Steps;
    friend struct Fingers;
    friend class Contacts;
    friend class RunningTask;
    friend void change_focus(bool has_focus);

    template <auto operation>
    static inline const char operation_key = 0;
    template <class T, class F>
    static T owner_of(F T::*);
    template <auto operation>
    using OwnerOf = decltype(owner_of(operation));

    void call_later(const void* key, double seconds, std::function<void()> call);
    void cancel_calls(const void* key);
    void update_life();  // after its node or its switch changed
    void end_life();

    Node* node_ = nullptr;
    const Type* type_ = nullptr;
    bool on_ = true, woken_ = false, started_ = false, enabled_ = false;
    bool listed_ = false;  // among those that step
    std::vector<std::shared_ptr<RunningTask::Run>> runs_;
};
