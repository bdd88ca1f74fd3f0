// What the player pays for on the map: a better zone, and the way to another location.
#include "engine/numbers.h"
#include "items/inventory.h"
#include "items/item_list.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/levels.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/request.h"
#include "net/server_urls.h"

// Asks the server for an upgrade of the selected zone or a move to another location, and repeats
// the result in the game once the answer is there. The M_ methods only check whether a press
// counts and start the coroutines. Without a reply nothing is paid or changed here.
OPERATIONS(Labyrinth, M_UpgradeZone, M_ChangeLocation)

void Labyrinth::M_UpgradeZone() {
    const bool can_grow = SelectedZone && SelectedZone->level_zone < labyrinth_levels;
    if (can_grow && !Control_Panel::ignores_presses()) start(UpgradeZone());
}

static void pay_for_upgrade(const Labyrinth& labyrinth, int level) {
    const Inventory& bag = *Inventory::Inv;
    Game_Control::Gold = difference(Game_Control::Gold, at(labyrinth.Cost_Upgrade_Gold, level - 1));
    Game_Control::GC->show_gold();
    set_owned("Ingot", difference(bag.Ingot, at(labyrinth.Cost_Upgrade_Ingote, level - 1)));
    set_owned("Exp_h", difference(bag.Exp_heroes_bottle, at(labyrinth.Cost_Upgrade_Exp, level - 1)));
}

Task<> Labyrinth::UpgradeZone() {
    // Held in a variable of its own, since SelectedZone may change during the wait.
    const Ref<Zone_Labyrinth> zone = SelectedZone;
    const Blocked blocked;
    const Reply reply =
        co_await post(ServerUrls::LabyrinthUrl, session_form("m_upgradeLab").add("Zone", zone->number_zone));
    if (!reply) co_return;
    ButtonCloseZoneUpgrade->close();
    // Has to come before the level rises: the step from level 1 to 2 is paid by the price at index
    // 0.
    pay_for_upgrade(*this, zone->level_zone);
    ++zone->level_zone;
    zone->show_level();
    zone->node()->hide();  // without a picture it is only seen while it can grow
    for (auto& any : ZoneLab) any->CheckShowZone();
    show_rune_income();
    ++Lab_best_upgrade_zone;
    percent_best_synth += 0.002f;
    LoadTextureLabZone();
}

void Labyrinth::M_ChangeLocation() {
    if (!Control_Panel::ignores_presses()) start(ChangeLocation());
}

Task<> Labyrinth::ChangeLocation() {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::LabyrinthUrl, session_form("m_ChangeLocationLab"));
    if (!reply) co_return;
    // The server counts locations from 1, the array from 0. If none is found, the method ends
    // before anything is paid.
    const Ref<Map_Labyrinth> next = at(Array_Map_Lab, difference(read_int(reply.text).value_or(0), 1));
    if (!next) co_return ErrorList::CheckError("Error: labyrinth_unreadable");
    // The price goes by the count before it rises: 100 crystals after no move, 200 after one.
    Game_Control::GC->spend_crystals(price_of_a_move(changedMap++));
    go_to(*next);
    Button_Close_RefreshLabMap->close();
}
