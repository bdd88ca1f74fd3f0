// Draws what the scenes show: walks their trees in order and skips what can't be seen.
#pragma once

#include "engine/brush.h"
#include "engine/ground_painter.h"

class Painter {
public:
    Painter(SDL_Renderer* renderer, Canvas& canvas)
        : canvas_(canvas), brush_(renderer, canvas), grounds_(renderer, canvas) {}

    // From the screen's points to the pixels of a window, with bars where their shapes differ.
    static View fit(int width, int height);
    void draw(int width, int height);

private:
    struct Around {  // what a node passes on to all in it
        float opacity = 1;
        SDL_FRect seen{};
        bool on_ground = false;  // a camera may be near
    };
    void draw(const Node& node, const View& above, Around around);
    void draw_children(const Node& node, const View& view, Around around);
    void draw_ground(const Node& node, View view, Around around);
    void draw_itself(const Node& node, const View& view, float opacity);
    void draw_sparks(const Node& node, const View& above, float opacity);
    void draw_slider(const Node& node, const View& view, float opacity);
    void draw_field(const Node& node, const View& view, float opacity);

    float scale_ = 1;  // pixels to a point of the screen
    Canvas& canvas_;
    Brush brush_;
    GroundPainter grounds_;
    Node* pressed_ = nullptr;
};
