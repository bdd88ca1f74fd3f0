// From the map into the maze: the server sends the heroes as they will fight all battles there.
#include "battle/battle_text.h"
#include "battle/launch.h"
#include "battle/load_data_battle.h"
#include "battle/results/return_from_battle.h"
#include "formations/formations.h"
#include "labyrinth/labyrinth.h"
#include "menu/control_panel.h"
#include "net/error_list.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "settings/music.h"

OPERATIONS(SendData, M_LaunchLab)

static Form ask_for_run() {
    // The formation must exist by now, as its address is followed without a test.
    const Formation& formation = *find_formation("Labyrinth");
    Form form = session_form("m_LaunchLabyrinth_0433");
    add_leaders(form, formation);
    form.add("SelectedDiff", Labyrinth::SelectedLevel).add("SelectedMap", Labyrinth::SelectedMap);
    add_heroes(form, formation);
    return form;
}

// Otherwise he'd learn of it only in the maze.
static bool tells_who_fights(const std::string& answer) {
    // The sides are read only as a trial and then dropped; LaunchLab keeps the text itself for the
    // battles to come.
    Sides sides;
    return read_players(answer, sides) && read_leaders(after_first(answer, mark::double_bar).value_or(""), sides);
}

static void leave_map() {
    Game_Control& menu = *Game_Control::GC;
    menu.BackFromSelectUnitBattle(true);
    menu.Background_ReturnLab->show();
    menu.Background_ReturnLab->opacity = 1;
    ReturnFromBattle::RFB->node()->hide();
}

void SendData::M_LaunchLab() {
    if (!Control_Panel::ignores_presses()) start(LaunchLab());
}

Task<> SendData::LaunchLab() {
    Game_Control& menu = *Game_Control::GC;
    const Blocked blocked;
    const Pressed pressed(menu.Button_Start_Labyrinth);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, ask_for_run());
    if (!reply) co_return;
    if (!tells_who_fights(reply.text)) co_return ErrorList::CheckError("Error: battle_unreadable");

    LoadData_Battle::data_player_lab = reply.text;
    // Enemy chooses a leader only while this is 0, so the boss keeps the same one however often he
    // is met in this run.
    LoadData_Battle::Leader_right_type = 0;  // the boss's leader is chosen anew
    Labyrinth::Lab->count_run();
    menu.Panel_Heroes->play("alpha_canvas_off");
    Music::play_sound(ReturnFromBattle::RFB->Back_DepthBattle);
    menu.Music_Down = true;
    co_await seconds(0.22);
    menu.Music_Down = false;
    Music::Mus->Labyrinth_source->sound->stop();
    // Set before loading starts, so that whatever wakes in the maze already finds the right scene.
    CurrentScene = labyrinth_scene;
    const auto maze = load_scene_beside("Labyrinth");
    while (!maze->scene) co_await next_frame();
    // The map's screens are left only when the maze is there.
    leave_map();
}
