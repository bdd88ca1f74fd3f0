/*
 * Keeps the copy of a resource bundle in the data folder in step with the host and loads it.
 * Downloading and loading return no result: whether they worked is told by
 * BundleHolder::LoadedBundle, which the steps here and their callers test afterwards. The tasks
 * use their BundleFile across frames, so it has to outlive them.
 */
#include "start/bundle_file.h"

#include "engine/platform.h"
#include "program/addresses.h"
#include "start/bundle_holder.h"

static std::string address(const BundleFile& bundle) { return addresses.content_host + bundle.path; }

static std::filesystem::path copy_of(const BundleFile& bundle) { return platform.data / bundle.name; }

std::int64_t BundleFile::length() const {
    std::error_code missing;
    auto length = std::filesystem::file_size(copy_of(*this), missing);
    return missing ? 0 : std::int64_t(length);
}

bool BundleFile::is_of(const std::string& offered) const {
    return offered.empty() || platform.settings.get(version, "") == offered;
}

void BundleFile::remove() const {
    std::error_code ignored;  // a download begins the file anew
    std::filesystem::remove(copy_of(*this), ignored);
}

double BundleFile::missing_room(std::int64_t size) const {
    constexpr double for_the_game = 1 << 20;
    std::error_code unknown;  // then there is room without end
    const double there = double(std::filesystem::space(platform.data, unknown).available);
    // Above 0 is what is lacking, below 0 what is to spare. For 100 MB with 40 present and 50
    // free, 60 + 1 - 50 leaves 11 MB missing.
    return double(size - length()) + for_the_game - there;
}

Task<BundleFile::Offer> BundleFile::ask_host() const {
    const auto answer =
        co_await called_back<HttpAnswer>([this](auto done) { return platform.network->head(address(*this), done); });
    // A negative length becomes 0, which stands for unknown.
    co_return {std::max<std::int64_t>(answer.length, 0), answer.version};
}

Task<> BundleFile::download(std::int64_t present, std::int64_t size, Network::OnProgress on_progress) const {
    if (missing_room(size) > 0) co_return;
    const bool complete = co_await called_back<bool>([&](auto done) {
        return platform.network->download(address(*this), copy_of(*this), present, on_progress, done);
    });
    if (complete) co_await load();
}

Task<> BundleFile::load() const {
    BundleHolder::LoadedBundle.load(copy_of(*this));
    while (BundleHolder::LoadedBundle.loading()) co_await next_frame();
    // A copy that can't be loaded would fail again at the next start.
    if (!BundleHolder::LoadedBundle) remove();
}

Task<> BundleFile::load_newest(Offer offer, Network::OnProgress on_progress) const {
    // Shares the path and the version setting with this one; just the file differs.
    const BundleFile newer{path, name + "_newer", version};
    newer.remove();  // left by a game that ended while it arrived
    if (is_of(offer.version) && (offer.size == 0 || offer.size == length())) co_await load();
    if (BundleHolder::LoadedBundle) co_return;

    // Without room for a second file the download overwrites the copy itself.
    const BundleFile& place = newer.missing_room(offer.size) > 0 ? *this : newer;
    co_await place.download(0, offer.size, on_progress);
    if (!BundleHolder::LoadedBundle) {
        newer.remove();
        co_return co_await load();
    }
    std::error_code failed;
    std::filesystem::rename(copy_of(place), copy_of(*this), failed);
    // Written last, so that a failed download or renaming leaves the old copy with its old
    // version.
    if (!failed) platform.settings.set(version, offer.version);
}
