// What the dungeon earns while the player is away: the time gathered, and the goods that it brings.
#include "dungeon/dungeon_control.h"
#include "engine/numbers.h"
#include "engine/words.h"
#include "guild/guild_skill_tree.h"
#include "menu/clock_text.h"
#include "menu/game_control.h"
#include "net/take_fields.h"

// Bases and steps alternate, two fields to a good, so the order here must stay that of the text
// behind the first segment mark.
void DungeonControl::DungeonAfkFormula(const std::string& dataLoad) {
    take_fields(split(after_first(dataLoad, mark::segment).value_or(""), mark::dash), {{0, value_gold_afk},
                                                                                       {1, value_step_gold_afk},
                                                                                       {2, value_crystal_afk},
                                                                                       {3, value_step_crystal_afk},
                                                                                       {4, value_bottle_exp_afk},
                                                                                       {5, value_step_bottle_exp_afk},
                                                                                       {6, value_souls_afk},
                                                                                       {7, value_step_souls_afk},
                                                                                       {8, value_key_afk},
                                                                                       {9, value_step_key_afk},
                                                                                       {10, value_ingot_afk},
                                                                                       {11, value_step_ingot_afk}});
}

// Depth 1 earns just the base. With base 200, step 10 and depth 5, each further row adds 20, which
// makes 280. The product is taken in float, so neither a fraction of a percent step is cut off
// early nor can it overflow an int.
int idle_income(int base, int step, int depth) {
    return to_int(down(float(base) * step / 100 * (float(depth) - 1) + base));
}

void DungeonControl::StartCalculationReward() {
    Text_formula_basic_info->text = localized("dung_afk_info_basic", max_height);
    CalculationReward();
}

// The table holds each income by reference, so the loop below writes straight into the
// total_afk_income members although the table itself is const. The same depth, max_height, applies
// to all goods.
void DungeonControl::CalculationReward() {
    const struct {
        int base, step;
        int& income;
        Ref<Node> text;
        const char* unit;
    } goods[] = {
        {value_gold_afk, value_step_gold_afk, total_afk_income_gold, Text_gold_dung_basic, "time_m"},
        {value_crystal_afk, value_step_crystal_afk, total_afk_income_crystal, Text_crystal_dung_basic, "time_h"},
        {value_bottle_exp_afk, value_step_bottle_exp_afk, total_afk_income_exp_h, Text_exp_h_dung_basic, "time_m"},
        {value_souls_afk, value_step_souls_afk, total_afk_income_soul, Text_souls_dung_basic, "time_h"},
        {value_key_afk, value_step_key_afk, total_afk_income_key, Text_key_dung_basic, "time_d"},
        {value_ingot_afk, value_step_ingot_afk, total_afk_income_ingot, Text_ingot_dung_basic, "time_h"},
    };
    for (auto& [base, step, income, text, unit] : goods) {
        income = idle_income(base, step, max_height);
        text->text = std::to_string(income) + "/" + localized(unit);
    }
    // Copies the finished text, so it has to follow the loop.
    Text_gold_income->text = Text_gold_dung_basic->text;
}

// In seconds: the server's limit, and longer_absence_step for each level of the guild skill.
float DungeonControl::idle_cap() const {
    return own_guild_skill(own_skill::longer_absence) * longer_absence_step + time_dungeon_afk_max;
}

constexpr Colour full_time{1, 0.92156863f, 0.015686275f, 1};

void DungeonControl::gather_income() {
    if (!earns()) return;
    const double cap = idle_cap();
    // Taken before time is added, so that the frame in which the cap is reached can be told from
    // those after it. With a cap of 100, going from 99.9 by 0.2 is cut to 100 and marks the clock
    // once; the next frame finds it full and returns early.
    const bool was_full = time_dungeon_afk >= cap;  // also from the start, after a long absence
    if (!was_full) time_dungeon_afk += game_clock.passed;
    // Stands before the early return, because the button must also lose its grey when the time was
    // full from the start.
    if (time_dungeon_afk >= least_collected) {
        ButtonGetAuto->material.clear();
        icon_getdung->material.clear();
    }
    if (was_full) return;
    const bool full = time_dungeon_afk >= cap;
    if (full) {
        time_dungeon_afk = cap;
        Text_timer_afk_reward->colour = full_time;
        Game_Control::GC->Red_Point_Mine->show();
    }
    // Reaching the cap writes the clock even when _showTimerAfk is off, so that it shows the final
    // value.
    if (full || _showTimerAfk) Text_timer_afk_reward->text = clock_text(time_dungeon_afk);
}

void DungeonControl::DungeonTimeAfkCheck(const std::string& dataLoad) {
    const auto idle = section(dataLoad, mark::double_bar, mark::segment);
    // Both numbers are read before idle_cap is asked, since the cap builds on the second. If 50000
    // seconds come with a limit of 43200 and no guild skill, 43200 remain.
    if (!idle || !take_fields(split(*idle, mark::dash), {{0, time_dungeon_afk}, {1, time_dungeon_afk_max}})) return;
    const bool full = time_dungeon_afk > idle_cap();
    if (full) time_dungeon_afk = idle_cap();
    Text_timer_afk_reward->colour = full ? full_time : white;
    Text_timer_afk_reward->text = clock_text(time_dungeon_afk);
}
