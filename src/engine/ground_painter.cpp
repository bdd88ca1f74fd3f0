/*
 * Puts one ground at a time on the canvas, out of square sheets that GroundSheets paints. begin()
 * picks the node's work, settles at what detail it is painted, finds what changed and paints some
 * missing sheets. The draw calls after it use the place, scale and light it left in the members,
 * so they need a begin() first. While new sheets replace those of another detail, the old ones are
 * shown stretched wherever the new ones are missing.
 */
#include "engine/ground_painter.h"

void GroundPainter::next_frame() {
    constexpr long a_second = 60, five_minutes = 300 * a_second;  // a battle, from which the player comes back
    if (++frame_ % a_second > 0) return;
    // A work goes when its node is gone, or when begin() hasn't been called for it for 18000
    // frames. The test itself runs in one frame of 60.
    std::erase_if(works_, [&](auto& kept) { return !kept.second.node || frame_ - kept.second.used > five_minutes; });
}

void GroundPainter::begin(const Node& node, const View& view, const SDL_FRect& seen, float opacity) {
    work_ = &works_[&node];
    // Works are found by address, and a new node may get the address of one that is gone. The
    // reference then doesn't match and the work starts empty, as it does for a node seen for the
    // first time.
    if (work_->node != &node) *work_ = {.node = &node};
    work_->used = frame_;
    middle_ = view.middle;
    scale_ = std::hypot(view.across.x, view.across.y);
    seen_ = seen;
    light_ = pixel({1, 1, 1, opacity});
    // The order matters: this makes the sheets if there are none, begin_frame() marks what is
    // stale on them, and only then can paint_sheets() tell what is missing.
    choose_detail();
    work_->now->begin_frame();
    paint_sheets();
}

void GroundPainter::choose_detail() {
    auto& [node, now, before, last_scale, _] = *work_;
    const bool still = scale_ == std::exchange(last_scale, scale_);
    const float stretched = now ? scale_ / now->detail : 0;
    // While the scale changes, sheets are kept as long as they are stretched between 0.6 and 1.6
    // times. From detail 100 to scale 150 they stay at 1.5, but once the scale is the same for two
    // frames, new ones are made at 150. Without sheets, stretched is 0 and they are made at once.
    if (stretched == 1 || (!still && stretched > 0.6f && stretched < 1.6f)) return;
    before = std::move(now);
    now = std::make_unique<GroundSheets>(renderer_, *node, scale_);
}

SDL_FRect GroundPainter::place_of(const GroundSheets& sheets, Cell sheet) const {
    const float size = GroundSheets::side * scale_ / sheets.detail;
    return {middle_.x + float(sheet.x) * size, middle_.y + float(sheet.y) * size, size, size};
}

template <class Call>
void GroundPainter::for_each_sheet(const GroundSheets& sheets, const SDL_FRect& area, Call call) const {
    // Taking half a pixel off each end leaves out sheets that the area merely touches. An area
    // from 0 to 256 with sheets of 256 gives floor(0.5 / 256) = 0 and floor(255.5 / 256) = 0: one
    // sheet, not two.
    const float size = GroundSheets::side * scale_ / sheets.detail, a_bit = 0.5f;
    const auto place = [&](float pixel) { return int(std::floor(pixel / size)); };
    for (int y = place(area.y - middle_.y + a_bit); y <= place(area.y + area.h - middle_.y - a_bit); ++y)
        for (int x = place(area.x - middle_.x + a_bit); x <= place(area.x + area.w - middle_.x - a_bit); ++x)
            call(Cell{x, y});
}

bool GroundPainter::is_painted(const GroundSheets& sheets, const SDL_FRect& area) const {
    SDL_FRect seen;
    // An area out of sight counts as painted, as nothing of it is missing on the screen.
    bool all = true;
    if (SDL_IntersectFRect(&area, &seen_, &seen))
        for_each_sheet(sheets, seen, [&](Cell place) { all = all && sheets.is_ready(place); });
    return all;
}

