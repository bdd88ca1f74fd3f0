// JSON: the game's own tables, and single texts of answers from outside.
#pragma once

#include <filesystem>
#include <functional>
#include <nlohmann/json_fwd.hpp>
#include <stdexcept>

// Reads one of the game's own files, which may hold comments. What is no JSON throws with file and line.
nlohmann::json read_json(const std::filesystem::path& file);
// The same for what `take` finds wrong in it. JSON's own exceptions tell their place; others can begin with one:
// "(/heroes/0) there is no such hero".
void read_json(const std::filesystem::path& file, const std::function<void(const nlohmann::json&)>& take);
// To throw when the file's entry of that name is wrong: tells file, line and name.
std::runtime_error json_mistake(const std::filesystem::path& file, const std::string& name, const std::string& what);

// `place` is a JSON pointer: "/countryCode", "/0/0/0". None if the answer is no JSON or holds no text there.
std::optional<std::string> json_text(std::string_view json, const std::string& place);
