#include "engine/written_text.h"

#include <SDL_ttf.h>

#include <filesystem>

#include "engine/pixels.h"
#include "engine/signs.h"
#include "engine/view.h"

namespace {

enum Face { regular, bold, signs };

// The condensed faces hold a fifth more in a button, but not every system has them.
std::string font_file(Face face) {
    if (face == signs) return signs_font_file();
    const std::string folder = "/usr/share/fonts/truetype/dejavu/DejaVuSans";
    std::string condensed = folder + (face == bold ? "Condensed-Bold.ttf" : "Condensed.ttf");
    return std::filesystem::exists(condensed) ? condensed : folder + (face == bold ? "-Bold.ttf" : ".ttf");
}

struct FontEnd {
    void operator()(TTF_Font* font) const { TTF_CloseFont(font); }
};
using Font = std::unique_ptr<TTF_Font, FontEnd>;

Font open_font(Face face, int pixels) {
    if (!TTF_WasInit() && TTF_Init() != 0) throw std::runtime_error(TTF_GetError());
    Font font(TTF_OpenFont(font_file(face).c_str(), pixels));
    if (!font) throw std::runtime_error("there is no font to write with: " + std::string(TTF_GetError()));
    TTF_SetFontHinting(font.get(), TTF_HINTING_LIGHT_SUBPIXEL);
    return font;
}

// Signs have a font of their own, in which they are larger and clearer.
TTF_Font* font_of(const TextPiece& look, const std::string& text, float scale) {
    static std::map<std::pair<Face, int>, Font> fonts;
    const Face face = is_sign(text) ? signs : look.bold ? bold : regular;
    int pixels = std::max(int(std::lround(look.size * scale)), 6);
    Font& font = fonts[{face, pixels}];
    if (!font) font = open_font(face, pixels);
    TTF_SetFontStyle(font.get(), look.underlined ? TTF_STYLE_UNDERLINE : TTF_STYLE_NORMAL);
    return font.get();
}

int width_of(TTF_Font* font, const std::string& text) {
    int width = 0;
    TTF_SizeUTF8(font, text.c_str(), &width, nullptr);
    return width;
}

struct Word {
    const TextPiece* look;
    std::string text;  // with the spaces behind it
    int width;
};

struct Line {
    std::vector<Word> words;
    int width = 0, height = 0, ascent = 0;

    void add(Word word, TTF_Font* font) {
        width += word.width;
        height = std::max(height, TTF_FontHeight(font));
        ascent = std::max(ascent, TTF_FontAscent(font));
        words.push_back(std::move(word));
    }
    // Only behind a space: a colour that changes within a word doesn't part it.
    bool may_end() const { return !words.empty() && words.back().text.ends_with(' '); }
};

struct Lines {
    std::vector<Line> lines{1};
    float scale;  // pixels to a point of the text's size
    int width = 0, height = 0;

    Lines(const std::vector<TextPiece>& pieces, float scale, float most_width) : scale(scale) {
        for (auto& piece : pieces) add(piece, most_width);
        for (auto& line : lines) {
            width = std::max(width, line.width);
            height += line.height;
        }
    }

    void add(const TextPiece& piece, float most_width) {
        for (std::size_t at = 0; at < piece.text.size();) {
            if (piece.text[at] == '\n') {
                end_line(piece);
                ++at;
                continue;
            }
            auto end = std::min(piece.text.find_first_of(" \n", at), piece.text.size());
            TTF_Font* font = font_of(piece, piece.text.substr(at, end - at), scale);
            int width = width_of(font, piece.text.substr(at, end - at));
            if (lines.back().may_end() && lines.back().width + width > most_width) end_line(piece);
            while (end < piece.text.size() && piece.text[end] == ' ') ++end;
            std::string word = piece.text.substr(at, end - at);
            lines.back().add({&piece, word, width_of(font, word)}, font);
            at = end;
        }
    }

    void end_line(const TextPiece& piece) {
        if (lines.back().may_end()) drop_last_spaces(lines.back());
        lines.back().height =
            std::max(lines.back().height, TTF_FontHeight(font_of(piece, "", scale)));  // an empty one counts too
        lines.emplace_back();
    }

