// The last moment of a battle: the field is left, and a panel tells how it ended.
#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "battle/results/result_buttons.h"
#include "battle/results/return_from_battle.h"
#include "battle/results/win_battle_unit.h"
#include "engine/words.h"
#include "menu/int_to_text.h"
#include "net/send_data.h"
#include "settings/music.h"
#include "trials/trial.h"

// The fighters stay where they are, out of sight, until the next battle clears the field.
static void hide_fighter(const Unit_Battle& unit) {
    unit.node()->parent()->opacity = 0;
    unit.node()->animator->on = false;
    unit.Unit_Image->material.clear();
    unit.HP_Bar->hide();
    unit.immortal_effect->hide();
}

// What an earlier battle has left on this screen.
void Battle_Control::clear_results() {
    for (const auto& part : {Win_Logo, Win_Logo_Arena, BluePanel_Win, Sun_Shaft, Back_line_wave_end,
                             Panel_New_Level_Player, Panel_New_Grade_Arena, Tutorial_Show_Click_ExitBattle})
        part->hide();
    for (const auto& reward : Reward_Win) {
        reward->hide();
        reward->opacity = 0;  // comes into view after the heroes
    }
    for (const auto& card : Unit_exp_win) card->node()->hide();
    Panel_Victory->image_on = true;
    Win_Logo->text = localized("victory");
    Star_places->show();
    Text_Button_ExitToMenu->show();
    Button_RestartWin->picture = Button_blue;
}

void Battle_Control::end_fight() {
    clear_results();
    game_clock.scale = 1;
    soundNewRang->sound->set_volume(Music::_Sound ? 1 : 0);
    if (Music::Mus) Music::Mus->Menu_Music_source->sound->on = false;
    open_controls(false);
    if (Panel_Unit_Info->shown()) Start_Close_Unit_Info();
    if (Panel_Leader_Info->shown()) Start_Close_Leader_Info();

    for (const auto* side : {&All_Player_Slots, &All_Enemy_Slots})
        for (const Fighter& unit : *side)
            if (unit) hide_fighter(*unit);
    LoadData_Battle::LB->hide_leaders();
    Text_Boss_Up->text.clear();
    Text_Boss_Damage->text.clear();
    Text_Round_Campaign->hide();
    Background_battle->hide();
    LoadData_Battle::LB->Background_alpha->play();
}

void Battle_Control::leave_arena() {
    ReturnFromBattle::_needLoad = true;
    timer_arena_activated = false;
    Text_Timer_Arena->hide();
}

// A trial can be fought a few times a day.
static void use_up_try(const Battle_Control& battle) {
    int* const left = Trial::tries(Trial::SelectedTrial);
    if (!left) return;
    battle.Text_Have_Trial_battle->text = std::to_string(--*left);
    if (*left > 0) return;
    battle.Button_RestartWin->takes_touches = false;
    battle.Button_RestartWin->picture = battle.Button_gray;
}

void Battle_Control::Win() {
    const int mode = LoadData_Battle::battle_type;
    ReturnFromBattle::_needLoad = true;
    end_fight();
    offer_ways_on(*this, mode);
    if (mode == arena_battle) leave_arena();
    if (mode == trial_battle) use_up_try(*this);
    Panel_Victory->show();
    Panel_Victory->play();
    if (mode == boss_battle) {
        Star_places->hide();
        show_stars(0);
        at(Stars_Anim, 2)->hide();
        const Fighter boss = at(All_Enemy_Slots, 4);
        Win_Logo->text = localized("damage_to_boss", IntToText::CheckNumber(boss ? boss->StatSlot->getdamage : 0));
    }
    if (mode != arena_battle && mode != boss_battle) {
        show_stars(3 - Count_Dead_Player);
        show_heroes();
    }
    SendData::SD->M_Battle_Win();
}

void Battle_Control::Lose() {
    const int mode = LoadData_Battle::battle_type;
    if (mode == boss_battle) return Win();  // nobody beats it: the damage counts
    end_fight();
    if (mode == arena_battle) {  // the answer shows what it costs
        leave_arena();
        arena_time_is_over = true;  // whatever is shown first, the defeat follows
        offer_ways_on(*this, mode);
        Panel_Pause->hide();
    } else {
        show_defeat();
    }
    if (mode != generated_battle) SendData::SD->M_Battle_Lose();
}

void Battle_Control::show_defeat() {
    Panel_Lose->show();
    const bool too_late = LoadData_Battle::battle_type == arena_battle && timer_arena <= 0;
    Text_Why_lost->text = Round >= MaxRound ? localized("defeat_rounds", MaxRound - 1)
                          : too_late        ? localized("defeat_time")
                                            : "";
    Music::play_sound(Panel_Lose);
    for (const auto& part : Lose_Anim) part->play();
}

// The first one stands still: there is no victory without it.
void Battle_Control::show_stars(int count) {
    constexpr Vec2 second{0, -136}, third{120, -162};
    at(Stars_Anim, 0)->position = count >= 2 ? second : vector5000;
    at(Stars_Anim, 1)->position = count >= 3 ? third : vector5000;
    at(Stars_Anim, 2)->show();
}

void Battle_Control::show_heroes() {
    for (std::size_t place = 0; place < Unit_exp_win.size(); ++place) {
        Win_Battle_Unit& card = *Unit_exp_win[place];
        const Fighter hero = at(All_Player_Slots, place);
        card.node()->show(bool(hero));
        card.node()->opacity = 0;  // comes into view after the logo
        if (hero) card.show(*hero);
    }
}
