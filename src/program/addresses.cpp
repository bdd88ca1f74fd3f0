/*
 * Gathers the program's outside addresses into one checked struct. The table of entries drives
 * both halves of read_addresses: names in the build's file must be in it, and each entry is then
 * looked up in the environment, the player's settings and the build. The caller gets the struct
 * back; the global is not set here.
 */
#include "program/addresses.h"

#include <cstdlib>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/platform.h"
#include "engine/text.h"

Addresses addresses;

// A new member needs a row here, or its name in the build's file is refused. The environment takes
// the name in capitals, so VK_Group is read from BRIMVAULTER_VK_GROUP.
static const std::pair<std::string, std::string Addresses::*> entries[] = {
    {"game_server", &Addresses::game_server},
    {"content_host", &Addresses::content_host},
    {"translator", &Addresses::translator},
    {"client_check", &Addresses::client_check},
    {"support_mail", &Addresses::support_mail},
    {"web_address", &Addresses::web_address},
    {"rewarded_ad", &Addresses::rewarded_ad},
    {"interstitial_ad", &Addresses::interstitial_ad},
    {"VK_Group", &Addresses::VK_Group},
    {"Telegram_Author", &Addresses::Telegram_Author},
    {"Telegram_Group", &Addresses::Telegram_Group},
    {"Discord_Group", &Addresses::Discord_Group},
    {"Terms", &Addresses::Terms},
    {"Google", &Addresses::Google},
    {"RuStore", &Addresses::RuStore},
    {"Apple", &Addresses::Apple},
};

static bool is_host(const std::string& address) {
    return address.empty() || address.starts_with("https://") || address.starts_with("http://");
}

// Logins carry the password: to another machine they go encrypted.
static void refuse_readable(const std::string& game_server) {
    if (game_server.starts_with("http://") && !is_this_machine(game_server))
        throw std::runtime_error(game_server + ": passwords would travel readably to another machine; use https://");
}

Addresses read_addresses() {
    const std::filesystem::path file = game_folder() / "data/settings.json";
    const nlohmann::json build = read_json(file);
    for (auto& [name, value] : build.items())
        if (!value.is_string() || !std::ranges::count(entries, name, [](auto& entry) { return entry.first; }))
            throw json_mistake(file, name, "is no address");

    Addresses read;
    for (auto& [name, member] : entries) {
        // A variable that is set but empty still wins, which can choose the meaning that an empty
        // address has.
        const char* set = std::getenv(("BRIMVAULTER_" + upper(name)).c_str());
        read.*member = set ? set : platform.settings.get(name, build.value(name, ""));
    }
    for (auto* host : {&read.game_server, &read.content_host, &read.web_address, &read.translator}) {
        if (!is_host(*host)) throw std::runtime_error(*host + ": an address begins with https:// or http://");
        if (host->ends_with('/')) host->pop_back();
    }
    refuse_readable(read.game_server);
    if (read.client_check.size() != 15) throw std::runtime_error("client_check must have 15 characters");
    return read;
}
