// A picture as large as the screen. It is kept, and drawn only where the next frame differs.
#pragma once

#include "engine/surface.h"

class Layer {
public:
    Layer(SDL_Renderer* renderer, const SDL_Rect& whole);

    void begin_frame();
    // Four corners for each piece of the texture. Nothing outside of the clip is drawn.
    void add(SDL_Texture* texture, std::span<const SDL_Vertex> corners, const SDL_Rect& clip);
    std::size_t count() const { return wanted_.marks.size(); }
    SDL_Rect added_since(std::size_t count) const;  // all that was added after so many; empty: nothing

    void add_change(SDL_Rect place);  // looks different, although the same is drawn there
    bool has_changes() const { return !changes_.empty(); }
    std::vector<SDL_Rect> redraw();  // where it differs from the last frame
    SDL_Texture* picture() const { return picture_.get(); }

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

    bool is_shown(std::size_t shown, std::size_t wanted) const;
    void find_changes();
    void draw(const SDL_Rect& place);

    SDL_Renderer* renderer_;
    Sdl<SDL_Texture> picture_;
    Frame shown_, wanted_;
    std::vector<SDL_Rect> changes_;  // none overlaps another
};
