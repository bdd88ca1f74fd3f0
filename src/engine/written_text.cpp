/*
 * Lays out text in lines that fit a room, and draws it as a picture. Raw text becomes pieces of
 * one look each; lay_lines cuts these into runs and lines, trying smaller sizes until they fit.
 * Drawing, finding the link under a finger and finding the boxes of a stretch of text each repeat
 * this layout, so they agree only when given the same text and style. Runs point to their pieces,
 * so the pieces must outlive the lines.
 */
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

// Starts SDL_ttf when the first font is needed. Throws if that fails or the file can't be opened,
// so a returned font is never null.
Font open_font(Face face, int pixels) {
    if (!TTF_WasInit() && TTF_Init() != 0) throw std::runtime_error(TTF_GetError());
    Font font(TTF_OpenFont(font_file(face).c_str(), pixels));
    if (!font) throw std::runtime_error("there is no font to write with: " + std::string(TTF_GetError()));
    TTF_SetFontHinting(font.get(), TTF_HINTING_LIGHT_SUBPIXEL);
    return font;
}

// Each font is opened once and then kept in the map. Underlining is set on the font itself, so an
// underlined look needs a separate entry, or it would underline the plain text that shares the
// font.
TTF_Font* font_of(const TextPiece& look, float scale, bool for_signs = false) {
    static std::map<std::tuple<Face, bool, int>, Font> fonts;
    const Face face = for_signs ? signs : look.bold ? bold : regular;
    // Never below 6 pixels: size 10 at scale 0.5 would give 5 and becomes 6. Text at that limit
    // stops shrinking with the scale.
    const int pixels = std::max(int(std::lround(look.size * scale)), 6);
    Font& font = fonts[{face, look.underlined, pixels}];
    if (!font) {
        font = open_font(face, pixels);
        if (look.underlined) TTF_SetFontStyle(font.get(), TTF_STYLE_UNDERLINE);
    }
    return font.get();
}

int width_of(TTF_Font* font, const std::string& text) {
    int width = 0;
    TTF_SizeUTF8(font, text.c_str(), &width, nullptr);
    return width;
}

// What is drawn at once: a word or a part of it in one look and font, or the spaces between two words.
struct Run {
    // Not owned: points into the vector of pieces that was laid out.
    const TextPiece* look;
    std::size_t begin;  // in the look's text
    std::string text;
    TTF_Font* font;
    // Must stand after font and text, since members are initialised in the order of their
    // declaration. Line changes it later for spaces.
    int width = width_of(font, text);

    // Spaces and letters never share a run, so the first byte tells.
    bool is_space() const { return text[0] == ' '; }
    // Moves begin along with the cut, so that it still counts from the start of the look's text. A
    // length beyond the end takes the rest.
    Run part(std::size_t from, std::size_t length) const {
        return {look, begin + from, text.substr(from, length), font};
    }
    // How much of it there is room for.
    std::size_t fitting(int room) const {
        // SDL_ttf counts characters, while places in the text are bytes. Adding up the sizes of
        // whole entries of each_sign turns one into the other, and no cut falls inside an entry.
        int characters = 0;
        TTF_MeasureUTF8(font, text.c_str(), std::max(room, 0), nullptr, &characters);
        std::size_t end = 0;
        for (const std::string& character : each_sign(text))
            if (characters-- > 0) end += character.size();
        return end;
    }
};

struct Line {
    std::size_t begin = 0;  // in the text of the look in which it begins
    std::vector<Run> runs{};
    int width = 0, height = 0, ascent = 0;

