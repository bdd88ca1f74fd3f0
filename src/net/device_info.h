// What tells this device from others.
#pragma once

#include <string>

struct DeviceInfo {
    static std::string GetDeviceID();  // the same at every start
};
