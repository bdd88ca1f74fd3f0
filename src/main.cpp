/*
 * Starts the program and decides what it plays with. main passes word commands on and leaves the
 * rest to run, which reads options and script, picks the data folder, opens settings and server,
 * and then opens the first scene. From there either the clock or the script drives the frames. The
 * order matters: the folder is locked before its settings are opened, and addresses are set before
 * a scene loads. Failures travel as exceptions up to main, which prints their message and returns
 * 1.
 */
#include <chrono>
#include <iostream>
#include <thread>

#include "engine/engine.h"
#include "engine/files.h"
#include "engine/microphone.h"
#include "engine/platform.h"
#include "engine/scene_files.h"
#include "engine/screen.h"
#include "engine/speaker.h"
#include "engine/temporary_folder.h"
#include "engine/words.h"
#include "localization/localize_resources.h"
#include "localization/word_command.h"
#include "net/server_urls.h"
#include "program/addresses.h"
#include "program/driven_play.h"
#include "program/game_files.h"
#include "server/bundle.h"
#include "server/practice_server.h"
#include "sounds/recordings.h"
#include "sounds/sound_library.h"
#include "start/bundle_holder.h"

namespace {

constexpr auto usage = "The game doesn't take these options. ./play --help tells those that it takes.";

constexpr auto word_table = "Word_Table";

struct Options {
    bool headless = false;
    std::string script, data, scene = "Login";
};

// Options that choose a scene overwrite each other, so the last one counts.
Options read_options(std::span<char*> words) {
    Options options;
    for (std::size_t i = 0; i < words.size(); ++i) {
        std::string word = words[i];
        if (word == "--headless") {
            options.headless = true;
        } else if (word == "--generator") {
            options.scene = "Battle_Generator";
        } else if (word == "--words") {
            options.scene = word_table;
        } else if ((word == "--script" || word == "--data") && i + 1 < words.size()) {
            (word == "--script" ? options.script : options.data) = words[++i];
        } else {
            // Also reached when --script or --data is the last word and its value is missing.
            throw std::runtime_error(usage);
        }
    }
    // Without a window there is no player to act, so a script has to.
    if (options.headless && options.script.empty()) throw std::runtime_error(usage);
    return options;
}

void open_data(const std::filesystem::path& folder, Settings settings) {
    platform.data = folder;
    platform.settings = std::move(settings);
    // The language is itself a setting, so the settings must be in place by now.
    set_language(platform.settings.get("Language", "English"));
    BundleHolder::connect();
}

// Stands in for a game server where no address is set.
std::unique_ptr<PracticeServer> find_server(const PracticeOptions& options) {
    addresses = read_addresses();
    std::unique_ptr<PracticeServer> practice;
    if (addresses.game_server.empty()) {
        practice = std::make_unique<PracticeServer>(platform.data / "practice_server.json", options);
        // The port is known only once the practice server has started.
        addresses.game_server = "http://127.0.0.1:" + std::to_string(practice->start());
        // Only practice fills in the translator. With a real game server an empty address stays
        // empty.
        if (addresses.translator.empty()) addresses.translator = addresses.game_server;
    }
    // Comes after the practice server's address is set, so that it can be taken over here.
    if (addresses.content_host.empty()) addresses.content_host = addresses.game_server;
    ServerUrls::set_host(addresses.game_server);
    return practice;
}

// What a script stores there leaves the project as it is.
void copy_word_table(const std::filesystem::path& folder) {
    using enum std::filesystem::copy_options;
    // Files already in the folder are kept, so a script given the same --data again finds what it
    // stored before.
    std::filesystem::copy(Fenwarp::LocalizePaths::data / "Fenwarp", folder / "Fenwarp", recursive | skip_existing);
    // Changed only after the copy, which still needs the old path as its source.
    Fenwarp::LocalizePaths::data = folder;
}

void open_scene(const std::string& name) {
    load_scene(name);
    advance(0);
    Scene* scene = find_scene(name);
    if (!scene || !scene->first_root()) throw std::runtime_error("the game can't start without its scene " + name);
}

// What ends with the scenes may still reach for the player's data and the server.
struct ScenesClose {
    ~ScenesClose() {
        for (auto& scene : scenes()) unload_scene(scene.get());
        advance(0);
    }
};

// A steady_clock stands still while the computer sleeps.
double seconds_since_boot() {
    timespec time;
    clock_gettime(CLOCK_BOOTTIME, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

void run_by_the_clock(Screen& screen) {
    using namespace std::chrono;
    auto due = steady_clock::now();
    for (double before = seconds_since_boot(); screen.read_events();) {
        const double now = seconds_since_boot();
        // The exchange hands over the old time and keeps the new one, so no time is lost between
        // two frames, sleep included.
        advance_after(now - std::exchange(before, now));
        // Counted from when this frame was due: each waking is a little late, and that would add up.
        due = std::max(due + nanoseconds(1s) / std::max(game_clock.target_rate, 1), steady_clock::now());
        // Rounded down to whole milliseconds so as not to wait past the due time: of 16.6 ms the
        // network gets 16, and sleep_until takes the rest.
        platform.network->wait(floor<milliseconds>(due - steady_clock::now()));
        std::this_thread::sleep_until(due);
    }
}

// It would undo what the first one does: each keeps its world in memory and writes it whole.
void refuse_second_start(const std::filesystem::path& folder, bool by_script) {
    // A script has no one to read a window, so it ends with an error instead.
    if (by_script) throw std::runtime_error(folder.string() + ": the game is running with this folder already");
    platform.settings = Settings::copy_of(folder / "settings.json");  // it speaks the same language
    Screen screen(true);
    draw_frame = [&] { screen.draw(); };
    const ScenesClose at_the_end;
    open_scene("Second_start");
    run_by_the_clock(screen);
}

// A script meets the same wherever it plays, unless it is told of a folder.
std::filesystem::path find_paintings(bool by_script) {
    // The variable outweighs both defaults, for a script as well.
    if (const char* folder = std::getenv("BRIMVAULTER_PAINTINGS")) return folder;
    return by_script ? std::filesystem::path() : practice::installed_paintings();
}

void run(const Options& options) {
    Script script;
    // Holds only without a script: read_script's result replaces the whole object.
    script.server.beginning.account = "new";
    if (!options.script.empty()) script = read_script(options.script);
    // Set after the script is read, or the assignment above would discard it.
    script.server.paintings = find_paintings(!options.script.empty());
    read_game_files();
    check_scene_files();
    std::filesystem::path folder = options.data;
    // Declared out here so that a script's temporary folder lasts until run ends. It is made only
    // when a script plays and --data names no folder.
    std::optional<TemporaryFolder> own_folder;
    if (folder.empty()) folder = options.script.empty() ? data_folder() : own_folder.emplace().path;
    // Must come before the comparison, because equivalent fails on a path that doesn't exist.
    std::filesystem::create_directories(folder);
    if (std::filesystem::equivalent(folder, game_folder() / "data"))
        throw std::runtime_error(folder.string() + ": the game's own files lie there");
    // A scene named by the script outweighs the one from the options.
    const std::string scene = script.scene.empty() ? options.scene : script.scene;
    std::unique_ptr<PracticeServer> practice_server;
    // This branch takes no lock and works on a copy of the settings, so a running game doesn't
    // stand in its way.
    if (scene == word_table) {  // beside the game, too
        open_data(folder, Settings::copy_of(folder / "settings.json"));
        addresses = read_addresses();  // only a translator's is needed
        if (!options.script.empty()) copy_word_table(folder);
    } else {
        // Neither settings nor practice server are opened before the lock is held, since the first
        // game is using the same files.
        if (!lock_folder(folder)) return refuse_second_start(folder, !options.script.empty());
        open_data(folder, Settings(folder / "settings.json"));
        practice_server = find_server(script.server);
    }

    Screen screen(!options.headless);
    if (!options.headless) {
        draw_frame = [&] { screen.draw(); };
        speaker.open();
        microphone = open_microphone();
        if (options.script.empty()) recordings = find_recordings();
        // The function shares ownership of the library, which therefore lives as long as
        // make_sound holds it.
        make_sound = [sounds = std::make_shared<SoundLibrary>(platform.data / "sounds")](const std::string& name) {
            return sounds->bytes(name);
        };
    }
    // Locals are destroyed in reverse order. Declared after the practice server and the screen,
    // this closes the scenes while both still exist.
    ScenesClose at_the_end;
    open_scene(scene);
    if (options.script.empty()) {
        run_by_the_clock(screen);
    } else {
        play(script, screen);
    }
}

}  // namespace

int main(int count, char** words) {
    try {
        const std::span options(words + 1, words + count);
        // "--words" alone, or followed by another option, opens the table's scene through run.
        // With a plain word after it, it is a command. The size is tested first, so options[1]
        // exists when it is looked at.
        if (options.size() < 2 || options[0] != std::string("--words") || options[1][0] == '-') {
            run(read_options(options));
        } else if (!Fenwarp::run_word_command(options.subspan(1))) {
            throw std::runtime_error(usage);
        }
    } catch (const std::exception& mistake) {
        std::cerr << mistake.what() << "\n";
        return 1;
    }
}
