// Heroes join the roster: out of chests, which the server opens, and out of the bag.
#include "summon/summon_unit.h"

#include "engine/numbers.h"
#include "heroes/hero_records.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/mastery_control.h"
#include "heroes/roster.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/check_session.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/select_avatar.h"
#include "quests/quest_numbers.h"
#include "story/story.h"
#include "summon/chest_keys.h"
#include "summon/chest_open_anim.h"

OPERATIONS(Summon_Unit, SelectButton, HowMuchSummon, Summon)

// None when a number of any hero can't be read; those whom the game doesn't know are left out. Avatars, the roster's
// new size and items can follow the heroes.
static std::vector<RosterHero> read_summoned(std::string_view answer) {
    // Whichever of the three marks stands first ends the heroes: each pass cuts at its own mark,
    // and an answer without that mark stays whole. The order of the list therefore makes no
    // difference.
    for (auto next : {mark::double_line, mark::barred_circle, mark::double_bar})
        answer = before_first(answer, next).value_or(answer);
    std::vector<RosterHero> heroes;
    // A hero takes ten fields, of which the first nine are read, so the second hero's id is field
    // 10 and its type field 11. An empty id is skipped instead of failing the answer.
    for (const Fields& record : records(split(answer, mark::dash), 10)) {
        if (record[0].empty()) continue;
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
        // One bad number gives up the whole answer. GetDataValue takes the empty list for a
        // failure before it has changed anything, so no hero joins from an answer read by half.
        if (!readable) return {};
        if (is_hero(hero.type)) heroes.push_back(hero);
    }
    return heroes;
}

static std::optional<int> read_roster_size(std::string_view answer) {
    return read_int(section(answer, mark::double_line, mark::double_bar).value_or(""));
}

static void count_for_quests(const RosterHero& hero, int chest) {
    Game_Control& menu = *Game_Control::GC;
    // Chests count from 1, so bronze adds to bronze_chests itself, silver to the number after it
    // and gold to the one after that. The three achievements must keep consecutive numbers in this
    // order.
    menu.QuestCheckAchievement(achievement::bronze_chests + chest - 1, 1);
    if (hero.gold) menu.QuestCheckAchievement(achievement::gold_heroes_from_chests, 1);
    menu.QuestCheckDaily(quest::heroes_from_chests, 1);
    menu.QuestCheckWeekly(quest::heroes_from_chests, 1);
}

// The hero whose panel is open stays selected.
static void join_roster(const std::vector<RosterHero>& heroes) {
    Game_Control& menu = *Game_Control::GC;
    // Noted before the heroes are added, so that the selection can be put back afterwards. With
    // the panel closed it is null, and the selection stays as the additions leave it.
    const Ref<Unit> on_panel = menu.Panel_Info_Hero->shown() ? Unit::SelectedUnit : nullptr;
    for (const RosterHero& hero : heroes) {
        HeroStatCalculator::calculate_own(add_to_roster(hero));
        menu.QuestCheckAchievement(achievement::summons, 1);
    }
    Mastery_Control::MC->CheckStatMastery();
    if (!on_panel) return;
    Unit::SelectedUnit = on_panel;
    on_panel->StatCheckMax(false);
}

bool Summon_Unit::GetDataValue(const std::string& dataLoad, bool from_inventory, int rank_summon) {
    Game_Control& menu = *Game_Control::GC;
    const std::vector<RosterHero> heroes = read_summoned(dataLoad);
    // Heroes from the bag keep the present roster size, so for them the check below can only fail
    // for want of heroes.
    const std::optional<int> roster_size = from_inventory ? Game_Control::Max_Unit : read_roster_size(dataLoad);
    if (heroes.empty() || !roster_size) return false;

    Game_Control::Max_Unit = *roster_size;
    join_roster(heroes);
    // Heroes from the bag still count as summons in join_roster, but not towards the chest
    // achievements or the daily and weekly quests.
    if (!from_inventory)
        for (const RosterHero& hero : heroes) count_for_quests(hero, rank_summon);
    menu.QuestCheckAchievementSort();
    show_roster_size();
    menu.SortUnitsInArmy("AllFromInventory");
    if (from_inventory) return true;

    ChangeTotalSummonValue();
    deal(heroes);
    ShowChestOpenAnimation();
    return true;
}

// Those that came with the heroes.
void Summon_Unit::GetAvatars(const std::string& dataLoad) {
    const std::string_view avatars = after_first(dataLoad, mark::barred_circle).value_or("");
    earn_avatars(read_avatars(before_first(avatars, mark::double_line).value_or(avatars)));
}

void Summon_Unit::Summon(int rank_summon) {
    if (!Control_Panel::ignores_presses()) start(SummonToDB(rank_summon));
}

// The server knows whether today's silver chest is free, and answers with the keys that are left.
Task<> Summon_Unit::SummonToDB(int rank_summon) {
    const Pressed pressed(SelectedSummonButton);
    const Blocked blocked;
    // Copied before the wait, since HowMuchSummon can change the member while the server answers;
    // the free summon below must be judged by the number that was sent.
    const int count = how_much_summon;
    const Reply reply = co_await post(ServerUrls::SummonUrl, Form()
                                                                 .add("tokenPost", Game_Control::Key)
                                                                 .add("countSummon", count)
                                                                 .add("typeSummon", rank_summon)
                                                                 .add("Session", CheckSession::Session));
    if (!reply) co_return;
    // Set ahead of GetDataValue, which calls for the chest's animation before it returns. Boxes
    // count from 0, so the gold chest, 3, becomes box 2.
    ChestOpen_anim::CurrentBox = rank_summon - 1;
    if (!GetDataValue(reply.text, false, rank_summon)) co_return;

    constexpr int silver = 2;
    // Only a single hero from the silver chest ends the free offer; ten at once leave it standing.
    if (Game_Control::GC->freeSummon == 1 && count == 1 && rank_summon == silver) offer_free_summon(false);
    GetAvatars(reply.text);
    LoadData::LD->GetInventory(reply.text, false);
    Story::move_on({{43, 44}});
}
