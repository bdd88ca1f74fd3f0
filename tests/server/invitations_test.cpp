/*
 * Invitations are tested from both sides: the rewards that the progress of invited friends brings,
 * and those that a player gets for having an inviter. The requests go through a PracticeAccount,
 * and the tests set progress and days directly. The last test compares the gifts in the scene's
 * panel with the server's table, because the scene credits by its own numbers.
 */
#include "items/goods.h"
#include "main_scene.h"
#include "menu/reward_stars.h"
#include "player/referal_control.h"
#include "practice_account.h"
#include "server/people.h"

namespace {

using Posted = PracticeAccount::Posted;

struct PracticeInvitations : testing::Test {
    PracticeAccount game;
    practice::Account& account = game.account;

    static practice::Invited invited(int id, int progress) {
        practice::Invited one;
        one.person.id = id;
        one.progress = progress;
        return one;
    }
    // Track 1 and place 2 give "rew_1_2"; of is the id of the friend whose progress counts.
    std::string claim(int track, int place, int of) {
        const std::string reward = "rew_" + std::to_string(track) + "_" + std::to_string(place);
        return game.ask("m_GetRewardReferral", {{"reward", reward}, {"RefId", std::to_string(of)}});
    }
    std::string claim_own(const char* reward) { return game.ask("m_GetRewardReferralMy", {{"reward", reward}}); }
};

TEST_F(PracticeInvitations, AFriendsProgressBringsEachRewardOnce) {
    account.invited = {invited(501, 100)};
    account.items["Key2"] = 0;
    EXPECT_EQ(claim(1, 1, 501), "3");
    EXPECT_EQ(account.items["Key2"], 3);
    EXPECT_EQ(fields_of(claim(1, 2, 501)).size(), 4u) << "a hero";
    // Refused are a second claim, a place beyond this progress, id 0 for no friend, a stranger and
    // a track that doesn't exist.
    for (const std::string& answer :
         {claim(1, 1, 501), claim(1, 3, 501), claim(2, 1, 0), claim(1, 2, 7), claim(9, 1, 501)})
        EXPECT_EQ(answer, "Error: 009");
    const auto told = fields_of(game.ask("m_checkRef"));
    // One mark for each of the first three places: two are claimed, the third isn't.
    EXPECT_EQ(told[1] + told[2] + told[3], "110");

    EXPECT_EQ(fields_of(game.ask("m_DeleteRef", {{"refID", "501"}}))[43], "0");
    EXPECT_EQ(game.ask("m_DeleteRef", {{"refID", "0"}}), "Error: 009");
}

TEST_F(PracticeInvitations, OwnRewardsNeedAnInviter) {
    // One character stands for one level, so this is a campaign with 140 levels won.
    account.campaign[0] = std::string(140, '3');
    EXPECT_EQ(claim_own("rew_my_1_1"), "Error: no_inviter");
    for (const char* code : {"FRIEND1", "FRIEND9999", "friend5013"})
        EXPECT_EQ(game.ask("m_activateRef", {{"CodeRef", code}}), "Error: unknown_code");
    const std::string inviter = std::to_string(practice::rival(7).id);
    // The wrong codes above have set no inviter, so a good one still works. After it the choice is
    // final.
    EXPECT_EQ(game.ask("m_activateRef", {{"CodeRef", "FRIEND" + inviter}}), inviter);
    EXPECT_EQ(game.ask("m_activateRef", {{"CodeRef", "FRIEND" + inviter}}), "Error: 009");
    EXPECT_EQ(fields_of(game.ask("m_check_timeDungAfk_0433"))[16], inviter);
    EXPECT_EQ(claim_own("rew_my_1_3"), "1");
    EXPECT_EQ(claim_own("rew_my_1_3"), "Error: 009");
    EXPECT_EQ(claim_own("rew_my_1_4"), "Error: 009") << "140 levels aren't enough";
}

TEST_F(PracticeInvitations, ThreeAtTheEndEarnAFrame) {
    account.invited.assign(6, invited(501, 400));
    // One point short of the 400 that count as the end, so the second three aren't complete yet.
    account.invited[5].progress = 399;
    const auto choose = [&](const char* operation, const char* frame) {
        return game.ask(operation, {{"numberFrame", frame}});
    };
    EXPECT_EQ(choose("m_ChangeAvatarFrame", "12"), "Error: 009");
    EXPECT_EQ(game.ask("m_GetRewardReferralFinal", {{"number", "1"}}), "1");
    EXPECT_EQ(choose("m_ChangeAvatarFrame", "12"), "1");
    EXPECT_EQ(game.ask("m_GetRewardReferralFinal", {{"number", "2"}}), "Error: 009");
    // The new day gives the sixth friend the point he lacks. It is passed on as a date; game.now
    // stays as it is.
    practice::begin_day(account, game.now + practice::seconds_a_day);
    EXPECT_EQ(choose("m_ChangeChatFrame", "4"), "Error: 009");
    EXPECT_EQ(game.ask("m_GetRewardReferralFinal", {{"number", "2"}}), "1");
    EXPECT_EQ(choose("m_ChangeChatFrame", "4"), "1");
}

TEST_F(PracticeInvitations, SomebodyComesToEachFreePlace) {
    account.invited.clear();
    const auto after_a_week = [&] {
        // The clock moves on within the call, so each of the seven days begins one day after the
        // last.
        for (int day = 0; day < 7; ++day) practice::begin_day(account, game.now += practice::seconds_a_day);
        // A place with id 0 is empty and doesn't count.
        return std::ranges::count_if(account.invited, [](const auto& one) { return one.person.id != 0; });
    };
    EXPECT_EQ(after_a_week(), 3) << "the others wait for the frame of the first three";
    game.ask("m_DeleteRef", {{"refID", std::to_string(account.invited[0].person.id)}});
    EXPECT_EQ(after_a_week(), 3);
    // With the first three at the end their frame can be claimed, and that opens the next three
    // places.
    for (int place = 0; place < 3; ++place) account.invited[place].progress = 400;
    game.ask("m_GetRewardReferralFinal", {{"number", "1"}});
    EXPECT_EQ(after_a_week(), 6);
}

TEST_F(PracticeInvitations, WhoGetsFarByHimselfIsNotInvitedAnyMore) {
    account.level = 25;
    practice::close_invitation(account);
    // The inviter is "0" from here on, and even a code is refused.
    EXPECT_EQ(account.town.post.inviter, "0");
    EXPECT_EQ(game.ask("m_activateRef", {{"CodeRef", "FRIEND5001"}}), "Error: 009");
}

// The game credits what its scene shows.
TEST_F(PracticeInvitations, TheSceneShowsWhatIsGiven) {
    // The scene has to exist before the panel is taken from RF.
    MainScene scene;
    const Referal_control& panel = *Referal_control::RF;
    const std::vector<int>& gifts = practice::table("invitation_gifts");
    int place = 0;
    for (auto* track : {&panel.reward_slot_my_1, &panel.reward_slot_my_2})
        for (auto& chest : *track) {
            // The table is a flat list of pairs, code and count. Place 7 has its code at 14 and
            // its count at 15.
            const int code = gifts.at(2 * place), count = gifts.at(2 * place + 1);
            // Where stars_of_reward gives something, the count isn't compared.
            EXPECT_TRUE(stars_of_reward(code) || chest->countReward == count) << place;
            // The number starts again after five places, so place 7 is number 3 of the second
            // track. place moves on here, after its last use.
            EXPECT_EQ(chest->rew_number, place++ % 5 + 1);
        }
    EXPECT_EQ(place, 10);
    EXPECT_EQ(panel.reward_slot_1[0]->countReward, gifts[1]);
    // Index 11 is the count of place 5, the first of the second track.
    EXPECT_EQ(panel.reward_slot_6[0]->countReward, gifts[11]);
}

}  // namespace
