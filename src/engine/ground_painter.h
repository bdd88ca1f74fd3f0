// Draws grounds on the screen: the sheets on which they are painted, and again the walls in front of who stands there.
#pragma once

#include "engine/canvas.h"
#include "engine/ground_sheets.h"
#include "engine/view.h"

class GroundPainter {
public:
    GroundPainter(SDL_Renderer* renderer, Canvas& canvas) : renderer_(renderer), canvas_(canvas) {}

    void next_frame();  // forgets what hasn't been seen for a while

    // One ground after the other, in this order; who stands on it is drawn by the caller.
    void begin(const Node& node, const View& view, const SDL_FRect& seen, float opacity);
    void draw_floor();
    bool hides(Vec2 feet) const { return work_->now->hides(feet); }
    void cover(Vec2 feet, const SDL_Rect& drawn);  // what was drawn of who stands there, by the walls before him
    void draw_fog();

private:
    struct Work {
        Ref<const Node> node;
        // While a camera zooms, sheets are stretched. Then all are painted anew, a few in a frame, over those before.
        std::unique_ptr<GroundSheets> now{}, before{};
        float last_scale = 0;
        long used = 0;
    };

    void choose_detail();
    void paint_sheets();

    SDL_FRect place_of(const GroundSheets& sheets, Cell sheet) const;  // on the screen
    template <class Call>
    void for_each_sheet(const GroundSheets& sheets, const SDL_FRect& area, Call call) const;
    bool is_painted(const GroundSheets& sheets, const SDL_FRect& area) const;  // as far as it is seen
    void show(SDL_Texture* texture, const SDL_FRect& place);

    SDL_Renderer* renderer_;
    Canvas& canvas_;
    std::unordered_map<const Node*, Work> works_;
    long frame_ = 0;

    Work* work_ = nullptr;
    Vec2 middle_;      // of the ground, on the screen
    float scale_ = 1;  // pixels to a point of the ground
    SDL_FRect seen_{};
    SDL_Color light_{};
};
