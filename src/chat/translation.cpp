// A translator in the web brings a message into the player's language, one at a time.
#include "chat/chat.h"
#include "chat/chat_text_info.h"
#include "engine/json.h"
#include "engine/platform.h"
#include "engine/replace_all.h"
#include "engine/text.h"
#include "net/error_list.h"
#include "program/addresses.h"
#include "settings/language.h"

// The translator answers in pieces, of which the first is read: without these blanks it holds all sentences.
static std::string address_for(std::string sentence) {
    for (const char* end : {". ", "? ", "! "}) replace_all(sentence, end, std::string(1, *end));
    std::string query = Form()
                            .add("client", "gtx")
                            .add("sl", "auto")
                            .add("tl", Language::TargetLangTranslate)
                            .add("dt", "t")
                            .add("q", sentence)
                            .url_encoded();
    replace_all(query, "%20", "+");
    return addresses.translator + "/translate_a/single?" + query;
}

static RunningTask translation;

static Task<> translate(std::string sentence) {
    constexpr double patience = 15;  // seconds
    const auto answer = co_await called_back<std::optional<std::string>>(
        [&](auto done) { return platform.network->get(address_for(sentence), patience, done); });
    const Ref<Chat_text_info> row = Chat_text_info::SelectedTranslate;
    if (row->original_text.empty()) co_return;  // another message stands there by now
    if (const auto translated = json_text(answer.value_or(""), "/0/0/0")) {
        Chat_text_info::SelectedText_writer_message->text = row->answerPlayer + " " + *translated;
    } else {
        row->original_text.clear();
        ErrorList::CheckError("Error: translation_fail");
    }
}

bool Chat_text_info::can_translate() { return !addresses.translator.empty(); }

void Chat_text_info::Translate() {
    std::string& shown = Text_writer_message->text;
    if (translation.running()) return;
    if (!original_text.empty()) return void(shown = std::exchange(original_text, ""));
    SelectedTranslate = this;
    SelectedText_writer_message = Text_writer_message;
    original_text = shown;
    const std::size_t answered = shown.starts_with(answerPlayer) ? answerPlayer.size() : 0;
    translation = Chat::CH->start(translate(std::string(trim(std::string_view(shown).substr(answered)))));
}
