// What the victory panel shows once the server has taken note of the battle.
#include "battle/battle_control.h"
#include "settings/music.h"

OPERATIONS(Battle_Control, ActivateWinLogo, ActivateWinLogo_Arena)

void Battle_Control::ActivateWinLogo() {
    Music::play_sound(Panel_Victory);
    Win_Logo->show();
    Win_Logo->play();
    for (const auto& star : Stars_Anim) star->play();
    BluePanel_Win->show();
    Panel_New_Level_Player->hide();
    call_later<&Battle_Control::StartAnimWinUnit>(1);
}

void Battle_Control::ActivateNewLevelPlayer() {
    Music::play_sound(lvlUpPlayer);
    Panel_New_Level_Player->show();
    Panel_New_Level_Player->play();
}

void Battle_Control::ActivateWinLogo_Arena() {
    if (arena_time_is_over) return ActivateLoseLogo_Arena();
    Music::play_sound(Panel_Victory);
    Sun_Shaft->show();
    Sun_Shaft->play();
    BluePanel_Win->show();
    BluePanel_Win->play();
    Win_Logo_Arena->show();
    Win_Logo_Arena->image_on = true;
    Win_Logo_Arena->play();
    Panel_New_Grade_Arena->hide();
}

// Over the defeat stands what it cost, in the place of a victory's logo.
void Battle_Control::ActivateLoseLogo_Arena() {
    Panel_New_Grade_Arena->hide();
    show_defeat();
    Sun_Shaft->hide();
    Panel_Victory->show();
    Panel_Victory->image_on = false;  // it would darken the defeat
    Win_Logo_Arena->show();
    Win_Logo_Arena->image_on = false;
    Win_Logo_Arena->play();
    Text_Button_ExitToMenu->hide();
    BluePanel_Win->hide();
    Separator_top_win->position = {0, -160};
}

// A defeat can bring one, too: then nothing else has opened the panel in which it stands.
void Battle_Control::ActivateNewGradeArena() {
    Panel_Victory->show();
    Music::play_sound(soundNewRang);
    Panel_New_Grade_Arena->show();
    Panel_New_Grade_Arena->play();
}
