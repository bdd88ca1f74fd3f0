// A folder that goes with its owner, for tests and driven plays.
#pragma once

#include <cstdlib>
#include <filesystem>

struct TemporaryFolder {
    TemporaryFolder() {
        std::string name = std::filesystem::temp_directory_path() / "brimvaulter-XXXXXX";
        if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder can be made");
        path = name;
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    ~TemporaryFolder() {
        std::error_code ignored;  // what can't be removed is the system's to clear up
        std::filesystem::remove_all(path, ignored);
    }

    std::filesystem::path operator/(const std::string& name) const { return path / name; }

    std::filesystem::path path;
};
