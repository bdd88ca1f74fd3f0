// What a guild skill does at its level, and what it will do at the next one.
#include "engine/dates.h"
#include "engine/words.h"
#include "guild/guild_rules.h"
#include "guild/guild_skill_tree.h"
#include "guild/skill_trees.h"

namespace {

// Writes what a skill gives now, and at its next level, into the skill's window. ShowEffectText
// picks the table of the open tree, finds the row that covers the skill's number and calls that
// row's function with the level and the step. The functions turn these into a percentage, a count
// or a time: level 5 with a step of 0.14 reads "+0.7%".
std::string more(int level, float step) { return formatted("+{0:0.##}%", static_cast<float>(level) * step); }
std::string less(int level, float step) { return formatted("-{0:0.##}%", static_cast<float>(level) * step); }
// The step isn't used; the parameter is there so that the function fits Effect::told.
std::string count(int level, float) { return "+" + std::to_string(level); }

// From level 21 on these pass an hour and a minute.
constexpr int last_short_time = 20;

// The wording is chosen by level and not by the time itself, so last_short_time has to be looked
// at again whenever longer_absence_step changes.
std::string longer(int level, float step) {
    const TimeSpan time = time_span(static_cast<float>(level) * step);
    return "+" + (level <= last_short_time
                      ? localized("time_guild_sec_min", time.minutes, time.seconds)
                      : localized("time_guild_sec_min_hour", time.hours, time.minutes, time.seconds));
}

// Up to level 20 only the seconds are written, so level times step has to stay under a minute
// until then.
std::string sooner(int level, float step) {
    const TimeSpan time = time_span(static_cast<float>(level) * step);
    return "-" + (level <= last_short_time ? localized("time_guild_sec", time.seconds)
                                           : localized("time_guild_sec_min", time.minutes, time.seconds));
}

struct Effect {
    int last;  // of the skills in a row that have it
    std::string (*told)(int level, float step);
    float step = 0;  // of a level
};
// Rows must stay in ascending order of their last skill, because they are searched by halves. Each
// begins where the one before ends: skills 1 to 6 add 0.14% a level, 7 to 12 take off 0.12%.
const std::vector<Effect> guild_effects = {{6, more, 0.14f}, {12, less, 0.12f}, {18, less, 0.1f}, {24, less, 0.06f}};
const std::vector<Effect> own_effects = {{2, count},
                                         {6, more, 0.2f},
                                         {7, more, 0.04f},
                                         {8, more, 0.012f},
                                         {9, more, 0.1f},
                                         {10, more, 0.012f},
                                         {12, more, 0.06f},
                                         {13, more, 0.1f},
                                         {14, longer, longer_absence_step},
                                         {15, sooner, faster_lamps_step},
                                         {16, more, 0.02f},
                                         {18, more, 0.04f},
                                         {24, more, 0.06f}};

}  // namespace

void SkillTrees::ShowEffectText(int number, const GuildSkillTree& targetSkill) {
    const bool of_guild = selectedTree == 1;
    const auto& effects = of_guild ? guild_effects : own_effects;
    const int level = of_guild ? targetSkill.level_guild : targetSkill.level_pers;
    // Finds the first row whose last skill isn't below the number: the player's own skill 5 passes
    // the row of 2 and lands on that of 6. A number above 24 finds none, and both texts stay as
    // they were.
    const auto effect = std::ranges::lower_bound(effects, number, {}, &Effect::last);
    if (effect == effects.end()) return;
    // At level 0 there is no bonus yet, so a dash stands here while the next text tells of level
    // 1.
    text_current_bonus_tree->text = level == 0 ? "-" : effect->told(level, effect->step);
    text_next_bonus_tree->text =
        level >= highest_guild_skill ? localized("max_") : effect->told(level + 1, effect->step);
}
