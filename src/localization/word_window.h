// ./play --words: the window in which the word table is edited.
#pragma once

#include "engine/node.h"
#include "localization/edited_words.h"
#include "localization/localize_manager.h"
#include "menu/control_panel.h"

namespace Fenwarp {

class UIFillDropdown;

struct PanelOptions {
    bool soundActive = false;  // something can be heard when an action ends
    float soundVolume = 0.5f;
};
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(PanelOptions, soundActive, soundVolume)

class WordWindow : public Component, public ILocalizable {
public:
    SCENE_NODES(Input_search, Galka_untranslated, List_words, Text_shown_language, Language_choices)
    SCENE_MEMBERS(Ref<UIFillDropdown>, Shown_language)
    SCENE_NODES(Chosen_word, Nothing_chosen, Text_WordId, List_texts)
    SCENE_NODES(List_languages, Input_file, Button_store, Galka_sound, Volume, Text_outcome)
    SCENE_NODES(Button_translate, Text_translate, Progress)
    SCENE_MEMBERS(Ref<Control_Panel>, Question)
    SCENE_NODES(Text_question, Answer_1, Answer_2)
    SCENE_MEMBERS(Colour, color_done, color_failed)

    void Search();
    void SwitchUntranslated();
    void OpenLanguageChoices(bool open);
    void UpdateLocalize() override;  // the list shows its texts in the language that was chosen

    void ChooseWord(Ref<Node> row);
    void AddWord();
    Task<> DeleteWord();
    void WriteText(Ref<Node> field);
    void AcceptText(Ref<Node> mark);  // which a machine has translated

    Task<> SwitchLanguage(Ref<Node> button);  // the table has it, or no longer
    void MakeDefault(Ref<Node> star);

    Task<> Store();
    Task<> Import();
    Task<> Export();
    Task<> Leave();

    void TranslateMissing();  // or stops it

    void SwitchSound();
    void SetVolume(float volume);

    void Answer(int number);

    struct Gap {
        std::string WordId;
        SupportedLanguage language;
    };

protected:
    void wake() override;
    void enabled() override;
    void step() override;
    void disabled() override;

private:
    void load();
    Task<bool> store();  // false: not yet
    void show_all();
    void show_words();
    void show_texts();
    void choose(const std::string& WordId);
    void show_languages();
    void show_in_row(Node& row, const LocalizeData& entry) const;
    void show_in_list(const LocalizeData& entry);
    Word& word_beside(Ref<Node> part);
    Task<> translate_missing();
    bool fill_gap(const Gap& gap, const std::string& text);

    // The number of the button that was pressed, from 1, with these texts; 0: the question was closed.
    Task<int> ask(std::string question, std::string first, std::string second = "");
    void tell(const std::string& outcome);
    void tell_failure(const std::string& outcome);
    void tell(const std::string& outcome, Colour colour, const std::string& sound);
    void show_options();
    void keep_options();

    EditedWords table;
    std::string chosen;  // word's identifier
    bool only_untranslated = false;
    int answer = 0;
    PanelOptions options;
    RunningTask translation;
};

}  // namespace Fenwarp
