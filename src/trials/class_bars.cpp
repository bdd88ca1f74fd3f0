/*
 * Greys out and deadens the class filters of the hero and leader lists for the classes that a
 * trial bars. One table ties each class to its nodes in the trial window and in both lists, and
 * the four public functions go through it. The marks are kept only as the visibility of the barred
 * nodes: show_barred_classes sets it, and bar_classes_of_trial and is_barred read it back, so they
 * answer for the trial shown last.
 */
#include "trials/class_bars.h"

#include "menu/game_control.h"
#include "trials/trial.h"

namespace {

struct Filter {
    Ref<Node> Game_Control::*button, Game_Control::*icon, Game_Control::*bar;
};
struct ClassFilters {
    std::string_view hero_class;
    Ref<Node> Trial::*barred;  // shown by a trial that bars the class
    Ref<Node> Trial::*picture, Trial::*icon;
    Filter heroes, leaders;
};

// From Warrior this makes the text "Warrior" and the members Block_Warrior, Sort_class_Warrior,
// Sort_class_Warrior_leader and so on. A new class needs members named alike in Trial and
// Game_Control.
#define CLASS_FILTERS(name)                                                                                  \
    ClassFilters(#name, &Trial::Block_##name, &Trial::name, &Trial::Icon_##name,                             \
                 Filter(&Game_Control::Sort_class_##name, &Game_Control::Icon_##name##_sort,                 \
                        &Game_Control::Block_##name##_sort),                                                 \
                 Filter(&Game_Control::Sort_class_##name##_leader, &Game_Control::Icon_##name##_sort_leader, \
                        &Game_Control::Block_##name##_sort_leader))
// The order is that of the marks: the first is for Warrior, the sixth for Mage. Moving an entry
// would bar the wrong class.
constexpr ClassFilters filters[] = {CLASS_FILTERS(Warrior), CLASS_FILTERS(Animal), CLASS_FILTERS(Defender),
                                    CLASS_FILTERS(Priest),  CLASS_FILTERS(Slayer), CLASS_FILTERS(Mage)};

void bar(const Filter& filter, bool barred) {
    const Game_Control& menu = *Game_Control::GC;
    for (auto part : {filter.button, filter.icon}) (menu.*part)->material = barred ? menu.Grayscale : "";
    (menu.*filter.button)->takes_touches = !barred;
    (menu.*filter.bar)->show(barred);
}

}  // namespace

void show_barred_classes(const Fields& marks) {
    const Trial& trials = *Trial::TR;
    for (int place = 0; auto& filter : filters) {
        const bool barred = at(marks, place++) == "1";
        for (auto part : {filter.picture, filter.icon})
            (trials.*part)->material = barred ? Game_Control::GC->Grayscale : "";
        (trials.*filter.barred)->show(barred);
        if (barred) (trials.*filter.barred)->play();
    }
}

void bar_classes_of_trial() {
    for (auto& filter : filters) {
        const bool barred = ((*Trial::TR).*filter.barred)->shown();
        bar(filter.heroes, barred);
        bar(filter.leaders, barred);
    }
}

void admit_all_classes() {
    for (auto& filter : filters) {
        bar(filter.heroes, false);
        bar(filter.leaders, false);
    }
}

// A class that the table doesn't know counts as admitted.
bool is_barred(std::string_view hero_class) {
    const auto filter = std::ranges::find(filters, hero_class, &ClassFilters::hero_class);
    return filter != std::end(filters) && ((*Trial::TR).*filter->barred)->shown();
}
