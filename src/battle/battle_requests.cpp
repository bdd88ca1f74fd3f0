// Where a battle's text comes from, and what happens when it doesn't come.
#include "battle/battle_control.h"
#include "battle/battle_modes.h"
#include "battle/load_data_battle.h"
#include "engine/words.h"
#include "net/error_list.h"
#include "net/server_urls.h"

static void show_first_round(Node& caption) {
    const bool in_waves = LoadData_Battle::battle_type == 5;
    const int wave = Battle_Control::selected_wave;
    caption.text = in_waves ? localized("round_count_wave", wave, 1) : localized("round_count", 1);
    caption.show();
}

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
    show_first_round(*BC->Text_Round_Campaign);
    co_return text;
}

// A failed transfer is tried again, without a word.
Task<Reply> LoadData_Battle::ask_patiently(Form (*request)()) {
    constexpr int most_failures = 50;
    while (load_retry_count < most_failures) {
        Reply reply = co_await post(ServerUrls::StatGetUrl, request());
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
    BC->Canvas_UI->canvas_on = BC->Canvas_UI->canvas_takes_touches = true;
    BC->show_pause_buttons(battle_type == 2);
    BC->Button_Resume->hide();
    BC->Button_Restart_root->hide();  // the text that is kept is of an earlier battle
    BC->Panel_Pause->show();
}
