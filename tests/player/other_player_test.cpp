/*
 * Opens the profile of another player from a scripted answer and checks his team, his guild, his
 * numbers and the buttons offered. An answer begins with the relation between the two players, may
 * go on after ‖ with his heroes, and ends after ‗ with his other data. look() stores the answer
 * and runs the request, and offers() sums up the visible buttons in one word. Expected texts are
 * built with localized(), so the tests don't depend on a language.
 */
#include "player/other_player.h"

#include "engine/words.h"
#include "formations/slot.h"
#include "guild/guild.h"
#include "mode_screens.h"

namespace {

struct OtherPlayerTest : testing::Test, ModeScreens {
    const OtherPlayer& profile = *OtherPlayer::OP;

    OtherPlayerTest() { Game_Control::Player_ID = 77; }
    void look(const std::string& answer, const char* list = "arena", int player = 5) {
        answers["m_get_another_player_0433"] = answer;
        LoadData::LD->start(LoadData::LD->CheckAnotherPlayer(player, list));
        run(0.1f);
    }
    // The letters come in the order of this table, whatever order the buttons were shown in: a
    // friend gives fm, not mf.
    std::string offers() const {
        std::string shown;
        for (auto& [button, sign] : {std::pair(profile.Button_AddFriend, 'a'),
                                     {profile.Text_Friend_Send_Request, 's'},
                                     {profile.Text_Friend_AlreadyFriend, 'f'},
                                     {profile.Button_DeleteFriend, 'd'},
                                     {profile.Button_Send_Message, 'm'},
                                     {profile.Button_DeleteRef, 'D'},
                                     {profile.Button_Send_Message_ref, 'M'}})
            if (button->shown()) shown += sign;
        return shown;
    }
};

// Begins at the ‗, so that a test can put any relation in front of it.
const std::string no_team = "‗150—1234567—Hi—12—300—0—5100—0—250—0—0—0—40—0—0—0—7";
// The second place is empty.
const std::string team = "2‖5—13—85—1—2—0—0—0—0—0—6—4—20—0—0—5—11—1—0—0‗—1———3—4—0—0—0—Owls—13—3—40—5—10—1—7";

TEST_F(OtherPlayerTest, WithoutATeamOrAGuild) {
    // A full profile goes first, so that the second answer has heroes, guild and leader to clear
    // away.
    look(team);
    look("2" + no_team);
    EXPECT_EQ(offers(), "fm");
    // Shortened from 1234567, with two decimals.
    EXPECT_EQ(profile.Text_Power_Another_Player->text, "1.23m");
    EXPECT_EQ(profile.Text_Another_Player_Dungeon->text, localized("PositionDungeon", "-"));
    EXPECT_EQ(profile.Text_Another_Player_Collection->text, localized("AnotherPlayerCollection", "50.00%"));
    EXPECT_EQ(profile.Text_Another_Player_Collection_Gem->text, localized("AnotherPlayerCollectionGem", "50.00%"));
    EXPECT_EQ(profile.Text_Another_Player_Guild->text, localized("AnotherPlayerGuild", "-"));
    EXPECT_FALSE(profile.Guild_anotherplayer_flag->shown() || profile.Leader_AnotherLeader->Leader_root->shown());
    for (auto& slot : menu.Player_Slot_AnotherHero)
        EXPECT_FALSE(slot->node()->shown() || slot->Leader_Connect->shown());
    for (auto& place : profile.Empty_Slot_AnotherHero) EXPECT_TRUE(place->shown());
    EXPECT_TRUE(profile.Alpha_Panel_Another_PlayerInfo->shown());
}

TEST_F(OtherPlayerTest, WithHisHeroesAndTheirLeader) {
    look(team);
    const auto& slots = menu.Player_Slot_AnotherHero;
    ASSERT_EQ(slots.size(), 6u);
    EXPECT_EQ(slots[0]->Text_Level->text, "85");
    EXPECT_TRUE(slots[0]->GoldRamka->shown() && slots[0]->Stars_icon->shown());
    EXPECT_FALSE(slots[1]->node()->shown());
    EXPECT_TRUE(profile.Empty_Slot_AnotherHero[1]->shown());
    // A hero keeps the place he has in the answer. The gap at the second place stays open and the
    // third hero doesn't move up into it.
    for (std::size_t place = 0; place < slots.size(); ++place)
        EXPECT_EQ(slots[place]->node()->world_position(), profile.Empty_Slot_AnotherHero[place]->world_position());
    EXPECT_GT(slots[2]->node()->world_position().x, profile.Empty_Slot_AnotherHero[1]->world_position().x);
    EXPECT_FALSE(slots[2]->GoldRamka->shown());
    // The leader's own type stands there twice.
    EXPECT_TRUE(slots[0]->Leader_Connect->shown() && slots[3]->Leader_Connect->shown());
    EXPECT_FALSE(slots[2]->Leader_Connect->shown());
    EXPECT_TRUE(profile.Leader_AnotherLeader->Leader_Connect->shown());
    EXPECT_EQ(profile.Guild_anotherplayer_flag->picture, Guild::GLD->flag(1, 3));
    EXPECT_EQ(profile.Text_Another_Player_ArenaPlace->text, localized("ArenaPlace", "-"));
    EXPECT_EQ(menu.Rank_Another_Player->picture, menu.Arena_Ranks_Image[0]);
}

TEST_F(OtherPlayerTest, OffersWhatFitsTheList) {
    // The list decides along with the relation. From the arena, 0 offers a request, 1 in the chat
    // tells that one was sent, and an unlisted 3 leaves the message alone. The friend list offers
    // deletion, and the list of referrals has its own pair of buttons. Player 77 is the one
    // playing, so he is offered nothing for himself.
    const struct {
        const char *list, *relation, *offered;
        int player = 5;
    } cases[] = {{"arena", "0", "am"},       {"chat", "1", "sm"},       {"friendlist", "0", "dm"},
                 {"friendIn", "0", "m"},     {"campaignmap", "2", "m"}, {"chatBlock", "0", "a"},
                 {"refer", "0", "DM"},       {"chat", "2", "", 77},     {"arena", "3", "m"},
                 {"friendlistOut", "1", "m"}};
    for (auto& [list, relation, offered, player] : cases) {
        look(relation + no_team, list, player);
        EXPECT_EQ(offers(), offered) << list << relation;
    }
}

TEST_F(OtherPlayerTest, AnAnswerThatCannotBeReadIsNotShown) {
    // An empty answer, player data cut short, an error, and heroes without the part after ‗. In
    // each case the loading cover must go and the notice must show, or the player would be left
    // waiting.
    for (auto answer : {"", "2‗150—12", "Error: 009", "2‖5—13—85—1—2"}) {
        look(answer);
        EXPECT_FALSE(profile.Alpha_Panel_Another_PlayerInfo->shown() || menu.BlockLoadingPanel->shown()) << answer;
        EXPECT_TRUE(menu.Panel_Another_Unit_Info->find("Not_loaded")->shown());
    }
}

}  // namespace
