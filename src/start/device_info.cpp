#include "start/device_info.h"

#include <systemd/sd-id128.h>

#include <random>

#include "engine/platform.h"

// The machine's own identifier is nobody's business: this one is made of it for the game alone. Not every machine has
// one.
static std::string id_of_machine() {
    constexpr sd_id128_t game{.bytes = "Brimvaulter"};
    sd_id128_t id;
    char text[SD_ID128_STRING_MAX];
    return sd_id128_get_machine_app_specific(game, &id) < 0 ? "" : sd_id128_to_string(id, text);
}

std::string DeviceInfo::GetDeviceID() {
    std::string id = id_of_machine();
    if (id.empty()) id = platform.settings.get("device", "");
    if (!id.empty()) return id;
    std::random_device source;
    for (int i = 0; i < 32; ++i) id += "0123456789abcdef"[source() % 16];
    platform.settings.set("device", id);
    return id;
}
