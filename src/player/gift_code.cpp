// A code that the player has found somewhere brings a gift.
#include "engine/text.h"
#include "items/goods.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/send_data.h"
#include "net/server_urls.h"

OPERATIONS(SendData, M_ActivateCode)

// The answer: codes and counts of goods, ⌓, and the heroes.
Task<> SendData::M_ActivateCode() {
    // Both stay in scope until the coroutine ends, so they also cover the wait for the server.
    const Game_Control& menu = *Game_Control::GC;
    const std::string code = menu.Input_RedemptionCode->text;
    if (code.empty()) co_return;
    const Blocked blocked;
    const Pressed pressed(menu.Button_ActivateRedCode);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_activateRedCode").add("codeName", code));
    if (!reply) co_return;
    // Without a segment mark the whole reply is read as goods, and the part for heroes below is
    // empty. An unreadable list ends here, before anything is given and with the typed code still
    // in its field.
    auto goods = read_goods(before_last(reply.text, mark::segment).value_or(reply.text));
    if (!goods) co_return ErrorList::CheckError("Error: ");
    // Goods that is_gift refuses are dropped and the others are still given.
    std::erase_if(*goods, [](const GivenGood& given) { return !is_gift(*given.good); });
    give(*goods, std::string(after_first(reply.text, mark::segment).value_or("")));
    menu.Input_RedemptionCode->text.clear();
    Control_Panel::close_around(menu.Input_RedemptionCode);
}
