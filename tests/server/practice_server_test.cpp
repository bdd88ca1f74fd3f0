/*
 * Runs a PracticeServer on this machine, sends it requests over HTTP and mostly compares the text
 * of its answers. The fixture holds the state file, the options and a clock that stands still
 * until a test moves it. A guest's token comes first, then a session opened with it, and both go
 * along with later requests. Calling start() again is a restart: the accounts come back from the
 * state file, while changed options take effect. Further tests break the file, kill the server in
 * another process or send requests that never end.
 */
#include "server/practice_server.h"

#include <httplib.h>
#include <netinet/in.h>
#include <sys/wait.h>
#include <zip.h>

#include <fstream>
#include <thread>

#include "engine/files.h"
#include "engine/temporary_folder.h"
#include "engine/text.h"
#include "fork_copy.h"
#include "heroes/hero_records.h"
#include "server/operations.h"
#include "server/storage.h"

namespace {

using PostedFields = httplib::Params;

std::vector<std::string> parts(const std::string& text, std::string_view mark = mark::dash) {
    const auto fields = split(text, mark);
    return {fields.begin(), fields.end()};
}

struct PracticeServerTest : testing::Test {
    TemporaryFolder folder;
    // Made from folder, so it has to be declared after it. As members are destroyed in reverse
    // order, the server is closed before the folder goes.
    std::filesystem::path file = folder / "state.json";
    PracticeOptions options;
    int64_t now = 1'700'000'000;
    std::unique_ptr<PracticeServer> server;
    int port = 0;
    std::string token, session;

    PracticeServerTest() {
        // The clock reads now at each call, so a test moves the time of a running server by
        // changing the member.
        options.clock = [this] { return now; };
    }

    void start() {
        // The old server has to be gone before the new one opens the same file. Without this line
        // both would exist until the assignment below.
        server.reset();
        server = std::make_unique<PracticeServer>(file, options);
        port = server->start();
    }

    // The answer's text, or the HTTP status where there is none.
    std::string post(const std::string& path, const PostedFields& form) const {
        // Each request has a client of its own, so calls from several threads share nothing that
        // changes, and no connection outlives a restart.
        const auto answer = httplib::Client("127.0.0.1", port).Post("/" + path, form);
        if (!answer) return "no answer";
        return answer->status == 200 ? answer->body : std::to_string(answer->status);
    }

    std::string ask(const std::string& endpoint, const std::string& operation, PostedFields form = {}) const {
        // The form is a copy, so callers can send theirs again. Params is a multimap: a tokenPost
        // given by the caller would not be replaced but sent twice.
        form.insert({{"tokenPost", token}, {"Session", session}});
        if (!operation.empty()) form.emplace("MethodType", operation);
        return post("s3/" + endpoint, form);
    }
    std::string get(const std::string& operation, const PostedFields& form = {}) const {
        return ask("stat_get.php", operation, form);
    }
    std::string set(const std::string& operation, const PostedFields& form = {}) const {
        return ask("stat_set.php", operation, form);
    }

