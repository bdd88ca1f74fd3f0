/*
 * Tests the news about players' achievements, which arrive through the chat. tell() sends one as a
 * chat message, and the chat turns its underscore-separated fields into a localized sentence.
 * Depending on the player's progress, the open panel and the settings, that sentence is listed,
 * pops up or stays hidden. Names of heroes are links, and a tap on one opens the preview.
 */
#include "campaign/campaing_level.h"
#include "chat_scene.h"
#include "engine/touch.h"
#include "engine/written_text.h"
#include "heroes/unit.h"
#include "known_bundle.h"
#include "story/tutorial.h"

struct News : ChatScene {
    // Raised before each use, so news begin at id 2 and leave 1 for a test's own message.
    int last_id = 1;
    // Writer 0 marks the text as news, not as a player's words.
    void tell(const std::string& data) { poll(std::to_string(++last_id) + message(data, 0)); }
};

TEST_F(News, AreToldInThePlayersLanguage) {
    const auto link = [](const std::string& key, const std::string& stars = "") {
        return "<u><link=\"" + key + "\">" + stars + localized(key) + "</link></u>";
    };
    // The first field is the kind, then comes the name, and the last is the server. 1072 is 4
    // times 268, the final level of the fourth difficulty, hence Dif_4. An unknown hero, missing
    // fields or an unknown kind give an empty text.
    const std::pair<const char*, std::string> cases[] = {
        {"1_Olga_7_10_0_3",
         "<#FFCD70>Olga (s3)" + localized("Notif_symbol_leader") + " <#FF4B4B>" + link("name_FallenAng_4b1")},
        {"3_Bob_2_16_1_2", "<#FFCD70>Bob (s2)" + localized("Notif_evol_gold_unit") + link("name_Angel_4b", "2* ")},
        {"4_Cara_1072_e_1", "<#FFCD70>Cara (s1)" + localized("Notif_camp_elite") + " <#C760FF>" + localized("Dif_4")},
        {"4_Cara_900_n_1", "<#FFCD70>Cara (s1)" + localized("Notif_camp")},
        {"5_Dora_2_3_1", "<#FFCD70>Dora (s1)" + localized("Notif_myth") + "</color> <gradient=\"MythicText\">" +
                             localized("art_type_2") + " " + localized("art_set_3") + "</gradient>"},
        {"1_Olga_99_10_0_3", ""},
        {"3_Olga", ""},
        {"6_Olga_1_1", ""},
        {"", ""}};
    for (auto& [data, told] : cases) {
        Node& text = *chat.Panel_Chat->add_child();
        chat.ShowTextNotification(data, &text, true);
        EXPECT_EQ(text.text, told) << data;
    }
}

TEST_F(News, PopUpUnlessTheyWereThereBefore) {
    Campaing_Level::CL->total_lastLevel = 1;
    tell("4_Early_1_n_1");
    tell("4_Unheard_1_n_1");  // the chat is still closed
    // Past the level that opens the chat; news told before it must not be stored for later.
    Campaing_Level::CL->total_lastLevel = Tutorial::LevelFor_Chat + 1;
    EXPECT_TRUE(chat.array_notification_achievement.empty());
    tell("4_Read_there_1_n_1");
    EXPECT_FALSE(chat.Notification_player_achievement->playing());
    // With the chat open the player reads news there, so a popup is due once the panel is hidden.
    chat.Panel_Chat->hide();
    tell("4_Later_1_n_1");
    EXPECT_TRUE(chat.Notification_player_achievement->playing());
    EXPECT_TRUE(chat.Text_Root_Notification->text.find("Later") != std::string::npos);
}

TEST_F(News, OnlyThoseThatThePlayerWantsAreShown) {
    poll("1" + message("Hello"));
    tell("4_Cara_1_n_1");
    const std::string news = chat.Text_miniChat->text;
    EXPECT_EQ(said(chat.array_Chat_global), "Hello|" + news);
    chat.SwitchNotifSettings(3);
    // One Hello is the remaining row, the other the mini chat, which falls back to the last
    // message still shown.
    EXPECT_EQ(said(chat.array_Chat_global) + chat.Text_miniChat->text, "HelloHello");
    EXPECT_FALSE(platform.settings.get("income_campaign", true));
    tell("4_Cara_2_n_1");
    EXPECT_EQ(said(chat.array_Chat_global), "Hello");
    chat.SwitchNotifSettings(3);
    // The newest is now the second piece of news, but it reads the same as the first because the
    // level is not part of the sentence.
    EXPECT_EQ(chat.Text_miniChat->text, news);
    // Numbers without a setting must pass without harm.
    for (int nothing : {0, 10, 11, -1}) chat.SwitchNotifSettings(nothing);
}

TEST_F(News, ATapOnANameOpensTheHero) {
    load_known_bundle();
    tell("3_Bob_2_19_1_2");
    const Node& text = *chat.array_Chat_global.back()->Text_notification;
    // Presses and releases at x along the text and tells whether the preview is shown afterwards.
    const auto tap = [&](float x) {
        const Vec2 place = text.world_position().flat() + Vec2{x, 0};
        fingers.press(0, place);
        fingers.release(0);
        run(0.3f);
        return chat.Panel_Preview->Target->shown();
    };
    EXPECT_FALSE(tap(0));
    // Finds where the link begins in steps of 4, so the test does not depend on the width of the
    // words before it. The extra 10 lands inside the link.
    float x = 0;
    while (x < 480 && link_at(text, text.world_position().flat() + Vec2{x, 0}).empty()) x += 4;
    EXPECT_TRUE(tap(x + 10));
    EXPECT_EQ(chat.Text_Name_Unit_Chat->text, localized("name_Angel_4b"));
    EXPECT_EQ(chat.ChatUnit->Star, 8);
    EXPECT_EQ(chat.Star_Chat_info->picture, menu.Star_unit[2]);
    EXPECT_GT(chat.ChatUnit->HP, 0);
}

TEST_F(News, OfALeaderTellHisSkill) {
    // Opens the preview directly; is_leader selects the leader's side instead of the hero's.
    chat.OpenChatLinkPreview({.Type = 12, .Grade = 6, .is_leader = true});
    EXPECT_TRUE(chat.info_right_chat_leader->shown() && !chat.info_right_chat_hero->shown());
    EXPECT_TRUE(chat.ramka_skill_leader_chat->shown());
}
