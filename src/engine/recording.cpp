/*
 * Decodes a stretch of a sound file and hands it out as 16-bit stereo at the wanted rate. read()
 * seeks only when a piece doesn't follow the last one; take() then feeds the SDL stream from
 * decode_on() until enough is ready. read() relies on a constructor that got through, which a
 * length above 0 tells.
 */
#include "engine/recording.h"

RecordingReader::RecordingReader(const Recording& recording, int rate)
    : file_(sf_open(recording.file.c_str(), SFM_READ, &form_), sf_close) {
    if (!file_ || !form_.seekable) return;
    const auto place = [&](double seconds) {
        return std::clamp<sf_count_t>(seconds * form_.samplerate, 0, form_.frames);
    };
    begin_ = place(recording.from);
    end_ = recording.to > 0 ? place(recording.to) : form_.frames;
    stream_.reset(SDL_NewAudioStream(AUDIO_F32SYS, form_.channels, form_.samplerate, AUDIO_S16SYS, 2, rate));
    if (!stream_ || end_ <= begin_) return;
    frames_each_ = double(form_.samplerate) / rate;
    length_ = std::size_t(double(end_ - begin_) / frames_each_);
    volume_ = std::pow(10.f, recording.louder / 20);
    // A cut inside the file fades for a twentieth of the stretch, at most two seconds: 10 seconds
    // fade for half a second. The file's own ends get only 1 and 5 milliseconds.
    const double fade = std::min(double(end_ - begin_) / 20, 2. * form_.samplerate);
    fade_in_ = begin_ > 0 ? fade : 0.001 * form_.samplerate;
    fade_out_ = end_ < form_.frames ? fade : 0.005 * form_.samplerate;
}

// So many that at every usual rate they make whole frames: a rest would be lost, and be heard.
static constexpr sf_count_t decoded_at_once = 4410;

void RecordingReader::read(std::size_t at, std::span<StereoFrame> piece) {
    // expected_ begins at the highest number, so the first read seeks too.
    if (at != std::exchange(expected_, at + piece.size())) {
        next_ = std::min(end_, begin_ + sf_count_t(double(at) * frames_each_));
        sf_seek(file_.get(), next_, SEEK_SET);
        // The stream shifts a little after its first part: that one is silence, which nobody hears.
        SDL_AudioStreamClear(stream_.get());
        put(std::vector<float>(decoded_at_once * form_.channels));
        // As many frames as the silence makes: 4410 of a 44100 file are 4800 at 48000.
        std::vector<StereoFrame> unheard(std::size_t(decoded_at_once / frames_each_));
        take(unheard);
    }
    take(piece);
}

void RecordingReader::take(std::span<StereoFrame> piece) {
    const int wanted = int(piece.size_bytes());
    while (SDL_AudioStreamAvailable(stream_.get()) < wanted) put(decode_on());
    SDL_AudioStreamGet(stream_.get(), piece.data(), wanted);
}

void RecordingReader::put(const std::vector<float>& samples) {
    if (SDL_AudioStreamPut(stream_.get(), samples.data(), int(samples.size() * sizeof(float))) != 0)
        throw std::runtime_error(SDL_GetError());
}

// Behind the end, silence.
std::vector<float> RecordingReader::decode_on() {
    std::vector<float> samples(decoded_at_once * form_.channels);
    // At the end this asks for 0 frames, and the samples stay zero.
    const sf_count_t got = sf_readf_float(file_.get(), samples.data(), std::min(decoded_at_once, end_ - next_));
    for (sf_count_t i = 0; i < got; ++i, ++next_) {
        const double full = std::min(double(next_ - begin_) / fade_in_, double(end_ - next_) / fade_out_);
        for (int channel = 0; channel < form_.channels; ++channel)
            samples[i * form_.channels + channel] *= volume_ * float(std::min(full, 1.));
    }
    return samples;
}
