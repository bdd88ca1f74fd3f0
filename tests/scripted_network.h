// A network whose answers a test writes. Everything sent is kept for inspection:
//     network.queue("ok");                                             the next request's answer
//     network.reply = [](auto& url, auto& form) { return "ok"; };      or a rule for all that nothing is queued for
//     EXPECT_EQ(network.sent[0].form["MethodType"], "m_dismissUnit");
#pragma once

#include <deque>
#include <fstream>

#include "engine/http.h"
#include "engine/platform.h"
#include "net/server_urls.h"

class ScriptedNetwork : public Network {
public:
    // None: the transfer fails. It does so, too, when the answer is lost, but then the server has done what was asked.
    struct Reply : std::optional<std::string> {
        using std::optional<std::string>::optional;
        Reply(std::optional<std::string> text) : std::optional<std::string>(std::move(text)) {}
        static Reply lost() {
            Reply reply;
            reply.is_lost = true;
            return reply;
        }
        bool is_lost = false;
    };

    std::function<Reply(const std::string& url, const Form& form)> reply = [](auto&, auto&) { return std::nullopt; };
    std::vector<HttpRequest> sent;
    int delay = 1;        // how many polls the requests that start from now on take
    bool held = false;    // while true, no answer arrives
    std::string version;  // of all files that a server tells about

    void queue(Reply answer) { queued.push_back(std::move(answer)); }

    void poll() override {
        for (auto& one : waiting) --one.polls_left;
        if (held) return;
        const auto is_early = [](auto& one) { return one.polls_left > 0; };
        const auto due = std::stable_partition(waiting.begin(), waiting.end(), is_early);
        std::vector<Waiting> arriving(std::make_move_iterator(due), std::make_move_iterator(waiting.end()));
        waiting.erase(due, waiting.end());
        for (auto& one : arriving)
            if (auto listener = one.listener.lock()) arrive(one, *listener);
    }

private:
    struct Waiting {
        HttpRequest request;
        Reply reply;
        std::weak_ptr<HttpListener> listener;
        int polls_left;
    };

    // The server decides when the form reaches it, whether or not anybody still wants to hear the answer.
    void start(HttpRequest request, std::weak_ptr<HttpListener> listener) override {
        sent.push_back(request);
        Reply answer;
        if (queued.empty()) {
            answer = reply(request.url, request.form);
        } else {
            answer = std::move(queued.front());
            queued.pop_front();
        }
        waiting.push_back({std::move(request), std::move(answer), std::move(listener), delay});
    }

    void arrive(const Waiting& one, const HttpListener& listener) const {
        if (!one.reply) {
            if (one.request.kind == HttpRequest::Download && !one.request.offset)
                std::ofstream(one.request.file) << "P";  // cut
            return listener.done({.lost = one.reply.is_lost});
        }
        std::int64_t length = one.reply->size();
        if (one.request.kind == HttpRequest::Download) {
            auto offset = std::min(one.request.offset, length);
            std::ofstream(one.request.file, std::ios::binary | (offset ? std::ios::app : std::ios::trunc))
                << one.reply->substr(offset);
            if (listener.progress) listener.progress(length);
        }
        listener.done({.ok = true, .text = *one.reply, .length = length, .version = version});
    }

    std::deque<Reply> queued;
    std::vector<Waiting> waiting;
};

// A device that the game starts on for the first time, with a scripted server.
inline ScriptedNetwork& new_device() {
    auto* network = new ScriptedNetwork;
    platform.network.reset(network);
    platform.settings = Settings();
    ServerUrls::set_host("http://server");
    ServerUrls::SwitchServer(1);
    return *network;
}
