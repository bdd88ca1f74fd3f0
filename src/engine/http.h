// HTTP inside the frame loop. Nothing here ever waits: every answer arrives inside poll(), which the frame calls once,
// and never in the call that started the transfer.
#pragma once

#include <chrono>
#include <concepts>
#include <filesystem>

struct HttpAnswer;
struct HttpRequest;
struct HttpListener;

struct FormFile {
    std::string field, name, type, bytes;
};

// The fields of a form post, in the order they were added: Form("m_dismissUnit").add("targetId", id).
class Form {
public:
    Form() = default;
    explicit Form(std::string_view method_type) { add("MethodType", method_type); }

    Form& add(std::string_view name, std::string_view value);
    // No flags: some operations want "True", others "1", so the caller writes the text.
    template <std::integral Number>
    requires(!std::same_as<Number, bool>) Form& add(std::string_view name, Number value) {
        return add(name, std::to_string(value));
    }

    std::string operator[](std::string_view name) const;  // the field's value, empty without such a field
    std::string url_encoded() const;                      // without the file

    std::vector<std::pair<std::string, std::string>> fields;
    std::optional<FormFile> file;  // goes along as the last part
};

// Keep it as long as the answer is wanted: when it goes, the answer is dropped. A posted form still goes out and
// counts.
class [[nodiscard]] Transfer {
public:
    Transfer() = default;
    explicit Transfer(std::shared_ptr<HttpListener> listener) : listener(std::move(listener)) {}
    void cancel() { listener.reset(); }

private:
    std::shared_ptr<HttpListener> listener;
};

class Network {
public:
    using OnAnswer = std::function<void(HttpAnswer)>;
    using OnText = std::function<void(std::optional<std::string>)>;  // UTF-8, perhaps empty; none: the transfer failed
    using OnProgress = std::function<void(std::int64_t)>;            // bytes in the file so far
    using OnFile = std::function<void(bool)>;                        // true: the file is complete

    static constexpr double no_limit = 0;

    virtual ~Network() = default;

    Transfer post(std::string url, Form form, double limit_seconds, OnAnswer on_done);
    Transfer get(std::string url, double limit_seconds, OnText on_done);
    Transfer get_bytes(std::string url, OnText on_done);  // of whatever kind
    Transfer head(std::string url, OnAnswer on_done);     // the file's length and version
    // Goes on after the file's first `offset` bytes, or begins anew if the server only sends the whole. What had
    // arrived when a download failed stays in the file.
    Transfer download(std::string url, std::filesystem::path file, std::int64_t offset, OnProgress on_progress,
                      OnFile on_done);

    virtual void poll() = 0;
    // Between two frames: transfers under way get on until all have ended, for so long at most.
    virtual void wait(std::chrono::milliseconds) {}

private:
    Transfer begin(HttpRequest request, HttpListener listener);
    virtual void start(HttpRequest request, std::weak_ptr<HttpListener> listener) = 0;
};

// A server that has been silent for so many seconds counts as away: players wait for most answers behind a panel.
std::unique_ptr<Network> open_network(int longest_silence = 30);

bool is_this_machine(const std::string& url);  // by its host: localhost, 127.0.0.1 or [::1]

// What a kind of network gets to carry, and whom it tells. A listener that is gone wants no answer.
struct HttpRequest {
    enum Kind { Post, Get, Head, Download } kind;
    std::string url;
    Form form = {};
    double limit_seconds = Network::no_limit;
    std::filesystem::path file = {};
    std::int64_t offset = 0;
    bool text_only = true;
};

struct HttpAnswer {
    bool ok = false;
    bool lost = false;         // the form went out, and no readable answer came back: nobody knows whether it counted
    std::string text = {};     // UTF-8, perhaps empty
    std::int64_t length = -1;  // in bytes; unknown
    std::string version = {};  // another one with every change of the file; empty: the server doesn't tell
};

struct HttpListener {
    std::function<void(HttpAnswer)> done;
    Network::OnProgress progress = {};
};
