// Spoken messages. Each is a file of its own: the world is copied with every request.
#include "server/chat.h"
#include "server/storage.h"

namespace practice {

static const std::string web_folder = "/voices/";

// Only the last messages of each channel are kept.
static void drop_forgotten_voices(const World& world, const std::filesystem::path& folder) {
    std::error_code error;
    for (const auto& file : std::filesystem::directory_iterator(folder, error)) {
        const std::string path = web_folder + file.path().filename().string();
        if (std::ranges::find(world.chat, path, &Message::voice_path) == world.chat.end())
            std::filesystem::remove(file, error);
    }
}

void keep_voice(Message& message, const Fields& fields) {
    constexpr int longest = 60;  // seconds
    if (fields.text("message_type") != "voice") return;
    const std::string voice = fields.text("voice_file"), name = random_text() + ".wav";
    const int length = fields.number("voice_duration");
    if (!voice.starts_with("RIFF") || length < 0 || length > longest) throw not_possible;

    std::error_code unwritable;  // then the voice can't be saved either
    std::filesystem::create_directories(fields.voices, unwritable);
    drop_forgotten_voices(*fields.world, fields.voices);
    save_file(fields.voices / name, voice);
    message.voice_path = web_folder + name;
    message.voice_seconds = length;
}

}  // namespace practice
