/*
 * Runs what the window's operations share: loading, questions, outcomes and sound options. wake
 * makes the language buttons and calls load, which reads the files and then shows everything, even
 * after a failure. ask opens the one Question and waits until it is closed, while Answer leaves
 * the number of the pressed button in a field for it. While the window is enabled,
 * may_close_window refuses to close over unstored changes and starts Leave instead.
 */
#include "localization/word_window.h"

#include "engine/scene_files.h"
#include "engine/screen.h"
#include "engine/words.h"
#include "localization/localize_resources.h"
#include "net/translator.h"

namespace Fenwarp {

OPERATIONS(WordWindow, SwitchSound, SetVolume, Answer)

void WordWindow::wake() {
    // Other methods read a language from its button's place, so the order must be that of the
    // enum. The buttons must exist before load marks them.
    for (int i = 0; i < language_count; ++i)
        add_piece("Word_language", List_languages)->find("Text")->text = name_of(SupportedLanguage(i));
    Input_file->text = LocalizePaths::data / "words.csv";
    Button_translate->show(has_translator());
    load();
}

void WordWindow::enabled() {
    may_close_window = [this] {
        // Leave asks through Question, so while one is open a further attempt to close doesn't
        // start Leave again.
        if (table.unstored && !Question->Target->shown()) start(Leave());
        return !table.unstored;
    };
}
void WordWindow::disabled() {
    // The earlier function holds a pointer to this window and mustn't be called once the window is
    // gone.
    may_close_window = [] { return true; };
}

void WordWindow::step() {
    Button_store->interactable = table.unstored;
    Button_store->material = table.unstored ? "" : "Grayscale";
}

void WordWindow::load() {
    try {
        auto& manager = LocalizeManager::Instance();
        table.load();
        options = LocalizeResources::LoadDataEditor<PanelOptions>(LocalizePaths::PanelOptions());
        // Without the check a missing file would give the first language of the enum instead of
        // keeping the current one.
        if (const auto preferred = LocalizePaths::PreferLanguage(); std::filesystem::exists(preferred))
            manager.ChangeLanguage(LocalizeResources::LoadDataEditor<SupportedLanguage>(preferred));
    } catch (const std::exception& mistake) { tell_failure(mistake.what()); }
    show_options();
    show_all();
}

void WordWindow::show_all() {
    show_languages();
    show_words();
    show_texts();
}

Task<int> WordWindow::ask(std::string question, std::string first, std::string second) {
    // Stays 0 if the question is closed without an answer, and clears what the last question left.
    answer = 0;
    Text_outcome->text.clear();
    Text_question->text = question;
    Answer_1->find("Text")->text = localized(first);
    Answer_2->find("Text")->text = localized(second);
    Answer_2->show(!second.empty());
    Question->JustOpen();
    while (Question->Target->shown()) co_await next_frame();
    co_return answer;
}

void WordWindow::Answer(int number) {
    // Set before closing, as the closing is what ask waits for.
    answer = number;
    Question->close_at_once();
}

void WordWindow::tell(const std::string& outcome) { tell(outcome, color_done, "Gained"); }
void WordWindow::tell_failure(const std::string& outcome) { tell(outcome, color_failed, "Upgrade_fails"); }

void WordWindow::tell(const std::string& outcome, Colour colour, const std::string& sound) {
    Text_outcome->text = outcome;
    Text_outcome->colour = colour;
    Text_outcome->sound->clip = sound;
    if (options.soundActive) Text_outcome->sound->play();
}

void WordWindow::SwitchSound() {
    options.soundActive = !options.soundActive;
    keep_options();
}

void WordWindow::SetVolume(float volume) {
    options.soundVolume = volume;
    keep_options();
}

void WordWindow::keep_options() {
    show_options();
    LocalizeResources::SaveDataEditor(options, LocalizePaths::PanelOptions());
}

void WordWindow::show_options() {
    Galka_sound->show(options.soundActive);
    Volume->show(options.soundActive);
    // An event from here could lead back to SetVolume and store the options once more.
    Volume->slider->set_without_event(options.soundVolume);
    Text_outcome->sound->set_volume(options.soundVolume);
}

}  // namespace Fenwarp
