// The stats on the hero panel, and the pop-up that lists what a change of equipment did to them.
#include "engine/words.h"
#include "guild/guild_skill_tree.h"
#include "heroes/shown_stats.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"

namespace {

using Text = Ref<Node> HeroPanel::*;

// A stat in per cent: what every hero has, and what mastery, artefacts and one kind of passive add.
struct PercentStat {
    // The first is the number in Pas_type that this stat answers to; the other two are per cents,
    // the share each hero starts with and the cap used when a passive is added.
    int passive, basic, most;
    float Unit::*mastery;
    int Unit::*artefacts;
    int Unit::*passives;
    Text text;
    const char* name;
};
const PercentStat percent_stats[] = {
    {5, 0, 80, &Unit::Mastery_Evasion, &Unit::upgArtEvasion, &Unit::pas_evasion, &HeroPanel::Text_value_evasion,
     "evasion"},
    {6, 10, 100, &Unit::Mastery_CritChance, &Unit::upgArtCritChance, &Unit::pas_crit_chance,
     &HeroPanel::Text_value_chance_crit, "critChance"},
    {7, 50, 250, &Unit::Mastery_CritDamage, &Unit::upgArtCritDamage, &Unit::pas_crit_damage,
     &HeroPanel::Text_value_crit_damage, "critDamage"},
    {8, 0, 80, &Unit::Mastery_IgnoreArmor, &Unit::upgArtIgnoreArmor, &Unit::pas_ignorDefense,
     &HeroPanel::Text_value_ignore_armor, "ignoreArmor"},
    {9, 0, 80, &Unit::Mastery_LessDamage, &Unit::upgArtLessDamage, &Unit::pas_damageReduction,
     &HeroPanel::Text_value_less_damage, "reductionDamage"},
};

bool gives_accuracy(int passive) { return passive == 55 || passive == 253; }

// For critical damage, mastery 12.5, artefacts 20, a passive of 30 and the basic 50 make 112.5.
// Without the last argument the passive is left out, which show_changes relies on.
float value_of(const PercentStat& stat, const Unit& hero, int passive = 0) {
    return hero.*stat.mastery + static_cast<float>(passive + hero.*stat.artefacts + stat.basic);
}

// None for who is of no class: the guild trains each class by a skill of its own.
std::optional<float> accuracy_of(const Unit& hero) {
    constexpr const char* trained[] = {"Mage", "Animal", "Priest", "Defender", "Warrior", "Slayer"};
    // The place in this list is also the offset of the guild skill, so the names must stay in the
    // order of those skills: Priest is 2 and reads accuracy + 2. A name not found gives the list's
    // length.
    const auto skill = std::ranges::find(trained, hero.Class) - trained;
    if (skill == std::ssize(trained)) return {};

    // Of two accuracy passives the later one is shown.
    int passive = 0;
    for (std::size_t i = 0; i < hero.Pas_type.size(); ++i)
        if (gives_accuracy(hero.Pas_type[i])) passive = hero.Pas_value_1[i];
    const float level = static_cast<float>(own_guild_skill(own_skill::accuracy + int(skill)));
    // Each guild level adds 0.06, so level 50 gives 3 per cent.
    return hero.Mastery_Accuracy + static_cast<float>(hero.Accuracy + hero.upgArtAccuracy) +
           static_cast<float>(passive) + level * 0.06f;
}

void show_percentages(const Unit& hero, HeroPanel& panel) {
    for (const PercentStat& stat : percent_stats) {
        (panel.*stat.text)->text = formatted("{0}%", value_of(stat, hero));
        for (std::size_t i = 0; i < hero.Pas_type.size(); ++i) {
            if (hero.Pas_type[i] != stat.passive) continue;
            const float value = value_of(stat, hero, hero.Pas_value_1[i]);
            (panel.*stat.text)->text = formatted("{0}%", std::min(value, static_cast<float>(stat.most)));
        }
    }
    // Above 100 the real value follows in brackets: 104.5 is written 100% (104.5%), and 95.25
    // simply 95.25%. A hero of no class leaves the old text standing.
    if (const auto accuracy = accuracy_of(hero))
        panel.Text_Info_Unit_Accuracy->text = formatted(*accuracy > 100 ? "100% ({0:0.##}%)" : "{0:0.##}%", *accuracy);
}

// The pop-up's text: a line for each stat that changed, with its own line break.
struct Changes {
    std::string text;
    int lines = 0;

