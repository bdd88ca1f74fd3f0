// The store's goods, as the server tells them: those of all tabs, or of the open one.
#include "collection/collection.h"
#include "engine/numbers.h"
#include "items/artefact_look.h"
#include "items/artefacts.h"
#include "menu/card_lists.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "shop/store_tabs.h"

namespace {

using Fill = std::function<void()>;
using Slots = std::vector<Ref<Item>>;

// Slots that are there are used again.
Slots& slots_of(const StoreTab& tab, std::size_t count, std::size_t most) {
    // Gives back the tab's list with at least count slots. Too few are filled up with copies of
    // Pref_Store; if there are more than most, all of them are destroyed and new ones made. With
    // count and most at 3, a list of 2 gets one more, while a list of 5 is replaced by 3 new ones.
    Slots& slots = *Store::ST.*tab.goods;
    if (slots.size() > most)
        for (auto& slot : std::exchange(slots, {})) slot->node()->destroy();
    while (slots.size() < count) slots.push_back(copy(Store::ST->Pref_Store, *Store::ST.*tab.content)->get<Item>());
    return slots;
}

// Cuts the fields from first on into records of the given size and drops those whose first field
// is empty. The result can therefore be shorter than the list in the answer, and readers have to
// compare it with the count they were told.
std::vector<Fields> filled_records(const Fields& fields, std::size_t size, std::size_t first = 0) {
    std::vector<Fields> all = records(fields, size, first);
    std::erase_if(all, [](const Fields& record) { return record[0].empty(); });
    return all;
}

// What is rarer or of a higher level comes last.
void sort_by_rarity(Slots& slots) {
    // Stable, so slots of equal rarity keep their order. Each slot carries its own store_number,
    // so moving it doesn't change which offer it stands for.
    std::ranges::stable_sort(slots, {}, [](auto& slot) { return slot->art_rarity; });
    put_cards_first(shown_cards(slots));
}

// --- Supplies and heroes, for gold or crystals ---

struct Supply {
    // The members follow the order of a record's seven fields. Currency 1 is gold, and any other
    // number is treated as crystals.
    int number = 0, code = 0, amount = 0, currency = 0, price = 0, discount = 0;
    bool sold = false;
};

void show_supply(Item& slot, const Supply& supply) {
    // Slots are used again, so values are set for both cases rather than only where they differ
    // from a new slot.
    const bool for_gold = supply.currency == 1;
    slot.store_number = supply.number;
    slot.type_costStore = for_gold ? 1 : 2;
    slot.Count = supply.amount;
    slot.is_goldUnit = false;
    LoadData::FillQuestRewardSlot(&slot, supply.code, std::to_string(supply.amount));
    slot.node()->picture = Game_Control::GC->Sprite_Empty;  // the card has a back of its own
    slot.Sprite_Item->resize({100, 100});
    slot.RamkaStore->show(!slot.is_hero);
    slot.Icon_costResourse->picture = Game_Control::GC->icon_items[for_gold ? 0 : 1];
    slot.Text_StoreCost->text = std::to_string(supply.price);
    slot.Text_Sale_Value->text = "-" + std::to_string(supply.discount) + "%";
    slot.Sale_sprite->show(supply.discount != 0);
    // Comes last, because for a sold offer it hides the sale sign that the line above may have
    // shown.
    mark_sold(slot, supply.sold);
}

// The count, and as many records.
Fill read_supplies(const StoreTab& tab, std::string_view part) {
    // Reading and showing are kept apart: this checks the text and returns a function that fills
    // the slots later, or an empty one if something can't be read. fill_store runs such functions
    // only once every requested tab has been read.
    const Fields fields = split(part, mark::dash);
    std::vector<Supply> supplies;
    // The records start at field 1, since field 0 holds the count.
    for (const Fields& record : filled_records(fields, 7, 1)) {
        Supply supply;
        if (!take_fields(record, {{0, supply.number},
                                  {1, supply.code},
                                  {2, supply.amount},
                                  {3, supply.currency},
                                  {4, supply.price, 0},
                                  {5, supply.discount},
                                  {6, supply.sold}}))
            return {};
        supplies.push_back(supply);
    }
    const auto count = read_int(fields[0]);
    // A count of 6 with 8 records shows the first 6. A count of 9, a negative one or one that is
    // no number refuses the tab.
    if (!count || *count < 0 || *count > std::ssize(supplies)) return {};
    supplies.resize(*count);
    // supplies is copied into the function because the local one ends here. tab may stay a
    // reference, since it is an entry of store_tabs, which lasts as long as the program.
    return [&tab, supplies] {
        // With the same number as count and most, the tab ends up with exactly as many slots as
        // there are offers.
        const Slots& slots = slots_of(tab, supplies.size(), supplies.size());
        for (std::size_t i = 0; i < supplies.size(); ++i) show_supply(*slots[i], supplies[i]);
        (*Game_Control::GC.*tab.check_prices)();
    };
}

Fill GetStore1(const std::string& answer) {
    // In an answer for all tabs this part stands before close_up. An answer without that mark is
    // for this tab alone and is read whole.
    return read_supplies(store_tabs[0], before_last(answer, mark::close_up).value_or(answer));
}

Fill GetStore2(const std::string& answer) {
    // The second part lies between close_up and double_line. Each mark may be missing, and then
    // nothing is cut off on that side.
    const std::string_view rest = after_first(answer, mark::close_up).value_or(answer);
    return read_supplies(store_tabs[1], before_last(rest, mark::double_line).value_or(rest));
}

// --- Artefacts, for ingots or crystals ---

struct ArtefactOffer {
    Artefact artefact;
    // Currency 1 means ingots, any other number crystals.
    int currency = 0, number = 0;
    bool sold = false;
};
using Prices = std::array<int, 4>;  // by rarity
// Which field of Store holds the price of which rarity: entry 0 belongs to rarity 1. The two
// tables let one loop store all eight prices.
constexpr int Store::*ingot_prices[] = {&Store::CostArtIngot1, &Store::CostArtIngot2, &Store::CostArtIngot3,
                                        &Store::CostArtIngot4};
constexpr int Store::*crystal_prices[] = {&Store::CostArtCrystal1, &Store::CostArtCrystal2, &Store::CostArtCrystal3,
                                          &Store::CostArtCrystal4};

std::optional<ArtefactOffer> read_artefact_offer(const Fields& record) {
    ArtefactOffer offer;
    Artefact& artefact = offer.artefact;
    const bool readable = take_fields(record, {{0, artefact.set, 1},
                                               {1, artefact.type, 1},
                                               {2, artefact.rarity, 1},
                                               {3, artefact.class_bonus, 0},
                                               {4, artefact.value},
                                               {5, offer.currency},
                                               {6, offer.number},
                                               {7, offer.sold}});
    return readable ? std::optional(offer) : std::nullopt;
}

// offer is taken by value because its root_level is filled in here, before describe hands the
// artefact to the slot.
void show_artefact_offer(Item& slot, ArtefactOffer offer, const Prices& ingots, const Prices& crystals) {
    const bool for_ingots = offer.currency == 1;
    slot.store_number = offer.number;
    slot.storeCostIngot = for_ingots;
    slot.storeCostCrystal = !for_ingots;
    slot.is_art = true;
    slot.is_consumable = slot.is_hero = false;
    offer.artefact.root_level = level_of_finds();
    describe(slot, offer.artefact);
    show_artefact(slot, view_of(slot));
    // Asked after describe, since lacks looks at the slot and must find the new artefact in it.
    slot.Artefact_collection->show(Collection::CO->lacks(slot, 0));
    // Rarities count from 1 and prices from 0, so rarity 3 is priced by entry 2. A rarity above 4
    // has no price of its own and takes the first, which keeps the index within the array.
    const std::size_t priced_as = offer.artefact.rarity <= std::ssize(ingots) ? offer.artefact.rarity - 1 : 0;
    slot.Text_StoreCost->text = std::to_string((for_ingots ? ingots : crystals)[priced_as]);
    slot.Icon_costResourse->picture = Game_Control::GC->icon_items[for_ingots ? 10 : 1];
    mark_sold(slot, offer.sold);
}

// The count and the prices stand before the records.
Fill GetArtStore(const std::string& answer) {
    // The part for artefacts begins after double_line, where the second tab's part ends. Without
    // the mark the answer is for this tab alone.
    const std::string_view rest = after_first(answer, mark::double_line).value_or(answer);
    const auto head = before_last(rest, mark::double_bar), list = after_first(rest, mark::double_bar);
    int count = 0;
    Prices ingots{}, crystals{};
    // The head holds the count, then four prices in ingots from field 1 and four in crystals from
    // field 5. If double_bar is missing there is no head and the tab is refused; if it is found,
    // list has a value as well, so it can be used below without a check.
    if (!head || !take_fields(split(*head, mark::dash), {{0, count, 0}, {1, ingots}, {5, crystals}})) return {};
    std::vector<ArtefactOffer> offers;
    // In an answer for all tabs the sign @ ends this part, and GetSpecialEquipStore starts behind
    // it.
    for (const Fields& record : filled_records(split(before_last(*list, "@").value_or(*list), mark::dash), 8)) {
        const auto offer = read_artefact_offer(record);
        if (!offer) return {};
        offers.push_back(*offer);
    }
    // More offers than the count are cut off, fewer refuse the tab.
    if (count > std::ssize(offers)) return {};
    offers.resize(count);
    return [offers, ingots, crystals] {
        // The prices are stored in Store before CheckCostArt is called below, so that they are the
        // new ones by then.
        for (std::size_t rarity = 0; rarity < ingots.size(); ++rarity) {
            *Store::ST.*ingot_prices[rarity] = ingots[rarity];
            *Store::ST.*crystal_prices[rarity] = crystals[rarity];
        }
        Slots& slots = slots_of(store_tabs[2], offers.size(), offers.size());
        for (std::size_t i = 0; i < offers.size(); ++i) show_artefact_offer(*slots[i], offers[i], ingots, crystals);
        Game_Control::GC->CheckCostArt();
        // Sorted only now: until here slots[i] and offers[i] belong together, and the order
        // depends on the rarities of the new artefacts.
        sort_by_rarity(slots);
    };
}

// --- Special equipment, for runes ---

struct Rune {
    // paid_with is the flag of Item that tells which rune a slot costs, picture the place of its
    // icon in icon_items, and factor what the price for the level is multiplied by.
    bool Item::*paid_with;
    int picture, factor;
};
constexpr Rune earth{&Item::storeCostRune_e, 38, 2}, ice{&Item::storeCostRune_i, 39, 1},
    fire{&Item::storeCostRune_f, 40, 1};
// By type, from 1: entry 0 is type 1, and type 4 is paid with the same rune as type 1.
constexpr Rune runes_of_type[] = {earth, fire, ice, earth, fire, ice};

struct SpecialOffer {
    SpecialArtefact artefact;
    bool sold = false;
};

void show_special_offer(Item& slot, const SpecialOffer& offer) {
    // Within the table, because GetSpecialEquipStore refuses a type beyond its end.
    const Rune& rune = runes_of_type[offer.artefact.type - 1];
    slot.is_art = true;
    slot.is_consumable = slot.is_hero = false;
    // Sets the flag of this rune and clears the other two, which may still be set from the slot's
    // previous offer.
    for (const auto paid_with : {&Item::storeCostRune_e, &Item::storeCostRune_i, &Item::storeCostRune_f})
        slot.*paid_with = paid_with == rune.paid_with;
    describe(slot, offer.artefact);
    show_artefact(slot, view_of(slot));
    // The table gives one price for each level. Where it says 50, ice and fire cost 50 and earth
    // costs 100.
    const int price = rune.factor * at(Store::ST->CostPurchaseSpecial_ice_fire, offer.artefact.level);
    slot.Text_StoreCost->text = std::to_string(price);
    slot.Icon_costResourse->picture = Game_Control::GC->icon_items[rune.picture];
    mark_sold(slot, offer.sold);
}

// Always eight. Their numbers are their places in the answer.
Fill GetSpecialEquipStore(const std::string& answer) {
    constexpr std::size_t places = 8;
    std::vector<SpecialOffer> offers;
    for (const Fields& record : filled_records(split(after_first(answer, "@").value_or(answer), mark::dash), 3)) {
        SpecialOffer offer;
        if (!take_fields(record, {{0, offer.artefact.type, 1}, {1, offer.artefact.level, 1}, {2, offer.sold}}) ||
            offer.artefact.type > std::ssize(runes_of_type))
            return {};
        // Records beyond the eighth are still checked but not kept, so the loop that shows them
        // can't run past the slots.
        if (offers.size() < places) offers.push_back(offer);
    }
    return [offers] {
        Slots& slots = slots_of(store_tabs[3], places, places);
        // Numbered anew at each filling, because sort_by_rarity has rearranged the list since the
        // last one.
        for (std::size_t i = 0; i < slots.size(); ++i) slots[i]->store_number = int(i) + 1;
        for (std::size_t i = 0; i < offers.size(); ++i) show_special_offer(*slots[i], offers[i]);
        Game_Control::GC->CheckCostSpecialArt();
        sort_by_rarity(slots);
    };
}

}  // namespace

