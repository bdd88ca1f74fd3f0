/*
 * Tells chapters of the story in a main scene and checks the lines, speakers, pictures, sounds and
 * music volume that follow. A test starts a chapter, lets scene time pass and taps the dialogue
 * panel; the waits matter, because a tap that comes too soon after a line appears is ignored.
 * Other tests follow what depends on a chapter: the tutorial step afterwards, the catching up at
 * the start, the replay from a level's window and the saved setting. The last one compares the
 * chapters' data with the texts and the bundle.
 */
#include <gtest/gtest.h>
#include <zip.h>

#include "campaign/campaing_level.h"
#include "campaign/map_levels.h"
#include "engine/numbers.h"
#include "engine/platform.h"
#include "engine/words.h"
#include "known_bundle.h"
#include "main_scene.h"
#include "settings/music.h"
#include "story/story.h"
#include "story/story_number.h"

namespace {

struct Dialogue : testing::Test {
    MainScene scene;
    Story& story = *Story::ST;
    Node& panel = *story.Panel_ShowDialogue;
    Sound& music = *Music::Mus->Menu_Music_source->sound;

    Dialogue() { scene.run(0.1f); }
    ~Dialogue() override {
        // Both are static and outlive the fixture, so without this the next test would begin with
        // the step and the voices of this one.
        Story::TutorialStep = 0;
        Music::_Dialogue = false;
    }

