// A picture is a named handle, one per name, compared by identity. Whoever draws finds the image behind it.
#pragma once

#include <string>
#include <vector>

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

// Numbered pictures: the first of PictureTable("Star", 5) is "Star_1". None outside of them.
class PictureTable {
public:
    PictureTable(const std::string& name, int count);
    Picture operator[](int index) const;
    int size() const { return int(pictures_.size()); }

private:
    std::vector<Picture> pictures_;
};
