// How artefacts look and what is told of them, wherever they are shown. (Heroes: heroes/hero_look.h.)
#pragma once

#include "items/item.h"

class ArtefactSlot;
class Win_Battle_Reward;

// The parts of a card, a place or a window that show an artefact. What it lacks is left out.
struct ArtefactView {
    Ref<Node> picture = {}, glow = {}, mythic_effect = {}, set_back = {}, set = {}, class_icon = {}, class_match = {};
    Ref<Node> level_back = {}, level = {}, upgrade = {};
    Ref<Node> name = {}, stat_icon = {}, second_stat_icon = {}, stat = {}, second_stat = {};
    Nodes bonus_backs = {}, bonus_icons = {}, bonuses = {};  // a row for each
};
ArtefactView view_of(const Item& card);
ArtefactView view_of(const ArtefactSlot& place);
ArtefactView view_of(const Win_Battle_Reward& reward);

// With what it does for a hero of a class; 0 is nobody.
void show_artefact(const Item& artefact, const ArtefactView& view, int hero_class = 0);
void show_rarity(int rarity, const ArtefactView& view);

// Lays it into a place; none empties the place.
void lay_into(ArtefactSlot& place, Ref<Item> artefact, int hero_class = 0);

std::string artefact_name(const Item& artefact);
// What it gives, with what it adds for a hero of its own class: +10% +3%.
std::string stat_text(float value, float class_bonus = 0);
float class_bonus_for(const Item& artefact, int hero_class);
// Gloves and belts raise two stats, the others one.
void show_stat_icons(int artefact_type, Ref<Node> first, Ref<Node> second);

// How many bonuses its upgrades bring: one with each fourth, as many as the rarity allows.
int most_bonuses(int rarity);
