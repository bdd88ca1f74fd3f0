/*
 * Turns names into handles that are equal when their names are.
 */
#include "engine/picture.h"

Picture::Picture(const std::string& name) {
    static std::set<std::string> names;
    // A set doesn't move its elements as it grows, so the pointer stays valid and equal names
    // share it.
    if (!name.empty()) name_ = &*names.insert(name).first;
}

const std::string& Picture::name() const {
    static const std::string none;
    return name_ ? *name_ : none;
}

PictureTable::PictureTable(const std::string& name, int count) {
    for (int number = 1; number <= count; ++number) pictures_.emplace_back(name + "_" + std::to_string(number));
}

Picture PictureTable::operator[](int index) const {
    return index >= 0 && index < size() ? pictures_[index] : Picture();
}