    // The session is the first field. If the server refuses, the refusal's text lands here
    // instead, and the requests that follow are refused too.
    void open_session() { session = parts(post("s3/session.php", {{"tokenPost", token}}))[0]; }
    // A second call keeps the running server but makes another guest, whose token takes the place
    // of the first one's.
    void enter_as_guest() {
        if (!server) start();
        token = post("s3/guest.php", {{"selectedServer", "3"}}).substr(4);
        open_session();
    }
    // Fields count from 0 and this one has to begin with a number, as stoi throws at anything
    // else.
    int start_value(int field) const { return std::stoi(parts(get("m_get_start_value_0437"))[field]); }
    int gold() const { return start_value(4); }
    int crystals() const { return start_value(5); }
};

TEST_F(PracticeServerTest, GuestComesFromTheVersionCheckToHisStartValues) {
    start();
    EXPECT_EQ(post("s_viewer/stat_get.php", {{"MethodType", "m_lastVersionServer"}, {"EnterFromGame", "1"}}),
              "3—1—4—37");
    const std::string key = post("s3/guest.php", {{"selectedServer", "3"}, {"check", "x"}});
    ASSERT_EQ(key.substr(0, 4), "KEY:");
    token = key.substr(4);
    const auto opened = parts(post("s3/session.php", {{"tokenPost", token}}));
    ASSERT_EQ(opened.size(), 4);
    // The fields are 1, 4 and 37, the same three that the version check sent after the server's
    // number.
    EXPECT_EQ(opened[1] + opened[2] + opened[3], "1437");
    session = opened[0];

    const std::string values = get("m_get_start_value_0437");
    // Everything before the first ‗ is the profile. Its 52 fields have the places 0 to 51, which
    // is why the last one is checked at 51.
    const auto profile = parts(values.substr(0, values.find("‗")));
    ASSERT_EQ(profile.size(), 52);
    EXPECT_EQ(profile[4], "100000");  // gold
    EXPECT_EQ(profile[7], "120");     // highest energy
    EXPECT_EQ(profile[10], "0");      // a guest
    EXPECT_EQ(profile[29], "");       // no guild
    EXPECT_EQ(profile[51], "0");

    // Takes what stands between the first from and the last to. An empty to means the rest of the
    // answer.
    const auto between = [&](const std::string& from, const std::string& to) {
        const size_t start = values.find(from) + from.size();
        return parts(values.substr(start, to.empty() ? std::string::npos : values.rfind(to) - start));
    };
    const auto roster = between("‗", "┬");
    EXPECT_EQ(roster.size() % 13, 0);
    EXPECT_GE(roster.size() / 13, 20);
    // One field for each of the 268 levels in each of the five difficulties. The exclamation mark
    // belongs to the separator here and would otherwise stick to the first field.
    EXPECT_EQ(between("┬!", "‖").size(), 268 * 5);
    EXPECT_EQ(between("‖", "⌓").size() % 2, 0);
    EXPECT_EQ(between("⌓", "⁐").size(), 6);
    EXPECT_EQ(between("⁐", "⊡").size(), 6);
    EXPECT_EQ(between("⊡", "").size(), 6);
}

TEST_F(PracticeServerTest, KeysBoughtForGoodComeOnceADay) {
    enter_as_guest();
    const auto take = [&](const char* keys) { return get("m_get_forever_key", {{"key_value", keys}}); };
    EXPECT_EQ(take("3"), "Error: 009");  // never bought
    for (int day = 0; day < 2; ++day) {
        EXPECT_EQ(take("2"), "1");
        EXPECT_EQ(take("2"), "Error: 009");
        // A new day takes both: the clock moves on by 86400 seconds, and the request that follows
        // lets the server notice it.
        now += 86400;
        ask("newday2.php", "");
    }
}

TEST_F(PracticeServerTest, KeysArePaidInTheirCurrency) {
    enter_as_guest();
    const int before = crystals();
    const auto bought = parts(set("m_purchaseKeys", {{"typeKey", "1"}, {"quantityKey", "2"}}));
    ASSERT_EQ(bought.size(), 4);
    // The answer holds the crystals left, the key's name, how many there are now, and the price.
    // What is left and the price have to add up to what he had.
    EXPECT_EQ(std::stoi(bought[0]), before - std::stoi(bought[3]));
    EXPECT_EQ(crystals(), std::stoi(bought[0]));
    EXPECT_EQ(bought[1] + " " + bought[2], "Key2 7");
    EXPECT_EQ(set("m_purchaseKeys", {{"typeKey", "0"}, {"quantityKey", "99"}}), "Error: 003");
    // A negative quantity is refused outright, as its price would be negative too and would bring
    // crystals instead of costing them.
    EXPECT_EQ(set("m_purchaseKeys", {{"typeKey", "1"}, {"quantityKey", "-2"}}), "Error: 009");
}

// Sections are parted by the mark; a number is the exact count of fields, a negative one the size of a record.
TEST_F(PracticeServerTest, EveryLoadHasItsFieldsAndRecords) {
    struct Case {
        std::string operation, mark;
        std::vector<int> sections;
        PostedFields form = {};
    };
    enter_as_guest();
    // The statistics can only be asked for a battle that exists, so its time is taken from the
    // arena's history first.
    const std::string battle = parts(get("m_getArenaHistory_New"))[12];
    const std::vector<Case> cases = {
        {"m_GetEnergy", "‖", {3}},
        {"m_formation_elite", "⁐", {1, 18}},
        {"formation_boss", "‖", {6}},
        {"formation_labyrinth", "‖", {6}},
        {"m_load_invHeroes", "‖", {-4}},
        {"m_load_invArtNew2", "⌓", {1, -19}},
        {"m_load_invArtSpecial", "‖", {-4}},
        {"m_loadLeaders", "⌽", {-3, 27}},
        {"m_load_mastery", "⌽", {10, -28}},
        {"m_load_avatars", "‗", {-1, 3}},
        {"m_loadArtCollection", "‖", {-4}},
        {"m_loadUnitCollection", "‖", {-3}},
        {"m_loadGemCollection", "‖", {-1}},
        {"m_getArenaHistory_New", "‖", {-13}},
        {"m_loadStatBattle", "‖", {92}, {{"timeBattle", battle}}},
        {"m_check_starCampaing", "‖", {13}, {{"difficult", "1"}}},
        {"m_check_starCampaing_Elite", "‖", {13}, {{"difficult", "1"}}},
        {"m_get_camp_elite_New", "‖", {268 * 5}},
        {"m_check_timeDungAfk_0433", "‖", {21}},
        {"m_GetGuildTree", "‖", {49}},
        {"m_loadBlockPlayers", "‖", {-7}},
        {"m_checkRewardArena", "‖", {1}},
        {"m_checkRewardRank", "‖", {8}},
        {"m_CheckShop_0433", "‖", {55}},
        {"m_GetVipInfo", "‖", {48}},
        {"m_checkMarketNew", "‖", {10}},
        {"m_getAchievementQuest", "‖", {-10}},
        {"m_getAchievementDailyWeekly", "⌓", {-5, -5}},
        {"m_load7DayGift", "‖", {2}},
        {"m_loadEveryDayReward", "‖", {62}},
        {"m_load_mineGoldExp", "‖", {3}, {{"isLoad", "1"}}},
        {"m_check_private_mail", "‖", {-5}},
        {"m_getSummonData", "‖", {31}},
        {"m_checkRef", "‖", {43 + 6 * 9}},
    };
    for (const Case& load : cases) {
        const std::string answer = get(load.operation, load.form);
        const auto sections = parts(answer, load.mark);
        // Has to be an ASSERT: the loop below uses one index for both lists and would run past the
        // shorter one.
        ASSERT_EQ(sections.size(), load.sections.size()) << load.operation << ": " << answer;
        for (size_t i = 0; i < sections.size(); ++i) {
            const int fields = parts(sections[i]).size(), expected = load.sections[i];
            // A remainder works with a negative divisor as with a positive one: 38 fields % -19 is
            // 0 and passes, 39 % -19 is 1 and fails. With -1 any number of fields passes.
            EXPECT_TRUE(expected > 0 ? fields == expected : fields % expected == 0)
                << load.operation << ": " << sections[i];
        }
    }
    // Stands outside the table because it goes to another endpoint, while the table's loads all go
    // through get().
    const auto skins = parts(ask("skins.php", "m_checkSkins"), "┬");
    EXPECT_EQ(parts(skins.at(0)).size() % 4, 0);
    EXPECT_EQ(parts(skins.at(1)).size(), 12);
}

TEST_F(PracticeServerTest, DungeonStateHasItsFourParts) {
    enter_as_guest();
    const std::string state = get("m_loadDungeon", {{"CheckReward", "True"}});
    // The parts are divided by different marks, so each check cuts at the mark before its part and
    // then at the mark behind it.
    EXPECT_EQ(parts(parts(state, "&").at(0)).size() % 9, 0);
    EXPECT_EQ(parts(parts(parts(state, "&").at(1), "‖").at(0)).size(), 6);
    EXPECT_EQ(parts(parts(parts(state, "‖").at(1), "⌓").at(0)), (std::vector<std::string>{"5400", "28800"}));
    EXPECT_EQ(parts(parts(state, "⌓").at(1)).size(), 12);
}

TEST_F(PracticeServerTest, OnlyNewerLettersAreNew) {
    enter_as_guest();
    const std::string all = get("m_check_private_mail"), newest = parts(all)[0];
    EXPECT_EQ(set("m_checkNewMail"), all);
    EXPECT_EQ(set("m_checkNewMail", {{"lastMail", newest}}), "");
    // One less than the newest number lets exactly one letter through, and a letter has five
    // fields. With the newest number itself the answer is empty, not an error.
    EXPECT_EQ(parts(set("m_checkNewMail", {{"lastMail", std::to_string(std::stoi(newest) - 1)}})).size(), 5);
}

TEST_F(PracticeServerTest, PassivesAreThoseOfTheForm) {
    enter_as_guest();
    // The passives begin with grade 3: grade 10 is entry 10 - 3 = 7 and grade 3 is entry 0. A form
    // without a passive gets "0".
    EXPECT_EQ(get("m_loadPassive", {{"TypeUnit", "56"}, {"GradeUnit", "10"}}), hero_records().at(56).passives[7]);
    EXPECT_EQ(get("m_loadPassive", {{"TypeUnit", "130"}, {"GradeUnit", "3"}}), hero_records().at(130).passives[0]);
    EXPECT_EQ(get("m_loadPassive", {{"TypeUnit", "70"}, {"GradeUnit", "3"}}), "0");
}

TEST_F(PracticeServerTest, NewSessionShutsTheOldOneOut) {
    enter_as_guest();
    // Empties the session but keeps the old one for later. A missing and an outdated session are
    // both answered with 001, an unknown token with 002, whatever the session is.
    const std::string old = std::exchange(session, "");
    EXPECT_EQ(get("m_GetEnergy"), "Error: 001");
    open_session();
    EXPECT_EQ(parts(get("m_GetEnergy")).size(), 3);
    session = old;
    EXPECT_EQ(get("m_GetEnergy"), "Error: 001");
    token = "somebody";
    EXPECT_EQ(get("m_GetEnergy"), "Error: 002");
    EXPECT_EQ(post("s3/session.php", {{"tokenPost", token}}), "Error: 002");
}

TEST_F(PracticeServerTest, LogsInByMailAndKeepsNoPassword) {
    start();
    const auto log_in = [&](const std::string& password) {
        return post("s3/login.php", {{"mailPost", "player@example.com"}, {"passwordPost", password}});
    };
    EXPECT_EQ(log_in("wrong"), "Error: 002");
    EXPECT_EQ(post("s3/login.php", {{"mailPost", ""}, {"passwordPost", ""}}), "Error: 002");
    token = log_in("practice");
    ASSERT_EQ(token.size(), 32);
    open_session();
    // Before his first session the login gave the token alone. Now that he has played on server 3,
    // the answer names that server as well.
    EXPECT_EQ(log_in("practice"), token + "—3");
    EXPECT_EQ(parts(get("m_get_start_value_0437"))[25], "player@example.com");
    // Looks for the word in quotation marks, as a whole JSON text, since the bare word might be
    // part of another one.
    EXPECT_EQ(read_file(file)->find("\"practice\""), std::string::npos);
    EXPECT_EQ(std::filesystem::status(file).permissions(), std::filesystem::perms(0600));

    EXPECT_EQ(
        post("s_viewer/mail.php", {{"tokenPost", token}, {"MethodType", "m_restorePassword"}, {"Lang", "English"}}),
        "1");
    // The code is the ten characters after "Code: ", which is six characters long. It becomes the
    // new password, as the login further down shows.
    const std::string letters = get("m_check_private_mail"), code = letters.substr(letters.find("Code: ") + 6, 10);
    const auto reset = [&](const std::string& sent) {
        return post("s_viewer/mail.php",
                    {{"tokenPost", token}, {"MethodType", "m_resetPassword"}, {"codeConfirm", sent}});
    };
    EXPECT_EQ(reset("0000000000"), "Error: 009");
    EXPECT_EQ(reset(code), "1");
    // The same code works again as long as the password it set is in force. Once the player has
    // chosen another one, the last line finds the code refused.
    EXPECT_EQ(reset(code), "1") << "the answer may have got lost";
    EXPECT_EQ(log_in("practice"), "Error: 002");
    EXPECT_EQ(log_in(code), token + "—3");
    EXPECT_EQ(set("m_ChangePass", {{"Old_Pass", code}, {"New_Pass", "practice"}}), "1");
    EXPECT_EQ(reset(code), "Error: 009");
}

TEST_F(PracticeServerTest, GuestsBeginAsTheyAreToldAndTheKnownLoginIsRich) {
    constexpr int level = 2, tutorial_step = 26, campaign_level = 27;
    options.beginning = {.account = "new"};
    enter_as_guest();
    EXPECT_EQ(start_value(level), 1);
    EXPECT_EQ(start_value(tutorial_step), 1);
    // Assigning the whole struct also sets account back to its default, so "new" doesn't linger
    // beside the 300 levels. The options take effect with the start() that follows.
    options.beginning = {.levels_won = 300};
    start();
    open_session();
    EXPECT_EQ(start_value(level), 1) << "whoever has begun stays what he is";
    enter_as_guest();
    EXPECT_EQ(start_value(level), 42);
    // With 300 levels won, the next one is 301.
    EXPECT_EQ(start_value(campaign_level), 301);

    options.beginning = {.account = "new"};
    start();
    token = post("s3/login.php", {{"mailPost", "player@example.com"}, {"passwordPost", "practice"}});
    open_session();
    // The known login is rich although the options say "new": they hold for guests only.
    EXPECT_EQ(start_value(level), 42);
}

TEST_F(PracticeServerTest, WhatCantBeSavedIsRefusedAndNotDone) {
    enter_as_guest();
    const int before = crystals();
    const auto buy = [&] { return set("m_purchaseKeys", {{"typeKey", "1"}, {"quantityKey", "2"}}); };
    std::filesystem::remove(file);
    std::filesystem::create_directories(file / "in the way");  // no file can take its place
    EXPECT_EQ(buy(), "Error: cannot_save");
    // The refused purchase is taken back in memory too. Reading the crystals changes nothing to be
    // saved, so it works even now.
    EXPECT_EQ(crystals(), before);
    EXPECT_EQ(post("s3/session.php", {{"tokenPost", token}}), "Error: cannot_save");
    std::filesystem::remove_all(file);
    // The same session is still good: the refused request for a new one did not shut it out.
    EXPECT_EQ(parts(buy()).size(), 4);
    EXPECT_LT(crystals(), before);
}

TEST_F(PracticeServerTest, WithoutRoomForTheBundleNobodyEntersUntilThereIsSome) {
    // A folder that isn't empty stands where the bundle is to be written. The server starts all
    // the same and refuses guests, and once the folder is gone it needs no restart to let them in.
    const std::filesystem::path in_the_way = file.string() + ".bundle";
    std::filesystem::create_directories(in_the_way / "a folder");
    start();
    const auto guest = [&] { return post("s3/guest.php", {{"selectedServer", "3"}}); };
    EXPECT_EQ(guest(), "Error: cannot_save");
    std::filesystem::remove_all(in_the_way);
    EXPECT_TRUE(guest().starts_with("KEY:"));
    EXPECT_EQ(httplib::Client("127.0.0.1", port).Head("/Bundle_0_4_37/Android/resources")->status, 200);
}

TEST_F(PracticeServerTest, RefusesTextsThatWouldBreakAnswers) {
    enter_as_guest();
    // A separator inside a name would split one field into two and shift those after it, and
    // "Error" would look like a refusal. The last text is not valid UTF-8: \xE9 alone is an
    // unfinished character.
    for (const char* text :
         {"xErrorx", "a—bcd", "a‖bcd", "a‗bcd", "a⁐bcd", "a⊡bcd", "a⌓bcd", "a⌽bcd", "a┬bcd", "caf\xE9s"}) {
        EXPECT_EQ(set("m_ChangeName", {{"NamePost", text}}), "Error: 008") << text;
        EXPECT_EQ(set("m_set_slogan", {{"newSlogan", text}}), "Error: 008") << text;
    }
    // Characters that mean something in a posted form have to come back unchanged, and so do
    // letters of more than one byte.
    EXPECT_EQ(set("m_ChangeName", {{"NamePost", "Ännchen & Söhne +1%"}}), "Ännchen & Söhne +1%");
    EXPECT_EQ(parts(get("m_get_start_value_0437"))[1], "Ännchen & Söhne +1%");
}

TEST_F(PracticeServerTest, DesignersTextsThatWouldBreakAnswersAreToldAtTheStart) {
    const std::filesystem::path lines = folder / "lines.json";
    std::ofstream(lines) << R"({"remarks": [{"en": "Well - no"},
        {"en": "Well — no"}]})";
    try {
        practice::check_texts(folder.path);
        ADD_FAILURE();
    } catch (const std::runtime_error& mistake) {
        // The message gives the file, the line and the path within the JSON: remark 1, counted
        // from 0. The plain hyphen of remark 0 passes, the long dash doesn't.
        EXPECT_EQ(mistake.what(), lines.string() + ":2: /remarks/1/en: no answer can hold this text");
    }
}

