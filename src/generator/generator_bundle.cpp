// The pictures of heroes: fetched at the generator's first start, and read from this device until others are offered.
#include "engine/numbers.h"
#include "engine/platform.h"
#include "generator/control_heroes.h"
#include "start/bundle_file.h"
#include "start/bundle_holder.h"
#include "start/download_asset_bundle.h"

static const BundleFile generator_file{"/Bundle_0_4_33/Android/resources", "bundle_0433_50", "bundle_version_0433"};

// Without the bundle the generator goes on without pictures, and asks for it again when it starts the next time.
Task<> Control_Heroes::DownloadAssetBundleFromServer() {
    const bool first_time = !platform.settings.get(DownloadAssetBundle::on_this_device, false);
    BackLoadData->show(first_time);
    if (!BundleHolder::LoadedBundle) {
        const auto offer = co_await generator_file.ask_host();
        const auto on_progress = [=, this](std::int64_t received) { show_progress(received, offer.size); };
        co_await generator_file.load_newest(offer, on_progress);
    }
    if (!BundleHolder::LoadedBundle) report("the resource bundle can't be loaded");
    BackLoadData->hide();
    LoadBarAssetBundle->hide();
    if (!first_time) co_return;
    if (BundleHolder::LoadedBundle) platform.settings.set(DownloadAssetBundle::on_this_device, true);
    if (!_LaunchBattle) Panel_Prebattle->show();
}

// Begins at a tenth, so that the player sees at once that something goes on.
void Control_Heroes::show_progress(std::int64_t received, std::int64_t size) {
    const double ratio = size > 0 ? double(received) / size : 0;
    LoadBarAssetBundle->slider->set(ratio + 0.1);
    progressText->text = DownloadAssetBundle::progress_text(std::min(up(ratio * 100), 100.0) + 10, received, size);
}
