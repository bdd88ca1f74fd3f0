/*
 * Opens and closes panels through Control_Panel and checks when a press counts and what state a
 * panel is left in. A press sets the static is_anim, which makes other presses wait until the clip
 * has ended, so tests let frames pass between presses. Fingers, the clock, the clips and the
 * preparations are shared as well, which is why tests release or restore some of them. The second
 * fixture uses the menu's stage to check that an unsaved defence keeps other panels closed.
 */
#include "menu/control_panel.h"

#include "engine/clips.h"
#include "engine/touch.h"
#include "stage.h"

namespace {

struct ControlPanelTest : testing::Test {
    Scene& scene = add_scene();
    Node* panel = scene.add_root("Panel_Test");
    Control_Panel* button = scene.add_root("button")->add<Control_Panel>();

    ControlPanelTest() {
        panel->hide();
        button->Target = panel;
        // As if it had been opened before; a button's first opening has no clip and wouldn't set
        // is_anim.
        button->not_first_time_open = true;
    }
    // Fingers left down would block the next test's presses, and a clip still running would leave
    // is_anim set.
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
    // This press comes while the panel is still opening, so it is dropped, not kept for later: the
    // panel is still there after the wait.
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

TEST_F(ControlPanelTest, AnAnswerClosesAPanelWhateverFingersDo) {
    // close_around starts from a part of the panel, so the panel needs a Control_Panel of its own
    // to be found from there.
    panel->add<Control_Panel>()->Target = panel;
    Node* part = panel->add_child();
    panel->show();
    fingers.press(0, {0, 0}), fingers.press(1, {50, 0});
    advance(0.1f);
    // Two fingers are down, so the button's press is refused; close_around closes the panel all
    // the same.
    button->ClosePanel();
    wait();
    EXPECT_TRUE(panel->shown());
    Control_Panel::close_around(part);
    wait();
    EXPECT_FALSE(panel->shown());
}

TEST_F(ControlPanelTest, APanelOpensWhileTheGameIsPaused) {
    // The clip has to end although game time stands still, or is_anim would block all panels
    // during a pause. The scale is restored before the check, as the clock is shared.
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
    // A first opening has no clip and so no is_anim to hold the second click back; both ways have
    // to be covered.
    for (bool first_time : {true, false}) {
        SCOPED_TRACE(first_time);
        button->not_first_time_open = !first_time;
        button->node()->resize({100, 100});
        // The list is replaced, not extended, so the second round doesn't call OpenPanel twice for
        // one click.
        button->node()->on_tap = {[this] { button->OpenPanel(); }};
        Node* above = scene.add_root("Panel_Above");
        above->hide();
        above->resize({100, 100});
        int pressed = 0;
        above->on_tap.emplace_back([&] { ++pressed; });
        button->Target = above;
        click();
        ASSERT_TRUE(above->shown());
        // It comes 0.05 seconds after the first, where the new panel now lies. After a wait of 0.3
        // seconds a click counts again.
        click();
        EXPECT_EQ(pressed, 0);
        wait();
        click();
        EXPECT_EQ(pressed, 1);
        above->hide();
        wait();
    }
}

TEST_F(ControlPanelTest, AClosingEndsWithoutItsButton) {
    panel->show();
    button->ClosePanel();
    // The closing must not depend on the button that began it; otherwise the panel would stay and
    // is_anim would remain set.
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

TEST_F(ControlPanelTest, AButtonsFirstOpeningHasNoClip) {
    button->not_first_time_open = false;
    // Values as a clip might leave them: an opening without a clip has to put them right itself.
    panel->opacity = 0;
    panel->scale = {0.5f, 0.5f};
    button->OpenPanel();
    EXPECT_FALSE(Control_Panel::is_anim);
    EXPECT_EQ(panel->opacity, 1);
    EXPECT_EQ(panel->scale.x, 1);
    button->ClosePanel();
    wait();
    button->OpenPanel();
    EXPECT_TRUE(Control_Panel::is_anim);
}

TEST_F(ControlPanelTest, APanelIsSeenAgainWhereverItsClipsWereCutShort) {
    Clip &opening = clips()["open_panel"], &closing = clips()["close_panel"];
    // The opening is cut at 0.1 of its 0.2 seconds. The closing lasts 0.5, longer than the 0.3 of
    // wait(), yet the panel is hidden by then, with the clip's opacity 0 and scale 0.9 to be
    // undone.
    opening.length = 0.2, opening.opacity = {0, 1};
    closing.length = 0.5, closing.opacity = {0}, closing.scale = {0.9f};
    button->OpenPanel();
    advance(0.1f);
    button->close_at_once();
    panel->show();
    EXPECT_EQ(panel->opacity, 1);
    wait();

    button->ClosePanel();
    wait();
    ASSERT_FALSE(panel->shown());
    panel->show();
    EXPECT_EQ(panel->opacity, 1);
    EXPECT_EQ(panel->scale.x, 1);

    panel->opacity = 0.02f;
    button->JustOpen();
    EXPECT_EQ(panel->opacity, 1);
}

TEST_F(ControlPanelTest, APreparationMayRefuse) {
    bool allowed = false;
    // Preparations are found by the name of the target's node, here the one the fixture gave it.
    panel_preparations()["Panel_Test"] = [&](Control_Panel&) { return allowed; };
    button->OpenPanel();
    EXPECT_FALSE(panel->shown());
    allowed = true;
    button->OpenPanel();
    EXPECT_TRUE(panel->shown());
}

struct PanelsOfTheMenu : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;

    Control_Panel& opener(const std::string& name) {
        Control_Panel& button = *stage.add<Control_Panel>();
        button.Target->name = name;
        button.Target->hide();
        return button;
    }
    Control_Panel& close(const Control_Panel& opened) {
        Control_Panel& button = *stage.add<Control_Panel>();
        button.Target = opened.Target;
        // An opening just before would still have is_anim set and swallow this press.
        stage.run(0.3f);
        button.ClosePanel();
        return button;
    }
};

TEST_F(PanelsOfTheMenu, NoneOpensBeforeAChangedDefenceIsSaved) {
    Control_Panel &list = opener("Panel_Heroes"), &other = opener("Other");
    // The warning needs a length, or it might be over before playing() is asked.
    clips()["warning"].length = 1;
    menu.Select_Block_ParentArenaSave->clips = {"warning"};
    list.Target->show();
    SendData::SD->block_arenasave_exit = true;
    other.OpenPanel();
    EXPECT_FALSE(other.Target->shown());
    EXPECT_TRUE(menu.Select_Block_ParentArenaSave->playing());
    // The change is still unsaved here, and the list itself can be closed nevertheless.
    const Control_Panel& back = close(list);
    stage.run(0.3f);
    EXPECT_FALSE(back.TargetCanvas->canvas_on);
    SendData::SD->block_arenasave_exit = false;
    other.OpenPanel();
    EXPECT_TRUE(other.Target->shown());
}

}  // namespace
