/*
 * Steps through the choices a founder makes for a new guild: emblem, flag, language and entry
 * level. The steps are taken on Game_Control while the choices are kept in Guild, so both have to
 * be on the stage. A step changes the preview pictures at once, but the pictures of the creation
 * form follow only when the choice is accepted.
 */
#include <gtest/gtest.h>

#include "engine/random.h"
#include "guild/guild.h"
#include "stage.h"

TEST(GuildPickers, StepsGoRound) {
    Stage stage;
    auto& menu = *Game_Control::GC;
    auto* guild = stage.add<Guild>();
    guild->Guild_emblem = {Picture("Lion"), Picture("Wolf")};
    for (int i = 0; i < 10; ++i) guild->Guild_flag_type3.push_back(Picture("Flag_" + std::to_string(i)));

    menu.SwitchGuildEmblem(false);
    EXPECT_EQ(menu.SelectGuildCreateLogoChange->picture, Picture("Wolf"));
    menu.SwitchGuildEmblem(true);
    EXPECT_EQ(guild->guild_flag_logo, 0);

    // Changing the type also draws a colour, here 9, the last of ten. The colour step after it
    // therefore wraps round to Flag_0.
    script_random({9});
    menu.SwitchGuildFlagType(false);
    EXPECT_EQ(menu.SelectGuildCreateFlagChange->picture, Picture("Flag_9"));
    menu.SwitchGuildFlagColor(true);
    EXPECT_EQ(menu.SelectGuildCreateFlagChange->picture, Picture("Flag_0"));
    EXPECT_NE(menu.SelectGuildCreateFlag->picture, Picture("Flag_0"));
    menu.AcceptSwitchEmblem();
    EXPECT_EQ(menu.SelectGuildCreateFlag->picture, Picture("Flag_0"));
    EXPECT_EQ(menu.SelectGuildCreateLogo->picture, Picture("Lion"));

    menu.SwitchGuildLanguage(false);
    EXPECT_EQ(guild->guild_language, 4);
}

TEST(GuildPickers, TheEntryLevelGoesInFives) {
    Stage stage;
    int& level = stage.add<Guild>()->guild_requirement;
    // levels[i] is the level after i steps: 0, 1, 5, 10 and so on by fives, which puts 100 at
    // index 21 and the return to 0 at index 22.
    std::vector<int> levels{level};
    for (int i = 0; i < 22; ++i) {
        Game_Control::GC->SwitchGuildNeedLevel(true);
        levels.push_back(level);
    }
    EXPECT_EQ(std::vector(levels.begin(), levels.begin() + 4), (std::vector{0, 1, 5, 10}));
    EXPECT_EQ(levels[21], 100);
    EXPECT_EQ(levels[22], 0);
    // Walks the same list backwards; the first step leads from 0 to 100.
    for (int i = 22; i > 0; --i) {
        Game_Control::GC->SwitchGuildNeedLevel(false);
        EXPECT_EQ(level, levels[i - 1]);
    }
}
