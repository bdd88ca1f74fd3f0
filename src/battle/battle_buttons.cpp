// The buttons beside the fight: pause, speed, automatic play.
#include "battle/battle_buttons.h"

#include "battle/battle_control.h"
#include "engine/platform.h"
#include "engine/touch.h"
#include "net/server_urls.h"
#include "settings/music.h"

OPERATIONS(Battle_Control, OpenPause, ClosePause, ChangeSpeedBatle, EnableAutoBattle, EnableGenRepeat)

std::string auto_battle_key() { return "autoBattle_" + std::to_string(ServerUrls::ActiveServer); }
std::string battle_speed_key() { return "speedBattle_" + std::to_string(ServerUrls::ActiveServer); }

void Battle_Control::open_controls(bool open) { Canvas_UI->canvas_on = Canvas_UI->canvas_takes_touches = open; }

// The marks of possible targets stop with the battle, but don't hurry with it.
static void time_marks(const std::vector<Fighter>& enemies, bool unscaled) {
    for (const Fighter& enemy : enemies)
        if (enemy->Target_Light->shown()) enemy->Target_Light->animator->unscaled = unscaled;
}

// Does nothing while activateTimerShowInfo is set or more than one finger is down. Callers learn
// whether it worked from the clock's scale, which is 0 only after a real pause.
void Battle_Control::PauseGame() {
    if (activateTimerShowInfo || fingers.count() > 1) return;
    time_marks(All_Enemy, false);
    game_clock.scale = 0;
    if (Mus) {
        Mus->Menu_Music_source->sound->paused = true;
        Mus->pause = true;
    }
    Text_Round_Campaign->hide();
}

void Battle_Control::ResumeGame() {
    if (fingers.count() > 1) return;
    time_marks(All_Enemy, true);
    // The chosen speed comes back, not plain 1, since speedGame keeps its value through the pause.
    game_clock.scale = speedGame;
    if (Mus) {
        Sound& music = *Mus->Menu_Music_source->sound;
        // The exchange clears the pause mark and tells whether it was set. Paused music just goes
        // on; music that wasn't paused is started. With music switched off or the battle over, the
        // earlier tests fail first and the mark stays.
        if (Music::_Music && !EndBattle && !std::exchange(music.paused, false)) music.play();
        Mus->pause = false;
    }
    Text_Round_Campaign->show();
}

void Battle_Control::OpenPause() {
    PauseGame();
    // PauseGame may have refused, and then the panel must not cover a running battle.
    if (game_clock.scale == 0) Panel_Pause->show();
}

void Battle_Control::ClosePause() {
    ResumeGame();
    if (game_clock.scale != 0) Panel_Pause->hide();
}

static bool can_choose(float speed) {
    return speed == 1 || speed == 2 || (speed == 3 && Battle_Control::can3xSpeed) ||
           (speed == 4 && Battle_Control::can4xSpeed);
}

// Only 0 has a meaning of its own; other values move one step up from the present speed. From 2 it
// goes to 3 if can3xSpeed allows that, otherwise back to 1.
void Battle_Control::ChangeSpeedBatle(int value) {
    if (activateTimerShowInfo) return;
    Tutorial_Show_Click_Speed->hide();
    const std::string key = battle_speed_key();
    const bool restores = value == 0;
    if (!restores && game_clock.scale == 0) return;  // paused
    const float wanted = restores ? platform.settings.get(key, 1.f) : game_clock.scale + 1;
    speedGame = game_clock.scale = can_choose(wanted) ? wanted : 1;
    // A restored speed is written back only when it had to be changed: a stored 3 that is no
    // longer allowed becomes 1 in the settings too.
    if (!restores || speedGame != wanted) platform.settings.set(key, speedGame);

    for (const auto& light : {Image_Speed_activated, anim_visual_speed}) light->show(speedGame > 1);
    for (int speed = 1; speed <= std::ssize(Icon_Speed); ++speed) Icon_Speed[speed - 1]->show(speedGame == speed);
}

void Battle_Control::EnableAutoBattle() {
    if (activateTimerShowInfo) return;
    auto_battle = !auto_battle;
    platform.settings.set(auto_battle_key(), auto_battle);
    for (const auto& light : {Image_Auto_activated, anim_visual_auto}) light->show(auto_battle);
    if (!auto_battle) return;

    Tutorial_Show_Click_AutoBattle->hide();
    const Fighter in_turn = at(All_Units_Battle, CurrentUnitTurn);
    // With nobody in turn, an enemy in turn or clicks already blocked, only the setting changes
    // and no choice is started here. This keeps a second attack from starting beside one under
    // way.
    if (!in_turn || !in_turn->is_player || Unit_Battle::Block_Click) return;
    // He waits for the player, and chooses by himself now.
    Unit_Battle::Block_Click = true;
    for (const Fighter& enemy : All_Enemy) enemy->Target_Light->hide();
    start(CheckWhoCanBeAttacked());
    if (check_turn) start(SelectTargetAttack_AI());
}

void Battle_Control::EnableGenRepeat() {
    gen_repeat = !gen_repeat;
    Image_Gen_activated->show(gen_repeat);
}
