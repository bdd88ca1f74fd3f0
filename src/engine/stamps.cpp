/*
 * Cuts the pictures of tiles into stamps and keeps them by picture, colour, turn and size.
 * Stamps::find makes a missing one: find_original has the picture painted or takes it from a chain
 * of halved sizes, then it is stretched, turned, tinted and finished. Up to finish_sums the
 * colours are multiplied by their opacity, and these steps rely on it. A stamp cut from a picture
 * that is still being painted isn't whole; forget_unfinished drops it, so that the next find cuts
 * it anew.
 */
#include "engine/stamps.h"

#include <bit>
#include <numbers>

#include "engine/other_painters.h"
#include "engine/picture_files.h"
#include "engine/pixels.h"
#include "engine/skins.h"
#include "engine/stand_ins.h"

// Here colours are summed up by their share, until a stamp is finished.
namespace {

// The mean of four pixels, rounded by the 2: 1, 2, 2 and 2 give (7 + 2) / 4 = 2. An odd last row
// or column is left out (5 wide becomes 2), but a side of 1 stays 1 and is read twice.
Surface halved(SDL_Surface& from) {
    Surface half = make_surface(std::max(from.w / 2, 1), std::max(from.h / 2, 1));
    for (int y = 0; y < half->h; ++y) {
        const SDL_Color *above = row_of(from, 2 * y), *below = row_of(from, std::min(2 * y + 1, from.h - 1));
        for (int x = 0; x < half->w; ++x) {
            const int left = 2 * x, right = std::min(left + 1, from.w - 1);
            const auto mean = [&](auto part) {
                return Uint8((above[left].*part + above[right].*part + below[left].*part + below[right].*part + 2) / 4);
            };
            row_of(*half, y)[x] = {mean(&SDL_Color::r), mean(&SDL_Color::g), mean(&SDL_Color::b), mean(&SDL_Color::a)};
        }
    }
    return half;
}

// A picture is painted as large as it was needed so far, and halved from there.
struct Original {
    int width = 0;                // that it was painted for
    std::vector<Surface> sizes;   // each half as large as the last
    std::future<Surface> coming;  // the whole of what shows its ground so far
};

void put(Original& original, Surface painted) {
    if (!painted) return;
    original.sizes.clear();
    begin_sums(*painted);
    original.sizes.push_back(std::move(painted));
}

void paint(Original& original, const std::string& name, int width) {
    const Vec2 size = tile_size(Picture(name)) * 100;
    const float by = float(width) / size.x;
    Surface painted = read_picture(name);
    if (!painted && skin_of(name)) painted = paint_skin(*skin_of(name), size, by);
    original.width = width;
    original.coming = {};
    if (!painted) {
        Painted stand_in = paint_stand_in(name, size, by);
        painted = std::move(stand_in.surface);
        if (stand_in.whole) {
            original.coming = paint_elsewhere(std::move(stand_in.whole));
            if (!original.sizes.empty()) return;  // who is there already stays until he is sharp
        }
    }
    put(original, std::move(painted));
}

using Originals = std::unordered_map<std::string, Original>;

// Above 4194304 pixels everything goes except pictures that are still being painted, whose work
// would be lost. Even the one asked for can go, so find_original looks it up again afterwards.
void make_room(Originals& kept) {
    constexpr std::size_t most_pixels = 4 << 20;
    std::size_t pixels = 0;
    for (const auto& [_, original] : kept)
        for (const Surface& size : original.sizes) pixels += std::size_t(size->w) * size->h;
    if (pixels > most_pixels) std::erase_if(kept, [](auto& one) { return !one.second.coming.valid(); });
}

// The surface still belongs to the kept originals and may be gone after the next call of
// find_original.
struct Found {
    SDL_Surface* surface;  // the smallest that is large enough; none: there is nothing to show
    bool whole;
};
Found find_original(const std::string& name, int width) {
    static auto& kept = *new Originals;
    if (kept[name].width < width) {
        make_room(kept);
        paint(kept[name], name, width);
    }
    Original& original = kept[name];
    auto& sizes = original.sizes;
    put(original, take_painted(original.coming));
    if (sizes.empty()) return {nullptr, true};
    std::size_t fit = 0;
    // Halves on demand. Of a picture 800 wide, a request for 150 goes past 800 and 400, both at
    // least 300, and takes 200. The width must be at least 1, or this wouldn't end.
    while (sizes[fit]->w >= 2 * width)
        if (++fit == sizes.size()) sizes.push_back(halved(*sizes.back()));
    return {sizes[fit].get(), !original.coming.valid()};
}

Surface stretched(SDL_Surface& from, int width, int height) {
    if (from.w == width && from.h == height) return Surface(SDL_DuplicateSurface(&from));
    Surface sized = make_surface(width, height);
    if (sized) SDL_SoftStretchLinear(&from, nullptr, sized.get(), nullptr);
    return sized;
}

// Against the clock, in a picture that holds all of it.
Surface turned(SDL_Surface& from, float degrees) {
    const float angle = degrees * std::numbers::pi_v<float> / 180, c = std::cos(angle), s = std::sin(angle);
    const auto room = [](float one, float other) { return int(std::ceil(std::abs(one) + std::abs(other) - 0.01f)); };
    Surface turned = make_surface(room(from.w * c, from.h * s), room(from.w * s, from.h * c));
    for (int y = 0; turned && y < turned->h; ++y)
        for (int x = 0; x < turned->w; ++x) {
            const Vec2 at{x + 0.5f - turned->w / 2.f, y + 0.5f - turned->h / 2.f};
            // In 256ths of a pixel.
            const int own_x = int(std::floor((at.x * c - at.y * s + from.w / 2.f - 0.5f) * 256));
            const int own_y = int(std::floor((at.x * s + at.y * c + from.h / 2.f - 0.5f) * 256));
            const int left = own_x >> 8, top = own_y >> 8, right_share = own_x & 255, low_share = own_y & 255;
            int sums[4] = {};
            for (int i = 0; i < 4; ++i) {
                const int px = left + i % 2, py = top + i / 2;
                if (px < 0 || py < 0 || px >= from.w || py >= from.h) continue;
                // The four shares add up to 256 * 256, hence the shift by 16 below. With 64 to the
                // right and 128 down they are 24576, 8192, 24576 and 8192, together 65536.
                const int share = (i % 2 ? right_share : 256 - right_share) * (i / 2 ? low_share : 256 - low_share);
                const SDL_Color p = row_of(from, py)[px];
                sums[0] += p.r * share, sums[1] += p.g * share, sums[2] += p.b * share, sums[3] += p.a * share;
            }
            row_of(*turned, y)[x] = {Uint8(sums[0] >> 16), Uint8(sums[1] >> 16), Uint8(sums[2] >> 16),
                                     Uint8(sums[3] >> 16)};
        }
    return turned;
}

void tint(SDL_Surface& surface, SDL_Color colour) {
    for (int y = 0; y < surface.h; ++y)
        for (SDL_Color* p = row_of(surface, y); p < row_of(surface, y) + surface.w; ++p) {
            const auto tinted = [](int part, int by) { return Uint8(part * by / 255); };
            *p = {tinted(p->r, colour.r), tinted(p->g, colour.g), tinted(p->b, colour.b), tinted(p->a, colour.a)};
        }
}

}  // namespace

