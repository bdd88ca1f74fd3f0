/*
 * Runs the loader of the skill tree on its own and checks levels, colours and the free upgrade.
 * The answer is one row of 49 numbers: 24 levels for the guild, 24 for the player and a last one
 * telling whether the free upgrade has been used.
 */
#include "guild/guild.h"
#include "guild/guild_skill_tree.h"
#include "one_load.h"
#include "shop/iap_control.h"

TEST(GuildSkills, AMainScreenWithoutThemStillOpens) {
    // No guild and no shop are added here, and the load must succeed all the same.
    OneLoad load;
    std::string levels;
    for (int i = 0; i < 48; ++i) levels += "0—";
    EXPECT_TRUE(load.reads(&LoadData::LoadGuildTree, levels + "0"));
}

TEST(GuildSkills, LearnedOnesGetTheirColours) {
    OneLoad load;
    auto& guild = *load.stage.add<Guild>();
    auto& shop = *load.stage.add<IAP_Control>();
    guild.array_GSkillTree = load.stage.several<GuildSkillTree>(24);
    for (auto& skill : guild.array_GSkillTree)
        skill->skill_sprite_guild->material = skill->skill_sprite_pers->material = "Grayscale";
    std::string levels;
    // Position 37 lies in the second half, so it is the player's own level of skill 13, and only
    // that picture loses its grey.
    for (int i = 0; i < 48; ++i) levels += i == 13 + 24 ? "2—" : "0—";

    ASSERT_TRUE(load.reads(&LoadData::LoadGuildTree, levels + "0"));
    EXPECT_EQ(guild.array_GSkillTree[13]->level_pers, 2);
    EXPECT_EQ(guild.array_GSkillTree[13]->skill_sprite_pers->material, "");
    EXPECT_EQ(guild.array_GSkillTree[13]->skill_sprite_guild->material, "Grayscale");
    EXPECT_TRUE(shop.Button_GetFreeTreeSkill->takes_touches);
    EXPECT_EQ(load.menu.Text_GetFreeTreeSkill->text, "Free upgrade");

    ASSERT_TRUE(load.reads(&LoadData::LoadGuildTree, levels + "1"));
    EXPECT_TRUE(guild._VipTreeUpgrade);
    EXPECT_FALSE(shop.Button_GetFreeTreeSkill->takes_touches);
    EXPECT_FALSE(shop.Red_Point_VIP_FreeTree->shown());
    // Three numbers are too few, and the loader has to report that.
    EXPECT_FALSE(load.reads(&LoadData::LoadGuildTree, "0—0—0"));
}
