// Images on the graphics card. They are made when first needed and dropped when nothing has shown them for a while.
#pragma once

#include <future>

#include "engine/surface.h"

struct Image {
    Sdl<SDL_Texture> texture;  // none: there is nothing to show
    int width = 0, height = 0;
    long made = 0, used = 0;
    std::future<Surface> coming;  // the whole of what shows its ground so far
};

class Images {
public:
    explicit Images(SDL_Renderer* renderer) : renderer_(renderer) {}

    const Image& get(const std::string& key, const std::function<Painted()>& make);
    const Image* find_whole(const std::string& key) const;
    void next_frame();

private:
    void put(const Surface& surface, Image& image);

    SDL_Renderer* renderer_;
    std::unordered_map<std::string, Image> images_;
    long frame_ = 0;   // of the game: without a window few are drawn
    long tidied_ = 0;  // when unused ones were dropped
};
