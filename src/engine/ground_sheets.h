// A ground at one size, painted on sheets of the same size. One that is painted stays until something on it changes.
#pragma once

#include "engine/mist.h"
#include "engine/node.h"
#include "engine/stamps.h"

class GroundSheets {
public:
    static constexpr int side = 256;  // of a sheet, in pixels

    GroundSheets(SDL_Renderer* renderer, const Node& node, float detail);

    struct Part {
        Sdl<SDL_Texture> texture;  // none: nothing is there
        bool solid = false, stale = true;
    };
    struct Sheet {
        Part floor, fog;
        long used = 0;
        bool ready() const { return !fog.stale && (fog.solid || !floor.stale); }  // nobody sees what lies under fog
    };

    void begin_frame();  // finds what changed, and forgets what wasn't used for a while
    bool is_ready(Cell place) const;
    const Sheet& sheet(Cell place);  // paints what of it isn't ready

    bool hides(Vec2 feet) const;  // nothing is to be seen of who stands there
    struct Wall {
        SDL_Texture* texture;
        SDL_FRect place;
    };
    // In front of who stands there, from the back to the front. Places are pixels of the whole, y down.
    std::vector<Wall> walls_before(Vec2 feet, const SDL_FRect& around);

    const float detail;  // pixels to a point of the ground

private:
    struct Layer {
        Ref<const Node> node;
        const Tiles* tiles;
        Picture picture;
        Colour tint;
        Vec2 moved;
        long asked = 0;  // changes until then were seen
        bool looks_like(const Layer& other) const;
    };
    struct Laid {
        Stamp* stamp = nullptr;  // none: nothing lies there
        Vec2 middle;             // of its cell, a pixel of the whole
    };

    void find_layers();
    void spoil(const Layer& layer, Cell changed);
    void lift_fog();
    void show_new_paintings();
    Vec2 pixel_of(const Layer& layer, Cell at, Vec2 moved = {}) const;
    Laid find(const Layer& layer, Cell at);
    SDL_Surface* pattern(const Node& node);

    // The corner is a pixel of the whole.
    void make(Part& part, void (GroundSheets::*paint)(SDL_Surface&, SDL_Point), SDL_Point corner);
    void paint_fog(SDL_Surface& sheet, SDL_Point corner);
    void paint_ground(SDL_Surface& sheet, SDL_Point corner);
    void paint_floor(SDL_Surface& sheet, SDL_Point corner);
    void paint_backdrop(SDL_Surface& sheet, SDL_Point corner);

    SDL_Renderer* renderer_;
    const Node& node_;
    const Ground ground_;
    Stamps stamps_;
    std::pair<Picture, Colour> backdrop_;
    std::vector<Layer> layers_;
    std::unordered_map<Cell, Sheet> sheets_;
    std::vector<std::pair<Layer, Cell>> unfinished_;  // tiles on which somebody is still being painted
    Lifting lifting_;
    long lifted_ = 0;  // its last step
    long frame_ = 0;
};
