// This client's version. An outdated client can't enter the game.
#pragma once

#include <compare>

struct Version {
    int major = 0, minor = 0, patch = 0;

    auto operator<=>(const Version&) const = default;
    std::string text() const {
        return std::to_string(major) + "." + std::to_string(minor) + "." + std::to_string(patch);
    }
};

inline constexpr Version app_version{1, 4, 37};
