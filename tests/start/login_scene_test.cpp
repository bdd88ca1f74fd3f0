/*
 * Plays the way from the login scene into the main scene against a scripted server. The fixture
 * keeps the answers by operation or endpoint, and what the content host hands out, in two members
 * that tests change while the scene is running. A test sets up settings and the bundle file, calls
 * begin, taps buttons, and then looks at panels, stored settings and sent requests. Time passes
 * only through run, so waiting for the scene to begin anew means running it for some seconds.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <thread>

#include "engine/files.h"
#include "engine/scene_files.h"
#include "engine/temporary_folder.h"
#include "engine/words.h"
#include "known_bundle.h"
#include "menu/game_control.h"
#include "net/check_session.h"
#include "net/error_list.h"
#include "net/request.h"
#include "program/addresses.h"
#include "scripted_network.h"
#include "start/bundle_holder.h"
#include "start/download_asset_bundle.h"
#include "start/load_scene.h"
#include "start/login.h"

namespace {

constexpr std::int64_t megabyte = 1024 * 1024;

// The login scene as players see it, in front of a server whose answers stand by operation or endpoint.
struct LoginSceneTest : testing::Test {
    ScriptedNetwork& network = new_device();
    TemporaryFolder folder;
    std::filesystem::path bundle_file = folder / "bundle_0437";
    // The first field is a server number, and what follows it is the client version 1.4.37. The
    // session answer has the session in place of the server.
    std::map<std::string, std::string> answers = {
        {"m_lastVersionServer", "3—1—4—37"}, {"m_playerOtherServer_New", "3⁐"}, {"session.php", "S1—1—4—37"}};
    std::string bundle;  // what the content host hands out; empty: it is away

    LoginSceneTest() {
        platform.data = folder.path;
        addresses.content_host = "http://content";
        addresses.client_check = "practice-client";
        network.reply = [this](auto& url, auto& form) { return answer(url, form["MethodType"]); };
        read_scene_files();
        // The main scene is left empty, since the tests ask only whether it was entered. The
        // former builder is copied into the lambda before the assignment replaces it; the other
        // scenes still go through it.
        build_scene = [from_file = build_scene](Scene& scene, const std::string& name) {
            if (name != "Main") from_file(scene, name);
        };
    }

    std::optional<std::string> answer(const std::string& url, const std::string& operation) {
        if (url.starts_with("http://content")) return bundle.empty() ? std::nullopt : std::optional(bundle);
        auto found = answers.find(operation.empty() ? url.substr(url.rfind('/') + 1) : operation);
        return found == answers.end() ? std::nullopt : std::optional(found->second);
    }

    // Puts the same bundle on the host and on the disk and marks it as complete. Tests that want
    // it missing or damaged change one of the three afterwards.
    void have_bundle() {
        bundle = known_bundle();
        std::ofstream(bundle_file) << bundle;
        platform.settings.set("version_0437", true);
    }
    void begin() {
        load_scene("Login");
        run(0.5f);
    }
    void run(float time) {
        // The bundle is loaded outside the game's clock, so after each step this waits until it is
        // done. Otherwise the result would depend on how fast the machine is.
        for (; time > 0; time -= 0.05f) {
            advance(0.05f);
            while (BundleHolder::LoadedBundle.loading()) std::this_thread::yield();
        }
    }
    // Looks below the node of the current login scene, so begin has to come first, and nodes from
    // before a new beginning must not be kept.
    Node* node(const std::string& name) { return Load_Scene::LS->node()->find(name); }
    void tap(const std::string& name) {
        node(name)->tap();
        run(1.5f);
    }
    bool in_main_scene() { return find_scene("Main") && !find_scene("Login"); }
    bool asked(const std::string& url_end) {
        return std::ranges::any_of(network.sent, [&](auto& request) { return request.url.ends_with(url_end); });
    }
};

TEST_F(LoginSceneTest, ANewPlayerDownloadsTheBundleAndEntersAsAGuest) {
    have_bundle();
    // The file and the settings are taken away again, so that the host alone still has the bundle.
    std::filesystem::remove(bundle_file);
    platform.settings = Settings();
    answers["guest.php"] = "KEY:abc";
    begin();
    EXPECT_TRUE(node("Panel_Download")->shown());
    EXPECT_FALSE(node("Panel_Login")->shown());
    tap("Button_download");
    EXPECT_EQ(DownloadAssetBundle::DA->LoadBarAssetBundle->slider->value(), 1);
    EXPECT_TRUE(platform.settings.has("version_0437"));
    EXPECT_FALSE(platform.settings.has("process_0437"));
    EXPECT_TRUE(bundle_picture("b_Elf_1"));
    EXPECT_TRUE(node("Panel_Login")->shown());

    tap("Button_reg");
    // The token is stored without its "KEY:" prefix. Server 3 is the one that the version answer
    // named, as the player had none of his own.
    EXPECT_EQ(platform.settings.get("key", ""), "abc");
    EXPECT_EQ(platform.settings.get("serv", 0), 3);
    EXPECT_EQ(session_form("m_anything")["Session"], "S1");
    run(1);
    EXPECT_TRUE(in_main_scene());
}

TEST_F(LoginSceneTest, AStoredTokenLeadsToTheMainSceneAtOnce) {
    have_bundle();
    platform.settings.set("key", "abc");
    platform.settings.set("serv", 7);
    platform.settings.set("fps", 30);
    begin();
    EXPECT_EQ(game_clock.target_rate, 30);
    run(2);
    EXPECT_TRUE(in_main_scene());
    // The session is the very first request, and it already goes to the stored server 7, not to
    // the 3 that the server would suggest.
    EXPECT_EQ(network.sent[0].url, "http://server/s7/session.php");
    EXPECT_EQ(network.sent[0].form["tokenPost"], "abc");
    EXPECT_FALSE(asked("s_viewer/stat_get.php"));
}

TEST_F(LoginSceneTest, AnOutdatedClientStaysOutside) {
    have_bundle();
    // Version 1.5.0 against the client's 1.4.37: the second part decides, though the last one is
    // smaller.
    answers["m_lastVersionServer"] = "3—1—5—0";
    begin();
    EXPECT_TRUE(node("Panel_NeedUpdateVersion")->shown());
    EXPECT_FALSE(node("Panel_Download")->shown());
    EXPECT_FALSE(node("Panel_Login")->shown());
    std::string opened;
    // Catches the address, so that no browser is opened by the test.
    platform.open_page = [&](auto& address) { opened = address; };
    addresses.Google = "https://store.example";
    tap("Button_GooglePlayLink");
    EXPECT_EQ(opened, "https://store.example");

    // Parts are compared from the left. Against 2.0.0, version 1.9.99 is older in spite of its
    // large later parts, while 2.0.1 is newer and makes the client outdated.
    Load_Scene::LS->vers = {2, 0, 0};
    EXPECT_FALSE(Load_Scene::LS->is_outdated({1, 9, 99}));
    EXPECT_TRUE(Load_Scene::LS->is_outdated({2, 0, 1}));
}

TEST_F(LoginSceneTest, AnEMailLoginBringsATokenAndPerhapsAServer) {
    have_bundle();
    // The server number behind the token is optional. When it is empty or missing, the player
    // stays on server 3.
    const std::tuple<std::string, std::string, int> cases[] = {
        {"tok—7", "tok", 7}, {"tok—", "tok", 3}, {"tok", "tok", 3}};
    for (auto& [sent, token, server] : cases) {
        // The token lives in a static member as well as in the settings. Both have to be emptied,
        // or the next round would go straight to the main scene.
        Game_Control::Key.clear();
        platform.settings.remove("key");
        answers["login.php"] = sent;
        begin();
        tap("To_mail");
        node("Mail")->text = "anna@example.org";
        node("Password")->text = "secret";
        tap("Button_login");
        EXPECT_EQ(platform.settings.get("key", ""), token) << sent;
        EXPECT_EQ(ServerUrls::ActiveServer, server) << sent;
        run(1);
        EXPECT_TRUE(in_main_scene()) << sent;
    }
}

TEST_F(LoginSceneTest, ARefusedLoginSaysWhyAndCanBeTriedAgain) {
    have_bundle();
    answers["login.php"] = "Error: 002";
    begin();
    tap("To_mail");
    tap("Button_login");
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_002"));
    EXPECT_FALSE(platform.settings.has("key"));
    // Error 002 leaves the panel open for another try, whereas 1001 shuts the player out and takes
    // the login panel away.
    answers["login.php"] = "Error: 1001";
    tap("Button_login");
    EXPECT_TRUE(node("Canvas_BlockGame")->shown());
    EXPECT_FALSE(node("Panel_Login")->shown());
}

TEST_F(LoginSceneTest, ASecondTapOrAnotherTokenMakesNoSecondAccount) {
    have_bundle();
    begin();
    // While answers are held back, the first request is still open when the second tap comes.
    network.held = true;
    node("Button_reg")->tap();
    node("Button_reg")->tap();
    EXPECT_EQ(std::ranges::count(network.sent, "http://server/s3/guest.php", &HttpRequest::url), 1);
    EXPECT_EQ(network.sent.back().form["check"], "practice-client");
    // Another token turns up before the answer does. The late answer must neither replace it nor
    // open a session.
    Game_Control::Key = "older";
    answers["guest.php"] = "KEY:abc";
    network.held = false;
    run(1);
    EXPECT_EQ(Game_Control::Key, "older");
    EXPECT_FALSE(asked("session.php"));
}

TEST_F(LoginSceneTest, ANewAccountIsUsedOnceTheServerIsBack) {
    have_bundle();
    platform.settings.set("key", "old");
    answers["session.php"] = "Error: 002";
    begin();
    // Now the account is made, but its session can't be opened yet, so the stored token must
    // remain the old one.
    answers.erase("session.php");  // the server is away, and the scene begins anew
    answers["guest.php"] = "KEY:new";
    tap("To_guest");
    tap("Button_reg");
    EXPECT_EQ(platform.settings.get("key", ""), "old");
    // From here on no second account can be had. The token that ends up in the settings must be
    // the one remembered from the first answer.
    answers.erase("guest.php");
    answers["session.php"] = "S1—1—4—37";
    run(5);
    EXPECT_EQ(platform.settings.get("key", ""), "new");
    EXPECT_TRUE(in_main_scene());
}

TEST_F(LoginSceneTest, OnlyATokenWhoseSessionHasOpenedReplacesTheOldOne) {
    struct Case {
        std::string way, button, answer, session;
        std::string kept;
    };
    // A page, a sentence or a doubled key is no token, even when the session would open. A proper
    // token is kept only when its session opens too; a sentence in place of the session doesn't
    // count.
    const Case cases[] = {
        {"login.php", "Button_login", "<html>Welcome to our hotel</html>", "S1—1—4—37", "old"},
        {"login.php", "Button_login", "Welcome to our hotel", "S1—1—4—37", "old"},
        {"login.php", "Button_login", "new", "Error: 002", "old"},
        {"login.php", "Button_login", "new", "Welcome to our hotel", "old"},
        {"login.php", "Button_login", "new", "S1—1—4—37", "new"},
        {"guest.php", "Button_reg", "KEY:newKEY:new", "S1—1—4—37", "old"},
        {"guest.php", "Button_reg", "KEY:new", "Error: 002", "old"},
        {"guest.php", "Button_reg", "KEY:new", "S1—1—4—37", "new"},
    };
    have_bundle();
    for (auto& [way, button, answer, session, kept] : cases) {
        Game_Control::Key.clear();
        platform.settings.set("key", "old");
        // The old token is refused at first, so that the scene stops at the login panel. The
        // session answer of the case is set only after that, just before the tap.
        answers["session.php"] = "Error: 002";
        begin();
        run(1);
        // A refused token leads to the login by e-mail, so only the guest cases have to change the
        // panel first.
        if (button == "Button_reg") tap("To_guest");
        answers["session.php"] = session;
        answers[way] = answer;
        tap(button);
        EXPECT_EQ(platform.settings.get("key", ""), kept) << way << ": " << answer << ", " << session;
    }
}

TEST_F(LoginSceneTest, ASecondTapLogsInOnce) {
    have_bundle();
    begin();
    tap("To_mail");
    network.held = true;
    for (int i = 0; i < 2; ++i) node("Button_login")->tap();
    EXPECT_EQ(std::ranges::count(network.sent, "http://server/s3/login.php", &HttpRequest::url), 1);
}

TEST_F(LoginSceneTest, WhileTheServerIsAwayTheSceneBeginsAnew) {
    have_bundle();
    // Takes all answers away and keeps them, to be put back when the server returns.
    auto there = std::exchange(answers, {});
    begin();
    EXPECT_TRUE(node("Text_no_connection")->shown());
    answers = there;
    run(4);
    EXPECT_TRUE(node("Panel_Login")->shown());

    platform.settings.set("key", "abc");
    // An error, an answer with one version part too few and an empty one are treated like a server
    // that is away: the token isn't given up, and the scene tries again.
    for (auto useless : {"Error: 000", "S1—1—4", ""}) {
        answers["session.php"] = useless;
        begin();
        EXPECT_TRUE(node("Text_no_connection")->shown()) << useless;
        EXPECT_FALSE(node("BlockLoadingPanel")->shown()) << useless;
    }
    answers = there;
    run(5);
    EXPECT_TRUE(in_main_scene());
}

TEST_F(LoginSceneTest, WhoseServerIsNoLongerKnownGoesOnWhereHePlayedLast) {
    have_bundle();
    platform.settings.set("key", "abc");
    platform.settings.set("serv", "seven");
    // Behind the first 9 there are six fields for each server, beginning with its number. Server 7
    // has the largest fourth field, 1800000000 against 1700000000 and 0, and is chosen although
    // the answer names 9 first.
    answers["m_playerOtherServer_New"] = "9⁐2—12—Elf_1—1700000000—1—0—7—40—Elf_1—1800000000—1—0—9—1—Elf_1—0—1—0";
    begin();
    run(2);
    EXPECT_TRUE(in_main_scene());
    EXPECT_EQ(platform.settings.get("serv", 0), 7);
    // A stored server that is no number must not be taken for server 0.
    EXPECT_FALSE(asked("/s0/session.php"));
}

TEST_F(LoginSceneTest, AServerThatDoesntAnswerKeepsNobodyFromHisOwn) {
    have_bundle();
    platform.settings.set("key", "abc");
    platform.settings.set("serv", 7);
    Game_Control::Key = "abc";
    // The operation is passed on as empty, so only endpoints such as session.php are answered
    // here, and server 9 not even that.
    network.reply = [&](auto& url, auto&) { return url.ends_with("/s9/session.php") ? std::nullopt : answer(url, ""); };
    ServerUrls::SwitchServer(9);  // chosen from the list
    begin();
    EXPECT_TRUE(asked("/s9/session.php"));
    EXPECT_TRUE(node("Text_no_connection")->shown());
    // The choice from the list isn't stored until a session has opened there. That is why the next
    // beginning finds its way back to 7.
    EXPECT_EQ(platform.settings.get("serv", 0), 7);
    run(5);
    EXPECT_TRUE(in_main_scene());
    EXPECT_EQ(ServerUrls::ActiveServer, 7);
}

TEST_F(LoginSceneTest, AFullDiskIsNamedAndTheWayInTriedAgain) {
    have_bundle();
    begin();
    answers["guest.php"] = "Error: cannot_save";
    tap("Button_reg");
    EXPECT_EQ(ErrorList::ErList->Text_error->text, localized("text_error_cannot_save"));

    platform.settings.set("key", "abc");
    // Puts the error in place of the session answer and keeps the old answer for later.
    const std::string session = std::exchange(answers["session.php"], "Error: cannot_save");
    begin();
    EXPECT_EQ(node("Text_no_connection")->text, localized("text_error_cannot_save"));
    EXPECT_FALSE(node("Panel_Login")->shown());
    answers["session.php"] = session;
    run(5);
    EXPECT_TRUE(in_main_scene());

    // Without a token the version is asked for first, so the same error has to be shown when it
    // comes from there.
    Game_Control::Key.clear();
    platform.settings.remove("key");
    answers["m_lastVersionServer"] = "Error: cannot_save";
    begin();
    EXPECT_EQ(node("Text_no_connection")->text, localized("text_error_cannot_save"));
}

TEST_F(LoginSceneTest, FilesThatCantBeReadAreNamedWithTheirPlace) {
    begin();
    EXPECT_FALSE(node("Text_unreadable_files")->shown());
    ASSERT_FALSE(replace_file(folder / "settings.json", "{"));
    // Reading the broken file is what sets it aside under the name with "unreadable-1". The object
    // itself isn't used any further.
    const Settings broken(folder / "settings.json");
    begin();
    EXPECT_TRUE(node("Text_unreadable_files")->shown());
    EXPECT_TRUE(node("Text_unreadable_files")->text.ends_with((folder / "settings.json.unreadable-1").string()));
}

TEST_F(LoginSceneTest, AnUnknownTokenLeavesTheWayByEMail) {
    have_bundle();
    platform.settings.set("key", "unknown");
    answers["session.php"] = "Error: 002";
    answers["login.php"] = "known";
    begin();
    // A refused token opens the e-mail panel by itself, so the login button can be tapped without
    // choosing a way first.
    ASSERT_TRUE(node("Account_Login")->active());
    answers["session.php"] = "S2—1—4—37";
    tap("Button_login");
    EXPECT_EQ(CheckSession::Session, "S2");
}

// A bundle that is complete, or whose download was cut, meets what the host says of its size.
TEST_F(LoginSceneTest, OnlyWhatIsOfNoUseIsDownloadedAgain) {
    const std::string whole = known_bundle(), part = whole.substr(0, 5000), longer = whole + "more";
    struct Case {
        bool complete, interrupted;
        std::string present, host;
        std::int64_t from;  // where the download begins; -1: there is none
    };
    // A bundle marked complete is used as it is if its length fits or the host is away, and is
    // otherwise loaded from 0. An interrupted one goes on at its 5000 bytes. If it is already as
    // long as the whole or longer, nothing sensible can be appended, and it begins at 0, as does a
    // file without any mark.
    const Case cases[] = {
        {true, false, whole, whole, -1}, {true, false, whole, "", -1},     {true, false, part, whole, 0},
        {true, false, part, "", 0},      {false, true, part, whole, 5000}, {false, true, part, "", 5000},
        {false, true, whole, whole, 0},  {false, true, longer, whole, 0},  {false, false, part, whole, 0},
    };
    for (std::size_t i = 0; i < std::size(cases); ++i) {
        auto& [complete, interrupted, present, host, from] = cases[i];
        // The loaded bundle outlives the scene, so without this the next case would find the one
        // of the case before.
        BundleHolder::LoadedBundle.unload();
        platform.settings = Settings();
        if (complete) platform.settings.set("version_0437", true);
        if (interrupted) platform.settings.set("process_0437", true);
        std::ofstream(bundle_file, std::ios::binary) << present;
        bundle = host;
        begin();
        network.sent.clear();
        Load_Scene::LS->start(DownloadAssetBundle::DA->DownloadAssetBundleFromServer(false));
        run(0.3f);
        auto download = std::ranges::find(network.sent, HttpRequest::Download, &HttpRequest::kind);
        EXPECT_EQ(download == network.sent.end() ? -1 : download->offset, from) << i;
        // The bundle is there afterwards if nothing had to be fetched or the host had it.
        bool there = from < 0 || !host.empty();
        EXPECT_EQ(bool(BundleHolder::LoadedBundle), there) << i;
        // The mark of an unfinished download stays only where one was interrupted before and the
        // host is away, as in the sixth case. In the fourth, the damaged bundle had been marked
        // complete, and no such mark appears.
        EXPECT_EQ(platform.settings.has("process_0437"), !there && !complete) << i;
    }
}

TEST_F(LoginSceneTest, ANewBundleIsDownloadedThoughItIsAsLongAsTheOldOne) {
    have_bundle();
    // Tells how many downloads a beginning with this version on the host brings, 0 or 1.
    const auto downloads = [&](const std::string& version) {
        BundleHolder::LoadedBundle.unload();
        network.version = version;
        begin();
        network.sent.clear();
        Load_Scene::LS->start(DownloadAssetBundle::DA->DownloadAssetBundleFromServer(false));
        run(0.3f);
        EXPECT_TRUE(BundleHolder::LoadedBundle);
        const auto count = std::ranges::count(network.sent, HttpRequest::Download, &HttpRequest::kind);
        EXPECT_EQ(node("LoadBar")->slider->value(), count) << "the player sees it come";
        return count;
    };
    // The bundle on the disk has no version stored with it, so the first version named counts as
    // new. After that the same name brings nothing, and a different one brings a download even
    // though the length is the same.
    EXPECT_EQ(downloads("first"), 1);
    EXPECT_EQ(downloads("first"), 0);
    EXPECT_EQ(downloads("second"), 1);
    EXPECT_EQ(downloads("second"), 0);
    EXPECT_EQ(downloads(""), 0);  // nobody knows
}

TEST_F(LoginSceneTest, AnUpdateThatBreaksOffLeavesTheOldBundleAndIsTriedAgain) {
    have_bundle();
    network.version = "new";
    const auto newer = folder / "bundle_0437_newer";
    // The download gets no answer, then a page, then the bundle. In the fourth round the version
    // is already stored and nothing is left to do.
    for (const auto& sent : std::vector<std::optional<std::string>>{std::nullopt, "<html>", bundle, bundle}) {
        const bool whole = sent == bundle;
        std::ofstream(newer) << "P";  // the last game ended while it arrived
        BundleHolder::LoadedBundle.unload();
        begin();
        network.sent.clear();
        // The first queued answer is for the question about size and version. The second goes to
        // the download itself; when the bundle is to arrive whole it isn't queued, and the usual
        // reply hands it out.
        network.queue(bundle);  // tells about it
        if (!whole) network.queue(sent);
        Load_Scene::LS->start(DownloadAssetBundle::DA->DownloadAssetBundleFromServer(false));
        run(0.3f);
        EXPECT_TRUE(BundleHolder::LoadedBundle.bytes("b_Elf_1"));
        // The new version may be stored only when its bundle has arrived whole. Otherwise the next
        // beginning would take the old bundle for the new one.
        EXPECT_EQ(platform.settings.get("bundle_version_0437", ""), whole ? "new" : "");
        EXPECT_FALSE(exists(newer));
    }
    // The requests of the last round: it asked about the bundle and downloaded nothing.
    EXPECT_EQ(network.sent.size(), 1) << "it is there";
}

TEST_F(LoginSceneTest, AnInterruptedDownloadIsOfferedWithWhatIsLeft) {
    // Its content doesn't matter here, for nothing is downloaded to the end; only the size is
    // shown.
    bundle.resize(80 * megabyte);
    begin();
    EXPECT_EQ(node("Text_info_AssetBundle")->text, localized("assetstoreinfo", 80));
    platform.settings.set("process_0437", true);
    std::ofstream(bundle_file).close();
    // 30 of 80 megabytes are on the disk, so 50 are offered. Without the mark set above, the file
    // wouldn't count as a beginning.
    std::filesystem::resize_file(bundle_file, 30 * megabyte);
    begin();
    EXPECT_EQ(node("Text_info_AssetBundle")->text, localized("assetstoreinfo", 50));
    // The host goes away just before the tap. The request still asks from 30 megabytes on, and
    // what is already there must not be shortened by the failure.
    bundle.clear();
    node("Button_download")->tap();
    run(0.2f);
    EXPECT_EQ(network.sent.back().offset, 30 * megabyte);
    EXPECT_FALSE(node("Button_download")->interactable);
    EXPECT_EQ(std::filesystem::file_size(bundle_file), 30 * megabyte);
    // It can be gone on with, without starting the game anew.
    bundle.resize(80 * megabyte);
    run(4);
    EXPECT_TRUE(node("Button_download")->interactable);
    EXPECT_EQ(node("Text_info_AssetBundle")->text, localized("assetstoreinfo", 50));
}

TEST_F(LoginSceneTest, WhoseDiskHasTooLittleRoomLearnsHowMuchAndTriesAgain) {
    bundle = known_bundle();
    bundle.resize(80 * megabyte);
    // A file system without free space, where the check for room must fail before anything is
    // written.
    platform.data = "/proc";  // no room at all
    begin();
    EXPECT_EQ(node("Text_info_AssetBundle")->text, localized("make_room", 80, 81));
    node("Button_download")->tap();
    run(0.2f);
    EXPECT_EQ(node("Text_no_connection")->text, localized("disk_full"));
    EXPECT_EQ(network.sent.back().kind, HttpRequest::Head);  // nothing was begun
    // Room appears while the scene waits, and the next beginning has to notice it without help.
    platform.data = folder.path;
    run(4);
    EXPECT_EQ(node("Text_info_AssetBundle")->text, localized("assetstoreinfo", 80));
    EXPECT_TRUE(node("Button_download")->interactable);
}

TEST_F(LoginSceneTest, WhoseBundleIsMissingEntersAfterItsDownload) {
    have_bundle();
    std::filesystem::remove(bundle_file);
    platform.settings = Settings();
    platform.settings.set("key", "abc");
    begin();
    tap("Button_download");
    run(2);
    EXPECT_TRUE(in_main_scene());
    // No server is stored beside the token, so the requests go to s0. One session request belongs
    // to the beginning and the other to the way in after the download.
    EXPECT_EQ(std::ranges::count(network.sent, "http://server/s0/session.php", &HttpRequest::url), 2);
}

TEST(DownloadAssetBundle, TellsAmountsWithoutTheirUnitFromKilobytesOn) {
    // The unit is shown only below 1024 bytes: 1023 keeps it, and 1024 becomes a bare "1", just
    // like a whole megabyte.
    const std::pair<std::uint64_t, const char*> cases[] = {
        {0, "0 Б"}, {1023, "1023 Б"}, {1024, "1"}, {500 * 1024, "500"}, {megabyte, "1"}, {80 * megabyte, "80"}};
    for (auto& [bytes, text] : cases) EXPECT_EQ(DownloadAssetBundle::FormatByteCount(bytes), text);
}

}  // namespace
