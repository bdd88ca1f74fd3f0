// What the dungeon's mines earn: loaded at the start; later the player turns mine items into gold or experience.
#include "dungeon/dungeon_control.h"
#include "engine/numbers.h"
#include "items/goods.h"
#include "items/inventory.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "shop/iap_control.h"

namespace {

// How many mine items the player has chosen to use.
float chosen() { return Game_Control::GC->Slider_MineRes->slider->value(); }

// The slider's value goes along in both modes, so the slider must exist even when only the income
// is asked for.
Form mine_form(const std::string& mode) {
    return session_form("m_load_mineGoldExp").add("isLoad", mode).add("Value", to_text(chosen()));
}

bool read_income(const std::string& answer) {
    auto& dungeon = *DungeonControl::DC;
    // If the three fields can't be taken, the answer counts as unread and the two checks below are
    // left out.
    if (!take_fields(
            split(answer, mark::dash),
            {{0, dungeon.total_afk_income_gold}, {1, dungeon.total_afk_income_exp_h}, {2, dungeon.max_height}}))
        return false;
    IAP_Control::IAPC->CheckDung1();
    IAP_Control::IAPC->CheckDung2();
    return true;
}

void use_items(const std::string& item, const std::string& answer) {
    const auto earned = read_int(answer);
    // An answer that isn't a number ends here: no reward is shown and the inventory stays as it
    // was.
    if (!earned) return;
    auto& menu = *Game_Control::GC;
    const bool is_gold = item == "MineG";
    const int owned = is_gold ? Inventory::Inv->MineG : Inventory::Inv->MineE;

    menu.empty_reward_panel();
    award(*good_of_battle(is_gold ? "g" : "eh"), *earned);
    // What is left is worked out here, not read from the answer: of 10 owned with 4 chosen, 6
    // remain. The slider is read a second time for it, so it must still stand where it stood when
    // the form was sent.
    LoadData::LD->GetInventory(item + "—" + to_text(owned - chosen()), false);
    menu.Panel_Info_Bag->hide();
    Control_Panel::close_around(menu.Button_CloseInfoMineRes);
    SendData::SD->start(SendData::SD->ShowPanelReward());
}

}  // namespace

void LoadData::M_Load_Dung2h() {
    const Ref<Item> item = Game_Control::GC->SelectedMineResource;
    if (item && !Control_Panel::ignores_presses()) start(LoadMineGoldExp(item->Id));
}

OPERATIONS(LoadData, M_Load_Dung2h)

Task<> LoadData::LoadMineGoldExp(std::string load_mode) {
    // "1" asks for the income; anything else is taken as the id of an item to use.
    if (load_mode != "1") return use_mine_items(load_mode);
    return load_mine_income();
}

Task<> LoadData::load_mine_income() {
    Reply reply = co_await post_quietly(ServerUrls::StatGetUrl, mine_form("1"));
    read_start_up_answer(13, reply, read_income);
    co_await seconds(0.2);
    // Carries the same number as the reading above, and is reached whether or not the answer could
    // be read.
    end_start_up_load(13, true);
}

Task<> LoadData::use_mine_items(std::string item) {
    // Both guards live until the coroutine ends, so they also cover the short wait after the
    // answer.
    Blocked blocked;
    const Pressed pressed(Game_Control::GC->Button_MineResUse);
    Reply reply = co_await post(ServerUrls::StatGetUrl, mine_form(item), {.changes = true});
    if (reply) use_items(item, reply.text);
    co_await seconds(0.2);
}
