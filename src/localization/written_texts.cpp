// The texts of the chosen word, in each of the table's languages.
#include "engine/scene_files.h"
#include "localization/word_window.h"

namespace Fenwarp {

OPERATIONS(WordWindow, WriteText, AcceptText)

void WordWindow::show_texts() {
    // Null when the table has no entry for the chosen word. Then only Nothing_chosen is shown, and
    // the rows below keep their last texts.
    const LocalizeData* entry = table.find(chosen);
    Chosen_word->show(entry);
    Nothing_chosen->show(!entry);
    if (!entry) return;
    Text_WordId->text = chosen;
    while (List_texts->children().size() < table.languages.size()) add_piece("Word_text", List_texts);
    // Rows are only ever added. With three rows and two languages the third is hidden here, to be
    // used again later.
    for (std::size_t i = 0; i < List_texts->children().size(); ++i) {
        Node& part = *List_texts->child(int(i));
        part.show(i < table.languages.size());
        if (!part.shown()) continue;
        const Word& word = *entry->find(table.languages[i]);
        part.find("Language")->text = name_of(word.supportedLanguage);
        part.find("Input_text")->text = word.translatedWord.value_or("");
        part.find("By_machine")->show(word.by_machine);
    }
}

// Climbs from a field or mark to the row directly under List_texts. The row's place there is the
// index of its language, so rows must stay in the order of table.languages. The chosen word has to
// be in the table.
Word& WordWindow::word_beside(Ref<Node> part) {
    while (part->parent() != List_texts.get()) part = part->parent();
    return *table.find(chosen)->find(table.languages[part->sibling_index()]);
}

void WordWindow::WriteText(Ref<Node> field) {
    word_beside(field).Write(field->text);
    field->parent()->find("By_machine")->hide();
    show_in_list(*table.find(chosen));
    table.unstored = true;
}

void WordWindow::AcceptText(Ref<Node> mark) {
    word_beside(mark).by_machine = false;
    mark->hide();
    show_in_list(*table.find(chosen));
    table.unstored = true;
}

}  // namespace Fenwarp
