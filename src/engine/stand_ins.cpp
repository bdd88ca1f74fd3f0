#include "engine/stand_ins.h"

#include <nlohmann/json.hpp>
#include <numbers>

#include "engine/json.h"
#include "engine/pixels.h"
#include "engine/signs.h"
#include "engine/terrain/terrain.h"
#include "engine/type.h"
#include "engine/words.h"
#include "engine/written_text.h"

namespace {

auto& things = *new std::map<std::string, StandIn>;
auto& beings = *new std::map<std::string, StandIn>;
auto& views = *new std::map<std::string, Landscape>;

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

std::string take_in_turn(const std::string& signs, const std::string& name) {
    const std::vector<std::string> row = each_sign(signs);
    const int number = read_int(name.substr(name.rfind('_') + 1)).value_or(1);
    return row[std::max(number - 1, 0) % row.size()];
}

// The font draws these from the side; all others look straight ahead, or have no face.
constexpr std::string_view look_left =
    "👼👺🤺🚶🧠🗿🗽🐉🐲🦑🦕🦖🐍🐊🐌🦂🦗♞"
    "🐐🐏🐗🐖🐃🐘🐆🐕🐇🐀🐁🐫🐪𐇑🏃🐠🐤🐦🦅🦈";
constexpr std::string_view look_right = "🏹🏇🐴🦎➹🕊🐂🐎🐢➳🌜🐓🌬";

// --- painting ---

constexpr Colour candle_light = rgb(0xfff6dc), gold = rgb(0xffcf66), dusk = rgb(0x140e24);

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
        c.a = sheet.covered(outside(at - half, half, corner));
        return c;
    });
}

void paint_glow(Sheet& sheet, Colour colour) {
    sheet.fill([&](Vec2 at) {
        const Vec2 from{at.x / sheet.size.x * 2 - 1, at.y / sheet.size.y * 2 - 1};
        const float near = std::max(1 - std::hypot(from.x, from.y), 0.f);
        return Colour{colour.r, colour.g, colour.b, 0.6f * near * near * (3 - 2 * near)};
    });
}

// From the middle outwards, every second one shorter.
void paint_rays(Sheet& sheet, Colour colour) {
    constexpr float count = 14;
    sheet.fill([&](Vec2 at) {
        const Vec2 from{at.x / sheet.size.x * 2 - 1, at.y / sheet.size.y * 2 - 1};
        const float away = std::hypot(from.x, from.y), turn = std::atan2(from.y, from.x) * count / 2;
        const float reach = std::cos(turn) > 0 ? 1 : 0.8f;
        const float ray = std::clamp(std::abs(std::cos(turn)) * 3 - 1.6f, 0.f, 1.f);
        const float light = std::max(1 - away / reach, 0.f), glow = std::max(1 - away * 1.6f, 0.f);
        return Colour{colour.r, colour.g, colour.b, std::min(0.55f * ray * light + 0.6f * glow * glow, 1.f)};
    });
}

// The shape of the being; where there is room, its name on a plate below, over the place of its stars.
void paint_being(Sheet& sheet, const StandIn& being, const std::string& picture, bool mirrored) {
    const Vec2 size = sheet.size;
    const bool named = is_portrait(picture) && size.y > 90 && size.y > size.x * 1.1f, crested = !being.crest.empty();
    const float plate = named ? size.y * 0.32f : 0, stars = size.y * 0.08f, side = std::min(size.x, size.y - plate);
    const Vec2 middle{size.x / 2, (size.y - plate) * (crested ? 0.6f : 0.53f)};
    if (is_portrait(picture))
        paint_back(sheet, being, middle, side * 0.44f);
    else
        paint_glow(sheet, being.colour);
    const bool turned = (mirrored ? look_right : look_left).find(being.sign) != std::string_view::npos;
    const float height = sheet.sign(being.sign, middle, Vec2{0.8f, crested ? 0.6f : 0.74f} * side, candle_light,
                                    mix(being.colour, candle_light, 0.1f), turned);
    if (crested) {
        const Vec2 room = Vec2{0.32f, 0.2f} * side;  // between the badges of a card
        sheet.sign(being.crest, middle - Vec2{0, height / 2 + room.y * 0.65f}, room, white, gold);
    }
    if (!named) return;
    sheet.fill([&](Vec2 at) {
        const float away = std::max(outside(at - size * 0.5f, size * 0.5f, corner), size.y - plate - at.y);
        return Colour{0.05f, 0.03f, 0.09f, 0.8f * sheet.covered(away)};
    });
    sheet.text(short_name(picture), {size.x / 2, size.y - (plate + stars) / 2}, {size.x - 6, plate - stars - 2},
               std::clamp(size.y * 0.1f, 12.f, 22.f));
}

