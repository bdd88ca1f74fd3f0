/*
 * Plays the game from a script, as a player with one finger and a keyboard would. read_script
 * checks each line against the form of its step and collects the options of the practice server
 * and the first scene; play then runs the steps in order through Player. A step finds its nodes by
 * name, looks for a spot that a finger can reach, and moves the game on frame by frame. Failures
 * travel as runtime_error: until() takes them as a reason to try again within a limit, and play
 * adds the script's file and line.
 */
#include "program/driven_play.h"

#include <atomic>
#include <chrono>
#include <random>
#include <sstream>

#include "engine/engine.h"
#include "engine/files.h"
#include "engine/ground.h"
#include "engine/keyboard.h"
#include "engine/numbers.h"
#include "engine/platform.h"
#include "engine/shown_nodes.h"
#include "engine/text.h"
#include "engine/touch.h"
#include "engine/view.h"
#include "program/explorer.h"

namespace {

using Words = std::vector<std::string>;
using std::runtime_error;

constexpr float frame_length = 1 / 60.f;
constexpr double patience = 10;  // seconds

double number(const std::string& word) {
    // The comparison also refuses what is not a number in the floating-point sense.
    const auto value = read_double(word);
    return value && *value >= 0 ? *value : throw runtime_error("\"" + word + "\" is no number");
}

int whole_number(const std::string& word) {
    const auto value = read_int(word);
    return value ? *value : throw runtime_error("\"" + word + "\" is no whole number");
}

// Cuts a line into the words that `form` names: one each, TEXT the rest of the line, [NUMBER] one that may be missing.
Words read_words(std::string_view line, const std::string& form) {
    // With the form "NAME TEXT", the line "Title Well done" gives "Title" and "Well done". TEXT
    // may be empty; a missing [NUMBER] is left out of the result, so steps ask for the count of
    // words before they use it.
    Words words;
    std::istringstream names(form);
    for (std::string name; names >> name;) {
        line = trim(line);
        auto word = line.substr(0, name == "TEXT" ? line.npos : line.find(' '));
        line.remove_prefix(word.size());
        if (word.empty() && name.front() == '[') break;
        if (word.empty() && name != "TEXT") throw runtime_error("this takes " + form);
        words.emplace_back(word);
        // The value is thrown away here and read again when it is used. Checking it now makes a
        // wrong number fail while the script is read, before anything is played.
        if (name.find("NUMBER") != name.npos) number(words.back());
        if (name == "COLUMN" || name == "ROW") whole_number(words.back());
    }
    if (!trim(line).empty()) throw runtime_error("this takes " + form);
    return words;
}

// A play with a midnight has the server's clock stand a second before it until that step: its own seconds are as short
// as the machine is fast.
std::atomic<bool> is_midnight = false;

int64_t clock_around_midnight() {
    constexpr int64_t day = 24 * 60 * 60;
    // Fixed at the first call, so the whole play has the same midnight. At 100000 seconds the day
    // is number 1 and midnight is 172800: the clock stands at 172799 until the step and at 172800
    // after it.
    static const int64_t midnight = (time(nullptr) / day + 1) * day;
    return midnight - !is_midnight;
}

// read_words has already matched the words to `form`, so `set` may index them without looking at
// their count.
struct ServerOption {
    std::string form;
    void (*set)(PracticeOptions&, const Words&);
};
const std::map<std::string, ServerOption, std::less<>> server_options = {
    {"account", {"ACCOUNT", [](auto& server, auto& words) { server.beginning.account = words[0]; }}},
    {"away", {"NUMBER", [](auto& server, auto& words) { server.away_seconds = number(words[0]); }}},
    {"cut-bundle", {"NUMBER", [](auto& server, auto& words) { server.cut_bundle_at = int64_t(number(words[0])); }}},
    {"days",
     {"NUMBER",
      [](auto& server, auto& words) {
          constexpr int seconds_a_day = 86400;
          server.clock = [ahead = int64_t(number(words[0]) * seconds_a_day)] { return time(nullptr) + ahead; };
      }}},
    {"fail",
     {"OPERATION NUMBER", [](auto& server, auto& words) { server.failures[words[0]] = int(number(words[1])); }}},
    {"lose", {"OPERATION NUMBER", [](auto& server, auto& words) { server.unheard[words[0]] = int(number(words[1])); }}},
    {"newest-client",
     {"NUMBER NUMBER NUMBER",
      [](auto& server, auto& words) {
          for (int i = 0; i < 3; ++i) server.newest_client[i] = int(number(words[i]));
      }}},
    {"won", {"NUMBER", [](auto& server, auto& words) { server.beginning.levels_won = int(number(words[0])); }}},
};

// Later ones are drawn on top.
std::vector<std::ptrdiff_t> place_in_drawing(const Node& node) {
    // The paths compare like words in a dictionary. {0, 1, 2} comes before its own child {0, 1, 2,
    // 0}, and both come before the later sibling {0, 1, 3}, which is the order of drawing. The
    // first two numbers are the scene and the root within it.
    if (node.parent()) {
        auto place = place_in_drawing(*node.parent());
        place.push_back(node.sibling_index());
        return place;
    }
    auto& roots = node.scene()->roots;
    auto scene = std::ranges::find(scenes(), node.scene(), &std::unique_ptr<Scene>::get);
    return {scene - scenes().begin(), std::ranges::find(roots, &node) - roots.begin()};
}

// The node itself, or what it lies in; a panel that is always ready only has its canvas off.
const Node* hidden_by(const Node& node) {
    // Null means that nothing on the way up to the root hides the node.
    const Node* above = &node;
    while (above && above->shown() && above->canvas_on) above = above->parent();
    return above;
}

std::vector<Node*> all_shown(const std::string& name) {
    std::vector<Node*> found;
    for_each_shown_node([&](Node& node) {
        if (node.name == name) found.push_back(&node);
    });
    return found;
}

std::string why_none_is_shown(const std::string& name) {
    for (auto& scene : scenes())
        for (const Node* root : scene->roots)
            if (const Node* first = root->name == name ? root : root->find(name)) {
                const Node* hider = hidden_by(*first);
                return !hider || hider == first ? "it is hidden" : "it is hidden with " + hider->name;
            }
    return "there is no " + name;
}

// Whoever waits for a node meets this every few frames, and the search for the reason goes through all that is hidden:
// it is made when somebody reads it.
class NoneIsShown : public runtime_error {
public:
    explicit NoneIsShown(const std::string& name) : runtime_error(name) {}
    // The base class holds only the name. The text is kept in a member because the returned
    // pointer must outlive this call. Handlers have to catch by reference: a copy as runtime_error
    // would tell the bare name and not the reason.
    const char* what() const noexcept override { return (why_ = why_none_is_shown(runtime_error::what())).c_str(); }

private:
    mutable std::string why_;
};

// "Card:3" is the third Card that is shown, and "Card:last" the last one.
Node& find_shown(const std::string& wanted) {
    const std::string name(before_last(wanted, ":").value_or(wanted)), place(after_last(wanted, ":").value_or("1"));
    const std::vector<Node*> found = all_shown(name);
    if (found.empty()) throw NoneIsShown(name);
    // Places count from 1, in the order in which the shown nodes are visited. "Card:0" becomes 0
    // and is refused below, like a place past the end.
    const std::size_t count = place == "last" ? found.size() : std::size_t(number(place));
    if (count > 0 && count <= found.size()) return *found[count - 1];
    throw runtime_error("only " + std::to_string(found.size()) + " of them are shown");
}

// Whatever takes a finger that is meant for the node; none when the node gets it, or lets it through to what it lies
// on.
const Node* cover_at(const Node& node, Vec2 place) {
    // No node at the place, or one that the wanted node lies in, is no cover: the finger goes
    // through to what is beneath.
    const Node* top = node_at(place);
    if (!top || node.lies_in(*top)) return nullptr;
    // A node from elsewhere covers only when it is drawn later. One inside the wanted node gets in
    // the way only if both have a tap of their own: a small button on a card takes the card's
    // finger, while a button on a plain panel counts as the panel being reached.
    if (!top->lies_in(node)) return place_in_drawing(*top) > place_in_drawing(node) ? top : nullptr;
    while (top != &node && (top->on_tap.empty() || node.on_tap.empty())) top = top->parent();
    return top == &node ? nullptr : top;
}

// Why a player can't see or touch the node there; empty when he can.
std::string obstacle(const Node& node, Vec2 place) {
    // The search starts at the parent, so a list's own scrolling doesn't hide the list itself.
    for (const Node* above = node.parent(); above; above = above->parent())
        if (above->scroll && !covers(*above, view_of(*above).in(place))) return "it is scrolled out of " + above->name;
    // Places are measured from the middle of the screen: at a width of 1000, x may go from -500 to
    // 500.
    if (std::abs(place.x) * 2 > screen_size.x || std::abs(place.y) * 2 > screen_size.y)
        return "it is outside the screen";
    const Node* cover = cover_at(node, place);
    return cover ? cover->name + " covers it" : "";
}

// A player who finds the middle covered tries elsewhere.
Vec2 free_spot(const Node& node) {
    View view = view_of(node);
    if (view.flat()) throw runtime_error("it is scaled to nothing");
    // Nine spots are tried, the middle first. The edge lies at 0.5 of the size, so 0.4 stays
    // inside: 80 of 100 units to either side of a node 200 wide.
    for (float y : {0.f, 0.4f, -0.4f})
        for (float x : {0.f, 0.4f, -0.4f}) {
            Vec2 place = view.out({x * node.size().x, y * node.size().y});
            if (obstacle(node, place).empty()) return place;
        }
    // Of all the failed spots, the middle's obstacle is the one reported.
    throw runtime_error(obstacle(node, view.middle));
}

}  // namespace

