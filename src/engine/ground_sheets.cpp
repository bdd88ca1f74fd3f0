/*
 * Paints a node's ground at one detail on sheets of 256 pixels, each with a floor and a fog part.
 * begin_frame() reads what changed in the layers and marks the parts it touches as stale; sheet()
 * paints stale parts when somebody asks for them. Tiles come as stamps, ready surfaces that are
 * laid on the floor and, for walls, also handed out as textures to be drawn over whoever stands
 * behind them. Everything counts in pixels of the whole ground with y down, and a sheet's corner
 * is subtracted last.
 */
#include "engine/ground_sheets.h"

#include "engine/clock.h"
#include "engine/colour_filter.h"
#include "engine/other_painters.h"
#include "engine/pixels.h"

namespace {

constexpr float reach = 1.8f;  // of a tile's picture from the middle of its cell, in widths of a cell

const Tile wall_shade{.picture = Picture("Wall_shade")};  // around the foot of every wall

Colour tinted(Colour c, Colour tint) { return {c.r * tint.r, c.g * tint.g, c.b * tint.b, c.a * tint.a}; }

// Those whose middle lies there, from the back to the front. Pixels of the whole.
template <class Call>
void for_each_cell(const Ground& ground, float detail, const SDL_FRect& area, Call call) {
    // Both kinds of ground turn the area into a range of cell middles. In an isometric one, x + y
    // and x - y are both even or both odd, so the first aside is moved by one where it doesn't fit
    // its row. Then the halves come out whole: row 3 with aside 1 is cell {2, 1}.
    const float width = ground.cell.x * detail, height = ground.cell.y * detail;
    const float left = area.x / width, right = (area.x + area.w) / width;
    // Pixels count downwards and cells upwards, so the top of the area gives the highest y.
    const float high = -area.y / height, low = -(area.y + area.h) / height;
    const auto up = [](float part) { return int(std::ceil(part)); };
    const auto down = [](float part) { return int(std::floor(part)); };
    if (!ground.isometric) {
        // Half a cell is taken off because middles lie at x + 0.5. With cells 100 pixels wide, an
        // area from 0 to 256 gives x from 0 to 2, whose middles are at 50, 150 and 250. From the
        // highest y down is from back to front.
        for (int y = down(high - 0.5f); y >= up(low - 0.5f); --y)
            for (int x = up(left - 0.5f); x <= down(right - 0.5f); ++x) call(Cell{x, y});
        return;
    }
    // In a row x + y stays the same, and x - y grows by two.
    for (int row = down(2 * high - 1); row >= up(2 * low - 1); --row)
        for (int aside = up(2 * left) + ((up(2 * left) ^ row) & 1); aside <= down(2 * right); aside += 2)
            call(Cell{(row + aside) / 2, (row - aside) / 2});
}

SDL_FRect wider(const SDL_FRect& area, float by) {
    return {area.x - by, area.y - by, area.w + 2 * by, area.h + 2 * by};
}

}  // namespace

// The ground is copied, so sheets keep the cell size and shape the node had when they were made.
// ground_ has to stay declared before stamps_, which is built from it.
GroundSheets::GroundSheets(SDL_Renderer* renderer, const Node& node, float detail)
    : detail(detail), renderer_(renderer), node_(node), ground_(*node.ground.operator->()), stamps_(ground_, detail) {}

void GroundSheets::begin_frame() {
    constexpr long a_while = 300;  // frames
    // The test runs once in 300 frames, so an unused sheet goes 301 to 600 frames after its last
    // use.
    if (++frame_ % a_while == 0)
        std::erase_if(sheets_, [&](auto& kept) { return frame_ - kept.second.used > a_while; });
    find_layers();
    bool all = false;
    for (Layer& layer : layers_) {
        // Each layer is asked even when everything is to be painted anew, since asking moves its
        // number on. Otherwise the same changes would come again in the next frame.
        const auto changes = layer.tiles->changes_since(layer.asked);
        all = all || !changes;
        if (all) continue;
        for (const auto& [at, when] : *changes) {
            // Fog that was cleared doesn't go at once: the cell is kept with the time of its
            // change, and lift_fog() has it repainted until it is gone. Any other change shows on
            // the next painting.
            if (layer.tiles->kind == Tiles::cover && !layer.tiles->at(at)) {
                lifting_[at] = when;
            } else {
                spoil(layer, at);
            }
        }
    }
    // This comes after the changes were read, so that cells cleared just now take part in the
    // step.
    lift_fog();
    show_new_paintings();
    if (!all) return;
    for (auto& [_, sheet] : sheets_) sheet.floor.stale = sheet.fog.stale = true;
}

