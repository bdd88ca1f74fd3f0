// A hero evolves: the server makes a new hero of him, who takes over his places and what he wears, and whoever was
// fused with him is used up.
#include "chat/chat.h"
#include "collection/collection.h"
#include "engine/platform.h"
#include "formations/formations.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/evolution/fusion.h"
#include "heroes/evolution/fusion_slots.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/mastery_control.h"
#include "heroes/retire_hero.h"
#include "heroes/roster.h"
#include "items/item_list.h"
#include "items/worn_artefacts.h"
#include "menu/control_panel.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/select_avatar.h"
#include "story/story.h"

OPERATIONS(SendData, M_Evolution)

namespace {

// What the server's answer comes to, read completely before anything in the game changes.
struct Evolution {
    int bottles = 0, souls = 0;  // that the player has now
    RosterHero hero;
    bool new_avatar = false;
};

// The barred circle stands in the answer only if the evolution earned an avatar, and the fields
// begin after it; without it they begin at once. Type and grade are not in the answer, so they
// come from the old hero and the request.
std::optional<Evolution> read_evolution(const std::string& answer, const Unit& before, int grade) {
    const auto after_mark = after_first(answer, mark::barred_circle);
    Evolution now{.hero = {.type = before.Type, .grade = grade}, .new_avatar = after_mark.has_value()};
    RosterHero& hero = now.hero;
    // Fields 4 to 7 are read so that a broken answer is noticed, then dropped: the basic values
    // are copied from the old hero instead.
    std::array<int, 4> of_form{};  // the game counts them itself, from what he began with
    const Fields fields = split(after_mark.value_or(answer), mark::dash);
    if (!take_fields(
            fields, {{0, now.bottles}, {1, now.souls}, {2, hero.id}, {3, hero.gold}, {4, of_form}, {8, hero.accuracy}}))
        return {};
    hero.hp = before.HP_Basic, hero.damage = before.Damage_Basic;
    hero.defense = before.Defense_Basic, hero.speed = before.Speed_Basic;
    return now;
}

Form fusion_form(const Unit& hero, const Game_Control& menu) {
    Form form = session_form("m_evolutionNew", {{"TargetEvolutionType", hero.Type},
                                                {"TargetEvolutionGrade", EvolutionLinks::TargetEvolGrade}});
    int place = 0;
    // The number counts empty slots too, so it tells the server the place: with slots 0 and 2
    // filled, the form has Unit_id_0 and Unit_id_2.
    for (auto& slot : menu.Icon_Unit_Evol_info) {
        const std::string number = std::to_string(place++);
        if (slot->TargetUnit) form.add("Unit_id_" + number, slot->TargetUnit->Unit_ID);
        if (slot->usedSoul) form.add("Soul_id_" + number, slot->usedSoul->Id);
    }
    if (Chat::CH && Chat::CH->outcome_evolution) form.add("ChatNotif", 1);
    return form;
}

// The cards of the materials fly from their slots into the hero's picture.
void begin_animation(Game_Control& menu) {
    // Has to run while the slots are still filled, since the flying cards are copies of them. Slot
    // 0 is left out, being the evolving hero himself.
    menu.SwitchInfoHeroes(1);
    menu.Panel_Info_left->hide();
    menu.Selected_Fusion_Unit->hide();
    menu.Panel_Animation_Evolution->show();
    menu.Panel_Animation_Evolution->play("an_evolution_fuse_3");
    menu.SkipAnimEvol->show();
    for (std::size_t i = 1; i < menu.Icon_Unit_Evol_info.size(); ++i)
        Ref<Node>(copy(menu.Icon_Unit_Evol_info[i]->node(), menu.card_small_evol_anim))->play("card_is_fused");
}

void use_up_materials(const Game_Control& menu) {
    // Begins at 1 because the hero in slot 0 is still needed; evolve retires him once everything
    // has been handed over.
    for (std::size_t i = 1; i < menu.Icon_Unit_Evol_info.size(); ++i) {
        EvolutionLinks& slot = *menu.Icon_Unit_Evol_info[i];
        // Hero and soul are noted before the slot is emptied, as they couldn't be read from it
        // afterwards.
        const Ref<Unit> hero = slot.TargetUnit;
        const std::string soul = slot.usedSoul ? slot.usedSoul->Id : "";
        empty(slot);
        if (hero) retire(hero);
        if (const ItemKind* kind = item_kind(soul)) set_owned(soul, kind->counter(*Inventory::Inv) - 1);
    }
}

// Settings know the player's lock by the hero's identifier.
void take_lock(const Unit& before, Unit& hero) {
    if (!before.isBlock) return;
    // The old hero's key goes as well, or the settings would keep a lock for a hero who no longer
    // exists.
    platform.settings.remove(lock_key(before));
    platform.settings.set(lock_key(hero), true);
    hero.isBlock = true;
}

// The world boss meets only heroes who were chosen for him since they evolved.
void take_places(Unit& before, Unit& hero) {
    // Two passes are needed: the places are noted while the old hero still stands in them, then he
    // leaves, and only then does the new one step into the same numbers.
    const Game_Control& menu = *Game_Control::GC;
    std::vector<std::pair<const Formation*, int>> places;
    for (const Formation& formation : formations) {
        const Ref<Slot> slot = before.*formation.slot_of_hero;
        if (!slot || formation.mode == "BossGlobal") continue;
        const auto& slots = menu.*formation.slots;
        places.emplace_back(&formation, std::ranges::find(slots, slot) - slots.begin());
    }
    leave_formations(before);
    for (auto [formation, number] : places) (hero.*formation->add)(number, true);
    SendData::SD->block_arenasave_exit = false;  // the server has put him there, too
}

void take_artefacts(Unit& before, Unit& hero) {
    for (auto kind : {&normal_equipment, &special_equipment})
        for (auto artefact : before.*kind->worn) {
            if (!artefact) continue;
            take_off(before, artefact);
            put_on(hero, artefact);
        }
}

// The order matters. Materials go first, then the new hero is made and takes over lock, artefacts
// and places from the old one, who must stay intact until then and is retired last. Stats are
// calculated after the artefacts have moved, so that these count, and before he enters the
// formations.
void evolve(Ref<Unit> before, const Evolution& now) {
    Game_Control& menu = *Game_Control::GC;
    begin_animation(menu);
    use_up_materials(menu);
    // The server's counts are set after the materials are used up, so they have the last word over
    // what was subtracted there.
    set_owned("Exp_h", now.bottles);
    set_owned("Soul", now.souls);

    const Ref<Unit> hero = add_to_roster(now.hero);
    take_lock(*before, *hero);
    if (auto mastery = mastery_of(*hero)) mastery->CheckStatMastery();
    take_artefacts(*before, *hero);
    menu.CheckArtSet(hero);
    HeroStatCalculator::calculate_own(hero);
    take_places(*before, *hero);
    retire(before);
    // Better artefacts are looked for only if he wears nothing of that kind after the handover.
    for (auto kind : {&special_equipment, &normal_equipment})
        if (!wears_any((*hero).*kind->worn)) check_best_artefact(*kind, true);
    menu.PowerFormation();

    if (now.new_avatar) earn_avatars({{now.hero.type, now.hero.grade, now.hero.gold}});
    for (auto [achievement, value] : evolution_achievements(now.hero.type, now.hero.grade, now.hero.gold))
        menu.QuestCheckAchievement(achievement, value);
    menu.QuestCheckAchievementSort();
    Story::move_on({{42, 43}});
    menu.Button_Close_Evolution_Info->close_at_once();
    Collection::CO->CheckRedButtonUnits();
}

}  // namespace

void SendData::M_Evolution() {
    if (!Control_Panel::ignores_presses()) start(EvolveHeroRequest());
}

// Nothing is changed until a readable answer has come: without a hero in the first slot, without a
// reply or with a broken one, the game stays as it was.
Task<> SendData::EvolveHeroRequest() {
    const Game_Control& menu = *Game_Control::GC;
    const Ref<Unit> hero = at(menu.Icon_Unit_Evol_info, 0)->TargetUnit;
    if (!hero) co_return;
    // Kept before the wait, because the target grade is shared by all places of the tree and could
    // be another one when the answer arrives.
    const int grade = EvolutionLinks::TargetEvolGrade;
    // Both last until the coroutine ends, so they also cover the evolution itself and are released
    // on each early return.
    Blocked blocked;
    Pressed pressed(menu.Button_Start_Evolution);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, fusion_form(*hero, menu));
    if (!reply) co_return;
    if (const auto now = read_evolution(reply.text, *hero, grade)) evolve(hero, *now);
}
