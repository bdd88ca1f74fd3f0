/*
 * Dresses a hero's card for battle with colours and pictures kept by the scene's Battle_Control.
 * The table names colours by pointer to member, so it is fixed at compile time while the values
 * are read from BC at each call; BC must therefore be set before.
 */
#include "battle/battle_look.h"

#include "battle/battle_control.h"
#include "heroes/hero_growth.h"
#include "heroes/unit_breath_randomizer.h"

struct GradeColours {
    Colour Battle_Control::*ring, Battle_Control::*back;
};
// By stars; red forms look alike, until the last.
static constexpr GradeColours grade_colours[] = {{&Battle_Control::color_1grade, &Battle_Control::color_1grade_back},
                                                 {&Battle_Control::color_2grade, &Battle_Control::color_2grade_back},
                                                 {&Battle_Control::color_3grade, &Battle_Control::color_3grade_back},
                                                 {&Battle_Control::color_4grade, &Battle_Control::color_4grade_back},
                                                 {&Battle_Control::color_5grade, &Battle_Control::color_5grade_back},
                                                 {&Battle_Control::color_10grade, &Battle_Control::color_10grade_back}};

void dress_for_battle(const HeroCard& card, const BattleLook& look) {
    const Battle_Control& battle = *Battle_Control::BC;
    // Below most_stars the count is clamped to 1 to 5 and lowered by one: 0 and 1 star give entry
    // 0, 4 give entry 3, 6 give entry 4. From most_stars on it is entry 5.
    const GradeColours& colours = grade_colours[look.stars < most_stars ? std::clamp(look.stars, 1, 5) - 1 : 5];
    card.picture->picture = picture_of(card.pictures, look.type, look.grade, look.skin);
    card.ring->colour = battle.*colours.ring;
    card.ring_back->colour = battle.*colours.back;
    card.class_icon->picture = at(battle.Icon_Class, look.Class);
    card.frame->picture = Picture(look.gold ? "Gold_unit_sprite" : "NotGold_unit_sprite");
    card.gold_frame->show(look.gold);
    let_breathe(card.picture, look.gold);
    // The outlines begin with the sixth star: 6 stars ask for entry 0, one red star, and 8 for
    // entry 2, three of them.
    show_stars(card.stars, look.stars, at(battle.Star_unit_outline, look.stars - 6));
}
