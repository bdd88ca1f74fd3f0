// The game's own store. Its goods follow from the day and from how often the player has asked for new ones; only what
// he has bought of them is kept.
#include <random>

#include "engine/data_file.h"
#include "engine/text.h"
#include "items/goods.h"
#include "items/merge.h"
#include "labyrinth/levels.h"
#include "server/battle.h"
#include "server/market.h"
#include "shop/products.h"

namespace practice {

// The member names are also the keys in store.json, so renaming one means changing the data as
// well.
struct StoreGoods {
    using Row = std::array<int, 4>;  // reward code, count, price, VIP level
    // A row is offered only to players whose VIP level reaches its last number.
    std::vector<Row> for_gold, for_crystals;
    // shown is an upper limit for the gold and crystal tabs, while artefacts is the exact number
    // made.
    int shown = 0, artefacts = 0;
    // All three are indexed by rarity - 1. The chances are percentages, taken one after the other
    // from a roll of 0 to 99.
    std::array<int, 4> artefact_chances{}, artefact_ingots{}, artefact_crystals{};
    std::vector<std::array<int, 2>> first_gift;
};
// This macro demands every key: a member added here but absent from the data makes the reading
// throw.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(StoreGoods, for_gold, for_crystals, shown, artefacts, artefact_chances,
                                   artefact_ingots, artefact_crystals, first_gift)

