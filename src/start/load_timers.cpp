// Timers, tries and rewards of many features that the main screen shows as buttons and red points.
#include "boss/bosses.h"
#include "dungeon/dungeon_control.h"
#include "labyrinth/labyrinth.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/referal_control.h"
#include "player/select_avatar.h"
#include "shop/iap_control.h"
#include "start/device_info.h"

namespace {

// The red point needs a maximum other than zero and an idle time that has reached the cap. It is
// lit here but not put out.
void show_dungeon() {
    auto& dungeon = *DungeonControl::DC;
    dungeon.show_lamps();
    if (dungeon.time_dungeon_afk_max && dungeon.time_dungeon_afk >= dungeon.idle_cap())
        Game_Control::GC->Red_Point_Mine->show();
}

void show_boss() {
    const auto& boss = *Bosses::BO;
    boss.show_tries();
    // The point follows the earlier damage only while _get_reward is false; when it is true, the
    // point stays as it was.
    if (!boss._get_reward) Game_Control::GC->Red_Point_BossGlobal->show(boss.prev_damage > 0);
}

// One condition drives the colour, the touches and the rune's own point, so a grey button can't be
// pressed. The point on the labyrinth's menu button is only switched on: a rune that isn't ready
// leaves it alone.
void show_runes(bool ready) {
    const auto& labyrinth = *Labyrinth::Lab;
    const auto& menu = *Game_Control::GC;
    labyrinth.icon_getlab_rune->material = labyrinth.ButtonGetRune->material = ready ? "" : menu.Grayscale;
    labyrinth.ButtonGetRune->takes_touches = ready;
    labyrinth.Red_Point_LabRune->show(ready);
    if (ready) menu.Red_Point_Lab->show();
}

// A permanent offer of keys: to be bought, or with the button that takes today's.
void show_keys(bool owned, bool taken, Ref<Node> offer, Ref<Node> button, Ref<Node> red_point) {
    // Offer and button exclude each other. For an owner, today's state then decides: a key already
    // taken disables the button and hides its point, and one still to be taken also lights the two
    // points that lead to it in the shop. Those two are not put out here, because the function
    // runs once for each key and the second call would undo the first.
    offer->show(!owned);
    button->show(owned);
    if (!owned) return;
    enable(button, !taken);
    if (taken) {
        button->button_on = false;
        red_point->hide();
    } else {
        IAP_Control::IAPC->Red_Point_previelegue->show();
        IAP_Control::IAPC->Red_Point_forever_root->show();
    }
}

// Takes the numbers first and touches the screen afterwards, so an answer with a field that can't
// be taken returns false before any button or point has changed.
bool read_timers(const std::string& answer) {
    auto& dungeon = *DungeonControl::DC;
    auto& labyrinth = *Labyrinth::Lab;
    auto& boss = *Bosses::BO;
    auto& shop = *IAP_Control::IAPC;
    const Fields fields = split(answer, mark::dash);
    // Goes through a local, so that the dungeon's own idle time changes only after take_fields has
    // succeeded.
    float idle_time = 0;
    if (!take_fields(fields, {{0, idle_time},
                              {1, dungeon.time_dungeon_afk_max},
                              {2, dungeon.Dungeon_Try},
                              {3, dungeon.TimeRestore},
                              {4, dungeon.Dung_try_purchase},
                              {5, labyrinth._lab_changes_map},
                              {6, labyrinth.changedMap},
                              {7, boss.try_number},
                              {10, boss.prev_damage},
                              {11, boss.try_purchase},
                              {14, labyrinth.Lab_best_upgrade_zone},
                              {17, shop.forever_open_key_2},
                              {18, shop.forever_open_key_3},
                              {19, shop.forever_get_key_2},
                              {20, shop.forever_get_key_3}}))
        return false;
    dungeon.time_dungeon_afk = idle_time;
    // Each zone is worth 0.002, so a best zone of 50 gives 0.1.
    labyrinth.percent_best_synth = labyrinth.Lab_best_upgrade_zone * 0.002f;
    // Fields 8, 9, 12, 13 and 16 are used as text and not through the table above. Here everything
    // other than "0" counts as true.
    boss._get_reward = fields[8] != "0";
    Referal_control::MyFatherRefer = fields[16];

    show_dungeon();
    show_boss();
    // The list may hold fewer than three frames, hence the test. The block goes away only when
    // field 9 is exactly "1".
    if (const auto third_frame = at(Game_Control::GC->All_ChatFrame, 2))
        third_frame->Block_image->show(fields[9] != "1");
    // A rune is ready when field 12 is "1" and field 13 is still "0"; with both at "1" the button
    // turns grey.
    show_runes(fields[12] == "1" && fields[13] == "0");
    Referal_control::RF->Button_left_ref_3->show(Referal_control::MyFatherRefer != "0");
    Referal_control::RF->CheckRedCircle();
    // Both flags have to be exactly 1 to count, for this key and for the next.
    show_keys(shop.forever_open_key_2 == 1, shop.forever_get_key_2 == 1, shop.Button_forever_key_2,
              shop.Button_getReward_key_2, shop.Red_Point_key_2);
    show_keys(shop.forever_open_key_3 == 1, shop.forever_get_key_3 == 1, shop.Button_forever_key_3,
              shop.Button_getReward_key_3, shop.Red_Point_key_3);
    return true;
}

}  // namespace

// The answer's text goes to read_timers, whose result tells the start-up loading whether it could
// be used.
Task<> LoadData::CheckDungeonAfkTime() {
    return start_up_load(7, ServerUrls::StatGetUrl,
                         session_form("m_check_timeDungAfk_0433")
                             .add("deviceUniqueIdent", DeviceInfo::GetDeviceID())
                             .add("model", "ios"),  // what the server calls all that is not Android
                         read_timers);
}
