// What a screen tells when its request has failed: that it couldn't be loaded, and never that nothing is there; and the
// other way round when there is nothing.
#include "menu/filling.h"

#include "engine/words.h"
#include "mode_screens.h"

#include <gtest/gtest.h>

namespace {

// The taps lead from the main scene to the screen, in order; the last one names it when a check
// fails.
struct FailedScreen {
    std::vector<const char*> taps;
    const char* would_be_wrong;  // the key of what it says to an empty answer
};

const std::string guild_page = "1⊡Night Shift—3—We dig.—13—2—5—1—77—8—20—9—Ann—3600—1100┬";

// A list's text is seen while none of its rows is shown.
void add_texts(const Node& node, std::string& seen) {
    // A node that can't be seen hides its children too, so the whole branch is left out.
    if (!node.shown() || !node.canvas_on || node.opacity == 0) return;
    // In a node that scrolls, the first child holds the rows. With one row shown the list's own
    // text is skipped; with no rows at all, none_of is true and the text counts.
    const Node* rows = node.scroll ? node.child(0) : nullptr;
    if (!rows || std::ranges::none_of(rows->children(), &Node::shown)) seen += node.text + "|";
    for (const Node* child : node.children()) add_texts(*child, seen);
}

std::string seen_in(ModeScreens& game, const std::vector<const char*>& taps) {
    for (const char* name : taps) game.tap(name);
    std::string seen;
    // The texts of the whole scene are joined, so a message is found wherever the screen puts it.
    for (Node* root : find_scene("Main")->roots) add_texts(*root, seen);
    return seen;
}

TEST(Screens, TellWhatCouldNotBeLoaded) {
    const FailedScreen screens[] = {
        {{"Way_guild"}, "guild_none_found"},
        {{"Way_guild", "Tab_members"}, "guild_none_found"},
        {{"Way_guild", "To_guild_history"}, "guild_no_history"},
        {{"Way_chat_line"}, "chat_silent"},
        {{"Way_chat_line", "Button_guild"}, "chat_silent"},
        {{"Way_friends"}, "friends_none"},
        {{"Way_shop", "Tab_guild"}, "shop_needs_guild"},
        {{"Avatar_button"}, "no_skin_avatars"},
        {{"Avatar_button", "Button_Change_Avatar_2"}, "no_skin_avatars"},
        {{"Mode_arena"}, "arena_top_empty"},
        {{"Mode_arena", "Arena_history"}, "arena_history_empty"},
        {{"Button_Adventure", "Mode_boss"}, "boss_no_rating"},
        {{"Button_Adventure", "Mode_boss", "Boss_board"}, "boss_board_empty"},
    };
    for (auto& [taps, would_be_wrong] : screens) {
        // A new game for each screen, so that nothing loaded for the last one can fill this one.
        ModeScreens game;
        // With more than one tap the guild itself is answered, so that what fails is the later
        // request, such as that for the history. With Way_guild alone, the guild's own request has
        // to fail.
        if (taps.size() > 1) game.answers["m_getguildInfo"] = guild_page;
        const std::string seen = seen_in(game, taps);
        EXPECT_NE(seen.find(localized("not_loaded")), seen.npos) << taps.back();
        // Both checks are needed: a screen that told the failure and also "nothing here" would
        // pass the first.
        EXPECT_EQ(seen.find(localized(would_be_wrong)), seen.npos) << taps.back();
    }
}

TEST(Screens, TellWhereNothingIsYet) {
    const std::pair<std::vector<const char*>, const char*> screens[] = {
        {{"Way_friends"}, "friends_none"},
        {{"Mode_arena", "Arena_history"}, "arena_history_empty"},
        {{"Button_Adventure", "Mode_boss", "Boss_board"}, "boss_board_empty"},
        {{"Way_chat_line"}, "chat_silent"},
    };
    for (auto& [taps, why] : screens) {
        ModeScreens game;
        // An empty answer is still an answer, unlike the failed requests above, so here the screen
        // has to say that nothing is there and must not speak of a failure.
        game.network.reply = [](auto&, const Form&) { return ScriptedNetwork::Reply(""); };
        const std::string seen = seen_in(game, taps);
        EXPECT_NE(seen.find(localized(why)), seen.npos) << taps.back();
        EXPECT_EQ(seen.find(localized("not_loaded")), seen.npos) << taps.back();
    }
}

}  // namespace
