/*
 * Ties the name of each good in the bag to its counter, its picture and, for some, the text that
 * shows its amount. One table holds all of this, and its order is also the bag's order. Lookups by
 * name go through item_kind, while picture_of_good first handles names that have no row, such as
 * gold and crystals. The parser at the end turns a server's answer into names and amounts, and
 * leaves it to the caller to match them with the table.
 */
#include "items/item_list.h"

#include "engine/text.h"
#include "engine/words.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "settings/composed_texts.h"
#include "shop/store.h"

namespace {

// Wraps a field in a plain function, so that fields and elements of the Keys array fit the same
// kind of pointer in the table.
template <auto member>
int& of(Inventory& bag) {
    return bag.*member;
}
template <int chest>
int& keys(Inventory& bag) {
    return bag.Keys[chest];
}

// The chest's number is the index of both its key counter and its text: 0 for Key1, 2 for Key3.
template <int chest>
void show_keys(int amount) {
    at(Inventory::Inv->Text_have_key_in_summon, chest)->text = std::to_string(amount);
}
template <auto text>
void show_amount(int amount) {
    (*Game_Control::GC.*text)->text = IntToText::CheckNumber(amount, true);
}
void show_bottles(int amount) {
    Game_Control::GC->Text_Exp_h_heroesInfo->text = "/ " + IntToText::CheckNumber(amount, true);
}
void show_energy_bottles(int amount) {
    Game_Control::GC->Text_Have_Bottle_Energy->text =
        localized("HaveBottleEnergy", IntToText::CheckNumber(amount, true));
}
// This text has localized words around the number, so it is also registered to be composed anew
// from the current counter.
ENGINE_AT_START(composed_texts().push_back([] { show_energy_bottles(Inventory::Inv->Energy_bottle); });)
void show_ingots(int amount) {
    show_amount<&Game_Control::Text_market_haveIngot>(amount);
    // What the player can pay for depends on his ingots, but costs are checked only once the store
    // is loaded.
    if (Store::is_loaded) Game_Control::GC->CheckCostArt();
}

// Lost souls name no picture number here; picture_of_good gives none for them. Class 0 is a soul
// without a class.
constexpr ItemKind soul(std::string_view name, int& (*counter)(Inventory&), int hero_class, bool gold = false) {
    return {.name = name, .counter = counter, .lost_soul = true, .gold = gold, .soul_class = hero_class};
}

constexpr bool gold = true;

// In the order in which the bag shows them.
constexpr ItemKind kinds[] = {
    {"Contr", of<&Inventory::Contract>, 26},
    {"Contr_G", of<&Inventory::Contract_Gold>, 27},
    {"Key1", keys<0>, 2, show_keys<0>},
    {"Key2", keys<1>, 3, show_keys<1>},
    {"Key3", keys<2>, 4, show_keys<2>},
    {"Exp_h", of<&Inventory::Exp_heroes_bottle>, 6, show_bottles},
    {"En_b", of<&Inventory::Energy_bottle>, 7, show_energy_bottles},
    {"Auto", of<&Inventory::Auto_Battle>, 5},
    {"Soul", of<&Inventory::Souls>, 8},
    {"Ingot", of<&Inventory::Ingot>, 10, show_ingots},
    {"Rune_e", of<&Inventory::rune_earth>, 38, show_amount<&Game_Control::Text_market_haveRune_e>},
    {"Rune_i", of<&Inventory::rune_ice>, 39, show_amount<&Game_Control::Text_market_haveRune_i>},
    {"Rune_f", of<&Inventory::rune_fire>, 40, show_amount<&Game_Control::Text_market_haveRune_f>},
    {"MineG", of<&Inventory::MineG>, 11},
    {"MineE", of<&Inventory::MineE>, 12},
    {"Sun", of<&Inventory::Sun>, 18},
    {"Eye_r", of<&Inventory::Eye_red>, 20},
    {"Eye_b", of<&Inventory::Eye_blue>, 25},
    {"Eye_y", of<&Inventory::Eye_yellow>, 23},
    {"Eye_g", of<&Inventory::Eye_green>, 21},
    {"Eye_lb", of<&Inventory::Eye_light_blue>, 22},
    {"Eye_p", of<&Inventory::Eye_purple>, 24},
    {"Sym_1", of<&Inventory::Sym_1>, 28},
    {"Sym_1_g", of<&Inventory::Sym_1_g>, 29},
    {"Sym_2", of<&Inventory::Sym_2>, 30},
    {"Sym_2_g", of<&Inventory::Sym_2_g>, 31},
    {"Sym_3", of<&Inventory::Sym_3>, 32},
    {"Sym_3_g", of<&Inventory::Sym_3_g>, 33},
    {"Sym_4", of<&Inventory::Sym_4>, 34},
    {"Sym_4_g", of<&Inventory::Sym_4_g>, 35},
    {"Sym_5", of<&Inventory::Sym_5>, 36},
    {"Sym_5_g", of<&Inventory::Sym_5_g>, 37},
    soul("ls", of<&Inventory::lostsoul>, 0),
    soul("ls_w", of<&Inventory::lostsoul_warrior>, 1),
    soul("ls_a", of<&Inventory::lostSoul_animal>, 2),
    soul("ls_d", of<&Inventory::lostSoul_defender>, 3),
    soul("ls_p", of<&Inventory::lostSoul_priest>, 4),
    soul("ls_s", of<&Inventory::lostSoul_slayer>, 5),
    soul("ls_m", of<&Inventory::lostSoul_mage>, 6),
    soul("ls_g", of<&Inventory::lostsoul_g>, 0, gold),
    soul("ls_w_g", of<&Inventory::lostsoul_warrior_g>, 1, gold),
    soul("ls_a_g", of<&Inventory::lostSoul_animal_g>, 2, gold),
    soul("ls_d_g", of<&Inventory::lostSoul_defender_g>, 3, gold),
    soul("ls_p_g", of<&Inventory::lostSoul_priest_g>, 4, gold),
    soul("ls_s_g", of<&Inventory::lostSoul_slayer_g>, 5, gold),
    soul("ls_m_g", of<&Inventory::lostSoul_mage_g>, 6, gold),
};

}  // namespace

