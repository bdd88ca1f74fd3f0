// The downloaded bundle: a ZIP file of pictures and sounds, each known by its file name without the extension.
#pragma once

#include <filesystem>
#include <future>

class Bundle {
public:
    // Opens the file in the background. Ask loading() once a frame; when it says false, the bundle is there or error()
    // tells why not.
    void load(const std::filesystem::path& file);
    bool loading();
    const std::string& error() const { return problem; }

    // Without a bundle these find nothing.
    explicit operator bool() const { return archive != nullptr; }
    bool has(const std::string& name) const;
    std::optional<std::string> bytes(const std::string& name) const;

    void unload();

private:
    struct Archive;
    std::shared_ptr<Archive> archive;
    std::future<std::shared_ptr<Archive>> coming;
    std::string problem;
};