TEST_F(PracticeServerTest, OnlyTheFirstNewNameIsFree) {
    enter_as_guest();
    const int before = crystals();
    // The prices add up: nothing for the first name, 500 after the second, 1000 after the third.
    // Taking the same name again costs as much as a new one.
    for (int price : {0, 500, 1000}) {
        set("m_ChangeName", {{"NamePost", "Anna"}});
        EXPECT_EQ(crystals(), before - price);
    }
}

TEST_F(PracticeServerTest, ABlockedPlayerStaysOutside) {
    enter_as_guest();
    // The server has to be closed before its file is changed, or it could write its own state over
    // the change.
    server.reset();
    std::string state = read_file(file).value();
    // The text looked for is 15 characters long. Each pass turns one false into true, so the
    // search ends by itself and the known login is blocked along with the guest.
    for (std::size_t place; (place = state.find("\"blocked\":false")) != std::string::npos;)
        state.replace(place, 15, "\"blocked\":true");
    ASSERT_FALSE(replace_file(file, state));
    start();
    EXPECT_EQ(get("m_GetEnergy"), "Error: 1001");
    EXPECT_EQ(post("s3/session.php", {{"tokenPost", token}}), "Error: 1001");
    EXPECT_EQ(post("s3/login.php", {{"mailPost", "player@example.com"}, {"passwordPost", "practice"}}), "Error: 1001");
}

