#include "one_load.h"

TEST(Disassembly, TheRarestArtefactStandsLast) {
    OneLoad load;
    EXPECT_TRUE(load.reads(&LoadData::CheckMarket, "10—20—30—40—50—5—10—15—20—60"));
    EXPECT_EQ(Game_Control::Dis_art5, 50);
    EXPECT_EQ(Game_Control::Dis_bonus_art_4, 5);
    EXPECT_EQ(Game_Control::Dis_art6, 60);
    EXPECT_TRUE(load.reads(&LoadData::CheckMarket, ""));
    EXPECT_TRUE(load.reads(&LoadData::CheckMarket, "—7"));
    EXPECT_FALSE(load.reads(&LoadData::CheckMarket, "1—2—3"));
    EXPECT_EQ(Game_Control::Dis_art1, 10);
}
