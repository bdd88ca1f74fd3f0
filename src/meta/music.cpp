/*
 * Loads the sound settings, stops voice clips and fades the chat music.
 */
#include "meta/music.h"

#include "engine/platform.h"
#include "meta/device_locale.h"

void Music::wake() {
    auto& settings = platform.settings;
    _Music = settings.get("Music", true);
    _Sound = settings.get("Sound", true);
    _Dialogue = settings.get("Dialogue", device_locale().language == "ru");  // the voices speak Russian
}

void Music::StopAnyPlayingVoice(bool fadeChatMusicBack) {
    // Voices may be stopped before a Music exists; then nothing happens.
    if (!Mus) return;
    auto& voice = *Mus->Store_source->sound;
    voice.stop();
    voice.clip.clear();
    if (fadeChatMusicBack) Mus->FadeChatMusicTo(1, 0.3f);
}

void Music::FadeChatMusicTo(float targetVolume, float duration) {
    // The running fade is stopped first, or two would set the volume in turn.
    chat_fade_.stop();
    chat_fade_ = start(fade_chat_music(targetVolume, duration));
}

// In real time: the chat is also open while a battle is paused.
Task<> Music::fade_chat_music(float volume, float duration) {
    float from = Chat_source->sound->volume();
    for (float passed = 0; passed < duration; passed += game_clock.unscaled_delta) {
        Chat_source->sound->set_volume(std::lerp(from, volume, passed / duration));
        co_await next_frame();
    }
    // Lands exactly on the target, since the last step stops short of it; a duration of 0 comes
    // straight here.
    Chat_source->sound->set_volume(volume);
}

MEMBERS(Music, Music_list, enable_audio, disable_audio)
