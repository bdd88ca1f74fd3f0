#include <gtest/gtest.h>

#include "engine/files.h"
#include "stage.h"
#include "start/device_info.h"
#include "start/global_time_sender.h"

// Lost settings make no new device, where the machine has an identifier. It isn't told to anybody itself.
TEST(Device, KeepsItsIdentifier) {
    platform.settings = Settings();
    const std::string of_machine = read_file("/etc/machine-id").value_or("").substr(0, 32);
    const std::string id = DeviceInfo::GetDeviceID();
    EXPECT_EQ(id.size(), 32u);
    EXPECT_NE(id, of_machine);
    EXPECT_EQ(DeviceInfo::GetDeviceID(), id);
    platform.settings = Settings();
    EXPECT_EQ(DeviceInfo::GetDeviceID() == id, of_machine.size() == 32);
}

TEST(Device, GivesEffectsATimeThatNoPauseStops) {
    Stage stage;
    stage.add<GlobalTimeSender>();
    game_clock.scale = 0;
    stage.run(0.5f);
    EXPECT_GT(GlobalTimeSender::_RealTime, 0.4);
}
