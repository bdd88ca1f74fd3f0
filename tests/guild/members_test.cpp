// The list of members, and what their leaders do with them.
#include "guild_scene.h"

namespace {

// Loads lists of members and checks their order, the buttons each rank gets, and what follows a
// kick or a promotion. member() writes the ten fields of one member, and the tests join several
// behind the player's own rank. GuildMembers passes such an answer through the loader and reads
// the rows back. The same loader runs again after an action on a member, so the tests count its
// requests to see whether the list was renewed.
std::string member(int id, int rank, const std::string& name, int away) {
    return std::to_string(id) + "—" + std::to_string(rank) + "—" + name + "—42—Angel_4b—1—" + std::to_string(away) +
           "—1—12.50—-20";
}

struct GuildMembers : GuildScene {
    void load(const std::string& answer) {
        answers["m_getMembersguild"] = answer;
        guild.start(LoadData::LD->LoadMembersGuild());
        run(0.5f);
    }
    // Who has a button for his rank, and in capitals whose button answers.
    std::string ranks(int own_rank) {
        // The player's own rank stands in front of the double line, and the members follow it.
        load(std::to_string(own_rank) + "‗" + member(1, 9, "leader", 0) + "—" + member(2, 6, "admin", 0) + "—" +
             member(3, 6, "other", 0) + "—" + member(4, 3, "member", 0));
        std::string shown;
        for (auto& row : guild.array_MembersGuild)
            if (row->node()->shown() && row->Member_right_button->image_on)
                shown +=
                    row->Member_right_button->takes_touches ? upper(row->friend_name) + " " : row->friend_name + " ";
        return shown;
    }
};

TEST_F(GuildMembers, TheHighestRanksStandFirstAndThenWhoWasThereLast) {
    Game_Control::Player_ID = 8;
    load("3‗" + member(7, 3, "Old", 50000) + "—" + member(8, 3, "Errorson", 300) + "—" + member(9, 9, "Ann", 90000) +
         "—" + member(6, 3, "New", 299));
    std::string names;
    for (auto& row : guild.array_MembersGuild)
        if (row->node()->shown()) names += row->friend_name + " " + row->Text_online_time->text + ", ";
    // Below 300 seconds a member counts as online, so 299 is "Online" and 300 is "5m". Other times
    // are cut to whole units: 50000 seconds are 13h and 90000 are 1d. Ann has been away longest
    // but comes first by her rank.
    EXPECT_EQ(names, "Ann 1d, New Online, Errorson 5m, Old 13h, ");
    EXPECT_EQ(guild.Text_RootLeaderGuild->text, "Leader: Ann");
    EXPECT_EQ(guild.array_MembersGuild[0]->Text_expedit_stat->text, "12.5");
    EXPECT_EQ(menu.light_guild_player->parent(), guild.array_MembersGuild[2]->node());
    // Player 8 is missing from this list, so the light has no row to stand on and must go, as must
    // the rows left over.
    load("3‗" + member(7, 3, "Old", 50000));
    EXPECT_FALSE(menu.light_guild_player->shown() || guild.array_MembersGuild[1]->node()->shown());
}

TEST_F(GuildMembers, EachRankRulesThoseBelowIt) {
    EXPECT_EQ(ranks(9), "leader ADMIN OTHER MEMBER ");
    EXPECT_EQ(ranks(6), "leader admin other MEMBER ");
    // A plain member's row has a button only for those who rank above him, so the fourth name is
    // missing here.
    EXPECT_EQ(ranks(3), "leader admin other ");
    EXPECT_EQ(guild.haveAdmin, 2);
}

TEST_F(GuildMembers, AKickTellsHowManyAreLeftAndEveryAnswerRenewsTheList) {
    load_page(page("Night Shift", 3, 9));
    load("9‗" + member(7, 3, "Old", 50));
    guild.SelectedMember = guild.array_MembersGuild[0];
    answers["m_kickMember"] = "7";
    guild.m_KickMember();
    run(1);
    // This 7 is the member's id; the 7 in the answer is how many are left. The limit of 20 comes
    // from the page loaded at the start.
    EXPECT_EQ(last("m_kickMember")["targetMember"], "7");
    EXPECT_EQ(guild.Text_RootMembersGuild->text, "Members: 7/20");
    EXPECT_EQ(sent("m_getMembersguild"), 2);
    answers["m_upMember"] = "Error: 009";
    guild.m_UpMember();
    run(1);
    // An error from the server renews the list as well. A failed transfer, tried below, doesn't,
    // but it still has to lift the loading panel.
    EXPECT_EQ(sent("m_getMembersguild"), 3);
    EXPECT_EQ(error(), localized("text_error_009"));
    answers["m_upMember"] = {};
    guild.m_UpMember();
    run(1);
    EXPECT_EQ(sent("m_getMembersguild"), 3);
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());
}

TEST_F(GuildMembers, WhoIsntOneAnyMoreLeavesThePageEachTime) {
    // The second round shows that the windows close each time and not just after the first error.
    for (int time = 0; time < 2; ++time) {
        menu.Panel_Guild->show();
        guild.Panel_ControlPlayer->show();
        guild.Panel_Accept_DissmisGuild->show();
        load("Error 127");
        EXPECT_FALSE(menu.Panel_Guild->shown() || guild.Panel_ControlPlayer->shown() ||
                     guild.Panel_Accept_DissmisGuild->shown());
        EXPECT_EQ(error(), "You are in no guild any more.");
    }
}

}  // namespace
