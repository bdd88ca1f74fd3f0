/*
 * Finds the operation that a request names and runs it, and reads the forms that carry its fields.
 * Features register their rows through constructors, which append them to one table for each kind
 * of state. A request then goes through run_operation, which corrects the world's times, searches
 * the world's table first and opens an account only for a session operation. Refusals leave as
 * thrown values, not as results.
 */
#include "server/operations.h"

#include <charconv>

#include "engine/numbers.h"
#include "engine/text.h"

namespace practice {

namespace {

// "%41" becomes "A" and "+" a space. A "%" without two hex digits behind it stays as written.
std::string url_decoded(std::string_view text) {
    std::string decoded;
    while (!text.empty()) {
        const char* digits = text.data() + 1;
        unsigned code = 0;
        const bool coded =
            text.size() > 2 && text[0] == '%' && std::from_chars(digits, digits + 2, code, 16).ptr == digits + 2;
        decoded += coded ? static_cast<char>(code) : text[0] == '+' ? ' ' : text[0];
        text.remove_prefix(coded ? 3 : 1);
    }
    return decoded;
}

template <class State>
const Operation<State>* find(const Operations<State>& operations, std::string_view endpoint, std::string_view name) {
    for (const auto& operation : operations)
        if (operation.endpoint == endpoint && operation.name == name) return &operation;
    return nullptr;
}

template <class State>
Operations<State>& of_all_features() {
    // Made at first use, so the table exists however early a static object of another file adds
    // its rows.
    static Operations<State> operations;
    return operations;
}

template <class State>
void add(std::initializer_list<Operation<State>> rows) {
    auto& operations = of_all_features<State>();
    operations.insert(operations.end(), rows);
}

}  // namespace

SessionOperations::SessionOperations(std::initializer_list<Operation<Account>> rows) { add(rows); }
const Operations<Account>& session_operations() { return of_all_features<Account>(); }
WorldOperations::WorldOperations(std::initializer_list<Operation<World>> rows) { add(rows); }

std::map<std::string, std::string> read_form(std::string_view body) {
    std::map<std::string, std::string> form;
    while (!body.empty()) {
        const std::string_view pair = body.substr(0, body.find('&')), name = pair.substr(0, pair.find('='));
        // The last pair has no "&" behind it; the smaller size keeps the cut within the text.
        body.remove_prefix(std::min(body.size(), pair.size() + 1));
        // Decoded only after splitting, so a coded "&" or "=" stays part of its value. Of a
        // repeated name the last value counts.
        form[url_decoded(name)] = url_decoded(pair.substr(std::min(pair.size(), name.size() + 1)));
    }
    return form;
}

std::optional<std::string> run_operation(World& world, std::string_view endpoint, Fields& fields) {
    const std::string name = fields.text("MethodType");
    fields.world = &world;
    correct_times(world, fields.now);
    // This comes before session_account, which may refuse: operations on the world need no
    // session.
    if (const auto* entry = find(of_all_features<World>(), endpoint, name)) return entry->run(world, fields);
    const auto* operation = find(session_operations(), endpoint, name);
    if (!operation) return {};
    return operation->run(session_account(world, fields), fields);
}

std::string Fields::text(const std::string& name) const {
    const auto field = form.find(name);
    return field == form.end() ? "" : field->second;
}

int Fields::number(const std::string& name) const {
    const auto value = read_int(text(name));
    if (!value) throw not_possible;
    return *value;
}

std::string Fields::player_text(const std::string& name) const {
    constexpr size_t longest = 1000;
    const std::string written = text(name);
    // The limit counts bytes, so letters beyond ASCII reach it sooner.
    if (written.size() > longest || !is_utf8(written) || breaks_answer(written)) throw text_not_allowed;
    return written;
}

bool breaks_answer(std::string_view text) {
    return std::ranges::any_of(
        std::array{std::string_view("Error"), mark::dash, mark::double_bar, mark::double_line, mark::close_up,
                   mark::boxed_dot, mark::segment, mark::barred_circle, mark::tee},
        [&](std::string_view breaking) { return text.find(breaking) != text.npos; });
}

}  // namespace practice
