/*
 * Gives the sound of a clip at a wanted moment, from frames in memory or from a file read piece by
 * piece. at() looks into the piece it holds and, if the frame is not there, takes over the next
 * one, which another thread has been reading. A clip starts a read only after the last one has
 * been collected, and it has to stay so: File remembers its place and last frame without a lock.
 */
#include "engine/sound_clip.h"

#include <sndfile.h>

class SoundClip::File {
public:
    // louder is in decibels: 20 makes the samples ten times as large. If the file can't be opened
    // or has no seeking, begin and end stay 0 and the length is 0.
    explicit File(const Recording& recording)
        : file_(sf_open(recording.file.c_str(), SFM_READ, &form_), sf_close),
          volume_(std::pow(10.f, recording.louder / 20)) {
        if (!file_ || !form_.seekable) return;
        const auto place = [&](double seconds) {
            return std::clamp(sf_count_t(seconds * form_.samplerate), sf_count_t(0), form_.frames);
        };
        begin_ = place(recording.from);
        // An end of 0 or less means the end of the file. One before the beginning gives an empty
        // clip, not a negative length.
        end_ = std::max(begin_, recording.to > 0 ? place(recording.to) : form_.frames);
    }

    int rate() const { return std::max(form_.samplerate, 1); }
    std::size_t length() const { return end_ - begin_; }

    // Both ends included. Whoever reads on from the last end hears no seam: seeking can miss the place by a little.
    std::vector<StereoFrame> read(std::size_t first, std::size_t last) {
        std::vector<StereoFrame> frames;
        // Pieces overlap by one frame. After reading 0 to 88200 the next frame to decode is 88201,
        // so a read from 88200 starts with the frame kept from before.
        if (first + 1 == next_) {
            frames.push_back(last_);
        } else {
            sf_seek(file_.get(), begin_ + sf_count_t(first), SEEK_SET);
            next_ = first;
        }
        decode(last + 1 - next_, frames);
        last_ = frames.back();
        return frames;
    }

private:
    // Behind the end there is silence, and instead of what can't be read.
    void decode(std::size_t count, std::vector<StereoFrame>& frames) {
        // Filled with zeros, so frames that are not read stay silent.
        std::vector<float> samples(count * form_.channels);
        const std::size_t left = length() - std::min(next_, length());
        sf_readf_float(file_.get(), samples.data(), sf_count_t(std::min(count, left)));
        for (std::size_t i = 0; i < count; ++i, ++next_) {
            const float* const frame = &samples[i * form_.channels];
            const float volume = volume_ * fullness(next_);
            const auto sample = [&](float value) {
                // Clamped first, as a louder sample would not fit into 16 bits.
                return std::int16_t(std::clamp(value * volume, -1.f, 1.f) * 32767);
            };
            // A single channel goes to both sides; channels after the second are left out.
            frames.push_back({sample(frame[0]), sample(frame[form_.channels > 1 ? 1 : 0])});
        }
    }

    // No cut clicks: it begins within a moment and fades out slowly.
    float fullness(std::size_t frame) const {
        // Fades out over a twentieth of the length, but 2 seconds at most: 10 seconds end with
        // half a second of fading.
        const float begins = 0.002f * float(rate()), ends = std::min(float(length()) / 20, 2.f * float(rate()));
        const float left = frame < length() ? float(length() - frame) : 0;
        return std::min({float(frame) / begins, left / ends, 1.f});
    }

    // Has to stand before file_: members are initialised in this order, and sf_open writes into
    // it.
    SF_INFO form_{};
    std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> file_;
    float volume_;
    sf_count_t begin_ = 0, end_ = 0;
    std::size_t next_ = 0;  // to be decoded
    StereoFrame last_;
};

SoundClip::SoundClip(std::vector<StereoFrame> frames, int rate) : rate_(rate), length_(frames.size()) {
    // The first frame follows the last one again, so at() has a neighbour to blend with there.
    // length_ was taken before and doesn't count it.
    if (!frames.empty()) frames.push_back(frames[0]);
    piece_.frames = std::move(frames);
}

SoundClip::SoundClip(const Recording& recording) : file_(std::make_shared<File>(recording)) {
    rate_ = file_->rate();
    length_ = file_->length();
    if (empty()) return;
    piece_ = read_from(0).get();
    if (!holds(length_ - 1)) next_ = read_from(piece_.frames.size() - 1);
}

std::pair<float, float> SoundClip::at(double seconds) {
    if (empty()) return {};
    const double place = seconds * rate_;
    const std::size_t frame = std::min(std::size_t(place), length_ - 1);
    if (!holds(frame)) read_on(frame);
    // The piece is still being read: silence for now, instead of waiting.
    if (!holds(frame)) return {};
    const StereoFrame *one = &piece_.frames[frame - piece_.first], *next = one + 1;
    const float part = float(place - double(frame));
    // Between two frames the values are blended: at place 10.25, three quarters of frame 10 and
    // one quarter of frame 11.
    return {one->left + part * (next->left - one->left), one->right + part * (next->right - one->right)};
}

void SoundClip::wait() const {
    if (next_.valid()) next_.wait();
}

// The frame behind has to be there too, since at() blends with it.
bool SoundClip::holds(std::size_t frame) const {
    return frame >= piece_.first && frame + 1 < piece_.first + piece_.frames.size();
}

std::future<SoundClip::Piece> SoundClip::read_from(std::size_t frame) const {
    constexpr double piece = 2;  // seconds: so long a disk may take
    // A clip shorter than short_length is read in one piece and needs no next one.
    const auto most = std::size_t((double(length_) < short_length * rate_ ? short_length : piece) * rate_);
    // The thread gets its own share of the file and doesn't touch the clip itself.
    return std::async(std::launch::async, [=, file = file_, count = std::min(most, length_ - frame)] {
        return Piece{frame, file->read(frame, frame + count)};
    });
}

// The next piece is the one behind this, or the first; whoever plays from elsewhere has to wait for his.
void SoundClip::read_on(std::size_t wanted) {
    if (next_.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
    piece_ = next_.get();
    // The last piece ends at length_, and the remainder makes that 0, so a repeated clip finds its
    // beginning ready. If the piece doesn't hold the wanted frame, reading starts there.
    next_ = read_from(holds(wanted) ? (piece_.first + piece_.frames.size() - 1) % length_ : wanted);
}
