/*
 * Leaders come from contracts and symbols. The first test plays the real screens against a
 * PracticeAccount and compares both sides afterwards, since the game does its own counting. The
 * others ask the server alone about refusals, chances and a leader who has turned gold.
 */
#include <gtest/gtest.h>

#include "heroes/leader.h"
#include "items/item_list.h"
#include "mode_screens.h"
#include "practice_account.h"
#include "summon/summon_leader.h"

namespace {

// No counts come back with the leaders: both sides have to spend and gain alike.
TEST(PracticeLeaders, TheGameCountsAsTheServerDoes) {
    ModeScreens main;
    PracticeAccount game;
    auto& items = game.account.items;
    items["Contr"] = items["Contr_G"] = 200;
    items["Sym_1"] = items["Sym_4_g"] = 400;
    // The form is encoded and read again, as on its way to a server, so a field that suffers from
    // it would be noticed.
    main.network.reply = [&](auto&, const Form& form) {
        return game.ask(form["MethodType"], practice::read_form(form.url_encoded()));
    };
    LoadData::LD->start(LoadData::LD->LoadPlayerLeaders());
    // Gives the game the same counts that the account starts with.
    for (auto& [name, count] : items) LoadData::LD->GetInventory(name + "—" + std::to_string(count), false);
    main.run(0.5f);

    const auto again = [&](int times, auto summon) {
        // Time has to run after each summon so that the answer arrives before the next request.
        for (int i = 0; i < times; ++i) summon(), main.run(0.2f);
    };
    // Twenty times ten uses up the 200 contracts of each kind, which the zero below confirms.
    for (int kind : {1, 2}) again(20, [&] { Summon_Leader::type_contract = kind, Summon_Leader::SL->Summon(10); });
    for (int kind : {1, 8}) again(10, [&] { Summon_Leader::type_synthesis = kind, Summon_Leader::SL->Synthesis(10); });

    EXPECT_EQ(items["Contr"] + items["Contr_G"], 0);
    for (auto& [name, count] : items) EXPECT_EQ(item_kind(name)->counter(*Inventory::Inv), count) << name;
    const auto& cards = main.menu.All_Player_Leader;
    EXPECT_EQ(cards.size(), game.account.leaders.size());
    for (auto& card : cards)
        EXPECT_EQ(std::ranges::count(game.account.leaders, practice::Leader{card->Type, card->Grade, card->is_Gold}),
                  1);
}

TEST(PracticeLeaders, OnlyWhatIsOwnedIsSpent) {
    PracticeAccount game;
    game.account.items = {{"Contr", 9}, {"Sym_1", 3}};
    const auto contracts = [&](const char* count, const char* kind) {
        return game.ask("contract", {{"countSummon", count}, {"typeSummon", kind}});
    };
    const practice::Account before = game.account;
    EXPECT_EQ(contracts("10", "1"), "Error: 003");
    EXPECT_EQ(contracts("1", "2"), "Error: 003");
    // A negative count must not turn a payment into a gain.
    EXPECT_EQ(contracts("-1", "1"), "Error: 009");
    EXPECT_EQ(contracts("1", "3"), "Error: 009");
    // Three symbols aren't enough for a single leader.
    EXPECT_EQ(game.ask("synthesis", {{"count", "1"}, {"type_synthesis", "1"}}), "Error: 003");
    EXPECT_EQ(game.ask("synthesis", {{"count", "1"}, {"type_synthesis", "11"}}), "Error: 009");
    // None of the six refusals has taken or given a thing.
    EXPECT_EQ(game.account, before);
}

TEST(PracticeLeaders, SymbolsBringTheirOwnStarsOrMore) {
    PracticeAccount game;
    game.account.items["Sym_3"] = game.account.items["Sym_5_g"] = 4000;
    std::map<int, int> purple;
    for (int i = 0; i < 100; ++i) {
        const auto ten = fields_of(game.ask("synthesis", {{"count", "10"}, {"type_synthesis", "5"}}));
        // Three fields describe one leader: type, grade and gold. Thus ten[field + 1] is the
        // grade.
        for (std::size_t field = 0; field < ten.size(); field += 3) {
            ++purple[grade_band(std::stoi(ten[field + 1]))];
            EXPECT_EQ(ten[field + 2], "0");
        }
    }
    EXPECT_EQ(purple[1] + purple[2], 0);
    // Of 1000 leaders about 200 should be in band 4. Chance moves that by some 13 either way, so a
    // margin of 80 fails only if the odds themselves are wrong.
    EXPECT_NEAR(purple[3], 795, 80);
    EXPECT_NEAR(purple[4], 200, 80);
    // Even kinds take the symbols ending in _g, and the last field is then 1 instead of 0.
    const auto best = fields_of(game.ask("synthesis", {{"count", "1"}, {"type_synthesis", "10"}}));
    EXPECT_EQ(grade_band(std::stoi(best[1])), 5);
    EXPECT_EQ(best[2], "1");
}

// The formation of a boss or trial still tells him as he was.
TEST(PracticeLeaders, WhoTurnedGoldLeadsAsBefore) {
    PracticeAccount game;
    practice::Fields fields{.form = {{"Leader_type", "12"}, {"Leader_grade", "6"}, {"Leader_gold", "0"}}};
    practice::save_formation(game.account, "boss", fields);
    EXPECT_TRUE(game.account.formations["boss"].leaders[0].gold);
}

}  // namespace
