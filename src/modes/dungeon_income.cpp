// What the dungeon earns while the player is away: the time gathered, and the goods that it brings.
#include "engine/dates.h"
#include "engine/numbers.h"
#include "load/take_fields.h"
#include "modes/dungeon_control.h"
#include "social/guild.h"
#include "social/guild_skill_tree.h"

// The goods stand behind the first segment mark, parted by dashes. Every kind takes two
// neighbouring places, its value at the even one and its step at the odd one, so this table has to
// keep the order of the text.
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

// The longest absence that counts, in seconds. With a maximum of 28800 and the skill at level 5 it
// is 5 * 172.8 + 28800 = 29664; without a guild or that skill the maximum stands alone.
float DungeonControl::idle_cap() const {
    constexpr int longer_absence = 13;
    constexpr float seconds_a_level = 172.8f;
    const auto skill = Guild::GLD ? at(Guild::GLD->array_GSkillTree, longer_absence) : nullptr;
    return (skill ? skill->level_pers : 0) * seconds_a_level + time_dungeon_afk_max;
}

void DungeonControl::DungeonTimeAfkCheck(const std::string& dataLoad) {
    const auto idle = section(dataLoad, mark::double_bar, mark::segment);
    // Both fields are taken before idle_cap() is asked, since it builds on the maximum read here.
    // Without them the old text and colour stay.
    if (!idle || !take_fields(split(*idle, mark::dash), {{0, time_dungeon_afk}, {1, time_dungeon_afk_max}})) return;
    // Compared before the cut below, after which nothing would exceed the cap. Against a cap of
    // 29664, 30000 turns yellow and shows 08:14:24, while exactly 29664 stays white.
    const bool full = time_dungeon_afk > idle_cap();
    if (full) time_dungeon_afk = idle_cap();
    Text_timer_afk_reward->colour = full ? Colour{1, 0.92156863f, 0.015686275f, 1} : white;
    const TimeSpan span = time_span(time_dungeon_afk);
    Text_timer_afk_reward->text = formatted("{0:#00}:{1:#00}:{2:#00}", span.hours, span.minutes, span.seconds);
}
