/*
 * Builds the forms, posts them and sorts what comes back. Requests pass down from post through
 * post_quietly to ask, which alone touches the network; on the way back each layer adds its own
 * message. Blocked keeps a shared list of covered panels, so that requests can overlap.
 */
#include "net/request.h"

#include "engine/platform.h"
#include "engine/rich_text.h"
#include "engine/text.h"
#include "menu/game_control.h"
#include "net/check_session.h"
#include "net/error_list.h"
#include "net/server_urls.h"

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
    // Nine characters are just the length of "<!DOCTYPE"; upper case lets "<!doctype html>" match
    // too.
    const std::string begin = upper(trim(answer).substr(0, 9));
    return begin.starts_with("<HTML") || begin == "<!DOCTYPE";
}

// Where players' words may occur, only the beginning counts, and "Errorson" passes even there, as
// neither a colon nor a space follows "Error". Elsewhere the word is an error at any place.
bool Reply::is_error() const {
    if (players_words) return text.starts_with("Error:") || text.starts_with("Error ");
    return text.find("Error") != std::string::npos;
}

Task<Reply> ask(std::string url, Form form, RequestOptions options) {
    HttpAnswer answer = co_await called_back<HttpAnswer>(
        [&](auto done) { return platform.network->post(url, form, options.limit_seconds, done); });
    // The caller's word on changes goes before the guess from the address. A lost answer to a mere
    // question sets may_count but not lost, and doesn't make the game enter anew.
    const bool lost = answer.lost && options.changes.value_or(ServerUrls::mostly_changes(url));
    if (lost) CheckSession::fall_behind();
    const bool arrived = answer.ok && !is_page(answer.text);
    if (!arrived) answer.text.clear();
    if (options.players_words) answer.text = with_plain_tags(answer.text);
    co_return Reply{arrived, std::move(answer.text), options.players_words, answer.lost, lost};
}

Task<Reply> post(std::string url, Form form, RequestOptions options) {
    Reply reply = co_await post_quietly(std::move(url), std::move(form), options);
    // For a lost one, fall_behind() has already reported an error.
    if (!reply.arrived && !reply.lost) ErrorList::CheckError("Error: no_answer");
    co_return reply;
}

Task<Reply> post_quietly(std::string url, Form form, RequestOptions options) {
    Reply reply = co_await ask(std::move(url), std::move(form), options);
    if (reply.arrived && reply.is_error()) ErrorList::CheckError(reply.text);
    co_return reply;
}

void show_waiting(Ref<Node> panel) {
    if (panel->shown()) return;
    panel->show();
    for (Node* part = panel->child(0); part; part = part->child(0)) part->play();  // the sign, and the star on it
}

static std::vector<Ref<Node>> covers;  // one for each request

Blocked::Blocked() : Blocked(Game_Control::GC->BlockLoadingPanel) {}
Blocked::Blocked(Ref<Node> panel) : panel(panel) {
    show_waiting(panel);
    covers.push_back(panel);
}
Blocked::~Blocked() {
    // Takes out one entry, not all equal ones: with two requests on the same panel the first to
    // end leaves one entry, and the panel stays.
    covers.erase(std::ranges::find(covers, panel));
    if (!std::ranges::count(covers, panel)) panel->hide();
}
