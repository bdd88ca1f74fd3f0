#include "start/download_asset_bundle.h"

#include "engine/numbers.h"
#include "engine/platform.h"
#include "engine/words.h"
#include "start/bundle_file.h"
#include "start/bundle_holder.h"
#include "start/load_scene.h"
#include "start/login.h"

static constexpr double kilobyte = 1024, megabyte = 1024 * kilobyte;

static const BundleFile bundle{"/Bundle_0_4_37/Android/resources", "bundle_0437"};

void DownloadAssetBundle::wake() {
    DA = this;
    if (!platform.settings.has(on_this_device)) BundleHolder::LoadedBundle.unload();
}

void DownloadAssetBundle::M_CheckSize() { start(offer_download()); }

Task<> DownloadAssetBundle::QueryBundleSize() {
    const auto offer = co_await bundle.ask_host();
    bundleSize = offer.size;
    offered_version_ = offer.version;
}

Task<> DownloadAssetBundle::offer_download() {
    co_await QueryBundleSize();
    ShowBundleSize(bundleSize);
}

// What the copy on this device is of, or begins: a new bundle may be as long as the old one.
bool DownloadAssetBundle::is_up_to_date() const {
    return offered_version_.empty() || platform.settings.get(version, "") == offered_version_;
}

void DownloadAssetBundle::ShowBundleSize(std::int64_t size) {
    bundleSize = size;
    std::int64_t here = platform.settings.get(under_way, false) && is_up_to_date() ? bundle.length() : 0;
    double left = here < size ? size - here : size;
    Panel_Download_AssetBundle->show();
    Panel_Download_AssetBundle->position = {};
    const double missing = up(missing_room() / megabyte);
    Text_info_AssetBundle->text =
        localized(missing > 0 ? "make_room" : "assetstoreinfo", half_up(left / megabyte), missing);
}

void DownloadAssetBundle::M_StartLoadBundle() {
    Panel_Download_AssetBundle->play();
    Button_download->interactable = false;
    Button_download->material = "Grayscale";
    start(DownloadAssetBundleFromServer(true));
}

Task<> DownloadAssetBundle::DownloadAssetBundleFromServer(bool showPanel) {
    if (BundleHolder::LoadedBundle) co_return;
    if (bundleSize == 0) co_await QueryBundleSize();
    std::int64_t present = keep_usable_part();
    if (present > 0 && platform.settings.has(on_this_device)) {
        co_await bundle.load();
        present = 0;
    }
    if (!BundleHolder::LoadedBundle && missing_room() <= 0 && co_await download(present)) co_await bundle.load();
    if (!BundleHolder::LoadedBundle) {
        if (showPanel) Load_Scene::LS->begin_again_later(missing_room() > 0 ? "disk_full" : "no_connection");
        co_return;
    }

    platform.settings.remove(under_way);
    BackLoadData->hide();
    if (!showPanel) co_return;
    platform.settings.set(on_this_device, true);
    LoadBarAssetBundle->hide();
    Panel_Download_AssetBundle->hide();
    if (Login::LG->LaunchAfterDownload) {
        Load_Scene::LS->LoadMainMenu();
    } else {
        Load_Scene::LS->open_login_panel();
    }
}

// Deletes what is of no use, and gives the length of the rest. A host that doesn't tell the size is no reason to throw
// anything away.
std::int64_t DownloadAssetBundle::keep_usable_part() {
    std::int64_t present = bundle.length();
    bool complete = platform.settings.has(on_this_device);
    bool fits = bundleSize == 0 || (complete ? present == bundleSize : present < bundleSize);
    if (fits && is_up_to_date() && (complete || platform.settings.get(under_way, false))) return present;
    bundle.remove();
    return 0;
}

// In bytes, for what is left of the bundle, and for the game, which is saved on the same disk.
double DownloadAssetBundle::missing_room() const {
    std::error_code unknown;  // then there is room without end
    const double there = double(std::filesystem::space(platform.data, unknown).available);
    return double(bundleSize - bundle.length()) + megabyte - there;
}

Task<bool> DownloadAssetBundle::download(std::int64_t present) {
    platform.settings.set(under_way, true);
    platform.settings.set(version, offered_version_);
    if (!platform.settings.get(on_this_device, false)) BackLoadData->show();
    co_return co_await bundle.download(present, [this](std::int64_t received) { show_progress(received); });
}

void DownloadAssetBundle::show_progress(std::int64_t received) {
    double ratio = bundleSize > 0 ? double(received) / bundleSize : 0;
    LoadBarAssetBundle->slider->set(ratio);
    progressText->text = progress_text(down(ratio * 100), received, bundleSize);
}

std::string DownloadAssetBundle::progress_text(double percent, std::uint64_t received, std::uint64_t total) {
    return localized(received >= megabyte ? "StatusDownloadAsset" : "StatusDownloadAssetKB", percent,
                     FormatByteCount(received), FormatByteCount(total));
}

// The unit from kilobytes on is part of the text around it.
std::string DownloadAssetBundle::FormatByteCount(std::uint64_t bytes) {
    if (bytes < kilobyte) return formatted("{0} Б", bytes);
    return formatted("{0:F0}", bytes / (bytes < megabyte ? kilobyte : megabyte));
}

OPERATIONS(DownloadAssetBundle, M_StartLoadBundle)
