#include "start/device_info.h"

#include <random>

#include "engine/platform.h"

std::string DeviceInfo::GetDeviceID() {
    std::string id = platform.settings.get("device", "");
    if (!id.empty()) return id;
    std::random_device source;
    for (int i = 0; i < 32; ++i) id += "0123456789abcdef"[source() % 16];
    platform.settings.set("device", id);
    return id;
}
