/*
 * Feeds scripted server answers to the chat and checks the rows that come of them. An answer
 * starts with the ID of the newest message, followed by the fields of the messages, parted by
 * dashes; that ID is sent back as chatLastID with the next request. The tests cover unreadable and
 * repeated answers, the full list, scrolling, and answers that arrive after the channel has
 * changed.
 */
#include "chat_scene.h"

using Messages = ChatScene;

TEST_F(Messages, AppearBelowTheOthers) {
    tab(chat.Button_global).chatLastID = 12;
    poll("37" + message("Hello"));
    EXPECT_EQ(asked("chatLastID"), "12");
    EXPECT_EQ(said(chat.array_Chat_global), "Hello");
    const Chat_text_info& row = *chat.array_Chat_global.back();
    EXPECT_EQ(row.Text_writer_Name->text, "Ann     <#ffff>" + localized("chat_time_hr", 1));
    EXPECT_EQ(row.Reputation_back->picture, chat.Reput_red);
    EXPECT_FLOAT_EQ(row.Reputation_back->colour.a, 128 / 255.f);
    EXPECT_EQ(chat.Text_miniChat->text, "Hello");

    // The first message begins like an error answer but stands behind an ID, so it must be shown.
    // The second carries the player's own ID, 1001, and so gets no button to answer.
    network.queue("38" + message("Error here") + message("Mine", 1001));
    // No poll is forced here: the chat's own timer has to ask again within 5.2 seconds.
    run(5.2f);
    EXPECT_EQ(asked("chatLastID"), "37");
    EXPECT_EQ(said(chat.array_Chat_global), "Hello|Error here|Mine");
    EXPECT_FALSE(chat.array_Chat_global.back()->icon_answer->shown());
    // An answer with the known ID 38 adds no rows, even with a message in it. A higher ID without
    // messages still moves the place on to 39.
    poll("38" + message("Once more"));
    poll("39");
    EXPECT_EQ(said(chat.array_Chat_global), "Hello|Error here|Mine");
    EXPECT_EQ(tab(chat.Button_global).chatLastID, 39);
}

TEST_F(Messages, WhatCannotBeReadIsLeftOut) {
    // The broken message has the full fourteen fields, so the next one still starts at its own
    // first field. The last message ends early, with the addressee, and is accepted all the same.
    poll("5" + message("First", 5, "3—99—77—1—0——0——0") + "—x—Bob—1—Broken—a—a—1—0—1—0————" +
         message("Last", 5, "3—2—0—1—0—Bob"));
    EXPECT_EQ(said(chat.array_Chat_global), "First|<#00DCFF>Bob<#fff>, Last");
    for (const char* answer : {"", "junk", "<html>", "901—0—x—1—9_nothing"}) poll(answer);
    EXPECT_TRUE(said(chat.array_Chat_global).starts_with("First|"));
}

TEST_F(Messages, TakeTheRowsOfTheOldestInAFullList) {
    std::string many = "900";
    // The list holds 200 rows, so of 203 messages the first three are gone and "Nr 4" is the
    // oldest.
    for (int i = 1; i <= 203; ++i) many += message("Nr " + std::to_string(i));
    poll(many);
    EXPECT_TRUE(said(chat.array_Chat_global).starts_with("Nr 4|Nr 5|"));
    const Ref<Chat_text_info> oldest = chat.array_Chat_global.front();
    // The oldest row is reused for the newest message and moves to index 199. Text kept from its
    // former message must be cleared on the way, or it would belong to the wrong one.
    oldest->original_text = "Translated";
    poll("901" + message("One more"));
    EXPECT_EQ(chat.array_Chat_global.back(), oldest);
    EXPECT_EQ(oldest->Father->sibling_index(), 199);
    EXPECT_EQ(oldest->original_text, "");
    EXPECT_TRUE(said(chat.array_Chat_global).ends_with("|Nr 203|One more"));
}

TEST_F(Messages, AVoiceLeadsNowhereButToTheServer) {
    const auto voice = [&](const std::string& path) {
        // Without this the repeated ID 5 would count as already known and the answer would add
        // nothing.
        tab(chat.Button_global).chatLastID = 0;
        poll("5" + message("Text", 5, "3—2—0—1—0——1—" + path + "—75"));
        // 75 seconds are told as 01:15. A row without this ending wasn't taken for a voice
        // message.
        return said(chat.array_Chat_global).ends_with("(00:00 / 01:15)");
    };
    EXPECT_TRUE(voice("/voices/12.wav"));
    for (const char* path : {"", "@host/a.wav", "/../accounts", "/a b", "/a\nb"}) EXPECT_FALSE(voice(path)) << path;
}

