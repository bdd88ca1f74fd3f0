/*
 * Turns a full set of artefacts into one of the next rarity. SelectedRare governs which artefacts
 * fit, the price and the pictures, so each change of it goes through begin_anew, which empties the
 * slots. They are then filled by hand or at random, and once all are full the possible outcomes
 * appear. The server makes the artefact; only after a readable answer are the given ones removed
 * and the gold paid, and the window starts afresh.
 */
#include "items/blacksmith.h"

#include "chat/chat.h"
#include "collection/collection.h"
#include "engine/numbers.h"
#include "engine/random.h"
#include "engine/words.h"
#include "heroes/experience_table.h"
#include "items/artefact_look.h"
#include "items/artefacts.h"
#include "menu/card_lists.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "shop/store.h"

OPERATIONS(Blacksmith, SelectRare, AutoCreate, SelectBlacksmithEquip, M_CreateItem)

namespace {

constexpr int mythic = 6;

// The costs start with rarity 2, so rarities 2 to 6 read entries 0 to 4.
int forging_cost() { return at(experience().artefact_forging_cost, Blacksmith::SelectedRare - 2); }

// Looks through the whole inventory and returns a list of its own, which AutoCreate can shuffle
// without changing the order of the bag.
std::vector<Ref<Item>> what_he_takes() {
    std::vector<Ref<Item>> fitting;
    std::ranges::copy_if(Inventory::Inv->All_Inventory_Art, std::back_inserter(fitting),
                         [](auto& card) { return Blacksmith::takes(*card); });
    return fitting;
}

// A level better than what the player finds.
int forged_level() { return level_of_finds() + 1; }

// Every artefact that is given away makes its type and its class a tenth likelier.
void show_chances_of(int Item::*kind, const Blacksmith::Slots& places, Blacksmith::Slots& in_order) {
    for (int number = 1; number <= std::ssize(places); ++number) {
        // The number of a type or class is its position in places, so that list must keep its
        // order. Sorting is done on in_order, which is why each set of slots exists twice.
        ArtefactSlot& place = *places[number - 1];
        // ArtefactType holds a count here, not a type, and the sorting below reads it. Three
        // artefacts of type 2 among the ten give the second place a 3 and the text 30%. Every slot
        // must be filled, since its artefact is read without a check.
        place.ArtefactType = static_cast<int>(std::ranges::count_if(
            Blacksmith::Blck->Blacksmith_Slot, [&](auto& slot) { return (*slot->art).*kind == number; }));
        place.Text_Upgrade->text = std::to_string(10 * place.ArtefactType) + "%";
        place.node()->show(place.ArtefactType > 0);
    }
    sort_cards(in_order, [](auto& place) { return place.ArtefactType; });
    put_cards_first(shown_cards(in_order));
}

void show_forged(const Artefact& artefact) {
    Game_Control& menu = *Game_Control::GC;
    menu.empty_reward_panel();
    show_as_reward(artefact, RewardPanel::artefact_reward);
    if (artefact.rarity == mythic) at(menu.reward_slot, RewardPanel::artefact_reward)->Rarity_Effect->colour = white;
    menu.open_reward_panel();
}

// The artefact enters the inventory first, so that the search for better equipment and the marks
// of the collection take it into account.
void take_forged(const Artefact& artefact) {
    Store::SelectedSlot = add_artefact(artefact);
    Game_Control::GC->CheckBestArtefact(false);
    Collection::CO->CheckReadyToCollectArt();
    show_forged(artefact);
    // The chat tells of a mythic one at once.
    if (artefact.rarity == mythic && Chat::CH->outcome_myth) Chat::CH->timer_check_chat = 0;
}

}  // namespace

void Blacksmith::SelectRare(int value) {
    if (Control_Panel::ignores_presses()) return;
    // Must change before begin_anew, which reads it for the tab, the fitting artefacts and the
    // price.
    SelectedRare = value;
    begin_anew();
}