// Heroes 1 and 2 wear the swords 101 and 105.
TEST_F(PracticeServerTest, AHeroWearsOneArtefactOfAType) {
    enter_as_guest();
    const auto request = [&](const char* operation, const char* hero, const char* artefact) {
        return set(operation, {{"UnitId", hero}, {"ArtId", artefact}});
    };
    // Gives the id of the hero who wears the artefact, "0" if nobody does, and "none" if it isn't
    // in the list. The first section is skipped, and each record has 19 fields.
    const auto wearer = [&](std::string_view artefact) {
        const std::string answer = get("m_load_invArtNew2");
        for (auto& record : records(split(*after_first(answer, mark::segment), mark::dash), 19))
            if (record[0] == artefact) return std::string(record[4]);
        return std::string("none");
    };
    EXPECT_EQ(request("m_equipArtifact", "1", "105"), "1");
    // Hero 1 takes the sword 105 from hero 2 and lays down his own, 101. The artefact 102 is of
    // another type and stays on him.
    EXPECT_EQ(wearer("105") + " " + wearer("101") + " " + wearer("102"), "1 0 1");
    EXPECT_EQ(request("m_unequipArtifact", "2", "105"), "Error: 009") << "another hero wears it";
    EXPECT_EQ(request("m_unequipArtifact", "1", "105"), "1");
    EXPECT_EQ(wearer("105"), "0");
    EXPECT_EQ(request("m_equipArtifact", "1", "999"), "Error: 009");
}

TEST_F(PracticeServerTest, AnUpgradeIsPaid) {
    enter_as_guest();
    const int before = gold();
    const auto answer = parts(set("m_upgradeArtifact", {{"ArtId", "104"}}));
    EXPECT_EQ(answer.at(1), "1") << "the first never fails";
    EXPECT_LT(gold(), before);
    // The first field is the gold left after the payment, the second the artefact's new upgrade.
    EXPECT_EQ(std::to_string(gold()), answer[0]);
}

TEST_F(PracticeServerTest, MineItemsAreUsedUp) {
    enter_as_guest();
    const auto use = [&](const char* item, const char* count) {
        return get("m_load_mineGoldExp", {{"isLoad", item}, {"Value", count}});
    };
    const int before = gold();
    EXPECT_EQ(use("MineG", "-1"), "Error: 009");
    // Five pieces are there, so six are refused as a whole and none is used up. The next line can
    // still use all five.
    EXPECT_EQ(use("MineG", "6"), "Error: 003");
    const int earned = std::stoi(use("MineG", "5"));
    EXPECT_GT(earned, 0);
    EXPECT_EQ(use("MineG", "1"), "Error: 003");
    EXPECT_GT(std::stoi(use("MineE", "3")), 0);
    EXPECT_EQ(gold(), before + earned) << "the other kind brings experience";
}

