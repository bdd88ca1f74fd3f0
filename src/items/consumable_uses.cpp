// What the player can do with consumables of his bag: finds of the mine, symbols and contracts of leaders.
#include "collection/collection.h"
#include "engine/words.h"
#include "items/item_info.h"
#include "labyrinth/labyrinth.h"
#include "menu/game_control.h"
#include "summon/leader_symbols.h"
#include "summon/summon_leader.h"

namespace {

constexpr int first_symbol = 23, last_symbol = 32;  // places in the bag, two for each number of stars

void offer_synthesis(const Item& symbol) {
    constexpr int price = symbols_for_a_leader;
    const Game_Control& menu = *Game_Control::GC;
    const Summon_Leader& synthesis = *Summon_Leader::SL;
    // Sorting 23 to 32 becomes kind 1 to 10, and type_synthesis keeps it beyond this call. Odd
    // kinds take the common text and even ones the gold text: sorting 26 gives kind 4, so
    // "Synthesis_info_gold" and "Synthesis_info_4".
    const int kind = Summon_Leader::type_synthesis = symbol.sorting - first_symbol + 1;
    menu.Button_Synthesis->show();
    synthesis.icon_selectedSynth->picture = symbol.Sprite_Item->picture;
    synthesis.Text_Have_SelectedSymbol->text = std::to_string(symbol.Count);
    // Whole division: one symbol short of twice the price still shows 1.
    synthesis.Text_AvailableSynth->text = localized("Available", symbol.Count / price);
    menu.mark_price(synthesis.Text_AvailableSynth, price, symbol.Count);
    enable(synthesis.Button_SynthesisUse_x1, symbol.Count >= price);
    enable(synthesis.Button_SynthesisUse_x10, symbol.Count >= 10 * price);

    // The two chances in the text share 80 per cent. If percent_best_synth is 2, the better one
    // reads 2.5 and the other 77.5.
    const float best = Labyrinth::Lab->percent_best_synth + 0.5f;
    synthesis.Text_Synth_Info_root->text = localized(kind % 2 ? "Synthesis_info_common" : "Synthesis_info_gold");
    synthesis.Text_Synth_Info->text = localized("Synthesis_info_" + std::to_string(kind),
                                                formatted("{0:0.00#}", 80 - best), formatted("{0:0.00#}", best));
}

void offer_contracts(const Item& contract) {
    const Game_Control& menu = *Game_Control::GC;
    const Collection& frames = *Collection::CO;
    const bool gold = contract.Id == "Contr_G";
    // Remembers which contract the buttons stand for: 2 for "Contr_G", whose text says 20, and 1
    // for "Contr", whose text says 10.
    Summon_Leader::type_contract = gold ? 2 : 1;
    menu.Button_ContractUse_x1->show();
    menu.Button_ContractUse_x10->show();
    // Only the tenfold use needs a check, because a card whose count falls to 0 is taken out of
    // the bag.
    enable(menu.Button_ContractUse_x10, contract.Count >= 10);
    frames.Ramka_Chance_Contract_inventory_collection_root->show();
    frames.Text_Chance_contract_leader->text = localized("Chance_contract_leader", gold ? 20 : 10);
}

}  // namespace

// The mine button is shown or hidden for every card. The buttons for contracts and symbols are
// only shown here, so they must be hidden before this is called for another card.
void show_consumable_uses(const Item& card) {
    Game_Control::GC->Button_MineUse->show(is_mine_item(card));
    if (card.Id == "Contr" || card.Id == "Contr_G") offer_contracts(card);
    if (card.sorting >= first_symbol && card.sorting <= last_symbol) offer_synthesis(card);
}
