#include "engine/brush.h"

#include "engine/picture_files.h"
#include "engine/skins.h"
#include "engine/text.h"

static void make_grey(SDL_Surface& surface) {
    for (int y = 0; y < surface.h; ++y) {
        auto* pixel = static_cast<std::uint8_t*>(surface.pixels) + y * surface.pitch;
        for (int x = 0; x < surface.w; ++x, pixel += 4)
            pixel[0] = pixel[1] = pixel[2] = std::uint8_t((pixel[0] * 3 + pixel[1] * 6 + pixel[2]) / 10);
    }
}

static Colour greyed(Colour c) {
    c.r = c.g = c.b = c.r * 0.3f + c.g * 0.6f + c.b * 0.1f;
    return c;
}

static Images::Made finished(Surface surface, int border, bool grey) {
    if (surface && grey) make_grey(*surface);
    return {std::move(surface), border};
}

void Brush::begin_frame(float detail) {
    detail_ = detail;
    made_for_ = std::to_string(std::lround(detail * 1000)) + " ";
    images_.next_frame();
}

void Brush::clip(const SDL_FRect& seen) {
    canvas_.clip(
        {int(std::lround(seen.x)), int(std::lround(seen.y)), int(std::lround(seen.w)), int(std::lround(seen.h))});
}

void Brush::picture(const std::string& name, const View& view, Vec2 size, const Ink& ink, const Rect& piece) {
    const Image& image = images_.get((ink.grey ? "grey picture " : "picture ") + name,
                                     [&] { return finished(read_picture(name), 0, ink.grey); });
    if (!image.texture) return stand_in(name, view, size, ink, piece);
    // A piece that reaches over the image's border shows nothing there.
    Rect p = piece;
    float left = std::max(p.x, 0.f), right = std::min(p.x + p.width, 1.f);
    float low = std::max(p.y, 0.f), high = std::min(p.y + p.height, 1.f);
    if (left >= right || low >= high) return;
    auto x = [&](float part) { return ((part - p.x) / p.width - 0.5f) * size.x; };
    auto y = [&](float part) { return ((part - p.y) / p.height - 0.5f) * size.y; };
    add(view, {x(left), y(high), x(right), y(low)}, {left, 1 - high, right, 1 - low}, ink, (ink.fill - 0.5f) * size.x);
    paint(image);
}

void Brush::stand_in(const std::string& name, const View& view, Vec2 size, const Ink& ink, const Rect& piece) {
    // Shrinks to what a piece that reaches over the border shows.
    const float left = std::clamp(-piece.x / piece.width, 0.f, 1.f),
                right = std::clamp((1 - piece.x) / piece.width, 0.f, 1.f);
    View shown = view;
    shown.middle = view.out({((left + right) / 2 - 0.5f) * size.x, 0});
    skin(name, shown, {(right - left) * size.x, size.y}, ink);
    const Skin* worn = skin_of(name);
    if (worn && !worn->sign.empty()) sign(*worn, view, size, ink);
    if (worn && worn->labelled) name_card(name, *worn, view, size, ink.tint.a);
}

void Brush::skin(const std::string& name, const View& view, Vec2 size, const Ink& ink) {
    const Skin* skin = skin_of(name);
    if (!skin || size.x <= 0 || size.y <= 0) return;
    // A round one has no middle to stretch, so it is painted as large as it is drawn.
    const float radius = skin->round ? std::min(size.x, size.y) / 2 : skin->radius;
    std::string key = made_for_ + (ink.grey ? "grey skin " : "skin ") + name;
    if (skin->round) key += ' ' + std::to_string(std::lround(radius * 2));
    const Image& image = images_.get(key, [&] {
        Skin sized = *skin;
        sized.radius = radius;
        auto painted = paint_skin(sized, detail_);
        return finished(std::move(painted.surface), painted.border, ink.grey);
    });
    if (!image.texture) return;
    Vec2 half{size.x / 2 + skin->shadow, size.y / 2 + skin->shadow};
    float border = std::min({image.border / detail_, half.x, half.y}), part = float(image.border) / image.width;
    const float x[] = {-half.x, border - half.x, half.x - border, half.x};
    const float y[] = {half.y, half.y - border, border - half.y, -half.y};
    const float of_image[] = {0, part, 1 - part, 1};
    float right_end = ink.fill < 1 ? (ink.fill - 0.5f) * size.x : half.x;
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            add(view, {x[column], y[row], x[column + 1], y[row + 1]},
                {of_image[column], of_image[row], of_image[column + 1], of_image[row + 1]}, ink, right_end);
    paint(image);
}

