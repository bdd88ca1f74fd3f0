#include "start/bundle_holder.h"

#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/inner.h"
#include "engine/picture_files.h"
#include "engine/speaker.h"

// Clip -> [file, from, to, louder]. A server from elsewhere finds no other files here.
static std::map<std::string, Recording> read_recordings(const std::string& list) {
    std::map<std::string, Recording> recordings;
    guarded("the bundle's recordings", [&] {
        const auto table = nlohmann::json::parse(list);
        for (auto& [clip, part] : table.items()) {
            const std::string file = std::filesystem::path(part.at(0).get<std::string>()).lexically_normal();
            if (file.starts_with("/usr/share/")) recordings[clip] = {file, part.at(1), part.at(2), part.at(3)};
        }
    });
    return recordings;
}

void BundleHolder::connect() {
    bundle_picture_bytes =
        bundle_sound_bytes = [](const std::string& name) { return LoadedBundle.bytes(name).value_or(""); };
}

std::optional<Recording> BundleHolder::recording(const std::string& clip) {
    static std::optional<std::map<std::string, Recording>> known;
    if (!known && LoadedBundle.has("Recordings"))
        known = read_recordings(LoadedBundle.bytes("Recordings").value_or(""));
    return known && known->contains(clip) ? std::optional(known->at(clip)) : std::nullopt;
}

Picture bundle_picture(const std::string& name) {
    return BundleHolder::LoadedBundle.has(name) ? Picture(name) : Picture();
}
