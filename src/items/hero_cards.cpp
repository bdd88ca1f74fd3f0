// Heroes that were given to the player and wait in the bag for a place in the roster.
#include "engine/numbers.h"
#include "heroes/hero_look.h"
#include "items/bag_cards.h"
#include "items/inventory.h"
#include "items/item_info.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "summon/summon_unit.h"

namespace {

// Reward slots 9 to 13 are for heroes; a sixth hero of one answer still gets his card in the bag,
// but no slot.
constexpr int first_hero_reward = 9, shown_heroes = 5;

// One record of the server's answer, in its order: type, grade, identifier, gold.
struct StoredHero {
    int type = 0, grade = 0;
    std::string id;
    bool gold = false;
};

// Cuts the answer into groups of four fields. The identifier is copied as it stands, the other
// three go through take_fields, and a record it rejects is left out without stopping the rest.
std::vector<StoredHero> read_stored_heroes(const std::string& answer) {
    std::vector<StoredHero> heroes;
    for (const Fields& record : records(split(answer, mark::dash), 4)) {
        StoredHero hero{.id = std::string(record[2])};
        if (take_fields(record, {{0, hero.type}, {1, hero.grade}, {3, hero.gold}})) heroes.push_back(hero);
    }
    return heroes;
}

// On his card in the bag, and where the reward panel shows him.
void show_hero(Item& view, const StoredHero& hero) {
    dress(card_of(view), hero.type, hero.grade, hero.gold);
    view.Id = hero.id;
    view.art_type = hero.type;
    view.art_set = hero.grade;
    view.NameUnit = form_name(hero.type, hero.grade);
    view.is_goldUnit = hero.gold;
    view.hero_star = grade_band(hero.grade);
}

// The card is filled before it joins the bag's list, so whoever walks that list finds its type,
// grade and identifier set.
Ref<Item> add_card(const StoredHero& hero) {
    auto card = add_bag_card(Game_Control::GC->Inventory_Prefab_Heroes);
    show_hero(*card, hero);
    Inventory::Inv->All_Inventory_hero.push_back(card);
    return card;
}

// Place counts from 0 within one answer: place 0 takes slot 9, place 4 takes slot 13, and place 5
// returns before anything is touched.
void show_reward(const StoredHero& hero, int place) {
    auto& menu = *Game_Control::GC;
    auto slot = at(menu.reward_slot, first_hero_reward + place);
    if (!slot || place >= shown_heroes) return;
    slot->node()->show();
    menu.selected_reward_slot_list.push_back(slot);
    if (auto* view = slot->Artefact_class->get<Item>()) {
        show_hero(*view, hero);
        // The name is built from the view's own fields, so show_hero has to fill them first.
        view->Text_Name_Artefact->text = item_name(*view);
    }
}

}  // namespace

// Free places are counted once, before the loop, and then counted down here, because the summons
// are only started and the roster's size doesn't follow them yet. With two places free and three
// heroes, the first two are summoned and the third stays as a card.
void LoadData::GetInventoryHeroes(const std::string& dataLoad, bool showReward, bool summonFromInventory) {
    int place = 0, free_places = difference(Game_Control::Max_Unit, int(Game_Control::GC->All_Player_Units.size()));
    for (auto& hero : read_stored_heroes(dataLoad)) {
        auto card = add_card(hero);
        if (showReward) show_reward(hero, place++);
        // The roster grows only when the server has answered.
        if (summonFromInventory && free_places-- > 0) start(SendData::Summon_Inv_Hero(hero.id, card->node()));
    }
}

// At the start the cards are only laid into the bag: no rewards are shown and nobody is summoned.
Task<> LoadData::LoadHeroInventory() {
    return start_up_load(6, ServerUrls::StatGetUrl, session_form("m_load_invHeroes"),
                         [this](const std::string& answer) {
                             GetInventoryHeroes(answer, false, false);
                             return true;
                         });
}

void SendData::M_Summon_Inv_Hero() {
    // Without a chosen hero nothing is sent.
    if (const Ref<Item> hero = Item::SelectedHero) start(Summon_Inv_Hero(hero->Id, hero->node()));
}

OPERATIONS(SendData, M_Summon_Inv_Hero)

// What the server answers is the hero as he comes out of a chest.
Task<> SendData::Summon_Inv_Hero(std::string id, Ref<Node> hero) {
    // Lives until the coroutine ends, so it spans the wait and every way out. The identifier is
    // taken by value for the same reason: the caller's hero may be gone by the time the answer
    // comes.
    Blocked blocked;
    const Reply reply =
        co_await post(ServerUrls::StatSetUrl, session_form("m_summon_inv_hero").add("targetUnitId", id));
    // On a failed request or a refused answer the card stays in the bag and the information panel
    // stays as it was.
    if (!reply || !Summon_Unit::SU->GetDataValue(reply.text, true, 0)) co_return;
    // The list lets go of the card while its node can still be asked for it; after destroy it
    // would hold a card that is gone.
    std::erase(Inventory::Inv->All_Inventory_hero, hero->get<Item>());
    hero->destroy();
    Game_Control::GC->Panel_Info_Bag->hide();
    if (reply.text.find(mark::barred_circle) != std::string::npos) Summon_Unit::SU->GetAvatars(reply.text);
}
