// What a run brings is the player's at once, and is counted for him until he leaves.
#include "engine/numbers.h"
#include "items/goods.h"
#include "items/item_info.h"
#include "items/item_list.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/level_symbols.h"
#include "labyrinth/tile_map_grid.h"

static void count(Item& counter, int more) {
    // Adds to what the counter already holds. A counter comes into view with the first thing
    // counted on it.
    counter.Count = sum(counter.Count, more);
    counter.Text_Count->text = std::to_string(counter.Count);
    counter.node()->show();
}

// A name outside these four changes nothing: the good is credited and counted only after its name
// has matched. Credit goes to the player himself, the count to the panel of this run.
void TileMapGrid::gain(std::string_view good, int amount) {
    const std::pair<std::string_view, Ref<Item>> counters[] = {
        {"g", reward_gold}, {"c", reward_crystal}, {"s", reward_soul}, {"i", reward_ingot}};
    for (auto& [counted, counter] : counters) {
        if (counted != good) continue;
        credit(*good_of_battle(good), amount);
        count(*counter, amount);
    }
}

// On two cards, or on one where the level gives a single kind.
static std::array<LevelSymbol, 2> show_symbols(const std::array<Ref<Item>, 2>& cards) {
    const auto symbols = symbols_of_level(Labyrinth::SelectedLevel);
    for (std::size_t i = 0; i < cards.size(); ++i) {
        Item& card = *cards[i];
        card.Id = symbols[i].item;
        card.Sprite_Item->picture = picture_of_good(card.Id);
        // A kind with a count of 0 still fills its card, but the card stays hidden.
        card.node()->show(symbols[i].count > 0);
    }
    return symbols;
}

// The cards are filled first and hidden afterwards, because show_symbols() brings into view every
// card that has something to give.
void TileMapGrid::promise_symbols(bool promised) {
    const std::array cards = {preview_reward_symbol_1, preview_reward_symbol_2};
    show_symbols(cards);
    if (!promised)
        for (auto& card : cards) card->node()->hide();
}

// Counts the symbols for the panel and credits nothing, unlike gain(). A second call would add
// them to the counters again.
void TileMapGrid::win_level() {
    win_lab = true;
    const std::array counters = {reward_symbol_1, reward_symbol_2};
    const auto symbols = show_symbols(counters);
    for (std::size_t i = 0; i < counters.size(); ++i)
        if (symbols[i].count > 0) count(*counters[i], symbols[i].count);
}

void TileMapGrid::tell_of(const Item& reward) {
    Text_Name_Item->text = item_name(reward);
    Text_Info_Item->text = item_description(reward);
    // Taken from the card as it looks now, so a symbol's card has to have been through
    // show_symbols() before.
    Icon_Item_info->picture = reward.Sprite_Item->picture;
}
