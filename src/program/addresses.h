// Where the game reaches out to. data/settings.json holds the build's own addresses; an entry of the same name in the
// player's settings file goes before it, and BRIMVAULTER_GAME_SERVER and the like in the environment before both.
#pragma once

struct Addresses {
    std::string game_server;   // with its scheme; empty: the practice server, inside the program
    std::string content_host;  // hands out the resource bundle; empty: the game server does
    std::string translator;    // of messages in the chat; empty: there is none
    std::string client_check;  // 15 characters by which the server knows its own client
    std::string support_mail;
    std::string web_address;                   // of the game, with its scheme: invitations lead there
    std::string rewarded_ad, interstitial_ad;  // what the advertiser's account calls their places

    // Pages outside the game, each opened by the button of that name.
    std::string VK_Group, Telegram_Author, Telegram_Group, Discord_Group, Terms;
    std::string Google, RuStore, Apple;  // the game's page in the app stores
};

extern Addresses addresses;

// A mistake in an address throws with its place.
Addresses read_addresses();
