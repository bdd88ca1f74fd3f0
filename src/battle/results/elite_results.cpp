// A won wave of the elite campaign: its stars, and what is left of the level.
#include "battle/battle_types.h"
#include "battle/elite_waves.h"
#include "battle/results/result_buttons.h"
#include "battle/results/return_from_battle.h"
#include "engine/words.h"
#include "net/send_data.h"

void Battle_Control::WinElite() {
    end_fight();
    offer_ways_on(*this, elite_battle);
    Panel_Victory->show();
    Panel_Victory->play();

    auto waves = elite_waves();
    if (selected_wave >= 1 && selected_wave <= std::ssize(waves)) {
        EliteWave& wave = waves[selected_wave - 1];
        wave.done = true;
        wave.best = std::min(wave.best, wave.fallen);
        show_stars(3 - wave.fallen);
        // Who won without a loss can do no better.
        Button_RestartWave->button_on = wave.fallen > 0;
        Button_RestartWave->picture = wave.fallen > 0 ? Button_blue : Button_gray;
    }
    show_waves();
    BluePanel_Win->play();
    if (waves_left() == 0) {
        ReturnFromBattle::_needLoad = true;
        SendData::SD->M_Battle_Win();
    } else {
        show_waves_left();
        ActivateWinLogo();
    }
}

void Battle_Control::show_waves() {
    const auto waves = elite_waves();
    for (std::size_t i = 0; i < waves.size(); ++i) {
        const auto& [done, fallen, best] = waves[i];
        at(Galka_wave_win, i)->show(done);
        at(Button_SwitchWave_win, i)->picture = done ? elite_sprite_active : elite_sprite_inactive;
        at(stars_elite, i)->show(done);
        if (best < 3) at(stars_elite, i)->picture = at(star_unit_outline, 2 - best);
    }
}

// The strip of waves, so far below the screen's upper edge.
void Battle_Control::show_wave_strip(float depth) {
    for (int i = 0; i < wave_count(); ++i) at(Button_SwitchWave_win, i)->opacity = 1;
    for (const auto& part : {back_line_wave_1, Back_line_wave_end}) {
        part->show();
        part->opacity = 1;
    }
    const bool third = wave_count() == 3;
    back_line_wave_2->show(third);
    back_line_wave_2->opacity = third ? 1 : 0;
    Back_line_wave_end->position = {0, -depth};
}

void Battle_Control::show_waves_left() {
    show_wave_strip(570);
    Text_info_wave_next->show();
    Text_info_wave_next->opacity = 1;
    Text_info_wave_next->text = localized("info_wave_next_" + std::to_string(waves_left()));
}

// With its last wave: what it gives stands below the waves, and only the way back is left.
void Battle_Control::show_level_won() {
    show_wave_strip(423);
    Text_info_wave_next->opacity = 0;
    for (const auto& button : Button_SwitchWave_win) button->interactable = false;
    offer_way_back(*this);
}
