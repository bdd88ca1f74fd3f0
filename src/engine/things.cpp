#include "engine/things.h"

#include "engine/pixels.h"
#include "engine/text.h"

namespace {

// Only what lies inside the corners.
void cut_out(SDL_Surface& painting, std::string_view outline) {
    std::vector<Vec2> corners;
    for (std::string_view corner : split(outline, ";"))
        if (const auto parts = split(corner, ","); parts.size() == 2)
            corners.push_back(
                {float(std::atof(std::string(parts[0]).c_str())), float(std::atof(std::string(parts[1]).c_str()))});
    each_row({0, 0, painting.w, painting.h}, [&](int y) {
        for (int x = 0; x < painting.w; ++x) {
            const Vec2 at{x + 0.5f, y + 0.5f};
            bool inside = false;
            float away = 1;  // from the outline
            for (std::size_t i = 0; i < corners.size(); ++i) {
                const Vec2 a = corners[i], b = corners[(i + 1) % corners.size()], way = b - a, from = at - a;
                if ((a.y > at.y) != (b.y > at.y) && at.x < a.x + way.x * from.y / way.y) inside = !inside;
                const float length = std::max(way.x * way.x + way.y * way.y, 0.01f);
                const Vec2 off = from - way * std::clamp((from.x * way.x + from.y * way.y) / length, 0.f, 1.f);
                away = std::min(away, std::hypot(off.x, off.y));
            }
            Uint8& opacity = row_of(painting, y)[x].a;
            opacity = Uint8(opacity * (inside ? 0.5f + away / 2 : 0.5f - away / 2));
        }
    });
}

// What is painted on black, in a thin frame, is lifted off both: the darker, the more of the ground is seen. A thing
// that goes on behind the frame ends softly there, and the light around it sooner.
constexpr int frame = 5;
bool is_framed(SDL_Surface& painting) {
    const SDL_Color *top = row_of(painting, 3), *side = row_of(painting, painting.h / 2);
    return painting.w == 60 && painting.h == 60 && top[painting.w / 2].a == 255 && side[3].a == 255;
}
// What is solid hides the ground also where it is dark itself: between lighter places on all sides.
Surface lift_off(SDL_Surface& painting, bool solid) {
    constexpr int lit = 50, reach = 14;
    const auto light_at = [&](int x, int y) {
        const SDL_Color p = row_of(painting, y + frame)[x + frame];
        return int(std::max({p.r, p.g, p.b}));
    };
    const auto leads_to_light = [&](int x, int y, int right, int down) {
        for (int i = 0; i <= reach; ++i, x += right, y += down) {
            if (y >= painting.h - 2 * frame) return true;  // most go on below
            if (x < 0 || y < 0 || x >= painting.w - 2 * frame) return false;
            if (light_at(x, y) > lit) return true;
        }
        return false;
    };
    constexpr float dark = 20, bright = 120, short_way = 3, long_way = 14;
    Surface lifted = make_surface(painting.w - 2 * frame, painting.h - 2 * frame);
    for (int y = 0; y < lifted->h; ++y)
        for (int x = 0; x < lifted->w; ++x) {
            const SDL_Color p = row_of(painting, y + frame)[x + frame];
            const bool inside = solid && leads_to_light(x, y, 1, 0) && leads_to_light(x, y, -1, 0) &&
                                leads_to_light(x, y, 0, 1) && leads_to_light(x, y, 0, -1);
            const float light = inside ? 255 : light_at(x, y), body = std::clamp((light - dark) * 3, 0.f, 255.f);
            const float across = std::min(x, lifted->w - 1 - x) + 1.f, down = std::min(y, lifted->h - 1 - y) + 1.f;
            const float way = short_way + (long_way - short_way) * std::clamp(1 - light / bright, 0.f, 1.f);
            const float share = std::min(across / way, 1.f) * std::min(down / way, 1.f);
            const float kept = share * std::min(body / std::max(light, 1.f), 1.f);
            row_of(*lifted, y)[x] = {Uint8(p.r * kept), Uint8(p.g * kept), Uint8(p.b * kept), Uint8(body * share)};
        }
    return lifted;
}

// A belt is painted from the front only: the same upside down, in the shade, is its back. They meet at both ends.
Surface closed(SDL_Surface& front) {
    constexpr float shade = 0.45f;
    const auto end = [&](int x) {
        int sum = 0, seen = 0;
        for (int y = 0; y < front.h; ++y)
            if (row_of(front, y)[x].a > 127) sum += y, ++seen;
        return seen > 0 ? float(sum) / seen : 0;
    };
    const float left = end(2), right = end(front.w - 3);
    const int back = std::max(int(front.h - 2 * std::min(left, right)), 0);
    Surface whole = make_surface(front.w, front.h + back);
    for (int y = 0; y < whole->h; ++y)
        for (int x = 0; x < whole->w; ++x) {
            const int turned = int(2 * (left + (right - left) * x / front.w)) - (y - back);
            Colour behind = turned >= 0 && turned < front.h ? colour_of(row_of(front, turned)[x]) : nothing;
            behind = {behind.r * shade, behind.g * shade, behind.b * shade, behind.a};
            row_of(*whole, y)[x] = pixel(over(y >= back ? colour_of(row_of(front, y - back)[x]) : nothing, behind));
        }
    return whole;
}

// Twice as large, by a curve through four neighbours that keeps edges sharp. Of sums only.
Surface doubled(SDL_Surface& small) {
    constexpr float shares[] = {-0.0469f, 0.2969f, 0.8906f, -0.1406f};
    const auto blend = [&](auto neighbour, bool later) {
        float r = 0, g = 0, b = 0, a = 0;
        for (int i = 0; i < 4; ++i) {
            const SDL_Color c = neighbour(later ? i - 1 : i - 2);
            const float share = shares[later ? 3 - i : i];
            r += c.r * share, g += c.g * share, b += c.b * share, a += c.a * share;
        }
        a = std::clamp(a, 0.f, 255.f);
        const auto part = [&](float value) { return Uint8(std::clamp(value, 0.f, a) + 0.5f); };
        return SDL_Color{part(r), part(g), part(b), part(a)};
    };
    Surface wide = make_surface(small.w * 2, small.h), large = make_surface(small.w * 2, small.h * 2);
    each_row({0, 0, wide->w, wide->h}, [&](int y) {
        const SDL_Color* row = row_of(small, y);
        for (int x = 0; x < wide->w; ++x)
            row_of(*wide, y)[x] = blend([&](int i) { return row[std::clamp(x / 2 + i, 0, small.w - 1)]; }, x % 2);
    });
    each_row({0, 0, large->w, large->h}, [&](int y) {
        for (int x = 0; x < large->w; ++x)
            row_of(*large, y)[x] =
                blend([&](int i) { return row_of(*wide, std::clamp(y / 2 + i, 0, wide->h - 1))[x]; }, y % 2);
    });
    return large;
}

}  // namespace

Surface cut_thing(Surface painting, const Cut& cut) {
    constexpr int enough = 200;  // pixels
    if (!painting) return nullptr;
    if (!cut.outline.empty()) cut_out(*painting, cut.outline);
    const bool framed = cut.outline.empty() && is_framed(*painting);
    painting = framed ? lift_off(*painting, cut.solid) : cut_to_ink(std::move(painting));
    if (!painting) return nullptr;
    if (cut.front) painting = closed(*painting);
    if (!framed) begin_sums(*painting);
    while (std::max(painting->w, painting->h) < enough) painting = doubled(*painting);
    finish_sums(*painting);
    return cut_to_ink(std::move(painting));
}
