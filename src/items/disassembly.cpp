/*
 * Shows what an artefact would return when its window opens, and takes it apart once the server
 * has agreed. The amount shown is worked out here from the rarity and the upgrade, but the amount
 * credited is the one in the server's answer. take_apart accepts a whole list of artefacts with
 * one total.
 */
#include "items/disassembly.h"

#include "collection/collection.h"
#include "engine/numbers.h"
#include "items/artefacts.h"
#include "items/goods.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"

OPERATIONS(SendData, M_DisassembleArt)

int returned_ingots(const DisassemblyReturns& returns, int rarity, int upgrade) {
    // Every four upgrades move one entry on, up to the last from 16. Upgrade 9 reads entry 1; with
    // a bonus of 20 there and 50 ingots for the rarity, 120 * 50 / 100 gives 60.
    const double percent = 100.0 + at(returns.bonuses, std::min(upgrade / 4, 4) - 1);
    return to_int(percent * at(returns.ingots, rarity - 1) / 100);
}

static bool show_returns(Control_Panel&) {
    using Menu = Game_Control;
    const Menu& menu = *Menu::GC;
    const Item& artefact = *menu.SelectedArtDisassemble;
    const DisassemblyReturns returns = {
        .ingots = {Menu::Dis_art1, Menu::Dis_art2, Menu::Dis_art3, Menu::Dis_art4, Menu::Dis_art5, Menu::Dis_art6},
        .bonuses = {Menu::Dis_bonus_art_4, Menu::Dis_bonus_art_8, Menu::Dis_bonus_art_12, Menu::Dis_bonus_art_16}};
    menu.Text_disassemble_take_total->text =
        "+" + std::to_string(returned_ingots(returns, artefact.art_rarity, artefact.art_upgrade));
    return true;
}
ENGINE_AT_START(panel_preparations()["Panel_disassembleArt"] = show_returns;)

void take_apart(const std::vector<Ref<Item>>& artefacts, int ingots) {
    // They leave the inventory before the search, which would otherwise still offer them to
    // heroes.
    remove_artefacts(artefacts);
    Game_Control::GC->CheckBestArtefact(false);
    Collection::CO->CheckReadyToCollectArt();
    give({{good_of_battle("i"), ingots}});
}

// Holds its own reference to the artefact, so choosing another card during the wait doesn't change
// which one is removed.
static Task<> disassemble(Ref<Item> artefact) {
    const Game_Control& menu = *Game_Control::GC;
    Blocked blocked;
    Pressed pressed(menu.Button_acceptDisassemble);
    const Form form = session_form("m_DisassembleArt", {{"IdArtifact", artefact->Id}});
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    const auto ingots = reply ? read_int(reply.text) : std::nullopt;
    // A failed request, an answer that is no number and a negative number all leave the artefact
    // in the bag and the window open.
    if (ingots && *ingots >= 0) {
        menu.Panel_Info_Bag->hide();
        Control_Panel::close_around(menu.Button_acceptDisassemble);
        take_apart({artefact}, *ingots);
    }
    co_await seconds(0.2);
}

void SendData::M_DisassembleArt() {
    if (const Ref<Item> artefact = Game_Control::GC->SelectedArtDisassemble) start(disassemble(artefact));
}