namespace {

// These numbers arrive in requests, index shop.refreshes (less one) and are part of each sold
// place, so their order must stay. special_tab has to remain the last, because chosen_store_tab
// uses it as the upper limit.
enum StoreTabs { gold_tab = 1, crystal_tab, artefact_tab, special_tab };
constexpr int in_gold_or_ingots = 1, in_crystals = 2;  // by tab

// Read on the first call and kept until the program ends, so later edits to the data need a
// restart.
const StoreGoods& store_design() {
    static const auto read = read_data<StoreGoods>("server/store.json");
    return read;
}

// Always the same for a tab until its goods change.
class StoreLuck {
public:
    StoreLuck(const Account& account, int tab) {
        // Showing and buying each build the goods anew from these four numbers, which is why no
        // list has to be stored. A new day or one more refresh changes the whole sequence.
        std::seed_seq seed{account.id, int(account.day), tab, account.shop.refreshes[tab - 1]};
        generator.seed(seed);
    }
    // Both ends are included: luck(1, 3) takes the remainder by 3, so 0 to 2, and adds 1. from
    // must not be above to. Every call moves the generator on, so adding or reordering calls
    // changes all goods drawn after them.
    int operator()(int from, int to) { return from + int(generator() % (to - from + 1)); }

private:
    std::mt19937 generator;
};

constexpr int most_slots = 100;
// Tab 2, slot 7 becomes 207, and dividing by most_slots gives the tab back. This holds only while
// slots stay below most_slots.
int sold_place(int tab, int slot) { return most_slots * tab + slot; }
bool is_sold_out(const Account& account, int tab, int slot) {
    return std::ranges::count(account.town.market.sold, sold_place(tab, slot));
}

struct StoreSupply {
    int code = 0, count = 0, price = 0, discount = 0;
};

// The VIP level comes from town.market, not from vip_level(account) as in refresh_store_tab. It
// decides the length of the list and with it the shuffle, so another level can put other goods
// behind the same slot numbers.
std::vector<StoreSupply> supplies_for_sale(const Account& account, int tab) {
    StoreLuck luck(account, tab);
    const int vip = account.town.market.vip_level, cheaper = 1 + vip_value(Privilege::discounts, vip);
    std::vector<StoreSupply> shown;
    for (auto [code, count, price, level] : tab == gold_tab ? store_design().for_gold : store_design().for_crystals)
        if (vip >= level) shown.push_back({code, count, price});
    // A shuffle from the end: each place swaps with itself or one before it. It is written out
    // because std::shuffle may give different orders with different standard libraries.
    for (int i = int(shown.size()) - 1; i > 0; --i) std::swap(shown[i], shown[luck(0, i)]);
    shown.resize(std::min<size_t>(shown.size(), store_design().shown));
    // The first places get the discounts, one and as many more as the privilege grants. A price of
    // 250 with a draw of 2 loses 20 percent and becomes 200; the part taken off is rounded down.
    for (int i = 0; i < cheaper; ++i) {
        StoreSupply& supply = shown[i];
        supply.discount = 10 * luck(1, 3);
        supply.price -= supply.price * supply.discount / 100;
    }
    return shown;
}

std::string supply_tab(const Account& account, int tab) {
    const std::vector<StoreSupply> all = supplies_for_sale(account, tab);
    // Slots count from 1 in the order of the list, just as buy_in_store looks them up.
    int slot = 0;
    return join(int(all.size()), join_rows(all, [&](const StoreSupply& supply) {
                    ++slot;
                    return join(slot, supply.code, supply.count, tab == gold_tab ? in_gold_or_ingots : in_crystals,
                                supply.price, supply.discount, is_sold_out(account, tab, slot));
                }));
}

struct ArtefactForSale {
    Artefact artefact;
    int currency = 0, price = 0;
};

std::vector<ArtefactForSale> artefacts_for_sale(const Account& account) {
    StoreLuck luck(account, artefact_tab);
    std::vector<ArtefactForSale> all(store_design().artefacts);
    for (auto& [artefact, currency, price] : all) {
        // With chances of 50, 30 and 15, a roll of 85 falls to 35, then 5, then -10, and stops at
        // rarity 3. Rarity 4 gets whatever the first three leave, so the fourth chance is never
        // read.
        int chance = luck(0, 99), rarity = 1;
        while (rarity < 4 && (chance -= store_design().artefact_chances[rarity - 1]) >= 0) ++rarity;
        const auto [least, most] = battle_design().artefact_values[rarity - 1];
        artefact.rarity = rarity;
        artefact.set = luck(1, 25);
        artefact.type = luck(1, 6);
        artefact.class_bonus = rarity > 1 ? luck(0, 6) : 0;
        artefact.value = luck(least, most);
        currency = luck(in_gold_or_ingots, in_crystals);
        price = (currency == in_gold_or_ingots ? store_design().artefact_ingots
                                               : store_design().artefact_crystals)[rarity - 1];
    }
    return all;
}

std::string artefact_store(const Account& account) {
    const std::vector<ArtefactForSale> all = artefacts_for_sale(account);
    int slot = 0;
    // The prices by rarity go ahead of the offers, whose rows carry only a rarity and a currency.
    return join(int(all.size()), store_design().artefact_ingots, store_design().artefact_crystals) + "‖" +
           join_rows(all, [&](const ArtefactForSale& offer) {
               const Artefact& artefact = offer.artefact;
               ++slot;
               return join(artefact.set, artefact.type, artefact.rarity, artefact.class_bonus, int(artefact.value),
                           offer.currency, slot, is_sold_out(account, artefact_tab, slot));
           });
}

// They rise with the player's zones of the labyrinth.
std::vector<SpecialArtefact> specials_for_sale(const Account& account) {
    constexpr int places = 8;
    StoreLuck luck(account, special_tab);
    std::vector<SpecialArtefact> all(places);
    for (SpecialArtefact& artefact : all) {
        artefact.type = luck(1, 6);
        // If zones_for_a_level were 10, a best zone of 25 would give levels 3 to 6. best_zone is
        // no part of the seed, so when it grows the types stay and the levels move up, as far as
        // highest_level.
        artefact.level = std::min(account.labyrinth.best_zone / zones_for_a_level + luck(1, 4), Merge::highest_level);
    }
    return all;
}

std::string special_store(const Account& account) {
    int slot = 0;
    return join_rows(specials_for_sale(account), [&](const SpecialArtefact& artefact) {
        return join(artefact.type, artefact.level, is_sold_out(account, special_tab, ++slot));
    });
}

int chosen_store_tab(const Fields& fields) {
    const int tab = fields.number("SelectedStore");
    // Callers index refreshes with tab - 1 and rely on this check.
    if (tab < 1 || tab > special_tab) throw not_possible;
    return tab;
}

// As it stands among the others, so that the game finds it.
std::string store_tab(const Account& account, int tab) {
    switch (tab) {
        case artefact_tab:
            return "‗" + artefact_store(account);
        case special_tab:
            return "@" + special_store(account);
        default:
            return supply_tab(account, tab);
    }
}

std::string store_goods(Account& account, const Fields& fields) {
    if (fields.text("SelectedStore") != "All") return store_tab(account, chosen_store_tab(fields));
    // Only the two supply tabs need a mark between them here; the other two bring their own from
    // store_tab.
    return supply_tab(account, gold_tab) + "⁐" + supply_tab(account, crystal_tab) + store_tab(account, artefact_tab) +
           store_tab(account, special_tab);
}

std::string refresh_store_tab(Account& account, const Fields& fields) {
    const int tab = chosen_store_tab(fields);
    if (tab == gold_tab && vip_level(account) < vip_of_first_refresh) throw not_possible;
    int& refreshes = account.shop.refreshes[tab - 1];
    // The first refresh of a tab costs 100, the second 200, the third 300. The count goes up after
    // the payment, and store_tab must come after both, since the new goods follow from the new
    // count.
    spend_crystals(account, int64_t(100) * refreshes + 100);
    ++refreshes;
    // Without this the new goods would show as sold in the slots bought before.
    std::erase_if(account.town.market.sold, [&](int place) { return place / most_slots == tab; });
    // Seconds until the day changes: 82800 when one hour of it has passed.
    return join(seconds_a_day - fields.now % seconds_a_day) + "—" + store_tab(account, tab);
}

// Answers what is left of the currency, and what the game can't know of what it has bought.
std::string buy_supply(Account& account, int tab, const StoreSupply& supply) {
    tab == gold_tab ? pay(account.gold, supply.price) : spend_crystals(account, supply.price);
    // This eye is drawn by dice at the moment of purchase, not by StoreLuck, so the shown goods
    // can't foretell it and the answer has to name it.
    const int code = supply.code == any_eye ? dice(any_eye, last_eye) : supply.code;
    const std::string given = give_reward(account, code, supply.count);
    const int left = tab == gold_tab ? account.gold : account.crystals;
    return join(left, stars_of_reward(code) ? *after_first(given, mark::dash) : std::string_view(given));
}

std::string buy_artefact(Account& account, const ArtefactForSale& offer) {
    const bool for_ingots = offer.currency == in_gold_or_ingots;
    for_ingots ? pay(account.items["Ingot"], offer.price) : spend_crystals(account, offer.price);
    Artefact& bought = account.artefacts.emplace_back(offer.artefact);
    // The artefact is already in the account's list when next_artefact_id is asked, so the id it
    // brought along is cleared first.
    bought.id = 0;
    bought.id = next_artefact_id(account);
    bought.root_level = level_of_new_equipment(account);
    return join(for_ingots ? account.items["Ingot"] : account.crystals, bought.id, bought.set, bought.type,
                bought.rarity, bought.class_bonus, int(bought.value), bought.root_level);
}

std::string buy_special(Account& account, const SpecialArtefact& offer) {
    const char* runes[] = {"Rune_e", "Rune_f", "Rune_i"};
    // Types 1 and 4 cost the first rune at twice the price, 2 and 5 the second, 3 and 6 the third.
    const int kind = (offer.type - 1) % 3, dearer = kind == 0 ? 2 : 1;
    int& purse = account.items[runes[kind]];
    pay(purse, dearer * shop_rules().special_equipment.at(offer.level));
    const SpecialArtefact& bought = give_special_artefact(account, offer.type, offer.level);
    return join(purse, bought.id, bought.type, bought.level);
}

std::string buy_in_store(Account& account, const Fields& fields) {
    const int tab = chosen_store_tab(fields), slot = fields.number("SlotNumber");
    // Slot 100 of tab 1 would share place 200 with tab 2, hence the upper limit.
    if (slot < 1 || slot >= most_slots || is_sold_out(account, tab, slot)) throw not_possible;
    // Takes the list by value and returns a copy, so the offer outlives the list it came from.
    const auto chosen = [&](auto all) {
        if (slot > std::ssize(all)) throw not_possible;
        return all[slot - 1];
    };
    const std::string answer = tab == artefact_tab  ? buy_artefact(account, chosen(artefacts_for_sale(account)))
                               : tab == special_tab ? buy_special(account, chosen(specials_for_sale(account)))
                                                    : buy_supply(account, tab, chosen(supplies_for_sale(account, tab)));
    // Noted only after the purchase: if paying throws, the slot isn't marked as sold.
    account.town.market.sold.push_back(sold_place(tab, slot));
    count_achievement(account, achievement::purchases, 1);
    count_quest(account, quest::purchases, 1);
    return answer;
}

std::string take_first_gift(Account& account, const Fields&) {
    constexpr int ready = 1, taken = 2;
    if (account.shop.first_gift != ready) throw not_possible;
    // Set before the heroes are handed out, so that a second request is refused.
    account.shop.first_gift = taken;
    return join_rows(store_design().first_gift, [&](auto gift) {
        const HeroCard& hero = find_somebody(account, gift[0], gift[1] == 1);
        return join(hero.type, hero.grade, hero.id, hero.gold);
    });
}

}  // namespace

SpecialArtefact& give_special_artefact(Account& account, int type, int level) {
    const auto latest = std::ranges::max_element(account.special_artefacts, {}, &SpecialArtefact::id);
    // One above the highest id, so 8 after 3 and 7, and 1 for an empty list. The reference
    // returned holds only until special_artefacts changes again.
    const int id = latest == account.special_artefacts.end() ? 1 : latest->id + 1;
    return account.special_artefacts.emplace_back(id, type, level);
}

static const SessionOperations store_operations = {
    {"stat_get.php", "m_GetStore", store_goods},
    {"stat_set.php", "m_refreshStore", refresh_store_tab},
    {"stat_set.php", "m_purchaseStoreItem", buy_in_store},
    {"stat_set.php", "m_GetRewardFirstPurchase", take_first_gift},
};

}  // namespace practice
