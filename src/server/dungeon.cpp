// The dungeon: enemies beside cleared cells can be attacked where no wall stands between, a lamp on a cleared cell
// shows those around it, and from the first lamp on the mines earn.
#include "dungeon/depth_bands.h"
#include "dungeon/dungeon_control.h"
#include "engine/numbers.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "server/battle.h"
#include "server/market.h"
#include "server/storage.h"

namespace practice {

namespace {

Cell* find_cell(Account& account, int column, int depth) {
    const auto cell = std::ranges::find_if(
        account.dungeon.cells, [&](const Cell& each) { return each.column == column && each.depth == depth; });
    return cell == account.dungeon.cells.end() ? nullptr : &*cell;
}

Cell& chosen_cell(Account& account, const Fields& fields) {
    Cell* cell = find_cell(account, fields.number("width"), fields.number("height"));
    if (!cell) throw not_possible;
    return *cell;
}

bool can_be_attacked(Account& account, const Cell& cell) {
    for (int side = 0; side < 4 && !cell.cleared; ++side) {
        const auto& [across, down, opposite] = cell_sides[side];
        const Cell* next = find_cell(account, cell.column + across, cell.depth + down);
        if (next && next->cleared && cell.wall != side + 1 && next->wall != opposite + 1) return true;
    }
    return false;
}

// Accounts of earlier days hold enemies in forms that their types lack.
int grade_of(const Cell& cell) {
    const bool exists = !form_name(cell.enemy, cell.enemy_grade).empty();
    return exists ? cell.enemy_grade : grade_with(cell.enemy, star_count(cell.enemy_grade), 0);
}

// Three enemies at first, and one more with every five steps down. The one of the cell leads. Each is of another class,
// so that both rows have room for them.
std::array<EnemyRecord, 6> enemies_of(const Cell& cell) {
    constexpr int types_of_a_class = hero_types / std::size(hero_classes);
    const int count = std::min(6, 3 + cell.depth / 5), grade_of_first = grade_of(cell),
              stars = star_count(grade_of_first);
    std::array<EnemyRecord, 6> enemies;
    for (int i = 0; i < count; ++i) {
        const int type = (cell.enemy - 1 + types_of_a_class * i) % hero_types + 1;
        const int grade = i == 0 ? grade_of_first : grade_with(type, stars, i);
        *next_place(enemies, type) = enemy_hero(type, grade, enemy_level(cell.depth, cell.power));
    }
    return enemies;
}

std::string preview_of_cell(Account& account, const Fields& fields) {
    const Cell& cell = chosen_cell(account, fields);
    return preview_fields(enemies_of(cell)) + (can_be_attacked(account, cell) ? "" : "⌽");
}

std::string launch_dungeon(Account& account, const Fields& fields) {
    const Cell cell = chosen_cell(account, fields);
    if (!can_be_attacked(account, cell)) throw not_possible;
    launch(account, fields, "dungeon");
    account.battle.column = cell.column;
    account.battle.depth = cell.depth;
    return "1";
}

std::string both_sides_of_dungeon(Account& account, const Fields&) {
    const Battle& battle = battle_of(account, "dungeon");
    const Cell* cell = find_cell(account, battle.column, battle.depth);
    if (!cell) throw not_possible;
    return own_side(account, "dungeon") + "⌓" + enemy_side(enemies_of(*cell), enemy_strength(cell->depth)) + "‖" +
           leaders_of(formation(account, "dungeon").leaders[0]);
}

// Each third row is a gallery, open from end to end; ridges shut it towards the shafts above, which lead up to the next
// one, but for every third column. So walls force detours, and everybody can be reached.
int deal_wall(int column, int depth) {
    constexpr int above = side_up + 1, to_the_right = side_right + 1, to_the_left = side_left + 1;
    const int turn = (std::abs(column) * 7 + depth * 5 + std::abs(column) * depth) % 5;
    if (depth % 3 == 1) return depth > 1 && column % 3 != 0 && turn < 4 ? above : 0;
    return turn == 0 ? to_the_right : turn == 3 ? to_the_left : 0;
}

// On the surface there is only the way in.
void uncover(Account& account, int column, int depth) {
    constexpr int deepest = 500;
    if (std::abs(column) > widest_column || depth < 1 || depth > deepest || find_cell(account, column, depth)) return;
    Cell& cell = account.dungeon.cells.emplace_back();
    const int turn = 3 * std::abs(column) + depth + (column < 0);
    cell.column = column, cell.depth = depth;
    cell.zone = turn % 6 + 1;
    cell.enemy = turn * 5 % hero_types + 1;
    cell.enemy_grade = grade_with(cell.enemy, band_of(depth) + 1, turn);  // each band has a star more
    cell.power = turn % 5 == 0 ? 2 : turn % 2;
    cell.wall = deal_wall(column, depth);
}

// Tells what the lamp shows.
std::vector<Cell> light(Account& account, int column, int depth) {
    find_cell(account, column, depth)->lit = true;
    std::vector<Cell> seen = {*find_cell(account, column, depth)};
    for (auto [across, down, _] : cell_sides) {
        uncover(account, column + across, depth + down);
        if (const Cell* next = find_cell(account, column + across, depth + down)) seen.push_back(*next);
    }
    return seen;
}

// The lamp below the way in.
bool earns(const Dungeon& dungeon) {
    return std::ranges::any_of(dungeon.cells,
                               [](const Cell& cell) { return !cell.column && cell.depth == 1 && cell.lit; });
}

// Each depth holds a part of a gem, for who sets the first lamp there.
bool find_gem(Account& account, int depth) {
    if (depth < 1 || std::ranges::count(account.gem_collection, depth)) return false;
    account.gem_collection.push_back(depth);
    return true;
}

// Nine fields for each.
std::string dungeon_cells(const std::vector<Cell>& cells) {
    return join_rows(cells, [](const Cell& cell) {
        return join(cell.column, cell.depth, cell.zone, cell.cleared, cell.lit, cell.enemy, grade_of(cell), cell.wall,
                    cell.power);
    });
}

std::string set_lamp(Account& account, const Fields& fields) {
    Dungeon& dungeon = account.dungeon;
    const int64_t next_lamp = restore_lamps(account, fields.now);
    const Cell cell = chosen_cell(account, fields);
    if (!cell.cleared || cell.lit || dungeon.lamps < 1) return not_possible.answer + ("—" + join(next_lamp));
    --dungeon.lamps;
    if (!earns(dungeon)) dungeon.idle_since = fields.now;
    const std::vector<Cell> seen = light(account, cell.column, cell.depth);
    const bool gem = find_gem(account, cell.depth);
    return join(idle_time(dungeon, fields.now), dungeon.idle_length, gem) + "⌽" + dungeon_cells(seen);
}

// Each makes the next one dearer until the day ends.
std::string buy_lamp(Account& account, const Fields& fields) {
    constexpr int64_t price = 50;
    Dungeon& dungeon = account.dungeon;
    const int64_t next_lamp = restore_lamps(account, fields.now);
    if (dungeon.lamps >= DungeonControl::most_lamps) throw not_possible;
    spend_crystals(account, price * ++dungeon.lamps_bought);
    return join(++dungeon.lamps, next_lamp, dungeon.lamps_bought);
}

std::string whole_dungeon(Account& account, const Fields& fields) {
    const Dungeon& dungeon = account.dungeon;
    return dungeon_cells(dungeon.cells) + "&" + join(formation(account, "dungeon").heroes) + "‖" +
           join(idle_time(dungeon, fields.now), dungeon.idle_length) + "⌓" + join(table("idle_rates"));
}

// Gold and experience by the minute, keys by the day, all else by the hour. The timer begins anew.
std::string take_income(Account& account, const Fields& fields) {
    constexpr int minute = 60, hour = 3600;
    Dungeon& dungeon = account.dungeon;
    const struct {
        int& purse;
        int period;
    } goods[] = {{account.gold, minute},
                 {account.crystals, hour},
                 {account.items["Exp_h"], minute},
                 {account.items["Soul"], hour},
                 {account.items["Key2"], seconds_a_day},
                 {account.items["Ingot"], hour}};
    const auto longest =
        int64_t(dungeon.idle_length + longer_absence_step * account.own_skills[own_skill::longer_absence]);
    const int64_t time = std::min(idle_time(dungeon, fields.now), longest);
    const auto& rates = table("idle_rates");
    std::array<int, std::size(goods)> earned{};
    for (size_t i = 0; i < earned.size(); ++i) {
        const int64_t income = idle_income(rates[2 * i], rates[2 * i + 1], deepest_row(dungeon));
        earned[i] = to_int(double(income * time / goods[i].period));
        earn(goods[i].purse, earned[i]);
    }
    dungeon.idle_since = fields.now;
    return join(earned);
}

// At the start the idle income is asked for; later the request turns each mine resource into an hour of it.
std::string mine(Account& account, const Fields& fields) {
    const int depth = deepest_row(account.dungeon);
    const auto& rates = table("idle_rates");
    const int gold_income = idle_income(rates[0], rates[1], depth), exp_income = idle_income(rates[4], rates[5], depth);
    const std::string resource = fields.text("isLoad");
    if (resource == "1") return join(gold_income, exp_income, depth);
    const int count = fields.number("Value");
    if ((resource != "MineG" && resource != "MineE") || count < 1) throw not_possible;
    pay(account.items[resource], count);
    const bool gold = resource == "MineG";
    const int minutes = 60 * hours_in_a_mine_item(vip_level(account));
    const int gain = to_int(double(count) * minutes * (gold ? gold_income : exp_income));
    earn(gold ? account.gold : account.items["Exp_h"], gain);
    return join(gain);
}

}  // namespace

int deepest_row(const Dungeon& dungeon) {
    int deepest = 0;
    for (const Cell& cell : dungeon.cells) deepest = std::max(deepest, cell.depth);
    return deepest;
}

void dig_shaft(Account& account, int depth) {
    for (int row = 1; row <= depth; ++row) {
        uncover(account, 0, row);
        Cell& cell = *find_cell(account, 0, row);
        cell.cleared = true, cell.wall = 0;
        light(account, 0, row);
    }
}

int64_t idle_time(const Dungeon& dungeon, int64_t now) { return earns(dungeon) ? now - dungeon.idle_since : 0; }

int64_t restore_lamps(Account& account, int64_t now) {
    constexpr int most = DungeonControl::most_lamps;
    Dungeon& dungeon = account.dungeon;
    const double period = DungeonControl::lamp_period(account.own_skills[own_skill::faster_lamps]);
    const auto made = int64_t(double(now - dungeon.lamp_at) / period);
    dungeon.lamp_at += int64_t(double(made) * period);
    if (dungeon.lamps < most) dungeon.lamps = int(std::min<int64_t>(most, dungeon.lamps + made));
    return now - dungeon.lamp_at;
}

std::string win_dungeon(Account& account, const Fields& fields) {
    Cell* cell = find_cell(account, account.battle.column, account.battle.depth);
    if (!cell || cell->cleared) throw not_possible;
    cell->cleared = true;
    count_quest(account, quest::dungeon_victories, 1);
    if (achievement::dungeon_depth < account.achievements.size())
        account.achievements[achievement::dungeon_depth].progress = deepest_row(account.dungeon);
    const BattleDesign& design = battle_design();
    const GrowingGoods& goods = design.zones.at(std::clamp(cell->zone, 1, 6) - 1);
    const int level = cell->depth + 1;
    return teach(account, fields, design.dungeon, level) + "⁐" + hand_out(account, goods_at(goods, level));
}

static const SessionOperations dungeon_operations = {
    {"stat_get.php", "m_loadDungeon", whole_dungeon},
    {"stat_get.php", "m_getLootDungeon", take_income},
    {"stat_get.php", "m_load_mineGoldExp", mine},
    {"stat_get.php", "m_dungeon_load_enemy_preview", preview_of_cell},
    {"stat_set.php", "m_LaunchBattleDungeon", launch_dungeon},
    {"stat_get.php", "m_load_units_dungeon_0433", both_sides_of_dungeon},
    {"stat_set.php", "m_NewZoneDungeon_0437", set_lamp},
    {"stat_set.php", "m_purchaseLamp", buy_lamp},
};

}  // namespace practice
