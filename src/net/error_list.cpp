#include "net/error_list.h"

#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "engine/text.h"
#include "engine/words.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/energy_control.h"
#include "shop/rewarded_ads.h"

static bool in_battle() { return LoadData_Battle::battle_type > 0 && Battle_Control::BC; }

// The login scene has no main screen, and shows a blocked account by itself.
static bool in_main_scene() { return CurrentScene == main_scene && Game_Control::GC; }

// The session was opened elsewhere: this game stands still until it is started anew.
static void another_device_took_over() {
    ErrorList::BlockGame = true;
    if (Game_Control::GC) Game_Control::GC->BlockLoadingPanel->show();
    if (in_battle()) {
        Battle_Control::BC->AnotherDeviceEnter();
    } else if (in_main_scene()) {
        Game_Control::GC->Canvas_AnotherDeviceEnter->show();
    }
}

static void account_is_blocked() {
    ErrorList::BlockGame = true;
    if (in_battle()) {
        Battle_Control::BC->BlockGame();
    } else if (in_main_scene()) {
        Game_Control::GC->Canvas_BlockGame->show();
        if (!LoadData::LD || LoadData::LD->all_load) return;
        // The loading screen would cover the message.
        Game_Control::GC->BlackPanel->hide();
        Game_Control::GC->Canvas_Interface->hide();
    }
}

void ErrorList::CheckError(const std::string& ErrorValue) {
    if (ErrorValue == "Error: 001") return another_device_took_over();
    if (ErrorValue == "Error: 1001") return account_is_blocked();
    if (!ErList) return;
    ErList->ShowErrorPanel(ErrorValue, true);
    if (ErrorValue == "Error 112") ErList->start(ErList->ShowLoadError());
}

void ErrorList::ShowErrorPanel(const std::string& ErrorValue, bool showText) {
    Fields words = split(ErrorValue, " ");
    std::string code(words.size() > 1 ? words[1] : "");
    Text_error->text = showText ? localized("text_error_" + code) : "";
    Text_code_error->text = showText ? "" : localized("error_" + code);
    Anim_error_panel->stop_clip();
    Anim_error_panel->play();
    shown_at = game_clock.real;
}

// One that has just come may tell why the window closes.
void ErrorList::leave_window() {
    constexpr double just_come = 0.5;
    if (!ErList || game_clock.real < ErList->shown_at + just_come) return;
    ErList->Anim_error_panel->stop_clip();
    ErList->Anim_error_panel->opacity = 0;
}

// The energy shown is not what the server holds.
Task<> ErrorList::ShowLoadError() {
    Reply reply = co_await post_quietly(ServerUrls::StatGetUrl, session_form("m_GetEnergy"));
    if (!reply) co_return;
    int energy = 0, advertisements = 0;
    if (!take_fields(split(reply.text, mark::dash),
                     {{0, energy, 0}, {1, EnergyControl::EC->TimeRestore}, {2, advertisements}}))
        co_return;
    EnergyControl::EC->show_energy(energy);
    RewardedAds::RA->show_energy_timer(advertisements);
}

void ErrorCheck::step() {
    if (ErrorList::BlockGame) Game_Control::GC->BlockLoadingPanel->hide();
}
