#include "engine/json.h"

#include <nlohmann/json.hpp>

std::optional<std::string> json_text(std::string_view json, const std::string& place) {
    auto parsed = nlohmann::json::parse(json, nullptr, false);
    nlohmann::json::json_pointer pointer(place);
    if (!parsed.contains(pointer) || !parsed[pointer].is_string()) return std::nullopt;
    return parsed[pointer].get<std::string>();
}
