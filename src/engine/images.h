// Images on the graphics card. They are made when first needed and dropped when nothing has shown them for a while.
#pragma once

#include "engine/surface.h"

struct Image {
    Sdl<SDL_Texture> texture;  // none: there is nothing to show
    int width = 0, height = 0;
    long made = 0, used = 0;
    bool whole = true;
};

class Images {
public:
    explicit Images(SDL_Renderer* renderer) : renderer_(renderer) {}

    const Image& get(const std::string& key, const std::function<Painted()>& make);
    void next_frame();
    bool all_whole() const;  // in this frame

private:
    SDL_Renderer* renderer_;
    std::unordered_map<std::string, Image> images_;
    long frame_ = 0;
};
