// Whoever changes the language reads the same as somebody who began in it.
#include <gtest/gtest.h>
#include <sys/wait.h>

#include <fstream>
#include <nlohmann/json.hpp>

#include "fork_copy.h"
#include "localization/components.h"
#include "settings/language.h"
#include "settings/new_game.h"

namespace {

using Texts = std::map<std::string, std::string>;  // by the place of their node

// Builds a key such as "/Panel:0/Title:2" from names and sibling positions, so that nodes of the
// same name stay apart. A place with Chat in it ends the whole branch, whereas a hidden localized
// node loses just its own text and its children are still visited.
void collect(const Node& node, const std::string& above, Texts& texts) {
    const std::string place = above + "/" + node.name + ":" + std::to_string(node.sibling_index());
    if (place.find("Chat") != place.npos) return;  // there others speak
    const bool changes_when_shown = node.get<Fenwarp::UILocalize>() && !node.active();
    if (!node.text.empty() && !changes_when_shown) texts[place] = node.text;
    for (const Node* child : node.children()) collect(*child, place, texts);
}

// In all windows, open or not.
Texts all_texts() {
    Texts texts;
    for (const Node* root : find_scene("Main")->roots) collect(*root, "", texts);
    return texts;
}

// The other game runs in a forked child, so its global state never touches this process; a file
// brings the texts back. The stream is a temporary and is closed before _Exit, which skips
// destructors and so leaves the folder to the parent.
Texts texts_of_new_game(const std::string& language) {
    const TemporaryFolder folder;
    if (fork_copy() == 0) {
        NewGame(language).play("entry/1_guest.play");
        std::ofstream(folder / "texts.json") << nlohmann::json(all_texts());
        std::_Exit(0);
    }
    // The child must have ended before its file is read.
    wait(nullptr);
    return nlohmann::json::parse(std::ifstream(folder / "texts.json"));
}

TEST(ChangeOfLanguage, LeavesNoTextOfTheLastOne) {
    const Texts french = texts_of_new_game("French");
    NewGame game("English");
    game.play("entry/1_guest.play");
    const Texts english = all_texts();
    Language::Lang->Lang_French();
    const Texts changed = all_texts();
    int different = 0;
    for (auto& [place, text] : french) {
        const auto before = english.find(place), now = changed.find(place);
        // Places missing from either snapshot, and texts that are equal in both languages, can't
        // show whether a change took place.
        if (before == english.end() || now == changed.end() || before->second == text) continue;
        if (std::ranges::none_of(text, [](unsigned char c) { return std::isalpha(c); })) continue;  // a clock
        EXPECT_NE(now->second, before->second) << place;
        ++different;
    }
    // Guards against passing because nearly everything was skipped above.
    EXPECT_GT(different, 1000);
}

}  // namespace
