// Lets the heroes fight by themselves, and takes what that brings:
//
//     passes — crystals — energy ... ⌓ good — count — good — count ... ⌽ artefacts
//
// The first part tells what the player has before the goods are added.
#include "battle/battle_control.h"
#include "campaign/auto_battles.h"
#include "collection/collection.h"
#include "engine/numbers.h"
#include "items/artefacts.h"
#include "items/goods.h"
#include "items/item_list.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/win_battle_reward.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/energy_control.h"
#include "player/referal_control.h"
#include "quests/quest_numbers.h"

OPERATIONS(SendData, M_AutoBattle, M_AutoBattleElite)

namespace {

// The old level is kept while the new one is stored, so the news is announced only on a real rise;
// an equal or lower level just refreshes the display.
void reach_player_level(int level) {
    const int before = std::exchange(Game_Control::Player_Level, level);
    Game_Control::GC->show_player_level();
    if (before < level) announce_player_level(before, level);
    Referal_control::close_invitation(before);
}

// Reads all seven fields into locals first, so a status that can't be read returns false with the
// player's numbers untouched.
bool take_status(std::string_view status) {
    int passes = 0, crystals = 0, energy = 0, most_energy = 0, level = 0, experience = 0;
    double restored = 0;
    if (!take_fields(split(status, mark::dash), {{0, passes},
                                                 {1, crystals},
                                                 {2, energy, 0},
                                                 {3, most_energy, 0},
                                                 {4, restored},
                                                 {5, level, 1},
                                                 {6, experience}}))
        return false;
    Game_Control& menu = *Game_Control::GC;
    set_owned("Auto", passes);
    Game_Control::Crystals = crystals;
    menu.show_crystals();
    // Set before show_energy, so that the new limit already holds when the energy is shown.
    EnergyControl::Max_Energy = most_energy;
    EnergyControl::EC->show_energy(energy);
    EnergyControl::EC->TimeRestore = restored;
    normal_map().show_energy();
    reach_player_level(level);
    menu.show_experience(experience);
    return true;
}

// By kind, as their cards stand.
constexpr std::string_view goods_of_levels[] = {"g",         "eh",     "c",       "a",          "e",         "k1",
                                                "k2",        "k3",     "s",       "i",          "sun",       "eye_blue",
                                                "eye_green", "eye_lb", "eye_red", "eye_purple", "eye_yellow"};

// A kind is an index into goods_of_levels and at the same time into battles.cards, so the two must
// keep the same order.
struct WonGood {
    std::size_t kind;
    int count;
};

// Pairs of a good and its count. None when one isn't whole or tells no number; what these levels don't have is skipped.
std::optional<std::vector<WonGood>> read_won_goods(const AutoBattles& battles, std::string_view list) {
    // Only the first battles.kinds names count for these levels. That number must not exceed the
    // 17 names in the list, or the span would reach past its end.
    const std::span known(goods_of_levels, battles.kinds);
    const Fields fields = split(list, mark::dash);
    std::vector<WonGood> won;
    // Steps by pairs: g — 500 — k1 — 2 gives kind 0 with 500 and kind 5 with 2. A count that can't
    // be read spoils the whole list, even beside a good that would be skipped.
    for (std::size_t i = 0; i < fields.size(); i += 2) {
        if (fields[i].empty()) continue;  // after a closing mark
        const auto count = read_int(at(fields, i + 1));
        if (!count) return {};
        const auto kind = std::ranges::find(known, fields[i]);
        if (kind != known.end()) won.push_back({std::size_t(kind - known.begin()), *count});
    }
    return won;
}

// Has to run after take_status, which sets crystals and energy to what they were before these
// goods; the other way round it would overwrite what is credited here.
void take_goods(const AutoBattles& battles, const std::vector<WonGood>& goods) {
    for (auto [kind, count] : goods) {
        const std::string_view name = goods_of_levels[kind];
        credit(*good_of_battle(name), count);
        const Ref<Node> card = at(battles.cards, kind);
        card->show();
        card->opacity = 0;
        if (const Ref<Win_Battle_Reward> reward = card->get<Win_Battle_Reward>())
            reward->Text_count_reward->text = shown_count(name, std::to_string(count));
    }
}

std::vector<Artefact> read_artefacts(std::string_view list) {
    std::vector<Artefact> artefacts;
    for (const Fields& record : records(split(list, mark::dash), 7))
        if (const auto artefact = read_new_artefact(record)) artefacts.push_back(*artefact);
    // Higher sets come first, and the stable sort keeps the order of the answer within a set: sets
    // 2, 5, 2 become 5, 2, 2.
    std::ranges::stable_sort(artefacts, std::greater(), &Artefact::set);
    return artefacts;
}

void take_artefacts(std::string_view list) {
    Game_Control& menu = *Game_Control::GC;
    for (const Artefact& artefact : read_artefacts(list)) {
        add_artefact(artefact);
        Node* card = show_artefact_in(menu.Content_Reward_Auto, artefact)->node();
        card->opacity = 0;
        menu.Auto_reward_artifact.push_back(card);
    }
    // Both checks wait until all the artefacts are added, so they see the full store. The
    // collection may not exist yet, hence the test.
    if (Collection::CO) Collection::CO->CheckReadyToCollectArt();
    menu.CheckBestArtefact(false);
}

// Takes the answer apart completely before anything is changed, so one that is damaged in its
// status or goods brings nothing and leaves the old rewards on show.
void take_rewards(const AutoBattles& battles, const std::string& answer, int count) {
    const auto status = before_last(answer, mark::segment);
    // A missing goods part becomes an empty list, which is valid; only a broken pair makes the
    // result empty.
    const auto goods = read_won_goods(battles, section(answer, mark::segment, mark::barred_circle).value_or(""));
    // take_status must stand last in this condition, because it alone changes the player's numbers
    // and may run only when the goods could be read.
    if (!status || !goods || !take_status(*status)) return;
    battles.clear_rewards();
    take_goods(battles, *goods);
    if (const auto artefacts = after_first(answer, mark::barred_circle)) take_artefacts(*artefacts);
    // The achievement counts passes, not battles: three battles at two passes each add 6.
    Game_Control::GC->QuestCheckAchievement(achievement::auto_battle_passes, count * battles.passes);
    Game_Control::GC->QuestCheckAchievementSort();
}

Form ask_for_battles(const AutoBattles& battles, int count) {
    return session_form(battles.method, {{"SelectedLevel", battles.map.selected_level},
                                         {"SelectedDifficult", battles.map.difficulty},
                                         {"Auto_try", count}});
}

// The battles are taken by value, so the coroutine holds its own copy while it waits for the
// server.
Task<Reply> fight_by_themselves(AutoBattles battles) {
    const Blocked blocked;
    const Pressed pressed(battles.choice.use);
    // Read once before the request, so the count sent and the count credited to the achievement
    // stay the same even if the choice changes meanwhile.
    const int count = battles.choice.value();
    const Reply reply = co_await post(ServerUrls::StatSetUrl, ask_for_battles(battles, count));
    if (reply) take_rewards(battles, reply.text, count);
    // Behind the news of a new level that waits until it is closed.
    if (reply.arrived && Game_Control::GC->Canvas_MapPopup->canvas_on) battles.prepare_next();
    // The reply is handed on because the elite battles also look into its error text.
    co_return reply;
}

Task<> fight_normal_battles() { co_await fight_by_themselves(normal_auto_battles()); }

Task<> fight_elite_battles() {
    const Reply reply = co_await fight_by_themselves(elite_auto_battles());
    // An error whose text contains 001 is passed to AnotherDeviceEnter, provided that a
    // Battle_Control exists; the normal battles don't look at the reply.
    const bool taken_over = reply.is_error() && reply.text.find("001") != std::string::npos;
    if (taken_over && Battle_Control::BC) Battle_Control::BC->AnotherDeviceEnter();
}

}  // namespace

void SendData::M_AutoBattle() {
    if (!Control_Panel::ignores_presses()) start(fight_normal_battles());
}
void SendData::M_AutoBattleElite() {
    if (!Control_Panel::ignores_presses()) start(fight_elite_battles());
}
