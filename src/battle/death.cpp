// What a blow leaves behind: a fighter who lives on, or one who falls, shakes his neighbours and leaves the battle.
#include "battle/elite_waves.h"
#include "battle/load_data_battle.h"
#include "heroes/hero_records.h"
#include "settings/music.h"
#include "skills/passive_control.h"
#include "skills/skill_names.h"

// Counts the target as dealt with, then lets the passives that answer a survived blow finish
// before the turn order bar is refreshed. Wait_All_Result_Attack is started, not awaited, so
// whoever awaits this method goes on without waiting for it.
Task<> Battle_Control::NotDead(Fighter target_unit, Fighter unit, Decimal totalDamage, bool mag_damage) {
    Total_TargetCount += 1;
    co_await Passive_Control::PC->NotDead(target_unit, unit, totalDamage, mag_damage);
    RefreshTurnOrderBar();
    start(Wait_All_Result_Attack(target_unit));
}

// Runs the passives around a death and then raises check_anim_dead. The next step() picks that up
// and starts DeadStartTrigger, which leads to Anim_DeadTrigger and from there to Resurrect or
// lose_fighter.
Task<> Battle_Control::Dead(Fighter target_unit, Fighter unit, bool mag_damage) {
    if (target_unit->dead_anim || !fights(*target_unit)) co_return;  // nobody dies twice
    auto& skills = *Passive_Control::PC;
    Total_TargetCount += 1;
    // Set before the first co_await: a second Dead for the same fighter, arriving while the
    // passives run, is then turned away by the check at the top.
    someone_die = target_unit->dead_anim = true;
    co_await skills.Passive_Dead_Not_Live(target_unit, unit, mag_damage);
    RefreshTurnOrderBar();
    // Read after the awaited passives, so a change they make to the flag still counts.
    if (!target_unit->ressurect) {
        if (target_unit->has(185)) Unit_Battle::Unit_passive_185.of(*target_unit) = {};
        target_unit->second_hit = false;
        // Walks over a copy of each side, because a fighter can be erased from the list while this
        // coroutine is suspended. Whether a witness still fights is asked when his turn comes.
        for (const auto* side : {&All_Player, &All_Enemy})
            for (const Fighter witness : std::vector(*side))
                if (fights(*witness)) co_await skills.Passive_Dead_Still_Live(witness, target_unit);
    }
    target_unit->check_anim_dead = true;
}

void Unit_Battle::step() {
    // The exchange clears the flag as it reads it, so one death starts one DeadStartTrigger and
    // not another in each frame.
    if (std::exchange(check_anim_dead, false)) start(DeadStartTrigger());
    slide_health_bar();
}

// Death_Elf; creatures have numbers for names.
static std::string cry_of(int type) {
    const std::string& form = hero_record(type).forms[0];
    // A hero's form is cut at its last underscore: "Elf_1" gives "Death_Elf". Without an
    // underscore rfind returns npos and the whole name stays.
    return "Death_" + (is_hero(type) ? form.substr(0, form.rfind('_')) : std::to_string(type));
}

Task<> Unit_Battle::DeadStartTrigger() {
    node()->animator->play("Unit_Dead");
    Battle_Control::BC->Dead_Sound->sound->clip = Music::own_or_usual(cry_of(Type), "Death");
    Music::play_sound(Battle_Control::BC->Dead_Sound);
    co_await seconds(0.5f);
    Anim_DeadTrigger();
}

// Each side stands in two columns of three, its front towards the other side.
static void shake_neighbours(const Unit_Battle& dead, const std::array<Fighter, 6>& slots) {
    for (int slot = 0; slot < 6; ++slot) {
        // slot / 3 is the column and slot % 3 the line. With the dead in slot 4 and a neighbour in
        // slot 0, across is -1 and up is -1: "_left_down" on the player's side, "_right_down" on
        // the enemy's, which is mirrored.
        const int across = slot / 3 - dead.slot_position / 3, up = slot % 3 - dead.slot_position % 3;
        if ((across == 0 && up == 0) || std::abs(up) > 1 || !slots[slot] || !slots[slot]->alive()) continue;
        std::string clip = "Unit_Shockwave";
        if (across != 0) clip += (across > 0) == dead.is_player ? "_right" : "_left";
        if (up != 0) clip += up > 0 ? "_up" : "_down";
        slots[slot]->node()->animator->play(clip);
    }
}

// Ends the fall. A fighter with ressurect set stays in his side's list and merely has his picture
// and rising texts hidden until Resurrect takes over; others go through lose_fighter.
void Unit_Battle::Anim_DeadTrigger() {
    auto& battle = *Battle_Control::BC;
    ParticleDead->particles->colour = isGold ? battle.Unit_Dead_Gold : battle.Unit_Dead_notGold;
    ParticleDead->particles->play();
    ParticleDead->show();
    shake_neighbours(*this, battle.ally_slots(*this));
    HP_Bar->hide();
    hp_bar_damage_anim = hp_bar_damage_anim2 = false;
    if (ressurect) {
        Visual_objects->hide();
        for (Node* text : Rising_texts->children()) text->hide();
        start(Resurrect());
    } else {
        battle.lose_fighter(*this);
    }
}

static void count_lost_in_wave() {
    // The array is const, but its entries hold references, so the increment below reaches
    // Battle_Control's static counters. Waves count from 1 and the array from 0, hence the range
    // check and the - 1.
    const auto waves = elite_waves();
    const int wave = Battle_Control::selected_wave;
    if (LoadData_Battle::battle_type == elite_battle && wave >= 1 && wave <= std::ssize(waves))
        ++waves[wave - 1].fallen;
}

void Battle_Control::lose_fighter(Unit_Battle& dead) {
    auto& left = allies(dead);
    dead.node()->hide();
    dead.dead_anim = false;
    // Must come before the size test below, which counts those who are left. If the last one then
    // falls too, his own pass through here finds the list empty and starts no further death.
    std::erase(left, Fighter(&dead));
    ++(dead.is_player ? Count_Dead_Player : Count_Dead_Enemy);
    if (dead.is_player) count_lost_in_wave();
    // Who can't die while his side stands falls with its last other fighter.
    if (left.size() == 1 && left.front()->Unit_passive.Positive.has(death_can_wait))
        start(Dead(left.front(), &dead, true));
    start(CheckEndBattle(&dead));
}
