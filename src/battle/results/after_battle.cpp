/*
 * Asks the server what a battle has changed and carries the answer into the menu's state. The
 * table of kinds tells for each battle type which numbers must come, which fields name the place
 * of the battle, and which function takes the kind's own part. ask_what_changed builds the
 * request; take_what_changed splits and checks the answer, then applies the player, the heroes,
 * the kind's own part and the inventory, in that order. Both need the same battle type and an
 * unchanged formation, since heroes are told by place and not by name.
 */
#include "battle/results/after_battle.h"

#include "arena/arena_reward.h"
#include "battle/battle_control.h"
#include "battle/battle_types.h"
#include "battle/launch.h"
#include "battle/results/return_from_battle.h"
#include "campaign/campaign_map.h"
#include "campaign/star_chests.h"
#include "dungeon/dungeon_control.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "formations/formations.h"
#include "heroes/hero_stat_calculator.h"
#include "net/load_data.h"
#include "net/take_fields.h"
#include "player/energy_control.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"
#include "shop/check_every.h"
#include "shop/iap_control.h"
#include "shop/rewarded_ads.h"
#include "story/story.h"
#include "story/tutorial.h"
#include "trials/trial.h"

namespace {

// Fields 0 to 9 are the player's. Two for each place of the formation follow if the kind tells of
// heroes; otherwise its own fields begin at 10.
constexpr std::size_t first_own_field = 10, after_heroes = first_own_field + 2 * squad_size;

// The answer begins with the same numbers after every battle. Each kind goes on in its own way.
struct AfterBattle {
    int battle_type;
    bool tells_heroes = false;  // a level and the experience for each place of the formation
    // How many fields from the start must be present and readable before anything is applied.
    // Later ones are optional.
    std::size_t numbers = first_own_field;
    std::vector<FormField> (*where)() = [] { return std::vector<FormField>(); };  // it was fought
    // Takes the kind's own fields and returns whether a next level has opened.
    bool (*take)(const Fields& fields, const std::string& answer) = [](auto&, auto&) { return false; };
};

// A missing or unreadable field counts as 0.
int number(const Fields& fields, std::size_t place) { return read_int(at(fields, place)).value_or(0); }

void set_achievement(int quest, int progress) {
    Game_Control& menu = *Game_Control::GC;
    // The server tells the whole count, so it replaces the old one instead of being added.
    if (const auto row = at(menu.All_quest_Achievement, quest)) row->CurrentValue = progress;
    menu.QuestCheckAchievement(quest, 0);
}

void advance_quests(int quest, int by) {
    Game_Control::GC->QuestCheckDaily(quest, by);
    Game_Control::GC->QuestCheckWeekly(quest, by);
}

// Fields: the map's stars, the level's, and two achievements.
bool take_level(const CampaignMap& map, const Fields& fields, std::size_t first, int levels_won) {
    show_star_total(map.stars(), number(fields, first));
    const bool next_level = map.take_result(number(fields, first + 1));
    // The exchange sets the victories back to 0, so that the next answer does not count them
    // again.
    advance_quests(quest::campaign_victories, std::exchange(Battle_Control::QuestBattleCampaignWin, 0));
    set_achievement(levels_won, number(fields, first + 2));
    set_achievement(achievement::player_levels, number(fields, first + 3));
    return next_level;
}

// The tutorial shows the dungeon and the arena when they open.
void go_on_with_tutorial() {
    // total_lastLevel is one ahead of the victories: 8 means that level 7 was won.
    const int won = Campaing_Level::CL->total_lastLevel - 1;
    const Story& story = *Story::ST;
    for (auto& level :
         {story.Tutorial_Show_Click_1_level, story.Tutorial_Show_Click_2_level, story.Tutorial_Show_Click_3_level,
          story.Tutorial_Show_Click_4_level, story.Tutorial_Show_Click_5_level, story.Tutorial_Show_Click_6_level})
        if (level->shown()) return level->hide();
    // Reached only when no click hint was showing. A visible one is hidden above and ends the step
    // there.
    if (won == Tutorial::LevelFor_Undeground) Story::move_on({{45, 46}});
    if (won == Tutorial::LevelFor_Arena) Story::move_on({{45, 47}, {46, 47}});
}

bool take_campaign(const Fields& fields, const std::string& answer) {
    const CampaignMap map = normal_map();
    // Read before take_level changes the map. The last story is due only if this battle turned the
    // answer from no to yes.
    const bool was_won = map.is_won(1);
    const bool next_level = take_level(map, fields, after_heroes, achievement::campaign_levels);
    ReturnFromBattle::RFB->show_last_story = !was_won && map.is_won(1);
    if (next_level) go_on_with_tutorial();
    open_what_campaign_earns();
    LoadData::LD->GetInventoryArt(answer);
    Game_Control::GC->CheckBestArtefact(false);
    return next_level;
}

bool take_elite_campaign(const Fields& fields, const std::string&) {
    return take_level(elite_map(), fields, first_own_field, achievement::elite_levels);
}

bool take_arena(const Fields& fields, const std::string&) {
    Game_Control& menu = *Game_Control::GC;
    // Kept from before the battle, as take_fields overwrites ArenaTry below. The crystals spent
    // are reckoned from it: 3 tries give 3 * 10 - 10 = 20.
    const int tries = Game_Control::ArenaTry;
    if (IAP_Control::IAPC && tries >= IAP_Control::IAPC->ArenaTryFree)
        menu.QuestCheckAchievement(achievement::crystals_spent, tries * 10 - 10);
    take_fields(fields,
                {{10, Game_Control::ArenaTry}, {11, Game_Control::ArenaRankExp}, {12, Game_Control::Rank_Arena}});
    menu.CheckCostArena();
    menu.RankArena_Calculate(true);
    // Field 13 is shown as text and lies just beyond the 13 checked numbers, 0 to 12.
    menu.Text_crystal_rank->text = Game_Control::Rank_Arena ? at(fields, 13) : "0";
    if (!Game_Control::Rank_Arena) enable(menu.Button_GetRewardRank, false);
    take_rank_bonuses(fields, 14);
    return false;
}

bool take_dungeon(const Fields& fields, const std::string&) {
    DungeonControl& dungeon = *DungeonControl::DC;
    // A 1 here means that the cell was beaten; only then do the cell and the quests advance. The
    // depth is taken either way.
    if (number(fields, after_heroes) == 1) {
        dungeon.beat_selected_cell();
        advance_quests(quest::dungeon_victories, 1);
    }
    dungeon.max_height = number(fields, after_heroes + 1);
    IAP_Control::IAPC->CheckDung1();
    IAP_Control::IAPC->CheckDung2();
    set_achievement(achievement::dungeon_depth, dungeon.max_height);
    set_achievement(achievement::player_levels, number(fields, after_heroes + 2));
    Tutorial::TUT->CheckOpenButtons();
    return false;
}

// The victory itself has lowered the count; what the list shows follows here.
bool take_trial(const Fields&, const std::string&) {
    // SelectedTrial counts from 1, the list from 0.
    if (const auto trial = at(Trial::TR->TrialComp, Trial::SelectedTrial - 1)) {
        std::string& shown = trial->Text_Trial_try->text;
        // A shown 3 becomes 2, while 0 or an unreadable text ends as 0.
        shown = std::to_string(std::max(difference(read_int(shown).value_or(0), 1), 0));
    }
    advance_quests(quest::trials, 1);
    return false;
}

// A kind may set tells_heroes only if find_formation knows its battle type, because the result is
// dereferenced both when asking and when taking.
const AfterBattle kinds[] = {
    {.battle_type = campaign_battle,
     .tells_heroes = true,
     .numbers = after_heroes + 4,
     .where = level_fields,
     .take = take_campaign},
    {.battle_type = arena_battle, .numbers = 13, .take = take_arena},
    {.battle_type = dungeon_battle,
     .tells_heroes = true,
     .numbers = after_heroes + 3,
     .where = dungeon_cell_fields,
     .take = take_dungeon},
    {.battle_type = trial_battle, .tells_heroes = true, .numbers = after_heroes, .take = take_trial},
    {.battle_type = elite_battle,
     .numbers = first_own_field + 4,
     .where = elite_level_fields,
     .take = take_elite_campaign},
    {.battle_type = labyrinth_battle, .tells_heroes = true, .numbers = after_heroes},
};

AfterBattle kind_of(int battle_type) {
    const auto found = std::ranges::find(kinds, battle_type, &AfterBattle::battle_type);
    // An unlisted type gets the defaults: the player's ten fields are taken, no heroes, and no
    // next level is reported.
    return found == std::end(kinds) ? AfterBattle{battle_type} : *found;
}

bool take_player(const Fields& fields) {
    Game_Control& menu = *Game_Control::GC;
    DungeonControl& dungeon = *DungeonControl::DC;
    // These two have no variable to be read into here; they are passed to the functions that show
    // them.
    int experience = 0, energy = 0;
    if (!take_fields(fields, {{0, Game_Control::Player_Level, 1},
                              {1, experience},
                              {2, Game_Control::Gold},
                              {3, Game_Control::Crystals},
                              {4, energy, 0},
                              {5, EnergyControl::Max_Energy, 0},
                              {6, EnergyControl::EC->TimeRestore},
                              {7, dungeon.time_dungeon_afk},
                              {8, dungeon.Dungeon_Try},
                              {9, dungeon.TimeRestore}}))
        return false;
    menu.show_player_level();
    menu.show_experience(experience);
    menu.show_gold();
    menu.show_crystals();
    EnergyControl::EC->show_energy(energy);
    dungeon.show_lamps();
    return true;
}

void take_heroes(const Fields& fields, const Formation& formation) {
    Game_Control& menu = *Game_Control::GC;
    for (int field = first_own_field; auto& slot : menu.*formation.slots) {
        if (const Ref<Unit> hero = slot->slotUnit) {
            take_fields(fields, {{field, hero->Level}, {field + 1, hero->Exp}});
            // Brought into range before the text and the hero's values are made from it, so a told
            // level of 0 counts as 1.
            hero->Level = std::clamp(hero->Level, 1, hero->MaxLevel);
            hero->Exp = std::max(hero->Exp, 0);
            hero->Text_Level->text = std::to_string(hero->Level);
            HeroStatCalculator::calculate_own(hero);
        }
        // Outside the check for a hero, since an empty place has its two fields as well. Place 2
        // is always at 14 and 15, whoever is missing before it.
        field += 2;
    }
    for (auto& any : formations)  // they stand in others, too
        for (auto& slot : menu.*any.slots)
            if (slot->slotUnit) slot->Text_Level->text = std::to_string(slot->slotUnit->Level);
    menu.PowerFormation();
    menu.SortUnitsInArmy("AllFromBackBattle");
}

// An empty place may have nothing to tell.
bool is_readable(const AfterBattle& kind, const Fields& fields) {
    // Comes first, because the loop indexes the fields without asking again.
    if (fields.size() < kind.numbers) return false;
    for (std::size_t place = 0; place < kind.numbers; ++place) {
        const bool of_hero = kind.tells_heroes && place >= first_own_field && place < after_heroes;
        if (!read_double(fields[place]) && !(of_hero && fields[place].empty())) return false;
    }
    return true;
}

}  // namespace

