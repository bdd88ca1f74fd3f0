/*
 * Opens the panel of a leader and checks the texts, pictures and frames that it derives from his
 * type, grade and gold. A leader is added through the loader, which puts him at the end of the
 * player's list, and is then opened like a hero. The second test goes on from that panel to the
 * tree of forms and back to the list of leaders.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "heroes/leader.h"
#include "mode_screens.h"

namespace {

struct LeaderInfo : testing::Test, ModeScreens {
    Leader& leader(int type, int grade, bool gold = false) {
        LoadData::LD->AddLeaderToPlayer(type, grade, gold);
        return *menu.All_Player_Leader.back();
    }
};

TEST_F(LeaderInfo, TellsWhatHeDoes) {
    struct Case {
        int type, grade;
        const char *form, *skill;
        int bonus;
    };
    // Grades 9 and 6 share a form but not a skill or a bonus. The last two cases have no skill to
    // show: one tells that a rarer leader is needed, the other that it is still to come.
    for (auto [type, grade, form, skill, bonus] : {Case{12, 9, "Assasin_4a", "LeaderPassive_12_9", 25},
                                                   {12, 6, "Assasin_4a", "LeaderPassive_12_6", 20},
                                                   {12, 0, "Assasin_1", "LeaderSkillNeedRare", 5},
                                                   {2, 4, "Angel_3b", "InDeveloping", 15}}) {
        // Only the case of grade 6 is gold, and its battle line is white instead of dimmed.
        leader(type, grade, grade == 6).OpenPanelUnit();
        EXPECT_EQ(menu.Text_Name_Leader->text, localized("name_" + std::string(form)));
        EXPECT_EQ(menu.Full_Image_Leader->picture, Picture(form));
        EXPECT_EQ(menu.Text_leader_panel_info_1->text, localized("leader_info_battle_1", bonus));
        EXPECT_EQ(menu.Text_leader_panel_info_1->colour, grade == 6 ? white : menu.color_soon_text);
        const std::string &told = menu.Text_leader_panel_info_2->text, plain = localized(skill);
        // Just the first five characters are compared, because a skill's text takes a value that
        // the plain text was not given.
        EXPECT_EQ(told.substr(0, 5), plain.substr(0, 5)) << told;
        EXPECT_EQ(menu.ramka_skill_leader_root->shown(), std::string(skill).starts_with("LeaderPassive"));
    }
}

TEST_F(LeaderInfo, TheTreeIsThatOfHisType) {
    leader(12, 6).OpenPanelUnit();
    menu.SwitchInfoLeaders(2);
    EXPECT_EQ(menu.Text_Name_ClassEvol->text, localized("class_name_evol_12"));
    // The leader himself has grade 6, but the tapped form tells the skill of grade 9, so the text
    // follows the tree and not him.
    tap("Last_form");
    EXPECT_TRUE(menu.info_right_fusion_leader->shown());
    EXPECT_FALSE(menu.info_right_fusion_hero->shown());
    EXPECT_EQ(menu.Text_level_skill_leader->text, localized("LeaderPassive_12_9", 11));

    menu.Panel_Info_Leader->find("Back")->tap();
    EXPECT_FALSE(menu.Panel_Info_Leader->shown() || menu.Panel_evolution_left->shown());
    EXPECT_TRUE(menu.Canvas_Leader->canvas_on);
}

}  // namespace
