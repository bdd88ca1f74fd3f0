/*
 * Limits how many pixels are drawn to a share of the display's size. That size is stored at the
 * first launch and read back at each later one, so the share always refers to the same pixels.
 * Waking applies the stored quality, and a new choice is applied and then stored.
 */
#include "settings/resolution_manager.h"

#include "engine/platform.h"
#include "engine/screen.h"

void ResolutionManager::wake() {
    // The first one stays; one that a later scene brings along removes itself.
    if (Instance) return node()->destroy();
    Instance = this;
    keep_through_scenes(node());
    auto& settings = platform.settings;
    if (!settings.has("FirstLaunch")) {
        settings.set("DeviceWidth", display.whole.width);
        settings.set("DeviceHeight", display.whole.height);
        settings.set("FirstLaunch", 1);
    }
    deviceWidth = settings.get("DeviceWidth", 0);
    deviceHeight = settings.get("DeviceHeight", 0);
    currentScale = std::clamp(settings.get("QualityScale", 1.f), 0.5f, 1.f);  // always fine enough to change it
    ApplyResolutionScale(currentScale);
}

void ResolutionManager::ApplyResolutionScale(float scale) const {
    display.drawn_share = scale;
    // A display of 1920 by 1080 at 0.6 gives 1152 by 648. At full scale no such size is set.
    const PixelSize share{int(float(deviceWidth) * scale), int(float(deviceHeight) * scale)};
    display.most_drawn = scale < 1 ? share : PixelSize();
}

void ResolutionManager::SetQuality(float scale) {
    // Choosing the current quality again changes and stores nothing.
    if (std::abs(scale - currentScale) < 1e-6f) return;
    currentScale = scale;
    ApplyResolutionScale(scale);
    platform.settings.set("QualityScale", scale);
}