Vec2 touchable_spot(const Node& node) {
    if (!fingers.input_on) throw runtime_error("the game takes no touches now");
    // A node that answers must be enabled and get the touch itself or through something inside it.
    // For any other node it is enough that something at the spot takes touches, for it may let
    // them through.
    bool answers = !node.on_tap.empty() || node.field || node.slider;
    if (answers && (!node.button_on || !node.interactable)) throw runtime_error("it is disabled");
    Vec2 place = free_spot(node);
    const Node* touched = node_at(place);
    if (!touched || (answers && !touched->lies_in(node))) throw runtime_error("it takes no touches");
    return place;
}

std::vector<Touchable> what_answers() {
    std::vector<Touchable> found;
    for_each_shown_node([&](Node& node) {
        if (node.on_tap.empty() && !node.field && !node.slider) return;
        // The same test as for a tap sorts the nodes out here. While the game takes no touches it
        // fails for all of them, and the list is empty.
        try {
            found.push_back({&node, touchable_spot(node)});
        } catch (const runtime_error&) {}  // covered, asleep or elsewhere
    });
    return found;
}

namespace {

void check_visible(const Node& node) {
    // Stricter than being shown, since one fully transparent node on the way up is enough to fail,
    // but looser than touchable_spot: a disabled node passes. The search for a free spot also
    // refuses what is covered or scrolled away.
    for (const Node* above = &node; above; above = above->parent())
        if (above->opacity <= 0 || !above->canvas_on) throw runtime_error("it is transparent");
    free_spot(node);
}

std::string shown_text(const Node& node) {
    // The node's own text comes first, then the first one found in its active children, depth
    // first. So a button can be asked for the label that lies in it.
    if (!node.text.empty()) return node.text;
    for (const Node* child : node.children())
        if (std::string text = child->active() ? shown_text(*child) : ""; !text.empty()) return text;
    return "";
}

class Player {
public:
    explicit Player(Screen& screen) : screen(screen) {}

