// Founding a guild, joining one, and the ways out.
#include "guild_scene.h"
#include "quests/quest_numbers.h"

namespace {

// The helpers act as a player would: they fill in the menu, trigger the request and let half a
// second pass, so that the scripted answer has been handled before a test looks at the result.
struct GuildMembership : GuildScene {
    void found(const std::string& name, int crystals) {
        // Type and colour travel joined in one form field, so 2 and 7 are sent as "27".
        guild.guild_flag_type = 2, guild.guild_flag_color = 7;
        menu.Input_GuildNameCreate->text = name;
        Game_Control::Crystals = crystals;
        SendData::SD->M_CreateGuild();
        run(0.5f);
    }
    void join() {
        menu.GuildSearchArray[0]->id_guild = 5;
        menu.GuildSearchArray[0]->SelectGuild();
        run(0.5f);
    }
    // One digit for each skill in tree order, which stays readable by position as long as the
    // levels are below ten.
    std::string skills() {
        std::string levels;
        for (auto& skill : guild.array_GSkillTree) levels += std::to_string(skill->level_guild);
        return levels;
    }
};

TEST_F(GuildMembership, FoundingCostsCrystalsAndOpensTheGuild) {
    // The answer equals what is left of 600 crystals after the price of 500, so the balance shown
    // and the crystals counted as spent have to agree.
    answers["m_createguild"] = "100";
    chat.noGuild = true;
    // The counters may already hold something, so the test compares the gain and not the total.
    const int joined = achieved(achievement::guilds_joined), spent = achieved(achievement::crystals_spent);
    found("AB", 600);
    EXPECT_EQ(last("m_createguild")["guild_flag_type"], "27");
    EXPECT_EQ(menu.Text_Crystal_root->text, "100");
    EXPECT_EQ(achieved(achievement::guilds_joined), joined + 1);
    EXPECT_EQ(achieved(achievement::crystals_spent), spent + 500);
    // Six hours in seconds; the tolerance covers the half second that has passed since the answer.
    EXPECT_NEAR(guild.timer_refreshExpedition, 21600, 2);
    EXPECT_TRUE(guild.Text_guild_exp_warning->shown() && !guild.Content_expedition->shown());
    EXPECT_FALSE(chat.noGuild);
    EXPECT_EQ(guild.guild_name, "Night Shift");  // the page was loaded
}

// A name needs 2 to 25 letters and the founder 500 crystals. Both limits are tried from either
// side: 1 and 26 letters fail, as do 499 crystals, while 25 letters with exactly 500 go through.
TEST_F(GuildMembership, OnlyWhoCanPayFoundsOneWithAFittingName) {
    found("A", 600);
    EXPECT_EQ(error(), localized("text_error_050"));
    found(std::string(26, 'A'), 600);
    found("AB", 499);
    // Covers the three attempts above, none of which may reach the server.
    EXPECT_EQ(sent("m_createguild"), 0);
    found(std::string(25, 'A'), 500);
    EXPECT_EQ(sent("m_createguild"), 1);
    EXPECT_EQ(Game_Control::Crystals, 500);  // the transfer has failed
}

// Joining takes two requests: m_joinguild makes him a member, then m_joinGuildQuest has the
// achievement counted. If the second is refused, he is in the guild but the counter stands still.
TEST_F(GuildMembership, JoiningCountsOnceTheServerHasCountedIt) {
    const int joined = achieved(achievement::guilds_joined);
    chat.noGuild = true;
    answers["m_joinguild"] = "1";
    answers["m_joinGuildQuest"] = "Error: 009";
    join();
    EXPECT_EQ(last("m_joinguild")["Selectedguild"], "5");
    EXPECT_FALSE(chat.noGuild);
    EXPECT_TRUE(guild.work_timer_exped) << "a member's expeditions are on their way";
    EXPECT_EQ(achieved(achievement::guilds_joined), joined);
    answers["m_joinGuildQuest"] = "1";
    join();
    EXPECT_EQ(achieved(achievement::guilds_joined), joined + 1);
    answers["m_joinguild"] = "Error: 009";
    join();
    // The third attempt was refused at m_joinguild, so the two quest requests are those of the
    // first two joins.
    EXPECT_EQ(sent("m_joinGuildQuest"), 2);
}

TEST_F(GuildMembership, JoiningCountsWhenItsAnswerGotLost) {
    for (const char* answer : {"1", "Error: 009"}) {
        // Emptied in each round, so that the count of one below belongs to this answer alone.
        network.sent.clear();
        answers["m_joinGuildQuest"] = answer;
        // The loss meets the first request of the join. The quest request follows all the same,
        // and the player is told of the lost answer whichever way that one ends.
        network.queue(ScriptedNetwork::Reply::lost());
        join();
        EXPECT_EQ(sent("m_joinGuildQuest"), 1);
        EXPECT_EQ(error(), localized("text_error_answer_lost")) << "whether he is in is looked up";
    }
}

TEST_F(GuildMembership, WhoeverGoesKeepsNoneOfTheGuildsSkills) {
    for (const char* way : {"m_exitguild", "m_dissolveGuild"}) {
        load_page(page("Night Shift", 3, 9));
        // The skill at index 4 has level 2 and the other 23 have none, so a reset to 24 zeros can
        // be told from a page without skills.
        EXPECT_EQ(skills(), "000020000000000000000000");
        // Both are shown beforehand, otherwise finding them hidden at the end would prove nothing.
        guild.Panel_ChangeGuildInfo->show();
        guild.Red_Point_Guild->show();
        answers["m_getguildInfo"] = "0⊡";
        answers[way] = "1";
        // One side is made a std::string so that the text is compared and not two pointers.
        way == std::string("m_exitguild") ? SendData::SD->M_ExitFromGuild() : SendData::SD->M_DissolveGuild();
        run(1);
        EXPECT_EQ(skills(), std::string(24, '0'));
        EXPECT_TRUE(guild.Panel_Find_Guild->shown());
        EXPECT_FALSE(guild.Panel_ChangeGuildInfo->shown() || guild.Red_Point_Guild->shown());
    }
}

TEST_F(GuildMembership, WhoWasPutOutCantLeave) {
    load_page(page("Night Shift", 3, 3));
    answers["m_exitguild"] = "Error 127";
    SendData::SD->M_ExitFromGuild();
    run(1);
    EXPECT_FALSE(menu.Panel_Guild->shown());
    // Only a granted exit clears the skills. This refusal closes the guild panel and leaves the
    // level at index 4 as the page set it.
    EXPECT_EQ(guild.array_GSkillTree[4]->level_guild, 2);
}

}  // namespace
