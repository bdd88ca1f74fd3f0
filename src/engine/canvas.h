// What the screen shows. It is drawn only where the next frame differs: a still screen costs nothing.
#pragma once

#include "engine/layer.h"
#include "engine/soften.h"

class Canvas {
public:
    explicit Canvas(SDL_Renderer* renderer) : renderer_(renderer) {}

    void begin_frame(int width, int height);           // which the screen shows larger, if it has more pixels
    void clip(const SDL_Rect& seen) { clip_ = seen; }  // for what is added from now on
    void add(SDL_Texture* texture, std::span<const SDL_Vertex> corners);  // four for each piece of it
    void add_shade(const Shade& shade, float opacity);                    // over all that was added before
    std::size_t count() { return top().count(); }
    SDL_Rect added_since(std::size_t count) { return top().added_since(count); }  // empty: nothing
    bool end_frame();                                                             // false: it looks like the last one

    void forget() { sheets_.clear(); }  // the next frame is drawn anew
    Surface picture();                  // of the last frame; none: it can't be had

private:
    // What lies beneath a shade is a picture of its own, so that neither is drawn anew when a window opens or closes.
    struct Sheet {
        Layer layer;
        Shade shade = {};                // that it begins with
        Sdl<SDL_Texture> softened = {};  // the picture of the sheet below
    };

    Layer& add_sheet();
    Layer& top() { return sheets_[used_ - 1].layer; }

    SDL_Renderer* renderer_;
    SDL_Rect whole_{}, clip_{};
    std::vector<Sheet> sheets_;
    std::size_t used_ = 0;  // in this frame
};