    void tap(const Words& words) { press_briefly(spot_to_press(words[0])); }

    void twice(const Words& words) {
        // The spot is looked up once, so the second press lands there even if the first has moved
        // or closed the node.
        const Vec2 place = spot_to_press(words[0]);
        press_briefly(place);
        pass(0.1);
        press_briefly(place);
    }

    // Of a ground, wherever it has been moved.
    void cell(const Words& words) {
        let_panels_open();
        const Node& map = find_shown(words[0]);
        if (!map.ground) throw runtime_error("it has no cells");
        const Vec2 place = view_of(map).out(map.ground->middle({whole_number(words[1]), whole_number(words[2])}));
        // A cell has just this one spot, so unlike a tap no other is tried when something covers
        // it.
        if (const std::string why = obstacle(map, place); !why.empty()) throw runtime_error(why);
        press_briefly(place);
    }

    void hold(const Words& words) {
        fingers.press(0, spot_to_press(words[0]));
        pass(number(words[1]));
        fingers.release(0);
        frame();
    }

    // As the game leads a new player: he reads what it tells him, presses what its hand points at, strikes whom he can
    // reach, and tries again what he has lost.
    void follow(const Words& words) {
        constexpr double long_enough = 200;  // for a battle and the way into it
        // What lies over a battle comes before it.
        constexpr const char* leads[] = {
            "Go_on",         "Take",         "Button_Reconnect", "Button_Resume", "Panel_ShowDialogue",
            "Pointing_hand", "Target_Light", "Button_ExitDefeat"};
        const auto arrive = [&] {
            try {
                check_visible(find_shown(words[0]));
            } catch (const runtime_error&) {
                // The first name in the list that is shown wins, whatever else is there, so the
                // order of the list matters. The press goes to the node's middle without asking
                // for obstacles, and the failure is passed on so that until() keeps trying.
                const auto lead = std::ranges::find_if(leads, [](auto name) { return !all_shown(name).empty(); });
                if (lead != std::end(leads)) press_briefly(view_of(find_shown(*lead)).middle);
                throw;
            }
        };
        until(arrive, long_enough);
    }

