#include "engine/picture_files.h"

#include <SDL_image.h>

#include "engine/files.h"

std::function<std::string(const std::string& name)> bundle_picture_bytes;

std::string picture_bytes(const std::string& name) {
    static const auto own = files_by_name(game_folder() / "data/pictures", ".png");
    if (auto file = own.find(name); file != own.end()) return read_file(file->second).value_or("");
    return bundle_picture_bytes ? bundle_picture_bytes(name) : "";
}

// A few bytes can claim a picture that fills all memory: the size is read before anything is unpacked.
static bool has_fair_size(const std::string& png) {
    constexpr std::size_t width_at = 16, height_at = 20;
    constexpr std::uint32_t most = 4096;
    auto number = [&](std::size_t at) {
        std::uint32_t value = 0;
        for (std::size_t i = at; i < at + 4; ++i) value = value << 8 | static_cast<unsigned char>(png[i]);
        return value;
    };
    return png.size() > height_at + 4 && number(width_at) <= most && number(height_at) <= most;
}

Surface decode_picture(const std::string& bytes) {
    if (!has_fair_size(bytes)) return nullptr;
    Surface read(IMG_LoadTyped_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1, "PNG"));
    return Surface(read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr);
}

Surface read_picture(const std::string& name) { return decode_picture(picture_bytes(name)); }
