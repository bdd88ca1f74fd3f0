#include "engine/images.h"

#include "engine/clock.h"
#include "engine/colour_filter.h"
#include "engine/other_painters.h"

constexpr long a_second = 60, a_while = 300;  // frames

static long pixels(const Image& image) { return long(image.width) * image.height; }

const Image& Images::get(const std::string& key, const std::function<Painted()>& make) {
    auto [found, is_new] = images_.try_emplace(key);
    Image& image = found->second;
    image.used = frame_;
    put(take_painted(image.coming), image);
    // What was missing is asked for again: the bundle may have come meanwhile.
    if (!is_new && (image.texture || frame_ - image.made < a_second)) return image;
    image.made = frame_;
    Painted painted = make();
    put(painted.surface, image);
    if (painted.whole) image.coming = paint_elsewhere(std::move(painted.whole));
    return image;
}

void Images::put(const Surface& surface, Image& image) {
    if (!surface) return;
    image.texture = make_texture(renderer_, surface);
    if (image.texture) SDL_SetTextureBlendMode(image.texture.get(), SDL_BLENDMODE_BLEND);
    image.width = surface->w;
    image.height = surface->h;
}

const Image* Images::find_whole(const std::string& key) const {
    const auto found = images_.find(key);
    return found != images_.end() && found->second.texture && !found->second.coming.valid() ? &found->second : nullptr;
}

void Images::next_frame() {
    const long last = std::exchange(frame_, game_clock.frame);  // what was shown then is needed again
    if (last - tidied_ < a_second) return;
    tidied_ = last;
    // They stay for minutes while there is room: when a battle ends, the main screen is still there.
    constexpr long most_pixels = 24 << 20, pixels_a_frame = 1000;
    long all = 0;
    for (auto& [_, image] : images_) all += pixels(image);
    const long longest = a_while + std::max(most_pixels - all, 0L) / pixels_a_frame;
    std::erase_if(images_, [&](auto& kept) { return last - kept.second.used > longest; });
}
