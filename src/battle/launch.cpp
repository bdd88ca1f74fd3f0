// The start buttons of the formations: the server admits the battle and remembers who stands where.
#include "campaign/campaing_level.h"
#include "campaign/map_levels.h"
#include "dungeon/dungeon_control.h"
#include "formations/formations.h"
#include "labyrinth/labyrinth.h"
#include "menu/control_panel.h"
#include "net/error_list.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "player/player_rows.h"
#include "trials/trial.h"

OPERATIONS(SendData, M_LaunchBattleCampaing, M_LaunchBattleCampaingElite, M_LaunchBattleArena, M_LaunchBattleDungeon,
           M_LaunchBattleTrial, M_LaunchBattleBossGlobal, M_LaunchLab)

static Task<> ask_for_battle(Form form) {
    Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    // There is no battlefield to enter yet.
    if (reply) ErrorList::CheckError("Error: no_battle_yet");
}

static void launch(std::string_view mode, Form form) {
    if (Control_Panel::ignores_presses()) return;
    add_formation(form, *find_formation(mode));
    SendData::SD->start(ask_for_battle(form));
}

void SendData::M_LaunchBattleCampaing() {
    launch("Campaing", session_form("m_LaunchBattleCampaign")
                           .add("level", Map_Levels::SelectedLevel)
                           .add("difficult", Campaing_Level::CurrentDifficult));
}

void SendData::M_LaunchBattleCampaingElite() {
    launch("CampaingElite", session_form("m_LaunchBattleCampaignElite")
                                .add("level", Map_Levels::SelectedLevelElite)
                                .add("difficult", Campaing_Level::CurrentDifficultElite)
                                .add("restart", "False"));
}

void SendData::M_LaunchBattleArena() {
    launch("ArenaAttack", session_form("m_LaunchBattleArena").add("enemy", Player_Arena::SelectedEnemy_ID));
}

void SendData::M_LaunchBattleDungeon() {
    launch("Dungeon", session_form("m_LaunchBattleDungeon")
                          .add("width", DungeonControl::Selected_Dungeon_Slot_X)
                          .add("height", DungeonControl::Selected_Dungeon_Slot_Y));
}

void SendData::M_LaunchBattleTrial() {
    launch("Trial", session_form("m_LaunchBattleTrial")
                        .add("SelectedTrial", Trial::SelectedTrial)
                        .add("SelectedTrialLevel", Trial::SelectedTrialLevel));
}

void SendData::M_LaunchBattleBossGlobal() { launch("BossGlobal", session_form("m_LaunchBattleGlobalBoss")); }

void SendData::M_LaunchLab() {
    launch("Labyrinth", session_form("m_LaunchLabyrinth_0433")
                            .add("SelectedDiff", Labyrinth::SelectedLevel)
                            .add("SelectedMap", Labyrinth::SelectedMap));
}
