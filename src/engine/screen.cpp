/*
 * Opens a window, or a surface in memory when there is to be none, and carries input in and frames
 * out. Screen leaves the work to Inside: read_events passes what SDL has queued to read, which
 * turns it into calls on the fingers, the keyboard and the focus, and draw goes through show to
 * paint and presents the frame only if the canvas reports a change. Sizes are kept in the shared
 * display, which measure fills at the start and again at window events. Whether to close and
 * whether a page was opened are kept for the whole program, so they outlast the Inside that resize
 * replaces.
 */
#include "engine/screen.h"

#include <SDL_image.h>

#include "engine/colour_filter.h"
#include "engine/engine.h"
#include "engine/keyboard.h"
#include "engine/other_painters.h"
#include "engine/painter.h"
#include "engine/platform.h"
#include "engine/touch.h"

static void check(bool done) {
    if (!done) throw std::runtime_error("the screen can't be opened: " + std::string(SDL_GetError()));
}

// Takes ownership of what SDL has just created; null throws with SDL's last error, so this has to
// come before another SDL call can replace that message.
template <class T>
static Sdl<T> made(T* thing) {
    check(thing);
    return Sdl<T>(thing);
}

static Sdl<SDL_Window> open_window(PixelSize size) {
    // Touch screens send fingers of their own.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    check(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    unsigned flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    constexpr int title_bar = 40;
    SDL_Rect free;  // of the screen, beside the desktop's own panels
    // The title bar needs room too: a window 720 high doesn't fit in 740 free points, as 720 + 40
    // is 760, so it opens maximized. If the bounds can't be read, the size stays as asked.
    if (SDL_GetDisplayUsableBounds(0, &free) == 0 && (free.w < size.width || free.h < size.height + title_bar)) {
        size = {std::min(size.width, free.w), std::min(size.height, free.h)};
        flags |= SDL_WINDOW_MAXIMIZED;
    }
    return made(SDL_CreateWindow("Brimvaulter", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.width, size.height,
                                 flags));
}

// Without one the processor plays its part, many times more slowly than SDL draws by itself.
static bool has_graphics_card() {
    constexpr unsigned gl_renderer = 0x1f01;
    const auto ask = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
    const std::string_view name = ask && ask(gl_renderer) ? ask(gl_renderer) : "";
    return name.find("llvmpipe") == name.npos && name.find("softpipe") == name.npos;
}

// Tries the fast renderer first, then SDL's own software one, then whichever SDL picks; only when
// the last fails too does made throw.
static Sdl<SDL_Renderer> make_renderer(SDL_Window* window, SDL_Surface* memory) {
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    if (!window) return made(SDL_CreateSoftwareRenderer(memory));
    auto* fast = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
    // The question goes to the OpenGL context that creating the renderer has made current, so it
    // can't be asked earlier.
    if (fast && has_graphics_card()) return made(fast);
    // SDL allows a window one renderer at a time, so this one must go before the next is created.
    if (fast) SDL_DestroyRenderer(fast);
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    auto* plain = SDL_CreateRenderer(window, -1, SDL_RENDERER_SOFTWARE);
    return made(plain ? plain : SDL_CreateRenderer(window, -1, 0));  // Wayland only shows what OpenGL has drawn
}

// Shrinks both sides by the same share, the smallest that the settings ask for, so the picture
// keeps its shape. With a share of 1 and at most 1920 wide, 3840 x 2160 is drawn as 1920 x 1080. A
// limit of 0 is no limit, and neither side falls below 1 pixel.
static PixelSize drawn_size(int width, int height) {
    float share = display.drawn_share;
    const auto [most_width, most_height] = display.most_drawn;
    if (most_width > 0) share = std::min(share, float(most_width) / float(width));
    if (most_height > 0) share = std::min(share, float(most_height) / float(height));
    const auto part = [&](int pixels) { return std::max(int(float(pixels) * share), 1); };
    return {part(width), part(height)};
}

