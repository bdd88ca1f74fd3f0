// The looks of heroes: which the player owns, which a hero wears, and which are on sale.
#include "heroes/evolution/form_skins.h"
#include "server/battle.h"

namespace practice {

namespace {

// The answer holds two lists with "┬" between them, the owned skins and then the offers; the sign
// is there even when a list is empty.
std::string load_skins(Account& account, const Fields&) {
    return join_rows(account.skins,
                     [](const Skin& skin) { return join(skin.type, skin.set, skin.state, skin.progress); }) +
           "┬" + join_rows(account.skin_offers, [](const SkinOffer& offer) {
               return join(offer.type, offer.grade, offer.number, offer.sold);
           });
}

// Sets the hero's look, or throws not_possible and leaves him as he was. A look other than 0 is a
// skin's state plus one: look 2 needs an owned record of state 1 for his type and the form of his
// grade.
std::string choose_skin(Account& account, const Fields& fields) {
    Hero& hero = find_hero(account, fields.number("targetId"));
    const int look = fields.number("skin_target");  // 0 is his own
    const FormSkins* skins = form_skins(hero.grade);
    const auto is_chosen = [&](const Skin& skin) {
        return skins && skin.type == hero.type && skin.set == skins->form && skin.state + 1 == look && is_owned(skin);
    };
    if (look != 0 && std::ranges::none_of(account.skins, is_chosen)) throw not_possible;
    hero.skin = look;
    return "1";
}

}  // namespace

// State 0 has to be earned through the progress that count_skin_wins adds; a record with a higher
// state counts as owned at once.
bool is_owned(const Skin& skin) { return skin.state > 0 || skin.progress >= free_skin_progress; }

void count_skin_wins(Account& account, const std::string& mode) {
    for (int id : formation(account, mode).heroes) {
        const auto hero = std::ranges::find(account.heroes, id, &Hero::id);
        const FormSkins* skins = hero == account.heroes.end() ? nullptr : form_skins(hero->grade);
        // Ids without a hero and grades without form skins count nothing.
        if (!skins) continue;
        const Skin begun{.type = hero->type, .set = skins->form};
        const auto kept = std::ranges::find_if(account.skins, [&](const Skin& skin) {
            return skin.type == begun.type && skin.set == begun.set && skin.state == begun.state;
        });
        // The first time adds the record, and the same increment then counts it, so both cases go
        // up by one.
        ++(kept == account.skins.end() ? account.skins.emplace_back(begun) : *kept).progress;
    }
}

static const SessionOperations skin_operations = {
    {"skins.php", "m_checkSkins", load_skins},
    {"skins.php", "m_selectskin", choose_skin},
};

}  // namespace practice
