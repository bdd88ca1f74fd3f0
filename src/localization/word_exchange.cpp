// How the word table leaves its window and comes in: stored, or as a translator's file.
#include "engine/log.h"
#include "engine/screen.h"
#include "engine/text.h"
#include "engine/words.h"
#include "localization/localize_resources.h"
#include "localization/word_window.h"

namespace Fenwarp {

OPERATIONS(WordWindow, Store, Import, Export, Leave)

Task<> WordWindow::Store() { co_await store(); }

Task<bool> WordWindow::store() {
    if (table.files_changed()) {
        const int reply = co_await ask(localized("words_changed_question"), "words_overwrite", "words_load");
        // 2 gives up the window's changes for what the files hold, and 0 leaves both as they are.
        // Both return false, so that Leave keeps the window open.
        if (reply == 2) load();
        if (reply != 1) co_return false;
    }
    try {
        table.store();
    } catch (const std::exception& why) {
        tell_failure(why.what());
        co_return false;
    }
    tell(localized("words_stored"));
    co_return true;
}

Task<> WordWindow::Import() {
    // Read apart from the table, so a file that can't be used changes nothing in the window.
    std::vector<LocalizeData> read;
    // A copy from before the reading; if the reports differ from it at the end, something was
    // reported in between.
    const auto reports = latest_reports();
    try {
        read = LocalizeResources::LoadCsv(std::string(trim(Input_file->text)));
    } catch (const std::exception& mistake) {
        tell_failure(mistake.what());
        co_return;
    }
    const int lost = count_lost_texts(table.words, read);
    // Unstored changes need the question even when lost is 0, because a text that is replaced by a
    // different one doesn't count as lost.
    if (lost || table.unstored) {
        const int reply = co_await ask(localized("words_import_question", lost), "words_import");
        if (!reply) co_return;
    }
    table.replace_words(std::move(read));
    show_all();
    Control_Panel::close_around(Input_file);
    if (latest_reports() == reports) {
        tell(localized("words_imported", table.words.size()));
    } else {
        tell_failure(latest_reports().back());  // such as a column that was left out
    }
}

Task<> WordWindow::Export() {
    const std::filesystem::path file = std::string(trim(Input_file->text));
    std::error_code unreachable;  // is told when it is written
    if (std::filesystem::exists(file, unreachable)) {
        const int reply = co_await ask(localized("words_export_question", file.string()), "words_overwrite");
        if (!reply) co_return;
    }
    try {
        // Writes the words as the window has them, including changes not stored yet. These still
        // count as unstored afterwards.
        LocalizeResources::SaveCsv(table.words, file);
    } catch (const std::exception& why) {
        tell_failure(why.what());
        co_return;
    }
    Control_Panel::close_around(Input_file);
    tell(localized("words_exported", file.string()));
}

Task<> WordWindow::Leave() {
    if (table.unstored) {
        const int reply = co_await ask(localized("words_leave_question"), "words_store", "words_discard");
        if (!reply) co_return;
        // 1 stores and 2 goes on without storing, while 0 has returned above. If storing fails or
        // is called off, the window stays open and keeps the changes.
        if (reply == 1) {
            const bool stored = co_await store();
            if (!stored) co_return;
        }
    }
    close_window();
}

}  // namespace Fenwarp