    // By chance. Whoever plays so is still led on by the tutorial.
    void wander(const Words& words) {
        // Without a seed the numbers are the same in each run of the program. Being static, they
        // go on from one wander step to the next instead of starting over.
        static std::mt19937 dice;
        for (double taps = number(words[0]); taps > 0; --taps) {
            auto buttons = what_answers();
            std::erase_if(buttons, [](auto& button) { return button.node->name == "Exit_game"; });
            if (!buttons.empty()) press_briefly(buttons[dice() % buttons.size()].spot);
            pass(0.3);
        }
    }

    // Through the labyrinth, until somebody or something stops him.
    void walk(const Words& words) {
        constexpr double limit = 300;
        // The stick must be touchable, the goal shown and walking possible, all in the same look,
        // before the explorer is made.
        const auto look = [&] {
            touchable_spot(find_shown("Stick"));
            find_shown(words[0]);
            if (!Explorer::can_walk()) throw runtime_error("he can't walk");
        };
        until(look, patience);
        let_panels_open();
        Explorer explorer(find_shown(words[0]), frame_length);
        // The limit counts game time only, one frame for each push of the stick.
        for (double passed = 0; !explorer.arrived(); passed += frame_length) {
            if (passed > limit) throw runtime_error("he doesn't get there");
            explorer.push_stick();
            frame();
        }
        explorer.let_go();
        frame();
    }

