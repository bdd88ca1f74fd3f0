/*
 * Describes the look of the interface's pictures in numbers and paints them at the size and detail
 * asked for. skin_of finds the skin for a picture's name, and paint_skin turns a skin into pixels.
 * It asks colour_at for single points, which lays the inside with its shine over the shadow, and
 * the edge over both. The skins don't change once they are made, so the pointers handed out stay
 * good while the program runs.
 */
#include "engine/skins.h"

#include "engine/pixels.h"

namespace {

// What is not named here keeps the defaults of Skin, such as a line of 2 and a dark shadow.
Skin button(std::uint32_t top, std::uint32_t bottom, std::uint32_t edge) {
    return {.top = rgb(top), .bottom = rgb(bottom), .edge = rgb(edge), .radius = 13, .shine = 0.35f, .shadow = 5};
}

// With a line of 0 colour_at returns before it looks at the edge, so such plates can pass any edge
// colour.
Skin plate(std::uint32_t top, std::uint32_t bottom, std::uint32_t edge, float radius, float line) {
    return {.top = rgb(top), .bottom = rgb(bottom), .edge = rgb(edge), .radius = radius, .line = line};
}

// Since the top is clear, colour_at leaves the inside out and draws the line alone.
Skin frame(std::uint32_t edge, float radius, float line) {
    return {.top = nothing, .bottom = nothing, .edge = rgb(edge), .radius = radius, .line = line};
}

Skin shade(Colour top, Colour bottom) { return {.top = top, .bottom = bottom, .shades_all = true}; }

Skin golden_glow(bool round) {
    return {.top = nothing,
            .bottom = nothing,
            .edge = rgb(0xffe9a8),
            .radius = 13,
            .line = 3,
            .shadow = 16,
            .cast = rgb(0xffe27a, 0.75f),
            .round = round};
}

// The halo of 40 points has the same colour and strength as the disc it surrounds.
Skin light(float strength) {
    const Colour colour = rgb(0xffffff, strength);
    return {.top = colour, .bottom = colour, .line = 0, .shadow = 40, .cast = colour, .round = true};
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
    {"Header_back", plate(0x2f285c, 0x1c1640, 0, 0, 0)},
    {"Defeat_back", plate(0x5c1f2c, 0x2c0f1c, 0, 0, 0)},
    {"Gold_line", plate(0xe6bd6c, 0x8f6426, 0, 0, 0)},
    {"Round_back",
     {.top = rgb(0x1c1436, 0.9f), .bottom = rgb(0x0a0616, 0.9f), .edge = rgb(0xc99a4a), .radius = 16, .shadow = 6}},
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
    {"reput_sprite_background_red", plate(0x6b2434, 0x2b1224, 0, 16, 0)},
    {"reput_sprite_background_blue", plate(0x2c3f86, 0x171534, 0, 16, 0)},
    {"Slot_back", plate(0x120e26, 0x211a42, 0x5b5190, 12, 2)},
    {"Tab_back", plate(0x2b2454, 0x1c1640, 0x50467f, 10, 1.5f)},
    {"Tab_light", frame(0xffd072, 10, 2.5f)},
    {"Shade", shade(rgb(0x1c1f2c, 0.55f), rgb(0x1c1f2c, 0.55f))},
    {"Victory_shade", shade(rgb(0x2c1d66, 0.62f), rgb(0x0e0a22, 0.8f))},
    {"Defeat_shade", shade(rgb(0x2e0a18, 0.72f), rgb(0x0c0610, 0.85f))},
    {"Violet_veil", {.top = rgb(0x2c1d66, 0.62f), .bottom = rgb(0x0e0a22, 0.8f), .radius = 0, .line = 0}},
    {"Card_shade", {.top = rgb(0x07050f, 0.7f), .bottom = rgb(0x07050f, 0.7f), .radius = 10, .line = 0}},
    {"White", {.top = white, .bottom = white, .edge = white, .radius = 0, .line = 0}},
    {"Fill", {.top = white, .bottom = rgb(0x8f8a9c), .radius = 10, .line = 0}},
    {"Rarity_back", {.top = white, .bottom = rgb(0x4a4658), .radius = 10, .line = 0}},
    {"Rarity_back_Mythic",
     {.top = white, .bottom = rgb(0x4a4658), .edge = rgb(0xffd072), .radius = 10, .line = 3, .shine = 0.6f}},
    {"Disc", {.top = white, .bottom = rgb(0xc9c4d6), .line = 0, .round = true}},
    {"Speed_ring",
     {.top = nothing, .bottom = nothing, .edge = rgb(0xffe08a), .line = 3, .round = true, .turning = true}},
    {"Glow", golden_glow(false)},
    {"Round_glow", golden_glow(true)},
    {"Light", light(0.5f)},
    {"Lamplight", light(0.8f)},
    {"Target_glow",
     {.top = nothing,
      .bottom = nothing,
      .edge = rgb(0xffffff),
      .radius = 14,
      .line = 4,
      .shadow = 18,
      .cast = rgb(0xffffff, 0.95f)}},
    {"Soft_shadow",
     {.top = rgb(0, 0.5f), .bottom = rgb(0, 0.5f), .radius = 5, .line = 0, .shadow = 14, .cast = rgb(0, 0.6f)}},
    {"Hold_ring",
     {.top = nothing, .bottom = nothing, .edge = rgb(0xffffff), .line = 7, .round = true, .turning = true}},
    {"evol_line_disable", {.top = white, .bottom = white, .radius = 0, .line = 0}},
    {"evol_line_enable",
     {.top = white, .bottom = white, .radius = 0, .line = 0, .shadow = 11, .cast = rgb(0xffffff, 0.7f)}},
    {"Road", plate(0xdcc697, 0xcdb380, 0, 7, 0)},
    {"Ring", {.top = nothing, .bottom = nothing, .edge = white, .line = 2, .round = true}},
    {"Shackle", {.top = nothing, .bottom = nothing, .edge = white, .radius = 9, .line = 3.5f}},
    {"Red_point",
     {.top = rgb(0xff7a6b), .bottom = rgb(0xc4202f), .edge = rgb(0xffe3dc), .line = 1, .shadow = 2, .round = true}},
    {"Sprite_Icon_normal", plate(0x4c3f86, 0x2c2458, 0xffd072, 12, 3)},
    {"Sprite_Icon_black", plate(0x33313f, 0x201f29, 0x6f6d82, 12, 3)},
    {"NotGold_unit_sprite", frame(0x8f84c4, 12, 2.5f)},
    {"Gold_shine", {.top = rgb(0xffe27a, 0.14f), .bottom = rgb(0xffb040, 0), .radius = 9, .line = 0}},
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

// The point is counted from the middle of the skin, in points, with y upwards; half is half of the
// skin's size without its shadow. The order of the layers matters, as each is laid over the colour
// so far.
Colour colour_at(const Skin& skin, Vec2 point, Vec2 half, float detail) {
    // Turns a distance in points into a smooth rim one pixel wide. On the outline half is covered;
    // at detail 2, a point 0.1 outside gets 0.5 - 0.2 = 0.3, and from 0.25 on nothing.
    auto covered = [&](float distance) { return std::clamp(0.5f - distance * detail, 0.f, 1.f); };
    // Used as a signed distance: negative inside, 0 on the outline.
    float away = outside(point, half, skin.radius);
    Colour colour = nothing;
    // The shadow reaches beneath the line, so that the line's smooth rim blends with it. Further
    // in there is none, which keeps clear insides clear.
    if (skin.shadow > 0 && away > -skin.line) {
        // The shadow's shape lies 0.3 of its reach lower than the skin. With a reach of 10, a
        // point 5 below the lower edge is 2 away from it and gets 0.8, squared 0.64; a point 5
        // above the upper edge is 8 away and gets 0.04.
        float faded =
            std::clamp(1 - outside({point.x, point.y + skin.shadow * 0.3f}, half, skin.radius) / skin.shadow, 0.f, 1.f);
        colour = skin.cast;
        colour.a *= faded * faded;
    }
    // 0 at the upper edge and 1 at the lower one; points in the shadow beyond them are clamped.
    float height = std::clamp(0.5f - point.y / (2 * half.y), 0.f, 1.f);
    Colour inside = mix(skin.top, skin.bottom, height);
    if (skin.shine > 0) {
        // Brightest one point inside the line, gone 1.2 points to either side, and weaker further
        // down: a quarter of the way down 0.75 squared, about 0.56, is left.
        float ring = std::clamp(1 - std::abs(away + skin.line + 1) / 1.2f, 0.f, 1.f) * (1 - height) * (1 - height);
        inside = over({1, 1, 1, skin.shine}, inside, ring);
    }
    if (skin.line <= 0) return over(inside, colour, covered(away));
    // The inside ends beneath the middle of the line, which hides its rim; ending at the outline,
    // it would shimmer through around the line. Only the top's opacity is asked: with a line, a
    // clear top means no inside, whatever the bottom is.
    if (skin.top.a > 0) colour = over(inside, colour, covered(away + skin.line / 2));
    // The line gets darker on its way down, at the lower edge by 0.35 towards black.
    Colour edge = mix(skin.edge, mix(skin.edge, rgb(0), 0.35f), height);
    // Mixing with black may have shifted the opacity too, so the skin's own is put back.
    edge.a = skin.edge.a;
    // The line lies wholly inside the outline. With a width of 2 it is full at a distance of -1
    // and half covered at 0 and at -2.
    return over(edge, colour, covered(std::abs(away + skin.line / 2) - skin.line / 2));
}

}  // namespace

// An exact name goes first, so the rules for beginnings of names only apply to those that are not
// in the table.
const Skin* skin_of(const std::string& name) {
    if (const auto skin = skins.find(name); skin != skins.end()) return &skin->second;
    // Frames around avatars, messages and gifts go by their number.
    static const std::vector<Skin> frames = [] {
        std::vector<Skin> all;
        for (std::uint32_t edge : {0x9d93cc, 0x6fc37c, 0x5a95f5, 0xae6cf5, 0xf2a941, 0xef5350, 0x79ecff, 0xff9ecb,
                                   0xd5dbe8, 0xd99a63, 0xc5e86c, 0x6fe0c0, 0xffe27a})
            all.push_back(frame(edge, 12, 4));
        return all;
    }();
    if (name.starts_with("ramka") || name.starts_with("frame")) {
        // The place behind the last character that is no digit, where the number at the end of the
        // name begins. Without a number this is the end of the name, and atoi gives 0.
        const auto digits = name.find_last_not_of("0123456789") + 1;
        // Numbers count from 1 and start over after the last of the 13 colours: 1 and 14 both give
        // the first. Adding the size before taking 1 away keeps 0 from wrapping round as an
        // unsigned number; it gives the last colour.
        return &frames[(std::atoi(name.c_str() + digits) + frames.size() - 1) % frames.size()];
    }
    // A button without a skin of its own still looks like a button.
    if (name.starts_with("Button_")) return &skins.at("Button_small");
    return nullptr;
}

// The corners follow radius alone: neither this nor colour_at reads round, so the radius has to
// suit the size already. Returns null when there is no surface to paint on.
Surface paint_skin(const Skin& skin, Vec2 size, float detail) {
    auto pixels = [&](float points) { return int(std::ceil(points * detail)); };
    // A skin of 100 by 40 with a shadow of 5 becomes 220 by 100 pixels at detail 2.
    const int width = pixels(size.x + 2 * skin.shadow), height = pixels(size.y + 2 * skin.shadow);
    Surface painted = make_surface(width, height);
    if (!painted) return painted;
    // Taken from the rounded picture, so that what rounding up added is shared by both sides.
    const Vec2 middle{width / 2.f, height / 2.f};
    auto shade = [&](float x, float y) {
        // Rows count downwards, but colour_at wants y upwards.
        return colour_at(skin, {(x - middle.x) / detail, (middle.y - y) / detail}, size * 0.5f, detail);
    };
    // Between its corners all columns look the same.
    const int side = std::min(pixels(std::max(skin.radius, skin.line) + skin.shadow + 1), (width - 1) / 2);
    // One column more than the side needs: it is the pattern for all columns up to the right side.
    // In a picture 220 wide with a side of 38, columns 0 to 38 are painted here, 182 to 219 next,
    // and column 38 is then copied up to 181.
    paint_over(*painted, {0, 0, side + 1, height}, shade);
    paint_over(*painted, {width - side, 0, side, height}, shade);
    for (int y = 0; y < height; ++y) {
        SDL_Color* row = row_of(*painted, y);
        std::fill(row + side, row + width - side, row[side]);
    }
    return painted;
}
