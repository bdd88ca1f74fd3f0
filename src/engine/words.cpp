/*
 * Finds the game's texts by key, first in the table of the chosen language, then in the English
 * one. Both are filled from JSON files, in which a mistake throws. A change of language replaces
 * the translated table, then has the labels that are on fetch their texts again.
 */
#include "engine/words.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/label.h"
#include "engine/scene.h"
#include "engine/text.h"

using Table = std::map<std::string, std::string, std::less<>>;

// The name may come from a damaged settings file.
static std::filesystem::path folder_of(const std::string& language) {
    // The name is compared with the folders that are there and never becomes part of a path.
    for (auto& folder : std::filesystem::directory_iterator(game_folder() / "data/words"))
        if (folder.path().filename() == language) return folder;
    return {};
}

static Table read_table(const std::string& language) {
    Table table;
    for (auto& [_, file] : files_by_name(folder_of(language), ".json")) {
        const nlohmann::json texts = read_json(file);
        for (auto& [key, text] : texts.items()) {
            if (!text.is_string()) throw json_mistake(file, key, "this must be a text");
            // "ok yes" makes two entries with one text. The table spans all files of the language,
            // so a key repeated in another file throws too.
            for (std::string_view name : split(key, " "))
                if (!table.emplace(name, text).second) throw json_mistake(file, key, "stands there twice");
        }
    }
    return table;
}

static std::string chosen = "English";

static const Table& english() {
    static const Table table = read_table("English");
    return table;
}
static Table& translated() {
    static Table table;
    return table;
}

static const std::string* find_words(std::string_view key) {
    // The pointer leads into a table: one into the translated table holds only until set_language
    // replaces it.
    for (const Table* table : {&std::as_const(translated()), &english()})
        if (auto found = table->find(key); found != table->end()) return &found->second;
    return nullptr;
}

std::string localized(std::string_view key, std::initializer_list<TextArgument> arguments) {
    const std::string* text = find_words(key);
    return text ? formatted(*text, arguments) : std::string(key);
}

bool has_words(std::string_view key) { return find_words(key) != nullptr; }

const std::string& language() { return chosen; }

void set_language(const std::string& language) {
    english();  // stands in for what another language lacks: its mistakes are told at the start
    chosen = language;
    // English needs no second table, since find_words falls back to english().
    translated() = language == "English" ? Table() : read_table(language);
    for_each_node([](Node& node) {
        if (auto* label = node.get<Label>(); label && label->on()) label->refresh();
    });
}

void Label::show_key(const std::string& wanted) {
    key = wanted;
    refresh();
}

void Label::refresh() {
    // Without a key the node keeps the text it has.
    if (!key.empty()) node()->text = localized(key);
}

MEMBERS(Label, key)