bool GroundSheets::Layer::looks_like(const Layer& other) const {
    // The number of seen changes is left out: it differs between a fresh layer and a known one
    // that looks the same.
    return node == other.node && picture == other.picture && tint == other.tint && moved == other.moved;
}

void GroundSheets::find_layers() {
    std::vector<Layer> layers;
    for (const Node* child : node_.children()) {
        // A layer that is switched off or fully transparent isn't in the list, so switching it
        // changes the list and brings everything to be painted anew.
        if (!child->tiles || !child->active() || !child->canvas_on || child->opacity <= 0) continue;
        layers.push_back({child, child->tiles.operator->(), child->picture,
                          tinted(child->colour, {1, 1, 1, child->opacity}), child->position.flat()});
    }
    const auto same = [](const Layer& one, const Layer& other) { return one.looks_like(other); };
    const std::pair backdrop{node_.picture, node_.colour};
    // If nothing differs, the old layers stay, with their numbers. Otherwise the fresh ones start
    // at 0, for which changes_since() has no answer, and begin_frame() marks all sheets as stale.
    if (backdrop == backdrop_ && std::ranges::equal(layers, layers_, same)) return;
    backdrop_ = backdrop;
    layers_ = std::move(layers);  // which have asked for nothing yet
}

void GroundSheets::lift_fog() {
    constexpr double steps = 20;  // a second: more aren't seen, but take time
    // At 1.23 seconds the step is 24, and nothing more happens until it turns 25 at 1.25 seconds.
    if (const long step = long(game_clock.now * steps); step == std::exchange(lifted_, step)) return;
    for (const Layer& layer : layers_)
        if (layer.tiles->kind == Tiles::cover)
            for (const auto& [at, _] : lifting_) spoil(layer, at);
    // Cells are dropped after their sheets were marked, not before: this way the sheets are
    // painted one last time without them. In the other order a last trace of fog would stay.
    std::erase_if(lifting_, [](auto& cell) { return game_clock.now - cell.second > fog_lifts; });
}

// All at once: each may be seen on several sheets.
void GroundSheets::show_new_paintings() {
    if (unfinished_.empty() || !all_is_painted()) return;
    // Unfinished stamps must be forgotten before the tiles are marked, or the next painting would
    // find the same incomplete stamps again.
    stamps_.forget_unfinished();
    for (const auto& [layer, at] : std::exchange(unfinished_, {})) spoil(layer, at);
}

void GroundSheets::spoil(const Layer& layer, Cell changed) {
    const bool fog = layer.tiles->kind == Tiles::cover;  // mixes with the next two cells
    const Vec2 middle = pixel_of(layer, changed);
    // A tile's reach is measured in widths of a cell in both directions. With cells of 100 pixels,
    // a tile with its middle at 300 reaches from 120 to 480 and so touches sheets 0 and 1.
    const Vec2 around = fog ? ground_.cell * (2 * detail) : Vec2{1, 1} * (reach * ground_.cell.x * detail);
    const auto place = [](float pixel) { return int(std::floor(pixel / side)); };
    // Sheets that don't exist are passed over: they will be painted from the tiles as they are
    // then.
    for (int y = place(middle.y - around.y); y <= place(middle.y + around.y); ++y)
        for (int x = place(middle.x - around.x); x <= place(middle.x + around.x); ++x)
            if (const auto found = sheets_.find({x, y}); found != sheets_.end())
                (fog ? found->second.fog : found->second.floor).stale = true;
}

Vec2 GroundSheets::pixel_of(const Layer& layer, Cell at, Vec2 moved) const {
    const Vec2 place = ground_.middle(at) + layer.moved + moved;
    // The ground's y goes up and a surface's goes down, hence the minus.
    return {place.x * detail, -place.y * detail};
}

