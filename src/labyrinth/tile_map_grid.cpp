#include "labyrinth/tile_map_grid.h"

#include "engine/dates.h"
#include "engine/numbers.h"
#include "labyrinth/character_movement.h"
#include "menu/game_control.h"
#include "settings/music.h"

OPERATIONS(TileMapGrid, M_LaunchBattleLabyrinth, ClosePanelEnemyPreview)

void Units_lab_hp::set_health(float share) {
    Slider_Hp->slider->set(share);
    for (auto& part : {BackEllipse, GradeEllipse, RamkaEllipse, UnitImage, Class_icon, Star_icon})
        if (share <= 0) part->material = Game_Control::GC->Grayscale;
}

void TileMapGrid::step() {
    constexpr float a_second = 2.5f;  // how far the volume sinks in it
    if (Music_Down) {
        Sound& music = *Music::Mus->Menu_Music_source->sound;
        music.set_volume(move_toward(music.volume(), 0, a_second * game_clock.delta));
    }
    if (!timer_lab) return;
    time_curse_lab -= game_clock.unscaled_delta;
    const TimeSpan left = time_span(std::max(time_curse_lab, 0.f));
    Text_timer_lab->text = formatted("{0:#00}:{1:#00}", left.minutes, left.seconds);
    if (time_curse_lab <= 0) CharacterMovement::CharMov->LoseLab(true);
}

void TileMapGrid::blur_maze(bool blurred) {
    CanvasUI->render_camera = CanvasFPS->render_camera = blurred ? MainCamera_Lab2 : MainCamera_Lab;
    CanvasUI_2->render_camera = blurred ? BlurCamera_Lab : MainCamera_Lab;
    for (auto& camera : {MainCamera_Lab2, BlurCamera_Lab}) camera->show(blurred);
    MainCamera_Lab->show(!blurred);
}

void TileMapGrid::ClosePanelEnemyPreview() {
    Panel_Select_EnemyLab->play("close_panel");
    blur_maze(false);
    CharacterMovement::CharMov->walk(true);
    EnableAllTraps();
    call_later<&TileMapGrid::LateClosePanelEnemyPreview>(0.2);
}

void TileMapGrid::LateClosePanelEnemyPreview() { Panel_Select_EnemyLab->hide(); }