    void note(const char* stat, double before, double now, std::string (*written)(double)) {
        // An exact comparison, so percentages must come rounded on both sides, or a tiny remainder
        // would make a line. Going from 20 to 22 picks the text for plus and writes 2; the
        // direction is in the key, not in the number.
        if (before == now) return;
        const char* way = before < now ? "_plus" : "_minus";
        text += localized(std::string("art_change_stat_info_") + stat + way, written(std::abs(now - before)));
        ++lines;
    }
};
std::string amount(double value) { return IntToText::CheckNumber(Decimal(value)); }
std::string percentage(double value) { return formatted("{0:0.##}", value); }

void sum_passives(Unit& hero) {
    // Cleared first, so that repeated calls don't pile up and a passive he no longer has counts
    // for nothing.
    hero.pas_accuracy = 0;
    for (const PercentStat& stat : percent_stats) hero.*stat.passives = 0;
    for (std::size_t i = 0; i < hero.Pas_type.size(); ++i) {
        if (gives_accuracy(hero.Pas_type[i])) hero.pas_accuracy += hero.Pas_value_1[i];
        for (const PercentStat& stat : percent_stats)
            if (hero.Pas_type[i] == stat.passive) hero.*stat.passives += hero.Pas_value_1[i];
    }
}

double shown_percentage(std::string text) {
    std::ranges::replace(text, percentage_mark, '.');
    // Drops the last character, the per cent sign, and reads the rest. An empty label drops
    // nothing, can't be read and counts as 0.
    return read_double(text.substr(0, text.size() - !text.empty())).value_or(0);
}

// The whole per cents of a text such as 95.25%. Changes from 100% on aren't told.
std::optional<int> shown_accuracy(std::string_view text) {
    const std::string_view whole = text.substr(0, text.find_first_of(".,%"));
    // A text such as 100% (104.5%) gives 100, whose three digits mean none; 95.25% gives 95.
    return whole.size() < 3 ? read_int(whole) : std::nullopt;
}

// What was shown before is taken from the panel itself, so this must run before the new values are
// written there.
void show_changes(Unit& hero, HeroPanel& panel) {
    sum_passives(hero);
    Changes changes;
    const ShownStats now = shown_stats(hero);
    for (const ShownStat& stat : shown_stat_rows)
        changes.note(stat.name, panel.*stat.last_shown, now.*stat.value, amount);
    const auto accuracy_before = shown_accuracy(panel.Text_Info_Unit_Accuracy->text);
    const auto accuracy = accuracy_of(hero);
    if (accuracy_before && accuracy)
        changes.note("accuracy", *accuracy_before, cut(two_decimals(*accuracy)), percentage);
    for (const PercentStat& stat : percent_stats) {
        // The label may include a passive, while value_of below has none, so the passives are
        // taken off. Evasion shown as 35% with a passive of 15 counts as 20; if mastery and
        // artefacts now make 22, the pop-up tells plus 2.
        const double before = shown_percentage((panel.*stat.text)->text) - hero.*stat.passives;
        changes.note(stat.name, two_decimals(float(before)), two_decimals(value_of(stat, hero)), percentage);
    }

    panel.Text_StatChange_Effect->text = changes.text;
    Node& back = *panel.Effect_StatChange_DarkBack;
    // The background grows by 70 for each line, so three changes make 210 and none makes 0.
    back.resize({back.size().x, 70.0f * static_cast<float>(changes.lines)});
    back.play();
}

}  // namespace

const std::array<ShownStat, 4> shown_stat_rows = {{
    {&ShownStats::HP, &HeroPanel::tempHplvlUp, &HeroPanel::pre_uplvl_hero_hp, &HeroPanel::Text_Info_Unit_HP, "hp"},
    {&ShownStats::Damage, &HeroPanel::tempDamagelvlUp, &HeroPanel::pre_uplvl_hero_damage,
     &HeroPanel::Text_Info_Unit_Damage, "damage"},
    {&ShownStats::Defense, &HeroPanel::tempDefenselvlUp, &HeroPanel::pre_uplvl_hero_defense,
     &HeroPanel::Text_Info_Unit_Defense, "defense"},
    {&ShownStats::Speed, &HeroPanel::tempSpeedlvlUp, &HeroPanel::pre_uplvl_hero_speed, &HeroPanel::Text_Info_Unit_Speed,
     "speed"},
}};

void show_stats(const ShownStats& stats) {
    Game_Control& menu = *Game_Control::GC;
    for (const ShownStat& row : shown_stat_rows) {
        // Kept as a plain number, so that the next comparison needn't read the formatted label.
        menu.*row.last_shown = stats.*row.value;
        (menu.*row.text)->text = IntToText::CheckNumber(stats.*row.value);
    }
}

void end_stat_changes() {
    const Ref<Node> popup = Game_Control::GC->Effect_StatChange_DarkBack;
    popup->stop_clip();
    // A clip stopped halfway would leave the pop-up partly visible.
    popup->opacity = 0;
}

void Unit::StatCheckMax(bool showPopup) {
    Game_Control& menu = *Game_Control::GC;
    menu.CheckArtSet(this);
    // Has to come before show_stats and show_percentages, which overwrite the old values it
    // compares with.
    if (showPopup) show_changes(*this, menu);

    show_stats(shown_stats(*this));
    // Power is shown as it stands. Whoever changes the hero must have it calculated first, as
    // renew_stats does.
    menu.Text_Info_Unit_Power->text = IntToText::CheckNumber(power);
    show_percentages(*this, menu);
}
