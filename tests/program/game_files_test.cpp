#include "program/game_files.h"

#include <gtest/gtest.h>

#include "engine/clips.h"
#include "engine/json.h"
#include "engine/platform.h"
#include "engine/temporary_folder.h"
#include "program/addresses.h"

#include <fstream>

TEST(GameFiles, HoldNoMistake) { EXPECT_NO_THROW(read_game_files()); }

TEST(GameFiles, AMistakeIsToldWithFileLineAndName) {
    TemporaryFolder folder;
    auto file = (folder / "clips.json").string();
    auto mistake = [&](const char* text) -> std::string {
        std::ofstream(file) << text;
        try {
            read_clips(file);
        } catch (const std::runtime_error& error) { return error.what(); }
        return "none";
    };
    EXPECT_TRUE(
        mistake("{\n\"Open\": {\"length\": 1},\n\"Close\": {\"length\": \"long\"}}").starts_with(file + ":3: Close: "));
    EXPECT_TRUE(mistake("{\n\"Open\": \n}").starts_with(file + ":3: "));
}

TEST(Addresses, ThePlayersGoBeforeTheBuildsAndTheEnvironmentsBeforeBoth) {
    EXPECT_EQ(read_addresses().client_check.size(), 15u);
    platform.settings.set("game_server", "https://players.example/");
    EXPECT_EQ(read_addresses().game_server, "https://players.example");
    setenv("BRIMVAULTER_GAME_SERVER", "http://127.0.0.1:8080", 1);
    EXPECT_EQ(read_addresses().game_server, "http://127.0.0.1:8080");
    setenv("BRIMVAULTER_GAME_SERVER", "players.example", 1);
    EXPECT_THROW(read_addresses(), std::runtime_error);
}
