#include "engine/picture.h"

#include <set>

Picture::Picture(const std::string& name) {
    static std::set<std::string> names;
    if (!name.empty()) name_ = &*names.insert(name).first;
}

const std::string& Picture::name() const {
    static const std::string none;
    return name_ ? *name_ : none;
}
