// Sends who defends the player in the arena. Until that is done, a changed defence can't be left.
#include "collection/collection.h"
#include "engine/text.h"
#include "formations/formations.h"
#include "menu/control_panel.h"
#include "menu/int_to_text.h"
#include "net/send_data.h"
#include "net/server_urls.h"

OPERATIONS(SendData, M_SaveArenaDefenders)

void SendData::M_SaveArenaDefenders() {
    if (!Control_Panel::ignores_presses()) start(SaveArenaDefenders());
}

// Also after a failure: the player may leave and lose his changes.
struct Unlocked {
    ~Unlocked() {
        if (SendData::SD) SendData::SD->block_arenasave_exit = false;
    }
};

static void show_saved_power(const std::string& answer) {
    const Game_Control& menu = *Game_Control::GC;
    const Decimal power = Decimal::from(split(answer, mark::dash)[0]).value_or(Game_Control::PowerArenaUnits);
    for (auto& text : {menu.Text_power_arena_defense_formation, menu.Text_Arena_Power_place})
        text->text = IntToText::CheckNumber(power);
}

Task<> SendData::SaveArenaDefenders() {
    const Formation& defence = *find_formation("ArenaDefense");
    if (!has_hero(slots_of(defence, 0))) co_return;
    Blocked blocked;
    Unlocked unlocked;
    Form form = session_form("m_SaveArenaDefenders");
    add_formation(form, defence);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    defence_save_failed = !reply;
    if (defence_save_failed) co_return;
    afterUpgradeUnitSaveArena = false;
    show_saved_power(reply.text);
    if (current_formation() == &defence) {
        M_RefreshEnemy();
        Game_Control::GC->CloseSetupDefenseArena();
    }
    Collection::CO->CheckRedButtonUnits();
}
