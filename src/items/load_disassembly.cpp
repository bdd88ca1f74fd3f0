// What taking artefacts apart returns.
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

// An answer whose first field is empty counts as read and leaves the menu's values as they are.
// Otherwise fields 0 to 9 go to the members listed, and take_fields decides whether reading
// succeeded. The order is the answer's: the four bonus values stand at 5 to 8, so the sixth
// artefact value comes after them, at 9.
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
