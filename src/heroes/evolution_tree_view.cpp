// The evolution tree on the hero panel: the way that the hero has come, and what he can no longer become.
#include "heroes/evolution_forms.h"
#include "heroes/evolution_info_tree.h"
#include "heroes/evolution_links.h"
#include "heroes/unit.h"
#include "menu/game_control.h"
#include "start/bundle_holder.h"

namespace {

// Lines start out in the first colour; those on the hero's way are then painted over with the
// second.
constexpr Colour open{0.55f, 0.5f, 0.75f}, taken{0.3f, 0.85f, 0.4f};

// Also clears the grey and the outline that an earlier hero may have left, since types of the same
// shape share these nodes. Greying therefore has to come afterwards.
void show_place(EvolutionLinks& place, const std::string& form) {
    place.BackEllipse->colour = Game_Control::GC->grade_back_colour(place.Star);
    place.Full_Image_Unit_Evolution->picture = bundle_picture("b_" + form);
    place.Full_Image_Unit_Evolution->material = place.Ramka_unit->material = "";
    place.Ramka_unit->outline = false;
}

// The list has an entry for each form, empty where the tree lacks it; the same index picks the
// place, its position and the form's name.
void show_places(const EvolutionInfoTree& tree, const Unit& hero) {
    for (std::size_t form = 0; form < tree.Need_Evol_Unit.size(); ++form) {
        const Ref<Node> place = tree.Need_Evol_Unit[form];
        if (!place) continue;
        place->show();
        place->position = tree.Evol_icon_position[form];
        show_place(*place->get<EvolutionLinks>(), hero.Full_link[form]);
    }
}

Ref<Node> light_of(const Node& line) { return line.child(0); }

// Resets the lines of the tree first and then colours the hero's own way, as the reverse order
// would wipe it out. The lights of that way are collected anew for the blinking, in order of form.
void show_lines(const EvolutionInfoTree& tree, const EvolutionLinks& own, Game_Control& menu) {
    for (auto& line : tree.Need_Evol_Line) {
        line->show();
        line->colour = open;
        line->material = "";
        light_of(*line)->texture_rect = menu.Default_Rect_Evolution_line;
    }
    menu.Evolution_blinks_line.clear();
    for (auto& line : own.evol_line_green) {
        line->colour = taken;
        menu.Evolution_blinks_line.push_back(light_of(*line));
    }
}

// Backgrounds are in none of the three lists, so they copy the material of their frame once the
// frames have been greyed.
void grey_out(const EvolutionInfoTree& tree, const EvolutionLinks& own) {
    for (auto* unreachable : {&own.evol_line_gray, &own.evol_unit_blackwhite, &own.evol_unit_ramka_black})
        for (auto& part : *unreachable) part->material = Game_Control::GC->Grayscale;
    for (auto& node : tree.Need_Evol_Unit)
        if (const auto* place = node->get<EvolutionLinks>()) place->BackEllipse->material = place->Ramka_unit->material;
}

// With more than four stars a hero keeps his last form, in red stars.
void show_final_place(const EvolutionInfoTree& tree, const Unit& hero, const Game_Control& menu) {
    constexpr float column = 400;
    const int form = Unit::showEvolutionGrade;
    // Until one of the forms 6 to 8 is reached, the last branch is still undecided, so the place
    // stays empty and takes no touches.
    const bool known = form >= first_final_form, reached = hero.Star > 4;
    EvolutionLinks& place = *menu.Evolution_Unit_5;
    place.Grade = form + 3;  // 9 to 11: the first with five stars
    place.Star = 5;
    show_place(place, known ? hero.Full_link[form] : "");
    // Lies at the height of the hero's final form, in a column of its own.
    place.node()->position = {column, known ? at(tree.Evol_icon_position, form).y : 0};
    place.node()->takes_touches = known;
    // A hero of four stars sees his coming form in grey; the fifth star gives it colour.
    place.BackEllipse->material = place.Full_Image_Unit_Evolution->material = reached ? "" : menu.Grayscale;
    menu.Empty_Full_Image_Icon_5->show(!known);
    menu.Line_5star_4->show(known);
    menu.Line_5star_4->colour = reached ? taken : open;
}

}  // namespace

// The steps build on each other: places and lines are reset, then what is out of reach is greyed,
// and the outline comes last because showing a place removes it.
void Unit::LoadEvolutionTree() {
    Game_Control& menu = *Game_Control::GC;
    const EvolutionInfoTree& tree = *at(menu.AllUnits_Evol, Type);
    // Drawn when first needed. One call fills the records of all types that have a tree, so later
    // heroes find theirs ready.
    if (tree.Need_Evol_Unit.empty())
        draw_evolution_trees(menu.AllUnits_Evol, menu.Evolution_place, menu.Evolution_line);

    showEvolutionGrade = form_index(Grade);
    // The hero shown before may have had a tree of another shape, whose nodes would otherwise stay
    // on the panel.
    for (auto* others : {&tree.Remove_Evol_Unit, &tree.Remove_Evol_Line})
        for (auto& part : *others) part->hide();
    const Ref<EvolutionLinks> own = at(tree.Need_Evol_Unit, showEvolutionGrade)->get<EvolutionLinks>();
    show_places(tree, *this);
    show_lines(tree, *own, menu);
    grey_out(tree, *own);
    show_final_place(tree, *this, menu);
    (Star > 4 ? menu.Evolution_Unit_5 : own)->Ramka_unit->outline = true;
    // The first form has no line, so this is the number of steps taken: form 3 in the path 3, 1, 0
    // gives 2.
    lit_evol_line_count = int(own->evol_line_green.size());
}

// Puts the lights back to their starting cut and begins with the line nearest the first form, as
// the list runs in order of form.
void Game_Control::BlinkEvolutionStart() {
    Evolution_blinks_line_needToMove = at(Evolution_blinks_line, 0);
    for (auto& line : Evolution_blinks_line) line->texture_rect = Default_Rect_Evolution_line;
}