    void add(Run run) {
        width += run.width;
        runs.push_back(std::move(run));
    }
    // Widths are rounded down, so that of a word and the spaces behind it is measured at once.
    void add_spaces(Run spaces) {
        // If a word measures 10 and the word with its spaces 14, the spaces get 4, whatever they
        // would measure alone. Text in two fonts can't be measured at once, so there they keep
        // their own width.
        if (!runs.empty() && runs.back().font == spaces.font)
            spaces.width = width_of(spaces.font, runs.back().text + spaces.text) - runs.back().width;
        add(std::move(spaces));
    }
    // They would push a centred line aside.
    void drop_last_spaces() {
        // The run itself stays, with a width of 0: width_before still finds places in it, and
        // write_text doesn't underline it.
        if (!runs.empty() && runs.back().is_space()) width -= std::exchange(runs.back().width, 0);
    }
    // Pixels from the line's start to a byte place: all runs before it, then the measured
    // beginning of the run in which it lies. Places are compared with begin, which counts within
    // one look's text, so the line should hold a single look.
    int width_before(std::size_t place) const {
        int width = 0;
        for (const Run& run : runs) {
            if (place <= run.begin) break;
            const std::size_t inside = place - run.begin;
            // Spaces may have been given less than they measure alone, even 0, so the part must
            // not exceed the run's width.
            width += inside < run.text.size() ? std::min(width_of(run.font, run.text.substr(0, inside)), run.width)
                                              : run.width;
        }
        return width;
    }
    // Needs all runs in place. A height that add() set at a line end stays as the least.
    void measure_height() {
        for (const Run& run : runs) {
            height = std::max(height, TTF_FontHeight(run.font));
            ascent = std::max(ascent, TTF_FontAscent(run.font));
        }
    }
};

class Lines {
public:
    // Starts with one empty line and is never empty: the code below uses lines.back() without
    // asking.
    std::vector<Line> lines{1};
    float scale;  // pixels to a point of the text's size
    int width = 0, height = 0;

    Lines(const std::vector<TextPiece>& pieces, float scale, int most_width, bool breaks_words)
        : scale(scale), most_width_(most_width), breaks_words_(breaks_words) {
        // Measured only when all pieces are laid, because a later piece can still move the end of
        // a line to the next one.
        for (auto& piece : pieces) add(piece);
        for (auto& line : lines) {
            line.measure_height();
            width = std::max(width, line.width);
            height += line.height;
        }
    }

    // Cuts from the end, but keeps the first line even if it alone is too high.
    void leave_out_below(float most_height) {
        for (; height > most_height && lines.size() > 1; lines.pop_back()) height -= lines.back().height;
    }

private:
    // Goes on in the line where the last piece ended, so a word may consist of runs from several
    // pieces.
    void add(const TextPiece& piece) {
        const std::string& text = piece.text;
        TTF_Font* const letters = font_of(piece, scale);
        // Each turn takes a line end, a stretch of spaces or a word: "Hi  you\n" gives "Hi", two
        // spaces, "you" and a line end.
        for (std::size_t at = 0, end; at < text.size(); at = end) {
            if (text[at] == '\n') {
                end = at + 1;
                lines.back().height = TTF_FontHeight(letters);  // an empty one counts too
                begin_line(end);
            } else if (text[at] == ' ') {
                end = std::min(text.find_first_not_of(' ', at), text.size());
                // Spaces aren't checked for room. If they pass the edge, the next word begins a
                // new line and their width is dropped.
                lines.back().add_spaces({&piece, at, text.substr(at, end - at), letters});
            } else {
                end = std::min(text.find_first_of(" \n", at), text.size());
                add_word(piece, at, text.substr(at, end - at), letters);
            }
        }
    }

    // Signs have a font of their own, in which they are larger and clearer. Of those among letters it draws only what
    // the letters' font lacks. Nothing is drawn of a skin tone, which follows its sign: each text has one colour.
    void add_word(const TextPiece& piece, std::size_t at, const std::string& word, TTF_Font* letters) {
        // In UTF-8 the characters from U+2000 up begin with such a byte, and the bytes that follow
        // a first one are below 0xC0. So "é", which is C3 A9, stays with the letters in one run.
        constexpr unsigned char begins_sign = 0xE2;  // or a byte above it
        constexpr char32_t first_skin_tone = 0x1F3FB, last_skin_tone = 0x1F3FF;
        if (std::ranges::none_of(word, [](unsigned char byte) { return byte >= begins_sign; }))
            return put({&piece, at, word, letters});
        TTF_Font* const signs = font_of(piece, scale, true);
        const bool only_signs = is_sign(word);
        std::string text;
        TTF_Font* font = letters;
        // Puts what has gathered and moves at past its bytes, so that the next run begins at its
        // true place in the piece.
        const auto end_run = [&] {
            if (!text.empty()) put({&piece, at, text, font});
            at += std::exchange(text, "").size();
        };
        for (const std::string& character : each_sign(word)) {
            const char32_t code = code_of(character);
            if (code >= first_skin_tone && code <= last_skin_tone) {
                end_run();
                // Not drawn, but its bytes still count, or all later places in the word would be
                // too small.
                at += character.size();
                continue;
            }
            TTF_Font* const fitting = !only_signs && TTF_GlyphIsProvided32(letters, code) ? letters : signs;
            // A run has one font, so a sign that the letters' font lacks, between two letters,
            // makes three runs.
            if (fitting != font) end_run();
            font = fitting;
            text += character;
        }
        end_run();
    }

