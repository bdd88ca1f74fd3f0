#include "menu/control_panel.h"

#include "engine/touch.h"

namespace {

struct ControlPanelTest : testing::Test {
    Scene& scene = add_scene();
    Node* panel = scene.add_root("Panel_Test");
    Control_Panel* button = scene.add_root("button")->add<Control_Panel>();

    ControlPanelTest() {
        panel->hide();
        button->Target = panel;
        button->not_first_time_open = true;
    }
    void TearDown() override {
        fingers.release(0), fingers.release(1);
        wait();
    }
    void wait() {
        for (int i = 0; i < 3; ++i) advance(0.1f);
    }
};

TEST_F(ControlPanelTest, APanelOpensAndClosesWhileOtherPressesWait) {
    button->OpenPanel();
    EXPECT_TRUE(panel->shown());
    EXPECT_TRUE(Control_Panel::is_anim);
    button->ClosePanel();
    wait();
    EXPECT_TRUE(panel->shown());
    EXPECT_FALSE(Control_Panel::is_anim);

    button->ClosePanel();
    EXPECT_TRUE(panel->shown());
    EXPECT_TRUE(Control_Panel::is_anim);
    wait();
    EXPECT_FALSE(panel->shown());
    EXPECT_FALSE(Control_Panel::is_anim);
}

TEST_F(ControlPanelTest, APanelOpensWhileTheGameIsPaused) {
    game_clock.scale = 0;
    button->OpenPanel();
    wait();
    game_clock.scale = 1;
    EXPECT_FALSE(Control_Panel::is_anim);
}

TEST_F(ControlPanelTest, ADoubleClickPressesNothingInThePanelThatOpens) {
    const auto click = [] {
        fingers.press(0, {});
        fingers.release(0);
        advance(0.05f);
    };
    for (bool first_time : {true, false}) {
        SCOPED_TRACE(first_time);
        button->not_first_time_open = !first_time;
        button->node()->resize({100, 100});
        button->node()->on_tap = {[this] { button->OpenPanel(); }};
        Node* above = scene.add_root("Panel_Above");
        above->hide();
        above->resize({100, 100});
        int pressed = 0;
        above->on_tap.emplace_back([&] { ++pressed; });
        button->Target = above;
        click();
        ASSERT_TRUE(above->shown());
        click();
        EXPECT_EQ(pressed, 0);
        wait();
        click();
        EXPECT_EQ(pressed, 1);
        above->hide();
    }
}

TEST_F(ControlPanelTest, AClosingEndsWithoutItsButton) {
    panel->show();
    button->ClosePanel();
    button->node()->destroy();
    wait();
    EXPECT_FALSE(panel->shown());
    EXPECT_FALSE(Control_Panel::is_anim);
}

TEST_F(ControlPanelTest, TwoFingersOpenNothing) {
    fingers.press(0, {0, 0});
    fingers.press(1, {50, 0});
    advance(0.1f);
    button->OpenPanel();
    EXPECT_FALSE(panel->shown());
}

TEST_F(ControlPanelTest, APreparationMayRefuse) {
    bool allowed = false;
    panel_preparations()["Panel_Test"] = [&](Control_Panel&) { return allowed; };
    button->OpenPanel();
    EXPECT_FALSE(panel->shown());
    allowed = true;
    button->OpenPanel();
    EXPECT_TRUE(panel->shown());
}

}  // namespace