    void drag(const Words& words) {
        constexpr int moves = 12;
        // Both spots are settled before the finger goes down. The goal only has to be free to see,
        // not to answer touches, because the finger is let go there and never pressed.
        Vec2 from = spot_to_press(words[0]), to = free_spot(find_shown(words[1]));
        fingers.press(0, from);
        for (int i = 1; i <= moves; ++i) {
            frame();
            // One move for each frame: the sixth of twelve is halfway, and the last lands exactly
            // on the goal. The frame after the loop lets the game see that place before the finger
            // is lifted.
            fingers.move(0, from + (to - from) * (float(i) / moves));
        }
        frame();
        fingers.release(0);
        frame();
    }

    void type(const Words& words) {
        tap(words);
        Ref<Node> field = keyboard.field();
        if (field != &find_shown(words[0])) throw runtime_error("it is no text field");
        // Selecting everything lets the new text replace the old. The comparison below finds a
        // field that cuts or refuses some of it.
        keyboard.press("Ctrl+A");
        keyboard.type(words[1]);
        frame();
        if (field->text != words[1]) throw runtime_error("it only takes \"" + field->text + "\"");
    }

    void press(const Words& words) {
        let_panels_open();
        keyboard.press(words[0]);
        // With a time the key is pressed once and then also held for that many seconds of the
        // game.
        if (words.size() > 1) {
            keyboard.hold(words[0]);
            pass(number(words[1]));
            keyboard.let_go(words[0]);
        }
        frame();
    }

    void wait(const Words& words) {
        until([&] { check_visible(find_shown(words[0])); }, words.size() > 1 ? number(words[1]) : patience);
    }

    void expect(const Words& words) {
        auto check = [&] {
            // Blanks around the text don't count on either side, as the script's line was trimmed
            // too. A step without a text waits until the node shows none.
            const std::string text(trim(shown_text(find_shown(words[0]))));
            if (text != words[1]) throw runtime_error("it shows \"" + text + "\"");
        };
        until(check, patience);
    }

    void asleep(const Words& words) {
        auto check = [&] {
            const Node& button = find_shown(words[0]);
            // Either switch alone makes the button count as asleep, but it still has to be shown:
            // a hidden one fails in find_shown.
            if (button.takes_touches && button.interactable) throw runtime_error("it answers");
        };
        until(check, patience);
    }

    void picture(const Words& words) {
        frame();
        // frame() makes no call to draw, so the picture is drawn here, after one more frame has
        // brought the nodes up to date.
        screen.draw();
        if (!screen.save_picture(words[0])) throw runtime_error("the file can't be written");
    }

    // This only turns the flag. The clock that reads it was put in place by read_line, when the
    // script was read.
    void midnight(const Words&) { is_midnight = true; }

    void resize_window(const Words& words) {
        screen.resize({int(number(words[0])), int(number(words[1]))});
        frame();
    }

private:
    void let_panels_open() {
        while (!fingers.ready()) frame();
    }

    // Within one frame: in the next, what is just opening would have moved away from the finger.
    void press_briefly(Vec2 place) {
        fingers.press(0, place);
        fingers.release(0);
        frame();
        frame();
    }

    Vec2 spot_to_press(const std::string& name) {
        let_panels_open();
        return touchable_spot(find_shown(name));
    }

    void frame() {
        platform.network->wait(std::chrono::milliseconds(16));
        if (!screen.read_events()) throw runtime_error("the window was closed");
        // The game moves on by the same step however long the frame really took. Game time and
        // real time can therefore drift apart, which is why until() watches both.
        advance(frame_length);
    }

    void pass(double seconds) {
        for (double passed = 0; passed < seconds; passed += frame_length) frame();
    }

    // Until the check no longer throws. The limit counts on both clocks: servers and disks live by the real one.
    void until(const std::function<void()>& check, double limit) {
        constexpr int frames_between = 6;  // to search the nodes takes longer than a frame
        const auto start = std::chrono::steady_clock::now();
        for (int frames = 0;; ++frames) {
            // It stands outside the try, so a closed window ends the wait at once instead of being
            // tried again.
            frame();  // first of all: what came with the last one has no place yet
            if (frames % frames_between != 0) continue;
            try {
                return check();
            } catch (const runtime_error&) {
                std::chrono::duration<double> real_time = std::chrono::steady_clock::now() - start;
                // The smaller of the two times counts, so both must have run out. With a limit of
                // 10 seconds, 600 frames that took only 4 real seconds don't end the wait. What is
                // thrown on is the check's latest reason.
                if (std::min<double>(frames * frame_length, real_time.count()) >= limit) throw;
            }
        }
    }

