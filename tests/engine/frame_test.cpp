/*
 * Checks what happens within a frame: the life of components, tasks, delayed calls, scenes, and
 * the nodes' places and order. Witness and a few small components write what befalls them into one
 * shared list, which the fixture empties before each test. advance() runs a single frame, and much
 * takes effect only there, such as removing what was destroyed or unloaded; showing and hiding
 * work at once. The tests therefore look both before and after a frame.
 */
#include <gtest/gtest.h>

#include "engine/engine.h"

namespace {

std::vector<std::string> happened;

struct Witness : Component {
    std::string name;
    Ref<Node> target;
    int taps = 0;

    void wake() override { happened.push_back(name + " wakes"); }
    void enabled() override { happened.push_back(name + " enabled"); }
    void first_step() override { happened.push_back(name + " starts"); }
    void step() override { happened.push_back(name + " steps"); }
    void disabled() override { happened.push_back(name + " disabled"); }
    void destroyed() override { happened.push_back(name + " destroyed"); }

    void Tap() { ++taps; }
    // Asks for itself again with no delay, which would never end if such calls were answered
    // within the same frame.
    void TapAgain() {
        ++taps;
        call_later<&Witness::TapAgain>(0);
    }
    void Ring() { happened.push_back(name + " rings"); }
};
MEMBERS(Witness, name, target)
OPERATIONS(Witness, Tap, Ring)

struct Guard {
    std::string text;
    // Runs when the task's frame is destroyed, so it tells of the end both of a finished task and
    // of one that was stopped.
    ~Guard() { happened.push_back(text); }
};

Task<> wait_and_tell(double time, std::string text) {
    Guard guard{text + " ended"};
    co_await seconds(time);
    happened.push_back(text);
}

struct FrameTest : testing::Test {
    FrameTest() { happened.clear(); }
    Scene& scene = add_scene();
    Node* root = scene.add_root("root");

