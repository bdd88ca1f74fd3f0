// What made-up people say in the chat. data/server/chat.json has their lines.
#pragma once

#include <map>

#include "server/operations.h"

namespace practice {

struct ChatDesign {
    using Lines = std::vector<std::map<std::string, std::string>>;  // by language: "en", "de"
    Lines greetings, remarks, replies, replies_to_questions;
    int seconds_between = 0, seconds_to_reply = 0;
    std::vector<std::string> languages;
    std::vector<int> bubbles;
    std::vector<std::string> voices;
    int spoken = 1;  // every so many messages
};
const ChatDesign& chat_design();  // a mistake in the file throws with its place

// In his own language, or in that of the guild in which he talks.
Message line_of(const Person& writer, const ChatDesign::Lines& lines, int turn, const Guild* guild = nullptr);
Message voice_of(const Person& writer, int turn);
// What somebody has achieved: the kind of news, and what belongs to it.
Message news_of(const Person& player, const std::vector<std::string>& about);
Message made_up_news(const Person& player);  // of somebody made up, who has such heroes

// A WAV file; empty if nobody speaks so.
std::string made_up_voice(const std::string& phrase, int writer);
// Answers as translators in the web do, piece by piece; only those lines are known. Empty for all else.
std::string translate_line(const std::string& text, const std::string& language);

}  // namespace practice
