/*
 * Checks text fields and keys by acting as a user would. The fixture builds a scene of plain
 * nodes, replaces the platform's clipboard with a string, and sends taps through fingers and keys
 * through keyboard. After each input it advances the clock a little, and the tests then look at
 * the node's text, the field being written in or the buttons pressed.
 */
#include "engine/keyboard.h"

#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/platform.h"
#include "engine/touch.h"

namespace {

struct KeyboardTest : testing::Test {
    Node* root = add_scene().add_root("root");
    std::string clipboard;

    KeyboardTest() {
        platform.copy_text = [this](auto& text) { clipboard = text; };
        platform.copied_text = [this] { return clipboard; };
    }
    Node* add(Node* parent, const std::string& name, Vec2 place = {}) {
        Node* node = parent->add_child(name);
        node->position = place;
        node->resize({100, 40});
        return node;
    }
    Node* field(Node* parent, const std::string& name, Vec2 place = {}) {
        Node* node = add(parent, name, place);
        // With 0 there is no limit on the length; tests that need one set it themselves.
        node->field->most = 0;
        return node;
    }
    void tap(Vec2 place) {
        fingers.press(0, place);
        fingers.release(0);
        advance(0.1f);
    }
    // Keys, and letters between them: "Home ab Ctrl+V".
    void write(const std::string& keys) {
        // A word that begins with a capital is pressed as a key and any other is typed, so text
        // given to write has to begin with a small letter.
        for (auto& word : types::words(keys)) std::isupper(word[0]) ? keyboard.press(word) : keyboard.type(word);
        advance(0.1f);
    }
    std::string place() const { return keyboard.field() ? keyboard.field()->name : ""; }
};

TEST_F(KeyboardTest, TypingGoesIntoTheFieldThatWasTapped) {
    struct {
        std::string why;
        void (*limit)(TextField&);
        std::string typed, text;
    } cases[] = {
        {"plain", [](TextField&) {}, "Ann\n\tä", "Annä"},
        {"lines", [](TextField& f) { f.lines = true; }, "a\nb", "a\nb"},
        {"numbers", [](TextField& f) { f.numbers = true; }, "-1x2-3", "-123"},
        {"a sign outside the first plane takes two units", [](TextField& f) { f.most = 3; }, "ab😀c", "ab"},
        {"limit", [](TextField& f) { f.most = 3; }, "äöüß", "äöü"},
    };
    for (auto& [why, limit, typed, text] : cases) {
        Node* node = field(root, "field");
        limit(*node->field);
        int changes = 0;
        node->field->on_change = [&] { ++changes; };
        // Nobody is being written to at this point, as the tap at the end of the previous round
        // left the field; the word must not turn up later.
        keyboard.type("lost");
        tap({});
        EXPECT_EQ(keyboard.field(), node);
        keyboard.type(typed);
        advance(0.1f);
        EXPECT_EQ(node->text, text) << why;
        // The whole run of letters is reported as one change.
        EXPECT_EQ(changes, 1) << why;
        tap({500, 0});
        EXPECT_EQ(keyboard.field(), nullptr);
    }
}

TEST_F(KeyboardTest, ATapPutsTheCursorWhereItWas) {
    Node* node = field(root, "field");
    for (bool secret : {false, true}) {
        node->field->secret = secret;
        // The field reaches from -50 to 50, so the taps fall before, between and after the two
        // letters. A secret field must find the same places.
        for (auto [x, text] : {std::pair(-45.f, "xäö"), {0.f, "äxö"}, {45.f, "äöx"}}) {
            node->text = "äö";
            tap({x, 0});
            write("x");
            EXPECT_EQ(node->text, text) << secret;
        }
    }
}

TEST_F(KeyboardTest, ATapFindsItsLine) {
    Node* node = field(root, "field");
    node->resize({100, 60});
    // Height grows upwards, so 12 hits the first line and -12 the second. The taps at 29 and -29
    // lie near the edges of the field, beyond the text, and go to the nearest line.
    const std::pair<Vec2, std::string> cases[] = {{{-45, 12}, "xab\ncd"},  {{45, 12}, "abx\ncd"},
                                                  {{-45, -12}, "ab\nxcd"}, {{45, -12}, "ab\ncdx"},
                                                  {{-45, 29}, "xab\ncd"},  {{-45, -29}, "ab\nxcd"}};
    for (auto& [place, text] : cases) {
        node->text = "ab\ncd";
        node->field->lines = true;
        tap(place);
        write("x");
        EXPECT_EQ(node->text, text);
    }
}

TEST_F(KeyboardTest, KeysMoveMarkAndErase) {
    Node* node = field(root, "field");
    const struct {
        std::string before, keys, after;
    } cases[] = {
        {"änö", "Backspace", "än"},
        {"Ann", "Shift+Backspace", "An"},
        {"änö", "Home Delete x", "xnö"},
        {"änö", "Left Left x Right y", "äxnyö"},
        {"änö", "Home Left Backspace End Right Delete", "änö"},
        {"abc", "Ctrl+A x", "x"},
        {"abc", "Ctrl+A Home x", "xabc"},
        {"abc", "Left Shift+Left Shift+Left Ctrl+C End Ctrl+V", "abcab"},
        {"abc", "Left Shift+Home Ctrl+X Right Ctrl+V Ctrl+V", "cabab"},
        {"abc", "Home Shift+End Delete", ""},
        {"abc", "Ctrl+C F5 Ctrl+Z", "abc"},
    };
    // Writing begins at the end of the text. In "Left Left x Right y" the cursor goes back behind
    // the ä, x makes "äxnö", and one step further y gives "äxnyö". In the cut case "ab" is taken
    // out, the cursor passes the c, and pasting twice gives "cabab".
    for (auto& [before, keys, after] : cases) {
        node->text = before;
        keyboard.write_in(node);
        write(keys);
        EXPECT_EQ(node->text, after) << before << ": " << keys;
    }
}

TEST_F(KeyboardTest, AFullFieldLosesNothingToWhatIsWrittenBefore) {
    Node* node = field(root, "field");
    node->field->most = 4;
    node->text = "bcd";
    keyboard.write_in(node);
    // The a fills the fourth place. The x and y are then refused instead of pushing the d out at
    // the end.
    write("Home axy");
    EXPECT_EQ(node->text, "abcd");
}

TEST_F(KeyboardTest, CodeMayShortenTheTextMeanwhile) {
    Node* node = field(root, "field");
    node->text = "long text";
    keyboard.write_in(node);
    // The cursor still stands behind the ninth letter, and has to be brought back to the end of
    // the shorter text before x goes in.
    node->text = "ä";
    write("x");
    EXPECT_EQ(node->text, "äx");
}

TEST_F(KeyboardTest, ASecretStaysInItsField) {
    Node* node = field(root, "field");
    node->field->secret = true;
    node->text = "secret";
    keyboard.write_in(node);
    clipboard = "other";
    // Cutting is refused as a whole: it neither copies the text nor erases it.
    write("Ctrl+A Ctrl+C Ctrl+X");
    EXPECT_EQ(clipboard, "other");
    EXPECT_EQ(node->text, "secret");
}

TEST_F(KeyboardTest, TabGoesThroughTheFieldsThatAFingerCouldReach) {
    field(root, "mail", {0, 100});
    field(root, "password");
    field(root, "covered", {0, -100});
    Node* cover = add(root, "cover", {0, -100});
    cover->picture = Picture("Panel_back");
    // The third Tab wraps from the last reachable field to the first, skipping the covered one.
    for (auto [keys, name] :
         {std::pair("Tab", "mail"), {"Tab", "password"}, {"Tab", "mail"}, {"Shift+Tab", "password"}}) {
        write(keys);
        EXPECT_EQ(place(), name);
    }
    // Two Tabs lead from the password round to itself. Arriving marks what is there, so "new"
    // replaces "old" instead of following it.
    write("old Tab Tab new");
    EXPECT_EQ(keyboard.field()->text, "new");
}

TEST_F(KeyboardTest, EnterPressesTheMainButtonNextToTheField) {
    std::string pressed;
    // Each half has a field as child 0 and its button as child 1, so Enter can look for the button
    // nearest to the field.
    const auto half = [&](const std::string& name, float y) {
        Node* half = add(root, name, {0, y});
        field(half, "field of " + name);
        Node* button = add(half, "button of " + name, {200, 0});
        button->tag = "Enter";
        button->on_tap.emplace_back([&pressed, name] { pressed += name; });
        return half;
    };
    Node *upper = half("upper", 100), *lower = half("lower", 0);
    keyboard.write_in(lower->child(0));
    write("Return");
    EXPECT_EQ(pressed, "lower");
    EXPECT_EQ(place(), "");

    lower->child(1)->takes_touches = false;
    keyboard.write_in(lower->child(0));
    write("Return");
    EXPECT_EQ(pressed, "lower") << "it sleeps, and the other one means something else";

    write("Return");
    EXPECT_EQ(pressed, "lowerupper") << "without a field the first one that can be pressed";
    // A picture laid over the button keeps fingers away, and so it keeps Enter away too.
    add(upper, "cover", {200, 0})->picture = Picture("Panel_back");
    write("Return");
    EXPECT_EQ(pressed, "lowerupper");
}

TEST_F(KeyboardTest, EscapePressesTheWayBackFromWhatLiesOnTop) {
    std::string pressed;
    const auto way_back = [&](const std::string& name, Vec2 size) {
        Node* button = add(root, name);
        button->resize(size);
        button->picture = Picture("Shade");
        button->tag = "Enter Escape";
        button->on_tap.emplace_back([&pressed, name] { pressed += name + " "; });
    };
    way_back("Back", {100, 40});
    write("Escape");
    way_back("Backdrop", {1280, 720});
    // The window hides only the middle of the backdrop. Enough of it can still be touched, so
    // Escape presses it, and not the older button beneath.
    add(root, "Window")->picture = Picture("Panel_back");
    write("Escape");
    EXPECT_EQ(pressed, "Back Backdrop ");

    // This one covers the whole scene and has no way back itself, so Escape must do nothing rather
    // than reach through it.
    Node* cover = add(root, "Waiting");
    cover->resize({1280, 720});
    cover->picture = Picture("Shade");
    write("Escape");
    EXPECT_EQ(pressed, "Back Backdrop ");
}

}  // namespace
