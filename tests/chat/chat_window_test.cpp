/*
 * Taps the chat's tabs and checks what changes: the open channel, the fetching of messages, the
 * draft, the marks for unread chats and the music. The fixture builds one Chat with four tabs and
 * starts with the channel for everybody selected. That selection lives in static members, so the
 * constructor sets it anew for each test.
 */
#include <gtest/gtest.h>

#include "chat/chat.h"
#include "chat/chat_text_info.h"
#include "menu/control_panel.h"
#include "menu/switch_button.h"
#include "settings/music.h"
#include "stage.h"

namespace {

struct ChatTabs : testing::Test, Stage {
    Chat& chat = *add<Chat>();
    Game_Control& menu = *Game_Control::GC;
    // tab() reads menu for private tabs, so these must stay declared below it: members are
    // initialized in the order of declaration.
    SwitchButton &everybody = tab(1), &list = tab(3), &ann = tab(4, 11), &bob = tab(4, 12);

    ChatTabs() {
        chat.array_Chat_another_player = several<Chat_text_info>(2);
        chat.PrivateChatIdList = {&ann, &bob};
        SwitchButton::PrevSelectedChat = &everybody;
        Chat::SelectedPrivateId = 0;
        everybody.TargetCanvas->canvas_on = true;
    }
    SwitchButton& tab(int channel, int player = 0) {
        SwitchButton& tab = *add<SwitchButton>();
        tab.ValueSwitch = channel;
        tab.PlayerChatId = player;
        // Done before the next line swaps in the list that private chats share, so the shared one
        // isn't switched off here.
        tab.TargetCanvas->canvas_on = false;
        if (player) tab.TargetCanvas = menu.Scroll_View_Chat_Player;
        return tab;
    }
    // Whether new messages are fetched.
    bool tap(SwitchButton& tab) {
        // A fetch sets the timer to 30; starting from 5 tells a tap that fetches from one that
        // doesn't.
        chat.timer_check_chat = 5;
        tab.ButtonClick_ChatList(tab.ValueSwitch);
        return chat.timer_check_chat == 30;
    }
};

TEST_F(ChatTabs, PrivateChatsBeginAnewWhenTheyChange) {
    EXPECT_TRUE(tap(ann));
    EXPECT_FALSE(everybody.TargetCanvas->canvas_on);
    // Both get 70, so the zeros below prove that the tab left behind starts over as well as the
    // one opened.
    ann.chatLastID = bob.chatLastID = 70;
    chat.Input_Text_Chat->text = "Only for Ann";
    EXPECT_TRUE(tap(bob));
    EXPECT_EQ(ann.chatLastID, 0);
    EXPECT_EQ(bob.chatLastID, 0);
    EXPECT_FALSE(chat.array_Chat_another_player[1]->Father->shown());
    EXPECT_EQ(chat.Input_Text_Chat->text, "");
    EXPECT_EQ(Chat::CurrentChat, 4);
    EXPECT_EQ(Chat::SelectedPrivateId, 12);
    EXPECT_EQ(Chat_text_info::selected_player_id, 12);

    bob.chatLastID = 71;
    chat.Text_AnswerAdress->text = "Bob";
    // Tapping the open tab again keeps its place at 71 but still drops the addressee.
    EXPECT_FALSE(tap(bob));
    EXPECT_EQ(bob.chatLastID, 71);
    EXPECT_EQ(chat.Text_AnswerAdress->text, "");
    EXPECT_TRUE(tap(everybody));
    EXPECT_EQ(bob.chatLastID, 0);
    EXPECT_EQ(Chat::SelectedPrivateId, 0);
}

TEST_F(ChatTabs, TheMenusMusicGoesOnAfterTheChats) {
    const Music& music = *add<Music>();
    Music::_Music = true;
    music.Menu_Music_source->sound->clip = music.Chat_source->sound->clip = "song";
    music.Menu_Music_source->sound->loop = true;
    music.Chat_source->sound->play();
    panel_endings().at("Panel_Chat")();
    run(1.2f);
    EXPECT_TRUE(music.Chat_source->sound->paused && music.Menu_Music_source->sound->playing);
}

TEST_F(ChatTabs, TheMarkStaysWhileAPrivateChatIsUnread) {
    tap(ann);
    // Bob's chat is still unread after Ann's is opened, so the common mark has to stay until his
    // is opened too.
    EXPECT_TRUE(chat.Red_Point_Chat->shown());
    tap(bob);
    EXPECT_FALSE(chat.Red_Point_Chat->shown() || chat.Red_Point_Chat_Mini->shown());
}

TEST_F(ChatTabs, NothingIsWrittenToTheListOfPrivateChats) {
    EXPECT_FALSE(tap(everybody));
    tap(list);
    EXPECT_FALSE(chat.ramka_for_Send_Message->shown());
    tap(ann);
    EXPECT_TRUE(chat.ramka_for_Send_Message->shown());
}

}  // namespace
