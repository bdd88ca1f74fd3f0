// Music, sounds and voices: what the player wants to hear, how loud, and where it plays.
#pragma once

#include "engine/engine.h"

struct AudioRow;

class Music : public Component {
public:
    static inline Ref<Music> Mus;  // of the scene that is shown
    static inline bool _Music = true, _Sound = true, _Dialogue = false;

    static void play_sound(Ref<Node> source);       // if the player wants to hear sounds
    static void play_sound(Ref<Node> Music::*own);  // of the scene that is shown
    static void fade_out(Ref<Node> source);         // by a frame's share
    // For screens with music of their own: the last one fades before the next begins.
    static Task<> change(Ref<Node> Music::*last, Ref<Node> Music::*next);
    // Where it is recorded, a screen has music of its own, a kind of battle its tracks and a hero his cry.
    static std::string own_or_usual(const std::string& own, const std::string& usual);
    static void StopAnyPlayingVoice(bool fadeChatMusicBack);  // the messages that players have spoken

    bool pause = false;                                         // no new track of a battle begins
    int last_dialogue_store = 0, last_dialogue_blacksmith = 0;  // the voice lines heard last
    std::vector<std::string> Music_list;                        // the tracks of a battle

    Colour enable_audio, disable_audio;  // of a check mark in the settings
    Colour enable_fill, disable_fill;    // of a slider there

    SCENE_NODES(Galka_Music, Galka_Sound, Galka_Dialogue)
    SCENE_NODES(Slider_Music, Slider_Sound, Slider_Dialogue)
    SCENE_NODES(Text_value_music, Text_value_sound, Text_value_dialogue)
    void SwitchMusic(bool load);  // on or off, unless it is only to be applied
    void SwitchSound(bool load);
    void SwitchDialogue(bool load);
    void SwitchValue(int value);  // the slider of music (1), sounds (2) or voices (3) was moved

    SCENE_NODES(Menu_Music_source, Dungeon_source, Chat_source, Labyrinth_source,
                Store_source,                            // all voices
                Sound_Click, Sound_Opens, Sound_Closes)  // of buttons and panels

    SCENE_MEMBERS(std::vector<Ref<Node>>, Screens)  // that can have music of their own, named for them
    float share_of_screen = 1;                      // how loud the menu's music is while it changes between them

protected:
    void wake() override;
    void enabled() override { Mus = this; }
    void first_step() override;
    void step() override;
    void focus(bool here) override;

private:
    void turn(const AudioRow& row, bool load);
    void follow_screens();
    std::vector<std::string> tracks() const;
    void begin_next_track();

    std::map<std::string, double> left_at;  // the screens' music
};
