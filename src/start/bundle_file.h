// A resource bundle on the content host, and its copy on this device.
#pragma once

#include "engine/http.h"
#include "engine/task.h"

struct BundleFile {
    std::string path;     // on the host
    std::string name;     // in the player's own folder
    std::string version;  // the stored setting that tells which one the copy is, or begins

    std::int64_t length() const;  // of the copy; 0: there is none
    // By its version: a new bundle may be as long as the old one. A host that tells none is no reason to drop the copy.
    bool is_of(const std::string& offered) const;
    void remove() const;
    // In bytes, for what the copy lacks of that size, and for the game, which is saved on the same disk.
    double missing_room(std::int64_t size) const;

    struct Offer {
        std::int64_t size = 0;  // 0: the host doesn't tell
        std::string version;    // another one with every change; empty: the host doesn't tell
    };
    Task<Offer> ask_host() const;
    // Goes on after the first `present` bytes of the copy, if there is room, and loads it when it is complete.
    Task<> download(std::int64_t present, std::int64_t size, Network::OnProgress on_progress) const;
    // Gives the copy to BundleHolder, or removes it when it is of no use.
    Task<> load() const;
    // Loads the copy, or what the host offers in its place. Where there is room for both, the copy is kept until the
    // new one is whole, and serves if that doesn't arrive.
    Task<> load_newest(Offer offer, Network::OnProgress on_progress) const;
};
