// The tabs of the paid shop.
#include "engine/touch.h"
#include "items/artefact_look.h"
#include "items/inventory.h"
#include "items/merge.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/levels.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "shop/iap_control.h"

OPERATIONS(SwitchButton, SwitchStore)

namespace {

using Shop = IAP_Control;
// Their order sets the levels: each pack is one level above the pack before it.
constexpr std::vector<Ref<Item>> Shop::*special_packs[] = {&Shop::IAP_special_1, &Shop::IAP_special_2,
                                                           &Shop::IAP_special_3, &Shop::IAP_special_4,
                                                           &Shop::IAP_special_5, &Shop::IAP_special_6};

// An artefact of each type, one level higher in each pack. They rise with the player's zones of the labyrinth.
void fill_special_packs() {
    // Whole division, so the level rises only with each full zones_for_a_level. Before the first
    // of those it is 4, and the six packs start from levels 4 to 9.
    int level = Labyrinth::Lab->Lab_best_upgrade_zone / zones_for_a_level + 4;
    for (const auto pack : special_packs) {
        for (int type = 0; auto& card : (*Shop::IAPC).*pack) {
            card->is_special_art = true;
            // A card's place in its pack decides its type, counted from 1.
            card->art_type = ++type;
            // Only the card is capped. The level itself counts on, so several of the last packs
            // can show the highest level.
            card->art_rarity = std::min(level, Merge::highest_level);
            card->Sprite_Item->picture = Inventory::Inv->special_artefact_picture(type, card->art_rarity);
            show_artefact(*card, view_of(*card));
        }
        ++level;
    }
}

}  // namespace

void SwitchButton::SwitchStore(int value) {
    // Touches with a second finger down, and presses on the tab that is already open, change
    // nothing.
    if (fingers.count() > 1 || SelectedStore == this) return;
    take_place_of(SelectedStore, Game_Control::GC->Selected_store);
    // renew_page reads the value from the selected tab, so the selection and this value must both
    // be set before it.
    ValueSwitch = value;
    Shop::IAPC->renew_page();
}

void IAP_Control::renew_page() {
    constexpr int gold = 2, for_guilds = 4, special_artefacts = 9;
    if (!SwitchButton::SelectedStore) return;  // the shop opens for the first time
    const SwitchButton& tab = *SwitchButton::SelectedStore;
    // Both notes belong to the guild tab; hiding them on every change keeps them off the other
    // pages.
    for (auto& note : {Text_info_needGuild, Guild_not_loaded}) note->hide();
    Game_Control::GC->Info_Guild_iap->show(tab.ValueSwitch == for_guilds);
    if (tab.ValueSwitch == gold) CheckCanPurchaseGold();
    if (tab.ValueSwitch == special_artefacts) fill_special_packs();
    if (tab.ValueSwitch != for_guilds) return;
    tab.Target->hide();  // until the server says that the player has a guild
    start(CheckGuildHaveIAP());
}

Task<> IAP_Control::CheckGuildHaveIAP() {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatGetUrl, session_form("m_checkGuild"));
    // Without a reply this note is shown and the tab's content stays hidden, as renew_page left
    // it.
    Guild_not_loaded->show(!reply);
    if (!reply) co_return;
    // Only the exact answer "0" means no guild; other text opens the tab.
    const bool has_guild = reply.text != "0";
    SwitchButton::SelectedStore->Target->show(has_guild);
    Text_info_needGuild->show(!has_guild);
}
