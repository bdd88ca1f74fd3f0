#include "net/check_session.h"

#include "load/send_data.h"
#include "meta/music.h"
#include "net/check_new_day.h"
#include "net/error_list.h"
#include "social/feedback.h"
#include "social/referal_control.h"
#include "state/game_control.h"

void CheckSession::focus(bool has_focus) {
    if (CurrentScene != 1) return;
    if (!has_focus) need_check_focus_game = true;
    if (has_focus && need_check_focus_game) start(CheckFocus());
}

namespace {

struct BlockedByFocus {
    BlockedByFocus() { Game_Control::GC->BlockLoadingPanelFocus->show(); }
    ~BlockedByFocus() {
        if (Game_Control::GC) Game_Control::GC->BlockLoadingPanelFocus->hide();
    }
    BlockedByFocus(const BlockedByFocus&) = delete;
};

}  // namespace

Task<> CheckSession::CheckFocus() {
    if (ErrorList::BlockGame || CurrentScene != 1) co_return;
    {
        BlockedByFocus blocked;
        co_await CheckNewDay::CND->Check();
        co_await SendData::SD->CheckMail();
        co_await SendData::SD->CheckPrivate(false);
        co_await Referal_control::RF->CheckReferral(false);
    }
    if (!Feedback::_rewardAfterFeedback) co_return;
    Feedback::_rewardAfterFeedback = false;
    Feedback::FB->Panel_Feedback->hide();
    VisualGetReward();
}

void CheckSession::VisualGetReward() {
    if (!Game_Control::GC) return;
    auto& game = *Game_Control::GC;
    game.selected_reward_slot_list.clear();
    for (auto& slot : game.reward_slot) {
        slot->node()->hide();
        slot->node()->opacity = 0;
    }
    const std::pair<int, const char*> rewards[] = {{0, "10000"}, {1, "300"}};  // gold, crystals
    for (auto [place, count] : rewards) {
        auto slot = at(game.reward_slot, place);
        if (!slot) continue;
        slot->node()->show();
        slot->Text_count_reward->text = count;
        game.selected_reward_slot_list.push_back(slot);
    }
    start(ShowPanelReward());
}

Task<> CheckSession::ShowPanelReward() {
    if (!Game_Control::GC) co_return;
    auto& game = *Game_Control::GC;
    auto& sound = *game.SoundList->sound;
    sound.clip = at(game.Sounds, 6);
    if (Music::_Sound) sound.play();
    auto& slots = game.selected_reward_slot_list;
    for (auto& slot : slots) slot->node()->opacity = 0;
    game.Panel_reward->show();
    game.Panel_reward->play();
    std::ranges::stable_sort(slots, {}, [](auto& slot) { return slot->sortNumber; });
    co_await seconds(0.15);
    for (std::size_t i = 0; i < slots.size(); ++i) {  // another reward may come in between
        slots[i]->anim_reward->play();
        co_await seconds(0.1);
    }
}
