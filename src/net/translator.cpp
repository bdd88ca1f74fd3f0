/*
 * Asks a web translator for a text and joins the pieces of its JSON answer. translate builds the
 * address, waits for the network and hands the answer to read_pieces, where each kind of failure
 * ends as "none".
 */
#include "net/translator.h"

#include <nlohmann/json.hpp>

#include "engine/platform.h"
#include "engine/replace_all.h"
#include "program/addresses.h"

static std::string address_for(const std::string& text, const std::string& language) {
    std::string query =
        Form().add("client", "gtx").add("sl", "auto").add("tl", language).add("dt", "t").add("q", text).url_encoded();
    replace_all(query, "%20", "+");
    return addresses.translator + "/translate_a/single?" + query;
}

// [[["Hallo. ", "Hello. "], ["Wer?", "Who?"]], null, "en"]: a piece for each sentence. Some tell other things than
// texts.
static std::optional<std::string> read_pieces(const std::string& answer) {
    // The false turns exceptions off: broken JSON yields a discarded value, which is no array and
    // so fails the next check.
    const auto read = nlohmann::json::parse(answer, nullptr, false);
    if (!read.is_array() || read.empty() || !read[0].is_array()) return std::nullopt;
    std::string all;
    // The example above gives "Hallo. Wer?"; a piece that begins with null is skipped.
    for (const auto& piece : read[0])
        if (piece.is_array() && !piece.empty() && piece[0].is_string()) all += piece[0].get<std::string>();
    return all.empty() ? std::nullopt : std::optional(all);
}

bool has_translator() { return !addresses.translator.empty(); }

Task<std::optional<std::string>> translate(std::string text, std::string language) {
    constexpr double patience = 15;  // seconds
    // The lambda refers to the parameters, which are taken by value and so outlive the wait.
    const auto answer = co_await called_back<std::optional<std::string>>(
        [&](auto done) { return platform.network->get(address_for(text, language), patience, done); });
    // No answer becomes an empty text, which isn't valid JSON and so ends as none.
    co_return read_pieces(answer.value_or(""));
}
