/*
 * Leaves the game and checks which notices are waiting and for when. Losing the focus plans them
 * from the timers of guild and dungeon, and regaining it clears them. The clock is set to a fixed
 * time, so the differences come out as exact seconds.
 */
#include "settings/notification.h"

#include <gtest/gtest.h>

#include "dungeon/dungeon_control.h"
#include "engine/dates.h"
#include "engine/notices.h"
#include "guild/guild.h"
#include "guild/guild_skill_tree.h"
#include "stage.h"

namespace {

struct NotificationTest : testing::Test {
    Stage stage;
    Notification& settings = *stage.add<Notification>();
    Guild& guild = *stage.add<Guild>();
    DungeonControl& dungeon = *stage.add<DungeonControl>();

    NotificationTest() {
        set_clock(1'800'000'000);
        guild.array_GSkillTree = stage.several<GuildSkillTree>(24);
        guild.timer_progress_expedition = 0;
        dungeon.Dungeon_Try = DungeonControl::most_lamps;
    }
    // Gives the clock back to the tests that follow.
    ~NotificationTest() override { set_clock({}); }

    // "channel_id_3 3000": what will be told, and in how many seconds.
    std::string leave() {
        change_focus(false);
        std::string told;
        for (auto& notice : notices.waiting())
            told += notice.channel + " " + std::to_string(notice.time - utc_now()) + " ";
        change_focus(true);
        EXPECT_TRUE(notices.waiting().empty()) << "he is back";
        return told;
    }
};

TEST_F(NotificationTest, TellsWhatIsWantedWhenItIsDue) {
    guild.timer_progress_expedition = 90;
    dungeon.Dungeon_Try = 9;
    dungeon.TimeRestore = 600;
    dungeon.time_dungeon_afk_max = 28800;
    dungeon.time_dungeon_afk = 28000;
    EXPECT_EQ(leave(), "") << "nothing is wanted at first";
    for (int number : {1, 2, 3, 4}) Game_Control::GC->SwitchNotification_1(number);
    // One lamp is missing and 600 of its 3600 seconds have gone, which leaves 3000. The other
    // dungeon time is 28800 - 28000 = 800.
    EXPECT_EQ(leave(), "channel_id_2 90 channel_id_3 3000 channel_id_4 800 ");

    guild.array_GSkillTree[14]->level_pers = 10;
    guild.array_GSkillTree[13]->level_pers = 10;
    dungeon.Dungeon_Try = 8;
    // With both skills a lamp takes 3571 seconds, so two need 2 * 3571 - 600 = 6542. The longest
    // time grows to 30528, of which 28000 are over: 2528.
    EXPECT_EQ(leave(), "channel_id_2 90 channel_id_3 6542 channel_id_4 2528 ") << "the guild has changed both times";

    guild.timer_progress_expedition = 0;
    dungeon.Dungeon_Try = 10;
    // Already beyond the longest time, which must give no notice rather than one in the past.
    dungeon.time_dungeon_afk = 40000;
    EXPECT_EQ(leave(), "") << "all of it has happened";
}

}  // namespace
