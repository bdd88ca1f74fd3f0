// The start: 34 requests in a fixed order, until all that the main screen needs has been read.
#include "engine/json.h"
#include "engine/platform.h"
#include "engine/touch.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/skin_control.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "net/server_urls.h"

namespace {

// A request together with its place in the order. The number picks its flag in complete_load and
// in ready_check_load, so two rows with the same number would take each other's answers for their
// own.
struct Row {
    int number;  // of the request's flags
    std::function<Task<>(LoadData&)> start;
    bool waits = false;  // the next row comes when it has ended
};

// The order here is the order of sending, and a waiting row holds back all that stand below it. So
// 23 and 35 run one after the other, 8 to 24 are then started together with 1, and 36 goes out
// only when 1 has ended. The flag arrays have 37 places, so the highest number they can take is
// 36.
const Row rows[] = {
    {23, &LoadData::LoadVipInfo, true},
    {35, &LoadData::CheckSkins, true},
    {8, &LoadData::LoadPlayerLeaders},
    {14, &LoadData::LoadArtCollection},
    {20, &LoadData::LoadUnitCollection},
    {21, &LoadData::LoadGemCollection},
    {18, &LoadData::LoadEveryDayReward},
    {24, &LoadData::LoadSevenDayGift},
    {1, &LoadData::LoadStartValues, true},
    {36, [](LoadData& load) { return load.LoadDungeonState(true); }},
    {3, &LoadData::LoadNewDayState},
    {10, &LoadData::CheckRankReward},
    {16, &LoadData::CheckArenaReward},
    {25, &LoadData::LoadEliteCampaign, true},
    {27, &LoadData::LoadEliteFormation},
    {30, &LoadData::LoadLabyrinthFormation},
    {17, &LoadData::CheckShop},
    {2, &LoadData::CheckPrivateMail},
    {4, &LoadData::LoadArtefactInventory, true},
    {5, &LoadData::GetAchievenemntQuestLoad},
    {19, &LoadData::GetAchievenemntDailyWeaklyLoad},
    {6, &LoadData::LoadHeroInventory},
    {9, &LoadData::CheckCampaignStars},
    {26, &LoadData::CheckCampaignStarsElite, true},
    {11, &LoadData::CheckMarket},
    {12, &LoadData::LoadSummonData},
    {13, [](LoadData& load) { return load.LoadMineGoldExp("1"); }},
    {15, &LoadData::LoadBossFormation},
    {22, &LoadData::LoadGuildTree, true},
    {7, &LoadData::CheckDungeonAfkTime},
    {28, &LoadData::LoadMastery},
    {31, &LoadData::LoadSpecialArtefactInventory},
    {32, &LoadData::LoadBlockedPlayers},
    {33, [](LoadData& load) { return load.CheckReferralReward(true); }},
};

// It is sent like the others, but CheckLoadComplete looks neither at its answer nor at its end.
constexpr int boss_formation = 15;  // the main screen doesn't wait for it
constexpr int most_passes = 100;

}  // namespace

// The key, the server, the retry count and LD are all set before the first pass starts, because
// that pass sends requests at once.
void LoadData::wake() {
    fingers.several = false;
    LoadBar->slider->set(0.5f);
    _battleSceneIsReady = _firstLoadAvatarsSkin = _firstLoadAvatars = false;
    if (platform.settings.has("key")) {
        Game_Control::Key = platform.settings.get("key", "");
        ServerUrls::SwitchServer(platform.settings.get("serv", 0));
    }
    HeroStatCalculator::reset_account_bonuses();
    load_retry = 0;
    LD = this;
    firstOpenArena = true;
    // Not in each pass: the roster shows it, and comes only once.
    if (Skin_Control::SC) Skin_Control::SC->Button_Skin_Sale->hide();
    start(LoadAllOnStart());
}