    bool has_room_for(const Run& run) const { return lines.back().width + run.width <= most_width_; }

    void put(Run run) {
        // First the whole word moves to a new line. Only if it is still too wide, and words may be
        // broken, is it cut: with room for 100, a word of 250 fills two lines and begins a third.
        if (!has_room_for(run)) begin_line_with_word(run.begin);
        while (breaks_words_ && !has_room_for(run)) {
            std::size_t fitting = run.fitting(most_width_ - lines.back().width);
            // An empty line takes at least one character, however narrow the room; otherwise the
            // loop would begin empty lines for ever.
            if (lines.back().runs.empty()) fitting = std::max(fitting, each_sign(run.text)[0].size());
            // The two ways of measuring may differ slightly. If all of it is said to fit here, the
            // run goes in whole.
            if (fitting == run.text.size()) break;
            if (fitting > 0) lines.back().add(run.part(0, fitting));
            run = run.part(fitting, run.text.size());
            begin_line(run.begin);
        }
        lines.back().add(std::move(run));
    }

    void begin_line(std::size_t begin) {
        lines.back().drop_last_spaces();
        lines.push_back({.begin = begin});
    }

    // Only behind a space: what stands there of the same word, perhaps in another colour, comes along.
    void begin_line_with_word(std::size_t begin) {
        std::vector<Run>& runs = lines.back().runs;
        const auto space = std::find_if(runs.rbegin(), runs.rend(), [](const Run& run) { return run.is_space(); });
        // The line holds nothing but this word, so a new line would gain no room. It stays, to be
        // broken by put() or to run over the edge, which makes lay_lines try a smaller size.
        if (space == runs.rend()) return;
        // base() of the reverse iterator points just behind the space, so this copies the runs of
        // the unfinished word and leaves the space to be dropped.
        const std::vector<Run> word(space.base(), runs.end());
        runs.erase(space.base(), runs.end());
        for (const Run& run : word) lines.back().width -= run.width;
        // Adds to lines, which may move them in memory and leave the reference runs dangling. From
        // here on the line is reached through lines.back().
        begin_line(word.empty() ? begin : word[0].begin);
        for (const Run& run : word) lines.back().add(run);
    }

    int most_width_;
    bool breaks_words_;  // that are longer than a line
};

// As large as it fits, down to half its size. What doesn't fit so is broken within its words, and cut off at last.
Lines lay_lines(const std::vector<TextPiece>& pieces, const TextStyle& style) {
    constexpr int any = 1'000'000'000;
    constexpr float smallest = 0.5f, smallest_broken = 0.4f, step = 0.07f;
    // From here on the room is in pixels, as the widths and heights of Lines are.
    Vec2 room = style.room * style.detail;
    if (style.align == Look::centre) room.x *= 0.94f;  // a button's text keeps off its edges
    const auto lay = [&](float shrunk, bool breaks_words) {
        const float scale = shrunk * style.detail;
        // Lines are broken only where two of them have room. With a detail of 1, a size of 30 and
        // a room 50 high, the sizes 1, 0.93 and 0.86 need more than 50 for two lines and give one;
        // 0.79 needs 47.4 and may break.
        const bool several_lines = room.x > 0 && room.y >= 2 * style.plain.size * scale;
        return Lines(pieces, scale, several_lines ? int(room.x) : any, breaks_words);
    };
    for (const bool breaks_words : {false, true}) {
        // Goes 1, 0.93, 0.86 and so on, to 0.51 with whole words, then from 1 again to 0.44 with
        // broken ones. Whole words at a small size thus win over broken ones at a large size.
        for (float shrunk = 1; shrunk >= (breaks_words ? smallest_broken : smallest); shrunk -= step) {
            Lines lines = lay(shrunk, breaks_words);
            const bool low_enough = lines.height <= room.y * 0.96f || lines.lines.size() == 1;
            // A room without width sets no limit, so the first layout, at full size, is taken. A
            // single line is taken whatever its height, since breaking less can't make it lower.
            if (room.x <= 0 || (lines.width <= room.x && low_enough)) return lines;
        }
    }
    Lines cut = lay(smallest_broken, true);
    cut.leave_out_below(room.y);
    return cut;
}

