// What tells this device from others.
#pragma once

struct DeviceInfo {
    static std::string GetDeviceID();  // the same at every start, and for every player of this machine
};
