/*
 * Covers voice messages from both ends: rows that fetch and play them, and the panel that records,
 * previews and sends them. Playing rows share one Sound, and the chat's music is silent while a
 * voice is heard, so starting, pausing, ending and replacing a message must each leave both in
 * order. The recorder is driven by scripted touches and a clock moved by hand. The last test
 * checks how a clip is made louder.
 */
#include "chat/chat_music.h"
#include "chat/hold_to_record.h"
#include "chat/voice_upload.h"
#include "chat_scene.h"
#include "engine/microphone.h"
#include "engine/touch.h"
#include "engine/view.h"
#include "settings/music.h"

namespace {

// A steady level instead of a wave: 16000 equal samples for each second, in one channel.
AudioClip tone(float seconds, float height = 0.5f) {
    return {"Tone", 16000, 1, std::vector<float>(std::size_t(seconds * 16000), height)};
}

// Encoded by the program's own encoder, so the scripted server sends what the player can read.
std::string wav(float seconds) {
    const AudioClip clip = tone(seconds);
    const auto file = WavEncoder::FromAudioClip(&clip);
    return {file.begin(), file.end()};
}

struct VoiceMessages : ChatScene {
    Sound& voice = *Music::Mus->Store_source->sound;
    Sound& music = *Music::Mus->Chat_source->sound;

    VoiceMessages() {
        const auto spoken = [](const char* path) {
            // The 1 is followed by the path and the length in seconds. The row shows its own
            // wording in place of "said".
            return message("said", 5, "3—2—0—1—0——1—" + std::string(path) + "—2");
        };
        poll("12" + spoken("/voices/a.wav") + spoken("/voices/b.wav"));
        // From here on the counted requests are those for voices. The long timer keeps the poll
        // from taking an answer queued for a voice.
        network.sent.clear();
        chat.timer_check_chat = 1000;
    }
    // Counts from the end: 1 is the newest row, b.wav, and 2 is a.wav.
    Chat_text_info& row(int from_the_last) { return *chat.array_Chat_global.end()[-from_the_last].get(); }
    static std::string text(const Chat_text_info& row) { return row.Text_writer_message->text; }
};

TEST_F(VoiceMessages, AMessageIsFetchedOnceAndCanBePaused) {
    Chat_text_info& spoken = row(1);
    network.queue(wav(2));
    spoken.PlayAudio();
    run(1.2f);
    EXPECT_EQ(network.sent.at(0).url, "http://server/s_viewer/voices/b.wav");
    EXPECT_EQ(text(spoken), " Voice message (00:01 / 00:02)");
    EXPECT_TRUE(spoken.Button_Play_pause->shown() && !spoken.Button_Play_resume->shown());
    // After 1.2 seconds, less the short time for fetching, a little over half of the two seconds
    // has been played.
    EXPECT_NEAR(spoken.Slider_Voice->slider->fraction(), 0.55, 0.1);
    EXPECT_EQ(music.volume(), 0);

    // The same button pauses. The position must stand still for five seconds, and the music comes
    // back meanwhile.
    spoken.PlayAudio();
    const double position = voice.position;
    run(5);
    EXPECT_EQ(voice.position, position);
    EXPECT_EQ(music.volume(), 1);
    EXPECT_TRUE(spoken.Button_Play_resume->shown());

    spoken.PlayAudio();
    run(0.5f);
    EXPECT_GT(voice.position, position);
    // Together with what was heard before, this is longer than the clip, so it ends by itself and
    // the row goes back to its beginning.
    run(2);
    EXPECT_EQ(text(spoken), " Voice message (00:00 / 00:02)");
    EXPECT_EQ(spoken.Slider_Voice->slider->value(), 0);
    EXPECT_EQ(music.volume(), 1);

    // Played once more from the start; the count of one request shows that the sound was kept.
    spoken.PlayAudio();
    run(0.2f);
    EXPECT_TRUE(voice.playing);
    EXPECT_EQ(network.sent.size(), 1u);
}

TEST_F(VoiceMessages, AreNamedInThePlayersLanguage) {
    set_language("German");
    // Rows already in the list are written anew, not just those still to come.
    chat.tell_news_again();
    // The language is global and is put back before the check; the row keeps the text it was
    // given.
    set_language("English");
    EXPECT_EQ(text(row(1)), " Sprachnachricht (00:00 / 00:02)");
}

TEST_F(VoiceMessages, OneIsHeardAtATime) {
    network.reply = [](auto&, auto&) { return wav(2); };
    row(1).PlayAudio();
    run(1.2f);
    row(2).PlayAudio();
    run(0.2f);
    // Starting another row ends this one and sets it back to zero instead of pausing it.
    EXPECT_EQ(text(row(1)), " Voice message (00:00 / 00:02)");
    EXPECT_EQ(voice.clip, "/voices/a.wav");
    Music::StopAnyPlayingVoice(true);
    run(0.5f);
    EXPECT_FALSE(voice.playing || Chat_text_info::ActiveVoiceMessage);
    EXPECT_EQ(music.volume(), 1);
}

TEST_F(VoiceMessages, WhatCantBePlayedIsTold) {
    const std::string sorry = localized("text_error_voice_fail");
    for (const ScriptedNetwork::Reply& answer : {ScriptedNetwork::Reply(), ScriptedNetwork::Reply("no sound")}) {
        ErrorList::ErList->Text_error->text.clear();
        network.queue(answer);
        row(1).PlayAudio();
        run(0.2f);
        EXPECT_EQ(error(), sorry);
        EXPECT_FALSE(row(1).Button_Play_pause->shown() || Chat_text_info::ActiveVoiceMessage);
    }
    // Two requests in all: after the lost answer the row asked again, but the unreadable one is
    // remembered and not fetched a third time.
    row(1).PlayAudio();
    run(0.2f);
    EXPECT_EQ(network.sent.size(), 2u) << "what came can't be read the next time either";
}

TEST_F(VoiceMessages, AnotherMessageInItsRowEndsIt) {
    network.queue(wav(2));
    row(1).PlayAudio();
    run(0.5f);
    const std::string typed = message("typed");
    const Fields fields = split(typed, mark::dash);
    // Rows are reused, so filling one that is playing has to stop its voice and keep the player
    // from writing a time over the new text.
    ASSERT_TRUE(row(1).fill({fields.begin() + 1, fields.end()}));
    run(0.5f);
    EXPECT_FALSE(voice.playing);
    EXPECT_EQ(text(row(1)), "typed");
}

// Refuses to start, as on a device without a microphone.
struct NoMicrophone : Microphone {
    bool start(int) override { return false; }
    std::vector<float> stop() override { return {}; }
};

struct Recorder : ChatScene {
    Node& panel = *node("Panel_ChatRecord");
    Node& button = *node("Hold_to_record");
    Node& preview = *node("Recorded");

