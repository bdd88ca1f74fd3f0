// The evolution tree on the panels of heroes and leaders: the way to the form that one has, and what he can no longer
// become.
#include "heroes/evolution/evolution_forms.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/evolution/fusion.h"
#include "heroes/hero_records.h"
#include "heroes/leader.h"
#include "heroes/unit.h"
#include "menu/game_control.h"
#include "start/bundle_holder.h"

namespace {

// The nodes of a tree are shared by the heroes of its shape, so each showing first wipes what the
// last one left: the grey material, the outline of one's own place and the frame of a possible
// next form.
void show_place(EvolutionLinks& place, const std::string& form) {
    place.BackEllipse->colour = Game_Control::GC->grade_back_colour(place.Star);
    place.Full_Image_Unit_Evolution->picture = bundle_picture("b_" + form);
    place.Full_Image_Unit_Evolution->material = place.Ramka_unit->material = "";
    place.Ramka_unit->outline = false;
    place.Next_Ramka_NextEvolution->hide();
}

// Places, positions and the names in the record share one index, the form. A form that a tree
// lacks leaves an empty place, which is skipped so that the others keep their index.
void show_places(const EvolutionInfoTree& tree, const HeroRecord& type) {
    for (std::size_t form = 0; form < tree.Need_Evol_Unit.size(); ++form) {
        const Ref<Node> place = tree.Need_Evol_Unit[form];
        if (!place) continue;
        place->show();
        place->position = tree.Evol_icon_position[form];
        show_place(*place->get<EvolutionLinks>(), type.forms[form]);
    }
}

// The light has to stay the first child of the line, since it is found by that index alone.
Ref<Node> light_of(const Node& line) { return line.child(0); }

// One that was taken glows, and a light runs along it.
void show_line(Node& line, bool taken, Game_Control& menu) {
    line.show();
    line.material = "";
    line.colour = taken ? taken_way : open_way;
    line.picture = Picture(taken ? "evol_line_enable" : "evol_line_disable");
    light_of(line)->texture_rect = menu.Default_Rect_Evolution_line;
    // Only appends, so show_lines clears the list before it shows the first line.
    if (taken) menu.Evolution_blinks_line.push_back(light_of(line));
}

// The line is looked up in the list of green ones that belongs to the place of one's own form.
// break_lines comes last because it hides whole lines that the loop has just shown.
void show_lines(const EvolutionInfoTree& tree, const EvolutionLinks& own, Game_Control& menu) {
    menu.Evolution_blinks_line.clear();
    for (auto& line : tree.Need_Evol_Line) show_line(*line, std::ranges::count(own.evol_line_green, line) > 0, menu);
    break_lines(tree, own.Grade);
}

// Needs show_places before it, which empties the materials. A frame that has a material afterwards
// was greyed here, and by that mark the second loop finds the places whose ellipse must lose its
// star colour, too.
void grey_out(const EvolutionInfoTree& tree, const EvolutionLinks& own) {
    for (auto* unreachable : {&own.evol_line_gray, &own.evol_unit_blackwhite, &own.evol_unit_ramka_black})
        for (auto& part : *unreachable) part->material = Game_Control::GC->Grayscale;
    for (auto& node : tree.Need_Evol_Unit)
        if (const auto* place = node->get<EvolutionLinks>(); place && !place->Ramka_unit->material.empty())
            place->BackEllipse->colour = Game_Control::GC->color_1grade_back;
}

// With more than four stars one keeps his last form, in red stars.
void show_final_place(const EvolutionInfoTree& tree, const HeroRecord& type, int form, bool reached,
                      Game_Control& menu) {
    constexpr float column = 400;
    // Before the last three forms it isn't settled which one will get red stars, so the place
    // stays empty, grey and untouchable.
    const bool known = form >= first_final_form;
    EvolutionLinks& place = *menu.Evolution_Unit_5;
    place.Grade = form + 3;  // 9 to 11: the first with five stars
    place.Star = 5;
    show_place(place, known ? type.forms[form] : "");
    // Level with one's own form, so that the line between them runs straight.
    place.node()->position = {column, known ? at(tree.Evol_icon_position, form).y : 0};
    place.node()->takes_touches = known;
    place.BackEllipse->material = known ? "" : menu.Grayscale;
    menu.Empty_Full_Image_Icon_5->show(!known);
    menu.Text_NextEvolution_5->hide();
    // Must follow show_lines: a reached line adds its light to the list that show_lines clears.
    // The next statement hides the line again if the form isn't known, since show_line has shown
    // it.
    show_line(*menu.Line_5star_4, reached, menu);
    menu.Line_5star_4->show(known);
}

void draw_tree(int type, int grade) {
    Game_Control& menu = *Game_Control::GC;
    const EvolutionInfoTree& tree = *at(menu.AllUnits_Evol, type);
    // The first call draws the trees for the whole list of records, not just for this type. The
    // reference above stays good, as the records are filled in place.
    if (tree.Need_Evol_Unit.empty())
        draw_evolution_trees(menu.AllUnits_Evol, menu.Evolution_place, menu.Evolution_line, menu.Broken_line);

    // Trees of other shapes hang under the same parents and would show through.
    for (auto* others : {&tree.Remove_Evol_Unit, &tree.Remove_Evol_Line})
        for (auto& part : *others) part->hide();
    const int form = form_index(grade);
    const bool red_stars = star_count(grade) > 4;
    // Its lists of green and grey parts were gathered when the tree was drawn.
    const Ref<EvolutionLinks> own = at(tree.Need_Evol_Unit, form)->get<EvolutionLinks>();
    show_places(tree, hero_record(type));
    show_lines(tree, *own, menu);
    grey_out(tree, *own);
    show_final_place(tree, hero_record(type), form, red_stars, menu);
    (red_stars ? menu.Evolution_Unit_5 : own)->Ramka_unit->outline = true;
}

// What a hero can still become: another form, or the same with one more red star.
void mark_next_forms(const Unit& hero, const Game_Control& menu) {
    const Nodes& places = at(menu.AllUnits_Evol, hero.Type)->Need_Evol_Unit;
    const std::vector<int> grades = next_grades(hero.Type, hero.Grade);
    for (int grade : grades) {
        // Grades past the forms of the tree have no place there and fall to the final one: a hero
        // of grade 7 can become 10, so the frame of Evolution_Unit_5 is shown.
        const Ref<Node> place = at(places, grade);
        (place ? *place->get<EvolutionLinks>() : *menu.Evolution_Unit_5).Next_Ramka_NextEvolution->show();
    }
    // From five stars on he already stands on the final place, and the text tells that he can rise
    // further on it.
    menu.Text_NextEvolution_5->show(hero.Star > 4 && !grades.empty());
}

}  // namespace

void Unit::LoadEvolutionTree() {
    const Game_Control& menu = *Game_Control::GC;
    draw_tree(Type, Grade);
    // Can be read only after draw_tree, which fills the list with the lights of the taken lines.
    lit_evol_line_count = int(menu.Evolution_blinks_line.size());
    mark_next_forms(*this, menu);
}

// A leader gets no marks for next forms; those of a hero shown before are hidden while the tree is
// drawn.
void Leader::LoadEvolutionTree() { draw_tree(Type, Grade); }

void Game_Control::BlinkEvolutionStart() {
    Evolution_blinks_line_needToMove = at(Evolution_blinks_line, 0);
    // The lights start from the same position, whatever an earlier run has left.
    for (auto& line : Evolution_blinks_line) line->texture_rect = Default_Rect_Evolution_line;
}
