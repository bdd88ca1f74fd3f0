// The middle of both pickers: the evolution tree of a hero, or the cards of a creature, one for each number of stars.
#include "engine/scene_files.h"
#include "generator/control_heroes.h"
#include "generator/slot_look.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "start/bundle_holder.h"

OPERATIONS(Control_Heroes, SelectEvolutionUnit, SelectNeutralUnit)

constexpr Colour green{0, 1, 0, 1};
// The material that greys a picture or line. clear_marks takes it off again by emptying the name.
constexpr auto BlackWhite = "Grayscale";

// The three pieces are only patterns for the drawing and are destroyed after it. Entry 0 of the
// records is empty, hence the test of each type before naming. Form 5 of shape 2 is named
// "Form_2_5"; types that share the tree give the place the same name again.
void Control_Heroes::draw_trees() {
    AllUnits_Evol = make_evolution_records(*node()->add_child("Evolution records"));
    const Ref<Node> line = add_piece("Generator_line", Units_Heroes_root);
    const Ref<Node> broken_line = add_piece("Broken_line", Units_Heroes_root);
    const Ref<Node> place = add_piece("Generator_form", Units_Heroes_root);
    draw_evolution_trees(AllUnits_Evol, place, line, broken_line);
    for (auto& original : {line, broken_line, place}) original->destroy();
    // Types of one shape share their tree. A chosen place is stored by its name.
    for (auto& type : AllUnits_Evol)
        for (std::size_t form = 0; type && form < type->Need_Evol_Unit.size(); ++form)
            type->Need_Evol_Unit[form]->name = "Form_" + std::to_string(type->type_evol) + "_" + std::to_string(form);
}

void Control_Heroes::SelectTypeUnit(int typeUnit) {
    // Set first, as everything that LoadEvolutionTree calls reads the type from here.
    selectedTypeUnit = typeUnit;
    LoadEvolutionTree();
    forget_choice();
}

// The leader chosen before stays until the player takes a form of this type.
void Control_Heroes::SelectTypeLeader(int typeUnit) {
    selectedTypeUnit = typeUnit;
    LoadEvolutionTree();
}

// Undone by take_choice: until a form or card is picked, there is no preview and nothing to
// accept.
void Control_Heroes::forget_choice() {
    let_press(Button_SelectUnit, false);
    PreviewSlotUnit->node()->hide();
}

void Control_Heroes::LoadEvolutionTree() {
    // Types below first_creature are heroes with a tree; from there on they are creatures with
    // cards. Only one of the two roots is shown.
    const bool hero = selectedTypeUnit < first_creature;
    Text_no_type->hide();
    Units_Heroes_root->show(hero);
    Neutral_Heroes_root->show(!hero);
    if (hero) show_tree();
    show_portraits();
    // Moves both frames far out of sight, since nothing of the new type is chosen yet. Choosing
    // brings one back to position zero under its new parent.
    for (auto& frame : {Selected_Evolution_Ramka, Selected_Evolution_Ramka_neutral}) frame->position = {0, -5000};
}

// Trees are shared by types of one shape, so the positions are set anew for each type, after the
// leftovers of the last one are cleared.
void Control_Heroes::show_tree() {
    const EvolutionInfoTree& tree = *AllUnits_Evol[selectedTypeUnit];
    clear_marks(tree);
    for (std::size_t form = 0; form < tree.Need_Evol_Unit.size(); ++form) {
        const Ref<Node> place = tree.Need_Evol_Unit[form];
        // A tree may have gaps, where a form has no place.
        if (!place) continue;
        place->show();
        place->position = tree.Evol_icon_position[form];
    }
}

void Control_Heroes::show_portraits() {
    if (selectedTypeUnit >= first_creature) return show_creature();
    const auto& places = AllUnits_Evol[selectedTypeUnit]->Need_Evol_Unit;
    // Names and places run by the same form index, so both lists must keep one order.
    const auto& names = hero_record(selectedTypeUnit).forms;
    for (std::size_t form = 0; form < places.size(); ++form)
        if (const Ref<Node> place = places[form])
            place->get<EvolutionLinks>()->Full_Image_Unit_Evolution->picture = bundle_picture("b_" + names[form]);
}

