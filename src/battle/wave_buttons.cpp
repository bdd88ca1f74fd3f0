#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "campaign/campaing_level.h"

void Battle_Control::show_pause_buttons(bool in_arena) {
    Text_Timer_Arena->show(in_arena);  // its time limit goes by this
    Pause_Arena->show(in_arena);
    for (const auto& part : {Pause_Campaing, Buttons_Defeat_Campaing}) part->show(!in_arena);
}

void Battle_Control::show_wave_buttons() {
    const bool won[] = {_wave_done_1, _wave_done_2, _wave_done_3};
    const int fallen[] = {Best_count_dead_player_elite_1, Best_count_dead_player_elite_2,
                          Best_count_dead_player_elite_3};
    const bool elite = LoadData_Battle::battle_type == 5;
    const int waves = elite ? Campaing_Level::elite_waves(Campaing_Level::CurrentDifficultElite) : 0;
    if (elite) Count_Dead_Player_elite_1 = Count_Dead_Player_elite_2 = Count_Dead_Player_elite_3 = 0;
    for (int i = 0; i < 3; ++i) {
        const Ref<Node> button = at(Button_SwitchWave, i), after_victory = at(Button_SwitchWave_win, i);
        button->show(i < waves);
        button->picture = i == selected_wave - 1 ? elite_sprite_active : elite_sprite_inactive;
        after_victory->show(i < waves);
        if (!restart_battle) after_victory->interactable = true;
        at(Galka_wave, i)->show(won[i]);
        at(stars_elite_pause, i)->show(won[i] && fallen[i] < 3);
        if (won[i] && fallen[i] < 3) at(stars_elite_pause, i)->picture = at(star_unit_outline, 2 - fallen[i]);
    }
}
