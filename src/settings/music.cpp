/*
 * Keeps the switches and volumes of music, sounds and voices, and decides what the menu's music
 * source plays. A table with a row for each of the three joins setting, flag and controls; the
 * speaker asks it for the loudness of every source. Waking reads the flags, and the first step
 * applies them to the panel. After that each step either fades between the music of open screens
 * or, in a battle, begins a new track when the last has ended.
 */
#include "settings/music.h"

#include "battle/load_data_battle.h"
#include "engine/numbers.h"
#include "engine/platform.h"
#include "engine/random.h"
#include "engine/speaker.h"
#include "engine/touch.h"
#include "formations/formations.h"
#include "player/player_state.h"
#include "settings/device_locale.h"
#include "settings/turn.h"

// Of the audio panel. Nodes that play music or voices are tagged with the row's key; all others play sounds.
struct AudioRow {
    std::string key;
    // Refers to the static flag itself, so the table and the flag can't differ.
    bool& on;
    Ref<Node> Music::*check_mark, Music::*slider, Music::*value;

    std::string volume_key() const { return key + "_volume"; }
    // In tenths, 10 unless stored otherwise; a stored value out of range is clamped.
    int volume() const { return std::clamp(platform.settings.get(volume_key(), 10), 0, 10); }
};

// The order is fixed: the references below and the numbers that the sliders send, 1 to 3, both
// count on it.
static const AudioRow audio_rows[] = {
    {"Music", Music::_Music, &Music::Galka_Music, &Music::Slider_Music, &Music::Text_value_music},
    {"Sound", Music::_Sound, &Music::Galka_Sound, &Music::Slider_Sound, &Music::Text_value_sound},
    {"Dialogue", Music::_Dialogue, &Music::Galka_Dialogue, &Music::Slider_Dialogue, &Music::Text_value_dialogue}};
static const AudioRow &music_row = audio_rows[0], &sound_row = audio_rows[1], &dialogue_row = audio_rows[2];

// A volume of 7 gives 0.7; for the menu's music halfway through a fade between screens it is 0.35.
ENGINE_AT_START(speaker.loudness = [](const Node& source) {
    const auto tagged = std::ranges::find(audio_rows, source.tag, &AudioRow::key);
    const AudioRow& row = tagged == std::end(audio_rows) ? sound_row : *tagged;
    // Only sounds are silenced here. Music that is switched off is stopped at its source instead.
    const bool silent = &row == &sound_row && !row.on;
    const bool of_screens = Music::Mus && Music::Mus->Menu_Music_source == &source;
    return silent ? 0 : float(row.volume()) / 10 * (of_screens ? Music::Mus->share_of_screen : 1);
};)

void Music::wake() {
    auto& settings = platform.settings;
    _Music = settings.get("Music", true);
    _Sound = settings.get("Sound", true);
    _Dialogue = settings.get("Dialogue", device_locale().language == "ru");  // the voices speak Russian
}

// The generator's battles are silent.
void Music::first_step() {
    // Only the flags are changed, not the settings, so the next scene reads the player's own
    // choice again. It has to come before the switches are applied.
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
    // From full volume it takes 0.4 seconds to silence.
    constexpr float a_second = 2.5f;  // how far a volume sinks in it
    source->sound->set_volume(source->sound->volume() - a_second * game_clock.delta);
}

void Music::turn(const AudioRow& row, bool load) {
    ::turn(row.on, row.key, load, this->*row.check_mark);
    Node& slider = *(this->*row.slider);
    slider.colour = row.on ? enable_fill : disable_fill;
    slider.slider->on = row.on;
    // Without an event, so that showing the stored volume doesn't count as a move of the slider.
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
    // Both nodes are taken once, before the first wait, so the fade stays with them even if
    // another Music takes over meanwhile.
    const Ref<Node> from = (*Mus).*last, to = (*Mus).*next;
    // The volume is the time that remains of one second: 0.75 after a quarter of it.
    for (const double begun = game_clock.now; game_clock.now < begun + 1; co_await next_frame())
        from->sound->set_volume(float(begun + 1 - game_clock.now));
    // Paused rather than stopped, to keep its place. The volume goes back to 1 for the next time
    // it is heard.
    from->sound->paused = true;
    from->sound->set_volume(1);
    to->sound->paused = false;  // it goes on where it was left
    if (!to->sound->playing) to->sound->play();
}

