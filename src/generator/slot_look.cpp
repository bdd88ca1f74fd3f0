#include "generator/slot_look.h"

#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "start/bundle_holder.h"

namespace {

struct GradeColours {
    Colour Battle_Control::*ring, Battle_Control::*back;
};
// By stars; all red forms look alike.
constexpr GradeColours grade_colours[] = {{&Battle_Control::color_1grade, &Battle_Control::color_1grade_back},
                                          {&Battle_Control::color_2grade, &Battle_Control::color_2grade_back},
                                          {&Battle_Control::color_3grade, &Battle_Control::color_3grade_back},
                                          {&Battle_Control::color_4grade, &Battle_Control::color_4grade_back},
                                          {&Battle_Control::color_5grade, &Battle_Control::color_5grade_back}};

template <class Card>
void show_class(Card& card, const HeroCard& look) {
    const auto found = std::ranges::find(hero_classes, card.Class_int, &HeroClass::number);
    if (found == std::end(hero_classes)) return;
    card.Class = found->name;
    look.class_icon->picture = at(Battle_Control::BC->Icon_Class, found - hero_classes);
}

template <class Card>
void show_card(Card& card, int stars) {
    const HeroCard look = card_of(card);
    for (const auto& part : {look.picture, look.ring, look.ring_back, look.frame, look.class_icon})
        part->show(card.Type != 0);
    if (card.Type == 0) return;

    look.picture->picture = bundle_picture(is_hero(card.Type) ? look.pictures + form_name(card.Type, card.Grade)
                                                              : "Neutral_p_" + std::to_string(card.Type));
    const GradeColours& colours = grade_colours[std::clamp(stars, 1, 5) - 1];
    look.ring->colour = (*Battle_Control::BC).*colours.ring;
    look.ring_back->colour = (*Battle_Control::BC).*colours.back;
    show_class(card, look);
}

}  // namespace

void show_unit(Unit& card) {
    const bool filled = card.Type != 0;
    show_card(card, card.Star);
    card.GoldRamka->show(filled && card.isGold);
    card.Stars_icon->show(filled && card.Star > 5);
    card.Stars_icon->picture = at(Battle_Control::BC->Star_unit_outline, card.Star - 6);
    card.Text_Level->show(filled);
    card.Text_Level->text = std::to_string(card.Level);
    card.Button_Stats->show(filled);
}

void show_leader(Battle_Leader& card) {
    show_card(card, card.Stars);
    card.ParticleForLeader->show(card.Type != 0);
    card.ParticleForLeader->particles->colour = card.BackEllipse->colour;
}

void let_press(const Ref<Node>& button, bool enabled) {
    button->interactable = enabled;
    button->picture = enabled ? Battle_Control::BC->Button_blue : Battle_Control::BC->Button_gray;
}
