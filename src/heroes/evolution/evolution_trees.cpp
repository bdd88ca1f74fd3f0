// Draws the six evolution trees. Types of the same shape share one.
#include "heroes/evolution/evolution_forms.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/unit.h"
#include "menu/line.h"

namespace {

// The lists keep gaps: the root has no line, and a form without an ending has no place.
struct DrawnTree {
    std::vector<Vec2> positions{form_count};
    Nodes places{form_count}, lines{form_count}, broken{form_count};  // by form; a line leads to its form
};

bool leads_through(const std::vector<int>& path, int form) { return std::ranges::find(path, form) != path.end(); }

// The first forms of the branches that were left out on the way: at most two in any tree.
std::array<int, 2> given_up(const EvolutionTree& tree, int chosen) {
    std::array<int, 2> branches = {-1, -1};
    const std::vector<int> path = path_to_form(tree, chosen);
    auto next = branches.begin();
    // The chosen form's own children don't count, as they are still open. If 0 leads to 1 and 2
    // and the way is 0, 1, then 2 is given up: it starts from 0, which is on the way, but isn't on
    // it itself. The loop ends once both entries are taken, so it can't write past the array; an
    // unused one stays -1.
    for (int form = 0; form < form_count && next != branches.end(); ++form)
        if (tree[form].from != chosen && leads_through(path, tree[form].from) && !leads_through(path, form))
            *next++ = form;
    return branches;
}

// What is lit and what turns grey while a form is chosen.
void link(EvolutionLinks& chosen, int form, const EvolutionTree& tree, const DrawnTree& drawn) {
    // A form's index is also its lowest grade, so it serves for the stars as well.
    chosen.Grade = form;
    chosen.Star = star_count(form);
    const std::vector<int> path = path_to_form(tree, form);
    for (int other = 0; other < form_count; ++other) {
        if (!drawn.places[other]) continue;
        // There are three cases: a form on the way gets a green line, one that can still be
        // reached from the chosen form goes into no list, and the rest turns grey with its line,
        // picture and frame.
        if (leads_through(path, other)) {
            if (drawn.lines[other]) chosen.evol_line_green.push_back(drawn.lines[other]);
        } else if (!leads_through(path_to_form(tree, other), form)) {
            const auto& unreachable = *drawn.places[other]->get<EvolutionLinks>();
            chosen.evol_line_gray.push_back(drawn.lines[other]);
            chosen.evol_unit_blackwhite.push_back(unreachable.Full_Image_Unit_Evolution);
            chosen.evol_unit_ramka_black.push_back(unreachable.Ramka_unit);
        }
    }
}

// Works in passes over the forms, because each needs the one before: lines, then places, then
// links.
DrawnTree draw(const EvolutionTree& tree, Ref<Node> place, Ref<Node> line, Ref<Node> broken_line) {
    DrawnTree drawn;
    for (int form = 0; form < form_count; ++form) {
        drawn.positions[form] = tree[form].place;
        if (tree[form].from < 0) continue;
        drawn.lines[form] = copy(line, line->parent());
        drawn.broken[form] = copy(broken_line, line->parent());
        // The whole and the broken line join the same two points, so that break_lines can put one
        // in the place of the other.
        for (auto* way : {&drawn.lines, &drawn.broken})
            join(*(*way)[form], tree[tree[form].from].place, tree[form].place);
    }
    // Places lie over the lines.
    for (int form = 0; form < form_count; ++form)
        if (!tree[form].ending.empty()) drawn.places[form] = copy(place, place->parent());
    // Waits until the places exist, since link gathers parts from places of other forms, including
    // those with a higher index.
    for (int form = 0; form < form_count; ++form)
        if (drawn.places[form]) link(*drawn.places[form]->get<EvolutionLinks>(), form, tree, drawn);
    return drawn;
}

// Drops the gaps, and with them the index by form. That suits lists that are only walked through,
// not those that are looked up by form.
void add_present(Nodes& all, const Nodes& some) {
    std::ranges::copy_if(some, std::back_inserter(all), [](const auto& node) { return bool(node); });
}

}  // namespace

// Must run once for a set of records, as most of the lists are appended to. draw_tree sees to that
// by calling it only while Need_Evol_Unit is empty.
void draw_evolution_trees(const std::vector<Ref<EvolutionInfoTree>>& records, Ref<Node> place, Ref<Node> line,
                          Ref<Node> broken_line) {
    std::map<int, DrawnTree> trees;
    for (const auto& [shape, tree] : evolution_trees()) trees[shape] = draw(tree, place, line, broken_line);

    for (const auto& record : records) {
        if (!record || !trees.contains(record->type_evol)) continue;
        // Records of one shape refer to the same nodes, so only one hero's state can be on them at
        // a time.
        const DrawnTree& own = trees[record->type_evol];
        record->Need_Evol_Unit = own.places;
        record->Evol_icon_position = own.positions;
        add_present(record->Need_Evol_Line, own.lines);
        // Adds one entry to each of the four lists for each form, even where given_up has found
        // nothing, because break_lines looks them up by form.
        for (int form = 0; form < form_count; ++form) {
            const auto [first, second] = given_up(evolution_trees().at(record->type_evol), form);
            record->Razriv_1.push_back(at(own.broken, first));
            record->Razriv_2.push_back(at(own.broken, second));
            record->Disable_Line.push_back(at(own.lines, first));
            record->Disable_Line_2.push_back(at(own.lines, second));
        }
        // What has to be hidden when this tree is shown, since the shapes are drawn over each
        // other.
        for (const auto& [shape, tree] : trees) {
            if (shape == record->type_evol) continue;
            add_present(record->Remove_Evol_Unit, tree.places);
            add_present(record->Remove_Evol_Line, tree.lines);
        }
    }
}

void break_lines(const EvolutionInfoTree& tree, int form) {
    // Shared by all trees: it remembers the broken lines shown last, so they can be hidden even if
    // they belong to another shape.
    auto& broken = EvolutionLinks::razriv_gray_line;
    for (auto& line : broken) line->hide();
    broken = {at(tree.Razriv_1, form), at(tree.Razriv_2, form)};
    for (auto& line : broken) line->show();
    // The whole lines were shown just before by show_lines and would cover the gap, so they are
    // hidden after that.
    for (auto* whole : {&tree.Disable_Line, &tree.Disable_Line_2}) at(*whole, form)->hide();
}
