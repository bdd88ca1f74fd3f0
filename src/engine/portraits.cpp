/*
 * Reads a picture's line of words into a Portrait and draws its painting turned, scaled, mirrored
 * and dyed onto a surface. read_portrait() takes the first word as the painting's name and leaves
 * the rest to read_look(). Places are in percent of the width until unpack() has the surface and
 * turns them into pixels. ink() and lay_over() use that surface directly, so unpack() must have
 * returned true before them.
 */
#include "engine/portraits.h"

#include <numbers>

#include "engine/pixels.h"
#include "engine/text.h"
#include "engine/type.h"

// How little a colour looks like skin: 0 to 1.
static float foreignness(Colour c) {
    const float high = std::max({c.r, c.g, c.b}), low = std::min({c.r, c.g, c.b});
    // Near grey there is no hue to judge, and the division below would blow up small differences.
    if (high - low < 0.05f) return 0;
    if (high != c.r || c.g < c.b) return 1;
    // Red is highest and blue lowest here, so this runs from 0 at red to 1 at yellow. From 0.2 to
    // 0.85 counts fully as skin; beyond that it fades out within an eighth: 0.1 gives 0.8.
    const float yellow = (c.g - c.b) / (high - low);  // 0 is red
    return std::clamp(std::max(0.2f - yellow, yellow - 0.85f) * 8, 0.f, 1.f);
}

Colour Dye::operator()(Colour c) const {
    if (hue != 0 || strength != 1) {
        // Turns the colour around the grey axis; strength scales its distance from grey, so 0
        // leaves only grey. With hue 120, along is -0.5 and aside 0.5, and pure red (1, 0, 0)
        // becomes pure green.
        const float angle = hue * std::numbers::pi_v<float> / 180, grey = (c.r + c.g + c.b) / 3;
        const float along = std::cos(angle) * strength,
                    aside = std::sin(angle) * strength / std::numbers::sqrt3_v<float>;
        const auto turned = [&](float part, float next, float last) {
            return std::clamp(grey + (part - grey) * along + (last - next) * aside, 0.f, 1.f);
        };
        const Colour other{turned(c.r, c.g, c.b), turned(c.g, c.b, c.r), turned(c.b, c.r, c.g), c.a};
        c = mix(c, other, skin ? 1 : foreignness(c));
    }
    if (tint != white) {  // some of the own colours stay
        // Brightness stands in for the part of the colour that is taken away, so that a tint also
        // shows where its own channel was dark. Pure red becomes 0.695, 0.195, 0.195 before the
        // tint multiplies it.
        const float seen = 0.65f * (0.3f * c.r + 0.55f * c.g + 0.15f * c.b);
        c = {(c.r * 0.5f + seen) * tint.r, (c.g * 0.5f + seen) * tint.g, (c.b * 0.5f + seen) * tint.b, c.a};
    }
    return {c.r * light, c.g * light, c.b * light, c.a};
}

Portrait read_look(const std::string& look) {
    Portrait found;
    Cut cut;
    // atof needs a terminated string, which a view doesn't promise. Text that is no number gives
    // 0.
    const auto number = [](std::string_view text) { return float(std::atof(std::string(text).c_str())); };
    for (const std::string& word : types::words(look)) {
        const auto parts = split(word, "=");
        const std::string_view what = parts[0], value = parts.back();
        // "at=46,21,48" puts the face at 46, 21 with a reach of 24, half of the last number. With
        // more or fewer than three numbers it is ignored.
        if (what == "at")
            if (const auto place = split(value, ","); place.size() == 3)
                found.face = {number(place[0]), number(place[1])}, found.reach = number(place[2]) / 2;
        if (what == "turn") found.turn = number(value);
        // Both words set the same hue, so the later one wins; only "cloth" spares skin.
        if (what == "hue" || what == "cloth") found.dye.hue = number(value), found.dye.skin = what == "hue";
        if (what == "strength") found.dye.strength = number(value) / 100;
        if (what == "light") found.dye.light = number(value) / 100;
        if (what == "tint") types::read("#" + std::string(value), found.dye.tint);
        if (what == "nimbus") types::read("#" + std::string(value), found.nimbus);
        if (what == "mirrored") found.mirrored = true;
        if (what == "crest") found.crested = true;
        if (what == "cut") cut.outline = value;
        if (what == "front") cut.front = true;
        if (what == "hollow") cut.hollow = true;
        if (what == "glows") cut.glows = true;
    }
    // Without a reach there is no face to show, so a cut is needed. With one, only an outline asks
    // for a cut; "front", "hollow" or "glows" alone don't.
    if (found.reach == 0 || !cut.outline.empty()) found.cut = cut;
    return found;
}

