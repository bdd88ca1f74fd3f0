// A small game server that stands in for the real one, so that the game can be played and tested alone. It speaks real
// HTTP on the loopback interface, and also plays the content host and the translator of what its people say.
#pragma once

#include <filesystem>

// What whoever enters for the first time begins with.
struct Beginning {
    std::string account = "rich";        // of data/server/accounts
    std::optional<int> levels_won = {};  // in the campaign, in place of those that the account tells
};

// How it behaves, and how it misbehaves on purpose.
struct PracticeOptions {
    int port = 0;                                // 0: any free one
    std::filesystem::path paintings;             // a folder of them for the resource bundle; empty: it has none
    std::array<int, 3> newest_client{1, 4, 37};  // older clients are told to update
    std::function<int64_t()> clock;              // seconds since 1970; empty: the real time
    double away_seconds = 0;                     // nothing is answered for so long after the start
    int64_t cut_bundle_at = 0;                   // breaks the first download off after so many bytes
    std::map<std::string, int> failures;  // how often an operation ("m_getSummonData", "session.php") fails first
    std::map<std::string, int> unheard;   // how often it is done at first, but its answer gets lost
    Beginning beginning;
};

class PracticeServer {
public:
    explicit PracticeServer(const std::filesystem::path& state_file, PracticeOptions options = {});
    ~PracticeServer();

    // Gives the port. Throws, with a message that names the file, when a file can't be used.
    int start();

private:
    struct Inside;
    std::shared_ptr<Inside> inside;  // also of requests that outlast it
};
