#include "engine/images.h"

#include "engine/colour_filter.h"

constexpr long a_moment = 3, a_second = 60, a_while = 300;  // frames

static long pixels(const Image& image) { return long(image.width) * image.height; }

const Image& Images::get(const std::string& key, const std::function<Painted()>& make) {
    auto [found, is_new] = images_.try_emplace(key);
    Image& image = found->second;
    image.used = frame_;
    // What was missing is asked for again: the bundle may have come meanwhile.
    const long age = frame_ - image.made;
    if (!is_new && (image.whole ? image.texture || age < a_second : age < a_moment)) return image;
    image.made = frame_;
    const Painted painted = make();
    const Surface& surface = painted.surface;
    image.whole = painted.whole;
    if (!surface) return image;
    image.texture = make_texture(renderer_, surface);
    if (image.texture) SDL_SetTextureBlendMode(image.texture.get(), SDL_BLENDMODE_BLEND);
    image.width = surface->w;
    image.height = surface->h;
    return image;
}

bool Images::all_whole() const {
    return std::ranges::all_of(images_, [&](auto& kept) { return kept.second.whole || kept.second.used < frame_; });
}

void Images::next_frame() {
    if (++frame_ % a_second != 0) return;
    // A large one takes long to make, so it stays for minutes while there is room.
    constexpr long pixels_a_frame = 30, most_pixels = 64 << 20;
    long all = 0;
    for (auto& [_, image] : images_) all += pixels(image);
    std::erase_if(images_, [&](auto& kept) {
        const Image& image = kept.second;
        return frame_ - image.used > a_while + (all < most_pixels ? pixels(image) / pixels_a_frame : 0);
    });
}
