#include "summon/summon_unit.h"

#include "heroes/hero_stat_calculator.h"
#include "heroes/mastery_control.h"
#include "heroes/roster.h"
#include "menu/game_control.h"
#include "net/take_fields.h"
#include "player/select_avatar.h"

// None when a number of any hero can't be read. Avatars, the roster's new size and items can follow the heroes.
static std::vector<RosterHero> read_summoned(std::string_view answer) {
    for (auto next : {mark::double_line, mark::barred_circle, mark::double_bar})
        answer = before_first(answer, next).value_or(answer);
    std::vector<RosterHero> heroes;
    for (const Fields& record : records(split(answer, mark::dash), 10)) {
        RosterHero hero;
        const bool readable = take_fields(record, {{0, hero.id},
                                                   {1, hero.type},
                                                   {2, hero.grade},
                                                   {3, hero.gold},
                                                   {4, hero.hp},
                                                   {5, hero.damage},
                                                   {6, hero.defense},
                                                   {7, hero.speed},
                                                   {8, hero.accuracy}});
        if (!readable) return {};
        heroes.push_back(hero);
    }
    return heroes;
}

// Out of the bag they only join the roster. Chests, with their cards and quests, are still to come.
bool Summon_Unit::GetDataValue(const std::string& dataLoad, bool, int) {
    constexpr int heroes_summoned = 1;
    auto& menu = *Game_Control::GC;
    const std::vector<RosterHero> heroes = read_summoned(dataLoad);
    if (heroes.empty()) return false;
    for (const RosterHero& record : heroes) {
        HeroStatCalculator::calculate_own(add_to_roster(record));
        menu.QuestCheckAchievement(heroes_summoned, 1);
    }
    Mastery_Control::MC->CheckStatMastery();
    menu.QuestCheckAchievementSort();
    show_roster_size();
    menu.SortUnitsInArmy("AllFromInventory");
    return true;
}

// Those that came with the heroes.
void Summon_Unit::GetAvatars(const std::string& dataLoad) {
    const std::string_view avatars = after_first(dataLoad, mark::barred_circle).value_or("");
    earn_avatars(read_avatars(before_first(avatars, mark::double_line).value_or(avatars)));
}

// Lets the player leave the opened chest or open another one, as far as the keys reach.
void Summon_Unit::ShowButtonCloseAnim() {}