    Recorder() {
        node("Record")->tap();
        run(0.5f);
    }
    ~Recorder() { microphone = stand_in_microphone(); }

    // Looks through the nodes by name and keeps the last match, or null if there is none. The
    // fixture dereferences the result at once, so the names must exist.
    static Node* node(const std::string& name) {
        Node* found = nullptr;
        for_each_node([&](Node& node) {
            if (node.name == name) found = &node;
        });
        return found;
    }
    void hold(double seconds) {
        fingers.press(0, view_of(button).middle);
        advance(0);
        // Steps of a hundredth of a second; 0.28 makes 28 of them. The margin of 0.001 keeps
        // rounding errors in the sum from adding one more. The calls with zero let the program
        // notice the press and the release.
        for (double held = 0; held < seconds - 0.001; held += 0.01) advance(0.01f);
        fingers.release(0);
        advance(0);
    }
};

TEST_F(Recorder, OnlyWhatIsHeldLongEnoughIsKept) {
    // The shortest recording that is kept lies above 0.28 and not above 0.35 seconds.
    hold(0.28);
    EXPECT_FALSE(preview.shown());
    hold(0.35);
    EXPECT_TRUE(preview.shown());

    fingers.press(0, view_of(button).middle);
    run(1);
    EXPECT_FALSE(preview.shown()) << "a new one takes its place";
    EXPECT_EQ(node("Recorded_time")->text, "0:00,9");
    // Drawing the finger far to the left calls the recording off, so letting go leaves no preview.
    fingers.move(0, {-600, 0});
    run(0.5f);
    fingers.release(0);
    run(0.5f);
    EXPECT_FALSE(preview.shown() || node("Recording")->shown());
    EXPECT_EQ(node("Recording_light")->colour.a, 0);

    fingers.press(0, view_of(button).middle);
    // Recording ends by itself after 60 seconds with the finger still down, and the late release
    // must not disturb the finished preview. The full minute is written as 00:60.
    run(61);
    EXPECT_TRUE(preview.shown());
    EXPECT_EQ(node("Time_of_recorded")->text, "00:00 / 00:60");
    fingers.release(0);
    run(0.1f);
    EXPECT_TRUE(preview.shown());
}

TEST_F(Recorder, WithoutAMicrophoneTheButtonSaysSo) {
    microphone = std::make_unique<NoMicrophone>();
    hold(1);
    EXPECT_EQ(error(), localized("text_error_no_microphone"));
    EXPECT_FALSE(preview.shown());
}

TEST_F(Recorder, ThePreviewPlaysFromItsSlider) {
    hold(4.2);
    Sound& sound = *button.sound;
    Node& slider = *node("Place_in_recorded");
    // Half of 4.2 seconds is 2.1, told as 00:02. Playing on for 0.5 seconds leads to 2.6, and
    // pausing there leaves the slider at 2.6 / 4.2, about 0.62.
    slider.slider->set(0.5f);
    EXPECT_EQ(node("Time_of_recorded")->text.substr(0, 5), "00:02");
    node("Play_recorded")->tap();
    run(0.5f);
    EXPECT_NEAR(sound.position, 2.6, 0.15);
    node("Play_recorded")->tap();
    run(1);
    EXPECT_FALSE(sound.playing);
    EXPECT_NEAR(slider.slider->value(), 0.62, 0.05);
    node("Play_recorded")->tap();
    run(0.2f);
    // Moved while it plays: at 0.9 about 0.4 seconds are left, so within the next second it ends
    // and the slider returns to 0.
    slider.slider->set(0.9f);
    run(1);
    EXPECT_FALSE(sound.playing);
    EXPECT_EQ(slider.slider->value(), 0);
}

TEST_F(Recorder, ASentMessageComesBackIntoTheChat) {
    hold(3.7);
    network.sent.clear();
    // The answer to the upload carries the sent message like any poll, so it appears without
    // another request.
    network.queue("13" + message("said", 1001, "3—2—0—1—0——1—/voices/a.wav—4"));
    node("Send_recorded")->tap();
    run(0.3f);
    // 3.7 seconds are rounded to 4. The text for the server is fixed Russian, while the row below
    // is worded in the player's language.
    const std::pair<const char*, const char*> fields[] = {{"text_chat", "Аудиосообщение (4 сек.)"},
                                                          {"voice_duration", "4"},
                                                          {"message_type", "voice"},
                                                          {"typeChat", "1"},
                                                          {"ext", "1"},
                                                          {"targetId", ""}};
    for (auto& [name, value] : fields) EXPECT_EQ(asked(name), value) << name;
    const FormFile& file = network.sent.back().form.file.value();
    EXPECT_EQ(file.field + " " + file.name + " " + file.type, "voice_file voice.wav audio/wav");
    // A header of 44 bytes and 16000 samples of two bytes for each second. The tolerance of 1000
    // bytes is about 0.03 seconds.
    EXPECT_NEAR(double(file.bytes.size()), 44 + 3.7 * 32000, 1000);
    EXPECT_EQ(said(chat.array_Chat_global), " Voice message (00:00 / 00:04)");
    EXPECT_FALSE(panel.shown() || menu.BlockLoadingPanel->shown());
    EXPECT_GT(chat.timer_limit_chat_global, 9);
}

TEST_F(Recorder, HalfASecondIsRoundedToEven) {
    // 2.5 tells the two ways of rounding apart: rounding halves up would give 3.
    for (auto [length, seconds] : {std::pair(2.5f, "2"), {3.5f, "4"}}) {
        chat.start(UploadVoice(tone(length)));
        EXPECT_EQ(asked("voice_duration"), seconds);
        run(0.2f);
    }
}

TEST_F(Recorder, AFailedTransferIsTold) {
    hold(1);
    network.queue({});
    node("Send_recorded")->tap();
    run(0.3f);
    EXPECT_EQ(error(), localized("text_error_upload_fail"));
    // The panel closes and the screen is freed after a failure as well.
    EXPECT_FALSE(panel.shown() || menu.BlockLoadingPanel->shown());
}

TEST(NormalizeClip, MakesItLoudButLeavesSilence) {
    // The loudest sample, 0.5 by size, is raised to 1, so the rest is doubled too. In silence
    // there is no peak to divide by, so it stays as it is.
    EXPECT_EQ(NormalizeClip({"", 16000, 1, {0.25f, -0.5f}}, 1).data, (std::vector<float>{0.5f, -1}));
    EXPECT_EQ(NormalizeClip({"", 16000, 1, {0, 0}}, 1).data, (std::vector<float>{0, 0}));
}

}  // namespace
