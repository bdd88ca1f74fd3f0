// Draws all scenes. Only reads them.
#pragma once

#include <memory>
#include <string>

#include "engine/geometry.h"

class Screen {
public:
    // Without a window it draws into memory.
    explicit Screen(bool window);
    ~Screen();

    // Hands the window's events to the fingers and the focus; false when the player closed it.
    bool read_events();
    void draw();
    bool save_picture(const std::string& file);  // a PNG of what was drawn last

private:
    struct Inside;
    std::unique_ptr<Inside> inside_;
};
