/*
 * Turns the JSON text of a score into players with timed notes. ScoreReader goes through the form,
 * or the single part under "play", and lays each section after the one before: first its chords,
 * then each player's line, which share_bar cuts into signs for a Writer to make notes of. Each
 * section has new Writers, but the Musician behind them stays, so that his notes gather in one
 * list.
 */
#include "sounds/score.h"

#include <nlohmann/json.hpp>
#include <random>

#include "engine/numbers.h"
#include "engine/text.h"
#include "engine/type.h"
#include "sounds/notation.h"

namespace {

using nlohmann::json;
using std::runtime_error;

// What a file tells of a player besides his instrument.
struct Musician {
    Player player;
    int from = 60, higher = 0;
    float loose = 0.006f;  // seconds that he may be early or late
    bool ties = false;     // what the next chord keeps goes on
};

// Writes what one player plays in one section.
class Writer {
public:
    // first_ remembers how many notes the player already has, so that finish changes only those of
    // this section.
    Writer(Musician& musician, const std::vector<Chord>& chords, std::mt19937& random)
        : musician_(musician), chords_(chords), random_(random), first_(musician.player.notes.size()) {}

    void take(std::string_view sign, double at, double length) {
        if (length == 0) return mark(sign, at);
        if (sign == "-") {
            for (std::size_t i : sounding_) notes()[i].length += length;
            return;
        }
        // From here the notes before have ended, unless a tie takes them up again; after a rest or
        // a note left out by chance, a - has nothing to make longer.
        const std::vector<std::size_t> before = std::exchange(sounding_, {});
        if (sign == ".") return;
        // The ? has to stand last, as in a4!?, because the suffixes are taken off in this order.
        const bool perhaps = sign.ends_with('?');
        if (perhaps) sign.remove_suffix(1);
        const bool accent = sign.ends_with('!');
        if (accent) sign.remove_suffix(1);
        if (perhaps && chance() < 0.5f) return;
        // A note gets only one loudness, so while the loudness changes gradually each chord is
        // struck anew instead of being tied.
        const bool ties = musician_.ties && !marks_.back().leads_on;
        for (std::string_view one : split(sign, ",")) {
            const float pitch = float(pitch_of(one, at) + musician_.higher);
            // From 60 upwards, C gives 60, 64, 67 and Am 60, 64, 69: with ties, 1,2,3 lets 60 and
            // 64 go on and strikes only 69.
            const auto same = std::ranges::find_if(before, [&](std::size_t i) { return notes()[i].pitch == pitch; });
            if (ties && same != before.end()) {
                notes()[*same].length += length;
                sounding_.push_back(*same);
            } else {
                sounding_.push_back(notes().size());
                notes().push_back({at, length, pitch, accent ? 1.35f : 1.f, std::uint32_t(random_())});
            }
        }
    }

    // No player is a clock.
    void finish() {
        // Done after the last sign, because a gradual change needs the mark that ends it. The
        // loudness has to be looked up before the note is moved, and it varies by 8 % at most.
        for (std::size_t i = first_; i < notes().size(); ++i) {
            Note& note = notes()[i];
            note.loudness *= loudness_at(note.at) * (0.92f + 0.16f * chance());
            note.at = std::max(0., note.at + musician_.loose * (2 * chance() - 1));
        }
    }

private:
    struct Mark {
        double at;
        float loudness;
        bool leads_on;  // gradually to the next one
    };

    std::vector<Note>& notes() { return musician_.player.notes; }
    float chance() { return float(random_() & 0xFFFF) / 0x10000; }

    void mark(std::string_view sign, double at) {
        if (sign == gradually) {
            marks_.back().leads_on = true;
        } else {
            marks_.push_back({at, read_loudness(sign), false});
        }
    }

    float loudness_at(double at) const {
        // The marks stand in order of time. The small addition lets a mark at the very time of the
        // note count in spite of rounding.
        const auto next = std::ranges::upper_bound(marks_, at + 1e-6, {}, &Mark::at);
        const Mark& last = next[-1];
        if (!last.leads_on || next == marks_.end()) return last.loudness;
        // The change runs from the last mark itself, not from the place of the >: from p at 0 s to
        // f at 4 s, this gives 0.685 at 2 s.
        return last.loudness + (next->loudness - last.loudness) * float((at - last.at) / (next->at - last.at));
    }

    int pitch_of(std::string_view sign, double at) const {
        if (sign == "x") return middle_c;
        const auto number = read_int(sign);
        // A number picks a tone of the chord that holds at this time; a negative one goes on to
        // read_note, which refuses it.
        if (!number || *number < 0) return read_note(sign);
        const auto next = std::ranges::upper_bound(chords_, at + 1e-6, {}, &Chord::at);
        if (next == chords_.begin()) throw runtime_error("has no chord to be taken from");
        return next[-1].tone(*number, musician_.from);
    }

