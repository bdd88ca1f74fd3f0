/*
 * Follows private chats from the server's list of them to their deletion, including marks for
 * unread ones, drafts and blocked players. Answers are queued before the requests that use them
 * and are taken in order, so a test that queues several depends on the order in which the program
 * asks. The helpers then run the clock long enough for the coroutines to finish.
 */
#include "boss/bosses.h"
#include "chat_scene.h"
#include "net/send_data.h"
#include "player/friend_info.h"
#include "settings/music.h"

// open() makes a tab and taps it as a player would; answer() runs one request of the program
// against one scripted answer.
struct PrivateChats : ChatScene {
    Ref<SwitchButton> open(int player, const std::string& name) {
        const auto tab = chat.add_tab(player, name);
        tab->ButtonClick_ChatList(4);
        run(0.2f);
        return tab;
    }
    void answer(const std::string& text, Task<> request) {
        network.queue(text);
        SendData::SD->start(std::move(request));
        run(0.4f);
    }
};

TEST_F(PrivateChats, HaveOneTabForEachPlayer) {
    // The list is made of pairs of ID and name. Bob comes twice but gets one tab, and the dash at
    // the end adds none.
    answer("5—Ann—7—Bob—7—Bob—", SendData::SD->CheckPrivate());
    ASSERT_EQ(chat.PrivateChatIdList.size(), 2u);
    // Bob is known already, so just Cara is added. Ann keeps her tab although this list leaves her
    // out, and an empty list further down removes nobody.
    answer("7—Bob—8—Cara", chat.getOpenChats());
    ASSERT_EQ(chat.PrivateChatIdList.size(), 3u);
    EXPECT_EQ(chat.PrivateChatIdList[2]->Text_namePlayer->text, "Cara");
    EXPECT_TRUE(chat.Red_Point_Chat->shown() && chat.Red_Point_Chat_Mini->shown());
    // getOpenChats makes tabs without marking them as unread; the marks on the chat itself come
    // from CheckPrivate above.
    EXPECT_FALSE(chat.PrivateChatIdList[2]->RedPointChat->shown());
    answer("—", chat.getOpenChats());
    EXPECT_EQ(chat.PrivateChatIdList.size(), 3u);
}

TEST_F(PrivateChats, TheOpenOneNeedsNoMark) {
    const auto ann = open(5, "Ann");
    // Hidden by hand, so that a mark seen at the end could come from nothing but CheckPrivate.
    for (auto& mark : {ann->RedPointChat, chat.Red_Point_Chat}) mark->hide();
    answer("5—Ann", SendData::SD->CheckPrivate());
    EXPECT_FALSE(ann->RedPointChat->shown() || chat.Red_Point_Chat->shown());
}

TEST_F(PrivateChats, TellOfAnAnswerAfterTheChatHasClosed) {
    const auto ann = open(5, "Ann");
    chat.Input_Text_Chat->text = "Only for Ann";
    for (auto& mark : {ann->RedPointChat, chat.Red_Point_Chat_Mini}) mark->hide();
    // Closing the chat goes back to channel 1, so the poll below asks for everybody's messages and
    // Ann's tab can be marked again. Her draft is put away with her tab and returns when it is
    // opened.
    panel_endings().at("Panel_Chat")();
    chat.Panel_Chat->hide();
    network.queue("3" + message("Hello everybody"));
    run(0.3f);
    EXPECT_EQ(asked("typeChat"), "1");
    EXPECT_EQ(chat.Text_miniChat->text, "Hello everybody");
    answer("5—Ann", SendData::SD->CheckPrivate());
    EXPECT_TRUE(ann->RedPointChat->shown() && chat.Red_Point_Chat_Mini->shown());

    EXPECT_EQ(chat.Input_Text_Chat->text, "") << "what is meant for one isn't sent to all";
    ann->ButtonClick_ChatList(4);
    EXPECT_EQ(chat.Input_Text_Chat->text, "Only for Ann");
}

