// While a hero evolves, others melt into his picture. When it ends, or is skipped, his panel shows what he has become.
#include "chat/chat.h"
#include "heroes/unit.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"

OPERATIONS(Control_Panel, PlaySoundEvol, EvolutionAnimDone, HideButtonSkipAnimEvol, CloseEvolutionAnim,
           EvolutionAnimSkip)

void Control_Panel::PlaySoundEvol() { Game_Control::GC->play_sound(MenuSound::evolution); }

// The large picture takes over the one that OpenFusionPanel loaded for the chosen form. The gold
// circle follows whoever is the selected unit at this moment.
void Control_Panel::EvolutionAnimDone() {
    const Game_Control& menu = *Game_Control::GC;
    menu.Full_Image_Unit->picture = menu.Full_Image_Unit_Fuse->picture;
    menu.GoldCircle->show(Unit::SelectedUnit->isGold);
    menu.Evolution_flash->play();
}

void Control_Panel::HideButtonSkipAnimEvol() { Game_Control::GC->SkipAnimEvol->hide(); }

void Control_Panel::CloseEvolutionAnim() {
    Game_Control& menu = *Game_Control::GC;
    if (Chat::CH && Chat::CH->outcome_evolution) Chat::CH->timer_check_chat = 0;
    menu.Panel_Info_left->show();
    show_hero_panel(*Unit::SelectedUnit);
    menu.ShowBlockUnit();
    // These are the copies of the material cards that begin_animation made; left here, they would
    // show up again in the next evolution.
    for (Node* card : menu.card_small_evol_anim->children()) card->destroy();
    Target->hide();
}

// The clip is stopped first, then the steps that end an evolution are run by hand in their order:
// the picture is exchanged before the hero's panel comes back.
void Control_Panel::EvolutionAnimSkip() {
    HideButtonSkipAnimEvol();
    Game_Control::GC->Panel_Animation_Evolution->stop_clip();
    EvolutionAnimDone();
    CloseEvolutionAnim();
}
