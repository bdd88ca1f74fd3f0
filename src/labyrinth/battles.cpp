// From the maze into a battle and back. The server sent the heroes when the run began, and isn't asked again.
#include "battle/battle_control.h"
#include "battle/launch.h"
#include "battle/load_data_battle.h"
#include "engine/words.h"
#include "labyrinth/character_movement.h"
#include "labyrinth/enemy.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "player/player_state.h"
#include "settings/music.h"

// Every weather but grass and winter, fire (3) included, gets back_battle_1.
static const char* background_of_terrain() {
    constexpr int grass = 1, winter = 2;
    const int terrain = Labyrinth::SelectedWeather;
    return terrain == grass ? "back_battle_15" : terrain == winter ? "back_battle_4" : "back_battle_1";
}

void TileMapGrid::M_LaunchBattleLabyrinth() {
    if (!Control_Panel::ignores_presses()) SendData::SD->start(SendData::SD->LaunchBattleLabyrinth());
}

Task<> SendData::LaunchBattleLabyrinth() {
    const Ref<TileMapGrid> run = TileMapGrid::TMG;
    const Ref<Music> music = Music::Mus;
    const Blocked blocked(run->BlockLoadingPanel);
    const Pressed pressed(run->Button_StartBattleLab);
    LoadData_Battle::battle_type = labyrinth_battle;
    // come_back works this out anew, so the countdown of a cursed location is off during the
    // battle.
    run->timer_lab = false;
    run->Panel_Select_EnemyLab->play("alpha_canvas_off");
    approach_battlefield(run->Back_DepthBattle, background_of_terrain());
    run->Music_Down = true;
    co_await seconds(0.22);
    enter_battlefield();
    music->Menu_Music_source->sound->stop();
    run->Music_Down = false;
    run->node()->hide();
}

// Health goes back to the maze as a share of the full value, matched by place in the team. A place
// without a fighter keeps the health it had before the battle.
static void keep_health(const std::vector<Ref<Units_lab_hp>>& heroes) {
    for (std::size_t place = 0; place < heroes.size(); ++place)
        if (const Fighter fought = at(Battle_Control::BC->All_Player_Slots, place))
            heroes[place]->set_health(static_cast<float>(fought->Cur_HP / fought->Max_HP));
}

// Takes the beaten enemy away together with its parent node, and lifts the pause that
// CharacterMovement::met set. While enemies are left only their count changes; after the last one
// the maze is shown as clear.
void TileMapGrid::beat_selected() {
    keep_health(units_preview);
    if (Enemy::SelectedEnemy) Ref<Node>(Enemy::SelectedEnemy->node()->parent())->destroy();
    --enemy_count_left;
    Panel_Select_EnemyLab->hide();
    pause(false);
    if (enemy_count_left > 0) {
        Text_count_enemy->text = localized("lab_enemy_left", enemy_count_left);
        return;
    }
    // CharacterMovement::GetDamage takes this from each hero, so a trap touched from now on costs
    // nothing.
    damageTrap = 0;
    Text_count_enemy->text = localized("lab_is_clear");
    Lab_Light_Complete->show();
}

void TileMapGrid::come_back() {
    Back_DepthBattle->hide();
    // The launch played alpha_canvas_off on this window, so it is made opaque again for the next
    // enemy.
    Panel_Select_EnemyLab->opacity = 1;
    CurrentScene = labyrinth_scene;
    node()->show();
    PlayMusicLab();
    Background_ReturnBattle2->show();
    Background_ReturnBattle2->play("alpha_canvas_off");
    call_later<&TileMapGrid::hide_return_cover>(0.18);

    // Only a curse gives time_curse_lab a value above 0: for changes of -3, set_difficulty makes
    // it 440 - 60 = 380 seconds. Once no enemy is left the countdown stays off.
    timer_lab = time_curse_lab > 0 && enemy_count_left > 0;
    Text_timer_lab->show(timer_lab);
    CharacterMovement& hero = *CharacterMovement::CharMov;
    hero.call_later<&CharacterMovement::CheckUnitsAfterBattle>(0.18);
    // ShowInfoComplete sets _alreadyShowWinLab, so a later return doesn't announce the victory
    // again.
    if (win_lab && !_alreadyShowWinLab) hero.call_later<&CharacterMovement::ShowInfoComplete>(0.5);
}
