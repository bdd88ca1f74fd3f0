/*
 * Checks that settings outlive the object that wrote them, and what becomes of files that are
 * damaged, left over or impossible to write. The tests share a fixture with a temporary folder:
 * they put a file there or let one Settings write it, then open a second Settings on the same path
 * and ask that one. Messages are caught from stderr, so a test can also tell what they must not
 * contain.
 */
#include "engine/settings.h"

#include <gmock/gmock.h>

#include "engine/files.h"
#include "engine/temporary_folder.h"

namespace fs = std::filesystem;

struct StoredSettings : testing::Test {
    TemporaryFolder folder;
    fs::path file = folder / "settings.json";
};

// The first object is still alive when the second one reads the file, so a change has to be
// written by the call that makes it and not by a destructor.
TEST_F(StoredSettings, EveryChangeIsThereAfterARestart) {
    Settings settings(file);
    settings.set("serv", 12);
    settings.set("sound", false);
    settings.set("volume", 0.1f);
    settings.set("full", 1.0f);
    settings.set("token", "a\"b—\n");
    // A value that isn't a number can be set without harm to the others, but reading it gives the
    // fallback.
    settings.set("no number", std::nanf(""));
    // These two bytes begin a UTF-8 character of three. The entry must survive, though the test
    // leaves open with what text.
    settings.set("no text", "\xE2\x80");
    settings.set("gone", 1);
    settings.remove("gone");

    Settings restarted(file);
    EXPECT_EQ(restarted.get("serv", 0), 12);
    EXPECT_EQ(restarted.get("sound", true), false);
    EXPECT_EQ(restarted.get("volume", 0.0f), 0.1f);
    EXPECT_EQ(restarted.get("full", 0.0f), 1.0f);
    EXPECT_EQ(restarted.get("token", ""), "a\"b—\n");
    EXPECT_EQ(restarted.get("no number", 2.0f), 2.0f);
    EXPECT_TRUE(restarted.has("no text"));
    EXPECT_FALSE(restarted.has("gone"));

    restarted.clear();
    EXPECT_FALSE(Settings(file).has("serv"));
}

TEST_F(StoredSettings, TheFallbackStandsInForWhatIsMissingOrOfAnotherKind) {
    Settings settings;
    settings.set("name", "Ann");
    settings.set("volume", 1);
    EXPECT_EQ(settings.get("name", 5), 5);
    EXPECT_EQ(settings.get("missing", "none"), "none");
    EXPECT_EQ(settings.get("volume", 0.5f), 1.0f);  // a whole number serves as a float
}

TEST_F(StoredSettings, OnlyTheirUserCanReadThem) {
    ASSERT_FALSE(replace_file(file, "{}"));
    // The file starts out readable by others, so the test fails if a write keeps the permissions
    // it finds.
    fs::permissions(file, fs::perms(0644));
    Settings(file).set("token", "secret");
    EXPECT_EQ(fs::status(file).permissions(), fs::perms(0600));
    EXPECT_EQ(std::distance(fs::directory_iterator(folder.path), {}), 1) << "a temporary file was left behind";
}

// Four files go in and three stay: just the one named after this settings file plus .new- and an
// ending is a leftover. The same ending after other.json belongs to somebody else.
TEST_F(StoredSettings, WhatAKilledWriteLeftBehindIsRemoved) {
    for (std::string name :
         {"settings.json", "settings.json.backup", "other.json.new-a1B2c3", "settings.json.new-a1B2c3"})
        ASSERT_FALSE(replace_file(folder / name, R"({"token": "secret"})"));
    EXPECT_TRUE(Settings(file).has("token"));
    EXPECT_FALSE(fs::exists(folder / "settings.json.new-a1B2c3"));
    EXPECT_EQ(std::distance(fs::directory_iterator(folder.path), {}), 3) << "somebody else's file is gone";
}

// In turn the file is empty, cut off in a string, and valid JSON that is no object. It moves to a
// numbered name, so that the third round ends with .unreadable-3 beside the earlier two, and the
// old path is free for new settings.
TEST_F(StoredSettings, AFileThatCannotBeReadIsSetAsideAndNeverOverwritten) {
    int set_aside = 0;
    for (std::string broken : {"", "{\"token\": \"secret", "[\"secret\"]"}) {
        ASSERT_FALSE(replace_file(file, broken));
        testing::internal::CaptureStderr();
        Settings settings(file);
        auto message = testing::internal::GetCapturedStderr();
        settings.set("serv", 1);

        auto aside = file.string() + ".unreadable-" + std::to_string(++set_aside);
        EXPECT_EQ(read_file(aside), broken);
        EXPECT_EQ(unreadable_files.back(), aside);
        EXPECT_THAT(message, testing::HasSubstr(aside));
        // The message may name the file but must not quote it, since settings can hold a token.
        EXPECT_THAT(message, testing::Not(testing::HasSubstr("secret")));
        EXPECT_EQ(Settings(file).get("serv", 0), 1);
    }
}

// The number is too large for an int of 32 bits, and a list and a null are no setting either. The
// file as a whole still counts as readable, so it isn't set aside.
TEST_F(StoredSettings, AValueThatCannotBeReadIsMissedAlone) {
    ASSERT_FALSE(replace_file(file, R"({
        "token": "secret",  // comments are no mistake
        "fps": 99999999999, "serv": [3], "translator": null
    })"));
    testing::internal::CaptureStderr();
    const Settings settings(file);
    EXPECT_THAT(testing::internal::GetCapturedStderr(),
                testing::AllOf(testing::HasSubstr("\"fps\""), testing::HasSubstr("\"serv\"")));
    EXPECT_EQ(settings.get("token", ""), "secret");
    for (auto missed : {"fps", "serv", "translator"}) EXPECT_FALSE(settings.has(missed)) << missed;
    EXPECT_TRUE(unreadable_files.empty());
}

TEST_F(StoredSettings, ALineThatMakesTheWholeNoJsonIsMissedAlone) {
    ASSERT_FALSE(replace_file(file,
                              "{\n"
                              "  \"token\": \"secret\",\n"
                              "  \"volume\": 1e999,\n"
                              "  \"name\": \"Bj\xF6rn\",\n"
                              "  \"serv\": 7  // comments are no mistake\n"
                              "}\n"));
    testing::internal::CaptureStderr();
    const Settings settings(file);
    EXPECT_THAT(testing::internal::GetCapturedStderr(),
                testing::AllOf(testing::HasSubstr("line 3"), testing::HasSubstr("line 4")));
    EXPECT_EQ(settings.get("token", ""), "secret");
    EXPECT_EQ(settings.get("serv", 0), 7);
    EXPECT_FALSE(settings.has("volume") || settings.has("name"));
    EXPECT_TRUE(unreadable_files.empty());
}

TEST_F(StoredSettings, AFailedWriteIsToldAndTheGameGoesOn) {
    Settings settings(folder / "missing" / "settings.json");
    testing::internal::CaptureStderr();
    settings.set("token", "secret");
    EXPECT_THAT(testing::internal::GetCapturedStderr(), testing::HasSubstr("Can't store settings"));
    // The value stays in memory although the folder for its file doesn't exist.
    EXPECT_EQ(settings.get("token", ""), "secret");
}
