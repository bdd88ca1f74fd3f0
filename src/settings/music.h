// Music, sounds and voices: what the player wants to hear, and where it plays.
#pragma once

#include "engine/engine.h"

class Music : public Component {
public:
    static inline Ref<Music> Mus;  // of the scene that is shown
    static inline bool _Music = true, _Sound = true, _Dialogue = false;

    static void StopAnyPlayingVoice(bool fadeChatMusicBack);  // the messages that players have spoken

    bool pause = false;                                         // no new track of a battle begins
    int last_dialogue_store = 0, last_dialogue_blacksmith = 0;  // the voice lines heard last
    std::vector<std::string> Music_list;                        // the tracks of a battle

    Colour enable_audio, disable_audio;  // of a check mark in the settings

    SCENE_NODES(Menu_Music_source, Dungeon_source, Chat_source, Labyrinth_source,
                Store_source,  // all voices
                Sound_Click)

protected:
    void wake() override;
    void enabled() override { Mus = this; }
    void first_step() override;
    void step() override;
    void focus(bool here) override;

private:
    void begin_next_track();
};
