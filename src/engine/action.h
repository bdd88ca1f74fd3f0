// What a tap or a change does: an operation that a scene file names, or any function. Copied with its node.
#pragma once

#include <functional>

#include "engine/object.h"

class Action {
public:
    Action() = default;
    template <std::invocable F>
    Action(F function) : call_([function = std::move(function)](Node&) { function(); }) {}
    // `subject` is the node that is tapped or changed.
    Action(Node& subject, std::function<void(Node&)> call);

    explicit operator bool() const { return bool(call_); }
    void operator()() const;
    void redirect(const std::function<Object*(Object*)>& to);

private:
    Ref<Node> subject_;
    std::function<void(Node&)> call_;
};
