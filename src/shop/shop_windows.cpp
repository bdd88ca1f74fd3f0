// The paid shop and the windows over it, and the game's own store.
#include "engine/platform.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "shop/iap_control.h"
#include "shop/store.h"

namespace {

// They lie over everything, so they make room for a window.
void show_sparks(bool shown, std::size_t first = 0, std::size_t last = -1) {
    const Nodes& sparks = IAP_Control::IAPC->ParticleCrystals;
    for (std::size_t i = first; i < sparks.size() && i <= last; ++i) sparks[i]->show(shown);
}
void show_guild_sparks(bool shown) { show_sparks(shown, 14, 19); }

bool open_shop(Control_Panel&) {
    Game_Control::GC->showTimerNewbiePack = true;
    IAP_Control::IAPC->renew_page();
    IAP_Control::IAPC->call_later<&IAP_Control::EnableParticleShop>(0.08);
    return true;
}

void leave_shop() {
    Game_Control::GC->showTimerNewbiePack = false;
    show_sparks(false);
}

void count_down_free_points(bool on) {
    Game_Control& menu = *Game_Control::GC;
    menu.showTimerNewDay = menu.showTimerVipFreePoints = on;
}

// While today's free points are taken, it counts down to the next ones.
bool open_vip_window(Control_Panel&) {
    if (!IAP_Control::IAPC->Button_GetFreeVipPoints->takes_touches) count_down_free_points(true);
    show_sparks(false);
    return true;
}

void leave_vip_window() {
    IAP_Control::IAPC->ShowVIP_privilege(false);
    IAP_Control::IAPC->CheckCanPurchaseGold();  // its packs bring crystals
    count_down_free_points(false);
    show_sparks(true);
}

constexpr char receipt_mail[] = "MailForReceipt";

// Where receipts go can be written in one window, and is there already in the one that helps with a purchase.
bool ask_for_receipt_mail(Control_Panel&) {
    const IAP_Control& shop = *IAP_Control::IAPC;
    shop.Input_receipt_mail->text = shop.Input_receipt_mail_help->text = platform.settings.get(receipt_mail, "");
    show_sparks(false);
    return true;
}

void keep_receipt_mail() {
    platform.settings.set(receipt_mail, IAP_Control::IAPC->Input_receipt_mail->text);
    show_sparks(true);
}

// Its goods are loaded once a day; after that only the player's money has changed.
bool open_store(Control_Panel& button) {
    Game_Control& menu = *Game_Control::GC;
    if (!Store::is_loaded) {
        button.start(LoadData::LD->M_GetStore(true));
        return true;
    }
    menu.PlayDialogueStore();
    menu.CheckCostStore1();
    menu.CheckCostStore2();
    menu.CheckCostSpecialArt();
    return true;
}

ENGINE_AT_START({
    auto& prepare = panel_preparations();
    auto& end = panel_endings();
    prepare["Panel_IAP"] = open_shop;
    end["Panel_IAP"] = leave_shop;
    prepare["Panel_VIP"] = open_vip_window;
    end["Panel_VIP"] = leave_vip_window;
    prepare["Panel_HelpPurchase"] = prepare["Panel_ReceiptMail"] = ask_for_receipt_mail;
    end["Panel_HelpPurchase"] = [] { show_sparks(true); };
    end["Panel_ReceiptMail"] = keep_receipt_mail;
    prepare["Panel_GuildIAP_Info"] = [](Control_Panel&) { return show_guild_sparks(false), true; };
    end["Panel_GuildIAP_Info"] = [] { show_guild_sparks(true); };
    prepare["Panel_Store"] = open_store;
})

}  // namespace

void IAP_Control::EnableParticleShop() { show_sparks(true); }
