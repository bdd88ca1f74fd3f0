/*
 * Tests switches, volumes and the change of tracks by asking the speaker how loud a source of a
 * given tag would be. The fixture gives the sliders their range and a track for the menu, and lets
 * the panel start. Changes of track run over time, so those tests stop midway to see the fade and
 * again once it has finished. A track that is left must keep its place for the return.
 */
#include "settings/music.h"

#include <gtest/gtest.h>

#include "engine/speaker.h"
#include "engine/touch.h"
#include "stage.h"

namespace {

struct AudioPanel : testing::Test {
    Stage stage;
    Music& music = *stage.add<Music>();

    AudioPanel() {
        // Volumes are tenths of the slider, so a maximum of 10 stands for full loudness.
        for (auto& slider : {music.Slider_Music, music.Slider_Sound, music.Slider_Dialogue})
            slider->slider->set_maximum(10);
        music.Menu_Music_source->sound->clip = "menu";
        stage.run(0.1f);
    }
    // The switches are static and would stay off for the tests that follow.
    ~AudioPanel() override { Music::_Music = Music::_Sound = true; }

    // Adds a fresh source for each question. The tag decides which volume applies; without one it
    // is that of the sounds.
    float loudness(const char* tag) {
        Node& source = *stage.root->add_child();
        source.tag = tag;
        return speaker.loudness(source);
    }
};

TEST_F(AudioPanel, EachSwitchIsStoredAndSilencesItsSounds) {
    EXPECT_TRUE(music.Menu_Music_source->sound->playing);
    // As with the other switches, false doesn't mean off: the first call silences the music and
    // the second brings it back.
    music.SwitchMusic(false);
    EXPECT_FALSE(music.Menu_Music_source->sound->playing || music.Slider_Music->slider->on);
    EXPECT_FALSE(platform.settings.get("Music", true));
    EXPECT_EQ(loudness(""), 1);
    music.SwitchMusic(false);
    EXPECT_TRUE(music.Menu_Music_source->sound->playing && music.Slider_Music->slider->on);

    music.SwitchSound(false);
    EXPECT_EQ(loudness(""), 0);
    EXPECT_EQ(loudness("Music"), 1);
    EXPECT_FALSE(platform.settings.get("Sound", true));
    // Dialogue starts switched off, so the same call turns it on.
    music.SwitchDialogue(false);
    EXPECT_TRUE(Music::_Dialogue && platform.settings.get("Dialogue", false));
}

TEST_F(AudioPanel, EachSliderChangesWhatItIsFor) {
    music.Slider_Music->slider->set(7);
    // The number picks the slider to be applied: 1 for music, 3 for dialogue. The sound's slider
    // isn't touched and has to stay at 1.
    music.SwitchValue(1);
    music.Slider_Dialogue->slider->set(0);
    music.SwitchValue(3);
    EXPECT_EQ(music.Text_value_music->text, "0.7");
    EXPECT_EQ(music.Text_value_sound->text, "1");
    EXPECT_FLOAT_EQ(loudness("Music"), 0.7f);
    EXPECT_EQ(loudness("Dialogue"), 0);
    EXPECT_EQ(loudness(""), 1);
    // The stored value is read when loudness is asked for, and one far beyond the range is held at
    // 1.
    platform.settings.set("Music_volume", 99);
    EXPECT_EQ(loudness("Music"), 1);
}

TEST_F(AudioPanel, TheLastTrackFadesBeforeTheNextBegins) {
    Sound &menu = *music.Menu_Music_source->sound, &chat = *music.Chat_source->sound;
    chat.clip = "chat";
    menu.loop = chat.loop = true;
    music.start(Music::change(&Music::Menu_Music_source, &Music::Chat_source));
    stage.run(0.5f);
    // Half a second is about half of the fade. The next track waits until the first has gone
    // silent and is paused.
    EXPECT_NEAR(menu.volume(), 0.5, 0.1);
    EXPECT_FALSE(menu.paused || chat.playing);
    stage.run(0.7f);
    EXPECT_TRUE(menu.paused && chat.playing);
    // The fade lowers the volume itself, so it has to be restored or the track would come back
    // silent.
    EXPECT_EQ(menu.volume(), 1) << "for the way back";

    // Going on after a pause must not count as another start.
    const long plays = Sound::plays;
    music.start(Music::change(&Music::Chat_source, &Music::Menu_Music_source));
    stage.run(1.2f);
    EXPECT_TRUE(menu.playing && !menu.paused && chat.paused);
    EXPECT_EQ(Sound::plays, plays) << "it goes on where it was left";
}

struct MusicOfScreens : AudioPanel {
    Sound& menu = *music.Menu_Music_source->sound;
    Node& arena = *stage.root->add_child("Panel_Arena");

    MusicOfScreens() {
        // A screen has music of its own if its node's name is found here; the empty recording is
        // enough for that.
        recordings["Panel_Arena"] = {};
        music.Screens = {&arena};
        arena.hide();
        menu.clip = "Music_Menu";
        menu.paused = true;
        // A place other than the beginning makes a restart from 0 visible.
        menu.position = 0.5;
    }
};

TEST_F(MusicOfScreens, IsTheirOwnWhereItIsRecorded) {
    stage.run(2);
    EXPECT_EQ(menu.clip, "Music_Menu");
    arena.show();
    stage.run(0.5f);
    EXPECT_EQ(menu.clip, "Music_Menu") << "it fades first";
    EXPECT_NEAR(speaker.loudness(*music.Menu_Music_source), 0.5, 0.1);
    // By now 2.2 seconds have passed since the screen opened, enough for the old track to fade and
    // for the new one to be back at full loudness.
    stage.run(1.7f);
    EXPECT_EQ(menu.clip, "Panel_Arena");
    EXPECT_EQ(menu.position, 0);
    EXPECT_EQ(speaker.loudness(*music.Menu_Music_source), 1);
    arena.hide();
    stage.run(2.2f);
    EXPECT_EQ(menu.clip, "Music_Menu");
    EXPECT_EQ(menu.position, 0.5) << "it goes on where it was left";
}

TEST_F(MusicOfScreens, IsTheServersWhereItBringsSome) {
    // Here the bytes for the menu's track come from the bundle, and then the screen's recording
    // doesn't replace it.
    bundle_sound_bytes = [](const std::string& name) { return name == "Music_Menu" ? "RIFF" : ""; };
    arena.show();
    stage.run(2.2f);
    EXPECT_EQ(menu.clip, "Music_Menu");
}

TEST_F(AudioPanel, AButtonIsHeard) {
    Node& button = *stage.root->add_child();
    button.resize({100, 100});
    button.on_tap = {[] {}};
    music.Sound_Click->sound->clip = "click";
    // The disabled button comes first, as a click still playing from the enabled one would hide a
    // wrong sound.
    for (bool interactable : {false, true}) {
        button.interactable = interactable;
        fingers.tap({});
        EXPECT_EQ(music.Sound_Click->sound->playing, interactable);
    }
}

}  // namespace
