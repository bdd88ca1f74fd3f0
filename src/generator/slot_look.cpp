/*
 * Draws the cards of heroes, creatures and leaders from the values they hold. Slots, leaders and
 * the picker's preview go through one template, show_card(), which shows or hides the common parts
 * and hands a filled card to dress_for_battle(); show_unit() and show_leader() add what only their
 * kind has. Nothing is redrawn by itself, so a card has to be shown again after its values change.
 */
#include "generator/slot_look.h"

#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "battle/battle_look.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"

namespace {

template <class Card>
void show_card(Card& card, int stars, bool gold) {
    const HeroCard look = card_of(card);
    for (const auto& part : {look.picture, look.ring, look.ring_back, look.frame, look.class_icon})
        part->show(card.Type != 0);
    for (const auto& part : {look.gold_frame, look.stars}) part->hide();
    if (card.Type == 0) return;

    // Class_int is the value to set; the name is derived from it here. A number that no class has
    // leaves the old name.
    const auto Class = std::ranges::find(hero_classes, card.Class_int, &HeroClass::number);
    if (Class != std::end(hero_classes)) card.Class = Class->name;
    dress_for_battle(look, {card.Type, card.Grade, stars, int(Class - hero_classes), gold});
}

}  // namespace

void show_unit(Unit& card) {
    const bool filled = card.Type != 0;
    show_card(card, card.Star, card.isGold);
    card.Text_Level->show(filled);
    card.Text_Level->text = std::to_string(card.Level);
    card.Button_Stats->show(filled);
}

void show_leader(Battle_Leader& card) {
    show_card(card, card.Stars, false);
    card.ParticleForLeader->show(card.Type != 0);
    card.ParticleForLeader->particles->colour = card.BackEllipse->colour;
}

void let_press(const Ref<Node>& button, bool enabled) {
    button->interactable = enabled;
    button->picture = enabled ? Battle_Control::BC->Button_blue : Battle_Control::BC->Button_gray;
}
