/*
 * Keeps the state of the map and shows it: open locations, levels won, where the player stands,
 * today's blessings and the income of runes. A won level comes in through NewLabVisual, which
 * opens locations and then lets the zones see whether they can grow. Blessings come in by zone
 * through change_zones and are added up in the locations around. Both rest on the links between
 * neighbours and on the order of the arrays, where location n is entry n - 1, so these must be
 * filled first.
 */
#include "labyrinth/labyrinth.h"

#include "engine/numbers.h"
#include "engine/text.h"
#include "engine/words.h"
#include "items/goods.h"
#include "labyrinth/levels.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/game_control.h"
#include "net/take_fields.h"
#include "player/energy_control.h"
#include "player/player_state.h"
#include "settings/composed_texts.h"
#include "start/bundle_holder.h"

MEMBERS(Map_Labyrinth, Near_location, Near_Zone)
MEMBERS(Zone_Labyrinth, Near_map)
MEMBERS(Labyrinth, Array_Map_Lab, ZoneLab)

void Map_Labyrinth::LineCreate() {
    if (!is_open) return;
    // Near_line runs parallel to Near_location: line i leads to neighbour i.
    for (std::size_t i = 0; i < Near_location.size(); ++i) at(Near_line, i)->show(Near_location[i]->is_open);
}

void Map_Labyrinth::show_level() const {
    Text_level_location->text = levelLocation > 0 ? std::to_string(levelLocation) : "";
}

void Map_Labyrinth::show_changes() const {
    Icon_Buff->show(changes > 0);
    Icon_Debuff->show(changes < 0);
    Text_count_Buff->text = changes != 0 ? std::to_string(std::abs(changes)) : "";
}

// Zones at 4, 2 and 7 give 2. With no zone around, the starting value of 100 comes back.
int Map_Labyrinth::level_around() const {
    int lowest = 100;
    for (auto& zone : Near_Zone) lowest = std::min(lowest, zone->level_zone);
    return lowest;
}

void Zone_Labyrinth::CheckShowZone() {
    const bool begun = !Near_map.empty() && Near_map.front()->levelLocation > 0;
    // A zone at level 3 can grow among locations won at 3, 5 and 4, but not when one of them is
    // still at 2. Without the test for an empty list a zone with no locations would pass, since
    // all_of holds for nothing.
    const bool can_grow =
        begun && level_zone < labyrinth_levels &&
        std::ranges::all_of(Near_map, [this](auto& location) { return location->levelLocation >= level_zone; });
    UpZoneButton->show(can_grow);
    if (can_grow || texture_ready) node()->show();
}

void Zone_Labyrinth::show_level() const { Text_level_zone->text = localized("Lvl_unit", level_zone); }

Ref<Map_Labyrinth> Labyrinth::selected_location() {
    // Before a choice SelectedMap is 0, and the entry before the first gives an empty Ref.
    return Lab ? at(Lab->Array_Map_Lab, SelectedMap - 1) : Ref<Map_Labyrinth>();
}

void Labyrinth::discover(Map_Labyrinth& location) {
    if (location.node()->shown()) return;
    location.node()->show();
    // Counts a location only when it wasn't open yet, and sets is_open before the lines are drawn.
    // Each location draws just its own lines, and only to open neighbours, so both ends are
    // redrawn.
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
    // The old mark goes first, so that going to the location where he already stands leaves it
    // marked. There may be no old one, which mark lets pass.
    mark(at(Array_Map_Lab, HaveMap - 1), false);
    HaveMap = location.numberLocation;
    mark(&location, location.is_open);
    CenterLocation();
}

void Labyrinth::CenterLocation() {
    // How much wider the map is than its window. With 3000 and 1000 it is 2000, and a location at
    // x = 500 scrolls to 0.5 + 0.25 = 0.75. Without such room there is nothing to scroll, and the
    // division would fail at 0.
    const float room = Content_Lab->size().x - Scroll_lab->size().x;
    const Ref<Map_Labyrinth> here = at(Array_Map_Lab, HaveMap - 1);
    if (!here || room <= 0) return;
    Scroll_lab->scroll->stop();
    Scroll_lab->scroll->position.x = std::clamp(0.5f + here->node()->position.x / room, 0.f, 1.f);
}

