/*
 * Finds a look for a picture's name and paints it from signs, colours, landscapes and portraits.
 * The tables are filled by read_signs, read_landscapes and add_being; stand_in_for searches them
 * and makes up a look from the name if they have none, so they should be filled before anything is
 * painted. paint_stand_in then chooses between terrain, view, being and thing. What takes long
 * comes in two steps: a picture to show now, and a function that paints the whole one later,
 * perhaps on another thread, and so holds copies of what it needs.
 */
#include "engine/stand_ins.h"

#include <nlohmann/json.hpp>
#include <numbers>

#include "engine/json.h"
#include "engine/picture_files.h"
#include "engine/pixels.h"
#include "engine/portraits.h"
#include "engine/signs.h"
#include "engine/terrain/terrain.h"
#include "engine/text.h"
#include "engine/type.h"
#include "engine/words.h"
#include "engine/written_text.h"

namespace {

// A key is a full name, a family such as "Ring_*", or a word between stars such as "*ring*".
auto& things = *new std::map<std::string, StandIn>;
auto& beings = *new std::map<std::string, StandIn>;
auto& views = *new std::map<std::string, Landscape>;

// The same name gives the same number in each run, which std::hash doesn't promise. The products
// wrap around at 32 bits, as unsigned numbers may.
std::uint32_t number_of(const std::string& name) {
    std::uint32_t sum = 2166136261;
    for (unsigned char c : name) sum = (sum ^ c) * 16777619;
    sum = (sum ^ sum >> 15) * 0x2c1b3c6d;  // names that end alike get looks of their own
    return sum ^ sum >> 12;
}

// Hue from 0 to 1: red, yellow, green, blue, violet.
Colour from_hue(float hue, float strength, float light) {
    auto part = [&](float turn) {
        const float place = std::fmod(turn + hue * 6, 6.f);
        return light * (1 - strength * std::clamp(std::min(place, 4 - place), 0.f, 1.f));
    };
    return {part(5), part(3), part(1), 1};
}

// The first that is known of "Elf_4a_skin_2", "Elf_4a_skin", "Elf_4a" and "Elf".
std::string find_shortened(const std::string& text, const auto& known) {
    for (auto end = text.size(); end != text.npos && end > 0; end = text.rfind('_', end - 1))
        if (known(text.substr(0, end))) return text.substr(0, end);
    return "";
}

// Without what tells only where the picture is used.
std::string subject_of(const std::string& name) {
    std::string text = name.size() > 2 && name[1] == '_' ? name.substr(2) : name;
    for (std::string_view prefix : {"icon_", "Icon_", "Sprite_", "Image_"})
        if (text.starts_with(prefix)) text.erase(0, prefix.size());
    // Takes out the "_p" and leaves the second underscore: "Neutral_130".
    if (const auto portrait = text.find("_p_"); portrait != text.npos) text.erase(portrait, 2);  // "Neutral_p_130"
    return text;
}

// "d_Elf_1" is how an elf stands on a map.
bool is_portrait(const std::string& name) {
    return (name.size() > 2 && name[1] == '_' && name[0] != 'd') || name.find("_p_") != name.npos;
}

template <class Look>
const Look* find_exact(const std::map<std::string, Look>& looks, const std::string& name) {
    const auto found = looks.find(name);
    return found == looks.end() ? nullptr : &found->second;
}

// "Ring_12" belongs to "Ring_*". A name without an underscore gets "*" alone.
std::string family_of(const std::string& name) { return name.substr(0, name.rfind('_') + 1) + "*"; }

// As is, all that begin like it, or with one of its words.
template <class Look>
const Look* find_look(const std::map<std::string, Look>& looks, const std::string& name) {
    if (const Look* own = find_exact(looks, name)) return own;
    if (const Look* family = find_exact(looks, family_of(name))) return family;
    const auto same = [](char a, char b) { return std::tolower(static_cast<unsigned char>(a)) == b; };
    for (auto& [pattern, look] : looks) {
        if (!pattern.starts_with('*')) continue;
        const std::string_view word = std::string_view(pattern).substr(1, pattern.size() - 2);
        if (!std::ranges::search(name, word, same).empty()) return &look;
    }
    return nullptr;
}

// "Ring_1" has the first of a row, and behind the last comes the first again.
std::size_t place_in_turn(const std::string& name, std::size_t count) {
    return std::max(read_int(name.substr(name.rfind('_') + 1)).value_or(1) - 1, 0) % count;
}

std::string take_in_turn(const std::string& signs, const std::string& name) {
    const std::vector<std::string> row = each_sign(signs);
    return row[place_in_turn(name, row.size())];
}

// The font draws these from the side; all others look straight ahead, or have no face.
constexpr std::string_view look_left =
    "👼👺🤺🚶🧠🗿🗽🐉🐲🦑🦕🦖🐍🐊🐌🦂🦗♞"
    "🐐🐏🐗🐖🐃🐘🐆🐕🐇🐀🐁🐫🐪𐇑🏃🐠🐤🐦🦅🦈";
constexpr std::string_view look_right = "🏹🏇🐴🦎➹🕊🐂🐎🐢➳🌜🐓🌬";

// --- painting ---

constexpr Colour candle_light = rgb(0xfff6dc), gold = rgb(0xffcf66), dusk = rgb(0x140e24);

// A brush for a surface that it doesn't own: copies of a sheet paint on the same one. Places and
// sizes are in points, so that a picture looks alike at any detail.
struct Sheet {
    SDL_Surface& surface;
    Vec2 size;     // in points
    float detail;  // pixels to a point

