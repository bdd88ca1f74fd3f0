#include "settings/music.h"

#include "battle/load_data_battle.h"
#include "engine/platform.h"
#include "engine/random.h"
#include "player/player_state.h"
#include "settings/device_locale.h"

void Music::wake() {
    auto& settings = platform.settings;
    _Music = settings.get("Music", true);
    _Sound = settings.get("Sound", true);
    _Dialogue = settings.get("Dialogue", device_locale().language == "ru");  // the voices speak Russian
}

// The generator's battles are silent.
void Music::first_step() {
    if (LoadData_Battle::battle_type == LoadData_Battle::generated_battle) _Music = _Sound = false;
}

// In a battle one track follows another.
void Music::step() {
    constexpr int in_battle = 2;
    if (CurrentScene != in_battle || !_Music || pause || Music_list.empty()) return;
    const Sound& sound = *Menu_Music_source->sound;
    if (sound.on && !sound.playing) begin_next_track();
}

// Never the last one again, in an earlier battle either.
void Music::begin_next_track() {
    const int tracks = int(Music_list.size());
    int next = random_int(0, tracks - 1);
    if (tracks > 1 && next >= platform.settings.get("LastSongInt", 0)) ++next;
    platform.settings.set("LastSongInt", next);
    Menu_Music_source->sound->clip = Music_list[next];
    Menu_Music_source->sound->play();
}

void Music::focus(bool here) {
    const bool game_paused = game_clock.scale == 0;
    pause = !here || (pause && game_paused);
}

MEMBERS(Music, Music_list, enable_audio, disable_audio)
