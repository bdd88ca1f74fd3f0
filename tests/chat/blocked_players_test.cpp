/*
 * Checks that blocked players from the server become rows of the chat's list, one per player id,
 * and that a later answer adds to the list.
 */
#include "chat/chat.h"
#include "menu/control_panel.h"
#include "one_load.h"
#include "player/friend_info.h"

TEST(BlockedPlayers, EachIsListedOnce) {
    OneLoad load;
    auto& chat = *load.stage.add<Chat>();
    // The row sits on a child of the prefab and the panel on the prefab itself, so a finished row
    // is two levels below Content_Block.
    auto* row = chat.BlockPlayer_Prefab->add_child()->add<Friend_info>();
    row->Text_Friend_Name = row->node()->add_child();
    row->Reputation_back = row->node()->add_child();
    chat.BlockPlayer_Prefab->add<Control_Panel>();
    chat.Reput_red = Picture("red");

    EXPECT_TRUE(load.reads(&LoadData::LoadBlockedPlayers, ""));
    // Seven fields make a player. The second repeats id 907, the third has an empty id and the
    // last breaks off, so one row remains.
    EXPECT_TRUE(load.reads(&LoadData::LoadBlockedPlayers,
                           "907—Grumbler—17—Troll_1—3—2—-90—907—Twin—1—a—1—1—0——nobody—1—a—1—1—0—908—cut"));
    ASSERT_EQ(chat.list_block_player.size(), 1u);
    const Friend_info& player = *chat.list_block_player[0];
    EXPECT_EQ(player.node()->parent()->parent(), chat.Content_Block.get());
    EXPECT_EQ(player.friend_id, 907);
    EXPECT_EQ(player.friend_level, 17);
    EXPECT_EQ(player.serv_number, 3);
    EXPECT_EQ(player.Text_Friend_Name->text, "Grumbler");
    EXPECT_EQ(player.Reputation_back->picture, Picture("red"));
    EXPECT_EQ(player.node()->parent()->get<Control_Panel>()->Target, load.menu.Panel_Another_Unit_Info);

    EXPECT_TRUE(load.reads(&LoadData::LoadBlockedPlayers, "907—Renamed—18—a—3—2—0—911—New—5—a—1—1—0—"));
    EXPECT_EQ(chat.list_block_player.size(), 2u);
    // A known id is skipped, not updated, so the first name stays.
    EXPECT_EQ(player.Text_Friend_Name->text, "Grumbler");
}
