/*
 * Knows which form of a hero can grow into which, and answers questions about it by walking from a
 * form back to its origin. The trees are read once, at the first request, and shared by all types
 * of the same shape. Each form stores only the one before it, whose number is always smaller, and
 * this is what makes the walks end.
 */
#include "heroes/evolution/evolution_forms.h"

#include "heroes/data_table.h"
#include "heroes/hero_records.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/unit.h"

// Forms that the file leaves out keep an empty ending, which marks them as missing. A number above
// 8 makes at() throw.
static EvolutionTree read_tree(const nlohmann::json& forms) {
    EvolutionTree tree;
    for (const auto& row : forms) {
        const int number = row.at("form");
        const auto& place = row.at("at");
        EvolutionForm& form = tree.at(number);
        form = {.ending = row.at("ending"), .from = row.value("from", -1), .place = {place.at(0), place.at(1)}};
        // Without this rule a form could lead back to itself, and path_to_form and grows_into
        // would never stop.
        if (form.from >= number) throw std::runtime_error("a form grows out of one before it");
    }
    return tree;
}

const std::map<int, EvolutionTree>& evolution_trees() {
    static const std::map<int, EvolutionTree> trees = read_table("trees.json", read_tree);
    return trees;
}

// If form 7 grows out of 4 and 4 out of 0, the path to 7 is 7, 4, 0. The -1 of the first form ends
// the loop.
std::vector<int> path_to_form(const EvolutionTree& tree, int form) {
    std::vector<int> path;
    if (tree[form].ending.empty()) return path;
    for (; form >= 0; form = tree[form].from) path.push_back(form);
    return path;
}

std::vector<int> forms_beside(int grade, const std::array<std::string, form_count>& names) {
    std::vector<int> forms;
    const int own = form_index(grade);
    for (int form = 0; form < form_count; ++form)
        if (form != own && star_count(form) == star_count(own) && !names[form].empty()) forms.push_back(form);
    return forms;
}

// A type without a tree, such as a creature, leaves the forms and class as they were.
void HeroStatCalculator::Unit_Control(int numberUnit) {
    const HeroRecord& type = hero_record(numberUnit);
    if (!type.tree) return;
    std::ranges::copy(type.forms, Unit_Forms.begin());
    Unit_Class = type.hero_class.name;
    Unit_Class_int = type.hero_class.number;
}

// Walks back from the last form until it is at or below the wanted one. With 8 from 5 and 5 from
// 2, form 5 is met, but a search for 4 passes on to 2 and fails.
static bool grows_into(const EvolutionTree& tree, int form, int last) {
    while (last > form) last = tree[last].from;
    return last == form;
}

// Gives the branch letters of all final forms that can still be reached, one after the other, so
// an early form may get several.
std::string HeroStatCalculator::CheckEvolutionLine(int type, int grade) {
    if (!is_hero(type)) return "";
    const EvolutionTree& tree = evolution_trees().at(hero_record(type).tree);
    const auto exists = [&](int form) { return !tree[form].ending.empty(); };
    // Drops the first two characters of the ending, so "_6a" gives "a"; the 1 taken off is the
    // zero that ends the literal.
    const auto branch = [&](int last) { return tree[last].ending.substr(std::size("_4") - 1); };

    std::string reached;
    const int form = form_index(grade);
    if (grade >= 1 && grade <= 25 && exists(form))
        for (int last = first_final_form; last < form_count; ++last)
            if (exists(last) && grows_into(tree, form, last)) reached += branch(last);
    // All others count as the last branch, the first form too.
    if (reached.empty()) reached = branch(exists(8) ? 8 : 7);
    return reached;
}
