// Driven plays go through the player's requests. At the first of each kind the game is copied, and each copy gets
// another answer in the good one's place: it must go on, the player must keep what he owns, and he must find his way
// out of a battle.
#include <gtest/gtest.h>
#include <sys/wait.h>

#include <iostream>
#include <regex>
#include <sstream>
#include <thread>

#include "engine/words.h"
#include "fork_copy.h"
#include "heroes/leader.h"
#include "heroes/unit.h"
#include "items/inventory.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "player/player_state.h"
#include "practice_answers.h"
#include "program/driven_play.h"
#include "program/game_files.h"

namespace {

// Writes each possession as one line, so that two moments can be compared as sorted sets. A hero
// who gains a level shows up as two differences: his old line and his new one.
std::set<std::string> possessions() {
    std::set<std::string> all;
    const auto add = [&](const auto&... words) {
        std::ostringstream line;
        ((line << words << " "), ...);
        all.insert(line.str());
    };
    add(Game_Control::Gold, "gold", Game_Control::Crystals, "crystals", Game_Control::Hearths, "hearts");
    for (const auto& hero : Game_Control::GC->All_Player_Units)
        add("hero", hero->Unit_ID, hero->Type, hero->Grade, "of level", hero->Level, "in skin", hero->Skin);
    for (const auto& leader : Game_Control::GC->All_Player_Leader)
        add("leader", leader->Type, leader->Grade, leader->is_Gold);
    for (auto list : {&Inventory::All_Inventory_cons, &Inventory::All_Inventory_hero, &Inventory::All_Inventory_Art,
                      &Inventory::All_Inventory_ArtEquip, &Inventory::All_Inventory_SpecialArt,
                      &Inventory::All_Inventory_SpecialArtEquip})
        for (const auto& card : (*Inventory::Inv).*list)
            add(card->Count, card->Id, "of level", card->art_upgrade, "worn by",
                card->UnitArtEquip ? card->UnitArtEquip->Unit_ID : 0);
    return all;
}

// "12—Key1—3" with each number replaced, but not the names.
std::string with_numbers(const std::string& answer, const std::string& number) {
    // The sign before the number is captured and put back; as it may be no letter, digit or
    // underscore, the 1 in Key1 stays. With 7 as the number the example becomes "7—Key1—7". The
    // group is written $01 because $1 followed by the digits of the number could be read as a
    // group of two digits.
    return std::regex_replace(answer, std::regex("(^|[^A-Za-z0-9_])-?[0-9]+"), "$01" + number);
}

// Where the server only agrees, or has nothing to give, its answer may be empty.
bool may_be_empty(const std::string& operation, const std::string& good) {
    static const std::set<std::string> only_agree = {"m_dismissUnit",
                                                     "m_OtkatUnit",
                                                     "m_resetUnit",
                                                     "m_getMailGift",
                                                     "m_GetRewardReferral",
                                                     "m_GetRewardReferralMy",
                                                     "m_GetRewardReferralFinal",
                                                     "m_getRewardQuestDaily",
                                                     "m_ShowNewAds",
                                                     "m_getRewardQuestWeekly",
                                                     "m_getRewardQuestAchievement",
                                                     "m_GetCrystalAds"};
    return good == "1" || only_agree.contains(operation);
}

// One way to spoil an answer, made from the good one. If readable is set, the game may still make
// sense of the result, so judge() doesn't hold changed possessions against it.
struct Spoilt {
    const char* name;
    ScriptedNetwork::Reply (*answer)(const std::string& good);
    bool readable = false;  // perhaps
};
const Spoilt all_spoilt[] = {
    {"none", [](auto&) { return ScriptedNetwork::Reply(); }},
    {"an error", [](auto&) { return ScriptedNetwork::Reply("Error: 009"); }},
    {"a page", [](auto&) { return ScriptedNetwork::Reply("<html>"); }},
    {"an empty one", [](auto&) { return ScriptedNetwork::Reply(""); }},
    {"its first half", [](auto& good) { return ScriptedNetwork::Reply(good.substr(0, good.size() / 2)); }, true},
    {"the greatest numbers", [](auto& good) { return ScriptedNetwork::Reply(with_numbers(good, "2147483647")); }, true},
    {"the least numbers", [](auto& good) { return ScriptedNetwork::Reply(with_numbers(good, "-2147483648")); }, true},
};

// Goes in steps of a twentieth of a second, so that tasks and delayed calls get their frames as in
// play, instead of one long leap.
void run(float seconds) {
    for (float time = 0; time < seconds; time += 0.05f) advance(0.05f);
}

bool is_in_menus() {
    // GC is tested before it is used, since the main scene alone doesn't promise that there is
    // one.
    return CurrentScene == main_scene && Game_Control::GC && !Game_Control::GC->Background_ReturnBattle->shown();
}

// Plays a script of one tap. A step that can't be done throws, so failure here only means that the
// next button should be tried.
bool can_tap(const std::string& button, Screen& screen) {
    Script script;
    script.steps = {{"", "", "tap", {button}}};
    try {
        play(script, screen);
        return true;
    } catch (const std::runtime_error&) { return false; }
}

bool is_free() { return is_in_menus() && !Game_Control::GC->BlockLoadingPanel->shown(); }

// By whatever button leads on from here. The game may enter anew by itself.
bool finds_way_out(Screen& screen) {
    // Gives up after 60 rounds of one second each. A round taps at most one button, the first in
    // the list that can be tapped, and lets the second pass even if there was none, because the
    // game may be loading.
    for (int tries = 0; tries < 60 && !is_free(); ++tries) {
        for (auto button : {"Button_Reconnect", "Go_on", "Button_LeaveElite", "Button_ExitElite", "Button_ExitToMenu",
                            "Button_ExitToMenuDungeon", "Button_ExitDefeat", "Button_Leave", "Button_Pause",
                            "Leave_lost", "Leave", "Close", "Back"})
            if (can_tap(button, screen)) break;
        run(1);
    }
    return is_free();
}

// Runs only in a copy and ends it: the exit code tells the waiting original whether there was a
// fault. The possessions are noted before any more frames pass, so that they show the state before
// the game has worked on the spoilt answer.
[[noreturn]] void judge(const Spoilt& spoilt, Screen& screen) {
    const auto before = possessions();
    // Empty later on if this object is gone by then, which is how a fresh entry into the game is
    // recognised below.
    const Ref<Game_Control> game = Game_Control::GC;
    const bool was_fighting = !is_in_menus();  // which may have brought him something
    run(3);
    std::string fault;
    if (!finds_way_out(screen)) fault += "there is no way out\n";
    // Only reports that begin in one of these ways count as faults; others are passed over.
    for (const std::string& told : latest_reports())
        for (auto failed : {"a task: ", "an answer: ", "a finger: ", "a delayed call: "})
            if (told.starts_with(failed)) fault += told + "\n";
    std::vector<std::string> changes;
    const bool entered_anew = !game;  // and found what the server had given him
    // Possessions are compared only where nothing else could have changed them: not after an
    // answer that may be read, a battle, or a new entry.
    if (!spoilt.readable && !was_fighting && !entered_anew)
        std::ranges::set_symmetric_difference(before, possessions(), std::back_inserter(changes));
    for (const std::string& change : changes) fault += "changed: " + change + "\n";
    std::cerr << fault;
    // Leaves at once, without running the destructors and exit handlers that the copy shares with
    // the test process.
    _exit(fault.empty() ? 0 : 1);
}

// Passes requests to the practice server and forks at the first of each kind. The original always
// goes on with the good answer, while each copy returns a spoilt one and is judged at its next
// wait().
class SpoiltNetwork : public ScriptedNetwork {
public:
    PracticeAnswers server;
    std::set<std::string> asked;

