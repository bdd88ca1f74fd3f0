// Leaders for contracts and symbols. Who comes is the server's choice; what he becomes follows from the roster: a new
// leader joins it, a gold one replaces his normal self, and any other copy leaves a symbol.
#include "chat/chat.h"
#include "formations/formations.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "heroes/leader.h"
#include "heroes/leader_records.h"
#include "items/item_list.h"
#include "menu/control_panel.h"
#include "menu/switch_button.h"
#include "net/check_session.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "summon/leader_summon_link.h"
#include "summon/leader_symbols.h"
#include "summon/summon_leader.h"

OPERATIONS(Summon_Leader, Summon, Synthesis, ReturnToInventory)

namespace {

// What leaders are paid with, and how the request names it.
struct Payment {
    // The two ways to pay differ in these field names, in the item and in its price. The rest of
    // the summon runs the same code for both.
    const char *method, *count_field, *kind_field;
    int kind;
    std::string item;
    int price;                       // of one leader
    Ref<Node> again_one, again_ten;  // buttons

    // Looks in the inventory at each call, so after pay it gives the lowered count.
    int held() const { return item_kind(item)->counter(*Inventory::Inv); }
};

Payment contracts(const Summon_Leader& screen) {
    const int kind = Summon_Leader::type_contract;
    return {"contract",
            "countSummon",
            "typeSummon",
            kind,
            kind == 1 ? "Contr" : "Contr_G",
            1,
            screen.Button_Again_Summon_leader_x1,
            screen.Button_Again_Summon_leader_x10};
}

// The kind picks the symbol: 6 gives (6 + 1) / 2 = 3 stars and, being even, gold, so the item is
// "Sym_3_g".
Payment symbols(const Summon_Leader& screen) {
    const int kind = Summon_Leader::type_synthesis;
    return {"synthesis",
            "count",
            "type_synthesis",
            kind,
            symbol_of(kind),
            symbols_for_a_leader,
            screen.Button_Again_Synth_leader_x1,
            screen.Button_Again_Synth_leader_x10};
}

// As many as were paid for; of them those whom the game knows. None when there are fewer, or one can't be read.
std::vector<LeaderRecord> read_summoned(const std::string& answer, std::size_t count) {
    auto leaders = read_leaders(answer).value_or(std::vector<LeaderRecord>());
    // Records of type 0 are dropped before the count is checked, while leaders unknown to the game
    // are dropped after it. So if one of ten is unknown, nine are still dealt, but nine records
    // for ten paid give none.
    std::erase_if(leaders, [](const LeaderRecord& leader) { return leader.type == 0; });
    if (leaders.size() < count) return {};
    leaders.resize(count);
    std::erase_if(leaders, [](const LeaderRecord& leader) { return !is_hero(leader.type); });
    return leaders;
}

// The chat tells it, too, unless the player has switched that off.
Task<Reply> ask_for_leaders(const Payment& payment, int count) {
    Form form = Form()
                    .add("tokenPost", Game_Control::Key)
                    .add(payment.count_field, count)
                    .add(payment.kind_field, payment.kind)
                    .add("Session", CheckSession::Session)
                    .add("MethodType", payment.method);
    // Settled once before the wait, so the request and the timer follow the same choice even if
    // the player changes the setting meanwhile.
    const bool told = Chat::CH && Chat::CH->outcome_leader;
    if (told) form.add("ChatNotif", 1);
    Reply reply = co_await post(ServerUrls::SummonLeaderUrl, form);
    if (told) Chat::CH->timer_check_chat = 0;
    co_return reply;
}

void pay(const Payment& payment, int count) {
    // The price is taken off here without a balance from the answer, and the count never goes
    // below zero. Ten leaders for symbols cost 10 * 4 = 40.
    set_owned(payment.item, std::max(0, payment.held() - count * payment.price));
}

// The leader keeps his place in the roster. His card is dressed again as gold, and so are the
// squads where he stands, which hold his look separately.
void turn_gold(Leader& leader) {
    leader.is_Gold = true;
    dress(card_of(leader), leader.Type, leader.Grade, true);
    const Game_Control& menu = *Game_Control::GC;
    for (const Formation& formation : formations) {
        // These two take him as he was until he is chosen again.
        if (formation.mode == "Trial" || formation.mode == "BossGlobal") continue;
        for (const Squad& squad : formation.squads) {
            // The squad names a member of the menu, and its slot may be empty. Type and grade
            // together tell whether it is this leader.
            const Ref<Slot_Leader> slot = menu.*squad.leader;
            if (slot && slot->type == leader.Type && slot->grade == leader.Grade)
                place_leader(squad, leader.Type, leader.Grade, true);
        }
    }
}

// False: he is a copy.
bool join_roster(const LeaderRecord& leader) {
    // Type and grade make a leader the same one; gold does not count. A gold one turns a normal
    // one gold and leaves no symbol, while a normal copy, or a second gold one, returns false.
    const auto& roster = Game_Control::GC->All_Player_Leader;
    const auto held = std::ranges::find_if(
        roster, [&](auto& card) { return card->Type == leader.type && card->Grade == leader.grade; });
    if (held == roster.end()) {
        LoadData::LD->AddLeaderToPlayer(leader.type, leader.grade, leader.gold);
        return true;
    }
    if (!leader.gold || (*held)->is_Gold) return false;
    turn_gold(**held);
    return true;
}

void turn_into_symbol(const LeaderRecord& leader, const Leader_Summon_Link& card) {
    // The symbol follows the stars and the gold of the copy that came, not of the one in the
    // roster. GetInventory takes name and amount in one text, such as "Sym_3_g—1".
    const std::string symbol = symbol_of(grade_band(leader.grade), leader.gold);
    LoadData::LD->GetInventory(symbol + "—1", true);
    card.Resource_leader_convert->picture = Game_Control::GC->icon_items[item_kind(symbol)->picture];
}

Colour light_of(const Leader_Summon_Link& card) {
    if (card.Stars == 1) return white;
    // Three and four stars share one colour, so the light does not tell them apart before the card
    // is turned over.
    return card.hides_stars() ? Summon_Leader::SL->Color_starBluePurple : Game_Control::GC->grade_colour(card.Stars);
}

void sort_lists(Game_Control& menu) {
    menu.SortLeadersInArmy("AllFromBackBattle");
    const Ref<SwitchButton> tab = SwitchButton::SelectedInventory;
    menu.SortInventory(tab ? tab->ValueSwitch : 0, false);
}

}  // namespace

