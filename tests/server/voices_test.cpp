/*
 * Stores voice recordings from a form and follows how many files stay in the folder. Each call of
 * keep() hands the same fields to keep_voice, which fills a message, writes the file and clears
 * out files that no message in world.chat names. The tests therefore steer the clearing by
 * changing world.chat between calls.
 */
#include "engine/files.h"
#include "engine/temporary_folder.h"
#include "server/chat.h"

namespace {

struct Voices : testing::Test {
    TemporaryFolder folder;
    practice::World world;
    practice::Fields fields{.form = {{"message_type", "voice"}, {"voice_duration", "3"}, {"voice_file", "RIFF..."}},
                            .voices = folder / "voices",
                            .world = &world};

    practice::Message keep() {
        practice::Message message;
        keep_voice(message, fields);
        return message;
    }
    std::size_t kept() const {
        // With an error code the iterator doesn't throw for a folder that isn't there yet; it
        // equals the end, so the count is 0.
        std::error_code none_yet;
        return std::distance(std::filesystem::directory_iterator(fields.voices, none_yet), {});
    }
};

TEST_F(Voices, AreKeptAsLongAsTheirMessages) {
    const practice::Message message = keep();
    EXPECT_EQ(message.voice_seconds, 3);
    ASSERT_TRUE(message.voice_path.starts_with("/voices/"));
    // The leading slash must go, because joining a std::filesystem path with an absolute one drops
    // the folder in front.
    EXPECT_EQ(read_file(folder / message.voice_path.substr(1)), "RIFF...");
    world.chat = {message};
    // This file has no message in the chat, so the next call removes it and adds its own: 2 - 1 +
    // 1 = 2.
    keep();
    EXPECT_EQ(kept(), 2u);
    keep();
    EXPECT_EQ(kept(), 2u) << "the second was never said";
    world.chat.clear();
    keep();
    EXPECT_EQ(kept(), 1u);
}

TEST_F(Voices, WhatIsNoneIsRefused) {
    for (auto& [field, value] : std::map<std::string, std::string>{
             {"voice_file", "#!/bin/sh"}, {"voice_duration", "61"}, {"voice_duration", "-1"}}) {
        // The right value is put back after each refusal, so that the next one is due to its own
        // field alone.
        const std::string right = std::exchange(fields.form[field], value);
        EXPECT_THROW(keep(), practice::Refusal) << value;
        fields.form[field] = right;
    }
    fields.form.erase("message_type");
    EXPECT_EQ(keep(), practice::Message()) << "a typed message";
    EXPECT_EQ(kept(), 0u);
}

}  // namespace
