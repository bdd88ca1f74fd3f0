/*
 * Dresses the cards of heroes, leaders and creatures, whatever object holds their nodes. The
 * card_of overloads gather the differently named nodes of each holder into one HeroCard, and from
 * there on a single path serves them all: dress or dress_creature picks the picture, then
 * show_rank sets the class icon, colours, gold and stars. A new kind of holder therefore needs
 * only its own card_of. Sprites and colours come from Game_Control::GC, which has to exist before
 * a card is dressed.
 */
#include "heroes/hero_look.h"

#include "battle/battle_leader.h"
#include "battle/results/battle_stats_slot.h"
#include "battle/unit_battle.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_records.h"
#include "heroes/leader.h"
#include "heroes/unit_breath_randomizer.h"
#include "items/item.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/game_control.h"
#include "start/bundle_holder.h"

// Most holders call the frame alike.
template <class Holder>
static HeroCard framed_card(const Holder& holder, Ref<Node> picture, Ref<Node> class_icon) {
    return {.picture = picture,
            .ring = holder.GradeEllipse,
            .ring_back = holder.BackEllipse,
            .frame = holder.RamkaEllipse,
            .gold_frame = holder.GoldRamka,
            .class_icon = class_icon,
            .stars = holder.Stars_icon};
}
HeroCard card_of(const Unit& hero) { return framed_card(hero, hero.Image_sprite, hero.Class_icon); }
HeroCard card_of(const EvolutionLinks& fusion_slot) {
    return framed_card(fusion_slot, fusion_slot.Full_Image_Unit_Evolution, fusion_slot.icon_class);
}
HeroCard card_of(const Unit_Battle& fighter) { return framed_card(fighter, fighter.Unit_Image, fighter.Class_Image); }

// Leaders use the same frame but the avatar pictures, hence the other prefix; without it dress
// would look for "b_" pictures.
template <class Holder>
static HeroCard leader_card(const Holder& holder) {
    HeroCard card = framed_card(holder, holder.Avatar_leader, holder.Class_icon);
    card.pictures = "a_";
    return card;
}
HeroCard card_of(const Leader& leader) { return leader_card(leader); }
HeroCard card_of(const Slot_Leader& place) { return leader_card(place); }
HeroCard card_of(const Battle_Leader& leader) { return leader_card(leader); }

HeroCard card_of(const Slot& place) {
    return {.picture = place.Image_sprite,
            .ring = place.GradeRamka,
            .ring_back = place.BackEllipse,
            .frame = place.RamkaEllipse,
            .gold_frame = place.GoldRamka,
            .class_icon = place.Class_icon,
            .stars = place.Stars_icon};
}

HeroCard card_of(const Item& stored_hero) {
    return {.picture = stored_hero.ImageUnit,
            .ring = stored_hero.GradeEllipse,
            .ring_back = stored_hero.BackEllipse,
            .frame = stored_hero.RamkaEllipse,
            .gold_frame = stored_hero.Gold_ramka,
            .class_icon = stored_hero.Class_icon,
            .stars = stored_hero.Star_icon};
}

template <class Holder>
static HeroCard lit_card(const Holder& holder) {
    return {.picture = holder.UnitImage,
            .ring = holder.GradeEllipse,
            .ring_back = holder.BackEllipse,
            .frame = holder.RamkaEllipse,
            .gold_frame = holder.Gold_Card_Light,
            .class_icon = holder.Class_icon,
            .stars = holder.Star_icon};
}
HeroCard card_of(const BattleStatsSlot& row) { return lit_card(row); }
HeroCard card_of(const Units_lab_hp& place) { return lit_card(place); }

std::string form_name(int type, int grade) { return at(hero_record(type).forms, form_index(grade)); }

// For kind "b_", form "Angel_3a" and skin 2 this tries "b_Angel_3a_skin_2" and falls back to
// "b_Angel_3a". Skin 0 takes the same way, with "_skin_0" tried first.
Picture picture_of(const std::string& kind, int type, int grade, int skin) {
    // A creature has one picture for its type; kind, grade and skin don't matter to it, so callers
    // may pass 0 as its grade.
    if (type >= first_creature) return bundle_picture("Neutral_p_" + std::to_string(type));
    const std::string plain = kind + form_name(type, grade);
    const Picture in_skin = bundle_picture(plain + "_skin_" + std::to_string(skin));  // only final forms have any
    return in_skin ? in_skin : bundle_picture(plain);
}

// Nothing is shown for 0 stars or for 11. From 1 to 5 the picture is found by its number, as
// "Star_big_3", and from 6 on the caller's red picture is used.
void show_stars(const Ref<Node>& place, int stars, Picture red_stars) {
    place->show(stars > 0 && stars < most_stars);
    place->picture = stars > 5 ? red_stars : Picture("Star_big_" + std::to_string(stars));
}

// Sets all three signs of gold both ways, so a card that is used again for a plain hero loses the
// frame, the glow node and the breathing of the one before.
void gild(const HeroCard& card, bool gold) {
    const Game_Control& menu = *Game_Control::GC;
    card.frame->picture = gold ? menu.Gold_unit_sprite : menu.NotGold_unit_sprite;
    card.gold_frame->show(gold);
    let_breathe(card.picture, gold);
}

// The nodes aren't checked: the hero panel passes a card with nothing but a picture through here,
// so these lines rely on an empty Ref accepting what is written to it.
static void show_rank(const HeroCard& card, int type, int stars, bool gold) {
    const Game_Control& menu = *Game_Control::GC;
    // Class numbers begin with 1 and the pictures with 0: a Warrior, 1, takes picture 0 and a
    // Mage, 6, picture 5.
    card.class_icon->picture = menu.Class_Units_Image_small[hero_record(type).hero_class.number - 1];
    card.ring->colour = menu.grade_colour(stars);
    card.ring_back->colour = menu.grade_back_colour(stars);
    gild(card, gold);
    // The outlines begin at six stars: 6 takes entry 0, and 10 takes entry 4.
    show_stars(card.stars, stars, menu.Star_unit_outline[stars - 6]);
}

// The stars aren't asked for, because the grade determines them through star_count.
void dress(const HeroCard& card, int type, int grade, bool gold, int skin) {
    card.picture->picture = picture_of(card.pictures, type, grade, skin);
    show_rank(card, type, star_count(grade), gold);
}

// A creature has no grade to count stars from, so they are given. It is never golden, which also
// clears the gold that a former hero left on the card.
void dress_creature(const HeroCard& card, int type, int stars) {
    card.picture->picture = picture_of(card.pictures, type, 0);
    show_rank(card, type, stars, false);
}
