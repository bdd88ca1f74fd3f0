#include "engine/paintings.h"

#include <SDL_image.h>

#include <list>

#include "engine/composed_paintings.h"

static Painting unpack_later(const std::string& name, const std::optional<Cut>& cut) {
    auto unpack = read_painting(name);
    if (!unpack) return {};
    IMG_Init(IMG_INIT_PNG | IMG_INIT_WEBP);  // several threads must not be the first
    return std::async(std::launch::deferred, [unpack = std::move(unpack), cut]() mutable {
        Surface painting = std::exchange(unpack, {})();  // what it held isn't needed any more
        return std::shared_ptr<SDL_Surface>(cut ? cut_thing(std::move(painting), *cut) : std::move(painting));
    });
}

// The last ones are kept: the same beings soon come in another size.
Painting find_painting(const std::string& name, const std::optional<Cut>& cut) {
    constexpr std::size_t most = 8;
    struct Kept {
        std::string name;
        std::optional<Cut> cut;
        Painting painting;
    };
    static auto& last = *new std::list<Kept>;
    const auto found = std::ranges::find_if(last, [&](auto& kept) { return kept.name == name && kept.cut == cut; });
    if (found != last.end()) {
        last.splice(last.begin(), last, found);
    } else {
        last.push_front({name, cut, unpack_later(name, cut)});
        if (last.size() > most) last.pop_back();
    }
    return last.front().painting;
}