void Summon_Leader::Summon(int Value) {
    if (!Control_Panel::ignores_presses()) start(summon(true, Value));
}

void Summon_Leader::Synthesis(int Value) { start(summon(false, Value)); }

// Nothing is paid or dealt until the answer has given at least one leader. The symbols from copies
// are added after the payment, so they can't be overwritten by it.
Task<> Summon_Leader::summon(bool by_contract, int count) {
    Blocked blocked;
    const Payment payment = by_contract ? contracts(*this) : symbols(*this);
    const Reply reply = co_await ask_for_leaders(payment, count);
    if (!reply) co_return;
    const std::vector<LeaderRecord> leaders = read_summoned(reply.text, count);
    if (leaders.empty()) co_return;

    // finish reads this later to offer the same kind of payment again.
    summon_by_contract = by_contract;
    pay(payment, count);
    deal(leaders);
    Game_Control& menu = *Game_Control::GC;
    // Sorted after dealing, since new leaders and symbols have changed both lists by then.
    sort_lists(menu);
    menu.Panel_Info_Bag->hide();
    menu.Panel_Synthesis_leader->hide();
    menu.Panel_Summon_Leader_Anim->show();
    menu.Panel_Summon_Leader_Anim->play(count == 1 ? "summon_leader_x1" : "summon_leader_x10");
    // With no card face down there is no tap to wait for, so the buttons come after a set time,
    // longer for ten leaders. Otherwise CheckCanExit brings them.
    if (Array_color_unit.empty()) start(CheckCanExitNoColor(count == 1 ? 0.5 : 1.5));
}

void Summon_Leader::deal(const std::vector<LeaderRecord>& leaders) {
    for (auto& button : {Button_Again_Summon_leader_x1, Button_Again_Summon_leader_x10, Button_Again_Synth_leader_x1,
                         Button_Again_Synth_leader_x10, Button_Close_leader_summon_anim})
        button->hide();
    // Holds the cards that still have to be turned over; cards left from an earlier summon would
    // keep the buttons from coming.
    Array_color_unit.clear();
    for (auto& card : Array_leader) card->node()->hide();
    for (std::size_t i = 0; i < leaders.size(); ++i) {
        const LeaderRecord& leader = leaders[i];
        Leader_Summon_Link& card = *Array_leader.at(i);
        card.node()->show();
        // This sets Stars, which the symbol's card, the face-down check and the light below depend
        // on. Leaders are taken one by one, so each is compared with the roster as the one before
        // him left it.
        card.deal(leader);
        card.is_new = join_roster(leader);
        if (!card.is_new) turn_into_symbol(leader, card);
        if (card.lies_face_down()) Array_color_unit.push_back(&card);
        at(Array_Effect_Leader_Summon, std::int64_t(i))->colour = light_of(card);
    }
}

Task<> Summon_Leader::CheckCanExitNoColor(double time) {
    co_await seconds(time);
    finish();
}

Task<> Summon_Leader::CheckCanExit(Ref<Leader_Summon_Link> target) {
    co_await seconds(0.5);
    // Each card leaves the list half a second after it is turned. If two are turned quickly, the
    // first finds the other still listed, and only the second one ends the summon.
    std::erase(Array_color_unit, target);
    if (Array_color_unit.empty()) finish();
}

void Summon_Leader::finish() {
    const Payment payment = summon_by_contract ? contracts(*this) : symbols(*this);
    payment.again_one->show();
    payment.again_ten->show();
    // Counted after the payment and with the symbols just gained. At 4 symbols a leader, 39 allow
    // one more but not ten, which need 40.
    enable(payment.again_one, payment.held() >= payment.price);
    enable(payment.again_ten, payment.held() >= 10 * payment.price);
    Button_Close_leader_summon_anim->show();
    // Copies turn into symbols only now, when no card is left face down, so the change can't give
    // away a leader before he is seen.
    for (auto& card : Array_leader)
        if (!card->is_new) card->node()->play("an_convertLeaderToResources");
}

void Summon_Leader::ReturnToInventory() { Game_Control::GC->Panel_Summon_Leader_Anim->hide(); }
