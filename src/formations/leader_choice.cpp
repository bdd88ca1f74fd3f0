// A tap on a formation's leader slot shows the leaders in place of the heroes, until one of them is chosen.
#include "engine/words.h"
#include "formations/formations.h"
#include "heroes/hero_look.h"
#include "heroes/leader.h"
#include "net/error_list.h"
#include "net/send_data.h"

// 1 shows the heroes and any other value the leaders. Only the canvases decide which list is seen;
// scale and opacity are restored just for the list that comes up.
void Game_Control::SwitchLeader(int value) {
    const bool heroes = value == 1;
    const Ref<Node> list = heroes ? Panel_Heroes : Panel_Leaders;
    list->scale = Vec3(1, 1);
    list->opacity = 1;
    Canvas_Army->canvas_on = heroes;
    Canvas_Leader->canvas_on = !heroes;
    // Both lists share one background, so it has to move to the list on show, as its first child.
    Background_battle->set_parent(list);
    Background_battle->set_sibling_index(0);
}

static void show_tabs(bool shown) {
    const Game_Control& menu = *Game_Control::GC;
    menu.Tab_leader_switch_1->show(shown);
    menu.Tab_leader_switch_2->show(shown);
}

// Writes every mark each time, so false for both wipes a card clean, as end_leader_choice does.
// The cover is more than decoration: choose_leader reads it to refuse a leader.
static void mark_leader(const Leader& leader, bool chosen, bool taken) {
    const Game_Control& menu = *Game_Control::GC;
    leader.Galka->show(chosen);
    leader.Avatar_leader->colour = chosen ? menu.Inactive_button : white;
    leader.Block_leader->show(taken);
    for (auto& image : {leader.Class_icon, leader.RamkaEllipse, leader.GradeEllipse, leader.BackEllipse,
                        leader.Avatar_leader, leader.GoldRamka})
        image->material = taken ? menu.Grayscale : "";
}

// An elite level's waves need a leader each.
static void mark_leaders(const Formation& formation, const Slot_Leader& own_slot) {
    const Game_Control& menu = *Game_Control::GC;
    for (auto& leader : menu.All_Player_Leader) {
        // Leaders are compared by type and grade, not by card, and the slot being filled is left
        // out. With type 3, grade 2 leading wave 1, such cards are covered while wave 2 chooses,
        // but not while wave 1 does.
        const auto leads = [&](auto& squad) {
            const Ref<Slot_Leader> slot = menu.*squad.leader;
            return slot && slot != &own_slot && slot->type == leader->Type && slot->grade == leader->Grade;
        };
        // The tick goes by the card itself, and it wins over the cover, so the present leader of
        // this slot can be tapped again.
        const bool chosen = leader == own_slot.SlotSelectedLeader;
        mark_leader(*leader, chosen, !chosen && std::ranges::any_of(formation.squads, leads));
    }
}

void Slot_Leader::OpenPanelSelectLeader() {
    const Formation* formation = current_formation();
    if (!formation) return;
    Game_Control& menu = *Game_Control::GC;
    // choose_leader gets only the leader and finds the slot to fill here, so this has to be set
    // before a card can be tapped.
    SelectedSlotLeader = this;
    mark_leaders(*formation, *this);
    menu.SwitchLeader(2);
    menu.Leader_Prefab_Null->show();  // a formation can do without a leader
    show_tabs(false);
    menu.SortLeadersInArmy("All");
}

void end_leader_choice() {
    Game_Control& menu = *Game_Control::GC;
    for (auto& leader : menu.All_Player_Leader) mark_leader(*leader, false, false);
    menu.SwitchLeader(1);
    menu.Leader_Prefab_Null->hide();
    show_tabs(true);
}

// SlotSelectedLeader is cleared for type 0 but not set for others, so a caller that has the
// leader's card must store it, as choose_leader does. Type 0 returns before the card is dressed,
// since the root and the glow are already hidden.
void place_leader(const Squad& squad, int type, int grade, bool gold) {
    const Game_Control& menu = *Game_Control::GC;
    const Ref<Slot_Leader> slot = menu.*squad.leader;
    const Ref<Node> glow = menu.*squad.leader_glow;
    if (!slot) return;
    slot->type = type;
    slot->grade = grade;
    slot->gold = gold;
    slot->Leader_root->show(type != 0);
    glow->show(type != 0);
    if (type == 0) {
        slot->SlotSelectedLeader = {};
        return;
    }
    dress(card_of(*slot), type, grade, gold);
    glow->particles->colour = menu.grade_back_colour(grade_band(grade));
}

// None empties the slot.
void choose_leader(Ref<Leader> leader) {
    const Formation* formation = current_formation();
    const Ref<Slot_Leader> slot = Slot_Leader::SelectedSlotLeader;
    if (!formation || !slot) return;
    if (leader && leader->Block_leader->shown()) {
        // The text is written after CheckError so that it has the last word. It names the wave
        // that the leader was given to, as noted in Campaign_elite below.
        ErrorList::CheckError("Error: 12423");
        ErrorList::ErList->Text_error->text = localized("text_error_12423", leader->Campaign_elite);
        return;
    }
    slot->SlotSelectedLeader = leader;

    Game_Control& menu = *Game_Control::GC;
    for (auto& squad : formation->squads) {
        // The slot doesn't know its squad, and place_leader needs one for the glow, so the squad
        // is found by its slot.
        if (menu.*squad.leader != slot) continue;
        if (leader) {
            place_leader(squad, leader->Type, leader->Grade, leader->is_Gold);
        } else {
            place_leader(squad, 0, 0, false);
        }
    }
    if (leader && formation->squads.size() > 1) leader->Campaign_elite = menu.selectedWave;
    // This formation's button saves instead of starting a battle, so a new leader alone has to
    // update it and set the block on leaving.
    if (formation->mode == "ArenaDefense") {
        update_start_button(*formation);
        SendData::SD->block_arenasave_exit = true;
    }
    end_leader_choice();
    menu.CheckConnectLeaderHeroFormation();
}
