/*
 * Feeds written answers to CheckServers and reads the resulting list from the children of
 * Content_Server. An answer holds the highest server number, a separator and then six fields for
 * each server the player has been on, so "3⁐" alone stands for servers 0 to 3. The fixture builds
 * the item prefab by hand, and the tests look at order, texts, pictures and the choice of a
 * server.
 */
#include "start/server_select.h"

#include <gtest/gtest.h>

#include "chat/chat.h"
#include "chat/relative_time.h"
#include "engine/words.h"
#include "known_bundle.h"
#include "menu/control_panel.h"
#include "stage.h"

namespace {

struct ServerListTest : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    LoadData* load = stage.add<LoadData>();

    ServerListTest() {
        load_known_bundle();
        stage.add<Chat>();
        Chat::CH->Reput_red = Picture("red");
        Chat::CH->Reput_blue = Picture("blue");
        auto* item = menu.Server_Prefab->add<Server_select>();
        menu.Server_Prefab->add<Control_Panel>();
        // AvatarBack alone starts hidden, so finding it shown later proves that the list switched
        // it on for a server with a player.
        for (auto* part : {&item->AvatarBack, &item->AvatarImage, &item->RamkaImage, &item->Reputation_back,
                           &item->Text_level, &item->Text_server_name, &item->Text_last_login}) {
            *part = menu.Server_Prefab->add_child();
            (*part)->show(part != &item->AvatarBack);
        }
        stage.run(0.5f);
        stage.network.sent.clear();
    }

    // The servers from top to bottom.
    std::vector<int> open(const std::string& answer) {
        // The answer has to be queued before the request goes out, or the request would find none.
        stage.network.queue(answer);
        load->start(load->CheckServers());
        stage.run(0.1f);
        std::vector<int> shown;
        for (Node* item : menu.Content_Server->children()) shown.push_back(item->get<Server_select>()->Server_number);
        return shown;
    }
    // The number must be in the list, as the search result is dereferenced straight away.
    Server_select& server(int number) {
        return **std::ranges::find_if(menu.All_Servers, [&](auto& one) { return one->Server_number == number; });
    }
};

TEST_F(ServerListTest, TheLatestPlayedComeFirstAndThenTheNewest) {
    // Server 1 has level 20 and login time 500. Its last field, -128, gives the red picture with
    // an alpha of 128/255, while the 0 of server 0 gives an alpha of 0. Servers 2 and 3 have no
    // record and follow, the higher number first.
    EXPECT_EQ(open("3⁐1—20—Elf_1—500—2—-128—0—7—Troll_1—500—99—0"), (std::vector{1, 0, 3, 2}));
    EXPECT_EQ(server(3).Text_server_name->text, localized("serv_new") + "\n" + localized("serv_number", 3));
    EXPECT_EQ(server(1).node()->picture, menu.Sprite_Icon_normal);
    EXPECT_EQ(server(1).Text_level->text, "20");
    EXPECT_EQ(server(1).Text_last_login->text, UnixRelativeTime::ToRelative("500"));
    EXPECT_EQ(server(1).AvatarImage->picture, Picture("a_Elf_1"));
    EXPECT_EQ(server(1).Reputation_back->picture, Picture("red"));
    EXPECT_EQ(server(1).Reputation_back->colour.a, 128 / 255.f);
    EXPECT_EQ(server(0).Reputation_back->colour.a, 0);
    EXPECT_TRUE(server(0).AvatarBack->shown());
    EXPECT_FALSE(server(2).AvatarBack->shown());

    // This answer names no played server, yet 1 and 0 keep their places at the top, and the new
    // server 4 leads the rest.
    EXPECT_EQ(open("4⁐"), (std::vector{1, 0, 4, 3, 2}));
    EXPECT_EQ(Server_select::LastServer, 4);
}

TEST_F(ServerListTest, ABadAnswerLeavesTheListAsItIs) {
    for (auto answer : {"", "many⁐", "Error: 006", "3", "-1⁐", "2147483646⁐"})
        EXPECT_EQ(open(answer), std::vector<int>()) << answer;
    // A bad record doesn't spoil the list: the login time "late" is read as 0, and the second
    // record breaks off after two of its six fields.
    EXPECT_EQ(open("1⁐1—20—Elf_1—late—2—5—1—20"), (std::vector{1, 0}));
    EXPECT_EQ(server(1).timeLogin, 0);
}

TEST_F(ServerListTest, AnotherServerIsChosenButNotThePresentOne) {
    open("3⁐1—20—Elf_1—500—2—0");
    server(1).OpenPanelNewServer();
    EXPECT_FALSE(menu.Panel_SelectNewServer->playing());
    EXPECT_EQ(Server_select::SelectNewServer, 1);
    // Hidden by hand, so that the panel found shown below can only have been opened by server 2.
    menu.Panel_SelectNewServer->hide();
    server(2).OpenPanelNewServer();
    EXPECT_EQ(Server_select::SelectNewServer, 2);
    EXPECT_EQ(menu.Text_info_selectNewServer->text, localized("serv_new_select", 2));
    EXPECT_TRUE(menu.Panel_SelectNewServer->shown());
}

}  // namespace
