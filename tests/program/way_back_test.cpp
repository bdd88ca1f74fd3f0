// The player taps whatever answers, as deep as it leads: a copy of the game goes on from each tap. Whatever waits for
// the server shows that it waits, and from everywhere he finds back to a main screen that nothing covers.
#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/wait.h>

#include <thread>

#include "engine/keyboard.h"
#include "engine/shown_nodes.h"
#include "engine/touch.h"
#include "engine/view.h"
#include "engine/words.h"
#include "fork_copy.h"
#include "menu/game_control.h"
#include "player/player_state.h"
#include "practice_answers.h"
#include "program/driven_play.h"
#include "program/game_files.h"

namespace {

// Shared by all copies: every place is tapped once.
class Places {
public:
    bool add(const std::string& place) {
        const std::size_t hash = std::hash<std::string>()(place) | 1;
        std::size_t i = hash % size;
        while (hashes[i] && hashes[i] != hash) i = (i + 1) % size;
        return std::exchange(hashes[i], hash) != hash;
    }

private:
    static constexpr int size = 1 << 14;
    std::size_t* const hashes = static_cast<std::size_t*>(
        mmap(nullptr, size * sizeof(std::size_t), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
};

std::string place_of(const Node& node) { return (node.parent() ? place_of(*node.parent()) : "") + "/" + node.name; }

// Of a node that is shown.
bool is_seen(const Node& node) {
    for (const Node* above = &node; above; above = above->parent())
        if (above->opacity <= 0) return false;
    return true;
}

struct Button {
    std::string place, name;
    Vec2 spot;
};

using ButtonNames = std::vector<std::string>;

std::vector<Button> buttons_that_answer(const ButtonNames& wanted = {}) {
    std::vector<Button> found;
    for_each_shown_node([&](Node& node) {
        if (node.on_tap.empty() || !is_seen(node)) return;
        if (!wanted.empty() && !std::ranges::count(wanted, node.name)) return;
        try {
            found.push_back({place_of(node), node.name, touchable_spot(node)});
        } catch (const std::runtime_error&) {}  // covered or asleep
    });
    return found;
}

std::set<std::string> what_covers() {
    std::set<std::string> covers;
    for_each_shown_node([&](Node& node) {
        const bool wide = node.size().x >= screen_size.x && node.size().y >= screen_size.y;
        if (is_seen(node) && wide && node.picture && node.image_on) covers.insert(place_of(node));
    });
    return covers;
}

struct WayBack : testing::Test {
    const TemporaryFolder data;
    ScriptedNetwork& network = new_device();
    PracticeAnswers server;
    Places tapped;
    std::set<std::string> usual_covers;

    WayBack() {
        platform.data = data.path;
        network.reply = [this](auto& url, auto& form) { return server.answer(url, form); };
        read_game_files();
        set_language("English");
        load_scene("Login");
        advance(0);
        for (auto name : {"Button_download", "Button_reg"}) tap_first({name});
        while (!is_at_home()) run(0.5f);
        run(2);
        usual_covers = what_covers();
    }

    void run(float seconds) {
        for (float time = 0; time < seconds; time += 0.1f) {
            while (BundleHolder::LoadedBundle.loading()) std::this_thread::yield();
            advance(0.1f);
        }
    }
    void tap(const Button& button) {
        while (!fingers.ready()) run(0.1f);
        fingers.press(0, button.spot);
        fingers.release(0);
        run(0.3f);
    }
    // The first of these that answers; waits for one.
    std::string tap_first(const ButtonNames& names) {
        for (int tries = 0; tries < 20; ++tries, run(0.5f)) {
            const auto buttons = buttons_that_answer(names);
            for (auto& name : names)
                if (const auto button = std::ranges::find(buttons, name, &Button::name); button != buttons.end())
                    return tap(*button), name;
        }
        return "nothing";
    }

    static bool is_at_home() { return CurrentScene == main_scene && !buttons_that_answer({"Mode_campaign"}).empty(); }

    // Escape leads there, but gives up neither a defence nor a battle or a maze.
    void find_back() {
        const ButtonNames decisions{"Button_Save_Arena", "Button_Leave", "Leave", "Turn_over"};
        std::string way;
        for (int steps = 0; steps < 20 && !is_at_home(); ++steps) {
            if (buttons_that_answer(decisions).empty()) {
                while (!fingers.ready()) run(0.1f);
                keyboard.press("Escape");
                run(0.5f);
                way += " Escape";
            } else {
                way += " " + tap_first(decisions);
            }
        }
        ASSERT_TRUE(is_at_home()) << "there is no way back:" << way;
        run(0.3f);
        for (auto& cover : what_covers())
            EXPECT_TRUE(usual_covers.contains(cover)) << cover << " still covers the main screen after" << way;
    }

    // The server takes its time.
    void tap_and_wait(const Button& button) {
        const std::size_t before = network.sent.size();
        network.held = true;
        tap(button);
        const std::string asked = network.sent.size() > before ? network.sent.back().form["MethodType"] : "";
        run(0.2f);  // a short wait has no sign
        // Friends come to the map when they come.
        bool shown = asked.empty() || asked == "m_friendCampaign_New";
        for_each_shown_node([&](Node& node) { shown |= node.name == "Waiting_sign" && is_seen(node); });
        EXPECT_TRUE(shown) << "nothing tells that " << asked << " is waited for";
        network.held = false;
        run(0.7f);
    }

    static int faults() { return testing::UnitTest::GetInstance()->current_test_info()->result()->total_part_count(); }

    // Each button is tapped in a copy of its own, which goes on from there.
    void explore(const std::string& trail, std::size_t side_by_side = 1) {
        auto buttons = buttons_that_answer();
        // Those that stand here are for this copy, not for the ones that go on from it.
        std::erase_if(buttons, [&](auto& it) { return it.name.starts_with("Exit") || !tapped.add(it.place); });
        std::map<pid_t, std::string> copies;
        const auto end_one = [&] {
            int status = 0;
            const auto ended = copies.extract(wait(&status));
            EXPECT_EQ(status, 0) << ended.mapped();
        };
        for (auto& button : buttons) {
            if (copies.size() == side_by_side) end_one();
            const std::string further = trail + " > " + button.name;
            const int before = faults();
            const pid_t copy = fork_copy();
            if (copy == 0) {
                go_on_from(button, further);
                _exit(faults() > before);
            }
            copies[copy] = further;
        }
        while (!copies.empty()) end_one();
    }

    void go_on_from(const Button& button, const std::string& trail) {
        tap_and_wait(button);
        if (CurrentScene != battle_scene) explore(trail);  // battles have plays of their own
        find_back();
    }
};

TEST_F(WayBack, LeadsFromEverywhereToTheMainScreen) { explore("Main screen", 8); }

}  // namespace