    Witness* witness(Node* node, const std::string& name) {
        auto* component = node->add<Witness>();
        // Set only after adding, so whatever the component writes while it is being added still
        // lacks the name.
        component->name = name;
        return component;
    }
};

TEST_F(FrameTest, AComponentLivesInOrder) {
    Node* panel = root->add_child("panel");
    panel->hide();
    witness(panel, "a");
    advance(0.1f);
    EXPECT_TRUE(happened.empty());

    panel->show();
    // A component on a hidden node isn't woken until it is first shown, and then without waiting
    // for a frame.
    EXPECT_EQ(happened, (std::vector<std::string>{"a wakes", "a enabled"}));
    happened.clear();
    advance(0.1f);
    root->hide();
    advance(0.1f);
    root->show();
    panel->destroy();
    // Destroying only marks the node; it stays readable until the next frame clears it away.
    EXPECT_EQ(panel->name, "panel");
    advance(0.1f);
    EXPECT_EQ(happened, (std::vector<std::string>{"a starts", "a steps", "a disabled", "a enabled", "a steps",
                                                  "a disabled", "a destroyed"}));
    EXPECT_TRUE(root->children().empty());
}

// Goes on in the scenes that follow.
struct Lasting : Component {
    // Takes the node out of its scene while that scene is still waking its roots, so the root
    // after it could easily be skipped.
    void wake() override { keep_through_scenes(node()); }
};

TEST_F(FrameTest, WhatIsKeptLeavesItsSceneWithoutHarmToOthersAndLiesOnTop) {
    Scene& opening = add_scene("Opening");
    // Holds the waking back until both roots are there; wake() then goes through them together.
    opening.open = false;
    Node* kept = opening.add_root("kept");
    kept->add<Lasting>();
    witness(opening.add_root("next"), "next");
    opening.wake();
    EXPECT_EQ(happened.front(), "next wakes");
    add_scene("Later");
    EXPECT_EQ(scenes().back().get(), kept->scene());
}

struct Mourner : Component {
    void destroyed() override { happened.push_back(find_scene("Next") ? "a scene" : "none"); }
};

TEST_F(FrameTest, WhoGoesWithASceneMayStillLookForOthers) {
    root->add<Mourner>();
    keep_through_scenes(add_scene("Opening").add_root());
    unload_scene(&scene);
    // The unloading is carried out here. The scene kept from before is still there, but a search
    // by name from destroyed() must come back with nothing.
    advance(0);
    EXPECT_EQ(happened, std::vector<std::string>{"none"});
}

TEST_F(FrameTest, ALoadedSceneReadsAsNoneOnceItIsGone) {
    build_scene = [](Scene&, const std::string&) {};
    auto load = load_scene_beside("Next");
    advance(0);
    // The new scene is there only after a second frame. Once unloaded, the reference to it turns
    // empty by itself.
    EXPECT_FALSE(load->scene);
    advance(0);
    EXPECT_EQ(load->scene->name, "Next");
    unload_scene(load->scene.get());
    advance(0);
    EXPECT_FALSE(load->scene);
}

TEST_F(FrameTest, ATaskRunsAtOnceAndEndsWithItsNode) {
    Witness* owner = witness(root, "a");
    happened.clear();
    owner->start(wait_and_tell(0.25, "short"));
    owner->start(wait_and_tell(5, "long"));
    for (int i = 0; i < 3; ++i) advance(0.1f);
    // The witness also writes in each step, so this being last shows that tasks go on after the
    // steps of a frame.
    EXPECT_EQ(happened.back(), "short ended");
    root->hide();
    // Hiding drops the waiting task: its guard speaks, but the line after its wait never runs. A
    // task started on a hidden node doesn't run at all.
    EXPECT_EQ(std::ranges::count(happened, "long ended"), 1);
    EXPECT_EQ(std::ranges::count(happened, "long"), 0);
    EXPECT_FALSE(owner->start(wait_and_tell(0, "never")).running());
}

Task<> stop_own_tasks(Component* owner) {
    co_await next_frame();
    // The task is running at this moment, so it can't be destroyed yet. It goes on to its next
    // wait and is not resumed from there.
    owner->stop_tasks();
    owner->node()->destroy();
    happened.push_back("the stretch finishes");
    co_await next_frame();
    happened.push_back("never");
}

TEST_F(FrameTest, ATaskMayStopItself) {
    Witness* owner = witness(root->add_child(), "a");
    owner->start(stop_own_tasks(owner));
    for (int i = 0; i < 4; ++i) advance(0.1f);
    EXPECT_EQ(std::ranges::count(happened, "the stretch finishes"), 1);
    EXPECT_EQ(std::ranges::count(happened, "never"), 0);
}

Task<int> add(int a, int b) {
    // With a = 1 nothing is waited for, so the first sum is there as soon as the task starts. The
    // second needs a frame and makes it 2 + 4 = 6.
    if (a > 1) co_await next_frame();
    co_return a + b;
}
Task<> sum(int& result) {
    result = co_await add(1, 1);
    result += co_await add(2, 2);
}

TEST_F(FrameTest, ATaskAwaitsAnother) {
    Witness* owner = witness(root, "a");
    int result = 0;
    owner->start(sum(result));
    EXPECT_EQ(result, 2);
    advance(0.1f);
    EXPECT_EQ(result, 6);
}

struct Starter : Component {
    long began = 0, went_on = 0;
    double wait = -1;
    // Starts the wait from within a frame, where a wait of no length might otherwise end in the
    // very frame it began.
    void step() override {
        if (!began) start(wait_once());
    }
    Task<> wait_once() {
        began = game_clock.frame;
        if (wait < 0) {
            co_await next_frame();
        } else {
            co_await seconds(wait);
        }
        went_on = game_clock.frame;
    }
};

TEST_F(FrameTest, AWaitEndsInALaterFrameAtTheEarliest) {
    auto *patient = root->add<Starter>(), *hasty = root->add<Starter>();
    hasty->wait = 0;
    advance(0.1f);
    EXPECT_EQ(patient->went_on + hasty->went_on, 0);
    advance(0.1f);
    EXPECT_EQ(patient->went_on, patient->began + 1);
    EXPECT_EQ(hasty->went_on, hasty->began + 1);
}

TEST_F(FrameTest, ADelayedCallComesThoughAllIsHiddenButNotAfterItsComponent) {
    Witness* lasting = witness(root->add_child(), "lasting");
    Witness* gone = witness(root->add_child(), "gone");
    lasting->call_later<&Witness::Ring>(0.2);
    gone->call_later<&Witness::Ring>(0.2);
    lasting->call_later<&Witness::Tap>(0.2);
    lasting->cancel_calls<&Witness::Tap>();
    gone->node()->destroy();
    root->hide();
    // Stops tasks only. Delayed calls are kept apart from them and end through cancel_calls, for
    // the named method, or with the component.
    lasting->stop_tasks();
    for (int i = 0; i < 3; ++i) advance(0.1f);
    EXPECT_EQ(std::ranges::count(happened, "lasting rings"), 1);
    EXPECT_EQ(std::ranges::count(happened, "gone rings"), 0);
    EXPECT_EQ(lasting->taps, 0);
}

TEST_F(FrameTest, WhatCallsItselfHasOneTurnAFrame) {
    Witness* restless = witness(root, "restless");
    restless->TapAgain();
    advance(0.1f);
    advance(0);
    // One tap comes from the direct call and one from each of the two frames, even from the one
    // that takes no time.
    EXPECT_EQ(restless->taps, 3);
}

TEST_F(FrameTest, ACopyPointsIntoItself) {
    Node* card = root->add_child("card");
    Node* icon = card->add_child("icon");
    Witness* original = witness(card, "card");
    original->target = icon;
    icon->slider->set_maximum(5);

    Node* twin = copy(card, root);
    // A reference to something inside the copied node leads to its counterpart in the copy. If it
    // still led to the original's icon, it would be empty after the original is destroyed.
    EXPECT_EQ(twin->get<Witness>()->target, twin->child(0));
    EXPECT_EQ(twin->child(0)->slider->maximum(), 5);
    card->destroy();
    advance(0.1f);
    EXPECT_TRUE(twin->get<Witness>()->target);
}

TEST_F(FrameTest, WhatIsNotThereReadsAsNone) {
    Ref<Node> unset, gone = root->add_child("gone");
    // An empty reference leads to a blank node: writing to it has no effect and reading gives
    // defaults, even after children were added to it.
    unset->text = "vanishes";
    EXPECT_EQ(unset->text, "");
    EXPECT_FALSE(unset->shown());
    unset->resize({5, 5});
    unset->add_child()->add_child();
    for (int i = 0; i < 10; ++i) EXPECT_TRUE(unset->size() == Vec2{} && unset->children().empty());
    gone->destroy();
    EXPECT_TRUE(gone);
    advance(0.1f);
    EXPECT_FALSE(gone);
    EXPECT_EQ(gone, unset);
    // Components of one's own have no such blank, so reaching for a missing one throws.
    EXPECT_THROW(Ref<Witness>()->Tap(), MissingComponent);
}

TEST_F(FrameTest, OneExpressionMayReachForWhatIsNotThereTwice) {
    Ref<Node> nobody;
    // The blank is reached for a second time while the first use is still going on.
    nobody->slider->set(nobody->slider->value() + 1);
    EXPECT_EQ(nobody->slider->value(), 0);
}

TEST_F(FrameTest, PlacesOnScreenSurviveANewParent) {
    Node* scaled = root->add_child();
    scaled->position = {100, 50};
    scaled->scale = {2, 2, 1};
    Node* child = root->add_child();
    child->position = {10, 20};
    // Keeps the place on screen by changing the child's own: (10 - 100) / 2 = -45 and (20 - 50) /
    // 2 = -15. Without the second argument these numbers stay as they are and the place on screen
    // changes.
    child->set_parent(scaled, true);
    EXPECT_EQ(child->world_position().flat(), (Vec2{10, 20}));
    EXPECT_EQ(child->world_scale().flat(), (Vec2{1, 1}));
    child->set_parent(root);
    EXPECT_EQ(child->position.flat(), (Vec2{-45, -15}));
}

TEST_F(FrameTest, WhatIsScaledToNothingOneWayKeepsPlacesTheOther) {
    Node* thin = root->add_child();
    thin->position = {100, 50};
    thin->rotation.z = 90;
    thin->scale = {0, 2, 1};
    Node* child = thin->add_child();
    child->set_world_position({60, 80});
    // From the parent the place is -40,30 away, which is 30,40 once turned back. The height is
    // halved to 20; the width can't be divided by 0 and becomes 0.
    EXPECT_EQ(child->position.flat(), (Vec2{0, 20}));
}

TEST_F(FrameTest, SomeGoBeforeTheirSiblingsInEveryFamily) {
    Node *a = root->add_child("a"), *b = root->add_child("b"), *c = root->add_child("c");
    Node *d = a->add_child("d"), *e = a->add_child("e");
    // Nodes of different parents may be mixed and one may be named twice. Each family takes over
    // the given order, and those not named follow.
    put_first({c, e, b, c});
    EXPECT_EQ(root->children(), (std::vector{c, b, a}));
    EXPECT_EQ(a->children(), (std::vector{e, d}));
}

TEST_F(FrameTest, AListIsAsLongAsItsShownRows) {
    Node* list = root->add_child("list");
    list->resize({200, 100});
    list->scroll->vertical = true;
    Node* content = list->add_child("content");
    content->layout->fit = true;
    content->layout->gap = {0, 10};
    for (int i = 0; i < 5; ++i) content->add_child()->resize({200, 40});
    content->child(4)->hide();
    list->scroll->position.y = 1;
    advance(0.1f);
    // Four shown rows and three gaps: 4 * 40 + 3 * 10 = 190. At the top of the scroll the upper
    // edges of content and list agree, so the content's middle is at 50 - 95 = -45.
    EXPECT_EQ(content->size(), (Vec2{200, 190}));
    EXPECT_EQ(content->child(0)->position.flat(), (Vec2{0, 75}));
    EXPECT_EQ(content->position.flat(), (Vec2{0, -45}));
}

}  // namespace
