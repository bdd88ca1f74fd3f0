/*
 * Checks what the guild's windows do as they open and close, without any server. The tests set the
 * guild's fields, call a window's preparation or ending from its table by name, and look at the
 * buttons and fields afterwards. The preparations get a button that stands inside a member's row,
 * which is how the window for a single member learns whom it is about.
 */
#include <gtest/gtest.h>

#include "guild/guild.h"
#include "guild/guild_rules.h"
#include "menu/switch_button.h"
#include "player/friend_info.h"
#include "stage.h"

namespace {

// The button hangs on a child of the row's node, so the member has to be found from the button
// upwards.
struct GuildWindows : testing::Test, Stage {
    Guild& guild = *add<Guild>();
    Friend_info& row = *add<Friend_info>();
    Control_Panel& button = *row.node()->add_child()->add<Control_Panel>();

    // The result says whether the window may open. A name that isn't in the table throws.
    bool open(const char* window) { return panel_preparations().at(window)(button); }

    // What a player of that rank may do to a member.
    std::string offers(int own_rank, int rank, int admins = 1) {
        guild.player_rights = own_rank;
        guild.haveAdmin = admins;
        row.guild_rights = rank;
        // After a refusal the buttons may still stand as an earlier call left them, so they aren't
        // read.
        if (!open("Panel_ControlPlayer")) return "nothing";
        std::string offers = guild.Ramka_control_leader->shown() ? "leader:" : "admin:";
        // Brackets mark a button that is shown but takes no touches.
        if (guild.Button_up_member->shown()) offers += guild.Button_up_member->takes_touches ? " up" : " (up)";
        if (guild.Button_down_member->shown()) offers += " down";
        if (guild.Button_newLeader->takes_touches) offers += " lead";
        return offers;
    }
};

TEST_F(GuildWindows, ARankRulesThoseBelowIt) {
    EXPECT_EQ(offers(guild_leader, officer), "leader: down lead");
    EXPECT_EQ(offers(guild_leader, plain_member, 1), "leader: up");
    // Two admins are the limit: with one a plain member can still be raised, with two the button
    // stops answering.
    EXPECT_EQ(offers(guild_leader, plain_member, 2), "leader: (up)");
    EXPECT_TRUE(offers(officer, plain_member).starts_with("admin:"));
    EXPECT_EQ(guild.SelectedMember.get(), &row);
    EXPECT_EQ(offers(officer, officer), "nothing");
    EXPECT_EQ(offers(officer, guild_leader), "nothing");
    EXPECT_EQ(offers(plain_member, plain_member), "nothing");
}

TEST_F(GuildWindows, AChosenFlagStaysInThePickerUntilTheSettingsOpenAnew) {
    guild.player_rights = officer;
    guild.guild_flag_color = 4;
    guild.guild_requirement = 25;
    open("Panel_ChangeGuildInfo");
    EXPECT_EQ(guild.guild_requirement_change, 25);
    EXPECT_TRUE(guild.Button_ExitGuild->shown() && !guild.Button_DismissGuild->shown());
    // changesInGuild isn't set yet, so this 9 doesn't count and the picker starts from the guild's
    // own colour, 4.
    guild.guild_flag_color_change = 9;
    open("Panel_GuildChange_Flag");
    EXPECT_EQ(guild.temp_guild_flag_color_change, 4);
    guild.guild_flag_color_change = 9;
    // Now the chosen colour counts, and the picker opens with 9. Opening the settings again drops
    // the choice, which brings back 4.
    guild.changesInGuild = true;
    open("Panel_GuildChange_Flag");
    EXPECT_EQ(guild.temp_guild_flag_color_change, 9);
    open("Panel_ChangeGuildInfo");
    open("Panel_GuildChange_Flag");
    EXPECT_EQ(guild.temp_guild_flag_color_change, 4);
}

TEST_F(GuildWindows, APlainMemberChangesNothing) {
    guild.player_rights = plain_member;
    guild.Text_RootGuildInfo->text = "We meet at noon";
    EXPECT_TRUE(open("Panel_ChangeGuildInfo"));
    EXPECT_TRUE(guild.Ramka_guild_member->shown() && !guild.Ramka_guild_admin->shown());
    // The window does open for a plain member, but the guild's text isn't copied into the input.
    EXPECT_EQ(guild.Input_GuildInfoChange->text, "");
}

TEST_F(GuildWindows, TheBoardsRowsWaitForTheAnswer) {
    guild.Array_Guild_Leader = several<Guild_Leader>(2);
    open("Panel_Leaders_Guild");
    open("Panel_History_Guild");
    // The two windows wait differently: the board's rows are made transparent, the lines of the
    // history are hidden.
    EXPECT_EQ(guild.Array_Guild_Leader[1]->CV->opacity, 0);
    EXPECT_FALSE(guild.Text_History_Guild[0]->shown());
    EXPECT_TRUE(Game_Control::block_alpha_leader);
}

TEST_F(GuildWindows, TheGuildOpensWithItsFirstTabAgain) {
    auto tabs = several<SwitchButton>(2);
    // The first tab is both the one to return to and the one now selected, so that switching to
    // the other has a tab to hide.
    guild.Button_guild_switch_info = SwitchButton::PrevSelectedGuild = tabs[0];
    // The expedition's progress timer is expected to start for the tab whose target has this name.
    tabs[1]->Target->name = "Panel_Expedition";
    tabs[1]->Target->hide();
    tabs[1]->SwitchGuildFolder();
    EXPECT_TRUE(tabs[1]->Target->shown() && !tabs[0]->Target->shown());
    EXPECT_EQ(Game_Control::GC->Selected_Guild->parent(), tabs[1]->node());
    EXPECT_TRUE(guild.showTimerExpedition_progress);
    panel_endings().at("Panel_Guild")();
    // The timer stops at once, while the first tab only has to be back after the stage has run for
    // a moment.
    EXPECT_FALSE(guild.showTimerExpedition_progress);
    run(0.3f);
    EXPECT_TRUE(tabs[0]->Target->shown() && !tabs[1]->Target->shown());
}

}  // namespace
