/*
 * Takes a thing off the ground it was painted on and brings it to a useful size. cut_thing leads
 * the painting through the steps: black ground lifted off, outline cut out, trimmed to its ink, a
 * belt closed, small ones enlarged. The outline comes before the trimming, since its corners are
 * counted in the whole painting. A belt is closed after it, since its ends are looked for near the
 * left and right edges.
 */
#include "engine/things.h"

#include <set>

#include "engine/numbers.h"
#include "engine/pixels.h"
#include "engine/text.h"

namespace {

// Small paintings stand on black, in a thin frame.
constexpr int frame_width = 5;
// Told by the size alone and by two opaque pixels in the frame, at its top and its left side.
bool is_framed(SDL_Surface& painting) {
    const SDL_Color *top = row_of(painting, 3), *side = row_of(painting, painting.h / 2);
    return painting.w == 60 && painting.h == 60 && top[painting.w / 2].a == 255 && side[3].a == 255;
}

// The strongest channel, so a deep blue counts as light just as white does.
int light_of(SDL_Color c) { return std::max({c.r, c.g, c.b}); }

// Black is ground where a small square of it can be moved to from above: what is dark in a thing itself stays. In a
// hollow one such a square may begin anywhere.
using Place = std::pair<int, int>;
std::set<Place> find_ground(SDL_Surface& painting, bool hollow) {
    constexpr int side = 3;
    const int dark = hollow ? 55 : 32, width = painting.w - 2 * frame_width, height = painting.h - 2 * frame_width;
    // Counted inside the frame. What sticks out to the left, right or top is free; at the bottom
    // nothing may stick out, which the loop below sees to before it asks.
    const auto is_free = [&](int left, int top) {
        for (int y = std::max(top, 0); y < top + side; ++y)
            for (int x = std::max(left, 0); x < std::min(left + side, width); ++x)
                if (light_of(row_of(painting, frame_width + y)[frame_width + x]) > dark) return false;
        return true;
    };
    std::set<Place> reached, ground;
    // Begins wholly above the picture, where it is free, and spreads from there. In a hollow thing
    // each pixel is a start as well.
    std::vector<Place> next{{0, -side}};
    for (int i = 0; hollow && i < width * height; ++i) next.push_back({i % width, i / width});
    while (!next.empty()) {
        const auto [x, y] = next.back();
        next.pop_back();
        if (x < -side || x > width || y < -side || y > height - side) continue;
        // A place that was reached before is not gone on from again, which ends the search.
        if (!is_free(x, y) || !reached.insert({x, y}).second) continue;
        for (int i = 0; i < side * side; ++i) ground.insert({frame_width + x + i % side, frame_width + y + i / side});
        next.insert(next.end(), {{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}});
    }
    return ground;
}

// Light on the ground is seen by its strength. What the frame cuts ends softly there; what glows, in a round.
void lift_off_black(SDL_Surface& painting, const Cut& cut) {
    constexpr float full = 90, edge = 3;
    const std::set<Place> ground = cut.glows ? std::set<Place>() : find_ground(painting, cut.hollow);
    const float half = painting.w / 2.f, reach = half - frame_width;
    for (int y = 0; y < painting.h; ++y)
        for (int x = 0; x < painting.w; ++x) {
            SDL_Color& p = row_of(painting, y)[x];
            const float across = std::abs(x + 0.5f - half), down = std::abs(y + 0.5f - half);
            // In a painting of 60 the reach is 25. A glow is full up to three quarters of it and
            // gone at its end. Otherwise the first pixel inside the frame gets (25 - 24.5) / 3,
            // about 0.17, and the frame itself nothing.
            const float inside =
                cut.glows ? 4 * (1 - std::hypot(across, down) / reach) : (reach - std::max(across, down)) / edge;
            const bool see_through = cut.glows || ground.contains({x, y});
            // A light of 45 is seen by half and its colour doubled, so over black it looks as
            // before. The least of 0.01 keeps pure black from dividing by 0.
            const float seen = see_through ? std::clamp(light_of(p) / full, 0.01f, 1.f) : 1;
            const Colour c = colour_of(p);
            p = pixel({c.r / seen, c.g / seen, c.b / seen, seen * std::clamp(inside, 0.f, 1.f)});
        }
}

// Only what lies inside the corners.
void cut_out(SDL_Surface& painting, std::string_view outline) {
    std::vector<Vec2> corners;
    // A corner without exactly two parts is passed over, and a number that can't be read counts as
    // 0. With no corners left, the whole painting becomes clear.
    for (std::string_view corner : split(outline, ";"))
        if (const auto parts = split(corner, ","); parts.size() == 2)
            corners.push_back({float(read_int(parts[0]).value_or(0)), float(read_int(parts[1]).value_or(0))});
    each_row({0, 0, painting.w, painting.h}, [&](int y) {
        for (int x = 0; x < painting.w; ++x) {
            const Vec2 at{x + 0.5f, y + 0.5f};
            bool inside = false;
            float away = 1;  // from the outline
            for (std::size_t i = 0; i < corners.size(); ++i) {
                const Vec2 a = corners[i], b = corners[(i + 1) % corners.size()], way = b - a, from = at - a;
                // Each side that crosses the row to the right of the pixel turns inside and
                // outside around. A level side never passes the first test, so way.y isn't 0 in
                // the division.
                if ((a.y > at.y) != (b.y > at.y) && at.x < a.x + way.x * from.y / way.y) inside = !inside;
                // The squared length, kept above 0 for two corners in the same place.
                const float length = std::max(way.x * way.x + way.y * way.y, 0.01f);
                const Vec2 off = from - way * std::clamp((from.x * way.x + from.y * way.y) / length, 0.f, 1.f);
                away = std::min(away, std::hypot(off.x, off.y));
            }
            Uint8& opacity = row_of(painting, y)[x].a;
            // Softens the edge over a pixel to both sides: half on the outline, 0.7 at 0.4 inside,
            // full from 1 inside, nothing from 1 outside.
            opacity = Uint8(opacity * (inside ? 0.5f + away / 2 : 0.5f - away / 2));
        }
    });
}

// A belt is painted from the front only: the same upside down, in the shade, is its back. They meet at both ends.
Surface closed(SDL_Surface& front) {
    // The mean height of what is opaque in that column, or 0 where nothing is.
    const auto end = [&](int x) {
        int sum = 0, seen = 0;
        for (int y = 0; y < front.h; ++y)
            if (row_of(front, y)[x].a > 127) sum += y, ++seen;
        return seen > 0 ? sum / seen : 0;
    };
    // The front moves down until its ends meet those of the turned back. With a height of 40 and
    // ends at 10 it moves by 20: its ends come to 30, those of the back lie at 29. Ends in the
    // lower half move nothing.
    const int ends = (end(2) + end(front.w - 3)) / 2, above = std::max(front.h - 2 * ends, 0);
    Surface back = make_surface(front.w, front.h), whole = make_surface(front.w, front.h + above);
    for (int y = 0; y < front.h; ++y) std::copy_n(row_of(front, y), front.w, row_of(*back, front.h - 1 - y));
    // The back goes first, so that the front covers it.
    lay_over(*whole, back.get(), {front.w / 2.f, front.h / 2.f}, {0.45f, 0.45f, 0.45f, 1});
    lay_over(*whole, &front, {front.w / 2.f, above + front.h / 2.f});
    return whole;
}

Surface enlarged(SDL_Surface& small, int times) {
    Surface large = make_surface(small.w * times, small.h * times);
    SDL_SoftStretchLinear(&small, nullptr, large.get(), nullptr);
    return large;
}

}  // namespace

Surface cut_thing(Surface painting, const Cut& cut) {
    constexpr int enough = 250;  // pixels
    if (!painting) return nullptr;
    if (is_framed(*painting)) lift_off_black(*painting, cut);
    if (!cut.outline.empty()) cut_out(*painting, cut.outline);
    painting = cut_to_ink(std::move(painting));
    if (!painting) return nullptr;
    if (cut.front) painting = closed(*painting);
    const int size = std::max(painting->w, painting->h);
    if (size >= enough) return painting;
    begin_sums(*painting);
    // Rounded up to whole times, so the longer side reaches 250: 60 grows 5 times to 300, 100
    // grows 3 times to 300.
    painting = enlarged(*painting, (enough + size - 1) / size);
    finish_sums(*painting);
    return painting;
}
