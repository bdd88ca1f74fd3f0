// Where a battle's text comes from, and what happens when it doesn't come.
#include "battle/battle_control.h"
#include "battle/battle_modes.h"
#include "battle/load_data_battle.h"
#include "net/error_list.h"
#include "net/server_urls.h"

// None when there is none, which the player has been told.
Task<std::optional<std::string>> LoadData_Battle::find_text(const BattleMode& mode) {
    std::optional<std::string> text;
    if (battle_type == generated_battle) co_await next_frame();  // the generator's scene has only just opened
    if (mode.text) {
        text = *mode.text;
    } else if (mode.restart && *mode.restart) {
        text = data_for_restart;
    } else {
        const Reply reply = co_await ask_patiently(mode.request);
        if (!reply.arrived) {
            ErrorList::CheckError("Error: battle_unreachable");
            co_return text;
        }
        if (reply) text = reply.text;
    }
    BC->write_round();
    BC->Text_Round_Campaign->show();
    co_return text;
}

// A failed transfer is tried again, without a word.
Task<Reply> LoadData_Battle::ask_patiently(Form (*request)()) {
    constexpr int most_failures = 50;
    while (load_retry_count < most_failures) {
        Reply reply = co_await post_quietly(ServerUrls::StatGetUrl, request());
        if (reply.arrived) co_return reply;
        co_await seconds(0.2f);
        ++load_retry_count;
    }
    report("error login");
    co_return Reply{};
}

// There will be no battle: the pause panel leads back.
void LoadData_Battle::give_up() {
    BC->_EventSystem->show();
    BC->BlockLoadClick->hide();
    BC->open_controls(true);
    BC->show_pause_buttons(battle_type == arena_battle);
    BC->Button_Resume->hide();
    BC->Button_Restart_root->hide();  // the text that is kept is of an earlier battle
    BC->Panel_Pause->show();
}
