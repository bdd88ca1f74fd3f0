// The formations of the battle modes: one table holds what tells them apart, and all that is done to a formation is
// written once over it.
//
//     if (const Formation* formation = current_formation()) update_start_button(*formation);
#pragma once

#include "menu/game_control.h"
#include "net/request.h"

constexpr std::size_t squad_size = 6;  // where a formation has several

// Heroes who fight together under a leader: a whole formation, or one wave of an elite level.
struct Squad {
    Ref<Slot_Leader> Game_Control::*leader;
    Ref<Node> Game_Control::*leader_glow;
    Decimal* power;
    Ref<Node> Game_Control::*power_text;
};

struct Formation {
    std::string_view mode;  // its name in Game_Control::selected_position_setup_army
    int battle_type = 0;    // of the battles that it fights, a BattleType; 0 is none
    bool Slot::*has_slot;   // set on its slots
    std::vector<Ref<Slot>> Game_Control::*slots;
    Ref<Slot> Unit::*slot_of_hero;
    void (Unit::*add)(std::optional<int> numberSlot, bool afterEvolution);
    void (Unit::*remove)();
    std::vector<Squad> squads;

    Ref<Node> Game_Control::*start_button;
    const Decimal* enemy_power = nullptr;  // against whom a formation that is far too weak may not start
    Ref<Node> Game_Control::*need_power_text = nullptr;

    // Its screen: the board with the slots beside the hero list.
    Ref<Node> Game_Control::*board;
    const char* header = "PrepareBattleTop";
    bool on_battlefield = true;
    Ref<Node> Game_Control::*canvas = nullptr;        // of the screen that it is opened from
    Nodes (*hidden)() = [] { return Nodes(); };       // while it is open
    Nodes (*left_behind)() = [] { return Nodes(); };  // panels on the way to it, hidden for good
    void (*closed)(bool battle_begins) = [](bool) {};
};

extern const std::vector<Formation> formations;

const Formation* find_formation(std::string_view mode);
const Formation* find_formation(int battle_type);
const Formation* current_formation();  // none while the list shows all heroes or serves a fusion
const Formation* formation_of(const Slot& slot);
std::span<const Ref<Slot>> slots_of(const Formation& formation, std::size_t squad);
bool has_hero(std::span<const Ref<Slot>> slots);

void fill_formation(const Formation& formation, std::span<const int> identifiers);  // heroes by place, 0 for nobody

void open_formation(std::string_view mode);
void close_formation(const Formation& formation, bool battle_begins);
void leave_formation(int battle_type);  // of that mode, if it is open

// Taps on the cards of the lists while a formation is open.
bool tap_in_formation(Unit& hero);       // puts him in or takes him out; false: none is open
void choose_leader(Ref<Leader> leader);  // for Slot_Leader::SelectedSlotLeader; none empties it
void end_leader_choice();
void place_leader(const Squad& squad, int type, int grade, bool gold);  // type 0 is none

// In the lists the formation's heroes are ticked, and others of their types are covered.
void mark_heroes(const Formation& formation);
void unmark_heroes(const Formation& formation);
void mark_hero(const Unit& hero, bool placed);
void cover(const Unit& hero, bool covered);  // and grey: he can't be chosen

void count_power(const Formation& formation);  // anew, from the heroes in the slots
void change_power(const Squad& squad, const Decimal& by);
void update_start_button(const Formation& formation);
void wake_button(Ref<Node> button, bool awake);

// As all requests that carry a formation name the leaders, and the hero in each slot.
void add_leaders(Form& form, const Formation& formation);
void add_heroes(Form& form, const Formation& formation);
void add_formation(Form& form, const Formation& formation);  // both