GroundSheets::Laid GroundSheets::find(const Layer& layer, Cell at) {
    const Tile* there = layer.tiles->at(at);
    if (!there) return {};
    Tile tile = *there;
    tile.colour = tinted(tile.colour, layer.tint);
    Stamp* stamp = stamps_.find(tile, layer.tiles->kind == Tiles::stand);
    // The tile is laid as far as it is done, and remembered so that show_new_paintings() can have
    // it laid again.
    if (stamp && !stamp->whole) unfinished_.emplace_back(layer, at);
    return {stamp, pixel_of(layer, at, tile.moved)};
}

// A node's own picture, which repeats itself.
SDL_Surface* GroundSheets::pattern(const Node& node) {
    const Stamp* stamp = node.picture ? stamps_.find({.picture = node.picture, .colour = node.colour}, false) : nullptr;
    return stamp ? stamp->surface.get() : nullptr;
}

bool GroundSheets::is_ready(Cell place) const {
    const auto found = sheets_.find(place);
    return found != sheets_.end() && found->second.ready();
}

const GroundSheets::Sheet& GroundSheets::sheet(Cell place) {
    Sheet& sheet = sheets_[place];
    sheet.used = frame_;
    const SDL_Point corner{place.x * side, place.y * side};
    // Fog comes first because it decides about the floor: where it turns out solid, the sheet is
    // ready and the floor stays stale until the fog opens.
    if (sheet.fog.stale) make(sheet.fog, &GroundSheets::paint_fog, corner);
    if (!sheet.ready()) make(sheet.floor, &GroundSheets::paint_ground, corner);
    return sheet;
}

