// A hero gains a star. Three others, or lost souls, are used up for it.
#include "formations/free_place.h"
#include "heroes/evolution/fusion.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "items/item_list.h"
#include "server/chat.h"
#include "server/market.h"

namespace practice {

namespace {

// Turns a hero into one of a higher grade and pays for it with other heroes, lost souls and Soul
// items. evolve checks the request against the hero, gives him a new id, lets use_up consume one
// material for each place and then draws whether he becomes gold. It works on a copy of the hero,
// which is written back to the account before find_places puts him into his formations again.
constexpr Refusal defends_the_arena{"Error: 040"};

// Tells whether it was a gold one.
bool use_up(Account& account, const HeroForm& evolving, const Fields& fields, int place) {
    const std::string number = std::to_string(place);
    // The first place has a condition of its own, which can_be_fused applies to souls and heroes
    // alike.
    const bool bound = place == 1;
    // A soul named for this place is taken, and a hero named for the same place is then not looked
    // at.
    if (fields.has("Soul_id_" + number)) {
        const std::string name = fields.text("Soul_id_" + number);
        const ItemKind* soul = item_kind(name);
        if (!soul || !soul->lost_soul || !can_be_fused(evolving, soul->soul_class, bound)) throw not_possible;
        pay(account.items[name], 1);
        return soul->gold;
    }
    // A copy, because his gold is still needed after he has been retired.
    const Hero hero = find_hero(account, fields.number("Unit_id_" + number));
    if (!can_be_fused(evolving, {hero.type, hero.grade}, bound)) throw not_possible;
    const std::vector<int>& defenders = formation(account, "arena_defense").heroes;
    if (std::ranges::find(defenders, hero.id) != defenders.end()) throw defends_the_arena;
    retire(account, hero.id);
    return hero.gold;
}

// As the game does it: he joins his formations anew, in the same wave of the elite one, and the world boss meets only
// those who were chosen for him since they evolved.
void find_places(Account& account, const Hero& hero) {
    // These names exist already, so formation adds no new entry while the loop runs over them.
    for (const std::string& mode : std::views::keys(account.formations)) {
        auto& [heroes, leaders] = formation(account, mode);
        const auto before = std::ranges::find(heroes, hero.id);
        if (before == heroes.end()) continue;
        *before = 0;
        if (mode == "boss") continue;
        // 18 places and 3 leaders in the elite formation make squads of 6, and 6 places with 1
        // leader make 6 as well.
        const std::size_t squad = heroes.size() / leaders.size();
        // Place 8 gives 8 / 6 * 6 = 6, the wave of places 6 to 11. His old place was emptied
        // above, so at least one is free there.
        const std::span wave = std::span(heroes).subspan((before - heroes.begin()) / squad * squad, squad);
        *free_place(wave, hero_record(hero.type).hero_class.number, [](int id) { return id == 0; }) = hero.id;
    }
}

std::string evolve(Account& account, const Fields& fields) {
    const int id = fields.number("Unit_id_0"), grade = fields.number("TargetEvolutionGrade"), new_id = free_id(account);
    Hero hero = find_hero(account, id);
    const Fusion& fusion = fusion_of(star_count(hero.grade));
    const std::vector<int> possible = next_grades(hero.type, hero.grade);
    // The type sent must be that of the hero he owns, and the grade one of those that may follow.
    if (hero.type != fields.number("TargetEvolutionType") || hero.level < fusion.level ||
        std::ranges::find(possible, grade) == possible.end())
        throw not_possible;

    rename_hero(account, id, new_id);  // from now on nobody can use him up
    // He counts himself: a gold hero with two gold materials makes 3.
    int gold_cards = hero.gold;
    for (int place = 1; place <= fusion_materials; ++place)
        gold_cards += use_up(account, {hero.type, hero.grade}, fields, place);
    pay(account.items["Soul"], fusion.souls);

    const bool new_avatar = brings_avatar(account, {.type = hero.type, .grade = grade});
    // Level, experience, skin and grade change, while his basic values stay as they were.
    hero.id = new_id, hero.grade = grade, hero.level = 1, hero.exp = 0, hero.skin = 0;
    // Gold is drawn anew. A chance of 30 wins with a roll of 30 and loses with 31.
    hero.gold = dice(1, 100) <=
                gold_chance(fusion_materials, gold_cards, vip_value(Privilege::gold_heroes, vip_level(account)));
    // Has to follow the draw, or the account would keep the old gold mark.
    find_hero(account, new_id) = hero;
    find_places(account, hero);
    lead_on(account, {{34, 43}});
    for (auto [achievement, value] : evolution_achievements(hero.type, grade, hero.gold))
        count_achievement(account, achievement, value);
    // The new grade counts here, so six stars are the first to be announced.
    if (star_count(grade) > 5) tell_everybody(account, fields, {"3", join(hero.type), join(grade), join(hero.gold)});
    return (new_avatar ? "⌽" : "") + join(account.items["Exp_h"], account.items["Soul"], new_id, hero.gold, hero.hp,
                                          hero.damage, hero.defense, hero.speed, hero.accuracy);
}

}  // namespace

static const SessionOperations evolution_operations = {{"stat_set.php", "m_evolutionNew", evolve}};

}  // namespace practice
