/*
 * Plays short scripts against small scenes and compares the outcome, or the exact words of the
 * failure. The fixture writes a scene into a temporary folder, reads that folder and loads the
 * scene; run() then writes a script beside it, reads it, plays it and returns either "done" or the
 * message. The scene outlives a run, so several runs in one test build on each other's state.
 */
#include "program/driven_play.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/engine.h"
#include "engine/scene_files.h"
#include "engine/stick.h"
#include "engine/temporary_folder.h"

namespace {

struct Till : Component {
    Ref<Node> Total, Receipt;
    int sum = 0;

    void Add(int coins) { Total->text = std::to_string(sum += coins); }
    void Print() { start(print()); }
    // The receipt appears a second after the tap, which gives a script's wait step something to
    // wait for.
    Task<> print() {
        co_await seconds(1);
        Receipt->show();
    }
};
MEMBERS(Till, Total, Receipt)
OPERATIONS(Till, Add, Print)

// Who is pushed around by a stick.
struct Walker : Component {
    Ref<Stick> stick;
    Vec2 walked;
    // Scaled by the frame's length, so the distance depends on how long the stick is held and not
    // on the number of frames.
    void step() override { walked = walked + stick->way() * game_clock.delta; }
};
MEMBERS(Walker, stick)

struct DrivenPlayTest : testing::Test {
    TemporaryFolder folder;
    Screen screen{false};

    DrivenPlayTest() {
        // Each button serves a case: the two Coins add 1 and 5 to tell them apart, and those that
        // no finger may reach add 9, which would show in the sum. Lid is 300 wide around 400, so
        // it covers Buried but leaves Print at 200 free.
        write("till.xml", R"xml(<scene name="Till"><node name="root"><Till/>
            <text name="Total" fills="Till.Total" at="0 300"/>
            <button name="Coin" at="-400 0" tap="Till.Add(1)"/>
            <button name="Coin" at="-200 0" tap="Till.Add(5)"/>
            <button name="Closed" at="0 0" interactable="no" tap="Till.Add(9)"/>
            <button name="Print" at="200 0" tap="Till.Print"/>
            <button name="Far" at="2000 0" tap="Till.Add(9)"/>
            <button name="Buried" at="400 0" tap="Till.Add(9)"/>
            <image name="Lid" picture="Lid" size="300 300" at="400 0"/>
            <field name="Name" at="0 -200" most="4"/>
            <panel name="Receipt" fills="Till.Receipt" shown="no"><text name="Thanks" text="Thank you"/></panel>
        </node></scene>)xml");
        read_scene_files(folder.path);
        load_scene("Till");
        advance(0);
    }
    void write(const std::string& name, const std::string& text) { std::ofstream(folder / name) << text; }

    // What the play says at its end, without the folder's name.
    std::string run(const std::string& steps) {
        write("test.play", steps);
        // Reading and playing share one try, so a mistake in the script and a step that fails come
        // back in the same form.
        try {
            play(read_script(folder / "test.play"), screen);
        } catch (const std::runtime_error& mistake) {
            std::string what = mistake.what();
            // The message starts with the script's path, so "<path>:2: tap Far: ..." becomes "2:
            // tap Far: ...". Without a colon, npos + 1 is 0 and the whole message stays.
            return what.substr(what.find(":") + 1);
        }
        return "done";
    }
};

TEST_F(DrivenPlayTest, AFingerPlaysTheGame) {
    // Coin alone means the first of that name and Coin:2 the second, hence 1 + 5 = 6. Typing Bo
    // after Anna must replace the text, not add to it.
    EXPECT_EQ(run(R"(
        # two different coins of one name
        tap Coin
        tap Coin:2
        expect Total 6
        type Name Anna
        expect Name Anna
        type Name Bo
        expect Name Bo
        tap Print
        wait Thanks 2
    )"),
              "done");
    EXPECT_EQ(find_component<Till>()->sum, 6);
}

TEST_F(DrivenPlayTest, AHeldStickOrKeyWalks) {
    write("walk.xml",
          R"xml(<scene name="Walk"><node name="root"><Walker stick="Stick"/><use piece="Stick"/></node></scene>)xml");
    std::filesystem::copy_file(game_folder() / "scenes/labyrinth/stick.xml", folder / "stick.xml");
    read_scene_files(folder.path);
    load_scene("Walk");
    advance(0);
    // A reference, so it follows the walker through both runs; the second starts from where the
    // first ended, near (2, 0).
    const Vec2& walked = find_component<Walker>()->walked;
    EXPECT_EQ(run("hold Stick_right 2"), "done");
    EXPECT_NEAR(walked.x, 2, 0.05);
    EXPECT_NEAR(walked.y, 0, 0.05);
    EXPECT_EQ(run("press Up 1\nhold Stick_down_left 1"), "done");
    // One second up adds (0, 1). One second down left adds about (-0.89, -0.45), a way of length 1
    // that leans twice as far left as down. The walker ends near (1.11, 0.55).
    EXPECT_NEAR(walked.x, 2 - 0.89, 0.05);
    EXPECT_NEAR(walked.y, 1 - 0.45, 0.05);
}

TEST_F(DrivenPlayTest, AStepThatCantBeDoneSaysWhy) {
    const std::pair<const char*, const char*> cases[] = {
        {"tap Nothing", "there is no Nothing"},
        {"tap Coin:3", "only 2 of them are shown"},
        {"tap Closed", "it is disabled"},
        {"tap Buried", "Lid covers it"},
        {"tap Far", "it is outside the screen"},
        {"tap Thanks", "it is hidden with Receipt"},
        {"wait Thanks 0.1", "it is hidden with Receipt"},
        {"type Coin 5", "it is no text field"},
        {"type Name Annabel", "it only takes \"Anna\""},
    };
    for (auto& [step, why] : cases)
        EXPECT_EQ(run(std::string("tap Coin\n") + step), std::string("2: ") + step + ": " + why);
}

TEST_F(DrivenPlayTest, MistakesInAScriptAreToldBeforeItRuns) {
    const std::pair<const char*, const char*> cases[] = {
        {"push Coin", "there is no such step"},  {"tap", "this takes NAME"},
        {"tap Coin twice", "this takes NAME"},   {"hold Coin long", "\"long\" is no number"},
        {"hold Coin", "this takes NAME NUMBER"}, {"server away 5", "the server's options stand before the first step"},
    };
    for (auto& [step, why] : cases)
        EXPECT_EQ(run(std::string("tap Coin\n") + step), std::string("2: ") + step + ": " + why);
    EXPECT_EQ(run("server explode"), "1: server explode: there is no such option of the server");
    // Every script above but the last begins with a valid tap on Coin. A sum of 0 proves that none
    // of them was played up to its mistake.
    EXPECT_EQ(find_component<Till>()->sum, 0);
}

TEST_F(DrivenPlayTest, AScriptSetsUpTheServerAndTheFirstScene) {
    write("test.play",
          "server away 5\nserver cut-bundle 30000\nserver fail m_load_mastery 1\nserver newest-client 1 5 0\n"
          "scene Till");
    auto [server, scene, steps] = read_script(folder / "test.play");
    EXPECT_EQ(scene, "Till");
    EXPECT_EQ(server.away_seconds, 5);
    EXPECT_EQ(server.cut_bundle_at, 30000);
    EXPECT_EQ(server.failures["m_load_mastery"], 1);
    EXPECT_EQ(server.newest_client, (std::array{1, 5, 0}));
}

}  // namespace