Portrait read_portrait(const std::string& look) {
    const std::string name = look.substr(0, look.find(' '));
    if (name.empty()) return {};
    Portrait found = read_look(look);
    found.packed = find_painting("painted_" + name, found.cut);
    return found;
}

bool Portrait::unpack() {
    painting = packed.get();
    if (!painting) return false;
    // One percent of the width measures both directions. At 400 pixels a face at 46, 21 moves to
    // 184, 84, and a second call would scale it again.
    const float percent = painting->w / 100.f;
    face = face * percent;
    reach *= percent;
    return true;
}

SDL_Rect Portrait::ink() const {
    // Looks at every second pixel of every second row, which is why the right and lower edges lie
    // a whole step behind the last hit.
    constexpr int visible = 24, step = 2;
    int left = painting->w, right = 0, top = painting->h, bottom = 0;
    for (int y = 0; y < painting->h; y += step)
        for (int x = 0; x < painting->w; x += step) {
            if (row_of(*painting, y)[x].a < visible) continue;
            left = std::min(left, x), right = std::max(right, x + step);
            top = std::min(top, y), bottom = std::max(bottom, y + step);
        }
    // With nothing visible, right - left is negative; the sides are still at least 1.
    return {left, top, std::max(right - left, 1), std::max(bottom - top, 1)};
}

void Portrait::lay_over(SDL_Surface& below, Vec2 there, Vec2 point, float scale, bool other_way) const {
    // The smaller the scale, the more painting pixels fall on one of the surface. At 0.25 there
    // are 5 taps a side, 0.8 apart, from -1.6 to 1.6 around the middle. The scale must be above 0.
    const int taps = std::clamp(int(std::ceil(1 / scale)), 1, 8) + 1;  // along each side of a pixel
    const float step = 1 / scale / taps, first = -step * (taps - 1) / 2;
    // A mirrored painting that is shown the other way round is back as it was painted.
    const float way = other_way != mirrored ? -1 : 1, angle = turn * std::numbers::pi_v<float> / 180;
    // These lead backwards, from the surface into the painting, hence the division by the scale.
    const float along = std::cos(angle) / scale, aside = std::sin(angle) / scale;
    const int most = int(std::hypot(painting->w, painting->h) * scale) + 1;  // as far as it can reach
    paint_over(below, {int(there.x) - most, int(there.y) - most, 2 * most, 2 * most}, [&](float x, float y) {
        const Vec2 from{way * (x - there.x), y - there.y};
        const Vec2 at{point.x + from.x * along + from.y * aside + first,
                      point.y + from.y * along - from.x * aside + first};
        float r = 0, g = 0, b = 0, a = 0;
        for (int i = 0; i < taps; ++i) {
            const int py = int(std::floor(at.y + i * step));
            // Taps outside the painting add nothing but still count in the divisor at the end, so
            // its edges come out soft.
            if (py < 0 || py >= painting->h) continue;
            const SDL_Color* row = row_of(*painting, py);
            for (int j = 0; j < taps; ++j) {
                const int px = int(std::floor(at.x + j * step));
                if (px < 0 || px >= painting->w) continue;
                const SDL_Color c = row[px];
                // Weighted by opacity, so that the unseen colour of transparent pixels doesn't
                // bleed into the edges.
                r += float(c.r * c.a), g += float(c.g * c.a), b += float(c.b * c.a), a += c.a;
            }
        }
        if (a <= 0) return nothing;
        // Takes out the weight and brings 0 to 255 down to 0 to 1. The check above keeps this from
        // dividing by 0.
        const float share = 1 / a / 255;
        return dye({r * share, g * share, b * share, a / (255.f * taps * taps)});
    });
}
