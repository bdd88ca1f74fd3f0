#include "net/request.h"

#include "engine/platform.h"
#include "engine/text.h"
#include "menu/game_control.h"
#include "net/check_session.h"
#include "net/error_list.h"
#include "net/server_urls.h"
#include "story/lessons.h"

Form session_form(std::string_view method, const std::vector<FormField>& before_session) {
    Form form;
    form.add("tokenPost", Game_Control::Key).add("MethodType", method);
    for (auto& field : before_session) form.add(field.name, field.value);
    return form.add("Session", CheckSession::Session);
}

Form viewer_form(std::string_view method) {
    return Form()
        .add("tokenPost", Game_Control::Key)
        .add("MethodType", method)
        .add("PlayerServ", ServerUrls::ActiveServer);
}

// What a hotel's WiFi sends in place of every answer until one has logged in there.
static bool is_page(std::string_view answer) {
    const std::string begin = upper(trim(answer).substr(0, 9));
    return begin.starts_with("<HTML") || begin == "<!DOCTYPE";
}

bool Reply::is_error() const {
    if (players_words) return text.starts_with("Error:") || text.starts_with("Error ");
    return text.find("Error") != std::string::npos;
}

Task<Reply> ask(std::string url, Form form, RequestOptions options) {
    auto text = co_await called_back<std::optional<std::string>>(
        [&](auto done) { return platform.network->post(url, form, options.limit_seconds, done); });
    if (!text || is_page(*text)) co_return Reply{};
    co_return Reply{true, std::move(*text), options.players_words};
}

Task<Reply> post(std::string url, Form form, RequestOptions options) {
    const bool only_asks = url == ServerUrls::StatGetUrl;
    Reply reply = co_await post_quietly(std::move(url), std::move(form), options);
    if (!reply.arrived) ErrorList::CheckError("Error: no_answer");
    if (!only_asks && reply.is_error()) catch_up_after_refusal(reply.text);
    co_return reply;
}

Task<Reply> post_quietly(std::string url, Form form, RequestOptions options) {
    Reply reply = co_await ask(std::move(url), std::move(form), options);
    if (reply.arrived && reply.is_error()) ErrorList::CheckError(reply.text);
    co_return reply;
}

void show_waiting(Ref<Node> panel) {
    panel->show();
    for (Node* sign : panel->children()) sign->play();  // hidden, it has stopped
}

static std::vector<Ref<Node>> covers;  // one for each request

Blocked::Blocked() : Blocked(Game_Control::GC->BlockLoadingPanel) {}
Blocked::Blocked(Ref<Node> panel) : panel(panel) {
    show_waiting(panel);
    covers.push_back(panel);
}
Blocked::~Blocked() {
    covers.erase(std::ranges::find(covers, panel));
    if (!std::ranges::count(covers, panel)) panel->hide();
}
