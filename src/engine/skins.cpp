#include "engine/skins.h"

#include <nlohmann/json.hpp>

#include "engine/json.h"
#include "engine/type.h"
#include "engine/words.h"

namespace {

constexpr Colour rgb(std::uint32_t hex, float opacity = 1) {
    return {float(hex >> 16 & 255) / 255, float(hex >> 8 & 255) / 255, float(hex & 255) / 255, opacity};
}

constexpr Colour nothing{0, 0, 0, 0};

Skin button(std::uint32_t top, std::uint32_t bottom, std::uint32_t edge) {
    return {.top = rgb(top), .bottom = rgb(bottom), .edge = rgb(edge), .radius = 13, .shine = 0.35f, .shadow = 5};
}

Skin plate(std::uint32_t top, std::uint32_t bottom, std::uint32_t edge, float radius, float line) {
    return {.top = rgb(top), .bottom = rgb(bottom), .edge = rgb(edge), .radius = radius, .line = line};
}

Skin frame(std::uint32_t edge, float radius, float line) {
    return {.top = nothing, .bottom = nothing, .edge = rgb(edge), .radius = radius, .line = line};
}

// White ones take the colour of their node.
const std::map<std::string, Skin> skins = {
    {"Panel_back",
     {.top = rgb(0x2f285c),
      .bottom = rgb(0x16112f),
      .edge = rgb(0xb8924c),
      .radius = 18,
      .shine = 0.14f,
      .shadow = 12}},
    {"Screen_back", plate(0x251e4d, 0x0d0a1c, 0, 0, 0)},
    {"Header_back", plate(0x2f285c, 0x1c1640, 0, 0, 0)},
    {"Gold_line", plate(0xe6bd6c, 0x8f6426, 0, 0, 0)},
    {"Title_back", {.top = rgb(0x3d3274), .bottom = rgb(0x241c4c), .edge = rgb(0xd9b063), .radius = 16, .shadow = 4}},
    {"Card_back",
     {.top = rgb(0x3a3368), .bottom = rgb(0x251f48), .edge = rgb(0x5b5190), .radius = 12, .line = 1.5f, .shadow = 3}},
    {"Way_back",
     {.top = rgb(0x3b3270), .bottom = rgb(0x1a1438), .edge = rgb(0x8d7440), .radius = 16, .shine = 0.2f, .shadow = 6}},
    {"Badge_back", {.top = rgb(0x0d0a1c, 0.85f), .bottom = rgb(0x1d173a, 0.85f), .edge = rgb(0x6d5f9e), .radius = 20}},
    {"Field_back", plate(0x0d0a1c, 0x1a1534, 0x5b5190, 10, 2)},
    {"List_back", {.top = rgb(0x0a0817, 0.6f), .bottom = rgb(0x120e26, 0.6f), .edge = rgb(0x453c74), .radius = 14}},
    {"Reput_red", plate(0xd05151, 0x802338, 0, 12, 0)},
    {"Reput_blue", plate(0x5377e6, 0x2a3c9c, 0, 12, 0)},
    {"Slot_back", plate(0x120e26, 0x211a42, 0x5b5190, 12, 2)},
    {"Tab_back", plate(0x2b2454, 0x1c1640, 0x50467f, 10, 1.5f)},
    {"Tab_light", frame(0xffd072, 10, 2.5f)},
    {"Shade", {.top = rgb(0x07050f, 0.75f), .bottom = rgb(0x07050f, 0.75f), .radius = 0, .line = 0}},
    {"Card_shade", {.top = rgb(0x07050f, 0.7f), .bottom = rgb(0x07050f, 0.7f), .radius = 10, .line = 0}},
    {"White", {.top = white, .bottom = white, .edge = white, .radius = 0, .line = 0}},
    {"Fill", {.top = white, .bottom = rgb(0x8f8a9c), .radius = 10, .line = 0}},
    {"Rarity_back", {.top = white, .bottom = rgb(0x4a4658), .radius = 10, .line = 0}},
    {"Rarity_back_Mythic",
     {.top = white, .bottom = rgb(0x4a4658), .edge = rgb(0xffd072), .radius = 10, .line = 3, .shine = 0.6f}},
    {"Disc", {.top = white, .bottom = rgb(0xc9c4d6), .line = 0, .round = true}},
    {"Ring", {.top = nothing, .bottom = nothing, .edge = white, .line = 2, .round = true}},
    {"Shackle", {.top = nothing, .bottom = nothing, .edge = white, .radius = 9, .line = 3.5f}},
    {"Red_point",
     {.top = rgb(0xff7a6b), .bottom = rgb(0xc4202f), .edge = rgb(0xffe3dc), .line = 1, .shadow = 2, .round = true}},
    {"Sprite_Icon_normal", plate(0x4c3f86, 0x2c2458, 0xffd072, 12, 3)},
    {"Sprite_Icon_black", plate(0x33313f, 0x201f29, 0x6f6d82, 12, 3)},
    {"NotGold_unit_sprite", frame(0x8f84c4, 12, 2.5f)},
    {"Gold_unit_sprite", frame(0xffd072, 12, 4)},
    {"Button_blue", button(0x5377e6, 0x2a3c9c, 0xa5bcff)},
    {"Button_blue_2", button(0x3f5cb8, 0x23317c, 0x7f98e0)},
    {"Button_gray", button(0x5d5b70, 0x3a384a, 0x8c8a9f)},
    {"Button_gray_2", button(0x4a485c, 0x302e40, 0x6f6d82)},
    {"Button_green", button(0x47ad62, 0x1f6a3e, 0x9fe8ae)},
    {"Button_yellow", button(0xe2a93a, 0x9a6114, 0xffe39b)},
    {"Button_red", button(0xd05151, 0x802338, 0xffa8a0)},
    {"button_fight", button(0xe2a93a, 0x9a6114, 0xffe39b)},
    {"button_fight_black", button(0x35324a, 0x211f30, 0x5a5770)},
    {"elite_sprite_active", button(0xb5433c, 0x6b1f2e, 0xffd072)},
    {"elite_sprite_inactive", button(0x4a4186, 0x2a2353, 0x6d5f9e)},
    {"Button_small", button(0x4a4186, 0x2a2353, 0xa08bd8)},
    {"Button_small_black", button(0x35324a, 0x211f30, 0x5a5770)},
    // Of the engine's own elements.
    {"Slider_back", plate(0x0d0a1c, 0x1f1a3d, 0x453c74, 8, 1.5f)},
    {"Slider_fill", {.top = rgb(0xffffff), .bottom = rgb(0xb9b4c4), .radius = 6, .line = 0}},
    {"Slider_knob",
     {.top = rgb(0xfff3d0), .bottom = rgb(0xd9a94e), .edge = rgb(0x7a5620), .line = 1.5f, .shadow = 3, .round = true}},
    {"Outline", frame(0xffd072, 13, 3)},
};

// Hue from 0 to 1: red, yellow, green, blue, violet.
Colour from_hue(float hue, float strength, float light) {
    auto part = [&](float turn) {
        float place = std::fmod(turn + hue * 6, 6.f);
        return light * (1 - strength * std::clamp(std::min(place, 4 - place), 0.f, 1.f));
    };
    return {part(5), part(3), part(1), 1};
}

float hue_of(const std::string& name) {
    std::uint32_t sum = 2166136261;
    for (unsigned char c : name) sum = (sum ^ c) * 16777619;
    sum = (sum ^ sum >> 15) * 0x2c1b3c6d;  // names that end alike get colours of their own
    return float((sum ^ sum >> 12) % 360) / 360;
}

bool names(const std::string& name, std::string_view part) {
    auto same = [](char a, char b) { return std::tolower(static_cast<unsigned char>(a)) == b; };
    return !std::ranges::search(name, part, same).empty();
}

// Pictures that lie over or behind others must not hide them with a card.
Skin stand_in(const std::string& name) {
    float hue = hue_of(name);
    if (name.starts_with("b_") || names(name, "_p_"))  // a figure without a background
        return {.top = nothing, .bottom = nothing, .line = 0, .labelled = true, .ink = from_hue(hue, 0.3f, 1)};
    if (names(name, "frame") || names(name, "ramka") || names(name, "border"))
        return {.top = nothing, .bottom = nothing, .edge = from_hue(hue, 0.45f, 0.9f), .radius = 12, .line = 4};
    if (names(name, "map_part")) {  // pieces of one landscape, by day or by night
        const float light = names(name, "night") ? 0.24f : 0.52f;
        return {.top = from_hue(hue, 0.4f, light), .bottom = from_hue(hue, 0.5f, 0.7f * light), .radius = 0, .line = 0};
    }
    if (names(name, "background") || names(name, "back_")) {
        float night = 0.58f + hue * 0.25f;
        return {.top = from_hue(night, 0.5f, 0.34f), .bottom = from_hue(night, 0.6f, 0.1f), .radius = 0, .line = 0};
    }
    return {.top = from_hue(hue, 0.5f, 0.58f),
            .bottom = from_hue(hue, 0.62f, 0.27f),
            .edge = from_hue(hue, 0.3f, 0.78f),
            .radius = 11,
            .line = 1.5f,
            .shine = 0.2f,
            .shadow = 3,
            .labelled = true};
}

auto& stand_ins = *new std::map<std::string, Skin>;

Colour mix(Colour a, Colour b, float share) {
    auto part = [&](float x, float y) { return x + (y - x) * share; };
    return {part(a.r, b.r), part(a.g, b.g), part(a.b, b.b), part(a.a, b.a)};
}

// Lays one colour over another.
Colour over(Colour above, Colour below, float coverage) {
    float a = above.a * coverage, all = a + below.a * (1 - a);
    if (all <= 0) return nothing;
    auto part = [&](float x, float y) { return (x * a + y * below.a * (1 - a)) / all; };
    return {part(above.r, below.r), part(above.g, below.g), part(above.b, below.b), all};
}

// How far a point is outside a box with round corners; below zero it is inside.
float outside(Vec2 point, Vec2 half, float radius) {
    float x = std::abs(point.x) - half.x + radius, y = std::abs(point.y) - half.y + radius;
    return std::hypot(std::max(x, 0.f), std::max(y, 0.f)) + std::min(std::max(x, y), 0.f) - radius;
}

Colour colour_at(const Skin& skin, Vec2 point, Vec2 half, float detail) {
    auto covered = [&](float distance) { return std::clamp(0.5f - distance * detail, 0.f, 1.f); };
    float away = outside(point, half, skin.radius);
    Colour colour = nothing;
    if (skin.shadow > 0) {
        float faded =
            std::clamp(1 - outside({point.x, point.y + skin.shadow * 0.3f}, half, skin.radius) / skin.shadow, 0.f, 1.f);
        colour = {0, 0, 0.02f, 0.45f * faded * faded};
    }
    float height = std::clamp(0.5f - point.y / (2 * half.y), 0.f, 1.f);
    Colour inside = mix(skin.top, skin.bottom, height);
    if (skin.shine > 0) {
        float ring = std::clamp(1 - std::abs(away + skin.line + 1) / 1.2f, 0.f, 1.f) * (1 - height) * (1 - height);
        inside = over({1, 1, 1, skin.shine}, inside, ring);
    }
    if (skin.line <= 0) return over(inside, colour, covered(away));
    if (skin.top.a > 0) colour = over(inside, colour, covered(away + skin.line / 2));
    Colour edge = mix(skin.edge, mix(skin.edge, rgb(0), 0.35f), height);
    edge.a = skin.edge.a;
    return over(edge, colour, covered(std::abs(away + skin.line / 2) - skin.line / 2));
}

}  // namespace

