// Small things that buttons of the main menu do.
#include "engine/random.h"
#include "engine/screen.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "player/player_rows.h"
#include "settings/music.h"
#include "settings/notification.h"
#include "settings/resolution_manager.h"

void Game_Control::ExitGame() { close_window(); }

void Game_Control::SwitchNotification_1(int value) {
    static constexpr std::array switches = {&Notification::SwitchNotification_1, &Notification::SwitchNotification_2,
                                            &Notification::SwitchNotification_3, &Notification::SwitchNotification_4};
    // Values count from 1 and the table from 0, so 3 picks SwitchNotification_3. Where no entry is
    // found, nothing is called.
    if (auto turn = at(switches, value - 1)) (*Notification::Notif.*turn)(false);
}

void Game_Control::SelectQuality(float value) {
    // Both calls take the same value, since the panels' places depend on the scale that the
    // quality sets.
    ResolutionManager::Instance->SetQuality(value);
    PositionUIPanelByScale(value);
}

// One of ten lines, never the same twice in a row. All voices share a source, so a new line cuts the old one.
static void speak(const std::string& speaker, int& last_line) {
    // Leaves before the draw, so a muted speaker keeps the memory of the last line that was really
    // started.
    if (!Music::_Dialogue) return;
    // first_step sets the memory to -1, which no draw equals, so the first draw stands. Later a 4
    // after a 4 is drawn again.
    int line = last_line;
    while (line == last_line) line = random_int(1, 11);
    // This is a reference into Music, one for each speaker, so the store's lines don't limit the
    // blacksmith's.
    last_line = line;
    auto& voice = *Music::Mus->Store_source->sound;
    voice.clip = speaker + std::to_string(line);
    voice.play();
}

void Game_Control::PlayDialogueStore() { speak("Store_", Music::Mus->last_dialogue_store); }
void Game_Control::PlayDialogueBlacksmith() { speak("Blacksmith_", Music::Mus->last_dialogue_blacksmith); }
// The voices share a source, so closing either panel silences it with the same ending.
ENGINE_AT_START(panel_endings()["Panel_Store"] = panel_endings()["Panel_Blacksmith"] = [] {
    Music::Mus->Store_source->sound->stop();
};)

// The list that comes fades in.
static void ask_for_leader_board() {
    auto& menu = *Game_Control::GC;
    for (auto& row : menu.Leader_Top_Player)
        if (row) row->CG_Father->opacity = 0;
    menu.block_alpha_champions = true;
    LoadData::LD->M_GetLeaders();
}
// Each opening asks for the board anew and leaves the selected tab as it was; true lets the panel
// open.
ENGINE_AT_START(panel_preparations()["Panel_Champions"] = [](Control_Panel&) {
    ask_for_leader_board();
    return true;
};)

void Game_Control::SwitchTabChampions(int tab) {
    // wake selects tab 1, so a first tap on 1 asks for nothing.
    if (tab == SelectedTabLeader) return;
    SelectedTabLeader = tab;
    if (tab == 1 || tab == 2) {
        champion_back_tab_1->show(tab == 1);
        champion_back_tab_2->show(tab == 2);
    }
    ask_for_leader_board();
}

// The flag is static and serves all panels, so clearing it lets buttons answer again throughout
// the game.
void Game_Control::LateClosePanelSetupUndeground() { Control_Panel::is_anim = false; }

OPERATIONS(Game_Control, ExitGame, SwitchNotification_1, SelectQuality, SwitchTabChampions)
