/*
 * Draws small scenes and examines the pixels, and sends events through a window. The ScreenTest
 * cases build nodes under root and call draw, which advances a frame, saves it as a PNG and
 * decodes it into shot; at, brightness and marks then read that last picture. Places are counted
 * from the middle of 1280 x 720 pixels with y upwards, as nodes are. The WindowTest cases open a
 * window on SDL's dummy driver and push events into SDL's queue instead.
 */
#include "engine/screen.h"

#include <SDL_image.h>
#include <gtest/gtest.h>

#include <cstring>
#include <numbers>

#include "engine/engine.h"
#include "engine/files.h"
#include "engine/keyboard.h"
#include "engine/picture_files.h"
#include "engine/platform.h"
#include "engine/stand_ins.h"
#include "engine/temporary_folder.h"
#include "engine/touch.h"
#include "engine/type.h"

namespace {

// What at gives where nothing has been drawn.
const std::string background = "001";

// The picture in shot is that of the last draw, so a changed node isn't seen until draw is called
// again.
struct ScreenTest : testing::Test {
    TemporaryFolder folder;
    Screen screen{false};
    Node* root = add_scene().add_root("root");
    Surface shot;

    Node* add(Node* parent, Vec2 place, Vec2 size, Colour colour) {
        Node* node = parent->add_child();
        node->position = place;
        node->resize(size);
        node->picture = Picture("White");
        node->colour = colour;
        return node;
    }
    void draw() {
        std::string file = folder / "shot.png";
        advance(0.1f);
        // A failed ASSERT leaves only this method, and the test goes on with the shot it had.
        ASSERT_TRUE(screen.save_picture(file));
        shot = decode_picture(*read_file(file));
        ASSERT_TRUE(shot);
    }
    // "rgb", each from 0 to 9
    std::string at(Vec2 place) {
        // Rows run downwards and a pixel has four bytes: {150, 0} is column 790 of row 360, and
        // {0, 45} is in row 315.
        auto* pixel =
            static_cast<std::uint8_t*>(shot->pixels) + int(360 - place.y) * shot->pitch + int(640 + place.x) * 4;
        std::string digits;
        // Rounds to the nearest ninth: 255 gives 9, 128 gives 5 and 85 gives 3.
        for (int i = 0; i < 3; ++i) digits += char('0' + (pixel[i] * 9 + 127) / 255);
        return digits;
    }
    // The red byte alone, from 0 to 255, for greys whose differences are too fine for the digits
    // of at.
    int brightness(Vec2 place) {
        return (static_cast<std::uint8_t*>(shot->pixels) + int(360 - place.y) * shot->pitch)[int(640 + place.x) * 4];
    }
    // Where anything is drawn, near the middle.
    std::vector<Vec2> marks() {
        std::vector<Vec2> marked;
        for (float x = -100; x < 100; ++x)
            for (float y = -100; y < 100; ++y)
                if (at({x, y}) != background) marked.push_back({x, y});
        return marked;
    }
};

TEST_F(ScreenTest, EdgesStayStraightAfterHalfATurn) {
    const Vec2 place{65, 134};
    Node* button = add(root, place, {200, 44}, white);
    button->picture = Picture("Button_small");
    button->rotation.z = 180;
    draw();
    // Each row is compared with its own middle, so shading from top to bottom is allowed. The rows
    // reach beyond the button's edges at 22 and -22, because a slanting edge would show there.
    for (float y = -24; y < 24; ++y)
        for (float x = -80; x < 80; ++x) ASSERT_EQ(at(place + Vec2{x, y}), at(place + Vec2{0, y})) << x << " " << y;
}

TEST_F(ScreenTest, WhatIsShownIsDrawnInOrder) {
    Node* back = add(root, {}, {1280, 720}, {0, 0, 1, 1});
    Node* group = root->add_child();
    group->position = {100, 0};
    // Its place counts from the group, so its middle is at 100 + 50 = 150, where the cases below
    // look.
    Node* red = add(group, {50, 0}, {40, 20}, {1, 0, 0, 1});
    draw();
    EXPECT_EQ(at({0, 0}), "009");
    EXPECT_EQ(at({150, 0}), "900");

    // Each case starts from what the earlier ones left, so their order matters. At a third of its
    // opacity, red over blue gives 3 and 6 ninths. The red node reaches from 130 to 170: a quarter
    // filled ends at 140, three quarters at 160, and 150 lies between. Turned upside down at y =
    // 15 it covers 5 to 25 and misses 0; upright, its filled part reaches from -5 to 25.
    struct {
        std::string why;
        std::function<void()> change;
        std::string colour;
    } cases[] = {
        {"seen through", [&] { group->opacity = 1 / 3.f; }, "306"},
        {"its canvas is off", [&] { group->opacity = 1, group->canvas_on = false; }, "009"},
        {"its picture is off", [&] { group->canvas_on = true, red->image_on = false; }, "009"},
        {"behind its elder", [&] { red->image_on = true, back->set_sibling_index(1); }, "009"},
        {"grey", [&] { group->set_sibling_index(1), red->material = "Grayscale"; }, "333"},
        {"filled from the left, to before here", [&] { red->material = "", red->fill = 0.25f; }, "009"},
        {"filled from the left, to behind here", [&] { red->fill = 0.75f; }, "900"},
        {"turned away from here", [&] { red->position.y = 15, red->rotation.z = 180; }, "009"},
        {"turned towards here", [&] { red->rotation.z = 90; }, "900"},
        {"nothing to show", [&] { red->picture = Picture("Sprite_Empty"); }, "009"},
    };
    for (auto& [why, change, colour] : cases) {
        change();
        draw();
        EXPECT_EQ(at({150, 0}), colour) << why;
    }
}

TEST_F(ScreenTest, AListShowsOnlyWhatLiesInIt) {
    Node* list = add(root, {}, {100, 100}, {0, 0, 1, 1});
    list->scroll->vertical = true;
    Node* content = list->add_child();
    // The height starts at 0 and grows with the children, because the layout fits itself to them.
    content->resize({100, 0});
    content->layout->fit = true;
    content->layout->gap = {};
    // From the top at 50, the rows reach down to 10, -30 and -70, so the third is cut off at the
    // list's edge, -50.
    for (int i = 0; i < 10; ++i) add(content, {}, {100, 40}, i % 2 ? Colour{0, 1, 0, 1} : Colour{1, 0, 0, 1});
    add(root, {0, -60}, {10, 10}, white);
    draw();
    EXPECT_EQ(at({0, 45}), "900");
    EXPECT_EQ(at({0, -20}), "090");
    EXPECT_EQ(at({0, -45}), "900");
    EXPECT_EQ(at({0, -52}), background);
    // This node comes after the list and lies outside it, so the list's clipping must have ended
    // by then.
    EXPECT_EQ(at({0, -60}), "999");
}

TEST_F(ScreenTest, APictureComesFromTheBundleOnceItIsThere) {
    Surface art = make_surface(2, 1);
    auto* pixels = static_cast<std::uint32_t*>(art->pixels);
    // The left half is red and the right half green, so two probes tell which part of the art is
    // shown where.
    pixels[0] = SDL_MapRGBA(art->format, 255, 0, 0, 255);
    pixels[1] = SDL_MapRGBA(art->format, 0, 255, 0, 255);
    ASSERT_EQ(IMG_SavePNG(art.get(), (folder / "art.png").c_str()), 0);
    std::string bytes = *read_file(folder / "art.png");

    Node* node = add(root, {}, {400, 100}, white);
    node->picture = Picture("b_hero");
    draw();
    EXPECT_NE(at({-150, 0}), "900");
    bundle_picture_bytes = [&](const std::string& name) { return name == "b_hero" ? bytes : ""; };
    // Frames in which no time passes; the picture may need some of them to be asked for and
    // unpacked.
    for (int i = 0; i < 60; ++i) advance(0);
    draw();
    EXPECT_EQ(at({-150, 0}), "900");
    EXPECT_EQ(at({150, 0}), "090");
    // Starts in the middle of the art and is as wide as all of it: the node's left half shows the
    // green part, and its right half lies beyond the art and stays empty.
    node->texture_rect = {0.5f, 0, 1, 1};
    draw();
    EXPECT_EQ(at({-150, 0}), "090");
    EXPECT_EQ(at({150, 0}), background);
}

TEST_F(ScreenTest, AHeroBreathesWithinHisFrame) {
    const Surface art = make_surface(100, 600);
    // Row r of the art lies at y = 300 - r, so the chest's edge is at 60 and the name's upper edge
    // at -120. The name is filled last, over the lower part of the other rectangle.
    const SDL_Rect below_the_chest{0, 240, 100, 360}, name{0, 420, 100, 180};
    SDL_FillRect(art.get(), nullptr, SDL_MapRGBA(art->format, 255, 0, 0, 255));
    SDL_FillRect(art.get(), &below_the_chest, SDL_MapRGBA(art->format, 0, 255, 0, 255));
    SDL_FillRect(art.get(), &name, SDL_MapRGBA(art->format, 0, 0, 255, 255));
    ASSERT_EQ(IMG_SavePNG(art.get(), (folder / "art.png").c_str()), 0);
    bundle_picture_bytes = [bytes = *read_file(folder / "art.png")](const std::string&) { return bytes; };
    Node* hero = add(root, {}, {100, 600}, white);
    hero->picture = Picture("b_hero");
    draw();
    EXPECT_EQ(at({0, 65}), "900");
    hero->breath = {std::numbers::pi_v<float> / 2, 0, 1};  // has just breathed in
    draw();
    // Just above the edge at 60 it was red; the breath has lifted the green part over this place.
    EXPECT_EQ(at({0, 65}), "090");
    EXPECT_EQ(at({0, -118}) + at({0, -122}), "090009") << "the name moves";
    // The outer edges stay where they were: both ends are still covered, and nothing is drawn
    // beyond them.
    EXPECT_EQ(at({0, 298}) + at({0, -298}), "900009");
    EXPECT_EQ(at({0, 302}) + at({0, -302}), background + background);
}

TEST_F(ScreenTest, AShotHoldsPaintingsThatWereStillBeingUnpacked) {
    const Surface art = make_surface(1000, 1000);
    SDL_FillRect(art.get(), nullptr, SDL_MapRGBA(art->format, 255, 0, 0, 255));
    ASSERT_EQ(IMG_SavePNG(art.get(), (folder / "art.png").c_str()), 0);
    const std::string bytes = *read_file(folder / "art.png");
    // Answers "look_Axe7" with "Axe7", and a name that begins with "painted_" with the red art, so
    // all sixty pictures look alike though each has a name of its own.
    bundle_picture_bytes = [&](const std::string& name) {
        return name.starts_with("look_Axe") ? name.substr(5) : name.starts_with("painted_") ? bytes : "";
    };
    for (int i = 0; i < 60; ++i)  // more than are kept
        add(root, {i % 10 * 60.f, i / 10 * 60.f}, {50, 50}, white)->picture = Picture("Axe" + std::to_string(i));
    // A single frame is too short to rely on for sixty large pictures, so saving the shot has to
    // wait for those still missing.
    draw();
    for (int i = 0; i < 60; ++i) EXPECT_EQ(at({i % 10 * 60.f, i / 10 * 60.f}), "900") << i;
}

TEST_F(ScreenTest, ABrokenPictureIsNone) {
    Surface art = make_surface(2, 2);
    ASSERT_EQ(IMG_SavePNG(art.get(), (folder / "art.png").c_str()), 0);
    std::string bytes = *read_file(folder / "art.png"), huge = bytes;
    // A PNG keeps its width in bytes 16 to 19 and its height in 20 to 23, highest byte first. A 1
    // in the second byte adds 65,536 to the 2 pixels.
    huge[17] = huge[21] = 1;  // 65,538 pixels each way
    // Shows that the undamaged bytes can be read, so the failures below come from the damage.
    EXPECT_TRUE(decode_picture(bytes));
    for (auto& broken :
         {std::string(), bytes.substr(0, 30), bytes.substr(0, bytes.size() / 2), huge, std::string(99, 'x')})
        EXPECT_FALSE(decode_picture(broken)) << broken.size();
}

TEST_F(ScreenTest, EveryPictureShowsSomethingWithoutArt) {
    Node* node = add(root, {}, {100, 130}, white);
    for (auto name : {"b_nobody_known", "a_nobody", "unheard_of", "Background_new", "frame_77", "Button_new"}) {
        node->picture = Picture(name);
        draw();
        // More than 800 of the 40,000 places looked at, so a few stray pixels don't count as a
        // picture.
        EXPECT_GT(marks().size(), 800u) << name;
    }
}

TEST_F(ScreenTest, OnAMirroredPictureTheNameCanStillBeRead) {
    add_being("Mount", {.sign = "🐎", .colour = white, .form = 1});
    Node* card = add(root, {}, {100, 140}, white);
    card->picture = Picture("b_Mount");
    // Lists the brightness of a strip of the card, column by column, so two lists are equal only
    // if each place is.
    const auto look = [&](float low, float high) {
        std::vector<int> light;
        for (float x = -50; x < 50; ++x)
            for (float y = low; y < high; ++y) light.push_back(brightness({x, y}));
        return light;
    };
    draw();
    // The being takes the upper part of the card and the name the strip at its foot.
    const auto being = look(-30, 70), name = look(-70, -36);
    card->scale.x = -1;
    draw();
    // The being must change, or the name's strip staying the same would prove nothing about
    // mirroring.
    EXPECT_NE(look(-30, 70), being);
    EXPECT_EQ(look(-70, -36), name);
}

TEST_F(ScreenTest, ASurfaceIsShadedEvenlyAtAnyHeight) {
    Node* node = add(root, {}, {}, white);
    node->picture = Picture("Fill");
    for (float height : {12.f, 40.f, 300.f}) {
        node->resize({100, height});
        draw();
        const auto light = [&](float y) { return brightness({0, y}); };
        // The top is clearly lighter than the bottom; the checks below demand that the light never
        // falls on the way up and makes no jump.
        EXPECT_GT(light(height / 2 - 1), light(1 - height / 2) + 80) << height;
        for (float y = 2 - height / 2; y < height / 2 - 1; ++y) EXPECT_LE(light(y), light(y + 1)) << height;
        // The lower the node, the steeper the shading may be: up to 12 a pixel at a height of 12,
        // 5 at 40 and 2 at 300.
        for (float y = 2 - height / 2; y < height / 2 - 1; ++y)
            EXPECT_LE(light(y + 1) - light(y), 2 + 120 / height) << height;
    }
}

TEST_F(ScreenTest, ASignIsCentredByItsInk) {
    Node* text = root->add_child();
    text->resize({100, 100});
    text->text_size = 60;
    for (auto sign : {"✖", "♛", "▲", "🐉"}) {
        text->text = sign;
        draw();
        // If the ink is centred, its outermost places cancel each other out. The sum is twice the
        // offset, so 3 allows one and a half pixels.
        const auto [left, right] = std::ranges::minmax(marks(), {}, &Vec2::x);
        const auto [low, high] = std::ranges::minmax(marks(), {}, &Vec2::y);
        EXPECT_NEAR(left.x + right.x, 0, 3) << sign;
        EXPECT_NEAR(low.y + high.y, 0, 5) << sign;
    }
}

TEST_F(ScreenTest, AGaugeFillsLikeAClock) {
    Node* gauge = add(root, {}, {60, 60}, white);
    gauge->picture = Picture("Speed_ring");
    // These lie about 28 from the middle, on the ring of a gauge 60 wide, each in the middle of a
    // quarter.
    const Vec2 right{20, 20}, left{-20, 20}, below{-20, -20};
    // The digits stand for right, left and below. Filling runs clockwise from the top: a quarter
    // reaches only the first place, and three quarters leave out the upper left.
    for (auto [fill, expected] : {std::pair{0.f, "000"}, {0.25f, "100"}, {0.75f, "101"}, {1.f, "111"}}) {
        gauge->fill = fill;
        draw();
        std::string seen;
        for (Vec2 place : {right, left, below}) seen += at(place) == background ? '0' : '1';
        EXPECT_EQ(seen, expected) << fill;
    }
}

TEST_F(ScreenTest, AnEmptyListSaysWhyItIsEmpty) {
    Node* list = root->add_child();
    list->resize({200, 100});
    list->scroll->vertical = true;
    list->text = "Nothing yet";
    // It has no picture or text of its own, so any mark comes from the list's text.
    Node* thing = list->add_child()->add_child();
    draw();
    EXPECT_TRUE(marks().empty());
    // The list still has a child, but nothing visible in it, and so it counts as empty.
    thing->hide();
    draw();
    EXPECT_FALSE(marks().empty());
}

TEST_F(ScreenTest, TextIsWrittenWithinItsNode) {
    Node* text = root->add_child();
    text->resize({100, 30});
    text->text = "a <#f00>long</color> text that would never fit";
    draw();
    auto marked = [&](float left, float right) {
        for (float x = left; x < right; ++x)
            for (float y = -15; y < 15; ++y)
                if (at({x, y}) != background) return true;
        return false;
    };
    EXPECT_TRUE(marked(-50, 50));
    text->text = "left";
    text->align = Look::left;
    draw();
    // The short word starts at the node's left edge, -50, and has to end before the middle.
    EXPECT_TRUE(marked(-50, -20));
    EXPECT_FALSE(marked(0, 60));
}

// Keeps each change of focus in the order in which it is told.
struct Watcher : Component {
    std::vector<bool> told;
    void focus(bool has_focus) override { told.push_back(has_focus); }
};
COMPONENTS(Watcher)

TEST_F(ScreenTest, WhoOpensAPageLeavesAndComesBack) {
    auto* watcher = root->add<Watcher>();
    platform.open_page("https://page.example");
    // The page's opening tells components nothing by itself; leaving and coming back arrive as
    // events are read.
    EXPECT_TRUE(watcher->told.empty());
    screen.read_events();
    screen.read_events();
    EXPECT_EQ(watcher->told, (std::vector{false, true}));
}

TEST(WindowTest, EventsReachTheFingers) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    Screen screen(true);
    // The window is found by its number, as Screen doesn't hand it out. The size makes a window's
    // pixels match the places of nodes.
    SDL_SetWindowSize(SDL_GetWindowFromID(1), 1280, 720);
    // Sends one event that fill completes, then runs a frame. The result is that of read_events:
    // false once the window is to close.
    auto happens = [&](auto fill) {
        SDL_Event event{};
        fill(event);
        SDL_PushEvent(&event);
        bool open = screen.read_events();
        advance(0.1f);
        return open;
    };
    happens([](SDL_Event& event) {
        event.type = SDL_MOUSEBUTTONDOWN;
        event.button.button = SDL_BUTTON_LEFT;
        // With y left at 0 this is the upper right corner: 1280 - 640 and 360 - 0.
        event.button.x = 1280;
    });
    EXPECT_EQ(fingers.place(), (Vec2{640, 360}));
    EXPECT_EQ(fingers.count(), 1);
    happens([](SDL_Event& event) {
        event.type = SDL_MOUSEBUTTONUP;
        event.button.button = SDL_BUTTON_LEFT;
    });
    EXPECT_EQ(fingers.count(), 0);

