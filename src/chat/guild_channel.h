// The guild's channel of the chat is there for members only.
#pragma once

void open_guild_channel();   // empty: what the last guild said isn't for the new one
void close_guild_channel();  // who was reading there goes on where everybody talks
