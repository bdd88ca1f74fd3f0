// The guild's skills and the player's own.
#include "guild/guild_rules.h"
#include "guild_scene.h"
#include "player/energy_control.h"

namespace {

// Purchases succeed unless a test sets another answer.
struct GuildTrees : GuildScene {
    GuildTrees() { answers["m_upgradeSkillTree"] = "1"; }

    // The tree comes first, because a skill number means something different in each: number 8
    // lowers a value in tree 1 and raises one in tree 2.
    void open(int tree, int skill) {
        guild.OpenTree(tree);
        guild.OpenTreeSkillInfo(skill);
    }
    void buy() {
        guild.M_PurchaseSkillTree();
        run(0.5f);
    }
    // What a level does, and the next one.
    std::string effect(int tree, int skill, int level) {
        // The remainder keeps the index inside the 24 places, so skill 25 borrows place 0 while
        // ShowEffectText still gets 25.
        GuildSkillTree& place = *guild.array_GSkillTree.at((skill - 1) % 24);
        // Both levels are set, so the result doesn't depend on which of them the tree reads.
        place.level_guild = place.level_pers = level;
        guild.selectedTree = tree;
        guild.ShowEffectText(skill, place);
        return guild.text_current_bonus_tree->text + " | " + guild.text_next_bonus_tree->text;
    }
};

TEST_F(GuildTrees, OfficersBuyForTheGuild) {
    guild.player_rights = officer;
    // Enough for exactly two levels: 1100 less 500 leaves 600, which is the price of the second.
    // The button stays usable at 600 of 600 and is blocked at 0.
    guild.coin_guild = 1100;
    open(1, 3);
    EXPECT_EQ(guild.Text_TreeCostBuy->text, "500");
    buy();
    EXPECT_EQ(last("m_upgradeSkillTree")["typeTree"] + last("m_upgradeSkillTree")["numberSkill"], "13");
    EXPECT_EQ(guild.Text_tree_have_coin_guild->text + " " + guild.Text_TreeCostBuy->text, "600 600");
    EXPECT_EQ(guild.array_GSkillTree[2]->text_level_guild->text, "1");
    EXPECT_EQ(guild.text_current_bonus_tree->text + " " + guild.text_next_bonus_tree->text, "+0.14% +0.28%");
    EXPECT_TRUE(guild.Button_SkillPurchase->takes_touches);
    buy();
    EXPECT_EQ(guild.coin_guild, 0);
    EXPECT_FALSE(guild.Button_SkillPurchase->takes_touches);
    // A refusal must not raise the level, so it remains at the 2 bought before.
    answers["m_upgradeSkillTree"] = "Error: 003";
    buy();
    EXPECT_EQ(guild.array_GSkillTree[2]->level_guild, 2);

    // Rights matter for the guild's tree alone; in his own tree a plain member can buy.
    guild.player_rights = plain_member;
    open(1, 3);
    EXPECT_TRUE(!guild.Button_SkillPurchase->shown() && guild.text_notEnoughtRights->shown());
    open(2, 3);
    EXPECT_TRUE(guild.Button_SkillPurchase->shown() && !guild.text_notEnoughtRights->shown());
}

TEST_F(GuildTrees, EachTreeHasItsFaceAndItsCoins) {
    guild.coin_personal = 185;
    // Index 11 is skill number 12. Its next level costs 180, which leaves 5 of the 185 coins and
    // raises the personal level to 13, while the guild's level of the same place stays 0.
    guild.array_GSkillTree[11]->level_pers = 12;
    open(2, 12);
    EXPECT_TRUE(guild.array_GSkillTree[0]->personal->shown() && !guild.array_GSkillTree[0]->guild->shown());
    EXPECT_EQ(guild.Text_TreeCostBuy->text, "180");
    buy();
    EXPECT_EQ(last("m_upgradeSkillTree")["typeTree"], "2");
    EXPECT_EQ(guild.coin_personal, 5);
    EXPECT_EQ(own_guild_skill(11), 13);
    EXPECT_EQ(common_guild_skill(11), 0);
    guild.OpenTree(1);
    EXPECT_TRUE(guild.array_GSkillTree[0]->guild->shown() && guild.icon_coin_guild->shown());
    guild.OpenTreeSkillInfo(25);
    EXPECT_EQ(guild.Text_TreeCostBuy->text, "190");  // there is no such skill
}

TEST_F(GuildTrees, OwnSkillsGiveMoreEnergyAndPlacesAtOnce) {
    const EnergyControl& energy = *add<EnergyControl>();
    EnergyControl::Cur_Energy = EnergyControl::Max_Energy = 100;
    Game_Control::Max_Unit = 50;
    guild.player_rights = officer;
    guild.coin_guild = guild.coin_personal = 5000;
    for (int skill : {1, 2}) {
        open(1, skill);
        buy();
        // Adding both maxima shows whether the guild's purchase changed either. They start at 100
        // + 50 = 150 = 149 + 1; the own skill 1 then adds one, which makes 151 = 149 + 2 for the
        // second round.
        EXPECT_EQ(EnergyControl::Max_Energy + Game_Control::Max_Unit, 149 + skill) << "the guild's skill";
        open(2, skill);
        buy();
    }
    // The maximum grows by one, but the current energy isn't filled up with it.
    EXPECT_EQ(energy.Text_Energy_root->text, "100/101");
    EXPECT_TRUE(menu.Text_Have_Unit->text.ends_with("/51"));
}

TEST_F(GuildTrees, AFreeLevelComesOnceADay) {
    // VIP level 15 is the first that offers the free level, so 14 is tried before it.
    shop.CurrentVipLevel = 14;
    guild.OpenTree(2);
    EXPECT_FALSE(shop.Button_GetFreeTreeSkill->shown());
    shop.CurrentVipLevel = 15;
    guild.OpenTree(2);
    EXPECT_TRUE(shop.Button_GetFreeTreeSkill->shown());
    // The answer names the raised skill by its number, counted from 1, so 14 is found at index 13.
    answers["m_freeTreeSkill"] = "14";
    guild.M_FreeTreeSkill();
    run(0.5f);
    EXPECT_EQ(guild.array_GSkillTree[13]->text_level_personal->text, "1");
    EXPECT_TRUE(guild._VipTreeUpgrade && menu.showTimerGuildFreeTree);
    EXPECT_FALSE(shop.Button_GetFreeTreeSkill->takes_touches);
}

TEST_F(GuildTrees, EffectsAreToldByLevel) {
    // Times drop their fraction. Skill 14 gives 172.8 seconds a level: 172 at level 1 is 2 min 52
    // s, and 3628 at level 21 is 1 h 0 min 28 s. Skill 15 takes off 2.88 seconds a level, so 57.6
    // at level 20 is told as 57 s.
    const struct {
        int tree, skill, level;
        const char* told;
    } cases[] = {
        {1, 3, 0, "- | +0.14%"},
        {1, 8, 250, "-30% | Highest level"},
        {1, 24, 1, "-0.06% | -0.12%"},
        {2, 1, 4, "+4 | +5"},
        {2, 8, 7, "+0.08% | +0.1%"},
        {2, 13, 9, "+0.9% | +1%"},
        {2, 14, 1, "+2 min 52 s | +5 min 45 s"},
        {2, 14, 21, "+1 h 0 min 28 s | +1 h 3 min 21 s"},
        {2, 15, 20, "-57 s | -1 min 0 s"},
        {2, 15, 25, "-1 min 12 s | -1 min 14 s"},
        {2, 25, 3, "-1 min 12 s | -1 min 14 s"},  // there is no such skill
    };
    // The order of the cases counts: the last one asks for skill 25, which writes nothing, and so
    // expects the text that the case before it left.
    for (auto& [tree, skill, level, told] : cases) EXPECT_EQ(effect(tree, skill, level), told) << skill;
}

}  // namespace
