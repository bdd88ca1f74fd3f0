/*
 * Checks what selecting a skill icon tells about a leader's passive: its text, two upgrade frames
 * and the portraits of the leaders' forms that have it. The fixture puts one leader and five
 * portrait slots on a stage. A test places a hero first, then select() opens the panel, numbers
 * the icon and triggers it, and the results are read from the menu and from portraits().
 */
#include <gtest/gtest.h>

#include "../heroes/panel_stage.h"
#include "engine/words.h"
#include "heroes/leader.h"
#include "skills/skill_info.h"

namespace {

struct LedSkillTest : testing::Test {
    PanelStage stage;
    Game_Control& menu = stage.menu;
    Skill_Info& icon = *stage.add<Skill_Info>();
    // The assignment yields the menu's own list, so frames sees what the menu sees. Members are
    // initialised in order of declaration, so stage and menu must stay above this line.
    const Nodes& frames = menu.objects_leader_upgrade = {stage.root->add_child(), stage.root->add_child()};

    LedSkillTest() {
        menu.Leader_info_skill_hero_preview = stage.several<Leader>(5);
        menu.All_Player_Leader = {stage.add<Leader>()};
    }
    void select(int skill) {
        menu.Panel_Info_Hero->show();
        icon.skill_number = skill;
        icon.Select();
    }
    std::string portraits() const {
        std::string names;
        for (auto& portrait : menu.Leader_info_skill_hero_preview)
            if (portrait->node()->shown()) names += portrait->Avatar_leader->picture.name() + " ";
        return names;
    }
};

TEST_F(LedSkillTest, TellsWhatALeaderMakesOfItAndWhichFormsHaveIt) {
    stage.hero({.type = 2, .grade = 12});
    select(0);
    EXPECT_TRUE(frames[0]->shown() && frames[1]->shown());
    EXPECT_EQ(menu.Text_passive_leader_upgrade_info->text, localized("PassiveInfo_37", 14));
    EXPECT_EQ(portraits(), "a_Angel_4a ");
    select(4);
    EXPECT_EQ(menu.Text_passive_leader_upgrade_info->text, localized("PassiveInfo_1", 27));
    // Five names mean that all five slots are shown: two of them share a picture and both are
    // written.
    EXPECT_EQ(portraits(), "a_Angel_1 a_Angel_2 a_Angel_3a a_Angel_4a a_Angel_4a ");
    select(5);  // there is none: the last text stays
    EXPECT_EQ(menu.Text_passive_leader_upgrade_info->text, localized("PassiveInfo_1", 27));
}

TEST_F(LedSkillTest, WithoutALeaderOrAFinalFormThereIsLessToTell) {
    stage.hero({.type = 2, .grade = 5});
    select(0);
    EXPECT_FALSE(frames[0]->shown() || frames[1]->shown());
    menu.All_Player_Leader.clear();
    stage.hero({.type = 2, .grade = 6});
    select(0);
    EXPECT_TRUE(frames[0]->shown());
    EXPECT_FALSE(frames[1]->shown());
    EXPECT_EQ(menu.Text_passive_leader_info->text, localized("Text_passive_Noleader_info"));
}

}  // namespace