std::vector<TextPiece> pieces_of(const std::string& raw, const TextStyle& style) {
    // Without tags the text stays one piece, so byte places in the piece are those of the raw
    // text.
    if (!style.tags) {
        std::vector<TextPiece> pieces{style.plain};
        pieces[0].text = raw;
        return pieces;
    }
    std::vector<TextPiece> pieces = read_rich_text(raw, style.plain);
    // No tag makes letters higher than their room.
    const float largest = std::max(style.room.y * 0.8f, style.plain.size);
    // A room 40 high allows 32, but the plain size is always allowed, even when it is larger. A
    // height of 0 sets no limit.
    if (style.room.y > 0)
        for (TextPiece& piece : pieces) piece.size = std::min(piece.size, largest);
    return pieces;
}

// Pixels from the left edge of the widest line: beside one of 100, a line of 60 begins at 0, 20 or
// 40 for left, centre or right.
int indent(const Lines& all, const Line& line, Look::Align align) {
    const int spare = all.width - line.width;
    return align == Look::left ? 0 : align == Look::right ? spare : spare / 2;
}

// Where all lines begin, in points from the middle of their room.
float left_edge(const Lines& all, const TextStyle& style) {
    // With a room of 200 and text 100 wide, spare is 100, and the edge lies at -100 for left, -50
    // for centre and 0 for right.
    const float width = all.width / style.detail, spare = style.room.x - width;
    return (style.align == Look::left ? -spare : style.align == Look::right ? spare : 0) / 2 - width / 2;
}

// From the upper edge of small letters down to the line on which they stand: there most of the ink is.
void colour_downwards(SDL_Surface& letters, const TextPiece& look, int ascent) {
    const float top = 0.4f * float(ascent);
    for (int y = 0; y < letters.h; ++y) {
        // With an ascent of 20 the top is 8: row 8 has the look's colour, row 14 is halfway and
        // row 20 has the foot's. Rows above and below keep the end colours. The look must have a
        // foot.
        const float way = std::clamp((float(y) - top) / (float(ascent) - top), 0.f, 1.f);
        const SDL_Color colour = pixel(mix(look.colour, *look.foot, way));
        // Alpha is kept, as it holds the shape and the soft edges of the letters.
        for (SDL_Color* dot = row_of(letters, y); dot < row_of(letters, y) + letters.w; ++dot)
            *dot = {colour.r, colour.g, colour.b, dot->a};
    }
}

}  // namespace

// What isn't set here, such as tags and detail, keeps the defaults of TextStyle.
TextStyle style_of(const Node& text) {
    TextStyle style{.align = text.align, .room = text.size()};
    style.plain = {.text = "", .colour = text.picture ? white : text.colour, .size = text.text_size, .bold = text.bold};
    return style;
}

