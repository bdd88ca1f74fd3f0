// The main scene with a server that answers each operation as the test says, and the player's taps.
//
//     ModeScreens game;
//     game.answers["m_loadTrialFirst"] = "2—2—2—2—2—2—2";
//     game.tap("Button_Adventure");
//     game.tap("Mode_trials");
#pragma once

#include "engine/text.h"
#include "known_bundle.h"
#include "main_scene.h"
#include "net/error_list.h"

struct ModeScreens : MainScene {
    std::map<std::string, std::string> answers;  // by operation; all others fail
    Game_Control& menu = *Game_Control::GC;

    ModeScreens() {
        load_known_bundle();
        network.reply = [this](auto&, const Form& form) -> ScriptedNetwork::Reply {
            const auto answer = answers.find(form["MethodType"]);
            return answer == answers.end() ? std::nullopt : ScriptedNetwork::Reply(answer->second);
        };
    }

    Node& node(const std::string& name) {
        for (Node* root : find_scene("Main")->roots)
            if (Node* found = root->find(name)) return *found;
        throw std::logic_error("there is no " + name);
    }
    void tap(const std::string& name) {
        node(name).tap();
        run(0.4f);
    }
    int asked(std::string_view operation) const {
        return int(std::ranges::count_if(network.sent, [&](auto& one) { return one.form["MethodType"] == operation; }));
    }
    Form last_form() const { return network.sent.back().form; }
};
