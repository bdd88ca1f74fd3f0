/*
 * Turns names of pictures, skins and texts into cached images and hands them to the canvas as
 * textured pieces with four corners each. Each drawing call builds a key from all that changes the
 * pixels, asks the image store for it with a function that makes it if need be, gathers corners
 * and ends with paint(), which empties them again. begin_frame() must come first in a frame, and
 * look_from() sets the detail for what is drawn after it. Opacity and part of the tint are left to
 * the corners' colour, so that changing them needs no new image.
 */
#include "engine/brush.h"

#include "engine/colour_filter.h"
#include "engine/picture_files.h"
#include "engine/pixels.h"
#include "engine/skins.h"
#include "engine/stand_ins.h"
#include "engine/words.h"

#include <numbers>

// The weights add up to 1, so white stays white, while pure red becomes a grey of 0.3. The opacity
// is kept.
static Colour greyed(Colour c) {
    c.r = c.g = c.b = c.r * 0.3f + c.g * 0.6f + c.b * 0.1f;
    return c;
}

static Painted finished(Painted painted, const Ink& ink) {
    // Applied to the image at hand and also wrapped around the function that makes the whole one
    // later, or a finished picture would lose its grey or hue once that arrives. Grey takes the
    // place of the dye, and an empty surface passes through.
    const auto finish = [grey = ink.grey, hue = split_tint(ink.tint).in_picture](Surface surface) {
        if (surface && grey) make_grey(*surface);
        if (surface && !grey) dye(*surface, hue);
        return surface;
    };
    painted.surface = finish(std::move(painted.surface));
    if (painted.whole) painted.whole = [finish, whole = std::move(painted.whole)] { return finish(whole()); };
    return painted;
}

// Names an image that isn't as it was painted.
static std::string finish_of(const Ink& ink) {
    // Tests in the same order as finished(), so that two inks share a key only if they give the
    // same pixels. Pure red becomes 16711680; the opacity isn't told, since the corners carry it.
    if (ink.grey) return "grey ";
    const Colour dyed = split_tint(ink.tint).in_picture;
    if (dyed == white) return "";
    const SDL_Color hue = pixel(dyed);
    return std::to_string(hue.r << 16 | hue.g << 8 | hue.b) + " ";
}

static SDL_Color light_of(const Ink& ink) { return pixel(ink.grey ? greyed(ink.tint) : split_tint(ink.tint).on_card); }

void Brush::begin_frame(float detail) {
    frame_detail_ = detail;
    // Must follow the line above, since it starts from the frame's own detail and undoes any
    // nearness left from the last frame.
    look_from(1);
    images_.next_frame();
}

// Begins the keys of images that another detail needs anew.
static std::string made_for(float detail) { return std::to_string(std::lround(detail * 1000)) + " "; }

// In steps, or a camera that comes nearer would have all painted anew in every frame.
static constexpr float nearer = 1.5f;
void Brush::look_from(float nearness) {
    constexpr float a_bit = 1.1f;
    float detail = frame_detail_;
    // At detail 1, a nearness of 2 takes two steps and gives 2.25, while 1.6 takes one and gives
    // 1.5: up to a tenth too little is accepted. A nearness of 1 or less changes nothing.
    for (; nearness > a_bit; nearness /= nearer) detail *= nearer;
    // The exchange stores the new detail in either case. The second test lets the very first call
    // write the key even if the detail is still 1.
    if (detail == std::exchange(detail_, detail) && !made_for_.empty()) return;
    made_for_ = made_for(detail);
}

void Brush::clip(const SDL_FRect& seen) {
    canvas_.clip(
        {int(std::lround(seen.x)), int(std::lround(seen.y)), int(std::lround(seen.w)), int(std::lround(seen.h))});
}

void Brush::picture(const std::string& name, const View& view, Vec2 size, const Ink& ink, const Rect& piece) {
    const Image& image =
        images_.get(finish_of(ink) + "picture " + name, [&] { return finished({read_picture(name)}, ink); });
    if (image.texture) return show_piece(image, view, size, ink, piece);
    stand_in(name, view, size, ink, piece);
}

