// The catalogue of hero types: their classes, and the names of their forms, which pictures and words are named after.
#include "heroes/evolution_forms.h"

#include "heroes/hero_classes.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/unit.h"

namespace {

// Ends every walk back through a tree: the first form has it as its origin, and so do the places
// of forms that a tree lacks.
constexpr int none = -1;

// How a type's tree branches, by form index.
struct Shape {
    // The key of the shape's positions in trees.json. Numbers start at 1 because tree_shape
    // answers 0 for a type outside the catalogue.
    int number;
    const char* ending[9];  // of the form's name; empty where the tree lacks the form
    int from[9];            // the form that it grows out of
};
// Form 3 grows out of 1, and both 6 and 7 grow out of 3, so the way back from 7 is 7, 3, 1, 0.
constexpr Shape A{1, {"_1", "_2", "", "_3", "", "", "_4a", "_4b", ""}, {none, 0, none, 1, none, none, 3, 3, none}};
constexpr Shape B{2, {"_1", "_2", "", "_3a", "_3b", "", "_4a", "_4b", ""}, {none, 0, none, 1, 1, none, 3, 4, none}};
constexpr Shape C{3, {"_1", "_2a", "_2b", "_3a", "_3b", "", "_4a", "_4b", ""}, {none, 0, 0, 1, 2, none, 3, 4, none}};
constexpr Shape D{4, {"_1", "_2", "", "_3a", "_3b", "", "_4a", "_4b1", "_4b2"}, {none, 0, none, 1, 1, none, 3, 4, 4}};
constexpr Shape E{5, {"_1", "_2a", "_2b", "_3a", "_3b", "", "_4a", "_4b1", "_4b2"}, {none, 0, 0, 1, 2, none, 3, 4, 4}};
// The one shape with a form 5. Its last branch splits a step earlier than in D and E: the way back
// from 8 is 8, 5, 2, 0, not through 4.
constexpr Shape F{
    6, {"_1", "_2a", "_2b", "_3a", "_3b1", "_3b2", "_4a", "_4b1", "_4b2"}, {none, 0, 0, 1, 2, 2, 3, 4, 5}};

struct HeroType {
    const char* name;
    const Shape& shape;
};
// The order carries meaning: a type's number is its place here plus one, and each run of eleven
// entries is one class. Inserting or moving an entry would shift the names and classes of the
// types after it.
constexpr HeroType hero_types[] = {  // by type number, from 1
    // Animal
    {"ZagrobUjas", A},
    {"Angel", B},
    {"Meduza", C},
    {"RedDragon", A},
    {"BlackDragon", A},
    {"TvarBezdna", A},
    {"FallenAng", D},
    {"Hydra", B},
    {"Demon", D},
    {"Phoenix", A},
    {"SouthDragon", A},
    // Slayer
    {"Assasin", A},
    {"Elf", C},
    {"Troll", A},
    {"Chudi", C},
    {"BeautifulDeath", A},
    {"Demon_Warrior", C},
    {"Vampire", B},
    {"Volf", C},
    {"Umertvie", A},
    {"Snake", E},
    {"Voitelnica", C},
    // Mage
    {"ChildLight", A},
    {"Druid", B},
    {"Illusionist", C},
    {"MagicFairy", C},
    {"ServantsOfDarkness", B},
    {"MinistersOfHell", B},
    {"Shaman", A},
    {"Succubus", A},
    {"Pyromancer", A},
    {"Smashing", B},
    {"TerribleFairy", B},
    // Priest
    {"FlowerFairies", C},
    {"Sorcerers", B},
    {"Pirate", C},
    {"Rusal", A},
    {"Harpy", A},
    {"Blackthorn", A},
    {"Daybreakers", C},
    {"Water", B},
    {"Jin", A},
    {"Justice", A},
    {"VileSuccubs", A},
    // Defender
    {"Varvar", B},
    {"Dwarf", A},
    {"Gargoyle", A},
    {"Rider", A},
    {"Kentavr", A},
    {"Lizard", E},
    {"MinionsOfHell", B},
    {"WalkingDead", C},
    {"KnightOfDarkness", A},
    {"Horde", E},
    {"Robots", A},
    // Warrior
    {"Knight", C},
    {"Ork", A},
    {"MorskieTvari", F},
    {"Kopya", B},
    {"PoveliteliAnimals", B},
    {"Crusader", C},
    {"Skelet", A},
    {"Valkirya", A},
    {"Aristokrat", E},
    {"Pogonshik", B},
    {"Hero", B}};

constexpr int types_of_class = 11;

bool is_hero(int type) { return type >= 1 && type <= int(std::size(hero_types)); }

// Walks from the last form toward the first until it meets the given form or runs out. In shape D,
// 8 leads to 4, so form 4 grows into it; form 3 does not, as the walk goes 8, 4, 1, 0. A form also
// counts as growing into itself.
bool grows_into(const Shape& shape, int form, int last) {
    while (last != form && last != none) last = shape.from[last];
    return last == form;
}

}  // namespace

// An unknown number leaves the former names and class in place. Number 12 takes entry 11,
// "Assasin", and class 11 / 11 = 1, the second one; its form 3 becomes "Assasin_3" and its form 2
// stays empty.
void HeroStatCalculator::Unit_Control(int numberUnit) {
    if (!is_hero(numberUnit)) return;
    auto& [name, shape] = hero_types[numberUnit - 1];
    for (int form = 0; form < 9; ++form) {
        Unit_Forms[form].clear();
        if (*shape.ending[form]) Unit_Forms[form].append(name).append(shape.ending[form]);
    }
    auto& hero_class = hero_classes[(numberUnit - 1) / types_of_class];
    Unit_Class = hero_class.name;
    Unit_Class_int = hero_class.number;
}

// Joins the branch letters of the last forms that the grade can still reach. For type 7, of shape
// D, grade 3 gives "a", grade 4 gives "b1b2" and grade 1 gives "ab1b2".
std::string HeroStatCalculator::CheckEvolutionLine(int type, int grade) {
    if (!is_hero(type)) return "";
    const Shape& shape = hero_types[type - 1].shape;
    // Cuts off the leading "_4", so "_4b1" becomes "b1". The size of the literal counts its
    // closing zero, hence the minus one.
    const auto branch = [&](int last) { return std::string(shape.ending[last]).substr(std::size("_4") - 1); };

    std::string reached;
    const int form = form_index(grade);
    // The range is tested first, so a negative grade never gets to index the endings.
    if (grade >= 1 && grade <= 25 && *shape.ending[form])
        for (int last : {6, 7, 8})
            if (*shape.ending[last] && grows_into(shape, form, last)) reached += branch(last);
    // All others count as the last branch, the first form too.
    if (reached.empty()) reached = branch(*shape.ending[8] ? 8 : 7);
    return reached;
}

int tree_shape(int type) { return is_hero(type) ? hero_types[type - 1].shape.number : 0; }

// The path starts with the form itself and ends with 0, so entry 1 is the form that it grows out
// of. It is empty for an unknown type or a form that the tree lacks, which callers use as the test
// for a missing form.
std::vector<int> path_to_form(int type, int form) {
    if (!is_hero(type) || form < 0 || form > 8) return {};
    const Shape& shape = hero_types[type - 1].shape;
    if (!*shape.ending[form]) return {};
    std::vector<int> path;
    for (; form != none; form = shape.from[form]) path.push_back(form);
    return path;
}