    Screen& screen;
};

struct StepKind {
    std::string form;
    void (Player::*run)(const Words&);
};
const std::map<std::string, StepKind, std::less<>> step_kinds = {
    {"tap", {"NAME", &Player::tap}},
    {"twice", {"NAME", &Player::twice}},
    {"cell", {"NAME COLUMN ROW", &Player::cell}},
    {"hold", {"NAME NUMBER", &Player::hold}},
    {"follow", {"NAME", &Player::follow}},
    {"wander", {"NUMBER", &Player::wander}},
    {"walk", {"NAME", &Player::walk}},
    {"drag", {"NAME NAME", &Player::drag}},
    {"type", {"NAME TEXT", &Player::type}},
    {"press", {"KEY [NUMBER]", &Player::press}},
    {"wait", {"NAME [NUMBER]", &Player::wait}},
    {"expect", {"NAME TEXT", &Player::expect}},
    {"asleep", {"NAME", &Player::asleep}},
    {"picture", {"FILE", &Player::picture}},
    {"window", {"NUMBER NUMBER", &Player::resize_window}},
    {"midnight", {"", &Player::midnight}},
};

void read_line(std::string_view line, const std::string& place, Script& script) {
    auto next_word = [&] {
        auto word = line.substr(0, line.find(' '));
        line = trim(line.substr(word.size()));
        return word;
    };
    std::string text(line);
    auto kind = next_word();
    if (kind == "server") {
        // Options and scene are only collected in the script while it is read, so they can't take
        // effect between two steps; standing after one would mislead.
        if (!script.steps.empty()) throw runtime_error("the server's options stand before the first step");
        auto option = server_options.find(next_word());
        if (option == server_options.end()) throw runtime_error("there is no such option of the server");
        option->second.set(script.server, read_words(line, option->second.form));
    } else if (kind == "scene") {
        if (!script.steps.empty()) throw runtime_error("the scene to begin with stands before the first step");
        script.scene = read_words(line, "NAME")[0];
    } else {
        auto step = step_kinds.find(kind);
        if (step == step_kinds.end()) throw runtime_error("there is no such step");
        script.steps.push_back({place, text, step->first, read_words(line, step->second.form)});
        // This replaces a clock that the "days" option may have set, since only one can be in use.
        if (kind == "midnight") script.server.clock = clock_around_midnight;
    }
}

}  // namespace

Script read_script(const std::filesystem::path& file) {
    auto text = read_file(file);
    if (!text) throw runtime_error(file.string() + ": can't be read");
    Script script;
    int number = 0;
    for (auto line : split(*text, "\n")) {
        // The number goes up before empty lines and remarks are skipped, so it matches the line in
        // the file. A # counts as a remark only at the beginning; after a step it belongs to the
        // step's words.
        std::string place = file.string() + ":" + std::to_string(++number) + ": ";
        line = trim(line);
        if (line.empty() || line.starts_with('#')) continue;
        try {
            read_line(line, place, script);
        } catch (const runtime_error& mistake) {
            throw runtime_error(place + std::string(line) + ": " + mistake.what());
        }
    }
    return script;
}

void play(const Script& script, Screen& screen) {
    // One player goes through all the steps, and the first that fails ends the play.
    Player player(screen);
    for (auto& step : script.steps) {
        try {
            (player.*step_kinds.at(step.kind).run)(step.words);
        } catch (const runtime_error& why) { throw runtime_error(step.place + step.text + ": " + why.what()); }
    }
}
