// How every request goes: a form is posted, and what comes back is nothing, an error that the player is shown, or an
// answer to be read.
//
//   Task<> SendData::DismissHero() {
//       Blocked blocked;                                  // the blocking panel goes however this ends
//       Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_dismissUnit").add("targetId", id));
//       if (!reply) co_return;                            // failed, or an error that is already shown
//       ...
//   }
#pragma once

#include "engine/http.h"
#include "engine/node.h"
#include "engine/task.h"

struct FormField {
    FormField(std::string_view name, std::string_view value) : name(name), value(value) {}
    FormField(std::string_view name, std::integral auto value) : FormField(name, std::to_string(value)) {}
    std::string name, value;
};

// With the account token, the operation's name and the session; the operation's own fields follow. Some operations
// have fields before the session.
Form session_form(std::string_view method, const std::vector<FormField>& before_session = {});
// For all worlds at once: the player's server in place of the session.
Form viewer_form(std::string_view method);

struct RequestOptions {
    double limit_seconds = Network::no_limit;
    bool players_words = false;  // the answer carries some: a player may call himself "Errorson" or "<size=200>"
    // Whether the server does something that the game must know of. None: as most that is asked at that address.
    std::optional<bool> changes = {};
};

struct Reply {
    bool arrived = false;  // false: the transfer failed
    std::string text;
    bool players_words = false;
    bool may_count = false;  // it failed, but the server may have done what was asked
    bool lost = false;       // the same, and the game looks that up by itself

    bool is_error() const;
    // The server's disk is full: nothing was done, and the same can be sent again.
    bool is_unsaved() const { return text == "Error: cannot_save"; }
    explicit operator bool() const { return arrived && !is_error(); }
};

// Tells the player what error the server answers, or that it can't be reached. What the clock asks for is posted
// quietly: only an error is told. `ask` leaves both to the caller.
Task<Reply> post(std::string url, Form form, RequestOptions options = {});
Task<Reply> post_quietly(std::string url, Form form, RequestOptions options = {});
Task<Reply> ask(std::string url, Form form, RequestOptions options = {});
using Ask = Task<Reply>(std::string url, Form form, RequestOptions options);  // one of these

void show_waiting(Ref<Node> panel);  // at once, and its sign only when that takes longer

// Covers the main screen while a request runs that the player asked for: never for what the clock asks. Of several
// requests side by side the last to end uncovers it.
struct Blocked {
    Blocked();
    explicit Blocked(Ref<Node> panel);  // with another panel than most
    ~Blocked();
    Blocked(const Blocked&) = delete;

private:
    Ref<Node> panel;
};
