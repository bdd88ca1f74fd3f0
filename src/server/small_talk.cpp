/*
 * Chooses what made-up people say in the chat and builds the messages, with lines and settings
 * from a design file that is read once. Lines, voices and bubbles follow from a turn or the
 * writer's id, so the same numbers give the same choice, while made-up news is left to the dice. A
 * voice message carries only a path and a length; made_up_voice renders the sound itself from the
 * phrase and the writer's id, the two things the path names. Translation is a search through the
 * same design lines, by text, for their wording in another language.
 */
#include "server/small_talk.h"

#include <nlohmann/json.hpp>

#include "campaign/campaign_map.h"
#include "engine/data_file.h"
#include "engine/replace_all.h"
#include "engine/text.h"
#include "sounds/sound_library.h"

namespace practice {

// This macro asks for each name listed: one that the file lacks throws, so the defaults in the
// struct don't fill gaps.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(ChatDesign, greetings, remarks, replies, replies_to_questions, seconds_between,
                                   seconds_to_reply, languages, bubbles, voices, spoken)

const ChatDesign& chat_design() {
    static const auto read = read_data<ChatDesign>("server/chat.json");
    return read;
}

namespace {

// Goes round the list: turn 7 of 3 entries takes index 1. abs comes first because a negative
// remainder would turn into a huge unsigned index. The list must have an entry, as there is no
// remainder by zero.
template <class T>
const T& by_turn(const std::vector<T>& all, int turn) {
    return all.at(std::abs(turn) % all.size());
}

// The bubble follows from the id, so a writer keeps the same one in all his messages.
Message message_of(const Person& writer) {
    return {.writer = writer, .frame = by_turn(chat_design().bubbles, writer.id)};
}

std::string language_of(const Person& person, const Guild* guild) {
    // Indexed by guild->language, which must be 0 to 4; 0 falls through to the person's own
    // language.
    static constexpr const char* of_guilds[] = {"", "en", "ru", "de", "fr"};  // the first takes everybody
    return guild && guild->language ? of_guilds[guild->language] : by_turn(chat_design().languages, person.id);
}

}  // namespace

Message line_of(const Person& writer, const ChatDesign::Lines& lines, int turn, const Guild* guild) {
    Message message = message_of(writer);
    // Throws if the chosen line has no wording in that language.
    message.text = by_turn(lines, turn).at(language_of(writer, guild));
    return message;
}

// --- News ---

// A "_" in his name would part the fields.
Message news_of(const Person& player, const std::vector<std::string>& about) {
    std::string name = player.name;
    std::ranges::replace(name, '_', ' ');
    // The kind comes first, then the name, the rest and the server: "4", "20", "e" about Bo on
    // server 1 gives 4_Bo_20_e_1. The list must have at least its kind.
    std::string text = about[0] + "_" + name;
    for (std::size_t i = 1; i < about.size(); ++i) text += "_" + about[i];
    return {.text = text + "_" + join(player.server)};
}

Message made_up_news(const Person& player) {
    constexpr int difficulties = 5, artefact_types = 6, artefact_sets = 25;
    const Account game = game_of(player);
    const Hero& hero = any_of(game.heroes);
    const Leader& leader = game.formations.at("arena_defense").leaders[0];
    // All four kinds are built before one is picked, so the game needs a hero and a leader in
    // arena_defense whichever it turns out to be.
    const std::vector<std::vector<std::string>> about = {
        {join(dice(1, 2)), join(leader.type), join(leader.grade), join(leader.gold)},
        {"3", join(hero.type), join(hero.grade), join(hero.gold)},
        {"4", join(levels_of_a_map * dice(1, difficulties)), dice(0, 1) ? "e" : "n"},
        {"5", join(dice(1, artefact_types)), join(dice(1, artefact_sets))}};
    return news_of(player, any_of(about));
}

// --- Voices ---

static const std::map<std::string, Score>& scores() {
    static const auto read = read_scores();
    return read;
}

Message voice_of(const Person& writer, int turn) {
    const std::string& phrase = by_turn(chat_design().voices, turn);
    Message message = message_of(writer);
    message.voice_path = "/voices/" + phrase + "/" + std::to_string(writer.id) + ".wav";
    // Rounded up, so that the stated time covers the whole sound: 2.1 seconds become 3.
    message.voice_seconds = int(std::ceil(scores().at(phrase).length));
    return message;
}

std::string made_up_voice(const std::string& phrase, int writer) {
    constexpr int pitches = 12, lowest = -8;  // semitones
    // Phrases outside the design end here, before the lookup below could throw.
    if (!std::ranges::count(chat_design().voices, phrase)) return "";
    // A copy, since the notes are about to be shifted and the shared scores must stay as they are.
    Score score = scores().at(phrase);
    // Each writer gets a pitch of his own: for id 7, 35 % 12 is 11, which gives a shift of 3. As 5
    // and 12 have no common factor, twelve ids in a row from 0 on get twelve different shifts,
    // from -8 to 3.
    for (auto& part : score.players)
        for (auto& note : part.notes) note.pitch += float(lowest + writer * 5 % pitches);
    return wav_file(score);
}

// --- Translation ---

// Blanks don't count: the game leaves some out.
static std::string without_blanks(std::string text) {
    std::erase(text, ' ');
    return text;
}

// Cuts after the blank that follows a sentence's end, so the blank stays with its sentence: "Hi!
// Come in." becomes [["Hi! "],["Come in."]].
static nlohmann::json pieces_of(std::string text) {
    for (const std::string end : {". ", "? ", "! "}) replace_all(text, end, end + "\n");
    nlohmann::json pieces;
    for (std::string_view sentence : split(text, "\n")) pieces.push_back(nlohmann::json::array({sentence}));
    return pieces;
}

// Takes the first line that matches in whichever language and also has the wanted one. The answer
// is an array of the pieces, null, and the language in which the text was found.
std::string translate_line(const std::string& text, const std::string& language) {
    const std::string wanted = without_blanks(text);
    const ChatDesign& design = chat_design();
    for (const auto* lines : {&design.greetings, &design.remarks, &design.replies, &design.replies_to_questions})
        for (const auto& line : *lines)
            for (const auto& [written_in, words] : line)
                if (without_blanks(words) == wanted && line.contains(language))
                    return nlohmann::json::array({pieces_of(line.at(language)), nullptr, written_in}).dump();
    return "";
}

}  // namespace practice
