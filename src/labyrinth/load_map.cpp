// The map as the server tells it, once while the game runs, and the way into its screen and back.
#include "engine/numbers.h"
#include "engine/text.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/read_numbers.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "settings/music.h"

namespace {

// Turns the server's text about the map into a LabyrinthMap and, only if all of it could be read,
// writes that into the Labyrinth and its locations and zones. The panel's opening goes through
// open_map. Until the map is loaded, this starts OpenLabMap, which asks for everything and shows
// the panel itself; later openings enter at once and let OpenChangeLab fetch just the changes of
// the zones. enter_map and leave_map_screen are a pair: what one switches in timers, background
// and music the other switches back.
struct LabyrinthMap {
    int tries = 0, here = 0;
    std::vector<int> prices{};  // gold, ingots and experience for each upgrade of a zone
    bool choice_made = false;
    std::vector<int> changes{};
    struct Location {
        int level = 0;
        bool open = false;
    };
    std::vector<Location> locations{};
    std::vector<std::pair<int, int>> zone_levels{};  // by their numbers
};

bool read_locations(std::string_view told, LabyrinthMap& map) {
    std::string_view here = told;
    // Before any victory only the first location is open, at level 0, and the player's place
    // follows right after the ^.
    if (const auto none_won = after_first(told, "^")) {
        map.locations = {{.open = true}};
        here = *none_won;
    } else if (const auto list = before_last(told, mark::barred_circle)) {
        for (const Fields& location : records(split(*list, mark::dash), 3)) {
            if (location[0].empty()) continue;
            const auto level = read_int(location[1]);
            if (!level) return false;
            map.locations.push_back({*level, location[2] == "1"});
        }
        here = *after_first(told, mark::barred_circle);
    }
    // An unreadable place becomes 0, which the check below turns down.
    map.here = read_int(split(here, mark::dash)[0]).value_or(0);
    const auto known = std::ssize(Labyrinth::Lab->Array_Map_Lab);
    // take_locations uses here - 1 as an index without a check, so it must lie from 1 to the
    // number of locations in the scene. Fewer locations than that may be told, but not more.
    return std::ssize(map.locations) <= known && map.here >= 1 && map.here <= known;
}

bool read_zone_levels(std::string_view told, LabyrinthMap& map) {
    for (const Fields& zone : records(split(told, mark::dash), 2)) {
        if (zone[0].empty()) break;
        const auto number = read_int(zone[0]), level = read_int(zone[1]);
        // take_labyrinth_map relies on this when it looks up ZoneLab by the number.
        if (!number || !level || !at(Labyrinth::Lab->ZoneLab, *number - 1)) return false;
        map.zone_levels.emplace_back(*number, *level);
    }
    return true;
}

// tries — (gold — ingots — experience —) for each upgrade ‗ is today's choice made — what it makes of each zone — ┬
// (tag — level — is it open —) for each location ⌽ where the player stands — ⁐ ┬ (zone — level —) for each zone.
// Before the first victory there is a ^ in place of the locations.
std::optional<LabyrinthMap> read_labyrinth_map(const std::string& answer) {
    const Labyrinth& labyrinth = *Labyrinth::Lab;
    const auto after_prices = after_first(answer, mark::double_line);
    if (!after_prices) return {};
    // One number more than the prices, since the tries stand first: with 14 upgrades 43 numbers
    // have to be there.
    const auto prices =
        read_numbers(*before_first(answer, mark::double_line), 3 * labyrinth.Cost_Upgrade_Gold.size() + 1);
    const std::string_view today = before_first(*after_prices, mark::tee).value_or(*after_prices);
    // Here too one number stands first, the choice of the day, which is why map.changes is filled
    // from begin() + 1.
    const auto changes = read_numbers(today, labyrinth.ZoneLab.size() + 1);
    if (!prices || !changes) return {};

    LabyrinthMap map{.tries = prices->front(), .choice_made = today.starts_with('1')};
    map.prices.assign(prices->begin() + 1, prices->end());
    map.changes.assign(changes->begin() + 1, changes->end());
    const std::string_view places = after_first(*after_prices, mark::tee).value_or(*after_prices);
    const std::string_view zones = after_first(places, mark::tee).value_or("");
    // places still has the zones at its end, and the cut at close_up keeps them out of the
    // locations.
    if (!read_locations(before_last(places, mark::close_up).value_or(places), map) || !read_zone_levels(zones, map))
        return {};
    return map;
}

void take_locations(const LabyrinthMap& map) {
    Labyrinth& labyrinth = *Labyrinth::Lab;
    labyrinth.openedMap = 0;
    for (std::size_t i = 0; auto& location : labyrinth.Array_Map_Lab) {
        // A location that the answer leaves out counts as closed and at level 0.
        const auto [level, open] = at(map.locations, i++);
        location->levelLocation = level;
        location->is_open = open;
        location->node()->show(open);
        location->node()->button_on = false;
        location->CircleCanEnter->hide();
        location->show_level();
        for (auto& line : location->Near_line) line->hide();
        labyrinth.openedMap += open;
    }
    // A second loop, since by now all locations have their level and state, and the hiding of
    // lines above is over.
    for (auto& location : labyrinth.Array_Map_Lab) location->LineCreate();
    labyrinth.go_to(*labyrinth.Array_Map_Lab[map.here - 1]);
    labyrinth.Button_RefreshLabLevel->show(labyrinth.openedMap > 2);
}

void take_labyrinth_map(const LabyrinthMap& map) {
    Labyrinth& labyrinth = *Labyrinth::Lab;
    labyrinth.lab_is_loaded = true;
    labyrinth.Try_Enter = map.tries;
    // The prices lie in threes: the second upgrade takes those at 3, 4 and 5, counted from 0.
    for (std::size_t i = 0; i < labyrinth.Cost_Upgrade_Gold.size(); ++i) {
        labyrinth.Cost_Upgrade_Gold[i] = map.prices[3 * i];
        labyrinth.Cost_Upgrade_Ingote[i] = map.prices[3 * i + 1];
        labyrinth.Cost_Upgrade_Exp[i] = map.prices[3 * i + 2];
    }
    labyrinth.show_choice_of_day(map.choice_made);
    labyrinth.change_zones(map.changes);
    take_locations(map);
    for (auto [number, level] : map.zone_levels) labyrinth.ZoneLab[number - 1]->level_zone = level;
    for (auto& zone : labyrinth.ZoneLab) {
        zone->show_level();
        zone->CheckShowZone();
    }
    labyrinth.show_rune_income();
    labyrinth.LoadTextureLabZone();
}

void enter_map() {
    Game_Control& menu = *Game_Control::GC;
    menu.showTimerNewDay = menu.showTimerLabRune = true;
    menu.Background_menu->hide();
    LoadData::LD->start(Music::change(&Music::Menu_Music_source, &Music::Labyrinth_source));
}

void leave_map_screen() {
    Game_Control& menu = *Game_Control::GC;
    // OpenChangeLab switches this timer on at the end of its request.
    menu.SwitchLabChangesTimer(false);
    menu.showTimerNewDay = menu.showTimerLabRune = false;
    menu.Background_menu->show();
    LoadData::LD->start(Music::change(&Music::Labyrinth_source, &Music::Menu_Music_source));
}

// The first time the screen opens by itself, once the map is there.
bool open_map(Control_Panel&) {
    Labyrinth& labyrinth = *Labyrinth::Lab;
    if (!labyrinth.lab_is_loaded) {
        labyrinth.start(labyrinth.OpenLabMap());
        // OpenLabMap shows the panel when its answer is there. If it fails, lab_is_loaded stays
        // false and the next opening asks again.
        return false;
    }
    enter_map();
    labyrinth.start(labyrinth.OpenChangeLab());
    return true;
}

ENGINE_AT_START({
    panel_preparations()["Panel_Labyrinth_map"] = open_map;
    panel_endings()["Panel_Labyrinth_map"] = leave_map_screen;
})

}  // namespace

