// Guilds on the practice server.
#include <gtest/gtest.h>

#include "engine/text.h"
#include "server/guilds.h"
#include "server/storage.h"

namespace {

using practice::Account;

// Two players, ann and bob, share one world, and now is the clock that their requests carry. Tests
// move the clock by hand and look into the world directly when an answer doesn't tell enough.
struct PracticeGuilds : testing::Test {
    practice::World world;
    int64_t now = 1'700'000'000;

    PracticeGuilds() {
        enter("ann", 1001);
        enter("bob", 1002);
    }
    // The token also serves as session and name, so one word is enough to send requests for a
    // player and to find him again. He gets a single account, on server 1.
    void enter(const std::string& token, int id) {
        practice::Player& player = world.players.emplace_back();
        player.token = player.session = token;
        player.accounts = {practice::new_account(1, id, now)};
        player.accounts[0].name = token;
    }
    // The token must be one that was entered. Don't keep the reference across a request: a
    // successful ask() replaces the whole world, and the old accounts go with it. That's why the
    // tests call game() anew each time.
    Account& game(const std::string& token) {
        return std::ranges::find(world.players, token, &practice::Player::token)->accounts[0];
    }

    // As the server does it: a refusal changes nothing.
    std::string ask(const std::string& token, const char* endpoint, const char* operation,
                    std::map<std::string, std::string> form = {}) {
        // insert() leaves existing keys alone, so a test could put its own token or server into
        // the form and it would win over these.
        form.insert({{"MethodType", operation}, {"tokenPost", token}, {"Session", token}, {"PlayerServ", "1"}});
        practice::Fields fields{.form = std::move(form), .server = 1, .now = now};
        // The operation works on a copy, which becomes the world only when an answer has come
        // back. Just Refusal is caught here; another exception would make the test fail.
        practice::World next = world;
        try {
            std::string answer = practice::run_operation(next, endpoint, fields).value();
            world = std::move(next);
            return answer;
        } catch (const practice::Refusal& refusal) { return refusal.answer; }
    }
    std::string view(const std::string& token, const char* operation, std::map<std::string, std::string> form = {}) {
        return ask(token, "stat_get.php", operation, std::move(form));
    }
    std::string set(const std::string& token, const char* operation, std::map<std::string, std::string> form = {}) {
        return ask(token, "stat_set.php", operation, std::move(form));
    }
    // Founds a guild with valid values except perhaps for the name, so a refusal comes from the
    // name or from the state of the player.
    std::string found(const std::string& token, const std::string& name = "Night Shift") {
        return set(token, "m_createguild",
                   {{"nameguild", name},
                    {"infoguild", ""},
                    {"guild_flag_type", "07"},
                    {"guild_flag_logo", "3"},
                    {"guild_requirement", "5"},
                    {"guild_language", "0"}});
    }
    // Ann is the one who gives the order, whether she still leads or not.
    std::string rule(const char* operation, int target) {
        return view("ann", operation, {{"targetMember", std::to_string(target)}});
    }
    // Fields count from 0. The piece is copied into a string of its own because values ends with
    // this function.
    std::string start_value(const std::string& token, int field) {
        const std::string values = ask(token, "stat_get.php", "m_get_start_value_0437");
        return std::string(split(values, mark::dash)[field]);
    }
};

TEST_F(PracticeGuilds, AFoundedGuildIsThereAfterARestart) {
    game("ann").crystals = 600;
    EXPECT_EQ(found("ann", "A—B"), "Error: 008");
    EXPECT_EQ(found("ann", "A"), "Error: 050");
    // Founding costs 500 of the 600 crystals. The two refused names before it have cost nothing,
    // or the answer would be lower.
    EXPECT_EQ(found("ann"), "100");
    EXPECT_EQ(found("ann"), "Error: 009");  // he is in one
    // The flag type was sent as 07 and comes back as the number 7. The empty text about the guild
    // leaves two dashes side by side.
    EXPECT_TRUE(view("ann", "m_getguildInfo").starts_with("1⊡Night Shift—1——7—3—5—0—"));
    EXPECT_EQ(view("ann", "m_checkGuild"), "1");
    EXPECT_EQ(start_value("ann", 14), std::to_string(world.guilds[0].id));
    // 21600 seconds are the six hours that a new member has to wait for expeditions.
    EXPECT_EQ(start_value("ann", 29) + " " + start_value("ann", 31), "0 21600");
    // Three answers together give just two characters, so one of them is empty for a player
    // without a guild.
    EXPECT_EQ(view("bob", "m_checkGuild") + start_value("bob", 14) + start_value("bob", 29), "00");
}

TEST_F(PracticeGuilds, PlayersJoinWhatTakesThem) {
    game("bob").level = 20;
    EXPECT_TRUE(view("bob", "m_getguildInfo").starts_with("0⊡4—Nachtwache—"));      // the first in the list that does
    EXPECT_EQ(view("bob", "m_joinguild", {{"Selectedguild", "1"}}), "Error: 009");  // from level 70
    EXPECT_EQ(view("bob", "m_joinguild", {{"Selectedguild", "5"}}), "Error: 009");  // takes nobody
    EXPECT_EQ(view("bob", "m_joinguild", {{"Selectedguild", "99"}}), "Error: 009");
    // The refused requests have left no guild behind in the world.
    EXPECT_TRUE(world.guilds.empty());
    EXPECT_EQ(view("bob", "m_joinguild", {{"Selectedguild", "10"}}), "1");
    // Read after joining, so that the comparison below measures the quest alone.
    const int joined = game("bob").achievements[20].progress;
    EXPECT_EQ(set("bob", "m_joinGuildQuest"), "1");
    EXPECT_EQ(set("bob", "m_joinGuildQuest"), "Error: 009");
    EXPECT_EQ(game("bob").achievements[20].progress, joined + 1);
    EXPECT_TRUE(view("bob", "m_getMembersguild").starts_with("3‗"));
    EXPECT_EQ(view("bob", "m_dissolveGuild"), "Error: 009");
    EXPECT_EQ(view("bob", "m_exitguild"), "1");
    // A player without a guild gets this answer, which has no colon, and not the usual "Error:
    // 009".
    EXPECT_EQ(view("bob", "m_exitguild"), "Error 127");
    EXPECT_EQ(view("bob", "m_getMembersguild"), "Error 127");
}

TEST_F(PracticeGuilds, EverybodyElseHasHisGuildToo) {
    const std::string somebody = std::to_string(practice::rival(1).id);
    // This somebody is neither ann nor bob, the two players in the world, yet his profile has to
    // name a guild.
    const std::string profile = view("bob", "m_get_another_player_0433", {{"player_add_id", somebody}, {"Serv", "1"}});
    EXPECT_NE(profile.find("—The Old Vault—15—3—"), std::string::npos) << profile;
}

TEST_F(PracticeGuilds, TheLeaderRulesAndBetweenThemOfficers) {
    // The steps build on each other: bob joins, becomes an officer, then the leader, and only then
    // can he remove ann and dissolve the guild.
    found("ann");
    const std::string id = std::to_string(world.guilds[0].id);
    view("bob", "m_joinguild", {{"Selectedguild", id}});
    EXPECT_EQ(view("bob", "m_kickMember", {{"targetMember", "1001"}}), "Error: 009");
    EXPECT_EQ(rule("m_newLeader", 1002), "Error: 009");  // no officer yet
    EXPECT_EQ(rule("m_upMember", 1002), "1");
    EXPECT_EQ(view("ann", "m_exitguild"), "Error: 009");  // who leads can't go
    EXPECT_EQ(rule("m_newLeader", 1002), "1");
    // Ann has just handed over the lead, so the order that was hers a moment ago is refused.
    EXPECT_EQ(rule("m_kickMember", 1002), "Error: 009");
    EXPECT_EQ(view("bob", "m_kickMember", {{"targetMember", "1001"}}), "1");
    // Guild 0 means that the player is in none.
    EXPECT_EQ(game("ann").town.membership.guild, 0);
    EXPECT_EQ(view("bob", "m_dissolveGuild"), "1");
    EXPECT_EQ(game("bob").town.membership.guild, 0);
    EXPECT_TRUE(world.guilds.empty());
}

TEST_F(PracticeGuilds, WhoeverDeletesHisGameLeavesNoTrace) {
    found("ann");
    view("bob", "m_joinguild", {{"Selectedguild", std::to_string(world.guilds[0].id)}});
    // Called directly and not through a request, so it changes the world at once, without the copy
    // that ask() makes.
    practice::take_out_of_guild(world, game("bob"));
    EXPECT_FALSE(practice::guild_with(world, 1002));
    view("bob", "m_exitguild");
    practice::take_out_of_guild(world, game("ann"));
    // Ann was the last member, and the guild goes with her.
    EXPECT_TRUE(world.guilds.empty());
    // Calling it again for somebody who is in no guild must do no harm.
    practice::take_out_of_guild(world, game("ann"));
}

TEST_F(PracticeGuilds, CoinsBuySkills) {
    found("ann");
    const auto buy = [&](const char* tree) {
        return set("ann", "m_upgradeSkillTree", {{"typeTree", tree}, {"numberSkill", "1"}});
    };
    EXPECT_EQ(buy("1"), "1");  // the founder's crystals were the guild's first coins
    // The first purchase has used up the coins, and 003 is the answer to a lack of them.
    EXPECT_EQ(buy("1"), "Error: 003");
    practice::give_guild_coins(world, game("ann"), 600, 60);
    // A copy of the number, since the purchases below replace the account.
    const int energy = game("ann").max_energy;
    EXPECT_EQ(buy("1") + buy("2"), "11");
    EXPECT_TRUE(view("ann", "m_GetGuildTree").starts_with("2—0—"));
    EXPECT_EQ(game("ann").max_energy, energy + 1);
    // The coins of the guild and her own add up to 0, so the two skills have cost exactly the 600
    // and 60 given above.
    EXPECT_EQ(world.guilds[0].coins + game("ann").town.membership.coins, 0);
    EXPECT_EQ(view("ann", "m_freeTreeSkill"), "Error: 009");
}

TEST_F(PracticeGuilds, ExpeditionsTakeTheirTimeAndBringCoins) {
    found("ann");
    EXPECT_EQ(set("ann", "m_refreshTimerExpedition"), "Error: 009");  // a new member rests
    now += 6 * 3600;
    const std::string list = set("ann", "m_refreshTimerExpedition");
    // The test stops here if the list is wrong, because the next line reads a number from it.
    ASSERT_EQ(split(list, mark::dash).size(), 7);
    // stoi stops at the first dash, so this is the length of the first expedition.
    const int minutes = std::stoi(list);
    const auto first = [&](const char* operation) { return set("ann", operation, {{"value", "1"}}); };
    EXPECT_EQ(first("m_rewardExpedition"), "Error: 009");
    EXPECT_EQ(first("m_selectExpedition"), "1");
    EXPECT_EQ(set("ann", "m_selectExpedition", {{"value", "2"}}), "Error: 009");  // one at a time
    EXPECT_EQ(first("m_rewardExpedition"), "Error: 009");
    // Field 33 holds the seconds that are left, field 44 the number of the chosen expedition.
    EXPECT_EQ(start_value("ann", 33) + " " + start_value("ann", 44), std::to_string(60 * minutes) + " 1");
    now += 60 * minutes;
    EXPECT_EQ(first("m_rewardExpedition"),
              practice::join(1, 10 * minutes, 500 + minutes, int(std::ceil(minutes * 0.6f)), 20));
    EXPECT_EQ(first("m_selectExpedition"), "Error: 009");
    EXPECT_EQ(start_value("ann", 34), "0");
}

TEST_F(PracticeGuilds, NobodyWaitsForAClockThatWasPutBack) {
    // All in seconds. The month is far longer than a rest or an expedition, so a wait that still
    // counted from the old clock would show at once.
    constexpr int month = 30 * 86400, rest = 6 * 3600, longest = 24 * 3600;
    found("ann");
    now -= month;
    // The wait is a full rest again, not a rest and a month.
    EXPECT_EQ(start_value("ann", 31), std::to_string(rest));
    now += rest;
    set("ann", "m_refreshTimerExpedition");
    EXPECT_EQ(set("ann", "m_selectExpedition", {{"value", "1"}}), "1");
    now -= month;
    // The same for an expedition under way: with the clock a month back, no more than the longest
    // one may be left.
    EXPECT_LE(std::stoi(start_value("ann", 33)), longest);
    now += longest;
    EXPECT_TRUE(set("ann", "m_rewardExpedition", {{"value", "1"}}).starts_with("1—"));
}

}  // namespace
