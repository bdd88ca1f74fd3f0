// The results come one by one: first the heroes who fought, then what they won.
#include "battle/elite_waves.h"
#include "battle/load_data_battle.h"
#include "battle/results/win_battle_unit.h"

void Battle_Control::StartAnimWinUnit() {
    start(ShowWinUnitCards());
    start(ShowWinRewards());
}

Task<> Battle_Control::ShowWinUnitCards() {
    // In an elite battle the heroes' cards wait for the last wave; the rewards run as a task of
    // their own and don't depend on it.
    const bool heroes_learn = LoadData_Battle::battle_type != elite_battle || waves_left() == 0;
    if (!heroes_learn) co_return;
    std::vector<Ref<Win_Battle_Unit>> cards;
    for (std::size_t slot = 0; slot < Unit_exp_win.size(); ++slot) {
        Unit_exp_win[slot]->node()->opacity = 0;
        if (at(All_Player_Slots, slot)) cards.push_back(Unit_exp_win[slot]);
    }
    co_await seconds(0.1f);
    for (const auto& card : cards) {
        card->node()->play();
        co_await seconds(0.1f);
    }
    co_await seconds(0.5f);
    // The bars start together, after the last card has begun to come in.
    for (const auto& card : cards) card->giveExp = true;
}

Task<> Battle_Control::ShowWinRewards() {
    // Keeps to the cards' pace of 0.1 seconds each, empty slots counted too: five slots delay the
    // rewards by 0.5 seconds.
    co_await seconds(0.1 * All_Player_Slots.size());
    for (const auto& reward : Reward_Win) {
        if (!reward->shown()) continue;
        reward->play();
        co_await seconds(0.1f);
    }
}
