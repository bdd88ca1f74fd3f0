// What the guild's window shows of the player's guild, and of those that he can join.
#include "guild_scene.h"

namespace {

// Loads the guild's page in its two forms and checks what the window makes of them. An answer that
// starts with 1 describes the player's own guild and fills the root panel, while one that starts
// with 0 lists guilds to join and opens the search panel. The tests load several answers in a row
// on one scene, because what the earlier one left has to be kept, replaced or cleared by the next.
TEST_F(GuildScene, ThePageTellsWhatTheGuildHas) {
    load_page(page("Night Shift", 3, 9));
    EXPECT_TRUE(guild.Panel_Root_Guild->shown() && !guild.Panel_Find_Guild->shown());
    EXPECT_EQ(guild.Text_RootNameGuild->text, "Night Shift <#A6A6A6>(id:77)");
    EXPECT_EQ(guild.Text_Guild_Exp->text, "3600/7200");
    EXPECT_EQ(guild.Slider_ExpGuild_Bar->slider->value(), 0.5f);
    EXPECT_EQ(guild.GuildFlagRoot->picture, Picture("Round_3"));
    // The page's 13 is taken apart into type 1 and colour 3, which is also why the flag above is
    // Round_3.
    EXPECT_EQ(guild.guild_flag_type * 10 + guild.guild_flag_color, 13);
    EXPECT_EQ(guild.Text_RootLanguageGuild->text, "Language: English");
    EXPECT_EQ(guild.Text_have_guild_coin_root->text, "1100");
    EXPECT_EQ(guild.array_GSkillTree[4]->level_guild, 2);
    EXPECT_FALSE(guild.Guild_rootInfoEmpty->shown());
    load_page(page("Errorson's", 3, 9, ""));
    EXPECT_EQ(guild.guild_name, "Errorson's");
    EXPECT_TRUE(guild.Guild_rootInfoEmpty->shown());
    // A page that breaks off must not replace the guild that was loaded before.
    load_page("1⊡Half a page—2");
    EXPECT_EQ(guild.guild_name, "Errorson's");
}

TEST_F(GuildScene, WhoIsInNoneSeesWhatHeCanJoin) {
    Game_Control::Player_Level = 20;
    guild.Input_GuildSearch->text = "Owls";
    guild.Button_CloseSearchGuild->show();
    // Each guild has nine fields, and the eighth is the level it asks for. At level 20 the player
    // meets 20 but not 21, and 0 means that nobody gets in. The 15 of the first guild gives colour
    // 5, hence Round_5.
    load_page("0⊡5—Owls—3—8—20—15—1—20—1—7—Bats—3—8—20—7—1—21—1—9—Moths—3—8—20—7—1—0—1");
    const auto& rows = menu.GuildSearchArray;
    const auto entries = [&] {
        std::string shown;
        for (auto& row : rows)
            if (row->GuildSearchGO->shown())
                shown += row->TextName->text + ": " +
                         (row->Button_Join_Guild->shown() ? "join, " : row->TextNeedLevel->text + ", ");
        return shown;
    };
    EXPECT_EQ(entries(), "Owls: join, Bats: From level 21, Moths: Nobody for now, ");
    EXPECT_EQ(rows[0]->Guild_Flag->picture, Picture("Round_5"));
    EXPECT_TRUE(guild.Panel_Find_Guild->shown() && guild.Button_RefreshGuilds->shown());
    EXPECT_FALSE(guild.Button_CloseSearchGuild->shown());
    EXPECT_EQ(guild.Input_GuildSearch->text, "");

    answers["m_searchGuild"] = "7—Errorson's Bats—3—8—20—7—1—2—1";
    // Loading the page has emptied the input, so this search has nothing to send. A single letter
    // is enough for the next one.
    guild.m_SearchGuild();
    run(0.5f);
    EXPECT_EQ(sent("m_searchGuild"), 0);  // nothing was written
    guild.Input_GuildSearch->text = "a";
    guild.m_SearchGuild();
    run(0.5f);
    EXPECT_EQ(entries(), "Errorson's Bats: join, ");
    EXPECT_TRUE(guild.Button_CloseSearchGuild->shown() && !guild.Button_RefreshGuilds->shown());
}

TEST_F(GuildScene, WhoWasPutOutLosesWhatTheGuildGaveHim) {
    load_page(page("Night Shift", 3, 3));
    // An empty material means full colour: the page has given this skill level 2.
    EXPECT_EQ(guild.array_GSkillTree[4]->skill_sprite_guild->material, "");
    guild.Panel_refresh_expredition->show();
    chat.Button_guild->takes_touches = true;
    // No guild and no list of others either. Levels, colours and the expedition's panel and timer
    // must still be cleared.
    load_page("0⊡");
    EXPECT_EQ(guild.array_GSkillTree[4]->level_guild, 0);
    EXPECT_EQ(guild.array_GSkillTree[4]->skill_sprite_guild->material, "Grayscale");
    EXPECT_FALSE(guild.Panel_refresh_expredition->shown() || guild.work_timer_exped);
}

}  // namespace
