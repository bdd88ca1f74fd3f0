/*
 * Computes the samples of one tone of one note. A Voice works in blocks: it fills wave_ from a
 * plucked string, noise or an oscillator, sends it through the filters in place, and multiplies it
 * by a loudness that runs evenly from the block's start to its end. The oscillator's turn, the
 * string and the filters keep their state from block to block, so blocks have to be made in order.
 * Chance comes from one seeded Noise, which makes the result repeatable.
 */
#include "sounds/tone_voice.h"

#include <numbers>

#include "engine/speaker.h"

namespace {

using Samples = std::vector<float>;

constexpr float rate = sound_rate;
constexpr int block = 32;               // samples between which pitch, loudness and filters change
constexpr float silence = 1e-3f;        // -60 dB
// About 6.9: exp(-fall * t / decay) is a thousandth when t equals decay.
const float fall = -std::log(silence);  // by which a decay reaches it

class Noise {
public:
    // Neighbouring seeds, as the tones of a note have them, are spread apart by the factor. The
    // lowest bit is set because a state of 0 would stay 0 for good.
    explicit Noise(std::uint32_t seed) : state_(seed * 2654435761u | 1) {}
    float next() {
        state_ ^= state_ << 13;
        state_ ^= state_ >> 17;
        state_ ^= state_ << 5;
        // Read as a signed number, the state gives values from -1 to 1.
        return float(std::int32_t(state_)) / 0x80000000u;
    }

private:
    std::uint32_t state_;
};

// Of a turn from 0 to 1; off by a thousandth at most.
float sine(float turn) {
    // Two parabolas, which the next line bends closer to a sine. At a turn of 0.25, x is -0.25 and
    // near is 1, the peak; at 0 and 0.5 it is 0. Turns outside 0 to 1 give wrong values.
    const float x = turn - 0.5f, near = 16 * x * std::abs(x) - 8 * x;
    return 0.225f * (near * std::abs(near) - near) + near;
}

// Rounds off the jump of a saw, which would ring at pitches that nobody plays.
float smooth_jump(float turn, float step) {
    // A step is the part of a turn that one sample takes, so just the samples next to the jump are
    // changed. At turn 0 this gives -1, and saw returns 0, halfway through the jump. The two
    // ranges stay apart as long as a step is below 0.5.
    if (turn < step) {
        const float x = turn / step - 1;
        return -x * x;
    }
    if (turn > 1 - step) {
        const float x = (turn - 1) / step + 1;
        return x * x;
    }
    return 0;
}

float saw(float turn, float step) { return 2 * turn - 1 - smooth_jump(turn, step); }

// A state variable filter.
class Filter {
public:
    enum Kind { low, band, high };
    explicit Filter(Kind kind) : kind_(kind) {}

    void tune(float hertz, float sharp) {
        // The tangent grows without bound towards half the sample rate, hence the upper limit. The
        // filter's memory is left alone, so it can be tuned anew between blocks without a click.
        const float g = std::tan(std::numbers::pi_v<float> * std::clamp(hertz, 20.f, 0.45f * rate) / rate);
        damping_ = 1 / sharp;
        a1_ = 1 / (1 + g * (g + damping_));
        a2_ = g * a1_;
        a3_ = g * a2_;
    }
    float pass(float in) {
        const float v3 = in - s2_, v1 = a1_ * s1_ + a2_ * v3, v2 = s2_ + a2_ * s1_ + a3_ * v3;
        s1_ = 2 * v1 - s1_;
        s2_ = 2 * v2 - s2_;
        if (kind_ == low) return v2;
        // The damping factor keeps the band's peak at 1 however sharp it is. High is what remains
        // of the input without band and low.
        return kind_ == band ? damping_ * v1 : in - damping_ * v1 - v2;
    }

private:
    Kind kind_;
    float damping_ = 1, a1_ = 0, a2_ = 0, a3_ = 0, s1_ = 0, s2_ = 0;
};

// A plucked string: a short noise that runs to and fro and loses its sharpness on the way.
class String {
public:
    String(float hertz, const Tone& tone, Noise& noise) : dull_(0.5f * (1 - tone.bright)) {
        // One round of the string in samples, less the delay that the softening in next adds by
        // itself.
        const float period = std::max(4.f, rate / hertz) - dull_;
        // The whole samples of the round; the remaining 0.1 to 1.1 are left to the tuning filter.
        // A period of 100.05 gives 99 points and a rest of 1.05. Without it, high strings would be
        // audibly out of tune.
        wave_.resize(std::size_t(period - 0.1f));
        const float rest = period - float(wave_.size());
        tuning_ = (1 - rest) / (1 + rest);
        // The loss of one round, so that all rounds within the decay make a thousandth. 100 Hz and
        // 2 s are 200 rounds of about 0.966 each.
        loss_ = std::exp(-fall / (hertz * std::max(tone.decay, 0.05f)));

        float last = 0, middle = 0;
        // The noise is smoothed before it starts: a bright tone of 1 takes it as it is, one of 0
        // moves by 0.15 of the way to each new value.
        for (float& point : wave_) middle += point = last += (0.15f + 0.85f * tone.bright) * (noise.next() - last);
        float power = 0;
        // Without its mean the string doesn't swing about a shifted middle. The next line brings
        // differing noises to the same strength, and its tiny addend prevents a division by zero.
        for (float& point : wave_) point -= middle / float(wave_.size()), power += point * point;
        for (float& point : wave_) point *= 0.5f / std::sqrt(power / float(wave_.size()) + 1e-9f);
    }
    float next() {
        const float out = wave_[place_], softened = loss_ * ((1 - dull_) * out + dull_ * last_);
        last_ = out;
        const float tuned = tuning_ * (softened - back_) + before_;  // by a part of a sample
        before_ = softened;
        // The point just heard is replaced by its softened successor, which is heard one round
        // later.
        wave_[place_] = back_ = tuned;
        if (++place_ == wave_.size()) place_ = 0;
        return out;
    }

private:
    Samples wave_;
    std::size_t place_ = 0;
    float dull_, tuning_ = 0, loss_ = 0, last_ = 0, before_ = 0, back_ = 0;
};

class Voice {
public:
    // A tone with its own hertz ignores the note's pitch. Tone and note are kept by reference and
    // must outlive the voice.
    Voice(const Tone& tone, const Note& note, std::uint32_t chance)
        : tone_(tone), note_(note), noise_(chance), hertz_(tone.hertz > 0 ? tone.hertz : hertz_of(note, tone)) {
        if (tone.wave == Tone::string) string_.emplace(hertz_, tone, noise_);
        // In step with each other, or the same note would be loud at one time and weak at another. Tones out of tune
        // drift apart anyway, and live on it.
        turn_ = tone.wave == Tone::sine ? 0 : 0.5f;
        // Noise from -1 to 1 becomes a starting turn from 0 to 1.
        if (tone.cents != 0) turn_ = 0.5f + 0.5f * noise_.next();
    }