// Ties each tab's name to its reader, its price check and its members of Store. The readers pick
// their own tab out of this array by a fixed index, so the order of the entries must not change
// without them.
const std::array<StoreTab, 4> store_tabs = {
    {{"1", GetStore1, &Game_Control::CheckCostStore1, &Store::ListStore1, &Store::ContentStore1, &Store::Scroll_Store1,
      &Store::ButtonStore1, &Store::StoreHaveGold, &Store::StoreRefresh1},
     {"2", GetStore2, &Game_Control::CheckCostStore2, &Store::ListStore2, &Store::ContentStore2, &Store::Scroll_Store2,
      &Store::ButtonStore2, &Store::StoreHaveCrystal, &Store::StoreRefresh2},
     {"3", GetArtStore, &Game_Control::CheckCostArt, &Store::ListStoreArt, &Store::ContentStore3, &Store::Scroll_Store3,
      &Store::ButtonStore3, &Store::StoreHaveIngot, &Store::StoreRefresh3},
     {"4", GetSpecialEquipStore, &Game_Control::CheckCostSpecialArt, &Store::ListStoreSpecialEquip,
      &Store::ContentStore4, &Store::Scroll_Store4, &Store::ButtonStore4, &Store::StoreHaveRune,
      &Store::StoreRefresh4}}};

