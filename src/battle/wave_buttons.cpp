/*
 * Chooses what the pause and result panels offer: an arena fight shows its timer in place of the
 * campaign's buttons, and an elite level shows one button for each of its waves.
 */
#include "battle/elite_waves.h"
#include "battle/load_data_battle.h"

void Battle_Control::show_pause_buttons(bool in_arena) {
    Text_Timer_Arena->show(in_arena);  // its time limit goes by this
    for (const auto& part : {Pause_Campaing, Buttons_Defeat_Campaing}) part->show(!in_arena);
}

void Battle_Control::show_wave_buttons() {
    const bool elite = LoadData_Battle::battle_type == elite_battle;
    const int waves = elite ? wave_count() : 0;
    for (int i = 0; const EliteWave& wave : elite_waves()) {
        if (elite) wave.fallen = 0;
        const Ref<Node> button = at(Button_SwitchWave, i), after_victory = at(Button_SwitchWave_win, i);
        button->show(i < waves);
        button->picture = i == selected_wave - 1 ? elite_sprite_active : elite_sprite_inactive;
        after_victory->show(i < waves);
        if (!restart_battle) after_victory->interactable = true;
        const bool has_stars = wave.done && wave.best < 3;
        at(Galka_wave, i)->show(wave.done);
        at(stars_elite_pause, i)->show(has_stars);
        // The outline has as many stars as are still missing: a best of 2 takes picture 0, a best
        // of 1 picture 1.
        if (has_stars) at(stars_elite_pause, i)->picture = at(star_unit_outline, 2 - wave.best);
        ++i;
    }
}
