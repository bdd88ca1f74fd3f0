// Sends who defends the player in the arena. Until that is done, a changed defence can't be left.
#include "arena/arena_reward.h"
#include "collection/collection.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "formations/formations.h"
#include "menu/control_panel.h"
#include "menu/int_to_text.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "player/player_look.h"
#include "player/player_rows.h"
#include "story/story.h"

// Saves the arena defence and shows what the server made of it. A press starts a coroutine that
// posts the formation and waits. The answer's fields, split at dashes, give the power and then the
// place, which go to the menu and to the player's own row in the top list. A failed post sets
// defence_save_failed and leaves the shown values alone.
OPERATIONS(SendData, M_SaveArenaDefenders)

void SendData::M_SaveArenaDefenders() {
    if (!Control_Panel::ignores_presses()) start(SaveArenaDefenders());
}

// Also after a failure: the player may leave and lose his changes.
struct Unlocked {
    // As a local of the coroutine this runs on each way out after it is made. SendData may be gone
    // by then, hence the check.
    ~Unlocked() {
        if (SendData::SD) SendData::SD->block_arenasave_exit = false;
    }
};

static void show_saved_power(std::string_view answered) {
    const Game_Control& menu = *Game_Control::GC;
    // An unreadable power falls back to the one the game already holds.
    const Decimal power = Decimal::from(answered).value_or(Game_Control::PowerArenaUnits);
    const std::string shown = IntToText::CheckNumber(power);
    menu.Text_power_arena_defense_formation->text = menu.Text_Arena_Power_place->text = shown;
    for (auto& row : menu.Arena_Top_Player)
        if (row && row->Player_Id == Game_Control::Player_ID) row->Text_Power->text = shown;
}

static void show_saved_place(int place) {
    const Game_Control& menu = *Game_Control::GC;
    // Places 1 to 3 leave PositionTop as it was.
    if (place > 3) Arena_reward::PositionTop = place;
    show_place(place, {menu.Top_1_Icon_myplace, menu.Top_2_Icon_myplace, menu.Top_3_Icon_myplace},
               menu.Text_Player_Arena_place);
    if (!menu.Text_NoHave_Place->shown()) return;
    menu.Text_NoHave_Place->hide();
    menu.My_Place_objects->show();
}

Task<> SendData::SaveArenaDefenders() {
    const Formation& defence = *find_formation("ArenaDefense");
    // An empty defence is not sent, and nothing is blocked for it.
    if (!has_hero(slots_of(defence, 0))) co_return;
    Blocked blocked;
    Unlocked unlocked;
    Form form = session_form("m_SaveArenaDefenders");
    add_formation(form, defence);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    defence_save_failed = !reply;
    if (defence_save_failed) co_return;
    afterUpgradeUnitSaveArena = false;
    const Fields saved = split(reply.text, mark::dash);
    show_saved_power(saved[0]);
    // Without a readable second field the place on show stays.
    if (const auto place = read_int(at(saved, 1))) show_saved_place(*place);
    // The wait may have let the current formation change, so the setup closes only if the defence
    // is still the current one.
    if (current_formation() == &defence) {
        co_await RefreshEnemy();
        Game_Control::GC->CloseSetupDefenseArena();
    }
    Collection::CO->CheckRedButtonUnits();
    Story::end_visit({47});
}
