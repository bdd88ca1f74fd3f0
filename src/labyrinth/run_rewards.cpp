// What a run brings is the player's at once, and is counted for him until he leaves.
#include "engine/numbers.h"
#include "items/goods.h"
#include "items/item_list.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/level_symbols.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/game_control.h"

static void count(Item& counter, int more) {
    counter.Count = sum(counter.Count, more);
    counter.Text_Count->text = std::to_string(counter.Count);
    counter.node()->show();
}

void TileMapGrid::gain(std::string_view good, int amount) {
    const std::pair<std::string_view, Ref<Item>> counters[] = {
        {"g", reward_gold}, {"c", reward_crystal}, {"s", reward_soul}, {"i", reward_ingot}};
    for (auto& [counted, counter] : counters) {
        if (counted != good) continue;
        credit(*good_of_battle(good), amount);
        count(*counter, amount);
    }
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