void Labyrinth::change_zones(std::span<const int> blessings) {
    constexpr int most = 10;  // of one place
    // The zones add to these sums, so yesterday's have to go first.
    for (auto& location : Array_Map_Lab) location->changes = 0;
    int together = 0;
    for (std::size_t i = 0; i < ZoneLab.size(); ++i) {
        Zone_Labyrinth& zone = *ZoneLab[i];
        const int blessing = i < blessings.size() ? blessings[i] : 0;
        zone.changes = std::clamp(blessing, -most, most);
        together += zone.changes;
        // Adds the number as it came and limits the sum only when all zones are in, so their order
        // doesn't matter. Blessings of 8, 5 and -4 around a location give 9; a limit of 10 at each
        // step would give 6.
        for (auto& location : zone.Near_map) location->changes = sum(location->changes, blessing);
    }
    for (auto& location : Array_Map_Lab) {
        location->changes = std::clamp(location->changes, -most, most);
        location->show_changes();
    }
    Blessing_chosen->show(_lab_changes_map && together > 0);
    Curse_chosen->show(_lab_changes_map && together < 0);
}

void Labyrinth::LoadTextureLabZone() {
    for (auto& zone : ZoneLab) {
        if (!zone->texture_ready) continue;
        zone->node()->image_on = true;
        zone->node()->picture =
            bundle_picture("layer_" + std::to_string(zone->number_zone) + "_" + std::to_string(zone->level_zone));
    }
}

std::string runes_a_day(int runes) { return "+" + std::to_string(runes) + "/" + localized("time_d"); }

void Labyrinth::show_rune_income() {
    std::array<int, 4> incomes{};  // by the zones' weather
    for (auto& zone : ZoneLab) {
        // A zone at level 1 brings no runes; each level above it adds one a day, so level 4 brings
        // 3.
        if (zone->level_zone < 2) continue;
        Ref(zone->Text_level_zone->parent())->show();
        if (zone->weather > 0 && zone->weather < std::ssize(incomes)) incomes[zone->weather] += zone->level_zone - 1;
    }
    income_rune_earth = incomes[1], income_rune_ice = incomes[2], income_rune_fire = incomes[3];
    tell_rune_income();
}

void Labyrinth::tell_rune_income() const {
    Text_Stone_Green->text = runes_a_day(income_rune_earth);
    Text_Stone_Blue->text = runes_a_day(income_rune_ice);
    Text_Stone_Red->text = runes_a_day(income_rune_fire);
}

// Registered at the start to write again the texts that are put together from localized words.
// Until the map is loaded there is nothing to write.
ENGINE_AT_START(composed_texts().push_back([] {
    const Labyrinth& labyrinth = *Labyrinth::Lab;
    if (!labyrinth.lab_is_loaded) return;
    labyrinth.tell_rune_income();
    for (auto& zone : labyrinth.ZoneLab) zone->show_level();
});)

void Labyrinth::NewLabVisual(const std::string& progress) {
    // Only a harder level than before is noted; winning an easier one again takes nothing away.
    if (const auto won = selected_location(); won && won->levelLocation < SelectedLevel) {
        won->levelLocation = SelectedLevel;
        won->show_level();
    }
    // Energy comes first and the opened locations after it: 35-4-7 shows 35 energy, opens 4 and 7
    // and leaves the player at 7. A field that isn't a number counts as 0 and opens nothing.
    const Fields fields = split(progress, mark::dash);
    if (int energy = 0; take_fields(fields, {{0, energy, 0}})) EnergyControl::EC->show_energy(energy);
    for (std::size_t i = 1; i < fields.size(); ++i)
        if (const auto opened = at(Array_Map_Lab, difference(read_int(fields[i]).value_or(0), 1))) {
            discover(*opened);
            go_to(*opened);
        }
    Button_RefreshLabLevel->show(openedMap > 2);
    // Comes after the won level is noted above, because a zone compares the levels of its
    // locations.
    for (auto& zone : ZoneLab) zone->CheckShowZone();

    if (CurrentScene != battle_scene) return;  // no battle, and so other rewards
    for (auto& [symbol, count] : symbols_of_level(SelectedLevel))
        if (count > 0) credit(*good_of_battle(symbol), count);
    TileMapGrid::TMG->win_level();
}