Surface write_text(const std::string& raw, const TextStyle& style) {
    const std::vector<TextPiece> pieces = pieces_of(raw, style);
    const Lines all = lay_lines(pieces, style);
    constexpr int most = 4096;  // what every graphics card can hold
    // Null stands for nothing to draw, as with an empty text, so callers must expect it.
    if (all.width <= 0 || all.height <= 0) return nullptr;
    Surface picture = make_surface(std::min(all.width, most), std::min(all.height, most));
    if (!picture) return nullptr;
    int top = 0;
    for (auto& line : all.lines) {
        int left = indent(all, line, style.align);
        for (auto& run : line.runs) {
            // Sets all runs of a line on one base line: where the line's ascent is 30 and a
            // smaller font's is 18, that run begins 12 pixels lower.
            SDL_Rect place{left, top + line.ascent - TTF_FontAscent(run.font), 0, 0};
            left += run.width;
            // Spaces show only by their underline. The run's width was added before this, so what
            // follows keeps its place whether or not the run is drawn.
            if (run.is_space() && (!run.look->underlined || run.width == 0)) continue;
            Surface drawn(TTF_RenderUTF8_Blended(run.font, run.text.c_str(), pixel(run.look->colour)));
            if (!drawn) continue;
            if (run.look->foot) {
                // colour_downwards goes through rows of SDL_Color, so the run first takes on the
                // picture's format.
                drawn.reset(SDL_ConvertSurfaceFormat(drawn.get(), picture->format->format, 0));
                colour_downwards(*drawn, *run.look, TTF_FontAscent(run.font));
            }
            // Copies the dots together with their alpha. Blending would mix the soft edges with
            // the colour of the still empty picture.
            SDL_SetSurfaceBlendMode(drawn.get(), SDL_BLENDMODE_NONE);
            SDL_BlitSurface(drawn.get(), nullptr, picture.get(), &place);
        }
        top += line.height;
    }
    if (is_sign(raw)) return cut_to_ink(std::move(picture));
    return picture;
}

// Takes a point of the screen and lays the text out anew to find the run under it. Gives an empty
// text when no run is there.
std::string link_at(const Node& text, Vec2 place) {
    const TextStyle style = style_of(text);
    const std::vector<TextPiece> pieces = pieces_of(text.text, style);
    const Lines all = lay_lines(pieces, style);
    const Vec2 point = view_of(text).in(place);
    // The node's points have y up from its middle, while lines are counted downwards: with a
    // height of 60, a point at y 20 is 10 below the upper edge.
    float below = all.height / 2.f - point.y;  // the upper edge of the line
    for (auto& line : all.lines) {
        float right = point.x - left_edge(all, style) - indent(all, line, style.align);
        for (auto& run : line.runs) {
            // The lower bounds belong to a run and the upper ones don't, so a point on the border
            // of two runs hits only the second.
            const bool here = below >= 0 && below < line.height && right >= 0 && right < run.width;
            if (here) return run.look->link;
            right -= run.width;
        }
        below -= line.height;
    }
    return "";
}

// Gives one box for each line that the bytes from begin up to end touch, in points from the middle
// of the room with y up. When begin equals end, it gives a single box without width, as a text
// cursor needs.
std::vector<TextBox> boxes_of(std::size_t begin, std::size_t end, const std::string& text, const TextStyle& style) {
    const std::vector<TextPiece> pieces = pieces_of(text, style);
    const Lines all = lay_lines(pieces, style);
    const int least_height = TTF_FontHeight(font_of(style.plain, all.scale));  // of an empty last line
    std::vector<TextBox> boxes;
    float top = std::max(all.height, least_height) / 2.f;
    for (auto line = all.lines.begin(); line != all.lines.end(); ++line) {
        const std::size_t next = line + 1 == all.lines.end() ? std::string::npos : line[1].begin;
        const std::size_t from = std::max(begin, line->begin), to = std::min(end, next);
        const int height = std::max(line->height, least_height);
        // With lines that begin at 0 and 6, the range 4 to 9 gives 4 to 6 and 6 to 9. An empty
        // range at 6 fails begin < next on the first line, so it appears only on the second.
        if (from < to || (begin == end && from == begin && begin < next)) {
            const int left = indent(all, *line, style.align) + line->width_before(from);
            const int width = line->width_before(to) - line->width_before(from);
            const Vec2 middle{left + width / 2.f, top - height / 2.f}, size{float(width), float(height)};
            // The box was reckoned in pixels, so it is divided by the detail. left_edge is in
            // points already and is added after that.
            boxes.push_back({Vec2{left_edge(all, style), 0} + middle * (1 / style.detail), size * (1 / style.detail)});
        }
        top -= height;
    }
    return boxes;
}
