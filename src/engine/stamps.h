// The pictures of tiles, cut to the size, turn and colour in which a ground shows them.
#pragma once

#include "engine/ground.h"
#include "engine/surface.h"

struct Stamp {
    Surface surface;
    Vec2 offset{};               // of its middle from that of its cell, in pixels, y down
    Sdl<SDL_Texture> texture{};  // made by who needs it
    bool whole = true;           // false: somebody on it is still being painted

    SDL_Rect around(Vec2 cell_middle) const;
};

class Stamps {
public:
    // Pixels to a point of the ground.
    Stamps(const Ground& ground, float detail) : ground_(ground), detail_(detail) {}

    // One that stands has its foot in the cell, not its middle. None: there is nothing to show.
    Stamp* find(const Tile& tile, bool stands);
    void forget_unfinished();

private:
    struct Key {
        Picture picture;
        std::uint32_t colour;
        int turn, width, height;
        bool stands;
        friend bool operator==(const Key&, const Key&) = default;
    };
    struct Hash {
        std::size_t operator()(const Key& key) const;
    };
    Stamp make(const Tile& tile, float turn, bool stands) const;

    Ground ground_;
    float detail_;
    std::unordered_map<Key, Stamp, Hash> stamps_;
};
