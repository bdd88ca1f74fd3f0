/*
 * Turns the server's records of artefacts into cards and keeps the bag's lists of them. Fields are
 * read into an Artefact or SpecialArtefact and checked; describe then copies that onto an Item,
 * show_artefact draws it, and the add functions put the card in the matching inventory list.
 * Reward slots and other lists go through describe as well, but their cards don't join the bag.
 * Both kinds share the Item type: is_special_art tells them apart, and a special one keeps its
 * level in art_rarity.
 */
#include "items/artefacts.h"

#include <unordered_set>

#include "collection/collection.h"
#include "items/artefact_look.h"
#include "items/bag_cards.h"
#include "items/equipment_level.h"
#include "items/merge.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"

// Each upgrade adds 3.3 percent of the basic value, not of the value reached: a basic 10 gives
// 11.32 after 4 upgrades and 16.6 after 20.
float upgraded_value(float basic, int upgrade) { return float(upgrade * 0.033 * basic + basic); }

bool has_sound_numbers(const Artefact& artefact) {
    const auto is_sound = [](int number) { return number >= 0; };
    return std::ranges::all_of(std::array{artefact.set, artefact.type, artefact.rarity, artefact.class_bonus,
                                          artefact.upgrade, artefact.root_level},
                               is_sound) &&
           std::ranges::all_of(artefact.bonuses, is_sound, &Artefact::Bonus::type);
}

int level_of_finds() {
    const Ref<Quest> progress = at(Game_Control::GC->All_quest_Achievement, achievement::campaign_levels);
    // Without the quest, progress counts as 0.
    return equipment_level(progress ? progress->CurrentValue : 0);
}

void describe(Item& card, const Artefact& artefact) {
    card.Id = artefact.id;
    // Set even for an ordinary artefact, since a reward slot's card is filled again and may have
    // told of a special one.
    card.is_special_art = false;
    card.art_set = artefact.set;
    card.art_type = artefact.type;
    card.art_rarity = artefact.rarity;
    card.load_id_player = artefact.wearer;
    card.art_class_bonus = artefact.class_bonus;
    card.art_upgrade = artefact.upgrade;
    card.root_level = artefact.root_level;
    // All five are written, unopened ones as 0, so no bonus stays from what the card told before.
    for (size_t i = 0; i < artefact.bonuses.size(); ++i) {
        card.*type_upgrade[i] = artefact.bonuses[i].type;
        card.*value_upgrade[i] = artefact.bonuses[i].value;
    }
    card.basic_art_value = artefact.value;
    card.current_art_value = upgraded_value(artefact.value, artefact.upgrade);

    // Without a picture for this type and set the card keeps the one it has.
    if (Picture picture = Inventory::Inv->artefact_picture(artefact.type, artefact.set))
        card.Sprite_Item->picture = picture;
}

Ref<Item> show_artefact_in(Ref<Node> list, const Artefact& artefact) {
    auto card = copy_card(Game_Control::GC->Inventory_Prefab_Art, list);
    describe(*card, artefact);
    show_artefact(*card, view_of(*card));
    return card;
}

Ref<Item> add_artefact(const Artefact& artefact) {
    auto card = show_artefact_in(Game_Control::GC->Content_inventory, artefact);
    // GetInventoryArt looks in this list for ids it already has, and sorting and removal work on
    // it too.
    Inventory::Inv->All_Inventory_Art.push_back(card);
    return card;
}

std::optional<Artefact> read_new_artefact(const Fields& fields) {
    // A new artefact's record is shorter than a stored one: value and root level are fields 5 and
    // 6 here, 15 and 16 in read_artefact. Upgrade, wearer and bonuses aren't in it and stay 0.
    Artefact artefact{.id = std::string(at(fields, 0))};
    const bool readable = !artefact.id.empty() && take_fields(fields, {{1, artefact.set},
                                                                       {2, artefact.type},
                                                                       {3, artefact.rarity},
                                                                       {4, artefact.class_bonus},
                                                                       {5, artefact.value},
                                                                       {6, artefact.root_level}});
    // Type and rarity later pick entries from tables of six, at one less, so 0 and 7 are refused
    // here.
    const auto known = [](int kind) { return kind >= 1 && kind <= 6; };
    if (!readable || !known(artefact.type) || !known(artefact.rarity) || !has_sound_numbers(artefact)) return {};
    return artefact;
}

std::optional<SpecialArtefact> read_new_special_artefact(const Fields& fields) {
    SpecialArtefact artefact{.id = std::string(at(fields, 0))};
    const bool readable = !artefact.id.empty() && take_fields(fields, {{1, artefact.type, 1}, {2, artefact.level, 1}});
    // A number above its limit makes the whole record unreadable; it isn't cut down to fit.
    if (!readable || artefact.type > 6 || artefact.level > Merge::highest_level) return {};
    return artefact;
}

void remove_artefacts(const std::vector<Ref<Item>>& artefacts) {
    // Pass a list of its own, not All_Inventory_Art itself: erasing from that would shift the
    // entries this loop walks over.
    for (const auto& artefact : artefacts) {
        std::erase(Inventory::Inv->All_Inventory_Art, artefact);
        // An empty Ref has no node to destroy.
        if (artefact) artefact->node()->destroy();
    }
}

