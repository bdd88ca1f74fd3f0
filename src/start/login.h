// From an account to the main scene: the e-mail login, and the session that every start opens.
#pragma once

#include "engine/engine.h"

class Login : public Component {
public:
    static inline Ref<Login> LG;  // the latest

    bool LaunchAfterDownload = false;  // the session is opened again when the bundle is there

    SCENE_NODES(inputMail, inputPassword, Button_login, BlockLoadingPanel, Canvas_BlockGame, Panel_BlockGame)
    SCENE_NODES(lock_scene, LoadBar)  // while the bundle and the main scene are loaded
    SCENE_NODES(Text_update)          // how much of a newer bundle has come
    SCENE_NODES(Log_console)

    void StartLoginToDB();
    void EnterNewServer();
    Task<> CheckSession_login();

    // A blocked account gets a screen of its own.
    bool is_blocked(const std::string& answer);

protected:
    void wake() override;
    void first_step() override;

private:
    Task<> LoginWithMail();
    Task<> enter_main_scene();

    bool check_process = false;  // a login is under way
    bool is_connect = false;     // it brought a token, and the session follows
};

// Only a word of such letters can be one; what else comes is no answer of the server's.
bool is_token(std::string_view answer);
