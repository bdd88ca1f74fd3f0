// What a request fills: a list, or the inside of a window. If it is still blank when the request has ended, the nearest
// text "Not_loaded" of the scene says so; each window has one.
//
//     const Filling filling(menu.Content_Arena_Top);
//     const Reply reply = co_await post(...);
#pragma once

#include "engine/node.h"

class Filling {
public:
    explicit Filling(Ref<Node> content);
    ~Filling();
    Filling(const Filling&) = delete;

private:
    Ref<Node> content, note;
};

// Where these rows stand.
template <class Rows>
Ref<Node> list_of(const Rows& rows) {
    const auto row = at(rows, 0);
    return row ? row->node()->parent() : nullptr;
}
