#include "labyrinth/character_movement.h"

#include "engine/words.h"
#include "labyrinth/tile_map_grid.h"
#include "settings/music.h"

void CharacterMovement::walk(bool walks) {
    movementSpeed = walks ? default_movementSpeed : 0;
    joystick->takes_touches = walks;
    if (!walks) Joystick_circle->play();
}

void CharacterMovement::CheckUnitsAfterBattle() {
    const auto is_dead = [](const Ref<Units_lab_hp>& hero) { return hero->Slider_Hp->slider->value() == 0; };
    if (std::ranges::all_of(TileMapGrid::TMG->units_preview, is_dead)) LoseLab(false);
}

void CharacterMovement::LoseLab(bool is_timer) {
    TileMapGrid& run = *TileMapGrid::TMG;
    run.timer_lab = false;
    if (is_timer)
        for (auto& window : {run.Panel_Select_EnemyLab, run.Panel_ExitLab}) window->hide();
    end_run(localized(is_timer ? "Text_lose_lab_info_timer" : "Text_lose_lab_info",
                      run.enemy_count_start - run.enemy_count_left, run.enemy_count_start));
    Music::play_sound(Panel_LoseLab);
}

void CharacterMovement::end_run(const std::string& why) {
    TileMapGrid::TMG->pause(true);
    Text_lose_info->text = why;
    Panel_LoseLab->show();
}

void CharacterMovement::ShowInfoComplete() {
    TileMapGrid& run = *TileMapGrid::TMG;
    run.Anim_lab_complete->play();
    run._alreadyShowWinLab = true;
}
