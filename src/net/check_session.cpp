/*
 * Reacts to the player's return to the main scene and to lost answers. A regained focus runs a
 * chain of server checks, and may end in the thanks for a rating. A lost answer only raises a
 * flag, which each step looks at until the game may load the login scene.
 */
#include "net/check_session.h"

#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/request.h"
#include "net/send_data.h"
#include "player/referal_control.h"
#include "quests/check_new_day.h"
#include "settings/feedback.h"

void CheckSession::focus(bool has_focus) {
    if (CurrentScene != main_scene) return;
    if (!has_focus) need_check_focus_game = true;
    if (has_focus && need_check_focus_game) start(CheckFocus());
}

void CheckSession::fall_behind() {
    ErrorList::CheckError("Error: answer_lost");
    is_behind = true;
}

// Never out of a battle or the maze, nor to take the session back from another device.
static bool can_enter_anew() { return CurrentScene == main_scene && !ErrorList::BlockGame; }

// The flag stays up while EnterAnew waits, so the running entry is what prevents a second one.
void CheckSession::step() {
    if (is_behind && can_enter_anew() && !entry.running()) entry = start(EnterAnew());
}

Task<> CheckSession::EnterAnew() {
    constexpr double time_to_read = 2;  // why
    const Blocked blocked;
    co_await seconds(time_to_read);
    // Asked again, as a battle or a block may have begun during the wait; step() then tries later.
    if (can_enter_anew()) load_scene("Login");
}

Task<> CheckSession::CheckFocus() {
    if (ErrorList::BlockGame || CurrentScene != main_scene) co_return;
    {
        // Lives only in these braces, so the panel is released before the reward opens.
        Blocked blocked(Game_Control::GC->BlockLoadingPanelFocus);
        co_await CheckNewDay::CND->Check();
        co_await SendData::SD->CheckMail();
        co_await SendData::SD->CheckPrivate();
        co_await Referal_control::RF->CheckReferral(false);
    }
    if (!Feedback::_rewardAfterFeedback) co_return;
    Feedback::_rewardAfterFeedback = false;
    Feedback::FB->Panel_Feedback->hide();
    VisualGetReward();
}

void CheckSession::VisualGetReward() {
    if (!Game_Control::GC) return;
    auto& menu = *Game_Control::GC;
    menu.empty_reward_panel();
    menu.add_reward(RewardPanel::gold_reward, "10000");
    menu.add_reward(RewardPanel::crystal_reward, "300");
    menu.open_reward_panel();
}
