#include "settings/music.h"

#include "battle/load_data_battle.h"
#include "engine/numbers.h"
#include "engine/platform.h"
#include "engine/random.h"
#include "engine/speaker.h"
#include "engine/touch.h"
#include "player/player_state.h"
#include "settings/device_locale.h"
#include "settings/turn.h"

// Of the audio panel. Nodes that play music or voices are tagged with the row's key; all others play sounds.
struct AudioRow {
    std::string key;
    bool& on;
    Ref<Node> Music::*check_mark, Music::*slider, Music::*value;

    std::string volume_key() const { return key + "_volume"; }
    int volume() const { return std::clamp(platform.settings.get(volume_key(), 10), 0, 10); }
};

static const AudioRow audio_rows[] = {
    {"Music", Music::_Music, &Music::Galka_Music, &Music::Slider_Music, &Music::Text_value_music},
    {"Sound", Music::_Sound, &Music::Galka_Sound, &Music::Slider_Sound, &Music::Text_value_sound},
    {"Dialogue", Music::_Dialogue, &Music::Galka_Dialogue, &Music::Slider_Dialogue, &Music::Text_value_dialogue}};
static const AudioRow &music_row = audio_rows[0], &sound_row = audio_rows[1], &dialogue_row = audio_rows[2];

ENGINE_AT_START(speaker.loudness = [](const Node& source) {
    const auto tagged = std::ranges::find(audio_rows, source.tag, &AudioRow::key);
    const AudioRow& row = tagged == std::end(audio_rows) ? sound_row : *tagged;
    const bool silent = &row == &sound_row && !row.on;
    return silent ? 0 : float(row.volume()) / 10;
};)

void Music::wake() {
    auto& settings = platform.settings;
    _Music = settings.get("Music", true);
    _Sound = settings.get("Sound", true);
    _Dialogue = settings.get("Dialogue", device_locale().language == "ru");  // the voices speak Russian
}

// The generator's battles are silent.
void Music::first_step() {
    if (LoadData_Battle::battle_type == generated_battle) _Music = _Sound = false;
    SwitchMusic(true);
    SwitchSound(true);
    SwitchDialogue(true);
}

void Music::play_sound(Ref<Node> source) {
    if (_Sound) source->sound->play();
}

void Music::play_sound(Ref<Node> Music::*own) {
    if (Mus) play_sound((*Mus).*own);
}

ENGINE_AT_START(fingers.button_sounds = [] { Music::play_sound(&Music::Sound_Click); };)

void Music::fade_out(Ref<Node> source) {
    constexpr float a_second = 2.5f;  // how far a volume sinks in it
    source->sound->set_volume(source->sound->volume() - a_second * game_clock.delta);
}

void Music::turn(const AudioRow& row, bool load) {
    ::turn(row.on, row.key, load, this->*row.check_mark);
    Node& slider = *(this->*row.slider);
    slider.colour = row.on ? enable_fill : disable_fill;
    slider.slider->on = row.on;
    slider.slider->set_without_event(float(row.volume()));
    (this->*row.value)->text = formatted("{0}", float(row.volume()) / 10);
}

void Music::SwitchMusic(bool load) {
    turn(music_row, load);
    Sound& menu = *Menu_Music_source->sound;
    if (!_Music) {
        menu.stop();
    } else if (!menu.playing) {
        menu.play();
    }
}

Task<> Music::change(Ref<Node> Music::*last, Ref<Node> Music::*next) {
    if (!_Music || !Mus) co_return;
    const Ref<Node> from = (*Mus).*last, to = (*Mus).*next;
    for (const double begun = game_clock.now; game_clock.now < begun + 1; co_await next_frame())
        from->sound->set_volume(float(begun + 1 - game_clock.now));
    from->sound->paused = true;
    from->sound->set_volume(1);
    to->sound->paused = false;  // it goes on where it was left
    if (!to->sound->playing) to->sound->play();
}

std::string Music::recorded(const std::string& own, const std::string& usual) {
    return find_recording && find_recording(own) ? own : usual;
}

void Music::turn_to_screen(const Ref<Node>& screen, bool opens) {
    if (!Mus || recorded(screen->name, "").empty()) return;
    static std::vector<Ref<Node>> open;
    std::erase_if(open, [&](const Ref<Node>& other) { return !other || other == screen || !other->shown(); });
    if (opens) open.push_back(screen);
    Mus->start(Mus->turn_to(open.empty() ? "Music_Menu" : open.back()->name));
}

// Each goes on where it was left. The last call counts: the player may have gone on meanwhile.
Task<> Music::turn_to(std::string clip) {
    static std::map<std::string, double> left;
    static long calls = 0;
    const long call = ++calls;
    Sound& menu = *Menu_Music_source->sound;
    const auto fade = [&](float to) {
        return menu.set_volume(move_toward(menu.volume(), to, game_clock.delta)), menu.volume() != to;
    };
    while (menu.playing && menu.clip != clip && call == calls && fade(0)) co_await next_frame();
    if (call != calls) co_return;
    if (menu.clip != clip) {
        left[menu.clip] = menu.position;
        menu.clip = clip;
        menu.position = left[clip];
    }
    while (menu.playing && call == calls && fade(1)) co_await next_frame();
    if (call == calls) menu.set_volume(1);
}

void Music::SwitchSound(bool load) { turn(sound_row, load); }
void Music::SwitchDialogue(bool load) { turn(dialogue_row, load); }

void Music::SwitchValue(int value) {
    if (value < 1 || value > std::ssize(audio_rows)) return;
    const AudioRow& row = audio_rows[value - 1];
    platform.settings.set(row.volume_key(), int((this->*row.slider)->slider->value()));
    turn(row, true);
}

// In a battle one track follows another.
void Music::step() {
    if (CurrentScene != battle_scene || !_Music || pause || Music_list.empty()) return;
    const Sound& sound = *Menu_Music_source->sound;
    if (sound.on && !sound.playing) begin_next_track();
}

// Never the last one again, in an earlier battle either.
void Music::begin_next_track() {
    static const std::map<int, std::string> kinds = {{campaign_battle, "campaign"}, {arena_battle, "arena"},
                                                     {dungeon_battle, "dungeon"},   {trial_battle, "trial"},
                                                     {elite_battle, "elite"},       {labyrinth_battle, "labyrinth"},
                                                     {boss_battle, "boss"}};
    std::vector<std::string> list;
    if (const auto kind = kinds.find(LoadData_Battle::battle_type); kind != kinds.end())
        for (std::string own;
             !(own = recorded("Battle_" + kind->second + "_" + std::to_string(list.size() + 1), "")).empty();)
            list.push_back(own);
    if (list.empty()) list = Music_list;
    const int tracks = int(list.size());
    int next = random_int(0, tracks - 1);
    if (tracks > 1 && next >= platform.settings.get("LastSongInt", 0) % tracks) ++next;
    platform.settings.set("LastSongInt", next);
    Menu_Music_source->sound->clip = list[next];
    Menu_Music_source->sound->play();
}

void Music::focus(bool here) {
    if (!here) StopAnyPlayingVoice(false);
    const bool game_paused = game_clock.scale == 0;
    pause = !here || (pause && game_paused);
}

MEMBERS(Music, Music_list, enable_audio, disable_audio, enable_fill, disable_fill)
OPERATIONS(Music, SwitchMusic, SwitchSound, SwitchDialogue, SwitchValue)
