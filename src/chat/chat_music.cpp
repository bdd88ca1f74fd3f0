/*
 * Fades the chat's music and stops voices that are playing. Only one fade runs at a time, and each
 * starts from the volume of the moment.
 */
#include "chat/chat_music.h"

#include "chat/chat_text_info.h"
#include "settings/music.h"

// Halfway from 0.2 to 1 the volume is 0.6. Capping the share at 1 makes the last step land exactly
// on the target.
static Task<> fade(Ref<Node> source, float target, float duration) {
    const float before = source->sound->volume();
    const double begun = game_clock.real;
    for (float share = 0; share < 1; co_await next_frame()) {
        share = std::min(float(game_clock.real - begun) / duration, 1.f);
        source->sound->set_volume(before + (target - before) * share);
    }
}

void FadeChatMusicTo(float targetVolume, float duration) {
    static RunningTask fading;
    // Without this, two fades would set the volume against each other.
    fading.stop();
    fading = Music::Mus->start(fade(Music::Mus->Chat_source, targetVolume, duration));
}

void Music::StopAnyPlayingVoice(bool fadeChatMusicBack) {
    if (!Mus) return;
    if (Chat_text_info::ActiveVoiceMessage) Chat_text_info::ActiveVoiceMessage->StopPlaybackFromOutside();
    Mus->Store_source->sound->stop();
    if (fadeChatMusicBack) FadeChatMusicTo(1, 0.3f);
}