// The place in the table, counted from 1: Contr gives 1 and Key1 gives 3. It works by pointer
// distance, so it holds only for the table's own rows, as item_kind returns them, and never for a
// copy. Moving a row changes the bag's order.
int ItemKind::sorting() const { return int(this - kinds) + 1; }

// Null for a name without a row, which includes gold and crys. The rows are constant and last as
// long as the program, so the pointer may be kept.
const ItemKind* item_kind(std::string_view name) {
    auto found = std::ranges::find(kinds, name, &ItemKind::name);
    return found == std::end(kinds) ? nullptr : found;
}

Picture picture_of_good(std::string_view name) {
    static const PictureTable pictures("Item", 52);
    if (name == "gold") return pictures[0];
    if (name == "crys") return pictures[1];
    if (name == "Eye_random") return pictures[19];
    // The rest of the name goes into the picture's name: randArt_3 becomes Random_artefact_3.
    if (const auto kind = after_first(name, "randArt_")) return Picture("Random_artefact_" + std::string(*kind));
    const ItemKind* kind = item_kind(name);
    // Unknown names and lost souls get an empty picture, so a caller can't tell the two apart by
    // it.
    return kind && !kind->lost_soul ? pictures[kind->picture] : Picture();
}

// A good that a scene file names looks as it does in the bag.
void Item::wake() {
    // A picture that is already set stays.
    if (!Sprite_Item->picture) Sprite_Item->picture = picture_of_good(Id);
}

// Cuts the list out of a longer answer: it begins after the first double bar and ends before the
// last segment mark, then before the last close_up mark in what remains. A mark that is missing
// cuts nothing, so a bare list is read as well.
std::vector<ItemAmount> read_item_list(std::string_view answer) {
    std::string_view list = after_first(answer, mark::double_bar).value_or(answer);
    list = before_last(list, mark::segment).value_or(list);
    list = before_last(list, mark::close_up).value_or(list);

    std::vector<ItemAmount> items;
    for (const Fields& pair : records(split(list, mark::dash), 2)) {
        // A pair with an empty name or an unreadable count is skipped alone: Key1, 3, Sun, x gives
        // just three of Key1. Unknown names pass, and a repeated name stays as separate entries.
        auto count = read_int(pair[1]);
        if (!pair[0].empty() && count) items.push_back({std::string(pair[0]), *count});
    }
    return items;
}
