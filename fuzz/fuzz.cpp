// Plays the game by chance while the server's answers are spoilt or lost. Whatever arrives, nothing may crash or hang,
// no task may fail, and the player must find something to tap in the end. Where answers were only lost, he must also
// see what he owns. New screens need nothing here: what answers is found.
//
//     fuzz/run [SECONDS] [SEED]
//
// Each life is a copy of a game that stands in its login scene, then of one on its main screen, and at last of a new
// player's, wherever the tutorial has led him by then. A fault is told once, with all that happened in the life that
// met it first.
#include "common.h"

#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <fstream>
#include <iostream>
#include <random>
#include <thread>

#include "engine/engine.h"
#include "engine/files.h"
#include "engine/keyboard.h"
#include "engine/random.h"
#include "engine/screen.h"
#include "engine/text.h"
#include "engine/touch.h"
#include "engine/words.h"
#include "items/inventory.h"
#include "items/item_list.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "practice_answers.h"
#include "program/driven_play.h"
#include "program/game_files.h"

// A stack tells where a life hung, and memory that an answer made endless ends it.
extern "C" const char* __asan_default_options() {
    return "detect_leaks=0:handle_abort=1:max_allocation_size_mb=600:hard_rss_limit_mb=2500";
}

namespace {

using Clock = std::chrono::steady_clock;

std::mt19937 generator;
int below(std::size_t end) { return int(generator() % end); }
const auto& one_of(const auto& list) { return list[below(std::size(list))]; }

// --- What may arrive in an answer's place ---

const Fields unlikely = split(
    " 0 -1 1 7 99 2147483647 -2147483648 999999999999999999999 1.5 1e38 -1e400 nan x 1_2_3/ {0}{9:p99}{ <color=#fff "
    "— ‖ ‗ ⁐ ⌓ ⌽ ┬",
    " ");

// Fields, and the marks between them: these characters all begin with the same byte.
std::vector<std::string> pieces_of(const std::string& answer) {
    std::vector<std::string> pieces(1);
    for (std::size_t i = 0; i < answer.size();) {
        if (answer[i] != '\xE2') {
            pieces.back() += answer[i++];
            continue;
        }
        pieces.push_back(answer.substr(i, 3));
        pieces.emplace_back();
        i += 3;
    }
    return pieces;
}

ScriptedNetwork::Reply spoilt(const std::string& answer) {
    const ScriptedNetwork::Reply others[] = {
        ScriptedNetwork::Reply::lost(), "", "Error: 006", "Error: 001", "Welcome to our hotel", answer + answer};
    if (below(8) == 0) return one_of(others);
    std::vector<std::string> pieces = pieces_of(answer);
    for (int changes = 1 + below(3); changes > 0; --changes) {
        const int size = int(pieces.size()), from = below(1 + below(size));  // what comes first matters most
        const auto begin = pieces.begin() + from, end = begin + 1 + below(std::min(size - from, 40));
        switch (below(6)) {
            case 0:
                pieces.erase(end, pieces.end());
                break;
            case 1:
                pieces.erase(begin, end);
                break;
            case 2: {
                if (answer.size() > 1'000'000) break;
                const std::vector<std::string> again(begin, end);
                for (int times = below(40); times >= 0; --times)
                    pieces.insert(pieces.begin() + from, again.begin(), again.end());
                break;
            }
            default:
                *begin = one_of(unlikely);
        }
        if (pieces.empty()) pieces.emplace_back();
    }
    std::string text;
    for (auto& piece : pieces) text += piece;
    return text;
}

// --- The server ---

PracticeAnswers* server = nullptr;
int spoilt_percent = 0;
bool only_lost = false;

ScriptedNetwork::Reply answer(const std::string& url, const Form& form) {
    ScriptedNetwork::Reply answer = server->answer(url, form);
    if (!spoilt_percent) return answer;
    const bool spoils = below(100) < spoilt_percent;
    if (spoils) answer = only_lost ? ScriptedNetwork::Reply::lost() : spoilt(answer.value_or(""));
    const std::string told = answer ? answer->substr(0, spoils ? 2000 : 40) : "none";
    std::cerr << url << " " << form["MethodType"] << (spoils ? ": SPOILT " : ": ") << told.c_str() << "\n";
    return answer;
}

// --- The player ---

[[noreturn]] void die(const std::string& fault) {
    std::cerr << fault << "\n";
    _exit(1);
}

void frame() {
    advance(0.05f);
    while (BundleHolder::LoadedBundle.loading()) std::this_thread::yield();
    for (auto& told : latest_reports())
        for (auto failed : {"a task: ", "an answer: ", "a finger: ", "a delayed call: "})
            if (told.starts_with(failed)) die(told);
}

std::map<std::string, int> tapped;  // how often, by name

// Rather what this life has seldom tapped: so it comes to screens that lie deep.
const Touchable& seldom_tapped(const std::vector<Touchable>& buttons) {
    const Touchable* chosen = &one_of(buttons);
    for (int others = 0; others < 3; ++others)
        if (const Touchable& other = one_of(buttons); tapped[other.node->name] < tapped[chosen->node->name])
            chosen = &other;
    ++tapped[chosen->node->name];
    return *chosen;
}

void tap_something() {
    const auto found = what_answers();
    if (!found.empty()) {
        const auto& [chosen, place] = seldom_tapped(found);
        std::cerr << "tap " << chosen->name << "\n";
        fingers.press(0, place);
        if (below(8) == 0) {
            frame();
            fingers.move(0, {float(below(1280)) - 640, float(below(720)) - 360});
            frame();
        }
        fingers.release(0);
        frame();
        if (chosen && chosen->field) keyboard.type(std::string(one_of(unlikely)));
    }
    if (below(30) == 0) {
        change_focus(false);
        change_focus(true);
    }
    for (int frames = below(12); frames >= 0; --frames) frame();
}

// --- What he owns ---

const practice::Account* own_account() {
    for (auto& player : server->world.players)
        if (player.token == Game_Control::Key)
            for (auto& account : player.accounts)
                if (account.server == ServerUrls::ActiveServer) return &account;
    return nullptr;
}

void compare(std::string_view what, int shown, int owned) {
    if (shown != owned)
        die("wrong " + std::string(what) + ": " + std::to_string(shown) + " in place of " + std::to_string(owned));
}

// In a battle or before the main screen stands, there is nothing to compare yet.
void compare_possessions() {
    const practice::Account* account = own_account();
    if (!account || CurrentScene != main_scene || !LoadData::LD || LoadData::LD->LoadBar->shown()) return;
    compare("gold", Game_Control::Gold, account->gold);
    compare("crystals", Game_Control::Crystals, account->crystals);
    for (auto& [name, count] : account->items)
        if (const ItemKind* kind = item_kind(name)) compare(name, kind->counter(*Inventory::Inv), count);
}

[[noreturn]] void live() {
    const int percents[] = {3, 10, 40};
    spoilt_percent = one_of(percents);
    only_lost = below(3) == 0;
    server->beginning.account = below(2) ? "new" : "rich";  // of whoever enters for the first time
    for (int taps = 0; taps < 120; ++taps) tap_something();
    spoilt_percent = 0;
    constexpr int time_to_enter_anew = 400;  // frames
    for (int frames = 0; only_lost && frames < time_to_enter_anew; ++frames) frame();
    if (only_lost) compare_possessions();
    for (int frames = 0; frames < 1000; ++frames, frame())
        if (ErrorList::BlockGame || !what_answers().empty()) _exit(0);
    const Node* cover = node_at({0, 0});
    die("nothing answers any more" + (cover ? " below " + cover->name : ""));
}

// --- Many lives ---

std::set<std::string> faults;

// The first of the game's own functions in a stack, or else the last line.
std::string fault_in(const std::string& log) {
    const Fields lines = split(std::string_view(log), "\n");
    for (std::string_view line : lines)
        if (line.starts_with("    #") && line.find("/src/") != line.npos)
            return std::string(*after_first(line, " in "));
    return std::string(at(lines, std::int64_t(lines.size()) - 2));
}

void bury(const std::filesystem::path& folder, int status) {
    const std::string log = read_file(folder / "log").value_or("");
    if (status != 0 && faults.insert(fault_in(log)).second) std::cout << log << "\n" << std::endl;
    std::filesystem::remove_all(folder);
}

void live_many(int seconds, const std::filesystem::path& folder) {
    unsigned seed = generator();
    std::map<pid_t, std::filesystem::path> alive;
    int lives = 0;
    for (const auto end = Clock::now() + std::chrono::seconds(seconds); Clock::now() < end || !alive.empty();) {
        if (Clock::now() >= end || alive.size() >= std::thread::hardware_concurrency()) {
            int status = 0;
            const pid_t ended = wait(&status);
            bury(alive.at(ended), status);
            alive.erase(ended);
            continue;
        }
        const std::filesystem::path own = folder / std::to_string(++lives);
        ++seed;
        std::filesystem::create_directory(own);
        if (const pid_t child = fork()) {
            alive[child] = own;
            continue;
        }
        if (!std::freopen((own / "log").c_str(), "w", stderr)) _exit(1);
        std::signal(SIGXCPU, [](int) { std::abort(); });
        const rlimit busy{60, 70};  // seconds
        setrlimit(RLIMIT_CPU, &busy);
        platform.data = own;
        generator.seed(seed);
        seed_random(seed);
        live();
    }
    std::cout << lives << " lives" << std::endl;  // before the next ones copy it
}

// The first hour as its own plays go through it: a run of a minute only sees its beginning.
void live_as_new_player(int seconds, const std::filesystem::path& folder) {
    constexpr int least = 10;  // seconds wherever he is led
    Script hour;
    for (auto& [_, file] : files_by_name(game_folder() / "tests/plays/new_player", ".play"))
        std::ranges::copy(read_script(file).steps, std::back_inserter(hour.steps));
    new_device().reply = answer;
    Game_Control::Key.clear();
    server->beginning.account = "new";
    load_scene("Login");
    Screen screen(false);
    const auto end = Clock::now() + std::chrono::seconds(seconds);
    for (auto& step : hour.steps) {
        if (Clock::now() >= end) return;
        Script next;
        next.steps = {step};
        play(next, screen);
        if (step.kind == "follow") live_many(std::max(seconds / int(hour.steps.size()), least), folder);
    }
}

}  // namespace

int main(int count, char** words) {
    const int seconds = count > 1 ? std::stoi(words[1]) : 60;
    generator.seed(count > 2 ? std::stoi(words[2]) : 1);
    const TemporaryFolder folder;
    PracticeAnswers practice;
    server = &practice;
    platform.data = folder.path;
    new_device().reply = answer;
    read_game_files();
    set_language("English");

    load_scene("Login");
    frame();
    live_many(seconds / 3, folder.path);
    while (!LoadData::LD || !LoadData::LD->all_load || what_answers().empty()) tap_something();
    live_many(seconds / 3, folder.path);
    live_as_new_player(seconds / 3, folder.path);
    for (auto& fault : faults) std::cout << "FAULT " << fault << "\n";
    return faults.empty() ? 0 : 1;
}
