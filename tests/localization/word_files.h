// A word table of the test's own.
#pragma once

#include "engine/engine.h"
#include "engine/temporary_folder.h"
#include "localization/localize_manager.h"
#include "localization/localize_resources.h"

namespace Fenwarp {

// LocalizePaths::data is static, so it has to point into the temporary folder before a test stores
// or opens a table.
struct WordFiles : testing::Test {
    TemporaryFolder folder;

    WordFiles() { LocalizePaths::data = folder.path; }
    ~WordFiles() override {
        // The manager goes while the folder still exists, since members are destroyed after this
        // body.
        if (auto* manager = find_component<LocalizeManager>()) manager->node()->destroy();
        advance(0);
    }

    void store(const std::vector<LocalizeData>& words) {
        LocalizeResources::SaveDataEditor(words, LocalizePaths::Localize());
    }
};

}  // namespace Fenwarp
