/*
 * Records the microphone while a finger holds the button, then lets the player hear, send or
 * discard the result. A press sets finger and starts ShowRecording; release or the time limit
 * leads to FinishRecording, which stores recordedClip and opens the preview, while leaving the
 * button or losing focus cancels. The optional finger is the mark of a running recording, and
 * StopRecording is the one place that ends it. Two tasks run beside this: background paints the
 * button, and preview plays the clip.
 */
#include "chat/hold_to_record.h"

#include <numbers>

#include "chat/chat.h"
#include "chat/chat_music.h"
#include "chat/voice_upload.h"
#include "engine/microphone.h"
#include "engine/numbers.h"
#include "engine/pixels.h"
#include "engine/speaker.h"
#include "engine/touch.h"
#include "menu/control_panel.h"
#include "net/error_list.h"
#include "settings/music.h"

COMPONENTS(HoldToRecord)
OPERATIONS(HoldToRecord, TogglePreviewPlayback, SeekPreview, SendRecording, DiscardRecording)

static constexpr int recording_rate = 44100;
static constexpr float record_panel_fade = 0.7f;  // seconds

// The chat's music is silent as long as the panel is open, not just while a finger is down, so it
// stays out of the preview as well.
ENGINE_AT_START({
    panel_preparations()["Panel_ChatRecord"] = [](Control_Panel&) {
        Music::StopAnyPlayingVoice(false);
        FadeChatMusicTo(0, record_panel_fade);
        return true;
    };
    panel_endings()["Panel_ChatRecord"] = [] { FadeChatMusicTo(1, record_panel_fade); };
})

void HoldToRecord::wake() {
    Background_micro->colour = colorIdle;
    recordIndicator->hide();
    previewPanel->hide();
}

void HoldToRecord::disabled() {
    CancelRecording();
    StopPreview();
    Background_micro->colour = colorIdle;
}

void HoldToRecord::focus(bool here) {
    // The finger may be lifted while the game is in the background, so the recording doesn't wait
    // for a release.
    if (!here) CancelRecording();
}

// --- Recording ---

bool HoldToRecord::pressed(const Touch& touch) {
    // A second finger is accepted but changes nothing. The optional is tested for having a value,
    // so a finger numbered 0 counts too.
    if (finger) return true;
    DiscardRecording();
    // If the microphone doesn't start, finger stays empty, and the later release or leaving finds
    // nothing to end. The earlier recording is gone by then.
    if (!microphone->start(recording_rate)) {
        ErrorList::CheckError("Error: no_microphone");
        return true;
    }
    finger = touch.finger;
    recordStartTime = game_clock.now;
    recordIndicator->show();
    background = start(ShowRecording());
    return true;
}

void HoldToRecord::left(const Touch& touch) {
    if (finger == touch.finger) CancelRecording();
}

void HoldToRecord::released(const Touch& touch) {
    if (finger == touch.finger) FinishRecording();
}

Task<> HoldToRecord::ShowRecording() {
    constexpr double pulse = 1.5, fade = 0.5;  // seconds
    for (;; co_await next_frame()) {
        const double time = game_clock.now - recordStartTime;
        // At the limit the recording ends as if the finger had been lifted. StopRecording clears
        // finger, so the real release afterwards does nothing.
        if (time >= maxRecordTime) co_return FinishRecording();
        // After 7.38 seconds tenths is 73, which is shown as 0:07,3.
        const int tenths = int(time * 10);
        timerText->text = formatted("{0}:{1:00},{2}", tenths / 600, tenths / 10 % 60, tenths % 10);
        // Half a sine wave for each pulse: 0 at its start, 1 after 0.75 seconds and back to 0 at
        // 1.5, so the colour swells without a jump.
        const float height = float(std::sin(std::fmod(time / pulse, 1) * std::numbers::pi));
        Background_micro->colour =
            mix(colorIdle, mix(colorRecording, colorPulse, height), float(std::min(time / fade, 1.)));
    }
}

std::vector<float> HoldToRecord::StopRecording() {
    finger.reset();
    recordIndicator->hide();
    // The painting task is stopped before the fade begins, or both would set the same colour in
    // each frame.
    background.stop();
    background = start(FadeBackground());
    return microphone->stop();
}

