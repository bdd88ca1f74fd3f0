#include "engine/canvas.h"

#include <cstring>

#include "engine/colour_filter.h"
#include "engine/pixels.h"

// With room for what smooth edges touch.
static SDL_Rect bounds(std::span<const SDL_Vertex> corners) {
    float left = corners[0].position.x, right = left, top = corners[0].position.y, bottom = top;
    for (auto& [place, colour, piece] : corners) {
        left = std::min(left, place.x), right = std::max(right, place.x);
        top = std::min(top, place.y), bottom = std::max(bottom, place.y);
    }
    auto whole = [](float x) { return int(std::clamp(x, -1e6f, 1e6f)); };
    const int x = whole(std::floor(left)) - 1, y = whole(std::floor(top)) - 1;
    return {x, y, whole(std::ceil(right)) + 1 - x, whole(std::ceil(bottom)) + 1 - y};
}

static Sdl<SDL_Texture> target(SDL_Renderer* renderer, int width, int height) {
    return Sdl<SDL_Texture>(
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_TARGET, width, height));
}

void Canvas::begin_frame(int width, int height) {
    wanted_.marks.clear();
    wanted_.corners.clear();
    clip_ = {0, 0, width, height};
    softened_ = 0;
    if (pixels_ && SDL_RectEquals(&clip_, &whole_)) return;
    whole_ = clip_;
    pixels_ = target(renderer_, whole_.w, whole_.h);
    softer_.clear();
    changes_ = {whole_};
}

void Canvas::add(SDL_Texture* texture, std::span<const SDL_Vertex> corners) {
    if (corners.empty()) return;
    SDL_Rect place = bounds(corners);
    if (!SDL_IntersectRect(&place, &clip_, &place)) return;
    wanted_.marks.push_back(
        {texture, texture ? SDL_GetTextureUserData(texture) : nullptr, place, wanted_.corners.size(), corners.size()});
    wanted_.corners.insert(wanted_.corners.end(), corners.begin(), corners.end());
}

// It becomes a canvas of its own. This one goes on from its picture, and from the softened one over it.
void Canvas::soften(std::span<const SDL_Vertex> corners, int halvings) {
    if (!pixels_ || corners.empty()) return;
    if (softened_ == beneath_.size()) beneath_.emplace_back(renderer_);
    Canvas& below = beneath_[softened_++];
    below.begin_frame(whole_.w, whole_.h);
    std::swap(below.wanted_, wanted_);
    below.make_steps(halvings);

    const float width = float(whole_.w), height = float(whole_.h);
    std::vector<SDL_Vertex> all, there(corners.begin(), corners.end());
    for (auto [x, y] : {SDL_FPoint{0, 0}, {1, 0}, {1, 1}, {0, 1}})
        all.push_back({{x * width, y * height}, {255, 255, 255, 255}, {x, y}});
    for (auto& [place, colour, piece] : there) piece = {place.x / width, place.y / height};

    const SDL_Rect clip = std::exchange(clip_, whole_);
    add(below.pixels_.get(), all);
    clip_ = clip;
    SDL_Texture* soft = below.softer_.back().get();
    SDL_SetTextureBlendMode(soft, there[0].color.a < 255 ? SDL_BLENDMODE_BLEND : SDL_BLENDMODE_NONE);  // is faster
    add(soft, there);
}

// Halved and then doubled again: each step smooths the last one's pixels.
void Canvas::make_steps(int halvings) {
    if (int(softer_.size()) == 2 * halvings) return;
    softer_.clear();
    for (int step = 1; step <= 2 * halvings; ++step) {
        const int times = std::min(step, 2 * halvings - step);
        softer_.push_back(target(renderer_, std::max(whole_.w >> times, 1), std::max(whole_.h >> times, 1)));
    }
    changes_ = {whole_};
}

SDL_Rect Canvas::added_since(std::size_t count) const {
    SDL_Rect all{};
    for (const Mark& mark : std::span(wanted_.marks).subspan(count)) SDL_UnionRect(&mark.place, &all, &all);
    return all;
}

bool Canvas::end_frame() {
    beneath_.erase(beneath_.begin() + int(softened_), beneath_.end());
    for (std::size_t i = 0; i < softened_; ++i) {
        Canvas &below = beneath_[i], &above = i + 1 < softened_ ? beneath_[i + 1] : *this;
        below.redraw();
        const int reach = 3 << below.softer_.size() / 2;
        for (const auto& [x, y, w, h] : std::exchange(below.changes_, {}))
            above.add_change({x - reach, y - reach, w + 2 * reach, h + 2 * reach});
    }
    redraw();
    SDL_SetRenderTarget(renderer_, nullptr);
    if (std::exchange(changes_, {}).empty()) return false;
    if (pixels_) SDL_RenderCopy(renderer_, pixels_.get(), nullptr, nullptr);
    return true;
}

