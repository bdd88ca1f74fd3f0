// For tests of what shows pictures from the bundle: loads one that has every name the game knows.
//     load_known_bundle();
//     EXPECT_EQ(card->picture, Picture("b_Angel_4a"));
#pragma once

#include <thread>

#include "engine/files.h"
#include "engine/temporary_folder.h"
#include "server/bundle.h"
#include "start/bundle_holder.h"

inline std::string known_bundle() {
    const TemporaryFolder folder;
    practice::write_bundle(folder / "bundle");
    return read_file(folder / "bundle").value();
}

// With the paintings of that folder, if there are any.
inline void load_known_bundle(const std::filesystem::path& paintings = {}) {
    const TemporaryFolder folder;
    practice::write_bundle(folder / "bundle", paintings);
    BundleHolder::LoadedBundle.load(folder / "bundle");
    while (BundleHolder::LoadedBundle.loading()) std::this_thread::yield();
}
