/*
 * Small helpers that give the menus one look: grade and rarity colours, button faces, and the
 * marks of pressed or chosen things.
 */
#include "menu/shared_look.h"

// Grades 1 and 2 give band 2, 3 to 5 give 3, 6 to 8 give 4; 0 gives 1.
int grade_band(int grade) {
    if (grade >= 9) return 5;
    if (grade >= 6) return 4;
    if (grade >= 3) return 3;
    return grade >= 1 ? 2 : 1;
}

void enable(Ref<Node> button, bool answers, Picture face, Picture grey) {
    button->takes_touches = answers;
    button->picture = answers ? face : grey;
}

Pressed::Pressed(Ref<Node> button) : button(button) { button->colour = {0.5f, 0.5f, 0.5f}; }
Pressed::~Pressed() { button->colour = white; }

void lay_behind(Ref<Node> light, Ref<Node> row, Vec2 place) {
    light->set_parent(row);
    // Only after the new parent is set does the index count among that row's children.
    light->set_sibling_index(0);
    light->position = place;
    light->scale = {1, 1, 1};
}

// 7 stars are clamped to 5 and give place 4, 11 give 5, and 0 gives -1, which is outside the
// table.
static int colour_place(int stars) { return stars > 10 ? 5 : std::clamp(stars, 0, 5) - 1; }

Colour SharedLook::grade_colour(int stars) const {
    return at(std::array{color_1grade, color_2grade, color_3grade, color_4grade, color_5grade, color_10grade},
              colour_place(stars));
}

Colour SharedLook::grade_back_colour(int stars) const {
    return at(std::array{color_1grade_back, color_2grade_back, color_3grade_back, color_4grade_back, color_5grade_back,
                         color_10grade_back},
              colour_place(stars));
}

Colour SharedLook::rarity_colour(int rarity) const {
    // Widened first, so that subtracting from a very low number can't overflow.
    return at(std::array{color_rarity_2, color_rarity_3, color_rarity_4, color_rarity_5, color_rarity_6},
              std::int64_t(rarity) - 2);
}

bool SharedLook::mark_price(Ref<Node> text, int price, int owned) const {
    const bool affordable = owned >= price;
    text->colour = affordable ? white : color_red;
    return affordable;
}
