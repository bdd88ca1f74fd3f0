// The catalogue of hero types: their classes, and the names of their forms, which pictures and words are named after.
#include "heroes/hero_stat_calculator.h"
#include "heroes/unit.h"

namespace {

// How a type's tree branches, by form index. A name's ending is empty where the tree lacks the form. The branches are
// those that a form can still reach.
struct Shape {
    const char* ending[9];
    const char* branches[9];
};
constexpr Shape A{{"_1", "_2", "", "_3", "", "", "_4a", "_4b", ""}, {"b", "ab", "b", "ab", "b", "b", "a", "b", "b"}};
constexpr Shape B{{"_1", "_2", "", "_3a", "_3b", "", "_4a", "_4b", ""}, {"b", "ab", "b", "a", "b", "b", "a", "b", "b"}};
constexpr Shape C{{"_1", "_2a", "_2b", "_3a", "_3b", "", "_4a", "_4b", ""},
                  {"b", "a", "b", "a", "b", "b", "a", "b", "b"}};
constexpr Shape D{{"_1", "_2", "", "_3a", "_3b", "", "_4a", "_4b1", "_4b2"},
                  {"b2", "ab1b2", "b2", "a", "b1b2", "b2", "a", "b1", "b2"}};
constexpr Shape E{{"_1", "_2a", "_2b", "_3a", "_3b", "", "_4a", "_4b1", "_4b2"},
                  {"b2", "a", "b1b2", "a", "b1b2", "b2", "a", "b1", "b2"}};
constexpr Shape F{{"_1", "_2a", "_2b", "_3a", "_3b1", "_3b2", "_4a", "_4b1", "_4b2"},
                  {"b2", "a", "b1b2", "a", "b1", "b2", "a", "b1", "b2"}};

struct HeroType {
    const char* name;
    const Shape& shape;
};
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

struct HeroClass {
    const char* name;
    int number;
};
constexpr HeroClass classes[] = {{"Animal", 2}, {"Slayer", 5},   {"Mage", 6},
                                 {"Priest", 4}, {"Defender", 3}, {"Warrior", 1}};
constexpr int types_of_class = 11;

bool is_hero(int type) { return type >= 1 && type <= int(std::size(hero_types)); }

}  // namespace

void HeroStatCalculator::Unit_Control(int numberUnit) {
    if (!is_hero(numberUnit)) return;
    auto& [name, shape] = hero_types[numberUnit - 1];
    for (int form = 0; form < 9; ++form) {
        Unit_Forms[form].clear();
        if (*shape.ending[form]) Unit_Forms[form].append(name).append(shape.ending[form]);
    }
    auto& hero_class = classes[(numberUnit - 1) / types_of_class];
    Unit_Class = hero_class.name;
    Unit_Class_int = hero_class.number;
}

std::string HeroStatCalculator::CheckEvolutionLine(int type, int grade) {
    if (!is_hero(type)) return "";
    const bool known = grade >= 0 && grade <= 25;  // all others count as the last form
    return hero_types[type - 1].shape.branches[known ? form_index(grade) : 8];
}
