/*
 * Gets a picture's bytes from the bundle's function, checks the size that their header claims and
 * only then decodes them to RGBA32. A failure on the way, even a bundle that isn't set, ends in an
 * empty Surface.
 */
#include "engine/picture_files.h"

#include <SDL_image.h>

std::function<std::string(const std::string& name)> bundle_picture_bytes;

std::string picture_bytes(const std::string& name) { return bundle_picture_bytes ? bundle_picture_bytes(name) : ""; }

static bool is_webp(const std::string& bytes) { return bytes.starts_with("RIFF"); }

// A few bytes can claim a picture that fills all memory: the size is read before anything is unpacked.
static bool has_fair_size(const std::string& bytes) {
    // The last byte read below is number 29.
    constexpr std::size_t header = 30;
    constexpr std::uint32_t most = 4096, low_14_bits = 0x3fff;
    if (bytes.size() < header) return false;
    const auto number = [&](int highest, int lowest) {  // by the places of these bytes
        std::uint32_t value = 0;
        const int step = highest < lowest ? 1 : -1;
        for (int at = highest; at != lowest + step; at += step)
            value = value << 8 | static_cast<unsigned char>(bytes[std::size_t(at)]);
        return value;
    };
    if (!is_webp(bytes)) return number(16, 19) <= most && number(20, 23) <= most;
    // Sizes are less by one here.
    if (bytes.compare(12, 4, "VP8X") == 0) return number(26, 24) < most && number(29, 27) < most;
    // Width and height less one, in 14 bits each: 100 by 50 is stored as 99 | 49 << 14. WebP files
    // that begin with another chunk are refused.
    const std::uint32_t both = number(24, 21);
    return bytes.compare(12, 4, "VP8L") == 0 && (both & low_14_bits) < most && (both >> 14 & low_14_bits) < most;
}

Surface decode_picture(const std::string& bytes) {
    if (!has_fair_size(bytes)) return nullptr;
    // Reads the bytes where they are, so they must outlive the decoding; the 1 below lets the
    // loader close the file.
    SDL_RWops* file = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    Surface read(IMG_LoadTyped_RW(file, 1, is_webp(bytes) ? "WEBP" : "PNG"));
    return Surface(read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr);
}

Surface read_picture(const std::string& name) { return decode_picture(picture_bytes(name)); }
