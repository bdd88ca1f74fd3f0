// The way into the game: whoever has an account goes on at once, others log in; an outdated client stays outside.
#pragma once

#include "engine/engine.h"
#include "engine/text.h"
#include "start/version.h"

class Login;

class Load_Scene : public Component {
public:
    static inline Ref<Load_Scene> LS;

    Version vers = app_version, check_vers;  // this client's, and the newest that the server knows

    SCENE_MEMBERS(Ref<Login>, Log_script)
    SCENE_NODES(Text_game_version_logo, Panel_NeedUpdateVersion, Button_GooglePlayLink)
    SCENE_NODES(Guest_Login, Account_Login)  // the two halves of the login panel
    SCENE_NODES(Text_no_connection, Text_unreadable_files)

    void LoadMainMenu();
    void Switch_Login_Panel();

    void open_login_panel();
    void close_login_panel();
    // Shows an outdated client's player where to get the new one.
    bool is_outdated(const Version& newest);
    // Without an answer nobody can go on from here: the scene begins anew until there is one.
    void begin_again_later(const std::string& why = "no_connection");

protected:
    void wake() override;
    void first_step() override;

private:
    Task<> CheckClientVersion();
    Task<> return_to_last_server();
    void begin_again();
    void tell_unreadable_files();
};

// Both answers that let a player in tell the newest client in their fields 1 to 3.
std::optional<Version> newest_client(const Fields& answer);
