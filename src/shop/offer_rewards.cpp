// What the answers to purchases bring, each kind of offer in its own format.
#include "collection/collection.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "guild/guild.h"
#include "items/artefacts.h"
#include "items/goods.h"
#include "items/merge.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/take_fields.h"
#include "shop/iap_control.h"

namespace {

constexpr int crystals = 2, silver_keys = 4, gold_keys = 5, souls = 9, suns = 19, contracts = 26, gold_contracts = 27;

// The answer's first fields count these goods, told by their codes.
void give_counted(const std::string& answer, std::initializer_list<int> codes, const std::string& heroes = "") {
    const Fields fields = split(answer, mark::dash);
    GivenGoods goods;
    for (const int code : codes) {
        // One good is added for each code, so the size of the list is also the index of the next
        // field.
        const auto count = read_int(at(fields, goods.size()));
        // A count that can't be read ends it before give(), so nothing is handed out in part.
        if (!count) return;
        goods.push_back({good_of_code(code), *count});
    }
    give(goods, heroes);
}

// From now on some come every day.
void give_permanent_keys(int code, Ref<Node> offer, Ref<Node> take, Ref<Node> red_point) {
    constexpr int at_once = 40;
    const IAP_Control& shop = *IAP_Control::IAPC;
    offer->hide();
    for (auto& sign : {take, red_point, shop.Red_Point_previelegue, shop.Red_Point_forever_root}) sign->show();
    // The 40 keys of the purchase itself are given here, apart from those that come daily.
    give({{good_of_code(code), at_once}});
}

constexpr int first_of_six_rewards = 21, last_of_six_rewards = 26;  // what comes beyond is only in the bag

}  // namespace

void IAP_Control::VisualGetRewardCrystal(const std::string& value) { give_counted(value, {crystals}); }
void IAP_Control::VisualGetRewardSun(const std::string& value) { give_counted(value, {crystals, suns}); }
void IAP_Control::VisualGetRewardContract(bool is_gold, const std::string& value) {
    give_counted(value, {is_gold ? gold_contracts : contracts});
}

void IAP_Control::VisualGetReward_key2() {
    give_permanent_keys(silver_keys, Button_forever_key_2, Button_getReward_key_2, Red_Point_key_2);
}
void IAP_Control::VisualGetReward_key3() {
    give_permanent_keys(gold_keys, Button_forever_key_3, Button_getReward_key_3, Red_Point_key_3);
}

// The last four fields are a hero.
void IAP_Control::VisualGetRewardNewbie(const std::string& value, int pack) {
    constexpr int first_with_gold_keys = 5;
    const Fields fields = split(value, mark::dash);
    // The fields are views into value, so the distance between the two pointers is where the
    // fourth field begins. All from there on, separators included, is passed as the hero; with
    // three fields or fewer there is none.
    const std::string hero = fields.size() > 3 ? value.substr(fields[3].data() - value.data()) : "";
    // Packs up to 4 bring silver keys, from 5 on gold ones. The order of the codes must be that of
    // the first three fields.
    give_counted(value, {crystals, pack >= first_with_gold_keys ? gold_keys : silver_keys, souls}, hero);
}

// Crystals, the kind of the eyes from 1 to 6, and their number.
void IAP_Control::VisualGetRewardMastery(const std::string& value) {
    constexpr int kinds = 6;
    int gained = 0, kind = 0, eyes = 0;
    if (!take_fields(split(value, mark::dash), {{0, gained}, {1, kind}, {2, eyes}})) return;
    GivenGoods goods = {{good_of_code(crystals), gained}};
    // Kinds 1 to 6 become the codes first_eye to first_eye + 5. Any other kind is left out, and
    // the crystals are still given.
    if (kind >= 1 && kind <= kinds) goods.push_back({good_of_code(first_eye + kind - 1), eyes});
    give(goods);
}

