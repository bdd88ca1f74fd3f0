#include "start/reg_guest.h"

#include "engine/platform.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "program/addresses.h"
#include "start/load_scene.h"
#include "start/login.h"

void Reg_Guest::StartRegistration() {
    if (check_process || Login::LG->is_connect) return;
    check_process = true;
    start(RegisterGuest());
}

Task<> Reg_Guest::RegisterGuest() {
    {
        LoginCovered covered(BlockLoadingPanel, Button_reg);
        Form form = Form().add("selectedServer", ServerUrls::ActiveServer).add("check", addresses.client_check);
        Reply reply = co_await ask(ServerUrls::GuestUrl, form);
        Login::LG->is_blocked(reply.text);
        auto token = after_first(reply.text, "KEY:");
        if (token && !token->empty()) Login::LG->use_token(*token);
        check_process = false;
        co_await seconds(0.2);
    }
    if (Login::LG->is_connect) Load_Scene::LS->LoadMainMenu();
}

OPERATIONS(Reg_Guest, StartRegistration)
