// Cards of the lists in the menus, and seeing them fade in.
#pragma once

#include "engine/clips.h"
#include "stage.h"

template <class Card>
Ref<Card> add_card(Stage& stage) {
    clips()["appear"].length = 0.1;
    clips()["appear"].opacity = {0, 1};
    Card* card = stage.add<Card>();
    card->CV = card->alpha_anim;
    card->alpha_anim->clips = {"appear"};
    return card;
}

// Which of them are on their way or visible: "110".
template <class Card>
std::string visible(const std::vector<Ref<Card>>& cards) {
    std::string marks;
    for (auto& card : cards) marks += card->alpha_anim->playing() || card->CV->opacity > 0 ? '1' : '0';
    return marks;
}
