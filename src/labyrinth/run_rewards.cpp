// What a run brings is the player's at once, and is counted for him until he leaves.
#include "engine/numbers.h"
#include "items/item_list.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/level_symbols.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/game_control.h"
#include "net/load_data.h"

namespace {

void count(Item& counter, int more) {
    counter.Count = sum(counter.Count, more);
    counter.Text_Count->text = std::to_string(counter.Count);
    counter.node()->show();
}

void give_gold(int amount) {
    Game_Control::Gold = sum(Game_Control::Gold, amount);
    Game_Control::GC->show_gold();
}

void give_crystals(int amount) {
    Game_Control::Crystals = sum(Game_Control::Crystals, amount);
    Game_Control::GC->show_crystals();
}

void give_souls(int amount) { LoadData::LD->GetInventory("Soul—" + std::to_string(amount), true); }
void give_ingots(int amount) { LoadData::LD->GetInventory("Ingot—" + std::to_string(amount), true); }

struct RunGood {
    std::string_view name;
    Ref<Item> TileMapGrid::*counter;
    void (*give)(int amount);
};
constexpr RunGood run_goods[] = {{"g", &TileMapGrid::reward_gold, give_gold},
                                 {"c", &TileMapGrid::reward_crystal, give_crystals},
                                 {"s", &TileMapGrid::reward_soul, give_souls},
                                 {"i", &TileMapGrid::reward_ingot, give_ingots}};

}  // namespace

void TileMapGrid::gain(std::string_view good, int amount) {
    const auto found = std::ranges::find(run_goods, good, &RunGood::name);
    if (found == std::end(run_goods)) return;
    found->give(amount);
    count(*(this->*found->counter), amount);
}

void TileMapGrid::win_level() {
    win_lab = true;
    const auto symbols = symbols_of_level(Labyrinth::SelectedLevel);
    const std::array counters = {reward_symbol_1, reward_symbol_2};
    for (std::size_t i = 0; i < symbols.size(); ++i) {
        Item& counter = *counters[i];
        counter.Id = symbols[i].item;
        counter.Sprite_Item->picture = Game_Control::GC->icon_items[item_kind(counter.Id)->picture];
        count(counter, symbols[i].count);
        counter.node()->show(symbols[i].count > 0);
    }
}