    Samples play() {
        Samples out;
        const float longest = float(note_.length) + tone_.end;
        float loud = 0;
        for (float time = 0; time < longest; time += block / rate) {
            const float next = loudness_at(time + block / rate);
            // Not before the attack is over, as a tone also begins in silence.
            if (time > tone_.attack && std::max(loud, next) < silence * tone_.volume * 0.3f) break;
            wave(time);
            pass_filters(time);
            for (int i = 0; i < block; ++i) out.push_back(wave_[i] * (loud + (next - loud) * (float(i) / block)));
            loud = next;
        }
        return out;
    }

private:
    static float hertz_of(const Note& note, const Tone& tone) {
        // Pitch 69 is 440 Hz, and 12 semitones double it: pitch 60 gives about 261.6 Hz. 100 cents
        // are one semitone.
        return 440 * std::exp2((note.pitch - 69 + tone.cents / 100) / 12) * tone.times;
    }

    float loudness_at(float time) const {
        float course = std::min(1.f, time / tone_.attack);
        // A string is left out because it already decays by its own loss. Others fall from 1
        // towards level: with a level of 0.3, they are at 0.3007 once the decay has passed.
        if (tone_.decay > 0 && tone_.wave != Tone::string && time > tone_.attack)
            course = tone_.level + (1 - tone_.level) * std::exp(-fall * (time - tone_.attack) / tone_.decay);
        const float over = time - float(note_.length);
        // Multiplied onto the course, so the release sets in without a jump wherever the note is
        // at its end.
        if (over > 0) course *= std::exp(-fall * over / tone_.end);
        return course * tone_.volume * note_.loudness;
    }

    void wave(float time) {
        if (string_) {
            for (float& sample : wave_) sample = string_->next();
            return;
        }
        if (tone_.wave == Tone::noise) {
            for (float& sample : wave_) sample = noise_.next();
            return;
        }
        constexpr float waves_a_second = 5.2f;
        const float swing = tone_.vibrato.at(time) / 100 * sine(std::fmod(time * waves_a_second, 1.f));
        const float step = hertz_ * std::exp2((tone_.bend.at(time) + swing) / 12) / rate;
        // Close to half the sample rate a wave can't be told from a lower one, and the rounded
        // parts of the saw would soon overlap.
        if (step > 0.48f) return wave_.fill(0);
        for (int i = 0; i < block; ++i) {
            const float turn = turn_ + step * float(i + 1);
            wave_[i] = turn - float(int(turn));
        }
        turn_ = wave_.back();
        if (tone_.wave == Tone::sine) {
            for (float& sample : wave_) sample = sine(sample);
        } else if (tone_.wave == Tone::saw) {
            for (float& sample : wave_) sample = saw(sample, step);
        } else {
            // Half the difference of two saws half a turn apart is a square wave: -0.5 in the
            // first half, 0.5 in the second.
            for (float& sample : wave_)
                sample = 0.5f * (saw(sample, step) - saw(sample < 0.5f ? sample + 0.5f : sample - 0.5f, step));
        }
    }

    void pass_filters(float time) {
        // A noise has its pitch from them. Louder notes are brighter.
        const float pitch = tone_.wave == Tone::noise ? std::exp2((note_.pitch - middle_c) / 12) : 1,
                    brightness = 0.6f + 0.53f * note_.loudness;
        const auto pass = [&](Filter& filter, const Glide& hertz, float higher) {
            if (hertz.to <= 0) return;
            // A filter that doesn't glide is tuned once, at the first block.
            if (time == 0 || hertz.seconds > 0) filter.tune(hertz.at(time) * higher, tone_.sharp);
            for (float& sample : wave_) sample = filter.pass(sample);
        };
        pass(low_, tone_.low, pitch * brightness);
        pass(band_, tone_.band, pitch);
        pass(high_, tone_.high, pitch);
    }

    const Tone& tone_;
    const Note& note_;
    Noise noise_;
    float hertz_, turn_;
    std::optional<String> string_;
    Filter low_{Filter::low}, band_{Filter::band}, high_{Filter::high};
    std::array<float, block> wave_{};
};

}  // namespace

std::vector<float> play_tone(const Tone& tone, const Note& note, std::uint32_t chance) {
    return Voice(tone, note, chance).play();
}