Form ask_what_changed(int battle_type) {
    const AfterBattle kind = kind_of(battle_type);
    Form form = session_form("m_LoadAfterBattle", {{"typeReturn", battle_type}});
    for (auto& field : kind.where()) form.add(field.name, field.value);
    // The places go out in the order in which take_heroes reads them back, with 0 for an empty
    // one.
    if (kind.tells_heroes)
        for (int place = 0; auto& slot : (*Game_Control::GC).*find_formation(battle_type)->slots)
            form.add("unit_" + std::to_string(place++), slot->slotUnit ? slot->slotUnit->Unit_ID : 0);
    return form;
}

bool take_what_changed(int battle_type, const std::string& answer) {
    const AfterBattle kind = kind_of(battle_type);
    // The numbers stand before the first double bar and the inventory after it. Without a bar the
    // whole answer is numbers, and the inventory stays untouched.
    const Fields fields = split(before_first(answer, mark::double_bar).value_or(answer), mark::dash);
    // The check runs before anything is applied, so an answer that is too short or garbled changes
    // nothing. The false returned then looks the same as that of a battle that opened no level.
    if (!is_readable(kind, fields) || !take_player(fields)) return false;
    if (kind.tells_heroes) take_heroes(fields, *find_formation(battle_type));
    const bool next_level = kind.take(fields, answer);
    if (after_first(answer, mark::double_bar)) LoadData::LD->GetInventory(answer, false);
    Game_Control::GC->QuestCheckAchievementSort();
    if (RewardedAds::RA) RewardedAds::RA->LoadAd();
    CheckEvery::timerCheck = 60;
    return next_level;
}