void HoldToRecord::CancelRecording() {
    if (finger) StopRecording();
}

void HoldToRecord::FinishRecording() {
    constexpr std::size_t fewest = 1000;
    const double held = game_clock.now - recordStartTime;
    std::vector<float> heard = StopRecording();
    if (held < minHoldTime) return;
    // Half a second held gives 22050 samples of silence.
    if (heard.empty()) heard.resize(std::size_t(half_even(held * recording_rate)));  // it hadn't begun to listen
    // With the limit of 60 seconds at most 2,646,000 samples are kept.
    heard.resize(std::min(heard.size(), std::size_t(maxRecordTime) * recording_rate));
    if (heard.size() < fewest) return;
    recordedClip = AudioClip{"TrimmedClip", recording_rate, 1, std::move(heard)};
    previewPanel->show();
    // Called once the clip is in place, because ShowPreviewTime writes nothing without one. It
    // sets the slider to the start and shows the new length.
    StopPreview();
}

Task<> HoldToRecord::FadeBackground() {
    constexpr double fade = 0.15;  // seconds
    const Colour before = Background_micro->colour;
    const double begun = game_clock.now;
    // The last round runs with a share of exactly 1, so the colour ends at colorIdle however long
    // the frames are.
    for (float share = 0; share < 1; co_await next_frame()) {
        share = float(std::min((game_clock.now - begun) / fade, 1.));
        Background_micro->colour = mix(before, colorIdle, share);
    }
}

// --- The preview ---

static double length_of(const AudioClip& clip) { return double(clip.samples()) / clip.frequency; }

void HoldToRecord::UpdatePlayIcons(bool playing) {
    Image_pause_mic->show(playing);
    Image_resume_mic->show(!playing);
}

void HoldToRecord::ShowPreviewTime(double position) {
    if (recordedClip)
        voiceTimeText->text = formatted("00:{0:00} / 00:{1:00}", int(position), int(length_of(*recordedClip)));
}

// A pause leaves the slider where it is: there it goes on.
void HoldToRecord::TogglePreviewPlayback() {
    if (!recordedClip) return;
    if (!preview.running()) return void(preview = start(PlayPreview()));
    // Stopping the task from here keeps it from reaching its own StopPreview, which would set the
    // slider back to 0.
    preview.stop();
    node()->sound->stop();
    UpdatePlayIcons(false);
}

Task<> HoldToRecord::PlayPreview() {
    const AudioClip& clip = *recordedClip;
    const auto kept = keep_sound(clip.name, clip.data, clip.frequency);
    Sound& sound = *node()->sound;
    sound.clip = clip.name;
    sound.play();
    // The slider holds a share: at 0.5 a clip of 8 seconds starts at second 4.
    sound.position = voiceSlider->slider->value() * length_of(clip);
    UpdatePlayIcons(true);
    for (; sound.playing; co_await next_frame()) {
        // Moved without an event, so that the progress of the playback isn't taken for a seek by
        // the player.
        voiceSlider->slider->set_without_event(float(sound.position / length_of(clip)));
        ShowPreviewTime(sound.position);
    }
    StopPreview();
}

void HoldToRecord::SeekPreview(float value) {
    if (!recordedClip) return;
    const double position = value * length_of(*recordedClip);
    // While paused only the time shown changes; PlayPreview reads the slider when it goes on.
    if (preview.running()) node()->sound->position = position;
    ShowPreviewTime(position);
}

void HoldToRecord::StopPreview() {
    preview.stop();
    node()->sound->stop();
    UpdatePlayIcons(false);
    voiceSlider->slider->set_without_event(0);
    ShowPreviewTime(0);
}

void HoldToRecord::DiscardRecording() {
    // Playback has to end before the clip is reset, because PlayPreview holds a reference to it.
    StopPreview();
    previewPanel->hide();
    recordedClip.reset();
}

void HoldToRecord::SendRecording() {
    if (!recordedClip) return;
    // Send takes its own copy of the clip, since the recording is discarded on the next line while
    // the upload may still be running.
    start(Send(*recordedClip));
    DiscardRecording();
}

Task<> HoldToRecord::Send(AudioClip recorded) {
    co_await UploadVoice(std::move(recorded));
    node()->get_in_parents<Control_Panel>()->close_at_once();
}
