// Looks one text up in a JSON answer from outside.
#pragma once

// `place` is a JSON pointer: "/countryCode", "/0/0/0". None if the answer is no JSON or holds no text there.
std::optional<std::string> json_text(std::string_view json, const std::string& place);
