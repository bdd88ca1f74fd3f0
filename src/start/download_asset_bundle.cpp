/*
 * Leads the player from the offer of the bundle to the loaded game. M_CheckSize asks the host and
 * shows the panel with what is left to fetch; M_StartLoadBundle then starts the download. A device
 * that already had a bundle brings it up to date through load_newest, while a first download can
 * be gone on with after a cut. Two stored settings carry that state from one run to the next, and
 * success is judged by whether BundleHolder has a bundle.
 */
#include "start/download_asset_bundle.h"

#include "engine/numbers.h"
#include "engine/platform.h"
#include "engine/words.h"
#include "start/bundle_file.h"
#include "start/bundle_holder.h"
#include "start/load_scene.h"
#include "start/login.h"

static constexpr double kilobyte = 1024, megabyte = 1024 * kilobyte;

static const BundleFile bundle{"/Bundle_0_4_37/Android/resources", "bundle_0437", "bundle_version_0437"};

void DownloadAssetBundle::wake() {
    DA = this;
    // DownloadAssetBundleFromServer returns at once when a bundle is loaded, so one that isn't
    // noted as present must go first.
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

void DownloadAssetBundle::ShowBundleSize(std::int64_t size) {
    // Has to be set before usable_part, which compares the copy with it.
    bundleSize = size;
    const double left = double(std::max<std::int64_t>(size - usable_part(), 0));
    Panel_Download_AssetBundle->show();
    Panel_Download_AssetBundle->position = {};
    const double missing = up(bundle.missing_room(size) / megabyte);
    Text_info_AssetBundle->text =
        localized(missing > 0 ? "make_room" : "assetstoreinfo", half_up(left / megabyte), missing);
}

void DownloadAssetBundle::M_StartLoadBundle() {
    Panel_Download_AssetBundle->play();
    // A second press would start another download into the same file.
    Button_download->interactable = false;
    Button_download->material = "Grayscale";
    start(DownloadAssetBundleFromServer(true));
}

Task<> DownloadAssetBundle::DownloadAssetBundleFromServer(bool showPanel) {
    if (BundleHolder::LoadedBundle) co_return;
    // The size is known already if it was asked for the offer; it stays 0 when the host doesn't
    // tell.
    if (bundleSize == 0) co_await QueryBundleSize();
    if (platform.settings.has(on_this_device)) {
        const BundleFile::Offer offer{bundleSize, offered_version_};
        co_await bundle.load_newest(offer, [this](std::int64_t received) {
            show_progress(received, Login::LG->LoadBar, Login::LG->Text_update);
        });
    } else {
        co_await download();
    }
    // under_way is left as it is here, so that a first download can go on from where it stopped.
    if (!BundleHolder::LoadedBundle) {
        const bool full = bundle.missing_room(bundleSize) > 0;
        if (showPanel) Load_Scene::LS->begin_again_later(full ? "disk_full" : "no_connection");
        co_return;
    }

    platform.settings.remove(under_way);
    BackLoadData->hide();
    // Without the panel neither the setting nor the scene changes; what follows belongs to the
    // player's own download.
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

// The length of what a cut download has left, if it can be gone on with.
std::int64_t DownloadAssetBundle::usable_part() const {
    const std::int64_t present = bundle.length();
    // With a known size the copy must be shorter: 60 of 100 MB are gone on with, but 100 of 100
    // that were never marked as finished are fetched anew.
    const bool fits = (bundleSize == 0 || present < bundleSize) && bundle.is_of(offered_version_);
    return fits && platform.settings.get(under_way, false) ? present : 0;
}

Task<> DownloadAssetBundle::download() {
    // Read before the settings below are written, since it judges the copy by their old values.
    const std::int64_t present = usable_part();
    // The useless copy goes first, or missing_room would count its bytes as already fetched.
    if (present == 0) bundle.remove();
    platform.settings.set(under_way, true);
    // Both settings are stored before the first byte arrives, so a game that ends midway leaves a
    // part whose version is known.
    platform.settings.set(bundle.version, offered_version_);
    BackLoadData->show();
    co_await bundle.download(present, bundleSize, [this](std::int64_t received) {
        show_progress(received, LoadBarAssetBundle, progressText);
    });
}

void DownloadAssetBundle::show_progress(std::int64_t received, const Ref<Node>& bar, const Ref<Node>& text) {
    // With an unknown size the bar stays at 0 instead of dividing by it.
    double ratio = bundleSize > 0 ? double(received) / bundleSize : 0;
    bar->slider->set(ratio);
    text->text = progress_text(down(ratio * 100), received, bundleSize);
}

std::string DownloadAssetBundle::progress_text(double percent, std::uint64_t received, std::uint64_t total) {
    return localized(received >= megabyte ? "StatusDownloadAsset" : "StatusDownloadAssetKB", percent,
                     FormatByteCount(received), FormatByteCount(total));
}

// The unit from kilobytes on is part of the text around it.
std::string DownloadAssetBundle::FormatByteCount(std::uint64_t bytes) {
    if (bytes < kilobyte) return formatted("{0} Б", bytes);
    // 2048 bytes are divided by a kilobyte and give 2; 3145728 are divided by a megabyte and give
    // 3.
    return formatted("{0:F0}", bytes / (bytes < megabyte ? kilobyte : megabyte));
}

OPERATIONS(DownloadAssetBundle, M_StartLoadBundle)
