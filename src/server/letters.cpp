// Letters with their gifts, and the gifts of codes. Both are told by data/server/letters.json.
#include "engine/data_file.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "items/goods.h"
#include "server/operations.h"

namespace practice {

// Answers what the player asks about his letters and redeems gift codes. A letter in the account
// keeps its theme, its state and perhaps crystals; its text and other gifts are looked up in the
// design by the theme each time they are needed. A letter is known by its time, which add_letter
// keeps different from all others in the account. Gifts are taken once, and a letter with gifts
// can be deleted only after that. Letters and codes both hand out through give_gifts.
struct Gift {
    int code = 0, count = 0;  // a reward's
    int type = 0, grade = 0;  // of a given hero
    bool gold = false;        // a hero is
};
// Keys that are missing keep their defaults, so the data names only the fields that a gift needs.
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(Gift, code, count, type, grade, gold)

// A theme or message that is a key of data/words is read in the player's language.
struct LetterText {
    std::string theme;  // in place of the letter's own
    std::string message;
    std::vector<Gift> gifts;
};
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT(LetterText, theme, message, gifts)

struct LetterDesign {
    // The key is a letter's theme up to its colon.
    std::map<std::string, LetterText> letters;
    // Keys must be in capitals, as use_gift_code turns what was written into capitals before it
    // looks.
    std::map<std::string, std::vector<Gift>> codes;
};
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(LetterDesign, letters, codes)

namespace {

constexpr Refusal code_used{"Error: code_used"};
// read_letter fills its answer up to this number, and check_letters refuses a design with more.
constexpr size_t gifts_of_letter = 4;

// Either one hero told by type and grade, or a reward code that stands for somebody with a number
// of stars.
bool is_hero(const Gift& gift) { return gift.code == given_hero || stars_of_reward(gift.code); }

// The place goes into the error, so that whoever edits the data finds the entry.
void check_gifts(const std::string& place, const std::vector<Gift>& gifts) {
    for (const Gift& gift : gifts) {
        const Good* good = good_of_code(gift.code);
        const bool known = gift.code == given_hero ? gift.type >= 1 && gift.type <= hero_types
                                                   : is_hero(gift) || (good && is_gift(*good));
        if (!known) throw std::runtime_error("(" + place + ") there is no such gift");
    }
}

// Handed to read_data, so that a wrong entry shows when the design is read and not when a player
// opens his letter. Codes may bring more than four gifts.
void check_letters(const LetterDesign& design) {
    for (const auto& [code, gifts] : design.codes) check_gifts("/codes/" + code, gifts);
    for (const auto& [theme, letter] : design.letters) {
        const std::string place = "/letters/" + theme;
        check_gifts(place, letter.gifts);
        if (letter.gifts.size() > gifts_of_letter)
            throw std::runtime_error("(" + place + ") a letter has room for four gifts");
    }
}

// Told by the theme, or by what stands before its colon.
const LetterText& text_of(const Letter& letter) {
    // Static, because the function answers a reference that must outlive the call.
    static const LetterText none;
    const auto& letters = letter_design().letters;
    // Without a colon the whole theme is the key. "Month card: 300 crystals" looks for "Month
    // card".
    const auto text = letters.find(letter.theme.substr(0, letter.theme.find(':')));
    return text == letters.end() ? none : text->second;
}

std::vector<Gift> gifts_of(const Letter& letter) {
    constexpr int crystals = 2;
    if (!letter.gift) return {};
    // Crystals kept in the letter go before the gifts that the design has for its theme.
    return letter.crystals ? std::vector{Gift{crystals, letter.crystals}} : text_of(letter).gifts;
}

HeroCard& bring_hero(Account& account, const Gift& gift) {
    if (gift.code != given_hero) return find_somebody(account, stars_of_reward(gift.code), gift.gold);
    // The reference points into hero_cards, so it must be used before another card is added.
    return account.hero_cards.emplace_back(free_id(account), gift.type, gift.grade, gift.gold);
}

// Answers the heroes among them, who wait in the bag.
std::string give_gifts(Account& account, const std::vector<Gift>& gifts) {
    std::vector<std::string> heroes;
    for (const Gift& gift : gifts) {
        if (is_hero(gift)) {
            const HeroCard& hero = bring_hero(account, gift);
            heroes.push_back(join(hero.type, hero.grade, hero.id, hero.gold));
        } else {
            // Goods are credited but not named in the answer, which tells of heroes only.
            give_reward(account, gift.code, gift.count);
        }
    }
    return join(heroes);
}

// Depends on the kind: a given hero tells type, grade and gold, such as "12/3/1"; one found by
// stars tells only 0 or 1 for gold; the rest tell their count.
std::string gift_value(const Gift& gift) {
    if (gift.code == given_hero) return formatted("{0}/{1}/{2}", gift.type, gift.grade, int(gift.gold));
    return std::to_string(is_hero(gift) ? int(gift.gold) : gift.count);
}

std::string letter_row(const Letter& letter) {
    const std::string& theme = text_of(letter).theme;
    return join(letter.time, letter.read, letter.received, theme.empty() ? letter.theme : theme, letter.gift);
}

std::string letters(Account& account, const Fields&) { return join_rows(account.letters, letter_row); }

// Without "lastMail" the limit is 0. The erasing is done on a copy, so the account keeps its
// letters.
std::string new_letters(Account& account, const Fields& fields) {
    const int newest_known = fields.has("lastMail") ? fields.number("lastMail") : 0;
    std::vector<Letter> letters = account.letters;
    std::erase_if(letters, [&](const Letter& letter) { return letter.time <= newest_known; });
    return join_rows(letters, letter_row);
}

// Refers into the account, so that read_letter and take_gifts change the kept letter itself.
Letter& asked_letter(Account& account, const Fields& fields) {
    const auto letter = std::ranges::find(account.letters, fields.number("id_time"), &Letter::time);
    if (letter == account.letters.end()) throw not_possible;
    return *letter;
}

std::string read_letter(Account& account, const Fields& fields) {
    Letter& letter = asked_letter(account, fields);
    letter.read = true;
    const std::string& message = text_of(letter).message;
    return join(message.empty() ? letter.theme : message,
                join_rows(padded(gifts_of(letter), gifts_of_letter),
                          [](const Gift& gift) { return join(gift.code, gift_value(gift)); }));
}

std::string take_gifts(Account& account, const Fields& fields) {
    Letter& letter = asked_letter(account, fields);
    // Marks the letter as received in the same step that checks it, so a second request is
    // refused. A letter without gifts is refused before the mark is set.
    if (!letter.gift || std::exchange(letter.received, true)) throw not_possible;
    return give_gifts(account, gifts_of(letter));
}

std::string delete_letter(Account& account, const Fields& fields) {
    // A copy, because std::erase moves the letters while it still compares them with this one.
    const Letter letter = asked_letter(account, fields);
    if (letter.gift && !letter.received) throw not_possible;
    std::erase(account.letters, letter);
    return "1";
}

// Each code once: its goods, and its heroes behind "⌓".
std::string use_gift_code(Account& account, const Fields& fields) {
    // Spaces around the code and small letters make no difference, neither for finding it nor for
    // knowing it as used.
    const std::string written = upper(trim(fields.text("codeName")));
    const auto code = letter_design().codes.find(written);
    if (code == letter_design().codes.end()) throw unknown_code;
    if (std::ranges::count(account.town.post.codes, written)) throw code_used;
    // The code is kept as it was looked up, so another spelling of it counts as used too.
    account.town.post.codes.push_back(written);
    std::vector<Gift> goods = code->second;
    // This shortened list is only for the answer. give_gifts below gets the full one and credits
    // goods and heroes alike.
    std::erase_if(goods, is_hero);
    return join_rows(goods, [](const Gift& gift) { return join(gift.code, gift.count); }) + "⌓" +
           give_gifts(account, code->second);
}

}  // namespace

const LetterDesign& letter_design() {
    static const auto read = read_data<LetterDesign>("server/letters.json", check_letters);
    return read;
}

void add_letter(Account& account, int64_t now, const std::string& theme, int crystals) {
    // Goes past every kept letter, since the time serves as the id. With letters of 100 and 101, a
    // new one at 100 gets 102.
    for (const Letter& letter : account.letters) now = std::max(now, letter.time + 1);
    account.letters.push_back({.time = now, .theme = theme, .gift = crystals > 0, .crystals = crystals});
}

static const SessionOperations letter_operations = {
    {"stat_get.php", "m_check_private_mail", letters}, {"stat_set.php", "m_checkNewMail", new_letters},
    {"stat_set.php", "m_readMail", read_letter},       {"stat_set.php", "m_getMailGift", take_gifts},
    {"stat_set.php", "m_deleteMail", delete_letter},   {"stat_set.php", "m_activateRedCode", use_gift_code},
};

}  // namespace practice
