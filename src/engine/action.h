// What a tap or a change does: an operation of a component, or any function. Copied with its node.
#pragma once

#include <functional>

#include "engine/object.h"

class Component;

class Action {
public:
    using Call = std::function<void(Component*, Node&)>;

    Action() = default;
    template <std::invocable F>
    Action(F function) : function_(std::move(function)) {}
    // `subject` is the node that is tapped or changed. Without an owner the call finds one itself.
    Action(Ref<Component> owner, Ref<Node> subject, Call call)
        : owned_(bool(owner)), owner_(owner), subject_(subject), call_(std::move(call)) {}

    explicit operator bool() const { return function_ || call_; }
    void operator()() const;  // nothing once its owner has gone
    void redirect(const std::function<Object*(Object*)>& to);

private:
    bool owned_ = false;
    Ref<Component> owner_;
    Ref<Node> subject_;
    Call call_;
    std::function<void()> function_;
};
