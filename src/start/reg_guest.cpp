/*
 * Asks for a guest account on the active server and takes the token that follows "KEY:" in the
 * answer. The token goes into Game_Control::Key, and LoadMainMenu opens its session; the settings
 * receive it there, not here.
 */
#include "start/reg_guest.h"

#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "program/addresses.h"
#include "start/load_scene.h"
#include "start/login.h"

void Reg_Guest::StartRegistration() {
    if (check_process || !Game_Control::Key.empty()) return;  // a token that waits for its session is enough
    check_process = true;
    start(RegisterGuest());
}

Task<> Reg_Guest::RegisterGuest() {
    // Declared outside the block, so that the loading panel's block and the pressed button have
    // ended before the session step begins with its own.
    bool connects = false;
    {
        const Blocked blocked(BlockLoadingPanel);
        const Pressed pressed(Button_reg);
        Form form = Form().add("selectedServer", ServerUrls::ActiveServer).add("check", addresses.client_check);
        Reply reply = co_await ask(ServerUrls::GuestUrl, form);
        Login::LG->is_blocked(reply.text);
        if (reply.is_unsaved()) ErrorList::CheckError(reply.text);
        auto token = after_first(reply.text, "KEY:");
        // The key is tested again because a mail login may have brought one during the wait; the
        // guest's token is then dropped.
        connects = token && is_token(*token) && Game_Control::Key.empty();
        if (connects) Game_Control::Key = *token;
        check_process = false;
        co_await seconds(0.2);
    }
    if (connects) Load_Scene::LS->LoadMainMenu();
}

OPERATIONS(Reg_Guest, StartRegistration)
