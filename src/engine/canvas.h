// Keeps what the screen shows, and draws only where the next frame differs: a still screen costs nothing.
#pragma once

#include "engine/surface.h"

class Canvas {
public:
    explicit Canvas(SDL_Renderer* renderer) : renderer_(renderer) {}

    void begin_frame(int width, int height);           // which the screen shows larger, if it has more pixels
    void clip(const SDL_Rect& seen) { clip_ = seen; }  // for what is added from now on
    void add(SDL_Texture* texture, std::span<const SDL_Vertex> corners);  // four for each piece of it
    // What was added so far is seen out of focus there, as strongly as the corners cover it. Each halving of its
    // picture doubles the softness.
    void soften(std::span<const SDL_Vertex> corners, int halvings);
    std::size_t count() const { return wanted_.marks.size(); }
    SDL_Rect added_since(std::size_t count) const;  // all that was added after so many; empty: nothing
    bool end_frame();                               // false: it looks like the last one

    void forget() { pixels_.reset(), beneath_.clear(); }  // the next frame is drawn anew
    Surface picture();                                    // of the last frame; none: it can't be had

private:
    struct Mark {
        SDL_Texture* texture;
        void* number;              // of the texture
        SDL_Rect place;            // nothing outside of it is drawn
        std::size_t first, count;  // of the frame's corners
    };
    struct Frame {
        std::vector<Mark> marks;
        std::vector<SDL_Vertex> corners;
    };

    void make_steps(int halvings);
    void redraw();
    bool is_shown(std::size_t shown, std::size_t wanted) const;
    void find_changes();
    void add_change(SDL_Rect place);
    void draw(const SDL_Rect& place);

    SDL_Renderer* renderer_;
    Sdl<SDL_Texture> pixels_;  // a window forgets its own pixels once they are shown
    SDL_Rect whole_{}, clip_{};
    Frame shown_, wanted_;
    std::vector<SDL_Rect> changes_;  // none overlaps another

    std::vector<Canvas> beneath_;           // each softened in the next one, the last in this one
    std::size_t softened_ = 0;              // of them in this frame
    std::vector<Sdl<SDL_Texture>> softer_;  // from its halved pixels to the softened picture
};
