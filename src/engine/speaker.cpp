#include "engine/speaker.h"

#include <SDL.h>

#include <cstring>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/inner.h"
#include "engine/scene.h"
#include "engine/view.h"

Speaker speaker;
std::function<std::string(const std::string& name)> bundle_sound_bytes;

namespace {

constexpr int rate = 44100;
constexpr double length_without_file = 1;

struct Frame {
    std::int16_t left, right;
};
using Clip = std::vector<Frame>;

struct Voice {
    Ref<Node> node;
    std::string name;
    std::shared_ptr<const Clip> clip = std::make_shared<const Clip>();
    double length = 0;
    double position = 0;  // where the last frame left it; another one was written by the game
    bool over = false;
    // What the card plays; it moves the place on by itself.
    double place = 0;
    float speed = 0, volume = 0;
    bool loop = false;
};
std::vector<Voice> voices;

// Declared behind the voices, so that it falls silent before they go.
struct Card {
    SDL_AudioDeviceID id = 0;
    ~Card() {
        if (id) SDL_CloseAudioDevice(id);
    }
} card;

// While it stands, the card's thread leaves the voices alone.
struct Lock {
    Lock() {
        if (card.id) SDL_LockAudioDevice(card.id);
    }
    ~Lock() {
        if (card.id) SDL_UnlockAudioDevice(card.id);
    }
};

void mix(void*, Uint8* bytes, int size) {
    auto* out = reinterpret_cast<Frame*>(bytes);
    auto add = [](std::int16_t& to, float part) { to = std::int16_t(std::clamp(to + part, -32768.f, 32767.f)); };
    std::fill(out, out + size / sizeof(Frame), Frame{});
    for (Voice& voice : voices)
        for (auto* frame = out; frame < out + size / sizeof(Frame); ++frame, voice.place += voice.speed) {
            if (voice.loop && voice.place >= voice.clip->size()) voice.place = 0;
            if (voice.place >= voice.clip->size()) break;
            const Frame& heard = (*voice.clip)[std::size_t(voice.place)];
            add(frame->left, heard.left * voice.volume);
            add(frame->right, heard.right * voice.volume);
        }
}

std::string sound_bytes(const std::string& name) {
    static const auto own = files_by_name(game_folder() / "data/sounds", ".wav");
    if (auto file = own.find(name); file != own.end()) return read_file(file->second).value_or("");
    return bundle_sound_bytes ? bundle_sound_bytes(name) : "";
}

Clip decode(const std::string& bytes) {
    SDL_AudioSpec form;
    Uint8* data;
    Uint32 size;
    if (!SDL_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1, &form, &data, &size)) return {};
    std::unique_ptr<Uint8, void (*)(Uint8*)> owner(data, SDL_FreeWAV);
    SDL_AudioCVT change;
    if (SDL_BuildAudioCVT(&change, form.format, form.channels, form.freq, AUDIO_S16SYS, 2, rate) < 0) return {};
    // A few bytes that claim one sound a second would fill all memory.
    constexpr std::size_t most = 256 << 20;
    const std::size_t needed = std::size_t(size) * change.len_mult;
    if (needed > most) throw std::runtime_error("it would take " + std::to_string(needed >> 20) + " MB");
    std::vector<Uint8> room(needed);
    std::copy_n(data, size, room.begin());
    change.buf = room.data();
    change.len = change.len_cvt = int(size);
    if (change.needed && SDL_ConvertAudio(&change) != 0) return {};
    Clip clip(change.len_cvt / sizeof(Frame));
    std::memcpy(clip.data(), room.data(), clip.size() * sizeof(Frame));
    return clip;
}

// Kept only while somebody plays it: music is large.
std::shared_ptr<const Clip> find_clip(const std::string& name) {
    static std::map<std::string, std::weak_ptr<const Clip>> clips;
    auto clip = clips[name].lock();
    if (clip) return clip;
    Clip read;
    guarded("the sound " + name, [&] { read = decode(sound_bytes(name)); });
    clips[name] = clip = std::make_shared<const Clip>(std::move(read));
    return clip;
}

void give_voice(Node& node) {
    if (!node.sound || !node.sound->playing) return;
    if (std::ranges::any_of(voices, [&](Voice& voice) { return voice.node == &node; })) return;
    Lock lock;
    voices.emplace_back().node = &node;
}

float nearness(const Node& source) {
    if (source.sound->reach <= 0) return 1;
    const Vec2 way = view_of(source).middle - (speaker.listener ? view_of(*speaker.listener).middle : Vec2{});
    const float near = std::max(0.f, 1 - std::hypot(way.x, way.y) / source.sound->reach);
    return near * near;
}

// False when it is over.
bool play_on(Voice& voice) {
    if (!voice.node) return false;
    Sound& sound = *voice.node->sound;
    if (!voice.node->active()) sound.stop();
    if (!sound.playing) return false;
    auto clip = voice.name == sound.clip ? voice.clip : find_clip(sound.clip);
    voice.name = sound.clip;
    voice.length = clip->empty() ? length_without_file : double(clip->size()) / rate;
    bool moved = sound.position != voice.position;
    float pitch = sound.paused ? 0 : std::max(sound.pitch, 0.f);
    sound.position += pitch * game_clock.unscaled_delta;
    if (sound.position >= voice.length) {
        if (!sound.loop) return sound.stop(), false;
        sound.position = std::fmod(sound.position, voice.length);
    }
    voice.position = sound.position;

    constexpr double most = 0.25;  // seconds that the card may be ahead or behind
    Lock lock;
    voice.clip = clip;
    moved = moved || std::abs(std::remainder(voice.place / rate - sound.position, voice.length)) > most;
    if (moved) voice.place = sound.position * rate;
    voice.speed = pitch;
    const float wanted = speaker.loudness(*voice.node) * speaker.volume * nearness(*voice.node);
    voice.volume = sound.on && !sound.paused ? sound.volume() * wanted : 0;
    voice.loop = sound.loop && !voice.clip->empty();
    return true;
}

}  // namespace

void Speaker::open() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
    SDL_AudioSpec wanted{};
    wanted.freq = rate;
    wanted.format = AUDIO_S16SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.callback = mix;
    card.id = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (card.id) SDL_PauseAudioDevice(card.id, 0);
}

void Speaker::step() {
    static long known_plays = 0;
    if (std::exchange(known_plays, Sound::plays) != Sound::plays) for_each_node(give_voice);
    for (Voice& voice : voices) voice.over = !play_on(voice);
    if (std::ranges::none_of(voices, &Voice::over)) return;
    Lock lock;
    std::erase_if(voices, [](Voice& voice) { return voice.over; });
}
