/*
 * Writes one side's arena outcome, worded for attack or defence, in a colour that show_result
 * later reads back as the result.
 */
#include "arena/history_arena.h"

#include "engine/words.h"
#include "menu/game_control.h"

void show_arena_result(Ref<Node> text, bool attacked, bool won) {
    constexpr const char* words[][2] = {{"arena_defense_lose", "arena_defense_win"},
                                        {"arena_attack_lose", "arena_attack_win"}};
    text->text = localized(words[attacked][won]);
    text->colour = won ? victory_colour : Game_Control::GC->color_red;
}
