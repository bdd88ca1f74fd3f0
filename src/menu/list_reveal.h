// Long lists appear card by card: one fades in each frame, from the first on. Whoever changes a list sets its stop
// flag.
#pragma once

#include "engine/engine.h"

class Player_Arena;
class Player_Leaders;

struct ListReveal {
    SCENE_MEMBERS(std::vector<Ref<Player_Arena>>, Arena_Top_Player)
    SCENE_MEMBERS(std::vector<Ref<Player_Leaders>>, Leader_GlobalBoss)
    SCENE_NODES(Scroll_Arena, Scroll_Leader_Boss, Scroll_Store_canvas)
};

template <class Card>
Ref<Node> fading_part(const Card& card) {
    return card.alpha_anim;
}

template <class Card>
void set_opacity(const std::vector<Ref<Card>>& cards, float opacity) {
    for (auto& card : cards)
        if (card) fading_part(*card)->opacity = opacity;
}

// Passes over hidden cards. False when it was stopped.
template <class Card>
Task<bool> fade_in(std::vector<Ref<Card>> cards, const bool& stop) {
    for (auto& card : cards) {
        if (stop) co_return false;
        if (!card || !card->node()->shown()) continue;
        fading_part(*card)->play();
        co_await end_of_frame();
    }
    co_return true;
}
