// The player's heroes meet an enemy: a window tells who fights for him, and leads into the battle.
#include "battle/load_data_battle.h"
#include "engine/numbers.h"
#include "engine/random.h"
#include "heroes/hero_records.h"
#include "items/item.h"
#include "labyrinth/enemy.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/control_panel.h"
#include "net/load_data.h"

namespace {

// What his skills add shows in his stats.
void raise_by_passives(Unit& enemy) {
    int* const stats[] = {&enemy.HP, &enemy.Damage, &enemy.Defense};  // by the passives that raise them
    std::array<int, 3> bonuses{};
    for (std::size_t i = 0; i < enemy.Pas_type.size(); ++i)
        if (const int passive = enemy.Pas_type[i]; passive >= 1 && passive <= 3)
            bonuses[passive - 1] = enemy.Pas_value_1[i];
    for (std::size_t i = 0; i < bonuses.size(); ++i)
        *stats[i] = to_int(cut((float(bonuses[i]) / 100 + 1) * float(*stats[i])));
}

void show_on_card(const EnemyRecord& enemy, const Unit& card) {
    Unit& unit = show_enemy(*card.node()->get<Slot>(), enemy);
    unit.Accuracy = hero_record(enemy.type).accuracy;
    Unit::selected_unit_preview = &unit;
    LoadData::LD->GetPassivePreviewLab(passives_of(unit.Type, unit.Grade, unit.Star));
    raise_by_passives(unit);
}

// One of his own heroes leads the boss's team; in a cursed location it is a golden leader.
void choose_leader(const Enemy& boss) {
    const int type = boss.team[random_int(0, 6)].type, stars = (Labyrinth::SelectedLevel + 2) / 3;
    LoadData_Battle::Leader_right_type = type;
    LoadData_Battle::Leader_right_grade = any_grade(type, stars);
    LoadData_Battle::Leader_right_gold = TileMapGrid::TMG->timer_lab;
}

}  // namespace

void Enemy::AttackEnemy() {
    const bool has_team = team[0].type != 0;  // else the run has yet to begin
    if (!has_team || Control_Panel::ignores_presses()) return;
    SelectedEnemy = this;
    const auto& cards = TileMapGrid::TMG->Lab_enemy_slot;
    for (std::size_t place = 0; place < cards.size(); ++place) show_on_card(team[place], *cards[place]);
    OpenPanelSelectEnemy();
}

void Enemy::OpenPanelSelectEnemy() const {
    LoadData_Battle::lab_boss = is_boss;
    if (is_boss && LoadData_Battle::Leader_right_type == 0) choose_leader(*this);
    TileMapGrid::TMG->promise_symbols(is_boss);
    node()->get_in_parents<Control_Panel>()->OpenPanel();
}
