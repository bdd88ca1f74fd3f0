// The game reads what the practice server writes of a new player.
#include <gtest/gtest.h>
#include <httplib.h>

#include "battle/battle_text.h"
#include "dungeon/dungeon_control.h"
#include "engine/temporary_folder.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/shown_stats.h"
#include "loading.h"
#include "main_scene.h"
#include "net/check_session.h"
#include "practice_account.h"
#include "server/battle.h"
#include "server/practice_server.h"
#include "server/storage.h"
#include "shop/vip_levels.h"

TEST(PracticeAnswers, ANewPlayerFindsHisOwn) {
    Loading scene;
    const Game_Control& menu = scene.menu;
    practice::Player player;
    practice::Account account = practice::new_account(1, 1001, 1'700'000'000);
    practice::Fields fields;
    // The time is tied to the account's own energy_at, so the answers don't depend on the clock of
    // the machine.
    fields.now = account.energy_at + 100;
    fields.player = &player;
    // The account goes by reference and the fields as a copy, so each answer starts from the same
    // fields but sees what earlier operations did to the account.
    const auto answer = [&](std::string_view name) { return run_operation(name, account, fields); };

    EXPECT_TRUE(scene.load(&LoadData::LoadPlayerLeaders, answer("m_loadLeaders")));
    EXPECT_TRUE(scene.load(&LoadData::LoadStartValues, answer("m_get_start_value_0437")));
    EXPECT_TRUE(scene.load(&LoadData::LoadEliteFormation, answer("m_formation_elite")));
    EXPECT_TRUE(scene.load(&LoadData::LoadLabyrinthFormation, answer("formation_labyrinth")));
    EXPECT_TRUE(scene.load(&LoadData::LoadBossFormation, answer("formation_boss")));
    EXPECT_TRUE(scene.load(&LoadData::LoadMastery, answer("m_load_mastery")));

    EXPECT_EQ(menu.All_Player_Leader.size(), account.leaders.size());
    ASSERT_EQ(menu.All_Player_Units.size(), account.heroes.size());
    // The last hero is compared because a record with a field too many or too few would shift all
    // those after it.
    EXPECT_EQ(menu.All_Player_Units.back()->Level, account.heroes.back().level);
    EXPECT_EQ(Game_Control::Gold, account.gold);
    EXPECT_EQ(menu.Avatar_Menu->picture.name(), "a_" + account.avatar);
    EXPECT_GT(menu.Slider_Exp_Bar->slider->value(), 0);
    EXPECT_EQ(Campaing_Level::CL->AllCampaing_Levels[1]->dif_1, account.campaign[0].substr(1, 1));
    // The game's list is read at 1 for the server's entry 0, unlike the campaign above, where both
    // sides count the second level as 1.
    EXPECT_EQ(Mastery_Control::MC->All_Mastery_Units[1]->Sun_Level_Max, account.mastery[0].sun_max);
    EXPECT_EQ(menu.Slots_BossGlobal[0]->slotUnit->Unit_ID, account.formations["boss"].heroes[0]);
    EXPECT_EQ(menu.Slot_Leader_Map->type, account.formations["campaign"].leaders[0].type);
}

TEST(PracticeAnswers, APlayerCanOnlyLookLikeWhatHeHas) {
    PracticeAccount game;
    EXPECT_EQ(game.ask("m_ChangeAvatar", {{"codeAvatar", "2_6"}}), "Error: 009");
    EXPECT_EQ(game.ask("m_ChangeAvatar", {{"codeAvatar", "2_7"}}), "Angel_4b");
    EXPECT_EQ(game.ask("m_ChangeAvatarSkin", {{"nameAvatar", "Angel_4b_skin_1"}}), "Error: 009");  // not whole yet
    EXPECT_EQ(game.ask("m_ChangeAvatarSkin", {{"nameAvatar", "Angel_4b_skin_2"}}), "Angel_4b_skin_2");
    EXPECT_EQ(game.ask("m_ChangeAvatarFrame", {{"numberFrame", "3"}}), "Error: 009");
    EXPECT_EQ(game.ask("m_ChangeAvatarFrame", {{"numberFrame", "2"}}), "1");
    // ask() puts the account back after a refusal, so only the accepted requests show here: the
    // second skin and frame 2.
    EXPECT_EQ(game.account.avatar + " " + std::to_string(game.account.frame), "Angel_4b_skin_2 2");
}

// The battle adds skills and skins itself.
TEST(PracticeAnswers, HeroesFightWithTheStatsOfTheirPanel) {
    MainScene main;
    PracticeAccount game;
    // Without skins on the account the panel can't contain a share that the fighter's record
    // lacks.
    game.account.skins.clear();
    game.account.formations["campaign"].heroes = {1, 2, 3, 7, 8, 9};
    // Only the operation's name is taken from the game's form. Whatever else it posts is replaced
    // by isLoad, which makes the mine tell its income and not use up an item.
    main.network.reply = [&](auto&, const Form& form) { return game.ask(form["MethodType"], {{"isLoad", "1"}}); };
    LoadData& load = *LoadData::LD;
    load.start(load.LoadAllOnStart());
    // At most 200 steps of 0.05 seconds, so a load that never ends fails at the next line after
    // ten seconds of the game's time.
    for (int i = 0; i < 200 && !load.all_load; ++i) main.run(0.05f);
    ASSERT_TRUE(load.all_load);

    Sides sides;
    ASSERT_TRUE(read_players(practice::own_side(game.account, "campaign") + "⌓", sides));
    for (const FighterRecord& fighter : sides.players) {
        const auto& roster = Game_Control::GC->All_Player_Units;
        // Fighters and heroes are matched by id, not by order. The hero's passives are emptied
        // before his stats are calculated anew, since otherwise the panel would still hold their
        // share.
        const auto hero = std::ranges::find(roster, int(fighter.id), &Unit::Unit_ID);
        ASSERT_NE(hero, roster.end());
        (*hero)->Pas_type = {};
        HeroStatCalculator::calculate_own(*hero);
        const ShownStats panel = shown_stats(**hero);
        // The four main values have to be equal to the last digit, as both sides hold them as
        // Decimal. The accuracy below is a sum of floats and may differ in its last places.
        EXPECT_EQ(fighter.main, (std::array<Decimal, 4>{panel.HP, panel.Damage, panel.Defense, panel.Speed}))
            << fighter.id;
        EXPECT_FLOAT_EQ(fighter.rates[0],
                        float((*hero)->Accuracy + (*hero)->upgArtAccuracy) + (*hero)->Mastery_Accuracy);
    }
}

TEST(PracticeAnswers, AStartSendsEachLoadOnceAndAgainOnlyWhatFailed) {
    // failures says how often an operation fails before it answers. One failure raises the
    // requests from 35 to 36 and the passes from 0 to 1: the second pass repeats the failed load
    // and not the other 34.
    struct Case {
        std::map<std::string, int> failures;
        int requests, passes;
        float bar;
    };
    for (auto& [failures, requests, passes, bar] :
         {Case{{}, 35, 0, 0.972f}, {{{"m_getSummonData", 1}}, 36, 1, 0.514f}}) {
        MainScene main;
        TemporaryFolder folder;
        PracticeOptions options;
        options.failures = failures;
        PracticeServer server(folder / "state.json", options);
        httplib::Client line("127.0.0.1", server.start());
        // Any status but 200 becomes an empty optional, so a failure the server was told to make
        // reaches the game as a request without an answer.
        const auto post = [&](const std::string& path, const Form& form) -> std::optional<std::string> {
            const auto answer = line.Post(path, form.url_encoded(), "application/x-www-form-urlencoded");
            return answer && answer->status == 200 ? std::optional(answer->body) : std::nullopt;
        };
        // The first four characters are "KEY:" and the rest is the token. value() throws when
        // there is no answer, which ends the test here and not with a puzzling failure later.
        Game_Control::Key = post("/s1/guest.php", {}).value().substr(4);
        const std::string session = post("/s1/session.php", Form().add("tokenPost", Game_Control::Key)).value();
        CheckSession::Session = session.substr(0, session.find("—"));
        main.network.reply = [&](auto& url, auto& form) { return post(url.substr(strlen("http://server")), form); };

        main.network.delay = 5;  // the mines' income counts a moment after its answer
        LoadData& load = *LoadData::LD;
        load.start(load.LoadAllOnStart());
        for (int i = 0; i < 200 && !load.all_load; ++i) main.run(0.05f);
        ASSERT_TRUE(load.all_load);
        EXPECT_NEAR(load.LoadBar->slider->value(), bar, 0.001f);
        EXPECT_EQ(load.load_retry, passes);
        // Two of them ask for the friends on the campaign maps. Besides these, the day is asked for: by the start, the
        // clock and the main screen.
        const auto is_named = [](const HttpRequest& sent) { return !sent.form["MethodType"].empty(); };
        EXPECT_EQ(std::ranges::count_if(main.network.sent, is_named), requests);
    }
}

TEST(PracticeAnswers, ProgressIsTheLevelReachedThroughAllDifficulties) {
    const std::string all(268, '3');
    EXPECT_EQ(practice::level_reached({}), 1);
    EXPECT_EQ(practice::level_reached({all}), 269);
    // One full difficulty has 268 levels won, and the next one is 269. After all five there is no
    // level 1341 to go on to, so the result stays at 5 * 268 = 1340.
    EXPECT_EQ(practice::level_reached({all, all, all, all, all}), 5 * 268);
}

TEST(PracticeAnswers, OrePaysWhatTheDungeonPromises) {
    Loading scene;
    DungeonControl& dungeon = *scene.add<DungeonControl>();
    practice::Account account = practice::new_account(1, 1001, 1'700'000'000);
    const auto mine = [&](const char* item, const char* count) {
        practice::Fields fields;
        fields.form = {{"isLoad", item}, {"Value", count}};
        return run_operation("m_load_mineGoldExp", account, fields);
    };
    ASSERT_TRUE(scene.load([](LoadData& load) { return load.LoadDungeonState(true); },
                           run_operation("m_loadDungeon", account, {})));
    dungeon.CalculationReward();
    // How many hours a piece is worth depends on the VIP level, so the expected sums are worked
    // out from the account and not written down.
    const int hours = hours_in_a_mine_item(vip_level_of(account.vip.points));
    const int gold = dungeon.total_afk_income_gold, experience = dungeon.total_afk_income_exp_h;
    EXPECT_EQ(mine("1", "0"), practice::join(gold, experience, dungeon.max_height));
    // Both incomes are taken as per minute. With 2 hours a piece and an income of 10, two pieces
    // would pay 2 * 2 * 60 * 10 = 2400.
    EXPECT_EQ(mine("MineG", "2"), std::to_string(2 * hours * 60 * gold));
    EXPECT_EQ(mine("MineE", "1"), std::to_string(hours * 60 * experience));
}

// Replaces the number at a place counted from 0. In "3—145—0" place 1 is 145, because the long
// dash has no byte in common with the digits and the ASCII minus. With fewer numbers than that the
// answer stays as it is.
static void replace_number(std::string& answer, int place, const char* with) {
    constexpr const char* digits = "-0123456789";
    std::size_t begin = 0, end = 0;
    for (int i = 0; i <= place && begin != answer.npos; ++i) {
        // When the number before ran to the end of the text, end is npos, this search finds
        // nothing and the loop stops. For the last number itself, replace() cuts the too large
        // length down to what is there.
        begin = answer.find_first_of(digits, end);
        end = answer.find_first_not_of(digits, begin);
    }
    if (begin != answer.npos) answer.replace(begin, end - begin, with);
}

// One number of one answer is as large or as small as it can be. The sanitizer tells where a sum doesn't fit.
TEST(PracticeAnswers, TheStartStandsNumbersAtTheEndsOfTheirRange) {
    constexpr int loads = 37, numbers = 36;  // of an answer: its own values and the first of its records
    MainScene main;
    practice::Player player;
    practice::Account account = practice::new_account(1, 1001, 1'700'000'000);
    practice::Fields fields;
    fields.form = {{"isLoad", "1"}};
    fields.now = account.energy_at + 100;
    fields.player = &player;
    int place = 0;
    const char* end = "";
    // place and end are captured by reference: the loops below set them, and the next answer is
    // changed accordingly.
    main.network.reply = [&](auto&, const Form& form) {
        std::string answer = run_operation(form["MethodType"], account, fields);
        replace_number(answer, place, end);
        return answer;
    };

    LoadData& load = *LoadData::LD;
    // 36 loads, 36 places and two values make 2592 starts. Places behind an answer's last number
    // just repeat the load with the answer unchanged.
    for (int request = 1; request < loads; ++request)
        for (place = 0; place < numbers; ++place)
            for (const char* each : {"2147483647", "-2147483648"}) {
                end = each;
                load.complete_load.fill(true);
                load.ready_check_load.fill(true);
                // All other loads count as done, so the start asks for this one alone and a
                // failure can be put down to one number of one answer.
                load.complete_load[request] = false;
                load.all_load = true;
                load.load_retry = 99;  // no further pass
                load.start(load.LoadAllOnStart());
                for (int frame = 0; frame < 3; ++frame) advance(0.12f);
                EXPECT_TRUE(load.ready_check_load[request]) << request << ": " << place;
            }
}
