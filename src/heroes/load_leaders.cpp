// The player's leaders, and the one that he placed in each battle mode.
#include "engine/text.h"
#include "formations/formations.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "heroes/leader.h"
#include "heroes/leader_records.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

// Gives one entry for every three fields, or none at all when a number in a record that names a
// leader can't be read.
std::optional<std::vector<LeaderRecord>> read_leaders(std::string_view text) {
    std::vector<LeaderRecord> leaders;
    for (const Fields& record : records(split(text, mark::dash), 3)) {
        LeaderRecord& leader = leaders.emplace_back();
        // The entry is already in the list, so an empty place keeps its position. place_leaders
        // pairs entries with squads by position alone, and skipping one here would shift every
        // later leader to the wrong squad.
        if (record[0].empty() || record[0] == "0") continue;
        if (!take_fields(record, {{0, leader.type}, {1, leader.grade}, {2, leader.gold}})) return {};
    }
    return leaders;
}

namespace {

// An elite leader's card tells which wave he leads.
void tell_wave(const LeaderRecord& leader, int wave) {
    const auto& cards = Game_Control::GC->All_Player_Leader;
    const auto card = std::ranges::find_if(
        cards, [&](const Ref<Leader>& card) { return card->Type == leader.type && card->Grade == leader.grade; });
    if (card != cards.end()) (*card)->Campaign_elite = wave;
}

// One for each squad.
void place_leaders(const std::vector<LeaderRecord>& leaders) {
    // The order is that of the answer's records. Moving a name here gives its squads the leaders
    // of another mode.
    constexpr const char* modes[] = {"Campaing",      "ArenaDefense", "ArenaAttack", "Dungeon",
                                     "CampaingElite", "Labyrinth",    "BossGlobal"};
    auto leader = leaders.begin();
    for (const char* mode : modes) {
        int wave = 0;
        const auto& squads = find_formation(mode)->squads;
        for (auto& squad : squads) {
            // A list that ends early leaves the remaining squads as they are.
            if (leader == leaders.end()) return;
            place_leader(squad, leader->type, leader->grade, leader->gold);
            // Waves count from 1 and start again with each mode; a mode with a single squad has
            // none to tell.
            if (squads.size() > 1) tell_wave(*leader, ++wave);
            ++leader;
        }
    }
}

// The owned leaders stand before the barred circle and the placed ones after it. Without that mark
// the whole answer counts as owned and nothing is placed. Both lists are read before either is
// used, so an unreadable one changes nothing.
bool load_leaders(const std::string& answer) {
    const auto owned = read_leaders(before_last(answer, mark::barred_circle).value_or(answer));
    const auto placed = read_leaders(after_first(answer, mark::barred_circle).value_or(""));
    if (!owned || !placed) return false;
    for (const LeaderRecord& leader : *owned)
        if (leader.type) LoadData::LD->AddLeaderToPlayer(leader.type, leader.grade, leader.gold);
    // Comes after the owned leaders are added, because tell_wave searches their cards by type and
    // grade.
    place_leaders(*placed);
    return true;
}

}  // namespace

Task<> LoadData::LoadPlayerLeaders() {
    Game_Control::GC->Canvas_Leader->canvas_on = true;
    return start_up_load(8, ServerUrls::StatGetUrl, session_form("m_loadLeaders"), load_leaders);
}

void LoadData::AddLeaderToPlayer(int type, int grade, bool gold) {
    constexpr int type_with_skill = 12;
    Game_Control& menu = *Game_Control::GC;
    const Ref<Node> card = copy(menu.Leader_Prefab, menu.Content_Leader);
    Leader& leader = *Ref<Leader>(card->get<Leader>());
    leader.Type = type;
    leader.Grade = grade;
    leader.Stars = grade_band(grade);
    leader.is_Gold = gold;
    if (type == type_with_skill) leader.skill_have = true;
    dress(card_of(leader), type, grade, gold);
    // A leader has no class of his own in the answer; it comes from the hero record of the same
    // type.
    leader.Class = hero_record(type).hero_class.name;
    leader.Class_int = hero_record(type).hero_class.number;
    menu.All_Player_Leader.push_back(&leader);
}