    template <class Shade>
    void fill(Shade shade) {  // by points from the upper left corner
        paint_over(surface, {0, 0, surface.w, surface.h}, [&](float x, float y) {
            return shade(Vec2{x / detail, y / detail});
        });
    }
    // How much of a pixel lies inside an edge, for a distance in points that is negative inside.
    // On the edge it is 0.5, and half a pixel further in it is 1, which smooths the edge over one
    // pixel.
    float covered(float distance) const { return std::clamp(0.5f - distance * detail, 0.f, 1.f); }

    // Returns the height that it takes.
    float sign(const std::string& sign, Vec2 middle, Vec2 room, Colour top, Colour bottom, bool turned = false) {
        const Surface shape = draw_sign(sign, room * detail, top, bottom);
        if (!shape) return 0;
        if (turned)
            for (int y = 0; y < shape->h; ++y) std::reverse(row_of(*shape, y), row_of(*shape, y) + shape->w);
        const float deep = std::clamp(room.y * 0.03f, 0.7f, 3.f);
        lay_over(surface, silhouette(*shape, mix(bottom, dusk, 0.7f)).get(), middle * detail, {1, 1, 1, 0.55f});
        lay_over(surface, shape.get(), (middle + Vec2{deep * 0.6f, deep}) * detail, {0, 0, 0, 0.5f});
        lay_over(surface, shape.get(), middle * detail);
        return shape->h / detail;
    }
    // On a small card the face, else the whole figure: what is painted down to the lower edge stands on that of the
    // place.
    void portrait(const Portrait& portrait, Vec2 room, bool close, bool mirrored) {
        const Vec2 pixels = room * detail;
        Vec2 there = pixels * 0.5f, point = portrait.face;
        float scale = std::min(pixels.x, pixels.y * 1.1f) / (2 * portrait.reach);
        if (close) {
            there.y = pixels.y * 0.55f;
        } else {
            const SDL_Rect ink = portrait.ink();
            const bool stands = ink.y + ink.h >= portrait.painting->h - 4;
            // A standing figure may be up to 1.3 times as wide as the place, so that a wide cloak
            // or weapon doesn't make it small. The height still limits it to 0.88.
            scale = std::min(pixels.x * (stands ? 1.3f : 1.04f) / ink.w, pixels.y * 0.88f / ink.h);
            // What reaches the painting's side goes on behind that of the place.
            const bool cut = ink.x <= 2 || ink.x + ink.w >= portrait.painting->w - 2;
            if (cut && stands) scale = std::max(scale, pixels.x * 1.02f / ink.w);
            // Moves the face towards the middle as far as no gap opens at a side. With 400 painted
            // pixels from 0 on, a scale of 0.5 and a place 150 wide, 300 fit in and 50 are spare
            // to each side: a face at 120 is treated as if at 150.
            const float spare = std::max(ink.w - pixels.x / scale, 0.f) / 2, centre = ink.x + ink.w / 2.f;
            point = {std::clamp(point.x, centre - spare, centre + spare), ink.y + ink.h * (stands ? 1.f : 0.5f)};
            there.y = pixels.y * (stands ? 1.f : 0.53f);
        }
        const float side = mirrored ? -1 : 1, reach = portrait.reach * scale;
        // Painted before the figure, so that it shines from behind the head. The head's distance
        // from the chosen point is mirrored along with the figure.
        if (portrait.nimbus.a > 0) {
            const Vec2 head = (portrait.face - point) * scale;
            shine_around((there + Vec2{head.x * side, head.y}) * (1 / detail), 0.68f * reach / detail, portrait.nimbus);
        }
        portrait.lay_over(surface, there, point, scale, mirrored);
    }
    // As large as it fits, over its shadow; of a being, the face.
    void thing(const Portrait& thing, Vec2 room) {
        // A reach marks a being. It gets the whole sheet instead of the room.
        if (thing.reach > 0) return portrait(thing, size, true, false);
        const Vec2 whole{float(thing.painting->w), float(thing.painting->h)}, middle = size * (detail / 2);
        const float scale = std::min(room.x / whole.x, room.y / whole.y) * detail;
        const float deep = std::clamp(room.y * 0.03f, 0.7f, 3.f) * detail;
        // Laid on a sheet of its own first, since its shadow and the thing itself are both taken
        // from the same shape.
        const Surface shape = make_surface(surface.w, surface.h);
        if (!shape) return;
        thing.lay_over(*shape, middle, whole * 0.5f, scale, false);
        lay_over(surface, shape.get(), middle + Vec2{deep * 0.6f, deep}, {0, 0, 0, 0.4f});
        lay_over(surface, shape.get(), middle);
    }
    // A ring at the reach and a glow that fades from the middle. The ring's distance is turned
    // back into points for covered, so its edge stays sharp at any size.
    void shine_around(Vec2 middle, float reach, Colour colour) {
        fill([&](Vec2 at) {
            const float away = std::hypot(at.x - middle.x, at.y - middle.y) / reach;
            const float ring = covered((std::abs(away - 1) - 0.035f) * reach), glow = std::exp(-1.4f * away * away);
            return Colour{colour.r, colour.g, colour.b, std::min(0.85f * ring + 0.75f * glow, 1.f)};
        });
    }
    void text(const std::string& text, Vec2 middle, Vec2 room, float size) {
        TextStyle style{.room = room, .detail = detail, .tags = false};
        style.plain.size = size;
        style.plain.colour = rgb(0xf4eeff);
        lay_over(surface, write_text(text, style).get(), middle * detail);
    }
};

constexpr float corner = 9;

// Lit from above, in the colour of the being's class. Higher forms have a halo, rays and a crown.
void paint_back(Sheet& sheet, const StandIn& being, Vec2 middle, float reach) {
    const Vec2 half = sheet.size * 0.5f;
    const Colour deep = mix(being.colour, dusk, 0.62f), light = mix(being.colour, candle_light, 0.06f * being.form);
    sheet.fill([&](Vec2 at) {
        const float height = at.y / sheet.size.y;
        Colour c = height < 0.5f ? mix(mix(deep, light, 0.5f), deep, height * 2) : mix(deep, dusk, height * 2 - 1);
        const Vec2 from = at - middle;
        const float away = std::hypot(from.x, from.y) / reach;
        c = mix(c, light, 0.38f * std::exp(-1.6f * away * away));
        if (being.form >= 3) {
            const float ray = std::max(std::cos(std::atan2(from.y, from.x) * 14), 0.f);
            c = mix(c, candle_light, (being.form - 2) * 0.13f * ray * std::exp(-away) * std::min(away, 1.f));
        }
        if (being.form >= 2) {
            const float line = std::abs(away - 1) * reach - 0.6f;
            c = mix(c, being.form >= 4 ? rgb(0xffd98a) : light, 0.55f * sheet.covered(line));
        }
        // Set last, because it replaces the opacity that the mixing left and cuts the corners.
        c.a = sheet.covered(outside(at - half, half, corner));
        return c;
    });
}

// The sheet counts from -1 to 1 both ways, so the glow is an ellipse on one that isn't square. It
// reaches 0 at the sides without a visible border.
void paint_glow(Sheet& sheet, Colour colour) {
    sheet.fill([&](Vec2 at) {
        const Vec2 from{at.x / sheet.size.x * 2 - 1, at.y / sheet.size.y * 2 - 1};
        const float near = std::max(1 - std::hypot(from.x, from.y), 0.f);
        return Colour{colour.r, colour.g, colour.b, 0.6f * colour.a * near * near * (3 - 2 * near)};
    });
}

// From the middle outwards, every second one shorter.
void paint_rays(Sheet& sheet, Colour colour) {
    constexpr float count = 14;
    sheet.fill([&](Vec2 at) {
        const Vec2 from{at.x / sheet.size.x * 2 - 1, at.y / sheet.size.y * 2 - 1};
        const float away = std::hypot(from.x, from.y), turn = std::atan2(from.y, from.x) * count / 2;
        const float reach = std::cos(turn) > 0 ? 1 : 0.8f;
        // Nothing below a cosine of about 0.53 and full from about 0.87, which leaves dark gaps
        // between the rays.
        const float ray = std::clamp(std::abs(std::cos(turn)) * 3 - 1.6f, 0.f, 1.f);
        const float light = std::max(1 - away / reach, 0.f), glow = std::max(1 - away * 1.6f, 0.f);
        return Colour{colour.r, colour.g, colour.b, std::min(0.55f * ray * light + 0.6f * glow * glow, 1.f)};
    });
}

// Replaces the opacity instead of multiplying it: what was half transparent inside the corners
// becomes opaque.
void round_corners(Sheet& sheet) {
    const Vec2 half = sheet.size * 0.5f;
    each_row({0, 0, sheet.surface.w, sheet.surface.h}, [&](int y) {
        for (int x = 0; x < sheet.surface.w; ++x) {
            const Vec2 at{(x + 0.5f) / sheet.detail, (y + 0.5f) / sheet.detail};
            row_of(sheet.surface, y)[x].a = Uint8(255 * sheet.covered(outside(at - half, half, corner)));
        }
    });
}

// A view with a sign is a card.
Surface paint_view(const StandIn& look, Vec2 size, float detail) {
    Surface painted = paint_landscape(*look.view, int(std::ceil(size.x * detail)), int(std::ceil(size.y * detail)));
    if (!painted || look.sign.empty()) return painted;
    Sheet sheet{*painted, size, detail};
    round_corners(sheet);
    sheet.sign(look.sign, size * 0.5f, size * 0.56f, mix(look.colour, white, 0.5f), look.colour);
    return painted;
}

// Many paintings end at the waist.
void fade_out_below(Sheet& sheet) {
    const int height = sheet.surface.h, fading = std::max(height / 8, 1);
    for (int y = height - fading; y < height; ++y)
        for (int x = 0; x < sheet.surface.w; ++x) {
            Uint8& opacity = row_of(sheet.surface, y)[x].a;
            opacity = Uint8(opacity * (height - 1 - y) / fading);
        }
}

// Skins and places share a being's portrait; in a skin he stands in another light.
Portrait portrait_of(const std::string& picture) {
    std::string look;
    find_shortened(subject_of(picture),
                   [&](const std::string& being) { return !(look = picture_bytes("look_" + being)).empty(); });
    if (look.empty()) return {};
    Portrait found = read_portrait(look);
    if (const auto skin = picture.find("_skin_"); skin != picture.npos)
        found.dye.tint = mix(stand_in_for("Skin_" + picture.substr(skin + 6)).colour, white, 0.25f);
    return found;
}

// Of a row, the looks are taken in turn.
Portrait painted_thing(const std::string& picture) {
    if (const std::string own = picture_bytes("look_" + picture); !own.empty()) return read_portrait(own);
    const std::string row = picture_bytes("look_" + family_of(picture));
    if (row.empty()) return {};
    const auto looks = split(row, "\n");
    return read_portrait(std::string(looks[place_in_turn(picture, looks.size())]));
}

// The two layers are seen until the figure comes between them. Letters are written here, as fonts serve one thread
// only.
Painted with_figure(Surface ground, Surface letters, const std::function<void(SDL_Surface&)>& paint_figure) {
    const std::shared_ptr<SDL_Surface> below = std::move(ground), above = std::move(letters);
    const auto join = [=](bool with_figure) {
        Surface whole(SDL_DuplicateSurface(below.get()));
        if (whole && with_figure) paint_figure(*whole);
        if (whole) lay_over(*whole, above.get(), Vec2{whole->w / 2.f, whole->h / 2.f});
        return whole;
    };
    return {join(false), [join] { return join(true); }};
}

// His name, over the place of his stars.
void paint_plate(Sheet& sheet, const std::string& name, float height) {
    const Vec2 size = sheet.size, half = size * 0.5f;
    const float stars = size.y * 0.08f;
    sheet.fill([&](Vec2 at) {
        const float away = std::max(outside(at - half, half, corner), size.y - height - at.y);
        return Colour{0.05f, 0.03f, 0.09f, 0.8f * sheet.covered(away)};
    });
    sheet.text(name, {half.x, size.y - (height + stars) / 2}, {size.x - 6, height - stars - 2},
               std::clamp(size.y * 0.1f, 12.f, 22.f));
}

// The shape of the being; where there is room, a plate with its name below.
Painted paint_being(Surface ground, Sheet sheet, const StandIn& being, const std::string& picture, bool mirrored) {
    const Vec2 size = sheet.size;
    // A plate needs a portrait's name, a card clearly higher than wide and more than 90 points of
    // height. At 100 by 150 it takes 48, and the being gets a square of 100 above it.
    const bool close = is_portrait(picture), tall = size.y > size.x * 1.1f, named = close && tall && size.y > 90;
    const float plate = named ? size.y * 0.32f : 0, side = std::min(size.x, size.y - plate);
    const bool crested = !being.crest.empty();
    const Vec2 middle{size.x / 2, (size.y - plate) * (crested ? 0.6f : 0.53f)};
    Portrait portrait = portrait_of(picture);
    const bool framed = close || (portrait.painted() && tall);
    if (framed)
        paint_back(sheet, being, middle, side * 0.44f);
    else
        paint_glow(sheet, being.colour);

    // Copies what it uses, since it is also kept for later, when this call has long returned.
    const auto paint_sign = [=](Sheet& sheet) {
        // Turns signs that look left, so that a being faces right; mirrored, it turns those that
        // look right instead.
        const bool turned = (mirrored ? look_right : look_left).find(being.sign) != std::string_view::npos;
        const float height = sheet.sign(being.sign, middle, Vec2{0.8f, crested ? 0.6f : 0.74f} * side, candle_light,
                                        mix(being.colour, candle_light, 0.1f), turned);
        const Vec2 room = Vec2{0.32f, 0.2f} * side;  // between the badges of a card
        // The height that the sign really took places the crest just above it.
        if (crested) sheet.sign(being.crest, middle - Vec2{0, height / 2 + room.y * 0.65f}, room, white, gold);
    };
    if (!portrait.painted()) {
        paint_sign(sheet);
        if (named) paint_plate(sheet, short_name(picture), plate);
        return {std::move(ground)};
    }

    // A transparent layer of its own, because the crest and the plate have to stay above a figure
    // that comes later.
    Surface letters = make_surface(ground->w, ground->h);
    if (!letters) return {std::move(ground)};
    Sheet above{*letters, size, sheet.detail};
    if (crested && portrait.crested)
        above.sign(being.crest, {size.x / 2, side * 0.11f}, Vec2{0.3f, 0.17f} * side, white, gold);
    if (named) paint_plate(above, short_name(picture), plate);
    return with_figure(std::move(ground), std::move(letters), [=, detail = sheet.detail](SDL_Surface& surface) mutable {
        // A new sheet over the surface that is handed in: the outer one refers to the ground,
        // which must stay as it is.
        Sheet sheet{surface, size, detail};
        // A portrait that can't be unpacked leaves the being its sign.
        if (!portrait.unpack()) return paint_sign(sheet);
        sheet.portrait(portrait, size - Vec2{0, plate}, close, mirrored);
        // The figure may reach over the card's corners, so they are cut again. Without a frame
        // there is no edge to stand on, and the lower end fades out.
        if (framed)
            round_corners(sheet);
        else
            fade_out_below(sheet);
    });
}

// Round means a corner of half the shorter side: a circle on a square sheet, a capsule on a longer
// one.
void paint_card(Sheet& sheet, Colour colour, bool round) {
    const Vec2 half = sheet.size * 0.5f;
    const float corner = round ? std::min(half.x, half.y) : ::corner;
    const Colour top = mix(colour, dusk, 0.45f), bottom = mix(colour, dusk, 0.82f);
    sheet.fill([&](Vec2 at) {
        const float away = outside(at - half, half, corner), height = at.y / sheet.size.y;
        const float light = std::exp(-std::hypot(at.x - half.x, at.y - half.y) / (half.y * 0.7f));
        Colour c = mix(mix(top, bottom, height), colour, 0.3f * light);
        c.a = sheet.covered(away);
        return c;
    });
}

// Over what stands on the card, so that its colour is seen around all.
void paint_rim(Sheet sheet, Colour colour, bool round) {
    const Vec2 half = sheet.size * 0.5f;
    const float corner = round ? std::min(half.x, half.y) : ::corner;
    sheet.fill([&](Vec2 at) {
        const float away = outside(at - half, half, corner);
        Colour c = mix(colour, candle_light, 0.2f);
        // The first two factors leave a band of 1.5 points along the inside of the edge. Its
        // opacity goes from 0.75 at the top to 0.35 at the bottom.
        c.a = sheet.covered(away) * sheet.covered(-away - 1.5f) * (0.75f - 0.4f * at.y / sheet.size.y);
        return c;
    });
}

}  // namespace