// Graphics cards tint a picture, but don't mix its colours. So small a one is quickly read.
static void fade_colours(SDL_Renderer* renderer, SDL_Texture* picture) {
    int width = 0, height = 0;
    SDL_QueryTexture(picture, nullptr, nullptr, &width, &height);
    const Surface seen = make_surface(width, height);
    SDL_RenderReadPixels(renderer, nullptr, seen->format->format, seen->pixels, seen->pitch);
    make_grey(*seen);
    const Sdl<SDL_Texture> grey(SDL_CreateTextureFromSurface(renderer, seen.get()));
    constexpr Uint8 share = 200;
    SDL_SetTextureAlphaMod(grey.get(), share);
    SDL_RenderCopy(renderer, grey.get(), nullptr, nullptr);
}

void Canvas::redraw() {
    find_changes();
    std::swap(shown_, wanted_);
    if (changes_.empty()) return;
    SDL_SetRenderTarget(renderer_, pixels_.get());
    for (auto& place : changes_) draw(place);
    SDL_RenderSetClipRect(renderer_, nullptr);
    for (SDL_Texture* last = pixels_.get(); auto& softer : softer_) {
        SDL_SetRenderTarget(renderer_, softer.get());
        SDL_RenderCopy(renderer_, std::exchange(last, softer.get()), nullptr, nullptr);
        if (&softer == &softer_[softer_.size() / 2 - 1]) fade_colours(renderer_, last);
    }
}

bool Canvas::is_shown(std::size_t shown, std::size_t wanted) const {
    const Mark &a = shown_.marks[shown], &b = wanted_.marks[wanted];
    return a.texture == b.texture && a.number == b.number && a.count == b.count && SDL_RectEquals(&a.place, &b.place) &&
           std::memcmp(&shown_.corners[a.first], &wanted_.corners[b.first], a.count * sizeof(SDL_Vertex)) == 0;
}

// What came or went between two marks leaves those before and behind it as they were.
void Canvas::find_changes() {
    std::size_t first = 0, shown = shown_.marks.size(), wanted = wanted_.marks.size();
    while (first < std::min(shown, wanted) && is_shown(first, first)) ++first;
    while (std::min(shown, wanted) > first && is_shown(shown - 1, wanted - 1)) --shown, --wanted;
    for (std::size_t i = first; i < std::max(shown, wanted); ++i) {
        if (i < std::min(shown, wanted) && is_shown(i, i)) continue;
        if (i < shown) add_change(shown_.marks[i].place);
        if (i < wanted) add_change(wanted_.marks[i].place);
    }
}

void Canvas::add_change(SDL_Rect place) {
    auto touches = [&](const SDL_Rect& other) { return SDL_HasIntersection(&place, &other); };
    for (auto other = std::ranges::find_if(changes_, touches); other != changes_.end();
         other = std::ranges::find_if(changes_, touches)) {
        SDL_UnionRect(&place, &*other, &place);
        changes_.erase(other);
    }
    changes_.push_back(place);
}

void Canvas::draw(const SDL_Rect& place) {
    SDL_RenderSetClipRect(renderer_, &place);
    const SDL_Color behind_all = pixel(colour_filter(rgb(0x090714)));
    SDL_SetRenderDrawColor(renderer_, behind_all.r, behind_all.g, behind_all.b, 255);
    SDL_RenderFillRect(renderer_, &place);
    std::vector<int> order;  // two triangles for each piece
    for (auto& mark : shown_.marks) {
        SDL_Rect seen;
        if (!SDL_IntersectRect(&mark.place, &place, &seen)) continue;
        SDL_RenderSetClipRect(renderer_, &seen);
        const std::size_t pieces = mark.count / 4;
        for (int corner = int(order.size()) / 6 * 4; order.size() < pieces * 6; corner += 4)
            order.insert(order.end(), {corner, corner + 1, corner + 2, corner, corner + 2, corner + 3});
        SDL_RenderGeometry(renderer_, mark.texture, &shown_.corners[mark.first], int(mark.count), order.data(),
                           int(pieces * 6));
    }
}

Surface Canvas::picture() {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer_, &width, &height);
    Surface shot = make_surface(width, height);
    SDL_RenderCopy(renderer_, pixels_.get(), nullptr, nullptr);
    if (shot && SDL_RenderReadPixels(renderer_, nullptr, shot->format->format, shot->pixels, shot->pitch) != 0)
        shot.reset();
    return shot;
}
