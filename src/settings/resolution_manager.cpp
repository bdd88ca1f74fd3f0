#include "settings/resolution_manager.h"

#include "engine/platform.h"

void ResolutionManager::wake() {
    Instance = this;
    currentScale = platform.settings.get("QualityScale", 1.f);
}

void ResolutionManager::SetQuality(float scale) {
    if (std::abs(scale - currentScale) < 1e-6f) return;
    currentScale = scale;
    platform.settings.set("QualityScale", scale);
}
