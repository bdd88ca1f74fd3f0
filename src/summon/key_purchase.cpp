// Chests: their odds, the keys that open them, and the panel that sells keys.
#include "engine/text.h"
#include "engine/words.h"
#include "guild/guild_skill_tree.h"
#include "items/inventory.h"
#include "items/item_list.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/quantity_choice.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "summon/summon_unit.h"

namespace {

// The numbers are references to the fields of Summon_Unit, not copies. The table is built once,
// yet it shows the odds that read_summon_data writes there later.
struct Odds {
    std::string_view chest;
    const int& one_star;
    const int& two_stars;
    const int& three_stars;
    const float& gold_hero;
};
using Chests = Summon_Unit;
const Odds all_odds[] = {
    {"bronzeChest", Chests::Chance_bronze_1, Chests::Chance_bronze_2, Chests::Chance_bronze_3, Chests::GoldUnitChance1},
    {"silverChest", Chests::Chance_silver_1, Chests::Chance_silver_2, Chests::Chance_silver_3, Chests::GoldUnitChance2},
    {"goldChest", Chests::Chance_gold_1, Chests::Chance_gold_2, Chests::Chance_gold_3, Chests::GoldUnitChance3}};

// Made anew at each call from the same slider and buttons, so all operations of the panel act on
// one control.
QuantityChoice key_choice(const Game_Control& menu) {
    return {menu.Slider_Purchase_Key, menu.Button_Minus_Purchase_Key, menu.Button_Plus_Purchase_Key,
            menu.Button_Purchase_Keys};
}

}  // namespace

void Game_Control::ChangeTextChestInfo(const std::string& chestname) {
    Text_top_info_chest->text = localized(chestname);
    const auto odds = std::ranges::find(all_odds, chestname, &Odds::chest);
    // A name that is not in the table changes the title alone.
    if (odds == std::end(all_odds)) return;
    Text_info_chest_chance1Star->text = std::to_string(odds->one_star) + "%";
    Text_info_chest_chance2Star->text = std::to_string(odds->two_stars) + "%";
    Text_info_chest_chance3Star->text = std::to_string(odds->three_stars) + "%";
    // The guild skill raises the chance by 0.02 for each point. With 5 points a chance of 0.5 is
    // shown as 0.6.
    const float gold_hero = odds->gold_hero + float(own_guild_skill(own_skill::gold_heroes)) * 0.02f;
    Text_info_chest_chanceGold->text = localized("Chance_SummonGold", formatted("{0:0.##}", gold_hero));
}

// Prepares the panel for one kind of key. Chest 0 is paid in hearts and the others in crystals,
// and the price, the balance and the icons all follow from that choice.
void Game_Control::OpenPurchaseKeys(int chestType) {
    const bool paid_in_hearts = chestType == 0;
    const int owned = paid_in_hearts ? Hearths : Crystals;
    Type_purchase_keys = chestType;
    OneChestCost = at(costChest, chestType);
    // The division rounds down: 250 crystals at 100 a key allow 2 keys. The check also keeps a
    // price of zero from being divided by.
    const int most = OneChestCost > 0 ? owned / OneChestCost : 0;  // no price: the server hasn't told it yet
    const bool can_buy = most >= 1;

    Icon_Key_Purchase->picture = Keys[chestType];
    Text_Have_Key->text = at(Inventory::Inv->Text_have_key_in_summon, chestType)->text;
    Text_cost_key->text = std::to_string(OneChestCost);
    Text_Crystal_key->text = std::to_string(owned);
    for (auto& icon : icon_summon_cost) icon->picture = paid_in_hearts ? icon_health : icon_items[1];

    key_choice(*this).offer(most);
    Slider_Purchase_Key->slider->on = can_buy;
    // Called directly once the price and the limit are set, so that the quantity and the total
    // belong to this chest and not to the one shown before.
    Slider_KeyPurchase_Change();

    Text_Crystal_key->colour = can_buy ? white : color_red;
    Text_AddKey->colour = can_buy ? Colour{0, 1, 0} : color_red;
}

void Game_Control::Quantity_Buy_Key_Plus() { key_choice(*this).step(1); }
void Game_Control::Quantity_Buy_Key_Minus() { key_choice(*this).step(-1); }

// Takes the quantity from the control and stores it with the total. buy_keys sends the stored
// quantity, so each change of the slider has to pass through here.
void Game_Control::Slider_KeyPurchase_Change() {
    const QuantityChoice choice = key_choice(*this);
    choice.show_steps();
    Quantity_purchase_keys = choice.value();
    // Multiplied as double, because the product of two large ints may not fit in an int.
    TotalChestCost = to_int(double(OneChestCost) * Quantity_purchase_keys);
    Text_total_cost_key->text = std::to_string(TotalChestCost);
    Text_AddKey->text = "+" + std::to_string(Quantity_purchase_keys);
}

namespace {

struct Bought {
    int left = 0, keys = 0, crystals = 0;  // of the currency, of these keys now, and what counts as spent
    std::string name;
};

// The answer holds, parted by dashes, what is left of the currency, the name of the key, the keys
// now owned and, for crystals, the sum spent. The result is empty when one of the first three
// can't be used.
std::optional<Bought> read_bought(const std::string& answer) {
    const Fields fields = split(answer, mark::dash);
    Bought bought;
    if (!take_fields(fields, {{0, bought.left}, {2, bought.keys}}) || !item_kind(fields[1])) return {};
    // The result is not checked: a purchase with hearts has no such field, and crystals then stays
    // 0.
    take_fields(fields, {{3, bought.crystals}});  // only of crystals
    bought.name = fields[1];
    return bought;
}

// Both the balance and the keys are totals from the server, so they replace the old values and are
// not added to them.
void take_bought(const Bought& bought) {
    auto& menu = *Game_Control::GC;
    if (Game_Control::Type_purchase_keys == 0) {
        Game_Control::Hearths = bought.left;
    } else {
        menu.spend_crystals(bought.crystals, bought.left);
    }
    Control_Panel::close_around(menu.Panel_Purchase_Keys);
    set_owned(bought.name, bought.keys);
}

Task<> buy_keys() {
    // Lives until the coroutine ends, so it covers the request and also the short wait after it.
    Blocked blocked;
    Form form = session_form("m_purchaseKeys")
                    .add("typeKey", Game_Control::Type_purchase_keys)
                    .add("quantityKey", Game_Control::Quantity_purchase_keys);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    const auto bought = reply ? read_bought(reply.text) : std::nullopt;
    // When the request fails or its answer can't be read, the balance and the keys stay as they
    // were and the panel is not closed.
    if (bought) take_bought(*bought);
    co_await seconds(0.2);
}

}  // namespace

void SendData::M_Purchase_Key() {
    if (!Control_Panel::ignores_presses()) start(buy_keys());
}

OPERATIONS(SendData, M_Purchase_Key)
OPERATIONS(Game_Control, ChangeTextChestInfo, OpenPurchaseKeys, Quantity_Buy_Key_Plus, Quantity_Buy_Key_Minus,
           Slider_KeyPurchase_Change)
