#include "sounds/sound_library.h"

#include <sys/resource.h>

#include <cstring>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/speaker.h"
#include "engine/type.h"
#include "sounds/synthesizer.h"

namespace {

using std::filesystem::path;

path scores_folder() { return game_folder() / "data/sounds"; }

// A number: another one for every change of a score or of the way in which it is played.
std::string edition() {
    constexpr int way_of_playing = 1;  // to count up when the same scores sound different
    std::string all = std::to_string(way_of_playing);
    for (auto& [name, file] : files_by_name(scores_folder(), ".json")) all += name + read_file(file).value_or("");
    return std::to_string(std::hash<std::string>()(all));
}

// The player's folder may hold files of his own.
bool is_edition(const std::filesystem::directory_entry& found) {
    const auto is_digit = [](char c) { return c >= '0' && c <= '9'; };
    return found.is_directory() && std::ranges::all_of(found.path().filename().string(), is_digit);
}

// Sounds can be made again: they leave the disk to the resource bundle, and to what players have achieved.
bool has_room(const path& folder) {
    constexpr std::uintmax_t for_others = 100 << 20;
    std::error_code unknown;  // then there is room without end
    return std::filesystem::space(folder, unknown).available > for_others;
}

}  // namespace

std::string wav_file(const Score& score) {
    const std::vector<std::int16_t> samples = synthesize(score);
    const struct {
        char riff[4] = {'R', 'I', 'F', 'F'};
        std::uint32_t rest;
        char format[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
        std::uint32_t format_size = 16;
        std::uint16_t plain = 1, channels = 2;
        std::uint32_t rate = sound_rate, bytes_a_second = sound_rate * 4;
        std::uint16_t bytes_a_frame = 4, bits = 16;
        char data[4] = {'d', 'a', 't', 'a'};
        std::uint32_t size;
    } header{.rest = std::uint32_t(36 + samples.size() * 2), .size = std::uint32_t(samples.size() * 2)};
    std::string file(sizeof header + header.size, '\0');
    std::memcpy(file.data(), &header, sizeof header);
    std::memcpy(file.data() + sizeof header, samples.data(), header.size);
    return file;
}

std::map<std::string, Score> read_scores() {
    Instruments instruments;
    read_json(scores_folder() / "instruments.json", [&](auto& file) { instruments = read_instruments(file); });
    std::map<std::string, Score> scores;
    for (auto& [name, file] : files_by_name(scores_folder() / "music", ".json"))
        read_json(file, [&](auto& score) { scores[name] = read_score(score, instruments, name); });
    for (auto& [_, file] : files_by_name(scores_folder() / "effects", ".json"))
        read_json(file, [&](auto& table) {
            for (auto& [names, score] : table.items())
                for (const std::string& name : types::words(names)) scores[name] = read_score(score, instruments, name);
        });
    return scores;
}

SoundLibrary::SoundLibrary(const path& folder) : scores_(read_scores()), folder_(folder / edition()) {
    for (auto& [name, _] : scores_)
        if (!recordings.contains(name)) unrecorded_.push_back(name);
    std::ranges::sort(unrecorded_, {}, [this](auto& name) { return scores_.at(name).length; });
}

std::string SoundLibrary::bytes(const std::string& name) {
    std::call_once(begun_, [this] {
        std::error_code ignored;  // then each is made when it is wanted
        std::filesystem::create_directories(folder_, ignored);
        for (auto& entry : std::filesystem::directory_iterator(folder_, ignored))
            if (entry.path().extension() != ".wav")
                std::filesystem::remove(entry, ignored);  // only begun to be written
        maker_ = std::jthread([this](const std::stop_token& stop) { make_all(stop); });
    });
    const auto score = scores_.find(name);
    return score == scores_.end() ? "" : kept_or_made(name, score->second);
}

std::string SoundLibrary::kept_or_made(const std::string& name, const Score& score) const {
    const path file = folder_ / (name + ".wav");
    if (auto kept = read_file(file)) return *kept;
    const std::string made = wav_file(score);
    if (has_room(folder_)) static_cast<void>(replace_file(file, made));  // otherwise it is made again next time
    return made;
}

void SoundLibrary::make_all(const std::stop_token& stop) const {
    setpriority(PRIO_PROCESS, 0, 10);  // of this thread alone: frames go first
    std::error_code ignored;
    for (auto& other : std::filesystem::directory_iterator(folder_.parent_path(), ignored))
        if (is_edition(other) && other.path() != folder_) std::filesystem::remove_all(other, ignored);
    for (auto& name : unrecorded_) {
        if (stop.stop_requested() || !has_room(folder_)) return;
        if (!std::filesystem::exists(folder_ / (name + ".wav"), ignored)) kept_or_made(name, scores_.at(name));
    }
}