void read_signs(const std::string& json_file) {
    const nlohmann::json table = read_json(json_file);
    for (auto& [names, look] : table.items()) {
        auto words = types::words(look.is_string() ? look.get<std::string>() : "");
        Colour ink;
        if (words.size() < 2 || !types::read(words[1], ink))
            throw json_mistake(json_file, names, "needs a sign and a colour");
        for (auto& name : types::words(names)) {
            Skin skin = words.size() > 2 ? stand_in(name) : Skin{.top = nothing, .bottom = nothing, .line = 0};
            skin.labelled = false;
            skin.sign = words[0];
            skin.ink = ink;
            stand_ins[name] = skin;
        }
    }
}

const Skin* skin_of(const std::string& name) {
    if (name == "Sprite_Empty") return nullptr;
    if (auto skin = skins.find(name); skin != skins.end()) return &skin->second;
    auto found = stand_ins.find(name);
    if (found == stand_ins.end()) found = stand_ins.find(name.substr(0, name.rfind('_') + 1) + "*");
    if (found == stand_ins.end()) found = stand_ins.emplace(name, stand_in(name)).first;
    return &found->second;
}

PaintedSkin paint_skin(const Skin& skin, float detail) {
    float middle = skin.round ? 0 : 64;  // enough rows for a smooth shade
    float border = std::max(skin.radius, skin.line) + skin.shadow + (skin.round ? 0 : 1);
    int edge = int(std::ceil(border * detail)), size = 2 * edge + int(middle * detail);
    PaintedSkin painted{make_surface(size, size), edge};
    float half = size / (2 * detail) - skin.shadow;
    for (int y = 0; y < size; ++y) {
        auto* row = static_cast<std::uint8_t*>(painted.surface->pixels) + y * painted.surface->pitch;
        for (int x = 0; x < size; ++x) {
            Vec2 point{(x + 0.5f - size * 0.5f) / detail, (size * 0.5f - y - 0.5f) / detail};
            reinterpret_cast<SDL_Color*>(row)[x] = pixel(colour_at(skin, point, {half, half}, detail));
        }
    }
    return painted;
}

std::string short_name(const std::string& name) {
    std::string text = name.size() > 2 && name[1] == '_' ? name.substr(2) : name;
    for (std::string_view prefix : {"icon_", "Icon_", "Sprite_", "Image_"})
        if (text.starts_with(prefix)) text.erase(0, prefix.size());
    if (const auto portrait = text.find("_p_"); portrait != text.npos) text.erase(portrait, 2);  // "Neutral_p_130"
    // A variant has the name of what it varies: "Troll_4a_skin_2" is a Troll_4a.
    for (auto end = text.size(); end != text.npos && end > 0; end = text.rfind('_', end - 1))
        if (std::string key = "name_" + text.substr(0, end); has_words(key)) return localized(key);
    std::ranges::replace(text, '_', ' ');
    return text;
}
