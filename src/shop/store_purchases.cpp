// Buying in the game's own store: one of its goods, or new goods for a tab.
#include "collection/collection.h"
#include "engine/numbers.h"
#include "items/artefacts.h"
#include "items/goods.h"
#include "items/item_list.h"
#include "items/merge.h"
#include "menu/control_panel.h"
#include "net/request.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "quests/quest_numbers.h"
#include "shop/store_tabs.h"

OPERATIONS(Store, M_PurchaseStoreItem, M_RefreshStore)

namespace {

// What is left of the player's crystals. The price stands on the button.
void pay_crystals(int left) {
    // A price that can't be read counts as 0; what is left is passed on all the same.
    Game_Control::GC->spend_crystals(read_int(Store::ST->Text_StoreCostBuy->text).value_or(0), left);
}

void take_supply(const Item& offer, int left, const std::string& answer) {
    Game_Control& menu = *Game_Control::GC;
    if (offer.type_costStore == 1) {
        Game_Control::Gold = left;
        menu.show_gold();
    } else {
        pay_crystals(left);
    }
    // Cut from the whole answer and not taken from split fields, because what follows the balance
    // may contain separators of its own.
    const std::string rest(after_first(answer, mark::dash).value_or(""));
    if (offer.is_hero) {
        give({}, rest);
    } else if (offer.is_consumable) {
        // Only the server knows which eye it is.
        const std::string bought = offer.Id == "Eye_random" ? rest : offer.Id + "—" + std::to_string(offer.Count);
        SendData::SD->VisualGetRewardCampaingStarsAndStore(bought);
    }
    // The balance has changed, so the prices on both tabs of supplies are checked again.
    menu.CheckCostStore1();
    menu.CheckCostStore2();
}

template <class Kind>
void show_bought(const Kind& artefact) {
    // Emptied before the artefact is put in, so that no earlier reward is shown beside it.
    Game_Control::GC->empty_reward_panel();
    show_as_reward(artefact, RewardPanel::artefact_reward);
    Game_Control::GC->open_reward_panel();
}

void take_artefact(const Item& offer, int left, const Artefact& artefact) {
    if (offer.storeCostIngot) {
        set_owned("Ingot", left);
    } else {
        pay_crystals(left);
    }
    Game_Control& menu = *Game_Control::GC;
    menu.CheckCostArt();
    // Added before the checks below, so that they can take the new artefact into account.
    add_artefact(artefact);
    menu.CheckBestArtefact(false);
    Collection::CO->CheckReadyToCollectArt();
    show_bought(artefact);
}

void take_special(const Item& offer, int left, const SpecialArtefact& artefact) {
    // Asks in the same order as balance_for, so the rune that is reduced is the one the price was
    // compared with.
    if (offer.storeCostRune_e) {
        set_owned("Rune_e", left);
    } else if (offer.storeCostRune_f) {
        set_owned("Rune_f", left);
    } else if (offer.storeCostRune_i) {
        set_owned("Rune_i", left);
    }
    add_special_artefact(artefact);
    Game_Control::GC->CheckCostSpecialArt();
    Merge::MRG->CheckBestArtefactSpecial(false);
    show_bought(artefact);
}

// What is left of the currency, and then what was bought. False: it can't be read.
bool take_bought(const Item& offer, const std::string& answer) {
    const Fields fields = split(answer, mark::dash);
    // The server sends the new balance, not the price, so it replaces the old one and nothing is
    // subtracted here.
    const auto left = read_int(fields[0]);
    if (!left) return false;
    const Fields bought(fields.begin() + 1, fields.end());
    // Asked before is_art, so an offer with both marks is read as a special artefact.
    if (offer.is_special_art) {
        const auto artefact = read_new_special_artefact(bought);
        // The artefact is read before anything is paid or added; an unreadable answer leaves the
        // player's goods and balance as they were.
        if (!artefact) return false;
        take_special(offer, *left, *artefact);
    } else if (offer.is_art) {
        const auto artefact = read_new_artefact(bought);
        if (!artefact) return false;
        take_artefact(offer, *left, *artefact);
    } else {
        take_supply(offer, *left, answer);
    }
    return true;
}

void count_purchase() {
    Game_Control& menu = *Game_Control::GC;
    menu.QuestCheckAchievement(achievement::purchases, 1);
    menu.QuestCheckDaily(quest::purchases, 1);
    menu.QuestCheckWeekly(quest::purchases, 1);
    menu.QuestCheckAchievementSort();
}

// The offer is held by value, so it stays the same one if another slot is selected during the
// wait.
Task<> buy(Ref<Item> offer) {
    const Blocked blocked;
    const Pressed pressed(Game_Control::GC->Button_StorePurchase);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_purchaseStoreItem")
                                                                  .add("SlotNumber", offer->store_number)
                                                                  .add("SelectedStore", Store::SelectedStore));
    // If the answer is missing or can't be read, the offer isn't marked as sold, no quest counts
    // it and the information stays open.
    if (reply && take_bought(*offer, reply.text)) {
        count_purchase();
        mark_sold(*offer, true);
        if (const Ref<Control_Panel> information = Game_Control::GC->Button_CloseInfoBag) information->close();
    }
    // Reached after a failure too. Both guards above live until the coroutine ends, so they last
    // through this pause.
    co_await seconds(0.3);
}

// Seconds until the next day, and then the tab's goods.
void take_new_goods(const StoreTab& tab, const std::string& answer) {
    Game_Control& menu = *Game_Control::GC;
    const auto seconds_left = read_int(split(answer, mark::dash)[0]);
    // The readers of the first two tabs get the answer without its seconds, those of the other two
    // get all of it.
    const bool counted = &tab == &store_tabs[0] || &tab == &store_tabs[1];
    // Reading and filling are separate: tab.read gives back a function, and the tab is filled only
    // when that is called below.
    const auto fill = tab.read(counted ? std::string(after_first(answer, mark::dash).value_or("")) : answer);
    // Both parts must be readable before crystals are spent or the refresh is counted.
    if (!seconds_left || !fill) return;
    menu.timer_showTextStoreTime = *seconds_left;
    // Must come before the count goes up, as the price is worked out from it. After one refresh
    // this spends 200; in the other order it would spend 300.
    menu.spend_crystals(refresh_price(tab));
    ++(*Store::ST.*tab.refreshes);
    fill();
    Control_Panel::close_around(Store::ST->Button_RefreshStore);
}

// The tab is a row of store_tabs and not a temporary, so the reference holds across the wait.
Task<> refresh(const StoreTab& tab) {
    const Blocked blocked;
    const Pressed pressed(Store::ST->Button_RefreshStore);
    const Reply reply =
        co_await post(ServerUrls::StatSetUrl, session_form("m_refreshStore").add("SelectedStore", tab.name));
    if (reply) take_new_goods(tab, reply.text);
    co_await seconds(0.3);
}

}  // namespace

void Store::M_PurchaseStoreItem() {
    // Nothing is sent without a selected offer or for one that is already sold.
    if (SelectedSlot && !SelectedSlot->is_sold) start(buy(SelectedSlot));
}

void Store::M_RefreshStore() {
    if (const StoreTab* tab = open_store_tab()) start(refresh(*tab));
}
