/*
 * Ties together the names and codes under which answers speak of the same good, and credits goods
 * to the player. read_goods turns an answer into pairs of a good and a count, and credit books one
 * such pair. The lookups hand out pointers into one constant table, so they stay valid for as long
 * as the program runs and needn't be freed.
 */
#include "items/goods.h"

#include "engine/numbers.h"
#include "engine/text.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/load_data.h"

// The first text is the name in the inventory, which credit uses, and the last is the one that
// good_of_battle looks for: "i" finds "Ingot". The second number isn't unique, as several kinds of
// "ls" share 47, so it can't serve to find a single good.
static constexpr Good goods[] = {{"gold", 1, 0, "g"},
                                 {"crys", 2, 1, "c"},
                                 {"Key1", 3, 2, "k1"},
                                 {"Key2", 4, 3, "k2"},
                                 {"Key3", 5, 4, "k3"},
                                 {"Auto", 6, 5, "a"},
                                 {"Exp_h", 7, 6, "eh"},
                                 {"En_b", 8, 7, "e"},
                                 {"Soul", 9, 8, "s"},
                                 {"Ingot", 11, 14, "i"},
                                 {"MineG", 17, 16, "MineG"},
                                 {"MineE", 18, 17, "MineE"},
                                 {"Sun", 19, 27, "sun"},
                                 {"Eye_r", 20, 28, "eye_red"},
                                 {"Eye_g", 21, 29, "eye_green"},
                                 {"Eye_lb", 22, 30, "eye_lb"},
                                 {"Eye_y", 23, 31, "eye_yellow"},
                                 {"Eye_p", 24, 32, "eye_purple"},
                                 {"Eye_b", 25, 33, "eye_blue"},
                                 {"Contr", 26, 34, "Contr"},
                                 {"Contr_G", 27, 35, "Contr_G"},
                                 {"Sym_1", 28, 36, "Sym_1"},
                                 {"Sym_1_g", 29, 37, "Sym_1_g"},
                                 {"Sym_2", 30, 38, "Sym_2"},
                                 {"Sym_2_g", 31, 39, "Sym_2_g"},
                                 {"Sym_3", 32, 40, "Sym_3"},
                                 {"Sym_3_g", 33, 41, "Sym_3_g"},
                                 {"Sym_4", 34, 42, "Sym_4"},
                                 {"Sym_4_g", 35, 43, "Sym_4_g"},
                                 {"Sym_5", 36, 44, "Sym_5"},
                                 {"Sym_5_g", 37, 45, "Sym_5_g"},
                                 {"ls", 38, 46, "ls"},
                                 {"ls_w", 39, 47, "ls_w"},
                                 {"ls_a", 40, 47, "ls_a"},
                                 {"ls_d", 41, 47, "ls_d"},
                                 {"ls_p", 42, 47, "ls_p"},
                                 {"ls_s", 43, 47, "ls_s"},
                                 {"ls_m", 44, 47, "ls_m"},
                                 {"ls_g", 45, 46, "ls_g"},
                                 {"ls_w_g", 46, 47, "ls_w_g"},
                                 {"ls_a_g", 47, 47, "ls_a_g"},
                                 {"ls_d_g", 48, 47, "ls_d_g"},
                                 {"ls_p_g", 49, 47, "ls_p_g"},
                                 {"ls_s_g", 50, 47, "ls_s_g"},
                                 {"ls_m_g", 51, 47, "ls_m_g"},
                                 {"Rune_e", 52, 49, "Rune_e"},
                                 {"Rune_i", 53, 50, "Rune_i"},
                                 {"Rune_f", 54, 51, "Rune_f"}};

template <class Key>
static const Good* find_good(Key Good::*key, const Key& wanted) {
    // Compares one member of each row, chosen by key, and stops at the first match. A wanted value
    // that no row has gives null, which callers must expect.
    const auto found = std::ranges::find(goods, wanted, key);
    return found == std::end(goods) ? nullptr : found;
}
const Good* good_of_code(int code) { return find_good(&Good::code, code); }
const Good* good_of_battle(std::string_view name) { return find_good(&Good::name, name); }

// Gold and crystals have counters of their own in Game_Control. Everything else takes the way of
// the inventory, where true means adding: 3 of "Key1" are passed on as "Key1—3", which updates the
// card in the bag as well.
void credit(const Good& good, int count) {
    const Game_Control& menu = *Game_Control::GC;
    if (good.item == "gold") {
        Game_Control::Gold = sum(Game_Control::Gold, count);
        menu.show_gold();
    } else if (good.item == "crys") {
        Game_Control::Crystals = sum(Game_Control::Crystals, count);
        menu.show_crystals();
    } else {
        LoadData::LD->GetInventory(std::string(good.item) + "—" + std::to_string(count), true);
    }
}

// An empty list means that nothing was given, and nullopt that the answer couldn't be read;
// callers have to tell the two apart.
std::optional<GivenGoods> read_goods(std::string_view answer) {
    GivenGoods given;
    // Reads only what stands before the last double line. An answer without that mark is read
    // whole.
    answer = before_last(answer, mark::double_line).value_or(answer);
    if (answer.empty()) return given;
    const Fields fields = split(answer, mark::dash);
    // Codes stand at even positions, each followed by its count, so the loop moves on by two.
    for (std::size_t i = 0; i < fields.size(); i += 2) {
        // A dash at the end leaves one empty field after the last pair, which is no error.
        if (i > 0 && fields[i].empty()) continue;  // after a closing mark
        const auto code = read_int(fields[i]);
        // One unreadable number rejects the whole answer, including pairs already read, so that no
        // part of it is credited. The braces give nullopt here, not an empty list.
        if (!code) return {};
        const Good* good = good_of_code(*code);
        // Must come before the count is read, because what follows an unknown code needn't be a
        // number and would reject the rest.
        if (!good) continue;  // a hero has no count
        const auto count = read_int(at(fields, i + 1));
        if (!count) return {};
        given.push_back({good, *count});
    }
    return given;
}

std::string shown_count(std::string_view name, std::string_view count) {
    // Only gold and hero experience, "g" and "eh", go through CheckNumber, and only if the text is
    // a number. Under another name "1500" stays "1500", and text that can't be read as a number is
    // returned unchanged.
    const auto amount = read_int(count);
    return amount && (name == "g" || name == "eh") ? IntToText::CheckNumber(*amount, true) : std::string(count);
}
