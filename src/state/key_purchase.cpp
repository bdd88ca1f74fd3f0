// Chests: their odds, the keys that open them, and the panel that sells keys.
#include "engine/text.h"
#include "engine/words.h"
#include "items/inventory.h"
#include "items/summon_unit.h"
#include "load/load_data.h"
#include "load/send_data.h"
#include "net/server_urls.h"
#include "social/guild_skill_tree.h"
#include "state/game_control.h"
#include "state/int_to_text.h"
#include "ui/control_panel.h"

namespace {

// The chances are references, so a panel shows the values that Summon_Unit holds at that moment.
// Copies would keep those from the start of the program.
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

constexpr int gold_hero_skill = 15;

// The large buttons that open chests and buy; the small ones that change the quantity.
void open(Ref<Node> button, bool answers) {
    enable(button, answers, Game_Control::GC->Button_blue, Game_Control::GC->Button_gray);
}
void open_small(Ref<Node> button, bool answers) {
    enable(button, answers, Game_Control::GC->Button_blue_2, Game_Control::GC->Button_gray_2);
}

}  // namespace

// The chest's name serves both as the key of the title's text and as the key into all_odds. For a
// name that isn't in the table the title changes and the chances stay as they were.
void Game_Control::ChangeTextChestInfo(const std::string& chestname) {
    Text_top_info_chest->text = localized(chestname);
    const auto odds = std::ranges::find(all_odds, chestname, &Odds::chest);
    if (odds == std::end(all_odds)) return;
    Text_info_chest_chance1Star->text = std::to_string(odds->one_star) + "%";
    Text_info_chest_chance2Star->text = std::to_string(odds->two_stars) + "%";
    Text_info_chest_chance3Star->text = std::to_string(odds->three_stars) + "%";
    // Each level of the guild's skill adds 0.02: a chance of 1.5 with skill level 5 is shown as
    // 1.6.
    const float gold_hero = odds->gold_hero + float(own_guild_skill(gold_hero_skill)) * 0.02f;
    Text_info_chest_chanceGold->text = localized("Chance_SummonGold", formatted("{0:0.##}", gold_hero));
}

// Keys are counted by chest: 0 bronze, 1 silver, 2 gold. A free summon opens one silver chest
// without a key, but ten always need ten keys.
void Game_Control::CheckChestKey() {
    auto& keys = Inventory::Inv->Keys;
    open(Button_Summon_bronze_x1, keys[0] >= 1);
    open(Button_Summon_bronze_x10, keys[0] >= 10);
    open(Button_Summon_silver_x1, keys[1] >= 1 || freeSummon == 1);
    open(Button_Summon_silver_x10, keys[1] >= 10);
    open(Button_Summon_gold_x1, keys[2] >= 1);
    open(Button_Summon_gold_x10, keys[2] >= 10);
}

// Fills the panel for one kind of chest; kind 0 is paid in hearts, the others in crystals. The
// kind and the price are stored first, because Slider_KeyPurchase_Change and buy_keys work from
// them.
void Game_Control::OpenPurchaseKeys(int chestType) {
    const bool paid_in_hearts = chestType == 0;
    const int owned = paid_in_hearts ? Hearths : Crystals;
    Type_purchase_keys = chestType;
    OneChestCost = at(costChest, chestType);
    // Without a price the shop hasn't told it yet.
    const bool can_buy = OneChestCost > 0 && owned >= OneChestCost;

    Icon_Key_Purchase->picture = Keys[chestType];
    Text_Have_Key->text = at(Inventory::Inv->Text_have_key_in_summon, chestType)->text;
    Text_cost_key->text = std::to_string(OneChestCost);
    Text_Crystal_key->text = std::to_string(owned);
    for (auto& icon : icon_summon_cost) icon->picture = paid_in_hearts ? icon_health : icon_items[1];

    auto& slider = *Slider_Purchase_Key->slider;
    // Whole keys only: 1000 crystals at 300 each allow 3. can_buy also keeps a price of 0 out of
    // the division.
    slider.set_maximum(can_buy ? float(owned / OneChestCost) : 1);
    slider.set(1);
    slider.on = can_buy;
    Input_Change_Count_Key->text = "1";
    // Called when price and slider are both set, so that the total and the small buttons fit the
    // new chest.
    Slider_KeyPurchase_Change();

    open(Button_Purchase_Keys, can_buy);
    Text_Crystal_key->colour = can_buy ? white : color_red;
    Text_AddKey->colour = can_buy ? Colour{0, 1, 0} : color_red;
}