// An entry gives one or several names a sign, a colour and perhaps a back. On a mistake it throws,
// and the entries before it stay in the table.
void read_signs(const std::string& json_file) {
    // In the order of StandIn::Back, as the index becomes its value. An empty word is the first,
    // so the back can be left out.
    constexpr std::string_view backs[] = {"", "card", "disc", "gilded", "rays"};
    const nlohmann::json table = read_json(json_file);
    for (auto& [names, look] : table.items()) {
        auto words = types::words(look.is_string() ? look.get<std::string>() : "");
        // Makes sure that three words can be read; those that are left out are empty.
        words.resize(std::max<std::size_t>(words.size(), 3));
        StandIn thing;
        thing.sign = words[0];
        const auto back = std::ranges::find(backs, words[2]);
        if (back == std::end(backs) || !types::read(words[1], thing.colour))
            throw json_mistake(json_file, names, "needs a sign, a colour, and no back or one that is known");
        thing.back = StandIn::Back(back - backs);
        for (auto& name : types::words(names)) things[name] = thing;
    }
}

// Works like read_signs, with a shape, four colours and, if wanted, signs. The shapes must keep
// the order of Landscape::Shape.
void read_landscapes(const std::string& json_file) {
    constexpr std::string_view shapes[] = {"hills", "peaks", "dunes", "plain", "cave"};
    const nlohmann::json table = read_json(json_file);
    for (auto& [names, look] : table.items()) {
        auto words = types::words(look.is_string() ? look.get<std::string>() : "");
        words.resize(std::max<std::size_t>(words.size(), 6));
        Landscape view;
        const auto shape = std::ranges::find(shapes, words[0]);
        if (shape == std::end(shapes) || !types::read(words[1], view.sky) || !types::read(words[2], view.light) ||
            !types::read(words[3], view.far) || !types::read(words[4], view.near))
            throw json_mistake(json_file, names, "needs a shape and four colours");
        view.shape = Landscape::Shape(shape - shapes);
        view.signs = words[5];
        for (auto& name : types::words(names)) {
            // Set anew for each name, so that views of one entry differ in their name alone.
            view.name = name;
            views[name] = view;
        }
    }
}

