/*
 * Keeps a picture from frame to frame and paints again only the rectangles where the new frame's
 * marks differ from the last one's. A frame starts with begin_frame, collects marks through add,
 * and ends with redraw, which compares wanted_ with shown_, swaps them and draws the changed
 * places into the kept texture. A mark holds a range of its frame's one corner list, so marks and
 * corners belong together and must be swapped together. The order of adding is the order of
 * drawing.
 */
#include "engine/layer.h"

#include <cstring>

#include "engine/colour_filter.h"
#include "engine/pixels.h"

// With room for what smooth edges touch.
static SDL_Rect bounds(std::span<const SDL_Vertex> corners) {
    // Reads the first corner at once, so the span must not be empty; add sees to that.
    float left = corners[0].position.x, right = left, top = corners[0].position.y, bottom = top;
    for (auto& [place, colour, piece] : corners) {
        left = std::min(left, place.x), right = std::max(right, place.x);
        top = std::min(top, place.y), bottom = std::max(bottom, place.y);
    }
    // Turning a float beyond the range of int into an int is undefined, so far-off corners are
    // held at a million.
    auto whole = [](float x) { return int(std::clamp(x, -1e6f, 1e6f)); };
    // Corners from 10.2 to 19.5 give x = 10 - 1 = 9 and an end of 20 + 1 = 21, so a width of 12.
    const int x = whole(std::floor(left)) - 1, y = whole(std::floor(top)) - 1;
    return {x, y, whole(std::ceil(right)) + 1 - x, whole(std::ceil(bottom)) + 1 - y};
}

// The whole picture starts as a change, so the first redraw paints everything.
Layer::Layer(SDL_Renderer* renderer, const SDL_Rect& whole)
    : renderer_(renderer), picture_(make_target(renderer, whole.w, whole.h)), changes_{whole} {}

void Layer::begin_frame() {
    wanted_.marks.clear();
    wanted_.corners.clear();
}

void Layer::add(SDL_Texture* texture, std::span<const SDL_Vertex> corners, const SDL_Rect& clip) {
    if (corners.empty()) return;
    SDL_Rect place = bounds(corners);
    // What lies wholly outside of the clip leaves no mark, so its movement there causes no
    // drawing.
    if (!SDL_IntersectRect(&place, &clip, &place)) return;
    // The texture's user data is kept beside its address, so a texture whose user data was
    // replaced counts as another one. The first corner is the list's size before the corners are
    // appended.
    wanted_.marks.push_back(
        {texture, texture ? SDL_GetTextureUserData(texture) : nullptr, place, wanted_.corners.size(), corners.size()});
    wanted_.corners.insert(wanted_.corners.end(), corners.begin(), corners.end());
}

// The count must be no more than the marks there are now, as when it was taken from count()
// earlier in the same frame.
SDL_Rect Layer::added_since(std::size_t count) const {
    SDL_Rect all{};
    for (const Mark& mark : std::span(wanted_.marks).subspan(count)) SDL_UnionRect(&mark.place, &all, &all);
    return all;
}

std::vector<SDL_Rect> Layer::redraw() {
    find_changes();
    // After the comparison, which needs both frames, and before draw, which reads shown_. The
    // older frame is now in wanted_ until begin_frame clears it.
    std::swap(shown_, wanted_);
    // The renderer still points at the picture afterwards, so a caller that draws elsewhere must
    // set its target again.
    SDL_SetRenderTarget(renderer_, picture_.get());
    for (auto& place : changes_) draw(place);
    SDL_RenderSetClipRect(renderer_, nullptr);
    return std::exchange(changes_, {});
}

bool Layer::is_shown(std::size_t shown, std::size_t wanted) const {
    const Mark &a = shown_.marks[shown], &b = wanted_.marks[wanted];
    // The counts are compared before the bytes, so memcmp stays within both ranges.
    return a.texture == b.texture && a.number == b.number && a.count == b.count && SDL_RectEquals(&a.place, &b.place) &&
           std::memcmp(&shown_.corners[a.first], &wanted_.corners[b.first], a.count * sizeof(SDL_Vertex)) == 0;
}

// What came or went between two marks leaves those before and behind it as they were.
void Layer::find_changes() {
    // Equal marks are skipped from the front, then from the back. With A B C shown and A X B C
    // wanted, first is 1, shown ends at 1 and wanted at 2, so only the place of X is drawn anew.
    std::size_t first = 0, shown = shown_.marks.size(), wanted = wanted_.marks.size();
    while (first < std::min(shown, wanted) && is_shown(first, first)) ++first;
    while (std::min(shown, wanted) > first && is_shown(shown - 1, wanted - 1)) --shown, --wanted;
    for (std::size_t i = first; i < std::max(shown, wanted); ++i) {
        if (i < std::min(shown, wanted) && is_shown(i, i)) continue;
        if (i < shown) add_change(shown_.marks[i].place);
        if (i < wanted) add_change(wanted_.marks[i].place);
    }
}

// A union may reach a rectangle that the smaller one missed, so the search starts over until
// nothing touches. This keeps the list free of overlaps.
void Layer::add_change(SDL_Rect place) {
    auto touches = [&](const SDL_Rect& other) { return SDL_HasIntersection(&place, &other); };
    for (auto other = std::ranges::find_if(changes_, touches); other != changes_.end();
         other = std::ranges::find_if(changes_, touches)) {
        SDL_UnionRect(&place, &*other, &place);
        changes_.erase(other);
    }
    changes_.push_back(place);
}

void Layer::draw(const SDL_Rect& place) {
    SDL_RenderSetClipRect(renderer_, &place);
    const SDL_Color behind_all = pixel(colour_filter(rgb(0x090714)));
    SDL_SetRenderDrawColor(renderer_, behind_all.r, behind_all.g, behind_all.b, 255);
    SDL_RenderFillRect(renderer_, &place);
    // Grows to the largest mark and serves them all, since its numbers count from a mark's own
    // first corner. After two pieces it holds 12 numbers, and the next piece starts at corner 12 /
    // 6 * 4 = 8.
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