void Game_Control::Quantity_Buy_Key_Plus() {
    auto& slider = *Slider_Purchase_Key->slider;
    // The slider's minimum doubles as the step, here and in the minus button. Changing the minimum
    // in the scene therefore changes how many keys one press adds.
    slider.set(slider.value() + slider.minimum());
    Slider_KeyPurchase_Change();
}

void Game_Control::Quantity_Buy_Key_Minus() {
    auto& slider = *Slider_Purchase_Key->slider;
    slider.set(slider.value() - slider.minimum());
    Slider_KeyPurchase_Change();
}

// Turns the slider's position into the quantity and total that are shown and bought. With 3 keys
// at 300 the total is 900 and the text "+3". At either end of the slider the button that would
// lead beyond it is grey.
void Game_Control::Slider_KeyPurchase_Change() {
    auto& slider = *Slider_Purchase_Key->slider;
    Quantity_purchase_keys = to_int(slider.value());
    TotalChestCost = OneChestCost * Quantity_purchase_keys;
    Text_total_cost_key->text = std::to_string(TotalChestCost);
    Text_AddKey->text = "+" + std::to_string(Quantity_purchase_keys);
    open_small(Button_Minus_Purchase_Key, slider.value() > slider.minimum());
    open_small(Button_Plus_Purchase_Key, slider.value() < slider.maximum());
}

// Buys what the panel last stored. Only the kind and the quantity are sent; what is left of the
// currency comes from the answer and isn't calculated here.
static Task<> buy_keys() {
    auto& menu = *Game_Control::GC;
    Blocked blocked;
    Form form = session_form("m_purchaseKeys")
                    .add("typeKey", Game_Control::Type_purchase_keys)
                    .add("quantityKey", Game_Control::Quantity_purchase_keys);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    // What is left of the currency, the keys' name, their new count, and the crystals spent.
    const Fields answer = split(reply.text, mark::dash);
    const auto left = read_int(answer[0]);
    // The first three fields are required. Without them neither the currency nor the inventory is
    // touched, and the panel stays open.
    if (reply && left && answer.size() >= 3) {
        if (Game_Control::Type_purchase_keys == 0) {
            Game_Control::Hearths = *left;
        } else {
            Game_Control::Crystals = *left;
            menu.show_crystals();
            // Only purchases with crystals count for the quest. The fourth field may be absent,
            // and then 0 is counted.
            menu.QuestCheckAchievement(9, answer.size() > 3 ? read_int(answer[3]).value_or(0) : 0);
            menu.QuestCheckAchievementSort();
        }
        if (auto* button = menu.Panel_Purchase_Keys->get<Control_Panel>()) button->ClosePanel();
        // The name and the count are joined again with the dash, as one entry for GetInventory.
        LoadData::LD->GetInventory(std::string(answer[1]) + "—" + std::string(answer[2]), false);
    }
    // Blocked lives until the end of this task, so it lasts through this pause as well, after a
    // failure too.
    co_await seconds(0.2);
}

void SendData::M_Purchase_Key() {
    if (!Control_Panel::ignores_presses()) start(buy_keys());
}

OPERATIONS(SendData, M_Purchase_Key)
OPERATIONS(Game_Control, ChangeTextChestInfo, CheckChestKey, OpenPurchaseKeys, Quantity_Buy_Key_Plus,
           Quantity_Buy_Key_Minus, Slider_KeyPurchase_Change)