// One pass: sends what has not been read yet.
Task<> LoadData::LoadAllOnStart() {
    Background_1->show();
    Logo_back->show();
    LoadBar->slider->set(0.5f);
    CurrentScene = main_scene;
    // The look-up repeats by itself until it succeeds, so a later pass must not start a second one
    // beside it.
    if (!country_look_up.running()) country_look_up = start(UpdateCountryFromServer());

    // All at once, so that an answer in the middle of this pass doesn't take the last pass's ends for its own.
    for (auto& row : rows)
        if (!complete_load[row.number]) ready_check_load[row.number] = false;
    // Kept for comparison, as load_retry can rise while a waiting row is under way. Say pass 1
    // repeats only row 22 and it fails again: CheckLoadComplete makes load_retry 2 and starts a
    // pass, and this one has to stop.
    const int pass = load_retry;
    for (auto& row : rows) {
        // What was read in an earlier pass isn't asked for again. If only 20 and 22 failed, the
        // next pass sends just these two.
        if (complete_load[row.number]) continue;
        if (!row.waits) {
            start(row.start(*this));
            continue;
        }
        co_await row.start(*this);
        if (load_retry != pass) co_return;  // it was the last to fail: the next pass goes on from here
        if (ErrorList::BlockGame) co_return;
    }
}

// Runs after each ended request. Everything read leads to the main screen, everything ended but
// something unread leads to another pass, and while requests are still on their way nothing
// happens. Answers that come after the set-up, such as the boss formation's, get here too, hence
// the look at all_load.
void LoadData::CheckLoadComplete() {
    auto all = [](const std::array<bool, 37>& flags) {
        return std::ranges::all_of(rows, [&](auto& row) { return row.number == boss_formation || flags[row.number]; });
    };
    if (all(complete_load)) {
        if (!all_load) set_up_main_screen();
    } else if (all(ready_check_load) && !ErrorList::BlockGame) {
        ++load_retry;
        report("start-up loading: pass " + std::to_string(load_retry) + " failed");
        // The first pass runs with load_retry at 0, so the 100th failure makes it 100 and shows
        // Server_away instead of starting another.
        if (load_retry < most_passes) {
            start(LoadAllOnStart());
        } else {
            Server_away->show();
        }
    }
}

// Gives the player a new set of passes. complete_load is kept, so only what is still unread is
// sent.
void LoadData::begin_again() {
    Server_away->hide();
    load_retry = 0;
    start(LoadAllOnStart());
}

// The way of each request: send, read, then report its end. Reading must come first, because the
// last answer of a pass would otherwise be counted as unread and cause one more pass.
Task<> LoadData::start_up_load(int number, std::string url, Form form, Parser parse, Manner manner) {
    Reply reply = co_await post_quietly(std::move(url), std::move(form),
                                        {.players_words = manner.players_words, .changes = false});
    // The end is reported only after this pause, so a failed request also holds back the next pass
    // for that long.
    if (!reply.arrived && manner.waits_after_failure) co_await seconds(0.2);
    const bool was_read = read_start_up_answer(number, reply, parse);
    end_start_up_load(number, was_read);
}

bool LoadData::read_start_up_answer(int number, const Reply& reply, const Parser& parse) {
    bool was_read = false;
    try {
        // The parser sees the text only if the reply succeeded; a parser that returns false leaves
        // the request unread, to be sent again.
        was_read = reply && parse(reply.text);
    } catch (const MissingComponent& missing) {
        // Asking again wouldn't bring what the scene lacks.
        report(std::string("start-up loading: the scene has no ") + missing.what());
        was_read = true;
    }
    // A flag once set stays set, even if the same request is sent later and fails.
    complete_load[number] |= was_read;
    return was_read;
}

// The ready flag is set for failures too, since it means ended and not read. The check comes last
// because it may start the next pass, which clears the flags of unread rows.
void LoadData::end_start_up_load(int number, bool moves_bar) {
    if (moves_bar) LoadBar->slider->set(LoadBar->slider->value() + load_step);
    ready_check_load[number] = true;
    CheckLoadComplete();
}

Task<> LoadData::UpdateCountryFromServer() {
    // Each continue passes through the 30 seconds of waiting, so the loop ends only with a country
    // code that isn't empty. "DE" is kept as "NONRU", and settings are written only when the value
    // changes.
    for (;; co_await seconds(30)) {
        auto answer = co_await called_back<std::optional<std::string>>(
            [&](auto done) { return platform.network->get(ServerUrls::CountryUrl, 1, done); });
        auto code = answer ? json_text(*answer, "/countryCode") : std::nullopt;
        if (!code || code->empty()) continue;
        std::string country = *code == "RU" ? "RU" : "NONRU";
        if (Game_Control::Country != country) {
            Game_Control::Country = country;
            platform.settings.set("Country", country);
        }
        co_return;
    }
}

OPERATIONS(LoadData, begin_again)
