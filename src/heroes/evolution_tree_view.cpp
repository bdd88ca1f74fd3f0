// The evolution tree on the hero panel: the way that the hero has come, and what he can no longer become.
#include "heroes/evolution_info_tree.h"
#include "heroes/evolution_links.h"
#include "heroes/unit.h"
#include "net/bundle_holder.h"
#include "state/game_control.h"

namespace {

void show_place(EvolutionLinks& place, const std::string& form, Vec2 position) {
    const Game_Control& menu = *Game_Control::GC;
    place.node()->show();
    place.node()->position = position;
    place.Full_Image_Unit_Evolution->picture = bundle_picture("b_" + form);
    place.Full_Image_Unit_Evolution->material = place.Ramka_unit->material = "";
    place.BackEllipse->colour = menu.grade_back_colour(place.Star);
}

void show_lines(const EvolutionInfoTree& tree, const EvolutionLinks& own, Game_Control& menu) {
    constexpr Colour open{0.55f, 0.5f, 0.75f}, taken{0.3f, 0.85f, 0.4f};
    for (auto& line : tree.Need_Evol_Line) {
        line->show();
        line->colour = open;
        line->material = "";
    }
    menu.Evolution_blinks_line.clear();
    for (auto& line : own.evol_line_green) {
        line->colour = taken;
        menu.Evolution_blinks_line.push_back(line->child(0));
    }
    for (auto* unreachable : {&own.evol_line_gray, &own.evol_unit_blackwhite, &own.evol_unit_ramka_black})
        for (auto& part : *unreachable) part->material = menu.Grayscale;
}

// With more than four stars a hero keeps his last form, in red stars.
void show_final_place(const EvolutionInfoTree& tree, const Unit& hero, const Game_Control& menu) {
    constexpr int first_last_form = 6;
    constexpr float column = 400;
    const int form = Unit::showEvolutionGrade;
    const bool known = form >= first_last_form;
    const EvolutionLinks& place = *menu.Evolution_Unit_5;
    place.node()->position = {column, known ? at(tree.Evol_icon_position, form).y : 0};
    place.Full_Image_Unit_Evolution->picture = known ? bundle_picture("b_" + hero.Full_link[form]) : menu.Sprite_Empty;
    place.Full_Image_Unit_Evolution->material = hero.Star > 4 ? "" : menu.Grayscale;
    menu.Empty_Full_Image_Icon_5->show(!known);
    menu.Line_5star_4->show(known);
}

}  // namespace

void Unit::LoadEvolutionTree() {
    Game_Control& menu = *Game_Control::GC;
    const EvolutionInfoTree& tree = *at(menu.AllUnits_Evol, Type);
    if (tree.Need_Evol_Unit.empty())
        draw_evolution_trees(menu.AllUnits_Evol, menu.Evolution_place, menu.Evolution_line);

    showEvolutionGrade = form_index(Grade);
    for (auto* others : {&tree.Remove_Evol_Unit, &tree.Remove_Evol_Line})
        for (auto& part : *others) part->hide();
    for (std::size_t form = 0; form < tree.Need_Evol_Unit.size(); ++form)
        if (const auto& place = tree.Need_Evol_Unit[form])
            show_place(*place->get<EvolutionLinks>(), Full_link[form], tree.Evol_icon_position[form]);
    const Ref<EvolutionLinks> own = at(tree.Need_Evol_Unit, showEvolutionGrade)->get<EvolutionLinks>();
    show_lines(tree, *own, menu);
    show_final_place(tree, *this, menu);
}

void Game_Control::BlinkEvolutionStart() {
    Evolution_blinks_line_needToMove = at(Evolution_blinks_line, 0);
    for (auto& line : Evolution_blinks_line) line->texture_rect = Default_Rect_Evolution_line;
}
