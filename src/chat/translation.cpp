// A translator in the web brings a message into the player's language, one at a time.
#include "chat/chat.h"
#include "chat/chat_text_info.h"
#include "engine/replace_all.h"
#include "engine/text.h"
#include "net/error_list.h"
#include "net/translator.h"
#include "settings/language.h"

// Translators are asked without the blanks between sentences.
static std::string sent(std::string sentences) {
    for (const char* end : {". ", "? ", "! "}) replace_all(sentences, end, std::string(1, *end));
    return sentences;
}

static RunningTask translation;

static Task<> translate_message(std::string text) {
    const auto translated = co_await translate(sent(text), Language::TargetLangTranslate);
    const Ref<Chat_text_info> row = Chat_text_info::SelectedTranslate;
    if (row->original_text.empty()) co_return;  // another message stands there by now
    if (translated) {
        Chat_text_info::SelectedText_writer_message->text = row->answerPlayer + " " + *translated;
    } else {
        row->original_text.clear();
        ErrorList::CheckError("Error: translation_fail");
    }
}

bool Chat_text_info::can_translate() { return has_translator(); }

void Chat_text_info::Translate() {
    std::string& shown = Text_writer_message->text;
    if (translation.running()) return;
    if (!original_text.empty()) return void(shown = std::exchange(original_text, ""));
    SelectedTranslate = this;
    SelectedText_writer_message = Text_writer_message;
    original_text = shown;
    const std::size_t answered = shown.starts_with(answerPlayer) ? answerPlayer.size() : 0;
    translation = Chat::CH->start(translate_message(std::string(trim(std::string_view(shown).substr(answered)))));
}
