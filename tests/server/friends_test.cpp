// The practice server's people as friends, on the champions' boards and with their profiles.
#include "practice_account.h"

namespace {

struct People : testing::Test, PracticeAccount {
    // The answer is one flat row with size fields for each person, the id first. A wrong size
    // would cut it in the wrong places and take other fields for ids.
    std::set<std::string> ids(const std::string& operation, std::size_t size) {
        std::set<std::string> found;
        const std::string answer = ask(operation);
        for (const Fields& person : records(split(answer, mark::dash), size)) found.emplace(person[0]);
        return found;
    }
    std::set<std::string> friends() { return ids("m_friendlist_New", 10); }

    // For what is asked without a session.
    std::string look(const std::string& operation, Posted form) {
        // Puts a copy of the account into the world as its only player, so what the operation
        // changes does not reach account. A refusal is thrown; here it becomes its answer text, so
        // that tests can compare it like any other answer.
        player.token = "token";
        player.accounts = {account};
        world.players = {player};
        form.insert({{"tokenPost", "token"}, {"Serv", "1"}, {"MethodType", operation}});
        practice::Fields fields{.form = std::move(form), .now = now};
        try {
            return practice::run_operation(world, "stat_get.php", fields).value();
        } catch (const practice::Refusal& refusal) { return refusal.answer; }
    }
};

TEST_F(People, WhoWasAskedAcceptsAfterAWhile) {
    EXPECT_EQ(ask("m_addFriend", {{"TargetId", "5100"}}), "Done");
    EXPECT_TRUE(ids("m_friendlist_outcome_New", 7).contains("5100"));
    EXPECT_FALSE(friends().contains("5100"));
    // Only the clock moves. The acceptance is found when the next request comes.
    now += 100;
    EXPECT_TRUE(friends().contains("5100"));
    EXPECT_TRUE(ids("m_friendlist_outcome_New", 7).empty());
    EXPECT_EQ(ask("m_addFriend", {{"TargetId", "5100"}}), "Error: 009");
    EXPECT_EQ(ask("m_addFriend", {{"TargetId", "17"}}), "Error: 009");
    EXPECT_EQ(ask("m_deleteFriend", {{"player_delete_id", "5100"}}), "Done_Delete");
    EXPECT_FALSE(friends().contains("5100"));
}

TEST_F(People, WhoAsksIsAcceptedOrNot) {
    auto& asking = account.town.friends.asking;
    asking = {5001, 5002, 5003};
    EXPECT_EQ(ask("m_acceptFriend", {{"player_accept_id", "5001"}}), "1");
    // Asking somebody who has already asked accepts him at once.
    EXPECT_EQ(ask("m_addFriend", {{"TargetId", "5002"}}), "DoubleAccept");
    EXPECT_EQ(ask("m_rejectFriend", {{"player_reject_id", "5003"}}), "Done_Reject");
    EXPECT_TRUE(asking.empty());
    EXPECT_TRUE(friends().contains("5001") && friends().contains("5002") && !friends().contains("5003"));
    EXPECT_EQ(ask("m_acceptFriend", {{"player_accept_id", "5001"}}), "Error: 009");

    practice::begin_day(account, now + practice::seconds_a_day);
    EXPECT_EQ(asking.size(), 1u) << "somebody else comes every day";

    // Fills the list up to 30 with one id; from there on nobody more is accepted.
    account.town.friends.friends.resize(30, 5200);
    asking = {5004};
    EXPECT_EQ(ask("m_acceptFriend", {{"player_accept_id", "5004"}}), "Error: enough_friends");
}

TEST_F(People, AFriendGetsAndSendsAHeartADay) {
    account.town.friends.friends = {5001, 5002};  // the second can be divided by 3: he only answers
    account.hearts = account.hearts_today = 0;
    ASSERT_EQ(5001 % 3, 0);
    // 5001 gives a heart only after he has been sent one. The request for all then has only 5002
    // left: one sent and one received, which makes two hearts. Asked again, it finds nothing to
    // do.
    EXPECT_EQ(ask("m_GetHearth", {{"Friend_id", "5001"}}), "Error: 009");
    EXPECT_EQ(ask("m_SendHearth", {{"Friend_id", "5001"}}), "1");
    EXPECT_EQ(ask("m_SendHearth", {{"Friend_id", "5001"}}), "Error: 009");
    EXPECT_EQ(ask("m_GetHearth", {{"Friend_id", "5001"}}), "1");
    EXPECT_EQ(ask("m_SendGetAllHearth"), "2—2—1—1");
    EXPECT_EQ(ask("m_SendGetAllHearth"), "2—2—0—0");
    // On the new day both friends count again, and 2 + 2 hearts make 4. As 5001 is among those who
    // give, the request must send before it collects.
    now += practice::seconds_a_day;
    practice::begin_day(account, now);
    EXPECT_EQ(ask("m_SendGetAllHearth"), "2—4—2—2");
}

TEST_F(People, EverybodyHasAProfile) {
    for (int id : {1001, 5001, 5250, 907, 911, 924}) {  // himself, two who were made up, and those of his own lists
        // The answer has two halves; within the first, the second part lists six heroes with five
        // fields each.
        const auto parts = fields_of(look("m_get_another_player_0433", {{"player_add_id", std::to_string(id)}}), "‗");
        ASSERT_EQ(parts.size(), 2u) << id;
        EXPECT_EQ(fields_of(parts[1]).size(), 17u) << id;
        EXPECT_EQ(fields_of(fields_of(parts[0], "‖").at(1)).size(), 6 * 5u) << id;
    }
    EXPECT_EQ(look("m_get_another_player_0433", {{"player_add_id", "3"}}), "Error: 009");
    EXPECT_EQ(fields_of(look("m_friendsearchID_New", {{"searchID", "5250"}}))[2], "2") << "he plays on the next server";
    for (auto id : {"3", "", "Olga"}) EXPECT_EQ(look("m_friendsearchID_New", {{"searchID", id}}), "Error: 678");
}

TEST_F(People, TheyClimbTheRankings) {
    const auto first_of = [&](const char* everywhere) {
        const std::string answer = ask("m_getLeaders_0436", {{"typeLeader", "1"}, {"global", everywhere}});
        const auto board = fields_of(std::string(after_first(answer, "⁐").value()));
        EXPECT_EQ(board.size(), 50 * 8u);
        // A row has 8 fields with the score in its fifth. At row 8 this compares field 4 with
        // field 12, so equal scores may follow each other but none may be higher than the one
        // before.
        for (std::size_t row = 8; row < board.size(); row += 8)
            EXPECT_GE(std::stoi(board[row - 4]), std::stoi(board[row + 4]));
        const std::string head(before_first(answer, "⁐").value());
        EXPECT_EQ(fields_of(std::string(after_first(head, "⌓").value())).size(), 6 * 8u);
        return std::stoi(board[4]);
    };
    const int before = first_of("0");
    // Ten days pass in one step and begin_day() is called only for the last, yet the best score
    // must have grown.
    now += 10 * practice::seconds_a_day;
    practice::begin_day(account, now);
    EXPECT_GT(first_of("0"), before);
    EXPECT_GE(first_of("1"), first_of("0"));
    EXPECT_EQ(ask("m_getLeaders_0436", {{"typeLeader", "8"}}), "Error: 009");
}

}  // namespace
