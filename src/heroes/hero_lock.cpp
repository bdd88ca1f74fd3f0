// Heroes that the player has locked can't be given away by mistake. Only this device knows them.
#include "collection/collection.h"
#include "engine/platform.h"
#include "heroes/unit.h"
#include "menu/game_control.h"
#include "net/error_list.h"

OPERATIONS(Game_Control, SwitchBlockUnit)

std::string lock_key(const Unit& hero) { return "Unit_block_" + std::to_string(hero.Unit_ID); }

void Game_Control::ShowBlockUnit() {
    if (!Unit::SelectedUnit) return;  // no hero's panel was open yet
    Unit& hero = *Unit::SelectedUnit;
    hero.isBlock = platform.settings.get(lock_key(hero), false);
    for (const auto& locked : {back_block_unit_evol_coll_1, icon_block_unit_evol_coll_on_1}) locked->show(hero.isBlock);
    icon_block_unit_evol_coll_off_1->show(!hero.isBlock);
}

void Game_Control::SwitchBlockUnit() {
    const Unit& hero = *Unit::SelectedUnit;
    const bool lock = !hero.isBlock;
    ErrorList::CheckError(lock ? "Error: 10002" : "Error: 10003");
    platform.settings.set(lock_key(hero), lock);
    ShowBlockUnit();
    Collection::CO->CheckRedButtonUnits();
}
