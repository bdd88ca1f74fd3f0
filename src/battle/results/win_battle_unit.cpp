/*
 * Fills a hero's card and moves its experience bar from the old state to the new one. show stores
 * level and experience from before the battle, learn turns the experience won into a number of
 * full bars and a last position, and step plays them once giveExp is set from outside. learn has
 * to follow show, as it counts from Start_Level and Start_Exp.
 */
#include "battle/results/win_battle_unit.h"

#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "engine/numbers.h"
#include "engine/words.h"
#include "heroes/experience_table.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_look.h"
#include "heroes/unit_breath_randomizer.h"

// How far he has come within his level.
static float level_progress(const std::vector<int>& level_ends, int level, int experience) {
    // With ends at 100, 250 and 450, a hero of level 2 with 175 points stands at (175 - 100) /
    // (250 - 100) = 0.5.
    const int begin = at(level_ends, level - 2), end = at(level_ends, level - 1);
    return end > begin ? float(experience - begin) / float(end - begin) : 0;
}

void Win_Battle_Unit::show(const Unit_Battle& hero) {
    Text_Level->text = std::to_string(hero.Level);
    Class_icon->picture = hero.Class_Image->picture;
    Image_Unit_Win->picture = hero.Unit_Image->picture;
    RamkaEllipse->picture = Picture(hero.isGold ? "Gold_unit_sprite" : "NotGold_unit_sprite");
    GoldRamka->show(hero.isGold);
    let_breathe(Image_Unit_Win, hero.isGold);
    giveExp = false;
    Start_Level = hero.Level, Start_Exp = hero.Exp;

    const bool learns = LoadData_Battle::battle_type != generated_battle;
    Slider_ExpHeroes_Bar->show(learns);
    if (!learns || hero.Star >= most_stars) return;
    Max_Level = last_level(hero.Star);
    BackEllipse->colour = hero.BackEllipse->colour;
    GradeEllipse->colour = hero.GradeEllipse->colour;
    show_stars(Star_icon, hero.Star, at(Battle_Control::BC->Star_unit_outline, hero.Star - 6));
    Slider_ExpHeroes_Bar->slider->set(level_progress(ExperienceTable::ET->of_hero(hero.Star), Start_Level, Start_Exp));
    Text_Max->show(Start_Level == Max_Level);
}

void Win_Battle_Unit::learn(const Unit_Battle& hero, int experience) {
    Text_Unit_Exp->text = Start_Level < Max_Level ? localized("victory_experience", experience) : "";
    End_Exp = sum(Start_Exp, experience);
    const auto& level_ends = ExperienceTable::ET->of_hero(hero.Star);
    if (level_ends.empty()) return;
    // Counts the ends already reached, one met exactly included. With ends at 100, 250 and 450, a
    // hero of level 1 with 80 points who gains 200 has 280: two levels complete, End_Level 3, two
    // restarts and a target of 30 / 200 = 0.15, if his stars allow more than level 2.
    const int complete = int(std::ranges::upper_bound(level_ends, End_Exp) - level_ends.begin());
    End_Level = std::min(complete + 1, Max_Level);
    restart_slider = std::max(End_Level - Start_Level, 0);
    target_slider_value = complete >= Max_Level ? 1 : level_progress(level_ends, End_Level, End_Exp);
}

void Win_Battle_Unit::step() {
    if (!giveExp) return;
    auto& bar = *Slider_ExpHeroes_Bar->slider;
    const bool complete = Start_Level == Max_Level;
    // A step can overshoot the target, hence >=. While restarts are left the target doesn't count,
    // since it belongs to the last level.
    if (complete || (restart_slider == 0 && bar.value() >= target_slider_value)) {
        giveExp = false;
        if (complete) bar.set(0);
        if (complete) Text_Max->show();
        return;
    }
    bar.set(bar.value() + game_clock.delta);
    if (bar.value() == 1 && restart_slider > 0) gain_level();
}

void Win_Battle_Unit::gain_level() {
    --restart_slider;
    Slider_ExpHeroes_Bar->slider->set(0);
    Text_Level->text = std::to_string(++Start_Level);
    Effect_Lvl_Up->show();
    lvl_up_anim->play();
    if (Start_Level != Max_Level) return;
    Text_Max->show();
    giveExp = false;
}
