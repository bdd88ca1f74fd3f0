// The practice server's answers within the game's own process: without a transfer, a wait or a file. A copy of the
// process has accounts of its own.
#pragma once

#include "engine/engine.h"
#include "engine/files.h"
#include "engine/temporary_folder.h"
#include "known_bundle.h"
#include "program/addresses.h"
#include "scripted_network.h"
#include "server/operations.h"
#include "server/practice_server.h"
#include "server/small_talk.h"
#include "server/storage.h"
#include "start/bundle_holder.h"

// The reply side of a ScriptedNetwork: answer() sorts a request by its URL and runs game
// operations on the world that this object holds, so what one request changes the next one finds.
struct PracticeAnswers {
    practice::World world;
    std::string bundle;
    Beginning beginning;
    // Follows the game's own clock, cut to whole seconds, so the server's time moves on only as
    // far as the game's does.
    std::function<int64_t()> clock = [] { return 1'800'000'000 + int64_t(game_clock.real); };
    std::map<std::string, int> failures;  // how often an operation fails first
    std::map<std::string, int> unheard;   // or is done, but its answer gets lost

    PracticeAnswers() {
        const TemporaryFolder folder;
        bundle = known_bundle();
        addresses.content_host = "http://content";
        addresses.translator = "http://translator";
        BundleHolder::connect();
        world = practice::load_world(folder / "none");  // the practice accounts
    }

    ScriptedNetwork::Reply answer(const std::string& url, const Form& form) {
        if (url.starts_with(addresses.content_host)) return bundle;
        if (url.starts_with(addresses.translator)) return translation(url);
        if (url.ends_with("/ip.php")) return R"({"countryCode":"DE"})";
        practice::Fields fields{.form = practice::read_form(form.url_encoded())};
        // A URL of another shape matches nothing, and fields.server then keeps its default.
        std::sscanf(url.c_str(), "http://server/s%d", &fields.server);
        fields.now = clock();
        fields.newest_client = PracticeOptions().newest_client;
        fields.beginning = beginning;
        const std::string endpoint = url.substr(url.rfind('/') + 1), name = fields.text("MethodType");
        const std::string& operation = name.empty() ? endpoint : name;
        // Fails before the operation runs, so the world stays as it was. An operation that isn't
        // listed gets a count of 0 here and goes through.
        if (int& left = failures[operation]; left > 0) return --left, std::nullopt;
        // The operation works on a copy, so a Refusal thrown halfway leaves no half-done change
        // behind.
        practice::World next = world;
        try {
            auto answer = practice::run_operation(next, endpoint, fields);
            world = std::move(next);
            // The world has already been replaced here: if the game asks again, it meets a server
            // that has done the work once.
            if (int& left = unheard[operation]; left > 0) return --left, ScriptedNetwork::Reply::lost();
            return answer;
        } catch (const practice::Refusal& refusal) { return refusal.answer; }
    }

private:
    static ScriptedNetwork::Reply translation(const std::string& url) {
        auto asked = practice::read_form(url.substr(url.find('?') + 1));
        const std::string answer = practice::translate_line(asked["q"], asked["tl"]);
        return answer.empty() ? ScriptedNetwork::Reply() : answer;
    }
};
