// Heroes go into a formation and come out of it.
#include "formations/formations.h"
#include "formations/free_place.h"
#include "menu/control_panel.h"
#include "net/error_list.h"
#include "net/send_data.h"
#include "story/story.h"

namespace {

// False when there is no free slot.
bool add(std::string_view mode, Unit& hero, bool after_evolution, std::size_t squad = 0) {
    const Formation& formation = *find_formation(mode);
    const auto slots = slots_of(formation, squad);
    // The search sees only the slots of one squad, so a hero can't land in another wave even if
    // that has room. Missing slots count as taken.
    const auto found = free_place(slots, hero.Class_int, [](auto& slot) { return slot && !slot->slotUnit; });
    // Nothing has been changed yet, so a full squad leaves the hero, the power and the marks as
    // they were.
    if (found == slots.end()) return false;
    const Ref<Slot> slot = *found;
    slot->hold(&hero);
    if (!after_evolution) slot->fly_in_from(hero.Image_sprite);
    hero.*formation.slot_of_hero = slot;
    if (&formation == current_formation()) mark_hero(hero, true);
    // Only the difference is added, not the whole squad counted again. The button comes after it,
    // because it compares the new power with the enemy's.
    change_power(formation.squads[squad], hero.power);
    update_start_button(formation);
    return true;
}

void remove(std::string_view mode, Unit& hero) {
    const Formation& formation = *find_formation(mode);
    // The link is taken and cleared in one step, so removing a hero who isn't in the formation, or
    // removing him twice, doesn't lower the power again.
    const Ref<Slot> slot = std::exchange(hero.*formation.slot_of_hero, {});
    if (!slot) return;
    slot->hold({});
    slot->Dismiss_effect->play();
    if (&formation == current_formation()) mark_hero(hero, false);
    // EliteWaveNumber counts from 1 and squads from 0: with three squads, 2 gives squad 1. With a
    // single squad the clamp gives squad 0 whatever the number is.
    const int squad = std::clamp(slot->EliteWaveNumber, 1, static_cast<int>(formation.squads.size())) - 1;
    change_power(formation.squads[squad], -hero.power);
    update_start_button(formation);
}

void repeat_tutorial_hint() { Story::move_on({{9, 9}, {15, 15}, {22, 22}, {27, 27}}); }

// While this is set, BackFromSelectUnitBattle keeps the player in the formation, except when he is
// only coming back from choosing a leader.
void defence_changed() { SendData::SD->block_arenasave_exit = true; }

// Another hero of the type stands in the formation already.
void point_at_twin(const Formation& formation, const Unit& hero) {
    const Game_Control& menu = *Game_Control::GC;
    for (auto& slot : menu.*formation.slots) {
        if (!slot || !slot->slotUnit || slot->slotUnit->Type != hero.Type) continue;
        menu.Select_Block_Parent->set_parent(slot->node());
        // First in the slot, so the frame is drawn beneath its other contents. The position is set
        // after the new parent, as it is relative to the slot.
        menu.Select_Block_Parent->set_sibling_index(0);
        menu.Select_Block_Parent->position = slot->rest_position;
        menu.Select_Block_Parent->play();
        return ErrorList::CheckError("Error: same_type");
    }
}

}  // namespace

// The slot is always chosen anew: an evolved hero may change his, though never his wave.
void Unit::AddUnitInBattleSlot(std::optional<int>, bool afterEvolution) {
    Story::move_on({{3, 4}});
    add("Campaing", *this, afterEvolution);
    repeat_tutorial_hint();
}
void Unit::AddUnitInBattleSlotElite(std::optional<int> numberSlot, bool afterEvolution) {
    const std::size_t arranged = Game_Control::GC->selectedWave - 1;
    // A given slot number only tells the wave: squad_size + 1 gives squad 1, the second wave.
    // Without a number the hero joins the wave that is being arranged.
    add("CampaingElite", *this, afterEvolution, numberSlot ? *numberSlot / squad_size : arranged);
}
void Unit::AddUnitInDefenseArena(std::optional<int>, bool afterEvolution) {
    if (add("ArenaDefense", *this, afterEvolution)) defence_changed();
}
void Unit::AddUnitInAttackArena(std::optional<int>, bool afterEvolution) { add("ArenaAttack", *this, afterEvolution); }
void Unit::AddUnitInDungeon(std::optional<int>, bool afterEvolution) { add("Dungeon", *this, afterEvolution); }
void Unit::AddUnitInTrial(std::optional<int>, bool afterEvolution) { add("Trial", *this, afterEvolution); }
void Unit::AddUnitInLabyrinth(std::optional<int>, bool afterEvolution) { add("Labyrinth", *this, afterEvolution); }
void Unit::AddUnitInBossGlobal(std::optional<int>, bool afterEvolution) { add("BossGlobal", *this, afterEvolution); }

void Unit::RemoveUnitFromBattleSlot() {
    Story::move_on({{4, 3}});
    remove("Campaing", *this);
    repeat_tutorial_hint();
}
void Unit::RemoveUnitFromBattleSlotElite() { remove("CampaingElite", *this); }
void Unit::RemoveUnitFromDefenseArena() {
    remove("ArenaDefense", *this);
    defence_changed();
}
void Unit::RemoveUnitFromAttackArena() { remove("ArenaAttack", *this); }
void Unit::RemoveUnitFromDungeon() { remove("Dungeon", *this); }
void Unit::RemoveUnitFromTrial() { remove("Trial", *this); }
void Unit::RemoveUnitFromLabyrinth() { remove("Labyrinth", *this); }
void Unit::RemoveUnitFromBossGlobal() { remove("BossGlobal", *this); }

// False means that no formation is open and the tap was not used here. Otherwise the marks on the
// card decide: a covered hero is refused and his twin pointed at, a ticked one leaves, and another
// one joins. The marks therefore have to agree with the slots, which mark_hero sees to.
bool tap_in_formation(Unit& hero) {
    const Formation* formation = current_formation();
    if (!formation) return false;
    if (hero.Block_double->shown()) {
        point_at_twin(*formation, hero);
    } else if (hero.Galka->shown()) {
        (hero.*formation->remove)();
    } else {
        (hero.*formation->add)({}, false);
    }
    Game_Control::GC->CheckConnectLeaderHeroFormation();
    return true;
}
