/*
 * Collects rewards in their slots and then reveals them: empty_reward_panel comes first,
 * add_reward once for each reward, reveal_rewards last.
 */
#include "menu/reward_panel.h"

#include "menu/game_control.h"
#include "net/send_data.h"

void RewardPanel::empty_reward_panel() {
    selected_reward_slot_list.clear();
    for (auto& slot : reward_slot) {
        if (!slot) continue;
        slot->node()->hide();
        slot->node()->opacity = 0;
    }
}

void RewardPanel::add_reward(RewardSlot slot, const std::string& count) {
    const auto place = at(reward_slot, slot);
    if (!place) return;
    // A slot that is added twice is listed once and shows the later count.
    if (std::ranges::find(selected_reward_slot_list, place) == selected_reward_slot_list.end())
        selected_reward_slot_list.push_back(place);
    place->node()->show();
    place->Text_count_reward->text = count;
}

Task<> RewardPanel::reveal_rewards() {
    auto& menu = *Game_Control::GC;
    menu.play_sound(MenuSound::reward);
    auto& slots = selected_reward_slot_list;
    // Made transparent before the panel opens, so no reward is seen ahead of its own animation.
    for (auto& slot : slots) slot->node()->opacity = 0;
    menu.Panel_reward->show();
    menu.Panel_reward->play();
    // Stable, so slots with equal sortNumber keep the order they were added in.
    std::ranges::stable_sort(slots, {}, [](auto& slot) { return slot->sortNumber; });
    co_await seconds(0.15);
    for (std::size_t i = 0; i < slots.size(); ++i) {  // the panel may be filled anew meanwhile
        slots[i]->anim_reward->play();
        co_await seconds(0.1);
    }
}

Task<> SendData::ShowPanelReward() { return Game_Control::GC->reveal_rewards(); }