// Also used to undo the mark, which brings the price panel back but not the sale sign: whoever
// shows an offer sets that sign before calling this.
void mark_sold(Item& offer, bool sold) {
    offer.is_sold = sold;
    offer.Galka->show(sold);
    offer.PricePanel->show(!sold);
    if (sold) offer.Sale_sprite->hide();
}

// All or nothing of it: a tab that can't be read lets the next opening ask again.
static bool fill_store(const std::string& answer) {
    std::vector<Fill> fills;
    // For "All" each reader gets the same answer and finds its own part by the marks; otherwise
    // only the open tab's reader runs.
    for (const StoreTab& tab : store_tabs)
        if (Store::SelectedStore == "All" || Store::SelectedStore == tab.name) fills.push_back(tab.read(answer));
    // An empty function is how a reader says that its part couldn't be read. Checked before the
    // first one runs, so that the tabs don't end up half old and half new.
    if (!std::ranges::all_of(fills, [](auto& fill) { return bool(fill); })) return false;
    for (auto& fill : fills) fill();
    return true;
}

Task<> LoadData::M_GetStore(bool all) {
    const Blocked blocked;
    // SelectedStore is both what the server is asked for and what fill_store goes by when it reads
    // the answer, so it is set before the request.
    if (all) Store::SelectedStore = "All";
    const Ref<Node> goods = Game_Control::GC->Scroll_Store_canvas;
    goods->show(Store::is_loaded);  // no goods tell that the merchant isn't there
    const Reply reply =
        co_await post(ServerUrls::StatGetUrl, session_form("m_GetStore").add("SelectedStore", Store::SelectedStore));
    if (reply && !Store::is_loaded) co_await seconds(0.075);
    const bool filled = reply && fill_store(reply.text);
    // Comes before the early return, so that the goods don't stay hidden after a failed loading.
    goods->show();
    if (!filled) co_return;
    Game_Control& menu = *Game_Control::GC;
    // is_loaded is set only after a filling that worked. The first one opens tab 1 and lets the
    // store appear; later ones leave the open tab as it is.
    if (!std::exchange(Store::is_loaded, true)) {
        Store::ST->SwitchStore("1");
        menu.start(menu.SmoothShowStore());
    }
    menu.PlayDialogueStore();
}
