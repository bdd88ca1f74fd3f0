/*
 * Turns a mail and password into a token, the token into a session, and the session into the main
 * scene. LoginWithMail puts the token into Game_Control::Key; it then asks for the session itself,
 * or loads the login scene, where Load_Scene finds the key and asks. Server and key go into the
 * settings only when a session has opened, so a failed attempt leaves the stored account
 * untouched. CheckSession_login relies on Load_Scene::LS and therefore belongs to the login scene.
 */
#include "start/login.h"

#include "battle/load_data_battle.h"
#include "engine/numbers.h"
#include "engine/platform.h"
#include "engine/touch.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/check_session.h"
#include "net/error_list.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "start/download_asset_bundle.h"
#include "start/load_scene.h"
#include "start/server_select.h"

void Login::wake() {
    LG = this;
    LoadData_Battle::battle_type = -1;
}

void Login::first_step() {
    Game_Control::_ShowError = platform.settings.get("ShowError", false);
    // A login object with a console of its own applies the setting to it; one in the main scene
    // without a console looks it up by tag and hands it to Game_Control.
    if (Log_console) {
        Log_console->canvas_on = Game_Control::_ShowError;
    } else if (CurrentScene == main_scene) {
        Game_Control::GC->Log_console = find_node_with_tag("DebugConsole");
    }
}

// Tells a token from other replies by its letters alone. "Error: 1001" fails at the colon, a web
// page fails at its first angle bracket, and an empty answer is refused too.
bool is_token(std::string_view answer) {
    constexpr auto letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_.~+/=$";
    return !answer.empty() && answer.find_first_not_of(letters) == answer.npos;
}

// Compares the whole answer, so other errors pass through. True tells the login and session steps
// to stop at once.
bool Login::is_blocked(const std::string& answer) {
    if (answer != "Error: 1001") return false;
    Canvas_BlockGame->show();
    if (Load_Scene::LS) Load_Scene::LS->close_login_panel();
    return true;
}

void Login::StartLoginToDB() {
    // The first flag stops a second tap while the reply is awaited. The second goes on refusing
    // after a token has come, until the session is turned down.
    if (check_process || is_connect) return;
    check_process = true;
    start(LoginWithMail());
}

Task<> Login::LoginWithMail() {
    const Blocked blocked(BlockLoadingPanel);
    Form form = Form().add("mailPost", inputMail->text).add("passwordPost", inputPassword->text);
    Reply reply = co_await ask(ServerUrls::LoginUrl, form);
    // Cleared before the early exits below, so that a refused login can be tried again.
    check_process = false;
    if (is_blocked(reply.text)) co_return;
    if (reply.is_error()) ErrorList::CheckError(reply.text);
    Fields fields = split(reply.text, mark::dash);  // the token, and perhaps the server that was played last
    if (!reply || !is_token(fields[0])) co_return;

    // The server has to be switched before the session is asked for, because the key is later
    // stored together with whichever server is active. Without a readable number the present one
    // stays.
    if (auto server = read_int(at(fields, 1))) ServerUrls::SwitchServer(*server);
    Game_Control::Key = fields[0];
    is_connect = true;
    if (Load_Scene::LS) {
        Load_Scene::LS->close_login_panel();
        co_await CheckSession_login();
    } else {
        load_scene("Login");  // opens the session
    }
}

Task<> Login::CheckSession_login() {
    const Blocked blocked(BlockLoadingPanel);
    const Pressed pressed(Button_login);
    Form form = Form().add("tokenPost", Game_Control::Key);
    // Noted before the wait, so it is the time of asking and not of the answer.
    CheckSession::asked_for_session = game_clock.real;
    Reply reply = co_await ask(ServerUrls::SessionUrl, form);
    if (reply.arrived) CurrentScene = login_scene;
    if (is_blocked(reply.text)) co_return;
    if (reply.is_unsaved()) co_return Load_Scene::LS->begin_again_later("text_error_cannot_save");
    // "Error: 000" doesn't cost the player his key. It passes this branch, holds no version in
    // fields 1 to 3, and so ends in begin_again_later below, which tries again.
    if (reply.is_error() && reply.text != "Error: 000") {
        ErrorList::CheckError(reply.text);
        // Both are reset together: with is_connect still true StartLoginToDB would ignore the next
        // attempt, and a key left behind would keep the guest registration from starting.
        is_connect = false;
        Game_Control::Key.clear();
        Load_Scene::LS->open_login_panel();  // another account may still get in
        co_return;
    }
    Fields fields = split(reply.text, mark::dash);
    auto newest = newest_client(fields);
    if (!newest) {
        Load_Scene::LS->begin_again_later();
        co_return;
    }
    CheckSession::Session = fields[0];
    // Not before: they may replace the only ones that let the player in. A key alone would lead to server 0.
    platform.settings.set("serv", ServerUrls::ActiveServer);
    platform.settings.set("key", Game_Control::Key);
    // An outdated client stops here with server and key already stored.
    if (Load_Scene::LS->is_outdated(*newest)) co_return;
    Load_Scene::LS->close_login_panel();
    // Without the bundle the way ends in its download, and the flag tells that the session has to
    // be opened again afterwards.
    LaunchAfterDownload = !platform.settings.has(DownloadAssetBundle::on_this_device);
    DownloadAssetBundle::DA->LoadBarAssetBundle->show(LaunchAfterDownload);
    if (LaunchAfterDownload) {
        DownloadAssetBundle::DA->M_CheckSize();
    } else {
        co_await enter_main_scene();
    }
}

Task<> Login::enter_main_scene() {
    lock_scene->show();
    if (Canvas_BlockGame->shown()) Panel_BlockGame->play();
    co_await DownloadAssetBundle::DA->DownloadAssetBundleFromServer(false);
    Text_update->hide();
    co_await seconds(0.2);
    // Fills the first quarter of the bar in five steps of 0.05. The main scene's progress
    // continues from there: at 0.9 the bar stands at 0.9 / 3.6 + 0.25 = 0.5.
    for (int i = 1; i <= 5; ++i) {
        co_await seconds(0.05);
        LoadBar->slider->set(i * 0.05f);
    }
    for (auto main = load_scene_beside("Main"); !main->scene; co_await next_frame())
        LoadBar->slider->set(main->progress / 3.6f + 0.25f);
    // Comes last, because this object's own node lies in the scene that goes away.
    unload_scene(node()->scene());
}

// The login scene opens a session there with the same account.
void Login::EnterNewServer() {
    if (Control_Panel::is_anim || fingers.count() > 1) return;
    // The key stays in Game_Control, so Load_Scene takes it as just chosen and keeps this server
    // instead of the stored one.
    ServerUrls::SwitchServer(Server_select::SelectNewServer);
    load_scene("Login");
}

OPERATIONS(Login, StartLoginToDB, EnterNewServer)
