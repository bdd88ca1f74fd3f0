// Addresses of the game server: a set for each numbered game world, and one for all worlds.
#pragma once

struct ServerUrls {
    static inline int ActiveServer = 0;  // the player's; 0 until one is selected
    static inline int ViewedServer = 0;  // of another player whose profile is open

    static inline std::string GuestUrl, LoginUrl, StatGetUrl, StatSetUrl, NewDayUrl, SessionUrl, SummonUrl,
        SummonLeaderUrl, LabyrinthUrl, BlacksmithUrl, AdsUrl, SkinsUrl;
    static inline std::string OtherStatGetUrl;
    static inline std::string ViewerStatGetUrl, ViewerChatUrl, ViewerMailUrl, ViewerBaseUrl, CountryUrl;

    // Selects the player's server. The next start goes to the one whose session has opened.
    static void SwitchServer(int NewServer);
    static void SwitchAnotherServer(int NewServer);

    // Requests there mostly change something; at the others they mostly ask.
    static bool mostly_changes(const std::string& url);

    // Where the game server is; set once at the program's start.
    static void set_host(const std::string& host);
};
