// The panel that tells of levels which the player has gained in automatic battles. What they brought appears behind it
// once it is closed.
#include "campaign/auto_battles.h"
#include "engine/numbers.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "quests/quest_numbers.h"

OPERATIONS(Game_Control, ClosePanelNewLevelPlayer)

static void show_map(bool shown) {
    const Game_Control& menu = *Game_Control::GC;
    const bool elite = Campaing_Level::CL->current_campaign_type != 0;
    (elite ? menu.Canvas_Map_Elite : menu.Canvas_Map)->canvas_on = shown;
    menu.Canvas_MapPopup->canvas_on = shown;
    menu.Canvas_NewLevelPlayer->show(!shown);
}

void announce_player_level(int before, int level) {
    constexpr int crystals = 10, slower_growth = 22;  // from there on a level brings one point of energy, not two
    Game_Control& menu = *Game_Control::GC;
    const int gained = difference(level, before);
    const int energy = sum(gained, difference(std::min(level, slower_growth), std::min(before, slower_growth)));
    menu.Text_New_Level->text = std::to_string(level);
    menu.Text_New_Max_energy->text = "+" + std::to_string(energy);
    menu.Text_NewLvl_Crystals->text = "+" + std::to_string(to_int(double(crystals) * gained));
    menu.Avatar_New_Level->picture = menu.Avatar_image->picture;
    menu.Ramka_New_Level->picture = menu.Avatar_Ramka_menu->picture;
    show_map(false);
    menu.play_sound(MenuSound::player_level);
    menu.Anim_New_Level_Player->play();
    menu.QuestCheckAchievement(achievement::player_levels, gained);
}

void Game_Control::ClosePanelNewLevelPlayer() {
    show_map(true);
    if (Campaing_Level::CL->current_campaign_type == 0) {
        SendData::SD->AutoBattle_Part2();
    } else {
        SendData::SD->AutoBattle_Part2_Elite();
    }
}
