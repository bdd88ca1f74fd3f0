/*
 * Sends a recording as a chat message with a WAV file attached. UploadVoice has voice_form raise
 * the volume, encode the sound and add the fields that written messages have too, then hands the
 * answer to Chat::take_answer. An upload that doesn't arrive is reported as an error.
 */
#include "chat/voice_upload.h"

#include "chat/chat.h"
#include "engine/numbers.h"
#include "net/error_list.h"
#include "net/server_urls.h"

AudioClip NormalizeClip(AudioClip clip, float target) {
    float peak = 0;
    for (const float sample : clip.data) peak = std::max(peak, std::abs(sample));
    // Near silence is left alone, since the factor below would be huge or a division by zero.
    if (peak < 0.00001f) return clip;
    // A peak of 0.25 with target 1 makes each sample four times as large.
    for (float& sample : clip.data) sample *= target / peak;
    return clip;
}

static Form voice_form(const AudioClip& recorded) {
    const AudioClip voice = NormalizeClip(recorded, 1);
    const int duration = int(half_even(float(voice.samples()) / voice.frequency));
    const auto file = WavEncoder::FromAudioClip(&voice);
    // Shown by clients that can't play it, in this language everywhere.
    Form form = Chat::CH->message_form(formatted("Аудиосообщение ({0} сек.)", duration));
    Chat::CH->add_partner(form);
    form.add("voice_duration", duration).add("message_type", "voice");
    form.file = {"voice_file", "voice.wav", "audio/wav", {file.begin(), file.end()}};
    return form;
}

Task<> UploadVoice(AudioClip recorded) {
    const Blocked blocked;
    // Noted before the wait, because the player may open another channel meanwhile.
    const ChatPlace asked = ChatPlace::now();
    const Reply reply = co_await ask(ServerUrls::ViewerChatUrl, voice_form(recorded), {.players_words = true});
    if (reply.arrived) {
        Chat::CH->take_answer(reply, asked);
    } else {
        ErrorList::CheckError("Error: upload_fail");
    }
}