void add_being(const std::string& name, const StandIn& look) { beings[name] = look; }

// Beings come first, then night views, landscapes and things, and at last a look made from the
// name. The order counts: a being whose name has a landscape's word in it stays a being.
StandIn stand_in_for(const std::string& name) {
    const std::string being =
        find_shortened(subject_of(name), [](const std::string& key) { return beings.contains(key); });
    if (!being.empty()) return beings[being];
    constexpr std::string_view night = "_night";
    if (const auto at = name.find(night); at != name.npos) {
        // "Forest_night_2" is asked for as "Forest_2" and then put in moonlight. The name gets
        // shorter each time, so this ends.
        StandIn found = stand_in_for(std::string(name).erase(at, night.size()));
        if (found.view) found.view = by_moonlight(*found.view);
        return found;
    }
    const Landscape* view = find_look(views, name);
    StandIn found;
    // With a view, a thing counts only by its exact name. Otherwise a mere word in the name would
    // put a sign on the landscape and make it a card.
    if (const StandIn* thing = view ? find_exact(things, name) : find_look(things, name)) {
        found = *thing;
        // A family's entry holds a row of signs, of which this name gets its own.
        if (thing == find_exact(things, family_of(name))) found.sign = take_in_turn(found.sign, name);
    }
    if (view) found.view = *view;
    if (view || !found.sign.empty()) return found;
    // A picture of which nothing is known keeps a shape and a colour of its own.
    constexpr std::string_view any = "✦❖❂✹✿❀✺❉✵❋";
    const std::vector<std::string> signs = each_sign(any);
    const std::uint32_t number = number_of(name);
    // Both come from one number: 1234 takes the fifth of the ten signs and a hue of 154 / 360, a
    // green.
    found = {.sign = signs[number % signs.size()], .colour = from_hue(float(number % 360) / 360, 0.45f, 0.95f)};
    // A portrait gets form 1, which makes paint_stand_in treat it as a being.
    found.form = is_portrait(name);
    found.back = StandIn::card;
    return found;
}

