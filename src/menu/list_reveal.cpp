/*
 * The routines for heroes, arena and boss clear their stop flag and then let fade_in read it by
 * reference before each card, so a change of the list ends the run there. The store instead plays
 * one animation on its whole canvas.
 */
#include "menu/list_reveal.h"

#include "menu/game_control.h"
#include "player/player_rows.h"
#include "story/story.h"

static void scroll_to_top(Ref<Node> list) {
    list->scroll->stop();
    list->scroll->position.y = 1;
}

Task<> Game_Control::RefreshScroll(Ref<Node> scrollname) {
    co_await end_of_frame();
    scroll_to_top(scrollname);
}

Task<> Game_Control::SmoothShowUnits() {
    // Cleared before fading, or a flag left by the last change would end the run at its first
    // card.
    stopCorountineSmoothUnits = false;
    set_opacity(All_Player_Units, 0);
    // A stopped run leaves here, so the story moves on only after the whole list has been gone
    // through.
    if (!co_await fade_in(All_Player_Units, stopCorountineSmoothUnits)) co_return;
    const int choose_or_fight = Button_StartBattle->picture == Button_blue ? 4 : 3;
    Story::move_on({{2, choose_or_fight}, {8, 9}, {14, 15}, {21, 22}, {26, 27}});
}

Task<> Game_Control::SmoothShowArena() {
    scroll_to_top(Scroll_Arena);
    stopCorountineSmoothArena = false;
    set_opacity(Arena_Top_Player, 0);
    co_await fade_in(Arena_Top_Player, stopCorountineSmoothArena);
}

// Its rows have been made transparent by whoever filled them.
Task<> Game_Control::SmoothShowBossGlobal() {
    scroll_to_top(Scroll_Leader_Boss);
    stopCorountineSmoothBossGlobal = false;
    co_await fade_in(Leader_GlobalBoss, stopCorountineSmoothBossGlobal);
}

Task<> Game_Control::SmoothShowStore() {
    Scroll_Store_canvas->play();
    co_await end_of_frame();
}
