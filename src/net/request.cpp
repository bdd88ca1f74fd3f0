#include "net/request.h"

#include "engine/platform.h"
#include "menu/game_control.h"
#include "net/check_session.h"
#include "net/error_list.h"
#include "net/server_urls.h"

Form session_form(std::string_view method) {
    return Form().add("tokenPost", Game_Control::Key).add("MethodType", method).add("Session", CheckSession::Session);
}

Form viewer_form(std::string_view method) {
    return Form()
        .add("tokenPost", Game_Control::Key)
        .add("MethodType", method)
        .add("PlayerServ", ServerUrls::ActiveServer);
}

Task<Reply> ask(std::string url, Form form, double limit_seconds) {
    auto text = co_await called_back<std::optional<std::string>>(
        [&](auto done) { return platform.network->post(url, form, limit_seconds, done); });
    co_return Reply{text.has_value(), text.value_or("")};
}

Task<Reply> post(std::string url, Form form, double limit_seconds) {
    Reply reply = co_await ask(std::move(url), std::move(form), limit_seconds);
    if (reply.arrived && reply.is_error()) ErrorList::CheckError(reply.text);
    co_return reply;
}

Blocked::Blocked() : Blocked(Game_Control::GC->BlockLoadingPanel) {}
Blocked::Blocked(Ref<Node> panel) : panel(panel) { panel->show(); }
Blocked::~Blocked() { panel->hide(); }
