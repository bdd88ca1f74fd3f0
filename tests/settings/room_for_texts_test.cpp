// Texts shrink to fit into their places. Nobody should have to read very small ones, or see one reach over its edge.
// Nor a button, when there is one more.
#include <gtest/gtest.h>

#include "engine/shown_nodes.h"
#include "engine/signs.h"
#include "engine/written_text.h"
#include "settings/new_game.h"

namespace {

// Of a node that is shown.
bool is_seen(const Node& node) {
    for (const Node* above = &node; above; above = above->parent())
        if (above->opacity <= 0) return false;
    return true;
}

std::string place_of(const Node& node) { return (node.parent() ? place_of(*node.parent()) : "") + "/" + node.name; }

constexpr float a_bit = 1;

// One that a grid has no room for would lie on what is below.
void check_rows(const Node& grid) {
    const auto bottom = [](const Node& node) { return -node.size().y / 2; };
    for (const Node* cell : grid.children())
        EXPECT_TRUE(!cell->shown() || cell->position.y + bottom(*cell) >= bottom(grid) - a_bit)
            << place_of(*cell) << " has no room in its grid";
}

void check_room(const Node& node) {
    const TextStyle style = style_of(node);
    TextStyle free = style;
    free.room = {};
    const Surface written = write_text(node.text, style), whole = write_text(node.text, free);
    if (!written || !whole) return;
    EXPECT_LE(written->w, node.size().x + a_bit) << place_of(node) << ": " << node.text;
    // By their areas: in one it may be wrapped.
    const float shrunk = std::sqrt(float(written->w) * written->h / float(whole->w) / whole->h);
    EXPECT_GT(shrunk, 2 / 3.f) << place_of(node) << ": " << node.text;
}

struct RoomForTexts : testing::TestWithParam<const char*> {};

TEST_P(RoomForTexts, InAllWindows) {
    NewGame game(GetParam());
    std::set<std::string> checked;
    for (auto& step : read_script(game_folder() / "tests/plays/windows.play").steps) {
        Script one;
        one.steps = {step};
        play(one, game.screen);
        for (int i = 0; i < 3; ++i) advance(0.1f);
        for_each_shown_node([&](Node& node) {
            if (node.layout && node.layout->kind == Layout::grid) check_rows(node);
            if (node.text.empty() || node.field || node.size().x <= 0 || is_sign(node.text) || !is_seen(node)) return;
            if (checked.insert(node.name + node.text).second) check_room(node);
        });
    }
    EXPECT_GT(checked.size(), 1000u);
}

INSTANTIATE_TEST_SUITE_P(Languages, RoomForTexts, testing::Values("English", "French", "German", "Russian"),
                         [](auto& language) { return language.param; });

}  // namespace
