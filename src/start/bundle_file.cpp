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

void BundleFile::remove() const {
    std::error_code ignored;  // a download begins the file anew
    std::filesystem::remove(copy_of(*this), ignored);
}

Task<BundleFile::Offer> BundleFile::ask_host() const {
    const auto answer =
        co_await called_back<HttpAnswer>([this](auto done) { return platform.network->head(address(*this), done); });
    co_return {std::max<std::int64_t>(answer.length, 0), answer.version};
}

Task<bool> BundleFile::download(std::int64_t present, Network::OnProgress on_progress) const {
    co_return co_await called_back<bool>([&](auto done) {
        return platform.network->download(address(*this), copy_of(*this), present, on_progress, done);
    });
}

Task<> BundleFile::load() const {
    BundleHolder::LoadedBundle.load(copy_of(*this));
    while (BundleHolder::LoadedBundle.loading()) co_await next_frame();
    if (!BundleHolder::LoadedBundle) remove();
}
