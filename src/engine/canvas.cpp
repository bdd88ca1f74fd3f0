/*
 * Gathers a frame as a stack of sheets and redraws only what differs from the last one.
 * begin_frame() starts the lowest sheet, add() puts pieces on the top one, and each shade begins a
 * new sheet over a softened copy of the one below. end_frame() then goes from the lowest sheet up,
 * passing changes on, and copies the top picture to the screen.
 */
#include "engine/canvas.h"

void Canvas::begin_frame(int width, int height) {
    clip_ = {0, 0, width, height};
    // Sheets are made for one size, so another size drops them all.
    if (!SDL_RectEquals(&clip_, &whole_)) forget();
    whole_ = clip_;
    used_ = 0;
    add_sheet();
}

Layer& Canvas::add_sheet() {
    // Sheets of the last frame are used again in order, so that each layer can compare itself with
    // what it held.
    if (used_ == sheets_.size()) sheets_.push_back({.layer = {renderer_, whole_}});
    Layer& layer = sheets_[used_++].layer;
    layer.begin_frame();
    return layer;
}

void Canvas::add(SDL_Texture* texture, std::span<const SDL_Vertex> corners) { top().add(texture, corners, clip_); }

void Canvas::add_shade(const Shade& shade, float opacity) {
    // Taken before the new sheet is added, since top() means another sheet afterwards.
    SDL_Texture* below = top().picture();
    if (!below) return;  // such a graphics card can't do it
    Layer& layer = add_sheet();
    Sheet& sheet = sheets_[used_ - 1];
    if (!sheet.softened) sheet.softened = make_target(renderer_, whole_.w, whole_.h);
    if (std::exchange(sheet.shade, shade) != shade) layer.add_change(whole_);

    const auto cover = [&](SDL_Texture* picture, float strength) {
        std::vector<SDL_Vertex> corners;
        for (auto [x, y] : {SDL_FPoint{0, 0}, {1, 0}, {1, 1}, {0, 1}})
            corners.push_back({{x * float(whole_.w), y * float(whole_.h)}, pixel({1, 1, 1, strength}), {x, y}});
        layer.add(picture, corners, whole_);
    };
    // A half-open shade lets the sharp picture show through the softened one; at full strength the
    // softened one covers all, and no blending is needed.
    if (opacity < 1) cover(below, 1);
    SDL_SetTextureBlendMode(sheet.softened.get(), opacity < 1 ? SDL_BLENDMODE_BLEND : SDL_BLENDMODE_NONE);
    cover(sheet.softened.get(), opacity);
}

bool Canvas::end_frame() {
    const int reach = soft_reach(whole_.h);
    // A closed window leaves a sheet unused. The sheets beneath may not have changed, yet the
    // screen must be drawn.
    const bool uncovered = sheets_.size() > used_;
    sheets_.erase(sheets_.begin() + int(used_), sheets_.end());
    std::vector<SDL_Rect> changes;
    SDL_Texture* below = nullptr;
    for (auto& [layer, shade, softened] : sheets_) {
        // Softening spreads a change: with a reach of 8, one at 100 and 20 wide becomes one at 92
        // and 36 wide.
        for (const auto& [x, y, w, h] : changes) layer.add_change({x - reach, y - reach, w + 2 * reach, h + 2 * reach});
        if (below && layer.has_changes()) soften(renderer_, below, softened.get(), shade);
        changes = layer.redraw();
        below = layer.picture();
    }
    SDL_SetRenderTarget(renderer_, nullptr);
    if (changes.empty() && !uncovered) return false;
    if (below) SDL_RenderCopy(renderer_, below, nullptr, nullptr);
    return true;
}

Surface Canvas::picture() {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer_, &width, &height);
    Surface shot = make_surface(width, height);
    // Needs a sheet, so a frame must have been drawn since the last forget().
    SDL_RenderCopy(renderer_, sheets_.back().layer.picture(), nullptr, nullptr);
    if (shot && SDL_RenderReadPixels(renderer_, nullptr, shot->format->format, shot->pixels, shot->pitch) != 0)
        shot.reset();
    return shot;
}
