#include "server/operations.h"

#include "engine/numbers.h"
#include "engine/text.h"

namespace practice {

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
    const std::string written = text(name);
    for (const std::string_view breaking :
         {std::string_view("Error"), mark::dash, mark::double_bar, mark::double_line, mark::close_up, mark::boxed_dot,
          mark::segment, mark::barred_circle, mark::tee})
        if (written.find(breaking) != std::string::npos) throw text_not_allowed;
    return written;
}

}  // namespace practice
