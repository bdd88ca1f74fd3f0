// Puts pictures, skins and texts on the screen, each around the middle of a view.
#pragma once

#include "engine/canvas.h"
#include "engine/images.h"
#include "engine/view.h"
#include "engine/written_text.h"

struct Ink {
    Colour tint;
    bool grey = false;
    float fill = 1;   // how much of it is drawn, from the left
    float chest = 0;  // how far it has risen, as a share of the height; the borders stay
};

class Brush {
public:
    Brush(SDL_Renderer* renderer, Canvas& canvas) : canvas_(canvas), images_(renderer) {}

    void begin_frame(float detail);  // pixels to a point
    void look_from(float nearness);  // what is drawn now is shown so many times as large, and must stay sharp
    void clip(const SDL_FRect& seen);

    // The image of that name; until there is one, what stands in for it.
    void picture(const std::string& name, const View& view, Vec2 size, const Ink& ink, const Rect& piece = {});
    void skin(const std::string& name, const View& view, Vec2 size, const Ink& ink);
    // Aligned within the room around the middle.
    void text(const std::string& raw, TextStyle style, const View& view, float opacity);
    float detail() const { return detail_; }

private:
    struct Box {
        float left, top, right, bottom;
    };
    void show_piece(const Image& image, const View& view, Vec2 size, const Ink& ink, const Rect& piece);
    void stand_in(const std::string& name, const View& view, Vec2 size, const Ink& ink, const Rect& piece);
    void add(const View& view, Box place, Box piece, const Ink& ink, float right_end);
    void add_turn(const View& view, Vec2 half, const Ink& ink);
    void paint(const Image& image);

    Canvas& canvas_;
    Images images_;
    float frame_detail_ = 1, detail_ = 1;
    std::string made_for_;             // the detail, as keys tell it
    std::vector<SDL_Vertex> corners_;  // four for each piece that waits for paint()
};
