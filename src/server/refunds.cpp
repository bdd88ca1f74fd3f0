// What the player gives up or changes for good: heroes, their levels and forms.
#include "heroes/hero_prices.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "server/operations.h"

namespace practice {

namespace {

// The codes that give_reward takes. The two lost souls are also bases: roll_back adds the number
// of the hero's class to them.
enum Reward { crystals = 2, experience_bottles = 7, souls = 9, lost_soul = 38, gold_lost_soul = 45 };

std::string dismiss(Account& account, const Fields& fields) {
    const Hero hero = find_hero(account, fields.number("targetId"));
    const auto& refunds = hero_prices().dismissal;
    const int stars = star_count(hero.grade);
    // The refunds are indexed by stars, so a count beyond the table is refused before the hero is
    // touched.
    if (stars >= std::ssize(refunds)) throw not_possible;
    // The second index is a bool: 0 for a plain hero, 1 for a gold one.
    const HeroRefund& refund = refunds[stars][hero.gold];
    retire(account, hero.id);
    return join(give_reward(account, souls, refund.souls), give_reward(account, crystals, refund.crystals));
}

// The answer doesn't tell the price: the game knows it.
std::string roll_back(Account& account, const Fields& fields) {
    // A copy, unlike in reset: type and gold are still read after the hero has been retired.
    const Hero hero = find_hero(account, fields.number("targetId"));
    const int count = hero_prices().rollback.at(star_count(hero.grade));
    // An entry of 0 marks a star count that can't be rolled back.
    if (count == 0) throw not_possible;
    // Comes before retire, so that a player with too few crystals keeps his hero. Through pay
    // alone the price isn't counted for the achievement of crystals spent.
    pay(account.crystals, hero_prices().rollback_price);
    retire(account, hero.id);
    // For class number 3 a plain hero gives souls 38 + 3 = 41 and 38, a gold one 48 and 45, the
    // same count of both.
    const int any = hero.gold ? gold_lost_soul : lost_soul, own = any + hero_record(hero.type).hero_class.number;
    return join(give_reward(account, own, count), give_reward(account, any, count));
}

std::string reset(Account& account, const Fields& fields) {
    Hero& hero = find_hero(account, fields.number("targetId"));
    if (hero.level < 2) throw not_possible;
    // Throws if the crystals don't suffice, while level and experience are still untouched.
    spend_crystals(account, hero_prices().reset.at(star_count(hero.grade)));
    hero.level = 1;
    // Takes the experience out and clears it in one step: a hero with 1200 gives a count of 1200
    // and is left with 0.
    return give_reward(account, experience_bottles, std::exchange(hero.exp, 0));
}

// Answers with his new grade and the crystals that are left.
std::string change_form(Account& account, const Fields& fields) {
    Hero& hero = find_hero(account, fields.number("Unit_ID"));
    const int form = fields.number("TargetEvol");
    const std::vector<int> possible = forms_beside(hero.grade, hero_record(hero.type).forms);
    if (std::ranges::find(possible, form) == possible.end()) throw not_possible;
    spend_crystals(account, hero_prices().new_form.at(star_count(hero.grade)));
    // Moves the grade by the distance between the forms: from form 2 to form 3 it grows by 1.
    hero.grade += form - form_index(hero.grade);  // his stars stay
    // Whether there are skins depends on the grade, so the chosen one isn't carried over to the
    // new form.
    hero.skin = 0;
    return join(hero.grade, account.crystals);
}

}  // namespace

static const SessionOperations refund_operations = {
    {"stat_set.php", "m_dismissUnit", dismiss},
    {"stat_set.php", "m_OtkatUnit", roll_back},
    {"stat_set.php", "m_resetUnit", reset},
    {"stat_set.php", "m_ChangeEvolution", change_form},
};

}  // namespace practice
