// For tests of what shows pictures from the bundle: loads one that has every name the game knows.
//     load_known_bundle();
//     EXPECT_EQ(card->picture, Picture("b_Angel_4a"));
#pragma once

#include <fstream>
#include <thread>

#include "engine/temporary_folder.h"
#include "server/bundle.h"
#include "start/bundle_holder.h"

inline void load_known_bundle() {
    TemporaryFolder folder;
    std::ofstream(folder / "bundle") << practice::make_bundle();
    BundleHolder::LoadedBundle.load(folder / "bundle");
    while (BundleHolder::LoadedBundle.loading()) std::this_thread::yield();
}