void GroundPainter::paint_sheets() {
    constexpr int at_once = 2;  // a frame must not take long
    GroundSheets &now = *work_->now, *before = work_->before.get();
    int painted = 0;
    for_each_sheet(now, seen_, [&](Cell place) {
        if (now.is_ready(place)) return;
        // Beyond the second sheet, one may wait for a later frame only if the old sheets fill its
        // place. Otherwise it is painted now, however many there are, or a hole would show.
        if (before && painted >= at_once && is_painted(*before, place_of(now, place))) return;
        now.sheet(place);
        ++painted;
    });
    if (is_painted(now, seen_)) work_->before.reset();
    // Ahead of time, one that may come into view next.
    constexpr float side = GroundSheets::side;
    const SDL_FRect around{seen_.x - side, seen_.y - side, seen_.w + 2 * side, seen_.h + 2 * side};
    for_each_sheet(now, around, [&](Cell place) {
        // At most one sheet, and none in a frame that already painted something in view.
        if (painted > 0 || now.is_ready(place)) return;
        now.sheet(place);
        ++painted;
    });
}

void GroundPainter::show(SDL_Texture* texture, const SDL_FRect& place) {
    SDL_FRect seen;  // what is stretched takes time, seen or not
    if (!texture || !SDL_IntersectFRect(&place, &seen_, &seen)) return;
    const auto corner = [&](float x, float y) {
        // The picture is cut to what is seen, and these shares say which part of the texture is
        // left. Clamping keeps rounding errors from reaching beyond its edge.
        const auto share = [](float part, float whole) { return std::clamp(part / whole, 0.f, 1.f); };
        return SDL_Vertex{
            {std::round(x), std::round(y)}, light_, {share(x - place.x, place.w), share(y - place.y, place.h)}};
    };
    const float right = seen.x + seen.w, low = seen.y + seen.h;
    const SDL_Vertex corners[] = {corner(seen.x, seen.y), corner(right, seen.y), corner(right, low),
                                  corner(seen.x, low)};
    canvas_.add(texture, corners);
}

void GroundPainter::draw_floor() {
    GroundSheets &now = *work_->now, *before = work_->before.get();
    if (before)
        for_each_sheet(*before, seen_, [&](Cell cell) {
            const SDL_FRect place = place_of(*before, cell);
            // Old sheets go first and just where new ones don't fill the place yet, so the new
            // ones drawn next lie on top.
            if (before->is_ready(cell) && !is_painted(now, place)) show(before->sheet(cell).floor.texture.get(), place);
        });
    for_each_sheet(now, seen_, [&](Cell cell) {
        if (!now.is_ready(cell)) return;
        const GroundSheets::Sheet& sheet = now.sheet(cell);
        // Under solid fog the floor may not have been painted at all, and would be hidden anyway.
        if (!sheet.fog.solid) show(sheet.floor.texture.get(), place_of(now, cell));
    });
}

void GroundPainter::draw_fog() {
    GroundSheets& now = *work_->now;
    for_each_sheet(now, seen_, [&](Cell cell) {
        if (now.is_ready(cell)) show(now.sheet(cell).fog.texture.get(), place_of(now, cell));
    });
}

void GroundPainter::cover(Vec2 feet, const SDL_Rect& drawn) {
    GroundSheets& now = *work_->now;
    const float stretch = scale_ / now.detail;
    // Sheets count in pixels of their own detail from the ground's middle. At scale 150 and detail
    // 100, what is 300 pixels to the right on the screen is 200 there, and the walls found are
    // multiplied by 1.5 again.
    const SDL_FRect around{(drawn.x - middle_.x) / stretch, (drawn.y - middle_.y) / stretch, drawn.w / stretch,
                           drawn.h / stretch};
    for (const auto& [texture, place] : now.walls_before(feet, around))
        show(texture,
             {middle_.x + place.x * stretch, middle_.y + place.y * stretch, place.w * stretch, place.h * stretch});
}
