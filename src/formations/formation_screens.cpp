// The way into each mode's formation and back: its board stands beside the hero list.
#include "dungeon/dungeon_control.h"
#include "engine/touch.h"
#include "engine/words.h"
#include "formations/formations.h"
#include "menu/control_panel.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "story/story.h"
#include "trials/class_bars.h"

OPERATIONS(Game_Control, FromMapToSelectUnit, FromBossGlobalToSelectUnit, FromLabyrinthToSelectUnit, TrialSetupAttack,
           DungeonSetupAttack, ArenaSetupDefense, BackFromSelectUnitBattle, SwitchLeader)

static void stop_gold_filter() {
    Game_Control& menu = *Game_Control::GC;
    menu._gold_sort = false;
    menu.gold_circle_heroes_filter->hide();
    menu.Blink_heroes_filter->scale = Vec3(0.4f, 0.4f);
    for (auto& ring : menu.gold_circle_heroes_filter_sort) ring->hide();
}

// Beside a board the hero list has the room that is left, and without one the whole panel.
static void lay_out_hero_list(const char* header, Ref<Node> board) {
    const Game_Control& menu = *Game_Control::GC;
    menu.Text_zagolovok_heroes->text = localized(header);
    menu.ramka_for_Select_Unit->show(bool(board));
    for (auto& node : {menu.Button_Heroes_Gold_Filter, menu.Button_Upgrade_Warehouse, menu.Tab_hero_switch_1,
                       menu.Tab_hero_switch_2})
        node->show(!board);
    constexpr float margin = 15;
    // With a board 600 wide the list begins at 615, and without one at 15. lay_out comes after
    // this, so that the cards are placed in the new width.
    menu.Scroll_units->stretch->lower_left.x = margin + (board ? board->size().x : 0);
    menu.Panel_Heroes->lay_out();
}

static void show_hero_list(bool shown) {
    Game_Control::GC->Panel_Heroes->opacity = shown;
    LoadData::LD->Canvas_Army->canvas_on = shown;
}

// Leads into the formation of a mode: hides the screen behind it, lays the hero list beside the
// board, then marks the heroes and counts their power. close_formation is the way back and must
// undo what is switched here.
void open_formation(std::string_view mode) {
    Game_Control& menu = *Game_Control::GC;
    const Formation& formation = *find_formation(mode);
    Game_Control::selected_position_setup_army = mode;

    for (auto& node : formation.hidden()) node->hide();
    // Unlike those of hidden(), these nodes are not shown again by close_formation.
    for (auto& node : formation.left_behind()) node->hide();
    if (formation.canvas) (menu.*formation.canvas)->canvas_on = false;
    if (formation.on_battlefield) menu.Background_battle->show();

    fingers.several = false;
    stop_gold_filter();
    lay_out_hero_list(formation.header, menu.*formation.board);
    (menu.*formation.board)->show();
    menu.Panel_Heroes->scale = Vec3(1, 1);
    show_hero_list(true);

    // block_alpha_unit is held only until the end of this function. A return put in between would
    // leave it set.
    Game_Control::block_alpha_unit = Game_Control::stopCorountineSmoothUnits = true;
    menu.SortUnitsInArmy("All");
    mark_heroes(formation);
    count_power(formation);
    // Has to follow count_power, because it reads the sums stored there.
    update_start_button(formation);
    menu.CheckConnectLeaderHeroFormation();
    menu.start(menu.SmoothShowUnits());
    Game_Control::block_alpha_unit = false;
}

// battle_begins changes nothing here but what closed() is told; the board and the list go away in
// both cases.
void close_formation(const Formation& formation, bool battle_begins) {
    Game_Control& menu = *Game_Control::GC;
    // This name stands for the plain hero list; BackFromSelectUnitBattle closes the panel when it
    // finds it.
    Game_Control::selected_position_setup_army = "Heroes";
    Game_Control::stopCorountineSmoothUnits = true;
    fingers.several = true;
    unmark_heroes(formation);
    show_hero_list(false);
    lay_out_hero_list("Heroes", {});
    (menu.*formation.board)->hide();
    menu.Background_battle->hide();
    if (formation.canvas) (menu.*formation.canvas)->canvas_on = true;
    for (auto& node : formation.hidden()) node->show();
    formation.closed(battle_begins);
}

