// What taking artefacts apart returns.
#include "engine/numbers.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

static bool read_returns(const std::string& answer) {
    using Menu = Game_Control;
    const Fields fields = split(answer, mark::dash);
    return fields[0].empty() || take_fields(fields, {{0, Menu::Dis_art1},
                                                     {1, Menu::Dis_art2},
                                                     {2, Menu::Dis_art3},
                                                     {3, Menu::Dis_art4},
                                                     {4, Menu::Dis_art5},
                                                     {5, Menu::Dis_bonus_art_4},
                                                     {6, Menu::Dis_bonus_art_8},
                                                     {7, Menu::Dis_bonus_art_12},
                                                     {8, Menu::Dis_bonus_art_16},
                                                     {9, Menu::Dis_art6}});
}

Task<> LoadData::CheckMarket() {
    return start_up_load(11, ServerUrls::StatGetUrl, session_form("m_checkMarketNew"), read_returns);
}

// Every fourth upgrade raises it.
static int returned_for(const Item& artefact) {
    using Menu = Game_Control;
    const int bonuses[] = {0, Menu::Dis_bonus_art_4, Menu::Dis_bonus_art_8, Menu::Dis_bonus_art_12,
                           Menu::Dis_bonus_art_16};
    const int by_rarity[] = {Menu::Dis_art1, Menu::Dis_art2, Menu::Dis_art3,
                             Menu::Dis_art4, Menu::Dis_art5, Menu::Dis_art6};
    const float bonus = float(at(bonuses, std::min(artefact.art_upgrade / 4, 4)));
    return to_int(down((bonus / 100 + 1) * float(at(by_rarity, artefact.art_rarity - 1))));
}

[[maybe_unused]] static const auto& disassembly = panel_preparations()["Panel_disassembleArt"] = [](Control_Panel&) {
    const Game_Control& menu = *Game_Control::GC;
    menu.Text_disassemble_take_total->text = "+" + std::to_string(returned_for(*menu.SelectedArtDisassemble));
    return true;
};
