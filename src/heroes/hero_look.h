// How heroes and leaders look wherever they are shown: in the roster, formations, the bag, previews and rewards.
// (Players: player/player_look.h.)
#pragma once

#include "engine/engine.h"

class Battle_Leader;
class BattleStatsSlot;
class EvolutionLinks;
class Item;
class Leader;
class Slot;
class Slot_Leader;
class Unit;
class Unit_Battle;
class Units_lab_hp;

// The parts of a card that tell who is on it. What a card lacks is left out.
struct HeroCard {
    Ref<Node> picture = {}, ring = {}, ring_back = {}, frame = {}, gold_frame = {}, class_icon = {}, stars = {};
    const char* pictures = "b_";  // begins the names of the hero pictures; "a_" are avatars, "" full size
};
HeroCard card_of(const Unit& hero);
HeroCard card_of(const Slot& place);
HeroCard card_of(const EvolutionLinks& fusion_slot);
HeroCard card_of(const Item& stored_hero);
HeroCard card_of(const Leader& leader);
HeroCard card_of(const Slot_Leader& place);
HeroCard card_of(const Battle_Leader& leader);
HeroCard card_of(const Unit_Battle& fighter);
HeroCard card_of(const BattleStatsSlot& row);
HeroCard card_of(const Units_lab_hp& place);

//     dress(card_of(*slot), hero->Type, hero->Grade, hero->isGold, hero->Skin);
void dress(const HeroCard& card, int type, int grade, bool gold, int skin = 0);
void dress_creature(const HeroCard& card, int type, int stars);
void gild(const HeroCard& card, bool gold);  // or take the gold off

// Up to five gold stars, then the red ones. Eleven are told by their colour alone.
void show_stars(const Ref<Node>& place, int stars, Picture red_stars);

// "Angel_3a": the form that a grade gives to a hero type, by which pictures and words are named; "" if there is none.
std::string form_name(int type, int grade);

// Of a creature too. `kind` is what a card's pictures begin with.
Picture picture_of(const std::string& kind, int type, int grade, int skin = 0);