TEST_F(PracticeServerTest, LevelsCostBottlesAndStopAtTheHighest) {
    enter_as_guest();
    const auto level_up = [&](const char* hero, const char* levels) {
        return set("m_UpgradeHero", {{"Unit_ID", hero}, {"LvlUp", levels}});
    };
    // The answer holds the bottles left, the level, and what all levels of this hero have cost so
    // far. Two levels cost 40 of 50000 bottles and leave 49960.
    EXPECT_EQ(level_up("20", "2"), "49960—3—40");
    // 99 levels are asked for, but he stops at 20. The last number is the total of 3610, with the
    // 40 from before in it: 50000 - 3610 = 46390.
    EXPECT_EQ(level_up("20", "99"), "46390—20—3610");
    // A hero at his highest level isn't refused: he stays at 100 and no bottle is used.
    EXPECT_EQ(level_up("7", "1"), "46390—100—490050");
    EXPECT_EQ(level_up("2", "5"), "Error: 003");
    EXPECT_EQ(level_up("20", "x"), "Error: 009");
    EXPECT_EQ(level_up("999", "1"), "Error: 009");
}

TEST_F(PracticeServerTest, WhatThePlayerDoesCountsForHisQuests) {
    enter_as_guest();
    set("m_UpgradeHero", {{"Unit_ID", "20"}, {"LvlUp", "2"}});
    // With five fields to a record, field 25 is the first of record 5, counted from 0. In the list
    // below a record has ten fields, so record 9 begins at field 90.
    EXPECT_EQ(parts(get("m_getAchievementDailyWeekly"))[5 * 5], "12");
    set("m_purchaseKeys", {{"typeKey", "1"}, {"quantityKey", "2"}});
    EXPECT_EQ(parts(get("m_getAchievementQuest"))[9 * 10], "600");
}

TEST_F(PracticeServerTest, CardJoinsTheRosterOnce) {
    enter_as_guest();
    EXPECT_EQ(set("m_UpgradeHeroSlots"), "55—1500—0") << "the first places are free";
    EXPECT_EQ(set("m_summon_inv_hero", {{"targetUnitId", "52"}}), "52—8—3—1—595—99—53—102—82—0—⌽8—3—1—‗55‖");
    // The card is used up, so the same request is refused and makes no second hero.
    EXPECT_EQ(set("m_summon_inv_hero", {{"targetUnitId", "52"}}), "Error: 009");
}

// Puts the heroes into places by their index, "0" for an empty one. The leader has to be one the
// player owns, as the type 57 further down is refused.
PostedFields formation(std::vector<std::string> heroes) {
    PostedFields form = {{"Leader_type", "56"}, {"Leader_grade", "3"}, {"Leader_gold", "0"}};
    for (size_t i = 0; i < heroes.size(); ++i) form.emplace("Unit_id_" + std::to_string(i), heroes[i]);
    return form;
}

TEST_F(PracticeServerTest, KeepsFormationsOfOwnHeroesOverARestart) {
    enter_as_guest();
    EXPECT_EQ(parts(set("m_SaveArenaDefenders", formation({"0", "4", "0", "0", "0", "0"}))).at(1), "42");
    EXPECT_EQ(set("m_SaveArenaDefenders", formation({"777", "0", "0", "0", "0", "0"})), "Error: 009");
    EXPECT_EQ(set("m_SaveArenaDefenders", formation({"4", "0", "0", "0", "0", "4"})), "Error: 009")
        << "he'd earn twice";
    PostedFields stranger = formation({"0", "4", "0", "0", "0", "0"});
    // Changes the entry in place. Another insert would leave both types in the multimap.
    stranger.find("Leader_type")->second = "57";
    EXPECT_EQ(set("m_SaveArenaDefenders", stranger), "Error: 009");
    EXPECT_EQ(set("m_LaunchBattleGlobalBoss", formation({"0", "0", "0", "0", "0", "9"})), "1");
    // Neither token nor session is fetched again after the restart, so both have to come back from
    // the file along with the formations.
    start();
    const std::string values = get("m_get_start_value_0437");
    EXPECT_NE(values.find("⁐0—4—0—0—0—0⊡"), std::string::npos);
    EXPECT_EQ(get("formation_boss"), "0—0—0—0—0—9");
}

TEST_F(PracticeServerTest, WinReportedTwicePaysOnce) {
    // 168 levels won make 169 the next one, so the victory below also moves the campaign on to
    // 170.
    options.beginning.levels_won = 168;
    enter_as_guest();
    PostedFields battle = formation({"1", "0", "0", "0", "0", "0"}), report = {{"DeadHeroes", "1"}};
    battle.insert({{"level", "169"}, {"difficult", "1"}});
    EXPECT_EQ(set("m_BattleWin", report), "Error: 009");
    EXPECT_EQ(set("m_LaunchBattleCampaign", battle), "1");
    const int before = gold();
    const std::string answer = set("m_BattleWin", report);
    const int gained = gold() - before;
    EXPECT_GT(gained, 0);
    // The answer may get lost on its way, so a repeated report gets the same text again but no
    // second payment. Without a battle begun before, as above, a report is refused.
    EXPECT_EQ(set("m_BattleWin", report), answer);
    EXPECT_EQ(gold(), before + gained);
    EXPECT_EQ(parts(get("m_get_start_value_0437"))[27], "170") << "the next level";

    // A new launch makes the next report count again, even for a level already won: the gold grows
    // by the same amount once more.
    EXPECT_EQ(set("m_LaunchBattleCampaign", battle), "1");
    set("m_BattleWin", report);
    EXPECT_EQ(gold(), before + 2 * gained);
}

TEST_F(PracticeServerTest, TheBestVictoryOfALevelCounts) {
    options.beginning.levels_won = 168;
    enter_as_guest();
    PostedFields battle = formation({"1", "0", "0", "0", "0", "0"});
    battle.insert({{"level", "169"}, {"difficult", "1"}});
    const auto stars = [&] { return std::stoi(parts(get("m_check_starCampaing", {{"difficult", "1"}}))[0]); };
    const int before = stars();
    // One dead hero gives 2 stars, none gives 3, and two dead take nothing back. Each sum is
    // compared with the stars before the first battle, so a better victory replaces the earlier
    // one and isn't added to it.
    for (auto [dead, won] : {std::pair("1", 2), {"0", 3}, {"2", 3}}) {
        set("m_LaunchBattleCampaign", battle);
        set("m_BattleWin", {{"DeadHeroes", dead}});
        EXPECT_EQ(stars(), before + won) << dead;
    }
}

