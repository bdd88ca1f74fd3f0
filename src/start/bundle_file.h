// A resource bundle on the content host, and its copy on this device.
#pragma once

#include "engine/http.h"
#include "engine/task.h"

struct BundleFile {
    std::string path;  // on the host
    std::string name;  // in the player's own folder

    std::int64_t length() const;  // of the copy; 0: there is none
    void remove() const;

    struct Offer {
        std::int64_t size = 0;  // 0: the host doesn't tell
        std::string version;    // another one with every change; empty: the host doesn't tell
    };
    Task<Offer> ask_host() const;
    // Goes on after the first `present` bytes of the copy.
    Task<bool> download(std::int64_t present, Network::OnProgress on_progress) const;
    // Gives the copy to BundleHolder, or removes it when it is of no use.
    Task<> load() const;
};