// Card i stands for i + 1 stars: the third, at i = 2, gets 3 and the text "3 ★" where the level
// would be. Type, class and stars must be set before show_unit draws the card, and
// SelectNeutralUnit reads the stars and class back from it.
void Control_Heroes::show_creature() {
    for (std::size_t i = 0; i < AllNeutralPreview.size(); ++i) {
        Unit& card = *AllNeutralPreview[i];
        card.Type = selectedTypeUnit;
        card.Class_int = hero_record(selectedTypeUnit).hero_class.number;
        card.Star = int(i) + 1;
        show_unit(card);
        card.Text_Level->text = std::to_string(card.Star) + " ★";
    }
}

// Brings the tree to a plain state: what this type doesn't use is hidden, its lines are white and
// its frames normal. It runs before a type is shown and before every new mark, so the marks of two
// choices don't mix.
void Control_Heroes::clear_marks(const EvolutionInfoTree& tree) {
    for (auto* others : {&tree.Remove_Evol_Unit, &tree.Remove_Evol_Line})
        for (auto& other : *others) other->hide();
    for (auto& line : EvolutionLinks::razriv_gray_line) line->hide();
    for (auto& line : tree.Need_Evol_Line) {
        line->show();
        line->material.clear();
        line->colour = white;
    }
    for (auto& place : tree.Need_Evol_Unit) {
        if (!place) continue;
        const auto& parts = *place->get<EvolutionLinks>();
        parts.Full_Image_Unit_Evolution->material.clear();
        parts.Ramka_unit->picture = Sprite_Icon_normal;
    }
}

// Lights the way to a form, and greys what can't be reached from there any more.
static void mark_form(const EvolutionInfoTree& tree, const EvolutionLinks& chosen, const Picture& black_frame) {
    // Only adds marks, so it counts on clear_marks having run just before.
    break_lines(tree, chosen.Grade);
    for (auto& line : chosen.evol_line_green) line->colour = green;
    for (auto* grey : {&chosen.evol_line_gray, &chosen.evol_unit_blackwhite})
        for (auto& image : *grey) image->material = BlackWhite;
    for (auto& frame : chosen.evol_unit_ramka_black) frame->picture = black_frame;
}

void Control_Heroes::SelectEvolutionUnit(Ref<EvolutionLinks> unit) {
    const EvolutionInfoTree& tree = *AllUnits_Evol[selectedTypeUnit];
    // Also wipes the way to the form that was chosen before.
    clear_marks(tree);
    mark_form(tree, *unit, Sprite_Icon_black);
    // As a child of the form's node at position zero, the frame sits on that form.
    Selected_Evolution_Ramka->set_parent(unit->node());
    Selected_Evolution_Ramka->position = {};

    Unit& preview = *PreviewSlotUnit;
    preview.selected_evol_link = unit;
    preview.Type = selectedTypeUnit;
    preview.Grade = unit->Grade;
    // Forms below four stars bring their own number, 3 for instance. From four on final_stars
    // decides, because such a form can be red.
    preview.Star = unit->Star < final_form ? unit->Star : final_stars();
    preview.Class_int = hero_record(selectedTypeUnit).hero_class.number;
    take_choice();
}

void Control_Heroes::SelectNeutralUnit(Ref<Unit> target) {
    Selected_Evolution_Ramka_neutral->set_parent(target->node());
    Selected_Evolution_Ramka_neutral->position = {};
    // Put first among the card's children, unlike the hero's frame, which stays where set_parent
    // puts it.
    Selected_Evolution_Ramka_neutral->set_sibling_index(0);

    Unit& preview = *PreviewSlotUnit;
    preview.Type = selectedTypeUnit;
    preview.Star = target->Star;
    // Stars and class come from the card, where show_creature stored them for the type now shown.
    preview.Class_int = target->Class_int;
    take_choice();
}

// The common end of both choices. It runs after the preview has its type, stars and class, and
// ChangeLevel comes last to work on the finished choice.
void Control_Heroes::take_choice() {
    PreviewSlotUnit->node()->show();
    let_press(Button_SelectUnit, true);
    ChangeLevel();
}
