/*
 * Blends a repeating picture of fog into a surface, by how thick the fog is at each place.
 * Thickness is first averaged over neighbouring cells, then read at the corners of small squares,
 * and lay spreads those corner values over the pixels in whole numbers. Nothing is kept between
 * calls, so tiles and lifting times are read anew each time.
 */
#include "engine/mist.h"

#include "engine/clock.h"
#include "engine/pixels.h"

namespace {

constexpr int square = 8;  // pixels: fog is reckoned at their corners, and most are all fog or none

// By cell, each mixed with its neighbours; read between the cells.
struct Thickness {
    Cell first;
    int width, height;
    std::vector<float> values;

    template <class Of>
    Thickness(Cell low, Cell high, Of of)
        : first(low), width(high.x - low.x + 1), height(high.y - low.y + 1), values(width * height) {
        // One cell wider on each side than the result, so that cells at the rim have all nine
        // values to average.
        std::vector<float> own((width + 2) * (height + 2));
        for (int i = 0; i < int(own.size()); ++i)
            own[i] = of(Cell{low.x - 1 + i % (width + 2), low.y - 1 + i / (width + 2)});
        for (int i = 0; i < int(values.size()); ++i)
            for (int near = 0; near < 9; ++near)
                values[i] += own[(i / width + near / 3) * (width + 2) + i % width + near % 3] / 9;
    }
    float at(Vec2 place) const {  // from the corner of the cell 0 0
        // A value belongs to the middle of its cell, half a cell from the corner that places are
        // counted from.
        const float x = place.x - 0.5f - first.x, y = place.y - 0.5f - first.y;
        // Held one short of the end, because the next column and row are read too. The grid must
        // be at least 2 by 2.
        const int left = std::clamp(int(x), 0, width - 2), low = std::clamp(int(y), 0, height - 2);
        const float right_share = x - left, high_share = y - low;
        const float* below = &values[low * width + left];
        const float* above = below + width;
        return (below[0] * (1 - right_share) + below[1] * right_share) * (1 - high_share) +
               (above[0] * (1 - right_share) + above[1] * right_share) * high_share;
    }
};

}  // namespace

float Mist::thickness_of(Cell at) const {
    // A tile that is there counts in full, even if its cell is still listed as lifting.
    if (tiles.at(at)) return 1;
    const auto found = lifting.empty() ? lifting.end() : lifting.find(at);
    // With 0.35 seconds to lift, 0.07 seconds leave 0.8 of the fog. After the full time the entry
    // counts as 0, whether or not it is removed.
    return found == lifting.end() ? 0 : float(std::max(1 - (game_clock.now - found->second) / fog_lifts, 0.));
}

// Of all squares, from 0 to 255.
std::vector<int> Mist::thickness_at_corners(SDL_Point corner, int columns, int rows) const {
    const auto in_cells = [&](int column, int row) {
        // Pixel rows run downwards and cells upwards, hence the minus.
        const Vec2 share{(corner.x + column * square) / detail / ground.cell.x,
                         -(corner.y + row * square) / detail / ground.cell.y};
        return ground.isometric ? Vec2{share.y + share.x, share.y - share.x} : share;
    };
    Vec2 low = in_cells(0, 0), high = low;
    // On an isometric ground the rectangle becomes a slanted one, so its outermost cells may lie
    // at any of the four corners.
    for (Vec2 p : {in_cells(columns, 0), in_cells(0, rows), in_cells(columns, rows)}) {
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    const auto whole = [](float part) { return int(std::floor(part)); };
    // The margin covers the half cell by which reading is shifted and the neighbour that is mixed
    // in. It also keeps the differences in at() positive, where int() rounds down.
    const Thickness thickness({whole(low.x) - 1, whole(low.y) - 1}, {whole(high.x) + 2, whole(high.y) + 2},
                              [&](Cell at) { return thickness_of(at); });
    std::vector<int> thick;
    for (int row = 0; row <= rows; ++row)
        for (int column = 0; column <= columns; ++column) {
            // Up to 0.25 there is no fog and from 0.85 it is full. Between them a smooth curve
            // avoids a visible edge: 0.55 gives one half.
            const float share = std::clamp((thickness.at(in_cells(column, row)) - 0.25f) / 0.6f, 0.f, 1.f);
            thick.push_back(int(share * share * (3 - 2 * share) * 255 + 0.5f));
        }
    return thick;
}

void Mist::lay(SDL_Surface& below, SDL_Point corner) const {
    // Only whole squares are covered: of a width of 20, the first 16 pixels.
    const int columns = below.w / square, rows = below.h / square;
    const std::vector<int> thick = thickness_at_corners(corner, columns, rows);
    // The remainder of a negative number is negative in C++: -3 in a size of 64 gives -3, then 61.
    const auto turn = [](int place, int size) { return (place % size + size) % size; };
    for (int i = 0; i < columns * rows; ++i) {
        // Each row has one corner more than it has squares, hence columns + 1.
        const int* upper = &thick[i / columns * (columns + 1) + i % columns];
        const int* lower = upper + columns + 1;
        if (upper[0] + upper[1] + lower[0] + lower[1] == 0) continue;
        const SDL_Point first{i % columns * square, i / columns * square};
        for (int y = 0; y < square; ++y) {
            const SDL_Color* from = row_of(billows, turn(corner.y + first.y + y, billows.h));
            SDL_Color* to = row_of(below, first.y + y) + first.x;
            // Both sides are still multiplied by the square's size, and the share below is divided
            // by its square. Four corners of 255 give 255 * 8 * 8 / 64 = 255.
            const int left = upper[0] * (square - y) + lower[0] * y, right = upper[1] * (square - y) + lower[1] * y;
            int column = turn(corner.x + first.x, billows.w);
            for (int x = 0; x < square; ++x) {
                const int share = (left * (square - x) + right * x) / (square * square);
                const auto mixed = [&](int above, int under) {
                    return Uint8((above * share + under * (255 - share)) / 255);
                };
                const SDL_Color fog = from[column];
                // Fog counts as opaque. Over an empty pixel a share of 128 gives an alpha of 128
                // and colours already multiplied by it.
                to[x] = {mixed(fog.r, to[x].r), mixed(fog.g, to[x].g), mixed(fog.b, to[x].b), mixed(255, to[x].a)};
                if (++column == billows.w) column = 0;
            }
        }
    }
}
