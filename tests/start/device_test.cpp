#include <gtest/gtest.h>

#include "stage.h"
#include "start/device_info.h"
#include "start/global_time_sender.h"

TEST(Device, KeepsItsIdentifier) {
    platform.settings = Settings();
    const std::string id = DeviceInfo::GetDeviceID();
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(DeviceInfo::GetDeviceID(), id);
    platform.settings = Settings();
    EXPECT_NE(DeviceInfo::GetDeviceID(), id);
}

TEST(Device, GivesEffectsATimeThatNoPauseStops) {
    Stage stage;
    stage.add<GlobalTimeSender>();
    game_clock.scale = 0;
    stage.run(0.5f);
    EXPECT_GT(GlobalTimeSender::_RealTime, 0.4);
}
