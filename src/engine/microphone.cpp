/*
 * Records sound between start and stop as one channel of floats, either from the system's default
 * device through SDL or as a hum reckoned from the game's clock. Both kinds stand behind the same
 * interface. The global one begins as the hum, so it can be used before a device is opened.
 */
#include "engine/microphone.h"

#include <SDL.h>

#include <numbers>

#include "engine/clock.h"

namespace {

// Listens only while it records.
class RealMicrophone : public Microphone {
public:
    ~RealMicrophone() override { close(); }

    bool start(int rate) override {
        // A second start drops what the first one has recorded.
        close();
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
        SDL_AudioSpec wanted{};
        wanted.freq = rate;
        wanted.format = AUDIO_F32SYS;
        wanted.channels = 1;
        wanted.samples = 1024;
        // Without a callback SDL queues the sound until stop fetches it. The last 0 allows no
        // other format, so SDL converts to the rate and the floats asked for.
        device = SDL_OpenAudioDevice(nullptr, 1, &wanted, nullptr, 0);
        // SDL opens devices paused.
        if (device) SDL_PauseAudioDevice(device, 0);
        return device != 0;
    }

    std::vector<float> stop() override {
        std::vector<float> heard(device ? SDL_GetQueuedAudioSize(device) / sizeof(float) : 0);
        // Cut to what was really fetched.
        heard.resize(SDL_DequeueAudio(device, heard.data(), Uint32(heard.size() * sizeof(float))) / sizeof(float));
        close();
        return heard;
    }

private:
    void close() {
        if (device) SDL_CloseAudioDevice(std::exchange(device, 0));
    }

    SDL_AudioDeviceID device = 0;
};

class StandInMicrophone : public Microphone {
    bool start(int new_rate) override {
        rate = new_rate;
        begun = game_clock.now;
        return true;
    }

    std::vector<float> stop() override {
        constexpr double pitch = 220, syllables = 3;  // a second
        // Two seconds at a rate of 16000 give 32000 values; a clock that was set back gives none.
        std::vector<float> heard(std::size_t(std::max(game_clock.now - begun, 0.) * rate));
        for (std::size_t i = 0; i < heard.size(); ++i) {
            const double turns = 2 * std::numbers::pi * double(i) / rate;
            // The second sine makes 1.5 turns a second, and without its sign it swells 3 times.
            // The result stays within -0.5 and 0.5.
            heard[i] = float(0.5 * std::sin(pitch * turns) * std::abs(std::sin(syllables / 2 * turns)));
        }
        return heard;
    }

    int rate = 0;
    double begun = 0;
};

}  // namespace

std::unique_ptr<Microphone> open_microphone() { return std::make_unique<RealMicrophone>(); }
std::unique_ptr<Microphone> stand_in_microphone() { return std::make_unique<StandInMicrophone>(); }

std::unique_ptr<Microphone> microphone = stand_in_microphone();