void paint_card(Sheet& sheet, Colour colour, bool round) {
    const Vec2 half = sheet.size * 0.5f;
    const float corner = round ? std::min(half.x, half.y) : ::corner;
    const Colour top = mix(colour, dusk, 0.45f), bottom = mix(colour, dusk, 0.82f);
    sheet.fill([&](Vec2 at) {
        const float away = outside(at - half, half, corner), height = at.y / sheet.size.y;
        const float light = std::exp(-std::hypot(at.x - half.x, at.y - half.y) / (half.y * 0.7f));
        Colour c = mix(mix(top, bottom, height), colour, 0.3f * light);
        c = mix(c, mix(colour, candle_light, 0.2f), sheet.covered(-away - 1.5f) * (0.75f - 0.4f * height));
        c.a = sheet.covered(away);
        return c;
    });
}

// A view that is a card itself.
void round_corners(Sheet& sheet) {
    const Vec2 half = sheet.size * 0.5f;
    for (int y = 0; y < sheet.surface.h; ++y)
        for (int x = 0; x < sheet.surface.w; ++x) {
            const Vec2 at{(x + 0.5f) / sheet.detail, (y + 0.5f) / sheet.detail};
            row_of(sheet.surface, y)[x].a = Uint8(255 * sheet.covered(outside(at - half, half, corner)));
        }
}

}  // namespace

void read_signs(const std::string& json_file) {
    const nlohmann::json table = read_json(json_file);
    for (auto& [names, look] : table.items()) {
        const auto words = types::words(look.is_string() ? look.get<std::string>() : "");
        StandIn thing;
        if (words.size() < 2 || !types::read(words[1], thing.colour))
            throw json_mistake(json_file, names, "needs a sign and a colour");
        thing.sign = words[0];
        if (words.size() > 2)
            thing.back = words[2] == "disc" ? StandIn::disc : words[2] == "rays" ? StandIn::rays : StandIn::card;
        for (auto& name : types::words(names)) things[name] = thing;
    }
}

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
            view.name = name;
            views[name] = view;
        }
    }
}

void add_being(const std::string& name, const StandIn& look) { beings[name] = look; }

StandIn stand_in_for(const std::string& name) {
    const std::string being =
        find_shortened(subject_of(name), [](const std::string& key) { return beings.contains(key); });
    if (!being.empty()) return beings[being];
    constexpr std::string_view night = "_night";
    if (const auto at = name.find(night); at != name.npos) {
        StandIn found = stand_in_for(std::string(name).erase(at, night.size()));
        if (found.view) found.view = by_moonlight(*found.view);
        return found;
    }
    const Landscape* view = find_look(views, name);
    StandIn found;
    if (const StandIn* thing = view ? find_exact(things, name) : find_look(things, name)) {
        found = *thing;
        if (thing == find_exact(things, family_of(name))) found.sign = take_in_turn(found.sign, name);
    }
    if (view) found.view = *view;
    if (view || !found.sign.empty()) return found;
    // A picture of which nothing is known keeps a shape and a colour of its own.
    constexpr std::string_view any = "✦❖❂✹✿❀✺❉✵❋";
    const std::vector<std::string> signs = each_sign(any);
    const std::uint32_t number = number_of(name);
    found = {.sign = signs[number % signs.size()], .colour = from_hue(float(number % 360) / 360, 0.45f, 0.95f)};
    found.form = is_portrait(name);
    found.back = StandIn::card;
    return found;
}

Surface paint_stand_in(const std::string& name, Vec2 size, float detail, bool mirrored) {
    constexpr float most = 1600;  // pixels; a view needn't be sharper
    detail = std::min(detail, most / std::max(size.x, size.y));
    const int width = int(std::ceil(size.x * detail)), height = int(std::ceil(size.y * detail));
    if (width <= 0 || height <= 0) return nullptr;
    if (is_terrain(name)) return paint_terrain(name, size, detail);
    const StandIn look = stand_in_for(name);
    Surface painted = look.view ? paint_landscape(*look.view, width, height) : make_surface(width, height);
    if (!painted) return nullptr;
    Sheet sheet{*painted, size, detail};
    if (look.form > 0) {
        paint_being(sheet, look, name, mirrored);
    } else if (look.back == StandIn::rays) {
        paint_rays(sheet, look.colour);
    } else if (!look.sign.empty()) {
        if (look.view)
            round_corners(sheet);
        else if (look.back != StandIn::none)
            paint_card(sheet, look.colour, look.back == StandIn::disc);
        const float share = look.view ? 0.56f : look.back == StandIn::none ? 0.92f : 0.66f;
        sheet.sign(look.sign, size * 0.5f, size * share, mix(look.colour, white, 0.5f), look.colour);
    }
    return painted;
}

std::string short_name(const std::string& name) {
    std::string text = subject_of(name);
    // A variant has the name of what it varies: "Troll_4a_skin_2" is a Troll_4a.
    const std::string known = find_shortened(text, [](const std::string& key) { return has_words("name_" + key); });
    if (!known.empty()) return localized("name_" + known);
    std::ranges::replace(text, '_', ' ');
    return text;
}
