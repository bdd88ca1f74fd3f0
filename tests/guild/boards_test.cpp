// The leader board of the guilds, and the history of the player's own.
#include "engine/dates.h"
#include "guild_scene.h"

namespace {

// Feeds made-up leader board and history answers to the guild and compares the texts and medals
// that end up on the screen. board() stores an answer, runs the request for half a second and
// joins the names of the rows that are shown. own_place() sends nothing itself: it reads what the
// latest board() left, so the order of the two calls matters.
struct GuildBoards : GuildScene {
    std::string board(const std::string& answer) {
        answers["m_GetLeader_Guild"] = answer;
        guild.start(guild.GetLeader_Guild());
        run(0.5f);
        std::string names;
        for (auto& row : guild.Array_Guild_Leader)
            if (row->node()->shown()) names += row->Text_Name->text + " ";
        return names;
    }
    std::string own_place() {
        const Ref<Node> medals[] = {guild.Top_1_Icon_myplace_leader_guild_my, guild.Top_2_Icon_myplace_leader_guild_my,
                                    guild.Top_3_Icon_myplace_leader_guild_my};
        std::string shown;
        // The place counts up in both branches, so a hidden medal still uses up its number: with
        // only the second one shown the result is "medal 2".
        for (int place = 1; auto& medal : medals)
            shown += medal->shown() ? "medal " + std::to_string(place++) : (++place, "");
        return shown + guild.Text_PlaceInLeader_Guild_my->text;
    }
};

TEST_F(GuildBoards, TheOwnGuildHasItsPlaceBelow) {
    load_page(page("Night Shift", 3, 3));  // its number is 77
    // The own place comes first, then five fields for each guild, the last being its number. A
    // separator at the end adds no row.
    EXPECT_EQ(board("2—Owls—5—1—9—4—Night Shift—13—2—3—77—Moths—5—1—2—6—"), "Owls Night Shift Moths ");
    EXPECT_EQ(own_place(), "medal 2");
    EXPECT_EQ(guild.Text_leader_guild_value_my->text, "3");
    EXPECT_EQ(board("5—A—5—1—9—1—B—5—1—9—2—C—5—1—9—3—D—5—1—9—4—Night Shift—13—2—3—77"), "A B C D Night Shift ");
    EXPECT_EQ(own_place(), "5");
    EXPECT_EQ(board("3—A—5—1—9—1"), "A ");  // four rows stood there before
    EXPECT_EQ(own_place(), "medal 3");
    board("0—A—5—1—9—1");
    EXPECT_EQ(own_place(), "50+");
    EXPECT_EQ(board("5—A—5—1—9—1—B—5—1—9—2"), "A B ");  // and come back
}

TEST_F(GuildBoards, TheHistoryTellsWhatHappenedWhen) {
    answers["m_GetHistoryGuild"] =
        std::to_string(utc_now() - 7300) + "—2—Errorson—" + std::to_string(utc_now()) + "—8—4";
    panel_preparations().at("Panel_History_Guild")(*menu.Panel_Guild->get<Control_Panel>());
    run(0.5f);
    EXPECT_EQ(guild.Text_History_Guild[0]->text, localized("chat_time_hr", 2));
    EXPECT_EQ(guild.Text_History_Guild_text[0]->text, "Errorson has joined.");
    EXPECT_EQ(guild.Text_History_Guild_text[1]->text, "The guild has reached level 4.");
    EXPECT_TRUE(guild.Text_History_Guild[1]->shown() && !guild.Text_History_Guild[2]->shown());
}

}  // namespace