TEST_F(PracticeServerTest, TheBossIsFoughtThreeTimesADay) {
    enter_as_guest();
    const PostedFields heroes = formation({"1", "0", "0", "0", "0", "0"});
    // Launches and reports at once, so that each battle is over before the next begins. It returns
    // the launch's answer, since that is where the fourth one is refused.
    const auto fight = [&] {
        const std::string answer = set("m_LaunchBattleGlobalBoss", heroes);
        set("m_BattleWinGlobalBoss", {{"damage_value", "1000"}});
        return answer;
    };
    for (int i = 0; i < 3; ++i) EXPECT_EQ(fight(), "1");
    EXPECT_EQ(fight(), "Error: 003");
    now += 86400;
    ask("newday2.php", "");
    EXPECT_EQ(fight(), "1");
}

TEST_F(PracticeServerTest, EnergyComesBackAndSetsALimit) {
    enter_as_guest();
    PostedFields battle = formation({"1", "0", "0", "0", "0", "0"});
    battle.insert({{"level", "1"}, {"difficult", "1"}});
    // A battle costs 5, so 19 of them use up the 95 he begins with. The second launch in each
    // round replaces the first; if it cost as much again, the energy would be gone after half the
    // rounds.
    for (int i = 0; i < 95 / 5; ++i) {
        ASSERT_EQ(set("m_LaunchBattleCampaign", battle), "1");
        ASSERT_EQ(set("m_LaunchBattleCampaign", battle), "1") << "a battle that wasn't fought costs nothing";
        set("m_BattleWin", {{"DeadHeroes", "0"}});
    }
    EXPECT_EQ(set("m_LaunchBattleCampaign", battle), "Error 112");
    now += 1510;
    // One energy comes back every 300 seconds: 1510 seconds make 5, and 10 seconds count towards
    // the next.
    EXPECT_EQ(get("m_GetEnergy"), "5—10—0");
}

TEST_F(PracticeServerTest, TellsAChangeOfDayOnce) {
    // 400 seconds before midnight. The answer holds the seconds left of the day, the weekday, and
    // whether a new day has begun: 400, 2 and 0.
    now = 19675 * 86400LL + 86000;  // a Tuesday
    enter_as_guest();
    EXPECT_EQ(ask("newday2.php", ""), "‖400—2—0");
    now += 500;
    const auto change = parts(ask("newday2.php", ""), "—┬");
    ASSERT_EQ(change.size(), 2);
    // 500 seconds later the new day is 100 seconds old, which leaves 86400 - 100 = 86300. Only
    // this first request after midnight has the 1 and the long part after the mark.
    EXPECT_EQ(change[0], "‖86300—3—1");
    EXPECT_EQ(parts(change[1]).size(), 65);
    EXPECT_EQ(ask("newday2.php", ""), "‖86300—3—0");
    now += 2 * 86400;
    open_session();
    // Opening the session has already begun the new day, so this request finds nothing left to
    // tell, though two days have passed.
    EXPECT_EQ(ask("newday2.php", ""), "‖86300—5—0");
}

TEST_F(PracticeServerTest, DaysAwayUseUpCardsAndEndTheStreak) {
    enter_as_guest();
    const auto after = [&](int days) {
        now += days * 86400;
        ask("newday2.php", "");
        const std::string card = parts(get("m_CheckShop_0433"))[6];
        // Record 24 of the achievements, at ten fields each, is the one that counts the days in a
        // row.
        const std::string streak = parts(get("m_getAchievementQuest"))[24 * 10];
        return card + " days of the card, " + streak + " in a row";
    };
    EXPECT_EQ(after(0), "12 days of the card, 3 in a row");
    EXPECT_EQ(after(1), "11 days of the card, 4 in a row");
    // Three days use up three days of the card, 11 - 3 = 8, whether he comes or not. The streak
    // doesn't go on after a gap: today is its first day again.
    EXPECT_EQ(after(3), "8 days of the card, 1 in a row");
}

TEST_F(PracticeServerTest, AClockPutBackTakesNothingAway) {
    constexpr int hour = 3600, day = 24 * hour;
    enter_as_guest();
    PostedFields battle = formation({"1", "0", "0", "0", "0", "0"});
    battle.insert({{"level", "1"}, {"difficult", "1"}});
    set("m_LaunchBattleCampaign", battle);
    const auto income = [&] { return std::stoi(get("m_getLootDungeon")); };
    // For how long the dungeon has earned, the lamps, and the time gathered for the next one.
    const auto dungeon = [&] {
        const auto timers = parts(get("m_check_timeDungAfk_0433"));
        return timers[0] + " " + timers[2] + " " + timers[3];
    };
    const int energy = std::stoi(get("m_GetEnergy"));
    EXPECT_EQ(dungeon(), "5400 4 0");

    now -= 10 * day;
    // The last income now lies in the future, which would make the time earned negative. It is
    // shown as 0, and the lamps and the energy stay as they were.
    EXPECT_EQ(dungeon(), "0 4 0");
    EXPECT_EQ(get("m_GetEnergy"), std::to_string(energy) + "—0—0");
    EXPECT_EQ(income(), 0);
    EXPECT_EQ(parts(get("m_getArenaHistory_New"))[8], "0") << "seconds since the last battle";
    now += hour;
    EXPECT_GT(income(), 0);
    // The hour counts from the clock that was put back, not from the old time ten days ahead: 3600
    // / 300 = 12.
    EXPECT_EQ(get("m_GetEnergy"), std::to_string(energy + 12) + "—0—0");
    // The income was fetched two lines above, so the time earned is 0 again. The hour has brought
    // the fifth lamp with nothing left over for the next.
    EXPECT_EQ(dungeon(), "0 5 0");
    now += day;
    EXPECT_NE(ask("newday2.php", "").find("—1—┬"), std::string::npos) << "the next day is a new one";
}

TEST_F(PracticeServerTest, WeeklyQuestsBeginAnewWhenASundayHasPassed) {
    // Counted from a Tuesday, 4 days later is Saturday and 5 is Sunday. The quests begin anew from
    // that Sunday on, and also when he comes back only on the Monday or a week later.
    for (auto [days, renewed] : {std::pair(4, false), {5, true}, {6, true}, {12, true}}) {
        practice::Account account = practice::new_account(1, 1, now);  // a Tuesday
        account.weekly_quests[0].taken = true;
        practice::begin_day(account, now + days * practice::seconds_a_day);
        EXPECT_EQ(account.weekly_quests[0].taken, !renewed) << days;
        account.weekly_quests[0].taken = true;
        practice::begin_day(account, now + (days + 1) * practice::seconds_a_day);
        // The day after is checked too. Only for 4 is it the Sunday that renews them; in the other
        // cases this week's renewal has been done and the taken mark stays.
        EXPECT_EQ(account.weekly_quests[0].taken, days != 4) << "once a week";
    }
}

