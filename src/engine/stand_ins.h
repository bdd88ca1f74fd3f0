// What pictures show until there is art for them: shapes of beings and things, and views.
#pragma once

#include "engine/landscape.h"

struct StandIn {
    std::string sign;  // "" is none
    Colour colour;     // of the sign, or behind a being
    // Behind the sign. A gilded one lies on a golden disc; rays stand alone.
    enum Back { none, card, disc, gilded, rays } back = none;
    int form = 0;                     // of a being, from 1 on: a higher one looks richer. 0 is a thing.
    std::string crest{};              // a small sign over a being, by which it differs from its like
    std::optional<Landscape> view{};  // behind all
};

// By picture names: "Class_1 Class_small_1": "⚔ #ff9a7a". A third word, "card", "disc" or "gilded", is what the sign
// stands on; with "rays" light is all that is seen of it.
// "Class_*" is every picture whose name goes on after that without a further "_", "*sword*" every one with that word in
// it. "Ring_*" can have a row of signs: "Ring_1" shows the first, and behind the last comes the first again.
void read_signs(const std::string& json_file);
// "Map_part_1": "hills #sky #light #far #near 🌳🏰": what stands on the hills comes last. A picture with "_night" in its
// name shows the same by moonlight.
void read_landscapes(const std::string& json_file);

// A being's name stands for all its pictures: "b_Elf_1", "a_Elf_1" and "b_Elf_1_skin_2" show "Elf_1".
void add_being(const std::string& name, const StandIn& look);

StandIn stand_in_for(const std::string& picture_name);
// A being looks to the right, and on a mirrored picture to the left: his shape is turned then, not his name.
Painted paint_stand_in(const std::string& picture_name, Vec2 size, float detail, bool mirrored = false);

// "b_fire_knight_2" reads "fire knight 2", unless the texts hold a "name_fire_knight_2".
std::string short_name(const std::string& picture_name);