// The own recording counts only if it exists and the server doesn't bring the usual one. That is
// looked up once for each usual name and remembered, also when the answer is no.
std::string Music::own_or_usual(const std::string& own, const std::string& usual) {
    if (!recordings.contains(own)) return usual;
    static std::map<std::string, bool> served;  // what the server brings goes before all recordings
    const auto [known, is_new] = served.try_emplace(usual);
    // WAV data begins with these four letters; anything else counts as not brought.
    if (is_new && bundle_sound_bytes) known->second = bundle_sound_bytes(usual).starts_with("RIFF");
    return known->second ? usual : own;
}

// The last of the screens that are open lies on top. Each one's music goes on where it was left.
void Music::follow_screens() {
    Sound& menu = *Menu_Music_source->sound;
    if (!menu.playing || menu.volume() == 0) return;  // a battle begins, and leads back to the same screen
    std::string wanted = "Music_Menu";
    for (const Ref<Node>& screen : Screens)
        if (screen->active()) wanted = own_or_usual(screen->name, "Music_Menu");
    // It takes a second to sink to 0, then the clip is changed, then a second to rise. If the
    // player returns to the first screen before silence is reached, the share simply rises again.
    share_of_screen = move_toward(share_of_screen, menu.clip == wanted ? 1 : 0, game_clock.delta);
    if (share_of_screen > 0) return;
    // The place has to be noted before the clip is replaced. A clip that wasn't heard yet begins
    // at 0.
    left_at[menu.clip] = menu.position;
    menu.clip = wanted;
    menu.position = left_at[wanted];
}

void Music::SwitchSound(bool load) { turn(sound_row, load); }
void Music::SwitchDialogue(bool load) { turn(dialogue_row, load); }

void Music::SwitchValue(int value) {
    if (value < 1 || value > std::ssize(audio_rows)) return;
    const AudioRow& row = audio_rows[value - 1];
    platform.settings.set(row.volume_key(), int((this->*row.slider)->slider->value()));
    // The stored volume is only applied here; whether the row is on stays as it was.
    turn(row, true);
}

void Music::step() {
    const Sound& sound = *Menu_Music_source->sound;
    if (!Screens.empty()) follow_screens();
    // In a battle one track follows another.
    if (CurrentScene != battle_scene || !_Music || pause || Music_list.empty()) return;
    if (sound.on && !sound.playing) begin_next_track();
}

// Those of this kind of battle: Battle_Trial_1, Battle_Trial_2.
std::vector<std::string> Music::tracks() const {
    const Formation* formation = find_formation(LoadData_Battle::battle_type);
    std::vector<std::string> own;
    // Counts up until a number is missing: with 1, 2 and 4 recorded, only the first two are found.
    // Without a formation for this battle the common list is used.
    for (int number = 1; formation; ++number) {
        const std::string track = "Battle_" + std::string(formation->mode) + "_" + std::to_string(number);
        // Needs a list that isn't empty, which the step has checked before it begins a track.
        if (own_or_usual(track, Music_list[0]) != track) break;
        own.push_back(track);
    }
    return own.empty() ? Music_list : own;
}

// Never the last one again, in an earlier battle either.
void Music::begin_next_track() {
    const std::vector<std::string> list = tracks();
    // The remainder keeps the stored index inside this battle's list, which can be shorter than
    // the one before.
    const int count = int(list.size()), last = platform.settings.get("LastSongInt", 0) % count;
    int next = random_int(0, count - 1);
    // A draw from the last index on moves up by one, which leaves the last out: with 1 as the
    // last, 1 becomes 2 and 2 becomes 3.
    if (count > 1 && next >= last) ++next;
    platform.settings.set("LastSongInt", next);
    Menu_Music_source->sound->clip = list[next];
    Menu_Music_source->sound->play();
}

void Music::focus(bool here) {
    if (!here) StopAnyPlayingVoice(false);
    const bool game_paused = game_clock.scale == 0;
    // Leaving always pauses. On return the pause is lifted, unless the game's clock stands still;
    // then it stays as it was.
    pause = !here || (pause && game_paused);
}

MEMBERS(Music, enable_audio, disable_audio, enable_fill, disable_fill)
OPERATIONS(Music, SwitchMusic, SwitchSound, SwitchDialogue, SwitchValue)