// A piece that reaches over the image's border shows nothing there.
void Brush::show_piece(const Image& image, const View& view, Vec2 size, const Ink& ink, const Rect& p) {
    // A piece is given in shares of the image, with y counted from below.
    float left = std::max(p.x, 0.f), right = std::min(p.x + p.width, 1.f);
    float low = std::max(p.y, 0.f), high = std::min(p.y + p.height, 1.f);
    if (left >= right || low >= high) return;
    // The feet, or a card's name: whole rows, so that it can be read.
    const float still = ink.chest == 0 ? 0 : std::round(0.35f * float(image.height)) / float(image.height);
    // Cuts the image into three bands. For a whole image 100 pixels high, the waist is at 0.35 and
    // the chest at 0.7; without a raised chest both fall on the lower border and only the upper
    // band is left.
    const float waist = std::lerp(low, high, still), chest = std::lerp(low, high, 2 * still);
    auto x = [&](float part) { return ((part - p.x) / p.width - 0.5f) * size.x; };
    // Only corners exactly at the chest are lifted: the band above is squeezed, the one below
    // stretched, and the outer borders stay. The comparison holds because the very same number is
    // passed in.
    auto y = [&](float part) { return ((part - p.y) / p.height - 0.5f + (part == chest ? ink.chest : 0)) * size.y; };
    for (auto [upper, lower] : {std::pair{high, chest}, {chest, waist}, {waist, low}})
        if (upper > lower)
            add(view, {x(left), y(upper), x(right), y(lower)}, {left, 1 - upper, right, 1 - lower}, ink,
                (ink.fill - 0.5f) * size.x);
    paint(image);
}

void Brush::stand_in(const std::string& name, const View& view, Vec2 size, const Ink& ink, const Rect& piece) {
    if (name == "Sprite_Empty" || size.x <= 0 || size.y <= 0) return;
    // A skin is painted for its size and can't be cut like a picture. A piece from -0.5 with a
    // width of 2 shows it from 0.25 to 0.75, so the skin gets half the width.
    if (skin_of(name)) {
        // Shrinks to what a piece that reaches over the border shows.
        const float left = std::clamp(-piece.x / piece.width, 0.f, 1.f),
                    right = std::clamp((1 - piece.x) / piece.width, 0.f, 1.f);
        View shown = view;
        shown.middle = view.out({((left + right) / 2 - 0.5f) * size.x, 0});
        return skin(name, shown, {(right - left) * size.x, size.y}, ink);
    }
    // The size that the whole image would have: half of it shown 100 wide means 200.
    const Vec2 whole{size.x / piece.width, size.y / piece.height};
    // Pixels are counted downwards: what isn't mirrored has an area below zero.
    const bool mirrored = view.area() > 0 && stand_in_for(name).form > 0;
    View straight = view;
    // The mirroring is taken out of the view and left to the painter, which is told of it; doing
    // both would cancel out.
    if (mirrored) straight.across = view.across * -1;
    std::string key = finish_of(ink) + "stand-in " + language() + name;
    if (mirrored) key += " mirrored";
    // Sizes are told in half points, so tiny changes don't paint anew: 10.1 and 10.2 both give 20.
    for (float side : {whole.x, whole.y}) (key += ' ') += std::to_string(std::lround(side * 2));
    const Image* image =
        &images_.get(made_for_ + key, [&] { return finished(paint_stand_in(name, whole, detail_, mirrored), ink); });
    // Who was there before the camera moved stays until he is sharp.
    if (image->coming.valid())
        for (float before : {detail_ / nearer, detail_ * nearer})
            if (const Image* there = images_.find_whole(made_for(before) + key)) image = there;
    if (image->texture) show_piece(*image, straight, size, ink, piece);
}

void Brush::skin(const std::string& name, const View& view, Vec2 size, const Ink& ink) {
    const Skin* skin = skin_of(name);
    if (!skin || size.x <= 0 || size.y <= 0) return;
    // Such a skin has no image or place of its own: it covers everything drawn so far, and only
    // the tint's opacity counts.
    if (skin->shades_all) return canvas_.add_shade({skin->top, skin->bottom}, ink.tint.a);
    // The radius can't pass half the shorter side: a round skin of 100 by 40 gets 20.
    const float most = std::min(size.x, size.y) / 2, radius = skin->round ? most : std::min(skin->radius, most);
    std::string key = made_for_ + finish_of(ink) + "skin " + name;
    for (float part : {size.x, size.y}) (key += ' ') += std::to_string(std::lround(part * 2));
    const Image& image = images_.get(key, [&] {
        Skin sized = *skin;
        sized.radius = radius;
        return finished({paint_skin(sized, size, detail_)}, ink);
    });
    if (!image.texture) return;
    // The image is larger than the skin by its shadow on each side.
    const Vec2 half = size * 0.5f + Vec2{skin->shadow, skin->shadow};
    if (skin->turning) {
        add_turn(view, half, ink);
    } else {
        // A partly filled skin ends within its size, not its shadow: 100 wide and a quarter full,
        // it stops at -25. A full one keeps the shadow on the right.
        const float right_end = ink.fill < 1 ? (ink.fill - 0.5f) * size.x : half.x;
        add(view, {-half.x, half.y, half.x, -half.y}, {0, 0, 1, 1}, ink, right_end);
    }
    paint(image);
}