void GroundSheets::make(Part& part, void (GroundSheets::*paint)(SDL_Surface&, SDL_Point), SDL_Point corner) {
    // The part counts as painted before anything is tried. If nothing is to be seen or no surface
    // can be had, it stays without a texture and isn't tried again in each frame.
    part = {.texture = nullptr, .stale = false};
    Surface painted = make_surface(side, side);
    if (!painted) return;
    (this->*paint)(*painted, corner);
    const Seen seen = finish_sums(*painted);
    if (seen == Seen::nothing) return;
    part.solid = seen == Seen::solid;
    // What can't be seen through is only copied to the screen.
    if (part.solid) painted.reset(SDL_ConvertSurfaceFormat(painted.get(), SDL_PIXELFORMAT_RGB888, 0));
    part.texture = make_texture(renderer_, painted);
    SDL_SetTextureBlendMode(part.texture.get(), part.solid ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
}

void GroundSheets::paint_fog(SDL_Surface& sheet, SDL_Point corner) {
    for (const Layer& layer : layers_) {
        // A fog layer whose node has no picture of its own gives no billows, and nothing is laid
        // for it.
        SDL_Surface* billows = layer.tiles->kind == Tiles::cover ? pattern(*layer.node) : nullptr;
        if (billows) Mist{ground_, *layer.tiles, lifting_, *billows, detail}.lay(sheet, corner);
    }
}

void GroundSheets::paint_backdrop(SDL_Surface& sheet, SDL_Point corner) {
    SDL_Surface* backdrop = pattern(node_);
    if (!backdrop) return;
    // Says where the first copy starts, at or before the sheet's edge, so that the pattern runs on
    // across sheets. The second remainder is for negative corners: with corner -256 and size 100,
    // -256 % 100 is -56, then 44, so it starts at -44, which is -300 in the whole.
    const auto first = [](int corner, int size) { return -((corner % size + size) % size); };
    for (int y = first(corner.y, backdrop->h); y < sheet.h; y += backdrop->h)
        for (int x = first(corner.x, backdrop->w); x < sheet.w; x += backdrop->w) {
            // Made afresh for each copy, because SDL_BlitSurface writes the clipped rectangle back
            // into it.
            SDL_Rect place{x, y, backdrop->w, backdrop->h};
            SDL_BlitSurface(backdrop, nullptr, &sheet, &place);
        }
}

// Each picture that is laid on another rounds down: under many of them the backdrop would let something through.
void GroundSheets::paint_ground(SDL_Surface& sheet, SDL_Point corner) {
    paint_backdrop(sheet, corner);
    paint_floor(sheet, corner);
    if (!pattern(node_)) return;
    for (int y = 0; y < sheet.h; ++y)
        for (int x = 0; x < sheet.w; ++x) row_of(sheet, y)[x].a = 255;
}

void GroundSheets::paint_floor(SDL_Surface& sheet, SDL_Point corner) {
    const auto lay = [&](const Laid& laid) {
        if (!laid.stamp) return;
        SDL_Rect place = laid.stamp->around(laid.middle - Vec2{float(corner.x), float(corner.y)});
        SDL_BlitSurface(laid.stamp->surface.get(), nullptr, &sheet, &place);
    };
    const SDL_FRect own{float(corner.x), float(corner.y), side, side};
    const auto for_each_near = [&](auto call) {
        // Cells outside the sheet are visited too, as far as their pictures can reach into it.
        // Without them, tiles would be cut off at the sheets' edges.
        for_each_cell(ground_, detail, wider(own, reach * ground_.cell.x * detail), call);
    };
    std::vector<const Layer*> walls;
    for (const Layer& layer : layers_) {
        // Flat layers are laid one after the other in the node's order, while standing ones wait
        // until all the floor is there.
        if (layer.tiles->kind == Tiles::lie) for_each_near([&](Cell at) { lay(find(layer, at)); });
        if (layer.tiles->kind == Tiles::stand) walls.push_back(&layer);
    }
    if (walls.empty()) return;
    Stamp* shade = stamps_.find(wall_shade, false);
    // All shades are laid before the first wall, so that the shade of one wall never darkens
    // another.
    for_each_near([&](Cell at) {
        for (const Layer* layer : walls)
            if (const Tile* wall = layer->tiles->at(at)) lay({shade, pixel_of(*layer, at, wall->moved)});
    });
    // Here the cells are the outer loop: walls of different layers are laid by how far back they
    // stand, not layer by layer.
    for_each_near([&](Cell at) {
        for (const Layer* layer : walls) lay(find(*layer, at));
    });
}

bool GroundSheets::hides(Vec2 feet) const {
    constexpr int around = 3;  // cells that somebody may reach over
    const Cell at = ground_.cell_at(feet);
    const auto covers = [&](const Layer& layer) {
        if (layer.tiles->kind != Tiles::cover) return false;
        // Looks at the cell and at eight more, three cells away. For feet in {5, 5} these have x
        // and y of 2, 5 or 8. All nine must be covered by the same layer, and a cell whose fog is
        // still lifting counts as open.
        for (int look = 0; look < 9; ++look)
            if (!layer.tiles->at({at.x + (look % 3 - 1) * around, at.y + (look / 3 - 1) * around})) return false;
        return true;
    };
    return std::ranges::any_of(layers_, covers);
}

std::vector<GroundSheets::Wall> GroundSheets::walls_before(Vec2 feet, const SDL_FRect& around) {
    std::vector<Wall> walls;
    SDL_FRect area = wider(around, reach * ground_.cell.x * detail);
    const float low = area.y + area.h;
    // Walls whose middle is higher on the screen than the feet stand behind, so the area begins at
    // the feet. If these are below the whole area, its height turns negative and no cell is
    // visited.
    area.y = std::max(area.y, -feet.y * detail);
    area.h = low - area.y;
    for_each_cell(ground_, detail, area, [&](Cell at) {
        for (const Layer& layer : layers_) {
            if (layer.tiles->kind != Tiles::stand) continue;
            const auto [stamp, middle] = find(layer, at);
            if (!stamp) continue;
            const SDL_Rect painted = stamp->around(middle);
            const SDL_FRect place{float(painted.x), float(painted.y), float(painted.w), float(painted.h)};
            // The area was widened to find walls that lean into it, so those that don't touch what
            // was drawn are sorted out here.
            if (!SDL_HasIntersectionF(&place, &around)) continue;
            // Most stamps are needed only as surfaces, so a texture is made when a wall first has
            // to cover somebody. The stamp keeps it, and the list returned just borrows it.
            if (!stamp->texture) {
                stamp->texture = make_texture(renderer_, stamp->surface);
                SDL_SetTextureBlendMode(stamp->texture.get(), SDL_BLENDMODE_BLEND);
            }
            walls.push_back({stamp->texture.get(), place});
        }
    });
    return walls;
}
