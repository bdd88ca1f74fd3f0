// How artefacts are named and described wherever they are shown.
#pragma once

#include "items/item.h"

std::string artefact_name(const Item& artefact);
std::string upgrade_text(const Item& artefact);  // +7, or nothing
// What it gives, with what it adds for a hero of its own class: +10% +3%.
std::string stat_text(float value, float class_bonus = 0);
float class_bonus_for(const Item& artefact, int hero_class);
// How many bonuses its upgrades bring: one with each fourth, as many as the rarity allows.
int most_bonuses(int rarity);

// Gloves and belts raise two stats, the others one.
void show_stat_icons(int artefact_type, Ref<Node> first, Ref<Node> second);
