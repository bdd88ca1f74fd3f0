// How long ago something was said or done, in the player's language. What is no time stays as it is.
#pragma once

#include <string>

struct ChatRelativeTime {
    static std::string ToRelative(const std::string& dateString);  // "HH:mm MM-dd", by the server's clock
};
struct UnixRelativeTime {
    static std::string ToRelative(const std::string& dateString);  // seconds since 1970
};
