// The player's arena rank, and the prices that he can or can't pay.
#include "engine/words.h"
#include "heroes/experience_table.h"
#include "items/inventory.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "player/energy_control.h"
#include "settings/composed_texts.h"
#include "shop/iap_control.h"
#include "shop/store.h"
#include "shop/vip_levels.h"

// Shows the arena rank and marks prices by what the player owns. Rank points are looked up in the
// table of rank ends; another player's rank changes just an icon, while the player's own also
// fills the texts, the bar and the scroll. The CheckCost methods for the store pair each offer
// with its currency and leave the marking to mark_price. The arena's battle price is worked out
// here from the battles counted in ArenaTry. Two start-up registrations hook the rank into the
// composed texts and the preparation into the arena panel.
void Game_Control::RankArena_Calculate(bool is_my_player) {
    const auto& ends = ExperienceTable::ET->Exp_Arena_Rank;
    const int points = is_my_player ? ArenaRankExp : AnotherPlayerArenaRankExp;
    const auto found = arena_rank(ends, points);
    // Points without a rank leave everything on show as it was.
    if (!found) return;
    const int rank = *found, end = ends[rank];
    if (!is_my_player) {
        Rank_Another_Player->picture = Arena_Ranks_Image[rank];
        return;
    }

    Icon_Rank_root->picture = Icon_Rank_arena_place->picture = Arena_Ranks_Image[rank];
    pointsToNextRank = difference(end, points);
    Text_Player_Rank->text = localized("NextRank", rank, pointsToNextRank);
    // The bar counts from zero, not from the previous rank's end: 150 points with an end of 200
    // fill three quarters.
    Slider_ArenaExp_Bar->slider->set(float(points) / float(end));
    Text_Slider_Rank_points->text = std::to_string(points) + "/" + std::to_string(end);
    lay_behind(Icon_Selected_Rang, at(Rank_root, rank), pos_selected_rang);
    // The last rank scrolls to 1; with 11 ranks, rank 2 gives 0.2. Ranks 0 and 1 leave the scroll
    // where it is.
    if (rank >= 2) Scroll_ArenaRank->scroll->position.x = float(rank) / float(ends.size() - 1);
}
ENGINE_AT_START(composed_texts().push_back([] { Game_Control::GC->RankArena_Calculate(true); });)

namespace {

void colour_price(const Item& offer, int price, int owned) {
    Game_Control::GC->mark_price(offer.Text_StoreCost, price, owned);
}

// The goods' own texts tell their prices.
void colour_prices(const std::vector<Ref<Item>>& offers) {
    for (auto& offer : offers) {
        const auto price = read_int(offer->Text_StoreCost->text);
        // A text that is no number has no price to compare, so its offer is passed over.
        if (!price) continue;
        if (offer->type_costStore == 1) colour_price(*offer, *price, Game_Control::Gold);
        if (offer->type_costStore == 2) colour_price(*offer, *price, Game_Control::Crystals);
    }
}

}  // namespace

void Game_Control::CheckCostStore1() { colour_prices(Store::ST->ListStore1); }
void Game_Control::CheckCostStore2() { colour_prices(Store::ST->ListStore2); }

void Game_Control::CheckCostArt() {
    auto& store = *Store::ST;
    const int crystals[] = {store.CostArtCrystal1, store.CostArtCrystal2, store.CostArtCrystal3, store.CostArtCrystal4};
    const int ingots[] = {store.CostArtIngot1, store.CostArtIngot2, store.CostArtIngot3, store.CostArtIngot4};
    for (auto& offer : store.ListStoreArt) {
        // Rarities 1 to 4 map to the four prices; an offer with another rarity is skipped, which
        // keeps the index within the arrays.
        const int level = offer->art_rarity - 1;
        if (level < 0 || level > 3) continue;
        if (offer->storeCostIngot) {
            colour_price(*offer, ingots[level], Inventory::Inv->Ingot);
        } else {
            colour_price(*offer, crystals[level], Crystals);
        }
    }
}

void Game_Control::CheckCostSpecialArt() {
    auto& bag = *Inventory::Inv;
    for (auto& offer : Store::ST->ListStoreSpecialEquip) {
        // Here the rarity itself is the index, without the step down by one that CheckCostArt
        // makes.
        const int price = at(Store::ST->CostPurchaseSpecial_ice_fire, offer->art_rarity);
        if (offer->storeCostRune_e) {
            // Earth runes cost double: where fire or ice takes 30, earth takes 60.
            colour_price(*offer, 2 * price, bag.rune_earth);
        } else if (offer->storeCostRune_f) {
            colour_price(*offer, price, bag.rune_fire);
        } else if (offer->storeCostRune_i) {
            colour_price(*offer, price, bag.rune_ice);
        }
    }
}

void Game_Control::CheckCostArena() {
    // Exactly one of free, paid and over holds, and free wins, so the limit matters only once the
    // free battles are used up.
    const bool free = ArenaTry < IAP_Control::IAPC->ArenaTryFree, over = !free && ArenaTry >= most_arena_battles;
    const bool paid = !free && !over;
    // A limit that was reached while the enemies were closed already is not told.
    if (over && !Button_Select_Enemy_Arena_1->interactable) return;

    Text_Cost_Battle_Free->show(free);
    Text_Cost_Battle->show(paid);
    Text_Cost_Battle_Limit->show(over);
    EnergyControl::EC->Button_Arena_Refresh_Enemy->show(!over);

    // The price grows by 10 with each battle: 10 crystals when ArenaTry is 2, 20 when it is 3. It
    // is 0 when nothing is to be paid, so open must also ask for paid, or a reached limit would
    // pass as affordable.
    const int price = paid ? 10 * ArenaTry - 10 : 0;
    const bool open = free || (paid && Crystals >= price);
    if (paid) Text_Cost_Battle_Crystal->text = std::to_string(price);
    Text_Cost_Battle_Crystal->colour = open ? white : color_red;
    // The three enemies share one price, so their buttons open and close together.
    for (auto& button : {Button_Select_Enemy_Arena_1, Button_Select_Enemy_Arena_2, Button_Select_Enemy_Arena_3}) {
        button->interactable = open;
        button->picture = open ? button_fight : button_fight_black;
    }
}

ENGINE_AT_START(panel_preparations()["Panel_Arena"] = [](Control_Panel&) {
    Game_Control& menu = *Game_Control::GC;
    for (auto& part :
         {menu.Content_Arena_Top, menu.Panel_Select_Enemy, menu.My_Place_objects, menu.Panel_costAttackArena})
        part->hide();
    LoadData::LD->M_GetArenaTop(true);
    // Uses ArenaTry and Crystals as they stand at this moment, so whatever changes them later must
    // call this again.
    menu.CheckCostArena();
    return true;
};)