SDL_Rect Stamp::around(Vec2 cell_middle) const {
    const Vec2 middle = cell_middle + offset;
    return {int(std::lround(middle.x - surface->w / 2.f)), int(std::lround(middle.y - surface->h / 2.f)), surface->w,
            surface->h};
}

// Takes the address of the name for the picture, so equal pictures must return the same string
// object. The width is doubled to leave its lowest bit for stands.
std::size_t Stamps::Hash::operator()(const Key& key) const {
    std::size_t sum = std::hash<const void*>()(&key.picture.name());
    for (std::size_t part : {std::size_t(key.colour), std::size_t(key.turn), std::size_t(key.width * 2 + key.stands),
                             std::size_t(key.height)})
        sum = (sum ^ part) * 0x9E3779B97F4A7C15u;
    return sum ^ sum >> 32;
}

// A turn of 44 degrees is rounded to step 15 and drawn at 45. Having nothing to show is remembered
// as well. The pointer stays good while others are added, until its stamp is erased.
Stamp* Stamps::find(const Tile& tile, bool stands) {
    constexpr float turn_steps = 3;  // degrees: nobody sees less
    const SDL_Color c = pixel(tile.colour);
    const Key key{tile.picture,
                  std::uint32_t(c.r) << 24 | c.g << 16 | c.b << 8 | c.a,
                  int(std::lround(tile.turn / turn_steps)),
                  int(std::lround(tile.scale.x * 100)),
                  int(std::lround(tile.scale.y * 100)),
                  stands};
    auto [found, is_new] = stamps_.try_emplace(key);
    if (is_new) found->second = make(tile, key.turn * turn_steps, stands);
    return found->second.surface ? &found->second : nullptr;
}

// Pointers that find gave to such stamps are dead after this.
void Stamps::forget_unfinished() {
    std::erase_if(stamps_, [](auto& kept) { return !kept.second.whole; });
}

Stamp Stamps::make(const Tile& tile, float turn, bool stands) const {
    const float cell = ground_.cell.x * detail_;
    const Vec2 whole = tile_size(tile.picture) * cell, size{whole.x * tile.scale.x, whole.y * tile.scale.y};
    const auto pixels = [](float length) { return std::max(int(std::ceil(length - 0.01f)), 1); };
    if (size.x <= 0 || size.y <= 0) return {};
    // The original is asked for in the tile's unscaled width, so that tiles of different scales
    // share it.
    const Found from = find_original(tile.picture.name(), pixels(whole.x));
    if (!from.surface) return {};
    Stamp stamp{.surface = stretched(*from.surface, pixels(size.x), pixels(size.y)), .whole = from.whole};
    if (stamp.surface && turn != 0) stamp.surface = turned(*stamp.surface, turn);
    if (!stamp.surface) return stamp;
    const SDL_Color colour = pixel(tile.colour);
    // The picture's colours are multiplied by their opacity, so the tint's must be too: 200 at an
    // opacity of 128 becomes 100.
    if (tile.colour != white)
        tint(*stamp.surface, {Uint8(colour.r * colour.a / 255), Uint8(colour.g * colour.a / 255),
                              Uint8(colour.b * colour.a / 255), colour.a});
    finish_sums(*stamp.surface);
    if (stands) {
        // Lifts the middle until the lower edge meets that of the cell: 100 by 180 over a cell of
        // 100 by 50 goes up by (180 - 50) / 2 = 65. The turn swings this way along, so the foot
        // stays put.
        const float up = (size.y - size.x * ground_.cell.y / ground_.cell.x) / 2;
        const float angle = turn * std::numbers::pi_v<float> / 180;
        stamp.offset = {-up * std::sin(angle), -up * std::cos(angle)};
    }
    return stamp;
}
