/*
 * Joins the state that IAP_Control keeps for four progress passes into one view, and uses it to
 * draw the passes and pay out their steps. Ownership and taken marks are reached by reference, so
 * writing to a ProgressPass changes the shop itself, even when the pass is const. A press runs
 * from an M_GetReward operation through start_step to take_step, which asks the server, marks the
 * step and draws the pass again. IAP_Control::IAPC must exist before any of this is called.
 */
#include "shop/progress_passes.h"

#include "campaign/campaing_level.h"
#include "dungeon/dungeon_control.h"
#include "engine/numbers.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "shop/iap_control.h"

OPERATIONS(IAP_Control, M_GetRewardCampaign_1, M_GetRewardCampaign_2, M_GetRewardDungeon_1, M_GetRewardDungeon_2)

std::array<ProgressPass, 4> progress_passes() {
    IAP_Control& s = *IAP_Control::IAPC;
    const auto& rewards = shop_rules().passes;
    const int level = Campaing_Level::CL ? Campaing_Level::CL->total_lastLevel : 0;
    const int depth = DungeonControl::DC ? DungeonControl::DC->max_height : 0;
    // The level reached isn't won yet, but it counts.
    return {
        {{rewards[0], "m_getRewardCampaign_purchase_1", s.Camp_purchased_1, s.Camp_alreadyGet_1, level, level - 1,
          s.Text_CampaignActive_1, s.Purchase_Campaign_progress, s.Text_sliderCamp_1, s.Slider_Progress_camp_need_1,
          s.Button_RewardCamp_1, s.Icon_Already_Received_campaign_1, s.Button_purchase_campaing,
          s.Button_purchase_campaing2},
         {rewards[1], "m_getRewardCampaign_purchase_2", s.Camp_purchased_2, s.Camp_alreadyGet_2, level, level - 1,
          s.Text_CampaignActive_2, s.Purchase_Campaign_progress2, s.Text_sliderCamp_2, s.Slider_Progress_camp_need_2,
          s.Button_RewardCamp_2, s.Icon_Already_Received_campaign_2, nullptr, nullptr},
         {rewards[2], "m_getRewardDungeon_purchase_1", s.Dung_purchased_1, s.Dung_alreadyGet_1, depth, depth,
          s.Text_DungeonActive_1, s.Purchase_Dungeon_progress, s.Text_sliderDung_1, s.Slider_Progress_dung_need_1,
          s.Button_RewardDung_1, s.Icon_Already_Received_dungeon_1, s.Button_purchase_dungeon,
          s.Button_purchase_dungeon2},
         {rewards[3], "m_getRewardDungeon_purchase_2", s.Dung_purchased_2, s.Dung_alreadyGet_2, depth, depth,
          s.Text_DungeonActive_2, s.Purchase_Dungeon_progress2, s.Text_sliderDung_2, s.Slider_Progress_dung_need_2,
          s.Button_RewardDung_2, s.Icon_Already_Received_dungeon_2, nullptr, nullptr}}};
}

// Sets the ownership first, because show_pass reads it to decide which reward buttons answer.
void begin_pass(const ProgressPass& pass) {
    pass.owned = true;
    pass.active->show();
    pass.offer->hide();
    show_pass(pass);
}

void show_pass(const ProgressPass& pass) {
    // Used up means that no step is left untaken.
    const bool used_up = !std::ranges::count(pass.taken, false);
    pass.way->show(!used_up);
    pass.next_way->show(used_up);
    const Ref<SwitchButton> open = SwitchButton::SelectedStore;
    // If the player stands on the tab that was just hidden, he is moved to the next pass, which
    // line by line above has already been shown.
    if (open && used_up && open->node() == pass.way) pass.next_way->tap();
    for (std::size_t step = 0; step < pass.taken.size(); ++step) {
        const int needed = pass.reward.needed(int(step));
        const Ref<Node> button = at(pass.buttons, step);
        at(pass.texts, step)->text = formatted("{0}/{1}", pass.shown_progress, needed);
        // The cast comes before the division; two integers would leave the bar at 0 until the goal
        // is reached.
        at(pass.bars, step)->slider->set(float(pass.shown_progress) / needed);
        at(pass.received, step)->show(pass.taken[step]);
        button->show(!pass.taken[step]);
        if (Node* crystals = button->find("Text")) crystals->text = std::to_string(pass.reward.crystals[step]);
        // This goes by progress, while the text shows shown_progress. For a campaign step that
        // needs 20, at level 20, the text reads 19/20 and the button of an owned pass already
        // answers.
        enable(button, pass.owned && pass.progress >= needed);
    }
}

static Task<> take_step(int number, Ref<Node> button) {
    const Blocked blocked;
    // Built from the number inside the coroutine. Its progress values are copies from this moment,
    // while owned and taken still lead to the shop's own fields.
    const ProgressPass pass = progress_passes()[number];
    const auto step = std::ranges::find(pass.buttons, button) - pass.buttons.begin();
    // The step is the button's position in the list, and the server counts from 1: the third
    // button sends 3.
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form(pass.request).add("Value", step + 1));
    if (reply) {
        // Marked only after a reply, so a failed request leaves the step open for another try.
        pass.taken[step] = true;
        // Built anew, since the progress copied before the wait may be out of date.
        show_pass(progress_passes()[number]);
        IAP_Control::IAPC->VisualGetRewardCrystal(std::to_string(pass.reward.crystals.at(step)));
    }
    co_await seconds(0.2);
}

static void start_step(int number, Ref<Node> button) {
    if (!Control_Panel::ignores_presses()) IAP_Control::IAPC->start(take_step(number, button));
}
// The numbers follow the order of the array in progress_passes(), here and in the checks below; a
// change of that order must be made in all of them.
void IAP_Control::M_GetRewardCampaign_1(Ref<Node> button) { start_step(0, button); }
void IAP_Control::M_GetRewardCampaign_2(Ref<Node> button) { start_step(1, button); }
void IAP_Control::M_GetRewardDungeon_1(Ref<Node> button) { start_step(2, button); }
void IAP_Control::M_GetRewardDungeon_2(Ref<Node> button) { start_step(3, button); }

void IAP_Control::CheckCamp1() { show_pass(progress_passes()[0]); }
void IAP_Control::CheckCamp2() { show_pass(progress_passes()[1]); }
void IAP_Control::CheckDung1() { show_pass(progress_passes()[2]); }
void IAP_Control::CheckDung2() { show_pass(progress_passes()[3]); }
