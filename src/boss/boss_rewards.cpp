// What the player's place on the board of the boss before earns him, and the tries that he buys.
#include "boss/bosses.h"
#include "boss/place_rewards.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "heroes/hero_classes.h"
#include "items/goods.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "quests/quest.h"

namespace {

void mark_own_place(const Bosses& boss) {
    const Ref<Node> light = boss.HighlightCurrentPlaceBossGlobalReward;
    // The distance from the start of the table is the row's index: place 8 falls under the entry
    // that ends at 10, which is index 2. Place 0 would match the first entry, hence the test for
    // at least 1 below.
    const Ref<Node> row = at(boss.Boss_Reward, &reward_of_place(boss.current_place) - place_rewards);
    light->show(row && boss.current_place >= 1 && !boss.Text_NoRating->shown());  // the last places have no row
    if (row) lay_behind(light, row);
}

bool show_place_rewards(Control_Panel&) {
    const Game_Control& menu = *Game_Control::GC;
    const Bosses& boss = *Bosses::BO;
    mark_own_place(boss);
    const bool waits = boss.reward_waits();
    // When nothing waits, the empty reward makes the texts read 0 and hides the eyes and the key.
    const PlaceReward reward = waits ? reward_of_place(boss.place_reward) : PlaceReward();
    boss.Red_Point_Boss_Reward->show(waits);
    enable(boss.Button_GetRewardBoss, waits);
    boss.Text_RewardCrystaBossGlobal->text = std::to_string(reward.crystals);
    boss.Text_RewardBossGlobal_2->text = std::to_string(reward.eyes);
    boss.Reward_Boss_Global_2->show(reward.eyes);
    boss.Reward_Boss_Global_3->show(reward.key);
    // Keys of kinds 1 to 3 take icons 2 to 4. For kind 0 a picture is set too, but its node has
    // just been hidden.
    boss.Reward_Boss_Global_3->picture = menu.icon_items[reward.key + 1];
    // The test of waits is needed here, because a place_reward of 0 would also pass the
    // comparison.
    boss.Reward_Boss_Global_4->show(waits && boss.place_reward <= last_place_with_a_frame);
    return true;
}

bool show_price_of_a_try(Control_Panel&) {
    const Bosses& boss = *Bosses::BO;
    boss.Text_BossTryCost->text = std::to_string(boss.price_of_a_try());
    const bool affordable =
        Game_Control::GC->mark_price(boss.Text_BossTryCost, boss.price_of_a_try(), Game_Control::Crystals);
    enable(boss.Button_PurchaseTryBoss, affordable);
    return true;
}

ENGINE_AT_START({
    panel_preparations()["Panel_Boss_reward"] = show_place_rewards;
    panel_preparations()["Panel_PurchaseBossTry"] = show_price_of_a_try;
})

void put_out_red_points(const Bosses& boss) {
    const Game_Control& menu = *Game_Control::GC;
    for (auto& point : {boss.Red_Point_Boss_Reward, boss.Red_Point_Boss_Reward_Root, menu.Red_Point_BossGlobal})
        point->hide();
}

// The answer names the eyes by their colour's code and their count; it can be empty.
void give_eyes(const std::string& answer) {
    // The first field is read without a check, so this relies on split giving at least one field
    // even for an empty answer.
    const Fields fields = split(answer, mark::dash);
    const int code = read_int(fields[0]).value_or(0);
    const auto count = read_int(at(fields, 1));
    if (at(class_eyes, code - first_eye) && count) award(*good_of_code(code), *count);
}

// Only the eyes come from the answer; key, frame and crystals are worked out from place_reward and
// the table. Place 5, for example, brings a key of kind 2 and 90 crystals but no frame. The table
// must therefore agree with what the server grants.
void take_reward(Bosses& boss, const std::string& answer) {
    Game_Control& menu = *Game_Control::GC;
    // From here on reward_waits() is false, so the panel offers no second claim when it is
    // prepared again.
    boss._get_reward = true;
    enable(boss.Button_GetRewardBoss, false);
    put_out_red_points(boss);

    // Has to come before the awards, which would otherwise join what an earlier reward left on the
    // panel.
    menu.empty_reward_panel();
    give_eyes(answer);
    const PlaceReward& reward = reward_of_place(boss.place_reward);
    if (reward.key) award(*good_of_battle("k" + std::to_string(reward.key)), 1);
    if (boss.place_reward <= last_place_with_a_frame) menu.add_reward(RewardPanel::chat_frame_reward, "");
    award(*good_of_battle("c"), reward.crystals);

    boss.Button_CloseBossReward->close();
    boss.start(SendData::SD->ShowPanelReward());
}

void take_try(Bosses& boss) {
    Game_Control& menu = *Game_Control::GC;
    boss.Button_Close_purchaseBossGlobalTry->close();
    // The price depends on try_purchase, so it must be paid before the counter rises; after it,
    // the first try would cost 100 instead of 50.
    menu.spend_crystals(boss.price_of_a_try());
    ++boss.try_number;
    ++boss.try_purchase;
    boss.show_tries();
}

}  // namespace

bool Bosses::reward_waits() const { return !_get_reward && place_reward > 0 && prev_damage != 0; }
// The first try of a day costs 50 crystals, the second 100, the third 150.
int Bosses::price_of_a_try() const { return to_int(50 + 50. * try_purchase); }

void Bosses::m_getReward() {
    if (!Control_Panel::ignores_presses()) start(ClaimBossRewardRoutine());
}
void Bosses::m_purchaseTry() {
    if (!Control_Panel::ignores_presses()) start(PurchaseBossTryRoutine());
}

Task<> Bosses::ClaimBossRewardRoutine() {
    // Both guards live until the coroutine ends, so they also cover the short pause after the
    // answer.
    const Blocked blocked;
    const Pressed pressed(Button_GetRewardBoss);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_BossGlobalReward"));
    if (reply) take_reward(*this, reply.text);
    co_await seconds(0.15);
}

Task<> Bosses::PurchaseBossTryRoutine() {
    const Blocked blocked;
    const Pressed pressed(Button_PurchaseTryBoss);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_BossGlobalPurchaseTry"));
    // Crystals and counters change only after a good reply; a failed request leaves them as they
    // were.
    if (reply) take_try(*this);
    co_await seconds(0.15);
}
