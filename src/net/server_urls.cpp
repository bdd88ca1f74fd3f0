/*
 * Composes the addresses that requests go to out of one stored host. set_host has to run first,
 * because the other functions only read what it stored. SwitchServer then fills the addresses of
 * the player's own world, and SwitchAnotherServer the single one for a viewed profile. The strings
 * are joined at the switch and not at each request, so a later set_host leaves the world addresses
 * as they were until the next switch.
 */
#include "net/server_urls.h"

#include "engine/touch.h"
#include "start/server_select.h"

static std::string host;

// World 3 becomes the host followed by "/s3". The host must not end in a slash, or the address
// would hold two in a row.
static std::string world(int server) { return host + "/s" + std::to_string(server); }

void ServerUrls::set_host(const std::string& address) {
    host = address;
    ViewerBaseUrl = host + "/s_viewer";
    ViewerStatGetUrl = ViewerBaseUrl + "/stat_get.php";
    ViewerChatUrl = ViewerBaseUrl + "/chat_control.php";
    ViewerMailUrl = ViewerBaseUrl + "/mail.php";
    CountryUrl = ViewerBaseUrl + "/ip.php";
}

void ServerUrls::SwitchServer(int NewServer) {
    fingers.several = false;  // until the main screen is set up
    ActiveServer = Server_select::SelectNewServer = NewServer;
    // Pairs of pointers, so that the loop below writes into the static members themselves. An
    // address without a row here keeps pointing to the former world after a switch.
    const std::pair<std::string*, const char*> endpoints[] = {{&GuestUrl, "/guest.php"},
                                                              {&LoginUrl, "/login.php"},
                                                              {&StatGetUrl, "/stat_get.php"},
                                                              {&StatSetUrl, "/stat_set.php"},
                                                              {&NewDayUrl, "/newday2.php"},
                                                              {&SessionUrl, "/session.php"},
                                                              {&SummonUrl, "/summon.php"},
                                                              {&SummonLeaderUrl, "/summon_leader.php"},
                                                              {&LabyrinthUrl, "/labyrinth.php"},
                                                              {&BlacksmithUrl, "/blacksmith.php"},
                                                              {&AdsUrl, "/ads.php"},
                                                              {&SkinsUrl, "/skins.php"}};
    for (auto& [url, path] : endpoints) *url = world(ActiveServer) + path;
}

void ServerUrls::SwitchAnotherServer(int NewServer) {
    // Kept apart from ActiveServer, so that opening a foreign profile doesn't redirect the
    // player's own requests.
    ViewedServer = NewServer;
    OtherStatGetUrl = world(ViewedServer) + "/stat_get.php";
}

bool ServerUrls::mostly_changes(const std::string& url) {
    // Whole addresses are compared: one with a query appended matches none of them.
    const std::string* const addresses[] = {&StatSetUrl,    &SummonUrl, &SummonLeaderUrl, &LabyrinthUrl,
                                            &BlacksmithUrl, &AdsUrl,    &SkinsUrl};
    return std::ranges::any_of(addresses, [&](auto* address) { return *address == url; });
}