TEST_F(PracticeServerTest, EachServerHasAGameOfItsOwn) {
    enter_as_guest();
    set("m_ChangeName", {{"NamePost", "Third"}});
    // The same token works on another server but needs a session of its own there. ask() always
    // goes to s3, so the request is put together by hand.
    const std::string other = parts(post("s1/session.php", {{"tokenPost", token}}))[0];
    const PostedFields form = {{"tokenPost", token}, {"Session", other}, {"MethodType", "m_get_start_value_0437"}};
    EXPECT_NE(parts(post("s1/stat_get.php", form))[1], "Third");
    const auto list =
        parts(post("s_viewer/stat_get.php",
                   {{"MethodType", "m_playerOtherServer_New"}, {"tokenPost", token}, {"PlayerServ", "1"}}),
              "⁐");
    EXPECT_EQ(list.at(0), "3");
    EXPECT_EQ(parts(list.at(1)).size(), 2 * 6);
}

TEST_F(PracticeServerTest, FriendsStandOnTheMapOfTheirDifficulty) {
    enter_as_guest();
    const auto friends = [&](const char* difficulty) {
        // Goes to s_viewer with the token and the server's number, without a session.
        return post("s_viewer/stat_get.php", {{"MethodType", "m_friendCampaign_New"},
                                              {"tokenPost", token},
                                              {"PlayerServ", "3"},
                                              {"difficult", difficulty}});
    };
    // Five friends with eight fields each. A difficulty on which nobody stands gives an empty
    // answer, not an error.
    EXPECT_EQ(parts(friends("1")).size(), 5 * 8);
    EXPECT_EQ(friends("2"), "");
}

TEST_F(PracticeServerTest, RequestsAtOnceDoNotLoseAnything) {
    enter_as_guest();
    std::vector<std::thread> players;
    for (int i = 0; i < 8; ++i)
        players.emplace_back([this] {
            for (int k = 0; k < 3; ++k) get("m_load_mineGoldExp", {{"isLoad", "MineG"}, {"Value", "1"}});
        });
    for (std::thread& player : players) player.join();
    // 24 requests compete for five pieces of 41400 gold. A change that got lost would leave less
    // than 307000, and a piece used twice would leave more.
    EXPECT_EQ(gold(), 100000 + 5 * 41400);  // five pieces were there for 24 askers
}

TEST_F(PracticeServerTest, AnsweredChangesSurviveAKill) {
    int last = 0;
    for (int round = 0; round < 4; ++round) {
        // The child picks a free port of its own, and the pipe brings its number to the parent.
        int pipe_ends[2];
        ASSERT_EQ(pipe(pipe_ends), 0);
        const pid_t child = fork_copy();
        if (child == 0) {
            PracticeServer killed(file);
            const int at = killed.start();
            // Waits here for the signal while the server's threads work. If the port can't be
            // sent, _exit ends the copy without running destructors, which would clear away the
            // folder the parent still uses.
            if (write(pipe_ends[1], &at, sizeof at) > 0) pause();
            _exit(1);
        }
        // With its own writing end closed, the parent's read returns at once if the child dies
        // before it has sent the port.
        close(pipe_ends[1]);
        ASSERT_EQ(read(pipe_ends[0], &port, sizeof port), static_cast<ssize_t>(sizeof port));
        if (token.empty()) token = post("s3/guest.php", {}).substr(4);
        open_session();
        // The first round has no earlier slogan to compare with.
        if (round) { EXPECT_GE(start_value(13), last); }
        // Killed while it works on the request after the fifth, each time a little later.
        std::jthread killer;
        // Each slogan is the next number, and last grows only when the server has answered with
        // it. After the kill the answer is "no answer", which ends the loop.
        for (std::string next; set("m_set_slogan", {{"newSlogan", next = std::to_string(last + 1)}}) == next;)
            if (++last % 5 == 0 && !killer.joinable())
                killer = std::jthread([&] {
                    // The delays are 0, 300, 600 and 900 microseconds, so the kill meets a request
                    // at different stages of its work.
                    std::this_thread::sleep_for(std::chrono::microseconds(300 * round));
                    kill(child, SIGKILL);
                });
        // The killed process has to be gone before the next round opens the same state file.
        waitpid(child, nullptr, 0);
        close(pipe_ends[0]);
    }
    EXPECT_GT(last, 4);
    start();
    // The number may be greater than last: the final request can have been saved just before the
    // kill without its answer getting out. A smaller one would mean that an answered change was
    // lost.
    EXPECT_GE(start_value(13), last);
}

TEST_F(PracticeServerTest, UnreadableStateIsSetAsideAndThePlayerBeginsAnew) {
    std::ofstream(file) << "{\"players\": [";
    token = std::string(32, 'a');
    start();
    // The damaged file is kept under another name with its content unchanged, so the new state
    // doesn't overwrite it.
    EXPECT_EQ(read_file(folder / "state.json.unreadable-1"), "{\"players\": [");
    // The token is unknown to the fresh state, yet it opens a session and finds a new account with
    // the gold of a beginner.
    open_session();
    EXPECT_EQ(gold(), 100000);
}

TEST_F(PracticeServerTest, HandsOutTheBundleInPieces) {
    options.cut_bundle_at = 1000;
    start();
    const std::string path = "/Bundle_0_4_37/Android/resources";
    // HEAD tells the full size although the transfer will be cut, so the test knows when the
    // bundle is whole.
    const size_t size = std::stoul(httplib::Client("127.0.0.1", port).Head(path)->get_header_value("Content-Length"));
    std::string bundle;
    // The comma returns true after appending, which asks the client for more. Both downloads
    // append to the same text, so the second has to go on exactly where the first broke off.
    const auto receive = [&](const char* data, size_t length) { return bundle.append(data, length), true; };
    EXPECT_FALSE(httplib::Client("127.0.0.1", port).Get(path, receive));
    ASSERT_EQ(bundle.size(), 1000);
    const auto rest = httplib::Client("127.0.0.1", port).Get(path, {{"Range", "bytes=1000-"}}, receive);
    EXPECT_EQ(rest->status, 206);
    ASSERT_EQ(bundle.size(), size);
    // The last byte is at size - 1, so a range from size on holds nothing and is answered with
    // 416.
    const std::string beyond = "bytes=" + std::to_string(size) + "-";
    EXPECT_EQ(httplib::Client("127.0.0.1", port).Get(path, {{"Range", beyond}})->status, 416);

    std::ofstream(folder / "got.zip", std::ios::binary) << bundle;
    // A gap or an overlap between the two pieces would do harm to the archive, so opening it and
    // finding the names checks how they were joined.
    zip_t* zip = zip_open((folder / "got.zip").c_str(), ZIP_RDONLY, nullptr);
    ASSERT_TRUE(zip);
    for (const char* name :
         {"a_Angel_4a", "b_Knight_4b_skin_3", "passive_12", "Map_part_1", "Music_Menu", "MorskieTvari_3b2"})
        EXPECT_GE(zip_name_locate(zip, name, 0), 0) << name;
    zip_discard(zip);
}

