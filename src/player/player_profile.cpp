/*
 * Writes the player's own name, level, experience, avatar and frame to the several menus that
 * repeat them. The values come from PlayerState or the caller, so these methods have to be called
 * again after a change.
 */
#include "player/player_profile.h"

#include "engine/words.h"
#include "heroes/experience_table.h"
#include "menu/game_control.h"
#include "player/player_look.h"
#include "settings/composed_texts.h"
#include "settings/language.h"

void PlayerProfile::show_name(const std::string& name) const {
    for (auto& text : {Text_Name_Leader_player, Text_Name_arena_player, Text_Name_avatar_panel, Text_Name_Change})
        text->text = name;
}

void PlayerProfile::show_player_level() const {
    for (auto& text : {Text_Level_Select_Avatar, Text_player_leader_level, Text_player_arena_level, Text_Player_Level})
        text->text = std::to_string(PlayerState::Player_Level);
}

// Builds the text from the stored percentage alone, so it can also run as a composed text without
// knowing the total.
static void tell_experience() {
    Game_Control::GC->Text_Exp_root->text =
        localized("Exp_player", formatted("{0:#,###0}", Language::percentExpPlayer));
}
ENGINE_AT_START(composed_texts().push_back(tell_experience);)

void PlayerProfile::show_experience(int total) const {
    const auto& levels = ExperienceTable::ET->_Exp_Player;  // the experience at which each begins
    // Finds the first level that begins above the total. With beginnings 0, 100 and 250, a total
    // of 150 lies 50 of 150 on the way, a third; exactly 100 starts the new level at 0. Below the
    // first beginning, or from the last one on, bar and text stay as they are.
    const auto next = std::ranges::upper_bound(levels, total);
    if (next == levels.begin() || next == levels.end()) return;
    const float begin = static_cast<float>(next[-1]), end = static_cast<float>(next[0]);
    const float way = (static_cast<float>(total) - begin) / (end - begin);
    Slider_Exp_Bar->slider->set(way);
    Language::percentExpPlayer = way * 100;
    tell_experience();
}

void PlayerProfile::show_avatar() const {
    for (auto& image : {Avatar_Menu, Player_leader_avatar, Player_arena_avatar, Avatar_image})
        image->picture = avatar_picture(PlayerState::Selected_Avatar);
}

void PlayerProfile::show_frame() const {
    for (auto& image : {Avatar_Ramka_menu, Leader_Ramka, Arena_Ramka, Avatar_Ramka_setting})
        image->picture = avatar_frame(PlayerState::Selected_Frame);
}
