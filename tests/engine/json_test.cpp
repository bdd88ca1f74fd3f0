/*
 * Checks two ways of reading JSON: json_text, which picks one string out of a text and answers
 * nullopt for anything else, and read_json, which hands a parsed file to a callback and turns its
 * exceptions into messages with file, line and place.
 */
#include "engine/json.h"

#include <gtest/gtest.h>

#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/temporary_folder.h"

TEST(JsonText, IsFoundAtItsPlaceOrNotAtAll) {
    EXPECT_EQ(json_text(R"({"countryCode": "DE", "query": "::1"})", "/countryCode"), "DE");
    EXPECT_EQ(json_text(R"([[["hello", "hallo"]], null])", "/0/0/0"), "hello");
    for (auto json : {"", "{", "[]", "null", "\"DE\"", "{}", R"({"countryCode": 49})", R"({"countryCode": null})"})
        EXPECT_EQ(json_text(json, "/countryCode"), std::nullopt) << json;
    // Each value breaks off at another depth or ends in something that is not a string.
    for (auto json : {"[]", "[[]]", "[[[]]]", "[[[1]]]", "{\"0\": 1}", "[\"hello\"]"})
        EXPECT_EQ(json_text(json, "/0/0/0"), std::nullopt) << json;
}

TEST(JsonFile, AMistakeIsToldWithFileAndLine) {
    TemporaryFolder folder;
    const auto file = folder / "table.json";
    // The comment, the bracket inside a key and the quoted "level" are there to mislead a search
    // for the line that merely looks for characters.
    std::ofstream(file) << R"({
    // "heroes": [a comment]
    "names": {"a, {b": 1, "7": 2},
    "heroes": [{"level": 1}, {"level": 2},
        {"level": "three"},
        {"name": "no \"level\""}
    ]
})";
    const auto mistake = [&](auto take) -> std::string {
        try {
            // The path differs from run to run, so it is cut off the front of the message.
            read_json(file, take);
        } catch (const std::runtime_error& error) { return std::string(error.what()).substr(file.string().size()); }
        return "none";
    };
    using nlohmann::json;
    EXPECT_EQ(mistake([](const json&) {}), "none");
    EXPECT_EQ(mistake([](const json& table) { table.at("heroes").at(2).at("level").get<int>(); }),
              ":5: /heroes/2/level: type must be number, but is string");
    EXPECT_EQ(mistake([](const json& table) { table.at("heroes").at(3).at("level"); }),
              ":6: /heroes/3: key 'level' not found");
    EXPECT_EQ(mistake([](const json& table) { table.at("gold"); }), ":1: key 'gold' not found");
    // A JSON pointer in brackets at the front is taken as the place; other brackets, as below,
    // stay part of the message.
    EXPECT_EQ(mistake([](const json&) { throw std::runtime_error("(/names/7) no such name"); }),
              ":3: /names/7: no such name");
    EXPECT_EQ(mistake([](const json&) { throw std::runtime_error("no heroes (at all)"); }), ":1: no heroes (at all)");
}
