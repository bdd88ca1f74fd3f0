// The paid shop. There is no payment here: whoever asks for an offer is credited, and told what he got.
#include "engine/text.h"
#include "heroes/evolution/form_skins.h"
#include "items/goods.h"
#include "items/merge.h"
#include "labyrinth/levels.h"
#include "server/battle.h"
#include "server/guilds.h"
#include "server/market.h"
#include "shop/products.h"

namespace practice {

namespace {

// Credits what the player orders, and later pays what passes and month cards bring. sell_offer
// looks up the product, finds the counter for the beginning of its name, and hands it the order in
// this struct; the counter checks it, gives the goods and writes the answer. Only then are VIP
// points added. Passes merely become owned here: reward_step pays their crystals as the player
// gets on in the campaign or dungeon. Month cards add days, which use_up_month_cards turns into
// letters with crystals.
struct Ordered {
    Account& account;
    const Fields& fields;
    const Product& product;
    std::string_view kind;
    int number;
};

// --- What the shop remembers ---

void sell_once(bool& owned) {
    // Sets the mark and checks the old one in a single step, so a second order is refused.
    if (std::exchange(owned, true)) throw not_possible;
}

// The order is relied on: two campaign passes, then two dungeon passes. The sellers and
// reward_step pick by place, and shop_rules().passes is read with the same numbers.
std::array<Pass*, 4> passes_of(Account& account) {
    Shop& shop = account.shop;
    return {&shop.campaign_1, &shop.campaign_2, &shop.dungeon_1, &shop.dungeon_2};
}

std::string sell_campaign_pass(const Ordered& it) {
    // Number 2 is the second pass; any other number means the first.
    sell_once(passes_of(it.account)[it.number == 2 ? 1 : 0]->owned);
    return "1";
}
std::string sell_dungeon_pass(const Ordered& it) {
    sell_once(passes_of(it.account)[it.number == 2 ? 3 : 2]->owned);
    return "1";
}

std::string sell_no_ads(const Ordered& it) {
    sell_once(it.account.shop.no_ads);
    return "1";
}

// --- Goods ---

// Only the counts, one after the other.
std::string give_counts(const Ordered& it) {
    std::vector<int> counts;
    for (auto [code, count] : it.product.gives) {
        give_reward(it.account, code, count);
        counts.push_back(count);
    }
    return join(counts);
}

// The first time a pack brings twice as much.
std::string sell_crystals(const Ordered& it) {
    int& bought = it.account.shop.crystal_packs.at(it.number - 1);
    // Must be reckoned before the mark is set. A pack of 500 brings 1000 the first time and 500
    // from then on.
    const int crystals = it.product.gives.at(0)[1] * (bought ? 1 : 2);
    bought = 1;
    earn(it.account.crystals, crystals);
    return join(crystals);
}

std::string sell_month_card(const Ordered& it) {
    Shop& shop = it.account.shop;
    // The days go on top of those still left, so a card bought early loses none.
    earn(it.kind == "month_basic" ? shop.basic_card_days : shop.premium_card_days, days_of_a_card);
    return give_counts(it);
}

std::string sell_daily_keys(const Ordered& it) {
    // The products of this kind count from 2, the marks from 0.
    sell_once(it.account.shop.daily_keys.at(it.number - 2));
    return give_counts(it);
}

std::string sell_guild_coins(const Ordered& it) {
    // Guild coins need a guild, so a player without one is refused.
    if (!it.account.town.membership.guild) throw not_possible;
    give_guild_coins(*it.fields.world, it.account, it.product.guild_coins[0], it.product.guild_coins[1]);
    return join(it.product.guild_coins);
}

// With a hero at the end, who has no code there.
std::string sell_beginner_pack(const Ordered& it) {
    Market& market = it.account.town.market;
    // The first three packs are sold once each, the later ones twice.
    const int most = it.number <= 3 ? 1 : 2;
    // The time is checked first, so an order after the offers have ended does not touch the count.
    if (seconds_for_beginners(market, it.fields.now) <= 0 || market.beginner_packs.at(it.number - 1)++ >= most)
        throw not_possible;
    std::string given;
    // Of each reward's answer only what follows its first "—" is kept, and these pieces are joined
    // by the same sign.
    for (auto [code, count] : it.product.gives)
        given += (given.empty() ? "" : "—") + std::string(*after_first(give_reward(it.account, code, count), "—"));
    return given;
}

// The game knows of the crystals; the rest is told as rewards are.
std::string sell_vip_pack(const Ordered& it) {
    Vip& vip = it.account.vip;
    int& bought = (it.kind == "vip_summon_" ? vip.offers_1 : vip.offers_2).at(it.number - 1);
    // Pack number n needs VIP level n. The level is checked first, so a pack refused for it is not
    // marked as bought.
    if (vip_level(it.account) < it.number || std::exchange(bought, 1)) throw not_possible;
    const auto& gives = it.product.gives;
    earn(it.account.crystals, gives.at(0)[1]);
    // The first entry is the crystals credited above, so it is skipped here.
    return give_rewards(it.account, std::span(gives).subspan(1));
}

std::string sell_eyes(const Ordered& it) {
    constexpr int kinds = 6;
    // The product tells how many crystals and eyes; the player chooses the kind of eyes.
    const int kind = it.fields.number("essence"), crystals = it.product.gives.at(0)[1],
              eyes = it.product.gives.at(1)[1];
    if (kind < 1 || kind > kinds) throw not_possible;
    earn(it.account.crystals, crystals);
    // The codes of the eyes follow one another: kind 3 is first_eye + 2.
    give_reward(it.account, first_eye + kind - 1, eyes);
    return join(crystals, kind, eyes);
}

// --- Equipment and skins ---

// One artefact of each type, of the rarity in the offer's name. The third offer of a rarity lets the player choose the
// class, too, the first one nothing.
std::string sell_equipment(const Ordered& it) {
    constexpr int types = 6, sets = 25, classes = 6, legendary = 5;
    // The one digit right after "equip_" is the rarity, so "equip_5" begins a legendary offer.
    const int rarity = it.kind.at(std::string_view("equip_").size()) - '0';
    const int set = it.fields.number("set"), hero_class = it.fields.number("class");
    // Both fields must be in range for every offer, also for those that do not use them.
    if (set < 1 || set > sets || hero_class < 1 || hero_class > classes) throw not_possible;
    if (rarity == legendary && vip_level(it.account) < vip_of_legendary_equipment) throw not_possible;
    std::vector<std::string> rows;
    for (int type = 1; type <= types; ++type) {
        // A reference to the artefact made, so the set and class written below are in place before
        // its row is told.
        Artefact& made = make_artefact(it.account, next_artefact_id(it.account), type, rarity);
        if (it.number >= 2) made.set = set;
        if (it.number == 3) made.class_bonus = hero_class;
        rows.push_back(join(made.id, made.set, made.type, made.rarity, made.class_bonus, int(made.value)));
    }
    return join(rows);
}

// Each pack is a level higher than the one before; all rise with the player's zones of the labyrinth.
std::string sell_special_equipment(const Ordered& it) {
    constexpr int types = 6;
    // The division drops the remainder. If the zones make up two full levels, the first pack gives
    // 2 + 3 + 1 = 6, unless the highest level is lower.
    const int level =
        std::min(it.account.labyrinth.best_zone / zones_for_a_level + 3 + it.number, Merge::highest_level);
    std::vector<std::string> rows;
    for (int type = 1; type <= types; ++type) {
        const SpecialArtefact& made = give_special_artefact(it.account, type, level);
        rows.push_back(join(made.id, made.type, made.level));
    }
    return join(rows);
}

std::string sell_skin(const Ordered& it) {
    const int type = it.fields.number("type"), grade = it.fields.number("grade"), number = it.fields.number("number");
    // The grade only serves to find the form. The skin is kept by the form's set, so grades that
    // share a form share the skin, and the check below refuses it a second time.
    const FormSkins* form = form_skins(grade);
    if (!form || type < 1 || type > hero_types || number < 1 || number > 2) throw not_possible;
    const Skin skin{.type = type, .set = form->form, .state = number};
    if (std::ranges::count(it.account.skins, skin)) throw not_possible;
    it.account.skins.push_back(skin);
    return "1";
}

std::string sell_skin_on_sale(const Ordered& it) {
    // The last field asks for an offer that is not sold yet, so one already sold is not found.
    const SkinOffer wanted{it.fields.number("type"), it.fields.number("grade"), it.fields.number("number"), false};
    const auto offer = std::ranges::find(it.account.skin_offers, wanted);
    if (offer == it.account.skin_offers.end()) throw not_possible;
    offer->sold = true;
    // Reads the same three fields again, and adds the skin under its usual checks.
    return sell_skin(it);
}

// By what the names of the products begin with.
const struct {
    std::string_view name;
    std::string (*sell)(const Ordered&);
} counters[] = {
    {"crystal", sell_crystals},
    {"month_", sell_month_card},
    {"campaign_progress", sell_campaign_pass},
    {"dungeon_progress", sell_dungeon_pass},
    {"skip_ad", sell_no_ads},
    {"guild", sell_guild_coins},
    {"equip_", sell_equipment},
    {"special_equip_", sell_special_equipment},
    {"newbie_", sell_beginner_pack},
    {"vip_", sell_vip_pack},
    {"sun_", give_counts},
    {"mastery_", sell_eyes},
    {"contract_", give_counts},
    {"skin_1_sale", sell_skin_on_sale},
    {"skin_", sell_skin},
    {"forever_key_", sell_daily_keys},
};

std::string sell_offer(Account& account, const Fields& fields) {
    const std::string key = fields.text("product");
    const Product* product = find_product(key);
    // The first counter that fits is taken, so a longer beginning must stand before a shorter one:
    // "skin_1_sale" before "skin_".
    const auto counter = std::ranges::find_if(counters, [&](auto& one) { return key.starts_with(one.name); });
    if (!product || counter == std::end(counters)) throw not_possible;
    // The order holds only references and a view, so key and name must live until the counter has
    // answered.
    const ProductName name(key);
    const std::string answer = counter->sell({account, fields, *product, name.kind, name.number});
    // Moves on only from 0, so later orders leave the first gift as it is.
    if (account.shop.first_gift == 0) account.shop.first_gift = 1;
    // Comes after the sale: a refused order throws before this and earns no points, and an order's
    // own points do not help it to reach the VIP level it needs.
    add_vip_points(account, product->points);
    return answer;
}

// --- What is loaded at the start, and what passes and crystals bring ---

std::string pass_row(const Pass& pass, size_t steps) { return join(pass.owned, padded(pass.taken, steps)); }

std::string shop_state(Account& account, const Fields& fields) {
    // The marks of a pass are empty until its first reward is taken, so the rows are filled up to
    // a fixed length.
    constexpr size_t campaign_steps = 10, dungeon_steps = 5;
    const Shop& shop = account.shop;
    const Market& market = account.town.market;
    return join(shop.crystal_packs, shop.basic_card_days, shop.premium_card_days,
                pass_row(shop.campaign_1, campaign_steps), shop.no_ads, shop.ad_rewards, shop.crystal_ads,
                pass_row(shop.dungeon_1, dungeon_steps), pass_row(shop.campaign_2, campaign_steps),
                pass_row(shop.dungeon_2, dungeon_steps), seconds_for_beginners(market, fields.now),
                market.beginner_packs);
}

// The number is the place in passes_of and in shop_rules().passes: 0 and 1 for the campaign, 2 and
// 3 for the dungeon.
template <int number>
std::string reward_step(Account& account, const Fields& fields) {
    constexpr int first_dungeon_pass = 2;
    Pass& pass = *passes_of(account)[number];
    const ProgressReward& reward = shop_rules().passes[number];
    // Widened before the subtraction, so that even the smallest int does not overflow.
    const int64_t step = int64_t(fields.number("Value")) - 1;
    const int progress = number < first_dungeon_pass ? level_reached(account.campaign) : deepest_row(account.dungeon);
    // The range of the step is checked before needed is asked with it.
    if (!pass.owned || step < 0 || step >= std::ssize(reward.crystals) || progress < reward.needed(int(step)))
        throw not_possible;
    // Gives the mark its place, since a new pass has none; marks already there are kept.
    pass.taken.resize(reward.crystals.size());
    if (std::exchange(pass.taken[step], 1)) throw not_possible;
    earn(account.crystals, reward.crystals[step]);
    return "1";
}

std::string exchange_crystals(Account& account, const Fields& fields) {
    // Unsigned, so 0 and negative numbers become huge and the one comparison below refuses them
    // too.
    const size_t kind = size_t(fields.number("typeGold")) - 1;
    const std::vector<int>& prices = vip_rules().gold_prices;
    if (kind >= prices.size()) throw not_possible;
    spend_crystals(account, prices[kind]);
    // The VIP level decides how much gold the same price brings.
    const int gold = gold_for_crystals(vip_level(account))[kind];
    earn(account.gold, gold);
    return join(gold, account.crystals);
}

}  // namespace

void use_up_month_cards(Account& account, int64_t now, int days) {
    Shop& shop = account.shop;
    for (auto [left, card] :
         {std::pair(&shop.basic_card_days, "month_basic"), std::pair(&shop.premium_card_days, "month_premium")}) {
        // Never more days than are left: with 3 left and 5 gone by, 3 are paid, and at 100 a day
        // one letter brings 300.
        const int paid = std::min(*left, days), crystals = paid * find_product(card)->daily_crystals;
        // Without a running card or a day gone by there is no letter.
        if (paid <= 0) continue;
        *left -= paid;
        // What stands before the colon is the key by which the design may give this letter a text.
        // The crystals travel in the letter itself and are credited when the player takes them.
        add_letter(account, now, "Month card: " + std::to_string(crystals) + " crystals", crystals);
    }
}

int64_t seconds_for_beginners(const Market& market, int64_t now) {
    // Counted from when the player entered, and never below 0. With 7 days, one day after entering
    // leaves 6 * 86400 = 518400 seconds.
    return std::max<int64_t>(0, market.entered + int64_t(shop_rules().beginner_days) * seconds_a_day - now);
}

static const SessionOperations offer_operations = {
    {"stat_set.php", "m_purchaseOffer", sell_offer},
    {"stat_get.php", "m_CheckShop_0433", shop_state},
    {"stat_set.php", "m_getRewardCampaign_purchase_1", reward_step<0>},
    {"stat_set.php", "m_getRewardCampaign_purchase_2", reward_step<1>},
    {"stat_set.php", "m_getRewardDungeon_purchase_1", reward_step<2>},
    {"stat_set.php", "m_getRewardDungeon_purchase_2", reward_step<3>},
    {"stat_set.php", "m_purchaseGold", exchange_crystals},
};

}  // namespace practice
