// The player's leaders, and the one that he placed in each battle mode.
#include "engine/text.h"
#include "heroes/hero_look.h"
#include "heroes/hero_stat_calculator.h"
#include "items/leader.h"
#include "load/load_data.h"
#include "load/take_fields.h"
#include "net/server_urls.h"
#include "state/game_control.h"

namespace {

// Type 0 stands for no leader; such a record is kept so that those after it don't move up.
struct LeaderRecord {
    int type = 0, grade = 0;
    bool gold = false;
};

// In the answer's order.
struct Place {
    // The slot may be missing, and then place_leader does nothing for this place.
    Ref<Slot_Leader> Game_Control::*slot;
    Ref<Node> Game_Control::*particles;
    // 0 outside the elite campaign; otherwise the wave that is noted on the leader's card.
    int elite_wave = 0;
};
// A placed record finds its slot by position alone, so a new order here would put leaders into the
// wrong modes.
constexpr Place places[] = {
    {&Game_Control::Slot_Leader_Map, &Game_Control::ParticleForLeader_Map},
    {&Game_Control::Slot_Leader_Arena_Defense, &Game_Control::ParticleForLeader_Arena_Defense},
    {&Game_Control::Slot_Leader_Arena_Attack, &Game_Control::ParticleForLeader_Arena_Attack},
    {&Game_Control::Slot_Leader_Dungeon, &Game_Control::ParticleForLeader_Dungeon},
    {&Game_Control::Slot_Leader_Map_Elite_1, &Game_Control::ParticleForLeader_Map_Elite_1, 1},
    {&Game_Control::Slot_Leader_Map_Elite_2, &Game_Control::ParticleForLeader_Map_Elite_2, 2},
    {&Game_Control::Slot_Leader_Map_Elite_3, &Game_Control::ParticleForLeader_Map_Elite_3, 3},
    {&Game_Control::Slot_Leader_Labyrinth, &Game_Control::ParticleForLeader_Labyrinth},
    {&Game_Control::Slot_Leader_BossGlobal, &Game_Control::ParticleForLeader_BossGlobal},
};

// None when a number can't be read. An empty type or "0" stands for no leader, whatever follows it.
std::optional<std::vector<LeaderRecord>> read_leaders(std::string_view text) {
    std::vector<LeaderRecord> leaders;
    for (const Fields& record : records(split(text, mark::dash), 3)) {
        // The record is added before it is checked, so an empty one still takes its position. From
        // 5 2 1 0 0 0 7 1 0 come three records: type 5 for the first place, none for the second,
        // type 7 for the third.
        LeaderRecord& leader = leaders.emplace_back();
        if (record[0].empty() || record[0] == "0") continue;
        if (!take_fields(record, {{0, leader.type}, {1, leader.grade}, {2, leader.gold}})) return {};
    }
    return leaders;
}

void place_leader(const LeaderRecord& leader, const Place& place) {
    Game_Control& menu = *Game_Control::GC;
    const Ref<Slot_Leader> slot = menu.*place.slot;
    if (leader.type == 0 || !slot) return;
    slot->type = leader.type;
    slot->grade = leader.grade;
    slot->gold = leader.gold;
    slot->Leader_root->show();
    dress(card_of(*slot), leader.type, leader.grade, leader.gold);

    const Ref<Node> particles = menu.*place.particles;
    particles->show();
    particles->particles->colour = menu.grade_back_colour(grade_band(leader.grade));

    // The card is sought among those that AddLeaderToPlayer has made, by type and grade. Without a
    // match the slot is still filled and only the wave isn't noted.
    const auto card = std::ranges::find_if(menu.All_Player_Leader, [&](const Ref<Leader>& card) {
        return card->Type == leader.type && card->Grade == leader.grade;
    });
    if (place.elite_wave && card != menu.All_Player_Leader.end()) (*card)->Campaign_elite = place.elite_wave;
}

bool load_leaders(const std::string& answer) {
    // Without the mark the whole answer lists owned leaders and none is placed. Both parts are
    // read before either is applied, so an unreadable number in one leaves the menu untouched.
    const auto owned = read_leaders(before_last(answer, mark::barred_circle).value_or(answer));
    const auto placed = read_leaders(after_first(answer, mark::barred_circle).value_or(""));
    if (!owned || !placed) return false;
    // Owned leaders must be added before any is placed, because place_leader looks for their
    // cards.
    for (const LeaderRecord& leader : *owned)
        if (leader.type) LoadData::LD->AddLeaderToPlayer(leader.type, leader.grade, leader.gold ? "1" : "0");
    for (std::size_t i = 0; i < std::min(placed->size(), std::size(places)); ++i) place_leader((*placed)[i], places[i]);
    return true;
}

}  // namespace

Task<> LoadData::LoadPlayerLeaders() {
    Game_Control::GC->Canvas_Leader->canvas_on = true;
    return start_up_load(8, ServerUrls::StatGetUrl, session_form("m_loadLeaders"), load_leaders);
}

void LoadData::AddLeaderToPlayer(int type, int grade, const std::string& gold) {
    constexpr int type_with_skill = 12;
    Game_Control& menu = *Game_Control::GC;
    const Ref<Node> card = copy(menu.Leader_Prefab, menu.Content_Leader);
    Leader& leader = *Ref<Leader>(card->get<Leader>());
    leader.Type = type;
    leader.Grade = grade;
    // Stars follow from the grade by grade_band, which also picks the particles' colour in
    // place_leader.
    leader.Stars = grade_band(grade);
    leader.is_Gold = gold == "1";
    if (type == type_with_skill) leader.skill_have = true;
    dress(card_of(leader), type, grade, leader.is_Gold);
    // These two are static values shared by all, not results kept for this leader. They are taken
    // straight after dress; a step put between that changes them would give this leader another
    // class.
    leader.Class = HeroStatCalculator::Unit_Class;
    leader.Class_int = HeroStatCalculator::Unit_Class_int;
    // From here on place_leader can find the card.
    menu.All_Player_Leader.push_back(&leader);
}
