#include "settings/device_locale.h"

#include <cstdlib>

// The system tells it as "ru_RU.UTF-8"; the first of these that is set counts.
DeviceLocale device_locale() {
    for (auto name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(name);
        if (!value || !*value) continue;
        std::string locale = value;
        locale.resize(std::min(locale.find_first_of(".@"), locale.size()));
        auto end = locale.find('_');
        return {locale.substr(0, end), end == std::string::npos ? "" : locale.substr(end + 1)};
    }
    return {};
}
