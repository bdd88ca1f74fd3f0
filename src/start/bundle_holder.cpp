/*
 * Answers requests for pictures and sounds by name from the one loaded bundle, with empty ones for
 * what it lacks.
 */
#include "start/bundle_holder.h"

#include "engine/picture_files.h"
#include "engine/speaker.h"

void BundleHolder::connect() {
    bundle_picture_bytes =
        bundle_sound_bytes = [](const std::string& name) { return LoadedBundle.bytes(name).value_or(""); };
}

Picture bundle_picture(const std::string& name) {
    return BundleHolder::LoadedBundle.has(name) ? Picture(name) : Picture();
}
