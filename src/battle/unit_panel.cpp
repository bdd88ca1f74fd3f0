// What the panel of a fighter tells: his stats as they are now, his skills, and what lies on him.
#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "battle/load_data_battle.h"
#include "battle/reach.h"
#include "battle/strikes.h"
#include "engine/words.h"
#include "menu/int_to_text.h"
#include "skills/skill_info.h"
#include "start/bundle_holder.h"

OPERATIONS(Battle_Control, Start_Close_Unit_Info)

namespace {

// What counts of a rate lies between two limits. A labyrinth's trap can put a value in its place.
struct RateLine {
    // These are pointers to members, so one table serves any fighter: rate_text applies now and
    // trap to a unit, while LoadInfoUnit applies text to the panel and compares now with basic for
    // the colour.
    Ref<Node> InfoPanels::*text;
    float Unit_Battle::*now, Unit_Battle::*basic;
    // Null for a rate that no trap can replace; otherwise a field of -1 in the unit means that no
    // trap value is set.
    int Unit_Battle::*trap;
    // With 0.1 and 0 a small remainder vanishes: an evasion of 0.07 would round to 0.1, but is
    // told as 0.
    float low, least, most;  // below `low` it counts as `least`
};
constexpr RateLine rate_lines[] = {
    {&InfoPanels::Text_value_accuracy, &Unit_Battle::Accuracy, &Unit_Battle::Basic_Accuracy,
     &Unit_Battle::fire_trap_accuracy, 20, 20, 100},
    {&InfoPanels::Text_value_evasion, &Unit_Battle::Evasion, &Unit_Battle::Basic_Evasion,
     &Unit_Battle::fire_trap_evasion, 0.1f, 0, 80},
    {&InfoPanels::Text_value_chance_crit, &Unit_Battle::Crit_Chance, &Unit_Battle::Basic_Crit_Chance, nullptr, 5, 5,
     100},
    {&InfoPanels::Text_value_crit_damage, &Unit_Battle::Crit_Damage, &Unit_Battle::Basic_Crit_Damage,
     &Unit_Battle::fire_trap_crit_damage, 10, 10, 250},
    {&InfoPanels::Text_value_ignore_armor, &Unit_Battle::Ignore_Armor, &Unit_Battle::Basic_Ignore_Armor,
     &Unit_Battle::fire_trap_ignoreDefense, 0.1f, 0, 80},
    {&InfoPanels::Text_value_less_damage, &Unit_Battle::Damage_Reduction, &Unit_Battle::Basic_Damage_Reduction,
     &Unit_Battle::fire_trap_reductionDamage, 0.1f, 0, 80},
};

// A trap's value goes before everything else and is told as it stands, without limits or rounding.
std::string rate_text(const Unit_Battle& unit, const RateLine& line) {
    // The null test has to come first, because the line for the chance of a critical hit has no
    // trap field to read.
    if (line.trap && unit.*line.trap != -1) return formatted("{0}%", unit.*line.trap);
    const float value = unit.*line.now;
    const auto told = [](float rate) { return round(Decimal(rate), 1); };  // chance adds odd fractions
    // More than certain still helps against those who evade.
    if (value > line.most && line.now == &Unit_Battle::Accuracy)
        return formatted("{0}% ({1}%)", line.most, told(value));
    // An evasion of 95 is told as 80 and an accuracy of 15 as 20. An accuracy of 130 has already
    // left above, as 100 with 130 in brackets.
    return formatted("{0}%", told(value < line.low ? line.least : std::min(value, line.most)));
}

// The number of icons is fixed by the scene: icons without an effect are hidden, and effects
// beyond the last icon are not shown.
void show_effects(const std::vector<Ref<Skill_Info>>& icons, const Effects& effects) {
    for (int i = 0; i < std::ssize(icons); ++i) {
        Skill_Info& icon = *icons[i];
        icon.node()->show(i < effects.size());
        if (i >= effects.size()) continue;
        const Effect& effect = effects[i];
        // Integer division picks out types 500 to 599 and 5000 to 5999: 512 / 100 and 5120 / 1000
        // both give 5, while 1500 gives 15 and 1.
        const bool from_leader = effect.type / 100 == 5 || effect.type / 1000 == 5;
        icon.skill_number = i;
        icon.back_brightness->show(from_leader);
        icon.selectedImage->picture = bundle_picture("passive_" + std::to_string(effect.type));
        icon.Back_Dark_count->show(effect.count > 1);
        icon.Text_Skill_Count->text = "x" + std::to_string(effect.count);
        icon.Back_Dark_time->show(effect.time >= 1);
        icon.Text_Skill_Time->text = std::to_string(effect.time);
    }
}

// The last ones come from his leader, if they belong together.
void show_skills(const std::vector<Ref<Skill_Info>>& frames, const Unit_Battle& unit) {
    const LoadData_Battle& field = *LoadData_Battle::LB;
    const auto& leader = unit.is_player ? field.Leader_Left : field.Leader_Right;
    // The count matters only if there is a leader on this side and his type is the unit's own;
    // otherwise it is 0 and no frame gets an arrow.
    const int from_leader = leader && leader->Type == unit.Type ? unit.leader_remove_skill_count : 0;
    for (int i = 0; i < std::ssize(frames); ++i) {
        const int type = at(unit.Pas, i).type;
        frames[i]->skill_number = i;
        frames[i]->node()->show(type != 0);
        frames[i]->selectedImage->picture = bundle_picture("passive_" + std::to_string(type));
        // Counts back from the end of the frames, not from the last filled one: with five frames
        // and two skills from the leader, frames 3 and 4 get the arrow.
        frames[i]->up_arrow_leader_skill->show(i >= std::ssize(frames) - from_leader);
    }
}

}  // namespace

