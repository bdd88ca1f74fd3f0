// A battle begins on an empty field, whatever the last one left behind.
#include "battle/battle_control.h"
#include "battle/battle_modes.h"
#include "battle/load_data_battle.h"
#include "engine/words.h"
#include "net/error_list.h"
#include "net/request.h"
#include "player/player_state.h"
#include "settings/music.h"
#include "shop/iap_control.h"

// Long-standing customers may fight on a little longer.
static int most_rounds() {
    constexpr int usual = 21, generated = 26, first_vip_level = 10;
    constexpr std::array more = {1, 1, 2, 3, 4, 5};  // by VIP level from there on
    if (LoadData_Battle::battle_type == generated_battle) return generated;
    // VIP level 12 gives index 2, so 21 + 2 = 23. CheckNewRound ends the battle as soon as Round
    // reaches this number, so the round that bears it is not fought.
    return usual + (IAP_Control::IAPC ? at(more, IAP_Control::IAPC->CurrentVipLevel - first_vip_level) : 0);
}

void LoadData_Battle::StartLoad() {
    // Running tasks are stopped before anything is cleared, or one of the last battle could go on
    // working on the emptied field.
    stop_tasks();
    BC->clear_field();
    BC->MaxRound = most_rounds();
    load_retry_count = 0;
    win_check = false;
    game_clock.scale = 1;
    clear_screen();
    clear_leaders();
    clear_statistics();
    if (battle_type != generated_battle) CurrentScene = battle_scene;
    // For a type without a mode nothing is loaded, and the screen stays as clear_screen has left
    // it.
    if (const BattleMode* mode = find_mode(battle_type)) start(load(*mode));
}

void LoadData_Battle::clear_screen() {
    Battle_Control& battle = *BC;
    show_waiting(battle.BlockLoadClick);
    battle.open_controls(Battle_Control::restart_battle);
    for (const auto& panel : {battle.BlockLoadingPanel, battle.Panel_Victory, battle.Panel_Lose, battle.Panel_Pause,
                              Panel_ExitEliteAcceptPanel})
        panel->hide();
    for (const auto& text :
         {battle.Text_Round_Campaign, battle.Text_Timer_Arena, battle.Text_Boss_Up, battle.Text_Boss_Damage})
        text->text.clear();
    FPS_Counter->show(PlayerState::_ShowFPS);
    Background_alpha->opacity = 1;
    battle.Button_Resume->show();
    battle.Button_Restart_root->show(battle_type != boss_battle && battle_type != generated_battle);
    if (battle_type == trial_battle) battle.Background_battle->show();
    battle.show_wave_buttons();
    battle.let_blows_sound(true);
    if (Music::Mus) {
        Sound& music = *Music::Mus->Menu_Music_source->sound;
        music.on = true;
        music.paused = Music::Mus->pause = false;  // the player may have begun anew from the pause
    }
}

void LoadData_Battle::clear_statistics() {
    for (const auto& row : All_Stats_Slot) {
        row->Type = row->Grade = row->Stars = 0;
        row->damage = row->getdamage = row->heal = 0;
        row->node()->hide();
    }
}

// Reads everything into local sides first and builds the field only when all of it could be read.
// Either failure ends in give_up.
Task<> LoadData_Battle::load(const BattleMode& mode) {
    const auto text = co_await find_text(mode);
    if (!text) co_return give_up();

    Sides sides;
    const auto leaders = after_first(*text, mark::double_bar);
    // The checks run from left to right and stop at the first that fails. Without a double bar the
    // leaders' part is read as an empty text.
    if (!read_players(*text, sides) || !read_leaders(leaders.value_or(""), sides) || !mode.read_enemies(*text, sides)) {
        ErrorList::CheckError("Error: battle_unreadable");
        co_return give_up();
    }
    // Kept only once the text has proved readable, so a bad one can't replace what a restart would
    // use.
    if (mode.restart) data_for_restart = *text;
    build(mode, sides);
    BC->show_pause_buttons(battle_type == arena_battle);
    // Set last, when the fighters have been built; a load that fails never gets here.
    BC->Ready_for_Battle_units = true;
}
