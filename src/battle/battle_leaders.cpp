// The leaders of both sides, behind them and in the battle's statistics.
#include "battle/battle_control.h"
#include "battle/battle_look.h"
#include "battle/battle_text.h"
#include "battle/load_data_battle.h"
#include "engine/numbers.h"
#include "generator/control_heroes.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "menu/game_control.h"

// A generated battle takes its hero types from Control_Heroes, other battles from Game_Control. If
// the one needed isn't there the result is empty, and callers have to test for that.
Ref<EvolutionInfoTree> evolution_of(int type) {
    const bool generated = LoadData_Battle::battle_type == generated_battle;
    if (generated ? !Control_Heroes::CH : !Game_Control::GC) return {};
    return at(generated ? Control_Heroes::CH->AllUnits_Evol : Game_Control::GC->AllUnits_Evol, type);
}

// Reads the line for the leader's grade: "12/5" puts 12 in place 0 and 5 in place 1. Values beyond
// the seventh are dropped, and one that can't be read counts as 0. Places without a value, and all
// of them when it returns early, keep what they had; clear_leaders sets them to 0.
static void take_skill_values(Battle_Leader& leader) {
    const auto type = evolution_of(leader.Type);
    if (!type || !type->skill_ready || leader.Grade == 0) return;
    const std::string line = at(type->skill_leader_value, leader.Grade);
    const Fields values = split(line, "/");
    for (std::size_t i = 0; i < std::min(values.size(), leader.passive_value.size()); ++i)
        leader.passive_value[i] = read_int(values[i]).value_or(0);
}

static void show_leader(Battle_Leader& view, const LeaderRecord& record) {
    const HeroClass& Class = hero_record(record.type).hero_class;
    view.Type = record.type, view.Grade = record.grade;
    view.Class_int = Class.number;
    // The card shows five stars at most, whatever the grade gives.
    view.Stars = std::min(star_count(record.grade), 5);
    // The position in hero_classes, which is separate from the class's own number stored above.
    const auto place = std::ranges::find(hero_classes, Class.name, &HeroClass::name) - hero_classes;
    dress_for_battle(card_of(view), {record.type, record.grade, view.Stars, int(place), record.gold});
    // Copied after the card is dressed, so the particles match the colour that the ellipse has
    // then. The skill values come last because they are looked up by the Type and Grade set above.
    view.ParticleForLeader->particles->colour = view.BackEllipse->colour;
    take_skill_values(view);
}

void LoadData_Battle::show_leaders(const std::array<LeaderRecord, 2>& leaders) {
    const std::array on_field = {Leader_Left, Leader_Right}, in_statistics = {Leader_stat_l, Leader_stat_r};
    // Index 0 is the left side and 1 the right, in all three arrays. A type of 0 means that the
    // side has no leader: his card in the statistics is hidden and nothing is filled in.
    for (std::size_t side = 0; side < leaders.size(); ++side) {
        in_statistics[side]->node()->show(leaders[side].type != 0);
        if (leaders[side].type == 0) continue;
        show_leader(*on_field[side], leaders[side]);
        show_leader(*in_statistics[side], leaders[side]);
    }
    Leader_Right->Avatar_leader->scale.x = -1;  // he looks where his side does
}

void LoadData_Battle::hide_leaders() const {
    for (const auto& leader : {Leader_Left, Leader_Right})
        if (leader) leader->node()->hide();
}

// Takes all four cards back to an empty place. The skill values have to go too, since a later
// leader without a ready skill wouldn't overwrite them.
void LoadData_Battle::clear_leaders() {
    for (const auto& leader : {Leader_Left, Leader_Right, Leader_stat_l, Leader_stat_r}) {
        leader->Type = leader->Grade = leader->Class_int = leader->Stars = 0;
        leader->passive_value = {};
        leader->GoldRamka->hide();  // it stands for his bonus
        leader->node()->hide();
    }
}

// Asks the server for the leaders of this battle type and wave. They are shown only if a reply
// came, the battle isn't in the arena and the text could be read; otherwise the cards stay as they
// are.
Task<> LoadData_Battle::m_loadLeadersBattle() {
    const Reply reply = co_await ask_patiently([] {
        return session_form("m_loadLeadersBattle")
            .add("BattleType", battle_type)
            .add("Wave", Battle_Control::selected_wave);
    });
    const bool in_arena = battle_type == arena_battle;  // which told of them with the fighters
    Sides sides;
    if (reply && !in_arena && read_leaders(reply.text, sides)) show_leaders(sides.leaders);
}