TEST_F(PrivateChats, BeginFromAPlayersCard) {
    chat.Panel_Chat->hide();
    const Ref<Node> below[] = {menu.Panel_Arena, menu.Panel_Boss, Bosses::BO->Panel_Boss_leader,
                               menu.Panel_Another_Unit_Info};
    for (auto& panel : below) panel->show();
    menu.Text_Account_Player_Name->text = "Dora";
    // The new chat takes its player from this ID and its name from the card's text, so both are
    // set beforehand.
    Chat_text_info::selected_player_id = 9;
    // The first answer is for creating the chat, the second for fetching its messages.
    network.queue("1");
    network.queue("3" + message("Hi Dora", 1001));
    Music::_Music = true;
    Music::Mus->Chat_source->sound->clip = "song";
    SendData::SD->M_CreateChat();
    run(1.2f);
    EXPECT_TRUE(Music::Mus->Chat_source->sound->playing);
    EXPECT_TRUE(chat.Panel_Chat->shown());
    for (auto& panel : below) EXPECT_FALSE(panel->shown()) << panel->name;
    EXPECT_EQ(chat.PrivateChatIdList.back()->Text_namePlayer->text, "Dora");
    EXPECT_EQ(said(chat.array_Chat_another_player), "Hi Dora");
    EXPECT_EQ(asked("targetId"), "9");
}

TEST_F(PrivateChats, AreDeletedOnlyWhileTheyAreOpen) {
    const auto ann = open(5, "Ann");
    EXPECT_TRUE(chat.ramka_private_buttons->shown());
    // An error in place of the list must not cost Ann her tab, which the deletion below still
    // needs.
    answer("Error: 009", chat.getOpenChats());
    network.queue("1");
    SendData::SD->M_DeleteChat();
    run(0.4f);
    // The reference turns false once the tab is destroyed.
    EXPECT_FALSE(ann);
    EXPECT_EQ(Chat::CurrentChat, Chat::everybody);
    EXPECT_FALSE(chat.ramka_private_buttons->shown());
    const auto sent = network.sent.size();
    // With everybody's channel open there is no private chat to act on, so these three calls send
    // nothing and leave the global tab alone.
    SendData::SD->M_DeleteChat();
    chat.M_BlockPlayerChat();
    chat.DeleteChat();
    EXPECT_EQ(network.sent.size(), sent);
    EXPECT_TRUE(chat.Button_global);
}

TEST_F(PrivateChats, WhoeverIsNamedInTheQuestionIsBlocked) {
    poll("2" + message("Hello") + message("Buy gold!", 7));
    open(7, "Bob");
    // Blocking must go by the open chat, player 7, and not by this ID, which other windows change
    // too.
    Chat_text_info::selected_player_id = 5;  // another profile was opened meanwhile
    network.queue("1");
    network.queue("2");  // the global chat again
    network.queue("7—Bob—3—Troll_1—1—1—-90");
    chat.M_BlockPlayerChat();
    run(0.6f);
    // Blocking makes three requests: the block itself, the global chat and the list of blocked
    // players. The block is therefore the third from the end.
    EXPECT_EQ(network.sent[network.sent.size() - 3].form["targetID"], "7");
    EXPECT_TRUE(chat.PrivateChatIdList.empty());
    EXPECT_EQ(said(chat.array_Chat_global) + "|" + chat.Text_miniChat->text, "Hello|Hello");

    const Ref<Friend_info> bob = chat.list_block_player.at(0);
    for (Node* around = bob->node(); around; around = around->parent()) around->show();
    network.queue("1");
    bob->UnBlockPlayer();
    run(0.4f);
    EXPECT_FALSE(bob);
    // No message was sent again, so the blocked player's row had been kept out of sight and not
    // thrown away.
    EXPECT_EQ(said(chat.array_Chat_global), "Hello|Buy gold!");
}
