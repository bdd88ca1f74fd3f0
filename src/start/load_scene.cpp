/*
 * Decides at each start of the login scene which way a player takes. A key that was just chosen or
 * stored leads through LoadMainMenu to the session request; without one the server is asked for a
 * place, and then comes the login panel or the bundle's download. Each way settles the active
 * server before a session is requested. Game_Control::Key is shared with the mail and guest logins
 * and outlives a reload of the scene. An answer that can't be used leads to begin_again_later, and
 * the reloaded scene makes the whole choice again.
 */
#include "start/load_scene.h"

#include "engine/files.h"
#include "engine/label.h"
#include "engine/numbers.h"
#include "engine/platform.h"
#include "engine/words.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "start/download_asset_bundle.h"
#include "start/login.h"

void Load_Scene::wake() {
    Text_game_version_logo->text = vers.text();
    LS = this;
    constexpr int slowest = 30;  // however few frames damaged settings ask for
    // A missing setting gives 60, and a stored 0 or 10 is raised to 30.
    game_clock.target_rate = Game_Control::FPS = std::max(platform.settings.get("fps", 60), slowest);
}

void Load_Scene::first_step() {
    tell_unreadable_files();
    // What has just been chosen goes first: it is stored when its session has opened.
    const bool is_chosen = !Game_Control::Key.empty();
    if (!is_chosen) Game_Control::Key = platform.settings.get("key", "");
    if (Game_Control::Key.empty()) {
        start(CheckClientVersion());
        return;
    }
    // A chosen key belongs to the server that is already active, while a stored key belongs to the
    // stored number. The -1 stands for a number that is missing, since 0 is a real server.
    const int server = is_chosen ? ServerUrls::ActiveServer : platform.settings.get("serv", -1);
    if (server < 0) return void(start(return_to_last_server()));
    ServerUrls::SwitchServer(server);
    LoadMainMenu();
}

// Damaged settings know the key alone: on a server that was only guessed, a new game would begin.
Task<> Load_Scene::return_to_last_server() {
    // The question is put with server 0 active, and the loop then moves on to the game with the
    // latest login. Logins of 500, 900 and 700 switch to the first, then to the second, and pass
    // over the third. If no record has a readable login above 0, server 0 remains.
    ServerUrls::SwitchServer(0);
    const Reply reply = co_await ask(ServerUrls::ViewerStatGetUrl, viewer_form("m_playerOtherServer_New"));
    if (!reply.arrived) co_return begin_again_later();
    int latest = 0;
    for (auto& game : records(split(after_first(reply.text, mark::close_up).value_or(""), mark::dash), 6)) {
        const int last_login = read_int(game[3]).value_or(0);
        if (last_login <= latest) continue;
        latest = last_login;
        ServerUrls::SwitchServer(read_int(game[0]).value_or(0));
    }
    LoadMainMenu();
}

void Load_Scene::tell_unreadable_files() {
    if (unreadable_files.empty()) return;
    std::string places;
    for (auto& file : unreadable_files) places += "\n" + file.string();
    Text_unreadable_files->text = localized("unreadable_files") + places;
    Text_unreadable_files->show();
}

void Load_Scene::LoadMainMenu() { Log_script->start(Log_script->CheckSession_login()); }

void Load_Scene::Switch_Login_Panel() {
    // Each half is flipped by itself, so one of them shows only as long as they started out
    // opposite, as open_login_panel leaves them.
    for (auto& half : {Guest_Login, Account_Login}) half->show(!half->shown());
}

// Whoever had an account is asked for it first.
void Load_Scene::open_login_panel() {
    bool new_player = !platform.settings.has("key");
    Guest_Login->show(new_player);
    Account_Login->show(!new_player);
    node()->get<Control_Panel>()->call_later<&Control_Panel::OpenPanel>(0.2);
}

void Load_Scene::close_login_panel() { node()->get<Control_Panel>()->ClosePanel(); }

// Places a new player on the server that the server names.
Task<> Load_Scene::CheckClientVersion() {
    Form form = Form("m_lastVersionServer").add("EnterFromGame", 1);
    Reply reply = co_await ask(ServerUrls::ViewerStatGetUrl, form);
    if (reply.is_unsaved()) co_return begin_again_later("text_error_cannot_save");
    Fields fields = split(reply.text, mark::dash);
    // Field 0 is the server for the new player, and fields 1 to 3 are the newest version. If
    // either can't be read, nothing is switched and the scene begins again.
    auto server = read_int(fields[0]);
    auto newest = newest_client(fields);
    if (!server || !newest) {
        begin_again_later();
        co_return;
    }
    ServerUrls::SwitchServer(*server);
    if (is_outdated(*newest)) co_return;
    // Without the bundle on this device its size is checked first, and the login panel isn't
    // opened here.
    if (platform.settings.has(DownloadAssetBundle::on_this_device)) {
        open_login_panel();
    } else {
        DownloadAssetBundle::DA->M_CheckSize();
    }
}

bool Load_Scene::is_outdated(const Version& newest) {
    check_vers = newest;
    // An equal or higher version passes, so a client that is ahead of the server's number isn't
    // held up.
    if (vers >= newest) return false;
    Button_GooglePlayLink->show();
    Panel_NeedUpdateVersion->show();
    Panel_NeedUpdateVersion->play();
    return true;
}

void Load_Scene::begin_again_later(const std::string& why) {
    Text_no_connection->get<Label>()->show_key(why);
    Text_no_connection->show();
    call_later<&Load_Scene::begin_again>(3);
}

// A server that doesn't answer keeps nobody from the one where he has played.
void Load_Scene::begin_again() {
    // A key that equals the stored one is dropped, so that the reloaded scene reads it again
    // together with its stored server. A key that differs was just chosen and has not been stored
    // yet; it is kept and tried again on the active server.
    if (Game_Control::Key == platform.settings.get("key", "")) Game_Control::Key.clear();
    load_scene("Login");
}

// Fields such as 5, 1, 4, 2 give version 1.4.2. One unreadable part makes the whole result empty,
// which both callers treat as an answer they can't use.
std::optional<Version> newest_client(const Fields& answer) {
    auto major = read_int(at(answer, 1)), minor = read_int(at(answer, 2)), patch = read_int(at(answer, 3));
    if (!major || !minor || !patch) return {};
    return Version{*major, *minor, *patch};
}

OPERATIONS(Load_Scene, Switch_Login_Panel)