    // They would push a centred line aside.
    void drop_last_spaces(Line& line) {
        Word& last = line.words.back();
        last.text.erase(last.text.find_last_not_of(' ') + 1);
        int width = width_of(font_of(*last.look, last.text, scale), last.text);
        line.width -= last.width - width;
        last.width = width;
    }
};

// As large as it fits, down to half its size.
Lines lay_lines(const std::vector<TextPiece>& pieces, const TextStyle& style) {
    constexpr float any = 1e9f, smallest = 0.5f, step = 0.07f;
    Vec2 room = style.room * style.detail;
    if (style.align == Look::centre) room.x *= 0.94f;  // a button's text keeps off its edges
    for (float shrunk = 1;; shrunk -= step) {
        float scale = shrunk * style.detail;
        bool several_lines = room.y >= 2 * style.plain.size * scale;
        Lines lines(pieces, scale, room.x > 0 && several_lines ? room.x : any);
        bool low_enough = lines.height <= room.y * 0.96f || lines.lines.size() == 1;
        bool fits = room.x <= 0 || (lines.width <= room.x && low_enough);
        if (fits || shrunk - step < smallest) return lines;
    }
}

int indent(const Lines& all, const Line& line, Look::Align align) {
    const int spare = all.width - line.width;
    return align == Look::left ? 0 : align == Look::right ? spare : spare / 2;
}

}  // namespace

TextStyle style_of(const Node& text) {
    TextStyle style{.align = text.align, .room = text.size()};
    style.plain = {.text = "", .colour = text.picture ? white : text.colour, .size = text.text_size, .bold = text.bold};
    return style;
}

Surface write_text(const std::string& raw, const TextStyle& style) {
    std::vector<TextPiece> pieces{style.plain};
    pieces[0].text = raw;
    if (style.tags) pieces = read_rich_text(raw, style.plain);
    Lines all = lay_lines(pieces, style);
    constexpr int most = 4096;  // what every graphics card can hold
    if (all.width <= 0 || all.height <= 0) return nullptr;
    Surface picture = make_surface(std::min(all.width, most), std::min(all.height, most));
    if (!picture) return nullptr;
    int top = 0;
    for (auto& line : all.lines) {
        int left = indent(all, line, style.align);
        for (auto& word : line.words) {
            TTF_Font* font = font_of(*word.look, word.text, all.scale);
            Surface drawn(TTF_RenderUTF8_Blended(font, word.text.c_str(), pixel(word.look->colour)));
            if (!drawn) continue;
            SDL_SetSurfaceBlendMode(drawn.get(), SDL_BLENDMODE_NONE);
            SDL_Rect place{left, top + line.ascent - TTF_FontAscent(font), 0, 0};
            SDL_BlitSurface(drawn.get(), nullptr, picture.get(), &place);
            left += word.width;
        }
        top += line.height;
    }
    if (is_sign(raw)) return cut_to_ink(std::move(picture));
    return picture;
}

std::string link_at(const Node& text, Vec2 place) {
    const TextStyle style = style_of(text);
    const std::vector<TextPiece> pieces = read_rich_text(text.text, style.plain);
    const Lines all = lay_lines(pieces, style);
    const Vec2 point = view_of(text).in(place);
    const float spare = (style.room.x - all.width) / 2;
    const float edge = style.align == Look::left ? -spare : style.align == Look::right ? spare : 0;
    const float x = point.x - edge + all.width / 2.f;
    float below = all.height / 2.f - point.y;  // the upper edge of the line
    for (auto& line : all.lines) {
        float right = x - indent(all, line, style.align);
        for (auto& word : line.words) {
            const bool here = below >= 0 && below < line.height && right >= 0 && right < word.width;
            if (here) return word.look->link;
            right -= word.width;
        }
        below -= line.height;
    }
    return "";
}

float place_in_line(std::size_t place, const std::string& line, const TextStyle& style) {
    std::vector<TextPiece> pieces{style.plain};
    pieces[0].text = line;
    const Lines whole = lay_lines(pieces, style);
    pieces[0].text.resize(place);
    const float before = Lines(pieces, whole.scale, 1e9f).width / style.detail;
    const float spare = style.room.x - whole.width / style.detail;
    const float left = style.align == Look::left ? 0 : style.align == Look::right ? spare : spare / 2;
    return left + before - style.room.x / 2;
}