    void tell(int chapter) {
        story.start(story.ShowPanelDialogue(chapter, 1));
        // Starting the routine shows nothing finished yet; the time must pass before the panel is
        // up and its first line can be tapped away.
        scene.run(0.75f);
    }
    void tap() {
        // The wait comes after the tap, so that the new line has stood long enough for the next
        // call to count. Tests that need a hasty tap call panel.tap() themselves.
        panel.tap();
        scene.run(0.55f);
    }
    static std::string line(const std::string& which) { return localized("Story_text_" + which); }
};

TEST_F(Dialogue, ATapLeadsFromLineToLineAndOutAtTheEnd) {
    load_known_bundle();
    tell(5);
    EXPECT_TRUE(panel.active() && story.Dialogue_Center->shown());
    EXPECT_EQ(story.Text_Dialogue_Center->text, line("5_1"));
    tap();
    EXPECT_TRUE(story.Dialogue_Left->shown() && !story.Dialogue_Center->shown());
    EXPECT_EQ(story.Text_Dialogue_Left->text, line("5_2"));
    EXPECT_EQ(story.Text_NameUnitDialogue_Left->text, "Wick");
    EXPECT_EQ(story.Unit_StoryImageLeft->picture, Picture("b_Pyromancer_1"));
    tap();
    EXPECT_EQ(story.Text_Dialogue_Right->text, line("5_3"));
    tap();
    EXPECT_FALSE(panel.shown());

    tell(5);
    EXPECT_EQ(story.Text_Dialogue_Center->text, line("5_1")) << "told again, it begins at its beginning";
}

TEST_F(Dialogue, ALineStaysForAMoment) {
    story.start(story.ShowPanelDialogue(1, 1));
    scene.run(0.5f);
    ASSERT_TRUE(panel.shown());
    panel.tap();
    scene.run(0.25f);
    EXPECT_EQ(story.Text_Dialogue_Left->text, line("1_1"));
    tap();
    EXPECT_EQ(story.Text_Dialogue_Right->text, line("1_2"));
}

TEST_F(Dialogue, VoicesSoftenTheMusicUntilTheEnd) {
    for (bool voices : {false, true}) {
        Music::_Dialogue = voices;
        tell(5);
        EXPECT_FLOAT_EQ(music.volume(), voices ? 0.4f : 1);
        for (int line = 1; line < 3; ++line) tap();
        for (int impatient = 0; impatient < 3; ++impatient) panel.tap();  // while it closes, too
        scene.run(0.5f);
        EXPECT_FLOAT_EQ(music.volume(), 1);
    }
}

// A server's recording goes first; where it only names the line, the speaker's own voice is heard.
TEST_F(Dialogue, LinesAreSpoken) {
    Music::_Dialogue = true;
    const auto voice_of_first_line = [&] {
        // Stopping first makes sure that a clip still playing from an earlier call isn't taken for
        // the voice of this telling.
        story.Audio->sound->stop();
        tell(1);
        return story.Audio->sound->playing ? story.Audio->sound->clip : "";
    };
    load_known_bundle();
    for (auto& chapter : story.Array_Story)
        for (int line = 1; line <= std::ssize(chapter->name_unit); ++line) {
            const std::string clip = formatted("{0}_{1}", chapter->number, line);
            EXPECT_TRUE(BundleHolder::LoadedBundle.has(clip)) << clip;
        }
    EXPECT_TRUE(voice_of_first_line().starts_with("Speech_hob_"));

    const TemporaryFolder folder;
    zip_t* zip = zip_open((folder / "bundle").c_str(), ZIP_CREATE, nullptr);
    // The last 0 of zip_source_buffer tells libzip not to free the bytes, which belong to a
    // literal. They are read only when zip_close writes the archive, so they have to live until
    // then.
    zip_file_add(zip, "1_1.wav", zip_source_buffer(zip, "RIFF", 4, 0), 0);
    zip_close(zip);
    BundleHolder::LoadedBundle.load(folder / "bundle");
    while (BundleHolder::LoadedBundle.loading()) std::this_thread::yield();
    EXPECT_EQ(voice_of_first_line(), "1_1");

    BundleHolder::LoadedBundle.unload();
    EXPECT_EQ(voice_of_first_line(), "");
}

TEST_F(Dialogue, TheTutorialGoesOnAfterwards) {
    struct Case {
        int step, levels_won, after;
    };
    // Step 45 becomes 48 once 20 levels are won and stays with 12; the other steps are left as
    // they are. The result is the same whether the chapter is told or stories are switched off.
    for (auto& c : {Case{45, 20, 48}, {45, 12, 45}, {5, 3, 5}, {0, 20, 0}, {-1, 20, -1}})
        for (bool told : {true, false}) {
            story._ShowStory = told;
            Campaing_Level::CL->total_lastLevel = c.levels_won + 1;
            Story::TutorialStep = c.step;
            tell(4);
            EXPECT_EQ(panel.shown(), told);
            for (int line = 0; line < 3; ++line) tap();
            EXPECT_EQ(Story::TutorialStep, c.after) << c.step << " " << c.levels_won;
            EXPECT_FALSE(panel.shown());
        }
}

TEST_F(Dialogue, AChapterThatWasMissedIsToldOnce) {
    // A reference to the game's own counter, which stands one past the levels won: 5 means that
    // four are won, and so chapter 4 is due.
    int& reached = Campaing_Level::CL->total_lastLevel;
    const auto is_told_at_start = [&] {
        story.catch_up();
        scene.run(0.75f);
        return panel.shown();
    };
    // The first call only sets the starting point and tells nothing. Going from 4 to 5 then makes
    // chapter 4 due, and once it was told the same call stays silent.
    reached = 4;
    EXPECT_FALSE(is_told_at_start()) << "nobody knows what was told before";
    reached = 5;
    EXPECT_TRUE(is_told_at_start());
    EXPECT_EQ(story.Text_Dialogue_Left->text, line("4_1"));
    for (int line = 0; line < 3; ++line) tap();
    EXPECT_FALSE(is_told_at_start());
    reached = 6;
    Game_Control::Player_ID = 7;
    EXPECT_FALSE(is_told_at_start()) << "another player has heard it elsewhere";
    Game_Control::Player_ID = 0;
}

TEST_F(Dialogue, AChapterIsHeardAgainFromTheWindowOfItsLevel) {
    auto& levels = Campaing_Level::CL->AllCampaing_Levels;
    // Marks the first seven levels as won, so that level 7 fails only for its missing chapter and
    // level 8 only for not being won.
    for (int level = 0; level < 7; ++level) levels[level]->dif_1 = "3";
    std::erase_if(story.Array_Story, [](auto& chapter) { return chapter->number == 7; });
    Campaing_Level::CurrentDifficult = 0;
    Campaing_Level::CL->ShowMap_Easy();
    const auto is_offered = [&](int level) {
        levels[level - 1]->SelectLevel();
        scene.run(0.3f);
        return story.Text_repeat_story->shown();
    };
    EXPECT_FALSE(is_offered(7)) << "it has no chapter";
    EXPECT_FALSE(is_offered(8)) << "it isn't won yet";
    // The argument isn't the new state: each of these calls turns the setting over, first off and
    // then on again.
    story.SwitchDialogue(false);
    EXPECT_FALSE(is_offered(6)) << "the player doesn't like stories";
    story.SwitchDialogue(false);
    EXPECT_TRUE(is_offered(6));
    Game_Control::GC->Panel_Map->show();
    story.Text_repeat_story->tap();
    scene.run(0.75f);
    EXPECT_FALSE(Game_Control::GC->Panel_Select_Level_Map->shown());
    EXPECT_EQ(story.Text_Dialogue_Left->text, line("6_1"));
    Campaing_Level::CurrentDifficult = Map_Levels::SelectedLevel = 0;
}

TEST_F(Dialogue, TheSettingIsKeptForEachServer) {
    for (bool told : {false, true}) {
        story.SwitchDialogue(false);
        // The default is the opposite of what is expected, so a key that was never written fails
        // the test instead of passing by chance.
        EXPECT_EQ(platform.settings.get("_ShowStory_1", !told), told);
        EXPECT_EQ(story.Galka_Story->colour, told ? Music::Mus->enable_audio : Music::Mus->disable_audio);
    }
}

TEST_F(Dialogue, EveryLineHasItsTextAndItsSpeaker) {
    load_known_bundle();
    ASSERT_FALSE(story.Array_Story.empty());
    for (auto& chapter : story.Array_Story) {
        const std::string texts = "Story_text_" + std::to_string(chapter->number) + "_";
        // The list of speakers decides how many lines a chapter has. The animations must match it
        // in number, and a text numbered one higher would never be reached.
        const std::size_t lines = chapter->name_unit.size();
        EXPECT_EQ(chapter->type_anim.size(), lines) << texts;
        EXPECT_FALSE(has_words(texts + std::to_string(lines + 1))) << "nobody speaks it";
        for (std::size_t line = 0; line < lines; ++line) {
            EXPECT_TRUE(has_words(texts + std::to_string(line + 1))) << texts << line + 1;
            const std::string clip = std::to_string(chapter->number) + "_" + std::to_string(line + 1);
            EXPECT_TRUE(BundleHolder::LoadedBundle.has(clip)) << clip << " isn't in data/server/bundle.txt";
            const std::string& speaker = chapter->name_unit[line];
            // A line marked "-" has no speaker, so there is neither a name nor a picture to look
            // for.
            if (speaker == "-") continue;
            EXPECT_TRUE(has_words("Story_text_name_" + speaker)) << speaker;
            EXPECT_TRUE(BundleHolder::LoadedBundle.has(localized("Story_text_image_" + speaker))) << speaker;
        }
    }
}

}  // namespace