// Codes and counts; behind a hero's code there are four fields of his own.
void IAP_Control::VisualGetRewardVip(const std::string& value, int own_crystals) {
    const Fields fields = split(value, mark::dash);
    GivenGoods goods;
    // These crystals come from the caller, not from the answer; 0 adds no entry.
    if (own_crystals) goods.push_back({good_of_code(crystals), own_crystals});
    std::string heroes;
    // The step depends on what was just read. A counted good at field 0 leads on to field 2; a
    // hero's code there takes fields 3 to 6 as his own, and the next code is at 7.
    for (std::size_t i = 0, step = 2; i < fields.size(); i += step) {
        const int code = read_int(fields[i]).value_or(0);
        if (code == given_hero || stars_of_reward(code)) {
            step = 5;
            // Each field gets its separator back, so several heroes follow one another in a single
            // string, four fields apiece.
            for (std::size_t field = i + 1; field < i + step; ++field) heroes.append(at(fields, field)).append("—");
        } else if (const Good* good = good_of_code(code)) {
            // Set back to 2, since a hero before this good has left it at 5.
            step = 2;
            // A count that can't be read drops this good only; the rest is still given.
            if (const auto count = read_int(at(fields, i + 1))) goods.push_back({good, *count});
        }
    }
    give(goods, heroes);
}

void IAP_Control::VisualGetRewardGuild(const std::string& value) {
    constexpr auto guild_coins = RewardPanel::RewardSlot(19), own_coins = RewardPanel::RewardSlot(20);
    Guild& guild = *Guild::GLD;
    Game_Control& menu = *Game_Control::GC;
    int for_guild = 0, for_player = 0;
    // Both numbers must be readable, or neither balance changes and no panel opens.
    if (!take_fields(split(value, mark::dash), {{0, for_guild}, {1, for_player}})) return;
    guild.coin_guild = sum(guild.coin_guild, for_guild);
    guild.coin_personal = sum(guild.coin_personal, for_player);
    guild.show_coins();
    menu.empty_reward_panel();
    menu.add_reward(guild_coins, std::to_string(for_guild));
    menu.add_reward(own_coins, std::to_string(for_player));
    menu.open_reward_panel();
}

void IAP_Control::VisualGetRewardEquip(const std::string& value) {
    Game_Control& menu = *Game_Control::GC;
    Control_Panel::close_around(Panel_IAP_equipment);
    menu.empty_reward_panel();
    const std::string level = std::to_string(level_of_finds());
    int slot = first_of_six_rewards;
    for (Fields record : records(split(value, mark::dash), 6)) {
        // The answer has six fields for an artefact; the level is added as the seventh before the
        // record is read. It is worked out once, so the whole purchase shares it.
        record.push_back(level);
        const auto artefact = read_new_artefact(record);
        if (!artefact) continue;
        add_artefact(*artefact);
        // The artefact is in the bag already. The slot moves on only when one is shown, so a
        // record that was skipped leaves no gap in the panel.
        if (slot <= last_of_six_rewards) show_as_reward(*artefact, slot++);
    }
    // The checks come after the loop, when all new artefacts are in the bag, and run once for the
    // purchase.
    menu.CheckBestArtefact(false);
    Collection::CO->CheckReadyToCollectArt();
    Collection::CO->CheckRedButtonUnits();
    menu.open_reward_panel();
}

void IAP_Control::VisualGetRewardEquipSpecial(const std::string& value) {
    Game_Control& menu = *Game_Control::GC;
    menu.empty_reward_panel();
    int slot = first_of_six_rewards;
    // Special artefacts take three fields each, and no level is added to them.
    for (const Fields& record : records(split(value, mark::dash), 3)) {
        const auto artefact = read_new_special_artefact(record);
        if (!artefact) continue;
        add_special_artefact(*artefact);
        if (slot <= last_of_six_rewards) show_as_reward(*artefact, slot++);
    }
    Merge::MRG->CheckBestArtefactSpecial(false);
    menu.open_reward_panel();
}
