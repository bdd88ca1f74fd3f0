// Below a skill on the hero panel: what a leader of the hero's type would make of it, and which forms have it.
#pragma once

class Unit;

void show_led_skill(const Unit& hero, int skill_number);
