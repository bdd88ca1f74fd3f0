/*
 * Mixes the game's sounds for the card and keeps them in step with their nodes. Once a frame
 * Speaker::step gives a voice to a node that began to play, lets play_on carry the sound's
 * settings over to it and removes voices that have faded out. Meanwhile SDL calls mix on a thread
 * of its own, which reads the same voices and moves their place and heard on, so changes to what
 * mix uses need a Lock. Clips come from find_clip, which has them read on other threads and gives
 * none until they are there.
 */
#include "engine/speaker.h"

#include <SDL.h>

#include <cstring>
#include <future>

#include "engine/clock.h"
#include "engine/files.h"
#include "engine/inner.h"
#include "engine/numbers.h"
#include "engine/scene.h"
#include "engine/view.h"

Speaker speaker;
std::function<std::string(const std::string& name)> bundle_sound_bytes;
std::map<std::string, Recording> recordings;
std::function<std::string(const std::string& name)> make_sound;

namespace {

constexpr int rate = sound_rate;
constexpr double length_without_file = 1;  // seconds

using Frame = StereoFrame;
using ClipRef = std::shared_ptr<SoundClip>;

struct Voice {
    Ref<Node> node;
    std::string name;
    // Never null, because mix asks it for its length even before a clip has been found.
    ClipRef clip = std::make_shared<SoundClip>();
    double length = 0;
    double position = 0;  // where the last frame left it; another one was written by the game
    bool over = false;
    // What the card plays; it moves the place on by itself.
    double place = 0;
    float speed = 0, volume = 0;
    float heard = -1;  // follows the volume, because a jump would click; below 0 the clip hasn't begun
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

// SDL holds the device's lock while this runs, and that is what Lock waits for.
void mix(void*, Uint8* bytes, int size) {
    auto* out = reinterpret_cast<Frame*>(bytes);
    // Stops at the ends of 16 bits: 30000 + 10000 becomes 32767.
    auto add = [](std::int16_t& to, float part) { to = std::int16_t(std::clamp(to + part, -32768.f, 32767.f)); };
    std::fill(out, out + size / sizeof(Frame), Frame{});
    for (Voice& voice : voices) {
        // From silent to full takes 0.02 s, which is 640 frames at 32000 a second.
        constexpr float step = 1 / (0.02f * rate);
        const double length = voice.clip->length();
        if (voice.heard < 0) voice.heard = voice.volume;
        for (auto* frame = out; frame < out + size / sizeof(Frame); ++frame, voice.place += voice.speed / rate) {
            if (voice.loop && voice.place >= length) voice.place -= length;
            // Leaves the place at the end or behind it, where play_on finds it and stops the
            // sound. An empty clip has length 0 and breaks off at once.
            if (voice.place >= length) break;
            voice.heard = move_toward(voice.heard, voice.volume, step);
            const auto [left, right] = voice.clip->at(voice.place);
            add(frame->left, voice.heard * left);
            add(frame->right, voice.heard * right);
        }
    }
}

struct SampleForm {
    SDL_AudioFormat format;
    Uint8 channels;
    int rate;
};
constexpr SampleForm card_form{AUDIO_S16SYS, 2, rate};
constexpr SampleForm voice_form(int rate) { return {AUDIO_F32SYS, 1, rate}; }

// SDL converts in place, so the buffer must hold len_mult times the input and not just the result.
// Returns nothing when SDL can't convert, but throws when too much room is needed; in find_clip
// the future carries that to get().
template <class Sample>
std::vector<Sample> convert(const void* data, std::size_t size, SampleForm from, SampleForm to) {
    SDL_AudioCVT change;
    if (SDL_BuildAudioCVT(&change, from.format, from.channels, from.rate, to.format, to.channels, to.rate) < 0)
        return {};
    // A few bytes that claim one sound a second would fill all memory.
    constexpr std::size_t most = 256 << 20;
    const std::size_t needed = size * change.len_mult;
    if (needed > most) throw std::runtime_error("it would take " + std::to_string(needed >> 20) + " MB");
    std::vector<Uint8> room(needed);
    std::copy_n(static_cast<const Uint8*>(data), size, room.begin());
    change.buf = room.data();
    // len_cvt is set too, because SDL_ConvertAudio isn't called when both forms are the same.
    change.len = change.len_cvt = int(size);
    if (change.needed && SDL_ConvertAudio(&change) != 0) return {};
    std::vector<Sample> samples(change.len_cvt / sizeof(Sample));
    std::memcpy(samples.data(), room.data(), samples.size() * sizeof(Sample));
    return samples;
}

template <class Sample>
std::vector<Sample> decode(const std::string& wav_file, SampleForm to) {
    SDL_AudioSpec form;
    Uint8* data;
    Uint32 size;
    if (wav_file.empty()) return {};
    if (!SDL_LoadWAV_RW(SDL_RWFromConstMem(wav_file.data(), int(wav_file.size())), 1, &form, &data, &size)) {
        SDL_TLSCleanup();  // it keeps its error for each thread, and this one ends
        return {};
    }
    const std::unique_ptr<Uint8, void (*)(Uint8*)> owner(data, SDL_FreeWAV);
    return convert<Sample>(data, size, {form.format, form.channels, form.freq}, to);
}

// Music takes longer than a frame.
std::future<ClipRef> read_clip(const std::string& name) {
    static const auto own = files_by_name(game_folder() / "data/sounds", ".wav");
    const auto file = own.find(name);
    const bool can_be_made = card.id && make_sound;
    std::string bytes = file == own.end() && bundle_sound_bytes ? bundle_sound_bytes(name) : "";
    const Recording recording = card.id && recordings.contains(name) ? recordings.at(name) : Recording();
    return std::async(std::launch::async, [=, bytes = std::move(bytes)]() mutable {
        if (file != own.end()) bytes = read_file(file->second).value_or("");
        if (!bytes.starts_with("RIFF")) bytes.clear();  // a bundle's picture can have the sound's name
        if (bytes.empty())
            if (auto recorded = std::make_shared<SoundClip>(recording); !recorded->empty()) return recorded;
        if (bytes.empty() && can_be_made) bytes = make_sound(name);
        return std::make_shared<SoundClip>(decode<Frame>(bytes, card_form), rate);
    });
}

// Weak, so that this map keeps no clip alive: voices, short_clips and the callers of keep_sound
// do.
std::map<std::string, std::weak_ptr<SoundClip>> clips;

ClipRef know_clip(const std::string& name, SoundClip clip) {
    const auto known = std::make_shared<SoundClip>(std::move(clip));
    clips[name] = known;
    return known;
}

// None while it is being read; without a card nobody hears that it takes time. Long ones are kept only while somebody
// plays them.
ClipRef find_clip(const std::string& name) {
    static std::vector<ClipRef> short_clips;
    static std::map<std::string, std::future<ClipRef>> coming;
    if (ClipRef clip = clips[name].lock()) return clip;
    std::future<ClipRef>& reading = coming[name];
    if (!reading.valid()) reading = read_clip(name);
    if (card.id && reading.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return nullptr;
    ClipRef clip = std::make_shared<SoundClip>();
    guarded("the sound " + name, [&] { clip = reading.get(); });
    if (card.id && clip->empty()) recordings.erase(name);
    coming.erase(name);
    // An empty clip counts as short, so a name without a sound isn't searched for again.
    if (clip->length() < SoundClip::short_length) short_clips.push_back(clip);
    clips[name] = clip;
    return clip;
}

// The same sound from several places at once is still one sound.
bool is_double(const Voice& voice) {
    constexpr double moment = 0.05;
    const std::span<const Voice> earlier(voices.data(), &voice);
    return std::ranges::any_of(earlier, [&](const Voice& other) {
        return other.node && other.name == voice.name && other.volume >= voice.volume &&
               std::abs(other.position - voice.position) < moment;
    });
}

// False when it wasn't played since the last frame.
bool give_voice(Node& node) {
    if (!node.sound || !node.sound->playing) return false;
    const auto voice = std::ranges::find(voices, &node, [](const Voice& voice) { return voice.node.get(); });
    if (voice != voices.end()) return node.sound->position == 0 && voice->position > 0;  // again, from its start
    // Adding can move the whole vector, which mix must not be walking through just then.
    Lock lock;
    voices.emplace_back().node = &node;
    return true;
}

// Falls with the square: with a reach of 10, a sound 5 away keeps 0.5 * 0.5 = 0.25 of its volume,
// and from 10 on it is silent.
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
    if (!clip) {
        Lock lock;
        voice.volume = 0;  // of the last one; the new one begins when it is there
        return true;
    }
    voice.name = sound.clip;
    voice.length = clip->empty() ? length_without_file : clip->length();
    // The two were made equal in the last turn, so a difference means that the game wrote a
    // position.
    const bool moved = sound.position != voice.position;
    float pitch = sound.paused ? 0 : std::max(sound.pitch, 0.f);
    if (!card.id || clip->empty()) {
        sound.position += pitch * game_clock.unscaled_delta;
    } else if (!moved) {
        Lock lock;
        sound.position = voice.place;  // the card keeps the time: no frame that is late makes music jump
    }
    if (sound.position >= voice.length) {
        if (!sound.loop) return sound.stop(), false;
        sound.position = std::fmod(sound.position, voice.length);
    }
    voice.position = sound.position;

    Lock lock;
    if (voice.clip != clip) voice.heard = -1;
    voice.clip = clip;
    // Otherwise the card's own place stands: it may have gone on since it was read above, and
    // writing it back would repeat some samples.
    if (moved) voice.place = sound.position;
    voice.speed = pitch;
    const float wanted = speaker.loudness(*voice.node) * speaker.volume * nearness(*voice.node);
    voice.volume = sound.on && !sound.paused ? sound.volume() * wanted : 0;
    voice.loop = sound.loop && !voice.clip->empty();
    if (is_double(voice)) voice.volume = 0;
    return true;
}

}  // namespace

std::shared_ptr<const void> keep_sound(const std::string& name, std::span<const float> samples, int rate) {
    return know_clip(name,
                     {convert<Frame>(samples.data(), samples.size_bytes(), voice_form(rate), card_form), sound_rate});
}

std::vector<float> read_samples(const std::string& wav_file, int rate) {
    std::vector<float> samples;
    guarded("a voice", [&] { samples = decode<float>(wav_file, voice_form(rate)); });
    return samples;
}

void Speaker::open() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
    SDL_AudioSpec wanted{};
    wanted.freq = rate;
    wanted.format = AUDIO_S16SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.callback = mix;
    // The last 0 allows no other form, so SDL converts for a card that differs and mix can rely on
    // what was asked for.
    card.id = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    // A device opens paused. It starts after card.id is set, so that Lock works from the first
    // call of mix.
    if (card.id) SDL_PauseAudioDevice(card.id, 0);
}

void Speaker::step() {
    static long known_plays = 0;
    find_played(known_plays, Sound::plays, give_voice);
    for (Voice& voice : voices) voice.over = !play_on(voice);
    if (std::ranges::none_of(voices, &Voice::over)) return;
    Lock lock;
    // Without its node a voice is over in later frames too, while mix fades it out. A node that
    // plays again meanwhile gets a new voice.
    for (Voice& voice : voices)
        if (voice.over) voice.node = nullptr, voice.volume = 0;
    // A voice removed while it is heard would click. Without a card nothing moves heard, so it
    // goes at once.
    std::erase_if(voices, [](const Voice& voice) {
        const bool ended = voice.heard <= 0 || voice.place >= voice.clip->length();
        return voice.over && (ended || !card.id);
    });
}
