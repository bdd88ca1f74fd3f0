/*
 * Brings the loading of the main scene to its end by hand and checks what that sets off: panels
 * hide, services switch on, leader slots fill and the first story may play. The fixture either
 * marks all of LoadData's flags as done or starts FinishStartupLoad, and runs the scene where the
 * effects take time. Its references come from the statics GC and LD, so the scene must stay
 * declared before them.
 */
#include <gtest/gtest.h>

#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "campaign/campaing_level.h"
#include "engine/scene_files.h"
#include "engine/touch.h"
#include "heroes/leader.h"
#include "main_scene.h"
#include "net/check_session.h"
#include "quests/check_new_day.h"
#include "settings/music.h"
#include "shop/check_every.h"
#include "story/story.h"

namespace {

struct MainScreenSetUp : testing::Test {
    MainScene main;
    Game_Control& game = *Game_Control::GC;
    LoadData& load = *LoadData::LD;

    // Stands in for the whole loading: with every flag set, CheckLoadComplete finds nothing left
    // to wait for, and no request has to be answered.
    void complete() {
        load.complete_load.fill(true);
        load.CheckLoadComplete();
    }
};

TEST_F(MainScreenSetUp, TheGameComesToLifeBehindTheLoadingScreen) {
    complete();
    EXPECT_FALSE(game.CS->on());
    main.run(2);

    EXPECT_FALSE(load.LoadBar->shown());
    EXPECT_FALSE(game.BlackPanel->shown());
    EXPECT_FALSE(load.Logo_back->shown());
    EXPECT_FALSE(game.Canvas_Army->canvas_on);
    EXPECT_TRUE(game.CS->on() && game.CND->on() && CheckEvery::CEvery->on());
    EXPECT_TRUE(fingers.several);
    EXPECT_EQ(Music::Mus->Menu_Music_source->sound->clip, "Music_Menu");

    Scene* battle = find_scene("Battle");
    ASSERT_TRUE(battle);
    EXPECT_FALSE(battle->first_root()->shown());
    EXPECT_EQ(battle->first_root()->get<LoadData_Battle>()->BC->Mus->Music_list[1], "Anguish");
    EXPECT_FALSE(Battle_Control::BC);

    // The end of loading can be reported again; the battle scene must then not be added a second
    // time.
    complete();
    main.run(1);
    EXPECT_EQ(std::ranges::count_if(scenes(), [](auto& scene) { return scene->name == "Battle"; }), 1)
        << "set up a second time";
}

TEST_F(MainScreenSetUp, ASlotShowsTheLastLeaderOfItsTypeAndGrade) {
    auto slot = [&] { return add_piece("Leader_slot", load.node())->get<Slot_Leader>(); };
    game.Slot_Leader_Map = slot();
    game.Slot_Leader_Labyrinth = slot();
    game.Slot_Leader_Map->type = 3, game.Slot_Leader_Map->grade = 6;
    // Both leaders have grade 6, so this slot of grade 5 matches neither and stays empty, though
    // the type fits.
    game.Slot_Leader_Labyrinth->type = 3, game.Slot_Leader_Labyrinth->grade = 5;
    for (int i = 0; i < 2; ++i) {
        auto* leader = load.node()->add_child()->add<Leader>();
        leader->Type = 3, leader->Grade = 6;
        game.All_Player_Leader.push_back(leader);
    }
    complete();
    EXPECT_EQ(game.Slot_Leader_Map->SlotSelectedLeader, game.All_Player_Leader[1]);
    EXPECT_FALSE(game.Slot_Leader_Labyrinth->SlotSelectedLeader);
}

TEST_F(MainScreenSetUp, OnlyANewPlayerHearsTheIntroductionAndOnlyOnce) {
    struct Case {
        int step, level;
        bool heard, told;
    };
    // Only the first case has all three conditions: step 1, level 0 and a story not yet heard.
    // Each other case breaks just one of them.
    const Case cases[] = {{1, 0, false, true}, {1, 0, true, false}, {1, 4, false, false}, {7, 0, false, false}};
    for (auto& c : cases) {
        platform.settings.set("Story_first_1", c.heard);
        Story::TutorialStep = c.step;
        Campaing_Level::CL->lastLevel = c.level;
        load.start(load.FinishStartupLoad());
        main.run(1);
        EXPECT_EQ(platform.settings.get("Story_first_1", false), c.heard || c.told) << c.step << " " << c.level;
        EXPECT_EQ(game.Canvas_Interface->canvas_on, !c.told);
        // Steps through the story until it is no longer story 0. The interface has to be back by
        // then, as the next case starts from that state.
        while (Story::ST->SelectedStory == 0) {
            Story::ST->NextStep();
            main.run(0.1f);
        }
        EXPECT_TRUE(game.Canvas_Interface->canvas_on);
    }
}

}  // namespace
