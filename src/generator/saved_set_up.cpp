// The set-up lives in the settings: the scene begins with what they hold, and every change is stored at once.
#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "battle/load_data_battle.h"
#include "engine/platform.h"
#include "generator/extra_stats.h"
#include "generator/slot_look.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "start/download_asset_bundle.h"

namespace {

// Ties the ending of a settings key to the member it fills. read() and store() go through the same
// tables, so a number added to a table is both loaded and saved, under a key such as
// "slot_0_star".
template <class Card>
struct StoredNumber {
    const char* stored;
    int Card::*value;
};
constexpr StoredNumber<Unit> of_unit[] = {
    {"_star", &Unit::Star}, {"_grade", &Unit::Grade}, {"_type", &Unit::Type}, {"_level", &Unit::Level}};
constexpr StoredNumber<Battle_Leader> of_leader[] = {
    {"_type", &Battle_Leader::Type}, {"_grade", &Battle_Leader::Grade}, {"_star", &Battle_Leader::Stars}};

// Missing numbers become 0, and type 0 is an empty place, so a first start gives an empty set-up.
// The link comes only as a name here; take_class_and_link() finds the node that bears it.
template <class Card>
void read(Card& card, const std::string& key, const auto& numbers) {
    for (auto& [stored, value] : numbers) card.*value = platform.settings.get(key + stored, 0);
    card.evol_link_string = platform.settings.get(key + "_link", "");
}

template <class Card>
void store(const Card& card, const std::string& key, const auto& numbers) {
    for (auto& [stored, value] : numbers) platform.settings.set(key + stored, card.*value);
    if (card.selected_evol_link) platform.settings.set(key + "_link", card.selected_evol_link->node()->name);
}

// The stars aren't free: they have to be those that belong to the grade, and the type has to have
// a named form at that grade.
bool is_form(int type, int grade, int stars) {
    return stars < most_stars && stars == star_count(grade) && !form_name(type, grade).empty();
}

// The settings are a file that anybody can write: nothing that the editor doesn't make gets into a battle.
bool is_possible(const Unit& slot) {
    // Levels 0 and 100 both pass; 101 empties the slot.
    if (slot.Level < 0 || slot.Level > 100) return false;
    if (slot.Type < first_creature) return is_form(slot.Type, slot.Grade, slot.Star);
    // Creatures have no forms to compare with, so it is enough that the type has an entry in
    // AllUnits_Evol and that the stars lie between 1 and most_stars - 1.
    return at(Control_Heroes::CH->AllUnits_Evol, slot.Type) && slot.Star > 0 && slot.Star < most_stars;
}

// A hero's class comes from his record and not from the settings. The link is looked up by name
// among the places of his own type, so a name that belongs to another type selects nothing. The
// type serves as an index, which is why callers first set impossible types to 0.
template <class Card>
void take_class_and_link(Card& card) {
    if (!is_hero(card.Type)) return;
    card.Class_int = hero_record(card.Type).hero_class.number;
    for (const Ref<Node>& place : Control_Heroes::CH->AllUnits_Evol[card.Type]->Need_Evol_Unit)
        if (place && place->name == card.evol_link_string) card.selected_evol_link = place->get<EvolutionLinks>();
}

}  // namespace

std::string slot_key(std::size_t slot) { return "slot_" + std::to_string(slot); }

void Control_Heroes::wake() {
    CH = this;
    game_clock.target_rate = 60;
    Battle_Control::can3xSpeed = Battle_Control::can4xSpeed = true;
    const bool has_pictures = platform.settings.get(DownloadAssetBundle::on_this_device, false);
    // Without pictures the panel stays hidden until DownloadAssetBundleFromServer() has finished
    // and shows it; with a battle launched it stays hidden altogether.
    if (_LaunchBattle || !has_pictures) Panel_Prebattle->hide();
    draw_trees();
    list_types();
}

void Control_Heroes::first_step() { start(begin()); }

// The set-up is shown at once and again after the wait, when pictures may have come. A launched
// battle is started last, so that it too waits for the attempt to get them.
Task<> Control_Heroes::begin() {
    // Read before the pictures come: what the player changes meanwhile is stored with all the rest.
    read_set_up();
    show_set_up();
    co_await DownloadAssetBundleFromServer();
    show_set_up();
    if (selectedTypeUnit) {  // a picker may be open
        show_portraits();
        show_preview();
    }
    CheckButtonLaunch();
    if (_LaunchBattle) LoadData_Battle::LB->StartLoad();
}

void Control_Heroes::read_set_up() {
    for (std::size_t i = 0; i < AllUnitsPreview.size(); ++i) {
        Unit& slot = *AllUnitsPreview[i];
        const std::string key = slot_key(i);
        read(slot, key, of_unit);
        for (auto& stat : extra_stats) slot.*stat.value = platform.settings.get(key + stat.stored, 0);
        // Has to come before the class and the link are looked up, since both use the type. Type 0
        // alone makes the slot empty; its other numbers then no longer matter.
        if (!is_possible(slot)) slot.Type = 0;
        // Only creatures have their class in the settings; for a hero take_class_and_link() sets
        // it from his record.
        if (slot.Type >= first_creature) slot.Class_int = platform.settings.get(key + "_class", 0);
        take_class_and_link(slot);
    }
    for (auto [leader, key] : {std::pair(Left_Leader, "left_leader"), std::pair(Right_Leader, "right_leader")}) {
        read(*leader, key, of_leader);
        // Leaders have a limit of their own, 5 stars, besides the check of the form.
        if (!is_form(leader->Type, leader->Grade, leader->Stars) || leader->Stars > 5) leader->Type = 0;
        take_class_and_link(*leader);
    }
}

void Control_Heroes::show_set_up() {
    for (auto& slot : AllUnitsPreview) show_unit(*slot);
    for (auto& leader : {Left_Leader, Right_Leader}) show_leader(*leader);
}

// Besides the button this saves the whole set-up, so whatever changes a slot or a leader has to
// call it afterwards, as AcceptSelectUnit() and DeleteUnit() do. The extra stats are read with the
// slots but aren't written here.
void Control_Heroes::CheckButtonLaunch() {
    const auto middle = AllUnitsPreview.begin() + AllUnitsPreview.size() / 2;
    const auto filled = [](const Ref<Unit>& slot) { return slot->Type != 0; };
    // One filled slot on each side is enough; five on the left and none on the right leave the
    // button disabled and Text_need shown. Leaders don't count.
    let_press(Button_Launch, std::any_of(AllUnitsPreview.begin(), middle, filled) &&
                                 std::any_of(middle, AllUnitsPreview.end(), filled));
    Text_need->show(!Button_Launch->interactable);

    for (std::size_t i = 0; i < AllUnitsPreview.size(); ++i) {
        const Unit& slot = *AllUnitsPreview[i];
        store(slot, slot_key(i), of_unit);
        if (slot.Type >= first_creature) platform.settings.set(slot_key(i) + "_class", slot.Class_int);
    }
    store(*Left_Leader, "left_leader", of_leader);
    store(*Right_Leader, "right_leader", of_leader);
}
