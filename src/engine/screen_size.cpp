/*
 * Derives the visible size from the window's shape and passes it on to the scenes.
 */
#include "engine/screen_size.h"

#include "engine/scene.h"

void fit_to_screen(Scene& scene, Vec2 earlier_size) {
    for (Node* root : scene.roots)
        if (root->size() == earlier_size) root->resize(screen_size);
}

void fit_screen_to(int window_width, int window_height) {
    const Vec2 window{float(std::max(window_width, 1)), float(std::max(window_height, 1))};
    // At 2560 by 1080 the scale is min(2, 1.5), so about 1707 by 720 are seen.
    const float scale = std::min(window.x / least_screen_size.x, window.y / least_screen_size.y);
    const Vec2 earlier = std::exchange(screen_size, window * (1 / scale));
    for (auto& scene : scenes()) fit_to_screen(*scene, earlier);
}
