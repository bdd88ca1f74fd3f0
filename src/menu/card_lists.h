// The order of cards in their grids.
#pragma once

#include "engine/engine.h"

// The highest keys first; cards with equal keys keep their order. ~ turns a number's order round.
template <class Card, class Key>
void sort_cards(std::vector<Ref<Card>>& cards, Key key) {
    std::erase(cards, nullptr);
    std::ranges::stable_sort(cards, std::greater(), [&](const Ref<Card>& card) { return key(*card); });
}

template <class Card>
std::vector<Ref<Card>> shown_cards(const std::vector<Ref<Card>>& cards) {
    std::vector<Ref<Card>> shown;
    std::ranges::copy_if(cards, std::back_inserter(shown), [](auto& card) { return card && card->node()->shown(); });
    return shown;
}

template <class Card>
void put_cards_first(const std::vector<Ref<Card>>& cards) {
    std::vector<Node*> nodes;
    for (auto& card : cards) nodes.push_back(card->node());
    put_first(nodes);
}