TEST_F(PracticeServerTest, ItsPeopleAreHeardAndTranslated) {
    start();
    const auto get = [&](const char* path) {
        const auto answer = httplib::Client("127.0.0.1", port).Get(path);
        return answer->status == 200 ? answer->body : std::to_string(answer->status);
    };
    EXPECT_TRUE(get("/s_viewer/voices/Chat_1/5001.wav").starts_with("RIFF"));
    EXPECT_EQ(get("/s_viewer/voices/Chat_0/5001.wav"), "404");
    const std::string asked = "/translate_a/single?client=gtx&sl=auto&tl=de&dt=t&q=";
    // Each sentence gets an entry of its own, even without a space between them. A text the server
    // has no translation for gives 404.
    EXPECT_EQ(get((asked + "Thank you!The same to you.").c_str()), R"([[["Danke! "],["Dir auch."]],null,"en"])");
    EXPECT_EQ(get((asked + "Thanks").c_str()), "404");
}

TEST_F(PracticeServerTest, MisbehavesWhenTold) {
    // Counts how often each one fails before it works, by the operation's name or, where it has
    // none, by the endpoint. The numbers are used up: the third request for the energy is
    // answered.
    options.failures = {{"m_GetEnergy", 2}, {"session.php", 1}};
    start();
    token = post("s3/guest.php", {}).substr(4);
    EXPECT_EQ(post("s3/session.php", {{"tokenPost", token}}), "503");
    open_session();
    EXPECT_EQ(get("m_GetEnergy"), "503");
    EXPECT_EQ(get("m_GetEnergy"), "503");
    EXPECT_EQ(parts(get("m_GetEnergy")).size(), 3);
    EXPECT_EQ(get("m_unknown"), "404");

    options.failures.clear();
    options.away_seconds = 1;
    start();
    // After this start the server is away for a second, and the loop below asks every 50
    // milliseconds until it is back.
    EXPECT_EQ(get("m_GetEnergy"), "503");
    while (get("m_GetEnergy") == "503") std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_EQ(parts(get("m_GetEnergy")).size(), 3);
}

TEST_F(PracticeServerTest, TakesLongFormsButNotEndlessOnes) {
    enter_as_guest();
    EXPECT_EQ(parts(get("m_GetEnergy", {{"list", std::string(20000, 'x')}})).size(), 3);
    // The form arrives, but the slogan is too long for the operation, which refuses it with its
    // own answer and not with an HTTP status.
    EXPECT_EQ(set("m_set_slogan", {{"newSlogan", std::string(20000, 'x')}}), "Error: 008");
    // Ten mebibytes are too many. How the server turns them down is left open, so the test only
    // makes sure that no energy comes back.
    EXPECT_NE(parts(get("m_GetEnergy", {{"list", std::string(10 << 20, 'x')}})).size(), 3);
}

TEST_F(PracticeServerTest, ALongFormOfEmptyPartsIsEndlessToo) {
    start();
    const auto enter = [&](int parts) {
        std::string body;
        for (int i = 0; i < parts; ++i)
            body += "--b\r\nContent-Disposition: form-data; name=\"" + std::to_string(i) + "\"\r\n\r\n\r\n";
        const auto answer = httplib::Client("127.0.0.1", port)
                                .Post("/s3/guest.php", body + "--b--\r\n", "multipart/form-data; boundary=b");
        return answer && answer->body.starts_with("KEY:");
    };
    EXPECT_TRUE(enter(100));
    EXPECT_FALSE(enter(100'000));
}

struct BadCallers : PracticeServerTest {
    std::chrono::steady_clock::time_point begun;
    double seconds() const { return std::chrono::duration<double>(std::chrono::steady_clock::now() - begun).count(); }
    // Whoever calls begins a request, and doesn't end it.
    int call() const {
        sockaddr_in place{};
        place.sin_family = AF_INET, place.sin_port = htons(port), place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        const int line = socket(AF_INET, SOCK_STREAM, 0);
        EXPECT_EQ(connect(line, reinterpret_cast<sockaddr*>(&place), sizeof place), 0);
        EXPECT_EQ(write(line, "POST /s1", 8), 8);
        return line;
    }
};

TEST_F(BadCallers, HoldNobodyUp) {
    start();
    std::vector<int> half_open(100);
    for (int& line : half_open) {
        begun = std::chrono::steady_clock::now();
        line = call();
        // When a server's queue is full, the system tries to connect again only after about a
        // second. A shorter time shows that there was room at once.
        EXPECT_LT(seconds(), 1) << "he was turned away and had to try again";
    }
    begun = std::chrono::steady_clock::now();
    EXPECT_TRUE(post("s3/guest.php", {}).starts_with("KEY:"));
    // A hundred callers are still waiting in the middle of their requests, and a proper one has to
    // get his answer all the same.
    EXPECT_LT(seconds(), 4);
    for (const int line : half_open) close(line);
}

TEST_F(BadCallers, DontKeepAClosedServerOpen) {
    start();
    const int line = call();
    // A byte every 50 milliseconds keeps the line from ever falling silent, so a time limit
    // between two bytes would not end it. Closing the server has to.
    std::jthread writer([line](const std::stop_token& end) {
        for (; !end.stop_requested(); std::this_thread::sleep_for(std::chrono::milliseconds(50)))
            send(line, "x", 1, MSG_NOSIGNAL);
    });
    EXPECT_TRUE(post("s3/guest.php", {}).starts_with("KEY:"));
    begun = std::chrono::steady_clock::now();
    server.reset();
    EXPECT_LT(seconds(), 3);
    // Assigning an empty thread asks the old one to stop and waits for it. This has to come before
    // close(), or it might write to a number that already belongs to another file.
    writer = {};
    close(line);
}

}  // namespace
