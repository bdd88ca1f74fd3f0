/*
 * Letters are read, claimed and deleted by the time they carry, and the tests check what the
 * account gains. Reading tells the gifts without paying them; m_getMailGift pays once, and only
 * then may the letter go. The codes written in a letter are tried out as a player would type them.
 */
#include "engine/words.h"
#include "practice_account.h"
#include "server/people.h"

namespace {

// Requests name a letter by its time, so this serves as its id.
std::string id_of(const practice::Letter& letter) { return std::to_string(letter.time); }

TEST(PracticeLetters, BringTheirGiftsOnce) {
    PracticeAccount game;
    auto& account = game.account;
    // A copy, because the letter itself is deleted further down while its id is still needed.
    const practice::Letter welcome = account.letters.at(0);
    const auto about = [&](const char* operation) { return game.ask(operation, {{"id_time", id_of(welcome)}}); };
    account.crystals = 0;
    const std::size_t heroes = account.hero_cards.size();

    const auto told = fields_of(about("m_readMail"));
    ASSERT_EQ(told.size(), 9u);
    // The letter carries the key of its text, not the text.
    EXPECT_EQ(told[0], "MessageMail_1");
    EXPECT_TRUE(account.letters[0].read);
    EXPECT_EQ(about("m_deleteMail"), "Error: 009") << "its gifts wait";

    const auto hero = fields_of(about("m_getMailGift"));
    EXPECT_EQ(account.crystals, std::stoi(told[2]));
    ASSERT_EQ(account.hero_cards.size(), heroes + 1);
    EXPECT_EQ(hero[2], std::to_string(account.hero_cards.back().id));
    // The letter describes the hero without his id, which is hero[2] and is known only when he is
    // given.
    EXPECT_EQ(told[8], hero[0] + "/" + hero[1] + "/" + hero[3]);
    EXPECT_EQ(about("m_getMailGift"), "Error: 009");
    EXPECT_EQ(about("m_deleteMail"), "1");
    EXPECT_EQ(about("m_readMail"), "Error: 009");
}

TEST(PracticeLetters, TellTheCodesThatThePlayerNeeds) {
    PracticeAccount game;
    const auto told = fields_of(game.ask("m_readMail", {{"id_time", id_of(game.account.letters.at(1))}}));
    const std::string text = localized(told[0]);
    const auto use = [&](const char* code) { return game.ask("m_activateRedCode", {{"codeName", code}}); };
    game.account.crystals = 0;
    ASSERT_NE(text.find("MOONVAULT"), text.npos);
    // Spaces around a code and small letters are accepted.
    const std::string gift = use(" moonvault ");
    // The numbers come in pairs, and the first one is the 250 crystals checked below.
    EXPECT_EQ(gift.substr(0, gift.find("⌓")), "2—250—5—1");
    EXPECT_EQ(fields_of(gift.substr(gift.find("⌓"))).size(), 4u);
    EXPECT_EQ(game.account.crystals, 250);
    EXPECT_EQ(use("MOONVAULT"), "Error: code_used");
    EXPECT_EQ(use("SUNVAULT"), "Error: unknown_code");

    // Ten characters are FRIEND and four digits; from the sixth on it is the inviter's id.
    const std::string code = text.substr(text.find("FRIEND"), 10);
    EXPECT_EQ(game.ask("m_activateRef", {{"CodeRef", code}}), code.substr(6));
    EXPECT_NE(text.find(practice::rival(practice::rank_of(std::stoi(code.substr(6)))).name), text.npos);
}

TEST(PracticeLetters, BringTheCrystalsOfMonthCards) {
    PracticeAccount game;
    auto& account = game.account;
    account.day = practice::day_number(game.now);
    // Three days pass but the card covers two, so the letter brings 100 crystals, 50 for each day
    // covered.
    account.shop.basic_card_days = 2;
    account.crystals = 0;
    practice::begin_day(account, game.now + 3 * practice::seconds_a_day);
    EXPECT_EQ(account.crystals, 0) << "the game couldn't know of them";
    // The newest letter stands at the end.
    const std::string id = id_of(account.letters.back());
    const auto told = fields_of(game.ask("m_readMail", {{"id_time", id}}));
    EXPECT_EQ(told.at(1) + " " + told.at(2) + " " + told.at(3), "2 100 0");
    game.ask("m_getMailGift", {{"id_time", id}});
    EXPECT_EQ(account.crystals, 100);
}

}  // namespace
