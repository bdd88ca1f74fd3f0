// A fight whose result screen has everything on it.
#pragma once

#include "battle/results/win_battle_unit.h"
#include "fight.h"
#include "heroes/experience_table.h"
#include "menu/win_battle_reward.h"
#include "stage.h"

// Call it once the fight exists and before a battle is ended. The lists are emptied before their
// cards are added, so the indexes the tests use count from the first card made here.
inline void add_result_screen(Fight& fight) {
    Battle_Control& battle = fight.battle;
    fight.field->add_child()->add<ExperienceTable>();
    Stage::fill(battle, *fight.field);
    // The unused pointer only tells the lambda its type T, which spares the callers the template
    // operator() syntax.
    const auto add_card = [&]<class T>(T*) {
        Node* card = fight.field->add_child();
        card->hide();
        T* component = card->add<T>();
        Stage::fill(*component, *card);
        return component;
    };
    battle.Unit_exp_win.clear();
    for (int place = 0; place < 6; ++place) battle.Unit_exp_win.push_back(add_card((Win_Battle_Unit*)nullptr));
    battle.Reward_Win.clear();
    for (int kind = 0; kind < 24; ++kind) battle.Reward_Win.push_back(add_card((Win_Battle_Reward*)nullptr)->node());
    // Hidden at the start, so a panel found open was opened by the ending.
    for (auto& panel : {battle.Panel_Victory, battle.Panel_Lose, battle.Panel_Unit_Info, battle.Panel_Leader_Info,
                        battle.Win_Logo, battle.Win_Logo_Arena, battle.Panel_New_Grade_Arena, battle.Panel_Reconnect})
        panel->hide();
}

// Win and Lose take no arguments, so the mode has to be set before them.
inline void end_battle(Battle_Control& battle, int battle_type, bool won) {
    LoadData_Battle::battle_type = battle_type;
    battle.EndBattle = true;
    if (won) {
        battle.Win();
    } else {
        battle.Lose();
    }
}
