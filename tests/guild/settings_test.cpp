// Changing the guild's rules, its sign and its name.
#include "engine/rich_text.h"
#include "guild_scene.h"

namespace {

// Each test starts from a loaded guild page, because the windows take their first values from it.
struct GuildSettings : GuildScene {
    Control_Panel& button = *menu.Panel_Guild->get<Control_Panel>();
    GuildSettings() { load_page(page("Night Shift", 3, 9)); }
    // Runs the preparation registered for that window, which fills its fields from the guild.
    // Without it, the steps that follow would start from whatever the window held before.
    void open(const char* window) { panel_preparations().at(window)(button); }
    // Tells whether the rename button can be pressed. The name and the crystals stay set after the
    // call, and the rename test builds on that.
    bool can_rename(std::size_t length, int crystals) {
        Game_Control::Crystals = crystals;
        guild.Input_Change_NameGuild->text = std::string(length, 'n');
        guild.CheckCanChangeNameGuild();
        return guild.Button_Change_NameGuild->takes_touches;
    }
};

TEST_F(GuildSettings, AreSavedTogetherWithTheChosenFlag) {
    open("Panel_ChangeGuildInfo");
    guild.ChangeGuildLanguage(false);
    guild.ChangeGuildLanguage(false);
    guild.ChangeGuildNeedLevel(true);
    // One step up leads to 10, so the page came with an entry level of 5.
    EXPECT_EQ(guild.Text_LanguageChangeGuild->text + ", " + guild.Text_NeedLvlChangeGuild->text, "French, Level 10");
    open("Panel_GuildChange_Flag");
    guild.ChangeGuildFlagColor(true);
    guild.ChangeGuildFlagEmblem(false);
    guild.AcceptSwitchChangeEmblem();
    guild.Input_GuildInfoChange->text.clear();
    // A refused save leaves the guild's language at 1. The choices stay in the window, so the
    // second save sends them without choosing again.
    answers["m_ChangeGuildInfo"] = "Error: 008";
    SendData::SD->M_ChangeGuildInfo();
    run(0.5f);
    EXPECT_EQ(guild.guild_language, 1);
    answers["m_ChangeGuildInfo"] = "1";
    SendData::SD->M_ChangeGuildInfo();
    run(0.5f);
    const Form& sent = last("m_ChangeGuildInfo");
    // The first field is flag type 1 joined with colour 4, the same 4 as in the picture Round_4
    // below.
    EXPECT_EQ(sent["guild_flag_type"] + " " + sent["guild_flag_logo"] + " " + sent["guild_requirement"], "14 1 10");
    EXPECT_EQ(guild.Text_RootLanguageGuild->text, "Language: French");
    EXPECT_EQ(guild.GuildFlagRoot->picture, Picture("Round_4"));
    // The description was cleared before saving, so the sign for an empty one has to appear.
    EXPECT_TRUE(guild.Guild_rootInfoEmpty->shown());
}

TEST_F(GuildSettings, ANewNameIsShortAndExpensive) {
    // One letter, 26 letters and one missing crystal each block the button; as the calls are
    // joined by "or", the check fails if a single one allows it.
    EXPECT_FALSE(can_rename(1, 2000) || can_rename(26, 2000) || can_rename(2, 1999));
    // The order matters: the second call leaves 25 letters and 2000 crystals behind, which the
    // rename below sends and spends down to 0.
    EXPECT_TRUE(can_rename(2, 2000) && can_rename(25, 2000));
    answers["m_ChangeGuildName"] = "1";
    guild.m_ChangeGuildName();
    run(0.5f);
    EXPECT_EQ(guild.Text_Guild_Change_name->text, std::string(25, 'n'));
    EXPECT_EQ(Game_Control::Crystals, 0);
}

TEST_F(GuildSettings, ShowTagsAsTheyAreWritten) {
    // Takes the text of the first run after parsing, which is what a player sees. A tag that was
    // still active would be missing from it.
    const auto shown = [](Ref<Node> text) { return read_rich_text(text->text, {})[0].text; };
    answers["m_ChangeGuildInfo"] = answers["m_ChangeGuildName"] = "1";
    guild.Input_GuildInfoChange->text = "<b>We";
    SendData::SD->M_ChangeGuildInfo();
    guild.Input_Change_NameGuild->text = "<b>Owls";
    guild.m_ChangeGuildName();
    run(0.5f);
    EXPECT_EQ(shown(guild.Text_RootGuildInfo) + shown(guild.Text_RootNameGuild), "<b>We<b>Owls ");
    open("Panel_ChangeGuildInfo");
    // The input field gets the text back as it was typed, so saving it again doesn't change it.
    EXPECT_EQ(guild.Input_GuildInfoChange->text, "<b>We");
    // The name to confirm is also compared as typed, with its tag.
    guild.Input_GuildInfoAcceptDismiss->text = "<b>Owls";
    guild.CheckGuildDismiss();
    EXPECT_TRUE(guild.Button_AcceptDismissGuild->takes_touches);
}

// Letter case and a trailing space both count. The name on the page is shown with a space after
// it, but typing that space makes the names differ.
TEST_F(GuildSettings, OnlyItsOwnNameDissolvesAGuild) {
    for (auto& [name, dissolves] : {std::pair{"night Shift", false}, {"Night Shift", true}, {"Night Shift ", false}}) {
        guild.Input_GuildInfoAcceptDismiss->text = name;
        guild.CheckGuildDismiss();
        EXPECT_EQ(guild.Button_AcceptDismissGuild->takes_touches, dissolves) << name;
    }
}

}  // namespace
