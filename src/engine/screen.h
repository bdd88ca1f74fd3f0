// The window, or a picture in memory in its place. Drawing only reads the scenes.
#pragma once

#include <functional>
#include <memory>
#include <string>

struct PixelSize {
    int width = 0, height = 0;
    friend bool operator==(const PixelSize&, const PixelSize&) = default;
};

// What the game is shown on, and how finely: it is drawn smaller and shown as large as the window.
struct Display {
    PixelSize whole{1280, 720}, window{1280, 720};
    float drawn_share = 1;   // of the window's pixels each way
    PixelSize most_drawn{};  // but not more; 0 is any number
};
inline Display display;

class Screen {
public:
    // Throws when there is no display to open a window on.
    explicit Screen(bool window);
    ~Screen();

    // Hands the window's events to the fingers and the focus; false when it is to close.
    bool read_events();
    void resize(PixelSize size);  // as if the player did
    bool draw();                                               // false: it shows all that already, or nobody sees it
    [[nodiscard]] bool save_picture(const std::string& file);  // a PNG of what is to be seen now

private:
    struct Inside;
    std::unique_ptr<Inside> inside_;
};

// Closes it at once.
void close_window();
// Asked when the player closes it. Whoever has something to settle first says no, and closes it himself.
inline std::function<bool()> may_close_window = [] { return true; };