void Brush::sign(const Skin& skin, const View& view, Vec2 size, const Ink& ink) {
    Colour c{skin.ink.r * ink.tint.r, skin.ink.g * ink.tint.g, skin.ink.b * ink.tint.b};
    TextStyle style{.room = size * 1.2f};
    style.plain = {.text = "", .colour = ink.grey ? greyed(c) : c, .size = size.y * (skin.top.a > 0 ? 0.5f : 0.85f)};
    text(skin.sign, style, view, ink.tint.a);
}

// A number stays whole.
static std::string initial_of(std::string_view word) {
    if (auto digits = word.find_first_not_of("0123456789")) return std::string(word.substr(0, digits));
    std::size_t end = 1;
    while (end < word.size() && (word[end] & 0xC0) == 0x80) ++end;
    return upper(word.substr(0, end));
}

// "Queen of Desire" is QD.
static std::string initials_of(const std::string& name) {
    std::vector<std::string> initials;
    for (std::string_view word : split(name, " "))
        if (std::string letter = initial_of(word); initials.empty() || word.starts_with(letter))
            initials.push_back(letter);
    initials.resize(2);
    return initials[0] + initials[1];
}

// A large one has its initial above its name, a small one its initials.
void Brush::name_card(const std::string& picture, const Skin& skin, const View& view, Vec2 size, float opacity) {
    std::string name = short_name(picture);
    if (name.empty()) return;
    const float side = std::min(size.x, size.y);
    TextStyle style{.room = {size.x - 10, size.y - 8}};
    style.plain.size = std::clamp(side * 0.16f, 11.f, 20.f);
    View place = view;
    if (size.y > 80) {
        TextStyle initial{.room = size};
        initial.plain = {.text = "", .colour = skin.ink, .size = side * 0.55f, .bold = true};
        place.middle = view.out({0, size.y * 0.08f});
        text(initial_of(name), initial, place, opacity * 0.6f);
        style.room.y = size.y * 0.36f;
        place.middle = view.out({0, size.y * -0.28f});
    } else if (size.x < size.y * 2) {
        name = initials_of(name);
        style.plain.size = side * 0.5f;
        style.room = size;
    }
    text(name, style, place, opacity * 0.85f);
}

void Brush::text(const std::string& raw, TextStyle style, const View& view, float opacity) {
    if (raw.empty()) return;
    style.detail = detail_;
    std::string key = made_for_ + "text " + raw;
    const TextPiece& plain = style.plain;
    for (float part : {plain.size * 4, float(plain.bold), float(style.align), style.room.x, style.room.y,
                       float(style.tags), plain.colour.r * 255, plain.colour.g * 255, plain.colour.b * 255})
        (key += ' ') += std::to_string(std::lround(part));
    const Image& image = images_.get(key, [&] { return Images::Made{write_text(raw, style)}; });
    if (!image.texture) return;
    Vec2 size{image.width / detail_, image.height / detail_};
    float spare = (style.room.x - size.x) / 2;
    float x = style.align == Look::left ? -spare : style.align == Look::right ? spare : 0;
    Box place{x - size.x / 2, size.y / 2, x + size.x / 2, -size.y / 2}, below = place;
    below.top -= 1.5f;
    below.bottom -= 1.5f;
    add(view, below, {0, 0, 1, 1}, {.tint = {0, 0, 0, opacity * 0.55f}}, place.right);
    add(view, place, {0, 0, 1, 1}, {.tint = {1, 1, 1, opacity}}, place.right);
    paint(image);
}

float Brush::place_in_text(std::size_t character, const std::string& line, TextStyle style) const {
    style.detail = detail_;
    const float before = width_before(character, line, style) / detail_;
    const float spare = style.room.x - width_before(line.size(), line, style) / detail_;
    const float left = style.align == Look::left ? 0 : style.align == Look::right ? spare : spare / 2;
    return left + before - style.room.x / 2;
}

void Brush::add(const View& view, Box place, Box piece, const Ink& ink, float right_end) {
    if (place.left >= right_end) return;
    if (place.right > right_end) {
        piece.right = piece.left + (piece.right - piece.left) * (right_end - place.left) / (place.right - place.left);
        place.right = right_end;
    }
    const SDL_Color colour = pixel(ink.grey ? greyed(ink.tint) : ink.tint);
    // What stands straight starts on whole pixels, so that edges and letters are sharp.
    bool straight = view.across.y == 0 && view.up.x == 0;
    auto corner = [&](float x, float y, float u, float v) {
        Vec2 p = view.out({x, y});
        if (straight) p = {std::round(p.x), std::round(p.y)};
        corners_.push_back({{p.x, p.y}, colour, {u, v}});
    };
    corner(place.left, place.top, piece.left, piece.top);
    corner(place.right, place.top, piece.right, piece.top);
    corner(place.right, place.bottom, piece.right, piece.bottom);
    corner(place.left, place.bottom, piece.left, piece.bottom);
}

void Brush::paint(const Image& image) {
    canvas_.add(image.texture.get(), corners_);
    corners_.clear();
}
