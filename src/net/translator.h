// The translator in the web, whose address is `translator` in data/settings.json.
#pragma once

#include "engine/task.h"

bool has_translator();

// Whatever language the text has. `language` is the code of the wanted one: "de". None: nobody has translated it.
Task<std::optional<std::string>> translate(std::string text, std::string language);
