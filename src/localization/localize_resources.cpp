/*
 * Stores values as JSON and carries the word table to a semicolon-separated text file and back.
 * LoadCsv takes the languages from the first line, then builds entries from the further lines with
 * read_entry. SaveCsv gathers the languages in use and writes headings and words through cell_of
 * and line_of. Both directions must agree on {comma}, {newLine} and the heading WordId. What can't
 * be used throws, while doubtful but readable input is only reported.
 */
#include "localization/localize_resources.h"

#include "engine/log.h"
#include "engine/replace_all.h"
#include "engine/text.h"

namespace Fenwarp {

constexpr std::string_view byte_order_mark = "\uFEFF";  // by it spreadsheets know UTF-8

static void write(const std::filesystem::path& file, const std::string& text) {
    if (const std::error_code error = replace_file(file, text)) throw std::system_error(error, file);
}

void LocalizeResources::SaveDataEditor(const nlohmann::json& value, const std::filesystem::path& file) {
    std::filesystem::create_directories(file.parent_path());
    // The JSON is complete before the file is touched, so a text that isn't valid UTF-8 throws
    // here and leaves the old file as it was.
    write(file, value.dump(4) + "\n");
}

// None for the ids in front, and for what is no language.
using Columns = std::vector<std::optional<SupportedLanguage>>;

static Columns read_headings(std::string_view line, const std::string& place) {
    Columns columns;
    for (std::string_view cell : split(line, ";")) {
        // The first cell gets no language whatever it says, but keeps its place, so that column
        // and cell numbers match: in WordId;English;German, German is column 2.
        columns.push_back(columns.empty() ? std::nullopt : language_named(trim(cell)));
        if (columns.size() > 1 && !columns.back())
            report(std::string(cell) +
                   " is not a supported language. Check the spelling or add it inside Settings Window");
    }
    const bool without_languages = trim(line) == "WordId";  // as a table that has no texts yet is written
    if (!without_languages && std::ranges::none_of(columns, &std::optional<SupportedLanguage>::has_value))
        throw std::runtime_error(place + "no language is named here, as in WordId;English;German");
    return columns;
}

// As spreadsheets write a text that has quotation marks.
static bool is_quoted(std::string_view cell) { return cell.starts_with('"') && cell.find("\"\"", 1) != cell.npos; }

static LocalizeData read_entry(const Fields& cells, const Columns& columns) {
    LocalizeData entry{std::string(cells[0])};
    for (std::size_t i = 1; i < cells.size(); ++i) {
        if (!columns[i]) continue;
        std::string text(cells[i]);
        replace_all(text, "{newLine}", "\n");
        replace_all(text, "{comma}", ";");
        entry.WordContainer.push_back({*columns[i], text});
    }
    return entry;
}

std::vector<LocalizeData> LocalizeResources::LoadCsv(const std::filesystem::path& file) {
    const std::optional<std::string> bytes = read_file(file);
    if (!bytes || !is_utf8(*bytes)) throw std::runtime_error(file.string() + ": can't be read as text in UTF-8");
    std::string_view text = *bytes;
    if (text.starts_with(byte_order_mark)) text.remove_prefix(byte_order_mark.size());
    Fields lines = split(text, "\n");
    // Counted from the start of bytes, into which the lines still point, so a byte order mark is
    // included.
    const auto place_of = [&](std::string_view line) { return place_in(file, *bytes, line.data() - bytes->data()); };
    for (std::string_view& line : lines)
        if (line.ends_with('\r')) line.remove_suffix(1);
    // An empty first line throws here, so end can't lie before the second line below.
    const Columns columns = read_headings(lines[0], place_of(lines[0]));
    const auto end = std::ranges::find(lines, "");
    // Several empty lines at the end are allowed; a word after one would otherwise be dropped
    // unnoticed.
    const auto lost = std::find_if(end, lines.end(), [](std::string_view line) { return !line.empty(); });
    if (lost != lines.end())
        throw std::runtime_error(place_of(*lost) + "the table ends at the empty line before this one");

    std::vector<LocalizeData> table;
    for (std::string_view whole : std::ranges::subrange(lines.begin() + 1, end)) {
        std::string line(whole);
        // Must come before the split, or a/;b would become two cells. As a{comma}b it stays one,
        // and read_entry makes a;b of it.
        replace_all(line, "/;", "{comma}");
        const Fields cells = split(line, ";");
        if (cells[0].empty()) continue;
        // Keeps columns[i] in range in read_entry. Fewer cells are allowed; the languages left
        // over get no Word.
        if (cells.size() > columns.size())
            throw std::runtime_error(place_of(whole) + "there are more texts than languages");
        if (std::ranges::count(table, cells[0], &LocalizeData::WordId))
            report(place_of(whole) + "this word has a line already, and only the first one is found");
        if (std::ranges::any_of(cells, is_quoted))
            report(place_of(whole) + "cells aren't quoted here, so all quotation marks stay in the text");
        table.push_back(read_entry(cells, columns));
    }
    return table;
}

static std::string cell_of(const Word* word) {
    std::string text = word ? word->translatedWord.value_or("") : "";
    // Before the replacements, so that line ends at the end of a text vanish instead of becoming
    // {newLine}. A text of nothing but spaces becomes empty, since npos + 1 is 0.
    text.erase(text.find_last_not_of(" \t\r\n\v\f") + 1);
    replace_all(text, "\n", "{newLine}");
    replace_all(text, ";", "{comma}");
    return text;
}

static std::string line_of(std::string cells) {
    // Missing texts at the end need no cells: Hello;Hi;; is written as Hello;Hi.
    cells.erase(cells.find_last_not_of(';') + 1);
    replace_all(cells, "/;", "/ ;");  // it would be read as a semicolon of the text
    return cells + "\n";
}

void LocalizeResources::SaveCsv(const std::vector<LocalizeData>& table, const std::filesystem::path& file) {
    std::vector<SupportedLanguage> languages;
    // The order in which languages first turn up sets the columns, for the headings and all lines
    // alike.
    for (auto& entry : table)
        for (auto& word : entry.WordContainer)
            if (!std::ranges::count(languages, word.supportedLanguage)) languages.push_back(word.supportedLanguage);

    std::string headings = "WordId";
    for (SupportedLanguage language : languages) headings += ";" + name_of(language);
    std::string text = std::string(byte_order_mark) + line_of(headings);
    for (auto& entry : table) {
        std::string cells = entry.WordId;
        for (SupportedLanguage language : languages) cells += ";" + cell_of(entry.find(language));
        if (const std::string line = line_of(cells); line != "\n") text += line;  // an empty one would end the table
    }
    write(file, text);
}

}  // namespace Fenwarp
