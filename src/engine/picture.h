// A picture is a named handle, one per name, compared by identity. Whoever draws finds the image behind it.
#pragma once

#include <string>

#include "engine/geometry.h"

class Picture {
public:
    Picture() = default;
    explicit Picture(const std::string& name);  // an empty name is no picture

    explicit operator bool() const { return name_ != nullptr; }
    const std::string& name() const;
    friend bool operator==(Picture, Picture) = default;

private:
    const std::string* name_ = nullptr;
};