void Blacksmith::begin_anew() {
    lay_behind(Ramka_Selected_Rare, at(Rare_blacksmith, SelectedRare - 2));
    // The slots to fill show the rarity below the selected one, and the outcomes show the selected
    // one: for SelectedRare 4 these are 3 and 4.
    for (const auto& slot : Blacksmith_Slot) {
        lay_into(*slot, nullptr);
        show_rarity(SelectedRare - 1, view_of(*slot));
    }
    for (const auto& type : Slot_Blacksmith_Final) {
        show_rarity(SelectedRare, view_of(*type));
        if (SelectedRare == mythic) type->Rarity_Effect->colour = white;
    }
    Bottom_Panel->hide();

    // Counts what the player owns, not what lies in the slots. With nine fitting artefacts the
    // automatic button gives way to the text.
    const bool enough = what_he_takes().size() >= Blacksmith_Slot.size();
    Button_CreateItem_Auto->show(enough);
    Text_NotEnought10->show(!enough);
    Text_NotEnought10->text = localized("Blacksmith_no10_" + std::to_string(SelectedRare));

    Text_cost_blacksmith_upgrade->text = std::to_string(forging_cost());
    // The button follows what mark_price answers for the gold at this moment, so this has to run
    // again after gold is spent.
    enable(Button_CreateItem,
           Game_Control::GC->mark_price(Text_cost_blacksmith_upgrade, forging_cost(), Game_Control::Gold));
}

bool Blacksmith::is_full() const {
    return std::ranges::all_of(Blacksmith_Slot, [](auto& slot) { return bool(slot->art); });
}

// Call it only when is_full holds, because the counting reads the artefact of every slot.
void Blacksmith::show_chances() {
    show_chances_of(&Item::art_type, Slot_Blacksmith_Final_original, Slot_Blacksmith_Final);
    show_chances_of(&Item::art_class_bonus, Class_Final_original, Class_Final);
    for (const auto& type : Slot_Blacksmith_Final) {
        type->dark_text_back->show(Game_Control::_show_lvl_equip);
        type->Text_RootLevel_equip->text = std::to_string(forged_level());
    }
    Bottom_Panel->show();
}

void Blacksmith::AutoCreate() {
    if (Control_Panel::ignores_presses()) return;
    std::vector<Ref<Item>> fitting = what_he_takes();
    // The loop below takes one artefact for each slot, so a shorter list would be read past its
    // end.
    if (fitting.size() < Blacksmith_Slot.size()) return;
    shuffle(fitting);
    // Replaces whatever was laid in by hand. Each slot gets a different entry of the list, so no
    // artefact is used twice.
    for (std::size_t i = 0; i < Blacksmith_Slot.size(); ++i) lay_into(*Blacksmith_Slot[i], fitting[i]);
    show_chances();
}

void Blacksmith::SelectBlacksmithEquip() {
    if (Control_Panel::ignores_presses()) return;
    Game_Control& menu = *Game_Control::GC;
    menu.Panel_Info_Bag->hide();
    Panel_BagBlacksmith->hide();
    lay_into(*Selected_Blacksmith_Slot, menu.SelectedArtDisassemble);
    // Until the last slot is filled the chances stay hidden; a later exchange in a full set counts
    // them anew.
    if (is_full()) show_chances();
}

void Blacksmith::M_CreateItem() {
    if (!Control_Panel::ignores_presses() && is_full()) start(CreateItem());
}

Task<> Blacksmith::CreateItem() {
    Blocked blocked;
    // Cost and artefacts are noted before the wait, so what is paid and removed afterwards matches
    // what was sent.
    const int cost = forging_cost();
    std::vector<Ref<Item>> given;
    std::string ids;
    for (const auto& slot : Blacksmith_Slot) {
        // The dash goes before each id except the first, which gives "a—b—c" with none at the end.
        ids += (given.empty() ? "" : "—") + slot->art->Id;
        given.push_back(slot->art);
    }
    const Reply reply =
        co_await post(ServerUrls::BlacksmithUrl,
                      session_form("m_createItem").add("Items", ids).add("ChatNotif", int(Chat::CH->outcome_myth)));
    // A failed request and an unreadable answer both end as nullopt, and then the slots, the
    // artefacts and the gold stay as they were.
    if (const auto artefact = reply ? read_new_artefact(split(reply.text, mark::dash)) : std::nullopt) {
        // The given artefacts go before take_forged looks for better equipment, or they could be
        // offered to a hero. begin_anew comes last, so that it counts the remaining artefacts and
        // checks the price against the reduced gold.
        remove_artefacts(given);
        Game_Control::Gold = difference(Game_Control::Gold, cost);
        Game_Control::GC->show_gold();
        take_forged(*artefact);
        begin_anew();
    }
    // Blocked lives until the end of this pause, after a failure as well as a success.
    co_await seconds(0.2);
}
