/*
 * Talks to the practice server's chat as one player whose clock moves when the test moves it. Each
 * request runs against the same World, and the server fills in what others have said since the
 * last one, so a test asks, advances now and asks again. Answers come as flat lists of fields: one
 * leading field, then 14 for each message, which is why tests reason with sizes like 15, 29 and
 * 43. Translations and voices are checked directly, without a request.
 */
#include <nlohmann/json.hpp>

#include "engine/speaker.h"
#include "engine/text.h"
#include "practice_account.h"
#include "server/guilds.h"
#include "server/small_talk.h"

namespace {

struct ServerChat : testing::Test {
    practice::World world;
    int64_t now = 1'700'000'000;
    // Looked up at each call, because a reference into the nested vectors would not outlive their
    // growth.
    practice::Account& account() { return world.players[0].accounts[0]; }

    ServerChat() {
        practice::Player& player = world.players.emplace_back();
        player.token = "token", player.session = "session";
        player.accounts.push_back(practice::new_account(1, 1001, now));
        // The underscore is there on purpose: news uses it to separate its fields, so the name has
        // to be changed before it is put in one.
        account().name = "Olga_1";
    }
    std::string ask(std::string_view endpoint, PracticeAccount::Posted form, int server = 1) {
        // Keys that are already in the form keep their values, as insert doesn't overwrite. A test
        // can thus send a wrong session of its own.
        form.insert({{"tokenPost", "token"}, {"Session", "session"}, {"PlayerServ", "1"}});
        practice::Fields fields{.form = std::move(form), .server = server, .now = now};
        try {
            return practice::run_operation(world, endpoint, fields).value();
        } catch (const practice::Refusal& refusal) { return refusal.answer; }
    }
    std::vector<std::string> chat(int channel, PracticeAccount::Posted form = {}) {
        // Asks for everything from the beginning unless the caller names a last message.
        form.insert({{"typeChat", std::to_string(channel)}, {"chatLastID", "0"}});
        return fields_of(ask("chat_control.php", std::move(form), 0));
    }
    std::vector<std::string> private_chats(const std::string& operation) {
        return fields_of(
            ask(operation == "m_getOpenChats" ? "stat_get.php" : "stat_set.php", {{"MethodType", operation}}));
    }
};

TEST_F(ServerChat, PeopleTalkWhileThePlayerIsAway) {
    // text counts from 1 within a message, hence the - 1 where it is used.
    constexpr std::size_t fields = 14, text = 4;
    const auto first = chat(1);
    ASSERT_GT(first.size(), 10 * fields);
    EXPECT_EQ((first.size() - 1) % fields, 0u);
    // The first field is the number of the latest message. Asking for what came after it leaves
    // that field alone.
    EXPECT_EQ(chat(1, {{"chatLastID", first[0]}}).size(), 1u);
    now += 3600;
    // The long dash separates fields in answers and a line break would disturb them, so they come
    // back as a hyphen and a space. The word "Error:" in a message must not turn the answer into a
    // refusal.
    const auto written = chat(1, {{"text_chat", "Hello — Error: all\nof you"}, {"answer", "Bob"}});
    EXPECT_GT(std::stoi(written[0]), std::stoi(first[0]) + 10);
    const std::size_t last = written.size() - fields;
    EXPECT_EQ(written[last] + written[last - 1 + text], "1001Hello - Error: all of you");
    EXPECT_EQ(written[last + 10], "Bob");
}

TEST_F(ServerChat, APartnerAnswers) {
    const auto open = private_chats("m_getOpenChats");
    ASSERT_EQ(open.size(), 2u);
    EXPECT_EQ(private_chats("m_checkPrivate"), open);
    // 15 = 1 + 14, a single message. Reading it also takes the chat off the list of unread ones,
    // as the next check shows.
    EXPECT_EQ(chat(4, {{"targetId", open[0]}}).size(), 15u);
    EXPECT_EQ(private_chats("m_checkPrivate"), std::vector<std::string>{""});
    EXPECT_EQ(chat(4, {{"targetId", open[0]}, {"text_chat", "Hi"}}).size(), 29u);
    now += 60;
    // After a minute the partner has answered, so the chat is unread again and holds three
    // messages: 1 + 3 x 14 = 43.
    EXPECT_EQ(private_chats("m_checkPrivate"), open);
    EXPECT_EQ(chat(4, {{"targetId", open[0]}}).size(), 43u);
    EXPECT_EQ(ask("stat_set.php", {{"MethodType", "m_blockPlayerChatNew"}, {"targetID", open[0]}}), "1");
    EXPECT_EQ(account().blocked.back().name, open[1]);
    EXPECT_EQ(private_chats("m_getOpenChats"), std::vector<std::string>{""});
}

// In "Everybody", and in a guild whose people write German.
TEST_F(ServerChat, SomebodyAnswersThePlayer) {
    world.guilds.push_back(practice::all_guilds(world).at(3));
    account().town.membership.guild = world.guilds[0].id;
    const auto replies = [&] {
        std::vector<practice::Message> all = world.chat;
        std::erase_if(all, [](auto& message) { return message.answered != "Olga_1"; });
        return all;
    };
    for (int channel : {1, 2}) {
        chat(channel);
        // Looks for a written message by a person in this channel. News has a writer without id,
        // and messages outside guilds have guild 0.
        const auto asked = std::ranges::find_if(world.chat, [&](auto& message) {
            return (message.guild != 0) == (channel == 2) && message.writer.id && message.voice_path.empty();
        });
        ASSERT_NE(asked, world.chat.end());
        // Copied before the next request, which can add to world.chat and leave the iterator
        // dangling.
        const std::string name = asked->writer.name;
        chat(channel, {{"text_chat", "Any tips?"}, {"answer", name}});
        chat(channel);
        // The clock hasn't moved, so the count is still that of the channels before: 0 for the
        // first and 1 for the second.
        EXPECT_EQ(std::ssize(replies()), channel - 1) << "he takes a moment";
        // The second hour shows that the question isn't answered twice.
        for (int hour = 0; hour < 2; ++hour) {
            now += 3600;
            chat(channel);
            ASSERT_EQ(std::ssize(replies()), channel) << "once";
        }
        EXPECT_EQ(replies().back().writer.name, name);
    }
    const auto& known = practice::chat_design().replies_to_questions;
    // The last reply comes from the guild, so its text must be the German form of a line meant for
    // questions.
    EXPECT_TRUE(std::ranges::any_of(known, [&](auto& line) { return line.at("de") == replies().back().text; }));
}

TEST_F(ServerChat, PeopleDifferAndSoDoTheirNews) {
    std::set<int> bubbles;
    std::set<std::string> news, leaders, artefacts, difficulties, voices;
    for (int day = 0; day < 100; ++day) {
        now += practice::seconds_a_day;
        chat(1);
        for (const practice::Message& message : world.chat) {
            const Fields fields = split(message.text, "_");
            if (message.writer.id) {
                bubbles.insert(message.frame);
                voices.insert(message.voice_path);
                continue;
            }
            const std::string kind(fields[0]);
            // The key joins the kind of news with its variant, which is in field 3 for kind 4 and
            // in field 4 for the others. Kind 5 has no variant.
            news.insert(kind + std::string(kind == "4" ? fields[3] : kind == "5" ? "" : fields[4]));
            (kind < "3" ? leaders : kind == "4" ? difficulties : artefacts).emplace(fields[2]);
        }
    }
    EXPECT_EQ(bubbles, (std::set{1, 2, 3, 4}));
    EXPECT_EQ(news, (std::set<std::string>{"10", "11", "20", "21", "30", "31", "4e", "4n", "5"}));
    // The multiples of 268, the number of levels in a difficulty, from 1 x 268 to 5 x 268.
    EXPECT_EQ(difficulties, (std::set<std::string>{"268", "536", "804", "1072", "1340"}));
    EXPECT_GT(leaders.size(), 10u);
    EXPECT_GT(artefacts.size(), 5u);
    EXPECT_GT(voices.size(), 20u);
}

TEST_F(ServerChat, EachLineIsTranslated) {
    const practice::ChatDesign& design = practice::chat_design();
    for (const auto* lines : {&design.greetings, &design.remarks, &design.replies, &design.replies_to_questions})
        for (const auto& line : *lines)
            for (auto& [from, text] : line)
                for (const char* to : {"en", "de", "fr", "ru"}) {
                    // Parsing without exceptions gives a discarded value for bad text, so the
                    // assertion below can name the line that failed.
                    const auto answer = nlohmann::json::parse(practice::translate_line(text, to), nullptr, false);
                    ASSERT_TRUE(answer.is_array()) << text << " to " << to;
                    std::string all;
                    // A translation may arrive in several pieces, and together they must give the
                    // whole line.
                    for (auto& piece : answer[0]) all += piece[0].get<std::string>();
                    EXPECT_EQ(all, line.at(to));
                }
    EXPECT_EQ(practice::translate_line("Whatever a player writes", "de"), "");
}

TEST_F(ServerChat, AVoiceMessageLastsAsLongAsItSays) {
    constexpr int rate = 16000;
    std::set<std::string> heard;
    for (int turn = 0; turn < std::ssize(practice::chat_design().voices); ++turn)
        for (int writer : {5001, 5002}) {
            practice::Person speaker;
            speaker.id = writer;
            const practice::Message message = practice::voice_of(speaker, turn);
            // The third part of the path names the phrase that the recording is made from.
            const auto phrase = split(message.voice_path, "/")[2];
            const std::string voice = practice::made_up_voice(std::string(phrase), writer);
            EXPECT_NEAR(read_samples(voice, rate).size() / double(rate), message.voice_seconds, 1);
            heard.insert(voice);
        }
    // A set drops equal recordings, so the full count proves that the two writers sound different
    // in each phrase.
    EXPECT_EQ(heard.size(), 2 * practice::chat_design().voices.size()) << "each in his own voice";
    EXPECT_EQ(practice::made_up_voice("All_This", 5001), "");
}

TEST_F(ServerChat, PeopleTalkOnWhenTheClockWasPutBack) {
    const int before = std::stoi(chat(1)[0]);
    const std::string partner = private_chats("m_getOpenChats")[0];
    chat(4, {{"targetId", partner}, {"text_chat", "Hi"}});
    now -= 30 * practice::seconds_a_day;
    // This request lets the server see the earlier time. Without care for that, people would stay
    // silent until the clock had caught up 30 days.
    chat(1);
    now += 3600;
    EXPECT_GT(std::stoi(chat(1)[0]), before + 10);
    // The answer that was due before the change must still come: the first message, "Hi" and the
    // reply make 43 fields.
    EXPECT_EQ(chat(4, {{"targetId", partner}}).size(), 43u) << "he answers";
}

TEST_F(ServerChat, RefusesWhomItDoesNotKnow) {
    const auto refused = [](const std::vector<std::string>& answer) { return answer[0]; };
    // The player has joined no guild, so there is no guild channel for him.
    EXPECT_EQ(refused(chat(2)), "Error: 005");
    EXPECT_EQ(refused(chat(4, {{"targetId", "1"}})), "Error: 009");
    EXPECT_EQ(refused(chat(1, {{"Session", "another"}})), "Error: 001");
    EXPECT_EQ(refused(chat(1, {{"text_chat", "  "}})), "Error: 008");
    // An empty chat with a known partner is no mistake and isn't refused.
    EXPECT_EQ(chat(4, {{"targetId", "5007"}})[0], "");  // nobody has said anything
}

TEST_F(ServerChat, TellsWhatThePlayerHasAchieved) {
    account().items["Contr_G"] = 100;
    // Signs 10 x 10 = 100 contracts and counts the news about the player, in which his name is
    // written with a space.
    const auto sign = [&](const std::string& told) {
        for (int i = 0; i < 10; ++i)
            ask("summon_leader.php",
                {{"MethodType", "contract"}, {"typeSummon", "2"}, {"countSummon", "10"}, {"ChatNotif", told}});
        return std::ranges::count_if(world.chat, [](auto& news) { return news.text.starts_with("2_Olga 1_"); });
    };
    // Enough for both calls of sign(), so the second isn't refused for want of contracts.
    account().items["Contr_G"] = 200;
    EXPECT_EQ(sign("0"), 0);
    EXPECT_GT(sign("1"), 0);
}

}  // namespace
