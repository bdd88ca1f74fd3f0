/*
 * Keeps the normal and the elite campaign map side by side, switches between them and fills the
 * window of a tapped level. Waking builds both lists of levels before enemies are given out,
 * because that step works on the lists. The side that the player is on lives in
 * current_campaign_type: switching writes it, and the map button reads it to open the same map
 * again. For an elite level the cards are filled before a wave is shown, since both the visible
 * places and the number of waves are read from the cards.
 */
#include "campaign/campaing_level.h"

#include "campaign/campaign_enemies.h"
#include "campaign/campaign_map.h"
#include "campaign/scroll_visible_optimization.h"
#include "engine/words.h"
#include "formations/slot.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "story/story.h"
#include "story/tutorial.h"

MEMBERS(Campaing_Level, AllScroll_Map, AllScroll_Map_Elite, Campaing_enemy_slot, Campaing_enemy_slot_elite)
OPERATIONS(Campaing_Level, ShowMap_Easy, ShowMap_Hard, ShowMap_HardCore, ShowMap_Madness, ShowMap_Chaos)
OPERATIONS(Campaing_Level, ShowMap_Easy_Elite, ShowMap_Hard_Elite, ShowMap_HardCore_Elite, ShowMap_Madness_Elite,
           ShowMap_Chaos_Elite, Switch_campaign)

void Campaing_Level::wake() {
    CL = this;
    AllCampaing_Levels = lay_out_levels(AllScroll_Map);
    AllCampaing_Levels_Elite = lay_out_levels(AllScroll_Map_Elite);
    set_enemies(AllCampaing_Levels, false);
    set_enemies(AllCampaing_Levels_Elite, true);
}

float Campaing_Level::share_of_health() {
    constexpr std::array first_levels = {0.6f, 0.75f, 0.9f};
    const int level = Map_Levels::SelectedLevel;
    // Only easy has weaker enemies at the start: level 2 takes first_levels[1], which is 0.75,
    // while level 4, or 0 before any level is selected, gives 1. The range is checked before the
    // index is used, so the array is never read outside its three entries.
    return CurrentDifficult == 1 && level >= 1 && level <= std::ssize(first_levels) ? first_levels[level - 1] : 1;
}

void Campaing_Level::show_map(int difficulty) { normal_map().show(difficulty); }
void Campaing_Level::show_elite_map(int difficulty) { elite_map().show(difficulty); }

// Also one that was left while it opened or closed.
static void close_difficulty_menus() {
    const Game_Control& menu = *Game_Control::GC;
    for (Ref<Node> difficulties : {menu.Panel_Select_Difficult, menu.Panel_Select_Difficult_Elite}) {
        // Stopped first, so that no clip caught halfway goes on after the scale is set.
        difficulties->stop_clip();
        difficulties->scale = {0, 0, 1};
    }
}

// The one that the player was on last.
static bool open_shown_map(Control_Panel& button) {
    close_difficulty_menus();
    const Game_Control& menu = *Game_Control::GC;
    const bool elite = Campaing_Level::CL->current_campaign_type != 0;
    button.Target = elite ? menu.Panel_Map_Elite : menu.Panel_Map;
    button.EnableCanvas = elite ? menu.Canvas_Map_Elite : menu.Canvas_Map;
    Story::move_on({{1, 1}, {7, 7}, {13, 13}, {20, 20}, {25, 25}, {30, 30}});  // they lead to a level
    return true;
}
// Both names share one preparation because the button keeps the Target of its last press:
// whichever map that was, the choice is made afresh.
ENGINE_AT_START(panel_preparations()["Panel_Map"] = panel_preparations()["Panel_Map_Elite"] = open_shown_map;)

void Campaing_Level::Switch_campaign(bool fromNormal) {
    if (Control_Panel::is_anim) return;
    // Asked before anything is changed, so a refused switch leaves the type, the canvases and the
    // panels as they were.
    if (!Tutorial::is_open(Tutorial::LevelFor_EliteCamp))
        return Tutorial::TUT->PressLockMenuButton(Tutorial::elite_campaign);
    close_difficulty_menus();
    const Game_Control& menu = *Game_Control::GC;
    current_campaign_type = fromNormal;
    menu.Canvas_Map->canvas_on = !fromNormal;
    menu.Canvas_Map_Elite->canvas_on = fromNormal;
    menu.Panel_Map->show(!fromNormal);
    menu.Panel_Map_Elite->show(fromNormal);
}

// Who has won three stars needn't watch any more.
static void offer_auto_battles(Ref<Node> button, const std::string& stars) { enable(button, stars == "3"); }

void Campaing_Level::PreLoadInfoLevel(const std::string& stars) {
    offer_auto_battles(Button_Auto_Loot, stars);
    // Reading a normal level only ever shows reward icons, so those of the level tapped before
    // have to go first.
    for (auto& icon : Game_Control::GC->Reward_array) icon->hide();
    LoadData::LD->M_GetCampanyInfo();
}

void Campaing_Level::PreLoadInfoLevelElite(const std::string& stars) {
    offer_auto_battles(Button_Auto_Loot_Elite, stars);
    LoadData::LD->M_GetCampanyInfoElite();
    show_enemy_wave(1);
}

// A missing slot, a card without a Unit and a Unit of level 0 all count as empty.
static bool is_empty(const Ref<Slot>& place) {
    const Unit* enemy = place ? place->node()->get<Unit>() : nullptr;
    return !enemy || enemy->Level == 0;
}

// Place 12 is the first of wave 3 (6 * 3 - 6), and it alone decides whether that wave can be
// reached.
int Campaing_Level::enemy_waves() const { return is_empty(Campaing_enemy_slot_elite[12]) ? 2 : 3; }

void Campaing_Level::show_enemy_wave(int wave) {
    // Dividing by 6 turns a place into a wave counted from 0: place 7 gives 1, which matches wave
    // 2. The counter moves on before the emptiness is checked, so empty places are counted too.
    for (int place = 0; auto& slot : Campaing_enemy_slot_elite)
        slot->node()->show(place++ / 6 == wave - 1 && !is_empty(slot));
    Back_EliteCamp_Enemy->show(wave > 1);
    Next_EliteCamp_Enemy->show(wave < enemy_waves());
    Game_Control& menu = *Game_Control::GC;
    menu.waveElitePreview = wave;
    menu.Text_EnemyWavePreview->text = localized("waveNumberPreview", wave);
}