struct Screen::Inside {
    Inside(bool with_window, PixelSize size)
        : window(with_window ? open_window(size) : nullptr),
          memory(with_window ? nullptr
                             : SDL_CreateRGBSurfaceWithFormat(0, size.width, size.height, 32, SDL_PIXELFORMAT_RGB888)),
          renderer(make_renderer(window.get(), memory.get())),
          canvas(renderer.get()) {
        // Without a window measure has no one to ask and takes the size from here.
        display.window = size;
        measure();
    }

    // Needs the window and the renderer, so it can run only once the members are made.
    void measure() {
        if (window) SDL_GetWindowSize(window.get(), &display.window.width, &display.window.height);
        fit_screen_to(display.window.width, display.window.height);
        if (!window) return;
        SDL_DisplayMode mode;
        if (SDL_GetDesktopDisplayMode(std::max(SDL_GetWindowDisplayIndex(window.get()), 0), &mode) != 0) return;
        int width = 0;  // of the window in pixels, which may be finer than its points
        SDL_GetRendererOutputSize(renderer.get(), &width, nullptr);
        // A window 1280 points wide with 2560 pixels gives 2, so a desktop of 1920 x 1080 points
        // counts as 3840 x 2160 pixels.
        const float fine = float(width) / float(std::max(display.window.width, 1));
        display.whole = {int(float(mode.w) * fine), int(float(mode.h) * fine)};
    }

    Vec2 place(float x, float y) const {
        int width, height;
        SDL_GetWindowSize(window.get(), &width, &height);
        return Painter::fit(width, height).in({x, y});
    }
    // SDL gives touches as shares of the window, from 0 to 1: 0.5 in a window 1280 wide is point
    // 640, which then goes the same way as the mouse's.
    Vec2 place(const SDL_TouchFingerEvent& touch) const {
        int width, height;
        SDL_GetWindowSize(window.get(), &width, &height);
        return place(touch.x * width, touch.y * height);
    }

    // Touch screens number their fingers as they like; the game counts from 0.
    int finger(SDL_FingerID id) {
        for (int i = 0; i < int(fingers_down.size()); ++i)
            if (fingers_down[i] == id) return i;
        // The lowest number that was given back is used again before the list grows. With fingers
        // 0 and 1 down, lifting the first leaves 0 for the next one, while the other stays 1.
        auto free = std::ranges::find_if(fingers_down, [](auto& id) { return !id; });
        if (free == fingers_down.end()) free = fingers_down.emplace(free);
        *free = id;
        return int(free - fingers_down.begin());
    }

    bool is_seen() const {
        return !window || !(SDL_GetWindowFlags(window.get()) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED));
    }

    bool show() {
        const bool changed = paint();
        if (changed) SDL_RenderPresent(renderer.get());
        return changed;
    }

    bool paint() {
        // The new filter is stored even on the first frame, when the painter has to be made
        // anyway, so the next frame doesn't take it for a change.
        const bool other_colours = std::exchange(filter, colour_filter) != colour_filter;
        if (!painter || other_colours) {
            painter.emplace(renderer.get(), canvas);  // its pictures are filtered when they are made
            canvas.forget();
        }
        int width, height;
        SDL_GetRendererOutputSize(renderer.get(), &width, &height);
        const auto [fine_width, fine_height] = drawn_size(width, height);
        canvas.begin_frame(fine_width, fine_height);
        painter->draw(fine_width, fine_height);
        return canvas.end_frame();
    }

    void read(const SDL_Event& event);

    // The order matters: each is made from those above it, and they are destroyed from the bottom
    // up, so the painter and the canvas go before their renderer, and that before its window or
    // surface.
    Sdl<SDL_Window> window;
    Surface memory;
    Sdl<SDL_Renderer> renderer;
    Canvas canvas;
    std::optional<Painter> painter;
    ColourMatrix filter;
    std::vector<std::optional<SDL_FingerID>> fingers_down;
};

// Names one held key at most, and Ctrl goes before Shift: Ctrl, Shift and Z together give
// "Ctrl+Z".
static std::string name_of(const SDL_Keysym& key) {
    const char* held = key.mod & KMOD_CTRL ? "Ctrl+" : key.mod & KMOD_SHIFT ? "Shift+" : "";
    return held + std::string(SDL_GetKeyName(key.sym));
}

