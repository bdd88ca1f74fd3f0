#include "engine/json.h"

TEST(JsonText, IsFoundAtItsPlaceOrNotAtAll) {
    EXPECT_EQ(json_text(R"({"countryCode": "DE", "query": "::1"})", "/countryCode"), "DE");
    EXPECT_EQ(json_text(R"([[["hello", "hallo"]], null])", "/0/0/0"), "hello");
    for (auto json : {"", "{", "[]", "null", "\"DE\"", "{}", R"({"countryCode": 49})", R"({"countryCode": null})"})
        EXPECT_EQ(json_text(json, "/countryCode"), std::nullopt) << json;
    for (auto json : {"[]", "[[]]", "[[[]]]", "[[[1]]]", "{\"0\": 1}", "[\"hello\"]"})
        EXPECT_EQ(json_text(json, "/0/0/0"), std::nullopt) << json;
}
