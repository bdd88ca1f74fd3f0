// A row of the chat: a message, a spoken one, or news of what a player has achieved.
#pragma once

#include "chat/wav_encoder.h"
#include "engine/engine.h"
#include "engine/text.h"

class Chat_text_info : public Component {
public:
    static inline int selected_player_id = 0;  // whose profile was opened last; he gets the next private message

    int writer_id = 0;  // 0 for news
    int writer_level = 0, writer_server = 0, reputation = 0;
    int type_notification = 0;  // the kind of news, from 1; 0 for a message
    std::string writer_name, OriginalTime, dataNotification;
    std::string answerPlayer;  // whom the message answers, as its text begins

    // In place of what stood here. False: this can't be read, and nothing has changed.
    bool fill(const Fields& message);
    bool fill_with_news(const std::string& data);
    bool own() const;  // the player himself has written it
    void show_time();  // how long ago, beside the writer's name

    void ShowPlayer_From_Chat_Info();
    void Answer();

    SCENE_NODES(Father)                           // the whole row
    SCENE_NODES(chat_aligment_horizontal, rt)     // the bubble, and the writer's picture beside it
    SCENE_NODES(Notification_player_chat_inside)  // in their place for news
    SCENE_NODES(writer_avatar_image, writer_ramka, Back_image_chat_text, Reputation_back)
    SCENE_NODES(Text_writer_Name, Text_writer_message, Text_writer_level, Text_notification)
    SCENE_NODES(icon_translate, icon_answer)

    // Translation. A second tap shows the message as it was written.
    static bool can_translate();  // somebody is there who does it
    void Translate();
    std::string original_text;                            // while a translation is asked for or shown: what was written
    static inline Ref<Chat_text_info> SelectedTranslate;  // the row that is being translated,
    static inline Ref<Node> SelectedText_writer_message;  // and its text

    // Spoken messages.
    bool is_audio = false;
    int voiceDuration = 0;         // seconds
    std::string currentVoicePath;  // on the server for all worlds
    std::optional<AudioClip> cachedVoiceClip;
    bool voiceClipLoaded = false;                          // perhaps without a clip
    static inline Ref<Chat_text_info> ActiveVoiceMessage;  // the one that plays or is paused
    RunningTask playbackRoutine;
    SCENE_NODES(Button_Play, Button_Play_pause, Button_Play_resume, Slider_Voice)

    void PlayAudio();
    void StopPlaybackFromOutside();
    void show_voice_time();  // in place of a text, while it doesn't play: "Voice message (00:00 / 01:15)"

private:
    void forget_last_message();
    void take_voice(std::string_view path, std::string_view length);
    void lay_out();
};