std::optional<std::vector<int>> read_numbers(std::string_view told, std::size_t count) {
    const Fields fields = split(told, mark::dash);
    std::vector<int> numbers;
    // All or nothing: one missing or unreadable field loses the whole list, while fields past
    // count are ignored.
    for (std::size_t i = 0; i < count; ++i) {
        const auto number = read_int(at(fields, i));
        if (!number) return {};
        numbers.push_back(*number);
    }
    return numbers;
}

Task<> Labyrinth::OpenLabMap() {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::LabyrinthUrl, session_form("m_openLabMap"), {.changes = false});
    if (!reply) co_return;
    const auto map = read_labyrinth_map(reply.text);
    // Nothing has been shown or changed so far, so a bad answer leaves the player on the screen he
    // came from.
    if (!map) co_return ErrorList::CheckError("Error: labyrinth_unreadable");
    const Ref<Node> cover = Game_Control::GC->Background_ReturnLab;
    // The cover comes up before the panel and is played only when the map has been filled in.
    cover->show();
    cover->opacity = 1;
    Panel_Labyrinth->show();
    enter_map();
    take_labyrinth_map(*map);
    cover->play();
    co_await seconds(0.18);
    cover->hide();
}

Task<> Labyrinth::OpenChangeLab() {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::LabyrinthUrl, session_form("m_openChangeLab"), {.changes = false});
    if (!reply) co_return;
    // No flag stands before these numbers, unlike in the answer with the whole map. If they can't
    // be read, the zones keep the changes they had.
    if (const auto changes = read_numbers(reply.text, ZoneLab.size())) change_zones(*changes);
    Game_Control::GC->SwitchLabChangesTimer(true);
}
