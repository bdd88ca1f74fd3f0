// Spoken messages are heard one at a time, over silent music.
#include "chat/chat.h"
#include "chat/chat_music.h"
#include "chat/chat_text_info.h"
#include "engine/platform.h"
#include "engine/speaker.h"
#include "engine/words.h"
#include "net/error_list.h"
#include "net/server_urls.h"
#include "settings/music.h"

namespace {

constexpr float music_fade = 0.25f;  // seconds

// While it holds a message, its clip's name is the message's path.
Sound& voice_source() { return *Music::Mus->Store_source->sound; }

void show_icon(const Chat_text_info& row, bool playing) {
    row.Button_Play_pause->show(playing);
    row.Button_Play_resume->show(!playing);
}

void show_progress(const Chat_text_info& row, double position) {
    // Whole seconds, cut off and not rounded: 65.9 of 130 is shown as 01:05 / 02:10.
    const int now = int(position), all = row.voiceDuration;
    row.Slider_Voice->slider->set_without_event(float(position));
    row.Text_writer_message->text =
        row.answerPlayer + " " + localized("Micro_message") +
        formatted(" ({0:00}:{1:00} / {2:00}:{3:00})", now / 60, now % 60, all / 60, all % 60);
}

Task<> fetch_voice(Ref<Chat_text_info> row) {
    constexpr int rate = 16000;
    const auto file = co_await called_back<std::optional<std::string>>([&](auto done) {
        return platform.network->get_bytes(ServerUrls::ViewerBaseUrl + row->currentVoicePath, done);
    });
    // voiceClipLoaded stays false here, so the next press tries the download again.
    if (!file) co_return;
    // Set before the samples are looked at. A file that came but holds no usable sound is
    // therefore not fetched twice: PlayAudio sees the mark without a clip and reports the failure
    // at once.
    row->voiceClipLoaded = true;
    if (auto samples = read_samples(*file, rate); !samples.empty())
        row->cachedVoiceClip = AudioClip{row->currentVoicePath, rate, 1, std::move(samples)};
}

void tell_failure(Chat_text_info& row) {
    ErrorList::CheckError("Error: voice_fail");
    row.StopPlaybackFromOutside();
}

Task<> play_voice(Ref<Chat_text_info> row) {
    // Set before the download, so that a stop during the wait already knows this message as the
    // active one.
    Chat_text_info::ActiveVoiceMessage = row;
    show_icon(*row, true);
    if (!row->voiceClipLoaded) co_await fetch_voice(row);
    if (!row->cachedVoiceClip) co_return tell_failure(*row);

    const AudioClip& clip = *row->cachedVoiceClip;
    // Held by the coroutine for as long as it plays, since the source knows the sound just by this
    // name.
    const auto kept = keep_sound(row->currentVoicePath, clip.data, clip.frequency);
    Sound& voice = voice_source();
    voice.clip = row->currentVoicePath;
    voice.play();
    FadeChatMusicTo(0, music_fade);
    // In seconds, like the position: 48000 samples at 16000 make 3.
    row->Slider_Voice->slider->set_maximum(float(clip.samples()) / clip.frequency);
    // Ends when the sound does, when the row is no longer active, or when the source has been
    // given another clip or none. The last check keeps this row from showing another message's
    // progress.
    for (; row->node()->active() && voice.playing && voice.clip == row->currentVoicePath; co_await next_frame())
        show_progress(*row, voice.position);
    row->StopPlaybackFromOutside();
}

// On the play button: it stands where the message's text ends, and the player's own texts end at the left.
class VoiceSide : public Component {
    void step() override {
        const bool own = node()->get_in_parents<Chat_text_info>()->own();
        Node& line = *node()->parent();
        const float side = own ? 0 : 1;
        // exchange stores the new side and returns the old one, so the line is laid out again just
        // when the side has changed.
        if (std::exchange(line.layout->align.x, side) != side) line.lay_out();
    }
};
COMPONENTS(VoiceSide)

}  // namespace

void Chat_text_info::PlayAudio() {
    // Nothing can be played without a path, nor when a file has been fetched but gave no clip.
    if (currentVoicePath.empty() || (voiceClipLoaded && !cachedVoiceClip)) return tell_failure(*this);
    Sound& voice = voice_source();
    // Both must hold: while the message is still being fetched it is active, but the source
    // doesn't have its clip yet, so there is nothing to pause.
    if (ActiveVoiceMessage == this && voice.clip == currentVoicePath) {
        voice.paused = !voice.paused;
        // The music comes back during a pause and fades out again when the voice goes on.
        FadeChatMusicTo(voice.paused ? 1 : 0, music_fade);
        return show_icon(*this, !voice.paused);
    }
    Music::StopAnyPlayingVoice(false);
    playbackRoutine = Chat::CH->start(play_voice(this));
}

void Chat_text_info::StopPlaybackFromOutside() {
    playbackRoutine.stop();
    // A row that isn't active resets its own icon and slider but leaves the shared source and the
    // music to the message that has them.
    if (ActiveVoiceMessage == this) {
        ActiveVoiceMessage = nullptr;
        if (Sound& voice = voice_source(); voice.clip == currentVoicePath) {
            voice.stop();
            // An empty name also makes PlayAudio start afresh on the next press instead of taking
            // it for a pause.
            voice.clip.clear();
        }
        FadeChatMusicTo(1, music_fade);
    }
    show_icon(*this, false);
    Slider_Voice->slider->set_without_event(0);
    if (voiceDuration > 0) show_voice_time();
}
