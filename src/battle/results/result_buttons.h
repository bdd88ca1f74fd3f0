// Where the player can go from a victory.
#pragma once

class Battle_Control;

// By the kind of the battle. A generated one has a scene with buttons of its own.
void offer_ways_on(const Battle_Control& battle, int battle_type);
void offer_way_back(const Battle_Control& battle);  // and no other
