// The chat's window in the real main scene, on 7 March, 12:05 UTC. The server says what the test queues.
#pragma once

#include <gtest/gtest.h>

#include "chat/chat.h"
#include "chat/chat_text_info.h"
#include "engine/dates.h"
#include "engine/words.h"
#include "main_scene.h"
#include "menu/switch_button.h"
#include "net/error_list.h"

// MainScene is a base, so the scene is complete before the members below dereference CH and GC.
struct ChatScene : testing::Test, MainScene {
    Chat& chat = *Chat::CH;
    Game_Control& menu = *Game_Control::GC;

    ChatScene() {
        set_clock(1'772'885'100);
        Game_Control::Player_ID = 1001;
        LoadData::LD->all_load = true;
        // Keeps the chat from asking on its own while a test runs; poll() sets the timer to 0 when
        // a request is wanted.
        chat.timer_check_chat = 1000;
        chat.Panel_Chat->show();
        for (auto& cover : {LoadData::LD->Logo_back, menu.BlackPanel}) cover->hide();
        run(0.1f);
    }
    // The clock is global, so the fixed time has to be lifted for the tests that follow.
    ~ChatScene() { set_clock({}); }

    // Starts with a separator, so the caller puts the message id in front, as in "1" +
    // message("Hello").
    static std::string message(const std::string& text, int writer = 5,
                               const std::string& rest = "3—2—0—1—-128——0——0") {
        return "—" + std::to_string(writer) + "—Ann—12—" + text + "—14:05 03-07—" + rest;
    }
    void poll(const std::string& answer) {
        // Queued before the timer is cleared, so the answer is ready when run() lets the request
        // go out.
        network.queue(answer);
        chat.timer_check_chat = 0;
        run(0.2f);
    }
    // What is shown of a channel, the newest last.
    static std::string said(const std::vector<Ref<Chat_text_info>>& rows) {
        std::string all;
        for (auto& row : rows)
            if (row->Father->shown())
                all += (all.empty() ? "" : "|") +
                       (row->type_notification ? row->Text_notification : row->Text_writer_message)->text;
        return all;
    }
    std::string error() const { return ErrorList::ErList->Text_error->text; }
    // Reads the latest request, so at least one must have been sent.
    std::string asked(const char* field) const { return network.sent.back().form[field]; }
    SwitchButton& tab(Ref<Node> button) const { return *button->get<SwitchButton>(); }
};
