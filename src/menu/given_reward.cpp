// What an answer gives is credited and shown.
#include "engine/numbers.h"
#include "engine/text.h"
#include "items/bag_cards.h"
#include "items/goods.h"
#include "items/item_list.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "shop/iap_control.h"
#include "summon/summon_unit.h"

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

// The screen that the reward panel opens over: the nearest one.
static Ref<Node> screen_beneath() {
    const Game_Control& menu = *Game_Control::GC;
    if (const Ref<IAP_Control> shop = IAP_Control::IAPC)
        for (const auto& screen : {shop->Panel_VIP, shop->Panel_IAP})
            if (screen->shown()) return screen;
    for (const auto& screen : {menu.Panel_Info_Hero, menu.Panel_Bag})
        if (screen->shown()) return screen;
    if (menu.Panel_Map->shown() && menu.Canvas_Map->canvas_on) return menu.Canvas_Map;
    if (menu.Panel_Map_Elite->shown() && menu.Canvas_Map_Elite->canvas_on) return menu.Canvas_Map_Elite;
    if (Summon_Unit::SU->Panel_Summon->shown()) return Summon_Unit::SU->Panel_Summon;
    for (const char* name : {"Panel_Ads", "Panel_Gift7Days", "Panel_EveryDay", "Panel_Quests"})
        if (const Ref<Node> screen = menu.Panel_reward->scene()->first_root()->find(name); screen && screen->shown())
            return screen;
    if (menu.Canvas_Labyrinth->shown()) return menu.Canvas_Labyrinth;
    if (menu.Panel_Store->shown() || menu.Panel_Blacksmith->shown()) return menu.Canvas_Store;
    if (menu.Panel_Guild->shown()) return menu.Panel_Guild;
    return menu.Panel_Heroes->opacity > 0 ? menu.Canvas_Army : nullptr;
}

void RewardPanel::open_reward_panel() {
    const Ref<Node> panel = Game_Control::GC->Panel_reward;
    if (const Ref<Control_Panel> button = panel->get<Control_Panel>()) button->cover(screen_beneath());
    SendData::SD->start(SendData::SD->ShowPanelReward());
}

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
