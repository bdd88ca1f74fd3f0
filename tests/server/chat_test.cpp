#include "engine/text.h"
#include "practice_account.h"

namespace {

struct ServerChat : testing::Test {
    practice::World world;
    int64_t now = 1'700'000'000;
    practice::Account& account() { return world.players[0].accounts[0]; }

    ServerChat() {
        practice::Player& player = world.players.emplace_back();
        player.token = "token", player.session = "session";
        player.accounts.push_back(practice::new_account(1, 1001, now));
        account().name = "Olga_1";
    }
    std::string ask(std::string_view endpoint, PracticeAccount::Posted form, int server = 1) {
        form.insert({{"tokenPost", "token"}, {"Session", "session"}, {"PlayerServ", "1"}});
        practice::Fields fields{.form = std::move(form), .server = server, .now = now};
        try {
            return practice::run_operation(world, endpoint, fields).value();
        } catch (const practice::Refusal& refusal) { return refusal.answer; }
    }
    std::vector<std::string> chat(int channel, PracticeAccount::Posted form = {}) {
        form.insert({{"typeChat", std::to_string(channel)}, {"chatLastID", "0"}});
        return fields_of(ask("chat_control.php", std::move(form), 0));
    }
    std::vector<std::string> private_chats(const std::string& operation) {
        return fields_of(
            ask(operation == "m_getOpenChats" ? "stat_get.php" : "stat_set.php", {{"MethodType", operation}}));
    }
};

TEST_F(ServerChat, PeopleTalkWhileThePlayerIsAway) {
    constexpr std::size_t fields = 14, text = 4;
    const auto first = chat(1);
    ASSERT_GT(first.size(), 10 * fields);
    EXPECT_EQ((first.size() - 1) % fields, 0u);
    EXPECT_EQ(chat(1, {{"chatLastID", first[0]}}).size(), 1u);
    now += 3600;
    EXPECT_GT(std::stoi(chat(1)[0]), std::stoi(first[0]) + 10);
    const auto written = chat(1, {{"text_chat", "Hello — Error: all\nof you"}, {"answer", "Bob"}});
    const std::size_t last = written.size() - fields;
    EXPECT_EQ(written[last] + written[last - 1 + text], "1001Hello - Error: all of you");
    EXPECT_EQ(written[last + 10], "Bob");
}

TEST_F(ServerChat, APartnerAnswers) {
    const auto open = private_chats("m_getOpenChats");
    ASSERT_EQ(open.size(), 2u);
    EXPECT_EQ(private_chats("m_checkPrivate"), open);
    EXPECT_EQ(chat(4, {{"targetId", open[0]}}).size(), 15u);
    EXPECT_EQ(private_chats("m_checkPrivate"), std::vector<std::string>{""});
    EXPECT_EQ(chat(4, {{"targetId", open[0]}, {"text_chat", "Hi"}}).size(), 29u);
    now += 60;
    EXPECT_EQ(private_chats("m_checkPrivate"), open);
    EXPECT_EQ(chat(4, {{"targetId", open[0]}}).size(), 43u);
    EXPECT_EQ(ask("stat_set.php", {{"MethodType", "m_blockPlayerChatNew"}, {"targetID", open[0]}}), "1");
    EXPECT_EQ(account().blocked.back().name, open[1]);
    EXPECT_EQ(private_chats("m_getOpenChats"), std::vector<std::string>{""});
}

TEST_F(ServerChat, PeopleTalkOnWhenTheClockWasPutBack) {
    const int before = std::stoi(chat(1)[0]);
    const std::string partner = private_chats("m_getOpenChats")[0];
    chat(4, {{"targetId", partner}, {"text_chat", "Hi"}});
    now -= 30 * practice::seconds_a_day;
    chat(1);
    now += 3600;
    EXPECT_GT(std::stoi(chat(1)[0]), before + 10);
    EXPECT_EQ(chat(4, {{"targetId", partner}}).size(), 43u) << "he answers";
}

TEST_F(ServerChat, RefusesWhomItDoesNotKnow) {
    const auto refused = [](const std::vector<std::string>& answer) { return answer[0]; };
    EXPECT_EQ(refused(chat(2)), "Error: 005");
    EXPECT_EQ(refused(chat(4, {{"targetId", "1"}})), "Error: 009");
    EXPECT_EQ(refused(chat(1, {{"Session", "another"}})), "Error: 001");
    EXPECT_EQ(refused(chat(1, {{"text_chat", "  "}})), "Error: 008");
    EXPECT_EQ(chat(4, {{"targetId", "5007"}})[0], "");  // nobody has said anything
}

TEST_F(ServerChat, TellsWhatThePlayerHasAchieved) {
    account().items["Contr_G"] = 100;
    const auto sign = [&](const std::string& told) {
        for (int i = 0; i < 10; ++i)
            ask("summon_leader.php",
                {{"MethodType", "contract"}, {"typeSummon", "2"}, {"countSummon", "10"}, {"ChatNotif", told}});
        return std::ranges::count_if(world.chat, [](auto& news) { return news.text.starts_with("2_Olga 1_"); });
    };
    account().items["Contr_G"] = 200;
    EXPECT_EQ(sign("0"), 0);
    EXPECT_GT(sign("1"), 0);
}

}  // namespace