// Does nothing unless the open formation is of this battle type, so a call for another mode leaves
// it alone.
void leave_formation(int battle_type) {
    const Formation* formation = current_formation();
    if (!formation || formation->battle_type != battle_type) return;
    // An open formation with the hero canvas off means that a leader is being chosen; that is
    // ended first.
    if (!Game_Control::GC->Canvas_Army->canvas_on) end_leader_choice();
    close_formation(*formation, false);
}

void Game_Control::FromMapToSelectUnit() {
    if (!Control_Panel::ignores_presses()) open_formation("Campaing");
}
void Game_Control::FromBossGlobalToSelectUnit() { open_formation("BossGlobal"); }
void Game_Control::FromLabyrinthToSelectUnit() { open_formation("Labyrinth"); }
void Game_Control::TrialSetupAttack() {
    bar_classes_of_trial();
    open_formation("Trial");
    // open_formation sorts only the heroes, so the leaders get their own sorting for the trial.
    SortLeadersInArmy("AllFromTrial");
}
void Game_Control::DungeonSetupAttack() {
    if (Control_Panel::ignores_presses()) return;
    DungeonControl::DC->_showTimerAfk = false;
    open_formation("Dungeon");
}
void Game_Control::ArenaSetupAttack() { open_formation("ArenaAttack"); }
void Game_Control::ArenaSetupDefense() {
    open_formation("ArenaDefense");
    // After a failed save the button is left as it is. Otherwise it sleeps until something
    // changes, for example when drag_ended wakes it.
    if (!SendData::SD->defence_save_failed) wake_button(Button_Save_Arena, false);  // nothing has changed yet
}

void Game_Control::CloseSetupDefenseArena() { close_formation(*find_formation("ArenaDefense"), false); }

// The button only serves to find its panel, by going up through its parents.
static void close_list(Ref<Node> button) {
    Game_Control::GC->Background_menu->show();
    Ref<Control_Panel>(button->get_in_parents<Control_Panel>())->ClosePanel();
}

// Goes back one step: from choosing a leader to the formation, from the formation to its mode, or
// out of the plain list. When a battle starts, the formation closes even during a leader's choice,
// and ignored presses don't hold it up.
void Game_Control::BackFromSelectUnitBattle(bool startbattle) {
    if (!startbattle && Control_Panel::ignores_presses()) return;
    const Formation* formation = current_formation();
    // Noted before anything is closed, because the choice is still asked for after
    // end_leader_choice has run.
    const bool heroes_shown = Canvas_Army->canvas_on, chooses_leader = formation && !heroes_shown;
    // A changed defence holds the player here and plays a hint instead. Coming back from the
    // leaders is let through, as it doesn't leave the formation.
    if (SendData::SD->block_arenasave_exit && !chooses_leader) {
        Select_Block_ParentArenaSave->play();
        return;
    }
    // Also who leaves before the cards have come is led to the level again.
    Story::move_on(
        {{2, 1}, {3, 1}, {4, 1}, {8, 7}, {9, 7}, {14, 13}, {15, 13}, {21, 20}, {22, 20}, {26, 25}, {27, 25}, {31, 30}});

    if (chooses_leader) end_leader_choice();
    if (formation) {
        if (startbattle || !chooses_leader) close_formation(*formation, startbattle);
    } else if (selected_position_setup_army == "Heroes") {
        close_list(heroes_shown ? Button_Back_heroes_panel : Button_Back_leader_panel);
    }
    // The leaders are counted by their places in the list.
    Leader_Prefab_Null->set_sibling_index(int(All_Player_Leader.size()));
}
