/*
 * Splits a text with tags into pieces of one look each, and can switch the tags in a text off and
 * on. Reader::read() gathers characters until read_tag() accepts a tag, which closes the piece so
 * far and changes the look of what follows. Each open tag remembers the look before it, so that
 * its end can bring that back.
 */
#include "engine/rich_text.h"

#include "engine/replace_all.h"
#include "engine/type.h"

namespace {

bool read_colour(const std::string& text, Colour& colour) {
    static const std::map<std::string, std::string> names = {
        {"white", "#fff"}, {"black", "#000"},  {"red", "#f44"},         {"green", "#5d5"},
        {"blue", "#69f"},  {"yellow", "#fe6"}, {"orange", "#fa4"},      {"purple", "#b6f"},
        {"grey", "#999"},  {"gray", "#999"},   {"lightblue", "#add8e6"}};
    auto name = names.find(text);
    Colour read = colour;
    if (!types::read(name == names.end() ? text : name->second, read)) return false;
    // Opacity multiplies, so a tag in half transparent text can't make it opaque: 0.5 within 0.5
    // gives 0.25.
    read.a *= colour.a;
    colour = read;
    return true;
}

bool read_size(const std::string& text, float& size) {
    float number = 0;
    bool share = text.ends_with('%');
    if (!types::read(share ? text.substr(0, text.size() - 1) : text, number)) return false;
    // A share is one of the size around the tag: 80% within 30 gives 24.
    size = std::clamp(share ? size * number / 100 : number, 4.f, 200.f);
    return true;
}

bool read_gradient(TextPiece& piece, const std::string& name) {
    struct Gradient {
        const char *top, *foot;
    };
    static const std::map<std::string, Gradient> gradients = {{"MythicText", {"#ffe27a", "#ff4f6d"}}};
    const auto known = gradients.find(name);
    if (known == gradients.end()) return false;
    // Taken before the top colour overwrites it, so that both ends inherit the opacity of the text
    // around.
    piece.foot = piece.colour;
    return read_colour(known->second.top, piece.colour) && read_colour(known->second.foot, *piece.foot);
}

// False: the value makes no sense, so this is no tag.
using Tag = bool (*)(TextPiece&, const std::string& value);

// Each works on a copy of the look, so it may leave it half changed when it returns false. For b
// and u the single equals sign is meant: it switches the look on and yields true.
const std::map<std::string, Tag> tags = {
    {"color", [](TextPiece& p, const std::string& value) { return read_colour(value, p.colour); }},
    {"size", [](TextPiece& p, const std::string& value) { return read_size(value, p.size); }},
    {"b", [](TextPiece& p, const std::string& value) { return value.empty() && (p.bold = true); }},
    {"u", [](TextPiece& p, const std::string& value) { return value.empty() && (p.underlined = true); }},
    {"gradient", read_gradient},
    {"link", [](TextPiece& p, const std::string& value) { return p.link = value, true; }},
};

class Reader {
public:
    explicit Reader(const TextPiece& plain) : look_(plain) { look_.text.clear(); }

    std::vector<TextPiece> read(std::string_view raw) {
        while (!raw.empty()) {
            // A bracket that is never closed is text like any other.
            auto end = raw[0] == '<' ? raw.find('>') : raw.npos;
            if (end != raw.npos && read_tag(std::string(raw.substr(1, end - 1)))) {
                raw.remove_prefix(end + 1);
            } else {
                // Dropping every "\r" is what hides the mark that with_plain_tags() sets.
                if (raw[0] != '\r') text_ += raw[0];
                raw.remove_prefix(1);
            }
        }
        finish_piece();
        return std::move(pieces_);
    }

private:
    struct Open {
        std::string name;
        TextPiece before;
    };

    // Tags that follow each other directly leave no empty pieces.
    void finish_piece() {
        if (text_.empty()) return;
        pieces_.push_back(look_);
        pieces_.back().text = std::exchange(text_, {});
    }

    bool read_tag(std::string inside) {
        if (inside.starts_with('/')) return end_tag(inside.substr(1));
        // The short form of a colour, "#fff", is read as "color=#fff".
        if (inside.starts_with('#')) inside = "color=" + inside;
        auto equals = inside.find('=');
        std::string value = equals == inside.npos ? "" : inside.substr(equals + 1);
        if (value.size() >= 2 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
        auto tag = tags.find(inside.substr(0, equals));
        TextPiece look = look_;
        if (tag == tags.end() || !tag->second(look, value)) return false;
        // Only now is the tag certain. The text so far must get the old look before that changes.
        finish_piece();
        open_.push_back({tag->first, look_});
        look_ = look;
        return true;
    }

    bool end_tag(const std::string& name) {
        // The end of an unknown tag is shown as text, but that of a known one that isn't open
        // vanishes.
        if (!tags.contains(name)) return false;
        auto begun = std::find_if(open_.rbegin(), open_.rend(), [&](auto& open) { return open.name == name; });
        if (begun == open_.rend()) return true;
        finish_piece();
        // Goes back to the look before that tag, so whatever was opened inside it ends as well:
        // when b holds an open u, the end of b closes both.
        look_ = begun->before;
        open_.erase(begun.base() - 1, open_.end());
        return true;
    }

    TextPiece look_;
    std::string text_;
    std::vector<Open> open_;
    std::vector<TextPiece> pieces_;
};

}  // namespace

std::vector<TextPiece> read_rich_text(std::string_view raw, const TextPiece& plain) { return Reader(plain).read(raw); }

// No tag begins so, and what marks it isn't drawn.
static constexpr std::string_view tag_begins = "<", text_begins = "<\r";

static std::string with_replaced(std::string text, std::string_view old, std::string_view by) {
    replace_all(text, old, by);
    return text;
}

// The "\r" becomes the first letter of the tag's name, which no known tag has, so Reader takes the
// bracket for text.
std::string with_plain_tags(std::string_view text) { return with_replaced(std::string(text), tag_begins, text_begins); }
std::string with_live_tags(std::string_view text) { return with_replaced(std::string(text), text_begins, tag_begins); }