void Brush::text(const std::string& raw, TextStyle style, const View& view, float opacity) {
    if (raw.empty()) return;
    style.detail = detail_;
    std::string key = made_for_ + "text " + raw;
    const TextPiece& plain = style.plain;
    // Whatever changes the letters must be in the key, or a text would show an older image. The
    // size is told in quarter points.
    for (float part : {plain.size * 4, float(plain.bold), float(style.align), style.room.x, style.room.y,
                       float(style.tags), plain.colour.r * 255, plain.colour.g * 255, plain.colour.b * 255})
        (key += ' ') += std::to_string(std::lround(part));
    const Image& image = images_.get(key, [&] { return Painted{write_text(raw, style)}; });
    if (!image.texture) return;
    Vec2 size{image.width / detail_, image.height / detail_};
    // Room of 200 and a text of 120 leave 40 on each side, so a text aligned left has its middle
    // at -40 and starts at -100.
    float spare = (style.room.x - size.x) / 2;
    float x = style.align == Look::left ? -spare : style.align == Look::right ? spare : 0;
    const Box place{x - size.x / 2, size.y / 2, x + size.x / 2, -size.y / 2};
    const auto shadow = [&](float right, float up) {
        const Box moved{place.left + right, place.top + up, place.right + right, place.bottom + up};
        add(view, moved, {0, 0, 1, 1}, {.tint = {0, 0, 0, opacity * 0.55f}}, moved.right);
    };
    // Large bold letters stand before pictures, so they are dark all round.
    if (plain.bold && plain.size >= 30)
        for (float side : {-2.f, 2.f})
            for (float height : {-2.f, 2.f}) shadow(side, height);
    shadow(0, -1.5f);
    // Comes after the shadows, since later corners cover earlier ones; all go out in one paint()
    // with the same image.
    add(view, place, {0, 0, 1, 1}, {.tint = {1, 1, 1, opacity}}, place.right);
    paint(image);
}

void Brush::add(const View& view, Box place, Box piece, const Ink& ink, float right_end) {
    if (place.left >= right_end) return;
    if (place.right > right_end) {
        // The image is cut in the same proportion as the place, so that it isn't squeezed: from
        // -50 to 50 with the end at 0, half of it is shown.
        piece.right = piece.left + (piece.right - piece.left) * (right_end - place.left) / (place.right - place.left);
        place.right = right_end;
    }
    const SDL_Color colour = light_of(ink);
    // What stands straight starts on whole pixels, so that edges and letters are sharp. The sine of half a turn isn't
    // quite 0.
    constexpr float hardly = 1e-5f;
    // Only straight views are rounded; rounding the corners of a turned one would bend its shape.
    const bool straight = std::abs(view.across.y) < hardly && std::abs(view.up.x) < hardly;
    auto corner = [&](float x, float y, float u, float v) {
        Vec2 p = view.out({x, y});
        if (straight) p = {std::round(p.x), std::round(p.y)};
        corners_.push_back({{p.x, p.y}, colour, {u, v}});
    };
    // Goes round the piece, four corners each time, as the canvas expects.
    corner(place.left, place.top, piece.left, piece.top);
    corner(place.right, place.top, piece.right, piece.top);
    corner(place.right, place.bottom, piece.right, piece.bottom);
    corner(place.left, place.bottom, piece.left, piece.bottom);
}

// From the top to the right, as a clock's hand goes, in pieces that end at the corners.
void Brush::add_turn(const View& view, Vec2 half, const Ink& ink) {
    constexpr float eighth = std::numbers::pi_v<float> / 4;
    const SDL_Color colour = light_of(ink);
    auto corner = [&](float x, float y) {
        const Vec2 p = view.out({x * half.x, y * half.y});
        corners_.push_back({{p.x, p.y}, colour, {0.5f + x / 2, 0.5f - y / 2}});
    };
    auto on_border = [&](float angle) {
        // Dividing by the longer side moves a point of the circle out to the square: an eighth of
        // a turn, about (0.71, 0.71), becomes the corner (1, 1).
        const float x = std::sin(angle), y = std::cos(angle), longer = std::max(std::abs(x), std::abs(y));
        corner(x / longer, y / longer);
    };
    // Counted in eighths of a turn: a fill of 0.3 gives 2.4 eighths, so two full pieces and one of
    // 0.4.
    const float end = ink.fill * 8 * eighth;
    for (float angle = 0; angle < end; angle += eighth) {
        const float next = std::min(angle + eighth, end);
        corner(0, 0);
        on_border(angle);
        // A triangle would do, but each piece needs four corners. This one lies on the same edge
        // as its neighbours, so the shape stays the same.
        on_border((angle + next) / 2);
        on_border(next);
    }
}

void Brush::paint(const Image& image) {
    canvas_.add(image.texture.get(), corners_);
    // Without this the next image would be drawn on these places too.
    corners_.clear();
}
