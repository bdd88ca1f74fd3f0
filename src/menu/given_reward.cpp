// What an answer gives is credited and shown.
#include "engine/numbers.h"
#include "engine/text.h"
#include "items/bag_cards.h"
#include "items/goods.h"
#include "items/item_list.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/send_data.h"

// The good may be told by its code or by its name in the bag.
static const Good* read_good(std::string_view field) {
    constexpr int last_code = 25;  // of those that are given in this way
    for (int code = 1; code <= last_code; ++code)
        if (const Good* good = good_of_code(code); good && (field == std::to_string(code) || field == good->item))
            return good;
    return nullptr;
}

void award(const Good& good, int count) {
    credit(good, count);
    Game_Control::GC->add_reward(RewardPanel::RewardSlot(good.reward_slot), std::to_string(count));
}

static void give(std::string_view reward) {
    const Fields fields = split(reward, mark::dash);
    if (stars_of_reward(read_int(fields[0]).value_or(0)))
        return LoadData::LD->GetInventoryHeroes(std::string(after_first(reward, mark::dash).value_or("")), true, true);
    const Good* good = read_good(fields[0]);
    const auto count = read_int(at(fields, 1));
    if (good && count) award(*good, *count);
}

void RewardPanel::open_reward_panel() { SendData::SD->start(SendData::SD->ShowPanelReward()); }

// The slots of lost souls serve several kinds.
static void show_soul(Ref<Win_Battle_Reward> slot, const Good& good, int count) {
    const ItemKind* kind = item_kind(good.item);
    if (!kind || !kind->lost_soul || !slot) return;
    Item& card = *slot->Button;
    card.Id = good.item;
    card.Count = count;
    mark_soul(card, kind->soul_class, kind->gold);
}

void give(const GivenGoods& goods, const std::string& heroes) {
    Game_Control& menu = *Game_Control::GC;
    menu.empty_reward_panel();
    std::map<int, int> totals;  // by slot: all souls of a class share one
    for (const auto& [good, count] : goods) {
        credit(*good, count);
        int& total = totals[good->reward_slot];
        total = sum(total, count);
        menu.add_reward(RewardPanel::RewardSlot(good->reward_slot), std::to_string(total));
        show_soul(at(menu.reward_slot, good->reward_slot), *good, count);
    }
    LoadData::LD->GetInventoryHeroes(heroes, true, true);
    menu.open_reward_panel();
}

// One reward, of a star chest or the store:
//
//     code — count ‗ ...      or of a hero: code — type — grade — identifier — gold
void SendData::VisualGetRewardCampaingStarsAndStore(const std::string& dataload) {
    Game_Control& menu = *Game_Control::GC;
    menu.empty_reward_panel();
    give(before_last(dataload, mark::double_line).value_or(dataload));
    menu.open_reward_panel();
}