// Unit_Battle::SelectedUnitInfo must point to a fighter before this is called, as it is
// dereferenced at once.
void Battle_Control::LoadInfoUnit() {
    const Unit_Battle& unit = *Unit_Battle::SelectedUnitInfo;
    const bool ranged = is_ranged(unit), immortal = unit.is_boss && LoadData_Battle::battle_type == boss_battle;
    icon_typeAttack->picture = Picture(ranged ? "dalniy_boy" : "blijniy_boy");
    Text_Info_Unit_TypeAttack->text = localized(ranged ? "typeAttack_dalniy" : "typeAttack_blijniy");
    Text_Info_Unit_Class->text =
        localized(unit.is_boss ? "info_class_boss" : "info_class_" + std::to_string(unit.Class));
    // A Max_HP of 0 gives an empty bar instead of a division by zero. The world boss has 1 of 1,
    // so his bar is full.
    Slider_Info_Health->slider->set(unit.Max_HP > 0 ? static_cast<float>(unit.Cur_HP / unit.Max_HP) : 0);
    Text_Info_Unit_HP->text = immortal
                                  ? localized("Immortal")
                                  : IntToText::CheckNumber(unit.Cur_HP) + " / " + IntToText::CheckNumber(unit.Max_HP);

    // Compares the values before any limit is applied: an evasion of 95 over a basic 85 reads 80%
    // but still gets the colour for larger.
    const auto coloured = [this](const Ref<Node>& text, const auto& now, const auto& basic) {
        text->colour = now == basic ? Color_info_normal : now > basic ? Color_info_larger : Color_info_less;
    };
    const auto show = [&](const Ref<Node>& text, const Decimal& now, const Decimal& basic, const Decimal& least) {
        text->text = IntToText::CheckNumber(std::max(now, least));
        coloured(text, now, basic);
    };
    // Damage is told as at least a fifth of the basic value, rounded down: with a basic 103 and 12
    // now, the text says 20 in the colour for less.
    show(Text_Info_Unit_Damage, unit.Damage, unit.Basic_Damage, floor(unit.Basic_Damage / 5));
    show(Text_Info_Unit_Defense, unit.Defense, unit.Basic_Defense, 0);
    show(Text_Info_Unit_Speed, unit.Speed, unit.Basic_Speed, 1);
    for (const RateLine& line : rate_lines) {
        const Ref<Node>& text = this->*line.text;
        text->text = rate_text(unit, line);
        coloured(text, unit.*line.now, unit.*line.basic);
    }
    show_skills(ramka_skill, unit);
    show_effects(Skill_positive, unit.Unit_passive.Positive);
    show_effects(Skill_negative, unit.Unit_passive.Negative);
}

// Puts the panel back to its stats page for the next opening and starts the closing animation.
// Close_Unit_Info hides the panel a little later, since hiding it here would cut that animation
// off.
void Battle_Control::Start_Close_Unit_Info() {
    Ramka_passive_info->hide();
    Ramka_stats_info->show();
    Skill_Info::InfoPanelOpen = false;
    BlackPanel_Unit_Info->play("an_Battle_Info_Unit_Off");
    Special_Window->play();
    call_later<&Battle_Control::Close_Unit_Info>(0.1);
}

void Battle_Control::Close_Unit_Info() {
    Panel_Unit_Info->hide();
    // unit_in_frame is emptied in the same step, so a second call finds no fighter to return to
    // his row.
    if (const Fighter unit = std::exchange(unit_in_frame, {})) return_to_row(*unit);
}