    explicit SpoiltNetwork(Screen& screen) : screen(screen) {
        reply = [this](auto& url, auto& form) { return answer(url, form); };
    }

    void wait(std::chrono::milliseconds) override {
        // The judgement waits until here because answer() must first return the spoilt reply to
        // the game. Clearing the pointer first matters: judge() runs further frames, which may
        // wait again and must not start a second judgement. From then on the copy gets good
        // answers.
        if (const Spoilt* one = std::exchange(spoilt, nullptr)) judge(*one, screen);
        while (BundleHolder::LoadedBundle.loading()) std::this_thread::yield();
    }

private:
    Screen& screen;
    bool is_copy = false;
    const Spoilt* spoilt = nullptr;  // the answer that a copy has just got
    std::string spoilt_name;         // several heroes may ask for the same at a time

    Reply answer(const std::string& url, const Form& form) {
        // The server has done its work before the answer is spoilt, so in the copy the server and
        // the game may disagree, as they would after a bad transfer.
        const Reply good = server.answer(url, form);
        const std::string name = url.substr(url.rfind('/') + 1) + " " + form["MethodType"];
        if (spoilt && name == spoilt_name) return spoilt->answer(*good);
        // Nothing is spoilt until the player's data is loaded. In the condition below,
        // asked.insert stands last, so a request that is let through for another reason isn't
        // noted and its kind can still be tried later.
        const bool loaded = LoadData::LD && LoadData::LD->all_load;
        // The arena's defence is saved in the midst of what the server has already agreed to.
        if (!good || good->starts_with("Error") || !loaded || is_copy || form["MethodType"] == "m_SaveArenaDefenders" ||
            !asked.insert(name).second)
            return good;
        for (const Spoilt& one : all_spoilt) {
            const Reply bad = one.answer(*good);
            // Half of the answer "1" is empty too, so that case is left out along with the plainly
            // empty one.
            if (bad == "" && may_be_empty(form["MethodType"], *good)) continue;
            const pid_t copy = fork_copy();
            if (copy == 0) {
                is_copy = true;
                spoilt = &one;
                spoilt_name = name;
                return bad;
            }
            int status = 0;
            // Waits for each copy before the next is made, so only one runs at a time. The status
            // is 0 only after a clean exit with code 0, so a crash counts as a fault as well.
            waitpid(copy, &status, 0);
            EXPECT_EQ(status, 0) << name << " is answered by " << one.name;
        }
        return good;
    }
};

// Each file and each folder is one player's.
std::vector<std::string> all_players() {
    std::vector<std::string> names;
    for (auto& play : std::filesystem::directory_iterator(game_folder() / "tests/plays"))
        if (play.is_directory() || play.path().extension() == ".play") names.push_back(play.path().stem());
    return names;
}

std::vector<Script> plays_of(const std::string& player) {
    const std::filesystem::path place = game_folder() / "tests/plays" / player;
    if (!std::filesystem::is_directory(place)) return {read_script(place.string() + ".play")};
    std::vector<Script> plays;
    // The plays of a folder are one player's and run one after another against the same server;
    // those ending in _again are left out.
    for (auto& [name, file] : files_by_name(place, ".play"))
        if (!name.ends_with("_again")) plays.push_back(read_script(file));
    return plays;
}

// Others never come to the main screen, where the requests begin.
bool enters_the_game(const Script& play) {
    // Declares the default options and, beside them, a reference to the play's own, so the two can
    // be compared field by field.
    const PracticeOptions usual, &server = play.server;
    return play.scene.empty() && server.away_seconds == usual.away_seconds &&
           server.cut_bundle_at == usual.cut_bundle_at && server.newest_client == usual.newest_client;
}

// Spoken messages are files, which only a real server keeps.
bool speaks(const std::string& player) { return player == "voice_message"; }

struct SpoiltAnswers : testing::TestWithParam<std::string> {};

TEST_P(SpoiltAnswers, ChangeNothingAndBlockNothing) {
    const std::vector<Script> plays = plays_of(GetParam());
    if (speaks(GetParam()) || !std::ranges::all_of(plays, enters_the_game)) GTEST_SKIP();
    const TemporaryFolder data;
    new_device();
    platform.data = data.path;
    read_game_files();
    set_language("English");
    Screen screen(false);
    // platform.network owns the object after the reset; this pointer only keeps the test's access
    // to its server and its list of requests.
    auto* network = new SpoiltNetwork(screen);
    platform.network.reset(network);
    for (const Script& script : plays) {
        // Only these settings change from play to play. The accounts and the list of requests
        // already tried stay, so a later play goes on with the same player and spoils only kinds
        // that are new.
        network->server.beginning = script.server.beginning;
        if (script.server.clock) network->server.clock = script.server.clock;
        network->server.failures = script.server.failures;
        network->server.unheard = script.server.unheard;
        load_scene("Login");
        advance(0);
        play(script, screen);
        // A player whose requests were never spoilt would otherwise pass without having been
        // tested.
        EXPECT_FALSE(network->asked.empty());
    }
}

// The player's name becomes the test's name, so files and folders under tests/plays may use only
// letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Plays, SpoiltAnswers, testing::ValuesIn(all_players()),
                         [](auto& player) { return player.param; });

}  // namespace
