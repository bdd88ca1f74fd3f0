/*
 * Turns a painting's name into a function that makes its picture later. read_painting fetches all
 * the bytes and reads the lines at once; decoding, cutting and laying the parts over each other
 * wait until the function is called.
 */
#include "engine/composed_paintings.h"

#include "engine/picture_files.h"
#include "engine/pixels.h"
#include "engine/portraits.h"
#include "engine/text.h"

namespace {

struct PaintedPart {
    std::string packed;
    Portrait look;
    bool pair = false;
};

void unpack(PaintedPart& part) {
    Surface painting = decode_picture(part.packed);
    part.look.painting = part.look.cut ? cut_thing(std::move(painting), *part.look.cut) : std::move(painting);
}

void lay(SDL_Surface& whole, const PaintedPart& part) {
    const Portrait& look = part.look;
    // The part becomes twice its reach wide, in percent of the whole: with reach 30 on 600 pixels,
    // that is 360.
    const float percent = whole.w / 100.f, width = float(look.painting->w), scale = 2 * look.reach * percent / width;
    const Vec2 there = look.face * percent, middle{width / 2, look.painting->h / 2.f};
    look.lay_over(whole, there, middle, scale, false);
    // Mirrored about the middle: with there.x at 150 of 600, the second one stands at 450.
    if (part.pair) look.lay_over(whole, {whole.w - there.x, there.y}, middle, scale, true);
}

// Takes its own copy of the parts, as it stores the unpacked pictures in them and the function can
// be called again.
Surface compose(std::vector<PaintedPart> parts) {
    constexpr int side = 600;
    Surface whole = make_surface(side, side);
    if (!whole) return nullptr;
    const PaintedPart* last = nullptr;
    for (PaintedPart& part : parts) {
        if (last && last->packed == part.packed && last->look.cut == part.look.cut)
            part.look.painting = last->look.painting;  // another neck of the same beast
        else
            unpack(part);
        if (part.look.painting) lay(*whole, part);
        last = &part;
    }
    const auto is_lost = [](const PaintedPart& part) { return !part.look.painting; };
    // A part that can't be read is left out; only when all are lost, or there were none, is there
    // no picture.
    if (std::ranges::all_of(parts, is_lost)) return nullptr;
    return whole;
}

}  // namespace

std::function<Surface()> read_painting(const std::string& name) {
    std::string bytes = picture_bytes(name);
    if (bytes.empty()) return {};
    if (!bytes.starts_with("portraits_")) return [bytes = std::move(bytes)] { return decode_picture(bytes); };
    std::vector<PaintedPart> parts;
    for (const std::string_view text : split(bytes, "\n")) {
        const std::string line(text);
        parts.push_back({picture_bytes("painted_" + line.substr(0, line.find(' '))), read_look(line),
                         line.find(" pair") != line.npos});
    }
    return [parts = std::move(parts)] { return compose(parts); };
}