TEST_F(Messages, WhatWasAskedElsewhereIsDropped) {
    // While the network is held the request for the global channel stays under way, so its answer
    // arrives when Ann's chat is already open. It is dropped, and chatLastID stays 0 so that the
    // message can be fetched later.
    network.held = true;
    poll("5" + message("To all"));
    network.queue("9" + message("In private"));
    tab(chat.add_tab(5, "Ann")->node()).ButtonClick_ChatList(4);
    network.held = false;
    run(0.2f);
    EXPECT_EQ(said(chat.array_Chat_another_player), "In private");
    EXPECT_EQ(said(chat.array_Chat_global), "");
    EXPECT_EQ(tab(chat.Button_global).chatLastID, 0);
    // A lone dash is a valid answer without messages: it empties the list, unlike a failure.
    poll("—");
    EXPECT_EQ(said(chat.array_Chat_another_player), "");
}

TEST_F(Messages, WhatComesDoesNotPushAwayWhatIsRead) {
    std::string history = "30";
    for (int i = 0; i < 30; ++i) history += message("Old");
    poll(history);
    Node& list = *menu.Scroll_View_Chat_Global;
    EXPECT_EQ(list.scroll->position.y, 0);  // the newest is in view
    poll("31" + message("New"));
    EXPECT_EQ(list.scroll->position.y, 0);

    list.scroll->position.y = 0.2f;
    run(0.1f);
    // The ninth row from the end, held by reference because two more messages make it the
    // eleventh. Its height on the screen must stay the same within half a unit.
    const Ref<Node> read = chat.array_Chat_global[std::ssize(chat.array_Chat_global) - 9]->Father;
    const float height = read->world_position().y;
    poll("32" + message("More") + message("And more"));
    run(0.1f);
    EXPECT_NEAR(read->world_position().y, height, 0.5f);
}

TEST_F(Messages, AChannelIsSilentOnlyWhenTheServerSaysSo) {
    const auto shown = [&](const Ref<Node>& list) {
        return std::string(list->shown() ? "list " : "") + (chat.Not_loaded->shown() ? "not loaded" : "");
    };
    const auto fail_to_poll = [&] {
        // No answer is queued, so the request made by the expired timer fails.
        chat.timer_check_chat = 0;
        run(0.2f);
    };
    fail_to_poll();
    EXPECT_EQ(shown(menu.Scroll_View_Chat_Global), "not loaded");
    poll("—");
    EXPECT_EQ(shown(menu.Scroll_View_Chat_Global), "list ");
    fail_to_poll();
    EXPECT_EQ(shown(menu.Scroll_View_Chat_Global), "list ");

    const auto ann = chat.add_tab(5, "Ann"), bob = chat.add_tab(7, "Bob");
    network.queue("9" + message("In private"));
    ann->ButtonClick_ChatList(4);
    run(0.2f);
    EXPECT_EQ(shown(menu.Scroll_View_Chat_Player), "list ");
    // Both private chats share one list. Bob's failed fetch must hide it, or Ann's messages would
    // stand under his name.
    bob->ButtonClick_ChatList(4);
    run(0.2f);
    EXPECT_EQ(shown(menu.Scroll_View_Chat_Player), "not loaded");
}

TEST_F(Messages, WhoeverIsPutOutOfHisGuildLearnsItOnce) {
    tab(chat.Button_guild).ButtonClick_ChatList(2);
    run(0.2f);
    poll("Error: 005");
    EXPECT_EQ(error(), localized("text_error_chat_no_guild"));
    EXPECT_EQ(Chat::CurrentChat, Chat::everybody) << "nobody would answer him there";
    EXPECT_FALSE(chat.Button_guild->takes_touches);
    // Cleared so that a second telling would show; the same error may come again but must stay
    // silent.
    ErrorList::ErList->Text_error->text.clear();
    poll("Error: 005");
    EXPECT_EQ(error(), "");
}

TEST_F(Messages, OnlyWhatThePlayerAsksForCoversTheScreen) {
    network.held = true;
    // A poll by the timer leaves the screen free, while OpenChat blocks it until the held answer
    // is let through.
    chat.timer_check_chat = 0;
    run(0.2f);
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    chat.OpenChat();
    EXPECT_TRUE(menu.BlockLoadingPanel->shown());
    network.held = false;
    run(0.2f);
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());
}