    // Touches are given as parts of the window, so 0.5 is the middle, x = 0. The second finger is
    // at the left edge, and the place stays that of the first.
    for (SDL_FingerID id : {900, 901}) {
        happens([&](SDL_Event& event) {
            event.type = SDL_FINGERDOWN;
            event.tfinger.fingerId = id;
            event.tfinger.x = id == 900 ? 0.5f : 0;
        });
    }
    EXPECT_EQ(fingers.count(), 2);
    EXPECT_EQ(fingers.place(), (Vec2{0, 360}));

    Node* field = add_scene().add_root("field");
    field->field->most = 0;
    field->text = "old";
    keyboard.write_in(field);
    // Ctrl+A selects the old text, so what is typed next replaces it instead of following it.
    happens([](SDL_Event& event) {
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = SDLK_a;
        event.key.keysym.mod = KMOD_LCTRL;
    });
    happens([](SDL_Event& event) {
        event.type = SDL_TEXTINPUT;
        std::strcpy(event.text.text, "new");
    });
    EXPECT_EQ(field->text, "new");

    // The field has to let go of the keyboard before the keys count as held.
    keyboard.write_in(nullptr);
    for (bool down : {true, false}) {
        happens([&](SDL_Event& event) {
            event.type = down ? SDL_KEYDOWN : SDL_KEYUP;
            event.key.keysym.scancode = SDL_SCANCODE_W;
            event.key.keysym.sym = SDLK_z;  // as a French keyboard has it there
        });
        // The key is known by its position, not by its letter: the scancode says W though the
        // symbol is z.
        EXPECT_EQ(keyboard.holds("W"), down);
    }