    Musician& musician_;
    const std::vector<Chord>& chords_;
    std::mt19937& random_;
    const std::size_t first_;
    // The first mark lies before any note, so that there is always one to look back to; each
    // section begins at this loudness again.
    std::vector<Mark> marks_{{-1, 0.75f, false}};
    std::vector<std::size_t> sounding_;  // the notes that a - makes longer
};

// A long line may stand in pieces.
std::string read_line(const json& line) {
    if (line.is_string()) return line;
    std::string all;
    // Each piece begins a new bar: "a4 | b4" and "c5" make three bars.
    for (const std::string piece : line) all += (all.empty() ? "" : " | ") + piece;
    return all;
}

class ScoreReader {
public:
    // Seeded by the name, so that a score read twice in one run gets the same small deviations.
    ScoreReader(const json& text, const Instruments& instruments, const std::string& name)
        : text_(text), instruments_(instruments), random_(std::uint32_t(std::hash<std::string>()(name))) {
        bar_ = text.contains("bar") ? text["bar"].get<double>()
                                    : text.at("beats").get<double>() * 60 / text.at("tempo").get<double>();
        constexpr double longest_bar = 60;
        // Asked this way round, the test also refuses a bar that is not a number, as 0 beats at
        // tempo 0 would give.
        if (!(bar_ > 0 && bar_ <= longest_bar))
            throw runtime_error("no bar takes " + std::to_string(bar_) + " seconds");
    }

    Score read() {
        score_.round = text_.value("round", false);
        score_.room = text_.value("room", 0.f);
        score_.echo = text_.value("echo", 1.f);
        score_.louder = text_.value("louder", 0.f);
        if (text_.contains("play")) {
            play_section("(/play/", text_["play"], {});
        } else {
            for (const std::string entry : text_.at("form")) play_entry(entry);
        }
        for (auto& [_, musician] : musicians_)
            if (!musician.player.notes.empty()) score_.players.push_back(std::move(musician.player));
        return std::move(score_);
    }

private:
    // "theme: harp flute" is the theme with these players alone.
    void play_entry(const std::string& entry) {
        const std::string name(before_first(entry, ":").value_or(entry));
        const auto players = types::words(std::string(after_first(entry, ":").value_or("")));
        if (!text_.at("sections").contains(name)) throw runtime_error("(/form) there is no section " + name);
        play_section("(/sections/" + name + "/", text_["sections"][name], players);
    }

    void play_section(const std::string& place, const json& section, const std::vector<std::string>& players) {
        // The longest line sets the length of the section, and shorter ones start over: two bars
        // in a section of four are played twice.
        std::size_t bars = 1;
        for (auto& [_, line] : section.items())
            bars = std::max(bars, split(std::string_view(read_line(line)), "|").size());
        std::vector<Chord> chords;
        const auto lay = [&](const std::string& name, const TakeSign& take) {
            const std::string line = read_line(section[name]);
            const auto written = split(line, "|");
            for (std::size_t i = 0; i < bars; ++i)
                share_bar(written[i % written.size()], score_.length + double(i) * bar_, bar_,
                          [&](auto sign, double at, double length) {
                              // Adds the place to a mistake, with the bar as written and not as
                              // repeated: "(/sections/theme/harp) bar 2: h4 is no note".
                              try {
                                  take(sign, at, length);
                              } catch (const runtime_error& mistake) {
                                  throw runtime_error(place + name + ") bar " + std::to_string(1 + i % written.size()) +
                                                      ": " + std::string(sign) + " " + mistake.what());
                              }
                          });
        };
        // The chords are laid before the players' lines, since numbers in those are looked up in
        // them. A - only lets the last chord go on.
        if (section.contains("chords"))
            lay("chords", [&](std::string_view sign, double at, double) {
                if (sign != "-") chords.push_back(read_chord(sign, at));
            });
        std::map<std::string, std::string> lines;  // by who plays them
        for (auto& [names, _] : section.items())
            for (const std::string& name : types::words(names)) lines[name] = names;
        lines.erase("chords");
        for (const std::string& name : players)
            if (!lines.contains(name)) throw runtime_error("(/form) " + name + " has nothing to play there");
        for (auto& [name, line] : lines) {
            if (!players.empty() && std::ranges::find(players, name) == players.end()) continue;
            Writer writer(musician(name), chords, random_);
            lay(line, [&](auto... sign) { writer.take(sign...); });
            writer.finish();
        }
        // Added only now, since every line of the section is laid from the old length on.
        score_.length += double(bars) * bar_;
    }

    Musician& musician(const std::string& name) {
        const auto [found, is_new] = musicians_.try_emplace(name);
        Musician& musician = found->second;
        if (!is_new) return musician;
        // The player's own name serves as the instrument unless another is told, so harp needs no
        // entry to play the harp.
        const json told = text_.value("players", json::object()).value(name, json::object());
        const auto instrument = instruments_.find(told.value("instrument", name));
        if (instrument == instruments_.end()) throw runtime_error("(/players) there is no instrument for " + name);
        musician.player = {
            instrument->second, told.value("volume", 1.f), told.value("side", 0.f), told.value("far", 1.f), {}};
        if (told.contains("from")) musician.from = read_note(told["from"].get<std::string>());
        musician.higher = told.value("higher", 0);
        musician.loose = told.value("loose", musician.loose);
        musician.ties = told.value("ties", false);
        return musician;
    }

    const json& text_;
    const Instruments& instruments_;
    std::mt19937 random_;
    double bar_ = 0;
    Score score_;
    std::map<std::string, Musician> musicians_;
};

}  // namespace

Score read_score(const json& text, const Instruments& instruments, const std::string& name) {
    return ScoreReader(text, instruments, name).read();
}
