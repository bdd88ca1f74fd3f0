/*
 * Every operation hands one entry of the shared address table to the platform, so a page that
 * moves is changed in that table and not here. Nothing is kept or reported back.
 */
#include "menu/link.h"

#include "engine/platform.h"
#include "program/addresses.h"

OPERATIONS(Link, VK_Group, Telegram_Author, Telegram_Group, Discord_Group, Terms, Google, RuStore, Apple)

void Link::VK_Group() { platform.open_page(addresses.VK_Group); }
void Link::Telegram_Author() { platform.open_page(addresses.Telegram_Author); }
void Link::Telegram_Group() { platform.open_page(addresses.Telegram_Group); }
void Link::Discord_Group() { platform.open_page(addresses.Discord_Group); }
void Link::Terms() { platform.open_page(addresses.Terms); }
void Link::Google() { platform.open_page(addresses.Google); }
void Link::RuStore() { platform.open_page(addresses.RuStore); }
void Link::Apple() { platform.open_page(addresses.Apple); }
