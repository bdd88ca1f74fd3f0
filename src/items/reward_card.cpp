/*
 * Fills an item card so that it tells of a good, a given hero or a hero still to be drawn. Each
 * way sets the card's kind flags and shows either the item's sprite or the hero's part while
 * hiding the other, so a card can be filled again with another kind. Both hero functions begin
 * with show_hero_face and then add what they know of the hero.
 */
#include "items/reward_card.h"

#include "heroes/hero_look.h"
#include "items/goods.h"
#include "items/item_list.h"
#include "menu/game_control.h"

void show_good(Item& card, const Good& good) {
    card.Id = good.code == any_eye ? "Eye_random" : good.item;
    card.is_art = card.is_hero = false;
    card.is_consumable = true;
    // Looks up by the card's Id, which must be set by now: "Eye_random" is a name that
    // picture_of_good knows.
    card.Sprite_Item->picture = picture_of_good(card.Id);
    card.Sprite_Item->position = {};
    card.Sprite_Item->show();
    card.Gold_ramka->hide();
    card.Unit_GO->hide();
}

// Its own picture gives way to the hero's.
static void show_hero_face(Item& card, int stars, bool gold) {
    card.Text_Count->text.clear();
    card.is_art = card.is_consumable = false;
    card.is_hero = true;
    card.is_goldUnit = gold;
    card.hero_star = stars;
    card.Sprite_Item->hide();
    card.Unit_GO->show();
    card.node()->picture = Game_Control::GC->Sprite_Empty;
}

void show_given_hero(Item& card, int type, int grade, bool gold) {
    show_hero_face(card, grade_band(grade), gold);
    card.Id = "Unit";
    card.NameUnit = form_name(type, grade);
    dress(card_of(card), type, grade, gold);
}

void show_random_hero(Item& card, int stars, bool gold) {
    const auto& menu = *Game_Control::GC;
    show_hero_face(card, stars, gold);
    card.Id = "rand_unit";
    // Five stars give "rand_unit5", while Id is the same for any number of stars.
    card.NameUnit = "rand_unit" + std::to_string(stars);
    // Name and class aren't known yet, so both are emptied lest those of an earlier hero stay.
    card.Text_Name_Artefact->text.clear();
    card.Class_icon->picture = menu.Sprite_Empty;
    card.ImageUnit->picture = menu.starEmpty5;
    card.Gold_ramka->show(gold);
    card.RamkaEllipse->picture = gold ? menu.Gold_unit_sprite : menu.NotGold_unit_sprite;
    card.GradeEllipse->colour = menu.grade_colour(stars);
    card.BackEllipse->colour = menu.grade_back_colour(stars);
    show_stars(card.Star_icon, stars, {});
}