// SDL hands over a copy that the caller must free with SDL_free, which the pointer does once the
// string is made.
static std::string read_clipboard() {
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void Screen::Inside::read(const SDL_Event& event) {
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT) fingers.press(0, place(event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION:
            fingers.move(0, place(event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT) fingers.release(0);
            break;
        case SDL_MOUSEWHEEL:
            fingers.turn_wheel({event.wheel.preciseX, event.wheel.preciseY});
            break;
        case SDL_FINGERDOWN:
            fingers.press(finger(event.tfinger.fingerId), place(event.tfinger));
            break;
        case SDL_FINGERMOTION:
            fingers.move(finger(event.tfinger.fingerId), place(event.tfinger));
            break;
        case SDL_FINGERUP: {
            // The number is looked up while the finger still has it, and freed only after the
            // release, so that no other finger can take it too early.
            int lifted = finger(event.tfinger.fingerId);
            fingers.release(lifted);
            fingers_down[lifted].reset();
            break;
        }
        case SDL_TEXTINPUT:
            keyboard.type(event.text.text);
            break;
        case SDL_KEYDOWN:
            // Held down, a key writes on and on, but presses a button once.
            if (!event.key.repeat || keyboard.field()) keyboard.press(name_of(event.key.keysym));
            // Holding goes by the key's place on the keyboard, without Ctrl or Shift in the name,
            // so letting go finds the same name even if those changed in between.
            keyboard.hold(SDL_GetScancodeName(event.key.keysym.scancode));
            break;
        case SDL_KEYUP:
            keyboard.let_go(SDL_GetScancodeName(event.key.keysym.scancode));
            break;
        case SDL_WINDOWEVENT:
            measure();
            if (event.window.event == SDL_WINDOWEVENT_EXPOSED) canvas.forget();
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) change_focus(true);
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) change_focus(false);
            break;
    }
}

// Who plays without a window is back from a page at once.
static bool looks_at_page = false;
// Stays set until another Screen is made, so every read_events after close_window returns false.
static bool closing = false;

static constexpr PixelSize first_size{int(least_screen_size.x), int(least_screen_size.y)};

Screen::Screen(bool window) : inside_(std::make_unique<Inside>(window, first_size)) {
    closing = false;
    write_text("A", {});  // says at once when there is no font to write with
    if (window) {
        platform.open_page = [](auto& address) { SDL_OpenURL(address.c_str()); };
        platform.copy_text = [](auto& text) { SDL_SetClipboardText(text.c_str()); };
        platform.copied_text = read_clipboard;
    } else {
        platform.open_page = [](auto&) { looks_at_page = true; };
    }
}
Screen::~Screen() = default;

// With a window this only asks the system, and the new size arrives through measure at the window
// event. Without one everything is built anew, so the painter and the fingers that were down start
// over too.
void Screen::resize(PixelSize size) {
    if (inside_->window) return SDL_SetWindowSize(inside_->window.get(), size.width, size.height);
    inside_ = std::make_unique<Inside>(false, size);
}

void close_window() { closing = true; }

bool Screen::read_events() {
    if (closing) return false;
    // Taken back as it is read, so one opened page gives one loss and one return of the focus.
    if (std::exchange(looks_at_page, false)) {
        change_focus(false);
        change_focus(true);
    }
    if (!inside_->window) return true;
    for (SDL_Event event; SDL_PollEvent(&event);) {
        // When the game refuses to close, the event goes on to read, which passes over it, and the
        // loop continues.
        if (event.type == SDL_QUIT && may_close_window()) return false;
        inside_->read(event);
    }
    return true;
}

// A hidden or minimized window isn't even painted, and counts as nothing drawn.
bool Screen::draw() { return inside_->is_seen() && inside_->show(); }

// The first show lets the frame ask for its paintings; after the wait the second one draws with
// them finished. It doesn't ask is_seen, so a hidden window is painted as well. False means there
// was no picture or it couldn't be written.
bool Screen::save_picture(const std::string& file) {
    inside_->show();
    wait_for_paintings();
    inside_->show();
    const Surface shot = inside_->canvas.picture();
    return shot && IMG_SavePNG(shot.get(), file.c_str()) == 0;
}
