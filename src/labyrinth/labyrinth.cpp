#include "labyrinth/labyrinth.h"

#include "engine/numbers.h"
#include "engine/text.h"
#include "items/goods.h"
#include "labyrinth/level_symbols.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/game_control.h"
#include "menu/shared_look.h"
#include "net/take_fields.h"
#include "player/energy_control.h"
#include "player/player_state.h"
#include "story/tutorial.h"

MEMBERS(Map_Labyrinth, Near_location)
MEMBERS(Zone_Labyrinth, Near_map)
MEMBERS(Labyrinth, Array_Map_Lab, ZoneLab)
OPERATIONS(Labyrinth, SelectFirstLevel)

void Map_Labyrinth::LineCreate() {
    if (!is_open) return;
    for (std::size_t i = 0; i < Near_location.size(); ++i) at(Near_line, i)->show(Near_location[i]->is_open);
}

void Zone_Labyrinth::CheckShowZone() {
    const bool begun = !Near_map.empty() && Near_map.front()->levelLocation > 0;
    const bool can_grow = begun && std::ranges::all_of(Near_map, [this](auto& location) {
                              return location->levelLocation >= level_zone;
                          });
    UpZoneButton->show(can_grow);
    if (can_grow || texture_ready) node()->show();
}

Ref<Map_Labyrinth> Labyrinth::selected_location() {
    return Lab ? at(Lab->Array_Map_Lab, SelectedMap - 1) : Ref<Map_Labyrinth>();
}

void Labyrinth::PreviewLevel(const Map_Labyrinth& location) {
    SelectedMap = location.numberLocation;
    SelectedWeather = location.weather;
}

void Labyrinth::SelectFirstLevel() {
    PreviewLevel(*Array_Map_Lab.front());
    SelectedLevel = 1;
    Game_Control::GC->FromLabyrinthToSelectUnit();
}

void Labyrinth::discover(Map_Labyrinth& location) {
    if (location.node()->shown()) return;
    location.node()->show();
    if (!std::exchange(location.is_open, true)) ++openedMap;
    location.Text_level_location->text.clear();
    for (auto& end : {selected_location(), Ref(&location)}) end->LineCreate();
}

void Labyrinth::go_to(Map_Labyrinth& location) {
    const auto mark = [](const Ref<Map_Labyrinth>& place, bool stands_here) {
        if (!place) return;
        place->CircleCanEnter->show(stands_here);
        place->node()->button_on = stands_here;
    };
    mark(at(Array_Map_Lab, HaveMap - 1), false);
    HaveMap = location.numberLocation;
    mark(&location, location.is_open);
}

void Labyrinth::NewLabVisual(const std::string& progress) {
    if (const auto won = selected_location(); won && won->levelLocation < SelectedLevel) {
        won->levelLocation = SelectedLevel;
        won->Text_level_location->text = std::to_string(SelectedLevel);
    }
    const Fields fields = split(progress, mark::dash);
    if (int energy = 0; take_fields(fields, {{0, energy, 0}})) EnergyControl::EC->show_energy(energy);
    for (std::size_t i = 1; i < fields.size(); ++i)
        if (const auto opened = at(Array_Map_Lab, read_int(fields[i]).value_or(0) - 1)) {
            discover(*opened);
            go_to(*opened);
        }
    Button_RefreshLabLevel->show(openedMap > 2);
    for (auto& zone : ZoneLab) zone->CheckShowZone();

    for (auto& [symbol, count] : symbols_of_level(SelectedLevel))
        if (count > 0) credit(*good_of_battle(symbol), count);
    if (CurrentScene == battle_scene) TileMapGrid::TMG->win_level();
}

static void offer(Ref<Node> button) {
    enable(button, true);
    button->button_on = true;
}

void Labyrinth::show_energy() {
    constexpr int price_before_first = 19;
    Text_Have_Energy_Lab->text =
        std::to_string(SelectedLevel + price_before_first) + "/" + std::to_string(EnergyControl::Cur_Energy);
    if (Try_Enter <= 0) return;
    offer(Button_Select_Hero_Labyrinth);
    const bool open = Tutorial::TUT && Tutorial::TUT->Button_Open_Labyrinth->interactable;
    const Ref<Node> icon = at(icon_auto_available, SelectedLevel - 1);
    if (open && icon && icon->shown()) offer(Button_WinLab_auto);
}
