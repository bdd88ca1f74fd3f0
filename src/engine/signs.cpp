/*
 * Recognises texts made of pictographs and paints such characters as shaded or filled pictures.
 * Texts are split into UTF-8 characters, whose codes is_sign compares with fixed ranges. For
 * painting, the font gives a white picture whose opacity holds the shape; the colours are put in
 * afterwards and the opacity is kept.
 */
#include "engine/signs.h"

#include <SDL_ttf.h>

#include <filesystem>
#include <mutex>

#include "engine/pixels.h"

namespace {

TTF_Font* open_font() {
    if (!TTF_WasInit() && TTF_Init() != 0) return nullptr;
    return TTF_OpenFont(signs_font_file().c_str(), 32);
}

Surface draw(const std::string& sign, int size) {
    static std::mutex one_at_a_time;  // other threads paint views
    // The font is shared, and its size has to stay the same until the text is rendered.
    const std::lock_guard lock(one_at_a_time);
    // Opened once, on the first call. A failure is kept as well, and later calls then return null
    // at once.
    static TTF_Font* const font = open_font();
    if (!font || TTF_SetFontSize(font, size) != 0) return nullptr;
    Surface drawn(TTF_RenderUTF8_Blended(font, sign.c_str(), {255, 255, 255, 255}));
    return cut_to_ink(Surface(drawn ? SDL_ConvertSurfaceFormat(drawn.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr));
}

}  // namespace

std::string signs_font_file() {
    const std::string file = "/usr/share/fonts/truetype/ancient-scripts/Symbola_hint.ttf";
    return std::filesystem::exists(file) ? file : "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf";
}

std::vector<std::string> each_sign(std::string_view text) {
    std::vector<std::string> signs;
    for (char c : text) {
        // Bytes of the form 10xxxxxx continue a character; one that stands before any first byte
        // is dropped.
        if ((c & 0xC0) != 0x80) signs.emplace_back();
        if (!signs.empty()) signs.back() += c;
    }
    return signs;
}

// Takes one whole character, not an empty one. The shift binds before the &: for E2 86 90 the mask
// is 0x7F >> 3 = 0x0F, which leaves 2, and six bits from each further byte make it 0x2190.
char32_t code_of(std::string_view character) {
    const auto first = static_cast<unsigned char>(character[0]);
    char32_t code = character.size() == 1 ? first : first & 0x7F >> character.size();
    for (unsigned char c : character.substr(1)) code = code << 6 | (c & 0x3F);
    return code;
}

bool is_sign(std::string_view text) {
    constexpr char32_t first_arrow = 0x2190, last_dingbat = 0x2BFF, first_emoji = 0x1F000;
    constexpr char32_t first_figure = 0x101D0, last_figure = 0x101FC;  // of an ancient script
    return text.find_first_not_of(' ') != text.npos &&
           std::ranges::all_of(each_sign(text), [](const std::string& character) {
               const char32_t code = code_of(character);
               return code == ' ' || (code >= first_arrow && code <= last_dingbat) ||
                      (code >= first_figure && code <= last_figure) || code >= first_emoji;
           });
}

Surface draw_sign(const std::string& sign, Vec2 room, Colour top, Colour bottom) {
    constexpr int tried = 48;
    const Surface small = draw(sign, tried);
    if (!small) return nullptr;
    // A trial picture tells the proportions. If it is 40 by 36 and the room 80 by 90, it grows by
    // min(2, 2.5), so the sign is drawn at size 96.
    const float larger = std::min(room.x / small->w, room.y / small->h);
    Surface shape = draw(sign, std::max(int(tried * larger), 4));
    if (!shape) return nullptr;
    for (int y = 0; y < shape->h; ++y) {
        const Colour shade = mix(top, bottom, (y + 0.5f) / shape->h);
        SDL_Color* row = row_of(*shape, y);
        for (int x = 0; x < shape->w; ++x) {
            const Uint8 opacity = row[x].a;
            row[x] = pixel(shade);
            // The font's smooth rim lives in the opacity, so it is saved before the colour
            // replaces the pixel.
            row[x].a = Uint8(opacity * shade.a);
        }
    }
    return shape;
}

// Floods the surroundings from a corner; what the flood can't reach, such as the inside of a
// closed outline, is filled.
Surface silhouette(SDL_Surface& shape, Colour colour) {
    // With a border, from which all that lies around the shape is reached.
    const int width = shape.w + 2, height = shape.h + 2;
    std::vector<char> around(width * height);
    std::vector<SDL_Point> next{{0, 0}};
    while (!next.empty()) {
        const SDL_Point at = next.back();
        next.pop_back();
        if (at.x < 0 || at.y < 0 || at.x >= width || at.y >= height || around[at.y * width + at.x]) continue;
        const bool on_shape = at.x > 0 && at.y > 0 && at.x <= shape.w && at.y <= shape.h;
        // Faint pixels, up to an opacity of 40, let the flood through. Places are one further here
        // than in the shape because of the border.
        if (on_shape && row_of(shape, at.y - 1)[at.x - 1].a > 40) continue;
        around[at.y * width + at.x] = true;
        for (SDL_Point step : {SDL_Point{1, 0}, {-1, 0}, {0, 1}, {0, -1}})
            next.push_back({at.x + step.x, at.y + step.y});
    }
    const auto is_edge = [&](int x, int y) {
        // The border also makes all four neighbours of a pixel at the rim valid places in the
        // array.
        const char* at = &around[(y + 1) * width + x + 1];
        return at[0] || at[-1] || at[1] || at[-width] || at[width];
    };
    Surface filled = make_surface(shape.w, shape.h);
    for (int y = 0; y < shape.h; ++y)
        for (int x = 0; x < shape.w; ++x) {
            SDL_Color& p = row_of(*filled, y)[x] = pixel(colour);
            // Pixels at the flood's edge keep their own opacity, so the outline stays smooth;
            // those further in get the full colour.
            if (is_edge(x, y)) p.a = Uint8(row_of(shape, y)[x].a * colour.a);
        }
    return filled;
}