void describe(Item& card, const SpecialArtefact& artefact) {
    card.Id = artefact.id;
    card.is_special_art = true;
    card.art_type = artefact.type;
    card.art_rarity = artefact.level;
    // Special artefacts have neither set nor class; zeros clear what the card may have held.
    card.art_set = card.art_class_bonus = 0;
    card.load_id_player = artefact.wearer;
    if (Picture picture = Inventory::Inv->special_artefact_picture(artefact.type, artefact.level))
        card.Sprite_Item->picture = picture;
}

Ref<Item> add_special_artefact(const SpecialArtefact& artefact) {
    auto card = add_bag_card(Game_Control::GC->Inventory_Prefab_Art);
    describe(*card, artefact);
    show_artefact(*card, view_of(*card));
    // Special artefacts have a list of their own, so what walks All_Inventory_Art doesn't meet
    // them.
    Inventory::Inv->All_Inventory_SpecialArt.push_back(card);
    return card;
}

// One body for both kinds; the type of the artefact picks the describe that fits.
template <class Kind>
static void show_reward(const Kind& artefact, int reward_slot) {
    Game_Control& menu = *Game_Control::GC;
    menu.add_reward(RewardPanel::RewardSlot(reward_slot), "");
    const Win_Battle_Reward& reward = *at(menu.reward_slot, reward_slot);
    // The slot's node has to carry an Item already: it is filled anew, not created, and is drawn
    // through the reward's own view.
    Item& card = *Ref<Item>(reward.node()->get<Item>());
    describe(card, artefact);
    show_artefact(card, view_of(reward));
}
void show_as_reward(const Artefact& artefact, int reward_slot) { show_reward(artefact, reward_slot); }
void show_as_reward(const SpecialArtefact& artefact, int reward_slot) { show_reward(artefact, reward_slot); }

namespace {

// None when a number is missing or below 0.
std::optional<Artefact> read_artefact(const Fields& record) {
    Artefact artefact{.id = std::string(record[0])};
    if (!take_fields(record, {{1, artefact.set},
                              {2, artefact.type},
                              {3, artefact.rarity},
                              {4, artefact.wearer},
                              {5, artefact.class_bonus},
                              {6, artefact.upgrade},
                              {15, artefact.value},
                              {16, artefact.root_level}}))
        return {};
    // Where each bonus has its type, with its value in the next field. The fifth pair stands apart
    // at 17 and 18, because 15 and 16 hold value and root level; hence the 19 fields asked for in
    // GetInventoryArt.
    const int bonus_fields[] = {7, 9, 11, 13, 17};
    // Each fourth upgrade opens a bonus; the server sends those to come as well.
    for (int i = 0; i < 5 && artefact.upgrade >= 4 * (i + 1); ++i) {
        // With upgrade 9 the first two bonuses are read, as 9 reaches 4 and 8 but not 12; the
        // others keep type 0.
        auto& [type, value] = artefact.bonuses[i];
        if (!take_fields(record, {{bonus_fields[i], type}, {bonus_fields[i] + 1, value}})) return {};
    }
    return has_sound_numbers(artefact) ? std::optional(artefact) : std::nullopt;
}

}  // namespace

// After a battle the same list comes again, with what was won.
void LoadData::GetInventoryArt(const std::string& dataLoad) {
    // The list starts after the first segment mark; an answer without one changes nothing.
    auto list = after_first(dataLoad, mark::segment);
    if (!list) return;
    // These are views into the cards' ids and into the answer, so both have to stay unchanged
    // while the set is in use.
    std::unordered_set<std::string_view> known;
    // Worn artefacts count as known too, or the list would bring them into the bag a second time.
    for (auto* cards : {&Inventory::Inv->All_Inventory_Art, &Inventory::Inv->All_Inventory_ArtEquip})
        for (auto& card : *cards)
            if (card) known.insert(card->Id);
    // An id becomes known before its record is read, so a repeated id is skipped even if its first
    // record was unreadable.
    for (const Fields& record : records(split(*list, mark::dash), 19))
        if (!record[0].empty() && known.insert(record[0]).second)
            if (const auto artefact = read_artefact(record)) add_artefact(*artefact);
    // Asked once all cards are in; the collection may not exist yet.
    if (Collection::CO) Collection::CO->CheckReadyToCollectArt();
}

void LoadData::GetInventoryArtSpecial(const std::string& dataLoad) {
    // Unlike GetInventoryArt, this doesn't look for ids already there: each readable record
    // becomes a new card.
    for (const Fields& record : records(split(dataLoad, mark::dash), 4)) {
        SpecialArtefact artefact{.id = std::string(record[0])};
        if (!artefact.id.empty() &&
            take_fields(record, {{1, artefact.type}, {2, artefact.level}, {3, artefact.wearer}}) &&
            artefact.type >= 0 && artefact.level >= 0)
            add_special_artefact(artefact);
    }
}

Task<> LoadData::LoadArtefactInventory() {
    return start_up_load(4, ServerUrls::StatGetUrl, session_form("m_load_invArtNew2"),
                         [this](const std::string& answer) {
                             GetInventoryArt(answer);
                             // True whatever was read, so a missing list or unreadable records
                             // aren't reported to start_up_load.
                             return true;
                         });
}

Task<> LoadData::LoadSpecialArtefactInventory() {
    return start_up_load(31, ServerUrls::StatGetUrl, session_form("m_load_invArtSpecial"),
                         [this](const std::string& answer) {
                             GetInventoryArtSpecial(answer);
                             return true;
                         });
}