Painted paint_stand_in(const std::string& name, Vec2 size, float detail, bool mirrored) {
    constexpr float most = 1600;  // pixels; a view needn't be sharper
    // A size of 400 by 200 points at a detail of 8 would be 3200 pixels wide, so the detail
    // becomes 4 and the picture 1600 by 800.
    detail = std::min(detail, most / std::max(size.x, size.y));
    const int width = int(std::ceil(size.x * detail)), height = int(std::ceil(size.y * detail));
    if (width <= 0 || height <= 0) return {};
    if (is_terrain(name)) return {paint_terrain(name, size, detail)};
    const StandIn look = stand_in_for(name);
    if (look.view) {
        constexpr float blurred = 8;
        // The first view has an eighth of the detail and so about a 64th of the pixels, which is
        // quick to paint. The sharp one follows with the same look.
        return {paint_view(look, size, detail / blurred), [=] { return paint_view(look, size, detail); }};
    }
    Surface painted = make_surface(width, height);
    if (!painted) return {};
    Sheet sheet{*painted, size, detail};
    if (look.form > 0) return paint_being(std::move(painted), sheet, look, name, mirrored);
    if (look.back == StandIn::rays) {
        paint_rays(sheet, look.colour);
    } else if (!look.sign.empty()) {
        const bool carded = look.back != StandIn::none, gilded = look.back == StandIn::gilded;
        const bool round = gilded || look.back == StandIn::disc;
        const Colour ground = gilded ? gold : look.colour;
        const auto paint_sign = [=](Sheet& sheet) {
            sheet.sign(look.sign, size * 0.5f, size * (carded ? 0.66f : 0.92f), mix(look.colour, white, 0.5f),
                       look.colour);
        };
        if (carded) paint_card(sheet, ground, round);
        if (Portrait thing = painted_thing(name); thing.painted()) {
            if (!carded) paint_glow(sheet, {1, 0.96f, 0.86f, 0.35f});
            // The rim is a layer of its own here, because the thing that is painted later has to
            // come below it.
            Surface rim = carded ? make_surface(width, height) : nullptr;
            if (rim) paint_rim(Sheet{*rim, size, detail}, ground, round);
            return with_figure(std::move(painted), std::move(rim), [=](SDL_Surface& surface) mutable {
                Sheet sheet{surface, size, detail};
                // The sign is also what remains when the painting can't be unpacked.
                if (!thing.unpack()) return paint_sign(sheet);
                sheet.thing(thing, size * (carded ? 0.9f : 1));
                // A being's face fills the sheet up to its corners, other things stay inside.
                if (thing.reach > 0) round_corners(sheet);
            });
        }
        paint_sign(sheet);
        if (carded) paint_rim(sheet, ground, round);
    }
    return {std::move(painted)};
}

// The name comes from the longest known "name_" text. If there is none, the picture's own name is
// shown with spaces: "Fire_sword" becomes "Fire sword".
std::string short_name(const std::string& name) {
    std::string text = subject_of(name);
    // A variant has the name of what it varies: "Troll_4a_skin_2" is a Troll_4a.
    const std::string known = find_shortened(text, [](const std::string& key) { return has_words("name_" + key); });
    if (!known.empty()) return localized("name_" + known);
    std::ranges::replace(text, '_', ' ');
    return text;
}
