// Draws a tree for each of the six shapes. Types of the same shape share it.
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"
#include "heroes/evolution_forms.h"
#include "heroes/evolution_info_tree.h"
#include "heroes/evolution_links.h"
#include "heroes/unit.h"

namespace {

constexpr int forms = 9;

struct Tree {
    std::vector<Vec2> positions{forms};
    // Entries stay empty for forms that the tree lacks, and the first form has a place but no
    // line.
    Nodes places{forms}, lines{forms};  // by form; a line leads to its form
    std::vector<std::vector<int>> paths{forms};
};

bool contains(const std::vector<int>& path, int form) { return std::ranges::find(path, form) != path.end(); }

void join(Node& line, Vec2 from, Vec2 to) {
    const Vec2 way = to - from;
    line.position = from + way * 0.5f;
    line.rotation.z = std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
    // A line without width keeps its scale, as the division would have no meaning.
    if (line.size().x > 0) line.scale.x = std::hypot(way.x, way.y) / line.size().x;
}

// What is lit and what turns grey while a form is chosen.
void link(EvolutionLinks& chosen, int form, const Tree& tree) {
    chosen.Grade = form;
    chosen.Star = star_count(form);
    for (int other = 0; other < forms; ++other) {
        if (!tree.places[other]) continue;
        // Forms on the chosen one's path are the way come. Those whose own path holds the chosen
        // form are still open and go into no list. With form 6 of shape A chosen, 0, 1 and 3 are
        // the way and 7 is out of reach.
        if (contains(tree.paths[form], other)) {
            if (tree.lines[other]) chosen.evol_line_green.push_back(tree.lines[other]);
        } else if (!contains(tree.paths[other], form)) {
            const auto& unreachable = *tree.places[other]->get<EvolutionLinks>();
            // The first form lies on every path and so never gets here; any other present form has
            // a line.
            chosen.evol_line_gray.push_back(tree.lines[other]);
            chosen.evol_unit_blackwhite.push_back(unreachable.Full_Image_Unit_Evolution);
            chosen.evol_unit_ramka_black.push_back(unreachable.Ramka_unit);
        }
    }
}

// Copies the two templates once for each form that the type's tree has.
Tree draw(int type, const nlohmann::json& positions, Ref<Node> place, Ref<Node> line) {
    Tree tree;
    for (int form = 0; form < forms; ++form) {
        tree.paths[form] = path_to_form(type, form);
        if (tree.paths[form].empty()) continue;
        const auto& position = positions.at(std::to_string(form));
        tree.positions[form] = {position.at(0), position.at(1)};
        if (form == 0) continue;
        tree.lines[form] = copy(line, line->parent());
        // A form grows out of one with a lower index in all the shapes, so the position of that
        // one has already been read.
        join(*tree.lines[form], tree.positions[tree.paths[form][1]], tree.positions[form]);
    }
    // Places lie over the lines.
    for (int form = 0; form < forms; ++form)
        if (!tree.paths[form].empty()) tree.places[form] = copy(place, place->parent());
    // Needs a pass of its own: linking looks at the places and lines of all other forms, so they
    // must exist by now.
    for (int form = 0; form < forms; ++form)
        if (tree.places[form]) link(*tree.places[form]->get<EvolutionLinks>(), form, tree);
    return tree;
}

// Leaves out empty entries, because the lists filled here are walked without a check.
void add_present(Nodes& all, const Nodes& some) {
    std::ranges::copy_if(some, std::back_inserter(all), [](const auto& node) { return bool(node); });
}

}  // namespace

void draw_evolution_trees(const std::vector<Ref<EvolutionInfoTree>>& records, Ref<Node> place, Ref<Node> line) {
    const nlohmann::json positions = read_json(game_folder() / "data/heroes/trees.json");
    std::map<int, Tree> trees;
    // The first type of each shape stands for all of that shape. The loop ends at the first number
    // outside the catalogue, where the shape is 0.
    for (int type = 1; tree_shape(type); ++type)
        if (const int shape = tree_shape(type); !trees.contains(shape))
            trees[shape] = draw(type, positions.at(std::to_string(shape)), place, line);

    for (const auto& record : records) {
        // Skips numbers without a record and creatures, whose shape is 0.
        if (!record || !trees.contains(record->type_evol)) continue;
        const Tree& own = trees[record->type_evol];
        // Records of one shape refer to the same nodes, not to copies. Places keep their empty
        // entries so that the form remains the index, while lines are packed.
        record->Need_Evol_Unit = own.places;
        record->Evol_icon_position = own.positions;
        add_present(record->Need_Evol_Line, own.lines);
        // Nodes of the other shapes go into the lists to be hidden when a hero of this type is
        // shown.
        for (const auto& [shape, tree] : trees) {
            if (shape == record->type_evol) continue;
            add_present(record->Remove_Evol_Unit, tree.places);
            add_present(record->Remove_Evol_Line, tree.lines);
        }
    }
}