    int presses = 0;
    Node* way_back = add_scene().add_root("way back");
    // The tag ties the node to the Escape key, which then acts as a tap on it.
    way_back->tag = "Escape";
    way_back->on_tap.emplace_back([&] { ++presses; });
    // One press and two repeats of the held key; only the press may count.
    for (const bool held : {false, true, true}) {
        happens([&](SDL_Event& event) {
            event.type = SDL_KEYDOWN;
            event.key.keysym.sym = SDLK_ESCAPE;
            event.key.repeat = held;
        });
        advance(0.4f);  // no double click
    }
    EXPECT_EQ(presses, 1);
    screen.draw();
    EXPECT_FALSE(happens([](SDL_Event& event) { event.type = SDL_QUIT; }));
}

TEST(WindowTest, IsNoLargerThanTheScreen) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);  // which has 1024 x 768 pixels
    Screen screen(true);
    int width, height;
    SDL_GetWindowSize(SDL_GetWindowFromID(1), &width, &height);
    // The width is cut to the screen's, while 720 fits into 768 and stays, so the window's shape
    // may change.
    EXPECT_EQ(std::pair(width, height), std::pair(1024, 720));
}

TEST(WindowTest, NothingIsDrawnWhileNobodySeesIt) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    Screen screen(true);
    SDL_Window* window = SDL_GetWindowFromID(1);
    Node* node = add_scene().add_root("node");
    node->text = "Before";
    advance(0.1f);
    EXPECT_TRUE(screen.draw());
    // A change gives the screen something new to draw, so a refusal can only come from the hidden
    // window.
    node->text = "Meanwhile";
    SDL_HideWindow(window);
    EXPECT_FALSE(screen.draw());
    SDL_ShowWindow(window);
    // Once shown again it draws without another frame having been advanced.
    EXPECT_TRUE(screen.draw());
}

}  // namespace
