// How the player's device is set up.
#pragma once

#include <string>

struct DeviceLocale {
    std::string language;  // "ru", or "" when it isn't told
    std::string region;    // "RU", or "" when it isn't told
};
DeviceLocale device_locale();
