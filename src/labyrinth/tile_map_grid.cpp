/*
 * Keeps the clock of a timed run and halts what moves in the maze while a window is open. On each
 * frame step() takes time off and calls LoseLab() when none is left. The traps are switched
 * through their lists, which the level builder has filled, and pause() joins them with the hero's
 * walk and the weather.
 */
#include "labyrinth/tile_map_grid.h"

#include "engine/dates.h"
#include "engine/drift.h"
#include "engine/numbers.h"
#include "labyrinth/character_movement.h"
#include "labyrinth/traps.h"
#include "menu/game_control.h"
#include "settings/music.h"

OPERATIONS(TileMapGrid, M_LaunchBattleLabyrinth)

void Units_lab_hp::set_health(float share) {
    Slider_Hp->slider->set(share);
    // Grey is only put on here; health given back later doesn't bring the colours back.
    for (auto& part : {BackEllipse, GradeEllipse, RamkaEllipse, UnitImage, Class_icon, Star_icon})
        if (share <= 0) part->material = Game_Control::GC->Grayscale;
}

void TileMapGrid::step() {
    if (Music_Down) Music::fade_out(Music::Mus->Menu_Music_source);
    if (!timer_lab || BlockLoadingPanel->shown()) return;  // no time is lost to a slow connection
    // Unscaled, so a change in the game's speed doesn't stretch the time. A window that pauses the
    // maze doesn't stop this clock either.
    time_curse_lab -= game_clock.unscaled_delta;
    const TimeSpan left = time_span(std::max(time_curse_lab, 0.f));
    Text_timer_lab->text = formatted("{0:#00}:{1:#00}", left.minutes, left.seconds);
    if (time_curse_lab <= 0) CharacterMovement::CharMov->LoseLab(true);
}

void TileMapGrid::pause(bool paused) {
    CharacterMovement::CharMov->walk(!paused);
    paused ? DisableAllTraps() : EnableAllTraps();
    for (auto& weather : Effect) weather->get<Drift>()->switch_on(!paused);
}

void TileMapGrid::switch_traps(bool on) {
    const auto turn = [on](auto& traps) {
        for (auto& trap : traps) trap->switch_on(on);
    };
    turn(All_Spikes), turn(All_Saws), turn(All_Arrow);
    // All arrows share this speed, so those in the air stop as well and fly on afterwards.
    Arrow::speed = on ? Arrow::full_speed : 0;
}
