/*
 * Turns the JSON table of instruments into tones and works out gliding values. read_instruments
 * goes through each instrument, tone and word; read looks the word up in two tables of member
 * pointers, or takes it as the wave, and throws on others. Words left out keep the defaults of
 * Tone.
 */
#include "sounds/instrument.h"

#include <nlohmann/json.hpp>

using nlohmann::json;

// These stand in the order of Tone::Wave, because the place of a name is cast to the enum.
static const std::string waves[] = {"sine", "saw", "square", "noise", "string"};

static const std::map<std::string, float Tone::*> numbers = {
    {"volume", &Tone::volume}, {"times", &Tone::times}, {"hertz", &Tone::hertz}, {"cents", &Tone::cents},
    {"attack", &Tone::attack}, {"decay", &Tone::decay}, {"level", &Tone::level}, {"end", &Tone::end},
    {"bright", &Tone::bright}, {"sharp", &Tone::sharp}, {"side", &Tone::side},   {"late", &Tone::late},
};

static const std::map<std::string, Glide Tone::*> glides = {
    {"bend", &Tone::bend}, {"vibrato", &Tone::vibrato}, {"low", &Tone::low},
    {"band", &Tone::band}, {"high", &Tone::high},
};

// A number, or [from, to, seconds].
static Glide read_glide(const json& value) {
    if (value.is_number()) return {value, value, 0};
    return {value.at(0), value.at(1), value.at(2)};
}

static void read(Tone& tone, const std::string& word, const json& value) {
    if (const auto number = numbers.find(word); number != numbers.end()) {
        value.get_to(tone.*number->second);
    } else if (const auto glide = glides.find(word); glide != glides.end()) {
        tone.*glide->second = read_glide(value);
    } else if (word == "wave") {
        const auto wave = std::ranges::find(waves, value.get<std::string>());
        if (wave == std::end(waves)) throw std::runtime_error("there is no such wave");
        tone.wave = Tone::Wave(wave - waves);
    } else {
        throw std::runtime_error("no tone has this");
    }
}

Instruments read_instruments(const json& file) {
    Instruments all;
    for (auto& [name, tones] : file.items())
        for (std::size_t i = 0; i < tones.size(); ++i) {
            Tone& tone = all[name].emplace_back();
            for (auto& [word, value] : tones[i].items()) try {
                    read(tone, word, value);
                } catch (const std::exception& mistake) {
                    // Puts the place before the mistake: "(/harp/1/volume)" is the volume of the
                    // harp's second tone.
                    throw std::runtime_error("(/" + name + "/" + std::to_string(i) + "/" + word + ") " +
                                             mistake.what());
                }
        }
    return all;
}

float Glide::at(float time) const {
    constexpr float haste = 4;  // by the end 98 % of the way are done
    // From 0 to 100 in 2 seconds, this gives about 86 after one second and 98 after two. With 0
    // seconds it is `to` at once, which also avoids dividing by zero.
    return seconds > 0 ? to + (from - to) * std::exp(-haste * time / seconds) : to;
}
