/*
 * Keeps the tutorial from stopping at a step that the player can't carry out. step_instead_of
 * finds the lesson that a step belongs to, runs its check on the player's heroes, items and
 * currencies, and names the step to go on with if the check fails. The checks only read shared
 * state, so the roster, the inventory and the experience table must exist before they are called.
 * The heroes of type knight are also listed here, strongest first.
 */
#include "story/lessons.h"

#include "heroes/evolution/fusion.h"
#include "heroes/experience_table.h"
#include "heroes/unit.h"
#include "items/artefacts.h"
#include "items/inventory.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "story/story.h"

static constexpr int knight = 56;  // a hero's type

std::vector<Ref<Unit>> knights() {
    // A copy, so that removing and sorting leave the player's roster alone. Empty places are
    // dropped, so callers can use each hero without a check.
    std::vector<Ref<Unit>> found = Game_Control::GC->All_Player_Units;
    std::erase_if(found, [](auto& hero) { return !hero || hero->Type != knight; });
    std::ranges::stable_sort(found, std::greater(), [](auto& hero) { return hero->Exp; });
    return found;
}

std::vector<Ref<Unit>> knights_of_one_star() {
    auto found = knights();
    std::erase_if(found, [](auto& hero) { return hero->Star != 1; });
    return found;
}

namespace {

Ref<Unit> first_hero() { return at(Game_Control::GC->All_Player_Units, 0); }

// The table starts with level 2, so level 13 is read at place 11. If that asks for 1000 and the
// hero has 900, the bottle must hold at least 100. The grade's cap is tested first.
bool can_reach(const Ref<Unit>& hero, int level) {
    return level <= level_cap(hero->Grade) &&
           at(ExperienceTable::ET->of_hero(hero->Star), level - 2) - hero->Exp <= Inventory::Inv->Exp_heroes_bottle;
}

bool can_level_up() {
    const Ref<Unit> hero = first_hero();
    return hero && can_reach(hero, hero->Level + 1);
}

bool can_equip() {
    const Ref<Unit> hero = first_hero();
    // One artefact is enough if the hero's place for its type is empty; types count from 1, places
    // from 0.
    return hero && std::ranges::any_of(Inventory::Inv->All_Inventory_Art, [&](auto& artefact) {
               return artefact && !at(hero->Artefacts, artefact->art_type - 1);
           });
}

bool can_upgrade_armour() {
    constexpr int armour = 3;
    const Ref<Unit> hero = first_hero();
    const Ref<Item> worn = hero ? hero->Artefacts[armour - 1] : nullptr;
    return worn && worn->art_upgrade < highest_upgrade &&
           Game_Control::Gold >= at(ExperienceTable::ET->CostUpgradeArtefact, worn->art_upgrade);
}

bool can_become_a_master() {
    const Ref<Unit> hero = at(knights(), 0);
    return hero && hero->Level < level_cap(hero->Grade) && can_reach(hero, level_cap(hero->Grade));
}

// The first of them evolves, and the next three are used up.
bool can_evolve() {
    const auto heroes = knights_of_one_star();
    const Fusion& fusion = fusion_of(1);
    // The count comes first, because the lines after it read the hero to evolve and the materials
    // behind him. He must also lead the list of all knights, so a knight of more stars with higher
    // experience makes the lesson impossible.
    return std::ssize(heroes) > fusion_materials && heroes[0] == knights()[0] && heroes[0]->Level >= fusion.level &&
           Inventory::Inv->Souls >= fusion.souls &&
           std::none_of(heroes.begin() + 1, heroes.begin() + 1 + fusion_materials,
                        [](auto& hero) { return hero->isBlock || hero->SelectedArenaSlot; });
}

bool can_summon() {
    constexpr int silver = 1;
    const Game_Control& menu = *Game_Control::GC;
    // A silver key or a free summon isn't enough; the roster also needs room for one more hero.
    return std::ssize(menu.All_Player_Units) < Game_Control::Max_Unit &&
           (menu.freeSummon == 1 || Inventory::Inv->Keys[silver] > 0);
}

// Both ends of the range belong to the lesson.
struct Lesson {
    int first, last;  // its steps
    bool (*possible)();
    int next;
};
const Lesson lessons[] = {
    {12, 12, can_level_up, 13},         {18, 18, can_equip, 19},  {19, 19, can_upgrade_armour, 20},
    {34, 34, can_become_a_master, 35},  {35, 42, can_evolve, 43}, {43, 43, can_summon, 44},
    {44, 44, [] { return false; }, 45},  // nothing is left to learn
};

}  // namespace

// Empty if the step belongs to no lesson or can be done. At step 38, for example, a failed
// can_evolve gives 43. The step returned isn't checked itself, so it may need a call of its own.
std::optional<int> step_instead_of(int step) {
    const auto lesson = std::ranges::find_if(lessons, [&](auto& l) { return l.first <= step && step <= l.last; });
    if (lesson == std::end(lessons) || lesson->possible()) return {};
    return lesson->next;
}

bool in_lessons() {
    constexpr int first_lesson = 1, last_lesson = 43;
    return Story::TutorialStep >= first_lesson && Story::TutorialStep <= last_lesson;
}

Task<> welcome_given_heroes() {
    if (!in_lessons()) co_return;
    // Runs over a copy, since summoning may change the inventory's list meanwhile. Each summon
    // ends before the next begins.
    for (const Ref<Item> card : std::vector(Inventory::Inv->All_Inventory_hero))
        co_await SendData::Summon_Inv_Hero(card->Id, card->node());
}
