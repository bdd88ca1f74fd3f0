/*
 * Sends messages from the input field and checks the request, the new row and what stays in the
 * field. A message leaves the field once the server has taken it, and a pause for that kind of
 * channel begins; after a failure the text stays and may be sent again. When the answer is lost,
 * the chat itself is asked whether the message arrived.
 */
#include "chat_scene.h"
#include "engine/rich_text.h"

struct Writing : ChatScene {
    void send(const std::string& text, const ScriptedNetwork::Reply& answer) {
        chat.Input_Text_Chat->text = text;
        // Queued before sending, so that the request finds its answer.
        network.queue(answer);
        chat.Send_Text_Chat();
        run(0.2f);
    }
};

TEST_F(Writing, AnAnswerNamesWhomItAnswers) {
    poll("5" + message("Who is there?"));
    chat.array_Chat_global.back()->Answer();
    EXPECT_TRUE(chat.Text_AnswerAdress->shown());
    send("I am", "6" + message("I am", 1001));
    // Four fields in a row: the text, the name "Ann", channel 1 and the last ID, 5.
    EXPECT_EQ(asked("text_chat") + asked("answer") + asked("typeChat") + asked("chatLastID"), "I amAnn15");
    EXPECT_EQ(said(chat.array_Chat_global), "Who is there?|I am");
    EXPECT_EQ(chat.Text_AnswerAdress->text + chat.Input_Text_Chat->text, "");

    const auto sent = network.sent.size();
    // The pause after the first message still runs, so no request goes out and the player is told
    // of the nine seconds left.
    send("Too soon", "7");
    EXPECT_EQ(network.sent.size(), sent);
    EXPECT_EQ(error(), localized("text_error_044", 9));
}

TEST_F(Writing, TagsAreForMessagesAndNotForNames) {
    const auto pieces = [](Ref<Node> text) { return read_rich_text(text->text, {}); };
    poll("5—5—<b>Ann—12—<b>Hi</b>—14:05 03-07—3—2—0—1—0—<b>Bob—0——0");
    Chat_text_info& row = *chat.array_Chat_global.back();
    // A tag in a name stays visible text, both for the writer and the addressee, while the one in
    // the message makes "Hi" bold.
    EXPECT_EQ(pieces(row.Text_writer_Name)[0].text, "<b>Ann     ");
    const auto said = pieces(row.Text_writer_message);
    EXPECT_EQ(said[0].text, "<b>Bob");
    EXPECT_EQ(said.back().text, "Hi");
    EXPECT_TRUE(said.back().bold);
    row.Answer();
    send("Hi", "6");
    EXPECT_EQ(asked("answer"), "<b>Ann");
}

TEST_F(Writing, WhatWasNotSentStaysWritten) {
    const std::pair<std::optional<std::string>, std::string> cases[] = {
        {"Error: 4234—3725", localized("text_error_4234") + " 00:01:02:05"},
        {"Error: 008", localized("text_error_008")},
        {{}, localized("text_error_no_answer")}};
    for (auto& [answer, told] : cases) {
        // A refused message starts no pause, or the next case would be stopped before it reached
        // the server.
        send("A long thought", answer);
        EXPECT_EQ(error(), told);
        EXPECT_EQ(chat.Input_Text_Chat->text, "A long thought");
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    }
}

TEST_F(Writing, AMessageWhoseAnswerGotLostIsLookedUp) {
    poll("5" + message("Who is there?"));
    chat.array_Chat_global.back()->Answer();
    // Answers the request that looks for the message. The same text from another writer proves
    // nothing, so the error is told and the draft and addressee stay.
    network.reply = [](auto&, auto&) { return "6" + message("I am"); };
    send("I am", ScriptedNetwork::Reply::lost());
    EXPECT_EQ(error(), localized("text_error_no_answer"));
    EXPECT_EQ(chat.Text_AnswerAdress->text + chat.Input_Text_Chat->text, "AnnI am") << "somebody else said it";

    ErrorList::ErList->Text_error->text.clear();
    // Now the text comes with the player's own ID, 1001, so it counts as sent: the field is
    // emptied, no error is told and the pause begins.
    network.reply = [](auto&, auto&) { return "7" + message("I am", 1001); };
    send("I am", ScriptedNetwork::Reply::lost());
    EXPECT_EQ(said(chat.array_Chat_global), "Who is there?|I am|I am");
    EXPECT_EQ(chat.Text_AnswerAdress->text + chat.Input_Text_Chat->text + error(), "");
    EXPECT_GT(chat.timer_limit_chat_global, 9);
}

TEST_F(Writing, GuildAndPrivateMessagesShareTheirPause) {
    network.reply = [](auto&, auto&) { return "5"; };
    tab(chat.add_tab(7, "Bob")->node()).ButtonClick_ChatList(4);
    run(0.2f);
    // This private message starts the pause that then holds back the one to the guild. Three
    // seconds are enough here, while the global channel waits for more than nine.
    send("Psst", "6");
    EXPECT_EQ(asked("targetId"), "7");
    tab(chat.Button_guild).ButtonClick_ChatList(2);
    run(0.2f);
    const auto sent = network.sent.size();
    send("All", "7");
    EXPECT_EQ(network.sent.size(), sent);
    run(3);
    send("All", "7");
    EXPECT_EQ(asked("text_chat"), "All");
}
