/*
 * Puts together what the panels tell of a leader's skill. Too few stars or a record that isn't
 * ready end it early with just a reason as text; otherwise the values of his grade are filled into
 * the translated sentence.
 */
#include "heroes/leader_skill.h"

#include "engine/text.h"
#include "engine/words.h"
#include "start/bundle_holder.h"

// Hero types that get nothing of it.
static std::string tell_left_out(const EvolutionInfoTree& record) {
    std::string text;
    for (int type : {record.exception_1, record.exception_2, record.exception_3}) {
        // Empty places are skipped wherever they stand, so the heading comes before the first real
        // type and commas before the rest.
        if (type == 0) continue;
        text += text.empty() ? "\n\n<#F0F0B9>" + localized("Exception") + "<#fff> " : ", ";
        text += localized("class_name_evol_" + std::to_string(type));
    }
    return text;
}

ToldSkill tell_skill(Ref<EvolutionInfoTree> record, int type, int grade, int stars) {
    if (stars < 2) return {.text = localized("LeaderSkillNeedRare")};
    if (!record || !record->skill_ready) return {.text = localized("InDeveloping")};
    const std::string line = at(record->skill_leader_value, grade);
    const Fields values = split(line, "/");
    // The sentence always gets eight values: "12/3" gives 12, 3 and six times "0".
    const auto value = [&](std::size_t i) { return i < values.size() ? std::string(values[i]) : "0"; };
    const std::string passive = std::to_string(record->leader_number_skill);
    return {.ready = true,
            .text = localized("LeaderPassive_" + std::to_string(type) + "_" + std::to_string(grade), value(0), value(1),
                              value(2), value(3), value(4), value(5), value(6), value(7)),
            .left_out = tell_left_out(*record),
            .name = localized("PassiveName_" + passive),
            .picture = bundle_picture("passive_" + passive)};
}
