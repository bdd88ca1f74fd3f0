/*
 * Checks one load, CheckDungeonAfkTime, whose answer carries timers, tries and purchases for
 * several panels. The fixture adds those panels to the stage and hides the marks; reads_fields
 * then builds an answer from a few changed fields and tells whether it was read. The tests look at
 * which buttons can be touched and which marks have appeared.
 */
#include "boss/bosses.h"
#include "dungeon/dungeon_control.h"
#include "labyrinth/labyrinth.h"
#include "one_load.h"
#include "player/referal_control.h"
#include "player/select_avatar.h"
#include "shop/iap_control.h"

namespace {

struct TimersTest : testing::Test, OneLoad {
    DungeonControl& dungeon = *stage.add<DungeonControl>();
    Labyrinth& labyrinth = *stage.add<Labyrinth>();
    Bosses& boss = *stage.add<Bosses>();
    IAP_Control& shop = *stage.add<IAP_Control>();
    Referal_control& invitations = *stage.add<Referal_control>();

    // The marks begin hidden, so one that is shown later was switched on by the load.
    TimersTest() {
        auto* third_frame = stage.root->add_child()->add<SelectAvatar>();
        third_frame->Block_image = stage.root->add_child();
        menu.All_ChatFrame = {{}, {}, third_frame};
        for (auto& mark : {menu.Red_Point_Mine, menu.Red_Point_BossGlobal, menu.Red_Point_Lab,
                           shop.Red_Point_previelegue, invitations.Red_Point_Ref_1, invitations.Red_Point_Ref_2})
            mark->hide();
    }

    // Builds the whole answer of 21 fields, where a field that isn't named is "0". A second call
    // therefore doesn't add to the first but resets what it leaves out. Field numbers must lie
    // between 0 and 20, as they aren't checked.
    bool reads_fields(std::map<int, std::string> changes) {
        std::vector<std::string> fields(21, "0");
        for (auto& [field, text] : changes) fields[field] = text;
        std::string answer = fields[0];
        for (std::size_t i = 1; i < fields.size(); ++i) answer += "—" + fields[i];
        return reads(&LoadData::CheckDungeonAfkTime, answer);
    }
};

TEST_F(TimersTest, AFullStoreOfLampsCanNotBeFilledUp) {
    // Field 2 is the number of lamps and field 3 the seconds until the next one. With 10 of 10 the
    // 55.5 seconds are ignored and the timer stays at 0; without lamps the same field starts it.
    EXPECT_TRUE(reads_fields({{2, "10"}, {3, "55.5"}}));
    EXPECT_EQ(sent["deviceUniqueIdent"].size(), 32u);
    EXPECT_EQ(dungeon.Text_count_lamp_root->text, "10/10");
    EXPECT_TRUE(dungeon.Button_AfkEnable->takes_touches);
    EXPECT_FALSE(dungeon.Button_PurchaseLampRoot->takes_touches);
    EXPECT_EQ(dungeon.TimeRestore, 0);

    EXPECT_TRUE(reads_fields({{3, "55.5"}}));
    EXPECT_EQ(dungeon.Text_count_lamp_preview->text, "0/1");
    EXPECT_FALSE(dungeon.Button_AfkEnable->takes_touches);
    EXPECT_TRUE(dungeon.Button_PurchaseLampRoot->takes_touches);
    EXPECT_NEAR(dungeon.TimeRestore, 55.5, 1);
}

TEST_F(TimersTest, MarksCallToWhatWaits) {
    EXPECT_TRUE(reads_fields({{0, "99999"}, {12, "1"}, {13, "1"}}));
    EXPECT_FALSE(menu.Red_Point_Mine->shown() || menu.Red_Point_BossGlobal->shown() || menu.Red_Point_Lab->shown());
    EXPECT_EQ(labyrinth.ButtonGetRune->material, menu.Grayscale);

    // The value of field 10 is beyond the range of a 32-bit int, so it must be read as a wider
    // type for the load to succeed.
    EXPECT_TRUE(reads_fields({{0, "28800"}, {1, "28800"}, {10, "123456789012"}, {12, "1"}}));
    EXPECT_TRUE(menu.Red_Point_Mine->shown() && menu.Red_Point_BossGlobal->shown() && menu.Red_Point_Lab->shown());
    EXPECT_EQ(labyrinth.ButtonGetRune->material, "");
}

TEST_F(TimersTest, BossTriesCanBeBoughtBelowThree) {
    const struct {
        const char* tries;
        bool enters, buys;
    } cases[] = {{"0", false, true}, {"2", true, true}, {"3", true, false}};
    // Without tries one can only buy, at 3 only enter, and in between both.
    for (auto& [tries, enters, buys] : cases) {
        EXPECT_TRUE(reads_fields({{7, tries}}));
        EXPECT_EQ(boss.Button_Select_Hero_BossGlobal->takes_touches, enters) << tries;
        EXPECT_EQ(boss.Button_PurchaseBossRoot->takes_touches, buys) << tries;
    }
}

TEST_F(TimersTest, PermanentKeysAreBoughtOnceAndTakenDaily) {
    // Field 17 says that the second key is owned and field 19 that today's reward was taken. Here
    // it is owned and not yet taken, so the purchase button goes, the reward button works and the
    // mark calls. The third key isn't owned and still shows its purchase button.
    EXPECT_TRUE(reads_fields({{9, "1"}, {14, "250"}, {16, "0"}, {17, "1"}}));
    EXPECT_FALSE(menu.All_ChatFrame[2]->Block_image->shown());
    EXPECT_EQ(labyrinth.percent_best_synth, 0.5f);
    EXPECT_FALSE(invitations.Button_left_ref_3->shown());
    EXPECT_FALSE(invitations.Red_Point_Referral_root->shown()) << "what waits behind a hidden tab calls nobody";
    EXPECT_FALSE(shop.Button_forever_key_2->shown());
    EXPECT_TRUE(shop.Button_getReward_key_2->takes_touches);
    EXPECT_TRUE(shop.Red_Point_previelegue->shown());
    EXPECT_TRUE(shop.Button_forever_key_3->shown());
    EXPECT_FALSE(shop.Button_getReward_key_3->shown());

    EXPECT_TRUE(reads_fields({{16, "77"}, {17, "1"}, {19, "1"}}));
    EXPECT_TRUE(invitations.Button_left_ref_3->shown());
    EXPECT_TRUE(invitations.Red_Point_Referral_root->shown());
    EXPECT_FALSE(shop.Button_getReward_key_2->takes_touches);
    EXPECT_FALSE(shop.Red_Point_key_2->shown());
}

TEST_F(TimersTest, ABadNumberChangesNothing) {
    // The unreadable field is the last one and the lamps come long before it. They must still be 0
    // afterwards, so the answer has to be read completely before any of it is applied.
    EXPECT_FALSE(reads_fields({{2, "5"}, {20, "?"}}));
    EXPECT_EQ(dungeon.Dungeon_Try, 0);
}

}  // namespace
