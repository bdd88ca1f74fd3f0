// The six classes of heroes and creatures, in the order in which battles count them.
#pragma once

#include <string_view>

struct HeroClass {
    std::string_view name;  // Class and Class_int of a hero
    int number = 0;
};
inline constexpr HeroClass hero_classes[] = {{"Animal", 2}, {"Slayer", 5},   {"Mage", 6},
                                             {"Priest", 4}, {"Defender", 3}, {"Warrior", 1}};

// The eyes that pay for the mastery of a class, by its number - 1.
inline constexpr const char* class_eyes[] = {"Eye_r", "Eye_g", "Eye_lb", "Eye_y", "Eye_p", "Eye_b"};
