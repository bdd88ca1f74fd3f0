// What an open formation shows on the cards of the hero list: who is in it, and who can't be chosen.
#include "formations/formations.h"

// Block_double is more than a picture: tap_in_formation reads it to refuse the hero, and
// unmark_heroes to find the cards to uncover.
void cover(const Unit& hero, bool covered) {
    hero.Block_double->show(covered);
    for (auto& image : {hero.Class_icon, hero.Stars_icon, hero.RamkaEllipse, hero.GradeEllipse, hero.Image_sprite,
                        hero.BackEllipse, hero.GoldRamka})
        image->material = covered ? Game_Control::GC->Grayscale : "";
}

static void tick(const Unit& hero, bool placed) {
    const Game_Control& menu = *Game_Control::GC;
    hero.Image_sprite->colour = placed ? menu.Inactive_button : menu.selectUnit_color_normal;
    hero.Galka->show(placed);
}

// Ticks the hero and covers the others of his Type. He himself is left out, so that a tap can
// still take him out again.
void mark_hero(const Unit& hero, bool placed) {
    tick(hero, placed);
    for (auto& other : Game_Control::GC->All_Player_Units)
        if (other != &hero && other->Type == hero.Type) cover(*other, placed);
}

// Only adds marks, so those of an earlier formation must be gone already; unmark_heroes does that
// on closing.
void mark_heroes(const Formation& formation) {
    const Game_Control& menu = *Game_Control::GC;
    for (auto& hero : menu.All_Player_Units) hero->Red_Point->image_on = false;
    for (auto& slot : menu.*formation.slots)
        if (slot && slot->slotUnit) mark_hero(*slot->slotUnit, true);
}

void unmark_heroes(const Formation& formation) {
    const Game_Control& menu = *Game_Control::GC;
    for (auto& hero : menu.All_Player_Units) {
        hero->Red_Point->image_on = true;
        if (hero->Block_double->shown()) cover(*hero, false);
    }
    // Ticks are found through the slots, so this needs the formation that was marked, with its
    // heroes still in place.
    for (auto& slot : menu.*formation.slots)
        if (slot && slot->slotUnit) tick(*slot->slotUnit, false);
}
